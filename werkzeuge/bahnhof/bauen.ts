// Macht aus einem Entwurf einen Körper: Wände mit Fenstern ringsum, Dächer, Vordach, Uhr. Die Mitte des Baus liegt bei
// x = 0, die Vorderwand bei z = 0 und schaut nach +z zum Gleis; y = 0 ist der Bahnsteig.
import { type Bahnhofsgroesse, type Bahnhofsland, breiteVon } from "../../src/bauten/bahnhofsbauten.ts";
import { FELDNAMEN, type Feldname } from "./farbtafel.ts";
import { baukoerperVon } from "./koerper.ts";
import type { Baukoerper, Bauteil, Dach, Fensterreihe, Krone, Oeffnung, Stock, Wandart } from "./koerpertypen.ts";
import { Flaechennetz, type Punkt3, Wandflaeche } from "./netz.ts";

/**
 * Turns the data from baukoerperVon into one mesh. A Baumeister serves one station: baue() hands
 * each part to teil(), which stacks its storeys as boxes and lays windows, doors and beams on
 * their outer faces, then adds ornament and roof on top; crowns, clock, canopy and platform slab
 * follow. All of it goes into the shared netz, while nachbarn holds the parts so that covered side
 * walls can be skipped. Two kinds of coordinates meet here: wall coordinates u and v, counted from
 * a wall's own left edge and from platform height, and world coordinates in metres.
 */
const TIEFE_M: Readonly<Record<Bahnhofsgroesse, number>> = { haltestelle: 4, klein: 9, mittel: 12, gross: 20 };
/** So tief steht der Bau im Boden, damit er auch am Hang nicht schwebt. */
const GRUND_M = 4.5;
const STEIG_VOR_M = 1.6;
/**
 * Sill height above the storey floor, used when a window row gives no v of its own.
 */
const BRUESTUNG_M = 0.9;
const VORDACH_M = 2.9;

const WANDFELD: Readonly<Record<Wandart, Feldname>> = {
  putz: "p_wand",
  quader: "q_quader",
  klinker: "k_klinker",
  fachwerk: "p_gefach",
  bretter: "b_bretter",
  sandstein: "q_sandstein",
  steinquader: "q_stein",
};
const DACHFELD = { ziegel: "dz_ziegel", schiefer: "ds_schiefer", hohl: "dh_hohl", stein: "stein" } as const;

/**
 * The mesh stores a field as its position in FELDNAMEN; the Feldname type keeps misspelt names
 * out, which indexOf would answer with -1.
 */
const feld = (name: Feldname) => FELDNAMEN.indexOf(name);

interface Kasten {
  x0: number;
  x1: number;
  z0: number;
  z1: number;
}

class Baumeister {
  readonly netz = new Flaechennetz();
  /**
   * Stays empty until baue() fills it. Calling teil() before that would make frei() report each
   * side wall as uncovered.
   */
  private nachbarn: readonly Bauteil[] = [];

  constructor(
    private readonly land: Bahnhofsland,
    private readonly groesse: Bahnhofsgroesse,
  ) {}

  /**
   * Order is front, back, right, left, and callers rely on it: index 0 is the front, 2 the right
   * side, above 1 a side wall. Each wall starts at its left corner as seen from outside, so on the
   * back wall u runs against x.
   */
  private waende({ x0, x1, z0, z1 }: Kasten): [wand: Wandflaeche, breite: number][] {
    const { netz } = this;
    return [
      [new Wandflaeche(netz, x0, z1, 1, 0), x1 - x0],
      [new Wandflaeche(netz, x1, z0, -1, 0), x1 - x0],
      [new Wandflaeche(netz, x1, z1, 0, -1), z1 - z0],
      [new Wandflaeche(netz, x0, z0, 0, 1), z1 - z0],
    ];
  }

  /**
   * Here mitte is the centre of the window, unlike the left edge that oeffnung() takes. The layers
   * step outwards, frame 0.06, shutters 0.09, glass 0.1, bars 0.13; equal values would put faces
   * into the same plane.
   */
  private fenster(wand: Wandflaeche, mitte: number, unten: number, reihe: Fensterreihe): void {
    const { w, h, art, laden, haube } = reihe;
    const rahmen = feld(art === "stich" ? "ziegelband" : art ? "stein" : "rahmen");
    const [u0, u1, v1] = [mitte - w / 2, mitte + w / 2, unten + h];
    // Rise of the arch inside h, not on top of it. A round window of 1.4 m rises 0.7 m, a "stich"
    // one of the same width 0.224 m, and a straight one 0.
    const stich = art === "rund" ? w / 2 : art === "stich" ? w * 0.16 : 0;
    const teile = w > 3 ? 12 : art === "rund" ? 6 : 3;
    if (laden) {
      wand.rechteck(feld("laden"), u0 - w * 0.5, u0 - 0.04, unten, v1, 0.09);
      wand.rechteck(feld("laden"), u1 + 0.04, u1 + w * 0.5, unten, v1, 0.09);
    }
    const r = w > 3 ? 0.5 : 0.2;
    // The frame is r wider on both sides. For a round window the rise grows by the same r, so the
    // outer edge stays a half circle: width 1.4 and r 0.2 give an outer width of 1.8 and a rise of
    // 0.9.
    if (stich)
      wand.bogen(rahmen, u0 - r, u1 + r, unten - 0.1, v1 + r, 0.06, stich + r * (art === "rund" ? 1 : 0.3), teile);
    else wand.rechteck(rahmen, u0 - r, u1 + r, unten - 0.1, v1 + r, 0.06);
    wand.leiste(rahmen, u0 - r - 0.08, u1 + r + 0.08, unten - 0.2, unten - 0.04, 0.2);
    const glas = feld(w > 3 ? "glas_halle" : "glas_fenster");
    // Der Rahmen scheint als Kreuz zwischen den Scheiben durch.
    if (w > 3) {
      wand.bogen(glas, u0, u1, unten, v1, 0.1, stich, teile);
      for (let k = 1; k < 4; k++) {
        const u = u0 + (w * k) / 4;
        // Each bar ends just under the arch. With w = 4 and a round head, stich is 2 and the first
        // bar stands 1 m off centre, so it reaches 0.98 * √3 ≈ 1.7 m above the springing line.
        // Math.max catches flat arches, where the root would turn negative, and the bar then ends
        // at the springing line.
        const hoch = v1 - stich + Math.sqrt(Math.max(0, stich ** 2 - (u - mitte) ** 2)) * 0.98;
        wand.rechteck(rahmen, u - 0.07, u + 0.07, unten, hoch, 0.13);
      }
      wand.rechteck(rahmen, u0, u1, v1 - stich - 0.08, v1 - stich + 0.08, 0.13);
    } else {
      // Height of the crossbar. In a straight window of h = 2 it lies 1.36 m above the sill, so
      // the lower panes end at 1.31 and the upper one starts at 1.41. In an arched window it moves
      // up to just below the springing line, so the curve belongs to the upper pane alone.
      const quer = unten + (h - stich) * (stich ? 0.98 : 0.68);
      // All panes of one window are laid inside a single einFenster call, so the mesh receives
      // them as one group.
      this.netz.einFenster(() => {
        wand.rechteck(glas, u0, mitte - 0.05, unten, quer - 0.05, 0.1);
        wand.rechteck(glas, mitte + 0.05, u1, unten, quer - 0.05, 0.1);
        if (stich) wand.bogen(glas, u0, u1, quer + 0.05, v1, 0.1, stich - 0.05, teile);
        else wand.rechteck(glas, u0, u1, quer + 0.05, v1, 0.1);
      });
    }
    // Any haube gets the ledge; only "dreieck" and "bogen" put a gable or an arch on top of it.
    if (!haube) return;
    const [a, b, y] = [u0 - 0.4, u1 + 0.4, v1 + 0.32];
    wand.leiste(rahmen, a, b, y, y + 0.16, 0.32);
    if (haube === "dreieck") wand.vieleck(rahmen, 0.22, [a, y + 0.16], [b, y + 0.16], [mitte, y + 0.16 + w * 0.34]);
    else if (haube === "bogen") wand.bogen(rahmen, a, b, y + 0.16, y + 0.16 + w * 0.3, 0.22, w * 0.3, 5);
  }

  /**
   * u is the left edge and v the height above the storey floor. "offen" and "tor" return early;
   * what remains is a double door with a light above it.
   */
  private oeffnung(wand: Wandflaeche, { u, w, h, v = 0, art = "tuer" }: Oeffnung, boden: number): void {
    const [u1, unten, oben] = [u + w, boden + v, boden + v + h];
    if (art === "offen") {
      wand.rechteck(feld("h_halle"), u, u1, unten, oben, 0.05);
      for (const [a, b, c, d] of [
        [u - 0.12, u + 0.06, unten, oben],
        [u1 - 0.06, u1 + 0.12, unten, oben],
        [u - 0.12, u1 + 0.12, oben - 0.08, oben + 0.14],
        [u + 0.4, u1 - 0.4, unten + 0.42, unten + 0.54],
      ])
        wand.leiste(feld("h_holz"), a, b, c, d, 0.14);
      return;
    }
    const rund = art === "rund";
    const rahmen = feld(art === "tor" ? "h_balken" : "stein");
    if (rund) wand.bogen(rahmen, u - 0.28, u1 + 0.28, unten, oben + 0.28, 0.07, w / 2 + 0.28, 8);
    else wand.rechteck(rahmen, u - 0.18, u1 + 0.18, unten, oben + 0.18, 0.07);
    if (art === "tor") {
      wand.rechteck(feld("h_tor"), u, u1, unten, oben, 0.12);
      return;
    }
    // Where the leaves end and the glass begins. A round door 1.6 m wide and 3 m high changes at
    // 2.2 m, exactly where its half circle starts; a straight one keeps 0.7 m for the light.
    const licht = oben - (rund ? w / 2 : 0.7);
    wand.rechteck(feld("h_tor"), u, u + w / 2 - 0.04, unten, licht - 0.06, 0.12);
    wand.rechteck(feld("h_tor"), u + w / 2 + 0.04, u1, unten, licht - 0.06, 0.12);
    if (rund) wand.bogen(feld("glas_fenster"), u, u1, licht + 0.06, oben, 0.12, w / 2 - 0.06, 8);
    else wand.rechteck(feld("glas_fenster"), u, u1, licht + 0.06, oben, 0.12);
  }

  private fachwerk(wand: Wandflaeche, breite: number, v0: number, v1: number): void {
    const balken = feld("h_balken");
    // Bays of about 1.5 m, at least two: a 9 m wall gets six bays and seven posts. The 0.09 inset
    // is half a post, so the outer posts end flush with the wall.
    const n = Math.max(2, Math.round(breite / 1.5));
    for (let k = 0; k <= n; k++) {
      const u = 0.09 + ((breite - 0.18) * k) / n;
      wand.rechteck(balken, u - 0.09, u + 0.09, v0, v1, 0.03);
    }
    for (const v of [v0 + 0.08, (v0 + v1) / 2, v1 - 0.08]) wand.rechteck(balken, 0, breite, v - 0.08, v + 0.08, 0.03);
    const feldbreite = (breite - 0.18) / n;
    for (const [a, b] of [
      [0.09, feldbreite + 0.09],
      [breite - 0.09, breite - 0.09 - feldbreite],
    ]) {
      // The brace in the first bay leans right, the one in the last bay leans left. Mirroring
      // turns the order of the corners round, so the right one is reversed to face outwards too.
      // It lies at 0.035, just in front of posts and rails at 0.03.
      const hin = a < b ? 0.16 : -0.16;
      const ecken: [number, number][] = [
        [a, v0],
        [a + hin, v0],
        [b, v1],
        [b - hin, v1],
      ];
      wand.vieleck(balken, 0.035, ...(hin > 0 ? ecken : ecken.reverse()));
    }
  }

  private stockwerk(wand: Wandflaeche, breite: number, boden: number, stock: Stock, vorn: boolean, ganz: number): void {
    const { h, fenster, tuer, tore = [], gurt, gesims } = stock;
    if (stock.wand === "fachwerk") this.fachwerk(wand, breite, boden, boden + h);
    if (gurt) wand.leiste(feld("stein"), -0.12, breite + 0.12, boden - 0.16, boden + 0.12, 0.14);
    if (gesims) wand.leiste(feld("stein"), -0.3, breite + 0.3, boden + h - 0.4, boden + h, 0.34);
    // The front takes all tore as listed. Another wall takes them only if it is as wide as the
    // part, without the "offen" ones, and mirrored because u runs the other way there: a gate at u
    // = 2 with w = 3 on a 12 m wall moves to u = 7.
    for (const tor of vorn ? tore : tore.filter(({ art }) => art !== "offen" && ganz === breite)) {
      this.oeffnung(wand, vorn ? tor : { ...tor, u: breite - tor.u - tor.w }, boden);
    }
    // A tuer hangs on a window axis, so a storey without fenster ends here and gets no door from
    // tuer; gates are already placed by then.
    if (!fenster) return;
    const unten = boden + (fenster.v ?? BRUESTUNG_M);
    let stellen: number[];
    if (breite === ganz) {
      const { n, u } = fenster;
      // With n the windows sit in the middle of equal shares: three on 9 m stand at 1.5, 4.5 and
      // 7.5. Without n the listed centres count, and with neither the wall stays blank.
      stellen = n ? Array.from({ length: n }, (_, k) => (breite * (k + 0.5)) / n) : [...(u ?? [])];
      if (!vorn) stellen = stellen.map((a) => breite - a);
    } else {
      // A wall of another width knows no listed positions, so it fills itself, with at least 3.4 m
      // or 2.2 window widths for each window. 12 m and windows of 1.2 m give three, centred at 2,
      // 6 and 10.
      const n = Math.max(1, Math.floor(breite / Math.max(3.4, fenster.w * 2.2)));
      stellen = Array.from({ length: n }, (_, k) => (breite * (k + 0.5)) / n);
    }
    for (const [k, mitte] of stellen.entries()) {
      // achse is the index of the window that the door replaces on the front; the door stands on
      // the floor, not at sill height. Windows are pushed inwards until half their width fits
      // before the wall's edge.
      if (vorn && tuer?.achse === k) this.oeffnung(wand, { u: mitte - tuer.w / 2, w: tuer.w, h: tuer.h }, boden);
      else this.fenster(wand, Math.min(breite - fenster.w / 2, Math.max(fenster.w / 2, mitte)), unten, fenster);
    }
  }

  private satteldach(k: Kasten, y: number, h: number, ueber: number, dach: number, wand: number, quer: boolean): void {
    const { netz } = this;
    // Gerechnet wird mit dem First längs x; steht der Giebel zum Gleis, tauschen x und z.
    const [a0, a1, b0, b1] = quer ? [k.z0, k.z1, k.x0, k.x1] : [k.x0, k.x1, k.z0, k.z1];
    const p = (a: number, hoch: number, b: number): Punkt3 => (quer ? [b, hoch, a] : [a, hoch, b]);
    // Swapping x and z mirrors the roof, which would turn its faces inwards. Reversing the points
    // undoes that, so the code below can think in one orientation only.
    const f = (welches: number, ...punkte: Punkt3[]) => netz.flaeche(welches, ...(quer ? punkte.reverse() : punkte));
    const m = (b0 + b1) / 2;
    const halb = (b1 - b0) / 2;
    const steil = h / halb;
    // The roof plane runs on past the wall at the same slope, so the eaves lie below y. With a
    // depth of 12, h = 3 and ueber = 0.6 the slope is 0.5 and the eaves end 0.3 lower.
    const tief = y - ueber * steil;
    const [l, r] = [a0 - ueber, a1 + ueber];
    const dick = 0.24;
    // Both slopes come from the same points; s = -1 mirrors them across the ridge and therefore
    // reverses their order. This comes on top of the reversal in f, and for a turned roof the two
    // cancel out.
    for (const s of [1, -1]) {
      const aussen = m + s * (halb + ueber);
      const g = (...punkte: Punkt3[]) => f(dach, ...(s > 0 ? punkte : punkte.reverse()));
      g(p(l, tief, aussen), p(r, tief, aussen), p(r, y + h, m), p(l, y + h, m));
      const rand = (...punkte: Punkt3[]) => f(feld("h_holz"), ...(s > 0 ? punkte : punkte.reverse()));
      rand(p(l, tief - dick, aussen), p(r, tief - dick, aussen), p(r, tief, aussen), p(l, tief, aussen));
      rand(p(l, tief - dick, aussen), p(l, y + h - dick, m), p(r, y + h - dick, m), p(r, tief - dick, aussen));
      rand(p(r, tief - dick, aussen), p(r, y + h - dick, m), p(r, y + h, m), p(r, tief, aussen));
      rand(p(l, tief, aussen), p(l, y + h, m), p(l, y + h - dick, m), p(l, tief - dick, aussen));
    }
    // The gable triangles stop 0.05 short of the ridge so that their tips stay under the roof
    // skin.
    f(wand, p(a1, y, b1), p(a1, y, b0), p(a1, y + h - 0.05, m));
    f(wand, p(a0, y, b0), p(a0, y, b1), p(a0, y + h - 0.05, m));
  }

  private walmdach(k: Kasten, y: number, h: number, ueber: number, dach: number, einzug?: number): void {
    const { netz } = this;
    const [x0, x1, z0, z1] = [k.x0 - ueber, k.x1 + ueber, k.z0 - ueber, k.z1 + ueber];
    // Without einzug the slopes run in until they meet. A 20 by 12 box with ueber 0.5 becomes 21
    // by 13, e is 6.5 and a ridge of 8 m remains; a square base ends in a point. With einzug the
    // roof stops at a flat top.
    const e = einzug ?? Math.min(x1 - x0, z1 - z0) / 2;
    const unten: Punkt3[] = [
      [x0, y, z1],
      [x1, y, z1],
      [x1, y, z0],
      [x0, y, z0],
    ];
    const oben: Punkt3[] = [
      [x0 + e, y + h, z1 - e],
      [x1 - e, y + h, z1 - e],
      [x1 - e, y + h, z0 + e],
      [x0 + e, y + h, z0 + e],
    ];
    for (let i = 0; i < 4; i++) {
      const j = (i + 1) % 4;
      // Where two upper corners fall together, the side is a triangle; a quad there would contain
      // an edge of length zero.
      const gleich = Math.hypot(oben[i][0] - oben[j][0], oben[i][2] - oben[j][2]) < 0.01;
      netz.flaeche(dach, unten[i], unten[j], ...(gleich ? [oben[i]] : [oben[j], oben[i]]));
    }
    if (einzug !== undefined) netz.flaeche(dach, ...oben);
    // The box under the eaves closes the overhang from below. The upper part of a bent roof passes
    // ueber = 0 and gets none.
    if (ueber > 0) netz.quader(feld("h_holz"), x0 + 0.02, x1 - 0.02, y - 0.26, y, z0 + 0.02, z1 - 0.02, true);
  }

  private dach(k: Kasten, y: number, d: Dach, giebel: boolean, wand: number): void {
    const { form, h, ueber = 0 } = d;
    const deckung = feld(DACHFELD[d.deckung]);
    const mitte = (k.z0 + k.z1) / 2;
    // A flat roof returns here, so kamine and gauben in its data have no effect.
    if (form === "flach") {
      this.netz.quader(deckung, k.x0 - 0.25, k.x1 + 0.25, y, y + h, k.z0 - 0.25, k.z1 + 0.25, true);
      return;
    }
    if (form === "walm") this.walmdach(k, y, h, ueber, deckung);
    else if (form === "sattel") this.satteldach(k, y, h, ueber, deckung, wand, giebel);
    else {
      // Bent roof: a steep lower part takes 72 % of the height, a shallower hipped one the rest. A
      // depth of 9 gives an inset of 1.26 m; from about 10.7 m on the limit of 1.5 applies. The
      // upper part stands on the closed flat top of the lower one.
      const steil = Math.min(1.5, (k.z1 - k.z0) * 0.14);
      this.walmdach(k, y, h * 0.72, ueber, deckung, steil);
      const oben = { x0: k.x0 + steil, x1: k.x1 - steil, z0: k.z0 + steil, z1: k.z1 - steil };
      this.walmdach(oben, y + h * 0.72, h * 0.28, 0, deckung);
    }
    for (const u of d.kamine ?? []) {
      // Chimneys start at the eaves and pass through the roof, so they need no cut at any slope.
      // They stand behind the middle line and end 1.1 m above the ridge height; the cap overlaps
      // the shaft by 0.1.
      this.netz.quader(feld("kamin"), k.x0 + u - 0.35, k.x0 + u + 0.35, y, y + h + 1.1, mitte - 1.5, mitte - 0.6);
      this.netz.quader(
        feld("stein"),
        k.x0 + u - 0.45,
        k.x0 + u + 0.45,
        y + h + 1,
        y + h + 1.2,
        mitte - 1.6,
        mitte - 0.5,
        true,
      );
    }
    const breit = d.gaubeW ?? 1.2;
    for (const u of d.gauben ?? []) {
      const x = k.x0 + u;
      // The dormer front stands back from the wall by 7 % of the depth, 0.84 m for 12 m. Its box
      // reaches 1 m below fuss and back to the middle line, so that the slope swallows its lower
      // edge and its rear.
      const [vorn, fuss] = [k.z1 - (k.z1 - k.z0) * 0.07, y + h * 0.16];
      const g = { x0: x - breit / 2 - 0.2, x1: x + breit / 2 + 0.2, z0: mitte, z1: vorn };
      const hoch = 1.7;
      this.netz.quader(feld("stein"), g.x0, g.x1, fuss - 1, fuss + hoch, g.z0, g.z1);
      this.satteldach(g, fuss + hoch, 0.7, 0.15, deckung, feld("stein"), true);
      const wand = new Wandflaeche(this.netz, g.x0, g.z1, 1, 0);
      wand.rechteck(feld("glas_fenster"), 0.25, g.x1 - g.x0 - 0.25, fuss + 0.25, fuss + hoch - 0.1, 0.05);
    }
  }

  /**
   * x is the left edge of the whole building and teil.u counts from there; vorn is the z of the
   * front.
   */
  teil(teil: Bauteil, x: number, vorn: number): void {
    // A negative vorn pulls in the back wall by the same amount. With a depth of 12 and vorn =
    // -0.5 the part reaches from -11.5 to -0.5 and is 11 m deep.
    const hinten = -TIEFE_M[this.groesse] - vorn;
    const k = { x0: x + teil.u, x1: x + teil.u + teil.w, z0: hinten, z1: vorn };
    this.netz.quader(feld("br_sockel"), k.x0 - 0.08, k.x1 + 0.08, -GRUND_M, teil.sockel, k.z0 - 0.08, k.z1 + 0.08);
    let boden = teil.sockel;
    // Keeps the material of the last storey, because the gable triangles of the roof continue that
    // wall.
    let wandfeld = feld("p_wand");
    for (const stock of teil.stock) {
      wandfeld = feld(WANDFELD[stock.wand]);
      this.netz.quader(wandfeld, k.x0, k.x1, boden, boden + stock.h, k.z0, k.z1);
      for (const [nr, [wand, breite]] of this.waende(k).entries()) {
        // Seitenwände hoher Teile stecken in den Nachbarn; Fenster braucht nur, was frei steht.
        if (nr > 1 && !this.frei(teil, nr === 2, boden)) continue;
        this.stockwerk(wand, breite, boden, stock, nr === 0, teil.w);
      }
      boden += stock.h;
    }
    // Ornament and roof need the finished wall height, which boden holds only after the loop over
    // the storeys.
    for (const zier of teil.zier ?? []) this.zier(zier, teil, k, boden);
    if (teil.dach) this.dach(k, boden, teil.dach, teil.seite === "giebel", wandfeld);
  }

  /**
   * Decides storey by storey whether a side wall is visible. A neighbour covers it if its edge
   * lies within 0.1 m and its walls, without the roof, end more than 0.5 m above this floor. A
   * neighbour 4.5 m high covers the storey starting at 0.5, but not the one starting at 4.3.
   */
  private frei(teil: Bauteil, rechts: boolean, boden: number): boolean {
    const rand = rechts ? teil.u + teil.w : teil.u;
    return !this.nachbarn.some((anderer) => {
      const amRand = Math.abs((rechts ? anderer.u : anderer.u + anderer.w) - rand) < 0.1;
      return amRand && anderer.sockel + anderer.stock.reduce((h, s) => h + s.h, 0) > boden + 0.5;
    });
  }

  private zier(zier: NonNullable<Bauteil["zier"]>[number], teil: Bauteil, k: Kasten, oben: number): void {
    const wand = new Wandflaeche(this.netz, k.x0, k.z1, 1, 0);
    if (zier.art === "lisenen") {
      const w = teil.w > 20 ? 0.9 : 0.5;
      for (const u of zier.u) wand.leiste(feld("stein"), u, Math.min(u + w, teil.w), teil.sockel, oben - 0.05, 0.16);
    } else if (zier.art === "ecken") {
      const stoff = feld(zier.stoff === "stein" ? "stein" : "ziegelband");
      // Blocks of 0.45 m with gaps of 0.35 m. The loop stops early enough that the last block does
      // not stick out above the wall. Both ends of all four walls get one at the same height, so
      // the blocks meet around each corner.
      for (let v = teil.sockel; v < oben - 0.45; v += 0.8) {
        for (const [nr, [seite, breite]] of this.waende(k).entries()) {
          const w = nr < 2 ? 0.6 : 0.4;
          seite.rechteck(stoff, 0, w, v, v + 0.45, 0.04);
          seite.rechteck(stoff, breite - w, breite, v, v + 0.45, 0.04);
        }
      }
    } else if (zier.art === "arkaden") {
      // h is the height above the platform, not above the plinth, while the arches start at
      // teil.sockel. Without von and bis they share the full width of the part.
      const { n, w, h, von = 0, bis = teil.w } = zier;
      for (let i = 0; i < n; i++) {
        const m = von + ((bis - von) * (i + 0.5)) / n;
        wand.bogen(feld("stein"), m - w / 2 - 0.35, m + w / 2 + 0.35, teil.sockel, h + 0.35, 0.08, w / 2 + 0.35, 8);
        wand.bogen(feld("h_halle"), m - w / 2, m + w / 2, teil.sockel, h, 0.12, w / 2, 8);
      }
    } else if (zier.art === "zwerch") {
      // The cross gable stands 0.25 m in front of the wall and starts 1.1 m below its top, so no
      // gap opens at the eaves; to the rear it ends at the middle line.
      const g = { x0: k.x0 + zier.u, x1: k.x0 + zier.u + zier.w, z0: (k.z0 + k.z1) / 2, z1: k.z1 + 0.25 };
      this.netz.quader(feld("p_wand"), g.x0, g.x1, oben - 1.1, oben + zier.h, g.z0, g.z1);
      this.satteldach(g, oben + zier.h, 1.7, 0.5, feld("dz_ziegel"), feld("b_bretter"), true);
    } else {
      // For this ornament u is the centre, not the left edge. The turret sinks 0.6 m below the
      // height of the roof so that it does not float above the slopes.
      const m = k.x0 + zier.u;
      const z = (k.z0 + k.z1) / 2;
      const fuss = oben + (teil.dach?.h ?? 0) - 0.6;
      const r = zier.w / 2;
      this.netz.quader(feld("b_bretter"), m - r, m + r, fuss, fuss + zier.h, z - r, z + r);
      this.walmdach(
        { x0: m - r, x1: m + r, z0: z - r, z1: z + r },
        fuss + zier.h,
        zier.spitze,
        0.2,
        feld("ds_schiefer"),
      );
    }
  }

  private uhr([x, y, r]: readonly [number, number, number], links: number, z: number): void {
    const wand = new Wandflaeche(this.netz, links, z, 1, 0);
    const scheibe = (was: Feldname, radius: number, aus: number) =>
      wand.vieleck(
        feld(was),
        aus,
        ...Array.from({ length: 16 }, (_, k): [number, number] => {
          const w = (k * Math.PI) / 8;
          return [x + radius * Math.cos(w), y + radius * Math.sin(w)];
        }),
      );
    scheibe("uhrrand", r * 1.14, 0.3);
    scheibe("uhr", r, 0.34);
    for (const [dx, dy, dick] of [
      [0.48, 0.2, 0.11],
      [-0.3, 0.66, 0.08],
    ]) {
      // (qx, qy) stands at right angles to the hand and is half its thickness, so each hand
      // becomes a thin rectangle from the centre outwards. All lengths scale with r.
      const l = Math.hypot(dx, dy);
      const [qx, qy] = [(-dy / l) * dick * r * 0.6, (dx / l) * dick * r * 0.6];
      wand.vieleck(
        feld("u_zeiger"),
        0.37,
        [x - qx, y - qy],
        [x + dx * r - qx, y + dy * r - qy],
        [x + dx * r + qx, y + dy * r + qy],
        [x + qx, y + qy],
      );
    }
  }

  private krone(krone: Krone, links: number, z: number): void {
    const { netz } = this;
    const wand = new Wandflaeche(netz, links, z, 1, 0);
    const stein = feld("stein");
    if (krone.art === "turm") {
      const [x0, x1] = [links + krone.u, links + krone.u + krone.w];
      // The tower is square and stands 0.6 m in front of the given z.
      const [z1, z0] = [z + 0.6, z + 0.6 - krone.w];
      netz.quader(feld("q_quader"), x0, x1, -GRUND_M, krone.h, z0, z1);
      const k = { x0, x1, z0, z1 };
      for (const [seite, breite] of this.waende(k)) {
        seite.leiste(stein, -0.3, breite + 0.3, krone.h - 0.5, krone.h, 0.4);
        // Band and windows sit at fixed heights in metres and do not follow krone.h. The upper
        // windows end at 26.2 m, so check them when a tower is made lower.
        seite.leiste(stein, -0.15, breite + 0.15, 21, 21.4, 0.2);
        for (const v of [9, 16]) this.fenster(seite, breite / 2, v, { w: 1.4, h: 3, art: "rund" });
        for (const u of [2.6, breite - 2.6]) this.fenster(seite, u, 23, { w: 1.3, h: 3.2, art: "rund" });
      }
      // The hood has three stages: a sloping skirt, a block of 5 m and a pointed roof. The block
      // starts at krone.h inside the skirt, so no seam shows. With haube = 10 the skirt rises 3 m
      // and the tip ends 13 m above krone.h.
      this.walmdach(k, krone.h, krone.haube * 0.3, 0.4, feld("bl_blech"), 1.6);
      const m = { x0: x0 + 1.6, x1: x1 - 1.6, z0: z0 + 1.6, z1: z1 - 1.6 };
      netz.quader(feld("q_sandstein"), m.x0, m.x1, krone.h, krone.h + 5, m.z0, m.z1);
      this.walmdach(m, krone.h + 5, krone.haube - 2, 0.3, feld("bl_blech"));
      return;
    }
    const { x0, x1, h } = krone;
    const y = krone.y ?? 0;
    const m = (x0 + x1) / 2;
    if (krone.art === "bogentor") {
      const w = x1 - x0;
      // Without y the arch stands on the platform and has a half circle as its head; with y it is
      // a raised window whose whole height h is arch.
      const stich = krone.y === undefined ? w / 2 : h;
      wand.bogen(stein, x0 - 1.1, x1 + 1.1, y, y + h + 1.1, 0.2, stich + 1.1, 18);
      wand.bogen(feld("glas_halle"), x0, x1, y, y + h, 0.24, stich, 18);
      const felder = Math.round(w / 2.2);
      for (let k = 1; k < felder; k++) {
        const u = x0 + (w * k) / felder;
        // Height of the arch above its springing line at u, taken from an ellipse. With w = 22 and
        // stich = 11 the first of ten bays ends 8.8 m off centre, and the bar rises 6.6 m.
        const rand = stich * Math.sqrt(Math.max(0, 1 - ((u - m) / (w / 2)) ** 2));
        wand.rechteck(feld("rahmen"), u - 0.1, u + 0.1, y, y + h - stich + rand, 0.28);
      }
      for (const v of [0.32, 0.62]) {
        const hoch = y + h * v;
        // The same ellipse solved for the width: share of the rise already climbed, 0 below the
        // springing line. There the crossbar takes the full width, higher up it shortens with the
        // arch.
        const ueber = Math.max(0, hoch - (y + h - stich)) / stich;
        const halb = (w / 2) * Math.sqrt(Math.max(0, 1 - ueber ** 2));
        wand.rechteck(feld("rahmen"), m - halb, m + halb, hoch - 0.14, hoch + 0.14, 0.28);
      }
      if (krone.y === undefined) wand.rechteck(feld("h_tor"), x0, x1, 0, 3.6, 0.3);
    } else if (krone.art === "attika") {
      // quader works in world coordinates, so links is added here; the calls on wand count from
      // links already.
      netz.quader(
        feld(this.land === "IT" ? "p_wand" : "q_sandstein"),
        links + x0,
        links + x1,
        y - 0.4,
        y + h,
        z - 1.6,
        z + 0.2,
      );
      netz.quader(stein, links + x0 - 0.4, links + x1 + 0.4, y + h - 0.2, y + h + 0.2, z - 1.9, z + 0.55, true);
    } else {
      const spitz = krone.art === "dreieck";
      // Only the left edge is described, from the foot to the tip; the right one is mirrored at m.
      // Its heights must not fall from point to point, since each pair bounds one strip.
      const linker: [number, number][] = [
        ...(spitz ? [[x0, y] as [number, number]] : this.schweif(x0, x1, y, h)),
        [m, y + h],
      ];
      const flaeche = feld(spitz ? "stein" : this.groesse === "gross" ? "q_sandstein" : "p_wand");
      const aus = spitz ? 0.2 : 0.3;
      const innen = aus - 1;
      // The rear face starts at the mirrored position and runs the other way, so for this
      // symmetrical outline the same u and v values fit both faces.
      const rueckwand = new Wandflaeche(netz, links + 2 * m, z + innen, -1, 0);
      // In Streifen von unten nach oben: die Schwünge sind hohl.
      for (let i = 0; i + 1 < linker.length; i++) {
        const [[ua, va], [ub, vb]] = [linker[i], linker[i + 1]];
        const [sa, sb] = [2 * m - ua, 2 * m - ub];
        for (const [seite, vor] of [
          [wand, aus],
          [rueckwand, 0],
        ] as const) {
          seite.vieleck(flaeche, vor, [ua, va], [sa, va], [sb, vb], [ub, vb]);
        }
        const rand = (u0: number, v0: number, u1: number, v1: number) =>
          netz.flaeche(
            stein,
            wand.ort(u0, v0, aus + 0.12),
            wand.ort(u0, v0, innen),
            wand.ort(u1, v1, innen),
            wand.ort(u1, v1, aus + 0.12),
          );
        // The coping covers the 1 m thickness and juts out 0.12 m at the front. The left side runs
        // downwards and the right side upwards, so that both face outwards.
        rand(ub, vb, ua, va);
        rand(sa, va, sb, vb);
      }
    }
  }

  /** Der linke Rand bis unter die Spitze: Fuß, Schwung nach innen, Stufe, zweiter Schwung, Spitze. */
  private schweif(x0: number, x1: number, y: number, h: number): [number, number][] {
    const b = x1 - x0;
    const punkte: [number, number][] = [
      [x0, y],
      [x0, y + 0.06 * h],
    ];
    for (const [ein0, ein1, h0, h1] of [
      [0, 0.2, 0.07, 0.42],
      [0.2, 0.34, 0.47, 0.72],
    ]) {
      // A quarter ellipse in four steps: it sets out inwards and ends upright, which makes the
      // curve hollow. For b = 20 and h = 5 the first one leads from (0, 0.35) to (4, 2.1).
      for (let k = 0; k <= 4; k++) {
        const w = (k * Math.PI) / 8;
        punkte.push([x0 + b * (ein0 + (ein1 - ein0) * Math.sin(w)), y + h * (h0 + (h1 - h0) * (1 - Math.cos(w)))]);
      }
    }
    punkte.push([x0 + b * 0.34, y + h * 0.76]);
    return punkte;
  }

  private vordach(bau: Baukoerper, links: number): void {
    if (!bau.vordach) return;
    const { von, bis, y } = bau.vordach;
    const { netz, land } = this;
    const [x0, x1] = [links + von, links + bis];
    const holz = feld(land === "CH" ? "h_holz" : "metall");
    const dach = feld(land === "FR" ? "glas_halle" : "bl_blech");
    const p = (x: number, hoch: number, z: number): Punkt3 => [x, hoch, z];
    netz.flaeche(dach, p(x0, y + 0.3, VORDACH_M), p(x1, y + 0.3, VORDACH_M), p(x1, y + 0.65, 0), p(x0, y + 0.65, 0));
    netz.flaeche(holz, p(x0, y + 0.2, 0), p(x1, y + 0.2, 0), p(x1, y + 0.1, VORDACH_M), p(x0, y + 0.1, VORDACH_M));
    netz.flaeche(
      holz,
      p(x0, y - 0.25, VORDACH_M),
      p(x1, y - 0.25, VORDACH_M),
      p(x1, y + 0.32, VORDACH_M),
      p(x0, y + 0.32, VORDACH_M),
    );
    netz.flaeche(holz, p(x1, y, VORDACH_M), p(x1, y, 0), p(x1, y + 0.65, 0), p(x1, y + 0.3, VORDACH_M));
    netz.flaeche(holz, p(x0, y, 0), p(x0, y, VORDACH_M), p(x0, y + 0.3, VORDACH_M), p(x0, y + 0.65, 0));
    // The French canopy ends here and hangs without posts.
    if (land === "FR") return;
    const takt = { CH: 4.5, DE: 5, IT: 4, FR: 5 }[land];
    // Posts stand 0.3 m in from both ends, spaced as close to takt as whole bays allow: a German
    // canopy of 20.6 m gets four bays and five posts.
    const n = Math.max(1, Math.round((x1 - x0 - 0.6) / takt));
    const dick = land === "CH" ? 0.12 : 0.09;
    for (let k = 0; k <= n; k++) {
      const x = x0 + 0.3 + ((x1 - x0 - 0.6) * k) / n;
      const z = VORDACH_M - 0.35;
      netz.quader(holz, x - dick, x + dick, -0.1, y + 0.12, z - dick, z + dick);
    }
  }

  baue(): void {
    const bau = baukoerperVon(this.land, this.groesse);
    const breite = breiteVon(this.land, this.groesse);
    const links = -breite / 2;
    const hoch = (teil: Bauteil) => teil.sockel + teil.stock.reduce((summe, { h }) => summe + h, 0);
    const hoechster = Math.max(...bau.teile.map(hoch));
    this.nachbarn = bau.teile;
    // Das höchste Teil steht vorn, die Flügel treten zurück.
    for (const teil of bau.teile) {
      // Centred parts come forward only if there are more than two parts. In a "gross" building
      // height alone does not count; there a part off the centre stands 0.5 m back even if it is
      // the highest.
      const mitte = Math.abs(teil.u + teil.w / 2 - breite / 2) < 0.1 && bau.teile.length > 2;
      this.teil(teil, links, mitte || (hoch(teil) === hoechster && this.groesse !== "gross") ? 0 : -0.5);
    }
    for (const krone of bau.krone ?? []) this.krone(krone, links, 0);
    if (bau.uhr) this.uhr(bau.uhr, links, this.land === "DE" && this.groesse === "gross" ? 0.5 : 0.05);
    this.vordach(bau, links);
    // The slab reaches 1 m under the building, so no gap shows in front of parts that stand back.
    this.netz.quader(feld("pf_steig"), links - 1.5, -links + 1.5, -1.2, 0.02, -1, STEIG_VOR_M);
  }
}

interface Gebautes {
  netz: Flaechennetz;
  schild: { lage: Punkt3; stil: string; hoehe: number; platz: number };
}

export function baueBahnhof(land: Bahnhofsland, groesse: Bahnhofsgroesse): Gebautes {
  const meister = new Baumeister(land, groesse);
  meister.baue();
  const { stil, x, y, hoehe, platz } = baukoerperVon(land, groesse).schild;
  // Auf der Traufe des Wartehauses, sonst vor der Wand
  const vor = stil === "schild" && groesse === "haltestelle" ? 0.95 : 0.42;
  // The sign's x counts from the left edge of the building and y from the sign's lower edge. The
  // position returned is its centre: y = 3 and hoehe = 0.6 give 3.3.
  const lage: Punkt3 = [x - breiteVon(land, groesse) / 2, y + hoehe / 2, vor];
  return { netz: meister.netz, schild: { lage, stil, hoehe, platz } };
}
