/*
 * Gathers what can be repaired, extended, supplied or electrified from this station and shows it
 * as one foldable card. `Baukarte` asks the game for these on each render, disappears if nothing
 * turns up, and hands the rest through `Baumassnahmen` to one sub-card per kind. Repairs and
 * extensions take the same path: call the game, read the resulting order back from `bauauftraege`,
 * word the success text and pass it with the result to `zeige`.
 */
import type { Baustelleneintrag, Neubauangebot, Schadstellenangebot } from "../../spiel/bau/schadstellen.ts";
import { ZU_WENIG_GELD } from "../../spiel/kasse.ts";
import type { Spiel } from "../../spiel/spiel.ts";
import { euroText } from "../../zug/grund/texte.ts";
import { bahnhofSchluesselVon } from "../../zug/netz/orte.ts";
import { bahnhofsName } from "../../zug/netz/schluessel.ts";
import { Klappkarte } from "../bausteine/Karte.tsx";
import { zaehle } from "../bausteine/zahlen.ts";
import { Baustellenliste } from "./Baustellenliste.tsx";
import { fehltNochText, zurBaustelleText } from "./baustellentexte.ts";
import { fernesEnde, jenseitsText, neubauDetail, stellenDetail, stellenName } from "./bautexte.ts";
import { Elektrokarte } from "./Elektrokarte.tsx";
import { verbinde } from "./formate.ts";
import { Handlung } from "./Handlung.tsx";
import { nutzeErgebnis } from "./nutzeErgebnis.tsx";
import { Unterkarte } from "./Unterkarte.tsx";

interface Angaben {
  spiel: Spiel;
  aktualisiere: () => void;
  /** Schlüssel im Netz */
  hier: string;
}

function Instandsetzung({ spiel, aktualisiere, hier, stellen }: Angaben & { stellen: readonly Schadstellenangebot[] }) {
  const { meldung, zeige } = nutzeErgebnis(aktualisiere);
  // Chooses between three success texts: an order was placed and goods are still needed, the site
  // was only cleared in step 1, or it is fully repaired. The last is the default and stands unless
  // one of the others applies.
  const repariere = ({ id, name, von, nach, schritt, gleisAb }: Schadstellenangebot) => {
    const ergebnis = spiel.repariereStelle(hier, id);
    // Must be read after `repariereStelle`, so that an order created by that call is found.
    // Repairs and extensions share this map and are told apart by the prefixes `stelle:` and
    // `ausbau:`.
    const auftrag = spiel.zustand.bauauftraege?.[`stelle:${id}`];
    let fertig = `${name}: instand gesetzt – die Strecke ist dort wieder frei`;
    if (ergebnis.auftrag && auftrag) {
      const wo = gleisAb
        ? `vor der Sperre (${zurBaustelleText(gleisAb)})`
        : `an der Stelle zwischen ${bahnhofsName(von)} und ${bahnhofsName(nach)}`;
      fertig = `${name}: beauftragt. An der gelben Tafel ${wo}: ${fehltNochText(auftrag)}`;
    } else if (schritt === 1) {
      // Asked again because the offer passed in still holds the values from before the clearing;
      // the new speed limit and remaining price come from the fresh entry. If the site is no
      // longer listed, the default text stays.
      const danach = spiel.schadstellenHier(hier).find((stelle) => stelle.id === id);
      if (danach) {
        fertig = `${name}: freigeräumt – befahrbar mit ${danach.limitKmh} km/h. Ganz instand setzen kostet noch ${euroText(danach.preisEuro)}`;
      }
    }
    zeige(ergebnis, fertig);
  };
  return (
    <Unterkarte titel="Strecke instand setzen">
      {stellen.map((stelle) => {
        // A site that is repaired or already has an order stays listed but locked, and gets no
        // hint about missing money.
        const vergeben = stelle.repariert || stelle.auftrag !== undefined;
        // Having exactly the price is enough: with 500 in hand, 500 can be ordered and 501 cannot.
        const zuTeuer = !vergeben && stelle.preisEuro > spiel.zustand.spielerGeldEuro;
        return (
          <Handlung
            key={stelle.id}
            name={stellenName(stelle, hier)}
            detail={verbinde([stellenDetail(stelle, jenseitsText(spiel, hier, stelle)), zuTeuer && ZU_WENIG_GELD])}
            gesperrt={vergeben || zuTeuer}
            beiDruck={() => repariere(stelle)}
          />
        );
      })}
      {meldung}
    </Unterkarte>
  );
}

function Streckenausbau({ spiel, aktualisiere, hier, neubauten }: Angaben & { neubauten: readonly Neubauangebot[] }) {
  const { meldung, zeige } = nutzeErgebnis(aktualisiere);
  const baue = ({ variante, titel, bauStunden }: Neubauangebot) => {
    const ergebnis = spiel.baueVariante(hier, variante);
    const auftrag = spiel.zustand.bauauftraege?.[`ausbau:${variante}`];
    // Zero or missing hours leave this part out. The sign text below can be empty as well, which
    // is why the joined message is trimmed.
    const bauzeit = bauStunden
      ? ` – ${zaehle(bauStunden, "Stunde", "Stunden")} Bauzeit, auch wenn das Spiel zu ist`
      : "";
    const tafel = auftrag
      ? `An der Tafel am Ende des Baugleises („Zur Baustelle fahren“): ${fehltNochText(auftrag)}`
      : "";
    zeige(ergebnis, `${titel} beauftragt${bauzeit}. ${tafel}`.trim());
  };
  // Anything already built, under construction, ordered, lacking something or not yet explored is
  // locked. `imBauBis` is compared with `undefined` rather than tested for truth, so a time of 0
  // would still count as under construction.
  const baubar = ({ gebaut, imBauBis, auftrag, fehlt, erkundet }: Neubauangebot) =>
    !gebaut && imBauBis === undefined && !auftrag && !fehlt && erkundet;
  return (
    <Unterkarte titel="Strecke ausbauen">
      {neubauten.map((neubau) => {
        // The price matters only for variants that could be built at all; the others are locked
        // anyway and should not also complain about money.
        const zuTeuer = baubar(neubau) && neubau.preisEuro > spiel.zustand.spielerGeldEuro;
        return (
          <Handlung
            key={neubau.variante}
            name={`${neubau.titel} – nach ${bahnhofsName(fernesEnde(neubau, hier))}`}
            detail={verbinde([neubauDetail(neubau), zuTeuer && ZU_WENIG_GELD])}
            gesperrt={!baubar(neubau) || zuTeuer}
            beiDruck={() => baue(neubau)}
          />
        );
      })}
      {meldung}
    </Unterkarte>
  );
}

interface Baulage {
  stellen: readonly Schadstellenangebot[];
  neubauten: readonly Neubauangebot[];
  baustellen: readonly Baustelleneintrag[];
  elektro: boolean;
}

function Baumassnahmen({ stellen, neubauten, baustellen, elektro, ...angaben }: Angaben & Baulage) {
  return (
    <>
      {stellen.length > 0 && <Instandsetzung {...angaben} stellen={stellen} />}
      {neubauten.length > 0 && <Streckenausbau {...angaben} neubauten={neubauten} />}
      {baustellen.length > 0 && <Baustellenliste {...angaben} baustellen={baustellen} />}
      {elektro && <Elektrokarte {...angaben} />}
    </>
  );
}

/** Was sich von hier aus an den Strecken bauen lässt. */
export function Baukarte({ spiel, aktualisiere, bahnhof }: Omit<Angaben, "hier"> & { bahnhof: string }) {
  // The game queries and the sub-cards work with the network key, so the station name is converted
  // once here.
  const hier = bahnhofSchluesselVon(bahnhof);
  const lage: Baulage = {
    stellen: spiel.schadstellenHier(hier),
    neubauten: spiel.bauvariantenHier(hier),
    baustellen: spiel.baustellenHier(hier),
    elektro: spiel.elektroHier() !== null,
  };
  // Doubles as the visibility test: each kind without entries contributes `false`, and if nothing
  // is left the text is empty and the card is not drawn. A new kind of work therefore needs a word
  // here, or it stays hidden when it is the only one.
  const kurz = verbinde([
    lage.stellen.length > 0 && "Instandsetzung",
    lage.neubauten.length > 0 && "Ausbau",
    lage.baustellen.length > 0 && "Baustellen",
    lage.elektro && "Elektrifizierung",
  ]);
  if (!kurz) return null;
  return (
    <Klappkarte titel="Baumaßnahmen" teil="bau" kurz={kurz}>
      <Baumassnahmen spiel={spiel} aktualisiere={aktualisiere} hier={hier} {...lage} />
    </Klappkarte>
  );
}
