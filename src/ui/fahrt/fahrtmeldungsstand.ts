// Alles, woraus die Meldungen der Fahransicht entstehen, in einem Satz. Ändert er sich, werden sie neu gebaut.

import type { Anzeigestand } from "../../spiel/auskunft/anzeigestand.ts";
import { zeitungIstVonGestern } from "../../spiel/auskunft/zeitungstag.ts";
import { istNeueVersionDa } from "../../stand/geraet.ts";
import { istVerdraengt, nichtGesichert, online, wiederOnlineUhr } from "../../stand/online/dienst.ts";
import { rundeAufSchritt } from "../../zug/grund/zahlen.ts";
import { SIGNAL_WARTEBEREICH_M } from "../../zug/strecke/signale.ts";
import { fehltEinModell, istOhneGrafik } from "../diagnose/welt3dLadung.ts";
import { liesBetriebsschaden, liesPersonalHinweise } from "./fahrtwerte.ts";
import { pruefePendelGefahr } from "./pendelgefahr.ts";
import { liesReisendenZeilen } from "./reisendenzeilen.ts";
import { zeigeWarnungenOben } from "./vorschauauswahl.ts";

/** Weiter weg gilt ein Halt vor dem Signal als Halt auf freier Strecke. */
const SIGNAL_ZU_WEIT_BIS_M = 300;

/** So weit muss ein stehender Zug noch an sein Signal heran; 0, wenn er richtig steht. */
function signalZuWeit({ steht, stehtInBahnhof, signalHalt, signalDistanzM }: Anzeigestand): number {
  // An empty signalHalt counts as no signal ahead. A moving train and one already standing in a
  // station give 0 as well.
  if (!steht || stehtInBahnhof || !signalHalt) return 0;
  // At or below SIGNAL_WARTEBEREICH_M the train is close enough. At exactly 300 m it is still told
  // to move up, at 301 m no longer.
  if (signalDistanzM <= SIGNAL_WARTEBEREICH_M || signalDistanzM > SIGNAL_ZU_WEIT_BIS_M) return 0;
  // Rounded up, so a remainder of 0.2 m becomes 1 and not 0, which would mean that the train
  // stands right.
  return Math.ceil(signalDistanzM - SIGNAL_WARTEBEREICH_M);
}

/**
 * Flattens the result of pruefePendelGefahr into plain values. Without a danger the texts are
 * empty, the numbers 0 and pendelKnopf is false, so the set keeps the same fields in both cases.
 */
function pendelFelder(stand: Anzeigestand) {
  // The check runs on the set speed, not the current one, and on its amount, so a negative sollKmh
  // is judged like a positive one.
  const gefahr = zeigeWarnungenOben(stand)
    ? pruefePendelGefahr(
        stand.vorschau,
        Math.abs(stand.sollKmh),
        stand.lokfuehrerFehler,
        stand.sollGrenzeKmh,
        stand.bremsAnteilBergab,
      )
    : null;
  // The distance moves in steps of 50 m. Unrounded, it would change the key in liesFahrtmeldungen
  // with nearly every metre travelled.
  return {
    pendelStelle: gefahr?.stelle ?? "",
    pendelAbstand: rundeAufSchritt(gefahr?.abstandM ?? 0, 50),
    pendelGrenze: gefahr?.grenzeKmh ?? 0,
    pendelBis: gefahr?.bisKmh ?? 0,
    pendelRat: gefahr?.ratKmh ?? 0,
    pendelKnopf: gefahr !== null && stand.steht,
  };
}

/**
 * Every field ends up in the key, so a value that changes constantly has to be rounded or cut here
 * first. Clock, version, graphics and online state do not come from stand; a change there shows
 * only at the next call.
 */
function baueFahrtmeldungsstand(stand: Anzeigestand) {
  const reisende = liesReisendenZeilen(stand);
  // Without damage this holds nothing but an empty schluessel, hence the fallbacks to "" below.
  const schaden = liesBetriebsschaden(stand);
  return {
    ...pendelFelder(stand),
    unbekannteStrecke: (stand.steht && stand.bisHalt?.unbekannt) || "",
    zusatzhilfe: stand.zusatzhilfeTitel,
    ...liesPersonalHinweise(stand),
    reisendeKopf: reisende.kopf,
    reisendeDetail: reisende.detail,
    reisendeHalt: reisende.halt,
    reisendeNeues: Boolean(stand.reisende?.meldung),
    abfahrtS: stand.reisende?.abfahrtS ?? 0,
    baustelleHier: stand.baustelleHier,
    elektroBau: stand.elektroBau,
    elektroBauDetail: stand.elektroBauDetail,
    stuetzpunktBau: stand.stuetzpunktBau,
    zeitung: stand.zeitungNeu,
    zeitungVonGestern: zeitungIstVonGestern(Date.now()),
    neueVersion: istNeueVersionDa(),
    modellFehlt: fehltEinModell(),
    ohneGrafik: istOhneGrafik(),
    verdraengt: istVerdraengt(),
    nichtGesichert: nichtGesichert(),
    ueberlastet: online.name === null ? "" : wiederOnlineUhr(),
    onlineFehler: online.fehler ?? "",
    baustelleVoraus: stand.baustelleVoraus?.name ?? "",
    baustelleAbstand: Math.round(stand.baustelleVoraus?.abstandM ?? 0),
    schadenName: schaden.name ?? "",
    schadenText: schaden.text ?? "",
    schadenRest: schaden.rest ?? "",
    schadenPhase: schaden.phase ?? "",
    geldEuro: Math.floor(stand.geldEuro),
    heimGrund: stand.heimGrund,
    vorratAus: stand.vorratAus,
    festgefahren: stand.festgefahren,
    ausgeloest: stand.ausgeloest ?? "",
    steht: stand.steht,
    signalZuWeit: signalZuWeit(stand),
  };
}

/**
 * Derived from the builder's return value, so a field added there appears in the type and in the
 * key without further work.
 */
export type Fahrtmeldungsstand = ReturnType<typeof baueFahrtmeldungsstand> & { schluessel: string };

export function liesFahrtmeldungen(stand: Anzeigestand): Fahrtmeldungsstand {
  const felder = baueFahrtmeldungsstand(stand);
  // The key is formed before it is added and so does not contain itself. Field order comes from
  // the literal above, so equal values give equal text.
  return { ...felder, schluessel: JSON.stringify(felder) };
}
