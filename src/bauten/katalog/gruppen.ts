// Die Gruppen des Katalogs. Ihre Folge und die der Einträge entscheidet mit, welches Haus eine Zufallszahl trifft.
// Nach jeder Änderung an Einträgen: `npm run bauliste`.
import type { Bautyp, Katalogabschnitt } from "../../zeichnen/stift/bautyp.ts";

type Liste = () => Promise<readonly Bautyp[]>;

/** Die Zeichner einer Gruppe werden erst geladen, wenn jemand eines ihrer Häuser malt. */
function gruppe(titel: string, ...listen: Liste[]): () => Promise<Katalogabschnitt> {
  return async () => ({ titel, eintraege: (await Promise.all(listen.map((lade) => lade()))).flat() });
}

export const DE_KATALOGABSCHNITTE = {
  de_marsch: gruppe("Marsch und Nordseeküste", async () => (await import("../deutschland/marsch.ts")).DE_MARSCH),
  de_niedersachsen: gruppe("Niedersachsen und Geest"),
  de_westfalen: gruppe("Westfalen, Sauerland und Bergisches Land"),
  de_ruhr: gruppe("Ruhrgebiet und Kohlenreviere"),
  de_eifel: gruppe("Eifel, Hunsrück, Mosel und Saar"),
  de_hessen: gruppe("Hessen, Westerwald und Odenwald"),
  de_thueringen: gruppe("Thüringen, Harz und Börde"),
  de_sachsen: gruppe("Sachsen, Erzgebirge und Lausitz"),
  de_mark: gruppe("Mark, Mecklenburg, Pommern und Ostsee"),
  de_osten: gruppe("Ost- und Westpreußen, Posen"),
  de_schlesien: gruppe("Schlesien"),
  de_franken: gruppe("Franken"),
  de_altbayern: gruppe("Altbayern und Oberpfalz"),
  de_alpen: gruppe("Bayerische Alpen und Allgäu"),
  de_schwaben: gruppe("Württemberg und Schwaben"),
  de_baden: gruppe(
    "Baden und Schwarzwald",
    async () => (await import("../deutschland/baden.ts")).DE_BADEN,
    async () => (await import("../deutschland/badenTaeler.ts")).DE_BADEN_TAELER,
  ),
  de_pfalz: gruppe("Pfalz und Rheinhessen", async () => (await import("../deutschland/pfalz.ts")).DE_PFALZ),
  de_elsass: gruppe("Elsass und Lothringen", async () => (await import("../deutschland/elsass.ts")).DE_ELSASS),
  de_hanse: gruppe("Hansestädte"),
  de_grossstadt: gruppe("Grossstadt der Kaiserzeit"),
  de_reich: gruppe(
    "Im ganzen Reich",
    async () => (await import("../reich/gemeinde.ts")).REICH_GEMEINDEBAUTEN,
    async () => (await import("../reich/stadthaeuser.ts")).REICH_STADTHAEUSER,
    async () => (await import("../reich/grossbauten.ts")).REICH_GROSSBAUTEN,
    async () => (await import("../reich/kirchen.ts")).REICH_KIRCHEN,
    async () => (await import("../reich/dorfgewerbe.ts")).REICH_DORFGEWERBE,
    async () => (await import("../reich/fabriken.ts")).REICH_FABRIKEN,
  ),
};

export const VR_KATALOGABSCHNITTE = {
  vr_rheinland: gruppe(
    "Kölner Bucht, Niederrhein und Mittelrhein",
    async () => (await import("../regionen/rheinland.ts")).VR_RHEINLAND,
  ),
  vr_westfalen: gruppe(
    "Münsterland, Hellweg, Sauerland und Siegerland",
    async () => (await import("../regionen/westfalen.ts")).VR_WESTFALEN,
  ),
  vr_weserland: gruppe(
    "Weserbergland, Lippe, Bergisches Land und Revier",
    async () => (await import("../regionen/weserland.ts")).VR_WESERLAND,
  ),
  vr_gewerbe: gruppe(
    "Gewerbe, Gasthöfe und Schlösser zwischen Rhein und Weser",
    async () => (await import("../regionen/gewerbe.ts")).VR_GEWERBE,
  ),
  vr_tessin: gruppe(
    "Tessin von der Leventina bis Chiasso",
    async () => (await import("../regionen/tessin.ts")).VR_TESSIN,
  ),
  vr_lombardei_land: gruppe(
    "Lombardei: Poebene, Brianza und Comasco",
    async () => (await import("../regionen/lombardeiLand.ts")).VR_LOMBARDEI_LAND,
  ),
  vr_lombardei_stadt: gruppe(
    "Lombardei: Mailand und die Städte",
    async () => (await import("../regionen/lombardeiStadt.ts")).VR_LOMBARDEI_STADT,
  ),
  vr_italia_stadt: gruppe(
    "Italienische Städte: Paläste, Kirchen, Spitäler, Markthallen",
    async () => (await import("../regionen/italiaStadt.ts")).VR_ITALIA_STADT,
  ),
  vr_grenzland: gruppe(
    "Genf, Bugey, Haut-Doubs, Simmental und Rheintal",
    async () => (await import("../regionen/grenzland.ts")).VR_GRENZLAND,
  ),
  vr_revier: gruppe("Revier: Kolonien an Ruhr und Wurm", async () => (await import("../regionen/revier.ts")).VR_REVIER),
  vr_vorstadt: gruppe(
    "Vorstadt: Kleingärten, Gärtnereien, Holz- und Kohlenplätze, Schuppen und Zäune",
    async () => (await import("../regionen/vorstadt.ts")).VR_VORSTADT,
  ),
  vr_industrie: gruppe(
    "Industrieviertel: Mietshaus am Werk, Kontor, Speisehalle, Kesselhaus, Werkstatt, Magazin, Kohlenlager",
    async () => (await import("../regionen/industrie.ts")).VR_INDUSTRIE,
  ),
  vr_land: gruppe(
    "Land: Dorfgewerbe, Dorfhäuser der Schweiz, Feldscheune, Fährhaus, Winzerhäuser, Wald, Steinbruch und Ried",
    async () => (await import("../regionen/land.ts")).VR_LAND,
  ),
  vr_borgo: gruppe(
    "Borgo: Lavatoio, Mühle und Schmiede, Cantina, Fischerhaus am See (Lombardei, Tessin)",
    async () => (await import("../regionen/borgo.ts")).VR_BORGO,
  ),
  vr_burgen: gruppe(
    "Burgen auf Felsen und Ruinen im Wald",
    async () => (await import("../regionen/burgen.ts")).VR_BURGEN,
  ),
};

export const GRUPPEN = {
  hoefe_nord: gruppe("Höfe im Mittelland und am Rhein"),
  hoefe_sued: gruppe("Häuser in Alpen, Jura, Welschland und Tessin"),
  kirchen: gruppe("Kirchen, Kapellen und Klöster"),
  dorf: gruppe("Dorf, Handwerk und Gemeinde"),
  stadt: gruppe("Stadthäuser, Villen und Hotels"),
  industrie: gruppe("Fabriken, Werke und Lager"),
  see: gruppe("Am See, am Fluss und am Weg"),
  rheinlande: gruppe("Häuser am Rhein in Deutschland"),
  ...DE_KATALOGABSCHNITTE,
  ...VR_KATALOGABSCHNITTE,
  werke: gruppe("Werke der Fabrikhalte"),
  verlad: gruppe("Verladeanlagen der Güterhalte"),
};

export type Gruppenname = keyof typeof GRUPPEN;

export const GRUPPENNAMEN = Object.keys(GRUPPEN) as Gruppenname[];
