// Käme der Zug mit der Ware eines Auftrags ans Ziel? Zeitung, Angebot und Karte sagen dasselbe: gefragt wird für den
// Zug, wie er dann dastünde, und die Antwort hat den Wortlaut der Karte.

import { rechneDurch } from "../../zug/grund/scheiben.ts";
import { suchePfad } from "../../zug/netz/pfade.ts";
import { wirksameStufe } from "../../zug/personal/personal.ts";
import type { Spielzustand } from "../../zug/spielzustand.ts";
import { holeStreckenprofil, leseStreckenName, streckenName } from "../../zug/strecke/profil.ts";
import { sucheStreckenplan } from "../../zug/strecke/streckenplan.ts";
import { ladeInWagen } from "../../zug/wagen/gueterwagen.ts";
import { naechsteWagenNr } from "../../zug/wagen/wagenliste.ts";
import type { Gueterwagen } from "../../zug/wagen/zugreihe.ts";
import { wagenFassung } from "../../zug/waren/mengen.ts";
import { wagenartVon } from "../../zug/waren/waren.ts";
import type { Warenauftrag } from "../../zug/waren/warenauftraege.ts";
import { KEIN_FAHRDRAHT, KEIN_WEG } from "../aktionsergebnis.ts";
import { type Weghindernis, zaehleGeseheneWehen } from "../auskunft/streckenauskunft.ts";
import type { Spiel } from "../spiel.ts";
import { sucheUmweg } from "../ziele/ziele.ts";

type Auftragsfahrt = Pick<Warenauftrag, "id" | "von" | "ziel" | "gut" | "menge" | "fristMs">;

interface AuftragswegFelder {
  /** Antwort je Auftrag und der Stand, für den sie gilt */
  auftragswegMerk: Map<string, { stand: string; hindernis: Weghindernis | null }>;
}

export const auftragswegFelder = (): AuftragswegFelder => ({ auftragswegMerk: new Map() });

const MERK_HOECHSTENS = 200;
const ZUSTAND_STUFEN = 20;

const stehtDort = (spiel: Spiel, { von }: Auftragsfahrt) => spiel.bahnhofHier() === von;

/** Was am Zug die Antwort ändert. Wo er gerade fährt, ändert sie nicht. */
function auftragswegStand(spiel: Spiel, auftrag: Auftragsfahrt): string {
  const { zustand } = spiel;
  const lok = zustand.aktuellerZugtypName;
  const dort = stehtDort(spiel, auftrag);
  return [
    lok,
    JSON.stringify(zustand.ausruestung[lok] ?? null),
    Math.round(ZUSTAND_STUFEN * (zustand.lokZustand[lok] ?? 1)),
    zustand.lokSchaden?.art,
    zustand.personenwagen.join(),
    zustand.depotwagen,
    zustand.bauwagen?.length,
    wirksameStufe(zustand.personal, "bremser"),
    spiel.fahrweise,
    dort,
    zustand.gueterwagen
      .map(({ art, bremserhaus, ladung }) => [art, bremserhaus, dort && JSON.stringify(ladung)])
      .join(),
    zustand.freischaltungen.length,
    spiel.bekannteAbschnitte().size,
    zaehleGeseheneWehen(spiel),
    new Date().getDate(),
  ].join("|");
}

/** Der Zug, wie er am Werk abführe. Woanders ist bis dahin verkauft, was er jetzt geladen hat. */
function beladeProbe(spiel: Spiel, auftrag: Auftragsfahrt): { leer: Spielzustand; voll: Spielzustand } {
  const { zustand, eigenschaften } = spiel;
  const { gut, menge } = auftrag;
  const dort = stehtDort(spiel, auftrag);
  const art = wagenartVon(gut);
  const kopiere = (mitLadung: boolean) =>
    zustand.gueterwagen.map(
      (wagen): Gueterwagen => ({ ...wagen, ladung: mitLadung ? wagen.ladung.map((posten) => ({ ...posten })) : [] }),
    );
  const gueterwagen = kopiere(dort);
  const imDepot = zustand.gueterwagenImDepot
    .filter((wagen) => wagen.art === art)
    .sort((a, b) => Number(a.bremserhaus) - Number(b.bremserhaus));
  while (wagenFassung(gueterwagen, gut) < menge) {
    const bremserhaus = imDepot.shift()?.bremserhaus ?? false;
    gueterwagen.push({ nr: naechsteWagenNr(gueterwagen), art, bremserhaus, ladung: [] });
  }
  // Vor der Abfahrt füllt er auf.
  const vorrat = { zugWasserKg: eigenschaften.wasser_max_kg, zugKohleKg: eigenschaften.kohle_max_kg };
  const leer = { ...zustand, ...vorrat, gueterwagen: gueterwagen.map((wagen) => ({ ...wagen })) };
  ladeInWagen(gueterwagen, gut, menge);
  return { leer, voll: { ...zustand, ...vorrat, gueterwagen } };
}

function* pruefeWeg(
  spiel: Spiel,
  von: string,
  nach: string,
  zustand: Spielzustand,
  fristMs: number,
): Generator<void, Weghindernis | null> {
  const { freischaltungen } = spiel.zustand;
  const ganzerName = yield* sucheUmweg(spiel, streckenName(von, nach));
  yield;
  if (!ganzerName) return { text: (yield* suchePfad(von, nach, freischaltungen)) ? KEIN_FAHRDRAHT : KEIN_WEG };
  // Erst der Plan, dann das Profil daraus: Auf einer langen Strecke dauert beides.
  const gelesen = leseStreckenName(ganzerName);
  if (gelesen) yield* sucheStreckenplan(gelesen, freischaltungen);
  yield;
  holeStreckenprofil(ganzerName, freischaltungen);
  yield;
  const strecke = spiel.ladePlanstrecke(ganzerName);
  yield;
  return strecke ? yield* spiel.pruefeHindernisAuf(strecke, zustand, fristMs) : { text: KEIN_WEG };
}

function* rechne(spiel: Spiel, auftrag: Auftragsfahrt): Generator<void, Weghindernis | null> {
  const { von, ziel, fristMs } = auftrag;
  const geladen = spiel.laufenderWarenAuftrag(auftrag.id) !== undefined;
  yield;
  const { leer, voll } = geladen ? { leer: spiel.zustand, voll: spiel.zustand } : beladeProbe(spiel, auftrag);
  yield;
  const hindernis = yield* pruefeWeg(spiel, von, ziel, voll, fristMs);
  const ab = spiel.bahnhofHier() ?? spiel.fahrtZielSchluessel();
  if (hindernis || !ab || ab === von) return hindernis;
  const hinweg = yield* pruefeWeg(spiel, ab, von, leer, Number.POSITIVE_INFINITY);
  return hinweg && { ...hinweg, text: `Schon der Weg zum Werk – ${hinweg.text}` };
}

/** Warum der Zug mit diesem Auftrag nicht ankäme, in Schritten; null: er kommt gut an. */
export function* pruefeAuftragsweg(spiel: Spiel, auftrag: Auftragsfahrt): Generator<void, Weghindernis | null> {
  const { auftragswegMerk: merk } = spiel;
  const stand = auftragswegStand(spiel, auftrag);
  const bekannt = merk.get(auftrag.id);
  if (bekannt?.stand === stand) return bekannt.hindernis;
  // Einmal unterwegs, sagt die Karte, wie es weitergeht; der Auftrag behält seine letzte Antwort.
  const laeuft = spiel.laufenderWarenAuftrag(auftrag.id) !== undefined;
  if (laeuft && !stehtDort(spiel, auftrag)) return bekannt?.hindernis ?? null;
  const hindernis = yield* rechne(spiel, auftrag);
  if (merk.size >= MERK_HOECHSTENS) merk.clear();
  merk.set(auftrag.id, { stand, hindernis });
  return hindernis;
}

function auftragsweg(spiel: Spiel, auftrag: Auftragsfahrt): Weghindernis | null {
  return rechneDurch(pruefeAuftragsweg(spiel, auftrag));
}

/** Die letzte Antwort, ohne zu rechnen; undefined, solange noch niemand fragte. */
function bekannterAuftragsweg(spiel: Spiel, { id }: Pick<Warenauftrag, "id">): Weghindernis | null | undefined {
  return spiel.auftragswegMerk.get(id)?.hindernis;
}

export const auftragswegMethoden = { auftragsweg, auftragswegStand, bekannterAuftragsweg };
