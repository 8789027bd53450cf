// Die Kaminköpfe aller Häuser einer Kachel.
import { JE_STUECK, type Kacheldaten, WIE_GEMALT } from "../../../welt/kachel/kacheldaten.ts";
import { type Bildplaetze, buendel } from "../../bilder/bildbuendel.ts";
import { type Bildtafel, baumBilder, bildstand, gezeigteForm } from "../../bilder/bildtafel.ts";
import type { Kopf } from "../../bilder/liste/bildplan.ts";
import { KAMINRAUCH_ARTEN, kaminZufall, SCHLOT } from "./kaminarten.ts";

export interface Kaminkopf {
  schl: string;
  art: number;
  nr: number;
  /** Fuß, Höhe und Drehung des Hauses */
  hx: number;
  hy: number;
  hz: number;
  hausHoehe: number;
  dreh: number;
  /** längs der Tafel ab dem Fuß, Höhe in der Welt, Breite */
  seitlich: number;
  /**
   * World height of the mouth, already scaled and added to the height of the house's foot.
   */
  y: number;
  b: number;
  /** 0: Er raucht nie. */
  staerke: number;
  /** Er raucht, sobald der Anteil der rauchenden Kamine darüber liegt. */
  wurf: number;
  ton: number;
  phase: number;
  nachtKalt: boolean;
}

type Kaminkoepfe = readonly [schlote: Kaminkopf[], hauskamine: Kaminkopf[]];
export type Kaminkachel = Pick<Kacheldaten, "i" | "j" | "baeume" | "dreh"> & Partial<Pick<Bildplaetze, "obj">>;

/** Was auf allen Häusern eines Bildes steht, in der Form, die es gerade zeigt. */
interface Bildkamine {
  form: Bildtafel;
  /** welche Häuser noch welche andere zeigen; leer, wenn keines */
  gaeste: string;
  koepfe: Kaminkoepfe;
}

interface Kachelkamine {
  ausgabe: number;
  obj: Kaminkachel["obj"];
  jeBild: Map<number, Bildkamine>;
}

/**
 * Keyed weakly by tile, so the chimneys can be collected together with their tile.
 */
const jeKachel = new WeakMap<Kaminkachel, Kachelkamine>();

const gastgeberVon = ({ obj }: Kaminkachel, bildNr: number, haus: number): number | undefined =>
  obj?.[bildNr] && buendel[bildNr]?.gastgeber(obj[bildNr][haus]);

/**
 * Writes down which houses show another form, so that a plain string comparison reveals a change:
 * houses 2 and 5 showing forms 7 and 9 give "2:7,5:9".
 */
function gaesteVon(kachel: Kaminkachel, bildNr: number): string {
  if (!buendel[bildNr]?.hatGaeste) return "";
  const formen = kachel.obj?.[bildNr]?.map((_, haus) => gastgeberVon(kachel, bildNr, haus)) ?? [];
  return formen.flatMap((form, haus) => (form === undefined ? [] : `${haus}:${form}`)).join();
}

/**
 * All traits are drawn from the house's place and the chimney's number, so they come out the same
 * when the tile's chimneys are rebuilt. The different offsets keep the traits independent;
 * changing one reshuffles that trait everywhere.
 */
function eigenart(hx: number, hz: number, nr: number, art: Kopf[3]) {
  const zufall = (n: number) => kaminZufall(hx, hz, nr + n);
  const { ton, tonSpanne } = KAMINRAUCH_ARTEN[art];
  return {
    schl: `${Math.round(10 * hx)}:${Math.round(10 * hz)}:${nr}`,
    staerke: art === SCHLOT && zufall(0) < 0.15 ? 0 : 0.75 + 0.5 * zufall(3),
    wurf: zufall(23),
    ton: ton + zufall(5) * tonSpanne,
    phase: zufall(9) * 6.28,
    nachtKalt: art === SCHLOT && zufall(17) < 0.5,
  };
}

function sammle(kachel: Kaminkachel, bildNr: number, eigene: Bildtafel): Kaminkoepfe {
  const { baeume, dreh } = kachel;
  const listen: Kaminkoepfe = [[], []];
  const stuecke = baeume[bildNr]!;
  for (let k = 0; k < stuecke.length; k += JE_STUECK) {
    // A house showing another form gets that form's chimneys; the rest use the form of their own
    // picture.
    const form = baumBilder[gastgeberVon(kachel, bildNr, k / JE_STUECK) ?? eigene.nr];
    const zumAnker = (form.ax0 - form.ax) * form.b;
    const [hx, hy, hz, groesse] = stuecke.subarray(k);
    const haus = { hx, hy, hz, hausHoehe: form.h * groesse, dreh: dreh[bildNr]?.[k / JE_STUECK] ?? WIE_GEMALT };
    form.koepfe?.forEach(([x, y, breite, art], nr) => {
      // Form coordinates count y downwards from the foot, so a mouth at y = -20 with groesse 0.5
      // lies 10 above hy.
      const lage = { seitlich: (x + zumAnker) * groesse, y: hy - y * groesse, b: breite * groesse };
      listen[art].push({ art, nr, ...haus, ...lage, ...eigenart(hx, hz, nr, art) });
    });
  }
  return listen;
}

/** Zeigt ein Haus eine andere Form, entstehen nur seine Kamine neu: In einer Stadt stehen Zehntausende. */
export function kaminKoepfe(kachel: Kaminkachel): Iterable<Bildkamine> {
  const { obj } = kachel;
  const kamine = jeKachel.get(kachel) ?? { ausgabe: -1, obj, jeBild: new Map<number, Bildkamine>() };
  const { jeBild } = kamine;
  // Nothing has changed since the last call, so the stored chimneys are returned without looking
  // at a single house. A new tile starts with ausgabe -1 to get past this.
  if (kamine.ausgabe === bildstand.formenausgabe && kamine.obj === obj) return jeBild.values();
  kamine.ausgabe = bildstand.formenausgabe;
  kamine.obj = obj;
  jeKachel.set(kachel, kamine);
  kachel.baeume.forEach((stuecke, bildNr) => {
    const form = baumBilder[bildNr] && gezeigteForm(baumBilder[bildNr]);
    const bekannt = jeBild.get(bildNr);
    if (!stuecke || !form) return;
    const gaeste = gaesteVon(kachel, bildNr);
    // Unchanged pictures keep their Kaminkopf objects; only those with a new form or other guests
    // are collected again.
    if (bekannt?.form === form && bekannt.gaeste === gaeste) return;
    // A picture already stored is replaced even if its new form has no chimneys, otherwise the old
    // ones would go on smoking.
    if (bekannt || gaeste || form.koepfe) jeBild.set(bildNr, { form, gaeste, koepfe: sammle(kachel, bildNr, form) });
  });
  return jeBild.values();
}
