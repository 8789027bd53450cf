// Was die Kachelfäden von einem Bild wissen. Sein Platz in der Liste ist seine Bildnummer.
import { ARTEN, type Baumart } from "../../zeichnen/natur/baumarten/arten.ts";
import { VARIANTEN } from "../../zeichnen/natur/baumarten/wuchsformen.ts";

export type Bildart = "baum" | "busch" | "frucht" | "gras" | "haus" | "tier" | "leute" | "ding";

/** Ein Baum oder Strauch: Art, Wuchsform und Stand im Jahr. */
export interface Bildplatz {
  art: Baumart;
  v: number;
  stufe: string;
  strauch: boolean;
}

export interface Bildangabe {
  /**
   * "baum:ART:V:STUFE", "strauch:ART:V:STUFE", "frucht:FRUCHT:STUFE", "wiese:gras|blume:ART:V:STUFE", der Name eines Bautyps,
   * "wz:WAHRZEICHEN", "tier:RASSE:N", "mensch:TYP:N", "warte:TYP:VARIANTE:SAAT", "ding:DING", "ding:fuhrwerk:0|1|2",
   * "bahn:telegrafenmast|signal|signalHalt|uebergang" oder "schiff:ART"
   */
  name: string;
  art: Bildart;
  /** Breite und Höhe in m */
  b: number;
  h: number;
  platz?: Bildplatz;
  /** Die Frucht zeigt zur Zeit keine Pflanzen. */
  leer?: boolean;
  /** Nach der Ernte steht das Stück einzeln, so weit vom nächsten; sonst stoßen die Bilder in Reihen aneinander. */
  alleM?: number;
}

export const istGespann = (name: string): boolean => /^ding:(fuhrwerk|droschke)/.test(name);
/** Was auf die Weide geht; Huhn und Hund bleiben auch im Winter am Haus. */
export const istWeidevieh = (name: string): boolean => /^tier:(?!huhn|hund|reh|gaemse)/.test(name);
export const istFigur = (name: string): boolean => /^(tier|mensch):/.test(name) || istGespann(name);

/** So hoch ist die Pflanze auf dem Bild dieser Wuchsform. */
export const holePflanzenHoeheM = (art: Baumart, v: number): number =>
  (ARTEN[art]?.hoeheM ?? 15) * (VARIANTEN[art]?.[v]?.hoehe ?? 1);
