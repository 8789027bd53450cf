import { useMemo } from "react";
import { Knopf } from "../../bausteine/Knopf";
import { bahnhofBeimWahrzeichen, wahrzeichenDesTages } from "../wahrzeichenkunde";

interface Angaben {
  ausgabe: string;
  zeigeOrt: (schluessel: string) => void;
}

/** Das Wahrzeichen des Tages. */
export function Sehenswert({ ausgabe, zeigeOrt }: Angaben) {
  const { was, name, stadt, masse } = wahrzeichenDesTages(ausgabe);
  const ort = useMemo(() => bahnhofBeimWahrzeichen(was), [was]);
  return (
    <section>
      <h4>Sehenswert: {name}</h4>
      <p>
        {stadt && !name.includes(stadt) ? `Zu sehen in ${stadt}. ` : ""}
        {masse && `${masse}. `}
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
