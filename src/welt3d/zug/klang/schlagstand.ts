// Die Auspuffschläge des eigenen Schlots: Der Rauch zählt sie, das Spiel lässt sie hören.

export const schlagstand = { schlaege: 0, wegSeitSchlagM: 0, schlagKg: 0, schrittM: 1 };
