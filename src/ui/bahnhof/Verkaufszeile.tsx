/*
 * Draws the rows for one cargo item: tied to an order, wanted here, or not wanted here. Kopf and
 * the note on tied pieces are shared between them. For the two trading rows the possible
 * quantities become buttons priced before the press, and a press passes only the action and the
 * number to handle; the booking itself happens outside. gesperrt locks the buttons but leaves the
 * prices readable.
 */
import { GEHOERT_AUFTRAG } from "../../spiel/handel/handel.ts";
import type { Spiel } from "../../spiel/spiel.ts";
import { RUECKKAUF_ANTEIL, rechneErloes, rueckkaufPreis } from "../../stand/buchung/handel.ts";
import { euroText } from "../../zug/grund/texte.ts";
import { holeBahnhofslager } from "../../zug/waren/bahnhofslager.ts";
import { istVerderblich, verdorbenWort } from "../../zug/waren/verderb.ts";
import type { Ladeposten } from "../../zug/waren/waren.ts";
import { Knopf } from "../bausteine/Knopf.tsx";
import { ganzeZahl } from "../bausteine/zahlen.ts";
import { Einheitspreis } from "./Einheitspreis.tsx";
import { Frischezeile } from "./Frischezeile.tsx";
import { grossesWort, mengeText } from "./formate.ts";
import { Gewinnmarke } from "./Gewinnmarke.tsx";
import { Kettenzeile } from "./Kettenzeile.tsx";
import {
  abgabemengen,
  type Ladungshandel,
  preisfallText,
  type Verkaufsangebot,
  verkaufsmengen,
} from "./verkaufsangebot.ts";

/**
 * A states whether an offer is certain: the sales row requires one, the hand-over row also accepts
 * null. The order row picks just the two fields it needs.
 */
interface Angaben<A> {
  spiel: Spiel;
  posten: Ladeposten;
  bahnhof: string;
  angebot: A;
  gesperrt: boolean;
  handle: Ladungshandel;
}

/**
 * Without preisJe the price is left out. The test is for undefined, so a price of 0 would still be
 * shown.
 */
function Kopf({ posten: { gut, menge }, preisJe }: { posten: Ladeposten; preisJe?: number }) {
  return (
    <h4 className="handelszeile-kopf">
      {gut} <span className="einheit">{mengeText(gut, menge)} geladen</span>
      {preisJe !== undefined && (
        <span className="wert">
          <Einheitspreis gut={gut} euro={preisJe} />
        </span>
      )}
    </h4>
  );
}

/** Ware, die ganz zu einem Auftrag gehört: Hier gibt es nichts zu tippen. */
export function Auftragsware({ spiel, posten }: Pick<Angaben<null>, "spiel" | "posten">) {
  return (
    <>
      <Kopf posten={posten} />
      {istVerderblich(posten.gut) && <Frischezeile posten={posten} spiel={spiel} />}
      <p className="leise">{GEHOERT_AUFTRAG}</p>
    </>
  );
}

function Auftragsanteil({ spiel, gut }: { spiel: Spiel; gut: string }) {
  // With nothing tied up the note disappears, since the comparison gives false and React draws
  // nothing for it.
  const gebunden = spiel.gebundeneMenge(gut);
  return gebunden > 0 && <p className="leise">Davon für Warenaufträge: {mengeText(gut, gebunden)}</p>;
}

/** Ware, die der Ort sucht: jede Taste nennt Erlös und Gewinn. */
export function Verkaufszeile(angaben: Angaben<Verkaufsangebot> & { haupt: boolean }) {
  // The buttons are limited by two figures, the free pieces and what the place still takes: with
  // 30 free and room for 12, the quantities are worked out from 12. Pieces tied to orders thus
  // stay out of the sale.
  const { spiel, posten, bahnhof, angebot, gesperrt, haupt, handle } = angaben;
  const { gut, kaufpreis_je } = posten;
  const preisfall = preisfallText(angebot);
  return (
    <>
      <Kopf posten={posten} preisJe={angebot.preisJe} />
      <Auftragsanteil spiel={spiel} gut={gut} />
      <p className="leise">{angebot.abnahmeText}</p>
      {istVerderblich(gut) && <Frischezeile posten={posten} spiel={spiel} />}
      <Kettenzeile gut={gut} art="rohstoff" bahnhof={bahnhof} vorrat={holeBahnhofslager(spiel.zustand, bahnhof)} />
      {preisfall && <p className="leise">{preisfall}</p>}
      <div className="tasten handelstasten">
        {verkaufsmengen(gut, Math.min(spiel.freieMenge(gut), angebot.nimmt)).map(({ menge: anzahl, text, alle }) => {
          // The revenue is asked for the whole quantity and not multiplied up from preisJe. The
          // profit mark gets it less the purchase cost: 10 pieces bought at 8 and sold for 100
          // leave 20. The main style goes to the button for the full quantity, and only in the row
          // marked haupt.
          const erloes = rechneErloes(spiel.zustand, bahnhof, gut, anzahl);
          return (
            <Knopf
              key={text}
              art={haupt && alle ? "haupt" : undefined}
              einmal
              disabled={gesperrt}
              onClick={() => handle("verkaufen", anzahl)}
            >
              {text} · {euroText(erloes)} <Gewinnmarke euro={erloes - anzahl * kaufpreis_je} />
            </Knopf>
          );
        })}
      </div>
    </>
  );
}

/** Ware, die hier niemand sucht: der Ort gibt ein Viertel dessen, was sie gekostet hat. */
export function Abgabezeile({ spiel, posten, bahnhof, angebot, gesperrt, handle }: Angaben<Verkaufsangebot | null>) {
  const { gut, verdorben } = posten;
  // Spoiled goods are dealt with first: they get a warning and no buttons, so no buy-back price is
  // worked out for them.
  if (verdorben) {
    return (
      <>
        <Kopf posten={posten} />
        <p className="warnung">{grossesWort(verdorbenWort(gut))} – beim Halt ohne Ertrag weg, der Wagen bleibt</p>
      </>
    );
  }
  // The price for one piece. Unlike in the sales row, the total is a plain multiple of it: at 5
  // euros, 4 pieces bring 20.
  const preis = rueckkaufPreis(spiel.zustand, bahnhof, gut);
  // Dividing by the share leads back to the full price: at a quarter, 5 euros returned stand for
  // 20 paid, a loss of 15. The mark appears only on the button for a single piece and only if the
  // loss rounds to at least 1, so 0.4 shows nothing.
  const verlust = preis / RUECKKAUF_ANTEIL - preis;
  return (
    <>
      <Kopf posten={posten} />
      <Auftragsanteil spiel={spiel} gut={gut} />
      {angebot && <p className="leise">{angebot.abnahmeText}</p>}
      <p className="leise">
        {angebot ? "Abnahme erschöpft" : "Hier nicht gefragt"} – als ungewollte Ware ein Viertel des Kaufpreises
      </p>
      <div className="tasten handelstasten">
        {abgabemengen(gut, spiel.freieMenge(gut)).map(({ menge: anzahl, text }) => (
          <Knopf key={text} einmal disabled={gesperrt} onClick={() => handle("abgeben", anzahl)}>
            {text} · {euroText(preis * anzahl)}
            {anzahl === 1 && Math.round(verlust) > 0 && <span className="marke verlust">−{ganzeZahl(verlust)}</span>}
          </Knopf>
        ))}
      </div>
    </>
  );
}
