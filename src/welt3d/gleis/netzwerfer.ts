// Welche Netze der Linie Schatten werfen und Regen abhalten.
import type { Mesh } from "three";

/** true: Bauwerk, wirft Sonnen- und Lampenschatten; false: Gleis, nur Lampenschatten. */
export const netzWerfer = new Map<Mesh, boolean>();
/** Tunnelröhren: darunter regnet es nicht. */
export const tunnelDaecher = new Set<Mesh>();
