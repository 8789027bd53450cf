// Ein Fahrzeug als Karte auf dem Gleis. Gemalt wird sie nur, wenn kein Modell das Fahrzeug zeigt.
import { type Material, Mesh } from "three";
import { ZEICHEN_EINHEITEN_JE_METER as JE_METER } from "../../../zeichnen/fahrzeug/formen.ts";
import { HAKEN_VOR } from "../../../zeichnen/fahrzeug/kupplung.ts";
import { masseFuer } from "../../../zeichnen/lok/masse/lokmasse.ts";
import type { Kasten } from "../../../zeichnen/svg/abbildung.ts";
import { vermesseSvg } from "../../../zeichnen/svg/svgKasten.ts";
import { bohleFuer } from "../../../zeichnen/wagen/zugmasse.ts";
import type { Fahrzeugplatz } from "../../../zeichnen/zug/zugliste.ts";
import { entsorgeObjekt } from "../../entsorgen.ts";
import { jederStoff } from "../../licht/shaderbibliothek.ts";
import type { ZugTeil3d } from "../verband/zugverband.ts";
import { maleFlaeche, VIERECK } from "./bildflaeche.ts";
import { type Fahrzeugmass, vermesseFahrzeugbild } from "./bildmass.ts";
import { Bildteile, KARTE_PX } from "./bildteile.ts";
import { Bildvorrat } from "./bildvorrat.ts";
import type { Zeichner } from "./zeichner.ts";

/**
 * Cards with the same key share one measurement, so `mass` is to be read and not changed. The key
 * must differ wherever box or wheels differ.
 */
export const gemesseneBilder = new Bildvorrat<{ kasten: Kasten; mass: Fahrzeugmass }>();

/**
 * Measuring happens at construction, painting only in `male`. `zerlege` then swaps the whole card
 * for movable parts and does nothing before `male` has finished. After `entsorge`, `verworfen`
 * tells jobs still running to hang nothing more into the mesh.
 */
export class Bildkarte implements ZugTeil3d {
  /** trägt nur die Lage; was zu sehen ist, hängt an ihm */
  readonly mesh = Object.assign(new Mesh(VIERECK), { visible: false });
  readonly laengeM: number;
  readonly hoeheM: number;
  readonly ay: number;
  readonly cx: number;
  readonly ruheM: number;
  readonly haken: readonly [number, number];
  readonly kuppelt: boolean;
  readonly mass: Fahrzeugmass;
  mitteM = 0;
  ohneBild = true;
  teile: Bildteile | null = null;
  private readonly kasten: Kasten;
  private ganz: Mesh | undefined;
  private verworfen = false;
  private deck = 1;

  constructor(
    private readonly typ: string,
    private readonly platz: Fahrzeugplatz,
    private readonly zeichner: Zeichner,
  ) {
    const { kasten, mass } = gemesseneBilder.hole(zeichner.schluessel, () => {
      const markup = zeichner.zeichne(1);
      return { kasten: vermesseSvg(markup), mass: vermesseFahrzeugbild(markup) };
    });
    const bohlen = bohleFuer(platz.art, typ, platz.gut);
    this.kasten = kasten;
    this.mass = mass;
    this.laengeM = kasten.width / JE_METER;
    this.hoeheM = kasten.height / JE_METER;
    // The share of the height below the rail. A box from y = -400 with height 420 reaches 20 units
    // below it: 20 / 420, about 0.048.
    this.ay = (kasten.y + kasten.height) / kasten.height;
    this.cx = kasten.x + kasten.width / 2;
    // The box may stick out unevenly. With 1000 `einheiten` and a box from -20 to 1040, `cx` is
    // 510, so the card's middle lies 10 units further back than the vehicle's.
    this.ruheM = this.mitteM = platz.mitteM - (this.cx - platz.einheiten / 2) / JE_METER;
    this.haken = [bohlen.vorn - HAKEN_VOR, bohlen.hinten + HAKEN_VOR];
    this.kuppelt = zeichner.kuppelt;
    this.mesh.rotation.order = "YXZ";
    // No camera draws the carrier itself. Its children have their own layers and stay drawable,
    // while `visible` on the carrier still switches them all.
    this.mesh.layers.disableAll();
  }

  async male(): Promise<void> {
    if (!this.ohneBild) return;
    this.ohneBild = false;
    this.ganz = await maleFlaeche(this.zeichner.zeichne(1), this.zeichner.zeichne(-1), this.kasten, KARTE_PX);
    if (!this.verworfen) this.mesh.add(this.ganz);
    // Fresh stoffe are opaque, so the remembered value must say so; otherwise `blendeEin` could
    // skip a value it still has to apply.
    this.deck = 1;
  }

  /** Die ganze Karte bleibt stehen, bis alle ihre Teile gemalt sind. */
  async zerlege(): Promise<void> {
    const { ganz } = this;
    if (!ganz || this.verworfen) return;
    // Cleared before the waiting, so a second call turns back above. The card itself still hangs
    // in the mesh and stays if no part succeeds.
    this.ganz = undefined;
    const teile = new Bildteile(this.zeichner, this.kasten, this.platz.art === "lok" ? masseFuer(this.typ) : null);
    await teile.male(() => this.verworfen);
    if (this.verworfen || teile.gruppe.children.length === 0) return;
    entsorgeObjekt(ganz);
    this.mesh.add(teile.gruppe);
    this.teile = teile;
  }

  blendeEin(deck: number): void {
    if (deck === this.deck) return;
    this.deck = deck;
    const blende = (stoff: Material) => {
      // Has to be compared before the assignment below. Only a change between opaque and
      // transparent needs a new program; opacity alone does not.
      stoff.needsUpdate = stoff.transparent !== deck < 1;
      // The limit sinks with the opacity, or a half-faded card would vanish at once: at 0.4 it is
      // 0.2, just what a pixel of alpha 0.5 still reaches. The floor of 0.02 keeps it above 0, so
      // the alpha test stays switched on.
      Object.assign(stoff, { opacity: deck, transparent: deck < 1, alphaTest: 0.5 * Math.max(0.02, deck) });
    };
    for (const flaeche of this.mesh.children) jederStoff(flaeche, blende);
  }

  entsorge(): void {
    this.verworfen = true;
    entsorgeObjekt(this.mesh);
  }
}
