// biome-ignore-all lint/correctness/useHookAtTopLevel: Hooks heißen hier deutsch.
import { useEffect, useRef } from "react";

/** Geht zu, was den Fokus hatte, bekommt ihn die Taste, die es öffnete; sonst begänne die Tastatur von vorn. */
export function nutzeRueckfokus(offen: boolean) {
  const taste = useRef<HTMLButtonElement>(null);
  const warOffen = useRef(offen);
  useEffect(() => {
    if (warOffen.current && !offen && document.activeElement === document.body) taste.current?.focus();
    warOffen.current = offen;
  }, [offen]);
  return taste;
}
