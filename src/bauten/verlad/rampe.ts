/**
 * Shared measure and colours for a loading ramp, kept together as plain constants.
 */
export const RAMPENHOEHE = 1.1;
export const RAMPENSTEINE = ["#a8a08c", "#b0a58e", "#9c9582"];
export const KANTENHOLZ = "#6b5540";
