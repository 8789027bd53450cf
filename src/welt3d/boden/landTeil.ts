// Das Land als Teil der Welt: Worker, Grundplan und Kacheln um die Kamera, und das Spiegelbild im Wasser.
import { Vector3 } from "three";
import type { Weltmodell } from "../../welt/weltmodell";
import { kamera, ohneSpiegelbild, renderer, szene } from "../buehne";
import { zugkamera } from "../kamera/kameraTeil";
import { meldeFehler, sendeAnSpiel } from "../post";
import { stufeMalen } from "../stufen";
import { takt } from "../takt";
import { weltModell3d } from "../weltstand";
import type { Ladestand, Weltteil } from "../weltteil";
import { Arbeiterschaft } from "./arbeiter";
import { zeigeBeideSeiten } from "./bodenstoff";
import { Grundplan } from "./grundplan";
import { Kachelverwalter } from "./kachelverwalter";
import { loescheSpiegelbild, maleSpiegelbild } from "./spiegel";

const PLAN_MS = 300;
const KACHELZEIT_MS = 4;
/** Auch beim Laden kommen die Worker zwischendurch zu Wort, sonst warten sie auf neue Aufträge. */
const LADEZEIT_MS = 12;
const SCHEIBENPAUSE_MS = 16;
/** Danach darf die ferne Kulisse noch fehlen, nach längerer Zeit auch Näheres. */
const LADEN_GANZ_MS = 4500;
const KULISSE_AB_M = 5000;
const LADEN_HOECHST_MS = 12_000;
/** So weit reichen Kacheln, die Landklassen und Flüsse genau kennen müssen: Teilungsweite und eine Diagonale. */
const GRUND_M = Math.max(stufeMalen.feinheit * 1600, stufeMalen.gleisM) + 1600 * Math.SQRT2 + 200;

let arbeiter: Arbeiterschaft;
let grund: Grundplan;
let kacheln: Kachelverwalter;
let planMs = 0;
let wasserhoehe = Number.NaN;
const richtung = new Vector3();

const scheibeMs = () => (takt.weltBereit ? KACHELZEIT_MS : LADEZEIT_MS);

/** Ob der Boden unter einem Abschnitt der Bahn steht. */
export const grundSteht = (key: string | null, x: number, z: number): boolean =>
  (key === null || grund.stueckDa(key)) && grund.bereit(x - 260, z - 260, x + 260, z + 260);

function stelleArbeiterEin(): void {
  const kerne = navigator.hardwareConcurrency || 4;
  arbeiter = new Arbeiterschaft(Math.max(1, Math.min(stufeMalen.kachelWorker, kerne - 2)), {
    antwort: (antwort) => {
      grund.nimm(antwort);
      kacheln.nimm(antwort);
    },
    verloren: (kachel) => kacheln.verloren(kachel, performance.now()),
    fehler: (text, endgueltig) => {
      meldeFehler(text, endgueltig ? "fehler" : "warnung");
      if (endgueltig && !takt.weltBereit) sendeAnSpiel({ ferrovane3dMeldung: { art: "ende", text } });
    },
  });
  // Erst mit dem Gelände weiß die Kamera, welche Seite die Aussicht hat.
  grund = new Grundplan(arbeiter, () => !takt.weltBereit && zugkamera.springe());
}

/** Meldet die Netzstücke um den Zug in Scheiben an, ehe das neue Modell gilt. */
async function meldeNetzAn(modell: Weltmodell, posM: number): Promise<void> {
  const i = Math.min(modell.N, Math.max(0, Math.round(modell.spielZuS(posM) / modell.SCHRITT)));
  const [x, z] = [modell.gx[i], modell.gz[i]];
  do await new Promise((weiter) => setTimeout(weiter, SCHEIBENPAUSE_MS));
  while (modell.netzVorbereiten(x - GRUND_M, z - GRUND_M, x + GRUND_M, z + GRUND_M, KACHELZEIT_MS) > 0);
}

function planeKacheln(ms: number): void {
  // Solange Land ankommt, öfter: dann wechseln je Bild nur wenige Kacheln.
  if (ms - planMs < (!takt.weltBereit ? 30 : kacheln.anteil === 1 ? PLAN_MS : PLAN_MS / 18)) return;
  planMs = ms;
  const jetzt = performance.now();
  kamera.getWorldDirection(richtung).setY(0).normalize();
  const auge = { x: kamera.position.x, z: kamera.position.z, vx: richtung.x, vz: richtung.z };
  arbeiter.pruefeFristen(jetzt);
  grund.plane(auge, GRUND_M, jetzt, scheibeMs());
  kacheln.plane(auge, (x0, z0, x1, z1) => weltModell3d.netzIn(x0, z0, x1, z1).length > 0, jetzt);
  if (stufeMalen.spiegelung) wasserhoehe = kacheln.wasserhoehe(auge.x + auge.vx * 400, auge.z + auge.vz * 400);
}

/** Um den Zug muss alles stehen; Fernes darf nach einer Weile noch fehlen. */
function ladestand(seitMs: number): Ladestand {
  const verlangtM = seitMs < LADEN_GANZ_MS ? Infinity : seitMs < LADEN_HOECHST_MS ? KULISSE_AB_M : 0;
  const fertig = kacheln.nahDa && kacheln.blickBisM >= verlangtM;
  return { anteil: kacheln.anteil, fertig, text: "Landschaft wird gebaut" };
}

function spiegele(): void {
  if (!stufeMalen.spiegelung || Number.isNaN(wasserhoehe)) {
    loescheSpiegelbild();
    return;
  }
  zeigeBeideSeiten(true);
  maleSpiegelbild(renderer, szene, kamera, wasserhoehe, ohneSpiegelbild);
  zeigeBeideSeiten(false);
}

export const landTeil: Weltteil = {
  name: "Land",
  unverzichtbar: true,
  starte() {
    stelleArbeiterEin();
    kacheln = new Kachelverwalter(stufeMalen, arbeiter, grund);
    szene.add(kacheln.gruppe);
  },
  erwarte: (start) => arbeiter.beginne(start),
  bereiteVor: meldeNetzAn,
  wechsle({ start, altes, gleicheWelt }) {
    if (gleicheWelt) {
      if (altes) grund.uebertrage(altes);
      return;
    }
    arbeiter.beende();
    stelleArbeiterEin();
    kacheln.wechsle(arbeiter, grund);
    arbeiter.beginne(start);
  },
  schritte: {
    grund: () => kacheln.uebernimm(performance.now() + scheibeMs()),
    kacheln: ({ ms }) => planeKacheln(ms),
    spiegel: spiegele,
  },
  laden: { kacheln: ladestand },
  stand: () => ({ anteil: kacheln.anteil, ...kacheln.zahlen }),
};
