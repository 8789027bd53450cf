// Die Liste aller Bilder der Welt. Sie wächst nur; der Platz eines Bildes darin ist seine Nummer.
import { formname } from "../../bauten/katalog/bauarten.ts";
import type { Bildangabe, Bildart } from "../../welt/kachel/bildangabe.ts";
import type { Kasten } from "../../zeichnen/svg/abbildung.ts";
import type { Bildklasse } from "./karte/bildklassen.ts";
import { LEERER_PLATZ, type Schichtplatz } from "./karte/bildschichten.ts";
import type { Bildplan } from "./liste/bildplan.ts";

interface Bildmasse {
  /** Breite und Höhe des Kastens in m */
  b: number;
  h: number;
  hoeheM: number;
  /** Der Fußpunkt, in Anteilen von links und von unten; Häuser stehen auf ihrer Mitte. */
  ax: number;
  ay: number;
  /** wo der Ursprung der Zeichnung wirklich liegt */
  ax0: number;
}

export interface Bildtafel extends Bildplan, Bildmasse {
  readonly nr: number;
  /** Mit ihm beginnt der nächste Besuch. Den genauen Kasten eines gemalten Bildes nennt `kasten`. */
  plan: Bildplan;
  /** Bei einem Haus alle Formen seines Typs, es selbst eingeschlossen: zuerst die gemalten, die älteste voran. */
  formen?: Bildtafel[];
  tex: Schichtplatz;
  texNacht?: Schichtplatz;
  texSchnee?: Schichtplatz;
  texDach?: Schichtplatz;
  klasse?: Bildklasse;
  /** nur vermessen oder wieder freigegeben */
  frei: boolean;
  /** niedriger gemalt, als `px` erlaubt, weil der Bildschirm nicht mehr zeigt */
  gekappt: boolean;
  hoehePx: number;
  bytes: number;
  neuMalen: boolean;
  /** mit Schnee gemalt */
  verschneit?: boolean;
  /** seit wann kein Stück davon in der Welt steht */
  ungenutzt?: number;
  /** Bis dahin ruht das Bild, nachdem es sich nicht malen ließ. */
  ruhtBis?: number;
  /** Anteil der wachen Häuser */
  hausAn?: { value: number };
  dachLeer?: boolean;
  schneeLeer?: boolean;
}

export const baumBilder: Bildtafel[] = [];

export const bildstand = {
  /** Die Liste ist vollständig. */
  bilderDa: false,
  /** Nach einem Streckenwechsel wird sie gerade ergänzt. */
  bilderNeuVermessen: false,
  /** Zählt weiter, wenn die Kachelfäden eine neue Liste brauchen. */
  ausgabe: 0,
  /** Zählt weiter, wenn Nummern ihre Bedeutung geändert haben und alle Kacheln neu entstehen müssen. */
  kachelausgabe: 0,
  /** Zählt weiter, wenn ein Haus eine andere Form zeigt als bisher. */
  formenausgabe: 0,
};

/** Die Bilder der Kacheln nahe am Zug; ohne sie ist die Welt nicht fertig geladen. */
export const nahBilder = new Set<number>();

const nummern = new Map<string, number>();
const formenJeTyp = new Map<string, Bildtafel[]>();

/** -1, wenn die Liste das Bild nicht hat. */
export const bildNummer = (name: string): number => nummern.get(name) ?? -1;

export function bildmasseAus({ x, y, width, height }: Kasten, { art, jeM }: Bildplan): Bildmasse {
  const ax0 = -x / width;
  const h = height / jeM;
  return { b: width / jeM, h, hoeheM: h, ax: art === "haus" ? 0.5 : ax0, ay: (y + height) / height, ax0 };
}

export function trageBildEin(plan: Bildplan): Bildtafel {
  const nr = baumBilder.length;
  const ungemalt = { tex: LEERER_PLATZ, frei: true, gekappt: false, hoehePx: 0, bytes: 0, neuMalen: false };
  const bild: Bildtafel = { ...plan, ...bildmasseAus(plan.kasten, plan), ...ungemalt, nr, plan };
  baumBilder.push(bild);
  if (!nummern.has(plan.name)) nummern.set(plan.name, nr);
  if (plan.motiv.art === "haus") {
    const { name, land } = plan.motiv;
    const typ = formname(name, 0, land);
    const formen = formenJeTyp.get(typ) ?? [];
    formenJeTyp.set(typ, formen);
    formen.push(bild);
    bild.formen = formen;
  }
  return bild;
}

/** Gibt einem Platz der Liste ein anderes Motiv. */
export function widmeBildUm(bild: Bildtafel, plan: Bildplan): void {
  if (nummern.get(bild.name) === bild.nr) nummern.delete(bild.name);
  Object.assign(bild, plan, bildmasseAus(plan.kasten, plan), { plan });
  nummern.set(bild.name, bild.nr);
}

/** Solange eine Form nicht gemalt ist, steht an ihrer Stelle die am längsten gemalte desselben Hauses. */
export const gezeigteForm = (bild: Bildtafel): Bildtafel =>
  (bild.frei && bild.formen?.find(({ frei }) => !frei)) || bild;

/** Mit den geplanten Maßen: Was schon gemalt ist, darf nicht entscheiden, wo ein Haus noch Platz hat. */
export const bildAngaben = (): Bildangabe[] =>
  baumBilder.map(({ name, art, platz, leer, alleM, plan }) => {
    const { b, h } = bildmasseAus(plan.kasten, plan);
    return {
      name,
      art,
      b,
      h,
      ...(platz && { platz: { ...platz } }),
      ...(leer && { leer }),
      ...(alleM && { alleM }),
    };
  });

/** Saat und Blumen liegen unter dem Schnee begraben. */
export const versinktImSchnee = ({ art, motiv }: Bildtafel): boolean =>
  art === "frucht" || (motiv.art === "wiese" && motiv.wiese.typ === "blume");

const BEWUCHS: ReadonlySet<Bildart> = new Set(["baum", "busch", "gras"]);

/** Bäume, Sträucher und Gras haben eine verschneite Fassung. */
export const traegtSchnee = (bild: Bildtafel): boolean => BEWUCHS.has(bild.art) && !versinktImSchnee(bild);
