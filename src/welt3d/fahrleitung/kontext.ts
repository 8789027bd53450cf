// Das Weltmodell und die Meldungen des Spiels, wie die Fahrleitung sie fragt.
import type { Fahrleitungskontext } from "../../welt/fahrleitung/kontext.ts";
import { bemesseBahnsteig, holeAbschnitt } from "../../welt/gleis/netzindex.ts";
import { maststellen } from "../../zug/bau/mastplan.ts";
import { stehtAnStrasse } from "../bahn/stangenorte.ts";
import { SCHIENENOBERKANTE } from "../gleis/linie.ts";
import { seitenParameter } from "../seitenparameter.ts";
import { drahtabschnitte, drahtbau, schluesselOhneRichtung } from "../spielpost.ts";
import { weltModell3d } from "../weltstand.ts";

/**
 * With this page parameter each section counts as finished, and `bau` reports no site.
 */
const ueberall = seitenParameter.has("fahrdraht");
/**
 * Reading a sample from the empty array gives undefined, so `> 0` is false for an unknown section.
 */
const KEINE = new Uint8Array(0);

const gleis = (key: string) => weltModell3d.netzStueck(key)?.g;
const fertig = (key: string) => ueberall || drahtabschnitte.has(schluesselOhneRichtung(key));

export const fahrleitungskontext: Fahrleitungskontext = {
  SO: SCHIENENOBERKANTE,
  gleis,
  netzIn: (x0, z0, x1, z1) => weltModell3d.netzIn(x0, z0, x1, z1),
  verdeckt: (key) => weltModell3d.netzVerdecktInScheiben(key),
  bruecke: (key) => weltModell3d.netzStueck(key)?.bruecke ?? KEINE,
  tunnel: (key) => weltModell3d.netzStueck(key)?.tunnel ?? KEINE,
  boegen: (key) => weltModell3d.netzBoegen(key),
  boden: (x, z) => weltModell3d.hoehe(x, z).h,
  aufStrasse: stehtAnStrasse,
  // Sections still being wired count too, so a caller that wants to know where electric trains run
  // must also ask `bau`.
  elektrisch: (key) => fertig(key) || drahtbau.has(schluesselOhneRichtung(key)),
  bahnsteig(key) {
    const g = gleis(key);
    if (!g || !(g.spielLaenge > 0)) return [0, 0];
    // Converts game metres to metres along the drawn line: a 100 m platform on a section with
    // spielLaenge 1000 and a line of 500 m gives 50.
    const laenge = (ort: string) => (bemesseBahnsteig(key, ort).bahnsteigM * g.n * g.schritt) / g.spielLaenge;
    return [laenge(g.a), laenge(g.b)];
  },
  baustellen(key) {
    const [g, abschnitt] = [gleis(key), holeAbschnitt(key)];
    if (!g || !abschnitt || abschnitt.elektrisch) return null;
    return maststellen(abschnitt).map(({ m }) => (m / abschnitt.laenge_m) * g.n * g.schritt);
  },
  bau(key) {
    const [g, bau] = [gleis(key), drahtbau.get(schluesselOhneRichtung(key))];
    if (fertig(key) || !bau || !g || !(g.spielLaenge > 0)) return null;
    // The positions count from the start of `bau.daten`. If that is not this key, they are
    // mirrored: 200 of 1000 becomes 800. The order stays, so entry k still matches digit k of
    // `stand`.
    const aufDemStueck = (m: number) => ((bau.daten === key ? m : g.spielLaenge - m) * g.n * g.schritt) / g.spielLaenge;
    return { stellen: bau.stellen.map(aufDemStueck), stand: bau.stand };
  },
};
