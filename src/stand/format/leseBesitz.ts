// Liest aus einem Spielstand Ladung, Wagen, Depots, Aufträge und den Bau der Gesellschaft.

import { type Bauauftrag, SCHUTT } from "../../zug/bau/bauauftraege.ts";
import { leseBauwagen, leseBauwagenImDepot } from "../../zug/bau/bauwagen.ts";
import { startortVon } from "../../zug/bau/depotorte.ts";
import { type Bauarbeit, MAST_SETZEN_S, tunnelBaustaende } from "../../zug/bau/elektrobau.ts";
import { raeumeDepotMarken, raeumeLokstationsMarken } from "../../zug/bau/gesellschaftsbau.ts";
import { auftraegeAus, bauteileAus } from "../../zug/bau/werkstatt.ts";
import { istSatz, istText, type Rohsatz } from "../../zug/grund/rohwerte.ts";
import { begrenze, istZahl } from "../../zug/grund/zahlen.ts";
import { STANDARD_ZUGTYP } from "../../zug/lok/lokModelle.ts";
import { istStartort } from "../../zug/netz/schluessel.ts";
import type {
  Bauteilabgabe,
  Depotbauteile,
  Gesellschaftsbau,
  Lagerrueckgabe,
  Spielzustand,
} from "../../zug/spielzustand.ts";
import { leseGueterwagen } from "../../zug/wagen/gueterwagen.ts";
import { istPersonenwagen, STARTWAGEN } from "../../zug/wagen/personenwagen.ts";
import { leseDepotGueterwagen } from "../../zug/wagen/wagenliste.ts";
import { stueckeJeWagen } from "../../zug/waren/mengen.ts";
import { neuerGutName } from "../../zug/waren/vorrat.ts";
import {
  istKistengut,
  kistenJeHandelswagen,
  type Ladeposten,
  type Rueckgabe,
  type Schuttherkunft,
} from "../../zug/waren/waren.ts";
import { leseWarenAuftrag } from "../../zug/waren/warenauftraege.ts";
import { leseDepotLager, rechneSpielzeitMs } from "../buchung/depotLager.ts";
import { leseLagerAusbau } from "../buchung/lagerausbau.ts";
import {
  istKennung,
  istNichtleer,
  karteAus,
  listeAus,
  nichtleer,
  ohneDoppelte,
  satzAus,
  texteAus,
  textkarteAus,
  zahlAus,
  zahlenkarteAus,
  zahlOderNichts,
} from "./lesehilfen.ts";

/**
 * Drops an entry without a text bahnhof and keeps its neighbours. An entry with gebuehr uses that
 * value, and an old one with only preis 40 comes out as gebuehr -40. A negative or missing preis
 * gives 0, and subtracting from 0 instead of negating keeps that from becoming -0.
 */
function leseAbnehmer(x: unknown): Schuttherkunft["abnehmer"] {
  return listeAus(x)
    .filter(istSatz)
    .flatMap(({ bahnhof, km, gebuehr, preis }) => {
      if (!istText(bahnhof)) return [];
      // Früher zahlten manche Abnehmer: das ist heute eine Gebühr unter 0.
      const euro = gebuehr !== undefined && gebuehr !== null ? zahlAus(gebuehr, 0) : 0 - Math.max(0, zahlAus(preis, 0));
      return { bahnhof, km: zahlAus(km, 0), gebuehr: euro };
    });
}

/**
 * Needs both a text von and an abnehmer list, otherwise the Ladeposten gets no schutt at all. An
 * empty abnehmer list is enough. ziel is set only when it is text, so a missing one leaves no key
 * behind.
 */
function leseSchutt(roh: unknown): Schuttherkunft | undefined {
  if (!istSatz(roh) || !istText(roh.von) || !Array.isArray(roh.abnehmer)) return undefined;
  const schutt: Schuttherkunft = { von: roh.von, abnehmer: leseAbnehmer(roh.abnehmer) };
  if (istText(roh.ziel)) schutt.ziel = roh.ziel;
  return schutt;
}

/**
 * Brings two layouts into one list. If rueckgabe is a list it is taken as it is. Otherwise
 * ruecknahme names one bahnhof, either with a list of posten or as a single posten itself: bahnhof
 * "A" with posten of menge 5 and 3 gives two Rueckgaben, both at "A". These get the present moment
 * as ms, whatever the posten carried.
 */
function leseRueckgaben({ rueckgabe, ruecknahme }: Rohsatz): Rueckgabe[] {
  const jetzt = Date.now();
  const alte = satzAus(ruecknahme);
  const posten = Array.isArray(rueckgabe)
    ? rueckgabe
    : (Array.isArray(alte.posten) ? alte.posten : [alte]).map((x) => ({
        ...satzAus(x),
        bahnhof: alte.bahnhof,
        ms: jetzt,
      }));
  return posten.filter(istSatz).flatMap(({ bahnhof, menge, preis, rabatt, ms }) => {
    // This also disposes of the case where neither layout is present: the branch above then still
    // builds one candidate, but without a bahnhof.
    if (!istText(bahnhof) || !istZahl(menge) || !(menge > 0)) return [];
    // An ms that is missing, unreadable or 0 counts as now, because 0 is falsy here. A negative
    // preis is raised to 0.
    const kauf: Rueckgabe = { bahnhof, menge, preis: Math.max(0, zahlAus(preis, 0)), ms: zahlAus(ms, 0) || jetzt };
    if (istZahl(rabatt) && rabatt > 0) kauf.rabatt = rabatt;
    return [kauf];
  });
}

/** Früher zählte die Ladung in ganzen Wagen oder Kisten. */
function leseAlteMenge(gut: string, posten: Rohsatz): Pick<Ladeposten, "menge" | "kaufpreis_je"> {
  // Turns crates or wagons into today's units and keeps the total value. With 20 crates per wagon
  // and 10 units per wagon, 30 crates at 4 each become 1.5 wagons, so 15 units, and 4 * 20 / 10 =
  // 8 per unit: 120 either way. Without crates, or for a gut that is no Kistengut, anzahl_waggons
  // and its price per wagon count instead.
  const kisten = zahlAus(posten.kisten, 0);
  const jeWagen = kisten > 0 && istKistengut(gut) ? kistenJeHandelswagen(gut) : 0;
  const wagen = jeWagen > 0 ? kisten / jeWagen : Math.max(0, zahlAus(posten.anzahl_waggons, 0));
  const preis =
    jeWagen > 0 ? zahlAus(posten.kaufpreis_pro_kiste, 0) * jeWagen : zahlAus(posten.kaufpreis_pro_waggon, 0);
  const stuecke = stueckeJeWagen(gut);
  // The small addend catches rounding before the floor: 1 / 49 * 49 yields slightly less than 1 in
  // floating point and would otherwise lose a whole unit.
  return { menge: Math.floor(wagen * stuecke + 1e-9), kaufpreis_je: preis / stuecke };
}

/** Alte Stände führen das Feld gar nicht: steht dort etwas anderes, ist es beschädigt, und die Wagen sind heutige. */
const hatEinzelwagen = ({ einzelwagen, gueterwagen }: Rohsatz): boolean =>
  einzelwagen === 1 || (einzelwagen !== undefined && Array.isArray(gueterwagen));

/** Ein gespeicherter Ladeposten; `heutig` sagt, ob der Stand schon einzelne Güterwagen führt. */
function leseLadeposten(roh: unknown, heutig: boolean): Ladeposten {
  const x = satzAus(roh);
  // Without a readable name the gut goes in as "". leseWaren later drops every posten whose gut is
  // still "" or whose menge is 0, so this method can return such a posten without harm.
  const gut = neuerGutName(istText(x.gut) ? x.gut : "");
  const posten: Ladeposten = {
    gut,
    menge: Math.max(0, Math.floor(zahlAus(x.menge, 0))),
    kaufpreis_je: Math.max(0, zahlAus(x.kaufpreis_je, 0)),
  };
  // Overwrites the menge and kaufpreis_je read above, since a stand without single wagons keeps
  // its amounts in other fields. It has to come after the posten is built.
  if (!heutig) Object.assign(posten, leseAlteMenge(gut, x));
  // A missing frische stays missing. One that is present but not a number goes in as 0, so a
  // damaged value does not pass for fresh goods.
  if (x.frische !== undefined) posten.frische = begrenze(zahlAus(x.frische, 0));
  if (x.verdorben === true) posten.verdorben = true;
  const schutt = leseSchutt(x.schutt);
  if (schutt) posten.schutt = schutt;
  // Rueckgaben are taken only from stands that list single wagons; in older ones they lapse while
  // the posten itself stays.
  const rueckgabe = heutig ? leseRueckgaben(x) : [];
  if (rueckgabe.length > 0) posten.rueckgabe = rueckgabe;
  return posten;
}

/**
 * Checks only the three containers bahnhoefe, liefern and abfahren, without which the whole order
 * is dropped. All other fields travel along unchecked through the spread, which is why the result
 * needs the cast. Whoever relies on a further field has to check it here first.
 */
export function leseBauauftrag(x: unknown): Bauauftrag | undefined {
  if (!istSatz(x) || !Array.isArray(x.bahnhoefe) || !istSatz(x.liefern) || !istSatz(x.abfahren)) return undefined;
  let abfahren = zahlenkarteAus(x.abfahren);
  // Früher wurde mehr als Schutt abgefahren.
  if (Object.keys(x.abfahren).some((gut) => gut !== SCHUTT)) {
    // Adds everything up under SCHUTT, so that 4 of SCHUTT and 3 of another gut become 7 of
    // SCHUTT. The test above looks at the raw keys, so a foreign gut with an unusable amount also
    // leads here, but then adds nothing.
    abfahren = { [SCHUTT]: Object.values(abfahren).reduce((summe, wagen) => summe + wagen, 0) };
  }
  const auftrag = { ...x, bahnhoefe: texteAus(x.bahnhoefe), liefern: zahlenkarteAus(x.liefern), abfahren };
  // Fehlen sie ganz, sucht das Spiel sie neu.
  const abnehmer = x.abnehmer === undefined ? undefined : leseAbnehmer(x.abnehmer);
  // An empty abnehmer list is truthy and therefore stays as an empty list. Only an absent field
  // stays absent, and the two mean different things to the game.
  return { ...auftrag, ...(abnehmer && { abnehmer }) } as unknown as Bauauftrag;
}

/**
 * Decides once for the whole stand whether it lists single wagons and reads every Ladeposten by
 * that answer, so units within one load are never mixed.
 */
export function leseWaren(zustand: Spielzustand, stand: Rohsatz, jetztMs: number): void {
  const heutig = hatEinzelwagen(stand);
  zustand.zugLadung = listeAus(stand.ladung)
    .map((x) => leseLadeposten(x, heutig))
    .filter(({ gut, menge }) => gut !== "" && menge > 0);
  zustand.freischaltungen = tunnelBaustaende(texteAus(stand.freischaltungen));
  zustand.ausbauten = nichtleer(zahlenkarteAus(stand.ausbauten));
  zustand.bauauftraege = nichtleer(karteAus(stand.bauauftraege, leseBauauftrag));
  // Without a list in the stand, warenAuftraege keeps whatever zustand already holds. Within a
  // list, orders that leseWarenAuftrag does not return are left out one by one.
  if (Array.isArray(stand.waren_auftraege)) {
    zustand.warenAuftraege = stand.waren_auftraege.flatMap((x) => leseWarenAuftrag(x, jetztMs) ?? []);
  }
  zustand.warenGenommen = nichtleer(zahlenkarteAus(stand.waren_genommen));
}

/** Wagenliste, früher nach Bahnhöfen getrennt. */
function lesePersonenwagen(x: unknown): string[] {
  // The old layout {A: ["x"], B: ["y"]} becomes ["x", "y"]. Entries that istPersonenwagen does not
  // accept fall away afterwards, in both layouts.
  const liste = istSatz(x) ? Object.values(x).flatMap(listeAus) : listeAus(x);
  return liste.filter(istText).filter(istPersonenwagen);
}

/**
 * The order inside matters: startort must be settled before startortVon works out the home depot
 * from zustand, and the home depot and the list of owned engines must be known before lokDepots is
 * built.
 */
export function leseLoksUndDepots(zustand: Spielzustand, stand: Rohsatz): void {
  const loks = texteAus(stand.besessene_zugtypen).filter(istKennung);
  // At least one engine is always owned; a list that is empty after filtering yields the standard
  // one.
  zustand.besesseneZugtypen = loks.length > 0 ? loks : [STANDARD_ZUGTYP];
  if (istText(stand.startort) && istStartort(stand.startort)) zustand.startort = stand.startort;
  else delete zustand.startort;
  const heim = startortVon(zustand);
  // The home depot comes first, so it belongs to the list even if the stand does not name it.
  zustand.depots = ohneDoppelte([heim, ...texteAus(stand.depots)]);
  const lokDepots = satzAus(stand.lok_depots);
  // Runs over the owned engines, not over the stored map: records of engines that are not owned
  // vanish, and an owned engine without a list stands in the home depot. A stored empty list stays
  // empty.
  zustand.lokDepots = Object.fromEntries(
    zustand.besesseneZugtypen.map((lok) => [lok, Array.isArray(lokDepots[lok]) ? texteAus(lokDepots[lok]) : [heim]]),
  );
  zustand.lokAbgestellt = textkarteAus(stand.lok_abgestellt);
  zustand.letzteSchnellreiseMs = zahlOderNichts(stand.letzte_schnellreise_ms);
  zustand.depotwagen = stand.depotwagen === true;
  // The art is looked at only when there is a depotwagen, and any value other than "station"
  // leaves the field untouched.
  if (zustand.depotwagen && stand.depotwagen_art === "station") zustand.depotwagenArt = "station";
  zustand.lokstationen = texteAus(stand.lokstationen);
  if (Array.isArray(stand.zug_reihe)) zustand.zugReihe = texteAus(stand.zug_reihe);
}

/**
 * One missing or wrong field discards the whole Bauarbeit. Only restS is repaired: it is held
 * between 0 and MAST_SETZEN_S, for "klemmen" as well as for "mast", so a damaged stand cannot ask
 * for an endless wait.
 */
function leseBauarbeit(roh: unknown): Bauarbeit | undefined {
  const { art, paar, nummer, restS } = satzAus(roh);
  if ((art !== "mast" && art !== "klemmen") || !istText(paar) || !istZahl(nummer) || !istZahl(restS)) return undefined;
  return { art, paar, nummer, restS: begrenze(restS, 0, MAST_SETZEN_S) };
}

export function leseWagen(zustand: Spielzustand, stand: Rohsatz): void {
  zustand.personenwagen = lesePersonenwagen(listeAus(stand.personenwagen));
  zustand.wagenImDepot = lesePersonenwagen(stand.wagen_im_depot);
  // A stand without the mark gets one STARTWAGEN in the depot, even if it already has other
  // wagons. The mark set next must go into the saved stand, or each loading would add another.
  if (stand.startwagen_erhalten !== true) zustand.wagenImDepot.push(STARTWAGEN);
  zustand.startwagenErhalten = true;
  zustand.bauwagen = leseBauwagen(stand.bauwagen);
  zustand.bauwagenImDepot = leseBauwagenImDepot(stand.bauwagen_im_depot);
  zustand.bauarbeit = leseBauarbeit(stand.bauarbeit);
  zustand.gueterwagen = listeAus(stand.gueterwagen).flatMap((x) => leseGueterwagen(x) ?? []);
  zustand.gueterwagenImDepot = listeAus(stand.gueterwagen_im_depot).flatMap((x) => leseDepotGueterwagen(x) ?? []);
  // Uses the same test as the load in leseWaren, so wagons and cargo agree on whether the stand is
  // an old one. For an old stand the field is removed from zustand.
  if (!hatEinzelwagen(stand)) delete zustand.einzelwagen;
}

/** Die Lager laufen nach der Spielzeit; die Statistik muss schon gelesen sein. */
export function leseLager(zustand: Spielzustand, stand: Rohsatz, jetztMs: number): void {
  // Without gespeichert_ms the stand counts as saved just now. The statistics that the playing
  // time rests on are set by leseErlebtes, which therefore has to run before this method.
  const gespeichertMs = zahlAus(stand.gespeichert_ms, jetztMs);
  zustand.depotLager = leseDepotLager(stand.depot_lager, rechneSpielzeitMs(zustand), gespeichertMs);
  zustand.lagerAusbau = leseLagerAusbau(stand.lager_ausbau);
  zustand.depotBauteile = bauteileAus(stand.depot_bauteile);
  zustand.bauteilAuftraege = auftraegeAus(stand.bauteil_auftraege);
}

/**
 * Serves both confirmed and unconfirmed orders. An entry that is no record drops out alone.
 */
const leseOffeneMengen = (roh: unknown) =>
  karteAus(roh, (x) =>
    istSatz(x) ? { liefern: zahlenkarteAus(x.liefern), abfahren: zahlenkarteAus(x.abfahren) } : undefined,
  );

/**
 * id, seit_ms and von are indispensable; without them the result is undefined. Each further field
 * is set only if its form fits, so "not stored" stays distinguishable from "stored and empty": a
 * stored empty depots list arrives as an empty list, a missing one as no field.
 */
export function leseGesellschaft(roh: unknown): Gesellschaftsbau | undefined {
  if (!istSatz(roh) || !istZahl(roh.id) || !istZahl(roh.seit_ms) || !istSatz(roh.von)) return undefined;
  const bau: Gesellschaftsbau = {
    id: roh.id,
    seit_ms: roh.seit_ms,
    von: karteAus(roh.von, (x) =>
      istSatz(x) && istText(x.von) && istZahl(x.ms) ? { von: x.von, ms: x.ms } : undefined,
    ),
  };
  if (Array.isArray(roh.gemeldet)) bau.gemeldet = texteAus(roh.gemeldet);
  if (istSatz(roh.auftraege)) bau.auftraege = leseOffeneMengen(roh.auftraege);
  if (istSatz(roh.auftraegeUnbestaetigt)) bau.auftraegeUnbestaetigt = leseOffeneMengen(roh.auftraegeUnbestaetigt);
  if (istSatz(roh.auftragVon)) bau.auftragVon = textkarteAus(roh.auftragVon);
  if (istZahl(roh.patzerBis)) bau.patzerBis = roh.patzerBis;
  if (Array.isArray(roh.depots)) bau.depots = texteAus(roh.depots);
  if (Array.isArray(roh.lokstationen)) bau.lokstationen = texteAus(roh.lokstationen);
  const { h, n, a } = satzAus(roh.kundeGemeldet);
  // The three numbers belong together: if one is missing, none is taken over.
  if (istZahl(h) && istZahl(n) && istZahl(a)) bau.kundeGemeldet = { h, n, a };
  if (istSatz(roh.serverSchluessel)) bau.serverSchluessel = textkarteAus(roh.serverSchluessel);
  return bau;
}

function leseLagerrueckgaben(roh: unknown): Lagerrueckgabe[] | undefined {
  return nichtleer(
    listeAus(roh).flatMap((x): Lagerrueckgabe[] => {
      const { art, depot, gut, menge, preis_kg, frische, vorher_kg, falls_kg, nach_nr } = satzAus(x);
      // art, depot, gut and a menge above 0 are required, because an entry without them cannot be
      // assigned or booked. The five further values are optional. Spreading false adds nothing, so
      // an unreadable one leaves no key.
      if ((art !== "ein" && art !== "aus") || !istNichtleer(depot) || !istNichtleer(gut)) return [];
      if (!istZahl(menge) || !(menge > 0)) return [];
      return [
        {
          ...{ art, depot, gut, menge },
          ...(istZahl(preis_kg) && { preis_kg }),
          ...(istZahl(frische) && { frische }),
          ...(istZahl(vorher_kg) && { vorher_kg }),
          ...(istZahl(falls_kg) && { falls_kg }),
          ...(istZahl(nach_nr) && { nach_nr }),
        },
      ];
    }),
  );
}

/**
 * mindestens is the lower limit for both counts, and missing counts start at 0.
 */
const leseBauteile = (roh: unknown, mindestens: number): Depotbauteile => {
  const { masten, trommeln } = satzAus(roh);
  return { masten: Math.max(mindestens, zahlAus(masten, 0)), trommeln: Math.max(mindestens, zahlAus(trommeln, 0)) };
};

/**
 * gab may be negative, dort may not: stored masten of -3 stay -3 in gab and become 0 in dort.
 * Raising gab to 0 as well would lose the direction of the transfer.
 */
const leseBauteilabgaben = (roh: unknown): Record<string, Bauteilabgabe> | undefined =>
  nichtleer(
    karteAus(roh, (x) =>
      istSatz(x) ? { gab: leseBauteile(x.gab, Number.NEGATIVE_INFINITY), dort: leseBauteile(x.dort, 0) } : undefined,
    ),
  );

export function leseAnteile(zustand: Spielzustand, stand: Rohsatz): void {
  zustand.gesellschaftsBau = leseGesellschaft(stand.gesellschafts_bau);
  zustand.lagerRueckgaben = leseLagerrueckgaben(stand.lager_rueckgaben);
  zustand.bauteilAbgaben = leseBauteilabgaben(stand.bauteil_abgaben);
  // Both calls get the whole zustand and change it in place, so they come after gesellschaftsBau
  // has been filled from the stand.
  raeumeDepotMarken(zustand);
  raeumeLokstationsMarken(zustand);
}
