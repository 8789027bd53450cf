// Der eine Ort, an dem die geladenen Datendateien liegen. Seite, Worker und Tests füllen ihn je einmal;
// danach wird nur gelesen. Abgeleitete Tabellen entstehen beim ersten Gebrauch und fallen mit `beiDatenwechsel`.

import type { Lokmodell } from "../lok/lokModelle.ts";
import type { Einwohnerdaten } from "../netz/orte.ts";
import type { UmlegungsDaten } from "../netz/umlegung.ts";
import type {
  Bauwerke3dDatei,
  BrueckenDatei,
  ElektrischDatei,
  FlussbreitenDatei,
  FlussHandDatei,
  FormDatei,
  Kartengrund,
  KlassenDatei,
  KlimaDatei,
  KlimaorteDatei,
  MaststellenDatei,
  NetzAbschnitteDatei,
  NetzBahnhoefeDatei,
  VerlaufDatei,
  VersorgungsDatei,
  WahrzeichenDatei,
  ZusatzHindernisDatei,
} from "./netzdaten.ts";
import type { AuftragszieleDatei, Bahnhofsdatei, KettenDatei, Reisendendaten, Werkregeln } from "./wirtschaftsdaten.ts";

export interface Spieldaten {
  abschnittsDaten: NetzAbschnitteDatei;
  bahnhofsDaten: NetzBahnhoefeDatei;
  verlaufDaten: VerlaufDatei;
  formDatei: FormDatei;
  bauwerke3dDaten: Bauwerke3dDatei;
  maststellen3d: MaststellenDatei;
  zusatzHindernisse: ZusatzHindernisDatei;
  bruecken1903: BrueckenDatei;
  flussbreiten: FlussbreitenDatei;
  elektrisch1903: ElektrischDatei;
  versorgungsDaten: VersorgungsDatei;
  klassenDaten: KlassenDatei;
  flussHandDatei: FlussHandDatei;
  wahrzeichenDatei: WahrzeichenDatei;
  kartengrund: Kartengrund;
  umlegungen: UmlegungsDaten;
  einwohner: Einwohnerdaten;
  zugtypen: Record<string, Lokmodell>;
  alleBahnhofsdateien: Record<string, Bahnhofsdatei>;
  kettenDaten: KettenDatei;
  werkregeln: Werkregeln;
  auftragsziele: AuftragszieleDatei;
  reisendendaten: Reisendendaten;
  klima: KlimaDatei;
  klimaorte: KlimaorteDatei;
  /** Verteilungen der Wetterwellen unter ihrem Schlüssel; was fehlt, wird gerechnet. */
  wetterverteilungen: Readonly<Record<string, readonly number[]>>;
}

declare global {
  /** Im Fenster des Spiels: Die 3D-Seite darin liest mit, statt alles noch einmal zu laden. */
  var ferrovaneDaten: Spieldaten | undefined;
}

/** Leere, aber gültige Daten: jede Regel läuft darauf, ohne etwas zu finden. */
function leereSpieldaten(): Spieldaten {
  return {
    abschnittsDaten: { abschnitte: [] },
    bahnhofsDaten: { bahnhoefe: {} },
    verlaufDaten: { abschnitte: {} },
    formDatei: { abschnitte: {} },
    bauwerke3dDaten: { abschnitte: {} },
    maststellen3d: { abschnitte: {} },
    zusatzHindernisse: { stellen: [] },
    bruecken1903: { bruecken: [] },
    flussbreiten: { breiten: {} },
    elektrisch1903: { strecken: [] },
    versorgungsDaten: { bahnhoefe: {} },
    klassenDaten: { linien: {} },
    flussHandDatei: { stellen: [] },
    wahrzeichenDatei: { wahrzeichen: {} },
    kartengrund: { seen: [], meer: [], laender: [], grenzen: [] },
    umlegungen: { tabellen: [], kennungen: {}, halte1903: { halte: [], entfernen: [], umbenennen: [] } },
    einwohner: { schweiz: {}, uebrige: {} },
    zugtypen: {},
    alleBahnhofsdateien: {},
    kettenDaten: { ketten: [] },
    werkregeln: { werke: {} },
    auftragsziele: {},
    reisendendaten: { ziele: {}, fern: {}, sonne: {} },
    klima: { quantil_stuetzen: [], monate: [], tagesgang_temperatur: [] },
    klimaorte: { stationen: [] },
    wetterverteilungen: {},
  };
}

export const spieldaten: Spieldaten = leereSpieldaten();

const beobachter: (() => void)[] = [];

/** Meldet an, was verworfen werden muss, wenn andere Daten kommen (nur Tests und das erste Laden tun das). */
export function beiDatenwechsel(verwerfe: () => void): void {
  beobachter.push(verwerfe);
}

/** Setzt die genannten Datensätze; nicht genannte bleiben. Ein Getter bleibt einer: Er liest erst, wenn jemand fragt. */
export function setzeSpieldaten(teil: Partial<Spieldaten>): void {
  Object.defineProperties(spieldaten, Object.getOwnPropertyDescriptors(teil));
  for (const verwerfe of beobachter) verwerfe();
}

/** Alles leer, für Tests, die ihr eigenes kleines Netz mitbringen. */
export function leereAlleSpieldaten(): void {
  setzeSpieldaten(leereSpieldaten());
}
