/*
 * Renders nothing; it drives the train's sound from one animation loop for as long as the
 * component is mounted. Each frame asks whether the picture already makes the sound; if not,
 * KlangOhneBild supplies the step that zugklang processes. The whistle key, the hook-up of the
 * three processing functions and the delayed waking of klangwerk run beside the loop.
 */
import { useEffect } from "react";
import type { Spiel } from "../../spiel/spiel.ts";
import { bucheZeit } from "../diagnose/leistungsdaten.ts";
import type { Anzeigequelle } from "../start/anzeigequelle.ts";
import { nachDerPause, uhrPausiert } from "../start/spielpause.ts";
import { bindeTaste } from "../start/tasten.ts";
import { schliesseKlangAn } from "./klanganschluss.ts";
import { klangwerk } from "./klanggeraet.ts";
import { KlangOhneBild } from "./klangohnebild.ts";
import {
  bildKlingt,
  bildMeldetWind,
  halteHandpfeife,
  holeZugklang,
  spieleWind,
  verarbeiteFremdklang,
  verarbeiteKlang3d,
  verarbeiteWind3d,
} from "./zugklang.ts";

/** Das erste Bild geht vor: erst danach rechnet der Klang mit, und zuletzt kommen die Aufnahmen. */
const KLANG_NACH_MS = 200;
const TON_NACH_MS = 400;
const WIND_ALLE_MS = 200;

/** Lässt den Zug hören, solange die Fahransicht offen ist; zu sehen ist nichts. */
export function Fahrklang({ spiel, quelle }: { spiel: Spiel; quelle: Anzeigequelle }) {
  bindeTaste(
    "pfeife",
    () => halteHandpfeife(spiel, true),
    () => halteHandpfeife(spiel, false),
  );

  useEffect(() => schliesseKlangAn({ verarbeiteFremdklang, verarbeiteKlang3d, verarbeiteWind3d }), []);
  useEffect(() => nachDerPause(TON_NACH_MS, () => void klangwerk.weckeNebenher()), []);

  useEffect(() => {
    const zugklang = holeZugklang(spiel);
    const ohneBild = new KlangOhneBild(spiel);
    let zuletztMs = performance.now();
    let windMs = 0;
    let klingtSelbst = false;
    const spiele = (jetztMs: number) => {
      const dtS = Math.max(0, jetztMs - zuletztMs) / 1000;
      // Noted before the pause check, so the first frame after a pause of 10 s counts as one frame
      // and not as 10 s.
      zuletztMs = jetztMs;
      if (uhrPausiert() || spiel.offline()) return;
      zugklang.begleite();
      const selbst = !bildKlingt(zugklang);
      // Runs only on the change to own sound; on every frame it would restart klangwerk without
      // end.
      if (selbst && !klingtSelbst) klangwerk.neuBeginnen();
      klingtSelbst = selbst;
      if (selbst) zugklang.verarbeite(ohneBild.schritt(dtS, quelle.jetzt().bremsenImZug));
      if (bildMeldetWind(zugklang) || jetztMs - windMs < WIND_ALLE_MS) return;
      windMs = jetztMs;
      spieleWind(spiel, ohneBild.baeume(new Date().getMonth()));
    };
    let bild = 0;
    const naechstes = (jetztMs: number) => {
      // Requested first, so the loop goes on and bild holds the pending id even if spiele throws.
      bild = requestAnimationFrame(naechstes);
      const beginnMs = performance.now();
      spiele(jetztMs);
      bucheZeit("klang", performance.now() - beginnMs);
    };
    const sageAb = nachDerPause(KLANG_NACH_MS, () => naechstes(performance.now()));
    return () => {
      // Stops a start still waiting out its 200 ms; the next line stops a loop already running.
      sageAb();
      cancelAnimationFrame(bild);
      halteHandpfeife(spiel, false);
    };
  }, [spiel, quelle]);
  return null;
}
