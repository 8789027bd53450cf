import type { Bauteil } from "../../zug/bau/werkstatt.ts";

export const BAUTEIL_NAME: Readonly<Record<Bauteil, string>> = { masten: "Masten", trommeln: "Drahttrommeln" };
