// biome-ignore-all lint/correctness/useHookAtTopLevel: Hooks heißen hier deutsch.
// Ob eine rote Zeile oben aus der Liste gerollt ist.
import { type RefObject, useCallback, useLayoutEffect, useState } from "react";

const WARNZEILE = ".vorschau__zeile--warnung";

function istVerdeckt(liste: HTMLElement): boolean {
  const warnzeilen = liste.querySelectorAll(WARNZEILE);
  // Nach Orten zu fragen, ordnete beim Start die ganze Seite.
  if (warnzeilen.length === 0) return false;
  const oben = liste.getBoundingClientRect().top;
  for (const zeile of warnzeilen) {
    const { top, height } = zeile.getBoundingClientRect();
    if (top + height / 2 < oben) return true;
  }
  return false;
}

/** `schluessel` nennt die Warnungen: mit jeder neuen wird nachgesehen, und immer, wenn die Liste rollt. */
export function pruefeVerdeckteWarnung(liste: RefObject<HTMLElement | null>, schluessel: string) {
  const [verdeckt, setzeVerdeckt] = useState(false);
  const pruefe = useCallback(() => {
    setzeVerdeckt(liste.current !== null && istVerdeckt(liste.current));
  }, [liste]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: der Schlüssel ist der Anlass
  useLayoutEffect(pruefe, [pruefe, schluessel]);
  return { verdeckt, pruefe };
}
