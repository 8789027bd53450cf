// Woraus ein Abschnitt der Bahn entsteht, der Reihe nach. Ein neues Gewerk ist eine Zeile in `BAUSCHRITTE`.
import type { Mesh } from "three";
import { baueGleisenden } from "../bahn/prellboecke";
import { stelleStreckenbilder } from "../bahn/streckenbilder";
import { baueBahnhoefe } from "../bahnhof/baueBahnhoefe";
import { baueBruecken } from "../bruecken/baueBruecken";
import { baueTunnel } from "../tunnel/baueTunnel";
import { portalmuender } from "../tunnel/bodenmasken";
import { type Bauplatz, freieTeile } from "./bauplatz";
import { verschmelzeMauerwerk } from "./buendel";
import { baueGleisbett } from "./gleisbett";
import { netzWerfer } from "./netzwerfer";

/** Zwischen zwei Scheiben darf das Bild weitergehen; keine dauert länger als 3 ms (`streckenbau.bench.ts`). */
export type Bauschritt = (platz: Bauplatz) => Generator<void, void>;

function* gleisbett(platz: Bauplatz): Generator<void, void> {
  for (const [von, bis] of freieTeile(platz)) yield* baueGleisbett(von, bis);
}

function* tunnel(platz: Bauplatz): Generator<void, void> {
  for (const [von, bis] of freieTeile(platz)) {
    for (const mund of yield* baueTunnel(von, bis)) {
      portalmuender.add(mund);
      platz.beimAbriss.push(() => portalmuender.delete(mund));
    }
    yield;
  }
}

function* bruecken({ verdeckt, von, bis, gruppe }: Bauplatz): Generator<void, void> {
  const vorher = gruppe.children.length;
  yield* baueBruecken(von, bis, verdeckt);
  verschmelzeMauerwerk(gruppe, vorher);
  for (const ding of gruppe.children.slice(vorher)) netzWerfer.set(ding as Mesh, true);
}

export const BAUSCHRITTE: Readonly<Record<string, Bauschritt>> = {
  gleisbett,
  gleisenden: baueGleisenden,
  tunnel,
  bruecken,
  streckenbilder: stelleStreckenbilder,
  bahnhoefe: baueBahnhoefe,
};
