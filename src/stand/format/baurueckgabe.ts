// Masten, Draht und Zement, für die im heutigen Netz kein Platz mehr ist: Sie liegen danach in einem Depot, und der
// Spieler erfährt, in welchem.

import { startortVon } from "../../zug/bau/depotorte.ts";
import { FUNDAMENT_WARE } from "../../zug/bau/elektrobau.ts";
import { kgText } from "../../zug/grund/texte.ts";
import { zielName } from "../../zug/netz/varianten.ts";
import type { Depotbauteile, Spielzustand } from "../../zug/spielzustand.ts";
import { mengeText } from "../../zug/waren/mengen.ts";
import { frankenAbWerk } from "../../zug/waren/preise.ts";
import { FRANKEN_1903_EURO } from "../../zug/waren/tarif.ts";
import { nenneWare } from "../../zug/waren/waren.ts";
import { vereineBauteile } from "./ersatzhalte.ts";

export interface Baurueckgabe extends Depotbauteile {
  /** die Strecke "a|b", von der sie kommt */
  paar: string;
  zementKg?: number;
}

/** Das eigene Depot an einem Ende der Strecke, sonst das daheim */
const depotFuer = (zustand: Spielzustand, paar: string): string =>
  paar.split("|").find((ort) => zustand.depots.includes(ort)) ?? startortVon(zustand);

function legeZement(zustand: Spielzustand, depot: string, kg: number): void {
  const lager = zustand.depotLager?.[depot] ?? {};
  const preisJeKg = (frankenAbWerk(FUNDAMENT_WARE) * FRANKEN_1903_EURO) / 100;
  const zement = lager[FUNDAMENT_WARE] ?? { kg: 0, preisJeKg };
  zustand.depotLager = {
    ...zustand.depotLager,
    [depot]: { ...lager, [FUNDAMENT_WARE]: { ...zement, kg: zement.kg + kg } },
  };
}

export function legeBauteile(zustand: Spielzustand, depot: string, teile: Depotbauteile): void {
  if (teile.masten <= 0 && teile.trommeln <= 0) return;
  const vorrat = zustand.depotBauteile?.[depot] ?? { masten: 0, trommeln: 0 };
  zustand.depotBauteile = { ...zustand.depotBauteile, [depot]: vereineBauteile(vorrat, teile) };
}

const zaehle = (gut: string, n: number) => (n > 0 ? [nenneWare(mengeText(gut, n), gut)] : []);
const reihe = (teile: readonly string[]) => teile.join(", ").replace(/, ([^,]*)$/, " und $1");

/** Legt alles in die Depots und sagt, was wo liegt: "im Depot Duisburg 10 Masten und 1 Drahttrommel". */
export function gibInsDepot(zustand: Spielzustand, rueckgaben: readonly Baurueckgabe[]): string {
  const jeDepot = new Map<string, Required<Omit<Baurueckgabe, "paar">>>();
  for (const { paar, zementKg = 0, ...teile } of rueckgaben) {
    const depot = depotFuer(zustand, paar);
    const bisher = jeDepot.get(depot) ?? { masten: 0, trommeln: 0, zementKg: 0 };
    jeDepot.set(depot, { ...vereineBauteile(bisher, teile), zementKg: bisher.zementKg + zementKg });
  }
  const saetze: string[] = [];
  for (const [depot, { zementKg, masten, trommeln }] of jeDepot) {
    if (zementKg > 0) legeZement(zustand, depot, zementKg);
    legeBauteile(zustand, depot, { masten, trommeln });
    const was = [
      ...(zementKg > 0 ? [`${kgText(zementKg)} ${FUNDAMENT_WARE}`] : []),
      ...zaehle("Mast", masten),
      ...zaehle("Drahttrommel", trommeln),
    ];
    if (was.length > 0) saetze.push(`im Depot ${zielName(depot)} ${reihe(was)}`);
  }
  return saetze.join(", ");
}
