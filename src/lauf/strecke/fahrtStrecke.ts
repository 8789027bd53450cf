// Stellt den Zug auf eine Strecke und gibt an Kopfbahnhöfen die Weiterfahrt frei.

import { hasheKurz } from "../../zug/grund/zufall.ts";
import { klappeBildUm, richteBildAus } from "../../zug/strecke/bildrichtung.ts";
import { kehrpunktM } from "../../zug/strecke/gleisende.ts";
import { rechneZuglaenge } from "../../zug/wagen/zuglaenge.ts";
import { setzeBremsen } from "../bremse/bremsstellung.ts";
import type { Kontext } from "../kontext.ts";
import { type Perronlage, rechneStartplatz } from "./perronlage.ts";
import { rechneStartPositionM, setzeStreckenAnfang } from "./startplatz.ts";

/** So weit darf die Zugspitze schon am Prellbock vorbei sein. */
const WENDE_RUECKBLICK_M = 5;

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

  richteBildAus(strecke, rechneStartPositionM(strecke, rechneZuglaenge(zustand)));
  zustand.streckePositionM = rechneStartplatz(strecke, zustand, platz);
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

/**
 * Fährt der Zug aus einer Wende ab, ist die Lok am anderen Ende, und er steht, wo er stand: auf der Strecke so weit
 * hinter dem Ort der Wende wie eben noch davor.
 */
export function fahreAusDerWende({ zustand, strecke }: Kontext): void {
  const { wendeFreiM } = strecke;
  if (wendeFreiM === undefined || !(zustand.zugGeschwindigkeitMs > 0)) return;
  const vorherM = zustand.streckePositionM;
  const halbM = rechneZuglaenge(zustand) / 2;
  const wende = strecke.wenden.find(({ prellbockM, gefahren }) => !gefahren && prellbockM === wendeFreiM);
  if (!wende || !(zustand.zugStehtInBahnhof || vorherM + halbM >= wendeFreiM)) return;
  const kehrM = kehrpunktM(wende);
  zustand.streckePositionM = 2 * kehrM - vorherM;
  if (kehrM === wendeFreiM) zustand.streckePositionM = Math.max(zustand.streckePositionM, kehrM + halbM);
  if (zustand.streckeOrtVersatzM !== undefined) zustand.streckeOrtVersatzM += vorherM - zustand.streckePositionM;
  strecke.kehreUm(wende);
  zustand.streckeWendeFreiM = strecke.wendeFreiM;
}
