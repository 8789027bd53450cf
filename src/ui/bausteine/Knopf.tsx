import type { ComponentProps } from "react";

interface Angaben extends ComponentProps<"button"> {
  /** "haupt" ist der rote Stempel: höchstens einer je Karte */
  art?: "haupt" | "text";
  breit?: boolean;
  /** Hier geht es um Geld oder Ähnliches: Ein Doppeltipp und eine gehaltene Eingabetaste zählen nur einmal. */
  einmal?: boolean;
}

const DOPPELTIPP_MS = 500;

/** Gilt für alle zusammen: Nach dem ersten Druck liegt oft schon eine andere Taste unter dem Finger. */
let zuletztMs = Number.NEGATIVE_INFINITY;

function istDoppelt(): boolean {
  const vorherMs = zuletztMs;
  zuletztMs = performance.now();
  return zuletztMs - vorherMs < DOPPELTIPP_MS;
}

export function Knopf({ art, breit, einmal, onClick, className = "", type = "button", ...rest }: Angaben) {
  const klassen = ["knopf", art && `knopf-${art}`, breit && "knopf-breit", className].filter(Boolean).join(" ");
  return (
    <button
      type={type}
      className={klassen}
      onClick={einmal ? (ereignis) => istDoppelt() || onClick?.(ereignis) : onClick}
      {...rest}
    />
  );
}
