// Die Gärten an der Bahn: Beete, Blumen, Obstbäume, Hecken und Zäune. Sie sind der Vordergrund jedes Ortes.
import { waechstIn } from "../../zeichnen/natur/feld/anbau.ts";
import { holeFruchtStufe } from "../../zeichnen/natur/feld/fruchtkalender.ts";
import type { Punkt } from "../gegend/projektion.ts";
import { anbauzelleVon, type Gewann } from "../land/felder.ts";
import { GARTEN, type Gartenart, gartenart, gartenlos, hatBlumenbeet } from "../land/gaerten.ts";
import { istWohnort, LANDKLASSE } from "../land/landklassen.ts";
import { STADT_AB } from "../land/stadtgrad.ts";
import { eines } from "../los.ts";
import { imBlumenbeet } from "./blumenbeet.ts";
import { gewanneDer, gleichesGewann, imGewann, jedeZelle } from "./gewannzellen.ts";
import { type Kachelbau, ortsZufall, SALZ } from "./kachelbau.ts";
import { GESPIEGELT, WIE_GEMALT, ZAUN } from "./kacheldaten.ts";
import { stelleAufsFeld } from "./landleben.ts";
import { horst, setzeBaum, setzeBodenbewuchs, setzeGehoelz, unterDemBlickM, VORDERGRUND_M } from "./pflanzen.ts";
import { SAATREIHE_M } from "./saat.ts";
import { istFrei, zieheZaun } from "./zaun.ts";

const AB_GLEIS_M = 10;
const GEMUESE = ["kraut", "kartoffel", "rueben", "ackerbohne", "zichorie", "klee", "mais"];
/** Wo die Äcker Mais tragen, steht er auch in den meisten Gärten. */
const GEMUESE_IM_SUEDEN = ["mais", "mais", "mais", "kraut"];
const IN_DER_STADT = ["herr", "dame", "herr", "dame", "kind", "bauer"];
/**
 * Entries named twice are drawn more often.
 */
const AUF_DEM_PLATZ = ["droschke:", "droschke:", "fuhrwerk:", "bank", "bank", "gaslaterne", "litfass", "handkarren"];
const IN_DER_GASSE = ["droschke:", "fuhrwerk:", "handkarren", "faesser"];
const IM_BEET = ["zierbrunnen", "denkmal", "uhrsaeule"];
const PLATZBAEUME = ["linde", "rosskastanie", "platane"] as const;
const BEET = { blumen: 1, mass: 1.2 };
/** Die halbe Breite einer Bank */
const DING_AB_BEET_M = 1;
/** So weit reicht der Platz unter dem Zug im Bild; dahinter steht das Auge. */
const STADTPLATZ_M = 86;
const IM_GARTEN = ["baeuerin", "kind", "bauer", "dame", "kind"];
/** Steht im Los einer Grenze für alle Gärten an ihr. */
const GANZE_REIHE = 997;
/** Kappt ein Weg mehr von der Seite eines Gartens, ragte der Rest des Zauns hinter der Ecke ins Leere. */
const ZAUN_AB_ANTEIL = 0.6;
const IM_HOF = ["handkarren", "faesser", "pumpe", "faesser", "bank"];

/**
 * One cell of the grid that turns with its Gewann; `a` and `b` count cells from the Gewann's
 * middle. `bestelle` picks town or country and then the kind of garden, and the other methods
 * place things by shares of the cell, mostly through `an`, which checks the spot first.
 */
class Garten {
  private readonly zufall: () => number;

  constructor(
    private readonly bau: Kachelbau,
    private readonly gewann: Gewann,
    private readonly a: number,
    private readonly b: number,
    private readonly gleisM: number,
    private readonly zurGrenze: number,
  ) {
    // Seeded by the garden's own centre, so the result does not depend on which gardens were laid
    // out before. Within a garden the draws form one sequence: an extra call shifts everything
    // drawn after it.
    this.zufall = ortsZufall(...this.punkt(0.5, 0.5), SALZ.saum);
  }

  /** `u` und `v` laufen von 0 bis 1 über den Garten. */
  private punkt(u: number, v: number): Punkt {
    // Shares outside 0 to 1 also work and land just beyond the garden, as with the bench at -0.08.
    return imGewann(this.gewann, this.a + u, this.b + v);
  }

  /**
   * An arrow function because `friedeEin` hands it to `zieheZaun` as a bare value and `this` must
   * survive that.
   */
  private readonly frei = (x: number, z: number): boolean => {
    const { bau, gewann } = this;
    // Far from the border the whole garden counts as its own ground and the lookup is saved. Near
    // it each point is checked, so that two grids meeting at an angle do not both plant the same
    // ground.
    const eigen = this.zurGrenze > GARTEN.langM || gleichesGewann(bau.parzelle(x, z).gewann, gewann);
    return eigen && istWohnort(bau.klasse(x, z)) && istFrei(bau, x, z, AB_GLEIS_M);
  };

  /**
   * Does nothing where the spot is not free. Random numbers drawn inside `tu` are then not drawn
   * either.
   */
  private an(u: number, v: number, tu: (x: number, z: number) => void): void {
    const [x, z] = this.punkt(u, v);
    if (this.frei(x, z)) tu(x, z);
  }

  /**
   * Tries once, with chance `anteil`, at a random spot that keeps 15 percent away from every side.
   * A share of 0 never places anything; even with 1 the spot may turn out not to be free.
   */
  private irgendwo(anteil: number, tu: (x: number, z: number) => void): void {
    const { zufall } = this;
    if (zufall() < anteil) this.an(0.15 + 0.7 * zufall(), 0.15 + 0.7 * zufall(), tu);
  }

  bestelle(): void {
    const { bau, gewann, a, b } = this;
    const grad = bau.welt.bauGrad(...this.punkt(0.5, 0.5));
    const los = gartenlos(gewann.ci, gewann.cj, a, b);
    const art = gartenart(los, a, b, grad);
    // Town gardens are laid out as far as `bestelleGaerten` lets them through, country gardens
    // only within VORDERGRUND_M of the track.
    if (grad > STADT_AB) this.bestelleInDerStadt(art, los);
    else if (this.gleisM < VORDERGRUND_M) this.bestelleAufDemLand(art);
  }

  private bestelleInDerStadt(art: Gartenart, los: number): void {
    const { bau, zufall } = this;
    const ganz = this.zurGrenze >= GARTEN.rasenAbGrenzeM;
    // A lawn too close to the Gewann border falls through and is furnished like a square, without
    // a bed.
    if (art === "rasen" && ganz) {
      this.pflanzeAnlage(hatBlumenbeet(los, this.b, true));
      return;
    }
    if (art !== "gasse") this.schmueckePlatz(ganz && hatBlumenbeet(los, this.b, false));
    // Lamps stand in a chequerboard: cell 2, 4 has one, cell 2, 5 has none. This also holds for
    // negative cells.
    if (art === "gasse" && (this.a + this.b) % 2 === 0)
      this.an(0.08, 0.08, (x, z) => bau.setzeDing("gaslaterne", x, z));
    this.irgendwo(0.35, (x, z) => {
      const ding = eines(art === "gasse" ? IN_DER_GASSE : AUF_DEM_PLATZ, zufall());
      if (!imBlumenbeet(bau, x, z, DING_AB_BEET_M)) bau.stelleArt("ding:" + ding, x, z);
    });
    this.irgendwo(0.55, (x, z) => {
      // Yields one to three people. A draw of 0.9 gives n = 2, so three stand in a slanting line,
      // 0.7 m and 0.4 m apart along x and z. Only the spot of the last one placed, at n = 0, was
      // checked.
      for (let n = Math.floor(2.5 * zufall()); n >= 0; n--) {
        bau.stelleArt(`mensch:${eines(IN_DER_STADT, zufall())}:`, x + 0.7 * n, z + 0.4 * n);
      }
    });
  }

  /** Baumzeilen quer über das Pflaster, dazwischen hier und da ein Beet. */
  private schmueckePlatz(mitBeet: boolean): void {
    const { bau, gleisM } = this;
    // Even rows carry trees and ignore `mitBeet`, odd rows may carry the bed. The lot is drawn
    // with column 0, so a whole row gets the same kind of tree.
    if (this.b % 2 === 0) {
      const baum = eines(PLATZBAEUME, gartenlos(this.gewann.ci, this.gewann.cj, 0, this.b));
      // Sixths keep the spacing even across gardens: from 5/6 to the neighbour's 1/6 is again a
      // third.
      for (const u of [1 / 6, 1 / 2, 5 / 6])
        this.an(u, 0.5, (x, z) => setzeBaum(bau, baum, x, z, Math.max(2.8, unterDemBlickM(gleisM))));
      return;
    }
    if (!mitBeet) return;
    this.pflanzeBeet();
    this.an(0.5, 0.12, (x, z) => bau.stelleArt("ding:bank", x, z));
  }

  /** Der Boden malt die Ringe des Beets, hier wachsen die Blumen daraus. */
  private pflanzeBeet(): void {
    const { bau, gleisM, zufall } = this;
    const [lang, tief] = [GARTEN.beetLangM / GARTEN.langM, GARTEN.beetTiefM / GARTEN.tiefM];
    if (zufall() < 0.1) this.an(0.5, 0.5, (x, z) => bau.stelleArt("ding:" + eines(IM_BEET, zufall()), x, z));
    else this.setzeZierstrauch(0.5, 0.5, 1.3);
    // Each plant turns 2.4 radians further, close to the golden angle, and the root spreads them
    // evenly over the ellipse. Starting at n = 4 keeps the inner third clear for the centrepiece,
    // and the last plant lies at about 0.89 of the bed's measure.
    for (let n = 4; n < 30; n++) {
      const [winkel, weit] = [2.4 * n, 0.9 * Math.sqrt(n / 30)];
      this.an(0.5 + lang * weit * Math.cos(winkel), 0.5 + tief * weit * Math.sin(winkel), (x, z) =>
        setzeBodenbewuchs(bau, x, z, gleisM, LANDKLASSE.ort, BEET),
      );
    }
  }

  private setzeZierstrauch(u: number, v: number, hoechstensM: number): void {
    const { bau } = this;
    // The flag sits on the shared `bau` and must be taken back right after, or later plantings
    // would run with it set.
    bau.gepflanzt = true;
    this.an(u, v, (x, z) => setzeGehoelz(bau, "strauch", x, z, 1, "stadt", hoechstensM));
    bau.gepflanzt = false;
  }

  /** Rasen im Pflaster, mit Büschen an den Ecken und in der Mitte Blumen oder einem Baum. */
  private pflanzeAnlage(mitBeet: boolean): void {
    const { bau, gewann, gleisM } = this;
    if (mitBeet) this.pflanzeBeet();
    else {
      // Here the row is fixed at 0, so lawns in the same column share their kind of tree.
      const baum = eines(PLATZBAEUME, gartenlos(gewann.ci, gewann.cj, this.a, 0));
      this.an(0.5, 0.5, (x, z) => setzeBaum(bau, baum, x, z, Math.max(3.2, unterDemBlickM(gleisM))));
    }
    for (const u of [0.14, 0.86]) for (const v of [0.16, 0.84]) this.setzeZierstrauch(u, v, 1.5);
    for (let n = 0; n < 6; n++)
      this.irgendwo(1, (x, z) => setzeBodenbewuchs(bau, x, z, gleisM, LANDKLASSE.ort, horst(1)));
    // Vor dem Rasen, sonst stünde sie in den Büschen.
    this.an(0.5, -0.08, (x, z) => bau.stelleArt("ding:bank", x, z));
  }

  private bestelleAufDemLand(art: Gartenart): void {
    const { bau } = this;
    if (art === "beet") this.legeBeete();
    else if (art === "rasen") this.pflanzeObst();
    else this.fuelleHof();
    this.irgendwo(0.12, (x, z) => bau.stelleArt(`mensch:${eines(IM_GARTEN, this.zufall())}:`, x, z));
    // Die anderen beiden Seiten gehören den Nachbarn.
    this.friedeEin(1, 0);
    this.friedeEin(0, 1);
  }

  private legeBeete(): void {
    const { bau, zufall } = this;
    const { gebiet, klimaM } = bau.welt.anbauIn(...anbauzelleVon(this.gewann));
    // Crops that do not grow in this region, or have no image for the day, fall out. The list can
    // end up empty, and then no rows are planted.
    const bilder = (bau.land === "IT" ? GEMUESE_IM_SUEDEN : GEMUESE)
      .filter((frucht) => waechstIn(gebiet, frucht))
      .flatMap((frucht) => bau.bilder.frucht(frucht, holeFruchtStufe(frucht, bau.opt.tag, klimaM)) ?? [])
      // Erntehaufen gehören aufs Feld.
      .filter((bild) => !bau.bilder.liste[bild].alleM);
    const reihen = GARTEN.tiefM / GARTEN.reiheM;
    // Every second row is planted, and the outermost ones stay free. Row 1 must draw an image,
    // since `bild` starts as a mere placeholder; each later row keeps the previous crop about half
    // the time.
    for (let reihe = 1, bild = 0; reihe < reihen - 1 && bilder.length > 0; reihe += 2) {
      if (reihe === 1 || zufall() < 0.5) bild = eines(bilder, zufall());
      for (const stueck of [-1, 0, 1]) {
        this.an(0.5 + (stueck * SAATREIHE_M) / GARTEN.langM, (reihe + 0.5) / reihen, (x, z) =>
          bau.stelle(
            bild,
            x,
            z,
            0.85 + 0.15 * zufall(),
            0.94 + 0.1 * zufall(),
            zufall() < 0.5 ? GESPIEGELT : WIE_GEMALT,
          ),
        );
      }
    }
    this.pflanzeBlumen(8);
  }

  private pflanzeBlumen(zahl: number): void {
    const { bau, zufall, gleisM } = this;
    for (let n = 0; n < zahl; n++) {
      // A narrow strip along the side v = 0, where the fence or hedge may run.
      this.an(zufall(), 0.04 + 0.06 * zufall(), (x, z) =>
        setzeBodenbewuchs(bau, x, z, gleisM, LANDKLASSE.ort, horst(0.9)),
      );
    }
  }

  private pflanzeObst(): void {
    const { bau, gleisM } = this;
    const hoechstensM = unterDemBlickM(gleisM);
    // Within 20 m of the track the chance is 0, so no fruit tree stands there.
    this.irgendwo(gleisM > 20 ? 0.7 : 0, (x, z) => setzeGehoelz(bau, "baum", x, z, 1, "obstgarten", hoechstensM));
    this.irgendwo(0.6, (x, z) => setzeGehoelz(bau, "strauch", x, z, 1, "dorf", 2.1));
    this.irgendwo(0.2, (x, z) => bau.stelleArt("ding:bank", x, z));
    this.irgendwo(0.06, (x, z) => stelleAufsFeld(bau, "tier:ziege:", x, z));
    for (let n = 0; n < 10; n++)
      this.irgendwo(1, (x, z) => setzeBodenbewuchs(bau, x, z, gleisM, LANDKLASSE.ort, horst(0.5)));
    this.pflanzeBlumen(6);
  }

  private fuelleHof(): void {
    const { bau, zufall } = this;
    const ding = eines(IM_HOF, zufall());
    this.irgendwo(0.7, (x, z) => bau.stelleArt("ding:" + ding, x, z));
    // One draw decides for the whole yard: about a third have hens, and then each of five tries
    // succeeds with 0.8, if the spot is free.
    const huehner = zufall() < 0.35 ? 0.8 : 0;
    for (let n = 0; n < 5; n++) this.irgendwo(huehner, (x, z) => bau.stelleArt("tier:huhn:", x, z));
  }

  /** Was eine Zeile oder Spalte von Gärten trennt, läuft an ihr durch: Ein Zaunfeld allein stünde verloren im Gras. */
  private friedeEin(u: number, v: number): void {
    const { bau, gewann, zufall } = this;
    // For the side along `u` the column is replaced by the fixed number, so all gardens of that
    // row draw the same lot; along `v` it is the other way round. A lot of 0.3 gives a fence, 0.6
    // a hedge, 0.7 leaves the side open.
    const los = gartenlos(gewann.ci, gewann.cj, u ? GANZE_REIHE : this.a, v ? GANZE_REIHE : this.b);
    if (los < 0.5) zieheZaun(bau, this.punkt(0, 0), this.punkt(u, v), ZAUN.latten, this.frei, ZAUN_AB_ANTEIL);
    else if (los < 0.68) {
      // Eight shrubs from 0 to 0.875. The one at 1 would be the next garden's first.
      for (let t = 0; t < 1; t += 0.125) {
        this.an(u * t, v * t, (x, z) => setzeGehoelz(bau, "strauch", x, z, 1, "stadt", 1.4 + 0.5 * zufall()));
      }
    }
  }
}

/**
 * Pauses once before each Gewann; the cells of one Gewann are done in one go.
 */
export function* bestelleGaerten(bau: Kachelbau): Generator<void> {
  if (!bau.anDerBahn || !bau.kennt(istWohnort)) return;
  for (const gewann of gewanneDer(bau)) {
    yield;
    jedeZelle(bau, gewann, (x, z, a, b) => {
      // Infinity lets cells outside settlements fail the next test without measuring the distance
      // to the track.
      const gleisM = istWohnort(bau.klasse(x, z)) ? bau.gleisM(x, z) : Infinity;
      if (gleisM >= STADTPLATZ_M) return;
      const { gewann: hier, zurGrenze } = bau.parzelle(x, z);
      // A cell whose centre already lies in the next Gewann is still used if the border is less
      // than half a garden's depth away. `frei` then limits it to the part on its own side.
      if (!gleichesGewann(hier, gewann) && zurGrenze >= GARTEN.tiefM / 2) return;
      new Garten(bau, gewann, a, b, gleisM, zurGrenze).bestelle();
    });
  }
}
