// Form der kleinen Beitafeln des Netzes, die zusammen in einer Datei stehen.
import type { Spieldaten } from "./spieldaten.ts";

export type TafelDatei = Pick<
  Spieldaten,
  | "bruecken1903"
  | "flussbreiten"
  | "elektrisch1903"
  | "versorgungsDaten"
  | "klassenDaten"
  | "wahrzeichenDatei"
  | "umlegungen"
>;

export type KartengrundDatei = Spieldaten["kartengrund"];
