// Preise ab Werk um 1903 in Franken je 100 kg, nach der Wagenart geordnet, mit der das Gut reist.
// Vorbild sind Großhandelspreise jener Jahre (1 Mark = 1,2346 Franken).
const ZEILEN = `
Kohle 1.5, Koks 2.2, Braunkohle 0.5, Briketts 1.3, Torf 1.6
Eisenerz 1, Bohnerz 1.6, Manganerz 5, Bleierz 14, Zinkerz 7, Kupfererz 8, Schwefelkies 2.5, Kiesabbrände 1.2, Bauxit 3
Eisen 7.5, Kupfer 150, Zinn 320, Blei 30, Zink 52
Stein 0.5, Granit 2.5, Pflastersteine 2.2, Sandstein 3, Marmor 14, Schiefer 6, Sand 0.35, Schutt 0.1, Bims 1.5
Kalk 2, Kreide 1.8, Ton 0.9, Ziegel 1, Tonrohre 7, Schamotte 4, Asphalt 6, Rohphosphat 4.5, Kalisalz 2.2
Kartoffeln 5.5, Zuckerrüben 2.4, Heu 7, Stroh 5, Gerbrinde 12, Christbäume 8
Stahl 14, Bleche 17, Schienen 14.5, Träger 14, Röhren 24, Gusswaren 22, Aluminium 220, Kabel 130
Holz 3.6, Schnittholz 7, Schwellen 6, Fassdauben 14
Maschinen 110, Landmaschinen 90, Automobile 1000
Wein 36, Bier 20, Most 14, Branntwein 75, Kirsch 190, Spiritus 42, Milch 13, Melasse 9, Olivenöl 115, Pflanzenöl 62
Erdöl 11, Petroleum 21, Benzin 32, Schmieröl 30, Teer 4, Harz 20, Schwefelsäure 6, Wasser 0.012
Vieh 78, Pferde 160, Schweine 95, Schafe 72, Geflügel 135
Weizen 20, Roggen 16.5, Gerste 17.5, Hafer 17, Mais 15, Malz 29, Hülsenfrüchte 26, Futtermittel 13, Ölsaaten 30
Mehl 29, Reis 32, Zucker 40, Salz 3.5, Teigwaren 52, Eis 1.6, Mineralwasser 20
Zement 4.2, Gips 2.4, Dünger 8, Chilesalpeter 24, Soda 12, Schwefel 14, Karbid 30, Kaolin 6, Graphit 28
Draht 19, Jute 38, Zellstoff 21, Papier 42, Tapeten 130, Bücher 300, Linoleum 85, Säcke 65, Seile 105
Käse 165, Kondensmilch 85, Butter 250, Margarine 130, Eier 125, Fleischwaren 210, Konserven 130, Suppenwürze 330
Kaffee 95, Tee 420, Kakaobohnen 150, Schokolade 300, Süßwaren 170, Feingebäck 190, Gewürze 180, Zichorie 28, Hefe 110
Hering 34, Stockfisch 85, Seefisch 48, Fisch 160, Wild 180
Obst 18, Gemüse 16, Frühgemüse 40, Spargel 85, Tafeltrauben 60, Zitrusfrüchte 28, Marroni 22, Nüsse 55, Trockenobst 62
Schaumwein 300, Hopfen 300, Tabak 165, Zigarren 900, Zigaretten 900
Schnittblumen 350, Blumenzwiebeln 130
Baumwolle 145, Wolle 420, Flachs 120, Hanf 85, Rohseide 4700, Garn 270
Textilien 520, Tuch 900, Leinen 480, Seide 6500, Seidenband 7000, Stickerei 2600, Spitzen 6500
Kleidung 1100, Strümpfe 900, Hüte 1400, Handschuhe 3200, Strohwaren 800, Pelze 2800
Häute 150, Leder 420, Schuhe 900, Lederwaren 1200, Kautschuk 850, Gummiwaren 900, Kork 120
Glas 60, Tafelglas 30, Keramik 42, Porzellan 130, Möbel 170, Musikinstrumente 420, Spielwaren 280
Werkzeuge 150, Schneidwaren 480, Waffen 900, Nähmaschinen 260, Fahrräder 900, Elektrowaren 330, Optik 2600, Uhren 6000
Farben 140, Anilin 150, Arzneimittel 900, Parfüm 1500, Seife 62, Kerzen 115, Zündhölzer 70, Sprengstoff 190
Bleistifte 520, Quecksilber 620, Holzkohle 8
`;

/** Gut -> Franken je 100 kg. */
export const FRANKEN_AB_WERK: Readonly<Record<string, number>> = Object.fromEntries(
  ZEILEN.trim()
    .split(/,|\n/)
    .map((eintrag) => {
      // Entries after a comma start with a space, so without the trim the split would put an empty
      // string where the name belongs. "Kohle 1.5" gives the name "Kohle" and the text "1.5". A
      // name must be a single word with one space before its price: a second word would be read as
      // the price, and what follows it dropped. Rows must not end in a comma, since the empty
      // piece after it would become an entry with an empty name.
      const [gut, franken] = eintrag.trim().split(" ");
      // Prices need a decimal point. "1,5" would already have been cut at the comma, leaving a
      // price of 1 and a stray entry named "5". Text that is no number, or a missing price,
      // becomes NaN without an error here, and frankenAbWerk would pass it on because it only
      // checks that the key exists. If a name occurs twice, the later price wins.
      return [gut, Number(franken)];
    }),
);
