// Die Gruppen des Katalogs. Ihre Folge und die der Einträge entscheidet mit, welches Haus eine Zufallszahl trifft.
// Nach jeder Änderung an Einträgen: `npm run bauliste`.
import type { Bautyp, Katalogabschnitt } from "../../zeichnen/stift/bautyp.ts";

/**
 * A function and not a promise: an `import()` would start as soon as it is written as a value,
 * whereas this way it waits for the call.
 */
type Liste = () => Promise<readonly Bautyp[]>;

/** Die Zeichner einer Gruppe werden erst geladen, wenn jemand eines ihrer Häuser malt. */
function gruppe(titel: string, ...listen: Liste[]): () => Promise<Katalogabschnitt> {
  // All lists of a group start loading at once, but `Promise.all` returns them in the order of the
  // arguments, not of their arrival. For `de_ruhr` the entries of `DE_RUHR` therefore come before
  // those of `DE_RUHR_WERKE`, even if the second module is ready first. If one import fails, the
  // whole group fails. Every call builds a new section object and a new array, while the modules
  // behind it are evaluated only once. The title, too, is available only after loading.
  return async () => ({ titel, eintraege: (await Promise.all(listen.map((lade) => lade()))).flat() });
}

/**
 * Loading this module runs none of the imports below; they sit inside functions until a group is
 * called. The paths are written out as literals so that build tools can find the modules and split
 * them off. Several groups collect more than one list, `de_reich` as many as six, and the order of
 * the arguments becomes the order of the entries. A new list belongs at the end of its group if
 * the entries before it are to keep their positions.
 */
export const DE_KATALOGABSCHNITTE = {
  de_marsch: gruppe("Marsch und Nordseeküste", async () => (await import("../norden/marsch.ts")).DE_MARSCH),
  de_niedersachsen: gruppe(
    "Niedersachsen und Geest",
    async () => (await import("../norden/niedersachsen.ts")).DE_NIEDERSACHSEN,
  ),
  de_westfalen: gruppe(
    "Westfalen, Sauerland und Bergisches Land",
    async () => (await import("../westfalen/westfalen.ts")).DE_WESTFALEN,
  ),
  de_ruhr: gruppe(
    "Ruhrgebiet und Kohlenreviere",
    async () => (await import("../ruhrgebiet/ruhrgebiet.ts")).DE_RUHR,
    async () => (await import("../ruhrgebiet/kieswerke.ts")).DE_RUHR_WERKE,
  ),
  de_eifel: gruppe("Eifel, Hunsrück, Mosel und Saar", async () => (await import("../rheinland/eifel.ts")).DE_EIFEL),
  de_hessen: gruppe(
    "Hessen, Westerwald und Odenwald",
    async () => (await import("../mitteldeutschland/hessen.ts")).DE_HESSEN,
  ),
  de_thueringen: gruppe(
    "Thüringen, Harz und Börde",
    async () => (await import("../mitteldeutschland/thueringen.ts")).DE_THUERINGEN,
  ),
  de_sachsen: gruppe(
    "Sachsen, Erzgebirge und Lausitz",
    async () => (await import("../mitteldeutschland/sachsen.ts")).DE_SACHSEN,
  ),
  de_mark: gruppe("Mark, Mecklenburg, Pommern und Ostsee", async () => (await import("../osten/mark.ts")).DE_MARK),
  de_osten: gruppe("Ost- und Westpreußen, Posen", async () => (await import("../osten/preussenUndPosen.ts")).DE_OSTEN),
  de_schlesien: gruppe("Schlesien", async () => (await import("../osten/schlesien.ts")).DE_SCHLESIEN),
  de_franken: gruppe("Franken", async () => (await import("../bayern/franken.ts")).DE_FRANKEN),
  de_altbayern: gruppe("Altbayern und Oberpfalz", async () => (await import("../bayern/altbayern.ts")).DE_ALTBAYERN),
  de_alpen: gruppe("Bayerische Alpen und Allgäu", async () => (await import("../bayern/alpen.ts")).DE_ALPEN),
  de_schwaben: gruppe(
    "Württemberg und Schwaben",
    async () => (await import("../wuerttemberg/schwaben.ts")).DE_SCHWABEN,
    async () => (await import("../wuerttemberg/eintraege.ts")).DE_WUERTTEMBERG,
  ),
  de_baden: gruppe(
    "Baden und Schwarzwald",
    async () => (await import("../baden/baden.ts")).DE_BADEN,
    async () => (await import("../baden/taeler.ts")).DE_BADEN_TAELER,
  ),
  de_pfalz: gruppe("Pfalz und Rheinhessen", async () => (await import("../rheinland/pfalz.ts")).DE_PFALZ),
  de_elsass: gruppe(
    "Elsass und Lothringen",
    async () => (await import("../elsassLothringen/elsassLothringen.ts")).DE_ELSASS,
    async () => (await import("../elsassLothringen/werke.ts")).DE_ELSASS_WERKE,
  ),
  de_hanse: gruppe("Hansestädte", async () => (await import("../norden/hansestaedte.ts")).DE_HANSE),
  de_grossstadt: gruppe(
    "Großstadt der Kaiserzeit",
    async () => (await import("../grossstadt/eintraege.ts")).DE_GROSSSTADT,
  ),
  de_reich: gruppe(
    "Im ganzen Reich",
    async () => (await import("../reich/gemeinde/eintraege.ts")).REICH_GEMEINDEBAUTEN,
    async () => (await import("../reich/stadthaeuser/eintraege.ts")).REICH_STADTHAEUSER,
    async () => (await import("../reich/grossbauten/eintraege.ts")).REICH_GROSSBAUTEN,
    async () => (await import("../reich/kirchen.ts")).REICH_KIRCHEN,
    async () => (await import("../reich/dorfgewerbe/eintraege.ts")).REICH_DORFGEWERBE,
    async () => (await import("../reich/fabriken/eintraege.ts")).REICH_FABRIKEN,
  ),
};

/**
 * Each of these groups consists of a single list. The folder of a module says nothing about its
 * group: `vr_borgo` comes from `lombardei`, `vr_revier` from `ruhrgebiet` and `vr_burgen` from
 * `reich`. What counts is the key under which the list is entered here.
 */
export const VR_KATALOGABSCHNITTE = {
  vr_rheinland: gruppe(
    "Kölner Bucht, Niederrhein und Mittelrhein",
    async () => (await import("../rheinland/rheinland.ts")).VR_RHEINLAND,
  ),
  vr_westfalen: gruppe(
    "Münsterland, Hellweg, Sauerland und Siegerland",
    async () => (await import("../westfalen/muensterlandUndSiegerland.ts")).VR_WESTFALEN,
  ),
  vr_weserland: gruppe(
    "Weserbergland, Lippe, Bergisches Land und Revier",
    async () => (await import("../westfalen/weserland.ts")).VR_WESERLAND,
  ),
  vr_gewerbe: gruppe(
    "Gewerbe, Gasthöfe und Schlösser zwischen Rhein und Weser",
    async () => (await import("../westfalen/gewerbe.ts")).VR_GEWERBE,
  ),
  vr_tessin: gruppe(
    "Tessin von der Leventina bis Chiasso",
    async () => (await import("../schweiz/tessin.ts")).VR_TESSIN,
  ),
  vr_lombardei_land: gruppe(
    "Lombardei: Poebene, Brianza und Comasco",
    async () => (await import("../lombardei/land/eintraege.ts")).VR_LOMBARDEI_LAND,
  ),
  vr_lombardei_stadt: gruppe(
    "Lombardei: Mailand und die Städte",
    async () => (await import("../lombardei/staedte.ts")).VR_LOMBARDEI_STADT,
  ),
  vr_italia_stadt: gruppe(
    "Italienische Städte: Paläste, Kirchen, Spitäler, Markthallen",
    async () => (await import("../lombardei/stadtbauten.ts")).VR_ITALIA_STADT,
  ),
  vr_grenzland: gruppe(
    "Genf, Bugey, Haut-Doubs, Simmental und Rheintal",
    async () => (await import("../schweiz/grenzland.ts")).VR_GRENZLAND,
  ),
  vr_revier: gruppe(
    "Revier: Kolonien an Ruhr und Wurm",
    async () => (await import("../ruhrgebiet/kolonien.ts")).VR_REVIER,
  ),
  vr_vorstadt: gruppe(
    "Vorstadt: Kleingärten, Gärtnereien, Holz- und Kohlenplätze, Schuppen und Zäune",
    async () => (await import("../grossstadt/vorstadt.ts")).VR_VORSTADT,
  ),
  vr_industrie: gruppe(
    "Industrieviertel: Mietshaus am Werk, Kontor, Speisehalle, Kesselhaus, Werkstatt, Magazin, Kohlenlager",
    async () => (await import("../industrie/industrieviertel.ts")).VR_INDUSTRIE,
  ),
  vr_land: gruppe(
    "Land: Dorfgewerbe, Dorfhäuser der Schweiz, Feldscheune, Fährhaus, Winzerhäuser, Wald, Steinbruch und Ried",
    async () => (await import("../dorf/landgewerbe.ts")).VR_LAND,
  ),
  vr_borgo: gruppe(
    "Borgo: Lavatoio, Mühle und Schmiede, Cantina, Fischerhaus am See (Lombardei, Tessin)",
    async () => (await import("../lombardei/borgo.ts")).VR_BORGO,
  ),
  vr_burgen: gruppe("Burgen auf Felsen und Ruinen im Wald", async () => (await import("../reich/burgen.ts")).VR_BURGEN),
};

/**
 * The spreads insert their groups exactly where they stand: eight groups first, then the `de_`
 * groups, then the `vr_` groups, and `werke` and `verlad` last. Moving one spread line therefore
 * moves all its groups at once. Keys must be unique across the three objects, because a repeated
 * key would silently replace the earlier group while keeping its place. There is deliberately no
 * type annotation such as `Record<string, ...>`, since the exact keys are needed for
 * `Gruppenname`.
 */
export const GRUPPEN = {
  hoefe_nord: gruppe(
    "Höfe im Mittelland und am Rhein",
    async () => (await import("../schweiz/mittelland/eintraege.ts")).HOEFE_NORD,
  ),
  hoefe_sued: gruppe(
    "Häuser in Alpen, Jura, Welschland und Tessin",
    async () => (await import("../schweiz/alpen/eintraege.ts")).HOEFE_SUED,
  ),
  kirchen: gruppe(
    "Kirchen, Kapellen und Klöster",
    async () => (await import("../kirchen/eintraege.ts")).KIRCHEN_EINTRAEGE,
  ),
  dorf: gruppe("Dorf, Handwerk und Gemeinde", async () => (await import("../dorf/eintraege.ts")).DORF_EINTRAEGE),
  stadt: gruppe("Stadthäuser, Villen und Hotels", async () => (await import("../stadt/eintraege.ts")).STADT_EINTRAEGE),
  industrie: gruppe(
    "Fabriken, Werke und Lager",
    async () => (await import("../industrie/eintraege.ts")).INDUSTRIE_EINTRAEGE,
  ),
  see: gruppe("Am See, am Fluss und am Weg", async () => (await import("../see/eintraege.ts")).SEE_EINTRAEGE),
  rheinlande: gruppe(
    "Häuser am Rhein in Deutschland",
    async () => (await import("../rheinland/amRhein/eintraege.ts")).RHEINLANDE,
  ),
  ...DE_KATALOGABSCHNITTE,
  ...VR_KATALOGABSCHNITTE,
  werke: gruppe("Werke der Fabrikhalte", async () => (await import("../industrie/werke/eintraege.ts")).WERKE_EINTRAEGE),
  verlad: gruppe("Verladeanlagen der Güterhalte", async () => (await import("../verlad/eintraege.ts")).VERLADEANLAGEN),
};

/**
 * Derived from the object, so a new group extends the type without further work, and a misspelt
 * group name is rejected by the type checker.
 */
export type Gruppenname = keyof typeof GRUPPEN;

/**
 * `Object.keys` is typed as `string[]`, hence the cast; it holds because the object is built only
 * from the keys written above. The names come in the order of insertion, as none of them looks
 * like an integer. They can be listed without loading a single group.
 */
export const GRUPPENNAMEN = Object.keys(GRUPPEN) as Gruppenname[];
