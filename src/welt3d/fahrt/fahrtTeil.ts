// Die Fahrt: macht aus den Meldungen des Spiels eine gleichmäßige Bewegung. Für sich allein fährt der Zug nach der Adresse.
import type { Welt3dZustand } from "../../zug/welt3dNachrichten.ts";
import { linie } from "../gleis/linie.ts";
import { blick } from "../kamera/blick.ts";
import { spielModus } from "../seitenparameter.ts";
import { weltModell3d } from "../weltstand.ts";
import type { Weltteil } from "../weltteil.ts";
import { Fahrtglaetter } from "./fahrtglaetter.ts";
import { gleisendenAuf, rueckeVomPrellbock } from "./prellbocklage.ts";
import { Spieluhr } from "./spieluhr.ts";
import { leiteUeber, versatzUnterDemZug, type Zugstand } from "./ueberleitung.ts";
import { Wendefolger } from "./wendefolger.ts";
import { bestimmeZugS, faehrt, imTunnel, zugAusdehnung, zugfahrt } from "./zuglage.ts";

/** Was die neue Linie näher liegt, ist dasselbe Gleis. */
const SELBES_GLEIS_M = 0.2;
/** Weiter weg steht der Zug anderswo. */
const ANDERSWO_M = 20;

/** So weit fährt ein Zug zwischen zwei Meldungen höchstens. */
const WEITER_M = 100;

type Meldung = Pick<Partial<Welt3dZustand>, "strecke" | "pos" | "prellboecke">;

const fahrt = new Fahrtglaetter();
const spieluhr = new Spieluhr();
const wenden = new Wendefolger();
let gleisenden: number[] = [];
/** Wo der Zug im letzten Bild stand */
const gezeigt: Zugstand = { linie, s: Number.NaN };
/** Die letzte Meldung, und wo sie auf der Linie lag */
let gemeldet: { meldung: Meldung; s: number } | undefined;

const halbeZuglaenge = () => Math.max(zugAusdehnung.vorn, -zugAusdehnung.hinten);

function merkeStand(): void {
  gezeigt.linie = linie;
  gezeigt.s = bestimmeZugS();
}

function legeAufLinie(meldung: Meldung): number {
  const { pos = 0, prellboecke } = meldung;
  const massstab = weltModell3d.spielZuS(pos + 1) - weltModell3d.spielZuS(pos);
  const s = wenden.legeZug(weltModell3d, pos, prellboecke);
  gemeldet = { meldung, s: rueckeVomPrellbock(s, halbeZuglaenge(), massstab, gleisenden) };
  return gemeldet.s;
}

/**
 * Die neue Linie zählt ihre Meter anders. Der Zug ist seit der letzten Meldung weitergefahren, und dort fährt er auch auf
 * ihr weiter. Sagt, wie weit sie neben der alten liegt.
 */
function zaehleNeu(): number {
  if (!gemeldet) return Infinity;
  const { meldung, s } = gemeldet;
  fahrt.verschiebe(legeAufLinie(meldung) - s);
  blick.sM = fahrt.s;
  return versatzUnterDemZug(gezeigt, { linie, s: bestimmeZugS() }, halbeZuglaenge());
}

function nimmLage({ strecke, pos, kmh = 0, zeitMs, prellboecke }: Partial<Welt3dZustand>): void {
  blick.tempoKmh = kmh;
  const s = legeAufLinie({ strecke, pos, prellboecke });
  // Die Lok hat das Ende gewechselt: Der Zug gleitet nicht um die Ecke.
  if (wenden.geradeGewendet) fahrt.springe();
  const jetztMs = performance.now();
  fahrt.melde(s, kmh / 3.6, zeitMs === undefined ? jetztMs : spieluhr.hier(zeitMs, jetztMs));
  blick.sM = fahrt.s;
  if (gezeigt.linie !== linie || wenden.geradeGewendet) {
    const bleibt = leiteUeber(gezeigt, { linie, s: bestimmeZugS() }, halbeZuglaenge());
    // Niemand soll sehen, wie die Lok das Ende wechselt oder der Zug das Gleis.
    blick.schnitt ||= !bleibt || wenden.geradeGewendet;
  }
  // Stockt das Bild, kommen trotzdem Meldungen: Rückt das Fenster weiter, ehe wieder eines gemalt ist, zählt diese Stelle.
  merkeStand();
}

export const fahrtTeil: Weltteil = {
  name: "Fahrt",
  unverzichtbar: true,
  wechsle({ gleicheStrecke }) {
    wenden.beginneNeu();
    gleisenden = gleisendenAuf(weltModell3d);
    // Unterwegs bekommt die Fahrt nur einen anderen Namen oder ein anderes Ziel; im Stand beginnt vielleicht eine neue.
    const versatzM = gleicheStrecke || faehrt() ? zaehleNeu() : Infinity;
    if (versatzM < SELBES_GLEIS_M) merkeStand();
    else if (!gleicheStrecke && versatzM > ANDERSWO_M) fahrt.springe();
  },
  nimm({ ferrovane3d }) {
    const { meldung } = gemeldet ?? {};
    if (!ferrovane3d || !meldung || meldung.strecke === ferrovane3d.strecke || blick.tempoKmh === 0) return;
    // Bis die Linie zum neuen Namen der Fahrt da ist, fährt der Zug auf der alten weiter; die Meter zählen gleich.
    const { strecke, pos = 0, prellboecke } = meldung;
    if (Math.abs(ferrovane3d.pos - pos) < WEITER_M) nimmLage({ ...ferrovane3d, strecke, prellboecke });
  },
  nimmLage,
  schritte: {
    fahrt({ dt }) {
      const tempo = blick.tempoKmh / 3.6;
      const jetztMs = performance.now();
      if (!spielModus && blick.lauf) fahrt.melde(fahrt.s + tempo * dt, tempo, jetztMs);
      fahrt.schritt(dt, jetztMs);
      blick.sM = fahrt.s;
      const vorherS = gezeigt.s;
      merkeStand();
      zugfahrt.tempoMs = fahrt.v;
      zugfahrt.wegM += gezeigt.s - vorherS || 0;
      const drinnen = imTunnel(bestimmeZugS() + zugAusdehnung.lokMitte) ? 1 : 0;
      zugfahrt.tunnel += (drinnen - zugfahrt.tunnel) * Math.min(1, 4 * dt);
    },
  },
  stand: () => ({ s: fahrt.s, imTunnel: zugfahrt.tunnel }),
  einblick: { fahrt, blick },
};
