/*
 * A fixed table of texts for the display switches: each entry ties a switch name to its title and
 * to one sentence each for on and off. Two media queries stand beside it, and two optional marks
 * on an entry say that it needs a mouse or a wide window. Nothing here reads or changes a setting.
 */
import type { Oberflaechenschalter } from "../../spiel/auskunft/oberflaeche.ts";

interface Schaltertext {
  /**
   * Must be a member of the union, so a misspelt name fails type checking. A switch without an
   * entry goes unnoticed, because the table is a plain list.
   */
  name: Oberflaechenschalter;
  titel: string;
  an: string;
  aus: string;
  /**
   * The type allows just true, so an entry without such a need leaves the mark out instead of
   * writing false.
   */
  brauchtMaus?: true;
  brauchtBreite?: true;
}

/**
 * Both halves must hold: the main pointing device can hover and points precisely. A finger on a
 * touchscreen does neither.
 */
export const MIT_MAUS = "(hover: hover) and (pointer: fine)";
/** Ab da hat das Pult Platz für zwei Listen. */
export const FUER_BREITES = "(min-width: 1300px)";

export const ANZEIGESCHALTER: readonly Schaltertext[] = [
  {
    name: "warnungenOben",
    titel: "Warnungen nach oben holen",
    an: "An: bist du für eine Stelle zu schnell oder knapp dran, springt ihre Zeile in der Streckenvorschau rot oder gelb nach oben.",
    aus: "Aus: jede Zeile bleibt an ihrer Stelle in der Reihenfolge der Strecke und wird nur rot oder gelb gefärbt.",
  },
  {
    name: "tempoLinks",
    titel: "Tempo links",
    an: "An: Tempo und Zugkraft stehen links unten im Bild, der Wind rechts.",
    aus: "Aus: Tempo und Zugkraft stehen rechts unten im Bild, der Wind links.",
  },
  {
    name: "sollImTempo",
    titel: "Tempomat im Tempofeld",
    an: "An: im Tempofeld steht klein über „km/h“ die am Handrad eingestellte Geschwindigkeit – bei indirekter Steuerung.",
    aus: "Aus: die eingestellte Geschwindigkeit steht nur am Handrad.",
  },
  {
    name: "warnglocke",
    titel: "Warnglocke",
    an: "An: ein Glockenschlag, wenn eine Stelle der Streckenvorschau zum ersten Mal gelb oder rot wird – je Stelle einmal. Wann du bremst, entscheidest du.",
    aus: "Aus: die Streckenvorschau warnt nur mit Farbe.",
  },
  {
    name: "breiteVorschau",
    titel: "Breite Vorschau",
    brauchtBreite: true,
    an: "An: im breiten Browserfenster sind Hebel und Mitte schmaler, die Streckenvorschau ist breiter und zeigt zwei Listen nebeneinander – links das Nächste, rechts, was danach kommt.",
    aus: "Aus: die Streckenvorschau zeigt eine Liste.",
  },
  {
    name: "mausHinweise",
    titel: "Hinweise an der Maus",
    brauchtMaus: true,
    an: "An: bleibt die Maus auf einem Knopf, Hebel oder Zeichen stehen, erklärt eine kleine Blase, was es tut.",
    aus: "Aus: es erscheinen keine Blasen, wenn die Maus auf etwas stehen bleibt.",
  },
  {
    name: "imHintergrund",
    titel: "Im Hintergrund weiterfahren",
    an: "An: wechselst du den Tab oder liegt das Fenster hinten, läuft das Spiel weiter, solange der Browser offen ist – gezeichnet wird dann nicht.",
    aus: "Aus: liegt das Spiel im Hintergrund, hält es an und läuft weiter, wenn du zurückkommst. Nur wenn du das Spiel schließt, fährt der Lokführer offline weiter.",
  },
];
