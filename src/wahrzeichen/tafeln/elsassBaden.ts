/*
 * Puts together the `elsassBaden` board: eleven drawings from `elsassLothringen` and the minster
 * of Breisach from `baden`. The folder alone does not decide the board, for the customs house in
 * `elsassLothringen` belongs to `basel`. Adding a file to a folder therefore has no effect until a
 * board imports it and gives it a key.
 */
import { zeichneMuensterBreisach } from "../baden/muensterBreisach.ts";
import { baueTafel } from "../eintrag.ts";
import { zeichneBelforterTorNeubreisach } from "../elsassLothringen/belforterTorNeubreisach.ts";
import { zeichneBurgenRappoltsweiler } from "../elsassLothringen/burgenRappoltsweiler.ts";
import { zeichneGeorgHagenau } from "../elsassLothringen/georgHagenau.ts";
import { zeichneHohkoenigsburg } from "../elsassLothringen/hohkoenigsburg.ts";
import { zeichneKapellturmOberehnheim } from "../elsassLothringen/kapellturmOberehnheim.ts";
import { zeichneLeodegarGebweiler } from "../elsassLothringen/leodegarGebweiler.ts";
import { zeichneMartinsmuensterKolmar } from "../elsassLothringen/martinsmuensterKolmar.ts";
import { zeichnePeterPaulWeissenburg } from "../elsassLothringen/peterPaulWeissenburg.ts";
import { zeichneRohanschlossZabern } from "../elsassLothringen/rohanschlossZabern.ts";
import { zeichneStrassburgerMuenster } from "../elsassLothringen/strassburgerMuenster.ts";
import { zeichneTheobaldThann } from "../elsassLothringen/theobaldThann.ts";

/**
 * The functions are stored as references and run only when a picture is wanted. Renaming one in
 * its module needs a change to the import and the value here, while the key can stay.
 */
export const WAHRZEICHEN_ELSASS_BADEN = baueTafel<"elsassBaden">({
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
