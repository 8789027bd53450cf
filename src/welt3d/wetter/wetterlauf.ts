// Der Lauf von Stunde und Wetter: Die Uhr geht, und eine Wetterart blendet in die nächste über.
import { begrenze } from "../../zug/grund/zahlen.ts";
import type { Wetter3d } from "../../zug/welt3dNachrichten.ts";
import { stelleGestirne } from "../himmel/stelleGestirne.ts";
import { jahresstand } from "../jahreszeit/jahresstand.ts";
import { sonnenRichtung } from "../licht/lichtwerte.ts";
import { stelleLicht } from "../licht/stelleLicht.ts";
import { tagesStand, wetterLauf, wolkenStand } from "./wetterstand.ts";
import {
  bewoelkungsklasse,
  naechstesWetter,
  schlechtwetter,
  wetterlaune,
  wetterNachBewoelkung,
} from "./wetterwechsel.ts";

const UEBERGANG_S = 90;
const LICHT_IM_RAFFER_S = 0.2;
const LICHT_IM_UEBERGANG_S = 0.25;
const LICHT_NACH_UHR_MS = 5000;

/**
 * Handed back to `bewoelkungsklasse` with each report, so the previous class can enter into the
 * next one.
 */
let klasse = -1;
let lichtNachUhrMs = 0;

const wetterzeit = () => ({ stunde: tagesStand.stunde, jahreszeit: jahresstand.jahreszeit });

/** Ein Übergang, der noch läuft, endet dabei an seinem Ziel. `himmel` scheint durch schwaches Wetter hindurch. */
export function setzeWetter(art: number, sofort = false, himmel = art, staerke = 1): void {
  // A blend starts from the previous target, not from the mixture currently visible. To avoid a
  // jump, `setzeAppWetter` starts one only when `t` is 1.
  wetterLauf.von = sofort ? art : wetterLauf.nach;
  wetterLauf.vonHimmel = sofort ? himmel : wetterLauf.nachHimmel;
  wetterLauf.vonStaerke = sofort ? staerke : wetterLauf.nachStaerke;
  wetterLauf.nach = tagesStand.wetter = art;
  wetterLauf.nachHimmel = himmel;
  wetterLauf.nachStaerke = wetterLauf.zielStaerke = staerke;
  wetterLauf.t = sofort ? 1 : 0;
  // Between 360 and 1200 seconds until the next automatic change, counted in weather time.
  wetterLauf.uebrig = 360 + 840 * Math.random();
}

export function setzeNiederschlagArt(art: unknown): void {
  // Anything else becomes the empty string, for which `regenSchritt` falls back to ordinary snow.
  tagesStand.niederschlagArt = art === "schneeregen" || art === "graupel" ? art : "";
}

function nimmWind({ windRichtungGrad = Number.NaN, windKmh = Number.NaN }: Partial<Wetter3d>): void {
  const wohin = ((windRichtungGrad + 180) * Math.PI) / 180;
  // The report says where the wind comes from, clockwise from north; `windR` says where it goes,
  // counterclockwise from east. From 225° becomes towards 45°, and sine and cosine swapped in
  // `atan2` give π/4. Without a direction the old one stays.
  if (Number.isFinite(wohin)) wolkenStand.windR = Math.atan2(Math.cos(wohin), Math.sin(wohin));
  if (Number.isNaN(wolkenStand.str)) {
    wolkenStand.str = wolkenStand.windR;
    wolkenStand.x = Number.NaN;
  }
  // NaN marks a missing speed, since 0 would be a genuine calm.
  wolkenStand.bodenWindMs = Number.isFinite(windKmh) ? windKmh / 3.6 : Number.NaN;
}

/** Das erste Wetter einer Seite steht sofort, jedes spätere blendet über, eines nach dem anderen. */
export function setzeAppWetter(wetter: Partial<Wetter3d>, erstes: boolean): void {
  klasse = bewoelkungsklasse(wetter.bewoelkung ?? 0, klasse);
  const himmel = wetterNachBewoelkung(klasse, wetterzeit(), sonnenRichtung.y, wetterlaune(Date.now()));
  const { art, staerke } = schlechtwetter(wetter) ?? { art: himmel, staerke: 1 };
  // Same kind and same sky: only the strength glides to its new target, and a running blend goes
  // on undisturbed. Any other report during a blend leaves the kind unchanged, so it takes effect
  // only if it is sent again after the blend has ended. Precipitation kind and wind are adopted
  // either way.
  if (art === tagesStand.wetter && himmel === wetterLauf.nachHimmel && !erstes) wetterLauf.zielStaerke = staerke;
  else if (erstes || wetterLauf.t === 1) {
    setzeWetter(art, erstes, himmel, staerke);
    stelleLicht();
  }
  setzeNiederschlagArt(wetter.art);
  nimmWind(wetter);
}

export function stundeDesGeraets(): number {
  const jetzt = new Date();
  return jetzt.getHours() + jetzt.getMinutes() / 60 + (jetzt.getSeconds() + jetzt.getMilliseconds() / 1000) / 3600;
}

function lichtIstFaellig(dt: number, alleS: number): boolean {
  // Clock and transition share this counter. If both run, each adds its `dt`, and whichever
  // relights resets it for the other.
  tagesStand.lichtTakt += dt;
  if (tagesStand.lichtTakt <= alleS) return false;
  tagesStand.lichtTakt = 0;
  return true;
}

export function uhrSchritt(dt: number): void {
  let faellig: boolean;
  if (tagesStand.raffer !== 0) {
    tagesStand.stunde = (tagesStand.stunde + (dt * tagesStand.raffer) / 3600) % 24;
    faellig = lichtIstFaellig(dt, LICHT_IM_RAFFER_S);
  } else if (tagesStand.geraeteUhr) {
    tagesStand.stunde = stundeDesGeraets();
    // The absolute difference also triggers when the device clock is set back. Starting from 0,
    // the first step is due straight away.
    faellig = Math.abs(Date.now() - lichtNachUhrMs) >= LICHT_NACH_UHR_MS;
    if (faellig) lichtNachUhrMs = Date.now();
  } else return;
  if (faellig) stelleLicht();
  else stelleGestirne();
}

/** `eile`: wie viel schneller als die Uhr das Wetter läuft. */
export function uebergangSchritt(dt: number, eile: number): void {
  // At normal speed a blend takes 90 seconds, at `eile` 7 about 13.
  const schritt = (dt * eile) / UEBERGANG_S;
  const fehlt = wetterLauf.zielStaerke - wetterLauf.nachStaerke;
  wetterLauf.nachStaerke += begrenze(fehlt, -schritt, schritt);
  if (wetterLauf.t < 1) {
    wetterLauf.t = Math.min(1, wetterLauf.t + schritt);
    // The last step relights regardless of the interval, so the light does not stop just short of
    // the target.
    if (lichtIstFaellig(dt, LICHT_IM_UEBERGANG_S) || wetterLauf.t === 1) stelleLicht();
  } else if (fehlt !== 0) {
    if (lichtIstFaellig(dt, LICHT_IM_UEBERGANG_S)) stelleLicht();
  } else if (wetterLauf.auto) {
    // The countdown runs only once both blend and strength have arrived.
    wetterLauf.uebrig -= dt * eile;
    if (wetterLauf.uebrig <= 0) setzeWetter(naechstesWetter(tagesStand.wetter, wetterzeit()));
  }
}
