// biome-ignore-all lint/correctness/useHookAtTopLevel: Hooks heißen hier deutsch.
// Beim Überblenden liegt das alte Bild noch unter dem neuen.
import { useEffect, useRef, useState } from "react";

/**
 * Bleibt nach dem Wechsel noch wahr, bis `geblendet` es auch ist. Eine feste Zeit genügt nicht: Auf langsamen Geräten
 * beginnt das Überblenden erst Sekunden später, und dazwischen wäre es dunkel.
 */
export function nutzeNachhall(jetzt: boolean, geblendet: () => boolean): boolean {
  const [hallt, setzeHallt] = useState(jetzt);
  const pruefe = useRef(geblendet);
  pruefe.current = geblendet;
  useEffect(() => {
    if (jetzt) {
      setzeHallt(true);
      return;
    }
    let bild = requestAnimationFrame(function schaue() {
      if (pruefe.current()) setzeHallt(false);
      else bild = requestAnimationFrame(schaue);
    });
    return () => cancelAnimationFrame(bild);
  }, [jetzt]);
  return jetzt || hallt;
}
