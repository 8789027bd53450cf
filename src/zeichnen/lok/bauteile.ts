// Welcher Zeichner zu welchem Namen einer `reihenfolge` gehört.
import { reihe } from "../fahrzeug/formen";
import type { Enden } from "../fahrzeug/kupplung";
import { zeichnePufferpaar } from "../fahrzeug/puffer";
import { zeichneKohlenkasten } from "./aufbau/kohlenkasten";
import { zeichneHinterlaterne } from "./aufbau/laternen";
import { zeichneNamensschild } from "./aufbau/namensschild";
import { zeichneRadkaesten, zeichneRadkasten } from "./aufbau/radkaesten";
import { zeichneSeitenkasten } from "./aufbau/seitenkasten";
import { zeichneSeitentank } from "./aufbau/seitentank";
import { zeichneTritte, zeichneUmlauf, zeichneUmlaufUeberGestaenge } from "./aufbau/umlauf";
import { zeichneBuegel, zeichneBuegelsockel, zeichneBuegelstangen } from "./elektro/buegel";
import { zeichneFensterkasten, zeichneKastendach, zeichneStirnseiten } from "./elektro/fensterkasten";
import { zeichneGlashaus, zeichneHausdach } from "./elektro/glashaus";
import { zeichneDachdosen, zeichneMast } from "./elektro/mast";
import { zeichneMotordrehgestelle } from "./elektro/motordrehgestell";
import * as untergestell from "./elektro/untergestell";
import { zeichneVorbaukasten } from "./elektro/vorbau";
import { zeichneGetriebekasten, zeichneVorgelegedeckel } from "./elektro/vorgelege";
import { zeichneBohlen } from "./fahrwerk/bohlen";
import { zeichneBremse } from "./fahrwerk/bremse";
import { zeichneDrehgestell, zeichneSchuerze } from "./fahrwerk/drehgestell";
import { zeichneInnenrahmen } from "./fahrwerk/innenrahmen";
import { zeichneRadsaetze } from "./fahrwerk/radsaetze";
import { zeichneRahmen } from "./fahrwerk/rahmen";
import { zeichneFuehrerhaus } from "./haus/fuehrerhaus";
import { zeichneDom } from "./kessel/dome";
import { zeichneFeuerbuechse } from "./kessel/feuerbuechse";
import { zeichneKaminschaft } from "./kessel/fruehschlote";
import { zeichneLokglocke } from "./kessel/glocke";
import { zeichneKamin } from "./kessel/kamin";
import { zeichneKesselhandlauf, zeichneLokpfeife, zeichneVentile } from "./kessel/kesselarmaturen";
import { zeichneKessel } from "./kessel/langkessel";
import { zeichneRauchkammer } from "./kessel/rauchkammer";
import { zeichneSandkasten, zeichneSandrohre } from "./kessel/sand";
import { zeichneWindschneide } from "./kessel/windschneide";
import type { Lokmasse } from "./masse/typen";
import * as bergbahn from "./stehkessel/bergbahnrahmen";
import { zeichneStand } from "./stehkessel/stand";
import { zeichneDampfrohr, zeichneSchmierleitung, zeichneStehkessel } from "./stehkessel/stehkessel";
import type { Gestaengepunkte } from "./steuerung/punkte";
import { ergaenzeZweitKlassen } from "./steuerung/teilpunkte";
import { zeichneAbteilkasten } from "./triebwagen/abteilkasten";
import * as dach from "./triebwagen/dach";
import * as unterflur from "./triebwagen/unterflur";
import type { GezeichnetesTriebwerk } from "./triebwerk/angaben";
import { zeichneSteuerung } from "./triebwerk/hebelsteuerung";
import { zeichneKuppelstangen } from "./triebwerk/kuppelstange";
import type { Zeichner } from "./zeichner";

/** Was dieses eine Bild vom Modell unterscheidet. */
export interface Stellung {
  masse: Lokmasse;
  punkte: Gestaengepunkte;
  triebwerke: readonly GezeichnetesTriebwerk[];
  enden?: Enden | null;
  name: string;
}

// biome-ignore format: nach Baugruppen geordnet
export type Bauteilname =
  | "rahmen" | "innenrahmen" | "drehgestell" | "schuerze" | "bremse" | "raeder" | "bohlen" | "puffer"
  | "kuppelstange" | "triebwerk" | "steuerung" | "umlauf" | "umlaufUeberGestaenge" | "tritte"
  | "kessel" | "feuerbuechse" | "rauchkammer" | "windschneide" | "kamin" | "kaminschaft" | "dome" | "sand"
  | "sandrohre" | "sandrohreHinterKasten" | "ventile" | "pfeife" | "glocke" | "handlauf"
  | "radkasten" | "radkaesten" | "tank" | "kaesten" | "kohlenkasten" | "fuehrerhaus" | "namensschild" | "laterne"
  | "langtraeger" | "achsgabeln" | "stehkessel" | "dampfrohr" | "schmierleitung" | "stand" | "gitterbuehne" | "schraegdach"
  | "rahmenwange" | "achsfuehrungen" | "schienenraeumer" | "sandkaesten" | "luftbehaelter" | "kastentraeger"
  | "drehgestelle:antrieb" | "drehgestelle:rahmen" | "getriebekasten" | "vorgelegedeckel"
  | "fensterkasten" | "kastendach" | "stirnseiten" | "vorbaukasten" | "glashaus" | "hausdach"
  | "buegelstangen" | "buegelsockel" | "buegel" | "dachdosen" | "mast"
  | "kettenrolle" | "flachraeumer" | "gleitbahntraeger" | "gleitbahnbock" | "speisepumpe" | "zylinderblock"
  | "wasserkasten" | "hebelsteuerung" | "abteilkasten" | "wagendach" | "dachaufsatz" | "klappkamin" | "laeutewerk"
  | "dachluefter" | "dachgelaender" | "laternenhalter" | "laternenstuetze";

export const BAUTEILE: Readonly<Record<Bauteilname, Zeichner<[Stellung]>>> = {
  rahmen: zeichneRahmen,
  innenrahmen: (m, f, w, { punkte }) => zeichneInnenrahmen(m, f, w, punkte),
  drehgestell: zeichneDrehgestell,
  schuerze: zeichneSchuerze,
  bremse: zeichneBremse,
  raeder: (m, f, w, { masse }) => zeichneRadsaetze(m, f, w, masse),
  bohlen: zeichneBohlen,
  puffer: (m, f, _w, { enden }) => zeichnePufferpaar(m.bohle, m.laenge, enden, f),

  kuppelstange: (m, f, w, { triebwerke }) => zeichneKuppelstangen(m, f, w, triebwerke),
  triebwerk: (_m, _f, _w, { triebwerke }) =>
    reihe(triebwerke.map(({ bild }, i) => (i ? ergaenzeZweitKlassen(bild) : bild))),
  steuerung: (_m, f, w, { punkte }) => zeichneSteuerung(f, punkte, w),
  umlauf: zeichneUmlauf,
  umlaufUeberGestaenge: (m, f, w, { triebwerke }) => zeichneUmlaufUeberGestaenge(m, f, w, triebwerke),
  tritte: zeichneTritte,

  kessel: zeichneKessel,
  feuerbuechse: zeichneFeuerbuechse,
  rauchkammer: zeichneRauchkammer,
  windschneide: zeichneWindschneide,
  kamin: zeichneKamin,
  kaminschaft: zeichneKaminschaft,
  dome: (m, f, w) => reihe(m.dome?.map((dom) => zeichneDom(m, dom, f, w))),
  sand: (m, f, w) => reihe(m.sand?.map((kasten) => zeichneSandkasten(m, kasten, f, w))),
  sandrohre: (m, f, w) => (m.ohneSand || m.sandHinterKasten ? "" : zeichneSandrohre(m, f, w)),
  sandrohreHinterKasten: (m, f, w) => (!m.ohneSand && m.sandHinterKasten ? zeichneSandrohre(m, f, w) : ""),
  ventile: zeichneVentile,
  pfeife: zeichneLokpfeife,
  glocke: zeichneLokglocke,
  handlauf: zeichneKesselhandlauf,

  radkasten: zeichneRadkasten,
  radkaesten: zeichneRadkaesten,
  tank: (m, f, w, { name }) => zeichneSeitentank(m, f, w, name),
  kaesten: (m, f, w, { name }) => reihe(m.kaesten?.map((kasten) => zeichneSeitenkasten(m, kasten, f, w, name))),
  kohlenkasten: zeichneKohlenkasten,
  fuehrerhaus: (m, f, w, { name }) => zeichneFuehrerhaus(m, f, w, name),
  namensschild(m, f, w, { name }) {
    const hatPlatz = m.name || !m.kaesten?.length;
    return hatPlatz && (name || m.name?.immer) ? zeichneNamensschild(m, f, w, name) : "";
  },
  laterne: (m, f) => zeichneHinterlaterne(m, f),

  langtraeger: bergbahn.zeichneLangtraeger,
  achsgabeln: bergbahn.zeichneAchsgabeln,
  gitterbuehne: bergbahn.zeichneGitterbuehne,
  schraegdach: bergbahn.zeichneSchraegdach,
  stehkessel: zeichneStehkessel,
  dampfrohr: zeichneDampfrohr,
  schmierleitung: zeichneSchmierleitung,
  stand: zeichneStand,

  rahmenwange: untergestell.zeichneRahmenwange,
  achsfuehrungen: untergestell.zeichneAchsfuehrungen,
  schienenraeumer: untergestell.zeichneSchienenraeumer,
  sandkaesten: untergestell.zeichneSandkaesten,
  luftbehaelter: untergestell.zeichneLuftbehaelter,
  kastentraeger: untergestell.zeichneKastentraeger,
  "drehgestelle:antrieb": (m, f, w) => zeichneMotordrehgestelle(m, f, w, "antrieb"),
  "drehgestelle:rahmen": (m, f, w) => zeichneMotordrehgestelle(m, f, w, "rahmen"),
  getriebekasten: zeichneGetriebekasten,
  vorgelegedeckel: zeichneVorgelegedeckel,
  fensterkasten: zeichneFensterkasten,
  kastendach: zeichneKastendach,
  stirnseiten: (m, f, w, { enden }) => zeichneStirnseiten(m, f, w, enden),
  vorbaukasten: zeichneVorbaukasten,
  glashaus: zeichneGlashaus,
  hausdach: zeichneHausdach,
  buegelstangen: zeichneBuegelstangen,
  buegelsockel: zeichneBuegelsockel,
  buegel: (m, f, w, { masse }) => zeichneBuegel(m, f, w, masse),
  dachdosen: zeichneDachdosen,
  mast: (m, f, w, { masse }) => zeichneMast(m, f, w, masse),

  kettenrolle: unterflur.zeichneKettenrolle,
  flachraeumer: unterflur.zeichneFlachraeumer,
  gleitbahntraeger: unterflur.zeichneGleitbahntraeger,
  gleitbahnbock: (m, f, w, { punkte }) => unterflur.zeichneGleitbahnbock(m, f, w, punkte),
  speisepumpe: unterflur.zeichneSpeisepumpe,
  zylinderblock: unterflur.zeichneZylinderblock,
  wasserkasten: unterflur.zeichneWasserkasten,
  hebelsteuerung: (m, f, w, { punkte }) => unterflur.zeichneHebelsteuerung(m, f, w, punkte),
  abteilkasten: zeichneAbteilkasten,
  wagendach: dach.zeichneWagendach,
  dachaufsatz: dach.zeichneDachaufsatz,
  klappkamin: dach.zeichneKlappkamin,
  laeutewerk: dach.zeichneLaeutewerk,
  dachluefter: dach.zeichneDachluefter,
  dachgelaender: dach.zeichneDachgelaender,
  laternenhalter: dach.zeichneLaternenhalter,
  laternenstuetze: (m, f, w, { masse }) => dach.zeichneLaternenstuetze(m, f, w, masse),
};
