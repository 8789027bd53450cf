// Wie der Zug weiterläuft, während sein Fahrer noch liest und dann bremst: mit den Bremsen, die er hat, auf den
// Steigungen, die wirklich vor ihm liegen. Bergab hält eine schwache Bremse erst spät oder gar nicht.
import { LOKFUEHRER_REAKTION_S, lokfuehrerFehler } from "../../zug/personal/personal.ts";
import { LUFT_CWA_STANDARD, rechneLuftwiderstand, rechneWiderstaende } from "../bewegung/widerstaende.ts";
import { ERDBESCHLEUNIGUNG, type Kontext } from "../kontext.ts";
import { FAHRWEISEN, type Fahrweise } from "../lokfuehrer/fahrweisen.ts";
import { rechneNeulingSchwankungKmh } from "../lokfuehrer/neuling.ts";
import { ersteKanteNach, holeStreckenlisten } from "../strecke/streckenlisten.ts";
import { type Bremskraefte, legeBremskraefte } from "./bremskraft.ts";
import { rechneBremsVerzug } from "./bremsvermoegen.ts";
import { holeBremsDaten } from "./bremswirkung.ts";

/** Je Sekunde, wo die Spitze ist, vom Zug aus gemessen, und wie schnell sie dort fährt. */
export interface Bremsaussicht {
  wegeM: readonly number[];
  tempiKmh: readonly number[];
}

/** So zieht ein Neuling den Hebel, wenn ihm niemand mehr sagt. */
const NEULING_BREMST = 0.6;
/** Bis der Hebel umgelegt ist und die Klötze der Lok anliegen */
const GREIFT_S = 2;
const HOECHSTENS_S = 900;
const STEHT_M_JE_S = 0.05;

/** Steigung unter der Mitte des Zugs, als Anteil; bergauf positiv. */
function steigungBei({ strecke }: Kontext, m: number): number {
  const { steigungenNachEnde } = holeStreckenlisten(strecke);
  const segment = steigungenNachEnde[ersteKanteNach(steigungenNachEnde, "end", m)];
  return segment && segment.start <= m ? (segment.params.slope ?? 0) : 0;
}

interface Bremsung {
  /** so lange ist noch nicht gebremst */
  liestS: number;
  /** und so lange dauert es danach, bis alle Bremsen greifen */
  greiftS: number;
  /** bis dahin ohne Gas und Bremse statt mit den Hebeln, wie sie liegen */
  rollt: boolean;
  /** Anteil der ganzen Bremskraft */
  bremse: number;
  /** rückwärts negativ */
  abMs: number;
  /** schneller wird der Zug bis dahin nicht, und stärker gebremst wird danach nicht */
  hoechstensMs: number;
  hoechstensMs2: number;
}

const UNBEGRENZT = { hoechstensMs: Number.POSITIVE_INFINITY, hoechstensMs2: Number.POSITIVE_INFINITY };

function rechneBremsung(kontext: Kontext, bremsung: Bremsung): Bremsaussicht {
  const { liestS, greiftS, rollt, bremse, abMs, hoechstensMs, hoechstensMs2 } = bremsung;
  const { zustand, lauf, eigenschaften: lok } = kontext;
  const { gesamtmasseKg: kg } = lauf;
  const daten = holeBremsDaten(kontext);
  const haftung = Math.max(0.001, lauf.adhaesionsmultiplikator);
  const { reibungN, losbrechN } = rechneWiderstaende(kontext);
  const kraefte: Bremskraefte = { lok: 0, wagen: 0 };
  const richtung = abMs < -STEHT_M_JE_S ? -1 : 1;
  // Was hinter dem geschlossenen Regler noch an Dampf ist, zieht nur einen Augenblick.
  const zugkraftN =
    rollt || zustand.zugGashebel === 0
      ? 0
      : Math.abs(lauf.angezeigteKraftN) * (richtung === zustand.fahrtrichtung ? 1 : -1);
  const haelt = rollt ? 0 : zustand.zugBremse;

  const wegeM = [0];
  let v = Math.abs(abMs);
  const tempiKmh = [v * 3.6];
  let wegM = 0;
  for (let s = 0; s < HOECHSTENS_S && (s < liestS || v > STEHT_M_JE_S); s++) {
    const bremst = s >= liestS;
    const anteil = Math.max(haelt, bremse * Math.min(1, Math.max(0, s - liestS + 1) / greiftS));
    legeBremskraefte(kraefte, lok, daten, v * 3.6, anteil, anteil, haftung, anteil);
    const steigung = richtung * steigungBei(kontext, zustand.streckePositionM + richtung * wegM);
    const luftN = rechneLuftwiderstand(v, lok.luft_cwa_m2 ?? LUFT_CWA_STANDARD, daten.wagenKg);
    const hemmtN = reibungN + (v === 0 ? losbrechN : 0) + luftN + kraefte.lok + kraefte.wagen;
    const ziehtN = (bremst ? 0 : zugkraftN) - kg * ERDBESCHLEUNIGUNG * steigung;
    const frei = Math.max(0, v + Math.max(-hoechstensMs2, (ziehtN - hemmtN) / kg));
    const neu = bremst ? frei : Math.min(frei, Math.max(v, hoechstensMs));
    wegM += (v + neu) / 2;
    v = neu;
    wegeM.push(wegM);
    tempiKmh.push(v * 3.6);
  }
  return { wegeM, tempiKmh };
}

function rechneVerzugS({ zustand, lauf, eigenschaften }: Kontext, tempoMs: number, geloest: boolean): number {
  return rechneBremsVerzug(zustand, eigenschaften, geloest ? { bremserWeg: [] } : lauf, Math.abs(tempoMs) * 3.6);
}

/**
 * `liestS` lang bleiben die Hebel, wie sie sind, oder der Zug `rollt` so lange ohne Gas und Bremse. Danach bremst der
 * Spieler, wie er es meist tut, oder `ganz`; liest er nichts mehr, bleibt es bei der Bremse, die schon angezogen ist.
 */
export function rechneBremsaussicht(kontext: Kontext, liestS: number, rollt = false, ganz = false): Bremsaussicht {
  const { zugBremse, zugGeschwindigkeitMs: abMs } = kontext.zustand;
  const haelt = rollt ? 0 : zugBremse;
  const wieUeblich = liestS > 0 ? Math.max(haelt, NEULING_BREMST) : haelt || NEULING_BREMST;
  const bremse = ganz ? 1 : wieUeblich;
  // Die Bremser der Wagen drehen nacheinander zu, im Mittel nach diesem Verzug.
  const greiftS = Math.max(GREIFT_S, 2 * rechneVerzugS(kontext, abMs, rollt));
  return rechneBremsung(kontext, { liestS, greiftS, rollt, bremse, abMs, ...UNBEGRENZT });
}

/**
 * So weit fährt der Zug noch, wenn sein Lokführer das Handrad in `liestS` auf null findet: Er liest es, pfeift den
 * Bremsern und hält, wie es seine Fahrweise ist. Mit `kmh`, als führe er schon so; rückwärts negativ. Ein ungeübter
 * fährt gerade dann vielleicht schneller, als das Rad steht.
 */
export function rechneAnhaltewegM(kontext: Kontext, fahrweise: Fahrweise, liestS: number, kmh?: number): number {
  const { zustand, lauf, eigenschaften } = kontext;
  const fehler = lokfuehrerFehler(zustand.personal.lokfuehrer);
  const sollKmh = kmh ?? lauf.fahrregler?.sollKmh ?? 0;
  const hoechstensMs = (Math.abs(sollKmh) + rechneNeulingSchwankungKmh(zustand, eigenschaften, sollKmh, fehler)) / 3.6;
  const abMs = kmh === undefined ? zustand.zugGeschwindigkeitMs : Math.sign(kmh) * hoechstensMs;
  const reaktionS = LOKFUEHRER_REAKTION_S * fehler;
  const bisS = Math.round(liestS + reaktionS + rechneVerzugS(kontext, abMs, kmh !== undefined));
  const bremsung = {
    greiftS: GREIFT_S,
    bremse: 1,
    abMs,
    hoechstensMs,
    hoechstensMs2: FAHRWEISEN[fahrweise].anhalten,
  };
  return kmh === undefined
    ? haltewegM(rechneBremsung(kontext, { ...bremsung, liestS: bisS, rollt: false }))
    : Math.abs(abMs) * bisS + haltewegM(rechneBremsung(kontext, { ...bremsung, liestS: 0, rollt: true }));
}

/** Bis dahin steht der Zug; unendlich, wenn diese Bremse ihn nicht hält. */
export function haltewegM({ wegeM, tempiKmh }: Bremsaussicht): number {
  return tempiKmh[tempiKmh.length - 1] > STEHT_M_JE_S * 3.6 ? Number.POSITIVE_INFINITY : wegeM[wegeM.length - 1];
}

/** Das höchste Tempo von dort an. */
export function hoechstesTempoAb({ wegeM, tempiKmh }: Bremsaussicht, abM: number): number {
  return tempiKmh.reduce((hoechstes, kmh, i) => (wegeM[i] >= abM ? Math.max(hoechstes, kmh) : hoechstes), 0);
}
