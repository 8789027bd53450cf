// biome-ignore-all lint/correctness/useHookAtTopLevel: Hooks heißen hier deutsch.
import { useEffect, useState } from "react";
import type { Weghindernis } from "../../spiel/auskunft/weghindernis.ts";
import { pruefeAuftragsweg } from "../../spiel/handel/auftragsweg.ts";
import type { Spiel } from "../../spiel/spiel.ts";
import { rechneInScheiben } from "../../zug/grund/scheiben.ts";
import type { Warenauftrag } from "../../zug/waren/warenauftraege.ts";

/** Ob der Zug mit der Ware ans Ziel käme; undefined, solange es noch gerechnet wird. Die Liste steht schon vorher da. */
export function nutzeAuftragsweg(spiel: Spiel, auftrag: Warenauftrag): Weghindernis | null | undefined {
  const frage = spiel.auftragsfrage(auftrag);
  const [, setzeFertig] = useState<object>();
  // biome-ignore lint/correctness/useExhaustiveDependencies: die Frage sagt, wann neu zu rechnen ist
  useEffect(() => {
    let gefragt = true;
    void rechneInScheiben(pruefeAuftragsweg(spiel, auftrag)).then(() => gefragt && setzeFertig(frage));
    return () => {
      gefragt = false;
    };
  }, [spiel, auftrag.id, frage]);
  return spiel.bekannterAuftragsweg(auftrag);
}
