import { useEffect, useState } from "react";
import type { Anzeigequelle } from "../../start/anzeigequelle.ts";
import { Belohnungstoast } from "./Belohnungstoast.tsx";
import { Fotoblitz } from "./Fotoblitz.tsx";
import { Hinweistoast } from "./Hinweistoast.tsx";
import { Kartengruss } from "./Kartengruss.tsx";
import "./kurzmeldungen.css";

interface Angaben {
  quelle: Anzeigequelle;
  beiZuginfo: () => void;
}

/** Kurze Meldungen über dem Bild; sie nehmen keinen Platz weg und lassen Berührungen durch. */
export function Kurzmeldungen({ quelle, beiZuginfo }: Angaben) {
  // Die Fahransicht bleibt bestehen, wenn der Spieler sie verlässt; was dabei zu sehen war, ist mit diesem Besuch vorbei.
  const [besuch, setzeBesuch] = useState(0);
  useEffect(() => () => setzeBesuch((nr) => nr + 1), []);
  return (
    <div key={besuch} className="kurzmeldungen">
      <Fotoblitz />
      <div className="toastort">
        <Hinweistoast quelle={quelle} beiZuginfo={beiZuginfo} />
        <Belohnungstoast quelle={quelle} />
      </div>
      <Kartengruss />
    </div>
  );
}
