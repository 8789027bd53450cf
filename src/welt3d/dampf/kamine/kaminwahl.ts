// Welche Kamine rauchen: die nächsten, so viele das Gerät verträgt.
import { GESPIEGELT } from "../../../welt/kachel/kacheldaten.ts";
import { KACHEL_M } from "../../../zeichnen/natur/landschaft/weltmasse.ts";
import { FERNER_SCHLOT_M, HAUSKAMIN, HAUSKAMIN_M, KAMINRAUCH_ARTEN, SCHLOT } from "./kaminarten.ts";
import { type Kaminkachel, type Kaminkopf, kaminKoepfe } from "./kaminkoepfe.ts";

interface Waagrecht {
  x: number;
  z: number;
}

export interface RauchenderKamin extends Waagrecht {
  kopf: Kaminkopf;
  achse: Waagrecht;
  /** wie weit er eingeblendet ist, und wohin das geht */
  w: number;
  ziel: 0 | 1;
  /** Bis zu diesem Takt kamen die Ballen noch von dort. */
  spur: (Waagrecht & { takt: number })[];
}

export interface Kaminlage {
  auge: Waagrecht;
  /** waagrechte Achse der Tafeln, und ob sie stattdessen ihrem eigenen Winkel folgen */
  achse: Waagrecht;
  gedreht: boolean;
  reichweiteM: number;
  tag: boolean;
  anteil: number;
  /** Scheiben für alle zusammen */
  budget: number;
  uhr: number;
}

/**
 * 50 m beyond the distance at which house smoke becomes visible, so a newcomer can fade in before
 * anyone sees it.
 */
const HAUSKAMIN_WAHL_M = HAUSKAMIN_M.weg + 50;
/** Wer schon raucht, gilt als näher und flackert an der Grenze nicht. */
const BESTAND = 0.9;

/**
 * Price of one plume in discs; a distant stack costs half of a near one.
 */
const kosten = (art: number, weite: number) => (art === HAUSKAMIN ? 13 : weite > FERNER_SCHLOT_M ? 28 : 56);

/**
 * Returns a fresh object each time, because the axis in lage may be a live value that turns with
 * the camera, while the chimney keeps its own.
 */
function achseVon({ dreh }: Kaminkopf, { achse, gedreht }: Kaminlage): Waagrecht {
  if (dreh === GESPIEGELT) return { x: -achse.x, z: -achse.z };
  if (!gedreht || dreh >= 50) return { x: achse.x, z: achse.z };
  const [x, z] = [Math.cos(dreh), Math.sin(dreh)];
  // An angle and its opposite describe the same board, so the one on the camera axis's side is
  // taken: half a turn against the axis (1, 0) gives (1, 0) again.
  return x * achse.x + z * achse.z < 0 ? { x: -x, z: -z } : { x, z };
}

type Kamine = ReadonlyMap<string, RauchenderKamin>;

function bewerber(art: number, kacheln: readonly Kaminkachel[], lage: Kaminlage, bisher: Kamine | undefined) {
  const { auge } = lage;
  const bisM = art === SCHLOT ? lage.reichweiteM : Math.min(lage.reichweiteM, HAUSKAMIN_WAHL_M);
  const liste: { kopf: Kaminkopf; weite: number }[] = [];
  for (const kachel of kacheln) {
    // Rough sieve by tile centre; the extra 300 m keep tiles whose near edge still reaches into
    // range.
    if (Math.hypot((kachel.i + 0.5) * KACHEL_M - auge.x, (kachel.j + 0.5) * KACHEL_M - auge.z) > bisM + 300) continue;
    for (const { koepfe } of kaminKoepfe(kachel)) {
      for (const kopf of koepfe[art]) {
        // While a head keeps its wurf, a rising share only adds houses and puts none out.
        const brennt = art === SCHLOT ? lage.tag || !kopf.nachtKalt : kopf.wurf < lage.anteil;
        if (!brennt || kopf.staerke === 0) continue;
        const weite = Math.hypot(kopf.hx - auge.x, kopf.hz - auge.z);
        // The range is tested with the true distance, the bonus affects only the order: a smoker
        // at 100 m counts as 90 and beats a newcomer at 95.
        if (weite <= bisM) liste.push({ kopf, weite: bisher?.has(kopf.schl) ? BESTAND * weite : weite });
      }
    }
  }
  return liste.sort((a, b) => a.weite - b.weite);
}

function stelle(kopf: Kaminkopf, lage: Kaminlage, bisher: Kamine | undefined): RauchenderKamin {
  const achse = achseVon(kopf, lage);
  const x = kopf.hx + achse.x * kopf.seitlich;
  const z = kopf.hz + achse.z * kopf.seitlich;
  const kamin = bisher?.get(kopf.schl);
  // A newcomer starts invisible if there was an earlier choice, otherwise at full strength.
  if (!kamin) return { kopf, achse, x, z, w: bisher ? 0 : 1, ziel: 1, spur: [] };
  // Shifts up to 5 cm are ignored. For larger ones the old place is noted with the current beat,
  // and entries older than a puff's lifetime are dropped, so the trail stays short.
  if (Math.abs(x - kamin.x) + Math.abs(z - kamin.z) > 0.05) {
    const { taktS, lebenS } = KAMINRAUCH_ARTEN[kopf.art];
    const takt = Math.floor(lage.uhr / taktS);
    kamin.spur = kamin.spur.filter((ort) => ort.takt >= takt - Math.ceil(lebenS / taktS));
    kamin.spur.push({ takt, x: kamin.x, z: kamin.z });
  }
  // The existing object is updated, so w and the trail survive; one that was fading out turns
  // round from where it is.
  return Object.assign(kamin, { kopf, achse, x, z, ziel: 1 });
}

/** Ohne `bisher` rauchen alle sofort. */
export function waehleKamine(kacheln: readonly Kaminkachel[], lage: Kaminlage, bisher?: Kamine): Kamine {
  const kamine = new Map<string, RauchenderKamin>();
  let { budget } = lage;
  // Stacks come first, houses share what is left.
  for (const art of [SCHLOT, HAUSKAMIN]) {
    for (const { kopf, weite } of bewerber(art, kacheln, lage, bisher)) {
      // The first one too dear ends its kind, so nobody farther away overtakes it. With 50 left, a
      // near stack at 56 gets nothing, but three houses at 13 still fit.
      if (kosten(art, weite) > budget) break;
      budget -= kosten(art, weite);
      kamine.set(kopf.schl, stelle(kopf, lage, bisher));
    }
  }
  // Whoever lost the place stays on until faded out, without being charged to the budget.
  for (const [schl, kamin] of bisher ?? []) {
    if (kamine.has(schl) || kamin.w <= 0) continue;
    kamin.ziel = 0;
    kamine.set(schl, kamin);
  }
  return kamine;
}
