// Die Kaminköpfe aller Häuser einer Kachel.
import { JE_STUECK, type Kacheldaten, WIE_GEMALT } from "../../../welt/kachel/kacheldaten.ts";
import { baumBilder, bildstand, gezeigteForm } from "../../bilder/bildtafel.ts";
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
export type Kaminkachel = Pick<Kacheldaten, "i" | "j" | "baeume" | "dreh">;

const jeKachel = new WeakMap<Kaminkachel, { ausgabe: number; koepfe: Kaminkoepfe }>();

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

function sammle({ baeume, dreh }: Kaminkachel): Kaminkoepfe {
  const listen: Kaminkoepfe = [[], []];
  baeume.forEach((stuecke, bildNr) => {
    const bild = baumBilder[bildNr] && gezeigteForm(baumBilder[bildNr]);
    if (!stuecke || !bild?.koepfe) return;
    const zumAnker = (bild.ax0 - bild.ax) * bild.b;
    for (let k = 0; k < stuecke.length; k += JE_STUECK) {
      const [hx, hy, hz, groesse] = stuecke.subarray(k);
      const haus = { hx, hy, hz, hausHoehe: bild.h * groesse, dreh: dreh[bildNr]?.[k / JE_STUECK] ?? WIE_GEMALT };
      bild.koepfe.forEach(([x, y, breite, art], nr) => {
        const lage = { seitlich: (x + zumAnker) * groesse, y: hy - y * groesse, b: breite * groesse };
        listen[art].push({ art, nr, ...haus, ...lage, ...eigenart(hx, hz, nr, art) });
      });
    }
  });
  return listen;
}

export function kaminKoepfe(kachel: Kaminkachel): Kaminkoepfe {
  const { formenausgabe: ausgabe } = bildstand;
  const bekannt = jeKachel.get(kachel);
  if (bekannt?.ausgabe === ausgabe) return bekannt.koepfe;
  const koepfe = sammle(kachel);
  jeKachel.set(kachel, { ausgabe, koepfe });
  return koepfe;
}
