/*
 * Splits the formatted price at " je ", so the text must contain that separator.
 */
import { einheitsPreisText } from "./formate.ts";

/** Groß der Preis, klein wofür. */
export function Einheitspreis({ gut, euro }: { gut: string; euro: number }) {
  const [betrag, einheit] = einheitsPreisText(gut, euro).split(" je ");
  return (
    <>
      {betrag} <small>je {einheit}</small>
    </>
  );
}
