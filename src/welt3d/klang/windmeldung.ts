// Was das Spiel für sein Windgeräusch wissen muss: woher es im Bild weht und welcher Wald den Hörer umgibt.
import type { Gegend } from "../../welt/gegend/gegend.ts";
import type { Windmeldung3d } from "../../zug/welt3dNachrichten.ts";

const UMKREIS_M = 50;
/** Wie sehr eine Landklasse rauscht: Wald und lichter Wald. */
const WALDGEWICHT: Readonly<Record<number, number>> = { 2: 1, 3: 0.7 };

type Laubprobe = Pick<Windmeldung3d, "laub" | "nadel" | "kahl">;
export const KEIN_LAUB: Laubprobe = { laub: 0, nadel: 0, kahl: 0 };

interface Waldkunde extends Pick<Gegend, "klasse" | "hoehe"> {
  nadelAnteil(x: number, z: number, hoehe: number): number;
}

/** `belaubt`: wie viel Laub die Bäume heute tragen. Hoch über den Wipfeln wird es still. */
export function messeLaub(
  { x, y, z }: { x: number; y: number; z: number },
  wald: Waldkunde,
  belaubt: number,
): Laubprobe {
  let summe = WALDGEWICHT[wald.klasse(x, z)] ?? 0;
  for (let j = 0; j < 8; j++) {
    summe += WALDGEWICHT[wald.klasse(x + UMKREIS_M * Math.cos(j * 0.785), z + UMKREIS_M * Math.sin(j * 0.785))] ?? 0;
  }
  const grund = wald.hoehe(x, z);
  const dichte = ((summe / 9) * 40) / (40 + Math.max(0, y - grund - 20));
  if (!(dichte > 0.005)) return KEIN_LAUB;
  const nadelig = wald.nadelAnteil(x, z, grund);
  const laubwald = dichte * (1 - nadelig);
  return { laub: laubwald * belaubt, nadel: dichte * nadelig, kahl: laubwald * (1 - belaubt) };
}

/** Der Wind gegen die rechte Achse des Bildes, und der Kurs des Gleises. */
export function windImBild(
  windR: number,
  { rx, rz }: { rx: number; rz: number },
  { tx, tz }: { tx: number; tz: number },
): Pick<Windmeldung3d, "rechts" | "vor" | "kurs"> {
  const [wx, wz] = [Math.cos(windR), -Math.sin(windR)];
  return { rechts: wx * rx + wz * rz, vor: wx * rz - wz * rx, kurs: (Math.atan2(tx, -tz) * 180) / Math.PI };
}
