// Baut der Spieler eine Linie, ändert sich die Landschaft nur an ihrem Gleis. Alles andere bleibt stehen.
import type { Projektion } from "../../welt/gegend/projektion.ts";
import { trifft } from "../../welt/gleis/boegen.ts";
import type { Kasten } from "../../welt/welttypen.ts";
import { spieldaten } from "../../zug/daten/spieldaten.ts";
import { abschnitte, datenSchluessel } from "../../zug/netz/netz.ts";
import { gelegteNeubauten } from "../../zug/netz/varianten.ts";

export interface Gleiswechsel {
  /** Abschnitte, deren Gleis dazukam oder verschwand */
  keys: ReadonlySet<string>;
  /** Ob ihr Gleis dem Kasten so nahe kommt. */
  nah(kasten: Kasten, randM: number): boolean;
  /** Wo auch das Land selbst anders liegt */
  gelaende?: Kasten;
}

/** Beide Listen sind Weltschlüssel; undefined, wenn mit ihnen dasselbe Gleis liegt. */
export function vergleicheNeubauten(
  vorher: readonly string[],
  jetzt: readonly string[],
  zuLage: Projektion,
): Gleiswechsel | undefined {
  const [alte, neue] = [vorher, jetzt].map(gelegteNeubauten);
  const keys = abschnitte
    .filter(({ variante }) => variante && alte.has(variante) !== neue.has(variante))
    .map(datenSchluessel);
  if (keys.length === 0) return undefined;
  const kaesten = keys.flatMap((key) => {
    const punkte = (spieldaten.verlaufDaten.abschnitte[key] ?? []).map(([laenge, breite]) => zuLage(laenge, breite));
    return punkte.slice(1).map(([x, z], k): Kasten => {
      const [vx, vz] = punkte[k];
      return [Math.min(x, vx), Math.min(z, vz), Math.max(x, vx), Math.max(z, vz)];
    });
  });
  return {
    keys: new Set(keys),
    nah: ([x0, z0, x1, z1], r) => kaesten.some((kasten) => trifft(kasten, x0 - r, z0 - r, x1 + r, z1 + r)),
  };
}
