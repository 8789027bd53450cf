import type { ReactNode } from "react";

interface Angaben {
  name: ReactNode;
  /** was es kostet und bringt, oder warum es nicht geht */
  detail: ReactNode;
  haupt?: boolean;
  gesperrt?: boolean;
  beiDruck?: () => void;
}

/** Taste, die sich selbst erklärt; eine gesperrte nennt den Grund. */
export function Handlung({ name, detail, haupt, gesperrt, beiDruck }: Angaben) {
  return (
    <button
      type="button"
      className={haupt ? "vorrat handlung handlung-haupt" : "vorrat handlung"}
      disabled={gesperrt}
      onClick={beiDruck}
    >
      <b>{name}</b>
      <span>{detail}</span>
    </button>
  );
}
