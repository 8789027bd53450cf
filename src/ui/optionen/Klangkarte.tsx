/*
 * Card with one volume slider per sound channel. The volumes are not kept in React state: each
 * render reads them through prozent, and moving a slider writes the new volume and then forces a
 * redraw.
 */
import { useState } from "react";
import { holeLautstaerke, type Klangkanal, setzeLautstaerke } from "../../stand/lautstaerke.ts";
import { Optionskarte } from "./Optionskarte.tsx";
import { Schieberegler } from "./Schieberegler.tsx";

const KANAELE: readonly { kanal: Klangkanal; name: string; was: string }[] = [
  { kanal: "haupt", name: "Alles", was: "" },
  { kanal: "dampf", name: "Lok", was: "Auspuff, Kessel, Luftpumpe, Motor" },
  { kanal: "neben", name: "Zug und Strecke", was: "Pfeife, Räder, Schienenstöße, Bremsen, fremde Züge" },
  { kanal: "spiel", name: "Spielgeräusche", was: "Warnglocke, Sicherung" },
];

/**
 * Volumes are stored as fractions and shown as percent, so 0.5 becomes 50. Rounding hides floating
 * point remains: 0.29 * 100 gives 28.999999999999996 and shows as 29.
 */
const prozent = (kanal: Klangkanal) => Math.round(holeLautstaerke(kanal) * 100);

export function Klangkarte() {
  const [, zeichneNeu] = useState(0);
  return (
    <Optionskarte schluessel="klang" titel="Klang" kurz={`${prozent("haupt")}\u00a0%`}>
      {KANAELE.map(({ kanal, name, was }) => (
        <div key={kanal} className="klangkanal">
          <Schieberegler
            name={name}
            wert={prozent(kanal)}
            von={0}
            bis={100}
            text={`${prozent(kanal)}\u00a0%`}
            beiWert={(wert) => {
              setzeLautstaerke(kanal, wert / 100);
              // Without this the slider would stay at its old place, because React does not notice
              // the write above. It also refreshes the short text in the card's head.
              zeichneNeu((nr) => nr + 1);
            }}
          />
          {was && <p className="leise">{was}</p>}
        </div>
      ))}
    </Optionskarte>
  );
}
