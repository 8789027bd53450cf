// Welches Haus an einem Platz steht. Das Los hängt nur am Ort, darum wählt jeder Faden dasselbe.
import { erzeugeZufall } from "../../zug/grund/zufall";
import { istWohnort, LANDKLASSE } from "../land/landklassen";
import { INNENSTADT_AB, STADT_AB, VORSTADT_AB } from "../land/stadtgrad";
import { eines } from "../los";
import { type Bautafel, groessteBreite, type Katalog, type Katalogeintrag, WINDMUEHLE } from "./bautafel";
import { istHeimisch } from "./landstriche";

const BAHNWAERTERHAUS = "bahnwaerterhaus";
const SONDERPLATZ_M = 20;
const KERN_BIS_M = 250;
/** So viel häufiger ist ein Typ in seinem eigenen Landstrich. */
const HEIMVORTEIL = 3;

export interface Bauplatzkunde {
  tabellenAm(x: number, z: number): Bautafel;
  stadtGrad(x: number, z: number): number;
  bauGrad(x: number, z: number): number;
  kernAbstand(x: number, z: number): number;
  gleisFerne(x: number, z: number): number;
}

type Einschraenkung = (art: Katalogeintrag) => boolean;

const imHinterhof: Einschraenkung = ({ zonen }) => zonen.some((zone) => /^(stadt|industrie)/.test(zone));
const passtInDieZeile: Einschraenkung = (art) => groessteBreite(art) <= 32;

/** Wünsche an die Zonen eines Typs; erfüllt sie keiner, ist jeder recht. */
const fuer =
  (...gesucht: string[]): Einschraenkung =>
  ({ zonen }) =>
    gesucht.every((zone) => (zonen as readonly string[]).includes(zone));
const ZONE = {
  innenstadt: fuer("stadt_kern", "stadt_dicht"),
  stadt: fuer("stadt_kern"),
  vorstadt: fuer("stadt_rand"),
  dorf: ({ zonen }: Katalogeintrag) => zonen.some((zone) => zone.startsWith("dorf")),
  flur: fuer("weiler"),
};
const NUR_WUNSCH: readonly Einschraenkung[] = Object.values(ZONE);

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
      jeEinschraenkung.set(nur, passende.length === 0 && nur && NUR_WUNSCH.includes(nur) ? alle : passende);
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

    const bauGrad = istWohnort(klasse) ? this.kunde.bauGrad(x, z) : 0;
    if (art === "church" || art === "cathedral") {
      return waehle("kirche", r1, bauGrad > VORSTADT_AB ? ZONE.stadt : ZONE.dorf) || waehle("kapelle");
    }
    if (art === "chapel") return waehle("kapelle") || waehle("kirche");
    if (klasse === LANDKLASSE.werk || groesse > 35 || art === "industrial") {
      return waehle("fabrik") || waehle("lager") || waehle("grossbau");
    }
    const grad = istWohnort(klasse) ? this.kunde.stadtGrad(x, z) : 0;
    const imKern = bauGrad > STADT_AB || (grad > 0.3 && this.kunde.kernAbstand(x, z) < KERN_BIS_M);
    const stadthaus = () =>
      waehle("stadthaus", r1, grad > INNENSTADT_AB ? ZONE.innenstadt : imKern ? ZONE.stadt : ZONE.vorstadt);
    if (groesse < 9) {
      const imHof = grad <= INNENSTADT_AB && r2 < 0.4;
      const inDerStadt = bauGrad > VORSTADT_AB && ((imHof && waehle("nebenbau", r1, imHinterhof)) || stadthaus());
      return inDerStadt || waehle("nebenbau", r1, istWohnort(klasse) ? undefined : ZONE.flur) || waehle("hof");
    }
    if (!istWohnort(klasse)) return waehle("hof") || waehle("dorfbau");

    const gross =
      !ohneGrossbau && grad > 0.12 && r2 < (imKern ? 0.06 : 0.04) && waehle("grossbau", r1, passtInDieZeile);
    if (gross) return gross;
    if (imKern) return (grad < 0.55 && r2 > 0.88 && waehle("villa")) || stadthaus() || waehle("dorfbau");
    return (
      (grad > 0.12 && r2 > 0.7 && waehle("villa")) ||
      (bauGrad > VORSTADT_AB && stadthaus()) ||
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
