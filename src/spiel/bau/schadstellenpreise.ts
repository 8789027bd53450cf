// Was die Arbeit an einer Schadstelle kostet; die Güter dafür kommen dazu.

interface Reparaturkosten {
  was: string;
  /**
   * Charged in full even at a length of zero, since reparaturPreis only adds the metre share on
   * top.
   */
  grundEuro: number;
  jeMeterEuro: number;
}

/**
 * A kind without an entry here has no price, and reparaturPreis answers undefined for it. Keys
 * that also stand in ZWEISTUFIGE_STELLEN must be spelled the same in both tables, or stufenPreis
 * charges everything at once.
 */
export const SCHADSTELLEN_KOSTEN: Readonly<Record<string, Reparaturkosten>> = {
  baustelle: { was: "Gleiserneuerung abschließen", grundEuro: 600, jeMeterEuro: 4 },
  unterspuelt: { was: "Damm und Durchlass neu bauen", grundEuro: 1500, jeMeterEuro: 20 },
  steinschlag: { was: "Felsen sichern, Schutznetz", grundEuro: 900, jeMeterEuro: 5 },
  ufer: { was: "Ufermauer neu setzen", grundEuro: 1800, jeMeterEuro: 15 },
  bruecke: { was: "Brücke verstärken, Pfeiler sichern", grundEuro: 6000, jeMeterEuro: 60 },
  rutschung: { was: "Böschung abtragen und sichern", grundEuro: 1200, jeMeterEuro: 12 },
  geschiebe: { was: "Geschiebe räumen, Durchlass frei", grundEuro: 800, jeMeterEuro: 8 },
  felssturz: { was: "Fels sprengen und räumen", grundEuro: 4000, jeMeterEuro: 40 },
  murgang: { was: "Schutt räumen, Gleis neu legen", grundEuro: 3000, jeMeterEuro: 30 },
  weggerissen: { was: "Brückenfeld neu bauen", grundEuro: 5000, jeMeterEuro: 60 },
  eingestuerzt: { was: "Behelfsbrücke bauen", grundEuro: 2000, jeMeterEuro: 20 },
  lawine: { was: "Lawinenschnee, Geröll und Bruchholz räumen, Gleis richten", grundEuro: 1500, jeMeterEuro: 12 },
};

/** Diese Stellen werden erst freigeräumt und danach instand gesetzt; `anteil` ist der Preis des Räumens. */
export const ZWEISTUFIGE_STELLEN: Readonly<Record<string, { was: string; anteil: number }>> = {
  rutschung: { was: "Erde vom Gleis räumen", anteil: 0.35 },
  steinschlag: { was: "Felsbrocken sprengen und räumen", anteil: 0.35 },
};

/**
 * Rounds to the nearest 50, halves upwards: 1024 becomes 1000, 1025 becomes 1050.
 */
const aufFuenfziger = (euro: number): number => Math.round(euro / 50) * 50;

/**
 * For "rutschung" over 130 m: 1200 + 12 * 130 = 2760, rounded to 2750.
 */
export function reparaturPreis(art: string, laengeM: number): number | undefined {
  // Own keys only, so that an inherited name such as "toString" does not pass as a kind.
  if (!Object.hasOwn(SCHADSTELLEN_KOSTEN, art)) return undefined;
  const { grundEuro, jeMeterEuro } = SCHADSTELLEN_KOSTEN[art];
  // A negative length counts as zero, so the price cannot drop below the base amount.
  return aufFuenfziger(grundEuro + jeMeterEuro * Math.max(0, laengeM));
}

/** Preis eines der beiden Schritte; andere Stellen kosten alles auf einmal. */
export function stufenPreis(art: string, preisEuro: number, schritt: number): number {
  if (!Object.hasOwn(ZWEISTUFIGE_STELLEN, art)) return preisEuro;
  // For "rutschung" at 2750 euros: 2750 * 0.35 = 962.5, rounded to 950.
  const raeumen = aufFuenfziger(preisEuro * ZWEISTUFIGE_STELLEN[art].anteil);
  // The second step is the remainder, not a share rounded by itself, so both add up to the full
  // price: 950 + 1800 = 2750. Every schritt other than 1 gets this remainder.
  return schritt === 1 ? raeumen : Math.max(0, preisEuro - raeumen);
}
