// Welcher Zeichner zu welchem Namen einer `reihenfolge` gehört.
import { reihe } from "../fahrzeug/formen.ts";
import type { Enden } from "../fahrzeug/kupplung.ts";
import { zeichnePufferpaar } from "../fahrzeug/puffer.ts";
import { zeichneKohlenkasten } from "./aufbau/kohlenkasten.ts";
import { zeichneHinterlaterne } from "./aufbau/laternen.ts";
import { zeichneNamensschild } from "./aufbau/namensschild.ts";
import { zeichneRadkaesten, zeichneRadkasten } from "./aufbau/radkaesten.ts";
import { zeichneSeitenkasten } from "./aufbau/seitenkasten.ts";
import { zeichneSeitentank } from "./aufbau/seitentank.ts";
import { zeichneTritte, zeichneUmlauf, zeichneUmlaufUeberGestaenge } from "./aufbau/umlauf.ts";
import { zeichneBuegel, zeichneBuegelsockel, zeichneBuegelstangen } from "./elektro/buegel.ts";
import { zeichneFensterkasten, zeichneKastendach, zeichneStirnseiten } from "./elektro/fensterkasten.ts";
import { zeichneGlashaus, zeichneHausdach } from "./elektro/glashaus.ts";
import { zeichneDachdosen, zeichneMast } from "./elektro/mast.ts";
import { zeichneMotordrehgestelle } from "./elektro/motordrehgestell.ts";
import * as untergestell from "./elektro/untergestell.ts";
import { zeichneVorbaukasten } from "./elektro/vorbau.ts";
import { zeichneGetriebekasten, zeichneVorgelegedeckel } from "./elektro/vorgelege.ts";
import { zeichneBohlen } from "./fahrwerk/bohlen.ts";
import { zeichneBremse } from "./fahrwerk/bremse.ts";
import { zeichneDrehgestell, zeichneSchuerze } from "./fahrwerk/drehgestell.ts";
import { zeichneInnenrahmen } from "./fahrwerk/innenrahmen.ts";
import { zeichneRadsaetze } from "./fahrwerk/radsaetze.ts";
import { zeichneRahmen } from "./fahrwerk/rahmen.ts";
import { zeichneFuehrerhaus } from "./haus/fuehrerhaus.ts";
import { zeichneDom } from "./kessel/dome.ts";
import { zeichneFeuerbuechse } from "./kessel/feuerbuechse.ts";
import { zeichneKaminschaft } from "./kessel/fruehschlote.ts";
import { zeichneLokglocke } from "./kessel/glocke.ts";
import { zeichneKamin } from "./kessel/kamin.ts";
import { zeichneKesselhandlauf, zeichneLokpfeife, zeichneVentile } from "./kessel/kesselarmaturen.ts";
import { zeichneKessel } from "./kessel/langkessel.ts";
import { zeichneRauchkammer } from "./kessel/rauchkammer.ts";
import { zeichneSandkasten, zeichneSandrohre } from "./kessel/sand.ts";
import { zeichneWindschneide } from "./kessel/windschneide.ts";
import type { Lokmasse } from "./masse/typen.ts";
import * as bergbahn from "./stehkessel/bergbahnrahmen.ts";
import { zeichneStand } from "./stehkessel/stand.ts";
import { zeichneDampfrohr, zeichneSchmierleitung, zeichneStehkessel } from "./stehkessel/stehkessel.ts";
import type { Gestaengepunkte } from "./steuerung/punkte.ts";
import { ergaenzeZweitKlassen } from "./steuerung/teilpunkte.ts";
import { zeichneAbteilkasten } from "./triebwagen/abteilkasten.ts";
import * as dach from "./triebwagen/dach.ts";
import * as unterflur from "./triebwagen/unterflur.ts";
import type { GezeichnetesTriebwerk } from "./triebwerk/angaben.ts";
import { zeichneSteuerung } from "./triebwerk/hebelsteuerung.ts";
import { zeichneKuppelstangen } from "./triebwerk/kuppelstange.ts";
import type { Zeichner } from "./zeichner.ts";

/** Was dieses eine Bild vom Modell unterscheidet. */
export interface Stellung {
  /**
   * Handed to the parts that need it besides the drawing itself: wheels, Bügel, Mast and
   * Laternenstütze.
   */
  masse: Lokmasse;
  /**
   * Joint positions for the inner frame, both lever gears and the Gleitbahnbock.
   */
  punkte: Gestaengepunkte;
  /**
   * Order matters: the entry `triebwerk` leaves the first one as it is and treats the later ones
   * differently.
   */
  triebwerke: readonly GezeichnetesTriebwerk[];
  /**
   * Missing or null is allowed and is passed on unchanged to the buffers and the Stirnseiten.
   */
  enden?: Enden | null;
  /**
   * May be empty; the name plate then appears only if the model asks for it through `name.immer`.
   */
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

/**
 * The Record type demands an entry for each Bauteilname, so a new name without a Zeichner fails to
 * compile. Functions that manage with m, f and w stand here directly. Those with a further
 * parameter of their own need a small wrapper, since the fourth argument is the whole Stellung and
 * not the single value they expect.
 */
export const BAUTEILE: Readonly<Record<Bauteilname, Zeichner<[Stellung]>>> = {
  rahmen: zeichneRahmen,
  // Takes the joint points out of the Stellung, because zeichneInnenrahmen expects them bare as
  // its fourth argument.
  innenrahmen: (m, f, w, { punkte }) => zeichneInnenrahmen(m, f, w, punkte),
  drehgestell: zeichneDrehgestell,
  schuerze: zeichneSchuerze,
  bremse: zeichneBremse,
  // The wheels depend on the measures of this picture, not just on the model.
  raeder: (m, f, w, { masse }) => zeichneRadsaetze(m, f, w, masse),
  bohlen: zeichneBohlen,
  // The helper comes from the general vehicle code and knows no Lokzeichnung, so Bohle and length
  // are passed singly. The line width is not used.
  puffer: (m, f, _w, { enden }) => zeichnePufferpaar(m.bohle, m.laenge, enden, f),

  // Receives the full list, so one entry in the drawing order covers the coupling rods of all
  // Triebwerke.
  kuppelstange: (m, f, w, { triebwerke }) => zeichneKuppelstangen(m, f, w, triebwerke),
  // The pictures are already finished strings and are merely joined here. Index 0 is falsy, so the
  // first passes unchanged and each later one goes through ergaenzeZweitKlassen. Reordering the
  // list would change which one that is.
  triebwerk: (_m, _f, _w, { triebwerke }) =>
    reihe(triebwerke.map(({ bild }, i) => (i ? ergaenzeZweitKlassen(bild) : bild))),
  // Needs nothing from the model: colours, joint points and line width are enough. Note that the
  // argument order differs from that of a Zeichner.
  steuerung: (_m, f, w, { punkte }) => zeichneSteuerung(f, punkte, w),
  umlauf: zeichneUmlauf,
  // Must come after `triebwerk` and the rods in a drawing order, since its patches are meant to
  // cover them. It reads the same list, so the recesses fit the gear drawn in this picture.
  umlaufUeberGestaenge: (m, f, w, { triebwerke }) => zeichneUmlaufUeberGestaenge(m, f, w, triebwerke),
  tritte: zeichneTritte,

  kessel: zeichneKessel,
  feuerbuechse: zeichneFeuerbuechse,
  rauchkammer: zeichneRauchkammer,
  windschneide: zeichneWindschneide,
  kamin: zeichneKamin,
  kaminschaft: zeichneKaminschaft,
  // One call per dome, in list order, so a later dome lies over an earlier one. A model without
  // `dome` passes undefined to reihe.
  dome: (m, f, w) => reihe(m.dome?.map((dom) => zeichneDom(m, dom, f, w))),
  // Works like `dome`: each Sandkasten is drawn by itself and later ones lie on top.
  sand: (m, f, w) => reihe(m.sand?.map((kasten) => zeichneSandkasten(m, kasten, f, w))),
  // This entry and the next exclude each other through `sandHinterKasten`. A drawing order can
  // therefore name both at different depths, and the pipes still appear once at most. `ohneSand`
  // silences both.
  sandrohre: (m, f, w) => (m.ohneSand || m.sandHinterKasten ? "" : zeichneSandrohre(m, f, w)),
  // The counterpart for pipes that have to be painted earlier or later than the normal ones. Both
  // conditions must stay exact opposites, or the pipes would be drawn twice or not at all.
  sandrohreHinterKasten: (m, f, w) => (!m.ohneSand && m.sandHinterKasten ? zeichneSandrohre(m, f, w) : ""),
  ventile: zeichneVentile,
  pfeife: zeichneLokpfeife,
  glocke: zeichneLokglocke,
  handlauf: zeichneKesselhandlauf,

  radkasten: zeichneRadkasten,
  radkaesten: zeichneRadkaesten,
  // The tank receives the name of this picture as well as the model data.
  tank: (m, f, w, { name }) => zeichneSeitentank(m, f, w, name),
  // Every Kasten in the list receives the same name. This is why `namensschild` holds back when
  // there are such Kästen.
  kaesten: (m, f, w, { name }) => reihe(m.kaesten?.map((kasten) => zeichneSeitenkasten(m, kasten, f, w, name))),
  kohlenkasten: zeichneKohlenkasten,
  // The Führerhaus also gets the name; whether the separate plate is drawn is decided
  // independently in `namensschild`.
  fuehrerhaus: (m, f, w, { name }) => zeichneFuehrerhaus(m, f, w, name),
  namensschild(m, f, w, { name }) {
    // A model with its own `name` entry has a place for the plate in any case. Without one, the
    // plate is drawn only if there are no Kästen; an empty list counts as none.
    const hatPlatz = m.name || !m.kaesten?.length;
    // Two conditions have to hold: a place, and either a name or `immer`. A model with two Kästen
    // and no `name` entry yields an empty string even for a named locomotive, while `immer` draws
    // the plate for an empty name too.
    return hatPlatz && (name || m.name?.immer) ? zeichneNamensschild(m, f, w, name) : "";
  },
  // Passes on model and colours alone; line width and Stellung stop here.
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
  // `enden` decides whether the rear brake hose hangs down, so the entry depends on the picture
  // and not on the model alone.
  stirnseiten: (m, f, w, { enden }) => zeichneStirnseiten(m, f, w, enden),
  vorbaukasten: zeichneVorbaukasten,
  glashaus: zeichneGlashaus,
  hausdach: zeichneHausdach,
  buegelstangen: zeichneBuegelstangen,
  buegelsockel: zeichneBuegelsockel,
  // The measures say how far the Bügel is raised in this picture.
  buegel: (m, f, w, { masse }) => zeichneBuegel(m, f, w, masse),
  dachdosen: zeichneDachdosen,
  // Like `buegel`, this part takes the measures as its fourth argument.
  mast: (m, f, w, { masse }) => zeichneMast(m, f, w, masse),

  kettenrolle: unterflur.zeichneKettenrolle,
  flachraeumer: unterflur.zeichneFlachraeumer,
  gleitbahntraeger: unterflur.zeichneGleitbahntraeger,
  // Placed by the joint points of the current position, as `hebelsteuerung` is.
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
  // The only roof part here that needs the measures; the others are passed by reference.
  laternenstuetze: (m, f, w, { masse }) => dach.zeichneLaternenstuetze(m, f, w, masse),
};
