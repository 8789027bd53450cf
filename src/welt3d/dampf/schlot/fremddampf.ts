// Von der Lok eines Mitspielers kennt die Seite nur Fahrt und Last; daraus schätzt sie, wie sie dampft.
import {
  feuerLast,
  LEERLAUF_ANTEIL,
  nenndruckBar,
  nennVerdampfungKgS,
  verbrennungsGuete,
  zylinderDampfKgS,
} from "../../../zug/lok/kessel.ts";
import type { Lokmodell } from "../../../zug/lok/lokModelle.ts";
import type { Dampfstand3d } from "../../../zug/welt3dNachrichten.ts";

type Fahrlage = Record<"tempoMs" | "beschlMs2" | "steigung" | "gegenwindMs" | "masseT", number>;

const SCHWERE = 9.81;
const LUFTDICHTE = 1.225;
const WATT_JE_PS = 735.5;

/**
 * Sums rolling, air, gradient and acceleration forces. The result turns negative when a downhill
 * slope or braking outweighs the resistance.
 */
function noetigeKraftN(lok: Lokmodell, { tempoMs, beschlMs2, steigung, gegenwindMs, masseT }: Fahrlage): number {
  // `masseT` is in tonnes. A train reported lighter than its engine counts as the engine alone, so
  // the wagon share below never goes negative.
  const masse = Math.max(lok.gewicht_lok_kg, masseT * 1000);
  const anstrom = Math.max(0, tempoMs) + gegenwindMs;
  // Speed times its own amount keeps the sign: a tailwind faster than the train pushes instead of
  // braking.
  const stau = anstrom * Math.abs(anstrom);
  const luftLok = 0.5 * LUFTDICHTE * (lok.luft_cwa_m2 ?? 7.5) * stau;
  // Wagon weight in kN times a resistance that grows with the square of km/h. At 10 m/s of air
  // flow that is 0.05 × 1296 / 100, about 0.65 N per kN.
  const luftWagen = ((((masse - lok.gewicht_lok_kg) * SCHWERE) / 1000) * 0.05 * stau * 3.6 ** 2) / 100;
  const rollen = SCHWERE * (masse * 0.0025 + lok.gewicht_auf_antriebsachsen_kg * 0.006);
  return rollen + luftLok + luftWagen + masse * (SCHWERE * steigung + beschlMs2);
}

function groessteKraftN({ triebwerk, traktionsleistung_ps }: Lokmodell): number {
  // Without cylinder data the pull is the rated power at 3 m/s: 290 PS give about 71,100 N.
  if (!triebwerk) return (traktionsleistung_ps * WATT_JE_PS) / 3;
  const { anfahr_beiwert = 0.6, kesseldruck_bar, zylinder_mm, hub_mm, treibrad_mm } = triebwerk;
  return (anfahr_beiwert * kesseldruck_bar * 1e5 * (zylinder_mm / 1000) ** 2 * hub_mm) / treibrad_mm;
}

/**
 * Working record, refilled on each call like `geschaetzt` below, so that no objects pile up from
 * frame to frame.
 */
const zylinder = { dampfKraftN: 0, groessteKraftN: 0, radTempoMs: 0, druckBar: 0, durchlassMs: 0, reglerAnteil: 0 };
/**
 * Fields that `schaetzeFremdDampf` does not write, such as `feuerStaerke` and `handfeuer`, keep
 * these values for good.
 */
const geschaetzt: Dampfstand3d = {
  bereit: true,
  regler: 0,
  abdampfAnteil: 0,
  feuerStaerke: 1,
  abdampfKgS: 0,
  kohleJeDampf: 1,
  dickesFeuer: 0,
  handfeuer: false,
  nachgelegt: 0,
  kolbenUebersetzung: 1,
  gegenwindMs: 0,
  feuerKgH: 0,
  nennKgS: 0,
  blaeserKgS: 0,
  drilling: false,
};

/** Läuft in jedem Bild; es ist darum immer derselbe Satz, neu gefüllt. */
export function schaetzeFremdDampf(lok: Lokmodell, lage: Fahrlage): Readonly<Dampfstand3d> {
  const nennKgS = nennVerdampfungKgS(lok);
  const leerlaufKgS = nennKgS * LEERLAUF_ANTEIL;
  const groesste = groessteKraftN(lok);
  // The acceleration counts too, so an engine starting from rest already draws steam.
  const faehrt = lage.tempoMs > 0.05 || lage.beschlMs2 > 0.01;
  // Downhill the needed force is negative and becomes 0, which closes the regulator; uphill it
  // ends at what the engine can pull.
  const dampfKraftN = faehrt ? Math.max(0, Math.min(groesste, noetigeKraftN(lok, lage))) : 0;
  const regler = dampfKraftN > 0 ? dampfKraftN / groesste : 0;
  zylinder.dampfKraftN = dampfKraftN;
  zylinder.groessteKraftN = groesste;
  zylinder.radTempoMs = Math.max(0, lage.tempoMs);
  zylinder.druckBar = nenndruckBar(lok);
  zylinder.durchlassMs = (lok.max_speed_kmh * 0.8) / 3.6;
  zylinder.reglerAnteil = regler;
  const abdampfKgS = zylinderDampfKgS(lok, zylinder);
  geschaetzt.regler = regler;
  geschaetzt.abdampfAnteil = nennKgS > 0 ? abdampfKgS / nennKgS : 0;
  geschaetzt.abdampfKgS = abdampfKgS;
  // The fire load is taken at idle evaporation or more, so a coasting engine is not rated as if
  // its fire did nothing.
  geschaetzt.kohleJeDampf = 1 / verbrennungsGuete(feuerLast(Math.max(abdampfKgS, leerlaufKgS), nennKgS));
  geschaetzt.gegenwindMs = lage.gegenwindMs;
  geschaetzt.feuerKgH = lok.kohle_verbrauch_pro_stunde_kg ?? 0;
  geschaetzt.nennKgS = nennKgS;
  // The blower runs only while the regulator is at most 0.05 open; above that the exhaust draws
  // the fire.
  geschaetzt.blaeserKgS = regler <= 0.05 ? leerlaufKgS : 0;
  geschaetzt.drilling = lok.triebwerk?.bauart === "drilling";
  return geschaetzt;
}
