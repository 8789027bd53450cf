// Was die Einträge dieses Ordners teilen.

export const LOMBARDEI_WANDFARBEN = ["#e2cfa6", "#d8c49a", "#e6d6b8", "#dcc8a8", "#e0c0a0"];
export const LOMBARDEI_FARBEN = { ziegel: ["#a85a40", "#9c5238", "#b0644a"], wand: LOMBARDEI_WANDFARBEN };
