/** Was an der Straße steht, mit seinem Gewicht bei der Wahl. */
// biome-ignore format: Tabelle
export const STRASSENDINGE = {
  stadt: {
    gaslaterne: 40, bank: 14, handkarren: 7, faesser: 5, litfass: 8, laufbrunnen: 6, zierbrunnen: 3, denkmal: 4,
    uhrsaeule: 3, kiosk: 3,
  },
  // Litfaßsäule, Uhr und Kiosk gehören aufs Pflaster, nicht ins Gras am Weg.
  kleinstadt: { gaslaterne: 40, bank: 14, handkarren: 9, faesser: 6, laufbrunnen: 8, denkmal: 3 },
  werk: { gaslaterne: 25, faesser: 30, handkarren: 20 },
  dorf: { dorflaterne: 24, bank: 14, handkarren: 20, faesser: 8, pumpe: 8, laufbrunnen: 8, denkmal: 2 },
} as const;
