import type { ComponentProps, MouseEvent } from "react";

interface Angaben extends ComponentProps<"button"> {
  /** "haupt" ist der rote Stempel: höchstens einer je Karte */
  art?: "haupt" | "text";
  breit?: boolean;
  /** Hier geht es um Geld oder Ähnliches: Ein Doppeltipp und eine gehaltene Eingabetaste zählen nur einmal. */
  einmal?: boolean;
}

const DOPPELTIPP_MS = 400;

/** Gilt für alle zusammen: Nach dem ersten Druck liegt oft schon eine andere Taste unter dem Finger. */
let zuletztMs = Number.NEGATIVE_INFINITY;

/** Wer schnell mehrmals tippt, will mehrere; nur eine gehaltene Eingabetaste bleibt bis zum Loslassen ein Druck. */
function istDoppelt({ detail }: MouseEvent): boolean {
  const jetztMs = performance.now();
  const doppelt = jetztMs - zuletztMs < DOPPELTIPP_MS;
  const vonDerTastatur = detail === 0;
  if (!doppelt || vonDerTastatur) zuletztMs = jetztMs;
  return doppelt;
}

export function Knopf({ art, breit, einmal, onClick, className = "", type = "button", ...rest }: Angaben) {
  const klassen = ["knopf", art && `knopf-${art}`, breit && "knopf-breit", className].filter(Boolean).join(" ");
  return (
    <button
      type={type}
      className={klassen}
      onClick={einmal ? (ereignis) => istDoppelt(ereignis) || onClick?.(ereignis) : onClick}
      {...rest}
    />
  );
}
