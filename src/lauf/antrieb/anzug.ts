// Wie viel Gas ein Zug zum Anfahren braucht und wie viel die Schiene trägt, ehe die Räder durchdrehen.
import { anlassStufen } from "../../zug/lok/elektro.ts";
import { LUFT_CWA_STANDARD, rechneLuftwiderstand, rechneWiderstaende } from "../bewegung/widerstaende.ts";
import { ERDBESCHLEUNIGUNG, type Kontext } from "../kontext.ts";
import { rechneHaftkraftMitSandN } from "./haftung.ts";
import { KURBEL_SPITZENFAKTOR } from "./kurbel.ts";
import { rechneZugkraftVorschau } from "./zugkraft.ts";

/** Was Schiene und Steigung beim Anfahren verlangen. */
export interface Anzug {
  /** Bis zu so viel Gas greifen die Räder. */
  griffigProzent: number;
  /** So viel braucht der Zug, damit er schneller wird; mehr als 100, wenn es nicht reicht. */
  noetigProzent: number;
  /** wohin er ohne Gas und Bremse von selbst anrollt */
  rollt: -1 | 0 | 1;
  /** So viel hält den Zug auf, wenn er schon rollt. */
  gegenN: number;
  /** und so viel, bis er aus dem Stand schneller wird */
  hemmtN: number;
  /** Mehr, als die Schiene trägt, brauchte es, um hier weiterzukommen. */
  zuGlatt: boolean;
}

const STEHT_M_JE_S = 0.05;
/** So rasch wird ein Zug schneller, dem genug Gas gegeben ist. */
const SPUERBAR_MS2 = 0.05;
/** So viel mehr als alles, was ihn aufhält, bringt einen Zug in Fahrt. */
const ZIEHT_AN = 1.05;
/** Reicht die Haftung fast für vollen Dampf, rutschen die Räder dabei nur einen Augenblick. */
const FAST_GRIFFIG = 0.9;
/**
 * Aus dem Stand zählt auf nasser Schiene jedes Prozent, später genügen grobe Stufen. Weniger als die erste lässt sich
 * kaum halten und zieht auf Eis noch immer an.
 */
const GAS_STUFEN = [5, 6, 7, 8, 9, 10, 12, 15, 20, 25, 30, 50, 75, 100];

/** So viel trägt die Schiene, in Stufen: Ein Rat soll nicht mit jedem km/h eine andere Zahl nennen. */
export const griffigesGas = ({ griffigProzent }: Pick<Anzug, "griffigProzent">) =>
  GAS_STUFEN.findLast((stufe) => stufe <= griffigProzent) ?? GAS_STUFEN[0];

export function rechneAnzug(kontext: Kontext): Anzug {
  const { zustand, lauf, eigenschaften: lok } = kontext;
  const kg = lauf.gesamtmasseKg;
  const v = Math.abs(zustand.zugGeschwindigkeitMs);
  const hangN = kg * ERDBESCHLEUNIGUNG * Math.sin((lauf.neigungswinkelGrad * Math.PI) / 180);
  const { reibungN, losbrechN } = rechneWiderstaende(kontext);
  const haeltN = reibungN + (v > STEHT_M_JE_S ? 0 : losbrechN);
  const luftN = rechneLuftwiderstand(v, lok.luft_cwa_m2 ?? LUFT_CWA_STANDARD, zustand.zugAnhaengerGewichtKg);
  const haftN = rechneHaftkraftMitSandN(kontext);
  const hemmtN = haeltN + luftN + zustand.fahrtrichtung * hangN + kg * SPUERBAR_MS2;
  let griffigProzent = 0;
  let noetigProzent = Number.POSITIVE_INFINITY;
  for (let prozent = 1; prozent <= 100; prozent++) {
    const kraftN = Math.abs(rechneZugkraftVorschau(kontext, prozent / 100));
    if (kraftN * KURBEL_SPITZENFAKTOR <= haftN) griffigProzent = prozent;
    if (kraftN > hemmtN) noetigProzent = Math.min(noetigProzent, prozent);
  }
  const rollt = Math.abs(hangN) <= haeltN ? 0 : hangN > 0 ? -1 : 1;
  if (FAST_GRIFFIG * Math.abs(rechneZugkraftVorschau(kontext, 1)) <= haftN) griffigProzent = 100;
  const gegenN = reibungN + zustand.fahrtrichtung * hangN;
  return { griffigProzent, noetigProzent, rollt, gegenN, hemmtN, zuGlatt: haftN < gegenN };
}

/**
 * Aus dem Stand zieht ein Anlasser auf einer der ersten Stufen am stärksten, nicht auf der letzten. Die stärkste, die
 * greift; undefined, wenn der Zug auch mit ihr nicht fortkommt.
 */
export function findeStaerkereStufe(kontext: Kontext): number | undefined {
  const { elektro } = kontext.eigenschaften;
  if (!elektro || elektro.umrichter) return undefined;
  const stufen = anlassStufen(elektro);
  const haftN = rechneHaftkraftMitSandN(kontext);
  let besteN = ZIEHT_AN * Math.abs(rechneZugkraftVorschau(kontext, kontext.lauf.reglerIst));
  let beste: number | undefined;
  for (let stufe = 1; stufe <= stufen; stufe++) {
    const kraftN = Math.abs(rechneZugkraftVorschau(kontext, stufe / stufen));
    if (kraftN <= besteN || kraftN > haftN) continue;
    besteN = kraftN;
    beste = stufe;
  }
  return besteN > ZIEHT_AN * rechneAnzug(kontext).hemmtN ? beste : undefined;
}

/** So weit muss das Gas zurück, damit die Räder greifen und der Zug fortkommt; undefined, wenn das nichts hilft. */
export function findeBesseresGas(kontext: Kontext): number | undefined {
  const anzug = rechneAnzug(kontext);
  const prozent = griffigesGas(anzug);
  const kraftN = Math.abs(rechneZugkraftVorschau(kontext, prozent / 100));
  const jetztN = Math.abs(rechneZugkraftVorschau(kontext, kontext.zustand.zugGashebel));
  const greift = kraftN < jetztN && kraftN <= rechneHaftkraftMitSandN(kontext);
  return greift && kraftN > ZIEHT_AN * anzug.gegenN ? prozent : undefined;
}
