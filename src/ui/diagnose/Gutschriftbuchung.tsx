import { useEffect } from "react";
import type { Spiel } from "../../spiel/spiel";
import { gutschriftenAbgeholt, gutschriftenKommen } from "../../stand/online/dienst";

/** Bucht, was der Dienst gutschreibt; zu sehen ist nichts. */
export function Gutschriftbuchung({ spiel }: { spiel: Spiel }) {
  useEffect(() => {
    gutschriftenKommen((liste) => void gutschriftenAbgeholt(spiel.bucheGutschriften(liste)));
    return () => gutschriftenKommen(null);
  }, [spiel]);
  return null;
}
