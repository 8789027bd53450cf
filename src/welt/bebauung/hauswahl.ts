// Welches Haus an einem Platz steht. Das Los hängt nur am Ort, darum wählt jeder Faden dasselbe.
import { erzeugeZufall } from "../../zug/grund/zufall";
import { istWohnort, LANDKLASSE } from "../land/landklassen";
import { INNENSTADT_AB, STADT_AB, VORSTADT_AB } from "../land/stadtgrad";
import { eines } from "../los";
import { hashZ } from "../zellen";
import { type Bautafel, groessteBreite, type Katalog, type Katalogeintrag, WINDMUEHLE } from "./bautafel";
import { istHeimisch } from "./landstriche";
import { amKai, type Einschraenkung, fuersDorf, imHinterhof, inDerFlur, STRENG, viertelVon } from "./viertel";

const BAHNWAERTERHAUS = "bahnwaerterhaus";
const SONDERPLATZ_M = 20;
const KERN_BIS_M = 250;
/** Um den Kern einer Kleinstadt stehen zwischen den Stadthäusern die Höfe der Ackerbürger. */
const STADTHAUS_STATT_HOF = 0.4;
/** Speicher und Kleingärten stehen in Zeilen, nicht einzeln zwischen den Häusern. */
const ZEILE_M = 110;
const SPEICHERZEILEN = 0.6;
const GARTENZEILEN = 0.12;
/** So viel häufiger ist ein Typ in seinem eigenen Landstrich. */
const HEIMVORTEIL = 3;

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

export const zellenZufall = (cx: number, cz: number, salz: number) => erzeugeZufall(cx * 92821 + cz * 68917 + salz);
const punktZufall = (x: number, z: number) => erzeugeZufall(Math.round(x) * 7919 + Math.round(z) * 104729);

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
        .map((art) =>
          istHeimisch(art, tafel.landstrich ?? "") ? { ...art, gewicht: HEIMVORTEIL * art.gewicht } : art,
        );
      const passende = nur ? alle.filter(nur) : alle;
      jeEinschraenkung.set(nur, passende.length === 0 && nur && !STRENG.includes(nur) ? alle : passende);
    }
    return jeEinschraenkung.get(nur)!;
  }

  private einsamAmGleis(x: number, z: number): boolean {
    const { kunde } = this;
    return kunde.kernAbstand(x, z) > KERN_BIS_M && kunde.stadtGrad(x, z) < 0.05 && kunde.gleisFerne(x, z) < 80;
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
    const zufall = punktZufall(x, z);
    const r1 = zufall();
    const r2 = zufall();
    const tafel = this.kunde.tabellenAm(x, z);
    const { rollen, sonder } = tafel;
    const waehle = (rolle: string, los = r1, nur?: Einschraenkung): string => {
      const imOrt = rolle === "dorfbau" || rolle === "stadthaus";
      const gesetzt =
        sondertypAm(rolle, x, z, sonder) || (imOrt && vorzug && rollen.dorfbau?.find((n) => vorzug.test(n)));
      if (gesetzt) return gesetzt;
      let arten = this.auswahl(tafel, rolle, ohne, nur);
      if (rollen[rolle]?.includes(BAHNWAERTERHAUS) && !this.einsamAmGleis(x, z)) {
        arten = arten.filter(({ name }) => name !== BAHNWAERTERHAUS);
      }
      return nachGewicht(arten, los);
    };

    const wohnort = istWohnort(klasse);
    const bauGrad = wohnort ? this.kunde.bauGrad(x, z) : 0;
    const einwohner = wohnort ? this.kunde.stadtgroesse(x, z) : 0;
    const viertel = viertelVon(einwohner);
    if (art === "church" || art === "cathedral") {
      return waehle("kirche", r1, bauGrad > VORSTADT_AB ? viertel.kern : fuersDorf) || waehle("kapelle");
    }
    if (art === "chapel") return waehle("kapelle") || waehle("kirche");
    if (klasse === LANDKLASSE.werk || groesse > 35 || art === "industrial") {
      return waehle("fabrik") || waehle("lager") || waehle("grossbau");
    }
    const grad = wohnort ? this.kunde.stadtGrad(x, z) : 0;
    const imKern = bauGrad > STADT_AB || (grad > 0.3 && this.kunde.kernAbstand(x, z) < KERN_BIS_M);
    const staedtisch = imKern || (einwohner > 0 && bauGrad > VORSTADT_AB);
    const stadthaus = () =>
      waehle("stadthaus", r1, grad > INNENSTADT_AB ? viertel.innenstadt : imKern ? viertel.kern : viertel.rand);
    if (staedtisch && einwohner > 0) {
      const zeile = hashZ(Math.floor(x / ZEILE_M), Math.floor(z / ZEILE_M));
      const inDerZeile =
        (zeile < SPEICHERZEILEN && this.kunde.amHafen(x, z) && waehle("lager", r1, amKai)) ||
        (zeile > 1 - GARTENZEILEN && !imKern && waehle("vorstadt"));
      if (inDerZeile) return inDerZeile;
    }
    if (groesse < 9) {
      const imHof = grad <= INNENSTADT_AB && r2 < 0.4;
      const inDerStadt = staedtisch && ((imHof && waehle("nebenbau", r1, imHinterhof)) || stadthaus());
      return inDerStadt || waehle("nebenbau", r1, wohnort ? undefined : inDerFlur) || waehle("hof");
    }
    if (!wohnort) return waehle("hof") || waehle("dorfbau");

    const gross =
      !ohneGrossbau && grad > 0.12 && r2 < (imKern ? 0.06 : 0.04) && waehle("grossbau", r1, viertel.grossbauten);
    if (gross) return gross;
    const villa = () => waehle("villa", r1, viertel.villen);
    if (imKern) return (grad < 0.55 && r2 > 0.88 && villa()) || stadthaus() || waehle("dorfbau");
    const keinHof = staedtisch || (bauGrad > VORSTADT_AB && r2 < STADTHAUS_STATT_HOF);
    return (
      (grad > 0.12 && r2 > 0.7 && villa()) ||
      (keinHof && stadthaus()) ||
      (r1 < 0.12 ? waehle("dorfbau", r1 / 0.12) : waehle("hof", (r1 - 0.12) / 0.88)) ||
      waehle("stadthaus")
    );
  }

  rathausAm(x: number, z: number, gross: boolean): string {
    const { grossbau = [], dorfbau = [] } = this.kunde.tabellenAm(x, z).rollen;
    const passt = (name: string) => groessteBreite(this.katalog.get(name)!) <= (gross ? 32 : 20);
    const staedtisch = grossbau.filter((name) => name.includes("rathaus") && passt(name));
    const doerflich = dorfbau.filter((name) => /rathaus|gemeindehaus/.test(name));
    const [lieber, sonst] = gross ? [staedtisch, doerflich] : [doerflich, staedtisch];
    return eines(lieber.length > 0 ? lieber : sonst, punktZufall(x / 400, z / 400)()) ?? "";
  }

  /** Mühlen stehen vorn und noch einmal an ihrem Platz. */
  uferArtenAm(x: number, z: number): string[] {
    const { ufer } = this.kunde.tabellenAm(x, z).rollen;
    if (!ufer) return [];
    if (!this.uferlisten.has(ufer)) this.uferlisten.set(ufer, [...ufer.filter((n) => n.includes("muehle")), ...ufer]);
    return this.uferlisten.get(ufer)!;
  }
}
