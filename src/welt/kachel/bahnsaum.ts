// Der Streifen neben dem Gleis füllt das untere Drittel des Bildes, und Hohes weicht dort dem Blick auf den Zug.
// Darum bekommt er mehr Niedriges als das Land sonst: Blumen, Unterholz, Weidezäune, Vieh und Leute auf der Straße.
import { waehleBaum } from "../../zeichnen/natur/baumarten/baumwahl.ts";
import { KACHEL_M } from "../../zeichnen/natur/landschaft/weltmasse.ts";
import type { Punkt } from "../gegend/projektion.ts";
import { istBebaut, istWohnort, LANDKLASSE } from "../land/landklassen.ts";
import { STADT_AB } from "../land/stadtgrad.ts";
import { eines } from "../los.ts";
import { abstandZwischen } from "../strassen/polylinie.ts";
import { BELAG } from "../strassen/strassenzug.ts";
import { wertrauschen } from "../zellen.ts";
import { type Kachelbau, ortsZufall, SALZ } from "./kachelbau.ts";
import { ZAUN } from "./kacheldaten.ts";
import { steigungAm, stelleAufsFeld, WINTER, waehleHerdentier } from "./landleben.ts";
import {
  bewuchsArt,
  horst,
  setzeBaum,
  setzeBodenbewuchs,
  setzeGehoelz,
  unterDemBlickM,
  VORDERGRUND_M,
} from "./pflanzen.ts";
import { istFrei, zieheZaun } from "./zaun.ts";

const ZELLE_M = 8;
/**
 * Scattered plants and objects keep more than this distance from the track.
 */
const AB_GLEIS_M = 6;
const ZAUN_NEBEN_GLEIS_M = 13;
/** Bis dorthin malt der Boden auch in der Stadt Gras. */
const PFLASTER_AB_GLEIS_M = 9;
const SCHONUNG_JE_ZELLE = 5;
const SCHONUNG_M = 2.5;
const VERBUSCHT_AB = 0.3;
const VERBUSCHT_JE_ZELLE = 1.4;
const ZAUN_PROBEN = 5;
/** So nah am offenen Ende einer Straße ist sie nicht mehr zu sehen. */
const AUSLAUF_M = 20;
/**
 * Repeated entries raise the odds: herr and dame come up in two of six draws each, kind and bauer
 * in one.
 */
const STADTLEUTE = ["herr", "dame", "kind", "dame", "herr", "bauer"];
const DORFLEUTE = ["bauer", "baeuerin", "kind"];
/** So weit vom Werk stehen seine Fässer und Karren. */
const WERKHOF_M = 5;
const IM_WERK = ["faesser", "handkarren", "faesser", "fuhrwerk:2"];

/**
 * Fills one square cell, whose centre is x / z, with whatever suits its land class. Everything
 * random in it comes from one generator, so the order of the draws matters: an additional draw
 * shifts those after it in the same cell.
 */
class Saumzelle {
  private readonly zufall: () => number;

  constructor(
    private readonly bau: Kachelbau,
    private readonly x: number,
    private readonly z: number,
    private readonly gleisM: number,
  ) {
    this.zufall = ortsZufall(x, z, SALZ.saum);
  }

  /** Im Mittel so viele, irgendwo in der Zelle. */
  private streue(zahl: number, tu: (x: number, z: number) => void): void {
    // Subtracting one random number turns a fraction into a chance: 2.3 gives three rounds if the
    // draw is below 0.3 and otherwise two, and 0.1 gives one round in a tenth of the cells. Zero
    // or less gives none. Points too near the track or on a forecourt are dropped without
    // replacement.
    const { bau, zufall, gleisM } = this;
    for (let rest = zahl - zufall(); rest > 0; rest--) {
      const x = this.x + ZELLE_M * (zufall() - 0.5);
      const z = this.z + ZELLE_M * (zufall() - 0.5);
      // From a centre more than 14 m away, no point of the cell can come within 6 m, as its
      // corners are under 5.7 m from the centre. The exact distance is therefore looked up only
      // for nearer cells.
      if ((gleisM > AB_GLEIS_M + ZELLE_M || bau.gleisM(x, z) > AB_GLEIS_M) && !bau.aufVorplatz(x, z)) tu(x, z);
    }
  }

  private bueschel(zahl: number, klasse: number, blumen: number): void {
    const { bau, gleisM } = this;
    // Paving is judged once at the centre of the cell, but the distance to the track separately
    // for each point below.
    const imPflaster = istWohnort(klasse) && bau.welt.bauGrad(this.x, this.z) > STADT_AB;
    this.streue(zahl, (x, z) => {
      if (imPflaster && bau.gleisM(x, z) > PFLASTER_AB_GLEIS_M) return;
      setzeBodenbewuchs(bau, x, z, gleisM, klasse, horst(blumen));
    });
  }

  fuelle(): void {
    const { bau, x, z, gleisM } = this;
    // The order of the branches sets their priority: woodland keeps its undergrowth right beside
    // the track, then the strip below 12 m gets dense tufts on any land but water, and only
    // further out do works, vineyards and open fields differ. Built-up land out there stays empty.
    const roh = bau.klasse(x, z);
    // Gras und Blumen stehen in Schwaden, nicht gleichmäßig.
    const ueppig = Math.max(0, 0.6 + 2 * wertrauschen(x / 17, z / 17));
    if (roh === LANDKLASSE.wald || roh === LANDKLASSE.saum) this.unterholz(roh, ueppig);
    else if (gleisM < 12 && roh !== LANDKLASSE.wasser) this.bueschel(9 * ueppig, roh, 0.5);
    else if (roh === LANDKLASSE.werk) {
      // Sparse growth, a fifth or so of what grows close to the track.
      this.bueschel(2 * ueppig, roh, 0.2);
      // One try in about every tenth cell. The chain stops at the first failed condition, so the
      // kind of object is drawn only for a spot near a building that is also free.
      this.streue(
        0.1,
        (px, pz) =>
          bau.hausraster.nah(px, pz, WERKHOF_M) &&
          istFrei(bau, px, pz, 12) &&
          bau.stelleArt("ding:" + eines(IM_WERK, this.zufall()), px, pz),
      );
    } else if (roh === LANDKLASSE.reben) {
      this.streue(5, (px, pz) => setzeGehoelz(bau, "strauch", px, pz, 1, "reben", 1.5));
    } else if (!istBebaut(roh) && roh !== LANDKLASSE.wasser) {
      // Open land is resolved per parcel here. Arable land with a slope below 0.3 counts as tilled
      // and gets nothing; steeper arable land is treated like a meadow.
      const klasse = bau.flurklasse(roh, bau.parzelle(x, z));
      const bestellt = klasse === LANDKLASSE.acker && steigungAm(bau, x, z) < 0.3;
      if (!bestellt) this.wiese(klasse, ueppig);
    }
  }

  private unterholz(klasse: number, ueppig: number): void {
    const { gleisM } = this;
    this.bueschel(5 * ueppig, klasse, 0.3);
    // Eine Schonung: Sie bleibt stehen, wo der Hochwald dem Blick auf den Zug weicht.
    if (gleisM >= 12) this.jungwuchs(SCHONUNG_JE_ZELLE * (0.3 + ueppig));
  }

  /**
   * Scatters young trees mixed with shrubs. A quarter of the plants become shrubs, or all of them
   * if no tree species suits the site.
   */
  private jungwuchs(zahl: number): void {
    const { bau, gleisM, zufall } = this;
    const standort = bewuchsArt(bau, this.x, this.z, LANDKLASSE.wald, bau.zoneAm(this.x, this.z), 0);
    const h = bau.wuchshoehe(this.x, this.z);
    // Chosen once before scattering, so the young trees within a cell share one species.
    const baum = waehleBaum(bau.gegendBei(h), standort, h, [zufall(), 0, 0]);
    this.streue(zahl, (x, z) => {
      // Six in ten plants get the fixed 2.5 m, the others the height that unterDemBlickM returns
      // for this distance.
      const hoeheM = zufall() < 0.6 ? SCHONUNG_M : unterDemBlickM(gleisM);
      if (!baum || zufall() < 0.25) setzeGehoelz(bau, "strauch", x, z, 1, "waldrand", hoeheM);
      else if (bau.dichteErlaubt(x, z, SALZ.baumdichte)) setzeBaum(bau, baum.art, x, z, hoeheM);
    });
  }

  private wiese(klasse: number, ueppig: number): void {
    const { bau, gleisM, zufall } = this;
    // Rock and scree get a fifth of the tufts, alpine shrubs instead of field ones, and neither
    // fruit trees nor cattle.
    const karg = klasse === LANDKLASSE.fels || klasse === LANDKLASSE.geroell;
    this.bueschel((karg ? 2 : 10) * ueppig, klasse, 0.55);
    this.streue(0.035, (x, z) => setzeGehoelz(bau, "strauch", x, z, 1, karg ? "alp" : "feld", unterDemBlickM(gleisM)));
    // Auf steilen Weiden kommt der Wald zurück; im Winter sieht man nur ihn über dem Schnee.
    if (gleisM >= 12 && steigungAm(bau, this.x, this.z) > VERBUSCHT_AB) this.jungwuchs(VERBUSCHT_JE_ZELLE * ueppig);
    if (karg || gleisM < 22) return;
    this.streue(0.025, (x, z) => setzeGehoelz(bau, "baum", x, z, 1, "obstgarten", unterDemBlickM(gleisM)));
    // Cattle appear in 1.4 percent of the cells that get this far, roughly one in 71.
    if (bau.opt.jahreszeit === WINTER || zufall() > 0.014) return;
    // Drawn once per herd, so its animals are of one kind.
    const tier = waehleHerdentier(bau, steigungAm(bau, this.x, this.z), Infinity);
    // Five attempts in a square of 24 m, three times as wide as the cell. The spots may thus lie
    // on other land, which is why each is tested again; a herd can turn out smaller or empty.
    for (let n = 0; n < 5; n++) {
      const [x, z] = [this.x + 24 * (zufall() - 0.5), this.z + 24 * (zufall() - 0.5)];
      // The clearance requested is 13 + 2 = 15, more than the fence's own offset from the track.
      if (istWeide(bau, x, z) && istFrei(bau, x, z, ZAUN_NEBEN_GLEIS_M + 2)) stelleAufsFeld(bau, `tier:${tier}:`, x, z);
    }
  }
}

/**
 * Asks for the class after the parcel has been resolved, as fuelle does, so fences and cattle
 * agree on what is pasture.
 */
const istWeide = (bau: Kachelbau, x: number, z: number) =>
  bau.flurklasse(bau.klasse(x, z), bau.parzelle(x, z)) === LANDKLASSE.wiese;

/** Wo Vieh weiden kann, hält ein Zaun es vom Gleis. */
function zaeuneWeiden(bau: Kachelbau): void {
  const { welt, x0, z0 } = bau;
  const m = ZAUN_NEBEN_GLEIS_M;
  // The query area is widened by the fence offset on all sides. Without a network, the route
  // itself serves as the only line, under an empty key.
  const linien = welt.NETZ_AN
    ? welt.netzGleise(x0 - m, z0 - m, x0 + KACHEL_M + m, z0 + KACHEL_M + m)
    : [{ key: "", x: welt.gx, z: welt.gz, n: welt.N }];
  for (const { key, x: X, z: Z, n } of linien) {
    // Liegen zwei Linien auf einem Gleis, zäunt es eine von ihnen ein.
    const verdeckt = welt.netzVerdeckt(key);
    // An offset of 13 m from one track may still land close to another or to a bend, so the
    // distance is measured again; 1 m of tolerance is allowed.
    const erlaubt = (x: number, z: number) => {
      const { d, tu, br } = welt.amGleis(x, z);
      return d > m - 1 && !tu && !br && istWeide(bau, x, z) && istFrei(bau, x, z, m - 1.5);
    };
    // Shifts sample k sideways, at right angles to the direction towards its successor. It reads k
    // + 1, so k must stay below the last sample.
    const neben = (k: number, seite: number): Punkt => {
      const [dx, dz] = [X[k + 1] - X[k], Z[k + 1] - Z[k]];
      const weg = (seite * m) / (Math.hypot(dx, dz) || 1);
      return [X[k] - dz * weg, Z[k] + dx * weg];
    };
    // The limit leaves room for the far end of a piece: k + 5 < n means that neben may still read
    // sample k + 6.
    for (let k = 0; k + ZAUN_PROBEN < n; k += ZAUN_PROBEN) {
      // A piece belongs to the tile that holds its first sample, so it is not drawn a second time
      // by the tile it runs into.
      if (verdeckt[k] || !bau.drin(X[k], Z[k])) continue;
      for (const seite of [-1, 1])
        zieheZaun(bau, neben(k, seite), neben(k + ZAUN_PROBEN, seite), ZAUN.stangen, erlaubt);
    }
  }
}

/**
 * Puts carts and groups of people at the points of one street, but only in residential areas and
 * between 14 m and VORDERGRUND_M from the track.
 */
function bevoelkere(bau: Kachelbau, nummer: number): void {
  const { welt } = bau;
  const { b, belag, o } = welt.G!.strassen[nummer];
  const punkte = welt.STRASSEN_P[nummer];
  // Keeps the first and last point only where o has a truthy entry at the same position.
  const offeneEnden = [punkte[0], punkte.at(-1)!].filter((_, ende) => o[ende]);
  for (const [px, pz] of punkte) {
    if (!bau.drin(px, pz) || !istWohnort(bau.klasse(px, pz))) continue;
    if (offeneEnden.some((ende) => abstandZwischen(ende, [px, pz]) < AUSLAUF_M)) continue;
    const gleisM = bau.gleisM(px, pz);
    if (gleisM < 14 || gleisM > VORDERGRUND_M) continue;
    const zufall = ortsZufall(px, pz, SALZ.saum);
    const stadt = belag === BELAG.pflaster;
    const [x, z] = [px + b * (zufall() - 0.5), pz + b * (zufall() - 0.5)];
    // The second condition draws anew, so the shares multiply: on paving 10 percent of the points
    // get a cart and 0.9 * 0.55, about 50 percent, get people; elsewhere it is 4 and about 19
    // percent.
    if (zufall() < (stadt ? 0.1 : 0.04)) bau.stelleArt("ding:fuhrwerk:", px, pz);
    else if (zufall() < (stadt ? 0.55 : 0.2)) {
      // Rounding down 2.4 times the draw gives 0 to 2, and counting down to 0 inclusive makes that
      // one to three people. The offset by n keeps them from standing inside one another.
      for (let n = Math.floor(2.4 * zufall()); n >= 0; n--) {
        bau.stelleArt(`mensch:${eines(stadt ? STADTLEUTE : DORFLEUTE, zufall())}:`, x + 0.7 * n, z + 0.4 * n);
      }
    }
  }
}

/**
 * Works through the tile row by row and pauses before each row, so the caller can spread the work.
 * It has to be run to the end, because fences and people follow only after the last row. A tile
 * away from the railway finishes at once.
 */
export function* belebeBahnsaum(bau: Kachelbau, strassen: readonly number[]): Generator<void> {
  if (!bau.anDerBahn) return;
  for (let z = bau.z0 + ZELLE_M / 2; z < bau.z0 + KACHEL_M; z += ZELLE_M) {
    yield;
    for (let x = bau.x0 + ZELLE_M / 2; x < bau.x0 + KACHEL_M; x += ZELLE_M) {
      // Measured at the centre and handed on, so the cell need not look it up again for its coarse
      // decisions.
      const d = bau.gleisM(x, z);
      if (d < VORDERGRUND_M) new Saumzelle(bau, x, z, d).fuelle();
    }
  }
  zaeuneWeiden(bau);
  for (const nummer of strassen) bevoelkere(bau, nummer);
}
