// Wer den Zug steuert: der Spieler selbst oder sein Lokführer.
import { haeltDieBremse } from "../../lauf/antrieb/gegendampf.ts";
import { erzeugeFahrregler, type Fahrregler } from "../../lauf/lokfuehrer/fahrregler.ts";
import { type Angestellter, arbeitet, ROLLEN } from "../../zug/personal/personal.ts";
import type { Spielzustand } from "../../zug/spielzustand.ts";
import type { Spiel } from "../spiel.ts";
import { type Ansage, sage } from "./haltfahrt.ts";

const REGLER_OFFEN = 0.005;

interface SteuerungFelder {
  /** dass Geld fehlt, wurde schon gesagt */
  warUnbezahlt: boolean;
  /** was der Lokführer, der keinen Dienst mehr hat und doch noch am Regler bleibt, schon dazu gesagt hat */
  bleibtGesagt: "haelt an" | "bleibt" | null;
}

export const steuerungFelder = (): SteuerungFelder => ({ warUnbezahlt: false, bleibtGesagt: null });

/** Die eine Hand des Lokführers liegt da, wo Regler und Bremse gerade stehen. */
function handstellung({ zugGashebel, zugBremse }: Spielzustand): number {
  return zugGashebel > REGLER_OFFEN ? zugGashebel : -zugBremse;
}

/** Der Regler nach einem Neuladen: der Lokführer macht weiter, wo er war. */
function stelleFahrreglerHer(spiel: Spiel): Fahrregler {
  const { zustand, lauf } = spiel;
  const regler = erzeugeFahrregler();
  regler.sollKmh = zustand.sollKmh ?? 0;
  regler.gesehenKmh = regler.sollKmh;
  const stand = zustand.fahrreglerStand;
  if (stand) {
    regler.u = stand.u;
    regler.neulingUhrS = stand.uhrS ?? 0;
    if (stand.be !== undefined) {
      regler.beschleunigung = stand.be;
      regler.vorher = zustand.zugGeschwindigkeitMs;
    }
    if (stand.ab !== undefined) regler.abweichungA = stand.ab;
    if (stand.ziel !== undefined) {
      regler.neulingZiel = stand.ziel;
      regler.neulingKorrigiert = stand.korrigiert === true;
    }
  } else if (regler.sollKmh !== 0) regler.u = handstellung(zustand);
  // Gespeichert gleich nach einem Halt mit Gegendampf: die Steuerung liegt noch verkehrt, obwohl niemand zurückwill.
  const haeltVerkehrt =
    zustand.steuerung === "indirekt" && spiel.steht && zustand.fahrtrichtung < 0 && regler.sollKmh === 0;
  if (zustand.zugGeschwindigkeitMs * zustand.fahrtrichtung < 0 || haeltVerkehrt) {
    regler.gegenGelegt = true;
    regler.gegenFahrt = zustand.fahrtrichtung === 1 ? -1 : 1;
  }
  lauf.fahrregler = regler;
  return regler;
}

function lokfuehrerFaehrtMit({ zustand }: Spiel): boolean {
  const { lokfuehrer } = zustand.personal;
  return arbeitet(lokfuehrer) && !lokfuehrer.unbezahlt;
}

/** Nach dem Gegendampf liegt die Steuerung verkehrt; der Spieler soll damit nicht rückwärts anfahren. */
function legeNachGegendampfZurueck(spiel: Spiel): void {
  const { zustand, lauf, kontext } = spiel;
  if (!lauf.fahrregler?.gegenGelegt) return;
  if (zustand.zugGashebel > REGLER_OFFEN) {
    // Hält den Zug nur noch der Dampf, bremst er weiter; sonst zöge die Lok, kaum umgelegt, den Berg hinab.
    if (!haeltDieBremse(kontext)) return;
    zustand.zugGashebel = 0;
  }
  spiel.setzeFahrtrichtung(lauf.fahrregler.gegenFahrt);
}

/** true, wenn jetzt so gesteuert wird wie verlangt. */
function setzeSteuerung(spiel: Spiel, indirekt: boolean): boolean {
  const { zustand, lauf } = spiel;
  if (indirekt === (zustand.steuerung === "indirekt")) return true;
  if (indirekt && !lokfuehrerFaehrtMit(spiel)) return false;
  zustand.steuerung = indirekt ? "indirekt" : undefined;
  zustand.fahrreglerStand = undefined;
  if (indirekt) {
    const kmh = zustand.zugGeschwindigkeitMs * 3.6;
    const regler = erzeugeFahrregler();
    regler.sollKmh = Math.abs(kmh) < 1 ? 0 : Math.round(kmh);
    regler.gesehenKmh = regler.sollKmh;
    regler.u = handstellung(zustand);
    lauf.fahrregler = regler;
    zustand.sollKmh = regler.sollKmh || undefined;
  } else {
    legeNachGegendampfZurueck(spiel);
    spiel.bisHaltAus();
  }
  spiel.speichern();
  return true;
}

/** Läuft mit jeder Drehung am Handrad, darum ohne zu speichern. Schneller, als die Lok je fährt, geht es nicht. */
function setzeSollTempo(spiel: Spiel, kmh: number): void {
  if (!Number.isFinite(kmh)) return;
  const hoechstKmh = spiel.eigenschaften.max_speed_kmh;
  const soll = Math.round(Math.min(hoechstKmh, Math.max(-hoechstKmh, kmh)) * 10) / 10 || 0;
  spiel.fahrregler.sollKmh = soll;
  spiel.zustand.sollKmh = soll || undefined;
}

function setzeFahrweise(spiel: Spiel, fahrweise: 1 | 2 | 3): void {
  if (fahrweise !== 1 && fahrweise !== 2 && fahrweise !== 3) return;
  spiel.zustand.fahrweise = fahrweise === 2 ? undefined : fahrweise;
  spiel.speichern();
}

/** Warum niemand mehr am Handrad steht. */
function warumOhneLokfuehrer({ angestellt, ruht }: Angestellter): Ansage {
  if (angestellt && ruht) {
    return { kopf: "Der Lokführer ruht", detail: "Sein Vertrag ruht – du steuerst wieder selbst." };
  }
  if (angestellt) {
    return {
      kopf: "Kein Geld für das Personal",
      detail: "Der Lokführer hat Regler und Bremse übergeben – du steuerst wieder selbst.",
    };
  }
  return {
    kopf: "Kein Lokführer",
    detail: "Indirekt steuern geht nur mit einem Lokführer im Personal – du steuerst wieder selbst.",
  };
}

/** Einmal, solange er den Zug anhält, und noch einmal, wenn er auch im Stand bleiben muss */
function sageDassErBleibt(spiel: Spiel, { kopf }: Ansage): void {
  const { zustand, kontext, fahrregler } = spiel;
  const haelt = haeltDieBremse(kontext);
  const sagt = spiel.steht && !haelt ? "bleibt" : "haelt an";
  const bleibt = sagt === "bleibt" ? "bleibt am Regler, bis du übernimmst" : "bringt ihn noch zum Stehen";
  const detail = haelt
    ? "Der Lokführer bringt den Zug noch zum Stehen, dann steuerst du selbst."
    : `Die Bremsen allein halten den Zug hier nicht – der Lokführer ${bleibt}.`;
  const neu = spiel.bleibtGesagt === null || (sagt === "bleibt" && spiel.bleibtGesagt !== sagt);
  if (neu) spiel.bleibtGesagt = sagt;
  if (zustand.bisHalt || fahrregler.sollKmh !== 0) spiel.gibFahrtAb({ kopf, detail });
  else if (neu) sage(spiel, { kopf, detail });
}

/**
 * Vielleicht sieht gerade niemand hin: Er geht nicht, ohne den Zug anzuhalten. Auch wo ihn die Bremsen halten, denn hinter
 * der nächsten Kante täten sie es vielleicht nicht mehr.
 */
function uebergibDemSpieler(spiel: Spiel): void {
  const { zustand, kontext, fahrregler } = spiel;
  const ansage = warumOhneLokfuehrer(zustand.personal.lokfuehrer);
  if (zustand.zugMotorAn && (!spiel.steht || fahrregler.gegendampf || !haeltDieBremse(kontext))) {
    sageDassErBleibt(spiel, ansage);
    return;
  }
  zustand.zugGashebel = 0;
  zustand.zugBremse = 1;
  setzeSteuerung(spiel, false);
  sage(spiel, ansage);
}

/** Ohne Lokführer steuert der Spieler wieder selbst; und er erfährt, wenn niemand mehr bezahlt wird. */
function pruefePersonal(spiel: Spiel): void {
  const { personal, steuerung } = spiel.zustand;
  let unbezahlt = false;
  for (const rolle of ROLLEN) if (arbeitet(personal[rolle]) && personal[rolle].unbezahlt) unbezahlt = true;

  const geradeErst = unbezahlt && !spiel.warUnbezahlt;
  if (steuerung === "indirekt" && !lokfuehrerFaehrtMit(spiel)) uebergibDemSpieler(spiel);
  else {
    spiel.bleibtGesagt = null;
    if (geradeErst) {
      spiel.zeigeHinweis(
        "Kein Geld für das Personal",
        "Solange die Kasse leer ist, arbeitet niemand – Lohn und Hilfe ruhen.",
      );
    }
  }
  spiel.warUnbezahlt = unbezahlt;
}

export const steuerungMethoden = {
  stelleFahrreglerHer,
  lokfuehrerFaehrtMit,
  setzeSteuerung,
  setzeSollTempo,
  setzeFahrweise,
  pruefePersonal,
};
