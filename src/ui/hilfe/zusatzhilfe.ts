export const ZUSATZHILFE_EREIGNIS = "ferrovane-zusatzhilfe";

/** Öffnet den Tipp, den das Spiel gerade anbietet. */
export function oeffneZusatzhilfe(): void {
  window.dispatchEvent(new Event(ZUSATZHILFE_EREIGNIS));
}
