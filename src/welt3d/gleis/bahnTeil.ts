// Die Bahn als Teil der Welt: baut Gleis, Bauwerke und Bahnhöfe um den Zug, Scheibe für Scheibe.
import { Group } from "three";
import { planeStuetzen, vergissStuetzen } from "../../welt/fahrleitung/stuetzenplan.ts";
import { erneuereLeitung, nimmDrahtwechsel } from "../bahn/leitungen.ts";
import { fehltBahnhofUm } from "../bahnhof/empfang.ts";
import { halteListe, planeHalte } from "../bahnhof/halte.ts";
import { holeBahnhofsmodell } from "../bahnhof/modell.ts";
import { platzAmHalt } from "../bahnhof/streckenplatz.ts";
import { Bauzeit } from "../bauzeit.ts";
import { grundSteht } from "../boden/landTeil.ts";
import { brueckenmuster, seltenesBrueckenmuster } from "../bruecken/baueBruecken.ts";
import { kamera, ohneSpiegelbild, renderer, szene } from "../buehne.ts";
import { nurNahes } from "../erstesBild.ts";
import { fahrdrahtBei } from "../fahrleitung/fahrdraht.ts";
import { fahrleitungskontext } from "../fahrleitung/kontext.ts";
import { blickziel } from "../kamera/blick.ts";
import { nimmSpielpost, nimmStrom } from "../spielpost.ts";
import { stufeMalen } from "../stufen.ts";
import { spielLage, type Takt } from "../takt.ts";
import { stoffmuster } from "../vierecke.ts";
import { weltModell3d } from "../weltstand.ts";
import type { Weltteil } from "../weltteil.ts";
import { gleismuster } from "./gleisbett.ts";
import { maleGleisbilder } from "./gleisbilder.ts";
import { langmauerMaterial, setzeBildgroesse } from "./mauerwerk.ts";
import { Streckenbau } from "./streckenbau.ts";

const PLAN_MS = 300;
const PLAN_BEIM_LADEN_MS = 30;
/** Auf den Bahnhof, vor dem der Zug steht, wartet das erste Bild, aber nur, wenn es sonst sehr früh käme. */
const BAHNHOF_NAH_M = 300;
const BAHNHOF_WARTET_MS = 2000;

const strecke = new Streckenbau(stufeMalen);
const gleiszeit = new Bauzeit({ inFahrt: 0.75, beimLadenMs: 25 });
let planMs = 0;
let seltenesUebersetzt = false;

/** Das erste Bild wartet nicht auf die Shader seltener Bauten; danach sind sie fertig, ehe der Zug einen erreicht. */
function uebersetzeSeltenes(): void {
  seltenesUebersetzt = true;
  renderer.compile(new Group().add(...seltenesBrueckenmuster(), stoffmuster(langmauerMaterial)), kamera, szene);
}

function baueStrecke({ ms, weltBereit, zeigt }: Takt): void {
  if (zeigt && !seltenesUebersetzt) uebersetzeSeltenes();
  if (ms - planMs >= (weltBereit ? PLAN_MS : PLAN_BEIM_LADEN_MS)) {
    planMs = ms;
    strecke.plane(blickziel.x, blickziel.z, grundSteht);
  }
  if (nurNahes() && strecke.nahDa) return;
  gleiszeit.nutze(() => erneuereLeitung() || strecke.baue());
}

/** Das Modell des Bahnhofs, vor dem der Zug steht, lädt neben dem Land. */
function holeNahenBahnhof(): void {
  const s = weltModell3d.spielZuS(spielLage.pos ?? 0);
  const halt = halteListe.find((halt) => Math.abs(halt.s - s) < BAHNHOF_NAH_M);
  const platz = halt && platzAmHalt(halt);
  // Fehlt es, meldet es der Bau.
  if (platz) holeBahnhofsmodell(platz.land, platz.groesse).catch(() => undefined);
}

/** Der Plan eines Netzstücks zum Nachsehen, auf Dezimeter gerundet. */
function fasseStuetzenZusammen(key: string) {
  const { stuetzen, joche } = planeStuetzen(fahrleitungskontext, key);
  const rund = (m: number) => Math.round(10 * m) / 10;
  return {
    stuetzen: stuetzen.map(({ s, art, seiten }) => ({ s: rund(s), art, mast: seiten.map((m) => m && rund(m.quer)) })),
    joche: joche.map(({ ax, az, bx, bz, yS, gleise }) => [ax, az, bx, bz, yS, gleise.length].map(rund)),
  };
}

export const bahnTeil: Weltteil = {
  name: "Bahn",
  starte() {
    szene.add(strecke.gruppe);
    ohneSpiegelbild.push(strecke.gruppe);
    Object.assign(globalThis, {
      welt3dStrom: (strom: unknown, bau: unknown) => nimmDrahtwechsel(nimmStrom(strom, bau)),
      welt3dFahrleitung: fasseStuetzenZusammen,
      welt3dFahrdrahtBei: fahrdrahtBei,
    });
  },
  wechsle({ neubauten }) {
    maleGleisbilder();
    planeHalte();
    holeNahenBahnhof();
    if (!neubauten) return;
    strecke.neuesGleis(neubauten);
    vergissStuetzen();
  },
  nimm(nachricht) {
    const { draht } = nimmSpielpost(nachricht);
    if (draht) nimmDrahtwechsel(draht);
  },
  groesse: setzeBildgroesse,
  schritte: { bauten: baueStrecke },
  laden: {
    gleis(seitMs) {
      const ohneBahnhof = seitMs < BAHNHOF_WARTET_MS && fehltBahnhofUm(blickziel.x, blickziel.z, BAHNHOF_NAH_M);
      return {
        anteil: strecke.gebaut / Math.max(1, strecke.gebaut + strecke.fehlen),
        fertig: strecke.nahDa && !ohneBahnhof,
        text: "Landschaft wird gebaut",
      };
    },
  },
  muster: () => [...gleismuster(), ...brueckenmuster()],
  stand: () => ({ gleisFehlt: strecke.fehlen }),
};
