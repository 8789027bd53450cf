// Der Einstieg: die Seitenansicht einer Lok als SVG-Text, ohne umschließendes svg-Element.
import { gruppe } from "../fahrzeug/formen.ts";
import type { Enden } from "../fahrzeug/kupplung.ts";
import type { Tagesfarben } from "../fahrzeug/palette.ts";
import { grundstrichFuer, strichstaerkeFuer } from "../fahrzeug/stile.ts";
import { zeichneAnbauEbene } from "./anbau/anbau.ts";
import { lokFarben } from "./anstrich/lokfarben.ts";
import { zeichneLaterne } from "./aufbau/laternen.ts";
import { BAUTEILE, type Bauteilname, type Stellung } from "./bauteile.ts";
import { zeichneRadsaetze } from "./fahrwerk/radsaetze.ts";
import type { Lokzeichnung, Zeichenschritt } from "./lokzeichnung.ts";
import { MASS } from "./masse/lokmasse.ts";
import type { Lokmasse } from "./masse/typen.ts";
import { LOKZEICHNUNGEN, modellSchluessel } from "./modelle/lokzeichnungen.ts";
import { loeseSeite } from "./seite.ts";
import { gestaenge, zweitesTriebwerk } from "./steuerung/gestaenge.ts";
import { zeichneTriebwerk } from "./triebwerk/triebwerk.ts";

/**
 * The step lists are in painting order: what comes later covers what came before. Moving an entry
 * therefore changes what is hidden.
 */
const FAHRWERK = ["rahmen", "drehgestell", "anbauten:unten", "bremse", "raeder", "kuppelstange"] as const;
const KESSEL = ["umlauf", "schuerze", "bohlen", "kessel", "feuerbuechse", "radkasten", "radkaesten"] as const;
const AUFSAETZE = ["sand", "dome", "ventile", "pfeife", "rauchkammer", "windschneide", "glocke", "kamin"] as const;
const HAUS = [
  "anbauten:mitte",
  "sandrohreHinterKasten",
  "kohlenkasten",
  "fuehrerhaus",
  "kaesten",
  "anbauten:oben",
] as const;
const DAVOR = ["namensschild", "sandrohre", "triebwerk", "umlaufUeberGestaenge", "anbauten:vorn"] as const;

/** Ein Handlauf mit eigener Höhe läuft hinter den Domen durch. */
function regelfolge(m: Lokzeichnung): Zeichenschritt[] {
  // Without a height of its own the handrail is painted after the domes and so lies in front of
  // them.
  const oben: Zeichenschritt[] = m.handlaufY === undefined ? [...AUFSAETZE, "handlauf"] : ["handlauf", ...AUFSAETZE];
  return [...FAHRWERK, ...KESSEL, ...oben, ...HAUS, ...DAVOR, "tritte", "laterne", "puffer"];
}

function zeichneLok(tag: Tagesfarben, masse: Lokmasse, enden?: Enden | null, name = ""): string {
  const bau = modellSchluessel(masse.bau);
  // The side is settled first, because stroke width, running gear and the drawing steps below work
  // from this `m`.
  const m = loeseSeite(LOKZEICHNUNGEN[bau]);
  const f = lokFarben(tag, bau);
  const w = grundstrichFuer(m);
  // The main gear stands at index 0 and a second one, if there is any, follows. Both use the same
  // wheel angle, 0 if missing, and are drawn ahead of the steps, which receive points and picture
  // through `stellung`.
  const triebwerke = (masse.zweites ? [masse, zweitesTriebwerk(masse)] : [masse]).map((werk) => {
    const punkte = gestaenge(masse.radwinkel ?? 0, werk);
    return { masse: werk, punkte, bild: zeichneTriebwerk(m, f, werk, punkte, w) };
  });
  const stellung: Stellung = { masse, punkte: triebwerke[0].punkte, triebwerke, enden, name };

  const zeichne = (schritt: Zeichenschritt): string => {
    // A group in the order holds further steps, so the function calls itself and groups may be
    // nested.
    if (typeof schritt !== "string") return gruppe(schritt.gruppe, schritt.teile.map(zeichne));
    // `anbauten:oben` splits into the kind and the layer to draw. A plain `raeder` leaves `welche`
    // undefined. Names of other kinds must be keys of `BAUTEILE`, since the whole step is looked
    // up there.
    const [art, welche] = schritt.split(":");
    if (art === "anbauten") return zeichneAnbauEbene(m, welche, f, w);
    if (art === "raeder") return zeichneRadsaetze(m, f, w, masse, welche);
    return BAUTEILE[schritt as Bauteilname](m, f, w, stellung);
  };
  // An order of the model's own replaces the standard one entirely, so it has to name each step it
  // wants.
  return gruppe(`lok lok--${bau}`, (m.reihenfolge ?? regelfolge(m)).map(zeichne).join("\n"));
}

/** `name` steht auf den Schildern der Lok. */
export function lokomotive(tag: Tagesfarben, masse: Lokmasse = MASS, enden?: Enden | null, name = ""): string {
  // Without a side view there is just an invisible rectangle that keeps the size, standing on y 0
  // and reaching up to `-hoehe`.
  if (masse.nur3d) {
    const { hoehe = 38, laenge } = masse;
    return `<rect x="0" y="${-hoehe}" width="${laenge}" height="${hoehe}" fill="none" stroke="none"/>`;
  }
  // The lamp follows outside the locomotive's group and thus on top of it, with a stroke taken
  // from the length in `masse` rather than from the drawing.
  return zeichneLok(tag, masse, enden, name) + zeichneLaterne(tag, masse.lampe, strichstaerkeFuer(masse.laenge));
}
