// Himmel und Wetter als Teil der Welt. Die Adresse darf beides festlegen: `stunde=21.5`, `wetter=nebel` (Namen wie in
// `WETTER`, oder die Nummer) und bei Schnee `art=graupel` oder `art=schneeregen`.
import { WETTERNAMEN } from "../../zug/welt3dNachrichten.ts";
import { ohneSpiegelbild, renderer, szene } from "../buehne.ts";
import { auge, augeSchritt, zuSehen } from "../himmel/auge.ts";
import { himmelKuppel, ladeMilchstrasse, maleAmMond, stelleHimmel } from "../himmel/kuppel.ts";
import { ladeSterne } from "../himmel/sterne.ts";
import { jahresstand } from "../jahreszeit/jahresstand.ts";
import { sonnenRichtung, zeit } from "../licht/lichtwerte.ts";
import { stelleLicht } from "../licht/stelleLicht.ts";
import { naechstePauseMs } from "../modelle/wiederholung.ts";
import { meldeFehler } from "../post.ts";
import { schneestand } from "../schnee/schneestand.ts";
import { seitenParameter, spielModus, zahlAus } from "../seitenparameter.ts";
import type { Takt } from "../takt.ts";
import type { Weltteil } from "../weltteil.ts";
import { baueWolken, starteWolkenWorker, wolkenDecke, wolkenMesh, wolkenSchritt } from "../wolken/wolken.ts";
import { wolkenStoff } from "../wolken/wolkenstoff.ts";
import { blitzGruppe, blitzSchritt, neuerBlitz, wetterleuchten } from "./blitz.ts";
import { regenMesh, regenSchritt } from "./regen.ts";
import { zeichneRegenDaecher } from "./regendaecher.ts";
import { regenStoff } from "./regenstoff.ts";
import { WETTER } from "./wetterarten.ts";
import {
  setzeAppWetter,
  setzeNiederschlagArt,
  setzeWetter,
  stundeDesGeraets,
  uebergangSchritt,
  uhrSchritt,
} from "./wetterlauf.ts";
import { tagesStand, wetterLauf, wolkenStand } from "./wetterstand.ts";

const STUNDENWAHL = [6, 8, 10.5, 13, 16, 18.5, 20, 23];
/**
 * Game seconds per real second: an hour passes in ten seconds.
 */
const ZEITRAFFER = 360;
/** Die Uhr der Wellen beginnt von vorn, ehe dem Shader die Stellen ausgehen. */
const WELLENUHR_S = 10_000;

const verlangt = seitenParameter.get("wetter")?.toLowerCase();
/**
 * Name and number both work: `nebel` and `5` each give 5. Without a match the result is undefined,
 * and later checks must compare with exactly that, since `heiter` is 0.
 */
const festesWetter = Object.entries(WETTER).find(
  ([name, art]) => verlangt === name.toLowerCase() || verlangt === String(art),
)?.[1];
let erstesWetter = true;
/** Tag, Jahreszeit und Schneelage, für die das Licht zuletzt gestellt wurde */
const gestellt = { tag: 0, jahreszeit: -1, schnee: "" };

/**
 * Relights only if day, season or snow cover differ from the last time. `wechsle` resets the
 * remembered day to 0 so that the comparison fails on the next step.
 */
function folgeDemJahr(): void {
  const { jahresTag, jahreszeit } = jahresstand;
  const schnee = schneestand.schneeBildLage;
  if (gestellt.tag === jahresTag && gestellt.jahreszeit === jahreszeit && gestellt.schnee === schnee) return;
  Object.assign(gestellt, { tag: jahresTag, jahreszeit, schnee });
  stelleLicht();
}

let sterneVermisst = false;

/** Am Tag hielten sie nur das erste Bild auf. Ohne sie geht das Wetter weiter. */
function einmalNachts(lade: () => Promise<void>): () => void {
  // Doubles as lock and waiting time: `Infinity` while loading and for good after success, a point
  // in time after a failure. That way no second load starts alongside the first.
  let abMs = 0;
  let pauseMs = 0;
  return () => {
    if (!zuSehen.sterne || performance.now() < abMs) return;
    abMs = Infinity;
    lade().catch(() => {
      pauseMs = naechstePauseMs(pauseMs);
      abMs = performance.now() + pauseMs;
      // The flag is shared by stars and Milky Way, so repeated failures produce a single warning.
      if (!sterneVermisst) meldeFehler("Der Sternhimmel lädt nicht", "warnung");
      sterneVermisst = true;
    });
  };
}
/** Die Sterne kommen mit der Welt, sonst gingen sie erst über ihr auf; ihr Schimmer hat Zeit bis nach dem ersten Bild. */
const holeSterne = einmalNachts(ladeSterne);
const holeMilchstrasse = einmalNachts(ladeMilchstrasse);

/**
 * The order matters: clock and transition move on first, so that `regenSchritt` reads the
 * precipitation of this very frame.
 */
function wetterSchritt({ dt }: Takt): void {
  // Weather speeds up far less than the clock: at a time lapse of 360 it runs 1 + 360 / 60 = 7
  // times as fast, without one at normal speed.
  const eile = 1 + tagesStand.raffer / 60;
  folgeDemJahr();
  augeSchritt(dt);
  uhrSchritt(dt);
  uebergangSchritt(dt, eile);
  wolkenSchritt(dt, eile);
  zeit.value = (zeit.value + dt) % WELLENUHR_S;
  regenSchritt(dt);
  blitzSchritt(dt);
  holeSterne();
}

function starte(): void {
  // An hour given in the address turns the device clock off; otherwise `uhrSchritt` would
  // overwrite it at once.
  tagesStand.geraeteUhr = spielModus && !seitenParameter.has("stunde");
  tagesStand.stunde = zahlAus("stunde", spielModus ? stundeDesGeraets() : tagesStand.stunde);
  // Weather changes by itself only outside the game and without a fixed kind.
  wetterLauf.auto = !spielModus && festesWetter === undefined;
  // Set before `stelleLicht` at the end, so that the first light already belongs to this weather.
  if (festesWetter !== undefined) setzeWetter(festesWetter, true);
  setzeNiederschlagArt(seitenParameter.get("art"));
  szene.add(himmelKuppel, wolkenDecke, wolkenMesh, regenMesh, blitzGruppe);
  ohneSpiegelbild.push(regenMesh);
  starteWolkenWorker();
  stelleLicht();
}

/**
 * The light comes after the change because it is computed from the new state.
 */
const mitNeuemLicht = (tu: () => void) => () => {
  tu();
  stelleLicht();
};

export const wetterTeil: Weltteil = {
  name: "Wetter",
  starte,
  nimm({ ferrovane3d }) {
    // Weather fixed by the address takes precedence over any report from the app.
    if (!ferrovane3d?.wetter || festesWetter !== undefined) return;
    // Only the first report that gets this far appears at once; the later ones blend over.
    setzeAppWetter(ferrovane3d.wetter, erstesWetter);
    erstesWetter = false;
  },
  wechsle() {
    // Erst das nächste Bild kennt den neuen Ort des Zuges.
    gestellt.tag = 0;
  },
  schritte: {
    wetter: wetterSchritt,
    regendaecher: ({ ms }) => zeichneRegenDaecher(ms),
    malen: ({ weltBereit }) => weltBereit && maleAmMond(),
    himmel() {
      stelleHimmel(renderer.domElement.height);
      holeMilchstrasse();
    },
  },
  tasten: {
    t: mitNeuemLicht(() => {
      // An hour that is not in the list, such as 21.5, gives index -1 and thus leads to the first
      // entry, 6. After 23 it also goes on with 6.
      tagesStand.stunde = STUNDENWAHL[(STUNDENWAHL.indexOf(tagesStand.stunde) + 1) % STUNDENWAHL.length];
    }),
    w: mitNeuemLicht(() => setzeWetter((tagesStand.wetter + 1) % WETTERNAMEN.length, true)),
    a: mitNeuemLicht(() => (wetterLauf.auto = !wetterLauf.auto)),
    // Needs no relighting of its own, since `uhrSchritt` does that during the time lapse. Back at
    // 0, a running device clock takes over the hour again.
    z: () => (tagesStand.raffer = tagesStand.raffer ? 0 : ZEITRAFFER),
  },
  // Hands out a copy, so changes to it do not reach `tagesStand`; `einblick` below exposes the
  // live objects instead.
  stand: () => ({ ...tagesStand }),
  einblick: {
    tagesStand,
    wetterLauf,
    setzeWetter,
    stelleLicht,
    baueWolken,
    neuerBlitz,
    wetterleuchten,
    wolkenStoff,
    wolkenMesh,
    regenStoff,
    auge,
    wolkenStand,
    SONNE: sonnenRichtung,
  },
};
