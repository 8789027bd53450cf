import { Wagenbild } from "../bausteine/Fahrzeugbild";
import type { Zugwagen } from "./wagentexte";

/** Ein Wagen des Zuges mit dem, was er geladen hat. */
export function ZugwagenBild({ wagen: { gut, kisten, gueterwagen }, name }: { wagen: Zugwagen; name?: string }) {
  return (
    <Wagenbild bild={gut} art={gueterwagen?.art} bremserhaus={gueterwagen?.bremserhaus} kisten={kisten} name={name} />
  );
}
