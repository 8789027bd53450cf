// Lädt die Datendateien und füllt `spieldaten`: derselbe Weg für Seite, Worker und Tests, nur der Leser ist ein anderer.

import { entpacke } from "../grund/entpacken.ts";
import { spaeterWert } from "../grund/spaeteWerte.ts";
import { entfalteZugtypen } from "../lok/katalogzeile.ts";
import { liesDatendatei as lies } from "./datendatei.ts";
import type { Abschnitt, KlimaDatei, KlimaorteDatei, NetzAbschnitteDatei, Netzbahnhof } from "./netzdaten.ts";
import type { DichteAbschnitte, DichteOrte } from "./netzkodierung.ts";
import { entfalteAbschnitte, entfalteOrte, entfalteVerlaeufe } from "./netzkodierung.ts";
import type { KartengrundDatei, TafelDatei } from "./netztafeln.ts";
import { type Spieldaten, setzeSpieldaten } from "./spieldaten.ts";
import type { DichteAuftragsziele, DichteReisende, DichteWirtschaft } from "./wirtschaftskodierung.ts";
import {
  entfalteAuftragsziele,
  entfalteBahnhofsdateien,
  entfalteEinwohner,
  entfalteReisende,
  oeffneWirtschaft,
} from "./wirtschaftskodierung.ts";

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
const NETZ = ["orte", "abschnitte", "verlauf", "tafeln"] as const;
/** Diese braucht auch die Welt in 3D. */
export const WELTDATEIEN = [...NETZ, "zugtypen"] as const;

export const brauchtWelt = (adresse: URL): boolean => WELTDATEIEN.some((name) => DATEIEN[name] === adresse);

/** Holt eine Datei, schon entpackt. */
type Leser = (adresse: URL) => Promise<BufferSource>;

declare global {
  /** Was schon unterwegs ist, ehe das Programm da ist: von einem Worker, im Faden der Welt vom Spiel. Nichts heißt misslungen. */
  var ferrovaneVoraus: Map<string, Promise<ArrayBuffer | undefined>> | undefined;
  /** Davon je Adresse ein zweites Stück für die Welt */
  var ferrovaneAbschriften: Map<string, ArrayBuffer> | undefined;
}

async function hole(adresse: URL, einstellung?: RequestInit): Promise<ArrayBuffer> {
  const antwort = await fetch(adresse, einstellung);
  if (!antwort.ok) throw new Error(`Datendatei nicht geladen (${antwort.status}): ${adresse.pathname}`);
  // Über einen Blob kommen die Bytes am Stück, nicht in Häppchen, die der Faden einzeln umkopiert: halb so teuer.
  return (await entpacke(new Uint8Array(await (await antwort.blob()).arrayBuffer()))).buffer;
}

/** Im Browser. Kam eine Datei nicht oder beschädigt an, fragt er noch einmal am Zwischenspeicher vorbei. */
export async function holeAusNetz(adresse: URL): Promise<ArrayBuffer> {
  const voraus = await globalThis.ferrovaneVoraus?.get(adresse.href);
  globalThis.ferrovaneVoraus?.delete(adresse.href);
  return voraus ?? hole(adresse).catch(() => hole(adresse, { cache: "reload" }));
}

let laufend: Promise<void> | undefined;

/** Alles oder nichts: erst wenn jede Datei da ist, wird gesetzt. Mehrere Rufe teilen sich ein Laden. */
export function ladeSpieldaten(leser: Leser = holeAusNetz): Promise<void> {
  laufend ??= fuelleSpieldaten(leser).catch((fehler: unknown) => {
    laufend = undefined;
    throw fehler;
  });
  return laufend;
}

/** Lädt und entfaltet jedes Mal neu. Womit das Spiel nicht gleich beginnt, das liest es erst, wenn jemand fragt. */
export async function fuelleSpieldaten(leser: Leser): Promise<void> {
  const [netz, handel] = await Promise.all([leseNetz(leser), leseHandel(leser)]);
  setzeSpieldaten(
    Object.defineProperties(netz, Object.getOwnPropertyDescriptors(handel(netz.bahnhofsDaten.bahnhoefe))),
  );
}

/** Nur das Netz, für die 3D-Welt und ihre Worker: Handel, Landkarte, Loks und Wetter brauchen sie nicht. */
export async function ladeNetzdaten(leser: Leser = holeAusNetz): Promise<void> {
  setzeSpieldaten(await leseNetz(leser));
}

/** Nur der Lokkatalog, für die 3D-Seite. */
export async function ladeZugtypen(leser: Leser = holeAusNetz): Promise<void> {
  setzeSpieldaten({ zugtypen: entfalteZugtypen(lies(await leser(DATEIEN.zugtypen))) });
}

const holeAlle = (leser: Leser, ...namen: Dateiname[]) => Promise.all(namen.map((name) => leser(DATEIEN[name])));

/** Im Projekt steht je Abschnitt eine Zeile; dicht macht sie erst der Bau. */
function liesAbschnitte(datei: BufferSource): NetzAbschnitteDatei {
  const inhalt = lies<Abschnitt[] | DichteAbschnitte>(datei);
  return Array.isArray(inhalt) ? { abschnitte: inhalt } : entfalteAbschnitte(inhalt);
}

async function leseNetz(leser: Leser) {
  const [orte, dichte, verlauf, tafeln] = await holeAlle(leser, ...NETZ);
  const abschnittsDaten = liesAbschnitte(dichte);
  return {
    abschnittsDaten,
    bahnhofsDaten: { bahnhoefe: entfalteOrte(lies<DichteOrte>(orte)) },
    verlaufDaten: entfalteVerlaeufe(() => lies(verlauf), abschnittsDaten.abschnitte),
    ...lies<TafelDatei>(tafeln),
  };
}

async function leseHandel(leser: Leser) {
  const [handel, [grund, klima, klimaorte, wetterverteilungen]] = await Promise.all([
    holeAlle(leser, "zugtypen", "wirtschaft", "auftragsziele", "reisende"),
    holeAlle(leser, "kartengrund", "klima", "klimaorte", "wetterverteilungen"),
  ]);
  const [typen, dichteWirtschaft, ziele, dichteReisende] = handel;
  const wirtschaft = oeffneWirtschaft(lies<DichteWirtschaft>(dichteWirtschaft));
  return (bahnhoefe: Readonly<Record<string, Netzbahnhof>>): Partial<Spieldaten> => {
    const auftragsziele = spaeterWert(() => entfalteAuftragsziele(lies<DichteAuftragsziele>(ziele), wirtschaft));
    const reisende = spaeterWert(() => entfalteReisende(lies<DichteReisende>(dichteReisende), wirtschaft, bahnhoefe));
    const kartengrund = spaeterWert(() => lies<KartengrundDatei>(grund));
    const verteilungen = spaeterWert(() => lies<Spieldaten["wetterverteilungen"]>(wetterverteilungen));
    return {
      zugtypen: entfalteZugtypen(lies(typen)),
      alleBahnhofsdateien: entfalteBahnhofsdateien(wirtschaft, bahnhoefe),
      einwohner: entfalteEinwohner(wirtschaft, bahnhoefe),
      kettenDaten: wirtschaft.ketten,
      werkregeln: wirtschaft.regeln,
      klima: lies<KlimaDatei>(klima),
      klimaorte: lies<KlimaorteDatei>(klimaorte),
      get auftragsziele() {
        return auftragsziele();
      },
      get reisendendaten() {
        return reisende();
      },
      get kartengrund() {
        return kartengrund();
      },
      get wetterverteilungen() {
        return verteilungen();
      },
    };
  };
}
