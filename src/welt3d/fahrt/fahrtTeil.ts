// Die Fahrt: macht aus den Meldungen des Spiels eine gleichmäßige Bewegung. Für sich allein fährt der Zug nach der Adresse.
import { blick } from "../kamera/blick.ts";
import { spielModus } from "../seitenparameter.ts";
import { weltModell3d } from "../weltstand.ts";
import type { Weltteil } from "../weltteil.ts";
import { Fahrtglaetter } from "./fahrtglaetter.ts";
import { Wendefolger } from "./wendefolger.ts";
import { bestimmeZugS, imTunnel, zugAusdehnung, zugfahrt } from "./zuglage.ts";

const fahrt = new Fahrtglaetter();
const wenden = new Wendefolger();

export const fahrtTeil: Weltteil = {
  name: "Fahrt",
  unverzichtbar: true,
  wechsle({ gleicheStrecke }) {
    if (!gleicheStrecke) fahrt.springe();
    wenden.beginneNeu();
  },
  nimmLage({ pos = 0, kmh = 0, zeitMs = Date.now(), prellboecke }) {
    blick.tempoKmh = kmh;
    const s = wenden.legeZug(weltModell3d, pos, prellboecke);
    // Die Lok hat das Ende gewechselt: Der Zug gleitet nicht um die Ecke.
    if (wenden.geradeGewendet) fahrt.springe();
    fahrt.melde(s, kmh / 3.6, zeitMs);
    blick.sM = fahrt.s;
  },
  schritte: {
    fahrt({ dt }) {
      const tempo = blick.tempoKmh / 3.6;
      if (!spielModus && blick.lauf) fahrt.melde(fahrt.s + tempo * dt, tempo, Date.now());
      fahrt.schritt(dt, Date.now());
      blick.sM = fahrt.s;
      zugfahrt.tempoMs = fahrt.v;
      zugfahrt.wegM += fahrt.v * dt;
      const drinnen = imTunnel(bestimmeZugS() + zugAusdehnung.lokMitte) ? 1 : 0;
      zugfahrt.tunnel += (drinnen - zugfahrt.tunnel) * Math.min(1, 4 * dt);
    },
  },
  stand: () => ({ s: fahrt.s, imTunnel: zugfahrt.tunnel }),
  einblick: { fahrt, blick },
};
