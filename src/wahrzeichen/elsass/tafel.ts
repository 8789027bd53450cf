/*
 * Binds this region's landmark keys to their drawing functions and lets `baueTafel` add place,
 * title and measurements under the same keys. The work is done once on import, and the drawings
 * themselves are not run.
 */
import { baueTafel } from "../eintrag.ts";
import { zeichneBelforterTorNeubreisach } from "./belforterTorNeubreisach.ts";
import { zeichneBurgenRappoltsweiler } from "./burgenRappoltsweiler.ts";
import { zeichneGeorgHagenau } from "./georgHagenau.ts";
import { zeichneHohkoenigsburg } from "./hohkoenigsburg.ts";
import { zeichneKapellturmOberehnheim } from "./kapellturmOberehnheim.ts";
import { zeichneLeodegarGebweiler } from "./leodegarGebweiler.ts";
import { zeichneMartinsmuensterKolmar } from "./martinsmuensterKolmar.ts";
import { zeichneMuensterBreisach } from "./muensterBreisach.ts";
import { zeichnePeterPaulWeissenburg } from "./peterPaulWeissenburg.ts";
import { zeichneRohanschlossZabern } from "./rohanschlossZabern.ts";
import { zeichneStrassburgerMuenster } from "./strassburgerMuenster.ts";
import { zeichneTheobaldThann } from "./theobaldThann.ts";

/**
 * The keys must match the catalogue and the table of measurements letter for letter, since both
 * are searched by them; the names of the functions play no part. The entries keep the order
 * written here.
 */
export const WAHRZEICHEN_ELSASS_BADEN = baueTafel<"elsass">({
  strassburger_muenster: zeichneStrassburgerMuenster,
  martinsmuenster_kolmar: zeichneMartinsmuensterKolmar,
  hohkoenigsburg: zeichneHohkoenigsburg,
  theobald_thann: zeichneTheobaldThann,
  rohanschloss_zabern: zeichneRohanschlossZabern,
  georg_hagenau: zeichneGeorgHagenau,
  peter_paul_weissenburg: zeichnePeterPaulWeissenburg,
  leodegar_gebweiler: zeichneLeodegarGebweiler,
  kapellturm_oberehnheim: zeichneKapellturmOberehnheim,
  belforter_tor_neubreisach: zeichneBelforterTorNeubreisach,
  muenster_breisach: zeichneMuensterBreisach,
  burgen_rappoltsweiler: zeichneBurgenRappoltsweiler,
});
