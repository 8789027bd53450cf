import { useEffect } from "react";
import type { Spiel } from "../../spiel/spiel.ts";
import { gutschriftenAbgeholt, gutschriftenKommen } from "../../stand/online/dienst.ts";

/** Bucht, was der Dienst gutschreibt; zu sehen ist nichts. */
export function Gutschriftbuchung({ spiel }: { spiel: Spiel }) {
  useEffect(() => {
    gutschriftenKommen((liste) => void gutschriftenAbgeholt(spiel.bucheGutschriften(liste)));
    return () => gutschriftenKommen(null);
  }, [spiel]);
  return null;
}
