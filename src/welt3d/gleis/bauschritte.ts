// Woraus ein Abschnitt der Bahn entsteht, der Reihe nach. Ein neues Gewerk ist eine Zeile in `BAUSCHRITTE`.
import type { Mesh } from "three";
import { baueGleisenden } from "../bahn/prellboecke.ts";
import { stelleStreckenbilder } from "../bahn/streckenbilder.ts";
import { baueBahnhoefe } from "../bahnhof/baueBahnhoefe.ts";
import { baueBruecken } from "../bruecken/baueBruecken.ts";
import { baueTunnel } from "../tunnel/baueTunnel.ts";
import { portalmuender } from "../tunnel/bodenmasken.ts";
import { type Bauplatz, freieTeile } from "./bauplatz.ts";
import { verschmelzeMauerwerk } from "./buendel.ts";
import { baueGleisbett } from "./gleisbett.ts";
import { netzWerfer } from "./netzwerfer.ts";

/** Zwischen zwei Scheiben darf das Bild weitergehen; keine dauert länger als 3 ms (`streckenbau.bench.ts`). */
export type Bauschritt = (platz: Bauplatz) => Generator<void, void>;

/**
 * Stretches covered at both ends are skipped: flags 0, 0, 1, 1, 0 from 0 to 4 leave [0, 2] and [3,
 * 4].
 */
function* gleisbett(platz: Bauplatz): Generator<void, void> {
  for (const [von, bis] of freieTeile(platz)) yield* baueGleisbett(von, bis);
}

/**
 * Each mouth is registered together with its removal, with no yield between, so a build abandoned
 * halfway leaves none behind that beimAbriss cannot take out.
 */
function* tunnel(platz: Bauplatz): Generator<void, void> {
  for (const [von, bis] of freieTeile(platz)) {
    for (const mund of yield* baueTunnel(von, bis)) {
      portalmuender.add(mund);
      platz.beimAbriss.push(() => portalmuender.delete(mund));
    }
    yield;
  }
}

/**
 * The group may already hold the work of earlier steps. The child count taken first limits the
 * netzWerfer entries to what was added since, and the slice is read only after merging.
 */
function* bruecken({ verdeckt, von, bis, gruppe }: Bauplatz): Generator<void, void> {
  const vorher = gruppe.children.length;
  yield* baueBruecken(von, bis, verdeckt);
  verschmelzeMauerwerk(gruppe, vorher);
  for (const ding of gruppe.children.slice(vorher)) netzWerfer.set(ding as Mesh, true);
}

/**
 * The keys keep the order they are written in, so walking the entries starts with gleisbett and
 * ends with bahnhoefe.
 */
export const BAUSCHRITTE: Readonly<Record<string, Bauschritt>> = {
  gleisbett,
  gleisenden: baueGleisenden,
  tunnel,
  bruecken,
  streckenbilder: stelleStreckenbilder,
  bahnhoefe: baueBahnhoefe,
};
