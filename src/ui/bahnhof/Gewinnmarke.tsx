import { gewinnText } from "./formate.ts";

/** Gewinn oder Verlust in einer Taste, immer mit Vorzeichen. */
export function Gewinnmarke({ euro }: { euro: number }) {
  const { text, gewinn } = gewinnText(euro);
  return <span className={gewinn ? "marke gewinn" : "marke verlust"}>{text}</span>;
}
