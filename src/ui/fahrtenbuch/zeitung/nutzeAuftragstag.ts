// biome-ignore-all lint/correctness/useHookAtTopLevel: Hooks heißen hier deutsch.
import { useEffect, useState } from "react";
import { rechneAuftragszieleVor } from "../../../spiel/handel/auftragsziele";
import { tagSchluessel } from "../../../zug/waren/warenauftraege";

/** So lange darf ein Stück Arbeit ein Bild aufhalten. */
const STUECK_MS = 12;

const rechneStueck = () => rechneAuftragszieleVor(tagSchluessel(Date.now()), performance.now() + STUECK_MS);

/** Die Aufträge des ganzen Netzes sind viel Arbeit: sie geschieht in Stücken, damit der Zug dabei weiterfährt. */
export function nutzeAuftragstag(): boolean {
  const [fertig, setzeFertig] = useState(rechneStueck);
  useEffect(() => {
    if (fertig) return;
    let uhr = setTimeout(function weiter() {
      if (rechneStueck()) setzeFertig(true);
      else uhr = setTimeout(weiter);
    });
    return () => clearTimeout(uhr);
  }, [fertig]);
  return fertig;
}
