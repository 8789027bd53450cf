// Alles, was die Führung der ersten Fahrt vom Spiel weiß, in einem Satz. Jede Angabe kommt von dort, wo auch der Bahnhof,
// der Verkauf oder die Fahrt selbst sie holen: So sagt kein Zettel etwas, das dann nicht geht.
import { type Anzug, rechneAnzug } from "../../lauf/antrieb/anzug.ts";
import { rechneAnhaltewegM, rechneBremsaussicht } from "../../lauf/bremse/bremsaussicht.ts";
import { VERSUCHT_S } from "../../lauf/lokfuehrer/anfahren.ts";
import { istLokLahmgelegt } from "../../lauf/schaden/lokschaden.ts";
import type { Anzeigestand } from "../../spiel/auskunft/anzeigestand.ts";
import { FEST_DAUER_S } from "../../spiel/fahrt/festgefahren.ts";
import { weissPreise } from "../../spiel/handel/abnehmer.ts";
import type { Spiel } from "../../spiel/spiel.ts";
import { bahnhofSchluesselVon } from "../../zug/netz/orte.ts";
import { bahnhofsName } from "../../zug/netz/schluessel.ts";
import type { Sichtangabe } from "../../zug/strecke/streckenkunde.ts";
import type { Modus } from "../start/ansichten.ts";
import { findeHalte, type Haltelage, liesWaren, type Ware } from "./ankunft.ts";
import { FAEHRT_KMH, type Zuglauf } from "./heranfahrt.ts";
import { kommtZurueck } from "./rueckweg.ts";
import { type Vorwissen, WEISS_NICHTS } from "./vorwissen.ts";

export interface Tempogrenze {
  was: string;
  kmh: number;
  /** 0, solange sie gilt */
  distanzM: number;
}

export interface Auftragslage {
  gut: string;
  /** Name des Orts, an dem abgeliefert wird */
  zielName: string;
  /** der Zug ist dort */
  hier: boolean;
}

export interface Fahrtlage extends Zuglauf, Anzug, Haltelage, Vorwissen {
  modus: Modus;
  /** Name des Bahnhofs, in dem der Zug steht; leer, sobald er fährt */
  ort: string;
  entgleist: boolean;
  /** Ohne Hilfe geht es nicht weiter; die Meldungen bieten sie an. */
  liegtFest: boolean;
  /** Die Lok darf noch nicht ziehen; wie lange, steht in der Vorschau. */
  wirdGehalten: boolean;
  /** Der Zug kommt nicht vom Fleck. Auch dann hilft es oft noch, das Gas anders zu stellen. */
  festgefahren: boolean;
  /** Auch der Lokführer bringt ihn nicht weg. Am Bahnsteig gilt ein Zug noch nicht als festgefahren. */
  kommtNichtLos: boolean;

  motorAn: boolean;
  heiztAn: boolean;
  rolltZurueck: boolean;
  /** Die Treibräder drehen gerade durch. */
  schlupf: boolean;
  /** wohin die Lok mit Dampf führe */
  fahrtrichtung: 1 | -1;
  /** Der Lokführer hat die Hebel, und so steht sein Handrad. */
  sollKmh: number | null;
  /** wie weit er noch fährt, wenn das Rad in so vielen Sekunden auf null steht; mit `kmh`, als führe er schon so */
  rechneAnhaltewegM: (liestS: number, kmh?: number) => number;
  /** Er fährt von selbst bis zum nächsten Halt. */
  faehrtSelbst: boolean;

  waren: readonly Ware[];
  auftraege: readonly Auftragslage[];
  reisende: number;
  /** am Bahnsteig steigen noch Reisende ein oder aus */
  steigenUm: "ein" | "aus" | "zurueck" | null;
  /** so viele hängen am Zug */
  personenwagen: number;
  /** abgeladen wird nur ein Zug, der ganz am Bahnsteig stillsteht */
  amBahnsteig: boolean;

  /** Er ist eingestellt und weiß, wer was nimmt. */
  zugfuehrer: boolean;
  /** Die Karte zeigt Orte, die etwas von der Ladung nehmen. */
  goldenePunkte: boolean;
  /** hier ließe sich ein Personenwagen anhängen */
  personenwagenDa: boolean;
  /** wo es Wagen gibt, wenn weder hier noch am Zug welche sind */
  naechstesDepot: string | null;

  /** Die Lok schiebt ihn auch bergauf wieder bis zum verpassten Halt. */
  kommtZurueck: boolean;
  /** Der Zug hat noch die Strecke, mit der das Spiel begann. */
  ohneZielwahl: boolean;
  /** Das Gleis führt nur von diesem Bahnhof zu einer Baustelle; `offen`: dort ist etwas ab- oder aufzuladen. */
  baugleis: { ab: string; offen: boolean } | null;
  /** die nächste zuerst, auch wenn die Mannschaft sie noch nicht sieht */
  grenzen: readonly Tempogrenze[];
  /** In der Vorschau steht am nächsten Halt, dass jetzt zu bremsen ist. */
  haltDraengt: boolean;
  /** so weit vor dem Zug steht das nächste Signal auf Halt */
  rotesSignalM: number | null;

  /** der Zug ist auf dieser Fahrt entgleist und geborgen worden */
  geborgen: boolean;
  verkauft: readonly string[];
  angekommene: number;
  einnahmenEuro: number;
  /** was ausgegeben wurde und nicht noch im Zug liegt */
  kostenEuro: number;
}

/** So weit voraus braucht auch ein schwach gebremster Zug keine Warnung. */
const WEIT_M = 5000;
/** Die Führung kennt die Strecke, auch bei Nacht. */
const KENNT_ALLES: Sichtangabe = { unbekanntM: WEIT_M, bekanntM: WEIT_M, bekannt: () => true };

const listeGrenzen = (spiel: Spiel): Tempogrenze[] =>
  spiel
    .fahrtVorschau(KENNT_ALLES)
    .flatMap(({ text: was, limitKmh, distanzM, imSegment }) =>
      limitKmh ? { was, kmh: Math.floor(limitKmh), distanzM: imSegment ? 0 : distanzM } : [],
    );

const hatWagen = (spiel: Spiel) => spiel.zustand.gueterwagen.length > 0 || spiel.depotHierSchluessel() !== null;

const kenntAbnehmer = (spiel: Spiel, hier: string) =>
  [...spiel.abnehmerDerLadung().keys()].some((schluessel) => schluessel !== hier);

/** Wer am Ziel ist, zahlt; wer hier erst zustieg und nun woandershin führe, geht nur zurück. */
function liesUmsteigen({ zustand }: Spiel, { reisende }: Anzeigestand, hier: string | null): Fahrtlage["steigenUm"] {
  if (!reisende || reisende.haltRestS <= 0) return null;
  if (reisende.haltAus === 0) return "ein";
  const amZiel = zustand.reisendeHalt?.aus || zustand.reisende.some(({ ziel }) => ziel === hier);
  return amZiel ? "aus" : "zurueck";
}

export function liesFahrtlage(
  spiel: Spiel,
  stand: Anzeigestand,
  modus: Modus,
  vorwissen: Vorwissen = WEISS_NICHTS,
): Fahrtlage {
  const { zustand } = spiel;
  const { statistik, zugLadung } = zustand;
  const hier = spiel.steht ? spiel.bahnhofHier() : null;
  const waren = liesWaren(spiel, hier);
  const zugfuehrer = weissPreise(zustand);
  const halte = findeHalte(spiel, waren, hier);
  const imZugEuro = zugLadung.reduce((summe, { menge, kaufpreis_je }) => summe + menge * kaufpreis_je, 0);
  return {
    modus,
    ort: hier ? bahnhofsName(hier) : "",
    entgleist: stand.entgleist,
    liegtFest: stand.vorratAus !== "" || istLokLahmgelegt(zustand),
    wirdGehalten: stand.aufwaermen === "bahnhof" || spiel.vorfallEintrag()?.imSegment === true,
    festgefahren: stand.festgefahren,
    kommtNichtLos: stand.steuerungIndirekt && spiel.festS >= FEST_DAUER_S && spiel.fahrregler.anrollS >= VERSUCHT_S,

    motorAn: stand.motorAn,
    heiztAn: stand.sequenzLaeuft,
    kmh: Math.abs(stand.geschwindigkeitKmh),
    rolltZurueck: stand.geschwindigkeitKmh <= -FAEHRT_KMH,
    schlupf: stand.schlupf,
    fahrtrichtung: stand.fahrtrichtung,
    gasProzent: stand.gashebelProzent,
    bremseProzent: stand.bremseProzent,
    sollKmh: stand.steuerungIndirekt ? stand.sollKmh : null,
    rechneAnhaltewegM: (...frage) => rechneAnhaltewegM(spiel.kontext, spiel.fahrweise, ...frage),
    faehrtSelbst: stand.bisHalt?.an === true,
    rechneAussicht: (...frage) => rechneBremsaussicht(spiel.kontext, ...frage),
    ...rechneAnzug(spiel.kontext),

    waren,
    auftraege: (zustand.warenAuftraege ?? []).map(({ gut, ziel }) => ({
      gut,
      zielName: bahnhofsName(ziel),
      hier: ziel === hier,
    })),
    reisende: spiel.reisendeAnBord(),
    steigenUm: liesUmsteigen(spiel, stand, hier),
    personenwagen: zustand.personenwagen.length,
    amBahnsteig: spiel.abladen().ok,

    ...vorwissen,
    zugfuehrer,
    goldenePunkte:
      zugfuehrer && hier !== null && waren.length > 0 && !vorwissen.geschaeft && kenntAbnehmer(spiel, hier),
    personenwagenDa: zustand.wagenImDepot.length > 0 && spiel.wagenDepot().anhaengen === null,
    naechstesDepot: hatWagen(spiel) ? null : (spiel.naechstesDepot()?.name ?? null),

    ohneZielwahl: spiel.startStreckeUngewaehlt(),
    baugleis: spiel.strecke.baugleis && {
      ab: bahnhofsName(bahnhofSchluesselVon(spiel.strecke.startBahnhof)),
      offen: stand.baustelleVoraus !== null,
    },
    ...halte,
    kommtZurueck: halte.verpasst === null || kommtZurueck(spiel.kontext, -halte.verpasst.bisM),
    grenzen: listeGrenzen(spiel),
    haltDraengt: stand.vorschau.some(({ art, knapp, wichtig }) => art === "bahnhof" && (knapp || wichtig)),
    rotesSignalM: stand.signalHalt ? stand.signalDistanzM : null,

    geborgen: statistik.entgleisungen > 0,
    verkauft: Object.keys(statistik.verkauftJeGut),
    angekommene: statistik.reisende,
    einnahmenEuro: statistik.einnahmenEuro,
    kostenEuro: statistik.ausgabenEuro - imZugEuro,
  };
}
