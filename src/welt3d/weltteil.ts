// Ein Teil der Welt (Land, Bahn, Zug, Wetter, Vögel …), wie die Seite ihn kennt. Alles außer dem Namen ist freiwillig.
import type { Object3D } from "three";
import type { Weltstart } from "../welt/gegend/weltlader.ts";
import type { Weltmodell } from "../welt/weltmodell.ts";
import type { AnWelt3d, Welt3dZustand } from "../zug/welt3dNachrichten.ts";
import type { Bildschritt } from "./bildfolge.ts";
import type { Landvorrat } from "./boden/landvorrat.ts";
import type { Gleiswechsel } from "./fahrt/gleiswechsel.ts";
import type { Takt } from "./takt.ts";

export interface Streckenwechsel {
  start: Weltstart;
  /** nur beim ersten Mal: was vom letzten Besuch an diesem Ort geblieben ist */
  vorrat?: Landvorrat;
  /** das Modell, das bisher galt; beim ersten Mal keines */
  altes: Weltmodell | undefined;
  /** Wo der Spieler ein Gleis legte, entsteht die Welt neu; bis dahin steht dort die alte. */
  neubauten?: Gleiswechsel;
  /** Das Fenster ist nur mit dem Zug weitergerückt. */
  gleicheStrecke: boolean;
}

/** Woraus das Laden besteht und was jedes im Balken zählt. */
export const LADEPOSTEN = { vermessen: 0.1, kacheln: 0.45, gleis: 0.05, malen: 0.35, lok: 0.05, blick: 0 } as const;
export type Ladeposten = keyof typeof LADEPOSTEN;

export interface Ladestand {
  anteil: number;
  /** Erst wenn jeder Posten fertig ist, zeigt sich die Welt. */
  fertig: boolean;
  /** was der Spieler liest, solange der Posten nicht fertig ist */
  text?: string;
}

export interface Weltteil {
  name: string;
  /** Ohne diesen Teil gibt es kein Bild: Versagt er, übernimmt das Spiel. */
  unverzichtbar?: true;
  /** Mit dem Programm, noch ehe es eine Leinwand gibt. */
  vorab?(): void;
  /** Einmal, sobald Zeichner und Szene stehen; Gegend und Daten fehlen noch. */
  starte?(anfang: Welt3dZustand): void | Promise<void>;
  /** Der Schlüssel der ersten Gegend steht fest, sie selbst lädt noch. */
  erwarte?(start: Weltstart): void;
  /** Vor einem Wechsel in voller Fahrt: Das neue Modell gilt erst, wenn alle so weit sind. */
  bereiteVor?(modell: Weltmodell, posM: number): Promise<void>;
  /** Eine neue Gegend gilt, auch die erste; Netz und Baureihen sind geladen. */
  wechsle?(wechsel: Streckenwechsel): void | Promise<void>;
  /** Jede Nachricht des Spiels, auch vor der ersten Gegend; `spielLage` kennt sie schon. */
  nimm?(nachricht: Partial<AnWelt3d>): void;
  /** Ein Zustand, der zur gezeigten Strecke gehört: Seine Meter lassen sich umrechnen. Auch nach jedem Wechsel. */
  nimmLage?(lage: Partial<Welt3dZustand>): void;
  /** Was der Teil je Bild tut, unter dem Namen seines Platzes in der Bildfolge. */
  schritte?: Partial<Record<Bildschritt, (takt: Takt) => void>>;
  /** Gefragt, solange die Welt lädt; `seitMs` ist die bisherige Dauer. */
  laden?: Partial<Record<Ladeposten, (seitMs: number) => Ladestand>>;
  /** Netze mit Stoffen, die erst später ins Bild kommen: Der Treiber übersetzt sie schon beim Laden. */
  muster?(): Object3D[];
  /** Was davon auch in ein Zwischenbild kommt, ins Spiegelbild im Wasser oder in eine Karte der Schatten: eigene Shader. */
  zwischenbildmuster?(): Object3D[];
  /** Die Leinwand hat eine neue Größe, in Bildpunkten. */
  groesse?(breite: number, hoehe: number): void;
  /** Arbeitstasten der Seite für sich allein, klein geschrieben; im Spiel kommen nur "l" und "v", und von dort. */
  tasten?: Record<string, () => void>;
  /** Zahlen für `welt3d.stand` und den Leistungsbericht. */
  stand?(): Record<string, unknown>;
  /** Was zum Nachsehen an `window.welt3d` hängt; Getter bleiben Getter. */
  einblick?: object;
}
