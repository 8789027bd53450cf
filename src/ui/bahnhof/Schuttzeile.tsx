import { ZU_WENIG_GELD } from "../../spiel/kasse";
import type { Spiel } from "../../spiel/spiel";
import { schuttGebuehrJeStueck } from "../../zug/bau/bauauftraege";
import { euroText, gebuehrText } from "../../zug/grund/texte";
import { bahnhofSchluesselVon } from "../../zug/netz/orte";
import type { Ladeposten } from "../../zug/waren/waren";
import { Knopf } from "../bausteine/Knopf";
import { ganzeZahl } from "../bausteine/zahlen";
import { abnehmerText, gewichtText } from "./formate";
import { nutzeErgebnis } from "./nutzeErgebnis";

interface Angaben {
  spiel: Spiel;
  posten: Ladeposten;
  bahnhof: string;
  gesperrt: boolean;
  aktualisiere: () => void;
}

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
  const jeStueck = schuttGebuehrJeStueck(spiel.zustand.zugLadung, schluessel);
  const wohin = hier
    ? `hier ${gebuehrText(hier.gebuehr)}`
    : `nehmen nur ${abnehmerText(abnehmer) || "die Städte der Baustelle"}`;
  const summe = (jeStueck ?? 0) * menge;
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
