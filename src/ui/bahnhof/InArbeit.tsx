/*
 * Prints one line for parts in production, with count, weight and remaining time.
 */
import { BAUTEIL_KG, type Bauteil } from "../../zug/bau/werkstatt.ts";
import { anzahlText, dauerStundenText, tonnenText } from "./formate.ts";

/**
 * Converts the remaining milliseconds to hours: 5,400,000 ms become 1.5.
 */
const STUNDE_MS = 3_600_000;

/** Teile, die noch auf der Werkbank liegen. */
export function InArbeit({ teil, n, restMs }: { teil: Bauteil; n: number; restMs: number }) {
  return (
    <span className="in-arbeit">
      in Arbeit: {anzahlText(n)} ({tonnenText(n * BAUTEIL_KG[teil])}), fertig in {dauerStundenText(restMs / STUNDE_MS)}
    </span>
  );
}
