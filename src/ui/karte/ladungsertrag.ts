// Was die ganze Ladung an einem Ort brächte. Je Wagen genannt, passte der Preis zu keinem Wagen am Zug.
import { lagerName } from "../../spiel/handel/abnehmer.ts";
import type { Ladungsabnehmer } from "../../spiel/handel/markt.ts";
import type { Spiel } from "../../spiel/spiel.ts";
import { postenKaufpreis, postenMenge, stueckeJeWagen } from "../../zug/waren/mengen.ts";
import { warenText } from "../bahnhof/formate.ts";
import { type Zielertrag, zielertrag } from "../bahnhof/kaufangebot.ts";

interface Ladungsertrag extends Zielertrag {
  /** so viel davon, wie der Ort noch nimmt */
  ware: string;
}

export function ladungsertrag(spiel: Spiel, ort: string, abnehmer: Ladungsabnehmer): Ladungsertrag | null {
  const { gut, einheit, preisVon, preisBis, mengeBis = Number.POSITIVE_INFINITY } = abnehmer;
  if (preisVon === undefined || preisBis === undefined) return null;
  // Prices and limits may be quoted per wagon, while the load is counted in pieces; this factor
  // converts both.
  const jeEinheit = einheit === "Wagen" ? stueckeJeWagen(gut) : 1;
  const geladen = spiel.zustand.zugLadung.filter((posten) => posten.gut === gut);
  const anBord = geladen.reduce((summe, posten) => summe + postenMenge(posten), 0);
  const gekauft = geladen.reduce((summe, posten) => summe + postenMenge(posten) * postenKaufpreis(posten), 0);
  // With 10 pieces to a wagon, a limit of 2.55 wagons allows 25 pieces. Without a limit the
  // product stays infinite and freieMenge alone decides.
  const menge = Math.min(spiel.freieMenge(gut), Math.floor(mengeBis * jeEinheit));
  if (!(menge > 0)) return null;
  const ziel = { bahnhof: lagerName(ort), preisVon: preisVon / jeEinheit, preisBis: preisBis / jeEinheit };
  // Purchase cost is the average over all loaded lots, scaled to the amount sold: 10 pieces at 3
  // and 30 at 5 cost 180, so 20 of the 40 count as 90.
  return { ware: warenText(gut, menge), ...zielertrag(spiel, gut, ziel, menge, (gekauft / anBord) * menge) };
}
