/*
 * Lays out one offer to enlarge the store: new size, labour, materials, costs, works already
 * running and the button to order it. The figures arrive ready in `ausbau`, and pressing the
 * button only calls `beiAusbau`.
 */
import type { Ausbauangebot } from "../../spiel/handel/lager.ts";
import { euroText } from "../../zug/grund/texte.ts";
import { zaehle } from "../bausteine/zahlen.ts";
import { datumText, tonnenText } from "./formate.ts";
import { Handlung } from "./Handlung.tsx";
import { Materialtafel } from "./Materialtafel.tsx";

interface Angaben {
  ausbau: Ausbauangebot;
  /**
   * `fertigMs` is also the React key of an entry, so it has to be unique within the list.
   */
  bau: readonly { kg: number; fertigMs: number; von?: string }[];
  wartet?: boolean;
  beiAusbau: () => void;
}

/** Das Lager größer bauen: aus Baustoffen, die darin liegen, und mit Geld. */
export function Ausbauzeile({ ausbau, bau, wartet, beiAusbau }: Angaben) {
  // `grund` is null when nothing stands in the way; otherwise its text replaces the price on the
  // button and locks it. `wartet` locks the button too but leaves the price showing.
  const { nachKg, mann, tage, baustoffe, kosten, grund } = ausbau;
  return (
    <section className="ausbauzeile">
      <h4 className="zwischentitel">Ausbau auf {tonnenText(nachKg)}</h4>
      <p className="leise">
        {mann} Mann, {zaehle(tage, "Tag", "Tage")}
      </p>
      <Materialtafel titel="Aus dem Lager:" posten={baustoffe} />
      <p className="leise">
        Land {euroText(kosten.landEuro)} · Arbeit {euroText(kosten.arbeitEuro)}
        {bau.map(({ kg, fertigMs, von }) => (
          <span key={fertigMs} className="ausbauzeile-bau">
            +{tonnenText(kg)} im Bau, fertig {datumText(fertigMs)}
            {von && ` – ${von}`}
          </span>
        ))}
      </p>
      <Handlung
        name="Ausbauen"
        detail={grund ?? euroText(kosten.euro)}
        gesperrt={wartet || grund !== null}
        beiDruck={beiAusbau}
      />
    </section>
  );
}
