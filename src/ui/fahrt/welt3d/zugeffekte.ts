// Was der eigene Zug in der Landschaft außer seiner Lage zeigt: Dampf, Feuer, Bremsen, Sand, Bügel.

import type { Anzeigestand } from "../../../spiel/auskunft/anzeigestand.ts";
import { schlotLage } from "../../../spiel/auskunft/schlotlage.ts";
import type { Spiel } from "../../../spiel/spiel.ts";
import { schlotFunkenRate } from "../../../zeichnen/wagen/szene/funken.ts";
import { pflugAngebaut, umbauEingebaut, zahnradKmh } from "../../../zug/lok/ausruestung.ts";
import { holeLokFarbmodell } from "../../../zug/lok/farbmodelle.ts";
import { glutRuss, LEERLAUF_ANTEIL, nennVerdampfungKgS, pfeifeKgS } from "../../../zug/lok/kessel.ts";
import type { Dampfstand3d, Zugeffekte } from "../../../zug/welt3dNachrichten.ts";
import { holeLokpfeife } from "../../klang/klanganschluss.ts";

/**
 * Stands in for the boiler pressure when the display reports 0 or less, so that the whistle's
 * steam flow is still worked out from a usable pressure.
 */
const OHNE_DRUCK_BAR = 12;
/**
 * Smallest opening reported while the safety valve is open, so that a tiny flow does not vanish.
 */
const VENTIL_MINDESTENS = 0.03;
/**
 * In percent. Up to and including this regulator position a ready engine gets a blaeserKgS of
 * LEERLAUF_ANTEIL times its nominal steam rate; above it the value is 0.
 */
const LEERLAUF_REGLER = 5;

/**
 * Gathers the values for steam and fire. Most are passed through from the display or the run;
 * regler turns from percent into a share, so 40 becomes 0.4.
 */
function dampfstand(spiel: Spiel, stand: Anzeigestand): Dampfstand3d {
  const { eigenschaften: lok, lauf } = spiel;
  // An electric engine has no nominal steam rate. The 0 also makes its blaeserKgS 0 and is caught
  // by a lower bound in sammleZugeffekte.
  const nennKgS = lok.elektro ? 0 : nennVerdampfungKgS(lok);
  // While a sequence runs the engine does not count as ready, even with the motor on.
  const bereit = stand.motorAn && !stand.sequenzLaeuft;
  return {
    bereit,
    regler: stand.reglerIstProzent / 100,
    abdampfAnteil: stand.abdampfAnteil,
    feuerStaerke: stand.feuerStaerke,
    abdampfKgS: stand.abdampfKgS,
    kohleJeDampf: stand.kohleJeDampf,
    dickesFeuer: glutRuss(stand.glutAnteil),
    handfeuer: stand.handfeuer,
    nachgelegt: lauf.nachgelegt,
    kolbenUebersetzung: stand.kolbenUebersetzung,
    gegenwindMs: lauf.gegenwindMs,
    feuerKgH: lok.kohle_verbrauch_pro_stunde_kg,
    nennKgS,
    blaeserKgS: bereit && stand.reglerIstProzent <= LEERLAUF_REGLER ? nennKgS * LEERLAUF_ANTEIL : 0,
    drilling: lok.triebwerk?.bauart === "drilling",
  };
}

/**
 * Joins display, run and engine data into one message. The steam values are worked out first,
 * because the valve opening needs their nennKgS, and then go along whole as rauch.
 */
export function sammleZugeffekte(spiel: Spiel, stand: Anzeigestand): Zugeffekte {
  const { eigenschaften: lok, lauf, zustand } = spiel;
  const id = zustand.aktuellerZugtypName;
  const pfeife = holeLokpfeife(spiel);
  const druck = stand.kesseldruckBar > 0 ? stand.kesseldruckBar : OHNE_DRUCK_BAR;
  const rauch = dampfstand(spiel, stand);
  // Blown-off steam relative to the nominal rate. The lower bound of 0.05 prevents a division by
  // zero for electric engines. With 2 kg/s nominal, 0.5 kg/s gives 0.25; 0.02 kg/s gives 0.01,
  // which the open valve raises to 0.03.
  const abblasen = lauf.abblasenKgS / Math.max(0.05, rauch.nennKgS);
  const farbe = holeLokFarbmodell(zustand, id);
  // Missing parts get a fixed value: without a coal capacity kohle is 1, and without electric
  // equipment buegel is 0, while a moving one counts 0.5. While the gear is being reversed,
  // richtung already names the target and umlegen is true. A top speed of 90 km/h becomes 25 m/s.
  return {
    ventil: stand.sicherheitsventil ? Math.min(1, Math.max(VENTIL_MINDESTENS, abblasen)) : 0,
    pfeifeGezogen: pfeife.gezogen,
    pfiffe: pfeife.pfiffe,
    pfeifeKgS: lok.elektro ? 0 : pfeifeKgS(lok, druck),
    bremsen: stand.bremsenImZug,
    versatz: stand.verbandVersatzM,
    holz: lok.bremse.holz === true,
    haftung: lauf.adhaesionsmultiplikator,
    schlupf: stand.schlupf,
    sandet: stand.sandstreuer ? stand.sandet : 0,
    fahrtrichtung: stand.fahrtrichtung,
    hoechstMs: lok.max_speed_kmh / 3.6,
    steuerung: {
      richtung: stand.umlegenNach ?? stand.fahrtrichtung,
      fuellung: stand.fuellung,
      umlegen: stand.umlegenNach !== null,
    },
    schlotFunken: lok.elektro ? 0 : schlotFunkenRate({ ...schlotLage(spiel), funkenfaenger: lok.funkenfaenger }),
    elektro: lok.elektro !== undefined,
    // Eine reine Zahnradlok greift immer ein, auch ohne Übersetzung.
    zahnrad: lok.zahnrad === true && (stand.kolbenUebersetzung > 1 || zahnradKmh(lok) >= lok.max_speed_kmh),
    pflug: pflugAngebaut(zustand),
    umbau: umbauEingebaut(zustand, id),
    kohle: stand.kohleMaxKg > 0 ? Math.min(1, stand.kohleKg / stand.kohleMaxKg) : 1,
    farbe: farbe && { id: farbe.id, glanz: farbe.glanz },
    buegel: stand.elektro?.buegel === "oben" ? 1 : stand.elektro?.buegel === "bewegt" ? 0.5 : 0,
    rauch,
  };
}
