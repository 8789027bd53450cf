/*
 * Shows one purchasable good as a collapsible row. While closed, the row estimates the profit at
 * the best destination; opening it mounts the full content with stock, notices and the quantity
 * choice. Kaufwahl reports its current amount back through a callback, and that amount drives the
 * profit list per destination. Both the purchase price and the profit figures take their costs
 * from spiel.kaufKosten, so they refer to the same sum for the same amount. Whether the row is
 * open is decided by the parent.
 */
import { useState } from "react";
import { lagerBekannt } from "../../spiel/gesellschaft/weltlager.ts";
import { schaetzeAbnahme } from "../../spiel/handel/abnehmer.ts";
import type { Spiel } from "../../spiel/spiel.ts";
import { euroText } from "../../zug/grund/texte.ts";
import { holeBahnhofslager } from "../../zug/waren/bahnhofslager.ts";
import { haltbarStunden, haltbarText, istVerderblich } from "../../zug/waren/verderb.ts";
import { istStueckgut, stueckName } from "../../zug/waren/waren.ts";
import { Balken } from "../bausteine/Balken.tsx";
import { Meldung } from "../bausteine/Meldung.tsx";
import { gradText, temperaturHier } from "./Frischezeile.tsx";
import { ganzeKmText, gebindeText, gewinnSpanne, mengeText, preisSpanneText } from "./formate.ts";
import { Kaufwahl } from "./Kaufwahl.tsx";
import { Kettenzeile } from "./Kettenzeile.tsx";
import {
  bedarfText,
  type Kaufangebot,
  type Kaufziel,
  kaufgrenze,
  lagerText,
  rabattText,
  SICHT_TEXT,
  wagenWarnung,
  type Zielertrag,
  zielertrag,
} from "./kaufangebot.ts";
import { anfangsmenge } from "./kaufmenge.ts";

interface Angaben {
  spiel: Spiel;
  bahnhof: string;
  angebot: Kaufangebot;
  ziele: readonly Kaufziel[];
  /** so viel zu kaufen rät die Anleitung */
  geraten?: number;
  /**
   * The parent holds the open state. The details element reports its toggling through beiKlappen,
   * and the parent must pass the new value back for the content to appear.
   */
  auf: boolean;
  beiKlappen: (auf: boolean) => void;
  fehler: string | undefined;
  beiKauf: (menge: number) => void;
}

function Haltbarkeit({ spiel, gut }: { spiel: Spiel; gut: string }) {
  const grad = temperaturHier(spiel);
  const stunden = haltbarStunden(gut, grad);
  // A non-finite duration means no spoilage time can be named, so the sentence speaks of the frost
  // instead. Otherwise "noch " is cut from the text, because "etwa" takes its place here.
  const wieLang = Number.isFinite(stunden)
    ? ` etwa ${haltbarText(stunden).replace("noch ", "")}`
    : ", solange der Frost anhält";
  return (
    <p className="leise">
      Verderblich: hält bei jetzt {gradText(grad)}
      {wieLang} - danach ist sie beim nächsten Halt ohne Ertrag weg, der Wagen bleibt
    </p>
  );
}

function Bedarf({ spiel, gut, ort }: { spiel: Spiel; gut: string; ort: string }) {
  // The demand is estimated only for a place whose stock is known. Without an estimate the line
  // ends after the distance.
  const spanne = lagerBekannt(spiel.zustand, ort) ? schaetzeAbnahme(spiel.zustand, ort, gut) : null;
  if (!spanne) return null;
  const { menge, rest } = bedarfText(gut, spanne);
  // With no amount to name, the remaining text stands alone; otherwise the amount is put in bold
  // ahead of it.
  if (menge === undefined) return <> · {rest}</>;
  return (
    <>
      {" · nimmt noch "}
      <b>{menge}</b>
      {rest && ` ${rest}`}
    </>
  );
}

function Ziele({ spiel, angebot, ziele, menge }: Pick<Angaben, "spiel" | "angebot" | "ziele"> & { menge: number }) {
  const { gut, preisJe } = angebot;
  // The cost is for the whole amount and does not depend on the destination, so it is worked out
  // once and passed to each zielertrag call.
  const kosten = spiel.kaufKosten(gut, menge, preisJe).summe;
  return (
    <section>
      <h4 className="zwischentitel">Gewinn am Ziel</h4>
      <ul className="zeilen ziele">
        {ziele.map((ziel) => {
          // Yields two ranges: the proceeds go into the small print, and the profit after costs
          // supplies the main figure and its colour class.
          const { von, bis, gewinnVon, gewinnBis } = zielertrag(spiel, gut, ziel, menge, kosten);
          const { text, klasse } = gewinnSpanne(gewinnVon, gewinnBis);
          return (
            <li key={ziel.bahnhof} className="zeile">
              <b>{ziel.name}</b>
              <span className={`wert ${klasse}`}>
                {text}
                <small className="erloes">{preisSpanneText(von, bis)}</small>
              </span>
              <span className="leise">
                {SICHT_TEXT[ziel.sicht]} · für {mengeText(gut, menge)}
                <br />
                {ganzeKmText(ziel.entfernungKm)}
                <Bedarf spiel={spiel} gut={gut} ort={ziel.bahnhof} />
              </span>
            </li>
          );
        })}
      </ul>
    </section>
  );
}

/** Was die Ware verspricht oder was dem Kauf fehlt, schon bevor jemand sie aufklappt. */
function Aussicht({ spiel, angebot, ziele, geraten }: Pick<Angaben, "spiel" | "angebot" | "ziele" | "geraten">) {
  const { gut, preisJe, hoechstens, voll } = angebot;
  // With nothing to buy, the closed row names the reason for the limit instead of a profit.
  if (hoechstens <= 0) return <small>{kaufgrenze(angebot)}</small>;
  // The estimate uses a starting amount like the one in the opened choice. The guide's
  // recommendation replaces the full wagon as the target size if there is one.
  const menge = anfangsmenge(gut, hoechstens, geraten ?? voll);
  const kosten = spiel.kaufKosten(gut, menge, preisJe).summe;
  const ertraege = ziele.map((ziel) => ({ ziel, ...zielertrag(spiel, gut, ziel, menge, kosten) }));
  // Destinations are compared by the middle of their profit range: a range from −100 to 300 counts
  // as 100.
  const mitte = ({ gewinnVon, gewinnBis }: Zielertrag) => (gewinnVon + gewinnBis) / 2;
  // map has created a new array, so sorting in place leaves the ziele prop untouched. Equal
  // middles keep the order of ziele, and an empty list gives undefined.
  const bester = ertraege.sort((a, b) => mitte(b) - mitte(a)).at(0);
  // Rounding comes before the test, so a middle of 0.4 counts as no profit and the row promises
  // nothing.
  if (!bester || Math.round(mitte(bester)) <= 0) return null;
  const { text, klasse } = gewinnSpanne(bester.gewinnVon, bester.gewinnBis);
  return (
    <small>
      {mengeText(gut, menge)}: <b className={klasse}>{text}</b> in {bester.ziel.name}
    </small>
  );
}

function Wareninhalt({
  spiel,
  bahnhof,
  angebot,
  ziele,
  fehler,
  geraten,
  beiKauf,
}: Omit<Angaben, "auf" | "beiKlappen">) {
  // The stock bar is the share of vorrat in lagerMax: 30 of 120 gives 0.25. A maximum of 0 gives
  // an empty bar instead of a division by zero.
  const { gut, preisJe, hoechstens, voll, vorrat, lagerMax } = angebot;
  // Starts at 0 because the amount belongs to Kaufwahl, which reports it in an effect after
  // mounting. Until then the destination list stays hidden. Closing the row unmounts this
  // component, so reopening starts the choice afresh.
  const [menge, setzeMenge] = useState(0);
  const lager = lagerText(angebot);
  const rabatt = rabattText(spiel, angebot);
  const warnung = wagenWarnung(spiel, angebot);
  return (
    <div className="ware-inhalt">
      <div className="lagerstand">
        <p>
          <span>{lager.stand}</span>
          <span className="leise">{lager.nachschub}</span>
        </p>
        <Balken anteil={lagerMax > 0 ? vorrat / lagerMax : 0} />
        {istVerderblich(gut) && <Haltbarkeit spiel={spiel} gut={gut} />}
        <Kettenzeile gut={gut} art="erzeugnis" bahnhof={bahnhof} vorrat={holeBahnhofslager(spiel.zustand, bahnhof)} />
      </div>
      {rabatt && <Meldung art="gut">{rabatt}</Meldung>}
      {warnung && <Meldung art="achtung">{warnung}</Meldung>}
      <Kaufwahl
        gut={gut}
        preis={preisJe}
        hoechstens={hoechstens}
        grenze={kaufgrenze(angebot)}
        voll={voll}
        geraten={geraten}
        beiKauf={beiKauf}
        beiAnzahl={setzeMenge}
        kosten={(anzahl) => spiel.kaufKosten(gut, anzahl, preisJe).summe}
        geld={spiel.zustand.spielerGeldEuro}
      />
      {fehler && <Meldung art="absage">{fehler}</Meldung>}
      {ziele.length > 0 && menge > 0 && <Ziele spiel={spiel} angebot={angebot} ziele={ziele} menge={menge} />}
    </div>
  );
}

/** Eine Ware im Laden: zu nennt sie Gebinde und Preis, offen alles zum Kauf. */
export function Kaufware({ auf, beiKlappen, ...angaben }: Angaben) {
  const { gut, preisJe } = angaben.angebot;
  // Loose goods are priced per kg but labelled per tonne, hence the factor 1000: 0.12 per kg
  // appears as 120 per t. Piece goods show the price of one piece unchanged.
  const stueckgut = istStueckgut(gut);
  return (
    <details
      className="ware"
      data-ware={gut}
      open={auf}
      onToggle={({ currentTarget }) => beiKlappen(currentTarget.open)}
    >
      <summary>
        <span className="ware-name">
          {gut}
          <small>{gebindeText(gut)}</small>
          {!auf && <Aussicht {...angaben} />}
        </span>
        <span className="wert">
          {euroText(stueckgut ? preisJe : preisJe * 1000)}
          <br />
          <small>je {stueckgut ? stueckName(gut) : "t"}</small>
        </span>
      </summary>
      {auf && <Wareninhalt {...angaben} />}
    </details>
  );
}
