// Handlungen an der Lok: Regler, Bremse, Steuerung, Feuer, Wasser, Sicherung.
import { holeElektroAusloesung, starteLok, stelleLokAb } from "../../lauf/antrieb/inbetriebnahme.ts";
import { stelleBremse, stelleRegler } from "../../lauf/antrieb/regler.ts";
import { UMLEGEN_S } from "../../lauf/lokfuehrer/lokfuehrer.ts";
import { SICHERUNG_EURO } from "../../zug/lok/elektro.ts";
import { feuerbettKg, GLUT_HOECHSTENS, glutSchubKg, speiseSchubKg } from "../../zug/lok/kessel.ts";
import { bezahle } from "../kasse.ts";
import type { Spiel } from "../spiel.ts";

interface FuehrerstandFelder {
  /** die Sicherung der Elektrolok ist durchgebrannt */
  sicherungDurch: boolean;
}

export const fuehrerstandFelder = (): FuehrerstandFelder => ({ sicherungDurch: false });

function setzeGas(spiel: Spiel, prozent: number): void {
  stelleRegler(spiel.kontext, prozent);
}

function setzeBremse(spiel: Spiel, prozent: number): void {
  stelleBremse(spiel.kontext, prozent);
}

function motorUmschalten(spiel: Spiel): void {
  if (spiel.zustand.zugMotorAn) stelleLokAb(spiel.kontext);
  else starteLok(spiel.kontext);
}

function setzeFahrtrichtung({ zustand, lauf }: Spiel, richtung: 1 | -1): void {
  if (lauf.umlegen?.nach === richtung) return;
  lauf.umlegen = zustand.fahrtrichtung === richtung ? undefined : { nach: richtung, restS: UMLEGEN_S };
}

// --- Feuer und Wasser von Hand

function setzeSandAutomatisch(spiel: Spiel, an: boolean): void {
  spiel.zustand.sandVonHand = an ? undefined : true;
  spiel.speichern();
}

function setzeSpeisenVonHand(spiel: Spiel, an: boolean): void {
  spiel.zustand.speisenVonHand = an || undefined;
  spiel.zustand.speiseOffenKg = undefined;
  spiel.speichern();
}

/** Die Mannschaft hinterlässt ein volles, reines Feuer, wie auch immer der Spieler seines zuletzt verließ. */
function setzeFeuernVonHand(spiel: Spiel, an: boolean): void {
  spiel.zustand.feuernVonHand = an || undefined;
  spiel.zustand.glutKg = undefined;
  spiel.zustand.schlacke = undefined;
  spiel.speichern();
}

function speiseSchub({ zustand, eigenschaften }: Spiel): void {
  if (!zustand.speisenVonHand) return;
  zustand.speiseOffenKg = (zustand.speiseOffenKg ?? 0) + speiseSchubKg(eigenschaften);
}

/** Eine Schaufel Kohle aus dem Tender aufs Feuer; mehr als der Rost fasst, geht nicht. */
function glutSchub(spiel: Spiel): void {
  const { zustand, eigenschaften, lauf } = spiel;
  if (!zustand.feuernVonHand || !zustand.zugMotorAn) return;
  const bettKg = feuerbettKg(eigenschaften);
  const glutKg = zustand.glutKg ?? bettKg;
  const platzKg = GLUT_HOECHSTENS * bettKg - glutKg;
  const kg = Math.min(glutSchubKg(eigenschaften), zustand.zugKohleKg, platzKg);
  if (!(kg > 0)) {
    spiel.zeigeHinweis("Nachlegen geht nicht", platzKg > 0 ? "Im Tender ist keine Kohle mehr." : "Der Rost ist voll.");
    return;
  }
  zustand.glutKg = glutKg + kg;
  zustand.zugKohleKg -= kg;
  lauf.nachgelegt++;
}

// --- Elektrische Lok

/** Läuft in jedem Schritt; der Stand überdauert das Neuladen. */
function pruefeSicherung(spiel: Spiel): void {
  spiel.sicherungDurch = holeElektroAusloesung(spiel.zustand) === "sicherung";
}

/** Der Hauptschalter liegt danach noch draußen: die Lok ist neu anzustellen. */
function sicherungErsetzen(spiel: Spiel): void {
  const { zustand } = spiel;
  if (!spiel.steht || holeElektroAusloesung(zustand) !== "sicherung") return;
  const euro = Math.min(SICHERUNG_EURO, Math.max(0, zustand.spielerGeldEuro));
  bezahle(spiel, euro);
  zustand.elektroAusgeloest = { lok: zustand.aktuellerZugtypName, art: "hauptschalter" };
  spiel.sicherungDurch = false;
  spiel.speichern();
}

export const fuehrerstandMethoden = {
  setzeGas,
  setzeBremse,
  motorUmschalten,
  setzeFahrtrichtung,
  setzeSandAutomatisch,
  setzeSpeisenVonHand,
  setzeFeuernVonHand,
  speiseSchub,
  glutSchub,
  pruefeSicherung,
  sicherungErsetzen,
};
