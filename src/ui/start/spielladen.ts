// Holt alles, was das Spiel braucht, bevor es entstehen kann: Programm und Daten.
import type { ComponentType } from "react";
import { beginneWeltfaden, gibDatenWeiter, ladeWeltprogramm } from "../../welt3d/seite/fadenbeginn.ts";
import { brauchtWelt, holeAusNetz, ladeSpieldaten } from "../../zug/daten/datenlader.ts";
import { spieldaten } from "../../zug/daten/spieldaten.ts";
import { kannRaeumlichMalen } from "../bausteine/stufe3d.ts";
import { weltadresse } from "../fahrt/welt3d/weltadresse.ts";
import { holeStreckenvorrat, liesGemerktenVorrat, nimmStreckenvorrat } from "./streckenvorrat.ts";

/** Diese Daten liest das Spiel erst, wenn der Spieler schon fahren kann. */
const BALD_GEFRAGT = [
  () => spieldaten.reisendendaten,
  () => spieldaten.reisendendaten.fern.ausflug,
  () => spieldaten.auftragsziele,
];
const BALD_MS = 1500;

/** Datendateien und Programm; die kleine Lok rückt mit jedem Stück vor. */
const STUECKE = 13;

function zeigeLadestand(anteil: number): void {
  document.documentElement.style.setProperty("--ladestand", String(Math.min(1, anteil)));
}

const holeRahmen = () => import("./Spielrahmen.tsx");

let laden: Promise<ComponentType> | undefined;

/** Mehrere Rufe teilen sich ein Laden. Das Ergebnis ist der fertige Rahmen des Spiels. */
export function ladeSpiel(): Promise<ComponentType> {
  laden ??= ladeAlles();
  return laden;
}

async function ladeAlles(): Promise<ComponentType> {
  beginneWeltfaden(weltadresse());
  const gemerkter = liesGemerktenVorrat();
  const vorrat = gemerkter ?? holeStreckenvorrat();
  const ladeLandschaft = async () => {
    if (kannRaeumlichMalen()) ladeWeltprogramm(await vorrat);
  };
  let fertig = 0;
  const zaehle = <T>(stueck: T): T => {
    zeigeLadestand(++fertig / STUECKE);
    // Das Programm der Landschaft ist groß: Bis hierher gehört die Leitung dem Spiel.
    if (fertig === STUECKE && !gemerkter) void ladeLandschaft();
    return stueck;
  };
  const alles = Promise.all([
    holeRahmen().catch(holeRahmen).then(zaehle),
    vorrat,
    ladeSpieldaten(async (adresse) => {
      const datei = await holeAusNetz(adresse);
      if (brauchtWelt(adresse)) gibDatenWeiter(adresse, datei);
      return zaehle(datei);
    }),
  ]);
  // War dieser Bau schon einmal hier, liegt es im Browser.
  if (gemerkter) void ladeLandschaft();
  const [{ Spielrahmen }, plan] = await alles;
  nimmStreckenvorrat(plan);
  // Jedes in einer eigenen Aufgabe, damit ein Finger dazwischen Antwort bekommt.
  for (const lies of BALD_GEFRAGT) setTimeout(lies, BALD_MS);
  window.ferrovaneDaten = spieldaten;
  return Spielrahmen;
}
