// Stellt den Zug auf eine Strecke und gibt an Kopfbahnhöfen die Weiterfahrt frei.

import { hasheKurz } from "../../zug/grund/zufall";
import { STARTABSTAND_M } from "../../zug/strecke/bahnsteig";
import { klappeBildUm, richteBildAus } from "../../zug/strecke/bildrichtung";
import type { Strecke } from "../../zug/strecke/strecke";
import { rechneZuglaenge } from "../../zug/wagen/zuglaenge";
import { setzeBremsen } from "../bremse/bremsstellung";
import type { Kontext } from "../kontext";
import { PERRON_HALTEBEREICH_M, rechneStartPositionM, setzeStreckenAnfang } from "./startplatz";

const RUNDUNG_M = 1e-6;
/** So weit darf die Zugspitze schon am Prellbock vorbei sein. */
const WENDE_RUECKBLICK_M = 5;

/** Wo am Bahnsteig der Zug stand, damit er nach einem Streckenwechsel dort bleibt. */
export interface Perronlage {
  bahnhof: string;
  /** Zugmitte ab dem Anfang des Bahnsteigs */
  hinterPerronAnfangM: number;
  nachOsten: boolean;
}

/** Zugmitte am Anfang der Strecke: am gemerkten Platz, wenn der Zug dort noch hinpasst. */
function rechneStartplatz(strecke: Strecke, zuglaengeM: number, platz: Perronlage | null = null): number {
  const vorgabeM = rechneStartPositionM(strecke, zuglaengeM);
  if (!platz || !strecke.richtungVorwaerts || strecke.nachOsten !== platz.nachOsten) return vorgabeM;
  if (strecke.startBahnhof !== platz.bahnhof) return vorgabeM;
  const perron = strecke.segmente.find(
    ({ type, start, end, params }) =>
      type === "station" && params.name === platz.bahnhof && start <= STARTABSTAND_M && STARTABSTAND_M < end,
  );
  if (!perron) return vorgabeM;
  const mitteM = (perron.start + perron.end) / 2;
  const vonM = Math.max(perron.start, mitteM - PERRON_HALTEBEREICH_M) - RUNDUNG_M;
  const bisM = Math.min(perron.end, mitteM + PERRON_HALTEBEREICH_M) + RUNDUNG_M;
  const platzM = perron.start + platz.hinterPerronAnfangM;
  return platzM - zuglaengeM / 2 >= vonM && platzM + zuglaengeM / 2 <= bisM ? platzM : vorgabeM;
}

/** Alles steht, der Regler ist zu, die Bremsen liegen an. */
function stelleZugStill({ zustand, lauf }: Kontext): void {
  zustand.zugGashebel = 0;
  zustand.zugBremse = 1;
  zustand.zugGeschwindigkeitMs = 0;
  zustand.zugMotorkraftNominalN = 0;
  lauf.reglerIst = 0;
  setzeBremsen(lauf, 1);
  lauf.motorkraftAktuellN = 0;
  lauf.motorkraftMittelN = 0;
  lauf.angezeigteKraftN = 0;
  lauf.angezeigterSchlupf = false;
  lauf.treibGleiten = undefined;
  lauf.schlupfAktiv = false;
}

/** Lädt eine Strecke und stellt den Zug an ihren Anfang. Gibt es sie nicht, bleibt alles, wie es war. */
export function ladeFahrtStrecke(
  kontext: Kontext,
  name: string,
  vorwaerts: boolean,
  platz: Perronlage | null = null,
): boolean {
  const { zustand, lauf, strecke } = kontext;
  const bisherName = strecke.name;
  const bisherM = zustand.streckePositionM;
  if (!strecke.ladeStrecke(name, vorwaerts, zustand.freischaltungen)) return false;

  zustand.streckeName = name;
  zustand.streckeRichtungVorwaerts = vorwaerts;
  zustand.streckeWendeFreiM = undefined;
  strecke.wendeFreiM = undefined;
  lauf.festeSignale = undefined;
  lauf.signalStrecke = undefined;
  zustand.festeSignale = undefined;
  zustand.fahrtrichtung = 1;
  lauf.umlegen = undefined;

  const zuglaengeM = rechneZuglaenge(zustand);
  richteBildAus(strecke, rechneStartPositionM(strecke, zuglaengeM));
  zustand.streckePositionM = rechneStartplatz(strecke, zuglaengeM, platz);
  richteBildAus(strecke, zustand.streckePositionM);
  // Der Versatz hält Orte über Strecken hinweg fest, damit die Umgebung beim Wechsel nicht springt.
  if (bisherName) {
    const versatzM = zustand.streckeOrtVersatzM ?? hasheKurz(bisherName);
    zustand.streckeOrtVersatzM = versatzM + bisherM - zustand.streckePositionM;
  }
  zustand.streckeAnfangM = undefined;
  zustand.festgefahren = undefined;
  setzeStreckenAnfang(zustand, strecke.anfangM);

  zustand.zugStehtInBahnhof = false;
  zustand.aktuellerBahnhofName = "";
  zustand.streckeAbgeschlossen = false;
  zustand.reisezeit = 0;
  stelleZugStill(kontext);
  return true;
}

/**
 * Hält der Zug am Kopfbahnhof, an dem er wenden muss, führt sein Gleis von dort weiter. `positionM` ist die Spitze;
 * true, wenn er hier gewendet hat.
 */
export function pruefeKopfbahnhof({ zustand, lauf, strecke }: Kontext, bahnhof: string, positionM: number): boolean {
  const wende = strecke.offeneWende(positionM - WENDE_RUECKBLICK_M);
  // Kommt die Strecke zweimal durch diesen Bahnhof, wendet der Zug erst dort, wo sein Gleis endet.
  if (wende?.bahnhof !== bahnhof || wende.vonM > positionM) return false;
  strecke.wendeFreiM = wende.prellbockM;
  zustand.streckeWendeFreiM = wende.prellbockM;
  klappeBildUm(strecke, zustand.streckePositionM);
  zustand.fahrtrichtung = 1;
  lauf.umlegen = undefined;
  return true;
}
