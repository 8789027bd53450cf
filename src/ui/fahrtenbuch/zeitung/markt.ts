// Wo eine Ware heute deutlich mehr bringt als anderswo.
import type { Spiel } from "../../../spiel/spiel.ts";
import { rechneErloes } from "../../../stand/buchung/handel.ts";
import { luftlinieM } from "../../../zug/grund/luftlinie.ts";
import { textZahl } from "../../../zug/grund/zufall.ts";
import { bahnhofsName, knoten } from "../../../zug/netz/schluessel.ts";
import { rechneBedarf } from "../../../zug/waren/abnahme.ts";
import { holeBahnhofsdatei } from "../../../zug/waren/bahnhofsdatei.ts";
import { frischeBahnhofslager } from "../../../zug/waren/bahnhofslager.ts";
import { istStueckgut, stueckName } from "../../../zug/waren/waren.ts";

export interface Marktzeile {
  gut: string;
  /** Schlüssel im Netz */
  ort: string;
  name: string;
  /** je Stück oder je Tonne */
  euro: number;
  einheit: string;
  /** gegen das Mittel der Gegend, in Prozent */
  mehrProzent: number;
  /** gegen das Gebot desselben Orts in der letzten Ausgabe, in Prozent */
  sprungProzent: number;
}

interface Notierung {
  ort: string;
  je: number;
}

export interface Marktbericht {
  zeilen: Marktzeile[];
  /** je Ware das beste Gebot; daran misst sich die nächste Ausgabe */
  gebote: Readonly<Record<string, Notierung>>;
}

const ORTE = 30;
const ZEILEN = 5;
const MINDESTENS_ORTE = 3;

/** Bekannte Bahnhöfe um den Zug; die Zeitung schreibt über Orte, von denen man gehört hat. */
function orteUm(spiel: Spiel): string[] {
  const zug = spiel.ortDesZuges();
  return [...spiel.bekannteBahnhoefe()]
    .flatMap((ort) => {
      const lage = knoten[ort]?.lage;
      return lage ? [{ ort, weitM: zug ? luftlinieM(zug, lage) : 0 }] : [];
    })
    .sort((a, b) => a.weitM - b.weitM)
    .slice(0, ORTE)
    .map(({ ort }) => ort);
}

export function* baueMarkt(
  spiel: Spiel,
  saat: string,
  vorigeGebote: Marktbericht["gebote"] = {},
): Generator<void, Marktbericht> {
  const notierungen = new Map<string, Notierung[]>();
  const datum = new Date();
  for (const ort of orteUm(spiel)) {
    yield;
    const datei = holeBahnhofsdatei(ort);
    if (!datei?.gueter?.verkaufen) continue;
    frischeBahnhofslager(spiel.zustand, datei.name, datei, datum);
    for (const gut in datei.gueter.verkaufen) {
      // Einen Preis gibt es auch im Sommer für Christbäume, nur nimmt sie dann niemand.
      if (rechneBedarf(spiel.zustand, datei.name, gut) <= 0) continue;
      const liste = notierungen.get(gut) ?? [];
      liste.push({ ort, je: rechneErloes(spiel.zustand, datei.name, gut, 1, datum) });
      notierungen.set(gut, liste);
    }
  }
  const zeilen: Marktzeile[] = [];
  const gebote: Record<string, Notierung> = {};
  for (const [gut, liste] of notierungen) {
    if (liste.length < MINDESTENS_ORTE) continue;
    const mittel = liste.reduce((summe, { je }) => summe + je, 0) / liste.length;
    const gebot = liste.reduce((a, b) => (b.je > a.je ? b : a));
    const { ort, je } = gebot;
    gebote[gut] = gebot;
    const mehrProzent = Math.round((je / mittel - 1) * 100);
    if (mehrProzent <= 0) continue;
    // Bietet ein anderer Ort mehr, ist oft nur der Zug weitergefahren.
    const vorher = vorigeGebote[gut]?.ort === ort ? vorigeGebote[gut].je : je;
    const sprungProzent = Math.round((je / vorher - 1) * 100);
    const stueck = istStueckgut(gut);
    const [euro, einheit] = stueck ? [je, stueckName(gut)] : [je * 1000, "t"];
    zeilen.push({ gut, ort, name: bahnhofsName(ort), euro, einheit, mehrProzent, sprungProzent });
  }
  // Jeden Tag eine andere Auswahl aus der besseren Hälfte.
  const beste = zeilen.sort((a, b) => b.mehrProzent - a.mehrProzent).slice(0, Math.max(ZEILEN, zeilen.length / 2));
  const auswahl = beste
    .sort((a, b) => textZahl(saat + a.gut) - textZahl(saat + b.gut))
    .slice(0, ZEILEN)
    .sort((a, b) => b.mehrProzent - a.mehrProzent);
  return { zeilen: auswahl, gebote };
}
