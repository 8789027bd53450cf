import { type ComponentType, lazy, useState } from "react";

interface SpaeteAnsicht<P> {
  (angaben: P): React.JSX.Element;
  /** holt das Programm der Ansicht, ohne sie zu zeigen */
  ladeVor: () => void;
}

/** Eine Ansicht, deren Programm erst beim Öffnen kommt. Ist es schon da, erscheint sie ohne leeres Bild dazwischen. */
export function spaet<P extends object>(lade: () => Promise<ComponentType<P>>): SpaeteAnsicht<P> {
  let geladen: ComponentType<P> | undefined;
  // Kam das Programm nicht an, fragt der zweite Ruf noch einmal.
  const hole = async () => ({ default: (geladen = await lade().catch(lade)) });
  const Wartend = lazy(hole) as unknown as ComponentType<P>;
  // biome-ignore lint/correctness/noComponentHookFactories: läuft je Ansicht einmal, beim Laden des Moduls
  const Ansicht = (angaben: P) => {
    const [Inhalt] = useState(() => geladen ?? Wartend);
    return <Inhalt {...angaben} />;
  };
  return Object.assign(Ansicht, { ladeVor: () => void hole().catch(() => {}) });
}

const nichts = () => null;

/** Was das Spiel nur begleitet: Kommt sein Programm nicht an, geht es ohne weiter. */
export function spaeteZugabe<P extends object>(lade: () => Promise<ComponentType<P>>): SpaeteAnsicht<P> {
  return spaet<P>(() =>
    lade()
      .catch(lade)
      .catch(() => nichts),
  );
}
