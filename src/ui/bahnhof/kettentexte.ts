// Was die Werke eines Bahnhofs aus gelieferter Ware machen.
import { kettenAmBahnhof } from "../../stand/buchung/handel.ts";
import { beiDatenwechsel, spieldaten } from "../../zug/daten/spieldaten.ts";
import type { Betrieb } from "../../zug/daten/wirtschaftsdaten.ts";
import { holeBahnhofsdatei } from "../../zug/waren/bahnhofsdatei.ts";
import { stueckeJeWagen } from "../../zug/waren/mengen.ts";
import type { Bahnhofsvorrat } from "../../zug/waren/vorrat.ts";
import { type Kettenertrag, type Kettenuebersicht, werkVorratStunden, werkWartetAuf } from "../../zug/waren/werke.ts";
import { zaehle } from "../bausteine/zahlen.ts";
import { dauerStundenText, mengeText, verbinde, warenText } from "./formate.ts";

/**
 * Kept per station until the data change. An overview is computed from the station alone, which is
 * why the current stock is passed to the texts separately.
 */
const uebersichten = new Map<string, Kettenuebersicht>();
// Without this, chains from the old data would go on being shown.
beiDatenwechsel(() => uebersichten.clear());

/** Jede Handelszeile fragt danach, bei jedem Zeichnen. */
function kettenVon(bahnhof: string): Kettenuebersicht {
  let uebersicht = uebersichten.get(bahnhof);
  if (!uebersicht) uebersichten.set(bahnhof, (uebersicht = kettenAmBahnhof(bahnhof)));
  return uebersicht;
}

const jeLadung = (rohstoff: string) => `je ${warenText(rohstoff, stueckeJeWagen(rohstoff))}`;
/**
 * Yields come in wagonloads and may be fractions: 0.5 wagons at 320 units each make 160 units.
 */
const mehr = (gut: string, wagen: number) => mengeText(gut, wagen * stueckeJeWagen(gut));

type Vorrat = Bahnhofsvorrat | null | undefined;

/** Wann das Werk liefert, und worauf es bis dahin wartet. */
function zeitText({ stunden }: Kettenertrag, bahnhof: string, vorrat: Vorrat, rohstoff: string, erzeugnis: string) {
  // An hour count that is not finite cannot be written as a duration, so the text names the season
  // instead.
  if (!Number.isFinite(stunden)) return "ab der nächsten Ernte oder Saison – bis dahin wartet es im Vorrat";
  const dauer = `über ${dauerStundenText(stunden)}`;
  // Without a stock nothing can be said about waiting, and the plain duration stands.
  const volle = vorrat ? werkWartetAuf(vorrat, holeBahnhofsdatei(bahnhof), rohstoff, erzeugnis) : [];
  return volle.length === 0
    ? dauer
    : `${dauer} (im Lager ist dafür zu wenig Platz: erst muss jemand hier ${verbinde(volle, " und ")} kaufen)`;
}

function nochArbeit(bahnhof: string, rohstoff: string, vorrat: Vorrat): string {
  // 0 hours, also when no stock is given, leave the addition out.
  const stunden = vorrat ? werkVorratStunden(vorrat, holeBahnhofsdatei(bahnhof), rohstoff) : 0;
  return stunden > 0 ? ` · im Werk noch Arbeit für ${dauerStundenText(stunden)}` : "";
}

export function rohstoffText(gut: string, bahnhof: string, vorrat?: Vorrat): string {
  const ketten = kettenVon(bahnhof).rohstoff[gut] ?? [];
  if (ketten.length === 0) return "";
  const teile = ketten.map(
    (kette) =>
      `Das Werk macht daraus ${kette.erzeugnis}: ${jeLadung(gut)} +${mehr(kette.erzeugnis, kette.wagen)} ${zeitText(kette, bahnhof, vorrat, gut, kette.erzeugnis)}`,
  );
  const bleibt = " – nach und nach ins selbe Lager, bleibt dort, bis es gekauft ist";
  // The remaining work belongs to the raw material, so it stands once at the end and not with each
  // chain.
  return teile.join(" · ") + bleibt + nochArbeit(bahnhof, gut, vorrat);
}

export function erzeugnisText(gut: string, bahnhof: string, vorrat?: Vorrat): string {
  // Here gut is the product, so the raw material comes from the chain and the yield is counted in
  // units of gut.
  const ketten = kettenVon(bahnhof).erzeugnis[gut] ?? [];
  if (ketten.length === 0) return "";
  const teile = ketten.map(
    (kette) =>
      `${jeLadung(kette.rohstoff)} +${mehr(gut, kette.wagen)} ${zeitText(kette, bahnhof, vorrat, kette.rohstoff, gut)}`,
  );
  return `Mehr davon, wenn ihr hier liefert: ${teile.join(" · ")} – nach und nach, bleibt bis gekauft`;
}

export function betriebeKurz(bahnhof: string): string {
  const zahl = holeBahnhofsdatei(bahnhof)?.betriebe?.length ?? 0;
  const rohstoffe = Object.keys(kettenVon(bahnhof).rohstoff);
  // Without raw materials, false stands in place of the second part.
  return verbinde([zaehle(zahl, "Betrieb", "Betriebe"), rohstoffe.length > 0 && `mehr mit ${rohstoffe.join(", ")}`]);
}

/** Wer den Rohstoff bringt, kauft einen Teil des Ertrags billiger. */
function nachlassText(erzeugnis: string, { wagen, nachlass }: Kettenertrag): string {
  const prozent = Math.round((spieldaten.werkregeln.werke.rabatt ?? 0.1) * 100);
  const billiger = `für euch ${prozent}\u00a0% billiger`;
  // nachlass is an amount in wagonloads like the yield. With a yield of 0.5 and a nachlass of 0.2
  // at 100 units per wagon, the text says that 20 units are cheaper; once it covers the whole
  // yield, the amount is dropped.
  return nachlass >= wagen ? billiger : `davon ${mehr(erzeugnis, nachlass)} ${billiger}`;
}

export function kettenDesBetriebs({ macht, braucht, fuerDenOrt }: Betrieb, bahnhof: string, vorrat?: Vorrat): string[] {
  // With fuerDenOrt set there are no chain texts, whatever the business needs.
  if (fuerDenOrt) return [];
  const { rohstoff: ketten } = kettenVon(bahnhof);
  // The overview is sorted by raw material for the whole station, so chains of other businesses
  // using the same one must be filtered out by product. A needed good without a chain adds
  // nothing.
  return braucht.flatMap((rohstoff) =>
    (ketten[rohstoff] ?? [])
      .filter(({ erzeugnis }) => macht.includes(erzeugnis))
      .map((kette) => {
        const { erzeugnis, wagen } = kette;
        const ertrag = `${jeLadung(rohstoff)} +${mehr(erzeugnis, wagen)} ${zeitText(kette, bahnhof, vorrat, rohstoff, erzeugnis)}`;
        const arbeit = nochArbeit(bahnhof, rohstoff, vorrat);
        return `Bringt ihr ${rohstoff}, gibt es hier mehr ${erzeugnis}: ${ertrag}, ${nachlassText(erzeugnis, kette)}${arbeit}`;
      }),
  );
}
