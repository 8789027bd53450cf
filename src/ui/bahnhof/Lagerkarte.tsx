import type { Lagerbauteile, Lagerposten } from "../../spiel/handel/lager";
import type { Spiel } from "../../spiel/spiel";
import { BAUTEIL_KG } from "../../zug/bau/werkstatt";
import { Klappkarte } from "../bausteine/Karte";
import { Leer } from "../bausteine/Meldung";
import { Zeile, Zeilen } from "../bausteine/Zeile";
import { Ausbauzeile } from "./Ausbauzeile";
import { anzahlText, belegungText, haltbarText, tonnenText } from "./formate";
import { InArbeit } from "./InArbeit";
import { BAUTEIL_NAME, WAGEN_FEHLEN } from "./lagertexte";
import { Mengenwahl } from "./Mengenwahl";
import { nutzeErgebnis } from "./nutzeErgebnis";

interface Angaben {
  spiel: Spiel;
  aktualisiere: () => void;
}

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

function Warenzeile({ posten, beiMenge }: { posten: Lagerposten; beiMenge: (menge: number) => void }) {
  const { gut, kg, restH, zuWenig, einheiten, passt } = posten;
  const grund = einheiten < 1 ? zuWenig : passt <= 0 ? WAGEN_FEHLEN : null;
  return (
    <Zeile
      name={<b>{gut}</b>}
      wert={tonnenText(kg)}
      neben={
        <>
          {restH !== null && `nächste Charge ${haltbarText(restH)}`}
          <Mengenwahl gut={gut} wort="Anhängen" max={Math.min(einheiten, passt)} grund={grund} beiMenge={beiMenge} />
        </>
      }
    />
  );
}

function Lager({ spiel, aktualisiere }: Angaben) {
  const { meldung, zeige } = nutzeErgebnis(aktualisiere);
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
          <Warenzeile
            key={posten.gut}
            posten={posten}
            beiMenge={(menge) => zeige(spiel.haengeAusLagerAn(posten.gut, menge))}
          />
        ))}
      </Zeilen>
      {zug.length > 0 && (
        <section>
          <h4 className="zwischentitel">Aus dem Zug einlagern</h4>
          <Zeilen>
            {zug.map(({ gut, imZug, grund }) => (
              <Zeile
                key={gut}
                name={<b>{gut}</b>}
                neben={
                  <Mengenwahl
                    gut={gut}
                    wort="Einlagern"
                    max={imZug}
                    grund={grund}
                    beiMenge={(menge) => zeige(spiel.lagereEin(gut, menge))}
                  />
                }
              />
            ))}
          </Zeilen>
        </section>
      )}
      {meldung}
    </>
  );
}

/** Das eigene Lager im Depot, an dem der Zug steht. */
export function Lagerkarte(angaben: Angaben) {
  const lager = angaben.spiel.depotLagerHier();
  if (!lager) return null;
  const { nurAbholen, kg, hoechstKg, bau } = lager;
  const kurz = nurAbholen
    ? `${tonnenText(kg)} · nur noch abholen`
    : belegungText(kg, hoechstKg) + (bau.length > 0 ? " · im Ausbau" : "");
  return (
    <Klappkarte titel="Lager" teil="lager" kurz={kurz}>
      <Lager {...angaben} />
    </Klappkarte>
  );
}
