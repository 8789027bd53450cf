// Wo jeder Bolzen des Triebwerks bei einem Kurbelwinkel steht. Bei 0 liegt der Kurbelzapfen hinter der Achse;
// vorwärts nimmt der Winkel ab.
import type { Punkt } from "../../fahrzeug/formen.ts";
import { MASS } from "../masse/lokmasse.ts";
import { hatZylinder, type Lokmasse, type Triebwerksmasse } from "../masse/typen.ts";
import { abstand, achsmitte, stopfbuchsePunkt, zylinderRichtung } from "../masse/zylinderachse.ts";
import { kulissenPunkte } from "./kulisse.ts";
import { type Gestaengepunkte, umlaufend } from "./punkte.ts";
import { walschaertsPunkte } from "./walschaerts.ts";
import { winkelhebelPunkte } from "./winkelhebel.ts";

/** Reicht die Treibstange nicht bis zur Zylinderachse, steht der Kreuzkopf im Lot des Zapfens. */
function kurbeltrieb(phi: number, masse: Triebwerksmasse = MASS) {
  const anker = masse.zylinderAnker;
  const richtung = zylinderRichtung(masse);
  const kurbelzapfen = umlaufend(achsmitte(masse), masse.kurbelR, phi);
  const lot = richtung.x * (kurbelzapfen.x - anker.x) + richtung.y * (kurbelzapfen.y - anker.y);
  const kolbenweg = lot - Math.sqrt(Math.max(0, lot ** 2 - abstand(kurbelzapfen, anker) ** 2 + masse.treibstange ** 2));
  const kreuzkopf = { x: anker.x + kolbenweg * richtung.x, y: anker.y + kolbenweg * richtung.y };
  return { kurbelzapfen, kreuzkopf, kolbenweg, richtung };
}

function steuerpunkte(phi: number, masse: Triebwerksmasse, kreuzkopf: Punkt): Gestaengepunkte {
  const { steuerung } = masse;
  if (!steuerung) return {};
  const achse = achsmitte(masse);
  if (steuerung.art === "winkelhebel") return winkelhebelPunkte(phi, achse, steuerung);
  if (steuerung.art === "walschaerts") return walschaertsPunkte(phi, achse, steuerung, kreuzkopf, masse.treibstange);
  return kulissenPunkte(phi, achse, steuerung);
}

/** Die Punkte eines Triebwerks; eine elektrische Lok hat nur den Kurbelzapfen. */
function gestaengePunkte(phi: number, masse: Lokmasse): Gestaengepunkte {
  if (!hatZylinder(masse)) return { kurbelzapfen: umlaufend(achsmitte(masse), masse.kurbelR, phi) };
  const { kurbelzapfen, kreuzkopf } = kurbeltrieb(phi, masse);
  const punkte = steuerpunkte(phi, masse, kreuzkopf);
  punkte.kurbelzapfen = kurbelzapfen;
  punkte.kreuzkopf = kreuzkopf;
  punkte.stopfbuchse = stopfbuchsePunkt(masse);
  return punkte;
}

export const zweitesTriebwerk = (masse: Lokmasse): Lokmasse => ({ ...masse, ...masse.zweites, zweites: undefined });

export function gestaenge(phi: number, masse: Lokmasse): Gestaengepunkte {
  const punkte = gestaengePunkte(phi, masse);
  if (masse.zweites) {
    const zweite = gestaengePunkte(phi, zweitesTriebwerk(masse));
    for (const name in zweite) punkte[`${name}2`] = zweite[name];
  }
  return punkte;
}

/** Um so viel stehen die Kuppelzapfen neben ihren Radmitten. */
export function kuppelVersatz({ kurbelzapfen }: Gestaengepunkte, masse: Lokmasse): Punkt {
  const seite = masse.kuppelGegenueber ? -1 : 1;
  return { x: seite * (kurbelzapfen.x - masse.treibradX), y: seite * (kurbelzapfen.y + masse.treibradR) };
}
