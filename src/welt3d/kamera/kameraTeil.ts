// Die Kamera als Teil der Welt: folgt dem Zug, hört auf Hand und Tasten und sagt den anderen, was sie sieht.
import { kamera } from "../buehne.ts";
import { bestimmeZugS, faehrt, imTunnel, zugAusdehnung } from "../fahrt/zuglage.ts";
import { seitenlage } from "../seitenlage.ts";
import { stufeMalen } from "../stufen.ts";
import type { Weltteil } from "../weltteil.ts";
import { baumUniform, stelleBaumUniform } from "./baumUniform.ts";
import { blick, blickziel } from "./blick.ts";
import { bindeEingabe } from "./eingabe.ts";
import { holeGemerkteSeite, merkeSeite } from "./gemerkteSeite.ts";
import { SPITZE_M } from "./sichtlinie.ts";
import { LOK_IM_BILD_M, Zugkamera } from "./zugkamera.ts";

export const zugkamera = new Zugkamera(stufeMalen.schnitt, kamera);

/** Meter der Linie, die sie ins Bild nimmt */
function blickpunktS(): number {
  // Half the train behind its tip, but at most LOK_IM_BILD_M, so a long train is framed near its
  // front rather than at its middle.
  const { vorn, hinten } = zugAusdehnung;
  return bestimmeZugS() + vorn - Math.min((vorn - hinten) / 2, LOK_IM_BILD_M);
}

/**
 * The order matters: the camera moves first, then blick and blickziel are derived from its new
 * position, and stelleBaumUniform comes last because it reads them all.
 */
function fuehreKamera(dt: number): void {
  if (blick.schnitt) zugkamera.schneide();
  // Cleared at once, so one request causes a single cut.
  blick.schnitt = false;
  const { vorn, hinten } = zugAusdehnung;
  const s = blickpunktS();
  zugkamera.fuehre(s, dt, vorn - hinten, imTunnel(s) || imTunnel(bestimmeZugS() + vorn - SPITZE_M));
  blickziel.copy(zugkamera.ziel);
  blick.versatzM = zugkamera.zielS - blick.sM;
  blick.abstandM = kamera.position.distanceTo(blickziel);
  // fov is the full vertical angle in degrees, hence 360 for its half in radians. With fov 30, 96
  // m distance and aspect 2 the width is about 103 m.
  blick.breiteM = 2 * blick.abstandM * Math.tan((kamera.fov * Math.PI) / 360) * kamera.aspect;
  stelleBaumUniform(dt);
}

export const kameraTeil: Weltteil = {
  name: "Kamera",
  unverzichtbar: true,
  starte() {
    bindeEingabe(zugkamera);
    // Null when nothing usable is stored for this place; then the camera keeps its own starting
    // side.
    const seite = holeGemerkteSeite();
    if (seite) zugkamera.beginneAuf(seite);
  },
  wechsle({ gleicheStrecke, altes }) {
    if (!altes) return;
    zugkamera.zaehleNeu(blickpunktS());
    // Wer fährt, fährt auf seinem Gleis weiter, wie auch immer die Fahrt nun heißt.
    if (!gleicheStrecke && !faehrt()) zugkamera.wechsleLinie();
  },
  groesse(breite, hoehe) {
    // The camera gets the page size, at least 1 so the aspect never divides by zero, while
    // bildGroesse takes the passed size, in which rahmeZug measures the train's rectangle.
    zugkamera.stelleBild(Math.max(1, seitenlage.breite), Math.max(1, seitenlage.hoehe));
    baumUniform.bildGroesse.value.set(breite, hoehe);
  },
  laden: { blick: () => ({ anteil: 0, fertig: zugkamera.kenntStangen }) },
  schritte: {
    kamera({ dt, weltBereit }) {
      zugkamera.verdeckt = !weltBereit;
      fuehreKamera(dt);
      // Waits for the world, so a side held while it still loads does not overwrite the remembered
      // one.
      if (weltBereit) merkeSeite(zugkamera.seite);
    },
    aussicht: ({ dt }) => zugkamera.seheVoraus(dt),
  },
  tasten: {
    v: () => zugkamera.wechsleSeite(),
    d: () => (baumUniform.drehAn.value = 1 - baumUniform.drehAn.value),
  },
  einblick: { kamera: zugkamera },
};
