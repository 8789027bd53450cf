import type { Streckenhinweis } from "../../lauf/vorschau/streckenwarnungen.ts";
import { TIPPEN_MS } from "../hilfe/InfoBlasen.tsx";

/** Farbiger Punkt; was er meint, sagt er beim Zeigen und beim Vorlesen. */
export function Warnpunkt({ stufe, text }: { stufe: Streckenhinweis["stufe"]; text: string }) {
  return (
    <span
      className="warnpunkt"
      data-stufe={stufe}
      role="img"
      aria-label={text}
      data-info={text}
      data-info-druck={TIPPEN_MS}
    >
      ●
    </span>
  );
}
