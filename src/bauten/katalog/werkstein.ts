// Wie Fenster und Tore gefasst sind.

export const SANDSTEINGEWAENDE = { gewaende: "sandstein" } as const;
export const SANDSTEINBOGEN = { stein: "sandstein" } as const;
export const WEISSE_GEWAENDE = { gewaende: "#f2efe8" } as const;
