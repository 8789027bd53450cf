// Lädt die Datendateien und füllt `spieldaten`: derselbe Weg für Seite, Worker und Tests, nur der Leser ist ein anderer.

import { entfalteZugtypen, type Katalogzeile } from "../lok/katalogzeile";
import type { KlimaDatei, KlimaorteDatei, Netzbahnhof } from "./netzdaten";
import type { DichteAbschnitte, DichteOrte, DichterVerlauf } from "./netzkodierung";
import { entfalteAbschnitte, entfalteOrte, entfalteVerlaeufe } from "./netzkodierung";
import type { KartengrundDatei, TafelDatei } from "./netztafeln";
import { type Spieldaten, setzeSpieldaten } from "./spieldaten";
import type { DichteAuftragsziele, DichteReisende, DichteWirtschaft } from "./wirtschaftskodierung";
import {
  entfalteAuftragsziele,
  entfalteBahnhofsdateien,
  entfalteEinwohner,
  entfalteReisende,
  oeffneWirtschaft,
} from "./wirtschaftskodierung";

/** Die Adressen stehen einzeln da, damit der Bau jede Datei findet und ihr einen Namen nach ihrem Inhalt gibt. */
const DATEIEN = {
  orte: new URL("../../../data/netz/orte.json", import.meta.url),
  abschnitte: new URL("../../../data/netz/abschnitte.json", import.meta.url),
  verlauf: new URL("../../../data/netz/verlauf.json", import.meta.url),
  tafeln: new URL("../../../data/netz/tafeln.json", import.meta.url),
  kartengrund: new URL("../../../data/netz/kartengrund.json", import.meta.url),
  zugtypen: new URL("../../../data/zugtypen.json", import.meta.url),
  wirtschaft: new URL("../../../data/wirtschaft/bahnhoefe.json", import.meta.url),
  auftragsziele: new URL("../../../data/wirtschaft/auftragsziele.json", import.meta.url),
  reisende: new URL("../../../data/wirtschaft/reisende.json", import.meta.url),
  klima: new URL("../../../data/klima.json", import.meta.url),
  klimaorte: new URL("../../../data/klimaorte.json", import.meta.url),
  wetterverteilungen: new URL("../../../data/wetterverteilungen.json", import.meta.url),
} as const;

type Dateiname = keyof typeof DATEIEN;
type Leser = (adresse: URL) => Promise<unknown>;

declare global {
  /** Was ein Worker schon liest, ehe das Programm da ist: Der Bau schreibt es in die Seite. Nichts heißt misslungen. */
  var ferrovaneVoraus: Map<string, Promise<string | undefined>> | undefined;
}

async function hole(adresse: URL, einstellung?: RequestInit): Promise<Blob> {
  const antwort = await fetch(adresse, einstellung);
  if (!antwort.ok) throw new Error(`Datendatei nicht geladen (${antwort.status}): ${adresse.pathname}`);
  // Über einen Blob kommen die Bytes am Stück, nicht in Häppchen, die der Faden einzeln umkopiert: halb so teuer.
  return antwort.blob();
}

/** Entpackt die Datei, wenn der Bau sie gepackt abgelegt hat. */
async function entpacke(datei: Blob): Promise<unknown> {
  const bytes = await datei.arrayBuffer();
  const kopf = new Uint8Array(bytes, 0, Math.min(2, bytes.byteLength));
  if (kopf[0] !== 0x1f || kopf[1] !== 0x8b) return JSON.parse(new TextDecoder().decode(bytes));
  const strom = new Blob([bytes]).stream().pipeThrough(new DecompressionStream("gzip"));
  return new Response(strom).json();
}

/** Im Browser. Kam eine Datei nicht oder beschädigt an, fragt er noch einmal, dann am Zwischenspeicher vorbei. */
export async function leseAusNetz(adresse: URL): Promise<unknown> {
  const voraus = await globalThis.ferrovaneVoraus?.get(adresse.href);
  globalThis.ferrovaneVoraus?.delete(adresse.href);
  if (voraus) return JSON.parse(voraus);
  try {
    return await entpacke(await hole(adresse));
  } catch {
    return entpacke(await hole(adresse, { cache: "reload" }));
  }
}

let laufend: Promise<void> | undefined;

/** Alles oder nichts: erst wenn jede Datei da ist, wird gesetzt. Mehrere Rufe teilen sich ein Laden. */
export function ladeSpieldaten(leser: Leser = leseAusNetz): Promise<void> {
  laufend ??= fuelleSpieldaten(leser).catch((fehler: unknown) => {
    laufend = undefined;
    throw fehler;
  });
  return laufend;
}

/** Lädt und entfaltet jedes Mal neu. */
export async function fuelleSpieldaten(leser: Leser): Promise<void> {
  const [netz, handel, kartengrund] = await Promise.all([
    leseNetz(leser),
    leseHandel(leser),
    leser(DATEIEN.kartengrund) as Promise<KartengrundDatei>,
  ]);
  setzeSpieldaten({ ...netz, ...handel(netz.bahnhofsDaten.bahnhoefe), kartengrund });
}

/** Nur das Netz, für die 3D-Welt und ihre Worker: Handel, Landkarte, Loks und Wetter brauchen sie nicht. */
export async function ladeNetzdaten(leser: Leser = leseAusNetz): Promise<void> {
  setzeSpieldaten(await leseNetz(leser));
}

/** Nur der Lokkatalog, für die 3D-Seite. */
export async function ladeZugtypen(leser: Leser = leseAusNetz): Promise<void> {
  const zeilen = (await leser(DATEIEN.zugtypen)) as Record<string, Katalogzeile>;
  setzeSpieldaten({ zugtypen: entfalteZugtypen(zeilen) });
}

async function leseNetz(leser: Leser) {
  const hole = async <T>(name: Dateiname) => (await leser(DATEIEN[name])) as T;
  const [orte, dichte, verlauf, tafeln] = await Promise.all([
    hole<DichteOrte>("orte"),
    hole<DichteAbschnitte>("abschnitte"),
    hole<DichterVerlauf>("verlauf"),
    hole<TafelDatei>("tafeln"),
  ]);
  const abschnittsDaten = entfalteAbschnitte(dichte);
  return {
    abschnittsDaten,
    bahnhofsDaten: { bahnhoefe: entfalteOrte(orte) },
    verlaufDaten: entfalteVerlaeufe(verlauf, abschnittsDaten.abschnitte),
    ...tafeln,
  };
}

async function leseHandel(leser: Leser) {
  const hole = async <T>(name: Dateiname) => (await leser(DATEIEN[name])) as T;
  const [zugtypen, dichteWirtschaft, ziele, reisende, klima, klimaorte, wetterverteilungen] = await Promise.all([
    hole<Record<string, Katalogzeile>>("zugtypen"),
    hole<DichteWirtschaft>("wirtschaft"),
    hole<DichteAuftragsziele>("auftragsziele"),
    hole<DichteReisende>("reisende"),
    hole<KlimaDatei>("klima"),
    hole<KlimaorteDatei>("klimaorte"),
    hole<Spieldaten["wetterverteilungen"]>("wetterverteilungen"),
  ]);
  const wirtschaft = oeffneWirtschaft(dichteWirtschaft);
  return (bahnhoefe: Readonly<Record<string, Netzbahnhof>>): Partial<Spieldaten> => ({
    zugtypen: entfalteZugtypen(zugtypen),
    alleBahnhofsdateien: entfalteBahnhofsdateien(wirtschaft, bahnhoefe),
    einwohner: entfalteEinwohner(wirtschaft, bahnhoefe),
    kettenDaten: wirtschaft.ketten,
    werkregeln: wirtschaft.regeln,
    auftragsziele: entfalteAuftragsziele(ziele, wirtschaft),
    reisendendaten: entfalteReisende(reisende, wirtschaft, bahnhoefe),
    klima,
    klimaorte,
    wetterverteilungen,
  });
}
