/**
 * Puts moments and durations into short German texts. A moment is told in minutes during the first
 * hour and by local calendar day after that; a duration is cut to whole minutes.
 */
const TAG_MS = 86_400_000;
const zweistellig = (zahl: number) => String(zahl).padStart(2, "0");

/** „gerade eben“, „vor 12 Minuten“, „heute um 9:05“, sonst mit Tag. */
export function zuletztText(ms: number | null, jetztMs = Date.now()): string {
  if (ms === null) return "noch nicht";
  // A moment in the future gives a negative number and so also reads "gerade eben".
  const minuten = Math.floor((jetztMs - ms) / 60_000);
  if (minuten < 1) return "gerade eben";
  if (minuten < 60) return minuten === 1 ? "vor einer Minute" : `vor ${minuten} Minuten`;
  const zeit = new Date(ms);
  const uhr = `${zeit.getHours()}:${zweistellig(zeit.getMinutes())}`;
  const heute = new Date(jetztMs).toDateString() === zeit.toDateString();
  if (heute) return `heute um ${uhr}`;
  const gestern = new Date(jetztMs - TAG_MS).toDateString() === zeit.toDateString();
  return gestern ? `gestern um ${uhr}` : `am ${zeit.getDate()}.${zeit.getMonth() + 1}. um ${uhr}`;
}

/**
 * Seconds are dropped, not rounded: 5399 s gives "1 h 29 min".
 */
export function spielzeitText(sekunden: number): string {
  const minuten = Math.floor(sekunden / 60);
  if (minuten < 60) return `${minuten} min`;
  return `${Math.floor(minuten / 60)} h ${minuten % 60} min`;
}
