import { type ReactNode, useId } from "react";
import { Knopf } from "../bausteine/Knopf.tsx";
import { haltZusammen } from "../bausteine/umbruch.ts";

interface Angaben {
  name: ReactNode;
  /** was es kostet und bringt, oder warum es nicht geht */
  detail: ReactNode;
  haupt?: boolean;
  gesperrt?: boolean;
  beiDruck?: () => void;
  /** steht zwischen Taste und Erklärung */
  children?: ReactNode;
}

const PREIS = /\+?\d[\d.]*(?:,\d\d)?\s€/;

/** Der erste Betrag der Erklärung ist der Preis und steht auch auf der Taste. */
function findePreis(name: ReactNode, detail: ReactNode): string | undefined {
  if (typeof detail !== "string" || String(name).includes("€")) return undefined;
  return PREIS.exec(detail)?.[0];
}

const ohneBruch = (text: ReactNode) => (typeof text === "string" ? haltZusammen(text) : text);

/** Eine Taste mit ihrem Preis; darunter steht, was sie bringt oder warum sie gesperrt ist. */
export function Handlung({ name, detail, haupt, gesperrt, beiDruck, children }: Angaben) {
  const erklaerung = useId();
  const preis = !gesperrt && findePreis(name, detail);
  return (
    <div className="handlung">
      <Knopf
        art={haupt ? "haupt" : undefined}
        einmal
        disabled={gesperrt}
        aria-describedby={erklaerung}
        onClick={beiDruck}
      >
        {ohneBruch(name)}
        {preis && <span className="handlung-preis">{preis}</span>}
      </Knopf>
      {children}
      <p id={erklaerung} className="tastengrund">
        {detail !== preis && ohneBruch(detail)}
      </p>
    </div>
  );
}
