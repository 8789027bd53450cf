/** Kante einer Kachel der Welt */
export const KACHEL_M = 400;
/** Masche des Bodengitters einer Kachel nahe der Strecke */
export const RASTER_M = 10;
/** Länge eines Stücks der Strecke */
export const STUECK_M = 2000;
