// Findet Bahnhöfe nach dem Namen, den Spielstände, Strecken und Bildschirme für sie haben.
import type { Lage, Netzbahnhof } from "../../zug/daten/netzdaten";
import { beiDatenwechsel } from "../../zug/daten/spieldaten";
import { bahnhoefe, istBahnhof } from "../../zug/netz/schluessel";
import { streckenAb } from "../../zug/netz/streckenab";

interface Verzeichnis {
  /** kleingeschrieben */
  ohneGrossKlein: ReadonlyMap<string, Netzbahnhof>;
  /** Anzeigename wie geschrieben -> Schlüssel */
  schluessel: ReadonlyMap<string, string>;
}

let verzeichnis: Verzeichnis | undefined;
beiDatenwechsel(() => {
  verzeichnis = undefined;
});

function holeVerzeichnis(): Verzeichnis {
  if (verzeichnis) return verzeichnis;
  const ohneGrossKlein = new Map<string, Netzbahnhof>();
  const schluessel = new Map<string, string>();
  const merke = (text: string, bahnhof: Netzbahnhof) => {
    const klein = text.toLowerCase();
    if (klein && !ohneGrossKlein.has(klein)) ohneGrossKlein.set(klein, bahnhof);
  };
  const eintraege = Object.entries(bahnhoefe);
  // Ein Schlüssel meint immer seinen eigenen Bahnhof, auch wenn ein anderer so heißt.
  for (const [ort, bahnhof] of eintraege) merke(ort, bahnhof);
  for (const [ort, bahnhof] of eintraege) {
    if (!bahnhof.name) continue;
    merke(bahnhof.name, bahnhof);
    if (!schluessel.has(bahnhof.name)) schluessel.set(bahnhof.name, ort);
  }
  for (const ort of Object.keys(bahnhoefe)) schluessel.set(ort, ort);
  verzeichnis = { ohneGrossKlein, schluessel };
  return verzeichnis;
}

function findeBahnhof(name: string): Netzbahnhof | undefined {
  if (istBahnhof(name)) return bahnhoefe[name];
  return holeVerzeichnis().ohneGrossKlein.get(name.toLowerCase());
}

export function bahnhofHoehe(name: string): number | undefined {
  return findeBahnhof(name)?.hoehe_m;
}

export function bahnhofLage(name: string): Lage | null {
  return findeBahnhof(name)?.lage ?? null;
}

/** Der Schlüssel zu einem Anzeigenamen; was keiner ist, bleibt, wie es ist. */
export function findeBahnhofSchluessel(name: string): string {
  return holeVerzeichnis().schluessel.get(name) ?? name;
}

/** Der erste Nachbar, der gefällt, sonst der erste überhaupt. */
export function nachbarBahnhof(
  bahnhof: string,
  freischaltungen: readonly string[],
  gefaellt: (nachbar: string) => boolean,
): string | undefined {
  const nachbarn = streckenAb(bahnhof, freischaltungen)
    .map(({ nach }) => nach)
    .filter(istBahnhof);
  return nachbarn.find(gefaellt) ?? nachbarn[0];
}
