/*
 * Renders the newspaper's section on one landmark. Name and town are looked up during render,
 * while engraving, text and caption come later through a promise, so the section first appears
 * without them and then fills in. The map button shows only if a station key was found for the
 * landmark.
 */
import { useEffect, useMemo, useState } from "react";
import { Knopf } from "../../bausteine/Knopf.tsx";
import { haltZusammen } from "../../bausteine/umbruch.ts";
import { bahnhofBeimWahrzeichen, holeWahrzeichenkunde } from "../wahrzeichenkunde.ts";
import { type Beitrag, ladeBeitrag } from "./stich.ts";

interface Angaben {
  was: string;
  zeigeOrt: (schluessel: string) => void;
}

/** Das Wahrzeichen des Tages. */
export function Sehenswert({ was, zeigeOrt }: Angaben) {
  const { name, stadt } = holeWahrzeichenkunde(was);
  const ort = useMemo(() => bahnhofBeimWahrzeichen(was), [was]);
  const [{ stich, text, masse }, setzeBeitrag] = useState<Beitrag>({});
  // Zeitung mounts this component with the landmark as its key, so another `was` starts from the
  // empty state and never shows the old picture under a new name.
  useEffect(() => void ladeBeitrag(was).then(setzeBeitrag), [was]);
  return (
    <section>
      <h4>Sehenswert: {haltZusammen(name)}</h4>
      {stich && (
        <figure className="zeitung-stich">
          <img src={`data:image/svg+xml,${encodeURIComponent(stich)}`} alt={name} />
          {masse && <figcaption>{masse}</figcaption>}
        </figure>
      )}
      {text && <p>{text}</p>}
      <p>
        {stadt && !name.includes(stadt) ? `Zu sehen in ${stadt}. ` : ""}
        Wer mit dem Zug daran vorbeifährt, bekommt eine Ansichtskarte ins Fahrtenbuch.
      </p>
      {ort && (
        <p className="zeitung-karte">
          <Knopf onClick={() => zeigeOrt(ort)}>Auf der Karte zeigen</Knopf>
        </p>
      )}
    </section>
  );
}
