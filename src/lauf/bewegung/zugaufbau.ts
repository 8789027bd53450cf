// Die Reihe der Fahrzeuge ohne die Lok. Jeder Fahrschritt braucht sie mehrmals, und sie ändert sich fast nie: darum
// liegt sie bereit, bis der Wagenbestand ein anderer ist. Gewichte stehen nicht darin, die ändern sich beim Laden.
import { gleicheTexte } from "../../zug/grund/listen.ts";
import type { Spielzustand } from "../../zug/spielzustand.ts";
import { rechneVorlaenge } from "../../zug/wagen/zuglaenge.ts";
import { type Fahrzeugquelle, teileZugReihe } from "../../zug/wagen/zugreihe.ts";

export interface Zugaufbau {
  /** von der Zugspitze her */
  wagen: readonly Fahrzeugquelle[];
  /** so viele davon laufen vor der Lok */
  vorn: number;
  vorlaengeM: number;
  /** Plätze der Bremserhäuser, ab der Lok gezählt: erst nach hinten, dann nach vorn weiter */
  bremserPlaetze: readonly number[];
}

type Bestand = Pick<Spielzustand, "personenwagen" | "gueterwagen" | "depotwagen" | "bauwagen" | "zugReihe">;

interface Merkposten extends Zugaufbau {
  personen: readonly string[];
  gueterNr: readonly number[];
  gueterHaus: readonly boolean[];
  bau: readonly string[];
  depot: boolean;
  reihe: readonly string[];
}

const KEINE: readonly never[] = [];
const gemerkt = new WeakMap<object, Merkposten>();

function giltNoch(posten: Merkposten, zustand: Bestand): boolean {
  const gueter = zustand.gueterwagen ?? KEINE;
  const bau = zustand.bauwagen ?? KEINE;
  if (posten.depot !== Boolean(zustand.depotwagen)) return false;
  if (posten.gueterNr.length !== gueter.length || posten.bau.length !== bau.length) return false;
  for (let i = 0; i < gueter.length; i++) {
    if (posten.gueterNr[i] !== gueter[i].nr || posten.gueterHaus[i] !== gueter[i].bremserhaus) return false;
  }
  for (let i = 0; i < bau.length; i++) if (posten.bau[i] !== bau[i].art) return false;
  return gleicheTexte(posten.personen, zustand.personenwagen) && gleicheTexte(posten.reihe, zustand.zugReihe ?? KEINE);
}

function baueAuf(zustand: Bestand): Merkposten {
  const { vorn, hinten } = teileZugReihe(zustand);
  const wagen = [...vorn, ...hinten].flatMap((f) => f.quelle ?? []);
  const abLok = [...wagen.slice(vorn.length), ...wagen.slice(0, vorn.length).reverse()];
  const gueter = zustand.gueterwagen ?? [];
  return {
    wagen,
    vorn: vorn.length,
    vorlaengeM: rechneVorlaenge(zustand),
    bremserPlaetze: abLok.flatMap((q, i) => (q.art === "ladung" && gueter[q.index].bremserhaus ? i + 1 : [])),
    personen: [...(zustand.personenwagen ?? [])],
    gueterNr: gueter.map((w) => w.nr),
    gueterHaus: gueter.map((w) => w.bremserhaus),
    bau: (zustand.bauwagen ?? []).map((w) => w.art),
    depot: Boolean(zustand.depotwagen),
    reihe: [...(zustand.zugReihe ?? [])],
  };
}

export function holeZugaufbau(zustand: Bestand): Zugaufbau {
  const bekannt = gemerkt.get(zustand);
  if (bekannt && giltNoch(bekannt, zustand)) return bekannt;
  const neu = baueAuf(zustand);
  gemerkt.set(zustand, neu);
  return neu;
}
