import type { Lokfarben } from "./anstrich/farbverweis.ts";
import type { Lokzeichnung } from "./lokzeichnung.ts";

/** Zeichnet ein Bauteil: Modell der sichtbaren Seite, Farbsatz, Grundstärke des Umrisses. */
export type Zeichner<Weitere extends unknown[] = []> = (
  m: Lokzeichnung,
  f: Lokfarben,
  w: number,
  ...weitere: Weitere
) => string;

/** Ein Zeichner für ein Bauteil, das nicht jedes Modell hat; fehlt es, bleibt das Bild leer. */
export function bauteil<Name extends keyof Lokzeichnung, Weitere extends unknown[] = []>(
  name: Name,
  zeichne: (
    teil: NonNullable<Lokzeichnung[Name]>,
    f: Lokfarben,
    w: number,
    m: Lokzeichnung,
    ...weitere: Weitere
  ) => string,
): Zeichner<Weitere> {
  return (m, f, w, ...weitere) => {
    const teil = m[name];
    return teil ? zeichne(teil, f, w, m, ...weitere) : "";
  };
}

export const kesselScheitel = ({ kessel }: Lokzeichnung) => (kessel ? kessel.my - kessel.r : 0);

export const rauchkammerScheitel = ({ kessel, rauch }: Lokzeichnung) => (kessel?.my ?? 0) - (rauch?.r ?? 0);

/** Darauf stehen Pfeife und Sicherheitsventile. */
export const stehkesselScheitel = (m: Lokzeichnung) => m.feuerbuechse?.oben ?? kesselScheitel(m);
