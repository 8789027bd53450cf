/*
 * Draws the header of the reading views: the place sign, a bar of view buttons with the menu at
 * its end, and the money with the clock. The sign is chosen while rendering, whereas money and
 * clock are bound to their elements through refs. Bar and menu report a choice through the same
 * `beiWahl`.
 */
import type { Anzeigestand } from "../../spiel/auskunft/anzeigestand.ts";
import type { Spiel } from "../../spiel/spiel.ts";
import { euroText } from "../../zug/grund/texte.ts";
import { UNBEKANNT } from "../../zug/netz/orte.ts";
import { nutzeMedium } from "../bausteine/nutzeMedium.ts";
import { Ortsschild } from "../bausteine/Ortsschild.tsx";
import { Zeichen } from "../bausteine/Zeichen.tsx";
import { type Anzeigequelle, bindeAnzeigeAnElement, nutzeAnzeige, setzeTextInhalt } from "./anzeigequelle.ts";
import { Menue, type Menueangaben } from "./Menue.tsx";
import { LEISTE_BREIT, LEISTE_SCHMAL, MENUE_EINTRAEGE } from "./menueeintraege.ts";
import { uhrText } from "./uhrtext.ts";

/**
 * Both conditions must hold, so a wide but very low window still gets the narrow bar.
 */
const BREIT = "(min-width: 1280px) and (min-height: 501px)";

const geldText = ({ geldEuro }: Anzeigestand) => euroText(geldEuro);

/** Wo der Zug steht oder wohin er fährt; ein Ziel, das der Spieler noch nicht kennt, bleibt ungenannt. */
function ortsschildText(spiel: Spiel, { stehtInBahnhof, bahnhofName, zielBahnhof }: Anzeigestand): string {
  // Standing in a station without a name falls through to the destination instead of showing an
  // empty sign.
  if (stehtInBahnhof && bahnhofName) return spiel.bahnhofFuerSpieler(bahnhofName);
  const ziel = zielBahnhof && spiel.bahnhofFuerSpieler(zielBahnhof);
  // A missing destination and one still unknown to the player end the same way, so the sign does
  // not give away that a name is being withheld.
  return ziel && ziel !== UNBEKANNT ? `Nach ${ziel}` : "Unterwegs";
}

/** Ortsschild, Menü und Kasse über allem, was man liest statt fährt. */
export function Papierkopf({ spiel, quelle, ...menue }: Menueangaben & { spiel: Spiel; quelle: Anzeigequelle }) {
  // `menue` stays whole because the menu at the end of the bar needs all of its fields too.
  const { modus, beiWahl } = menue;
  const leiste = nutzeMedium(BREIT) ? LEISTE_BREIT : LEISTE_SCHMAL;
  const ort = nutzeAnzeige(quelle, "langsam", (stand) => ortsschildText(spiel, stand));
  const geld = bindeAnzeigeAnElement<HTMLElement, string>(quelle, "langsam", geldText, setzeTextInhalt);
  const uhr = bindeAnzeigeAnElement<HTMLElement, string>(quelle, "langsam", uhrText, setzeTextInhalt);
  return (
    <header className="kopf">
      <div className="kopfort">
        {modus === "personal" && <div id="kopfleiste-platz" />}
        <Ortsschild name={ort} />
      </div>
      <nav className="menue" aria-label="Ansichten">
        {leiste.map((name) => {
          // The exclamation mark relies on each name in the bars having a menu entry; without one,
          // reading its symbol would throw. The inner `modus` belongs to the entry and hides the
          // open view only inside this search.
          const eintrag = MENUE_EINTRAEGE.find(({ modus }) => modus === name)!;
          return (
            <button
              key={name}
              type="button"
              className="menuetaste"
              data-modus={name}
              aria-current={name === modus ? "page" : undefined}
              onClick={() => beiWahl(name)}
            >
              <Zeichen name={eintrag.zeichen} />
              {eintrag.name}
            </button>
          );
        })}
        <Menue offenDaneben={leiste} {...menue} />
      </nav>
      <p className="kasse">
        <span ref={geld} />
        <small ref={uhr} />
      </p>
    </header>
  );
}
