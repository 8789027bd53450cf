import { useId, useMemo, useRef, useState } from "react";
import { istHandy } from "../../stand/geraet.ts";
import { ganzeKmText } from "../bahnhof/formate.ts";
import { Zeichen } from "../bausteine/Zeichen.tsx";
import { sucheOrte } from "./ortssuche.ts";

interface Suchort {
  schluessel: string;
  name: string;
  km?: number;
}

interface Angaben {
  /** wird erst gefragt, wenn jemand sucht */
  orte: () => readonly Suchort[];
  /** Orte dieses Namens, auch wenn sie nicht in der Liste stehen */
  finde?: (text: string) => readonly Suchort[];
  beiWahl: (schluessel: string) => void;
}

const HOECHSTENS = 40;

/** Ort suchen oder aus der Liste wählen: derselbe Weg für Tasten und Vorlesegerät wie das Tippen auf der Karte. */
export function Ortssuche({ orte, finde, beiWahl }: Angaben) {
  const [text, setzeText] = useState("");
  const [offen, setzeOffen] = useState(false);
  const [markiert, setzeMarkiert] = useState(0);
  const liste = useId();
  const feld = useRef<HTMLInputElement>(null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: die Liste von dem Augenblick, in dem die Suche aufging
  const alle = useMemo(() => (offen ? orte() : []), [offen]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: ebenso
  const treffer = useMemo(() => {
    const neue = (finde?.(text) ?? []).filter((ort) => !alle.some(({ schluessel }) => schluessel === ort.schluessel));
    const gefunden = sucheOrte([...alle, ...neue], text, HOECHSTENS);
    // Mancher hieß früher anders und wird unter jenem Namen gefunden.
    return [...gefunden, ...neue.filter((ort) => !gefunden.includes(ort))];
  }, [alle, text]);
  const aktiv = Math.min(markiert, treffer.length - 1);

  const waehle = (ort: Suchort | undefined) => {
    if (!ort) return;
    setzeText("");
    setzeOffen(false);
    // Sonst deckte die Tastatur des Telefons die Tafel des Orts zu.
    if (istHandy()) feld.current?.blur();
    beiWahl(ort.schluessel);
  };
  const rueckeZu = (nr: number) => {
    setzeMarkiert(nr);
    document.getElementById(`${liste}-${nr}`)?.scrollIntoView({ block: "nearest" });
  };

  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: schließt nur, wenn der Fokus ganz hinausgeht
    <div
      className="kartensuche"
      data-teil="kartensuche"
      onBlur={({ currentTarget, relatedTarget }) => {
        if (!currentTarget.contains(relatedTarget)) setzeOffen(false);
      }}
    >
      <label>
        <Zeichen name="suche" />
        <input
          ref={feld}
          type="text"
          role="combobox"
          aria-label="Ort suchen"
          aria-expanded={offen}
          aria-controls={liste}
          aria-autocomplete="list"
          aria-activedescendant={offen && aktiv >= 0 ? `${liste}-${aktiv}` : undefined}
          placeholder="Ort suchen"
          autoComplete="off"
          spellCheck={false}
          value={text}
          onFocus={() => setzeOffen(true)}
          onClick={() => setzeOffen(true)}
          onChange={({ target }) => {
            setzeText(target.value);
            setzeMarkiert(0);
            setzeOffen(true);
          }}
          onKeyDown={(ereignis) => {
            if (ereignis.key === "ArrowDown") {
              if (offen) rueckeZu(Math.min(aktiv + 1, treffer.length - 1));
              else setzeOffen(true);
            } else if (ereignis.key === "ArrowUp") rueckeZu(Math.max(aktiv - 1, 0));
            else if (ereignis.key === "Enter") waehle(treffer[aktiv]);
            else if (ereignis.key === "Escape" && offen) setzeOffen(false);
            else return;
            ereignis.preventDefault();
          }}
        />
      </label>
      {offen && (
        <div id={liste} className="kartensuche-liste" role="listbox" aria-label="Bahnhöfe">
          {treffer.map((ort, nr) => (
            // biome-ignore lint/a11y/useKeyWithClickEvents: die Tasten hört das Suchfeld
            <div
              key={ort.schluessel}
              id={`${liste}-${nr}`}
              role="option"
              tabIndex={-1}
              aria-selected={nr === aktiv}
              onPointerDown={(ereignis) => ereignis.preventDefault()}
              onClick={() => waehle(ort)}
            >
              {ort.name}
              {ort.km !== undefined && <span>{ganzeKmText(ort.km)}</span>}
            </div>
          ))}
          {treffer.length === 0 && <p className="leer">Kein Ort, den du kennst, heißt so.</p>}
        </div>
      )}
    </div>
  );
}
