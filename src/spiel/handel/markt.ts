// Was der Zugführer über die Preise anderer Bahnhöfe weiß. Seine Spannen hängen an Bahnhof, Ware und Stufe und bleiben
// darum bei jedem Hinsehen gleich.
import { rechneErloes } from "../../stand/buchung/handel.ts";
import type { Bahnhofsdatei } from "../../zug/daten/wirtschaftsdaten.ts";
import { nachNamen } from "../../zug/grund/namensfolge.ts";
import { aufZehntel } from "../../zug/grund/zahlen.ts";
import { netzKnoten } from "../../zug/netz/orte.ts";
import { alleWege } from "../../zug/netz/pfade.ts";
import { bahnhofsName } from "../../zug/netz/schluessel.ts";
import { SPERREN_BEACHTEN } from "../../zug/netz/weltmarken.ts";
import { wirksameStufe, zugfuehrerUnsicherheit } from "../../zug/personal/personal.ts";
import { rechneAbnahme } from "../../zug/waren/abnahme.ts";
import { holeBahnhofsdatei } from "../../zug/waren/bahnhofsdatei.ts";
import { frischeBahnhofslager, holeBahnhofslager } from "../../zug/waren/bahnhofslager.ts";
import { stueckeJeWagen, stueckWort } from "../../zug/waren/mengen.ts";
import { ungefaehr } from "../../zug/waren/preisspanne.ts";
import { kaufAngebotJetzt } from "../../zug/waren/saisonwerte.ts";
import { kaufVorrat, verkaufsKapazitaet } from "../../zug/waren/vorrat.ts";
import { verkaufAbnahmeMitWerk } from "../../zug/waren/werke.ts";
import { lagerBekannt } from "../gesellschaft/weltlager.ts";
import type { Spiel } from "../spiel.ts";
import { findeAbnehmerOrte, sucheBahnhofSchluessel, weissPreise } from "./abnehmer.ts";
import { type Handelsweg, kaufZeile, type Preiszeile } from "./kaufzeile.ts";

/**
 * Applied only after sorting by profit per kilometre, so a price row carries at most its three
 * best routes.
 */
const BESTE_WEGE = 3;

export interface Preisauskunft {
  /** wie er auf dem Schild steht */
  bahnhof: string;
  /** wer den Bahnhof gemeldet hat, wenn ihn nur die Gesellschaft kennt */
  gesellschaft?: string;
  unsicherheit: number;
  kaufen: Preiszeile[];
  verkaufen: Preiszeile[];
}

/**
 * At least one of `zuKaufen` and `gefragt` is set, because `warensuche` skips stations where both
 * are missing.
 */
export interface Warentreffer {
  schluessel: string;
  name: string;
  zuKaufen?: Preiszeile;
  gefragt?: Preiszeile;
  /** fehlt, wo kein Weg hinführt */
  km?: number;
}

export interface Nachfrageort {
  /** Schlüssel */
  bahnhof: string;
  name: string;
  /** je Einheit */
  preisVon: number;
  preisBis: number;
  entfernungKm: number;
}

/**
 * Comes in three shapes. Without price knowledge only good and unit are set; with a provisional
 * stock the prices are there but the quantities are missing; otherwise the entry is complete.
 * Readers must therefore treat prices and quantities as separately optional.
 */
export interface Ladungsabnehmer {
  gut: string;
  einheit: string;
  preisVon?: number;
  preisBis?: number;
  mengeVon?: number;
  mengeBis?: number;
}

/**
 * Reduces a span to one number so that two rows can be compared: 400 to 500 counts as 450.
 */
const mittelpreis = ({ preisVon, preisBis }: Preiszeile) => (preisVon + preisBis) / 2;

function genauigkeit({ zustand }: Spiel): { stufe: number; unsicherheit: number } {
  const stufe = wirksameStufe(zustand.personal, "zugfuehrer");
  return { stufe, unsicherheit: zugfuehrerUnsicherheit(stufe) };
}

/**
 * Lengths are in metres; callers divide by 1000 where they need kilometres. The marker goes into a
 * fresh array, so the saved `freischaltungen` stay unchanged.
 */
function entfernungenVon({ zustand }: Spiel, schluessel: string): ReadonlyMap<string, number> {
  return alleWege(schluessel, [...zustand.freischaltungen, SPERREN_BEACHTEN]).laenge;
}

/**
 * Null means the player may not know prices at all, while an empty array means that no uncovered
 * station takes the good. Callers have to keep the two apart.
 */
function gefragtIn(spiel: Spiel, gut: string, anzahl = 3): Nachfrageort[] | null {
  const { zustand } = spiel;
  if (!weissPreise(zustand)) return null;
  const { stufe, unsicherheit } = genauigkeit(spiel);
  const aufgedeckt = new Set(spiel.aufgedeckteBahnhoefe());
  const jeWagen = stueckeJeWagen(gut);
  return findeAbnehmerOrte(gut, zustand.aktuellerBahnhofName, 0, zustand.freischaltungen, (ort) => aufgedeckt.has(ort))
    .map(({ bahnhof, entfernungKm }) => {
      const wagenpreis = rechneErloes(zustand, bahnhof, gut) * jeWagen;
      // The span is drawn around the price of a whole wagon and divided back to units afterwards.
      // The level is part of the key text, so a change of level also changes the key the span
      // hangs on.
      const { von, bis } = ungefaehr(wagenpreis, unsicherheit, [bahnhof, gut, "v", "p", stufe].join("|"), 10);
      return { bahnhof, name: bahnhofsName(bahnhof), preisVon: von / jeWagen, preisBis: bis / jeWagen, entfernungKm };
    })
    .sort((a, b) => b.preisVon + b.preisBis - a.preisVon - a.preisBis)
    .slice(0, anzahl);
}

function auskunftDaten(_spiel: Spiel, schluessel: string): Bahnhofsdatei | null {
  return holeBahnhofsdatei(schluessel);
}

function vonGesellschaft(spiel: Spiel, schluessel: string): string | null {
  return spiel.nurAusGesellschaft().get(schluessel) ?? null;
}

/**
 * Gives null when the station does not take the good. Both callers refresh the station stock
 * first, because the remaining capacity is read from that stock here. The unit price is multiplied
 * up to a wagon, so it is comparable with the buying side, which is priced per wagon already.
 */
function verkaufZeile(
  spiel: Spiel,
  datei: Bahnhofsdatei,
  gut: string,
  unsicherheit: number,
  stufe: number,
  datum: Date = new Date(),
): Preiszeile | null {
  const { zustand } = spiel;
  const posten = datei.gueter?.verkaufen?.[gut];
  if (!posten) return null;
  return kaufZeile({
    bahnhof: datei.name,
    seite: "v",
    gut,
    preisJeWagen: rechneErloes(zustand, datei.name, gut, 1, datum) * stueckeJeWagen(gut),
    bestandWagen: verkaufsKapazitaet(holeBahnhofslager(zustand, datei.name), datei, gut, posten, datum),
    jeStunde: verkaufAbnahmeMitWerk(datei, gut, posten, datum),
    unsicherheit,
    stufe,
    vorlaeufig: !lagerBekannt(zustand, datei.name),
  });
}

const alles = () => true;

/** Was der Bahnhof von diesen Waren anbietet und abnimmt. */
function baueAuskunft(
  spiel: Spiel,
  schluessel: string,
  zeigtKauf: (gut: string) => boolean = alles,
  zeigtVerkauf = zeigtKauf,
): Preisauskunft | null {
  // With one filter given, it covers both sides, since the selling filter defaults to the buying
  // filter. Passing undefined for both shows everything. Null is returned only when there is no
  // station data.
  const datei = auskunftDaten(spiel, schluessel);
  if (!datei) return null;
  const { zustand } = spiel;
  // One moment is used for the refresh, the capacities and the hourly rates, so the rows of one
  // answer fit together.
  const datum = new Date();
  const { stufe, unsicherheit } = genauigkeit(spiel);
  const angebote = Object.entries(datei.gueter?.kaufen ?? {}).filter(([gut]) => zeigtKauf(gut));
  const gesuche = Object.keys(datei.gueter?.verkaufen ?? {}).filter(zeigtVerkauf);
  const auskunft: Preisauskunft = { bahnhof: bahnhofsName(schluessel), unsicherheit, kaufen: [], verkaufen: [] };
  const gesellschaft = vonGesellschaft(spiel, schluessel);
  if (gesellschaft) auskunft.gesellschaft = gesellschaft;
  // Leaves before the stock is touched: a station with nothing that passes the filters is not
  // refreshed. Its name, uncertainty and reporting company are already filled in by then.
  if (angebote.length === 0 && gesuche.length === 0) return auskunft;

  // The refresh must run before the stock is read in the next line and in `verkaufZeile`, or the
  // rows would show quantities from an earlier moment. If there is still no stock entry, the
  // buying rows fall back to `lager_max`.
  frischeBahnhofslager(zustand, datei.name, datei, datum);
  const vorrat = holeBahnhofslager(zustand, datei.name);
  const vorlaeufig = !lagerBekannt(zustand, datei.name);
  for (const [gut, posten] of angebote) {
    auskunft.kaufen.push(
      kaufZeile({
        bahnhof: datei.name,
        seite: "k",
        gut,
        preisJeWagen: posten.preis_pro_waggon,
        bestandWagen: vorrat ? kaufVorrat(vorrat, gut) : posten.lager_max,
        jeStunde: kaufAngebotJetzt(posten, gut, datum).nachschub_pro_stunde,
        unsicherheit,
        stufe,
        vorlaeufig,
      }),
    );
  }
  for (const gut of gesuche) {
    const zeile = verkaufZeile(spiel, datei, gut, unsicherheit, stufe, datum);
    if (zeile) auskunft.verkaufen.push(zeile);
  }
  return auskunft;
}

function preisauskunft(spiel: Spiel, schluessel: string, wege = false, gut?: string): Preisauskunft | null {
  // Undefined instead of a filter lets the default in `baueAuskunft` take over and show both sides
  // in full.
  const auskunft = baueAuskunft(spiel, schluessel, gut === undefined ? undefined : (name) => name === gut);
  // Routes are optional because they are costly: `handelswege` builds a further answer for each
  // reachable uncovered station.
  if (auskunft && wege) handelswege(spiel, schluessel, auskunft);
  return auskunft;
}

interface Gegenort {
  schluessel: string;
  km: number;
  auskunft: Preisauskunft;
}

/** `gewinn` rechnet mit der Zeile dort. */
function besteWege(
  orte: readonly Gegenort[],
  finde: (auskunft: Preisauskunft) => Preiszeile | undefined,
  gewinn: (dort: Preiszeile) => number,
): Handelsweg[] {
  // Ranks by profit per kilometre, not by profit alone: 300 euros over 50 km give 6 per km and
  // beat 400 euros over 100 km with 4.
  const wege: { jeKm: number; weg: Handelsweg }[] = [];
  for (const { schluessel, km, auskunft } of orte) {
    const dort = finde(auskunft);
    const euro = dort ? Math.round(gewinn(dort)) : 0;
    // The profit is rounded first, so a gain of 0.4 euros becomes 0 and the route is dropped. The
    // negated comparison also rejects NaN.
    if (!dort || !(euro > 0)) continue;
    const { preisVon, preisBis } = dort;
    const weg = { schluessel, name: bahnhofsName(schluessel), km: aufZehntel(km), preisVon, preisBis, gewinn: euro };
    // Distances below one kilometre count as one, so a very near station does not win through a
    // tiny divisor: 100 euros over 0.4 km rank as 100, not 250.
    wege.push({ jeKm: euro / Math.max(1, km), weg });
  }
  return wege
    .sort((a, b) => b.jeKm - a.jeKm)
    .slice(0, BESTE_WEGE)
    .map(({ weg }) => weg);
}

/** Trägt zu jeder Zeile ein, wohin oder woher sich die Ware am meisten lohnt. */
function handelswege(spiel: Spiel, schluessel: string, auskunft: Preisauskunft): void {
  // The two sets are used crosswise below: what can be bought here matters at places that take it,
  // and what is wanted here matters at places that sell it.
  const zuKaufen = new Set(auskunft.kaufen.map(({ gut }) => gut));
  const gefragt = new Set(auskunft.verkaufen.map(({ gut }) => gut));
  const entfernungen = entfernungenVon(spiel, schluessel);
  const orte: Gegenort[] = [];
  for (const ort of spiel.aufgedeckteBahnhoefe()) {
    // A station without a path gets 0 and is dropped by the same test that keeps out a distance of
    // zero.
    const meter = entfernungen.get(ort) ?? 0;
    if (ort === schluessel || !(meter > 0)) continue;
    // The filters keep the remote answer small. Its buying side is limited to goods wanted here,
    // its selling side to goods offered here.
    const dort = baueAuskunft(
      spiel,
      ort,
      (gut) => gefragt.has(gut),
      (gut) => zuKaufen.has(gut),
    );
    if (dort) orte.push({ schluessel: ort, km: meter / 1000, auskunft: dort });
  }
  // Writes into the rows of the passed answer. A remote buyer counts only if the lower bound of
  // its quantity is above 0; the profit is the middle price there minus the one here.
  for (const zeile of auskunft.kaufen) {
    zeile.wege = besteWege(
      orte,
      ({ verkaufen }) => verkaufen.find(({ gut, mengeVon }) => gut === zeile.gut && mengeVon > 0),
      (dort) => mittelpreis(dort) - mittelpreis(zeile),
    );
  }
  // The opposite direction: the good is bought there and sold here, so the profit is the middle
  // price here minus the one there.
  for (const zeile of auskunft.verkaufen) {
    zeile.wege = besteWege(
      orte,
      ({ kaufen }) => kaufen.find(({ gut }) => gut === zeile.gut),
      (dort) => mittelpreis(zeile) - mittelpreis(dort),
    );
  }
}

/** Entfernung des Zugs zu jedem Bahnhof; unterwegs über das nähere Ende der Strecke. */
function entfernungVomZug(spiel: Spiel): (schluessel: string) => number | undefined {
  const hier = spiel.bahnhofHier();
  const { strecke, zustand } = spiel;
  // Falls back to the full length of the line when `zielM` is missing or 0.
  const endeM = strecke.zielM || strecke.laengeM;
  // Keeps the position between 0 and the end, so neither of the two remaining distances can become
  // negative.
  const positionM = Math.min(endeM, Math.max(0, zustand.streckePositionM));
  const enden: [name: string, meter: number][] = hier
    ? [[hier, 0]]
    : [
        [strecke.startBahnhof, positionM],
        [strecke.zielBahnhof, endeM - positionM],
      ];
  // The path tables are worked out once per end, and the returned function only looks them up.
  // That is why `warensuche` creates it before its loop. An end without a network node is left
  // out.
  const wege = enden.flatMap(([name, meter]) => {
    const ort = netzKnoten(name);
    return ort ? [{ meter, laenge: entfernungenVon(spiel, ort) }] : [];
  });
  return (schluessel) => {
    if (schluessel === hier) return 0;
    let naechste: number | undefined;
    // Takes the shorter way over either end. With 3000 m behind and 7000 m ahead, a station 5000 m
    // from the start and 500 m from the destination is min(8000, 7500) = 7500 m away. It stays
    // undefined if neither end reaches it.
    for (const { meter, laenge } of wege) {
      const weit = laenge.get(schluessel);
      if (weit !== undefined) naechste = Math.min(naechste ?? Number.POSITIVE_INFINITY, weit + meter);
    }
    return naechste;
  };
}

function warensuche(spiel: Spiel, gut: string): Warentreffer[] {
  const entfernung = entfernungVomZug(spiel);
  const treffer: Warentreffer[] = [];
  for (const schluessel of spiel.aufgedeckteBahnhoefe()) {
    const auskunft = preisauskunft(spiel, schluessel, false, gut);
    // The filter on a single good leaves at most one row per side, so the first row is the whole
    // result.
    const zuKaufen = auskunft?.kaufen[0];
    const gefragt = auskunft?.verkaufen[0];
    if (!zuKaufen && !gefragt) continue;
    const eintrag: Warentreffer = { schluessel, name: bahnhofsName(schluessel) };
    if (zuKaufen) eintrag.zuKaufen = zuKaufen;
    if (gefragt) eintrag.gefragt = gefragt;
    const meter = entfernung(schluessel);
    if (meter !== undefined) eintrag.km = aufZehntel(meter / 1000);
    treffer.push(eintrag);
  }
  return treffer.sort((a, b) => nachNamen(a.name, b.name));
}

/** Alle Waren, die es an den aufgedeckten Bahnhöfen gibt oder die dort gefragt sind. */
function handelsgueter(spiel: Spiel): string[] {
  const gueter = new Set<string>();
  for (const schluessel of spiel.aufgedeckteBahnhoefe()) {
    // Reads only the station data and touches no stock. A missing side is harmless, because a
    // for-in loop over undefined runs zero times.
    const { kaufen, verkaufen } = auskunftDaten(spiel, schluessel)?.gueter ?? {};
    for (const gut in kaufen) gueter.add(gut);
    for (const gut in verkaufen) gueter.add(gut);
  }
  return [...gueter].sort(nachNamen);
}

/** Welche aufgedeckten Bahnhöfe etwas von der Ladung nehmen. Was zu einem Auftrag gehört, ist schon verkauft. */
function abnehmerDerLadung(spiel: Spiel): Map<string, Ladungsabnehmer[]> {
  const { zustand } = spiel;
  const abnehmer = new Map<string, Ladungsabnehmer[]>();
  // Keeps goods of which at least one unit is free; the set merges several load entries of the
  // same good.
  const gueter = new Set(zustand.zugLadung.map(({ gut }) => gut).filter((gut) => spiel.frei(gut, 1)));
  if (gueter.size === 0) return abnehmer;
  const hier = zustand.aktuellerBahnhofName;
  const netzname = hier && holeBahnhofsdatei(hier)?.netz;
  // The station is looked up by the network name from its data first, and by its displayed name
  // only if that yields nothing. The key decides below which station gets the exact check.
  const hierSchluessel = (netzname && sucheBahnhofSchluessel(netzname)) || netzKnoten(hier);
  const weiss = weissPreise(zustand);
  const { stufe, unsicherheit } = genauigkeit(spiel);
  const datum = new Date();
  for (const schluessel of spiel.aufgedeckteBahnhoefe()) {
    const istHier = schluessel === hierSchluessel;
    // Without price knowledge only the station where the train stands can still be answered.
    if (!istHier && !weiss) continue;
    const datei = auskunftDaten(spiel, schluessel);
    const gefragt = [...gueter].filter((gut) => datei?.gueter?.verkaufen?.[gut]);
    if (!datei || gefragt.length === 0) continue;
    frischeBahnhofslager(zustand, datei.name, datei, datum);
    const eintraege: Ladungsabnehmer[] = [];
    for (const gut of gefragt) {
      const zeile = weiss ? verkaufZeile(spiel, datei, gut, unsicherheit, stufe, datum) : null;
      // Here the actual acceptance decides. Elsewhere the lower bound of the estimated quantity
      // does, so a station that might take nothing is left out.
      const nimmt = istHier ? rechneAbnahme(zustand, hier, gut) > 0 : (zeile?.mengeVon ?? 0) > 0;
      if (!nimmt) continue;
      if (!zeile) {
        eintraege.push({ gut, einheit: stueckWort(gut) });
        continue;
      }
      const { einheit, preisVon, preisBis, mengeVon, mengeBis, vorlaeufig } = zeile;
      // Spreading false adds no fields, so a provisional stock yields prices without quantities.
      eintraege.push({ gut, einheit, preisVon, preisBis, ...(!vorlaeufig && { mengeVon, mengeBis }) });
    }
    if (eintraege.length > 0) abnehmer.set(schluessel, eintraege);
  }
  return abnehmer;
}

/**
 * These functions take the `Spiel` as their first argument; the helpers above stay private to the
 * module.
 */
export const marktMethoden = {
  gefragtIn,
  preisauskunft,
  warensuche,
  handelsgueter,
  abnehmerDerLadung,
};
