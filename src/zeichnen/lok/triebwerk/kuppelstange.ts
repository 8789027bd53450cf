/*
 * Draws a coupling rod for each drive and sets it on the crank pins. The rod is first drawn
 * through the wheel centres, then the finished string receives a shift by the offset from
 * kuppelVersatz, which moves the whole rod without drawing it again.
 */
import { schattiere } from "../../fahrzeug/farben.ts";
import {
  feldweg,
  gruppe,
  kreis,
  mittig,
  type Punkt,
  pfad,
  reihe,
  senkrecht,
  svg,
  waagrecht,
} from "../../fahrzeug/formen.ts";
import { fein, flaeche, strich } from "../../fahrzeug/stile.ts";
import type { Lokfarben } from "../anstrich/farbverweis.ts";
import { gekuppelteRaeder } from "../fahrwerk/radsaetze.ts";
import { kuppelVersatz } from "../steuerung/gestaenge.ts";
import type { Zeichner } from "../zeichner.ts";
import type { GezeichnetesTriebwerk } from "./angaben.ts";

/**
 * Has to match the start of the tag that gruppe writes. If the two differ, the replacement finds
 * nothing and the rod stays on the wheel centres.
 */
const ANFANG = '<g class="kuppelstange"';

/** Liegt auf den Radmitten; `verschiebeKuppelstange` setzt sie auf die Zapfen. */
function zeichneKuppelstange(
  f: Lokfarben,
  w: number,
  y: number,
  xs: readonly number[],
  gelenke: readonly number[] = [],
) {
  const stahl = schattiere(f.metall);
  const blank = fein(stahl.grund, w);
  const [von, bis] = [Math.min(...xs), Math.max(...xs)];
  // Joints are found by exact comparison, so a joint must carry the very x of a wheel.
  const kopf = (x: number) =>
    gelenke.includes(x)
      ? mittig(x, y - 1.25, 4, 2.5, blank, 0.8) + senkrecht(x + 0.5, y - 1.25, y + 1.25, strich(stahl.schatten, 0.25))
      : mittig(x, y - 1.1, 2.4, 2.2, blank, 0.6);
  return gruppe(
    "kuppelstange",
    pfad(feldweg(von, bis, y - 0.65, y + 0.65), blank),
    waagrecht(von + 1, bis - 1, y - 0.3, strich(stahl.licht, 0.32)),
    xs.map(kopf),
    xs.map((x) => kreis(x, y, 0.42, flaeche(stahl.schatten))),
  );
}

const verschiebeKuppelstange = (bild: string, versatz: Punkt) =>
  bild.replace(ANFANG, svg`${ANFANG} transform="translate(${versatz.x} ${versatz.y})"`);

export const zeichneKuppelstangen: Zeichner<[readonly GezeichnetesTriebwerk[]]> = (m, f, w, triebwerke) => {
  const stangen = triebwerke.map(({ masse, punkte }, i) => {
    // Drives are counted from 1 on the wheels but from 0 in the list; a wheel without `werk`
    // belongs to the first.
    const raeder = gekuppelteRaeder(m).filter((rad) => (rad.werk ?? 1) === i + 1);
    // A single wheel has nothing to be coupled to.
    if (raeder.length < 2) return "";
    const gelenke = m.kuppelGelenk === false ? [] : [masse.treibradX];
    const xs = raeder.map((rad) => rad.x);
    return verschiebeKuppelstange(
      zeichneKuppelstange(f, w, -masse.treibradR, xs, gelenke),
      kuppelVersatz(punkte, masse),
    );
  });
  return reihe(stangen);
};
