// Der Kran setzt die beiden Masten einer Stelle: holen, heben, schwenken, absenken, lösen. Alles folgt aus der Zeit.

import { Vector3 } from "three";
import { glatt } from "../../welt/glatt.ts";
import { KRAN_MAST_S, KRAN_SCHRITTE } from "../../zug/bau/elektrobau.ts";
import { begrenze } from "../../zug/grund/zahlen.ts";
import { rampe, schrittBei } from "./bewegung.ts";
import type { Arbeiterfigur } from "./haltungen.ts";
import {
  AUSLEGER_FLACH,
  bewegeKran,
  bewegeKranIn,
  hakenhoehe,
  type Kranmass,
  type Kranstellung,
  kranDauer,
  kranspitze,
  kranZiel,
  SEIL_KURZ_M,
  SEIL_ZIELT_M,
  spitzenhoehe,
  zwischenStellungen,
} from "./kranantrieb.ts";
import {
  arbeitendeLeute,
  heimkehrendeLeute,
  type Kranplatz,
  type Kranschritt,
  MASTWAGEN_BODEN_M,
  ruhendeLeute,
} from "./kranleute.ts";
import { pendelausschlag } from "./pendel.ts";
import type { Bodenhoehe } from "./wege.ts";

export const MAST_M = 7.65;
const KETTE_M = 0.4;
const LAGER_M = MASTWAGEN_BODEN_M + 0.75;
const LOESEN_M = 1.5;
const SCHWEBT_M = 0.7;
const SCHWENKT_S = 5.6;
const HEIM_S = 4.5;
const OBEN = new Vector3(0, 1, 0);

/**
 * Adds up the lengths of the steps before the named one, which gives the second at which it begins
 * within a mast's turn.
 */
const beginnVon = (name: Kranschritt["name"]) =>
  KRAN_SCHRITTE.slice(
    0,
    KRAN_SCHRITTE.findIndex((schritt) => schritt.name === name),
  ).reduce((summe, { s }) => summe + s, 0);
const [HEBEN_AB, SCHWENKEN_AB, ABSENKEN_AB] = (["heben", "schwenken", "absenken"] as const).map(beginnVon);

interface Mast {
  kopf: Vector3;
  fuss: Vector3;
}

/** Alles im Rahmen des Kranwagens. */
export interface Kranszene {
  dreh: number;
  aus: number;
  haken: Vector3;
  spitze: Vector3;
  bock: Vector3;
  /** in den Händen des Krans */
  mast: Mast | null;
  /** Fundamente, auf denen schon einer steht */
  stehend: Vector3[];
  kette: [Vector3, Vector3] | null;
  leute: Arbeiterfigur[];
}

const hoeher = (punkt: Vector3, m: number) => punkt.clone().addScaledVector(OBEN, m);
/**
 * A positive value lets rope out, a negative one takes it in, down to SEIL_KURZ_M at the shortest.
 */
const mitSeil = (stellung: Kranstellung, mehr: number) => ({
  ...stellung,
  seil: Math.max(SEIL_KURZ_M, stellung.seil + mehr),
});

/**
 * The bare crane without mast, chain or men, which the callers fill in. The trestle counts from
 * the slewing ring and turns with it; hoeher hands back a clone, so turning it leaves the crane's
 * measurements untouched.
 */
function szeneVon(m: Kranmass, stellung: Kranstellung): Kranszene {
  const { dreh, aus, seil } = stellung;
  const spitze = kranspitze(m, stellung);
  const bock = hoeher(m.bock, m.drehY).applyAxisAngle(OBEN, dreh);
  return { dreh, aus, spitze, haken: hoeher(spitze, -seil), bock, mast: null, stehend: [], kette: null, leute: [] };
}

/**
 * Plays the turn of one mast. The fixed stances for fetching and lifting are worked out once; each
 * scene then follows from the time alone, with nothing remembered between calls. Where one step
 * ends the next must begin, or crane and mast would jump.
 */
class Kranspiel {
  private readonly holen: Kranstellung;
  private readonly gehoben: Kranstellung;
  /** vom Haken bis zum Kopf des Mastes */
  private readonly gehaenge: number;

  constructor(
    private readonly m: Kranmass,
    private readonly platz: Kranplatz,
  ) {
    const { lagerkopf, l } = platz;
    this.gehaenge = m.haken + KETTE_M;
    const darueber = kranZiel(m, hoeher(lagerkopf, 3));
    // The height of 3 m only serves to find slewing and boom angle. The rope is then set so that
    // the hook hangs at LAGER_M + 0.45 + m.haken, which puts the head end of the chain 0.05 m
    // above the resting mast.
    this.holen = mitSeil(darueber, hakenhoehe(m, darueber) - (LAGER_M + 0.45 + m.haken));
    // Here the mast hangs upright over the middle of its resting place, its foot 0.9 m above the
    // bed.
    this.gehoben = this.ueber(new Vector3(lagerkopf.x - (l * MAST_M) / 2, LAGER_M, 0), 0.9);
  }

  /**
   * The hook has to be higher than the foot by the clearance, the mast and everything between hook
   * and mast head.
   */
  private ueber(fuss: Vector3, luft: number): Kranstellung {
    return kranZiel(this.m, hoeher(fuss, luft + MAST_M + this.gehaenge));
  }

  /**
   * Same stance as hovering, with just as much more rope as there was clearance, so the foot comes
   * down on the target.
   */
  abgesetzt = (ziel: Vector3): Kranstellung => mitSeil(this.ueber(ziel, SCHWEBT_M), SCHWEBT_M);

  /** Der Kopf hebt sich, der Fuß rutscht auf dem Wagen nach, bis der Mast frei hängt. */
  private mastUnter(kopf: Vector3): Mast {
    const hoch = kopf.y - LAGER_M;
    // Once the head is a full mast length above the bed, the foot has left it and hangs straight
    // below.
    if (hoch >= MAST_M) return { kopf, fuss: hoeher(kopf, -MAST_M) };
    // The foot stays on the bed, and Pythagoras gives its distance from the head: at 4.59 m height
    // it is 6.12 m for a mast of 7.65 m. Lying flat it is the whole length, upright it is zero.
    return { kopf, fuss: new Vector3(kopf.x - this.platz.l * Math.sqrt(MAST_M ** 2 - hoch ** 2), LAGER_M, kopf.z) };
  }

  private zumWagen(start: Kranstellung, t: number, dauer: number): Kranstellung {
    const { m } = this;
    // The hook is first pulled up to 4 m plus its own height, as far as the rope allows, before
    // the crane turns. If it already hangs higher, this leg drops out.
    const frei = mitSeil(start, Math.min(0, hakenhoehe(m, start) - 4 - m.haken));
    const anheben = kranDauer(m, start, frei);
    // Both legs have to be done 0.3 s before the step ends. If they need 8 s and the step has 5.3
    // s, the clock runs 1.6 times as fast; it is never slowed down.
    const zeit = t * Math.max(1, (anheben + kranDauer(m, frei, this.holen)) / (dauer - 0.3));
    return zeit < anheben ? bewegeKran(m, start, frei, zeit) : bewegeKran(m, frei, this.holen, zeit - anheben);
  }

  /**
   * Up to q 0.85 the mast is raised on its foot, then it is lifted clear. The sine lets the head
   * rise ever more slowly towards upright; at an even pace the foot would shoot in at the end.
   * Both branches meet at exactly MAST_M, so the head does not jump.
   */
  private heben(t: number): Kranstellung {
    const { m, holen, gehoben, gehaenge } = this;
    const q = rampe(t, 2.2);
    // Heights of the mast head above the bed, about 0.05 m at the start and 0.9 + 7.65 = 8.55 m at
    // the end, as long as boom and rope limits don't interfere.
    const [anfang, ende] = [holen, gehoben].map((stellung) => hakenhoehe(m, stellung) - gehaenge - LAGER_M);
    const kopf =
      q < 0.85
        ? anfang + (MAST_M - anfang) * Math.sin(((Math.PI / 2) * q) / 0.85)
        : MAST_M + ((ende - MAST_M) * (q - 0.85)) / 0.15;
    const stellung = zwischenStellungen(holen, gehoben, q);
    // The rope follows from the wanted head height and not from the blend of the two stances,
    // because the tip of the boom moves as well.
    return { ...stellung, seil: Math.max(SEIL_ZIELT_M, spitzenhoehe(m, stellung.aus) - LAGER_M - kopf - gehaenge) };
  }

  /** Schwenken und Absenken; `t` zählt ab dem Schwenken. */
  private schwebend(ziel: Vector3, t: number): Kranszene {
    const { m, gehoben, gehaenge } = this;
    const darueber = this.ueber(ziel, SCHWEBT_M);
    // Seconds since lowering began, negative while the crane still swings round.
    const gesenkt = (zeit: number) => zeit - (ABSENKEN_AB - SCHWENKEN_AB);
    const stellungBei = (zeit: number) =>
      gesenkt(zeit) < 0
        ? bewegeKranIn(m, gehoben, darueber, zeit, SCHWENKT_S, undefined, true)
        : mitSeil(darueber, SCHWEBT_M * rampe(gesenkt(zeit), 1, 1));
    // The swing needs the tip at other moments too, so it gets the whole course as a function. The
    // pendulum reaches down to the middle of the mast.
    const lageBei = (zeit: number) => {
      const stellung = stellungBei(zeit);
      const daempfung = 0.8 + 0.2 * begrenze(gesenkt(zeit));
      return { spitze: kranspitze(m, stellung), laenge: stellung.seil + gehaenge + MAST_M / 2, daempfung };
    };
    const stellung = stellungBei(t);
    const szene = szeneVon(m, stellung);
    // The swing is taken back during lowering, since the next step stands the mast plumb on its
    // foundation.
    const ausschlag = pendelausschlag(lageBei, t).multiplyScalar(1 - glatt(0, 1, gesenkt(t)));
    // The deflection and the pendulum length together give the direction of the rope. Hook, chain,
    // head and foot all lie on this one line, so the mast keeps its length however far it swings.
    const hinab = ausschlag.setY(-lageBei(t).laenge).normalize();
    const amSeil = (weg: number) => szene.spitze.clone().addScaledVector(hinab, stellung.seil + weg);
    const mast = { kopf: amSeil(gehaenge), fuss: amSeil(gehaenge + MAST_M) };
    return { ...szene, haken: amSeil(0), mast, kette: [amSeil(m.haken), mast.kopf] };
  }

  /** Der Mast, wie er auf dem Wagen liegt oder auf dem Fundament steht, solange er nicht hängt. */
  szene(start: Kranstellung, ziel: Vector3, schritt: Kranschritt, t: number): Kranszene & { mast: Mast } {
    const { m } = this;
    const imSchritt = t - schritt.ab;
    const mit = (stellung: Kranstellung, mast: Mast, angekettet: boolean) => {
      const szene = szeneVon(m, stellung);
      if (angekettet) szene.kette = [hoeher(szene.haken, -m.haken), mast.kopf];
      return { ...szene, mast };
    };
    // The head rests at LAGER_M, so mastUnter lays the mast flat, its foot a full length away.
    const liegt = this.mastUnter(this.platz.lagerkopf);
    const steht = { fuss: ziel, kopf: hoeher(ziel, MAST_M) };
    switch (schritt.name) {
      case "zumWagen":
        return mit(this.zumWagen(start, imSchritt, schritt.dauer), liegt, false);
      case "anschlagen":
        // The chain only shows after the first three tenths of the step, while the man is still
        // fastening it before that.
        return mit(this.holen, liegt, schritt.u >= 0.3);
      case "heben": {
        const stellung = this.heben(imSchritt);
        return mit(stellung, this.mastUnter(hoeher(kranspitze(m, stellung), -stellung.seil - this.gehaenge)), true);
      }
      case "schwenken":
      case "absenken":
        // Both steps share one clock that starts with the swing, so the pendulum carries on into
        // the lowering without a break.
        return this.schwebend(ziel, t - SCHWENKEN_AB) as Kranszene & { mast: Mast };
      case "verschrauben":
        return mit(this.abgesetzt(ziel), steht, true);
      case "loesen":
        // The hook ends 1.5 m higher, which is the very stance from which kranAblauf starts the
        // next mast or the way home.
        return mit(mitSeil(this.abgesetzt(ziel), -LOESEN_M * rampe(imSchritt, 0.6)), steht, false);
    }
  }
}

/** `t`: Sekunden an dieser Stelle; `ziele`: die Oberseiten ihrer beiden Fundamente. Ohne eines von beiden ruht der Kran. */
export function kranAblauf(
  m: Kranmass,
  t: number | null,
  vorn: boolean,
  ziele: readonly Vector3[] | null,
  boden: Bodenhoehe,
  kranwagenM: number,
  mastwagenM: number,
): Kranszene {
  const l = vorn ? 1 : -1;
  // The mast lies centred on the neighbouring wagon with its head at the far end. With wagons of
  // 8.5 m and 7 m that is (8.5 + 7 + 7.65) / 2 = 11.575 m from the middle of the crane wagon.
  const lagerkopf = new Vector3((l * (kranwagenM + mastwagenM + MAST_M)) / 2, LAGER_M, 0);
  const platz: Kranplatz = { l, deckX: -l * (kranwagenM / 2 - 0.9), deckY: m.deckY, lagerkopf, boden };
  const ruhe = { dreh: vorn ? 0 : Math.PI, aus: AUSLEGER_FLACH, seil: SEIL_KURZ_M };
  if (t === null || !ziele) return { ...szeneVon(m, ruhe), leute: ruhendeLeute(platz) };

  const spiel = new Kranspiel(m, platz);
  // Number of finished masts, held between 0 and 2. After the second, seit simply runs on and
  // times the way home.
  const gesetzt = Math.min(2, Math.max(0, Math.floor(t / KRAN_MAST_S)));
  const seit = t - gesetzt * KRAN_MAST_S;
  const stehend = ziele.slice(0, gesetzt);
  const voriges = stehend.at(-1);
  const start = voriges ? mitSeil(spiel.abgesetzt(voriges), -LOESEN_M) : ruhe;
  if (gesetzt === 2) {
    const heim = bewegeKranIn(m, start, ruhe, seit, HEIM_S);
    return { ...szeneVon(m, heim), stehend, leute: heimkehrendeLeute(platz, ziele[1], seit) };
  }
  const ziel = ziele[gesetzt];
  const schritt = schrittBei(KRAN_SCHRITTE, seit);
  const szene = spiel.szene(start, ziel, schritt, seit);
  const { mast, spitze } = szene;
  const leute = arbeitendeLeute(platz, { schritt, t: seit, hebenAb: HEBEN_AB, ziel, voriges, mast, spitze });
  // While the hook comes off, the mast already counts as standing; leaving it in the scene as well
  // would show it twice.
  return schritt.name === "loesen"
    ? { ...szene, mast: null, stehend: [...stehend, ziel], leute }
    : { ...szene, stehend, leute };
}
