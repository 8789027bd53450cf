import type { Weghindernis } from "../../spiel/auskunft/weghindernis.ts";
import type { Warenauftrag } from "../../zug/waren/warenauftraege.ts";
import "./frachtbrief.css";

interface Angaben {
  auftrag: Pick<Warenauftrag, "stufe">;
  weg: Weghindernis | null | undefined;
}

/**
 * Wie schwer der Auftrag ist. „Leicht“ heißt er erst, wenn feststeht, dass dieser Zug damit ankommt, und „zu schwer“ nur,
 * wenn er liegen bliebe.
 */
export function Auftragsstempel({ auftrag: { stufe }, weg }: Angaben) {
  if (weg === undefined) return null;
  const geht = weg === null || weg.nurBeiNaesse === true;
  return (
    <i className="stempel" data-stufe={geht ? stufe : "schwer"}>
      {geht ? stufe : weg.nurNachHalt ? "schwer" : "zu schwer"}
    </i>
  );
}
