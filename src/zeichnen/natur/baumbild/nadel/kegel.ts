// Der Kegel, den Fichte, Tanne und Lärche mit ihren Etagen füllen.
import type { Zufall } from "../../../stift/typen.ts";
import { ganzzahlAus, wertAus } from "../../spanne.ts";
import { type Baumauftrag, eigenerZufall } from "../baumauftrag.ts";
import type { Kegelform } from "../tafeln/nadelbaumformen.ts";

export interface Kegel {
  breite: number;
  /** y der untersten Etage */
  unten: number;
  abstand: number;
  /** von oben nach unten; `anteil` wächst dabei bis 1 */
  hoehen: { anteil: number; y: number }[];
  zufall: Zufall;
}

export function baueKegel({ form, y, h, zufall }: Baumauftrag<Kegelform>, mindestabstand: number): Kegel {
  const breite = h * wertAus(form.breite, zufall());
  const gewuenscht = ganzzahlAus(form.etagen, zufall());
  const oben = y - h * (1 - form.spitze);
  const unten = y - h * form.unten;
  const zahl = Math.max(4, Math.min(gewuenscht, Math.floor((unten - oben) / mindestabstand)));
  const abstand = (unten - oben) / zahl;
  const hoehen = Array.from({ length: zahl }, (_, i) => ({ anteil: (i + 1) / zahl, y: oben + abstand * (i + 1) }));
  return { breite, unten, abstand, hoehen, zufall: eigenerZufall(zufall) };
}
