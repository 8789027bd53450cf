// Die Schneegrenze als Teil der Welt. Ihr Ziel nennt das Spiel oder die Adresse, sonst das Klima des Tages.
import { schneegrenzeM } from "../../zug/schneegrenze.ts";
import { baumBilder } from "../bilder/bildtafel.ts";
import { malProtokoll } from "../bilder/malen/malProtokoll.ts";
import { speicherWarten } from "../bilder/speicher/schreiber.ts";
import { kamera } from "../buehne.ts";
import { zugGleisPunkt } from "../fahrt/zuglage.ts";
import { datumVonTag, jahresstand } from "../jahreszeit/jahresstand.ts";
import { schneeG } from "../licht/lichtwerte.ts";
import { seitenParameter, spielModus, zahlAus } from "../seitenparameter.ts";
import { sichtRadius } from "../stufen.ts";
import type { Takt } from "../takt.ts";
import { gegendDaten, weltModell3d } from "../weltstand.ts";
import type { Weltteil } from "../weltteil.ts";
import { WETTER } from "../wetter/wetterarten.ts";
import { tagesStand } from "../wetter/wetterstand.ts";
import { naechsterSchneeauftrag, schneebilderOffen, setzeSchneeLage } from "./schneebilder.ts";
import {
  type Hoehenspanne,
  inSpanne,
  schneelageFuer,
  schneezielAus,
  vermesseHoehen,
  zieheNach,
} from "./schneegrenze.ts";
import { schneestand } from "./schneestand.ts";

const SPANNE_MS = 4000;
/**
 * Time budget per step for measuring once the world is ready.
 */
const SCHEIBE_MS = 0.5;
const AUFTRAG_MS = 100;
const WEIDESTUFE_M = 50;
/** Die Grenze gilt auch für die Berge am Horizont: An der Spanne um die Kamera gemessen, lägen sie im Sommer weiß. */
const GANZES_LAND = { min: 0, max: 4900 };

/** Unendlich: kein Schnee. Solange niemand etwas sagt, unbestimmt. */
let schneeZiel = seitenParameter.get("schnee") === "aus" ? Infinity : schneezielAus(zahlAus("schnee", Number.NaN));
/**
 * `gueltig` stays false until a measurement yields finite heights; `zeit` at -Infinity makes the
 * first one due at once.
 */
const hoehenSpanne = { min: 0, max: 0, zeit: -Infinity, gueltig: false };
/**
 * The measurement in progress, kept across steps; `null` when none is running.
 */
let messung: Generator<void, Hoehenspanne> | null = null;
const klimaFuer = { tag: 0, wetter: -1 };
let auftragMs = 0;

function setzeSchneeziel(grenzeM: number): void {
  schneeZiel = schneezielAus(grenzeM);
}

/**
 * In the game, or with `schnee` in the address, the climate has no say. Otherwise it recalculates
 * only when day or weather differ from the stored pair, so a target set elsewhere holds while both
 * match.
 */
function schneezielAusKlima(): void {
  if (spielModus || seitenParameter.has("schnee")) return;
  if (klimaFuer.tag === jahresstand.jahresTag && klimaFuer.wetter === tagesStand.wetter) return;
  Object.assign(klimaFuer, { tag: jahresstand.jahresTag, wetter: tagesStand.wetter });
  const schneit = tagesStand.wetter === WETTER.schnee;
  const grenze = schneegrenzeM(
    datumVonTag(klimaFuer.tag),
    schneit ? { niederschlagsart: "schnee", niederschlagMmH: 1 } : null,
  );
  // While it snows, the line lies at least 100 m below the train: at 900 m a limit of 1400 becomes
  // 800, while one of 600 stays.
  setzeSchneeziel(schneit ? Math.min(grenze, zugGleisPunkt().h - 100) : grenze);
}

/** Die natürliche Höhe genügt und kostet einen Bruchteil der geformten. */
const hoeheBei = (x: number, z: number) => gegendDaten?.hoehe(x, z) ?? weltModell3d.hoehe(x, z).h;

function pflegeSpanne({ ms, weltBereit }: Takt): void {
  if (!messung && (ms - hoehenSpanne.zeit > SPANNE_MS || !weltBereit)) {
    messung = vermesseHoehen(hoeheBei, kamera.position.x, kamera.position.z, Math.min(sichtRadius, 5000));
  }
  // Before the world is ready the measurement runs to its end in one call. Later it stops after
  // the time slice and resumes in the next step. The clock is checked between pieces, so a single
  // piece may overrun.
  for (const bis = weltBereit ? performance.now() + SCHEIBE_MS : Infinity; messung && performance.now() < bis; ) {
    const { done, value } = messung.next();
    if (!done) continue;
    messung = null;
    hoehenSpanne.zeit = ms;
    // Without a finite minimum the old span remains in use, but `zeit` has already moved on, so a
    // ready world waits out the full interval before trying again.
    if (Number.isFinite(value.min)) Object.assign(hoehenSpanne, value, { gueltig: true });
  }
}

/**
 * Runs once per step: fix the target, refresh the height span, choose the picture state, then move
 * the drawn line. Nothing moves while the target is `NaN` or no valid span exists.
 */
function stelleSchnee(takt: Takt): void {
  schneezielAusKlima();
  if (Number.isNaN(schneeZiel)) return;
  // Rounds down to steps of 50 m, so 1234 becomes 1200 and small shifts change nothing. Infinity
  // stays Infinity.
  schneestand.weidegrenzeM = WEIDESTUFE_M * Math.floor(schneeZiel / WEIDESTUFE_M);
  // Solange niemand zusieht, springt die Grenze.
  const springt = !hoehenSpanne.gueltig || !takt.weltBereit;
  // This may make the span valid, so `springt` has to be settled before: the step with the first
  // valid span still jumps.
  pflegeSpanne(takt);
  if (!hoehenSpanne.gueltig) return;
  // Taut es, behalten Bäume und Dächer ihren Schnee, bis die gezeichnete Grenze über ihnen ist.
  const tiefere = springt ? schneeZiel : Math.min(schneeZiel, schneeG.value);
  // Must come before `schneeG.value` is changed, because `tiefere` compares the target with the
  // line drawn so far.
  const lage = schneelageFuer(tiefere, hoehenSpanne, schneestand.schneeBildLage);
  schneeG.value = springt
    ? inSpanne(schneeZiel, GANZES_LAND)
    : zieheNach(schneeG.value, schneeZiel, GANZES_LAND, takt.dt);
  if (lage !== schneestand.schneeBildLage) setzeSchneeLage(lage);
  if (takt.ms - auftragMs < AUFTRAG_MS) return;
  auftragMs = takt.ms;
  // Not awaited, so the step goes on while the order runs.
  void naechsterSchneeauftrag();
}

const zaehle = (feld: "texSchnee" | "schneeLeer" | "texDach") => baumBilder.filter((bild) => bild[feld]).length;

export const schneeTeil: Weltteil = {
  name: "Schnee",
  nimm({ ferrovane3d }) {
    if (typeof ferrovane3d?.schneegrenze === "number") setzeSchneeziel(ferrovane3d.schneegrenze);
  },
  // A value from the start data counts only in the game.
  starte({ schneegrenze }) {
    if (spielModus && typeof schneegrenze === "number") setzeSchneeziel(schneegrenze);
  },
  schritte: { schnee: stelleSchnee },
  stand: () => ({ schneebilderOffen: schneebilderOffen() }),
  einblick: {
    schnee(h: number) {
      setzeSchneeziel(h);
      // An invalid span makes the line jump to the new target in the next step instead of gliding.
      // The `lage` returned here is therefore still the previous one.
      Object.assign(hoehenSpanne, { gueltig: false, zeit: -Infinity });
      return { ziel: schneeZiel, lage: schneestand.schneeBildLage };
    },
    // A snapshot for inspection; the span is copied so that later measurements do not alter a
    // result already handed out.
    schneeStand: () => ({
      ziel: schneeZiel,
      g: schneeG.value,
      lage: schneestand.schneeBildLage,
      gegend: { ...hoehenSpanne },
      mitSchnee: zaehle("texSchnee"),
      schneeLeer: zaehle("schneeLeer"),
      speicherWarten: speicherWarten(),
      gemalt10s: malProtokoll.filter(([beginn]) => beginn > performance.now() - 10_000).length,
      mitDach: zaehle("texDach"),
      ohneDach: baumBilder.filter((bild) => bild.dachLeer).map((bild) => bild.name),
    }),
  },
};
