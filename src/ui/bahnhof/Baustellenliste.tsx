/*
 * Lists the building sites around a station with their progress, the place of delivery and the
 * wagons still to be brought or hauled away. Where a construction track leads to a site from here,
 * a button sets it as the next destination. The track is looked up once per site and then steers
 * the location text, the button and the trip itself. The outcome of setting a destination appears
 * in one shared message below all sites.
 */
import { KEIN_FAHRDRAHT, lehneAb } from "../../spiel/aktionsergebnis.ts";
import { type Baustelleneintrag, baugleisAuftrag } from "../../spiel/bau/schadstellen.ts";
import { offeneWagen } from "../../spiel/bau/wagenzahl.ts";
import type { Spiel } from "../../spiel/spiel.ts";
import { auftragsFortschritt } from "../../zug/bau/bauauftraege.ts";
import { bahnhofsName } from "../../zug/netz/schluessel.ts";
import type { Baugleisziel } from "../../zug/netz/varianten.ts";
import { streckenName } from "../../zug/strecke/profil.ts";
import { Balken } from "../bausteine/Balken.tsx";
import { zurBaustelleText } from "./baustellentexte.ts";
import { kmText, zuKaufenText } from "./bautexte.ts";
import { abnehmerText } from "./formate.ts";
import { Handlung } from "./Handlung.tsx";
import { nutzeErgebnis } from "./nutzeErgebnis.tsx";
import { entschaedigungText } from "./passagiertexte.ts";
import { Unterkarte } from "./Unterkarte.tsx";

interface Angaben {
  spiel: Spiel;
  aktualisiere: () => void;
  /** Schlüssel im Netz */
  hier: string;
  baustellen: readonly Baustelleneintrag[];
  /** nachdem die Fahrt zur Baustelle gesetzt ist */
  beiFahrt?: () => void;
}

/**
 * The order of the cases matters: a site with `gleisAb` is described by its barrier whatever its
 * `art`, then come plain sites, and the rest is treated as an extension. `gleis` is the track from
 * `hier`, or undefined if there is none.
 */
function woText({ art, bahnhoefe, gleisAb }: Baustelleneintrag, gleis: Baugleisziel | undefined, hier: string): string {
  // Only the first two stations are used, so `bahnhoefe` needs at least two entries for the texts
  // that name them.
  const [eins, zwei] = bahnhoefe.map(bahnhofsName);
  if (gleisAb) {
    const vorDerSperre = "Geliefert und abgeholt wird an der Tafel vor der Sperre";
    if (gleis) return `${vorDerSperre} – von hier ${kmText(gleis.laengeM)}.`;
    // This station is one of the starting points, yet no track to the site was found from here, so
    // another barrier has to be cleared first. Testing this before `gleis` would show that text
    // even when the track is available.
    if (gleisAb.includes(hier)) return `${vorDerSperre} – von hier aus ist erst eine andere davor zu räumen.`;
    return `${vorDerSperre}. Dorthin führt ${zurBaustelleText(gleisAb)}.`;
  }
  if (art === "stelle") {
    return `Geliefert und abgeholt wird an der Tafel an der Stelle, zwischen ${eins} und ${zwei} – die Lok höchstens 10 m davor.`;
  }
  const beginn = gleis ? `von hier ${kmText(gleis.laengeM)}` : `es beginnt in ${eins} und ${zwei}`;
  return `Geliefert und abgeholt wird am Ende des Baugleises vor dem Berg – ${beginn}.`;
}

/** Was die Baustellen ringsum noch brauchen und wo es das gibt. */
export function Baustellenliste({ spiel, aktualisiere, hier, baustellen, beiFahrt }: Angaben) {
  const { meldung, zeige } = nutzeErgebnis(aktualisiere);
  const gleise = spiel.baugleiseHier(hier);
  const fahre = ({ ziel, name }: Baugleisziel) => {
    const strecke = streckenName(hier, ziel);
    const gesetzt = spiel.starteFahrtAmBahnsteig(strecke);
    // Wrapped in a function so the overhead wire is checked only after the trip was refused, to
    // pick the fitting reason.
    const hindernis = () =>
      spiel.drahtFehlt(strecke) ? KEIN_FAHRDRAHT : "Das Baugleis lässt sich gerade nicht befahren";
    zeige(gesetzt ? { erfolg: true } : lehneAb(hindernis()), `Ziel gesetzt: ${name} – losfahren in der Fahrt`);
    // Called only once the destination is set; after a refusal the caller hears nothing and just
    // the message appears.
    if (gesetzt) beiFahrt?.();
  };
  return (
    <Unterkarte titel="Baustellen">
      {baustellen.map((baustelle) => {
        // `abnehmer` may be missing and then counts as an empty list.
        const { schluessel, name, art, liefern, abfahren, abnehmer = [] } = baustelle;
        // A fraction, not a percentage: 0.456 is shown as 46 % in the heading, while the bar
        // receives the unrounded value.
        const anteil = auftragsFortschritt(baustelle);
        // Tracks are known by variant and sites by order key, so the variant is converted before
        // comparing. Without a match the button is left out and `woText` describes the way
        // differently.
        const gleis = gleise.find(({ variante }) => baugleisAuftrag(variante) === schluessel);
        const bis = art === "ausbau" ? "bis vor den Berg" : "bis vor die Sperre";
        return (
          <section key={schluessel} className="handelszeile">
            <h5 className="handelszeile-kopf">
              {name} <span className="einheit">{Math.round(anteil * 100)}&nbsp;% erledigt</span>
            </h5>
            <Balken anteil={anteil} />
            <p className="leise">{woText(baustelle, gleis, hier)}</p>
            <ul className="bauliste">
              {offeneWagen(liefern).map(({ gut, wagen }) => (
                <li key={gut}>
                  {gut}: noch {wagen} Wagen bringen – zu kaufen {zuKaufenText(spiel, hier, gut)}
                </li>
              ))}
              {offeneWagen(abfahren).map(({ gut, wagen }) => (
                <li key={gut}>
                  {gut}: noch {wagen} Wagen abfahren – nehmen: {abnehmerText(abnehmer)}
                </li>
              ))}
            </ul>
            {gleis && (
              <Handlung
                name="Zur Baustelle fahren"
                detail={`${entschaedigungText(spiel.reisendeVerlust([]))} Baugleis ${bis}, ${kmText(gleis.laengeM)} – zurück mit Umsteuern`.trim()}
                beiDruck={() => fahre(gleis)}
              />
            )}
          </section>
        );
      })}
      {meldung}
    </Unterkarte>
  );
}
