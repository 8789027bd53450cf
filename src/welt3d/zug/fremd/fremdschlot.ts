// Wo der Schlot des fremden Zuges steht und wie schwer seine Lok gerade arbeitet.
import { gleisBei, neueGleislage } from "../../gleis/linie.ts";
import { holeBodenWind, wolkenStand } from "../../wetter/wetterstand.ts";
import { bildPunktInWelt } from "../bild/bildmass.ts";
import type { Zugverband } from "../verband/zugverband.ts";
import type { FremderZug } from "./begegnung.ts";
import { fremdSchlot } from "./fremdstand.ts";

const lage = neueGleislage();

/**
 * Without a chimney, or with an electric engine, it returns early and `da` stays false from the
 * start of the frame.
 */
export function stelleFremdenSchlot(zug: Zugverband, { v, lok, bild }: FremderZug, beschlMs2: number): void {
  const { schlotX, schlotKopfY = 0, schlotMuendung = 0 } = zug.masse;
  if (lok.elektro || schlotX === undefined) return;
  const { ort } = fremdSchlot;
  // The 3D model's own smoke point comes first; otherwise the place is worked out from the side
  // view.
  const muendung = zug.lok3d?.punkte("rauch")[0];
  if (muendung) ort.copy(muendung);
  else bildPunktInWelt(zug.teile[zug.lokNr], schlotX, schlotKopfY + schlotMuendung, 0, ort);

  // The slope is measured over the train's length, but over at least 40 m: a 100 m train spans 100
  // m, a lone 10 m engine 40 m.
  const halb = Math.max(20, bild.laengeM / 2);
  // Front minus rear as the train travels, so uphill is positive in both directions.
  const anstieg = gleisBei(zug.s + zug.richtung * halb, 0, lage).h - gleisBei(zug.s - zug.richtung * halb, 0, lage).h;
  const { x, z, tx, tz } = gleisBei(zug.s, zug.gleis, lage);
  const windEntlang = holeBodenWind() * (Math.cos(wolkenStand.windR) * tx - Math.sin(wolkenStand.windR) * tz);
  fremdSchlot.da = true;
  fremdSchlot.dreiD = muendung !== undefined;
  fremdSchlot.vx = tx * v;
  fremdSchlot.vz = tz * v;
  // Moves from the train's middle to the chimney by the part of the offset that lies along the
  // track.
  fremdSchlot.s = zug.s + (ort.x - x) * tx + (ort.z - z) * tz;
  fremdSchlot.lage.tempoMs = Math.abs(v);
  fremdSchlot.lage.beschlMs2 = beschlMs2;
  fremdSchlot.lage.steigung = anstieg / (2 * halb);
  // Positive means headwind: 5 m/s along the line gives -5 for direction 1 and 5 for direction -1.
  fremdSchlot.lage.gegenwindMs = -windEntlang * zug.richtung;
  fremdSchlot.lage.masseT = bild.masseT;
}
