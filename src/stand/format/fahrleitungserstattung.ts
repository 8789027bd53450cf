// Eine Fahrleitung, zu der keine Fahrt führt, ließ sich früher in Auftrag geben. Wer dafür bezahlt hat, bekommt alles zurück.

import {
  bedarf,
  deckenhalterZahl,
  elektroFortschritt,
  FUNDAMENT_WARE,
  fundamente,
  tunnelEuro,
} from "../../zug/bau/elektrobau.ts";
import { elektroStrecke, wirdBefahren } from "../../zug/bau/mastplan.ts";
import { euroText, kgText } from "../../zug/grund/texte.ts";
import { zielName } from "../../zug/netz/varianten.ts";
import { ELEKTRIFIZIERUNG, ELEKTROBAU } from "../../zug/netz/weltmarken.ts";
import type { Spielzustand } from "../../zug/spielzustand.ts";
import { frankenAbWerk } from "../../zug/waren/preise.ts";
import { FRANKEN_1903_EURO } from "../../zug/waren/tarif.ts";
import { meldeSpieler } from "../ablage/sicherungsmeldung.ts";
import { ohneDoppelte } from "./lesehilfen.ts";

/** Die Strecke, von der "elektrifizierung:a|b" oder "elektrobau:a|b:…" spricht. */
function paarVon(marke: string): string | undefined {
  const anfang = [ELEKTRIFIZIERUNG, ELEKTROBAU].find((a) => marke.startsWith(a));
  return anfang && marke.slice(anfang.length).split(":")[0];
}

function legeZement(zustand: Spielzustand, depot: string, kg: number): void {
  const lager = zustand.depotLager?.[depot] ?? {};
  const preisJeKg = (frankenAbWerk(FUNDAMENT_WARE) * FRANKEN_1903_EURO) / 100;
  const zement = lager[FUNDAMENT_WARE] ?? { kg: 0, preisJeKg };
  zustand.depotLager = {
    ...zustand.depotLager,
    [depot]: { ...lager, [FUNDAMENT_WARE]: { ...zement, kg: zement.kg + kg } },
  };
}

/**
 * Hebt solche Aufträge auf, zahlt sie zurück und legt ihren Zement ins Depot. Die Antwort sind die Masten, die dort schon
 * standen. Was der Gesellschaft gehört, hebt auf, wer es bezahlt hat.
 */
export function erstatteFahrleitungen(zustand: Spielzustand, depot: string): number {
  const { freischaltungen, gesellschaftsBau } = zustand;
  const fremd = gesellschaftsBau?.von ?? {};
  const eigene = freischaltungen.filter((marke) => !Object.hasOwn(fremd, `f:${marke}`));
  let masten = 0;
  for (const paar of ohneDoppelte(eigene.flatMap((marke) => paarVon(marke) ?? []))) {
    const plan = elektroStrecke(paar, freischaltungen);
    if (!plan || wirdBefahren(plan, freischaltungen)) continue;
    masten += elektroFortschritt(paar, eigene)?.gesetzt ?? 0;
    const weg = new Set(eigene.filter((marke) => paarVon(marke) === paar));
    zustand.freischaltungen = zustand.freischaltungen.filter((marke) => !weg.has(marke));
    if (!weg.has(ELEKTRIFIZIERUNG + paar)) continue;
    const { zementKg, euro } = fundamente(bedarf(plan).masten);
    const bezahlt = euro + tunnelEuro(deckenhalterZahl(plan));
    zustand.spielerGeldEuro += bezahlt;
    legeZement(zustand, depot, zementKg);
    meldeSpieler(
      `Auf das Gleis ${zielName(plan.a)} – ${zielName(plan.b)} führt keine Fahrt. Dein Auftrag für die Fahrleitung ist aufgehoben: ${euroText(bezahlt)} und ${kgText(zementKg)} Zement hast du zurück.`,
    );
  }
  return masten;
}
