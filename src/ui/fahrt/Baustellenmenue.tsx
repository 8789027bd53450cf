/*
 * Shows the construction site at which the train stands and lets the player deliver goods, load
 * rubble or give it back. The window asks the game for the site on each render and hands it to
 * Arbeit, whose sections call the game's actions. Their results come back through one shared
 * callback, erledige, which shows the answer, drops the chosen wagon count and tells the parent to
 * refresh. The sections display wagons, but the actions take pieces, so amounts are converted on
 * the way in and out. The closing sentence of a completed site is kept in the window itself,
 * because Arbeit disappears with the site.
 */
import { useEffect, useRef, useState } from "react";
import type { Baustellenergebnis } from "../../spiel/bau/baustellen.ts";
import {
  offeneWagen,
  stueckeVonWagen,
  wagenFuerLadungen,
  wagenFuerStuecke,
  wagenText,
} from "../../spiel/bau/wagenzahl.ts";
import type { Spiel } from "../../spiel/spiel.ts";
import { auftragsFortschritt, SCHUTT } from "../../zug/bau/bauauftraege.ts";
import { gebuehrText } from "../../zug/grund/texte.ts";
import { zielName } from "../../zug/netz/varianten.ts";
import { Balken } from "../bausteine/Balken.tsx";
import { Knopf } from "../bausteine/Knopf.tsx";
import { Meldung } from "../bausteine/Meldung.tsx";
import { Zeichen } from "../bausteine/Zeichen.tsx";
import { type Anzeigequelle, nutzeAnzeige } from "../start/anzeigequelle.ts";
import { erreichtStadt, liesSchuttlage, mengeImZug, waehleSchutt } from "./baustellenwerte.ts";
import "./baustelle.css";

export interface Baustellenangaben {
  spiel: Spiel;
  quelle: Anzeigequelle;
  beiZu: () => void;
  /**
   * Called after every attempted action, refused ones included.
   */
  beiAktualisieren: () => void;
}

interface Antwort {
  text: string;
  gut: boolean;
}

/**
 * Takes the game's result, the good and the end of the success sentence. The good is needed to
 * convert the reported amount into wagons.
 */
type Erledige = (ergebnis: Baustellenergebnis, gut: string, was: string) => void;
/**
 * Derived from the game's own method, without the case that no site is at the train.
 */
type Baustelle = NonNullable<ReturnType<Spiel["baustelleAmZug"]>>;

function Bringen({ spiel, baustelle, erledige }: { spiel: Spiel; baustelle: Baustelle; erledige: Erledige }) {
  const noetige = offeneWagen(baustelle.liefern);
  if (noetige.length === 0) return null;
  return (
    <section className="baustelle__teil">
      <h3>Bringen</h3>
      {noetige.map(({ gut, wagen: noch }) => {
        const imZug = mengeImZug(spiel.zustand.zugLadung, gut);
        // Pieces that may be handed over: no more than are in the train, and no more than the game
        // reports as free.
        const menge = Math.min(imZug, spiel.freieMenge(gut));
        const da = wagenFuerStuecke(gut, menge);
        const geladen = wagenFuerStuecke(gut, imZug);
        // Loaded but not free. With 5 wagons in the train and 3 of them free, 2 are shown as bound
        // to freight orders.
        const gebunden = geladen - da;
        // Number for the second button's label, capped by the need: 4 free and 2 needed gives 2.
        // At 1 the button is left out, since the first one already covers that case.
        const zusammen = Math.min(da, noch);
        // Returns the click handler for an amount, so the game is called on the click and not
        // while rendering.
        const liefere = (wieViel: number) => () =>
          erledige(spiel.liefereAnBaustelle(baustelle.schluessel, gut, wieViel), gut, `${gut} abgegeben`);
        return (
          <div key={gut} className="baustelle__gut">
            <p>
              <b>{gut}</b> – {geladen > 0 ? `${geladen} im Zug` : "keiner im Zug"}
              {gebunden > 0 && `, davon ${gebunden} für Warenaufträge`}, noch {wagenText(noch)} nötig
            </p>
            <div className="tasten">
              <Knopf disabled={da < 1} onClick={liefere(stueckeVonWagen(gut, 1))}>
                1 abgeben
              </Knopf>
              {zusammen > 1 && <Knopf onClick={liefere(menge)}>alle {zusammen} abgeben</Knopf>}
            </div>
          </div>
        );
      })}
    </section>
  );
}

interface Schuttangaben {
  spiel: Spiel;
  baustelle: Baustelle;
  /**
   * null means the player has not chosen yet; waehleSchutt then gets no wish to go by.
   */
  wunsch: number | null;
  setzeWunsch: (wagen: number) => void;
  erledige: Erledige;
}

function Schutt({ spiel, baustelle, wunsch, setzeWunsch, erledige }: Schuttangaben) {
  const { schluessel } = baustelle;
  // Separates rubble from this site, as pieces and as wagons, from rubble of another site, whose
  // name is in fremd.
  const { hierMenge, hierWagen, fremd } = liesSchuttlage(spiel.zustand.zugLadung, baustelle);
  const offen = wagenFuerLadungen(SCHUTT, baustelle.abfahren[SCHUTT] ?? 0);
  // The estimate is requested only if rubble is left to load or some from here is aboard.
  // Otherwise it stays null and the whole section is dropped.
  const schaetzung = offen > 0 || hierWagen > 0 ? spiel.schuttAbschaetzung(schluessel) : null;
  if (!schaetzung) return null;
  // The number shown and loaded is gewaehlt, not the raw wish; the plus and minus buttons count on
  // from it.
  const { gewaehlt, zuSchwer } = waehleSchutt(baustelle, schaetzung, hierWagen, wunsch);
  // Each city is judged by the wagons already aboard together with those chosen, so the marks
  // follow the plus and minus buttons. With 2 aboard and 3 chosen, the warning below speaks of 5
  // wagons.
  const staedte = schaetzung.staedte.map((stadt) => ({ ...stadt, geht: erreichtStadt(stadt, hierWagen, gewaehlt) }));
  // Takes pieces: the single button converts one wagon, while the button for all passes hierMenge
  // unchanged.
  const gibZurueck = (menge: number) => () =>
    erledige(spiel.gibSchuttZurueck(schluessel, menge), SCHUTT, "Schutt zurückgegeben");
  // Rubble from another site blocks loading, but the list of cities and giving back remain
  // available.
  const laedt = offen > 0 && !fremd;
  return (
    <section className="baustelle__teil">
      <h3>Schutt abfahren</h3>
      {fremd && (
        <Meldung art="achtung">
          Im Zug ist noch Schutt von „{fremd}“ – erst dort abgeben, er geht in andere Städte.
        </Meldung>
      )}
      {laedt && (
        <>
          <p>
            Aufladen: <b>{wagenText(gewaehlt)}</b> von {offen}, je 10 t
          </p>
          <div className="tasten">
            <Knopf aria-label="einen weniger" disabled={gewaehlt <= 0} onClick={() => setzeWunsch(gewaehlt - 1)}>
              −
            </Knopf>
            <Knopf aria-label="einen mehr" disabled={gewaehlt >= offen} onClick={() => setzeWunsch(gewaehlt + 1)}>
              +
            </Knopf>
            <Knopf
              art="haupt"
              disabled={gewaehlt < 1}
              onClick={() =>
                erledige(
                  spiel.ladeVonBaustelle(schluessel, SCHUTT, stueckeVonWagen(SCHUTT, gewaehlt)),
                  SCHUTT,
                  "Schutt aufgeladen",
                )
              }
            >
              aufladen
            </Knopf>
          </div>
          <p className={zuSchwer ? "baustelle__warnung" : "leise"}>
            Hier fährt die Lok mit höchstens {wagenText(schaetzung.hier)} Schutt dazu an
            {zuSchwer && " – mit so vielen kommt sie nicht vom Fleck"}.
          </p>
        </>
      )}
      <ul className="baustelle__staedte">
        {staedte.map(({ bahnhof, name, km, gebuehr, promille, zuSchwer: schwer, hoechstens, bahnsteig, geht }) => (
          <li key={bahnhof} className={geht ? undefined : "baustelle__warnung"}>
            <b>{name}</b> {km} km – {gebuehr === 0 ? "nimmt ihn umsonst" : gebuehrText(gebuehr)}; über{" "}
            {promille.toFixed(0)} ‰ {schwer ? "schon jetzt zu schwer" : `höchstens ${wagenText(hoechstens)} dazu`}, am
            Bahnsteig Platz für {bahnsteig}
          </li>
        ))}
      </ul>
      {laedt && hierWagen + gewaehlt > 0 && !staedte.some(({ geht }) => geht) && (
        <p className="baustelle__warnung">
          Mit {wagenText(hierWagen + gewaehlt)} Schutt kommt der Zug in keine dieser Städte.
        </p>
      )}
      {hierWagen > 0 && (
        <>
          <p>Im Zug: {wagenText(hierWagen)} Schutt von hier</p>
          <div className="tasten">
            <Knopf onClick={gibZurueck(stueckeVonWagen(SCHUTT, 1))}>1 zurückgeben</Knopf>
            {hierWagen > 1 && <Knopf onClick={gibZurueck(hierMenge)}>alle zurückgeben</Knopf>}
          </div>
        </>
      )}
    </section>
  );
}

function Stand({ baustelle }: { baustelle: Baustelle }) {
  // Bar and text both use the rounded figure, so they agree: 0.376 becomes 38, and the bar gets
  // 0.38.
  const prozent = Math.round(auftragsFortschritt(baustelle) * 100);
  const offen = wagenFuerLadungen(SCHUTT, baustelle.abfahren[SCHUTT] ?? 0);
  const bringen = offeneWagen(baustelle.liefern).map(({ gut, wagen }) => `${wagenText(wagen)} ${gut}`);
  return (
    <section className="baustelle__teil">
      <h3>Stand</h3>
      <Balken anteil={prozent / 100} name={`${prozent} Prozent`} />
      <p>
        {prozent}&nbsp;% erledigt
        {bringen.length > 0 && ` – noch bringen: ${bringen.join(", ")}`}
        {offen > 0 && ` – noch abfahren: ${wagenText(offen)} Schutt`}
      </p>
    </section>
  );
}

interface Arbeitsangaben extends Omit<Baustellenangaben, "beiZu" | "quelle"> {
  baustelle: Baustelle;
  /** Mit der letzten Lieferung verschwindet die Baustelle; der Satz dazu soll bleiben. */
  beiFertig: (text: string) => void;
}

/**
 * Holds the last answer and the chosen number of rubble wagons for its sections, and turns each
 * result of a game action into one sentence.
 */
function Arbeit({ spiel, baustelle, beiAktualisieren, beiFertig }: Arbeitsangaben) {
  const [antwort, setzeAntwort] = useState<Antwort | null>(null);
  // Kept here and not in Schutt, because erledige has to reset it, also after a delivery.
  const [wunsch, setzeWunsch] = useState<number | null>(null);
  // Only erfolg and fertig are read without a default. A refusal without a reason gives an empty
  // text, and then no message appears.
  const erledige: Erledige = ({ erfolg, grund = "", wagen = 0, fertig }, gut, was) => {
    const geschafft = fertig
      ? `${baustelle.name}: alles da – fertig`
      : `${wagenText(wagenFuerStuecke(gut, wagen))} ${was}`;
    setzeAntwort({ text: erfolg ? geschafft : grund, gut: erfolg });
    // The action may have changed what is open and what is aboard, so the next choice starts
    // without the old wish.
    setzeWunsch(null);
    // Needs both flags: a refused action leaves the window's closing sentence untouched.
    if (erfolg && fertig) beiFertig(geschafft);
    beiAktualisieren();
  };
  const { hierWagen } = liesSchuttlage(spiel.zustand.zugLadung, baustelle);
  const abnehmer = baustelle.abnehmer ?? [];
  // Nothing left to load and nothing from here aboard. This is also when Schutt renders nothing,
  // so the list of takers never stands beside that section.
  const schuttWeg = wagenFuerLadungen(SCHUTT, baustelle.abfahren[SCHUTT] ?? 0) === 0 && hierWagen === 0;
  return (
    <>
      <Stand baustelle={baustelle} />
      <Bringen spiel={spiel} baustelle={baustelle} erledige={erledige} />
      <Schutt spiel={spiel} baustelle={baustelle} wunsch={wunsch} setzeWunsch={setzeWunsch} erledige={erledige} />
      {schuttWeg && abnehmer.length > 0 && (
        <p className="leise">Den Schutt nehmen {abnehmer.map(({ bahnhof }) => zielName(bahnhof)).join(", ")}.</p>
      )}
      {antwort?.text && <Meldung art={antwort.gut ? "gut" : "absage"}>{antwort.text}</Meldung>}
    </>
  );
}

/** Fenster an der Tafel einer Baustelle: Material bringen, Schutt abfahren. */
export function Baustellenmenue({ spiel, quelle, beiZu, beiAktualisieren }: Baustellenangaben) {
  const fenster = useRef<HTMLDialogElement>(null);
  // The returned value goes unused; the site itself is fetched from the game in the next line.
  nutzeAnzeige(quelle, "langsam", ({ baustelleHier }) => baustelleHier);
  const baustelle = spiel.baustelleAmZug();
  // Shown only once there is no site at the train any more. If it is still empty then, the hint to
  // drive up to the board appears instead.
  const [fertig, setzeFertig] = useState("");
  // The dialog element exists only after mounting, hence the effect; the empty list opens it once.
  // The button closes the element itself, and its close event then leads to beiZu, just as Escape
  // does.
  useEffect(() => fenster.current?.showModal(), []);
  return (
    <dialog
      ref={fenster}
      className="baustelle"
      aria-label={baustelle ? `Baustelle ${baustelle.name}` : "Baustelle"}
      onClose={beiZu}
    >
      <header className="baustelle__kopf">
        <div>
          {baustelle && <span className="leise">Baustelle</span>}
          <h2>{baustelle?.name ?? "Baustelle"}</h2>
        </div>
        <button type="button" aria-label="Schließen" onClick={() => fenster.current?.close()}>
          <Zeichen name="zu" />
        </button>
      </header>
      {baustelle ? (
        <Arbeit spiel={spiel} baustelle={baustelle} beiAktualisieren={beiAktualisieren} beiFertig={setzeFertig} />
      ) : fertig ? (
        <Meldung art="gut">{fertig}</Meldung>
      ) : (
        <p>Der Zug steht nicht mehr an der Tafel – auf höchstens 10 m heranfahren und anhalten.</p>
      )}
    </dialog>
  );
}
