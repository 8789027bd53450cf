import { sonnenhoehe } from "../../zug/grund/sonnenstand.ts";

const ALLE_MS = 60_000;
/** Die Sonne zählt als untergegangen, wenn ihr oberer Rand weg ist. */
const UNTERGANG_GRAD = -0.833;

function stelleLicht(): void {
  document.documentElement.dataset.licht = sonnenhoehe(new Date()) > UNTERGANG_GRAD ? "tag" : "nacht";
}

/** Papier bei Tag hell, bei Nacht dunkel, nach derselben Sonne wie in der Landschaft. */
export function fuehreLicht(): void {
  stelleLicht();
  setInterval(stelleLicht, ALLE_MS);
}
