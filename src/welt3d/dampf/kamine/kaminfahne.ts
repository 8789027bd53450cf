// Die Fahne eines Kamins. Sie braucht kein Gedächtnis: Jeder Ballen folgt allein aus der Uhr.
import { type RauchSpriteListe, Scheibe } from "../bild/rauchsprites.ts";
import type { Umluft } from "../teilchen/austritt.ts";
import { KAMINRAUCH_ARTEN, kaminZufall } from "./kaminarten.ts";
import type { RauchenderKamin } from "./kaminwahl.ts";

export interface Kaminblick {
  uhr: number;
  deckung: number;
  fern: boolean;
  /** 1, wenn der Rauch vor dem Zug ausgespart wird */
  weg: number;
}

/** So lange braucht ein Ballen, bis der Wind ihn trägt. */
const ANLAUF_S = 1.6;
const VERWEHT_TON = 215;

/**
 * Refilled for each puff to spare memory, so a setze that kept the reference would end up with the
 * last puff only.
 */
const ballen = new Scheibe();

export function zeichneKaminfahne(
  sprites: Pick<RauchSpriteListe, "setze">,
  kamin: RauchenderKamin,
  { uhr, deckung, fern, weg }: Kaminblick,
  { windX, windZ, windMs }: Umluft,
): void {
  const { kopf, achse, spur } = kamin;
  const art = KAMINRAUCH_ARTEN[kopf.art];
  // Wind presses the plume down: calm air gives 1, 6 m/s gives 0.6 + 0.4 / 2 = 0.8, and it never
  // falls to 0.6.
  const gedrueckt = 0.6 + 0.4 / (1 + windMs / 6);
  const pendeln = 0.28 + 0.2 * Math.min(1, windMs / 6);
  const dichte = deckung * kopf.staerke * art.deck * (fern ? 1.2 : 1);
  const juengster = Math.floor(uhr / art.taktS);
  ballen.unten = kopf.y;
  ballen.weg = weg;
  // Turns wind and lift into a direction for the puff. Both kinds have some lift, so the divisor
  // isn't 0 even in calm air.
  const drift = Math.sqrt(windMs * windMs + art.auftriebMs * art.auftriebMs);
  ballen.rx = windX / drift;
  ballen.ry = art.auftriebMs / drift;
  ballen.rz = windZ / drift;
  let station = 0;
  for (let takt = juengster - Math.ceil(art.lebenS / art.taktS); takt <= juengster; takt++) {
    // Going by the puff's own number drops the same ones in each frame, so nothing flickers.
    // Higher density and a larger radius make up for the gaps.
    if (fern && takt & 1) continue;
    const alter = uhr - takt * art.taktS;
    // Drawn from place and puff number, so a puff keeps its size and lifetime from frame to frame.
    const wurf = kaminZufall(kopf.hx, takt, 1 + 3 * kopf.nr);
    const gelebt = alter / (art.lebenS * (0.7 + 0.4 * wurf) * (0.75 + 0.25 * kopf.staerke));
    if (gelebt < 0 || gelebt >= 1) continue;
    const a = dichte * Math.min(1, alter / 0.5) * (1 - gelebt ** 1.4);
    if (a < 0.01) continue;
    const hub = (art.hubM * (1 - Math.exp(-alter / art.hubS)) + art.auftriebMs * alter) * gedrueckt;
    // Distance in seconds of full wind, since a puff picks up speed gradually: at 1.6 s old it has
    // covered only about 0.59 s worth.
    const imWindS = alter - ANLAUF_S * (1 - Math.exp(-alter / ANLAUF_S));
    const weite = kopf.b / 2 + art.aufweitung * hub + 0.03 * windMs * imWindS;
    const welle = pendeln * Math.sin(((hub - art.welleMs * uhr) / art.welleM) * 6.28 + kopf.phase);
    const seitlich = weite * (welle + (kaminZufall(kopf.hz, takt, 2 + 3 * kopf.nr) - 0.5) * 0.5);
    ballen.r = weite * (0.85 + 0.3 * wurf) * (fern ? 1.3 : 1);
    ballen.ton = Math.min(255, kopf.ton + (VERWEHT_TON - kopf.ton) * 0.6 * gelebt) / 255;
    // Finds where the chimney stood when the puff left it. station only moves forward, so spur
    // must be sorted by takt, as the loop is. Puffs newer than the whole trail start at the
    // chimney's present place.
    while (station < spur.length && spur[station].takt < takt) station++;
    const fuss = station < spur.length ? spur[station] : kamin;
    ballen.x = fuss.x + windX * imWindS + achse.x * seitlich;
    ballen.y = kopf.y + hub + 0.15 * ballen.r;
    ballen.z = fuss.z + windZ * imWindS + achse.z * seitlich;
    // Im Wind lägen die Ballen sonst wie Perlen hintereinander.
    ballen.zugabe = Math.min(3 * ballen.r, windMs * art.taktS * (imWindS / (alter + 0.01)));
    // A stretched puff spreads its smoke over more area and gets thinner: with r = 1 and zugabe =
    // 3 the opacity is halved.
    ballen.a = a * Math.sqrt(ballen.r / (ballen.r + ballen.zugabe));
    sprites.setze(ballen);
  }
}
