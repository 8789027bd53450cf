// Wo Depots stehen und wo noch welche hinpassen.
import type { Depotauskunft, Depotort, Lokstationsauskunft } from "../../spiel/depot/depots.ts";
import { schweizerZahl } from "../bausteine/zahlen.ts";
import { verbinde } from "./formate.ts";

const ortText = ({ name, km }: Depotort) => `${name} (${schweizerZahl(km)} km)`;

/** Der Depotwagen hängt am Zug und hier nützt er nichts. */
export const suchtDepotplatz = ({ depotwagenDabei, hat, baubar }: Depotauskunft) => depotwagenDabei && (hat || !baubar);

function naechstesDepotText(auskunft: Depotauskunft): string {
  if (!suchtDepotplatz(auskunft)) return "";
  const [ort] = auskunft.freieOrte;
  return ort ? `nächstes Depot baubar in ${ortText(ort)}` : "kein Depot mehr zu bauen";
}

/** Genannt sind nur die nächsten Orte. */
export function freiePlaetzeText({
  freieOrte,
  freieOrteZahl,
}: Pick<Depotauskunft, "freieOrte" | "freieOrteZahl">): string {
  const weitere = freieOrteZahl - freieOrte.length;
  return `noch ohne Depot: ${freieOrte.map(ortText).join(", ")}${weitere > 0 ? ` und ${weitere} weitere` : ""}`;
}

/** Warum der Depotwagen hier kein Depot wird, und wo es ginge. */
export function keinDepotHierText({ hat, freieOrte: [ort] }: Depotauskunft): string {
  return verbinde([
    hat ? "Hier steht schon eins" : "Hier kannst du keins bauen",
    ort ? `das nächste in ${ortText(ort)}` : "jeder erreichbare Depot-Ort hat schon eins",
  ]);
}

export function stuetzpunktKurz(depot: Depotauskunft | null, station: Lokstationsauskunft | null): string {
  if (depot?.hat) return `Depot · ausbessern ${depot.rabattProzent}\u00a0% günstiger`;
  return verbinde([
    station?.lokstation ? "Lokstation" : depot?.baubar && "hier kann ein Depot stehen",
    depot && naechstesDepotText(depot),
  ]);
}
