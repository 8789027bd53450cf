// biome-ignore-all lint/correctness/useHookAtTopLevel: Hooks heißen hier deutsch.
import { useEffect, useState } from "react";
import { rechneAuftragszieleVor } from "../../../spiel/handel/auftragsziele";

/** So lange darf ein Stück Arbeit ein Bild aufhalten. */
const STUECK_MS = 12;

const rechneStueck = (tag: string) => rechneAuftragszieleVor(tag, performance.now() + STUECK_MS);

/** Die Aufträge des ganzen Netzes sind viel Arbeit: sie geschieht in Stücken, damit der Zug dabei weiterfährt. */
export function nutzeAuftragstag(tag: string): boolean {
  const [fertig, setzeFertig] = useState(() => (rechneStueck(tag) ? tag : ""));
  useEffect(() => {
    if (fertig === tag) return;
    let uhr = setTimeout(function weiter() {
      if (rechneStueck(tag)) setzeFertig(tag);
      else uhr = setTimeout(weiter);
    });
    return () => clearTimeout(uhr);
  }, [fertig, tag]);
  return fertig === tag;
}
