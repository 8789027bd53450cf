/*
 * A search input with an icon that keeps no text of its own: each change goes to beiText, and the
 * field shows only what comes back as text, while Enter calls beiEnter without passing anything.
 */
import { Zeichen } from "../bausteine/Zeichen.tsx";

interface Angaben {
  name: string;
  platzhalter: string;
  text: string;
  beiText: (text: string) => void;
  beiEnter: () => void;
}

export function Suchfeld({ name, platzhalter, text, beiText, beiEnter }: Angaben) {
  return (
    <div className="suchfeld">
      <Zeichen name="suche" />
      <input
        type="search"
        className="feld"
        aria-label={name}
        placeholder={platzhalter}
        autoComplete="off"
        spellCheck={false}
        enterKeyHint="search"
        value={text}
        onChange={({ target }) => beiText(target.value)}
        onKeyDown={({ key }) => key === "Enter" && beiEnter()}
      />
    </div>
  );
}
