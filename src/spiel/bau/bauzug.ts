// Wo im Zug Kran und Montagewagen arbeiten. Jeder Fahrschritt fragt danach, der Wagenzug ändert sich fast nie.

import { holeZugaufbau, type Zugaufbau } from "../../lauf/bewegung/zugaufbau.ts";
import type { Laufzustand } from "../../lauf/laufzustand.ts";
import { bauwagenRegelFehler } from "../../zug/bau/bauwagen.ts";
import { BUEHNE_PLATZ_M, KRAN_PLATZ_M } from "../../zug/bau/elektrobau.ts";
import type { Spielzustand } from "../../zug/spielzustand.ts";
import { wagenTaktM } from "../../zug/wagen/wagenmasse.ts";
import { LOK_SCHLUESSEL, zugReiheMitLok, zugReiheSchluessel } from "../../zug/wagen/zugreihe.ts";

export interface Bauplaetze {
  /** Arbeitspunkt des Krans auf der Strecke */
  kran?: number;
  /** der Kran arbeitet zur Zugspitze hin */
  kranVorn?: boolean;
  /** Bühne des Montagewagens */
  montage?: number;
}

/** Ein Arbeitspunkt, gemessen von der Zugspitze nach hinten. */
interface Arbeitspunkt {
  abstandM: number;
  /** das wievielte Fahrzeug im Zug, die Lok mitgezählt */
  fahrzeug: number;
  vorn: boolean;
  /** warum der Wagen an dieser Stelle im Zug nicht arbeitet */
  regel: string | null;
}

interface Bauzug {
  lokM: number;
  lokPlatz: number;
  fahrzeuge: number;
  kran?: Arbeitspunkt;
  montage?: Arbeitspunkt;
}

const bauzuege = new WeakMap<Zugaufbau, Bauzug>();

function vermiss(zustand: Spielzustand, lokM: number): Bauzug {
  const reihe = zugReiheMitLok(zustand);
  const regeln = bauwagenRegelFehler(zustand, zugReiheSchluessel(zustand));
  const bauzug: Bauzug = { lokM, lokPlatz: 0, fahrzeuge: reihe.length };
  let vorneM = 0;
  for (const [fahrzeug, { schluessel, gut, mehrM = 0 }] of reihe.entries()) {
    const laengeM = schluessel === LOK_SCHLUESSEL ? lokM : wagenTaktM(gut) + mehrM;
    const mitteM = vorneM + laengeM / 2;
    const regel = regeln[schluessel] ?? null;
    if (schluessel === LOK_SCHLUESSEL) {
      bauzug.lokPlatz = fahrzeug;
    } else if (schluessel.startsWith("b:kran:")) {
      const vorn = gut.endsWith(":vorn");
      bauzug.kran = { abstandM: mitteM + (vorn ? -KRAN_PLATZ_M : KRAN_PLATZ_M), fahrzeug, vorn, regel };
    } else if (schluessel.startsWith("b:montage:")) {
      bauzug.montage = { abstandM: mitteM + BUEHNE_PLATZ_M, fahrzeug, vorn: false, regel };
    }
    vorneM += laengeM;
  }
  return bauzug;
}

function holeBauzug(zustand: Spielzustand, lokM: number): Bauzug {
  const aufbau = holeZugaufbau(zustand);
  let bauzug = bauzuege.get(aufbau);
  if (bauzug?.lokM !== lokM) {
    bauzug = vermiss(zustand, lokM);
    bauzuege.set(aufbau, bauzug);
  }
  return bauzug;
}

/** Wie weit die Kupplungen das Fahrzeug gerade aus seiner Mitte lassen. */
function versatzM({ lokPlatz, fahrzeuge }: Bauzug, fahrzeug: number, kette: Laufzustand["kette"]): number {
  const mehr = kette ? kette.x.length - fahrzeuge : -1;
  if (!kette || (mehr !== 0 && mehr !== 1)) return 0;
  // Ein Glied mehr ist der Tender: er steht gleich hinter der Lok.
  return kette.x[fahrzeug > lokPlatz ? fahrzeug + mehr : fahrzeug] ?? 0;
}

export function findeBauplaetze(
  zustand: Spielzustand,
  lauf: Pick<Laufzustand, "kette">,
  lokM: number,
  spitzeM: number,
): Bauplaetze {
  const plaetze: Bauplaetze = {};
  if (!zustand.bauwagen?.length) return plaetze;
  const bauzug = holeBauzug(zustand, lokM);
  const kette = zustand.zugEntgleist ? undefined : lauf.kette;
  const lege = ({ abstandM, fahrzeug }: Arbeitspunkt) => spitzeM - abstandM + versatzM(bauzug, fahrzeug, kette);
  if (bauzug.kran) {
    plaetze.kran = lege(bauzug.kran);
    plaetze.kranVorn = bauzug.kran.vorn;
  }
  if (bauzug.montage) plaetze.montage = lege(bauzug.montage);
  return plaetze;
}

/** Warum Kran oder Montagewagen an ihrem Platz im Zug nicht arbeiten. */
export function bauzugRegel(zustand: Spielzustand, lokM: number, art: "kran" | "montage"): string | null {
  return holeBauzug(zustand, lokM)[art]?.regel ?? null;
}
