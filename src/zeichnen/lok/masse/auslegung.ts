// Legt Triebwerk und Steuerung aus den Hauptmaßen so aus, dass sie bei jeder Kurbelstellung aufgehen.
import type { Triebwerksmasse } from "./typen.ts";

interface Hauptmasse {
  /** x und Halbmesser des Treibrads */
  x: number;
  r: number;
  hub: number;
  /** x des äußeren Deckels und der Stopfbuchse */
  zylinder: readonly [number, number];
  /** Durchmesser über der Verkleidung */
  dicke: number;
  stange: number;
  /** Höhe des äußeren Deckels; ohne Angabe liegt der Zylinder waagrecht. */
  y?: number;
}

const VOREILUNG = 0.35;
/** Der Kreuzkopf ragt über seinen Bolzen hinaus. */
const BAHN_ZUGABE = 2.2;
/** Die Schieberstange läuft in der Mitte des Kastens über dem Zylinder. */
const SCHIEBER_UEBER_ZYLINDER = 1.4;

export function kurbeltriebAus({ x, r, hub, zylinder, dicke, stange, y = -r }: Hauptmasse): Triebwerksmasse {
  const [deckel, buchse] = zylinder;
  const schraege = Math.hypot(x - deckel, -r - y) / Math.abs(x - deckel);
  return {
    treibradX: x,
    treibradR: r,
    kurbelR: hub / 2,
    treibstange: stange,
    zylinderAnker: { x: deckel, y },
    zylinderLaenge: Math.abs(buchse - deckel) * schraege,
    zylinderBreite: dicke,
    bahnBis: x + (Math.sign(deckel - x) * (stange - hub / 2 - BAHN_ZUGABE)) / schraege,
  };
}

function schieberVon({ r, zylinder: [, buchse], dicke }: Hauptmasse, gelenk: number) {
  return { schieberBuchseX: buchse, schieberX: buchse + gelenk, schieberY: -r - dicke / 2 - SCHIEBER_UEBER_ZYLINDER };
}

interface Kulissenlage {
  kulisseX: number;
  /** Höhe der Steuerwelle, an der die Kulisse hängt */
  welleY: number;
}

function kulisseVon(haupt: Hauptmasse, { kulisseX, welleY }: Kulissenlage) {
  return {
    ...schieberVon(haupt, 4.6),
    voreilung: VOREILUNG,
    exzenter: 0.75,
    kulisseX,
    kulisseY: -haupt.r - 1,
    kulisseL: 4.2,
    stein: 0.22,
    haengerX: kulisseX + 0.4,
    haengerY: welleY,
  };
}

export function mitStephenson(haupt: Hauptmasse, lage: Kulissenlage): Triebwerksmasse {
  return { ...kurbeltriebAus(haupt), steuerung: { art: "stephenson", ...kulisseVon(haupt, lage) } };
}

export function mitAllan(haupt: Hauptmasse, lage: Kulissenlage): Triebwerksmasse {
  const hub = { hubAbstand: 2, hubX: lage.kulisseX - 2, hubY: lage.welleY };
  return { ...kurbeltriebAus(haupt), steuerung: { art: "allan", ...kulisseVon(haupt, lage), stein: 0.3, ...hub } };
}

export function mitWalschaerts(haupt: Hauptmasse, lage: { schwingeX: number; welleY: number }): Triebwerksmasse {
  const schieber = schieberVon(haupt, haupt.hub / 2 + 0.9);
  const [voreilA, stein, armDy] = [0.8, 1, 2.8];
  const schwingeY = schieber.schieberY + voreilA + stein;
  return {
    ...kurbeltriebAus(haupt),
    steuerung: {
      art: "walschaerts",
      ...schieber,
      schwingeX: lage.schwingeX,
      schwingeY,
      schwingeOben: 2,
      schwingeUnten: 3,
      stein,
      gegenkurbel: 1.1,
      gegenWinkel: Math.PI / 2,
      voreilA,
      // Der Lenker liegt in Mittellage waagrecht.
      voreilC: -haupt.r + armDy - 0.3 - schieber.schieberY,
      armDx: 1,
      armDy,
      hubAbstand: 2.4,
      hubX: lage.schwingeX - 2.4,
      hubY: lage.welleY,
    },
  };
}

export function mitWinkelhebel(
  haupt: Hauptmasse,
  hebel: { hebelX: number; hebelY: number; hebelL: number; exzenter: number },
): Triebwerksmasse {
  return { ...kurbeltriebAus(haupt), steuerung: { art: "winkelhebel", voreilung: VOREILUNG, ...hebel } };
}
