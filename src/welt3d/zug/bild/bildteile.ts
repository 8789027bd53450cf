// Die zerlegte Karte des eigenen Zuges: Räder drehen sich, Stangen laufen, Fahrgäste kommen und gehen.
import { DoubleSide, Group, MathUtils, Matrix4, type Mesh } from "three";
import { ZEICHEN_EINHEITEN_JE_METER as JE_METER, type Punkt } from "../../../zeichnen/fahrzeug/formen.ts";
import type { Lokmasse } from "../../../zeichnen/lok/masse/typen.ts";
import { gestaenge, kuppelVersatz } from "../../../zeichnen/lok/steuerung/gestaenge.ts";
import type { Abbildung, Kasten } from "../../../zeichnen/svg/abbildung.ts";
import { vermesseSvg } from "../../../zeichnen/svg/svgKasten.ts";
import { imRang, maleFlaeche, maleTextur, neueFlaeche } from "./bildflaeche.ts";
import { maleFensterlicht } from "./fensterlicht.ts";
import type { Zeichner } from "./zeichner.ts";
import { type Bildteil, type Zerlegung, zerlegeSvg } from "./zerlegeSvg.ts";

export const KARTE_PX = 384;

interface Stueck {
  plan: Bildteil;
  mesh: Mesh;
  /** vom Viereck in die Zeichnung des Teils, und von seinem Platz in der Zeichnung auf die Karte */
  ausViereck: Matrix4;
  aufKarte: Matrix4;
}

/**
 * `bewege` leaves its result here, and the caller must use it before the next part is moved.
 */
const bewegung = new Matrix4();
const streckung = new Matrix4();

const alsMatrix = ([a, b, c, d, e, f]: Abbildung) => new Matrix4().set(a, c, 0, e, b, d, 0, f, 0, 0, 1, 0, 0, 0, 0, 1);
/**
 * The quad counts y upwards, the drawing downwards, hence the minus. For a box from -400 with
 * height 420 the upper edge 0.5 becomes -210 - 190 = -400.
 */
const vomViereck = ({ x, y, width, height }: Kasten) =>
  alsMatrix([width, 0, 0, -height, x + width / 2, y + height / 2]);
/**
 * Distance in drawing units through the radius gives radians; 2πr units make one full turn.
 */
const radwinkel = (wegM: number, r: number) => (-wegM * JE_METER) / r;

/** Ohne seine Bolzen bleibt ein Teil, wo es zuletzt stand. */
function bewege(
  plan: Bildteil,
  wegM: number,
  punkte: Record<string, Punkt | undefined>,
  kuppel: Punkt | null,
): boolean {
  if (plan.art === "rad") bewegung.makeRotationZ(radwinkel(wegM, plan.r));
  else if (plan.art === "kuppel" && kuppel) bewegung.makeTranslation(kuppel.x, kuppel.y, 0);
  else if ("bolzen" in plan) {
    const von = punkte[plan.bolzen[0]];
    if (!von) return false;
    // A schub, or a part whose second bolt is missing, gets the first bolt twice. The angle is
    // then 0, and it is shifted without turning.
    const bis = (plan.art !== "schub" && punkte[plan.bolzen[1]]) || von;
    bewegung.makeRotationZ(Math.atan2(bis.y - von.y, bis.x - von.x)).setPosition(von.x, von.y, 0);
    if (plan.art === "linie") {
      // Only a linie changes its length: drawn 40 long with its bolts 50 apart, it is stretched to
      // 1.25 along itself.
      bewegung.multiply(streckung.makeScale(Math.hypot(bis.x - von.x, bis.y - von.y) / plan.laenge, 1, 1));
    }
  } else return false;
  return true;
}

const OHNE_GESTAENGE = {};

/**
 * Each part runs through a chain of matrices: from the quad into its drawing, through its
 * movement, then onto the card. `male` must have laid the parts before `bewege` can reach them.
 */
export class Bildteile {
  readonly gruppe = new Group();
  readonly plaetze: number;
  private readonly stuecke: Stueck[] = [];
  private readonly zerlegung: Zerlegung;
  private licht: ReturnType<typeof neueFlaeche> | undefined;
  private lichtFuer = -1;
  private maltLicht = false;

  constructor(
    private readonly zeichner: Zeichner,
    private readonly kasten: Kasten,
    /** nur bei der Lok */
    private readonly lokmasse: Lokmasse | null,
  ) {
    this.zerlegung = zerlegeSvg(zeichner.zeichne(1), lokmasse !== null);
    this.plaetze = this.zerlegung.teile.filter(({ art }) => art === "gast").length;
  }

  async male(verworfen: () => boolean): Promise<void> {
    const { kasten, zerlegung } = this;
    const hinten = zerlegeSvg(this.zeichner.zeichne(-1), this.lokmasse !== null).teile;
    // Front and back are matched by their place in the list. If the counts differ, that is
    // meaningless, and the back shows the front's drawing instead.
    const passt = hinten.length === zerlegung.teile.length;
    for (const [rang, plan] of zerlegung.teile.entries()) {
      if (verworfen()) return;
      const rueckseite = passt ? hinten[rang].text : plan.text;
      // One frame around both drawings, so the two sides fit the same quad and the same matrix.
      const rahmen = vermesseSvg(plan.text + rueckseite);
      // Keeps the sharpness of the whole card: a part half as high as the box gets 192 pixels. The
      // limits hold for tiny and huge parts.
      const px = MathUtils.clamp(Math.round((KARTE_PX * rahmen.height) / kasten.height), 4, 2048);
      // A part that cannot be painted is left out; the others go on.
      const mesh = await maleFlaeche(plan.text, rueckseite, rahmen, px, rang).catch(() => null);
      if (!mesh) continue;
      const ausViereck = vomViereck(rahmen);
      // Matrices work from right to left: `plan.m` first sets the part into the whole drawing,
      // then the inverse takes it to the card's unit quad.
      const aufKarte = vomViereck(kasten).invert().multiply(alsMatrix(plan.m));
      // The matrix is set by hand; otherwise three would rebuild it from position, rotation and
      // scale.
      mesh.matrixAutoUpdate = false;
      mesh.matrix.multiplyMatrices(aufKarte, ausViereck);
      this.gruppe.add(mesh);
      this.stuecke.push({ plan, mesh, ausViereck, aufKarte });
    }
    if (this.lokmasse || zerlegung.fenster.length === 0) return;
    // The parts hold the ranks from 0 to length - 1, so the light lies over all of them.
    const rang = zerlegung.teile.length + 1;
    this.licht = neueFlaeche({ transparent: true, depthWrite: false, side: DoubleSide, ...imRang(rang) }, true);
    this.gruppe.add(Object.assign(this.licht, { renderOrder: rang, visible: false }));
  }

  bewege(wegM: number): void {
    const { lokmasse } = this;
    // Without a driving wheel radius there are no bolts: wheels still turn, rods stay where they
    // were.
    const punkte = lokmasse?.treibradR ? gestaenge(radwinkel(wegM, lokmasse.treibradR), lokmasse) : null;
    const kuppel = lokmasse && punkte?.kurbelzapfen ? kuppelVersatz(punkte, lokmasse) : null;
    for (const { plan, mesh, ausViereck, aufKarte } of this.stuecke) {
      if (!bewege(plan, wegM, punkte ?? OHNE_GESTAENGE, kuppel)) continue;
      mesh.matrix.multiplyMatrices(aufKarte, bewegung).multiply(ausViereck);
      // With `matrixAutoUpdate` off, three does not notice the new matrix by itself.
      mesh.matrixWorldNeedsUpdate = true;
    }
  }

  zeigeGaeste(gaeste: number, lichtAn: boolean): void {
    // With 3 guests the places 0, 1 and 2 are shown.
    for (const { plan, mesh } of this.stuecke) if (plan.art === "gast") mesh.visible = plan.platz < gaeste;
    const { licht } = this;
    if (!licht) return;
    licht.visible = lichtAn && licht.material.map !== null;
    // Only one light is painted at a time. If the number changes meanwhile, it differs from
    // `lichtFuer`, and the next call after the painting starts a new one.
    if (lichtAn && gaeste !== this.lichtFuer && !this.maltLicht) void this.maleLicht(licht.material, gaeste);
  }

  private async maleLicht(stoff: ReturnType<typeof neueFlaeche>["material"], gaeste: number): Promise<void> {
    this.maltLicht = true;
    this.lichtFuer = gaeste;
    const bild = await maleTextur(maleFensterlicht(this.zerlegung, gaeste), this.kasten, KARTE_PX).catch(() => null);
    // The old texture stays in use until the new picture is ready and is released only then. If
    // painting fails, `map` becomes null and `zeigeGaeste` keeps the light hidden.
    stoff.map?.dispose();
    Object.assign(stoff, { map: bild, needsUpdate: true });
    this.maltLicht = false;
  }
}
