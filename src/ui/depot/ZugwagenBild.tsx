// Die Wagen, wie das Depot sie zeigt.
import { PERSONENWAGEN_BILD } from "../../zug/wagen/personenwagen.ts";
import { Wagenbild } from "../bausteine/Fahrzeugbild.tsx";
import type { Zugwagen } from "./wagentexte.ts";

/** Ohne Bauart steht der Schatten des einfachsten Wagens da: hier wäre Platz für einen. */
export function PersonenwagenBild({ typ, name, umriss = !typ }: { typ?: string; name?: string; umriss?: boolean }) {
  return <Wagenbild bild={PERSONENWAGEN_BILD(typ ?? "zweiachser3")} name={name} umriss={umriss} />;
}

/** Ein leerer Güterwagen. */
export function GueterwagenBild({ art, bremserhaus, name }: { art: string; bremserhaus: boolean; name: string }) {
  return <Wagenbild bild={`Leerwagen:${art}`} bremserhaus={bremserhaus} name={name} />;
}

/** Ein Wagen des Zuges mit dem, was er geladen hat. */
export function ZugwagenBild({ wagen: { gut, kisten, gueterwagen }, name }: { wagen: Zugwagen; name?: string }) {
  return (
    <Wagenbild
      bild={gut}
      art={gueterwagen?.art}
      bremserhaus={gueterwagen?.bremserhaus}
      kisten={kisten}
      posten={gueterwagen?.posten}
      name={name}
    />
  );
}
