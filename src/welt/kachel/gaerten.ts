// Die Gärten an der Bahn: Beete, Blumen, Obstbäume, Hecken und Zäune. Sie sind der Vordergrund jedes Ortes.
import { KACHEL_M } from "../../zeichnen/natur/landschaft/weltmasse";
import type { Punkt } from "../gegend/projektion";
import { GEWANN_M, type Gewann, gewannVon } from "../land/felder";
import { GARTEN, gartenart, gartenlos } from "../land/gaerten";
import { istWohnort, LANDKLASSE } from "../land/landklassen";
import { eines } from "../los";
import { type Kachelbau, ortsZufall, SALZ } from "./kachelbau";
import { GESPIEGELT, WIE_GEMALT, ZAUN } from "./kacheldaten";
import { horst, setzeBodenbewuchs, setzeGehoelz, unterDemBlickM, VORDERGRUND_M } from "./pflanzen";
import { SAATREIHE_M } from "./saat";
import { istFrei, zieheZaun } from "./zaun";

const AB_GLEIS_M = 10;
const GEMUESE = ["kraut", "kartoffel", "rueben", "ackerbohne", "zichorie", "klee", "mais"];
const IM_GARTEN = ["baeuerin", "kind", "bauer", "dame", "kind"];
const IM_HOF = ["handkarren", "faesser", "pumpe", "faesser", "bank", "fuhrwerk:0", "fuhrwerk:1"];

class Garten {
  private readonly zufall: () => number;

  constructor(
    private readonly bau: Kachelbau,
    private readonly gewann: Gewann,
    private readonly a: number,
    private readonly b: number,
    private readonly gleisM: number,
  ) {
    this.zufall = ortsZufall(...this.punkt(0.5, 0.5), SALZ.saum);
  }

  /** `u` und `v` laufen von 0 bis 1 über den Garten. */
  private punkt(u: number, v: number): Punkt {
    return imGewann(this.gewann, this.a + u, this.b + v);
  }

  private readonly frei = (x: number, z: number): boolean => {
    const { bau, gewann } = this;
    const { ci, cj } = bau.parzelle(x, z).gewann;
    return ci === gewann.ci && cj === gewann.cj && istWohnort(bau.klasse(x, z)) && istFrei(bau, x, z, AB_GLEIS_M);
  };

  private an(u: number, v: number, tu: (x: number, z: number) => void): void {
    const [x, z] = this.punkt(u, v);
    if (this.frei(x, z)) tu(x, z);
  }

  private irgendwo(anteil: number, tu: (x: number, z: number) => void): void {
    const { zufall } = this;
    if (zufall() < anteil) this.an(0.15 + 0.7 * zufall(), 0.15 + 0.7 * zufall(), tu);
  }

  bestelle(): void {
    const { bau, gewann, a, b } = this;
    const art = gartenart(gartenlos(gewann.ci, gewann.cj, a, b), bau.welt.stadtGrad(...this.punkt(0.5, 0.5)));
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
    const bilder = GEMUESE.flatMap((frucht) => bau.bilder.frucht(frucht) ?? []);
    const reihen = GARTEN.tiefM / GARTEN.reiheM;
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
      this.an(zufall(), 0.04 + 0.06 * zufall(), (x, z) =>
        setzeBodenbewuchs(bau, x, z, gleisM, LANDKLASSE.ort, horst(0.9)),
      );
    }
  }

  private pflanzeObst(): void {
    const { bau, gleisM } = this;
    const hoechstensM = unterDemBlickM(gleisM);
    this.irgendwo(gleisM > 20 ? 0.7 : 0, (x, z) => setzeGehoelz(bau, false, x, z, 1, "obstgarten", hoechstensM));
    this.irgendwo(0.6, (x, z) => setzeGehoelz(bau, true, x, z, 1, "dorf", 2.1));
    this.irgendwo(0.2, (x, z) => bau.stelleArt("ding:bank", x, z));
    this.irgendwo(0.06, (x, z) => bau.stelleArt("tier:ziege:", x, z));
    for (let n = 0; n < 10; n++)
      this.irgendwo(1, (x, z) => setzeBodenbewuchs(bau, x, z, gleisM, LANDKLASSE.ort, horst(0.5)));
    this.pflanzeBlumen(6);
  }

  private fuelleHof(): void {
    const { bau, zufall } = this;
    this.irgendwo(0.7, (x, z) => bau.stelleArt("ding:" + eines(IM_HOF, zufall()), x, z));
    const huehner = zufall() < 0.35 ? 0.8 : 0;
    for (let n = 0; n < 5; n++) this.irgendwo(huehner, (x, z) => bau.stelleArt("tier:huhn:", x, z));
  }

  private friedeEin(u: number, v: number): void {
    const { bau, zufall } = this;
    const los = zufall();
    if (los < 0.5) zieheZaun(bau, this.punkt(0, 0), this.punkt(u, v), ZAUN.latten, this.frei);
    else if (los < 0.68) {
      for (let t = 0; t < 1; t += 0.125) {
        this.an(u * t, v * t, (x, z) => setzeGehoelz(bau, true, x, z, 1, "stadt", 1.4 + 0.5 * zufall()));
      }
    }
  }
}

function imGewann({ sx, sz, cos, sin }: Gewann, a: number, b: number): Punkt {
  const [laengs, quer] = [a * GARTEN.langM, b * GARTEN.tiefM];
  return [sx + cos * laengs - sin * quer, sz + sin * laengs + cos * quer];
}

function bestelleGewann(bau: Kachelbau, gewann: Gewann): void {
  const [laengs, quer] = [Math.ceil(GEWANN_M / GARTEN.langM), Math.ceil(GEWANN_M / GARTEN.tiefM)];
  for (let a = -laengs; a < laengs; a++) {
    for (let b = -quer; b < quer; b++) {
      const u = (a + 0.5) * GARTEN.langM;
      const v = (b + 0.5) * GARTEN.tiefM;
      const x = gewann.sx + gewann.cos * u - gewann.sin * v;
      const z = gewann.sz + gewann.sin * u + gewann.cos * v;
      if (!bau.drin(x, z) || !istWohnort(bau.klasse(x, z))) continue;
      const gleisM = bau.gleisM(x, z);
      if (gleisM >= VORDERGRUND_M) continue;
      const { gewann: hier, zurGrenze } = bau.parzelle(x, z);
      const eigen = hier.ci === gewann.ci && hier.cj === gewann.cj;
      if (eigen || zurGrenze < GARTEN.tiefM / 2) new Garten(bau, gewann, a, b, gleisM).bestelle();
    }
  }
}

export function* bestelleGaerten(bau: Kachelbau): Generator<void> {
  if (!bau.anDerBahn || !bau.kennt(istWohnort)) return;
  const zelle = (m: number) => Math.floor(m / GEWANN_M);
  for (let ci = zelle(bau.x0) - 1; ci <= zelle(bau.x0 + KACHEL_M) + 1; ci++) {
    yield;
    for (let cj = zelle(bau.z0) - 1; cj <= zelle(bau.z0 + KACHEL_M) + 1; cj++) {
      bestelleGewann(bau, gewannVon(ci, cj, bau.richtung));
    }
  }
}
