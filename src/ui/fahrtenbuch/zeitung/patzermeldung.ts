// Missgeschicke, wie die Zeitung sie erzählt.
import { inAnfuehrung } from "../../../zug/grund/texte.ts";
import { UNBEKANNT } from "../../../zug/netz/orte.ts";
import { PATZER_GEWICHT, type Patzer, type Patzerart } from "../../../zug/statistik.ts";
import { haltZusammen } from "../../bausteine/umbruch.ts";
import type { Meldung } from "./meldungen.ts";

/**
 * Record over Patzerart makes the compiler demand an entry for each kind of mishap, so a new kind
 * needs a headline here and a text in HERGANG before the code builds.
 */
const TITEL: Readonly<Record<Patzerart, string>> = {
  einsturz: "Brücke eingestürzt",
  entgleisung: "Zug aus den Schienen",
  schmelzpfropfen: "Kessel trocken gefahren",
  stangenbruch: "Treibstange gebrochen",
  heisslaeufer: "Qualm am Achslager",
};

const HERGANG: Readonly<Record<Patzerart, string>> = {
  einsturz: "Die Brücke trug das Gewicht nicht. Bis sie geflickt ist, fährt dort niemand.",
  entgleisung: "Ein Hilfszug musste kommen und Wagen um Wagen zurück aufs Gleis heben.",
  schmelzpfropfen:
    "Das Wasser ging aus, der Pfropfen schmolz, und der Dampf löschte das Feuer. So soll es sein, nur nicht so oft.",
  stangenbruch: "Man hörte den Schlag bis ins nächste Dorf. Die Lokomotive hinkte auf einer Seite weiter.",
  heisslaeufer: "Wer schnell fährt, soll auch schmieren, meint dazu der Werkmeister.",
};

/** Warum der Zug entgleiste; was hier fehlt, bleibt in der Zeitung offen. */
const GRUND: Readonly<Record<string, string>> = {
  tempolimit: "Er fuhr schneller, als an der Stelle erlaubt war.",
  bogen: "Er nahm den Bogen zu schnell.",
  kurve: "Er nahm die Kurve viel zu schnell.",
  lok_kippt: "In der Kurve kippte die Lokomotive.",
  anhaenger_kippt: "In der Kurve kippten die Wagen und rissen den Zug mit.",
  streckenende: "Das Gleis war zu Ende, der Zug noch nicht.",
  streckenanfang: "Das Gleis war zu Ende, der Zug noch nicht.",
};

/**
 * Brings its own leading space and full stop, because baueUnfallmeldung glues the result straight
 * onto a finished sentence. Missing counts are taken as zero.
 */
function opferText({ verletzte = 0, tote = 0 }: Patzer): string {
  if (verletzte + tote === 0) return "";
  // The dead come before the injured, and a count of zero becomes false and is filtered out. One
  // dead and two injured give "ein Mensch starb, 2 wurden verletzt".
  const opfer = [
    tote > 0 && (tote === 1 ? "ein Mensch starb" : `${tote} Menschen starben`),
    verletzte > 0 && (verletzte === 1 ? "einer wurde verletzt" : `${verletzte} wurden verletzt`),
  ].filter(Boolean);
  // Upper-casing leaves a digit as it is, so "2 wurden verletzt" passes through unchanged.
  return ` ${opfer.join(", ").replace(/^./, (erstes) => erstes.toUpperCase())}.`;
}

function woText(ort: string): string {
  if (!ort) return "auf der Strecke";
  // The comma at the end closes the relative clause, since the engine follows directly.
  if (ort === UNBEKANNT) return "an einem Bahnhof, dessen Namen niemand wusste,";
  // A place that brings its own preposition keeps it: "zwischen Olten und Aarau" stays, "Olten"
  // becomes "in Olten".
  return /^(zwischen|hinter|vor|auf) /.test(ort) ? haltZusammen(ort) : `in ${haltZusammen(ort)}`;
}

export function baueUnfallmeldung(patzer: Patzer): Meldung {
  const { art, ort, lok, typ, wer, grund } = patzer;
  // The engine's own name goes before its type; with neither, the report stays general.
  const name = lok
    ? `die ${inAnfuehrung(lok)}`
    : typ
      ? `eine Maschine der Bauart ${inAnfuehrung(typ)}`
      : "eine Lokomotive";
  // A grund that is absent or not in GRUND gives undefined and is filtered out, so the paragraph
  // then starts with HERGANG.
  return {
    gewicht: PATZER_GEWICHT[art],
    titel: TITEL[art],
    vorspann: `Gestern traf es ${woText(ort)} ${name}${wer ? ` von ${wer}` : ""}.${opferText(patzer)}`,
    absaetze: [[grund && GRUND[grund], HERGANG[art]].filter(Boolean).join(" ")],
  };
}
