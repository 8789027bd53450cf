// Bäume, Häuser, Wahrzeichen und Dinge als Teil der Welt: vermessen, malen, hochladen.
import { kamera, ohneSpiegelbild, renderer, szene } from "../buehne.ts";
import { nurNahes } from "../erstesBild.ts";
import { zugfahrt } from "../fahrt/zuglage.ts";
import { schattenWerfer } from "../licht/schattenwerfer.ts";
import { einstellung3d, stufeMalen } from "../stufen.ts";
import { stoffmuster } from "../vierecke.ts";
import type { Ladestand, Weltteil } from "../weltteil.ts";
import { tagesStand } from "../wetter/wetterstand.ts";
import { ladePoolsHoch, setzeBilder } from "./bildbuendel.ts";
import { baumBilder, bildstand } from "./bildtafel.ts";
import { stelleHauslicht } from "./karte/bilddaten.ts";
import { baumGruppe, bildKlassen } from "./karte/bildklassen.ts";
import { bildBytes, feldKopie, mipsAllerSchichten, verbindeSchichten } from "./karte/bildschichten.ts";
import { baueBildStoff } from "./karte/bildstoff.ts";
import { kontaktGruppe, kontaktSchattenStoff } from "./karte/kontaktschatten.ts";
import { bilderFortschritt, masseZaehler, uebernimmBildliste, vermesseBilder } from "./liste/bildliste.ts";
import { bilderOffen, maleNachBedarf, malstand, nahBilderOffen } from "./malen/bedarf.ts";
import { gibFeldFrei } from "./malen/freigeben.ts";
import { malzaehler } from "./malen/maleBild.ts";
import { malbuch, malProtokoll } from "./malen/malProtokoll.ts";
import { merkeTexturgrenze, pruefeBildschaerfe } from "./malen/schaerfe.ts";
import { entlasseGehilfen, holeGehilfen, weckeMalstube } from "./malstube/maldienst.ts";
import { istErsterBesuch } from "./speicher/abdruecke.ts";
import { oeffneBildCache } from "./speicher/bildcache.ts";
import { speicherWarten } from "./speicher/schreiber.ts";
import { sichtbareWahrzeichen, wahrzeichenImBild } from "./wahrzeichenImBild.ts";

const SCHAERFE_NACH_MS = 10_000;
/** Danach wartet das Laden nur noch auf die Bilder nahe am Zug. */
const AUF_FERNE_WARTEN_MS = 7000;
/** So lange nach dem ersten Bild wächst noch die Ferne nach. */
const GEHILFEN_BLEIBEN_MS = 8000;

/**
 * The time of the last step before the world was ready. With 12000 here, the helpers are let go in
 * the first step after 20000.
 */
let geladenMs = 0;
/** Die Liste stammt vom letzten Besuch; ob die Gegend mehr braucht, zeigt sich nach dem ersten Bild. */
let listeErgaenzen = false;
let schaerfeUhr: ReturnType<typeof setTimeout> | undefined;

/**
 * The expected count is only an estimate, so completion hangs on the two flags and not on the
 * share reaching 1. With 30 of about 120 measured the bar shows 0.25.
 */
function vermessenstand(): Ladestand {
  const { abschnitt, da, erwartet } = bilderFortschritt;
  const fertig = bildstand.bilderDa && !bildstand.bilderNeuVermessen;
  return { anteil: da / erwartet, fertig, text: `Bilder werden vermessen: ${abschnitt} (${da} von etwa ${erwartet})` };
}

/**
 * The total is what is painted plus what is still open, so it moves with demand: 30 painted and 10
 * open give 0.75, and 20 more wanted pictures drop it to 0.5. Until the list is complete there is
 * nothing to count, so the share stays 0.
 */
function malenstand(seitMs: number): Ladestand {
  if (!bildstand.bilderDa) return { anteil: 0, fertig: false };
  // At 6999 ms every open picture still holds up loading; from 7000 ms, or while only the near
  // world is wanted, a distant one no longer does.
  const offen = nurNahes() || seitMs >= AUF_FERNE_WARTEN_MS ? nahBilderOffen() : bilderOffen();
  const gemalt = malstand.gemalteBeimLaden;
  const text = `Bilder werden gemalt: ${gemalt} von ${gemalt + offen}`;
  return { anteil: gemalt / (gemalt + offen), fertig: offen === 0, text };
}

/**
 * Built once when the module loads. Both pattern lists below use this same object, and the shadow
 * material is read from its userData.
 */
const bildstoff = baueBildStoff(null);

export const bilderTeil: Weltteil = {
  name: "Bilder",
  vorab() {
    // Neither promise is awaited, so vorab returns at once and kenntBilder is set some time later.
    void oeffneBildCache();
    // Sonst ist bis zum ersten Bild nichts zu malen.
    void istErsterBesuch().then((erster) => {
      malstand.kenntBilder = !erster;
      if (!erster) return;
      weckeMalstube();
      holeGehilfen();
    });
  },
  starte() {
    verbindeSchichten(renderer);
    merkeTexturgrenze(renderer.capabilities.maxTextureSize);
    // The callback must be in place before feldKopie needs a field painted again, so it is set
    // here at the start.
    feldKopie.neuMalen = gibFeldFrei;
    szene.add(baumGruppe, kontaktGruppe);
    ohneSpiegelbild.push(kontaktGruppe);
    schattenWerfer.set(baumGruppe, { lampe: true });
    Object.assign(globalThis, { welt3dMasse: () => ({ ...masseZaehler }), welt3dFeldKopie: () => feldKopie.stand });
  },
  // A missing stock and an empty one are treated alike: measuring starts at once and its result
  // goes back to the caller. With a stock, its list is taken over and measuring is put off until
  // malen finds the flag.
  wechsle({ vorrat }) {
    if (!vorrat?.bilder.length) return vermesseBilder();
    uebernimmBildliste(vorrat.bilder);
    listeErgaenzen = true;
  },
  nimm({ ferrovane3dBildwunsch }) {
    // Ein Foto entsteht zwischen zwei Bildern: Einem eben gewachsenen Stapel fehlen dann noch die groben Stufen.
    if (ferrovane3dBildwunsch) mipsAllerSchichten();
  },
  // Each call cancels the pending check, so a window being dragged causes one check after it comes
  // to rest: calls at 0 s and 4 s lead to a single one at 14 s.
  groesse() {
    clearTimeout(schaerfeUhr);
    schaerfeUhr = setTimeout(pruefeBildschaerfe, SCHAERFE_NACH_MS);
  },
  schritte: {
    malen({ weltBereit, ms }) {
      if (!weltBereit) geladenMs = ms;
      else if (ms - geladenMs > GEHILFEN_BLEIBEN_MS) entlasseGehilfen();
      // The flag falls before measuring starts, so one change of route starts it once and not in
      // every step. It is not awaited, and painting goes on meanwhile.
      if (weltBereit && listeErgaenzen && !nurNahes()) {
        listeErgaenzen = false;
        void vermesseBilder();
      }
      // Die Spitze zählt erst, wenn jemand zusieht.
      if (!malstand.weltBereit) malzaehler.spitzeMs = 0;
      // maleNachBedarf takes no arguments, so the state of this step has to be in malstand before
      // the call below.
      malstand.weltBereit = weltBereit;
      malstand.faehrt = zugfahrt.tempoMs !== 0;
      // This is the camera's own vector and not a copy, so it moves along with the camera; nobody
      // may write to it through malstand.
      malstand.bezug = kamera.position;
      stelleHauslicht(tagesStand.stunde);
      maleNachBedarf();
    },
    hochladen: ladePoolsHoch,
    mips: mipsAllerSchichten,
  },
  laden: { vermessen: vermessenstand, malen: malenstand },
  muster: () => [bildstoff, kontaktSchattenStoff].map(stoffmuster),
  // Both settings are read at each call, so a switched setting shows in the next answer. With both
  // off the list is empty.
  zwischenbildmuster: () => [
    ...(stufeMalen.spiegelung ? [stoffmuster(bildstoff)] : []),
    ...(einstellung3d.schatten ? [stoffmuster(bildstoff.userData.schattenStoff)] : []),
  ],
  stand: () => ({
    bilder: baumBilder.length,
    bildBytes: bildBytes(),
    bildKlassen: bildKlassen.size,
    bildStuecke: [...bildKlassen.values()].reduce((summe, { buendel }) => summe + buendel.anzahl, 0),
    bilderOffen: bilderOffen(),
    bilderGemalt: malzaehler.gemalt,
    bilderAusSpeicher: malzaehler.ausSpeicher,
    bilderSpitzeMs: malzaehler.spitzeMs,
    speicherWarten: speicherWarten(),
    feldKopie: feldKopie.stand,
    malbuch: malbuch(),
  }),
  einblick: { baumBilder, setzeBilder, malProtokoll, wahrzeichenImBild, sichtbareWahrzeichen },
};
