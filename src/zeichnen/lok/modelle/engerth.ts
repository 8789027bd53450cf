// Die Engerth-Maschinen der Centralbahn: der Tender stützt den Kessel. Fast der ganze Aufbau ist aus Anbauteilen gesetzt.

import { type Paar, verteile } from "../../fahrzeug/formen.ts";
import type { Anbauteil } from "../anbau/anbauteil.ts";
import type { Rad } from "../fahrwerk/radsaetze.ts";
import type { Lokzeichnung, Seitenwahl, Zeichenschritt } from "../lokzeichnung.ts";
import * as an from "./anbauen.ts";

// biome-ignore format: nach Baugruppen geordnet
type Mass =
  | "laenge" | "umlauf" | "treibR" | "tenderR" | "kuppelX" | "treibX" | "rahmenVon" | "rahmenOben" | "rahmenUnten"
  | "kesselMitteY" | "kesselR" | "rauchVon" | "rauchBis" | "schlotX" | "schlotKopfY" | "schlotB"
  | "domX" | "domB" | "domKopfY" | "pfeifeX" | "pfeifeKopfY" | "ventilX" | "ventilKopfY"
  | "kastenVon" | "kastenBis" | "kastenOben" | "schildX"
  | "schutzVon" | "schutzBis" | "schutzOben" | "bunkerVon" | "bunkerOben";

/**
 * The funnel measurements belong to the second variant alone. A "trichterdeckel" without them does
 * not compile, and testing kaminForm gives baueTenderlokZeichnung access to them without a check
 * for undefined.
 */
type Schlotwahl = { kaminForm: "ofenrohr" } | { kaminForm: "trichterdeckel"; trichterFussY: number; trichterB: number };

/**
 * Record over Mass makes each listed measurement mandatory, so a forgotten number fails at compile
 * time. Heights are negative above the rail: an axle box sits at y = -r. The optional fields below
 * either fall back to a default or switch a variant by being absent.
 */
type TenderlokParameter = Record<Mass, number> &
  Schlotwahl & {
    name: string;
    domForm: "kuppel" | "messinghals";
    zylinder: "aussen" | "innen";
    radkastenForm: "kappe" | "geschlitzt";
    farbe: Record<"lok" | "lokDunkel" | "schlot" | "linie" | "bohle" | "rahmen", string> & {
      rad?: string;
      speiche?: string;
    };
    naehte: readonly number[];
    /**
     * Tender axles from front to back. The index becomes part of the wheel's identifier, so the
     * three of ec25 are tender0 to tender2, and eb24 ends at tender1.
     */
    tenderX: readonly number[];
    /** Der Kasten endet über dem Umlauf und deckt das Treibrad. */
    kastenUnten?: number;
    strich?: number;
    nietenHell?: boolean;
    /**
     * Full distance between the slide bars, read for outside cylinders only. It is halved later:
     * 4.2 becomes 2.1, and without a value 2.4 becomes 1.2.
     */
    gleitbahnAbstand?: number;
    steuerstange?: Seitenwahl;
  };

/**
 * Front buffer beam. The front step, the rail guard and the bright strip along the running plate
 * are measured from it too, so they move along.
 */
const BOHLE_VORN = 1.4;
/**
 * One shared tone for the front frame, smokebox and saddle, so that plates overlapping one another
 * do not show a seam in colour.
 */
const DUNKEL = an.verrusst(0.42);

/**
 * Rear buffer beam, tender frame and coal bunker all end here; for ec25 that is 109.4 - 1.2 =
 * 108.2.
 */
const heck = (p: TenderlokParameter) => p.laenge - 1.2;
/**
 * Up is negative, so the top of the boiler is centre minus radius and the underside is centre plus
 * radius. For ec25 this gives -27.3 and -14.5.
 */
const scheitel = (p: TenderlokParameter) => p.kesselMitteY - p.kesselR;
const bauch = (p: TenderlokParameter) => p.kesselMitteY + p.kesselR;

const nietreihe = ({ nietenHell: hell }: TenderlokParameter, von: Paar, bis: Paar, zahl: number): Anbauteil => ({
  art: "nietreihe",
  von,
  bis,
  zahl,
  hell,
});

/**
 * Turns a desired spacing into a number of points: the intervals are rounded, then one is added
 * for the end point. The tank handrail of ec25 runs from 29.6 to 78.9, and 49.3 / 9 rounds to 5,
 * which makes 6 supports. The lower limit of 2 keeps a support for both ends even on a very short
 * stretch.
 */
const etwaAlle = (schritt: number, von: number, bis: number) =>
  verteile(von, bis, Math.max(2, Math.round((bis - von) / schritt) + 1));

function rahmen(p: TenderlokParameter): Anbauteil[] {
  const { umlauf, kastenUnten, tenderX: achsen, tenderR: r } = p;
  // Needed when the tank stops above the running plate. On eb24 it closes the height from -15.8 to
  // -11.5 along the whole tank; on ec25 kastenUnten is absent and the list stays empty. The front
  // frame plate makes the same distinction when it picks its upper edge.
  const fuellblech =
    kastenUnten === undefined ? [] : [an.blech(p.kastenVon, p.kastenBis, kastenUnten, umlauf, DUNKEL, { umriss: 0.5 })];
  return [
    ...an.inEbene(
      "grund",
      an.blech(2.6, p.rahmenVon + 2, kastenUnten ?? umlauf, umlauf + 4.4, DUNKEL, { umriss: 0.6 }),
      ...fuellblech,
      // Schließt den Spalt zwischen Umlauf und Tenderrahmen.
      an.blech(p.rahmenVon, p.bunkerVon, umlauf, p.rahmenOben + 0.4, "rahmen"),
    ),
    {
      art: "wangenrahmen",
      ebene: "wangen",
      von: p.rahmenVon,
      bis: heck(p),
      oben: p.rahmenOben,
      unten: p.rahmenUnten,
      achsen,
      r,
    },
  ];
}

function kessel(p: TenderlokParameter): Anbauteil[] {
  const { rauchVon, rauchBis, kastenVon, kastenOben, kesselR: r, umlauf } = p;
  const [oben, unten] = [scheitel(p), bauch(p)];
  // Midpoint of the visible barrel between smokebox and tank, 23.4 on ec25, where the vertical
  // boiler seam goes.
  const naht = (rauchBis + kastenVon) / 2;
  // The boiler shows above the tank only if its top is higher than the tank's upper edge plus 0.6.
  // On ec25 -26 is greater than -27.3, so a strip is added as far as the weather shield. On eb24
  // -25.6 is not greater than -24.8, and the strip is left out.
  const ueberKasten =
    kastenOben + 0.6 > oben ? [an.blech(kastenVon, p.schutzVon, oben, kastenOben + 0.6, "lok", { umriss: 0.6 })] : [];
  // The barrel reaches 0.5 past both of its ends, on ec25 from 18.3 to 28.5, so no gap opens at
  // the smokebox or the tank. Light and shadow bands come after the barrel they lie on, and the
  // smokebox follows with its rivets and saddle.
  return an.inEbene(
    "kessel",
    an.blech(rauchVon + 1, p.kastenBis, unten - 1, umlauf + 0.3, DUNKEL),
    an.blech(rauchBis - 0.5, kastenVon + 0.5, oben, unten, "lok", { umriss: 0.8 }),
    an.blech(rauchBis, kastenVon - 0.5, oben + 1, oben + 1 + 0.32 * r, an.licht("lok"), { deckung: 0.7 }),
    an.blech(rauchBis, kastenVon - 0.5, unten - 0.45 * r, unten - 0.03 * r, an.schatten("lok"), { deckung: 0.6 }),
    an.strebe("metall", 0.45, [naht, oben + 0.3], [naht, unten - 0.3]),
    ...ueberKasten,
    an.blech(rauchVon, rauchBis, oben - 0.5, unten + 0.5, DUNKEL, { rx: 1.2, umriss: 0.8 }),
    an.stueck(rauchVon - 0.4, rauchVon + 0.7, oben + 0.3, unten - 0.3, "lokDunkel", 0.5),
    an.blech(rauchBis - 2.6, rauchBis - 1.6, oben + 0.7, unten - 0.7, { ton: DUNKEL, mit: "#ffffff", anteil: 0.16 }),
    nietreihe(p, [rauchBis - 1.1, oben + 0.9], [rauchBis - 1.1, unten - 0.9], p.nietenHell ? 12 : 6),
    an.platte(
      DUNKEL,
      0.6,
      [rauchVon + 1.2, unten + 0.5],
      [rauchVon + 2.2, umlauf + 1.8],
      [rauchBis - 1, umlauf + 1.8],
      [rauchBis, unten + 0.5],
    ),
  );
}

/**
 * Yields three separate layers, because the order list addresses balance, shield and valve by name
 * and paints them before the tanks. The curved rod starts 0.7 below the top of the balance and
 * ends beside the dome, so pfeifeX and domX have to be chosen together.
 */
function ventileUndWetterschutz(p: TenderlokParameter): Anbauteil[] {
  const { pfeifeX: waage, pfeifeKopfY: kopf, schutzVon: von, schutzBis: bis, schutzOben: oben, kastenOben } = p;
  return [
    ...an.inEbene(
      "waage",
      an.strebe("metall", 0.45, [waage, scheitel(p)], [waage, kopf], { glatt: true }),
      an.stueck(waage - 0.35, waage + 0.35, kopf + 2.4, kopf + 5.4, "messing", 0.25),
      an.kurve("metall", 0.4, [waage, kopf + 0.7], [p.domX + 0.6, kopf + 0.7]),
    ),
    ...an.inEbene(
      "schutz",
      // Hinter dem Wasserkasten trägt ihn ein Pfosten.
      an.stueck(bis - 1, bis - 0.2, kastenOben - 0.4, p.umlauf, "lokDunkel"),
      an.platte(
        { ton: "lokDunkel" },
        0.7,
        [von, kastenOben],
        [von, oben + 0.6],
        [von, oben, von + 1, oben],
        [bis - 1, oben - 0.8],
        [bis, oben - 0.8, bis, oben + 0.4],
        [bis, kastenOben],
      ),
      an.kurve("metall", 0.8, [von + 0.4, oben + 0.3], [bis - 0.6, oben - 0.5]),
    ),
    { art: "kelchventil", ebene: "ventil", x: p.ventilX, fuss: kastenOben, kopf: p.ventilKopfY },
  ];
}

/**
 * Also carries the boiler bands and the trim line of the weather shield, since this layer comes
 * after boiler, shield and tanks. The trim on the bunker is computed from its edges: on ec25 it
 * starts at 92.9, is 13.7 wide and so ends 1.6 before the rear. The bunker must therefore be
 * longer than 7.6 and taller than 3.7, or the frame gets a negative size.
 */
function bunker(p: TenderlokParameter): Anbauteil[] {
  const { bunkerVon: von, bunkerOben: oben, umlauf, schutzVon, schutzOben } = p;
  const bis = heck(p);
  return an.inEbene(
    "bunker",
    an.platte(
      { ton: "lok" },
      0.8,
      [von, umlauf + 0.8],
      [von, oben + 4.2],
      [von + 0.4, oben, von + 5, oben],
      [bis, oben],
      [bis, umlauf + 0.8],
    ),
    { art: "kohlen", von: von + 6, y: oben, zahl: 9 },
    an.stueck(von + 4.6, bis, oben - 0.4, oben + 0.6, { ton: "lok", mit: "kontur", anteil: 0.25 }, 0.4),
    { art: "zierlinie", x: von + 6, y: oben + 2.3, b: bis - von - 7.6, h: umlauf - oben - 3.7, r: 0.6 },
    {
      art: "zierlinie",
      x: schutzVon + 1.1,
      y: schutzOben + 1.3,
      b: p.schutzBis - schutzVon - 2.2,
      h: p.kastenOben - schutzOben - 2,
      r: 0.5,
    },
    ...[p.rauchBis + 0.6, p.kastenVon - 0.5].map(
      (x): Anbauteil => ({ art: "kesselband", x, oben: scheitel(p) + 0.2, unten: bauch(p) - 0.2, breite: 0.7 }),
    ),
    nietreihe(p, [von + 5.2, oben + 1.4], [bis - 0.8, oben + 1.4], 14),
    nietreihe(p, [von + 0.8, umlauf - 0.2], [bis - 0.8, umlauf - 0.2], 14),
    ...[von + 5, bis - 0.8].map((x) => nietreihe(p, [x, oben + 1.4], [x, umlauf - 0.2], 8)),
    an.stueck(BOHLE_VORN, von, umlauf - 0.6, umlauf + 0.3, an.licht("metall")),
  );
}

/**
 * The two upright grips flank the entrance, one just behind the tank and one just before the
 * bunker: 81.4 and 86.4 on ec25. The layer comes after tanks and bunker, so the handrails and
 * grips stay visible on them.
 */
function kleinteile(p: TenderlokParameter): Anbauteil[] {
  const { kastenVon: von, kastenBis: bis, kastenOben: oben, rauchVon, umlauf } = p;
  return an.inEbene(
    "kleinteile",
    { art: "handlauf", von: von + 1.2, bis: bis - 1.6, y: oben + 1.3, stuetzen: etwaAlle(9, von + 1.6, bis - 2) },
    {
      art: "handlauf",
      von: rauchVon + 1.2,
      bis: von - 0.4,
      y: p.kesselMitteY - 3.4,
      stuetzen: etwaAlle(7, rauchVon + 2, von - 1.2),
      lang: 0.7,
    },
    { art: "deckel", x: bis - 7, y: oben + 0.05, breite: 3.6 },
    an.griff(bis + 0.5, oben + 3, umlauf - 0.4),
    an.griff(p.bunkerVon - 0.5, p.bunkerOben + 4.6, umlauf - 0.4),
    { art: "rauchkammertuer", x: rauchVon, oben: scheitel(p) - 0.5, unten: bauch(p) + 0.5 },
    an.pfeife(p.schutzVon - 4.2, oben, 4.8),
  );
}

function unterbau(p: TenderlokParameter): Anbauteil[] {
  const { umlauf, treibR: r } = p;
  const achsen = [p.kuppelX, p.treibX];
  // Both steps hang centred below the opening between tank and bunker, at 83.9 on ec25.
  const einstieg = (p.kastenBis + p.bunkerVon) / 2;
  // Basis for two parts that differ in layer and teil. The split lets the tender wheels be painted
  // between the rods behind them and the blocks in front. The const assertion keeps art as a
  // literal, which the Anbauteil type needs when the object is spread.
  const bremse = { art: "haengebremse", achsen: p.tenderX, r: p.tenderR, rahmen: p.rahmenUnten } as const;
  const x = BOHLE_VORN;
  return [
    ...an.inEbene(
      "unterbau",
      ...achsen.map(
        (achse): Anbauteil => ({
          art: "feder",
          x: achse,
          y: umlauf + 3.4,
          breite: 1.15 * r,
          lagen: 7,
          gehaenge: 2,
          ton: null,
        }),
      ),
      ...achsen.map((achse): Anbauteil => ({ art: "achslager", x: achse, y: -r, breite: 3, hoehe: 3.6 })),
      an.tritt(einstieg, umlauf + 5.6, umlauf + 4.4, 2.6),
      an.tritt(einstieg, umlauf + 8.8, umlauf + 5.6, 2.6),
      an.tritt(x + 3.4, umlauf + 6.2, umlauf + 4.4),
    ),
    { ...bremse, ebene: "bremsgestaenge", teil: "stangen" },
    { ...bremse, ebene: "bremse", teil: "kloetze" },
    ...an.inEbene(
      "raeumer",
      an.platte(
        { ton: "rahmen" },
        0.4,
        [x + 2.2, umlauf + 4.2],
        [x + 1.6, -1.4],
        [x + 2.4, -1.4],
        [x + 2.9, umlauf + 4.2],
      ),
      an.sandrohr(p.kuppelX, r, -1, umlauf),
      an.sandrohr(p.treibX, r, 1, umlauf),
    ),
  ];
}

/**
 * The layer names must match those set by the assembly functions. Tender wheels have an entry of
 * their own, ahead of the brake blocks and the driving wheels.
 */
function reihenfolge(innen: boolean): Zeichenschritt[] {
  // Called once with innen and once with its opposite, so the motion appears exactly once: behind
  // the wheels for inside cylinders, in front of the coupling rod for outside ones.
  const triebwerkWenn = (hier: boolean): Zeichenschritt[] => (hier ? ["triebwerk"] : []);
  // biome-ignore format: von hinten nach vorn
  return [
    "anbauten:grund", "anbauten:wangen", "bohlen", "anbauten:kessel", "kamin", "dome", "anbauten:waage",
    "anbauten:schutz", "anbauten:ventil", "kaesten", "anbauten:bunker", "anbauten:kleinteile", "anbauten:unterbau",
    ...triebwerkWenn(innen), "anbauten:bremsgestaenge", "raeder:tender", "anbauten:bremse", "anbauten:raeumer",
    "raeder", "radkaesten", "kuppelstange", ...triebwerkWenn(!innen), "puffer",
  ];
}

/**
 * Turns one set of parameters into a finished drawing. Simple parts are filled in directly, while
 * the six assembly functions each read the same parameters and their lists are joined into
 * anbauten. They do not depend on one another's results; which part covers which is decided by
 * reihenfolge.
 */
function baueTenderlokZeichnung(modell: string, p: TenderlokParameter): Lokzeichnung {
  const { umlauf, treibR: r, naehte, name, nietenHell } = p;
  // Takes bohle and rad out of the paint, because the first is passed on as bohleRot and the
  // second has a fallback. Without rad, as on eb24, the value is "palette", and the colours for
  // wheel gaps and tyres are not set.
  const { bohle: bohleRot, rad, ...lack } = p.farbe;
  const innen = p.zylinder === "innen";
  // Common to the coupled and the driving wheel; inside cylinders switch on both the inner crank
  // and the counterweight.
  const gekuppelt = { r, speichen: 14, kurbelInnen: innen, gegengewicht: innen };
  // The foot sits 0.4 above the boiler top, while the smokebox reaches 0.5 above it, so the
  // chimney starts 0.1 inside the smokebox.
  const schlot = { x: p.schlotX, b: p.schlotB, kopfY: p.schlotKopfY, fuss: scheitel(p) - 0.4 };
  // The boiler gets an empty band list because the bunker layer draws its bands. If kastenUnten is
  // missing, the driving wheel receives a splasher of its own; otherwise the coupled wheel alone
  // has one, as the tank covers the other.
  return {
    laenge: p.laenge,
    bohle: { vorn: BOHLE_VORN, hinten: heck(p) },
    bohleY: [umlauf - 0.4, umlauf + 4.4],
    bohleBreite: [1.6, 1.6],
    strich: p.strich,
    farben: { ...lack, bohleRot, rad: rad ?? "palette", ...(rad && { radLuecke: "#231f1d", reifen: "#5f6266" }) },
    toene: { dom: null },
    raeder: [
      { ...gekuppelt, x: p.kuppelX, art: "kuppel", kennung: "kuppel0" },
      { ...gekuppelt, x: p.treibX, art: "treib", kennung: "treib" },
      ...p.tenderX.map((x, i): Rad => ({ ...an.laufrad(x, p.tenderR), kennung: `tender${i}`, gruppe: "tender" })),
    ],
    gegengewichtGrad: 40,
    kuppelGelenk: false,
    umlauf,
    umlaufUnten: umlauf + 0.3,
    umlaufBand: [umlauf - 0.6, umlauf + 0.3],
    triebwerk: innen
      ? { form: "innen", halbBahn: 1.6 }
      : { form: "stephenson", halbBahn: (p.gleitbahnAbstand ?? 2.4) / 2, welleBis: p.schutzVon - 0.5 },
    steuerstange: p.steuerstange,
    kessel: { von: p.rauchBis, bis: p.kastenVon, my: p.kesselMitteY, r: p.kesselR, baender: [] },
    kamin:
      p.kaminForm === "trichterdeckel"
        ? { ...schlot, form: "trichterdeckel", kegel: p.trichterFussY, weit: p.trichterB }
        : { ...schlot, form: "ofenrohr" },
    dome: [{ form: p.domForm, x: p.domX, b: p.domB, kopfY: p.domKopfY, fuss: scheitel(p) + 0.8 }],
    kaesten: [
      {
        form: "felder",
        von: p.kastenVon,
        bis: p.kastenBis,
        oben: p.kastenOben,
        unten: p.kastenUnten,
        naehte,
        schild: p.schildX,
        name,
        fabrik: modell,
        nietenHell,
      },
    ],
    radkaesten: [
      { form: p.radkastenForm, x: p.kuppelX, r },
      ...(p.kastenUnten === undefined ? [{ form: "kappe", x: p.treibX, r } as const] : []),
    ],
    haus: { stand: true, von: p.kastenBis, bis: p.bunkerVon },
    reihenfolge: reihenfolge(innen),
    anbauten: [rahmen, kessel, ventileUndWetterschutz, bunker, kleinteile, unterbau].flatMap((baugruppe) =>
      baugruppe(p),
    ),
  };
}

/**
 * Spread ahead of each engine's own colours, so an engine could override either value by naming it
 * again.
 */
const CENTRALBAHN = { bohle: "#8c3426", rahmen: "#2a2725" };

// biome-ignore format: eine Zeile je Baugruppe
export const ec25 = baueTenderlokZeichnung("ec25", {
  name: "BASEL", laenge: 109.4, umlauf: -13,
  farbe: { ...CENTRALBAHN, lok: "#3f5c47", lokDunkel: "#27392d", schlot: "#25292e", linie: "#d6b24c", rad: "#9e2f24", speiche: "#b23a2c" },
  zylinder: "aussen", gleitbahnAbstand: 4.2, steuerstange: "gezeichnet",
  treibR: 6.9, kuppelX: 21.1, treibX: 46, radkastenForm: "kappe",
  tenderR: 4.6, tenderX: [61.1, 81.8, 97], rahmenOben: -12.2, rahmenUnten: -4.2, rahmenVon: 53.5,
  kesselMitteY: -20.9, kesselR: 6.4, rauchVon: 7.8, rauchBis: 18.8,
  kaminForm: "ofenrohr", schlotX: 13.3, schlotKopfY: -47.5, schlotB: 2.6,
  domForm: "kuppel", domX: 23.2, domB: 4.3, domKopfY: -35.9,
  pfeifeX: 30.3, pfeifeKopfY: -36.2, ventilX: 69.9, ventilKopfY: -33.6,
  kastenVon: 28, kastenBis: 80.9, kastenOben: -26.6, naehte: [45.5, 63], schildX: 54.45,
  schutzVon: 73.1, schutzBis: 86.4, schutzOben: -35.4, bunkerVon: 86.9, bunkerOben: -30,
});

// biome-ignore format: eine Zeile je Baugruppe
export const eb24 = baueTenderlokZeichnung("eb24", {
  name: "RHONE", laenge: 99.6, umlauf: -11.5, strich: 0.24, nietenHell: true,
  farbe: { ...CENTRALBAHN, lok: "#5a3a33", lokDunkel: "#3a2521", schlot: "#23272c", linie: "#e0b25e" },
  zylinder: "innen",
  treibR: 7.6, kuppelX: 19.5, treibX: 42, radkastenForm: "geschlitzt",
  tenderR: 4.6, tenderX: [57.5, 80], rahmenOben: -10.8, rahmenUnten: -4, rahmenVon: 50.6,
  kesselMitteY: -18.8, kesselR: 6, rauchVon: 4.6, rauchBis: 13.6,
  kaminForm: "trichterdeckel", schlotX: 9.1, schlotKopfY: -45.5, schlotB: 1.9, trichterFussY: -35.5, trichterB: 4.6,
  domForm: "messinghals", domX: 18.2, domB: 2.6, domKopfY: -30.8,
  pfeifeX: 23.8, pfeifeKopfY: -31.6, ventilX: 62.5, ventilKopfY: -30.6,
  kastenVon: 27.5, kastenBis: 71, kastenOben: -26.2, kastenUnten: -15.8, naehte: [42, 56.5], schildX: 49.2,
  schutzVon: 65.5, schutzBis: 77, schutzOben: -33.4, bunkerVon: 78.5, bunkerOben: -25.4,
});
