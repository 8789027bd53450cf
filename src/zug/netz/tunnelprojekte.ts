/**
 * Holds the fixed catalogue of new lines a player can order, with display texts, price, optional
 * building hours and an optional prerequisite. Each key has to equal the variante of its Abschnitt
 * in the network data, because that shared name is what links a price to a track. An erstNach is
 * itself a key of this table: loetschberg_basis waits for loetschberg_berg. Its type is a plain
 * string, so the compiler misses a misspelt one, and varianten.test.ts checks it instead.
 */
export interface Tunnelprojekt {
  titel: string;
  text: string;
  /**
   * Covers this project alone: loetschberg_basis lists 200000, while the 240000 of the
   * loetschberg_berg it depends on stand in that entry.
   */
  preisEuro: number;
  /** So lange dauert der Bau, wenn alles Material da ist. */
  bauStunden?: number;
  /** Neubau, der vorher offen sein muss. */
  erstNach?: string;
}

/** Neubauten, die ein Spieler in Auftrag geben kann, nach dem Namen in den Netzdaten. */
export const TUNNELPROJEKTE: Readonly<Record<string, Tunnelprojekt>> = {
  adlertunnel: {
    titel: "Adlertunnel",
    text: "Ein Tunnel unter dem Adlerberg verbindet Muttenz mit Liestal und lässt Pratteln links liegen.",
    preisEuro: 15000,
  },
  zuerichberg: {
    titel: "Zürichbergtunnel",
    text: "Durch den Zürichberg führt die Bahn geradewegs aus der Stadt ins Glatttal.",
    preisEuro: 15000,
  },
  heitersberg: {
    titel: "Heitersberglinie",
    text: "Die neue Linie durch den Heitersberg erspart den Zügen zwischen Aarau und Zürich den Bogen über Baden.",
    preisEuro: 60000,
  },
  hauenstein_basis: {
    titel: "Hauenstein-Basistunnel",
    text: "Tief unter dem alten Scheiteltunnel durchquert die Bahn den Hauenstein ohne steile Rampen.",
    preisEuro: 70000,
    bauStunden: 8,
  },
  ceneri_basis: {
    titel: "Ceneri-Basistunnel",
    text: "Ein flacher Tunnel ersetzt zwischen Bellinzona und Lugano die Steigung über den Monte Ceneri.",
    preisEuro: 90000,
    bauStunden: 15,
  },
  loetschberg_berg: {
    titel: "Lötschbergbahn",
    text: "Die Bergstrecke von Frutigen über Kandersteg nach Brig öffnet Bern den Weg zum Simplon.",
    preisEuro: 240000,
    bauStunden: 15,
  },
  loetschberg_basis: {
    titel: "Lötschberg-Basistunnel",
    text: "Unter der Bergstrecke führt ein langer flacher Tunnel vom Kandertal ins Wallis.",
    preisEuro: 200000,
    bauStunden: 35,
    erstNach: "loetschberg_berg",
  },
  greina: {
    titel: "Greinabahn",
    text: "Unter der Greina hindurch bekommt Graubünden seine eigene Bahn ins Tessin.",
    preisEuro: 250000,
    bauStunden: 44,
  },
  gotthard_basis: {
    titel: "Gotthard-Basistunnel",
    text: "Der längste Tunnel der Welt unterfährt den Gotthard und erspart jedem Zug die Rampen mit ihren Kehren.",
    preisEuro: 420000,
    bauStunden: 57,
  },
};
