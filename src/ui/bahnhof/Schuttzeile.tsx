/*
 * Shows the rubble on the train, who takes it and what handing it over here costs. The list of
 * takers comes from the cargo item, the fee per piece from a lookup over the train's load; both
 * use the key of this station. If the lookup gives a fee, a button hands over the whole load at
 * once.
 */
import { ZU_WENIG_GELD } from "../../spiel/kasse.ts";
import type { Spiel } from "../../spiel/spiel.ts";
import { schuttGebuehrJeStueck } from "../../zug/bau/bauauftraege.ts";
import { euroText, gebuehrText } from "../../zug/grund/texte.ts";
import { bahnhofSchluesselVon } from "../../zug/netz/orte.ts";
import type { Ladeposten } from "../../zug/waren/waren.ts";
import { Knopf } from "../bausteine/Knopf.tsx";
import { ganzeZahl } from "../bausteine/zahlen.ts";
import { abnehmerText, gewichtText } from "./formate.ts";
import { nutzeErgebnis } from "./nutzeErgebnis.tsx";

interface Angaben {
  spiel: Spiel;
  posten: Ladeposten;
  bahnhof: string;
  gesperrt: boolean;
  aktualisiere: () => void;
}

/**
 * Positive amounts are costs and get a minus, negative ones are income and get a plus: 40 is shown
 * as −, −40 as +, both with the absolute amount after it.
 */
function summeText(euro: number): string {
  if (euro === 0) return "umsonst";
  return `${euro > 0 ? "−" : "+"}${euroText(Math.abs(euro))}`;
}

/** Schutt nimmt nur, wer zur Baustelle gehört; meist kostet es Gebühr. */
export function Schuttzeile({ spiel, posten, bahnhof, gesperrt, aktualisiere }: Angaben) {
  const { meldung, zeige } = nutzeErgebnis(aktualisiere);
  const { menge, schutt } = posten;
  const schluessel = bahnhofSchluesselVon(bahnhof);
  const abnehmer = schutt?.abnehmer ?? [];
  const hier = abnehmer.find((ort) => ort.bahnhof === schluessel);
  // undefined means that no fee applies here, and then no button is drawn. A fee of 0 is
  // different: the button appears and says "umsonst".
  const jeStueck = schuttGebuehrJeStueck(spiel.zustand.zugLadung, schluessel);
  const wohin = hier
    ? `hier ${gebuehrText(hier.gebuehr)}`
    : `nehmen nur ${abnehmerText(abnehmer) || "die Städte der Baustelle"}`;
  // 20 pieces at 3 euros each make 60. Without a fee the sum is 0, which just keeps the
  // calculation valid.
  const summe = (jeStueck ?? 0) * menge;
  // The button is locked with less cash than the sum; an exact match is enough.
  const zuTeuer = spiel.zustand.spielerGeldEuro < summe;
  return (
    <>
      <h4 className="handelszeile-kopf">
        Schutt <span className="einheit">{gewichtText(menge)} geladen</span>
      </h4>
      <p className="leise">
        Von „{schutt?.von || "der Baustelle"}“ – {wohin}
      </p>
      {jeStueck !== undefined && (
        <div className="tasten">
          <Knopf disabled={gesperrt || zuTeuer} onClick={() => zeige(spiel.gibSchuttAb(schluessel))}>
            alle {ganzeZahl(menge)} abgeben · {summeText(summe)}
          </Knopf>
          {zuTeuer && <span className="leise">{ZU_WENIG_GELD}</span>}
        </div>
      )}
      {meldung}
    </>
  );
}
