// Der bewohnte Teil des Weltmodells: wessen Land ein Punkt ist und was dort gebaut, gehalten und gepflanzt wird.
import { type Anbaugebiet, anbauDesLandes } from "../../zeichnen/natur/feld/anbau.ts";
import { KALENDERHOEHE_M } from "../../zeichnen/natur/feld/fruchtkalender.ts";
import { rinderMix } from "../../zeichnen/natur/tiere/rinderMix.ts";
import type { Punkt } from "../gegend/projektion.ts";
import { regionUndLandBei } from "../gleis/netzindex.ts";
import { ANBAUZELLE_M } from "../land/felder.ts";
import { KAI } from "../land/kai.ts";
import { klimaVersatzVon } from "../land/klimalage.ts";
import { GRAD_DER_ZONE, KLEINSTADT_BIS } from "../land/stadtgrad.ts";
import { baumArt, nadelAnteil, type Waldmischung, waldMix } from "../land/wald.ts";
import type { Weltgrund } from "../welttypen.ts";
import { Zellenspeicher } from "../zellenspeicher.ts";
import { type Bautafel, bauartenFuer, type Katalog, NICHT_UM_COELN, stehtIn, WINDMUEHLE } from "./bautafel.ts";
import { dorfIn, imDorf } from "./ersatzdoerfer.ts";
import { GASOMETER } from "./gaswerke.ts";
import { type Bauplatzkunde, Hauswahl } from "./hauswahl.ts";
import { landstrichBei } from "./landstriche.ts";
import { Ortsmass } from "./ortsmass.ts";
import { AUSSICHTSTURM, GEDENKTURM, type Sonderangebot, type Sonderstelle, Sonderstellen } from "./sonderstellen.ts";
import { type Umgebung, umgebungVon, type Wahrzeichenort } from "./umgebung.ts";
import { VERLADEARTEN } from "./verladeplaetze.ts";

/**
 * Edge of the square cells for which region, country and landstrich are looked up once. A border
 * can therefore appear shifted by up to half a cell's diagonal, about 700 m.
 */
const REGIONSZELLE_M = 1000;
const HAFEN_M = 70;
export const WEIDEHOEHE_M = 500;
const BURGEN = ["felsenburg", "waldburgruine", "rheinromantik_burg", "mittelrhein_burgruine"];
const KLEINVIEH = ["pferd", "schaf", "ziege", "huhn"];
const MENSCHENLISTE = ["bauer", "baeuerin", "kind", "herr", "dame", "senn", "maeher"];

/** Sie wechseln mit dem Streckenfenster. */
interface Landestafeln {
  /**
   * These fields are replaced on the same model object when the surroundings change. Read them
   * from the model when needed; a copy kept outside goes stale.
   */
  UMGEBUNG: Umgebung;
  REGION: string;
  ROLLEN: Bautafel["rollen"];
  BURGEN: string[];
  /** jeder Haustyp, der hier vorkommen kann */
  HAUSARTEN_URI: string[];
  /**
   * The breeds of the first region alone, whereas TIERLISTE covers all the catalogue regions.
   */
  RINDER: string[];
  TIERLISTE: string[];
  MENSCHENLISTE: string[];
  WAHRZEICHEN: Wahrzeichenort[];
}

/** Was auf den Äckern wächst und wie weit es ist. Beides hängt nur am Ort: Sonst wechselte das Land sein Kleid in Fahrt. */
export interface Anbau {
  gebiet: Anbaugebiet;
  /** die Höhe des Tals, auf Hunderter: Danach richtet sich der Kalender der Früchte */
  klimaM: number;
}

export interface Besiedlung extends Landestafeln {
  setzeUmgebung(umgebung: Umgebung): void;
  regionAm(x: number, z: number): string;
  landAm(x: number, z: number): string;
  landstrichAm(x: number, z: number): string;
  /** in einer `anbauzelleVon` */
  anbauIn(i: number, j: number): Anbau;
  bautafelAm(x: number, z: number): Bautafel;
  /** "" wenn nichts passt; `ohne` schließt Typen aus, `vorzug` zieht Dorfbauten vor. */
  hausFuer(
    art: string,
    groesse: number,
    frei: number,
    klasse: number,
    x: number,
    z: number,
    ohne?: RegExp,
    vorzug?: RegExp,
    ohneGrossbau?: boolean,
  ): string;
  rathausAm(x: number, z: number, gross: boolean): string;
  uferArtenAm(x: number, z: number): string[];
  sonderStellen(x0: number, z0: number, x1: number, z1: number): Sonderstelle[];
  /** Nur die Gasbehälter: Straßen weichen ihnen aus. */
  gasbehaelterIn(x0: number, z0: number, x1: number, z1: number): Sonderstelle[];
  ortskerne(x?: number, z?: number): Punkt[];
  /** der Kern einer Zelle von 600 m */
  ortskernIn(ci: number, cj: number): Punkt | null;
  /** Nach neuen Landklassen: Was ohne sie gerechnet war, gilt nicht mehr. */
  vergissVorlaeufiges(): void;
  stadtGrad(x: number, z: number): number;
  /** der Stadtgrad, oder mehr, wo das Netz Vorstadt oder Industrie nennt */
  bauGrad(x: number, z: number): number;
  kernAbstand(x: number, z: number): number;
  waldMix(hoehe: number, region?: string): Waldmischung;
  nadelAnteil(x: number, z: number, hoehe: number): number;
  baumArt(x: number, z: number, hoehe: number, zufall: () => number): string;
  dorfIn(ci: number, cj: number): { x: number; z: number } | null;
  imDorf(x: number, z: number): boolean;
}

/**
 * A windmill or an aussichtsturm needs just its entry in the catalogue. The GEDENKTURM must also
 * belong to one of the regions, which stehtIn decides.
 */
function angebotFuer(katalog: Katalog, regionen: readonly string[]): Sonderangebot {
  const denkmal = katalog.get(GEDENKTURM.name);
  return {
    windmuehlen: [...katalog.keys()].some((name) => WINDMUEHLE.test(name)),
    tuerme: [
      ...(katalog.has(AUSSICHTSTURM.name) ? [AUSSICHTSTURM] : []),
      ...(denkmal && stehtIn(denkmal, regionen) ? [GEDENKTURM] : []),
    ],
    gasometer: katalog.has(GASOMETER),
  };
}

function landestafeln(katalog: Katalog, umgebung: Umgebung, tafel: Bautafel, angebot: Sonderangebot): Landestafeln {
  const burgen = BURGEN.filter((name) => katalog.has(name));
  // The names come from the mix at this one height, so a breed that rinderMix yields only at other
  // heights is not listed.
  const rinderDer = (region: string) => Object.keys(rinderMix(region, WEIDEHOEHE_M));
  // bauartenFuer leaves out the classes of lookout towers and gas holders because they follow
  // rules of their own. They are added here from the offer, or the list would lack types that can
  // be built.
  const hausarten = [
    ...Object.values(tafel.rollen).flat(),
    ...Object.values(tafel.sonder).flatMap((gruppen) => gruppen.flatMap(({ namen }) => namen)),
    ...burgen,
    ...angebot.tuerme.map(({ name }) => name),
    ...(angebot.gasometer ? [GASOMETER] : []),
    ...(umgebung.verlad ? VERLADEARTEN.filter((name) => katalog.has(name)) : []),
  ];
  return {
    UMGEBUNG: umgebung,
    REGION: umgebung.regionen[0],
    ROLLEN: tafel.rollen,
    BURGEN: burgen,
    HAUSARTEN_URI: [...new Set(hausarten)],
    RINDER: rinderDer(umgebung.regionen[0]),
    // Auch hinter der Grenze weidet Vieh, und ohne Bild bliebe die Weide leer.
    TIERLISTE: [...new Set(umgebung.katalogRegionen.flatMap(rinderDer)), ...KLEINVIEH],
    MENSCHENLISTE,
    WAHRZEICHEN: umgebung.wahrzeichen,
  };
}

interface Herkunft {
  region?: string;
  land?: string;
  hoeheM?: number;
  landstrich: string;
}

/** Jedes Fenster der Strecke hat sein Weltmodell, alle dieselbe Abbildung: Was an einem Ort wächst, wissen sie gemeinsam. */
const anbauspeicher = new WeakMap<object, Zellenspeicher<Anbau>>();

/**
 * The weak key lets a store go once nothing else holds its projection. Models share a store only
 * if they pass the very same object; an equal copy would start an empty one.
 */
function anbauspeicherFuer(abbildung: object): Zellenspeicher<Anbau> {
  let speicher = anbauspeicher.get(abbildung);
  if (!speicher) anbauspeicher.set(abbildung, (speicher = new Zellenspeicher(5000)));
  return speicher;
}

/** Auch welche Bautypen zu Region und Landstrich gehören, rechnet nicht jedes Fenster neu. */
const bautafeln = new WeakMap<Katalog, Map<string, Bautafel>>();

/**
 * Models with the same catalogue object share these tables, so a table must not be altered after
 * it has been stored.
 */
function bautafelnAus(katalog: Katalog): Map<string, Bautafel> {
  let tafeln = bautafeln.get(katalog);
  if (!tafeln) bautafeln.set(katalog, (tafeln = new Map()));
  return tafeln;
}

/**
 * Adds the settled part to the given ground. tafelnFuer has to run before any table is asked for,
 * because it fills tafel and angebot. Several closures refer to welt, which is assigned at the
 * very end; reading it earlier would throw.
 */
export function besiedle<W extends Weltgrund>(grund: W, gegendSchluessel: string, katalog: Katalog): W & Besiedlung {
  const { G, NETZ_AN } = grund;
  const ohne = gegendSchluessel === "koeln" ? NICHT_UM_COELN : undefined;
  const herkunft = new Zellenspeicher<Herkunft>(5000);
  // Without G there is no shared projection, so the ground itself serves as the key and the store
  // belongs to it alone.
  const anbau = anbauspeicherFuer(G?.zuLage ?? grund);
  const jeRegion = bautafelnAus(katalog);
  const ortsmass = new Ortsmass(G);
  // Both are replaced by setzeUmgebung. The closures read them at the time of the call and so see
  // the current window.
  let tafel: Bautafel;
  let angebot: Sonderangebot;

  // Besides returning the tables it resets tafel and angebot, which keeps the lookups in step with
  // the published fields. No landstrich is passed, so this table covers the regions as a whole.
  function tafelnFuer(umgebung: Umgebung): Landestafeln {
    tafel = bauartenFuer(katalog, umgebung.katalogRegionen, ohne);
    angebot = angebotFuer(katalog, umgebung.katalogRegionen);
    return landestafeln(katalog, umgebung, tafel, angebot);
  }

  // Yields null without G or without the network, and the three lookups below then fall back to
  // their defaults.
  function herkunftAm(x: number, z: number) {
    if (!G || !NETZ_AN) return null;
    // Math.floor keeps cells equally wide on both sides of zero: x = -1 belongs to cell -1, not to
    // cell 0.
    const [i, j] = [Math.floor(x / REGIONSZELLE_M), Math.floor(z / REGIONSZELLE_M)];
    const bekannt = herkunft.hole(i, j);
    if (bekannt !== undefined) return bekannt;
    // The middle of the cell is asked, not the point itself. Otherwise the answer for a whole cell
    // would depend on which point came first.
    const lage = G.zuLonLat((i + 0.5) * REGIONSZELLE_M, (j + 0.5) * REGIONSZELLE_M);
    return herkunft.merke(i, j, { ...regionUndLandBei(...lage), landstrich: landstrichBei(...lage) });
  }

  function bauGrad(x: number, z: number): number {
    const grad = ortsmass.stadtGrad(x, z);
    // A zone without an entry counts as 0 and changes nothing.
    const inDerZone = NETZ_AN ? (GRAD_DER_ZONE[grund.netzZone(x, z)] ?? 0) : 0;
    if (inDerZone <= grad) return grad;
    // The zone asks for more than the place itself offers. Where a town size is known, it gets its
    // full degree; elsewhere it is capped at KLEINSTADT_BIS, so that a zone alone makes no city in
    // open country. The result never drops below grad.
    return ortsmass.stadtgroesse(x, z) > 0 ? inDerZone : Math.max(grad, Math.min(inDerZone, KLEINSTADT_BIS));
  }

  const landstrichAm = (x: number, z: number): string => herkunftAm(x, z)?.landstrich ?? "";
  // The operator || also replaces an empty string, so a cell without a region name takes the
  // region of the window.
  const regionAm = (x: number, z: number): string => herkunftAm(x, z)?.region || welt.REGION;
  const landAm = (x: number, z: number): string => herkunftAm(x, z)?.land || G?.land || "CH";

  function anbauIn(i: number, j: number): Anbau {
    const bekannt = anbau.hole(i, j);
    if (bekannt) return bekannt;
    const [x, z] = [(i + 0.5) * ANBAUZELLE_M, (j + 0.5) * ANBAUZELLE_M];
    // Here ?? is needed: a height of 0 is a valid value and must not be replaced by the default.
    const hoeheM = herkunftAm(x, z)?.hoeheM ?? KALENDERHOEHE_M;
    // Rounded to hundreds after the climate offset is added: 437 with an offset of 30 gives 467
    // and thus 500, while 430 with 10 gives 400.
    const klimaM = 100 * Math.round((hoeheM + klimaVersatzVon(grund, x, z)) / 100);
    return anbau.merke(i, j, { gebiet: anbauDesLandes(landAm(x, z), regionAm(x, z)), klimaM });
  }

  // Hauswahl and Sonderstellen both work with this object, so they judge a place by the same
  // measures.
  const kunde: Bauplatzkunde = {
    stadtGrad: (x, z) => ortsmass.stadtGrad(x, z),
    stadtgroesse: (x, z) => ortsmass.stadtgroesse(x, z),
    // Two conditions must hold: the value of wasserKante lies above -70, and the second value of
    // wasserLage reaches the quay's minimum half width. Narrow water therefore makes no harbour.
    amHafen: (x, z) => grund.wasserKante(x, z) > -HAFEN_M && grund.wasserLage(x, z, 0)[1] >= KAI.abHalberBreiteM,
    kernAbstand: (x, z) => ortsmass.kernAbstand(x, z),
    bauGrad,
    gleisFerne: grund.gleisFerne,
    tabellenAm(x, z) {
      // Without the network no region can be told for a place, so the table of the window applies
      // everywhere.
      if (!NETZ_AN) return tafel;
      const [region, landstrich] = [regionAm(x, z), landstrichAm(x, z)];
      // The mark "|" separates reduced tables from full ones. Both kinds can share the map of one
      // catalogue, and "Uri" must not return what was stored under "Uri|".
      const schluessel = region + landstrich + (ohne ? "|" : "");
      if (!jeRegion.has(schluessel)) jeRegion.set(schluessel, bauartenFuer(katalog, [region], ohne, landstrich));
      return jeRegion.get(schluessel)!;
    },
  };
  const hauswahl = new Hauswahl(katalog, kunde);
  const sonderstellen = G && new Sonderstellen(grund, G, kunde);

  const besiedlung: Besiedlung = {
    ...tafelnFuer(umgebungVon(grund, gegendSchluessel)),
    setzeUmgebung(umgebung) {
      // The tables go into welt, the object callers hold; besiedlung was merely copied into it. G
      // is updated as well, because landAm falls back to its land.
      Object.assign(welt, tafelnFuer(umgebung));
      if (G) Object.assign(G, { regionen: umgebung.regionen, land: umgebung.land });
    },
    regionAm,
    landstrichAm,
    bauGrad,
    landAm,
    anbauIn,
    bautafelAm: kunde.tabellenAm,
    hausFuer: (art, groesse, _frei, klasse, x, z, ausser, vorzug, ohneGrossbau) =>
      hauswahl.hausFuer(art, groesse, klasse, x, z, ausser, vorzug, ohneGrossbau),
    rathausAm: (x, z, gross) => hauswahl.rathausAm(x, z, gross),
    uferArtenAm: (x, z) => hauswahl.uferArtenAm(x, z),
    // The four limits are gathered into one box. Without G there are no special sites, and the
    // list is empty.
    sonderStellen: (...kasten) => sonderstellen?.suche(kasten, angebot) ?? [],
    gasbehaelterIn: (...kasten) => (angebot.gasometer && sonderstellen?.gasbehaelterIn(kasten)) || [],
    ortskerne: (x, z) => ortsmass.ortskerne(x, z),
    ortskernIn: (ci, cj) => ortsmass.kernIn(ci, cj) ?? null,
    // Just ortsmass is told. The origins of the cells stay stored, as they come from the network
    // and not from land classes.
    vergissVorlaeufiges: () => ortsmass.vergissVorlaeufiges(),
    stadtGrad: kunde.stadtGrad,
    kernAbstand: kunde.kernAbstand,
    // The default is evaluated at each call and so follows a change of REGION.
    waldMix: (hoehe, region = welt.REGION) => waldMix(hoehe, region),
    nadelAnteil: (x, z, hoehe) => nadelAnteil(waldMix(hoehe, regionAm(x, z), G?.nadelwald?.(x, z)), x, z),
    baumArt: (x, z, hoehe, zufall) =>
      baumArt(waldMix(hoehe, regionAm(x, z), G?.nadelwald?.(x, z)), x, z, G?.klasse ?? (() => 0), zufall),
    // The substitute villages exist only without G; with it, this gives null and imDorf gives
    // false.
    dorfIn: (ci, cj) => (G ? null : dorfIn(ci, cj)),
    imDorf: (x, z) => !G && imDorf(x, z),
  };
  // Where names coincide, the members of besiedlung replace those of grund. The result is a new
  // object, so later changes to welt's own fields do not reach grund.
  const welt: W & Besiedlung = { ...grund, ...besiedlung };
  return welt;
}
