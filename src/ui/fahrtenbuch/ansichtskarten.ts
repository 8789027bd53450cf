// Die gesammelten Ansichtskarten: was darauf ist, steht im Spielstand, die Bilder liegen auf dem Gerät.
import { type DBSchema, type IDBPDatabase, openDB } from "idb";
import type { Spiel } from "../../spiel/spiel.ts";
import { istDateiModus } from "../../stand/ablage/starterdatei.ts";
import type { Ansichtskarteneintrag } from "../../zug/spielzustand.ts";
import { type Ansichtskarte, meldeNeueAnsichtskarten } from "./kartenmelder.ts";
import { holeWahrzeichenkunde } from "./wahrzeichenkunde.ts";

type Kartenmotiv = "tag" | "abend" | "nacht" | "winter";

export interface GesammelteKarte extends Ansichtskarte, Ansichtskarteneintrag {}

const GRUSS: Readonly<Record<Kartenmotiv, string>> = {
  tag: "Gruß aus",
  abend: "Abend in",
  nacht: "Nacht über",
  winter: "Winter in",
};

/** Von jedem Wahrzeichen gibt es vier Karten, je nachdem, wann der Zug vorbeikommt. */
export function motivVon(sonnenhoeheGrad: number, schneeLiegt: boolean): Kartenmotiv {
  if (sonnenhoeheGrad < -6) return "nacht";
  if (schneeLiegt) return "winter";
  return sonnenhoeheGrad < 4 ? "abend" : "tag";
}

export function ansichtskartenTitel(was: string, motiv: string): string {
  const { name, stadt } = holeWahrzeichenkunde(was);
  return `${GRUSS[motiv as Kartenmotiv] ?? GRUSS.tag} ${stadt || name}`;
}

const schluesselVon = ({ was, motiv }: Ansichtskarte) => `${was}:${motiv}`;

/** Die neueste zuerst. */
export function listeAnsichtskarten({ zustand }: Pick<Spiel, "zustand">): GesammelteKarte[] {
  return Object.entries(zustand.ansichtskarten ?? {})
    .map(([schluessel, eintrag]) => {
      const [was, motiv] = schluessel.split(":");
      return { was, motiv, ...eintrag };
    })
    .sort((a, b) => b.zeit - a.zeit);
}

// --- Bilder

interface Kartenbank extends DBSchema {
  bilder: { key: string; value: Blob };
}

const STARTER = "/__karten";
let bank: Promise<IDBPDatabase<Kartenbank>> | undefined;

function oeffneBank(): Promise<IDBPDatabase<Kartenbank>> {
  bank ??= openDB<Kartenbank>("ferrovane-karten", 1, {
    upgrade: (neu) => void neu.createObjectStore("bilder"),
  });
  return bank;
}

/** Der Starter erlaubt in Dateinamen keinen Doppelpunkt. */
const dateiVon = (karte: Ansichtskarte) => `${STARTER}/${karte.was}--${karte.motiv}`;

async function legeBildAb(karte: Ansichtskarte, bild: Blob): Promise<void> {
  if (istDateiModus()) {
    const antwort = await fetch(dateiVon(karte), { method: "POST", body: bild });
    if (!antwort.ok) throw new Error(`Starter antwortet ${antwort.status}`);
  } else await (await oeffneBank()).put("bilder", bild, schluesselVon(karte));
}

async function holeBild(karte: Ansichtskarte): Promise<Blob | undefined> {
  if (!istDateiModus()) return (await oeffneBank()).get("bilder", schluesselVon(karte));
  const antwort = await fetch(dateiVon(karte));
  return antwort.ok ? antwort.blob() : undefined;
}

/** Jedes Bild bekommt eine Adresse, solange die Seite offen ist. */
const adressen = new Map<string, string>();

/** Adresse des Bilds; leer, wenn dieses Gerät keines hat. */
export async function holeAnsichtskartenBild(karte: Ansichtskarte): Promise<string> {
  const schluessel = schluesselVon(karte);
  const bekannt = adressen.get(schluessel);
  if (bekannt) return bekannt;
  const bild = await holeBild(karte).catch(() => undefined);
  if (!bild) return "";
  const adresse = URL.createObjectURL(bild);
  adressen.set(schluessel, adresse);
  return adresse;
}

/** Eine Karte, die nur Landschaft zeigt, weicht einer mit dem Bauwerk. */
export function fehltKarte({ zustand }: Pick<Spiel, "zustand">, karte: Ansichtskarte, bauwerk: boolean): boolean {
  const bisher = zustand.ansichtskarten?.[schluesselVon(karte)];
  return !bisher || (bauwerk && !bisher.bauwerk);
}

/** Nimmt eine Aufnahme ins Fahrtenbuch; false, wenn die Karte schon darin steckt. */
export async function sammleAnsichtskarte(
  spiel: Spiel,
  karte: Ansichtskarte,
  bild: Blob,
  bauwerk = false,
): Promise<boolean> {
  if (!fehltKarte(spiel, karte, bauwerk)) return false;
  const karten = (spiel.zustand.ansichtskarten ??= {});
  const schluessel = schluesselVon(karte);

  karten[schluessel] = {
    zeit: Date.now(),
    lage: spiel.lauf.wetter?.lage ?? "",
    lok: spiel.lokName() || spiel.lokTyp(),
    ...(bauwerk && { bauwerk }),
  };
  // Ohne Platz für das Bild bleibt die Karte trotzdem gesammelt.
  await legeBildAb(karte, bild).catch(() => {});
  URL.revokeObjectURL(adressen.get(schluessel) ?? "");
  adressen.delete(schluessel);
  spiel.speichern();
  meldeNeueAnsichtskarten([karte]);
  return true;
}
