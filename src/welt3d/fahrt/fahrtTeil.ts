// Die Fahrt: macht aus den Meldungen des Spiels eine gleichmäßige Bewegung. Für sich allein fährt der Zug nach der Adresse.
import { linie } from "../gleis/linie.ts";
import { blick } from "../kamera/blick.ts";
import { spielModus } from "../seitenparameter.ts";
import { weltModell3d } from "../weltstand.ts";
import type { Weltteil } from "../weltteil.ts";
import { Fahrtglaetter } from "./fahrtglaetter.ts";
import { gleisendenAuf, rueckeVomPrellbock } from "./prellbocklage.ts";
import { Spieluhr } from "./spieluhr.ts";
import { leiteUeber, type Zugstand } from "./ueberleitung.ts";
import { Wendefolger } from "./wendefolger.ts";
import { bestimmeZugS, imTunnel, zugAusdehnung, zugfahrt } from "./zuglage.ts";

const fahrt = new Fahrtglaetter();
const spieluhr = new Spieluhr();
const wenden = new Wendefolger();
let gleisenden: number[] = [];
/** Wo der Zug im letzten Bild stand */
const gezeigt: Zugstand = { linie, s: Number.NaN };

function merkeStand(): void {
  gezeigt.linie = linie;
  gezeigt.s = bestimmeZugS();
}

export const fahrtTeil: Weltteil = {
  name: "Fahrt",
  unverzichtbar: true,
  wechsle({ gleicheStrecke }) {
    if (!gleicheStrecke) fahrt.springe();
    wenden.beginneNeu();
    gleisenden = gleisendenAuf(weltModell3d);
  },
  nimmLage({ pos = 0, kmh = 0, zeitMs, prellboecke }) {
    blick.tempoKmh = kmh;
    const { vorn, hinten } = zugAusdehnung;
    const halbM = Math.max(vorn, -hinten);
    const massstab = weltModell3d.spielZuS(pos + 1) - weltModell3d.spielZuS(pos);
    const s = rueckeVomPrellbock(wenden.legeZug(weltModell3d, pos, prellboecke), halbM, massstab, gleisenden);
    // Die Lok hat das Ende gewechselt: Der Zug gleitet nicht um die Ecke.
    if (wenden.geradeGewendet) fahrt.springe();
    const jetztMs = performance.now();
    fahrt.melde(s, kmh / 3.6, zeitMs === undefined ? jetztMs : spieluhr.hier(zeitMs, jetztMs));
    blick.sM = fahrt.s;
    if (gezeigt.linie !== linie || wenden.geradeGewendet) {
      const bleibt = leiteUeber(gezeigt, { linie, s: bestimmeZugS() }, halbM);
      // Niemand soll sehen, wie die Lok das Ende wechselt oder der Zug das Gleis.
      blick.schnitt ||= !bleibt || wenden.geradeGewendet;
      merkeStand();
    }
  },
  schritte: {
    fahrt({ dt }) {
      const tempo = blick.tempoKmh / 3.6;
      const jetztMs = performance.now();
      if (!spielModus && blick.lauf) fahrt.melde(fahrt.s + tempo * dt, tempo, jetztMs);
      fahrt.schritt(dt, jetztMs);
      blick.sM = fahrt.s;
      merkeStand();
      zugfahrt.tempoMs = fahrt.v;
      zugfahrt.wegM += fahrt.v * dt;
      const drinnen = imTunnel(bestimmeZugS() + zugAusdehnung.lokMitte) ? 1 : 0;
      zugfahrt.tunnel += (drinnen - zugfahrt.tunnel) * Math.min(1, 4 * dt);
    },
  },
  stand: () => ({ s: fahrt.s, imTunnel: zugfahrt.tunnel }),
  einblick: { fahrt, blick },
};
