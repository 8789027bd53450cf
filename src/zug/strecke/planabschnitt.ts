// Legt einen Abschnitt der Netzdaten auf die Messlinie eines Streckenplans.
import type { Elektrobaustand } from "../bau/mastplan.ts";
import type { Abschnitt, Bauwerk, Hindernis, Landschaftsband } from "../daten/netzdaten.ts";
import { bruecke1903, flussbreiteAm } from "../netz/bruecken1903.ts";
import { klasseVon } from "../netz/linienklassen.ts";
import { bahnhoefe, knoten } from "../netz/schluessel.ts";
import {
  BAUAUFTRAG,
  BEHELF,
  EINGESTUERZT,
  FREIGERAEUMT,
  nochNichtAktiv,
  REPARIERBAR,
  REPARIERT,
  stellenId,
} from "../netz/weltmarken.ts";
import type { Baumast, Planbauwerk, Planhindernis, Planlandschaft, Planstrecke, Streckenplan } from "./streckenplan.ts";
import { istWahrzeichen } from "./wahrzeichenlage.ts";

/**
 * Smallest plan distance between two pieces with the same `was`, landmarks excepted. The
 * comparison is strict, so a piece exactly 1500 m away is still placed.
 */
const EINZELSTUECK_ABSTAND_M = 1500;
/**
 * Tolerance for treating the end of one laid switchback and the start of the next as the same
 * spot.
 */
const GLEICHE_KEHRE_M = 1;
/**
 * Used when a band has `meer_m` but no `meer_weite_m` of its own.
 */
const MEER_WEITE_M = 15_000;
/**
 * Horizon distance for every place that fails one of the lowland conditions in `fernM`, including
 * places with unknown data.
 */
const HUEGEL_FERN_M = 550;
/** Im norddeutschen Tiefland steht der Horizont näher: ferne Berge gibt es dort nicht. */
const TIEFLAND = { fernM: 150, unterHoeheM: 80, abBreite: 51.3 };

/** Ein Abschnitt an seinem Platz im Plan. */
interface Platz {
  abschnitt: Abschnitt;
  /**
   * True when the train runs from `nach` to `von`; data metres then count down from `laenge_m`.
   */
  rueckwaerts: boolean;
  /** Planmeter, an denen der Abschnitt beginnt */
  beiM: number;
}

/** Planmeter einer Stelle des Abschnitts. */
const legePunkt = ({ abschnitt, rueckwaerts, beiM }: Platz, m: number) =>
  beiM + (rueckwaerts ? abschnitt.laenge_m - m : m);

/**
 * Swaps the two ends on a reversed section so that `vonM` stays the smaller value. For a 5000 m
 * section placed at 10000, the data range 1000 to 1500 becomes 13500 to 14000 in reverse, and
 * 11000 to 11500 forwards.
 */
function legeBereich(platz: Platz, von: number, bis: number): Planstrecke {
  return platz.rueckwaerts
    ? { vonM: legePunkt(platz, bis), bisM: legePunkt(platz, von) }
    : { vonM: legePunkt(platz, von), bisM: legePunkt(platz, bis) };
}

/** Der Schlüssel, unter dem ein Ort in den Quelldaten steht. */
const quellschluessel = (ort: string) => bahnhoefe[ort]?.quelle ?? ort;

/** Kennung eines Abschnitts in Datenrichtung, wie immer er befahren wird. */
export const kantenkennung = ({ von, nach }: Abschnitt) => quellschluessel(von) + ">" + quellschluessel(nach);

function fernM(ort: string): number {
  // A missing height becomes -1, which fails the `>= 0` test, so a place without height data gets
  // the hill distance instead of passing for lowland.
  const { lage, hoehe_m = -1 } = knoten[ort] ?? {};
  const flach = hoehe_m >= 0 && hoehe_m < TIEFLAND.unterHoeheM;
  return lage && flach && lage.breite > TIEFLAND.abBreite ? TIEFLAND.fernM : HUEGEL_FERN_M;
}

/**
 * Accepts undefined because `legeLandschaft` looks one band past either end of the list; a missing
 * neighbour counts as not urban.
 */
const istStadt = (band?: Landschaftsband) => band?.art === "stadt_kern" || band?.art === "stadt_dicht";

function legeLandschaft(platz: Platz, band: Landschaftsband, index: number, baender: Landschaftsband[]) {
  // A band stores only its end, so its start is the end of the last listed band that ends earlier,
  // or 0. With ends 800, 2000 and 2000, both later bands run from 800 to 2000. This relies on the
  // list being ordered by `bis_m`.
  const von = baender.findLast(({ bis_m }) => bis_m < band.bis_m)?.bis_m ?? 0;
  const imOrt = band.art === "ufer" && istStadt(baender[index - 1]) && istStadt(baender[index + 1]);
  const gelegt: Planlandschaft = {
    ...legeBereich(platz, von, band.bis_m),
    art: imOrt ? "stadtufer" : band.art,
  };
  if (band.hang) gelegt.hang = band.hang;
  if (band.fluss) gelegt.fluss = band.fluss;
  if (band.see_hinten) gelegt.seeHinten = true;
  // Compared with undefined rather than tested for truth, because 0 is a valid value: it still
  // creates the sea fields and, being no greater than 0, also sets `seeHinten`.
  if (band.meer_m !== undefined) {
    gelegt.meerM = band.meer_m;
    gelegt.meerWeiteM = band.meer_weite_m ?? MEER_WEITE_M;
    gelegt.meerUfer = band.meer_ufer ?? {};
    if (band.meer_m <= 0) gelegt.seeHinten = true;
  }
  return gelegt;
}

/** Ein Bauwerk im Plan; Brücken, die es 1903 nicht gab, fallen weg. */
function legeBauwerk(platz: Platz, bauwerk: Bauwerk): Planbauwerk | undefined {
  const { abschnitt, rueckwaerts } = platz;
  if (bauwerk.art === "bruecke") {
    // The lookup prefers `osm_bei_m`, while the bridge is drawn at `bei_m`. The two positions must
    // not be mixed up when either one changes.
    const aufnahme = bruecke1903(abschnitt, bauwerk.name ?? "", bauwerk.osm_bei_m ?? bauwerk.bei_m);
    if (aufnahme?.weg) return undefined;
    // Takes the lookup fields out of the record so that only drawing values remain. These are
    // spread after `bauwerk` and therefore win over it; the bridge keeps its own name and
    // position.
    const { von: _v, nach: _n, name: _name, beleg: _b, weg: _w, bei_m: _m, ...zeichnung } = aufnahme ?? {};
    const bruecke: Planbauwerk = { ...bauwerk, ...zeichnung, beiM: legePunkt(platz, bauwerk.bei_m) };
    // A bridge without `ueber` counts as crossing water. Over anything else `breite` is false and
    // `fluss_m` is not overwritten.
    const breite = (bauwerk.ueber ?? "wasser") === "wasser" && flussbreiteAm(abschnitt, bauwerk.name ?? "");
    if (breite) bruecke.fluss_m = breite;
    return bruecke;
  }
  // Tunnel und Galerien liegen an ihrem Ende in Fahrtrichtung.
  const roehre = bauwerk.art === "tunnel" || bauwerk.art === "galerie";
  // `bei_m` is the far end in data direction, so in reverse the length is subtracted first. In a
  // 5000 m section placed at 0, a 400 m tunnel with `bei_m` 3000 ends at 3000 forwards; in reverse
  // the data point 2600 is used, which gives plan metre 2400.
  const ende = rueckwaerts && roehre ? bauwerk.bei_m - (bauwerk.laenge_m ?? 0) : bauwerk.bei_m;
  return { ...bauwerk, beiM: legePunkt(platz, ende) };
}

/** Eine Spitzkehre liegt auf beiden Strecken, die an ihr enden; der Zug kommt nur an eine. */
function findeKehreVor(hindernisse: readonly Planhindernis[], m: number): Planhindernis | undefined {
  // Compares the end of a laid switchback with the start of the new one, so the earlier half must
  // already be in the list.
  return hindernisse.find(({ art, bisM }) => art === "spitzkehre" && Math.abs(bisM - m) < GLEICHE_KEHRE_M);
}

function legeHindernis(platz: Platz, hindernis: Hindernis, gesetzt: ReadonlySet<string>): Planhindernis {
  const { abschnitt, rueckwaerts } = platz;
  const { von_m, bis_m } = hindernis;
  const id = stellenId(abschnitt, hindernis);
  // The unlock set holds prefix plus id. A collapse blocks the line even where the data does not,
  // while clearing only counts for an obstacle that the data itself blocks.
  const eingestuerzt = gesetzt.has(EINGESTUERZT + id);
  const geraeumt = !!hindernis.gesperrt && gesetzt.has(FREIGERAEUMT + id);
  const gesperrt = (hindernis.gesperrt || eingestuerzt) && !geraeumt;

  // The first matching state decides the name: collapsed, then cleared, then temporary bridge. The
  // blocked suffix is added afterwards, so a collapsed bridge reads "Eingestürzte Brücke –
  // gesperrt".
  let name = hindernis.name;
  if (eingestuerzt) name = "Eingestürzte Brücke";
  else if (geraeumt) name = (name ?? "") + " – freigeräumt";
  else if (gesetzt.has(BEHELF + id)) name = "Behelfsbrücke";
  if (gesperrt) name = (name ?? "") + " – gesperrt";

  const gelegt: Planhindernis = {
    ...legeBereich(platz, von_m, bis_m),
    art: eingestuerzt ? "weggerissen" : hindernis.art,
    name,
    limitKmh: hindernis.limit_kmh,
    widerstandPromille: hindernis.widerstand_promille,
    schneeAbM: hindernis.schnee_ab_m,
  };
  if (gesperrt) gelegt.gesperrt = true;
  if (geraeumt) gelegt.geraeumt = true;
  if (REPARIERBAR.has(hindernis.art)) gelegt.stelleId = id;
  if (gesetzt.has(BAUAUFTRAG + "stelle:" + id)) gelegt.baustelle = true;
  if (hindernis.art === "schneeverwehung") {
    // Wehen heißen nach ihrer Lage, auch wenn die Stelle eine eigene Kennung hat.
    gelegt.weheId = stellenId(abschnitt, { art: hindernis.art, von_m, bis_m });
    // These stay in data metres of the section, not plan metres, so the same drift keeps its
    // values in both directions; `weheRueck` records which way it was laid.
    gelegt.weheVon = von_m;
    gelegt.weheBis = bis_m;
    gelegt.weheRueck = rueckwaerts;
  }
  return gelegt;
}

/** Sammelt die Abschnitte einer Fahrt in einen Plan. */
export class Planbau {
  /**
   * The unlocks as a set for quick marker lookups. It is filled once in the constructor, so
   * unlocks added to the array later do not show up here.
   */
  private readonly gesetzt: ReadonlySet<string>;
  /**
   * Masts already queued, as pair and number, across all sections laid by this instance.
   */
  private readonly masten = new Set<string>();
  /**
   * Plan metres of the small pieces placed so far, by `was`. Sections share it, so the order in
   * which they are laid decides which of two close pieces stays.
   */
  private readonly stuecke = new Map<string, number[]>();

  constructor(
    private readonly plan: Streckenplan,
    private readonly freischaltungen: readonly string[],
    private readonly baustand: Elektrobaustand | null,
  ) {
    this.gesetzt = new Set(freischaltungen);
  }

  /**
   * Die Umgebung eines Abschnitts: alles, was auch vor dem Start schon zu sehen ist. In Schritten, denn die erste Frage
   * nach Landschaft, Bauwerken und Einzelstücken packt sie aus.
   */
  *legeUmgebung(platz: Platz): Generator<void, void> {
    // The generator must be run to its end: small pieces, overhead line and mountains are only
    // added after the second `yield`.
    const { abschnitt, rueckwaerts, beiM } = platz;
    const { plan } = this;
    plan.kanten.push({
      kennung: kantenkennung(abschnitt),
      vonM: beiM,
      bisM: beiM + abschnitt.laenge_m,
      rueckwaerts,
      klasse: klasseVon(abschnitt),
    });
    plan.landschaft.push(
      ...(abschnitt.landschaft ?? []).map((band, i, baender) => legeLandschaft(platz, band, i, baender)),
    );
    yield;
    for (const bauwerk of abschnitt.bauwerke ?? []) {
      const gelegt = legeBauwerk(platz, bauwerk);
      if (gelegt) plan.bauwerke.push(gelegt);
    }
    yield;
    this.legeEinzelstuecke(platz);
    this.legeFahrleitung(platz);
    this.legeGebirge(platz);
  }

  /** Was den Zug auf dem Abschnitt betrifft: Hindernisse, Kurven, Steigungen, Zahnstangen. */
  legeGleis(platz: Platz, kopfbahnhoefe: ReadonlySet<string>): void {
    // Sections must be laid in travel order, because a switchback is joined to the half that an
    // earlier section left in `plan.hindernisse`.
    const { abschnitt, rueckwaerts } = platz;
    const { plan } = this;
    for (const hindernis of abschnitt.hindernisse ?? []) {
      const { art, kopf_bahnhof } = hindernis;
      if (REPARIERBAR.has(art) && this.gesetzt.has(REPARIERT + stellenId(abschnitt, hindernis))) continue;
      if (nochNichtAktiv(hindernis, this.freischaltungen)) continue;
      // An obstacle tied to a terminus only applies if that station is in the set the caller
      // passes.
      if (kopf_bahnhof && !kopfbahnhoefe.has(kopf_bahnhof)) continue;
      const gelegt = legeHindernis(platz, hindernis, this.gesetzt);
      const begonnen = art === "spitzkehre" && findeKehreVor(plan.hindernisse, gelegt.vonM);
      // Lengthens the existing entry instead of adding a second: a half from 9800 to 10000
      // followed by one from 10000 to 10200 becomes a single switchback from 9800 to 10200.
      if (begonnen) begonnen.bisM = gelegt.bisM;
      else plan.hindernisse.push(gelegt);
    }
    for (const { von_m, bis_m, radius_m, richtung } of abschnitt.kurven ?? []) {
      // A left-hand curve is a right-hand one when travelled the other way.
      const gedreht = richtung === "left" ? "right" : "left";
      plan.kurven.push({
        ...legeBereich(platz, von_m, bis_m),
        radiusM: radius_m,
        richtung: rueckwaerts ? gedreht : richtung,
      });
    }
    for (const { von_m, bis_m, promille } of abschnitt.steigungen ?? []) {
      // A climb of 7 per mille becomes -7 in reverse. Subtracting from 0 keeps a level stretch at
      // 0, where a plain minus would give -0.
      plan.steigungen.push({
        ...legeBereich(platz, von_m, bis_m),
        promille: rueckwaerts ? 0 - promille : promille,
      });
    }
    for (const { von_m, bis_m } of abschnitt.zahnstange ?? []) {
      plan.zahnstangen.push(legeBereich(platz, von_m, bis_m));
    }
  }

  private legeEinzelstuecke(platz: Platz): void {
    for (const stueck of platz.abschnitt.einzelstuecke ?? []) {
      const beiM = legePunkt(platz, stueck.bei_m);
      if (!istWahrzeichen(stueck.was)) {
        // Kleinbauten gleicher Art stehen nicht dicht beieinander.
        const stellen = this.stuecke.get(stueck.was) ?? [];
        // Only placed pieces are remembered. With equal pieces at 1000, 2200 and 2600, the second
        // is dropped at 1200 m distance, but the third stays because it is 1600 m from the first.
        if (stellen.some((m) => Math.abs(m - beiM) < EINZELSTUECK_ABSTAND_M)) continue;
        stellen.push(beiM);
        this.stuecke.set(stueck.was, stellen);
      }
      this.plan.einzelstuecke.push({ ...stueck, beiM });
    }
  }

  private legeFahrleitung(platz: Platz): void {
    const { abschnitt, beiM } = platz;
    const { plan } = this;
    const ganz = { vonM: beiM, bisM: beiM + abschnitt.laenge_m };
    // The map is keyed by the section object itself, so a copy of the section would not be found.
    const bau = this.baustand?.kanten.get(abschnitt);
    if (abschnitt.elektrisch || bau?.fertig) {
      plan.fahrleitung.push(ganz);
      return;
    }
    if (!bau) return;
    // Sections under construction get no finished overhead line but their own masts. Both lists
    // are created on first use and stay undefined in a plan without such a section.
    (plan.ohneTelegraf ??= []).push(ganz);
    const { strecke, kante, stand, geklemmt } = bau;
    const reihe: Baumast[] = (plan.elektroBau ??= []);
    for (const { nummer, vonDaten } of kante.masten) {
      const kennung = strecke.paar + "#" + nummer;
      // A mast may be listed for more than one section; the first one laid determines its
      // `meterM`.
      if (this.masten.has(kennung)) continue;
      this.masten.add(kennung);
      const bahnhof = strecke.bahnhof[nummer];
      const tunnel = strecke.tunnel[nummer];
      reihe.push({
        paar: strecke.paar,
        nummer,
        meterM: legePunkt(platz, vonDaten),
        bahnhof,
        tunnel,
        gesetzt: bahnhof || tunnel || !!stand?.gesetzt.has(nummer),
        geklemmt: !!geklemmt?.[nummer],
      });
    }
  }

  private legeGebirge({ abschnitt, rueckwaerts, beiM }: Platz): void {
    const { von, nach, laenge_m, gipfel_m = [0, 0] } = abschnitt;
    // Index 0 belongs to `von` and 1 to `nach`. Swapping the indices in reverse keeps summit
    // height and horizon distance in travel order.
    const [vorn, hinten] = rueckwaerts ? [1, 0] : [0, 1];
    const fern = [fernM(von), fernM(nach)];
    this.plan.gebirge.push({
      vonM: beiM,
      bisM: beiM + laenge_m,
      vonGipfelM: gipfel_m[vorn],
      bisGipfelM: gipfel_m[hinten],
      vonFernM: fern[vorn],
      bisFernM: fern[hinten],
    });
  }
}
