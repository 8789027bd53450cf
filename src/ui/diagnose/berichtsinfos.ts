// Was jeder Fehlerbericht über Gerät, Fassung, Konto und das laufende Spiel mitbringt. Was sich nicht lesen lässt, fehlt.
import type { Spiel } from "../../spiel/spiel.ts";
import { BAU_KENNUNG, istSchwachesGeraet } from "../../stand/geraet.ts";
import { inDerApp, online } from "../../stand/online/dienst.ts";
import { holeFehlerLog } from "./fehlerlog.ts";
import { welt3dLadebericht } from "./welt3dLadung.ts";

export type Berichtsinfos = Record<string, unknown>;

const SPIELSTUFE = 4;
/**
 * Threshold on the length of the report's JSON text; above it, sammleBerichtInfos starts trimming.
 */
const ZEICHEN = 60_000;
const KONSOLE_KURZ = 5;
const MELDUNGEN_KURZ = 10;

/**
 * Turns a throw into null, so each section read through it can fail alone and leave the rest of
 * the report intact.
 */
function versuche<T>(lies: () => T): T | null {
  try {
    return lies();
  } catch {
    return null;
  }
}

/**
 * Reads the game state in one go: if one access throws, the versuche around the call makes the
 * whole section null. Speed goes from m/s to km/h with one decimal: 27.78 * 36 = 1000.08, rounded
 * to 1000, divided by 10 gives 100.
 */
function spielInfos(spiel: Spiel) {
  const { zustand, strecke } = spiel;
  return {
    lok: spiel.lokName(),
    zugtyp: zustand.aktuellerZugtypName,
    strecke: zustand.streckeName,
    vorwaerts: zustand.streckeRichtungVorwaerts,
    positionM: Math.round(zustand.streckePositionM),
    start: strecke.startBahnhof,
    ziel: strecke.zielBahnhof,
    bahnhof: zustand.aktuellerBahnhofName,
    imBahnhof: zustand.zugStehtInBahnhof,
    amZiel: zustand.streckeAbgeschlossen,
    kmh: Math.round(zustand.zugGeschwindigkeitMs * 36) / 10,
    motorAn: zustand.zugMotorAn,
    entgleist: zustand.zugEntgleist,
    geld: Math.round(zustand.spielerGeldEuro),
    ladung: zustand.zugLadung,
    reisende: {
      wagen: zustand.personenwagen ?? [],
      anBord: zustand.reisende.reduce((summe, { anzahl }) => summe + anzahl, 0),
      halteart: zustand.halteart,
    },
    freischaltungen: zustand.freischaltungen.length,
  };
}

export function sammleBerichtInfos(spiel: Spiel | null, engine: unknown = null): Berichtsinfos {
  const jetzt = new Date();
  // Kept in its own variable because the trimming below changes this same object after it has been
  // placed in infos.
  const welt3d = versuche(welt3dLadebericht);
  const infos = {
    zeit: jetzt.toISOString(),
    ortszeit: versuche(() => jetzt.toLocaleString("de-DE")),
    zeitzone: versuche(() => Intl.DateTimeFormat().resolvedOptions().timeZone),
    version: versuche(() => ({
      bau: BAU_KENNUNG,
      spielstufe: SPIELSTUFE,
      app: inDerApp(),
      webseite: online.aufDerSeite,
      adresse: location.origin + location.pathname + location.search,
    })),
    online: versuche(() => {
      // Picks four fields by name, so whatever else online holds stays out of the report.
      const { name, betrieb, fehler, anderesGeraet } = online;
      return { name, betrieb, fehler, anderesGeraet };
    }),
    geraet: versuche(() => ({
      ua: navigator.userAgent,
      sprache: navigator.language,
      kerne: navigator.hardwareConcurrency,
      speicherGB: (navigator as { deviceMemory?: number }).deviceMemory ?? null,
      schirm: [screen.width, screen.height],
      fenster: [innerWidth, innerHeight],
      dpr: devicePixelRatio,
      knapp: istSchwachesGeraet(),
    })),
    spiel: spiel && versuche(() => spielInfos(spiel)),
    anzeige: spiel && versuche(() => spiel.anzeige()),
    engine,
    welt3d,
    konsole: holeFehlerLog(),
  };
  // Measures afresh on each call, so the second check already sees the shortened console. If infos
  // cannot be serialised, the length counts as 0 and nothing is trimmed.
  const zuLang = () => (versuche(() => JSON.stringify(infos).length) ?? 0) > ZEICHEN;
  // The newest entries sit at the end, so the last five stay. holeFehlerLog returned a new array,
  // so the running log keeps its entries.
  if (zuLang()) infos.konsole = infos.konsole.slice(-KONSOLE_KURZ);
  // Second stage, reached only if the shorter console was not enough. infos.welt3d points to the
  // same object, so replacing meldungen here shortens the report as well.
  if (welt3d && zuLang()) welt3d.meldungen = welt3d.meldungen.slice(-MELDUNGEN_KURZ);
  return infos;
}
