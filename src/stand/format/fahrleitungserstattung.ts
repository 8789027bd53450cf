// Eine Fahrleitung, zu der keine Fahrt führt, ließ sich früher in Auftrag geben. Wer dafür bezahlt hat, bekommt alles zurück.

import { bedarf, deckenhalterZahl, fundamente, tunnelEuro, verbauteTeile } from "../../zug/bau/elektrobau.ts";
import { elektroStrecke, wirdBefahren } from "../../zug/bau/mastplan.ts";
import { euroText } from "../../zug/grund/texte.ts";
import { zielName } from "../../zug/netz/varianten.ts";
import { ELEKTRIFIZIERUNG, ELEKTROBAU } from "../../zug/netz/weltmarken.ts";
import type { Spielzustand } from "../../zug/spielzustand.ts";
import { meldeSpieler } from "../ablage/sicherungsmeldung.ts";
import { gibInsDepot } from "./baurueckgabe.ts";
import { ohneDoppelte } from "./lesehilfen.ts";

/** Die Strecke, von der "elektrifizierung:a|b" oder "elektrobau:a|b:…" spricht. */
function paarVon(marke: string): string | undefined {
  const anfang = [ELEKTRIFIZIERUNG, ELEKTROBAU].find((a) => marke.startsWith(a));
  return anfang && marke.slice(anfang.length).split(":")[0];
}

/**
 * Hebt solche Aufträge auf, zahlt sie zurück und legt ins Depot, was dafür verbaut war. Was der Gesellschaft gehört, hebt
 * auf, wer es bezahlt hat.
 */
export function erstatteFahrleitungen(zustand: Spielzustand): void {
  const { freischaltungen, gesellschaftsBau } = zustand;
  const fremd = gesellschaftsBau?.von ?? {};
  const eigene = freischaltungen.filter((marke) => !Object.hasOwn(fremd, `f:${marke}`));
  for (const paar of ohneDoppelte(eigene.flatMap((marke) => paarVon(marke) ?? []))) {
    const plan = elektroStrecke(paar, freischaltungen);
    if (!plan || wirdBefahren(plan, freischaltungen)) continue;
    const { verbaut } = verbauteTeile(paar, eigene);
    const weg = new Set(eigene.filter((marke) => paarVon(marke) === paar));
    zustand.freischaltungen = zustand.freischaltungen.filter((marke) => !weg.has(marke));
    const imAuftrag = weg.has(ELEKTRIFIZIERUNG + paar);
    const { zementKg, euro } = fundamente(imAuftrag ? bedarf(plan).masten : 0);
    const bezahlt = imAuftrag ? euro + tunnelEuro(deckenhalterZahl(plan)) : 0;
    zustand.spielerGeldEuro += bezahlt;
    const teile = gibInsDepot(zustand, [{ paar, zementKg, ...verbaut }]);
    const zurueck = [bezahlt > 0 && euroText(bezahlt), teile].filter(Boolean).join(" und ");
    if (!zurueck) continue;
    const was = imAuftrag ? "Dein Auftrag für die Fahrleitung ist aufgehoben" : "Deine Fahrleitung dort ist abgebaut";
    meldeSpieler(
      `Auf das Gleis ${zielName(plan.a)} – ${zielName(plan.b)} führt keine Fahrt. ${was}. Zurück bekommst du ${zurueck}.`,
    );
  }
}
