// Drei Laternen, die einzeln angezündet werden, langsam hell werden und dabei flackern.

type Spanne = readonly [von: number, bis: number];

/**
 * The cosines bound the light cone: the smaller one is the wider, outer angle.
 */
interface Lampenart {
  staerke: number;
  weiteM: number;
  cosAussen: number;
  cosInnen: number;
  /** Sekunden bis zum vollen Licht, bis zur nächsten Laterne und bis zum Erlöschen */
  hellS: Spanne;
  /**
   * [0, 0] means that all lamps switch together and without a first delay.
   */
  wegS: Spanne;
  ausS: Spanne;
  /** So weit darf eine Laterne unter dem vollen Licht bleiben. */
  ungleich: number;
  flackert: boolean;
}

// biome-ignore format: eine Tafel
const LAMPENARTEN = {
  oel:        { staerke: 0.12, weiteM: 12, cosAussen: 0.2,  cosInnen: 0.8,  hellS: [7, 11],    wegS: [4, 7], ausS: [1.2, 2],     ungleich: 0.25, flackert: true },
  petroleum:  { staerke: 0.4,  weiteM: 40, cosAussen: 0.82, cosInnen: 0.97, hellS: [5, 8],     wegS: [3, 6], ausS: [1, 1.6],     ungleich: 0.15, flackert: true },
  elektrisch: { staerke: 0.7,  weiteM: 75, cosAussen: 0.82, cosInnen: 0.97, hellS: [0.3, 0.4], wegS: [0, 0], ausS: [0.25, 0.35], ungleich: 0,    flackert: false },
} as const satisfies Record<string, Lampenart>;

const fuer = (art: Lampenart, loks: string) => loks.split(" ").map((lok) => [lok, art] as const);

/** Alle anderen brennen Petroleum. */
const LOK_LAMPEN = new Map([
  ...fuer(LAMPENARTEN.oel, "rocket patentee koechlin bayc1 limmat ec25 eb24 t2i badviia"),
  ...fuer(LAMPENARTEN.elektrisch, "btbde22 stes02 ice1"),
]);

export const lampenArtFuer = (lok: string): Lampenart => LOK_LAMPEN.get(lok) ?? LAMPENARTEN.petroleum;

interface Lampenstand {
  an: boolean;
  seitS: number;
  /** `ab`: so lange nach dem Schalten ist sie an der Reihe */
  lampen: { hell: number; voll: number; ab: number; hellS: number; ausS: number }[];
}

export const neuerLampenstand = (): Lampenstand => ({
  an: false,
  seitS: 0,
  lampen: Array.from({ length: 3 }, () => ({ hell: 0, voll: 1, ab: 0, hellS: 1, ausS: 1 })),
});

/**
 * Only deals out the plan; `stelleLampen` carries it out. Brightness stays as it is unless
 * `sofort` is set, so switching in mid-glow goes on from there.
 */
export function schalteLampen(
  stand: Lampenstand,
  an: boolean,
  art: Lampenart,
  sofort = false,
  zufall = Math.random,
): void {
  const aus = ([von, bis]: Spanne) => von + (bis - von) * zufall();
  stand.an = an;
  stand.seitS = 0;
  const offen = [...stand.lampen];
  // `ab` adds up over the lamps: for oil perhaps 0.8, then 5.8, then 11.3 s. It applies to putting
  // out as well.
  let ab = art.wegS[1] > 0 ? aus([0.4, 1.2]) : 0;
  while (offen.length > 0) {
    // Taking a random lamp out of the copy gives each its turn exactly once and leaves the order
    // in `stand` alone.
    const [lampe] = offen.splice(Math.floor(zufall() * offen.length), 1);
    Object.assign(lampe, { ab, hellS: aus(art.hellS), ausS: aus(art.ausS) });
    ab += aus(art.wegS);
    // Drawn only on lighting, so a lamp going out keeps its old value.
    if (an) lampe.voll = 1 - art.ungleich * zufall();
    if (sofort) lampe.hell = an ? lampe.voll : 0;
  }
}

const GLIMMEN = 0.12;
const GLIMMEN_S = 0.3;

export function stelleLampen(stand: Lampenstand, dt: number): void {
  stand.seitS += dt;
  for (let nr = 0; nr < stand.lampen.length; nr++) {
    const lampe = stand.lampen[nr];
    const { hell, voll, ab, hellS, ausS } = lampe;
    // Until its turn a lamp keeps its present brightness, lit or dark.
    if (stand.seitS < ab) continue;
    // Falls fast at first, then slower. The 0.25 keeps the rate above zero so that it truly
    // reaches 0: from 1 it takes ln 5 / 1.6, about 1.006 times `ausS`.
    if (!stand.an) lampe.hell = Math.max(0, hell - (((0.25 + hell) * 1.6) / ausS) * dt);
    else if (hell < voll) {
      const glimmt = GLIMMEN * voll;
      // First 0.3 s of glimmer up to 12 percent of `voll`, then a rise that slows down. The factor
      // 1.155 makes this second stretch last `hellS`, since ln 4 / (1.2 * 1.155) is almost 1.
      const jeS = hell < glimmt ? glimmt / GLIMMEN_S : ((0.4 * (voll - glimmt) + 1.2 * (voll - hell)) * 1.155) / hellS;
      lampe.hell = Math.min(voll, hell + jeS * dt);
    }
  }
}

export function lampenFlackern(stand: Lampenstand, nr: number, art: Lampenart, zeitS: number): number {
  const { hell } = stand.lampen[nr];
  // Only weak flames are restless: at 0.1 the swing is up to 22.5 percent, from 0.4 on there is
  // none.
  const unruhe = art.flackert ? Math.max(0, 1 - hell / 0.4) : 0;
  return hell * (1 + unruhe * 0.3 * Math.sin(23 * zeitS + 2.1 * nr) * Math.sin(7.3 * zeitS + nr));
}
