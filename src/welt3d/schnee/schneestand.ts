/** "gemischt": Die Schneegrenze läuft durchs Bild, Bäume brauchen beide Fassungen. "voll": Alles im Blick ist weiß. */
export type Schneelage = "aus" | "gemischt" | "voll";

export const schneestand = { schneeBildLage: "aus" as Schneelage };
