// Das Modell der eigenen Lok: geladen, sobald die Baureihe wechselt, und in jedem Bild nach dem Spiel gestellt.
import { MathUtils } from "three";
import { LOK3D_MODELLE } from "../../../zug/lok/lokModelle.ts";
import { blick } from "../../kamera/blick.ts";
import { szenenlicht } from "../../licht/szenenlicht.ts";
import { spielModus, zahlAus } from "../../seitenparameter.ts";
import { aktiveStufe } from "../../stufen.ts";
import { spielLage } from "../../takt.ts";
import { innenLicht, laternen, schlussLicht } from "../lampen/zuglicht.ts";
import { streicheLok } from "../lok/farbmodelle3d.ts";
import { ladeLok3d } from "../lok/lok3d.ts";
import type { Lok3d } from "../lok/typen.ts";
import { meldeFehlendesModell } from "../verband/modellfehler.ts";
import { stelleLok, treibradUmdrehungen } from "../verband/stelleLok.ts";
import { zeigtLok3d } from "../verband/szenenzug.ts";
import { zuggruppe } from "../verband/zuggruppe.ts";
import type { Zugverband } from "../verband/zugverband.ts";
import { effektStand } from "./effektstand.ts";
import { Treibradweg } from "./treibradweg.ts";
import { stelleUmsteuerung } from "./umsteuerung.ts";

const ZAHNRAD_SENKEN_S = 1.2;
/**
 * NaN stands for no fixed setting, so in game mode the reverser follows the simulation.
 */
const FESTE_STEUERUNG = spielModus ? Number.NaN : zahlAus("steuerung", Number.NaN);

/**
 * Holds the promise rather than the finished model, so calls made while loading share one load.
 */
let geladen: { typ: string; lok: Promise<Lok3d | null> } | undefined;
const treibradweg = new Treibradweg();
let umsteuerStand = 1;
let zahnradBlende = 0;

async function lade(typ: string): Promise<Lok3d | null> {
  if (!zeigtLok3d(typ)) return null;
  try {
    return await ladeLok3d(await LOK3D_MODELLE[typ](), { ...szenenlicht, innenLicht, laternen, schlussLicht });
  } catch (fehler) {
    meldeFehlendesModell("3D-Lok", fehler);
    // Forgetting the failed attempt lets a later call try again. The comparison protects an entry
    // that meanwhile belongs to another typ. A typ without a 3D model gives null without an error
    // and stays remembered.
    if (geladen?.typ === typ) geladen = undefined;
    return null;
  }
}

/** Dieselbe Baureihe gibt dasselbe Modell; null, wenn es keines gibt oder keines kam. */
export function ladeEigeneLok3d(typ: string): Promise<Lok3d | null> {
  if (geladen?.typ !== typ) geladen = { typ, lok: lade(typ) };
  return geladen.lok;
}

export function tauscheLok(alte: Lok3d | null | undefined, neue: Lok3d | null): void {
  // Loading the same typ again returns the same model, and without this check it would be disposed
  // while still in use.
  if (alte === neue) return;
  alte?.entsorge();
  for (const { gruppe } of neue?.teile ?? []) zuggruppe.add(gruppe);
}

/**
 * Called with the time since the last step, because the reverser and the rack gear move gradually
 * and keep their state between calls. Without a loaded model both stand still.
 */
export function stelleEigeneLok(zug: Zugverband, dt: number): void {
  const { lok3d: lok, besetzung, lokNr } = zug;
  if (!lok) return;
  const { steuerung, bremsen, zahnrad, pflug, umbau, kohle, farbe, buegel } = effektStand;
  umsteuerStand = stelleUmsteuerung(umsteuerStand, steuerung, blick.tempoKmh, dt);
  // Moves by dt / 1.2 in either direction: after 0.6 s it stands at 0.5, and a reversal continues
  // from there without a jump. The smoothstep further down only softens the start and the end.
  zahnradBlende = MathUtils.clamp(zahnradBlende + (zahnrad ? dt : -dt) / ZAHNRAD_SENKEN_S, 0, 1);
  lok.beschrifte(spielLage.lokName ?? "");
  const umdrehungen = treibradUmdrehungen(zug, treibradweg.folge(zug.wegM, dt, effektStand));
  // NaN does not equal itself, so only Number.isNaN can tell whether a setting was fixed.
  lok.bewege(umdrehungen, bremsen.lok, Number.isNaN(FESTE_STEUERUNG) ? umsteuerStand : FESTE_STEUERUNG);
  lok.ausruestung(MathUtils.smoothstep(zahnradBlende, 0, 1), pflug, umbau);
  lok.kohle(kohle);
  // People appear only at the highest detail level. With no occupancy known the engine counts as
  // full, whereas a missing entry in a known list counts as empty.
  lok.fahrgaeste(aktiveStufe !== "voll" ? 0 : besetzung ? (besetzung[lokNr] ?? 0) : 1);
  streicheLok(lok, zug.typ, farbe);
  stelleLok(zug, lok, buegel);
}
