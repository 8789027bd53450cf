import { Group } from "three";

/** Darin hängen die Fahrzeuge aller Züge. */
export const zuggruppe = new Group();
