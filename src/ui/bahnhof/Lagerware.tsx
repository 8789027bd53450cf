/*
 * Shows one stored good with its weight, the remaining life of its next batch and the choice for
 * attaching it to the train.
 */
import type { Lagerposten } from "../../spiel/handel/lager.ts";
import { wagennameFuer } from "../../zug/wagen/wagenliste.ts";
import { haltbarText } from "../../zug/waren/verderb.ts";
import { Zeile } from "../bausteine/Zeile.tsx";
import { tonnenText } from "./formate.ts";
import { Mengenwahl } from "./Mengenwahl.tsx";

interface Angaben {
  posten: Omit<Lagerposten, "anhaengbar">;
  gesperrt?: boolean;
  beiMenge: (menge: number) => void;
}

/** Eine Ware im Lager, die an den Zug gehängt werden kann. */
export function Lagerware({ posten, gesperrt, beiMenge }: Angaben) {
  const { gut, kg, restH, zuWenig, einheiten, passt } = posten;
  // Too little stock is named before missing wagons. With 8 units in store and room for 5, there
  // is no reason and at most 5 can be attached; with room for 0, the text names the wagon type
  // needed.
  const grund =
    einheiten < 1 ? zuWenig : passt <= 0 ? `Dafür fehlen passende Wagen am Zug (${wagennameFuer(gut)})` : null;
  return (
    <Zeile
      name={<b>{gut}</b>}
      wert={tonnenText(kg)}
      neben={
        <>
          {restH !== null && `nächste Charge ${haltbarText(restH)}`}
          <Mengenwahl
            gut={gut}
            wort="Anhängen"
            max={Math.min(einheiten, passt)}
            grund={grund}
            gesperrt={gesperrt}
            beiMenge={beiMenge}
          />
        </>
      }
    />
  );
}
