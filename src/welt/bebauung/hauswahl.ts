// Welches Haus an einem Platz steht. Das Los hängt nur am Ort, darum wählt jeder Faden dasselbe.
import { erzeugeZufall } from "../../zug/grund/zufall.ts";
import { istWohnort, LANDKLASSE } from "../land/landklassen.ts";
import { INNENSTADT_AB, STADT_AB, VORSTADT_AB } from "../land/stadtgrad.ts";
import { eines } from "../los.ts";
import { hashZ } from "../zellen.ts";
import { type Bautafel, groessteBreite, type Katalog, type Katalogeintrag, WINDMUEHLE } from "./bautafel.ts";
import { gewichtIn } from "./landstriche.ts";
import { amKai, type Einschraenkung, fuersDorf, imHinterhof, inDerFlur, STRENG, viertelVon } from "./viertel.ts";

const BAHNWAERTERHAUS = "bahnwaerterhaus";
const SONDERPLATZ_M = 20;
/** Größer ist kein Wohnhaus, kleiner nur ein Schuppen. */
const WERK_AB_M = 35;
const WOHNHAUS_AB_M = 9;
/** Stadtgrade: Kleinere Orte haben weder Villen noch große Bauten; und erst größere einen städtischen Kern. */
const ORT_AB = 0.12;
const KERN_AB = 0.3;
/**
 * Up to here a grade above KERN_AB is enough for a core; beyond it only bauGrad counts.
 */
const KERN_BIS_M = 250;
/** So viele Häuser eines Dorfes sind keine Höfe. */
const DORFBAUTEN = 0.12;
/** Um den Kern einer Kleinstadt stehen zwischen den Stadthäusern die Höfe der Ackerbürger. */
const STADTHAUS_STATT_HOF = 0.4;
/**
 * Edge of the square that shares one draw in zeilenbau().
 */
const ZEILE_M = 110;
const SPEICHERZEILEN = 0.6;
const GARTENZEILEN = 0.12;

/**
 * All that Hauswahl asks about a place. Two threads choose the same house only if they get the
 * same answers here.
 */
export interface Bauplatzkunde {
  tabellenAm(x: number, z: number): Bautafel;
  stadtGrad(x: number, z: number): number;
  bauGrad(x: number, z: number): number;
  /** Einwohner der größten Stadt, zu der dieser Platz gehört; 0 in Dorf und Kleinstadt */
  stadtgroesse(x: number, z: number): number;
  /** ob hier Schiffe anlegen könnten */
  amHafen(x: number, z: number): boolean;
  kernAbstand(x: number, z: number): number;
  gleisFerne(x: number, z: number): number;
}

/**
 * los picks the type within a list, zweitesLos mostly decides which list is asked. With a single
 * draw for both, a villa, for example, would only ever come from one end of its list.
 */
interface Bauplatz {
  x: number;
  z: number;
  tafel: Bautafel;
  los: number;
  zweitesLos: number;
  /** Typen, die hier nicht stehen sollen */
  ohne?: RegExp;
  /** Dorfbauten, die hier zuerst kommen */
  vorzug?: RegExp;
}

/** Wie städtisch es an einem Platz ist. */
interface Ortslage {
  wohnort: boolean;
  grad: number;
  imKern: boolean;
  vorstadt: boolean;
  /** in Kern oder Vorstadt eines Ortes, der mehr als eine Kleinstadt ist */
  inDerStadt: boolean;
  staedtisch: boolean;
  viertel: ReturnType<typeof viertelVon>;
}

/**
 * Shared by all places outside a settlement; for them ortslage() does not ask for grades or
 * population.
 */
const FREIES_LAND: Ortslage = {
  wohnort: false,
  grad: 0,
  imKern: false,
  vorstadt: false,
  inDerStadt: false,
  staedtisch: false,
  viertel: viertelVon(0),
};

/**
 * One sequence of draws per cell. The salt separates uses of the same cell: dorfIn() takes 0,
 * sondertypAm() a multiple of saat. The draws must be taken in a fixed order, or everything built
 * on them moves.
 */
export const zellenZufall = (cx: number, cz: number, salz: number) => erzeugeZufall(cx * 92821 + cz * 68917 + salz);
/**
 * Rounded to whole metres, so small differences in the coordinates do not change the house.
 */
const punktZufall = (x: number, z: number) => erzeugeZufall(Math.round(x) * 7919 + Math.round(z) * 104729);

/**
 * Each cell holds one point, between 0.2 and 0.8 of its edge, and only a house within 20 m of it
 * becomes the special type. With zelleM 1000, cell 3 and a draw of 0.5 the point lies at 3500. The
 * first entry that hits wins; "" means an ordinary house.
 */
function sondertypAm(rolle: string, x: number, z: number, sonder: Bautafel["sonder"]): string {
  for (const { namen, zelleM, saat } of sonder[rolle] ?? []) {
    const [cx, cz] = [Math.floor(x / zelleM), Math.floor(z / zelleM)];
    const zufall = zellenZufall(cx, cz, saat * 131);
    const dx = (cx + 0.2 + 0.6 * zufall()) * zelleM - x;
    const dz = (cz + 0.2 + 0.6 * zufall()) * zelleM - z;
    if (dx * dx + dz * dz < SONDERPLATZ_M ** 2) return eines(namen, zufall());
  }
  return "";
}

/**
 * Draws in proportion to weight. With weights 3 and 1, los 0.8 gives a rest of 3.2: after the
 * first 0.2 remains, after the second it is negative, so the second is taken. The last line
 * catches rounding and returns "" for an empty list.
 */
function nachGewicht(arten: readonly Katalogeintrag[], los: number): string {
  let rest = 0;
  for (const { gewicht } of arten) rest += gewicht;
  rest *= los;
  for (const { name, gewicht } of arten) {
    rest -= gewicht;
    if (rest < 0) return name;
  }
  return arten.at(-1)?.name ?? "";
}

export class Hauswahl {
  /** je Liste einer Rolle, was nach einem Ausschluss von ihr bleibt */
  private readonly auswahlen = new WeakMap<
    string[],
    Map<RegExp | undefined, Map<Einschraenkung | undefined, Katalogeintrag[]>>
  >();
  private readonly uferlisten = new WeakMap<string[], string[]>();

  constructor(
    private readonly katalog: Katalog,
    private readonly kunde: Bauplatzkunde,
  ) {}

  /**
   * Cached by the identity of the name list, the expression and the restriction. Callers should
   * therefore pass constants; a fresh RegExp or function on each call would add a new entry every
   * time. The landstrich sets the weights but is not part of the key, so a list keeps the weights
   * of the first table it came with.
   */
  private auswahl(tafel: Bautafel, rolle: string, ohne?: RegExp, nur?: Einschraenkung): Katalogeintrag[] {
    const namen = tafel.rollen[rolle];
    if (!namen) return [];
    if (!this.auswahlen.has(namen)) this.auswahlen.set(namen, new Map());
    const jeAusschluss = this.auswahlen.get(namen)!;
    if (!jeAusschluss.has(ohne)) jeAusschluss.set(ohne, new Map());
    const jeEinschraenkung = jeAusschluss.get(ohne)!;
    if (!jeEinschraenkung.has(nur)) {
      const alle = namen
        .filter((name) => !WINDMUEHLE.test(name) && name !== "grenzwachtposten" && !ohne?.test(name))
        .map((name) => this.katalog.get(name)!)
        .map((art) => ({ ...art, gewicht: gewichtIn(art, tafel.landstrich ?? "") }));
      const passende = nur ? alle.filter(nur) : alle;
      // A restriction that leaves nothing is dropped, unless it is one of STRENG. Then the list
      // stays empty, waehle() returns "" and the caller goes on to its next role.
      jeEinschraenkung.set(nur, passende.length === 0 && nur && !STRENG.includes(nur) ? alle : passende);
    }
    return jeEinschraenkung.get(nur)!;
  }

  private einsamAmGleis(x: number, z: number): boolean {
    const { kunde } = this;
    return kunde.kernAbstand(x, z) > KERN_BIS_M && kunde.stadtGrad(x, z) < 0.05 && kunde.gleisFerne(x, z) < 80;
  }

  /**
   * Special places come first, then the preferred village building, then the weighted draw. The
   * preferred type is looked up in dorfbau even when a stadthaus is wanted. "" tells the caller
   * that this role has nothing here.
   */
  private waehle(platz: Bauplatz, rolle: string, nur?: Einschraenkung, los = platz.los): string {
    const { x, z, tafel, ohne, vorzug } = platz;
    const imOrt = rolle === "dorfbau" || rolle === "stadthaus";
    const gesetzt =
      sondertypAm(rolle, x, z, tafel.sonder) || (imOrt && vorzug && tafel.rollen.dorfbau?.find((n) => vorzug.test(n)));
    if (gesetzt) return gesetzt;
    let arten = this.auswahl(tafel, rolle, ohne, nur);
    // Depends on the place, not on the list, so it is filtered after the cache; filter() leaves
    // the cached array as it is.
    if (tafel.rollen[rolle]?.includes(BAHNWAERTERHAUS) && !this.einsamAmGleis(x, z)) {
      arten = arten.filter(({ name }) => name !== BAHNWAERTERHAUS);
    }
    return nachGewicht(arten, los);
  }

  private ortslage(klasse: number, x: number, z: number): Ortslage {
    if (!istWohnort(klasse)) return FREIES_LAND;
    const { kunde } = this;
    const bauGrad = kunde.bauGrad(x, z);
    const einwohner = kunde.stadtgroesse(x, z);
    const grad = kunde.stadtGrad(x, z);
    // Two ways into the core: dense building, or a fair town grade close to the centre. The second
    // gives smaller towns a core too.
    const imKern = bauGrad > STADT_AB || (grad > KERN_AB && kunde.kernAbstand(x, z) < KERN_BIS_M);
    const vorstadt = bauGrad > VORSTADT_AB;
    // stadtgroesse is 0 in villages and small towns, so these can have a core without being
    // inDerStadt.
    const inDerStadt = einwohner > 0 && (imKern || vorstadt);
    return {
      wohnort: true,
      grad,
      imKern,
      vorstadt,
      inDerStadt,
      staedtisch: imKern || inDerStadt,
      viertel: viertelVon(einwohner),
    };
  }

  hausFuer(
    art: string,
    groesse: number,
    klasse: number,
    x: number,
    z: number,
    ohne?: RegExp,
    vorzug?: RegExp,
    ohneGrossbau = false,
  ): string {
    // los is drawn before zweitesLos; swapping them would change houses everywhere.
    const zufall = punktZufall(x, z);
    const platz: Bauplatz = {
      x,
      z,
      tafel: this.kunde.tabellenAm(x, z),
      los: zufall(),
      zweitesLos: zufall(),
      ohne,
      vorzug,
    };
    const lage = this.ortslage(klasse, x, z);
    // From here the order decides. Churches come before the size check, or a large one would
    // become a factory. Rows come before the sheds, so small buildings in them become warehouses
    // or garden plots as well.
    if (art === "church" || art === "cathedral") return this.kirche(platz, lage);
    if (art === "chapel") return this.waehle(platz, "kapelle") || this.waehle(platz, "kirche");
    if (art === "industrial" || klasse === LANDKLASSE.werk || groesse > WERK_AB_M) return this.werk(platz);
    const inDerZeile = this.zeilenbau(platz, lage);
    if (inDerZeile) return inDerZeile;
    if (groesse < WOHNHAUS_AB_M) return this.nebenbau(platz, lage);
    if (!lage.wohnort) return this.waehle(platz, "hof") || this.waehle(platz, "dorfbau");
    // Every step returns "" when it has nothing, and || passes on to the next. If the last list is
    // empty too, the caller gets "".
    return (
      (!ohneGrossbau && this.grossbau(platz, lage)) ||
      (lage.imKern ? this.hausImKern(platz, lage) : this.hausAmRand(platz, lage))
    );
  }

  private kirche(platz: Bauplatz, { vorstadt, viertel }: Ortslage): string {
    return this.waehle(platz, "kirche", vorstadt ? viertel.kern : fuersDorf) || this.waehle(platz, "kapelle");
  }

  private werk(platz: Bauplatz): string {
    return this.waehle(platz, "fabrik") || this.waehle(platz, "lager") || this.waehle(platz, "grossbau");
  }

  /** Speicher und Kleingärten stehen in Zeilen, nicht einzeln zwischen den Häusern. */
  private zeilenbau(platz: Bauplatz, { inDerStadt, imKern }: Ortslage): string {
    if (!inDerStadt) return "";
    const { x, z } = platz;
    // One value for the whole square, so neighbours agree. Below 0.6 it is a row of warehouses if
    // ships can land, above 0.88 garden plots outside the core; the ranges do not overlap.
    const zeile = hashZ(Math.floor(x / ZEILE_M), Math.floor(z / ZEILE_M));
    const speicher = zeile < SPEICHERZEILEN && this.kunde.amHafen(x, z) && this.waehle(platz, "lager", amKai);
    return speicher || (zeile > 1 - GARTENZEILEN && !imKern && this.waehle(platz, "vorstadt")) || "";
  }

  private nebenbau(platz: Bauplatz, lage: Ortslage): string {
    // Outside the inner city, 40 of 100 small buildings in town may be yard buildings; the others
    // become town houses, so that the street front stays closed.
    const imHof = lage.grad <= INNENSTADT_AB && platz.zweitesLos < 0.4;
    return (
      (lage.staedtisch && imHof && this.waehle(platz, "nebenbau", imHinterhof)) ||
      (lage.staedtisch && this.stadthaus(platz, lage)) ||
      this.waehle(platz, "nebenbau", lage.wohnort ? undefined : inDerFlur) ||
      this.waehle(platz, "hof")
    );
  }

  private grossbau(platz: Bauplatz, { grad, imKern, viertel }: Ortslage): string {
    // Uses the low end of zweitesLos, while villas use the high end. Raising one share therefore
    // takes nothing from the other until they meet.
    const steht = grad > ORT_AB && platz.zweitesLos < (imKern ? 0.06 : 0.04);
    return steht ? this.waehle(platz, "grossbau", viertel.grossbauten) : "";
  }

  private stadthaus(platz: Bauplatz, { grad, imKern, viertel }: Ortslage): string {
    // The inner city goes by grade and takes precedence over the core.
    const hier = grad > INNENSTADT_AB ? viertel.innenstadt : imKern ? viertel.kern : viertel.rand;
    return this.waehle(platz, "stadthaus", hier);
  }

  private hausImKern(platz: Bauplatz, lage: Ortslage): string {
    const villa = lage.grad < 0.55 && platz.zweitesLos > 0.88 && this.waehle(platz, "villa", lage.viertel.villen);
    return villa || this.stadthaus(platz, lage) || this.waehle(platz, "dorfbau");
  }

  private hausAmRand(platz: Bauplatz, lage: Ortslage): string {
    const { los, zweitesLos } = platz;
    const villa = lage.grad > ORT_AB && zweitesLos > 0.7 && this.waehle(platz, "villa", lage.viertel.villen);
    const keinHof = lage.staedtisch || (lage.vorstadt && zweitesLos < STADTHAUS_STATT_HOF);
    return (
      villa ||
      (keinHof && this.stadthaus(platz, lage)) ||
      (los < DORFBAUTEN
        ? this.waehle(platz, "dorfbau", undefined, los / DORFBAUTEN)
        : this.waehle(platz, "hof", undefined, (los - DORFBAUTEN) / (1 - DORFBAUTEN))) ||
      this.waehle(platz, "stadthaus")
    );
  }

  rathausAm(x: number, z: number, gross: boolean): string {
    const { grossbau = [], dorfbau = [] } = this.kunde.tabellenAm(x, z).rollen;
    const passt = (name: string) => groessteBreite(this.katalog.get(name)!) <= (gross ? 32 : 20);
    const staedtisch = grossbau.filter((name) => name.includes("rathaus") && passt(name));
    const doerflich = dorfbau.filter((name) => /rathaus|gemeindehaus/.test(name));
    // The other list steps in only when the preferred one is empty. The width limit applies to
    // grossbau alone.
    const [lieber, sonst] = gross ? [staedtisch, doerflich] : [doerflich, staedtisch];
    // Dividing by 400 before the rounding gives all places in a square of about 400 m the same
    // draw.
    return eines(lieber.length > 0 ? lieber : sonst, punktZufall(x / 400, z / 400)()) ?? "";
  }

  /** Mühlen stehen vorn und noch einmal an ihrem Platz. */
  uferArtenAm(x: number, z: number): string[] {
    const { ufer } = this.kunde.tabellenAm(x, z).rollen;
    if (!ufer) return [];
    // With equal draws a mill is twice as likely this way. The array is kept and handed to every
    // caller, so none may change it.
    if (!this.uferlisten.has(ufer)) this.uferlisten.set(ufer, [...ufer.filter((n) => n.includes("muehle")), ...ufer]);
    return this.uferlisten.get(ufer)!;
  }
}
