import { type ReactNode, useId } from "react";
import { Knopf } from "../bausteine/Knopf";

interface Angaben {
  name: ReactNode;
  /** was es kostet und bringt, oder warum es nicht geht */
  detail: ReactNode;
  haupt?: boolean;
  gesperrt?: boolean;
  beiDruck?: () => void;
}

const PREIS = /\d[\d.]*(?:,\d\d)?\s€/g;

/** Nennt die Erklärung genau einen Betrag, ist er der Preis und steht auch auf der Taste. */
function findePreis(name: ReactNode, detail: ReactNode): string | undefined {
  if (typeof detail !== "string" || String(name).includes("€")) return undefined;
  const betraege = detail.match(PREIS);
  return betraege?.length === 1 ? betraege[0] : undefined;
}

/** Eine Taste mit ihrem Preis; darunter steht, was sie bringt oder warum sie gesperrt ist. */
export function Handlung({ name, detail, haupt, gesperrt, beiDruck }: Angaben) {
  const erklaerung = useId();
  const preis = !gesperrt && findePreis(name, detail);
  return (
    <div className="handlung">
      <Knopf art={haupt ? "haupt" : undefined} disabled={gesperrt} aria-describedby={erklaerung} onClick={beiDruck}>
        {name}
        {preis && <span className="handlung-preis">{preis}</span>}
      </Knopf>
      <p id={erklaerung} className="tastengrund">
        {detail}
      </p>
    </div>
  );
}
