// Was vor der Wand steht oder an ihr hängt und ein Fenster anschneiden könnte.
import { feldgrenzen } from "../stift/teilung.ts";
import type { Flaeche, Hausteil, Zierangaben, Zierteil } from "./hausangaben.ts";

export interface Hindernisse {
  /** Lisenen, Strebepfeiler, Säulen und der Turm vor dem Haus teilen die Wand in Felder. */
  pfosten: readonly Flaeche[];
  /** Erker, Bilder, Vorlauben und andere Häuser stehen, wo sonst ein Fenster wäre. */
  vorbauten: readonly Flaeche[];
  /** Unterkanten der Zahnfriese. */
  friese: readonly number[];
}

export const FREIE_WAND: Hindernisse = { pfosten: [], vorbauten: [], friese: [] };

/** Negativ, wenn eine Lücke bleibt. */
export const ueberdeckung = (a: Flaeche, b: Flaeche) => Math.min(a.u1, b.u1) - Math.max(a.u0, b.u0);
export const aufGleicherHoehe = (a: Flaeche, b: Flaeche) => a.v0 < b.v1 && a.v1 > b.v0;
export const steckenIneinander = (a: Flaeche, b: Flaeche) => ueberdeckung(a, b) > 0.02 && aufGleicherHoehe(a, b);

/** So breit bleibt die Mitte einer Vorlaube für die Tür frei. */
const DURCHGANG = 2.3;

/** Die Mitten der Säulen unter einer Vorlaube. */
export function staenderVon({ u, w, saeulen = 4 }: Zierangaben["vorlaube"]): number[] {
  const [von, mitte, felder] = [u + 0.15, u + w / 2, Math.max(2, saeulen) - 1];
  const mittelfeld = (w - 0.3) / felder;
  if (felder === 1 || felder % 2 === 0 || mittelfeld >= DURCHGANG) return feldgrenzen(von, u + w - 0.15, felder);
  const links = feldgrenzen(von, mitte - DURCHGANG / 2, (felder - 1) / 2);
  return [...links, ...links.map((x) => 2 * mitte - x).reverse()];
}

function pfostenVon(zier: Zierteil, w: number, traufe: number): Flaeche[] {
  if (zier.art === "lisenen") {
    return (zier.u ?? [0, w - 0.5]).map((u0) => ({ u0, u1: u0 + 0.5, v0: 0, v1: traufe }));
  }
  if (zier.art === "strebe") {
    return zier.u.map((mitte) => ({ u0: mitte - 0.35, u1: mitte + 0.35, v0: 0, v1: zier.h ?? traufe }));
  }
  if (zier.art !== "vorlaube") return [];
  const { h = 3.2 } = zier;
  return staenderVon(zier).map((mitte) => ({ u0: mitte - 0.14, u1: mitte + 0.14, v0: 0, v1: h }));
}

const tafel = ({ u, v, w, h }: Zierangaben["bild"], breite: number, hoehe: number): Flaeche => ({
  u0: u - (w ?? breite) / 2,
  u1: u + (w ?? breite) / 2,
  v0: v,
  v1: v + (h ?? hoehe),
});

function vorbautenVon(zier: Zierteil): Flaeche[] {
  switch (zier.art) {
    case "erker": {
      const { u, v, h, w = 2.2, helmH = 0.9 * w } = zier;
      return [{ u0: u, u1: u + w, v0: v - 0.8, v1: v + h + helmH / 2 }];
    }
    case "vorlaube": {
      const { u, w, h = 3.2 } = zier;
      return [{ u0: u, u1: u + w, v0: h, v1: h + 0.35 + 0.3 * w }];
    }
    case "bild":
      return [tafel(zier, 1.4, 1.8)];
    case "fresko":
      return [tafel(zier, 1.6, 2)];
    default:
      return [];
  }
}

export function hindernisseVon({ u, w, zier = [], verdeckt = [] }: Hausteil, traufe: number): Hindernisse {
  const amOrt = ({ u0, u1, v0, v1 }: Flaeche): Flaeche => ({ u0: u + u0, u1: u + u1, v0, v1 });
  const verdecktGanz = ({ v0, v1 }: Flaeche) => v0 <= 0 && v1 >= traufe;
  return {
    pfosten: [...zier.flatMap((z) => pfostenVon(z, w, traufe)).map(amOrt), ...verdeckt.filter(verdecktGanz)],
    vorbauten: [...zier.flatMap(vorbautenVon).map(amOrt), ...verdeckt],
    friese: zier.flatMap((z) => (z.art === "zahnfries" ? [z.v - 0.2] : [])),
  };
}
