// Ziel: Bei 100 km/h und drei Workern fehlt im Umkreis von 1 km keine Kachel. Die Fahrt läuft auf einer eigenen Uhr, auf
// der jeder Worker so lange braucht, wie er hier an Rechenzeit verbraucht; fehlt eine Kachel, scheitert die Messung.
import { bench, vi } from "vitest";
import { BAUART_NACH_NAME } from "../../bauten/katalog/bauarten.ts";
import { KERNE_REICHEN_M } from "../../welt/bebauung/ortsmass.ts";
import { ladeVonPlatte } from "../../welt/faeden/faeden.testhilfe.ts";
import { Grunddienst } from "../../welt/faeden/grunddienst.ts";
import { Kacheldienst } from "../../welt/faeden/kacheldienst.ts";
import type { Workerantwort } from "../../welt/faeden/kachelnachrichten.ts";
import { gegendSchluessel } from "../../welt/gegend/gegendschluessel.ts";
import { SOMMER, testbilder } from "../../welt/kachel/kachel.testhilfe.ts";
import { STRASSEN_RAND_M } from "../../welt/strassen/strassenzug.ts";
import { KACHEL_M } from "../../zeichnen/natur/landschaft/weltmasse.ts";
import { ladeTestdaten } from "../../zug/daten/spieldaten.testhilfe.ts";
import { STUFE3D_MALEN } from "../stufen.ts";
import { setzeWelt, weltModell3d } from "../weltstand.ts";
import { Arbeiterschaft, kachelschluessel } from "./arbeiter.ts";
import { type Blick, jedesFeldUm } from "./blickfeld.ts";
import type { Faden } from "./faden.ts";
import { gebauteKacheln } from "./gebauteKacheln.ts";
import { Grundplan } from "./grundplan.ts";
import { Kachelring, RING_NAH_M } from "./kachelring.ts";
import { Kachelverwalter } from "./kachelverwalter.ts";

// The picture descriptions are computed inside the function and not when the mock is created,
// because weltModell3d has to be set by then.
vi.mock("../bilder/bildtafel", () => ({
  baumBilder: [],
  bildAngaben: () => testbilder(weltModell3d, BAUART_NACH_NAME),
  bildstand: { bilderDa: true, ausgabe: 1, kachelausgabe: 0 },
}));
vi.mock("../bilder/bildbuendel", () => ({
  buendel: [],
  setzeStuecke: () => [],
  setzeKontakte: () => [],
  gibBilderFrei() {},
}));
vi.mock("../strassen/zaeune", () => ({ baueZaeune() {} }));
vi.mock("../buehne", () => ({ renderer: { copyTextureToTexture() {} } }));
vi.mock("../erstesBild", () => ({ ERSTES_BILD_M: 0, nurNahes: () => false }));
// vi.mock is hoisted above the rest of the module, where Uhrfaden does not exist yet. The class is
// therefore looked up when a thread is started, not when the mock is set up.
vi.mock("./faden", () => ({ starteFaden: (art: string) => new Uhrfaden(art) }));

/**
 * 100 km/h in metres per millisecond, about 0.028. One picture of 20 ms moves the train by about
 * 0.56 m, and the 6000 m take 216 s on the simulated clock.
 */
const TEMPO_M_JE_MS = 100 / 3600;
const FAHRT_M = 6000;
const SICHT_M = 3000;
const LUECKENLOS_M = 1000;
const BILD_MS = 20;
const LADEN_HOECHSTENS_MS = 60_000;
const PLAN_MS = 300;
/**
 * Ground data has to reach further than the view: a tile at the rim extends beyond it by its own
 * width plus the margin it reads around itself, and along the diagonal that is longer by the
 * square root of 2.
 */
const WEITEN = {
  bloecke: SICHT_M + (KERNE_REICHEN_M + KACHEL_M) * Math.SQRT2,
  felder: SICHT_M + (STRASSEN_RAND_M + KACHEL_M) * Math.SQRT2,
};

let faeden: Uhrfaden[] = [];

/**
 * Runs the real service in this process but makes its answers wait. A job is computed at once, its
 * CPU time is added to freiAbMs, and the replies stay in ausgang until the simulated clock has
 * reached that moment.
 */
class Uhrfaden implements Faden {
  onmessage: Faden["onmessage"] = null;
  onerror = null;
  arbeitMs = 0;
  private freiAbMs = 0;
  private readonly eingang: unknown[] = [];
  private readonly ausgang: Workerantwort[] = [];
  /**
   * The parameter is never so that both services fit this one type although they accept different
   * messages; the call casts accordingly.
   */
  private readonly dienst: { nimm(nachricht: never): Promise<void> };

  constructor(art: string) {
    this.dienst = new (art === "grund" ? Grunddienst : Kacheldienst)((a) => this.ausgang.push(a), ladeVonPlatte);
    faeden.push(this);
  }

  postMessage = (nachricht: unknown) => void this.eingang.push(nachricht);
  terminate() {}

  async arbeite(jetztMs: number): Promise<void> {
    while (this.freiAbMs <= jetztMs) {
      // Finished answers go out before the inbox is checked, since the receiver may post a new
      // order while handling them, and that order can then start in this same round.
      for (const data of this.ausgang.splice(0)) this.onmessage?.({ data } as MessageEvent);
      if (this.eingang.length === 0) return;
      // The count covers the whole process. It fits a single job because fahre awaits the threads
      // one after another.
      const vorher = process.cpuUsage();
      await this.dienst.nimm(this.eingang.shift() as never);
      const { user, system } = process.cpuUsage(vorher);
      this.arbeitMs += (user + system) / 1000;
      // cpuUsage counts microseconds, hence the 1000. A thread free since 95 continues from there:
      // at 100, a job of 30 ms ends at 125. One idle since 40 starts one picture back, at 80, and
      // ends at 110, so idle time is not credited to it.
      this.freiAbMs = Math.max(this.freiAbMs, jetztMs - BILD_MS) + (user + system) / 1000;
    }
  }
}

function blickBei(posM: number): Blick {
  const { gx, gz, SCHRITT, spielZuS } = weltModell3d;
  const k = Math.round(spielZuS(posM) / SCHRITT);
  // The view is the track direction turned by a right angle, as from a side window: a track
  // running along +x gives a look along -z. Point k + 1 must still exist.
  return { x: gx[k], z: gz[k], vx: (gz[k + 1] - gz[k]) / SCHRITT, vz: (gx[k] - gx[k + 1]) / SCHRITT, halb: 0.6 };
}

/**
 * Distance to the nearest tile that is not built. With no gap in sight the result is SICHT_M, so
 * 3000 means "at least that far".
 */
function naechsteLueckeM(blick: Blick): number {
  let naechste = SICHT_M;
  jedesFeldUm(blick, SICHT_M, KACHEL_M, (i, j, abstand) => {
    if (!gebauteKacheln.has(kachelschluessel(undefined, i, j))) naechste = Math.min(naechste, abstand);
  });
  return naechste;
}

async function fahre(von: string, nach: string, bisM: number): Promise<Kachelring> {
  const start = { gegend: gegendSchluessel({ von, nach, posM: bisM / 2, halbM: 12_000 }) };
  setzeWelt(start.gegend, await ladeVonPlatte(start));
  // Must be emptied before the workers start, because each Uhrfaden enters itself here in its
  // constructor.
  faeden = [];
  gebauteKacheln.clear();
  let jetztMs = 0;
  // The order is the priority: first ring tiles up to rank 900, then the ground, then the rest of
  // the ring. Tiles that are neither close nor near the picture rank at 3000 or more and so wait
  // for the last call.
  const beliefere = () => {
    ring.beliefere(jetztMs, RING_NAH_M);
    boden.beliefere(jetztMs);
    ring.beliefere(jetztMs, Infinity);
  };
  const arbeiter: Arbeiterschaft = new Arbeiterschaft(3, {
    antwort(antwort) {
      // An answer is offered to all three, and the ring ignores kinds other than its own. Handing
      // out work right afterwards keeps a freed worker from idling until the next plan.
      for (const teil of [grund, boden, ring]) teil.nimm(antwort, jetztMs);
      beliefere();
    },
    bekanntes: () => [],
    verloren() {},
    fehler: (text) => console.error(text),
  });
  const grund = new Grundplan(arbeiter, { gelaende() {}, block() {}, feld: (f) => ring.neueStrassen(f.strassen) });
  const boden = new Kachelverwalter(STUFE3D_MALEN.voll, arbeiter, grund, SICHT_M);
  const ring = new Kachelring({ radiusM: SICHT_M, kleinM: 0, optionen: () => SOMMER, neu() {} }, arbeiter, grund);
  arbeiter.beginneArbeit();
  arbeiter.beginne(start);
  grund.uebertrage();

  // Der Zug fährt ab, sobald um ihn keine Kachel mehr fehlt.
  let [abfahrtMs, engsteM] = [Infinity, Infinity];
  for (let posM = 0; posM < bisM; jetztMs += BILD_MS) {
    // Before departure abfahrtMs is Infinity, the difference is -Infinity and the train stays at 0
    // while the clock runs on.
    posM = Math.max(0, jetztMs - abfahrtMs) * TEMPO_M_JE_MS;
    for (const faden of faeden) await faden.arbeite(jetztMs);
    // Setting up runs to the end within the picture and costs no simulated time; the clock charges
    // just the work of the threads.
    while (boden.uebernimm());
    while (ring.baue());
    // Plans on every fifteenth picture, 300 / 20. PLAN_MS should stay a multiple of BILD_MS,
    // otherwise the clock meets it less often.
    if (jetztMs % PLAN_MS !== 0) continue;
    const blick = blickBei(posM);
    grund.plane(blick, WEITEN, jetztMs, Infinity);
    boden.plane(blick, (...kasten) => weltModell3d.netzIn(...kasten).length > 0, jetztMs);
    ring.plane(blick, jetztMs);
    beliefere();
    const lueckeM = naechsteLueckeM(blick);
    // Departure asks for one tile more than the goal, 1400 m instead of 1000 m, so that the ride
    // does not begin right at the limit.
    if (abfahrtMs === Infinity && lueckeM > LUECKENLOS_M + KACHEL_M) abfahrtMs = jetztMs;
    if (abfahrtMs === Infinity && jetztMs > LADEN_HOECHSTENS_MS) throw new Error("Die Welt wird nicht fertig.");
    // Gaps during loading do not count, just those seen once the train has moved.
    if (posM > 0) engsteM = Math.min(engsteM, lueckeM);
  }
  const last = faeden.map(({ arbeitMs }) => Math.round((100 * arbeitMs) / jetztMs) + " %").join(", ");
  console.log(`${von}–${nach}: nächste Lücke ${Math.round(engsteM)} m vom Zug; Grund- und Kachelworker ${last}`);
  if (engsteM < LUECKENLOS_M) throw new Error("Nahe am Zug fehlt eine Kachel.");
  return ring;
}

await ladeTestdaten();

const ring = await fahre("Basel SBB", "Liestal", FAHRT_M);
// Measures planning with the tiles that stand at the end of the ride, not with an empty ring.
bench("den Ring planen", () => ring.plane(blickBei(FAHRT_M), 0));
