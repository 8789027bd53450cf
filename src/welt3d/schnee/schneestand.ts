import { KEIN_SCHNEE_M } from "../../zug/schneegrenze.ts";

/** "gemischt": Die Schneegrenze läuft durchs Bild, Bäume brauchen beide Fassungen. "voll": Alles im Blick ist weiß. */
export type Schneelage = "aus" | "gemischt" | "voll";

export const schneestand = {
  schneeBildLage: "aus" as Schneelage,
  /** Darüber bleibt das Vieh im Stall. In Stufen, damit nicht jede Schwankung Kacheln neu baut. */
  weidegrenzeM: KEIN_SCHNEE_M,
};
