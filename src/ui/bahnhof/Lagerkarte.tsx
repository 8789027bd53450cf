/*
 * Shows the player's own store at the depot where the train stands, as a card with a short summary
 * and the full contents inside. Without a store here, nothing appears. Upgrading, attaching and
 * storing each call a method on spiel and hand its result to zeige, which comes from the shared
 * result hook along with the message shown at the bottom. A store that is only open for collection
 * gets a different hint and no upgrade row.
 */
import type { Lagerbauteile } from "../../spiel/handel/lager.ts";
import type { Spiel } from "../../spiel/spiel.ts";
import { BAUTEIL_KG } from "../../zug/bau/werkstatt.ts";
import { Klappkarte } from "../bausteine/Karte.tsx";
import { Leer } from "../bausteine/Meldung.tsx";
import { Zeile, Zeilen } from "../bausteine/Zeile.tsx";
import { Ausbauzeile } from "./Ausbauzeile.tsx";
import { Einlagerliste } from "./Einlagerliste.tsx";
import { anzahlText, belegungText, tonnenText } from "./formate.ts";
import { InArbeit } from "./InArbeit.tsx";
import { Lagerware } from "./Lagerware.tsx";
import { BAUTEIL_NAME, rueckgabeVerfaellt } from "./lagertexte.ts";
import { nutzeErgebnis } from "./nutzeErgebnis.tsx";

interface Angaben {
  spiel: Spiel;
  aktualisiere: () => void;
}

/**
 * Shows two weights: kg as supplied on the right, and beside it the finished parts alone,
 * calculated from their number and unit weight. At 50 kg each, 4 finished parts would make 200 kg.
 * Batches in progress follow one by one.
 */
function Bauteilzeile({ teil, da, kg, inArbeit }: Lagerbauteile) {
  return (
    <Zeile
      name={<b>{BAUTEIL_NAME[teil]}</b>}
      wert={tonnenText(kg)}
      neben={
        <>
          {anzahlText(da)} fertig ({tonnenText(da * BAUTEIL_KG[teil])})
          {inArbeit.map(({ n, restMs }) => (
            <InArbeit key={restMs} teil={teil} n={n} restMs={restMs} />
          ))}
        </>
      }
    />
  );
}

function Lager({ spiel, aktualisiere }: Angaben) {
  // This hook must stay ahead of the early return, since React needs the same hooks in the same
  // order on each render.
  const { meldung, zeige } = nutzeErgebnis(aktualisiere);
  // The store is fetched again on each render instead of being passed down, so the list reflects
  // what spiel returns after an action.
  const lager = spiel.depotLagerHier();
  if (!lager) return null;
  const { nurAbholen, ausbau, bau, bauteile, waren, zug } = lager;
  return (
    <>
      {!nurAbholen && <Ausbauzeile ausbau={ausbau} bau={bau} beiAusbau={() => zeige(spiel.lagerAusbauen())} />}
      <p className="leise lager-hinweis">
        {nurAbholen
          ? "Dein Lager aus der Zeit in der Gesellschaft. Du kannst die Ware noch abholen, aber nichts mehr hineinlegen; ist es leer, ist es weg."
          : "Dein Lager in diesem Depot. Ein- und anhängen kannst du eine Einheit, eine Anzahl oder alles; Masten und Drahttrommeln liegen mit darin. Verderbliches verdirbt weiter wie im Zug, solange du spielst."}
      </p>
      {bauteile.length === 0 && waren.length === 0 && <Leer>Noch leer.</Leer>}
      <Zeilen>
        {bauteile.map((teil) => (
          <Bauteilzeile key={teil.teil} {...teil} />
        ))}
        {waren.map((posten) => (
          <Lagerware
            key={posten.gut}
            posten={posten}
            beiMenge={(menge) => zeige(spiel.haengeAusLagerAn(posten.gut, menge))}
          />
        ))}
      </Zeilen>
      <Einlagerliste
        zug={zug}
        hinweis={(gut) => rueckgabeVerfaellt(spiel, gut)}
        beiMenge={(gut, menge) => zeige(spiel.lagereEin(gut, menge))}
      />
      {meldung}
    </>
  );
}

/** Das eigene Lager im Depot, an dem der Zug steht. */
export function Lagerkarte(angaben: Angaben) {
  const lager = angaben.spiel.depotLagerHier();
  if (!lager) return null;
  const { nurAbholen, kg, hoechstKg, bau } = lager;
  // The summary for a collection-only store names just the weight, since capacity and upgrades no
  // longer matter there. Otherwise it gives the occupancy, with a note while at least one upgrade
  // is under way.
  const kurz = nurAbholen
    ? `${tonnenText(kg)} · nur noch abholen`
    : belegungText(kg, hoechstKg) + (bau.length > 0 ? " · im Ausbau" : "");
  return (
    <Klappkarte titel="Lager" teil="lager" kurz={kurz}>
      <Lager {...angaben} />
    </Klappkarte>
  );
}
