// Legt das Gleis eines Netzabschnitts in die Ebene: alle 2 m eine Probe, entweder genau nach seiner
// Krümmungsbeschreibung oder aus dem groben Verlauf, bis die Bögen so weit sind wie in den Daten.
import type { Gleisform } from "../../zug/daten/netzdaten.ts";
import { beiDatenwechsel, spieldaten } from "../../zug/daten/spieldaten.ts";
import { achsenAm } from "../../zug/netz/gleisachsen.ts";
import type { Gleisnachricht } from "../faeden/kachelnachrichten.ts";
import type { Projektion, Punkt } from "../gegend/projektion.ts";
import type { Netzgleisform } from "../welttypen.ts";
import { weicheAus } from "./ausweichen.ts";
import { Glattkurve } from "./glattkurve.ts";
import { glaetteGleis, ohneHaken, PROBE_M } from "./gleisglaettung.ts";
import hangbahnen from "./hangbahnen.json" with { type: "json" };
import { gleicheHoehenAus } from "./hoehenausgleich.ts";
import { gleisformZuLonLat } from "./kruemmung.ts";
import { richteNachNachbarn } from "./nebengleis.ts";
import nebengleise from "./nebengleise.json" with { type: "json" };
import { baueNetzgleisform } from "./netzgleisform.ts";
import { abschnitteAmBahnhof, abschnittOrte, gehtVor, holeAbschnitt } from "./netzindex.ts";
import { legeAufStamm } from "./stammgleis.ts";

const NETZ_SCHRITT = 2;

/** Bis hierher ist eine Reihe zu kurz zum Glätten. */
export const GLAETTEN_AB = 21;
const RICHTUNG_M = 60;
/** Die Achse eines Bahnhofs zeigt sich erst über seine ganze Länge. */
const ACHSE_M = 160;
const STAMM_COS = Math.cos((12 * Math.PI) / 180);
/** Enger baute niemand; was der Verlauf enger zeigt, ist grob gezeichnet. */
const HALBMESSER_MINDESTENS_M = 80;
const HALBMESSER_HOECHSTENS_M = 450;

let speicher = new WeakMap<Projektion, Map<string, Netzgleisform | null>>();
beiDatenwechsel(() => {
  speicher = new WeakMap();
});

/** Die Gleise, die zu einer Abbildung schon liegen. */
export function gelegteNetzgleise(zuLage: Projektion): Map<string, Netzgleisform | null> {
  let formen = speicher.get(zuLage);
  if (!formen) {
    formen = new Map();
    speicher.set(zuLage, formen);
  }
  return formen;
}

export function trageGleiseEin(zuLage: Projektion, { gleise }: Pick<Gleisnachricht, "gleise">): void {
  const gelegt = gelegteNetzgleise(zuLage);
  for (const [key, form] of gleise) if (!gelegt.has(key)) gelegt.set(key, form);
}

export function holeNetzgleisform(zuLage: Projektion, key: string): Netzgleisform | null {
  const formen = gelegteNetzgleise(zuLage);
  let form = formen.get(key);
  if (form === undefined) {
    form = legeNetzgleis(zuLage, key);
    formen.set(key, form);
  }
  return form;
}

/** Engster Bogen einer Reihe von Punkten im Abstand von 10 m. */
export function mindestHalbmesser(
  x: ArrayLike<number>,
  z: ArrayLike<number>,
  erster = 10,
  letzter = x.length - 11,
): number {
  let kleinster = Infinity;
  const bis = Math.min(x.length - 11, letzter);
  for (let i = Math.max(10, erster); i <= bis; i += 2) {
    const hin = Math.atan2(z[i] - z[i - 10], x[i] - x[i - 10]);
    const weg = Math.atan2(z[i + 10] - z[i], x[i + 10] - x[i]);
    let w = weg - hin;
    if (w > Math.PI) w -= 2 * Math.PI;
    else if (w < -Math.PI) w += 2 * Math.PI;
    kleinster = Math.min(kleinster, 100 / Math.max(1e-6, Math.abs(w)));
  }
  return kleinster;
}

/** Rückt jeden Punkt halb zur Mitte seiner Nachbarn; der vordere Nachbar ist schon verschoben. */
export function glaetteRunde(x: Float64Array, z: Float64Array, erster: number, letzter: number): void {
  for (let i = erster; i <= letzter; i++) {
    x[i] += ((x[i - 1] + x[i + 1]) / 2 - x[i]) / 2;
    z[i] += ((z[i - 1] + z[i + 1]) / 2 - z[i]) / 2;
  }
}

/** Der Verlauf eines Abschnitts in der Ebene, vom genannten Ort aus. */
function verlaufAb(zuLage: Projektion, key: string, ort: string): Punkt[] | undefined {
  const verlauf = spieldaten.verlaufDaten.abschnitte[key];
  if (!verlauf || verlauf.length < 2) return undefined;
  const punkte = ohneHaken(verlauf.map(([laenge, breite]) => zuLage(laenge, breite)));
  return key.startsWith(ort + "|") ? punkte : punkte.reverse();
}

/** Richtung, in der ein Abschnitt seinen Ort verlässt, gemessen bis zum ersten Punkt in dieser Entfernung. */
function abschnittRichtung(zuLage: Projektion, key: string, ort: string, weitM = RICHTUNG_M): Punkt | undefined {
  const punkte = verlaufAb(zuLage, key, ort);
  if (!punkte) return undefined;
  const [x0, z0] = punkte[0];
  const ziel = punkte.find(([x, z]) => Math.hypot(x - x0, z - z0) >= weitM) ?? punkte[punkte.length - 1];
  const l = Math.hypot(ziel[0] - x0, ziel[1] - z0);
  return l > 0.1 ? [(ziel[0] - x0) / l, (ziel[1] - z0) / l] : undefined;
}

/**
 * Richtung, in der ein Abschnitt seinen Ort verlässt, damit dort keine Ecke bleibt: die Achse der zwei Abschnitte, die sich
 * am geradesten fortsetzen, am einen Ende vorwärts, am anderen rückwärts.
 */
function achseAm(zuLage: Projektion, key: string, ort: string): Punkt {
  const nachbarAuf = (abschnitt: string) => abschnittOrte(abschnitt).find((ende) => ende !== ort) ?? ort;
  const nachbar = nachbarAuf(key);
  const enden = achsenAm(ort).find((achse) => achse.flat().includes(nachbar)) ?? [];
  const [vorn = [], hinten = []] = enden.map((ende) =>
    abschnitteAmBahnhof(ort)
      .filter((anderer) => ende.includes(nachbarAuf(anderer)))
      .map((anderer) => abschnittRichtung(zuLage, anderer, ort, ACHSE_M))
      .filter((richtung) => !!richtung),
  );
  const paare = vorn.flatMap(([ax, az]) =>
    hinten.map(([bx, bz]) => ({ x: ax - bx, z: az - bz, l: Math.hypot(ax - bx, az - bz) })),
  );
  // Je gerader sich zwei fortsetzen, desto weiter liegen ihre Richtungen auseinander.
  const [achse] = paare.sort((a, b) => b.l - a.l);
  if (!achse) return abschnittRichtung(zuLage, key, ort) ?? [1, 0];
  const l = enden[0]?.includes(nachbar) ? achse.l : -achse.l;
  return [achse.x / l, achse.z / l];
}

/** Punkte im Abstand von 10 m auf dem Linienzug; der letzte ist sein Ende. */
function teileVerlauf(punkte: readonly Punkt[]): [x: Float64Array, z: Float64Array] {
  let laenge = 0;
  for (let i = 1; i < punkte.length; i++) {
    laenge += Math.hypot(punkte[i][0] - punkte[i - 1][0], punkte[i][1] - punkte[i - 1][1]);
  }
  const teile = Math.max(1, Math.round(laenge / PROBE_M));
  const x = new Float64Array(teile + 1);
  const z = new Float64Array(teile + 1);
  let k = 0;
  let davor = 0;
  for (let i = 1; i < punkte.length; i++) {
    const [ax, az] = punkte[i - 1];
    const [bx, bz] = punkte[i];
    const l = Math.hypot(bx - ax, bz - az);
    for (; k < teile && (k * laenge) / teile <= davor + l; k++) {
      const t = l > 0 ? ((k * laenge) / teile - davor) / l : 0;
      x[k] = ax + (bx - ax) * t;
      z[k] = az + (bz - az) * t;
    }
    davor += l;
  }
  [x[teile], z[teile]] = punkte[punkte.length - 1];
  return [x, z];
}

function legeNachVerlauf(zuLage: Projektion, key: string): Netzgleisform {
  const [a, b] = abschnittOrte(key);
  const abschnitt = holeAbschnitt(key);
  let engster = HALBMESSER_HOECHSTENS_M / 0.9;
  for (const { radius_m } of abschnitt?.kurven ?? []) if (radius_m > 0) engster = Math.min(engster, radius_m);
  const roh = teileVerlauf(verlaufAb(zuLage, key, a)!);
  const [x, z] =
    roh[0].length < 4
      ? roh
      : glaetteGleis(
          roh,
          achseAm(zuLage, key, a),
          achseAm(zuLage, key, b),
          Math.max(HALBMESSER_MINDESTENS_M, 0.9 * engster),
        );

  const kurve = new Glattkurve(x, z);
  const n = Math.max(1, Math.round(kurve.laenge / NETZ_SCHRITT));
  const gx = new Float64Array(n + 1);
  const gz = new Float64Array(n + 1);
  for (let k = 0; k <= n; k++) {
    kurve.beiAnteil(k / n);
    gx[k] = kurve.px;
    gz[k] = kurve.pz;
  }
  return baueNetzgleisform(key, gx, gz, kurve.laenge);
}

function legeNachForm(zuLage: Projektion, key: string, form: Gleisform): Netzgleisform {
  const { lon, lat } = gleisformZuLonLat(form, NETZ_SCHRITT);
  const n = lon.length - 1;
  const x = new Float64Array(n + 1);
  const z = new Float64Array(n + 1);
  let laenge = 0;
  for (let k = 0; k <= n; k++) {
    [x[k], z[k]] = zuLage(lon[k], lat[k]);
    if (k > 0) laenge += Math.hypot(x[k] - x[k - 1], z[k] - z[k - 1]);
  }
  return baueNetzgleisform(key, x, z, laenge);
}

/** Abschnitte, die den Ort in dieselbe Richtung verlassen und dem Schlüssel nach früher kommen. */
function staemmeAm(zuLage: Projektion, key: string, ort: string): Netzgleisform[] {
  const [hx, hz] = abschnittRichtung(zuLage, key, ort, ACHSE_M) ?? [0, 0];
  return abschnitteAmBahnhof(ort).flatMap((anderer) => {
    if (!gehtVor(anderer, key) || holeAbschnitt(anderer)?.variante) return [];
    const [x, z] = abschnittRichtung(zuLage, anderer, ort, ACHSE_M) ?? [0, 0];
    const stamm = hx * x + hz * z > STAMM_COS && holeNetzgleisform(zuLage, anderer);
    return stamm ? [stamm] : [];
  });
}

function legeNetzgleis(zuLage: Projektion, key: string): Netzgleisform | null {
  const verlauf = spieldaten.verlaufDaten.abschnitte[key];
  if (!verlauf || verlauf.length < 2) return null;
  const form = spieldaten.formDatei.abschnitte[key];
  if (form) return legeNachForm(zuLage, key, form);
  const g = legeNachVerlauf(zuLage, key);
  const staemme = [g.a, g.b].map((ort) => staemmeAm(zuLage, key, ort));
  const formen = (tafel: Readonly<Record<string, string[]>>) =>
    (tafel[key] ?? []).flatMap((anderer) => holeNetzgleisform(zuLage, anderer) ?? []);
  const nachbarn = formen(nebengleise);
  weicheAus(g, formen(hangbahnen));
  const fest = new Float64Array(g.n + 1).fill(NaN);
  legeAufStamm(g, g.a, staemme[0], fest);
  legeAufStamm(g, g.b, staemme[1], fest);
  if (nachbarn.length > 0) richteNachNachbarn(g, [...new Set([...staemme.flat(), ...nachbarn])], fest);
  gleicheHoehenAus(g.h, fest);
  return g;
}
