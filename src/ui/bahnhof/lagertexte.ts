import type { Bauteil } from "../../zug/bau/werkstatt";

export const BAUTEIL_NAME: Readonly<Record<Bauteil, string>> = { masten: "Masten", trommeln: "Drahttrommeln" };
