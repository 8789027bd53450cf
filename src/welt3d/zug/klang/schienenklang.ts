// Sagt dem Spiel, wo jede Achse des eigenen Zuges steht; daraus macht es Schienenstöße, Bremsen und den Klang der Lok.
import type { Schienenklang, Zugeffekte } from "../../../zug/welt3dNachrichten.ts";
import { holeGleisPunkt, linie, neuerGleispunkt, SCHRITT } from "../../gleis/linie.ts";
import type { Hoerpunkt } from "../../klang/hoerpunkt.ts";
import { bildXZuStreckeM } from "../bild/bildmass.ts";
import { linienM, type Zugverband } from "../verband/zugverband.ts";
import { type Klangort, klangRichtung } from "./klangrichtung.ts";
import { schlagstand } from "./schlagstand.ts";

const QUELLE_HOCH_M = 0.5;
const TUNNEL_VORAUS_M = 400;

interface Achse {
  nr: number;
  /** Lage im Zug, solange die Kupplungen ruhen */
  ruheM: number;
  /**
   * Whether a brake can be heard at this axle at all; how strong it is changes in each frame.
   */
  gebremst: boolean;
  meldung: Schienenklang["achsen"][number];
  bremse: Schienenklang["bremse"][number];
}

const punkt = neuerGleispunkt();

/**
 * Writes into `ziel` if there is one and returns it, otherwise into a new object.
 */
export function hoereLinie(hoerer: Hoerpunkt, s: number, ziel?: Klangort): Klangort {
  const { x, h, z } = holeGleisPunkt(s, 0, punkt);
  return klangRichtung(hoerer, x, h + QUELLE_HOCH_M, z, ziel);
}

function achsenVon({ fahrzeuge, teile, zugMasse, lokTeile }: Zugverband): Achse[] {
  let wagen = 0;
  return fahrzeuge.flatMap(({ art, mitteM }, nr) => {
    // Wagons count from 1 and all else is 0, the same numbering that `bremsstaerke` uses.
    const w = art === "waggon" ? ++wagen : 0;
    const achse = (name: string | number, ruheM: number, gebremst: boolean): Achse => ({
      ...{ nr, ruheM, gebremst },
      meldung: { k: `${nr}|${name}`, m: 0, d: 0, s: 0, w },
      bremse: { d: 0, s: 0, staerke: 0 },
    });
    const karte = teile[nr];
    const { raeder } = zugMasse[nr];
    // Takes the axle's offset from the vehicle's present middle and applies it to the resting one.
    // With the middle at 52, at rest 50, an axle at 55 gives 53.
    const inRuhe = (x: number) => bildXZuStreckeM(karte, x) - karte.mitteM + karte.ruheM;
    // Wheels from the side view come first. A vehicle without any takes its axles from the engine
    // parts, and those count as unbraked.
    if (raeder.length > 0) return raeder.map(({ x, klotz }, k) => achse(k, inRuhe(x), w > 0 || klotz.length > 0));
    return lokTeile[nr].flatMap(({ teil }) =>
      teil.radsaetze.map((x, k) => achse(`${teil.art}|${k}`, mitteM + x - teil.mitteX, false)),
    );
  });
}

/** Die nächste Einfahrt vor der Spitze. */
function tunnelVor(spitzeS: number): Schienenklang["tunnelVor"] {
  const { tunnel, N } = linie;
  // Starts at the first track point ahead of the tip, and at 1 or later because the point before
  // it is read. An entrance is a change from open to tunnel, so a train already inside does not
  // report the one it came through.
  for (let k = Math.max(1, Math.floor(spitzeS / SCHRITT) + 1); k <= N && k * SCHRITT - spitzeS < TUNNEL_VORAUS_M; k++) {
    if (tunnel[k] && !tunnel[k - 1]) return { s: k * SCHRITT, m: k * SCHRITT - spitzeS };
  }
  return null;
}

/** Hält die Meldung eines Zuges und füllt sie in jedem Bild neu. */
export class Schienenhoerer {
  private readonly achsen: Achse[];
  private readonly klang: Schienenklang;
  /** je Wagen ab 1; die Lok steht bei 0 */
  private readonly bremsstaerke: Float64Array;

  constructor(readonly zug: Zugverband) {
    const ort = () => ({ d: 0, s: 0 });
    this.achsen = achsenVon(zug);
    this.bremsstaerke = new Float64Array(zug.fahrzeuge.length + 1);
    // Built once and handed out again by each `hoere`, so a receiver that wants to keep a frame
    // has to copy it.
    this.klang = {
      ...schlagstand,
      ...{
        achsen: this.achsen.map(({ meldung }) => meldung),
        bremse: [],
        lok: ort(),
        luftM: 0,
        tunnel: 0,
        tunnelVor: null,
      },
      ...(zug.lokTeile[zug.lokNr].length > 2 && { motorOrte: [ort(), ort()] }),
    };
  }

  private hoereAchsen(hoerer: Hoerpunkt, { lok, lokBlockiert, wagen }: Zugeffekte["bremsen"]): void {
    const { zug, klang, bremsstaerke } = this;
    // Clears the last frame's values first, as a wagon missing from the list would otherwise go on
    // braking.
    bremsstaerke.fill(0)[0] = lokBlockiert ? 1 : lok;
    for (const { nummer, staerke, blockiert } of wagen) bremsstaerke[nummer] = blockiert ? 1 : staerke;
    let gebremste = 0;
    klang.luftM = Number.POSITIVE_INFINITY;
    for (const { nr, ruheM, gebremst, meldung, bremse } of this.achsen) {
      // Adds how far the couplings have shifted the vehicle from its resting place.
      meldung.m = linienM(zug, ruheM + zug.teile[nr].mitteM - zug.teile[nr].ruheM);
      hoereLinie(hoerer, meldung.m, meldung);
      klang.luftM = Math.min(klang.luftM, meldung.d);
      bremse.staerke = gebremst ? bremsstaerke[meldung.w] : 0;
      bremse.d = meldung.d;
      bremse.s = meldung.s;
      if (bremse.staerke > 0) klang.bremse[gebremste++] = bremse;
    }
    // Cuts off entries left over from a frame in which more axles were braking.
    klang.bremse.length = gebremste;
  }

  hoere(hoerer: Hoerpunkt, bremsen: Zugeffekte["bremsen"], tunnel: number): Schienenklang {
    const { zug, klang } = this;
    const { teile, lokTeile, lokNr } = zug;
    this.hoereAchsen(hoerer, bremsen);
    hoereLinie(hoerer, linienM(zug, teile[lokNr].mitteM + teile[lokNr].laengeM / 4), klang.lok);
    for (let k = 0; klang.motorOrte && k < 2; k++) {
      // `at(-0)` is the first engine part and `at(-1)` the last, so the two motor sounds sit at
      // the two ends.
      const { teil, bezugM } = lokTeile[lokNr].at(-k)!;
      hoereLinie(hoerer, linienM(zug, bezugM - teil.mitteX), klang.motorOrte[k]);
    }
    klang.tunnel = tunnel;
    klang.tunnelVor = tunnelVor(linienM(zug, teile[0].mitteM + teile[0].laengeM / 2));
    // Copied in again so that the message carries this frame's values and not those from the
    // constructor.
    return Object.assign(klang, schlagstand);
  }
}
