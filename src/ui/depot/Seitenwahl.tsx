/*
 * Page switcher without state of its own: it counts pages from 0, shows them from 1, so `seite` 2
 * of 5 reads "3 / 5", and asks for a neighbour through `beiSeite`.
 */
import { Knopf } from "../bausteine/Knopf.tsx";

interface Angaben {
  seite: number;
  seiten: number;
  beiSeite: (seite: number) => void;
}

export function Seitenwahl({ seite, seiten, beiSeite }: Angaben) {
  // With no page or a single one there is nothing to turn.
  if (seiten < 2) return null;
  return (
    <fieldset className="seitenwahl" aria-label="Seiten">
      <Knopf aria-label="Vorige Seite" disabled={seite === 0} onClick={() => beiSeite(seite - 1)}>
        ◀
      </Knopf>
      <span>
        {seite + 1} / {seiten}
      </span>
      <Knopf aria-label="Nächste Seite" disabled={seite === seiten - 1} onClick={() => beiSeite(seite + 1)}>
        ▶
      </Knopf>
    </fieldset>
  );
}
