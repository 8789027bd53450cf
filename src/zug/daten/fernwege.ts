// Kürzeste Wege im Fernnetz. Gefragt wird nur von wenigen Knoten aus; alle voraus zu rechnen hielte die Seite an.

import { Halde } from "../grund/halde.ts";
import type { Fernnetz } from "./wirtschaftsdaten.ts";

export type Fernwege = Pick<Fernnetz, "km" | "tkm" | "nach">;
type Wegzeile = (number | null)[];
type Wege = Record<keyof Fernwege, Wegzeile>;

/** Was von einem Knoten abgeht, steht hintereinander: Nachbar, km mal 10, Tarifkilometer mal 10. */
interface Nachbarliste {
  /** wo die Nachbarn jedes Knotens beginnen, dahinter das Ende */
  anfaenge: Int32Array;
  nachbarn: Int32Array;
}

const ZAHLEN_JE_NACHBAR = 3;

function ordneNachKnoten(anzahl: number, kanten: readonly (readonly number[])[]): Nachbarliste {
  const anfaenge = new Int32Array(anzahl + 1);
  for (let i = 0; i < kanten.length; i++) {
    anfaenge[kanten[i][0]] += ZAHLEN_JE_NACHBAR;
    anfaenge[kanten[i][1]] += ZAHLEN_JE_NACHBAR;
  }
  for (let knoten = 1; knoten <= anzahl; knoten++) anfaenge[knoten] += anfaenge[knoten - 1];
  const nachbarn = new Int32Array(anfaenge[anzahl]);
  const lege = (von: number, nach: number, kante: readonly number[]) => {
    const stelle = (anfaenge[von] -= ZAHLEN_JE_NACHBAR);
    nachbarn[stelle] = nach;
    nachbarn[stelle + 1] = kante[2];
    nachbarn[stelle + 2] = kante[3];
  };
  for (let i = 0; i < kanten.length; i++) {
    const kante = kanten[i];
    lege(kante[0], kante[1], kante);
    lege(kante[1], kante[0], kante);
  }
  return { anfaenge, nachbarn };
}

/** Von gleich langen Wegen gilt der, dessen höchster Zwischenknoten die kleinste Nummer hat. */
function sucheWege(von: number, { anfaenge, nachbarn }: Nachbarliste): Wege {
  const anzahl = anfaenge.length - 1;
  // Gerechnet wird in Zehnteln, damit Summen genau bleiben.
  const zehntel = new Float64Array(anzahl).fill(Number.POSITIVE_INFINITY);
  const tarif = new Float64Array(anzahl);
  const hoechster = new Int32Array(anzahl).fill(-1);
  const leer = (): Wegzeile => new Array<number | null>(anzahl).fill(null);
  const wege: Wege = { km: leer(), tkm: leer(), nach: leer() };
  const offen = new Halde();
  zehntel[von] = 0;
  offen.lege(0, von, 0);
  while (offen.nimm()) {
    const hier = offen.zustand;
    if (wege.km[hier] !== null) continue;
    const bisher = zehntel[hier];
    wege.km[hier] = bisher / 10;
    wege.tkm[hier] = tarif[hier] / 10;
    wege.nach[hier] = hoechster[hier] < 0 ? hier : wege.nach[hoechster[hier]];
    const ueber = hier === von ? -1 : Math.max(hier, hoechster[hier]);
    for (let i = anfaenge[hier]; i < anfaenge[hier + 1]; i += ZAHLEN_JE_NACHBAR) {
      const dort = nachbarn[i];
      const weg = bisher + nachbarn[i + 1];
      if (weg > zehntel[dort] || (weg === zehntel[dort] && ueber >= hoechster[dort])) continue;
      if (weg < zehntel[dort]) offen.lege(weg, dort, 0);
      zehntel[dort] = weg;
      tarif[dort] = tarif[hier] + nachbarn[i + 2];
      hoechster[dort] = ueber;
    }
  }
  return wege;
}

/** Jede Zeile der Tafeln entsteht, wenn jemand von ihrem Knoten aus fragt. */
export function fernwege(anzahl: number, kanten: readonly (readonly number[])[]): Fernwege {
  let nachbarn: Nachbarliste | undefined;
  const gefunden: Wege[] = [];
  const tafel = (spalte: keyof Fernwege) => {
    const zeilen: Wegzeile[] = new Array(anzahl);
    for (let von = 0; von < anzahl; von++) {
      const get = () => {
        nachbarn ??= ordneNachKnoten(anzahl, kanten);
        return (gefunden[von] ??= sucheWege(von, nachbarn))[spalte];
      };
      Object.defineProperty(zeilen, von, { enumerable: true, get });
    }
    return zeilen;
  };
  return { km: tafel("km"), tkm: tafel("tkm"), nach: tafel("nach") };
}
