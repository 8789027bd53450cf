// Woraus ein Abschnitt der Bahn entsteht, der Reihe nach. Ein neues Gewerk ist eine Zeile in `BAUSCHRITTE`.
import type { Group, Mesh } from "three";
import { type Bahnbild, Bahnbilder } from "../bahn/bahnbilder";
import { baueLeitungen } from "../bahn/leitungen";
import { baueBahnsteige } from "../bahnhof/bahnsteig";
import { baueBruecken } from "../bruecken/baueBruecken";
import { baueTunnel } from "../tunnel/baueTunnel";
import { portalmuender } from "../tunnel/bodenmasken";
import { verschmelzeMauerwerk } from "./buendel";
import { GLEISBETT } from "./gleisbett";
import { netzWerfer } from "./netzwerfer";

/** Der Abschnitt, an dem gebaut wird. Während eines Schritts ist `linie` seine Linie und `bauZiel` seine Gruppe. */
export interface Bauplatz {
  /** Netzstück, sonst null */
  key: string | null;
  /** erste und letzte Probe */
  von: number;
  bis: number;
  /** 1, wo schon ein anderes Netzstück das Gleis zeichnet */
  verdeckt: Uint8Array;
  gruppe: Group;
  /** Was beim Abriss zu tun ist, auch wenn der Bau abbricht: Bildplätze freigeben, Listen räumen. */
  beimAbriss: (() => void)[];
}

/** Nach jedem Schritt darf das Bild weitergehen; ein langer Schritt ist ein Generator und setzt zwischendurch ab. */
export type Bauschritt = (platz: Bauplatz) => Generator<void, void> | unknown;

/** Ruft je Strecke, die kein anderes Netzstück schon zeichnet. */
export function jederFreieTeil(
  verdeckt: Uint8Array,
  von: number,
  bis: number,
  baue: (a: number, b: number) => void,
): void {
  let a = -1;
  for (let i = von; i < bis; i++) {
    const zu = verdeckt[i] && verdeckt[i + 1];
    if (!zu && a < 0) a = i;
    if (a >= 0 && (zu || i === bis - 1)) {
      baue(a, zu ? i : bis);
      a = -1;
    }
  }
}

function* gleisbett({ verdeckt, von, bis }: Bauplatz): Generator<void, void> {
  const mitte = (von + bis) >> 1;
  for (const [a, b] of [
    [von, mitte],
    [mitte, bis],
  ]) {
    for (const schritt of GLEISBETT) {
      jederFreieTeil(verdeckt, a, b, schritt);
      yield;
    }
  }
}

function bahnsteige({ verdeckt, von, bis, beimAbriss }: Bauplatz): void {
  const laternen: Bahnbild[] = [];
  jederFreieTeil(verdeckt, von, bis, (a, b) => laternen.push(...baueBahnsteige(a, b)));
  if (laternen.length === 0) return;
  const bilder = new Bahnbilder();
  bilder.zeige(laternen);
  beimAbriss.push(() => bilder.gibFrei());
}

function tunnel({ verdeckt, von, bis, beimAbriss }: Bauplatz): void {
  jederFreieTeil(verdeckt, von, bis, (a, b) => {
    for (const mund of baueTunnel(a, b)) {
      portalmuender.add(mund);
      beimAbriss.push(() => portalmuender.delete(mund));
    }
  });
}

function* bruecken({ verdeckt, von, bis, gruppe }: Bauplatz): Generator<void, void> {
  const vorher = gruppe.children.length;
  yield* baueBruecken(von, bis, verdeckt);
  verschmelzeMauerwerk(gruppe, vorher);
  for (const ding of gruppe.children.slice(vorher)) netzWerfer.set(ding as Mesh, true);
}

export const BAUSCHRITTE: Readonly<Record<string, Bauschritt>> = {
  gleisbett,
  bahnsteige,
  tunnel,
  bruecken,
  leitungen: baueLeitungen,
};
