/*
 * Holds the German captions for the landmarks of "brandenburgPommern", each with a description and
 * a line of dimensions. It is a plain lookup object without any logic, and its only import is a
 * type, so loading it runs no other code. The descriptions speak from a fixed time shortly after
 * 1900: a church consecrated in 1902 is called recent, and "heute" or "seit wenigen Jahren" refer
 * to that time. New or changed texts have to keep this standpoint, or neighbouring captions will
 * contradict each other.
 */
import type { Texte } from "../eintrag.ts";

/**
 * Patron names recur, so the place belongs to the key: there are four nikolai_ entries and seven
 * that name marien_ and a place alone. The first word need not match the text either, since
 * dom_kolberg describes a Marienkirche. The dimension lines are prose for reading: rotes_rathaus
 * gives the tower with and without its flagpole, 94 m and 74 m, and marien_prenzlau gives two
 * tower heights, 68 m and 64 m. Taking the first number as the height would fail for
 * brandenburger_tor, whose line begins with the width.
 */
export const TEXTE: Texte<"brandenburgPommern"> = {
  brandenburger_tor: {
    text: "Carl Gotthard Langhans erbaute das Tor bis 1791 nach dem Vorbilde der Propyläen von Athen, mit fünf Durchfahrten zwischen dorischen Säulen. Schadows Quadriga, die Napoleon nach Paris entführte, kehrte 1814 heim; seither trägt die Siegesgöttin Kranz und Adler auf ihrem Stabe.",
    masse: "Breite rund 62 m · Höhe mit der Quadriga rund 28 m",
  },
  rotes_rathaus: {
    text: "Hermann Friedrich Waesemann errichtete das Haus des Berliner Magistrats von 1861 bis 1869 aus roten Klinkern, die ihm den Namen gaben. Um die rundbogige Front läuft die steinerne Chronik, ein Fries mit Bildern aus der Geschichte der Stadt; der Uhrturm überragt selbst die Kuppel des Schlosses.",
    masse: "Front rund 99 m · Turm rund 74 m, mit der Fahnenstange 94 m",
  },
  reichstag: {
    text: "Zehn Jahre baute Paul Wallot am Königsplatze, bis der Kaiser 1894 den Schlussstein legte. Zwischen wuchtigen Ecktürmen führt die Freitreppe zu einer Vorhalle von sechs Säulen; über dem Sitzungssaale wölbt sich die Kuppel aus Eisen und Glas, auf deren Laterne die goldene Kaiserkrone ruht.",
    masse: "Front rund 137 m · Ecktürme rund 40 m",
  },
  gedaechtniskirche: {
    text: "Zum Andenken an den alten Kaiser schuf Franz Schwechten von 1891 bis 1895 diese Kirche in den Formen der rheinischen Romanik und ließ dazu den Tuffstein aus der Eifel kommen. Über drei Portalen und der Rose steigt der Hauptturm, von kleineren Türmen begleitet, hoch über den neuen Westen.",
    masse: "Hauptturm rund 113 m · Länge rund 67 m",
  },
  schloss_charlottenburg: {
    text: "Aus dem Sommerhause, das Nering seit 1695 für Sophie Charlotte anlegte, machte Eosander eine Residenz mit weitem Ehrenhofe. Über dem säulengeschmückten Mittelbau steht sein Kuppelturm mit der Uhr, und auf der Laterne dreht sich die vergoldete Fortuna nach dem Winde.",
    masse: "Front rund 140 m · Kuppelturm rund 46 m",
  },
  nikolai_spandau: {
    text: "Die gotische Backsteinhalle birgt Schiff und Chor unter einem einzigen hohen Dache. Ihr mächtiger Westturm erhielt nach dem Brande von 1740 die geschweifte Haube mit offener Laterne. Vor dem Portale erinnert ein Denkmal an Joachim II., der 1539 die Mark der Reformation zuführte.",
    masse: "Turm rund 75 m · Länge rund 62 m",
  },
  rathaus_steglitz: {
    text: "Die größte Landgemeinde Preußens ließ sich bis 1898 von Reinhardt und Süßenguth ein Rathaus bauen, um das sie manche Stadt beneidet. Roter Backstein und Staffelgiebel folgen der märkischen Gotik; der Eckturm an der Schloßstraße trägt Erker, Uhr und einen spitzen Schieferhelm.",
    masse: "Turm rund 56 m · Front rund 48 m",
  },
  katharinen_brandenburg: {
    text: "Hinrich Brunsberg baute die Pfarrkirche der Neustadt um 1400 als weite Halle. Berühmt sind die Schaugiebel ihrer Kapellen mit Fialen und Rosetten aus glasiertem Formstein. Der Turm stürzte 1582 ein und wurde von einem Mailänder Meister mit Haube und Laterne neu aufgeführt.",
    masse: "Turm rund 72 m · Länge rund 73 m · First rund 38 m",
  },
  jakobi_stettin: {
    text: "Die größte Kirche Stettins wuchs vom 13. bis zum 15. Jahrhundert zu einer hohen, von Kapellen gesäumten Halle. Bei der Belagerung durch den Großen Kurfürsten verlor der Turm 1677 seine Spitze; erst seit wenigen Jahren trägt er wieder einen Helm, den die Schiffer weit auf der Oder sehen.",
    masse: "Turm rund 119 m · Länge rund 88 m",
  },
  apostel_paulus_schoeneberg: {
    text: "Für das rasch wachsende Schöneberg baute Franz Schwechten von 1892 bis 1894 diese Kirche in märkischer Backsteingotik. Grün glasierte Bänder gliedern den Westturm, dessen kupferner Helm über alle Mietshäuser ragt; neben Querhaus und Chor steht ein schlanker zweiter Turm.",
    masse: "Turm rund 85 m · Länge rund 62 m",
  },
  dorfkirche_rixdorf: {
    text: "Mitten in der volkreichen Vorstadt hat sich am Richardplatze das Kirchlein des alten Dorfes erhalten. Seine Feldsteinmauern aus dem 15. Jahrhundert sind weiß getüncht und nach Krieg und Brand mehrfach erneuert; dazu gehören ein dunkel verschalter Turm mit Haube und ein Anbau aus Fachwerk.",
    masse: "Turm rund 25 m · Länge rund 31 m",
  },
  marien_frankfurt: {
    text: "Bald nach der Gründung der Stadt im Jahre 1253 begonnen, wuchs die Kirche der Frankfurter Kaufleute zur größten Backsteinhalle der Mark. Von ihren beiden Türmen stürzte der südliche 1826 ein; der nördliche schaut mit Zinnenkranz, Ecktürmchen und kurzem Helme über die Oder.",
    masse: "Turm rund 62 m · Länge rund 77 m",
  },
  nikolai_potsdam: {
    text: "Schinkel entwarf die Kirche am Alten Markte als strengen Würfel mit einer Vorhalle von sechs Säulen. Die Kuppel, die er von Anfang an gewollt hatte, setzten erst Persius und Stüler bis 1850 darauf; vier von Engeln bekrönte Ecktürme helfen seither, ihre gewaltige Last zu tragen.",
    masse: "Höhe rund 77 m · Breite rund 30 m · Kuppel rund 24 m weit",
  },
  rathaus_lichtenberg: {
    text: "Die Gemeinde vor dem Frankfurter Tore, die längst Stadt werden möchte, bezog 1898 dieses Rathaus in neugotischem Backstein. Grün glasierte Bänder und helle Spitzbögen gliedern die Front; über dem Ratssaale steigt ein Staffelgiebel mit der Uhr zum kupfernen Dachreiter auf.",
    masse: "Front rund 46 m · Dachreiter rund 45 m",
  },
  oberkirche_cottbus: {
    text: "Die größte Kirche der Niederlausitz ist eine spätgotische Backsteinhalle mit Kapellen und gestaffelten Giebeln. Nach den Stadtbränden des 17. Jahrhunderts bekam ihr Turm den hell verputzten Aufsatz mit Haube, Laterne und Zwiebel, von dem man bis in den Spreewald sieht.",
    masse: "Turm rund 55 m · Länge rund 68 m",
  },
  bethanien_weissensee: {
    text: "Erst 1902 wurde die Kirche auf dem Mirbachplatze im Beisein des Kaiserpaares geweiht. Ludwig von Tiedemann und Robert Leibnitz gaben dem Turme einen Schaft aus hellem Kalkstein und ein Glockengeschoss aus rotem Backstein; das kurze Schiff mit dem Querhause tritt hinter ihm zurück.",
    masse: "Turm rund 65 m · Länge rund 44 m",
  },
  marien_landsberg: {
    text: "Die Hauptkirche der neumärkischen Stadt an der Warthe entstand gegen Ende des 13. Jahrhunderts als Halle aus Backstein. Ihr breiter, von Blenden gegliederter Westturm wirkt wie ein Wehrbau; auf sein Ziegeldach hat eine spätere Zeit die zierliche Haube mit der Laterne gesetzt.",
    masse: "Turm rund 53 m · Länge rund 62 m",
  },
  stadtkirche_guben: {
    text: "Über den Dächern der Tuch- und Hutmacherstadt an der Neiße steht die spätgotische Backsteinhalle, an der bis in die Mitte des 16. Jahrhunderts gebaut wurde. Ihr Turm endet nach vier Geschossen von Blenden und Schallöffnungen in Zinnen, Ecktürmchen und einer kleinen Laterne.",
    masse: "Turm rund 53 m · Länge rund 64 m",
  },
  nikolai_forst: {
    text: "Die spätgotische Pfarrkirche der Tuchmacherstadt brannte mehrmals aus und erhielt unter dem Grafen Brühl, der in ihrer Gruft begraben liegt, ihr helles barockes Kleid. Um die Haube des Turmes läuft ein eiserner Umgang, von dem man auf einen Wald von Fabrikschloten blickt.",
    masse: "Turm rund 44 m · Länge rund 46 m",
  },
  marien_stralsund: {
    text: "Die gewaltige Basilika am Neuen Markte wurde nach einem Turmeinsturze seit dem Ende des 14. Jahrhunderts neu errichtet, mit einem Westwerke wie eine Burg. Den gotischen Spitzhelm traf 1647 der Blitz; seit 1708 sitzt auf dem Achteck die kupferne Haube, von der man ganz Rügen überschaut.",
    masse: "Turm rund 104 m · Länge rund 100 m",
  },
  auenkirche_wilmersdorf: {
    text: "An der Wilhelmsaue, dem alten Anger von Wilmersdorf, baute Max Spitta von 1895 bis 1897 anstelle der zu klein gewordenen Dorfkirche diese neugotische Halle aus rotem Backstein. Das Querhaus trägt einen Staffelgiebel, der Turm eine Rose und zwischen Ecktürmchen den hohen Schieferhelm.",
    masse: "Turm rund 63 m · Länge rund 46 m",
  },
  marien_stolp: {
    text: "Die Hauptkirche der hinterpommerschen Bernsteinstadt ist eine Backsteinbasilika des 14. Jahrhunderts mit kleinen Staffelgiebeln über dem Seitenschiffe. Ihr schwerer, von Blenden gegliederter Westturm trägt eine barocke Haube mit offener Laterne und einer langen, dünnen Spitze.",
    masse: "Turm rund 72 m · Länge rund 70 m",
  },
  marien_stargard: {
    text: "Die reiche Hansestadt an der Ihna begann ihre Kirche 1292 als Halle und erhöhte sie später zu einer der stolzesten Basiliken Pommerns; den Chor schreibt man Hinrich Brunsberg zu. Nur einer der beiden Türme wurde vollendet und trägt über seinen Zinnen mehrere kupferne Hauben.",
    masse: "Turm rund 84 m · Länge rund 78 m · Mittelschiff rund 30 m hoch",
  },
  nikolai_greifswald: {
    text: "In dieser Backsteinbasilika wurde 1456 die Universität eröffnet. Zweimal warf der Sturm die Spitze des Turmes herab, ehe er um 1652 seine kupfernen Zwiebeln mit den offenen Laternen bekam. Die Greifswalder nennen ihn den langen Nikolaus; Caspar David Friedrich hat ihn oft gemalt.",
    masse: "Turm rund 100 m · Länge rund 80 m",
  },
  magdalenen_eberswalde: {
    text: "Die hochgotische Basilika über dem Finowtale entstand um 1300 und ist für den tönernen Figurenschmuck ihrer Portale bekannt. Bei der Erneuerung bis 1876 erhielt der Turm zwischen Giebeln und Fialen seinen Helm, der bis zur Spitze hinauf aus Backstein gemauert ist.",
    masse: "Turm rund 63 m · Länge rund 55 m",
  },
  dorfkirche_pankow: {
    text: "Auf dem Anger des beliebten Ausflugsortes stehen zwei Kirchen in einer: Der kleine Feldsteinbau des 15. Jahrhunderts dient als Chor, seit Stüler ihm bis 1859 eine neugotische Halle aus Backstein anfügte. Wo Alt und Neu zusammenstoßen, ragen schlanke Glockentürme auf.",
    masse: "Turm rund 34 m · Länge rund 44 m",
  },
  schloss_babelsberg: {
    text: "Schinkel begann 1833 den Sommersitz des Prinzen Wilhelm nach Art englischer Burgen; Persius und Strack erweiterten ihn bis 1849 um Türme, Erker und Zinnen. Der alte Kaiser liebte das Haus über der Havel sein Leben lang, und hier berief er 1862 Bismarck an die Spitze der Regierung.",
    masse: "Front rund 55 m · Treppenturm rund 32 m",
  },
  johannis_luckenwalde: {
    text: "Der Marktturm aus Feldstein soll der Rest einer Burg sein; um ein Geschoss aus Backstein und eine barocke Haube erhöht, trägt er die Glocken der Kirche, die frei neben ihm steht. St. Johannis, unter den Äbten von Zinna erbaut, wendet dem Markte einen Giebel voll weißer Blenden zu.",
    masse: "Marktturm rund 38 m · Giebel rund 27 m",
  },
  dom_kolberg: {
    text: "Fünf Schiffe liegen unter dem ungeheuren Dache der Marienkirche, die um 1300 begonnen wurde. Ihre beiden Türme hat man zu einem einzigen Blocke vermauert und mit einem spitzen Helme bekrönt. Sie überstand alle Belagerungen, auch die von 1807, als Gneisenau und Nettelbeck die Stadt hielten.",
    masse: "Turm rund 72 m · Länge rund 88 m · Westwerk rund 26 m breit",
  },
  schloss_koepenick: {
    text: "Auf einer Insel in der Dahme baute der Niederländer Rutger van Langervelt seit 1677 dieses Schloss für den Kurprinzen Friedrich. Hinter der hellen Front mit dem Mittelgiebel tagte 1730 das Kriegsgericht über den Kronprinzen und seinen Freund Katte; heute werden darin Lehrer ausgebildet.",
    masse: "Front rund 52 m · Höhe rund 22 m",
  },
  marien_prenzlau: {
    text: "Die Hauptkirche der Uckermark wendet dem Markte den prächtigsten Giebel der märkischen Backsteingotik zu: Rosen, Stabwerk und Fialen stehen seit dem 14. Jahrhundert frei vor der Mauer wie am Fenster eines Domes. Dahinter schauen die beiden ungleichen Westtürme über den Uckersee.",
    masse: "Türme rund 68 m und 64 m · Ostgiebel rund 44 m",
  },
  marien_koeslin: {
    text: "Die Backsteinbasilika am Fuße des Gollenberges wurde von 1300 bis 1333 erbaut und überdauerte den großen Stadtbrand von 1718. Kleine Giebel reihen sich über dem Seitenschiffe; der breite Westturm trägt ein Zeltdach aus Ziegeln und darauf eine Laterne mit zierlicher Zwiebel.",
    masse: "Turm rund 56 m · Länge rund 64 m",
  },
  marien_andreas_rathenow: {
    text: "Auf dem Kirchberge über der Havel steht die Pfarrkirche der Brillenstadt, im frühen 13. Jahrhundert romanisch begonnen und später zur gotischen Halle umgebaut. Den Turm mit seinen gestuften Strebepfeilern, den Fialen und dem spitzen Helme hat man bis 1828 neu aufgeführt.",
    masse: "Turm rund 75 m · Länge rund 60 m",
  },
};
