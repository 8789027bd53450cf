/*
 * Shows what can be bought, mounted or built into one of the player's locomotives, with a key for
 * the next possible step. Ausruestung gathers offers, prices and actions, Anbauteil chooses
 * between buying and mounting, and Handgriff shows the key together with the reason that bars it.
 * A press calls the matching action on spiel and hands its result to melde along with a message.
 * Nothing is stored here: state and money are read afresh from the props at each rendering.
 */
import type { ReactNode } from "react";
import type { Ausruestungsangebot, Lokeintrag } from "../../spiel/depot/lokliste.ts";
import { ZU_WENIG_GELD } from "../../spiel/kasse.ts";
import { euroText, inAnfuehrung } from "../../zug/grund/texte.ts";
import { Knopf } from "../bausteine/Knopf.tsx";
import { schweizerStellen } from "../bausteine/zahlen.ts";
import type { Depothandlung } from "./depothandlung.ts";

type Angaben = Depothandlung & { lok: Lokeintrag };

const EINBAU = "An- und Abbau im Bahnhof mit Lokschuppen.";

/** Schneepflug, Zahnrad und Umbau einer eigenen Lok. */
export function Ausruestung({ lok, spiel, melde }: Angaben) {
  const { schluessel, name, pflug, zahnrad, umbau } = lok;
  // Without any offer nothing is rendered, not even the empty frame.
  if (!pflug && !zahnrad && !umbau) return null;
  // Gives the reason against buying, or null if the money will do. The exact amount is enough: at
  // a price of 500 a balance of 500 yields null, 499 the text.
  const zuTeuer = (preisEuro: number) => (spiel.zustand.spielerGeldEuro < preisEuro ? ZU_WENIG_GELD : null);
  return (
    <div className="ausruestung">
      {pflug && (
        <Anbauteil
          name="Schneepflug"
          angebot={pflug}
          zuTeuer={zuTeuer(pflug.preisEuro)}
          beiKauf={() => melde(spiel.kaufePflug(schluessel), `Schneepflug für ${name} gekauft`)}
          beiUmbau={(an) => melde(spiel.baueePflug(schluessel, an), `Schneepflug ${an ? "angebaut" : "abgebaut"}`)}
        >
          {schweizerStellen(pflug.gewichtKg / 1000, 2, 3)} t schwerer, {schweizerStellen(pflug.laengeM, 2, 3)} m länger.
          Durch Schneeverwehungen mit halber Kraft und doppeltem Tempo. {EINBAU}
        </Anbauteil>
      )}
      {zahnrad && (
        <Anbauteil
          name="Zahnrad"
          angebot={zahnrad}
          zuTeuer={zuTeuer(zahnrad.preisEuro)}
          beiKauf={() => melde(spiel.kaufeZahnrad(schluessel), `Zahnrad für ${name} gekauft`)}
          beiUmbau={(an) => melde(spiel.baueZahnrad(schluessel, an), `Zahnrad ${an ? "angebaut" : "abgebaut"}`)}
        >
          {schweizerStellen(zahnrad.gewichtKg / 1000, 1)} t schwerer. Greift auf der Zahnstange ein und zieht dort ohne
          Rutschen, aber höchstens mit {zahnrad.kmh} km/h. {EINBAU}
        </Anbauteil>
      )}
      {umbau && (
        <section>
          <h4>
            {umbau.name}
            {umbau.jahr ? ` (${umbau.jahr})` : ""}{" "}
            <span className={umbau.eingebaut ? "an" : undefined}>
              {umbau.eingebaut ? "eingebaut" : "nicht eingebaut"}
            </span>
          </h4>
          <p className="leise">{umbau.text} Einbau im Bahnhof mit Lokschuppen.</p>
          {!umbau.eingebaut && (
            <Handgriff
              grund={umbau.hindernis ?? zuTeuer(umbau.preisEuro)}
              beiDruck={() =>
                melde(spiel.kaufeUmbau(schluessel), `${umbau.name} in die Lok ${inAnfuehrung(name)} eingebaut`)
              }
            >
              Einbauen · {euroText(umbau.preisEuro)}
            </Handgriff>
          )}
        </section>
      )}
    </div>
  );
}

/**
 * What a part needs that is bought once and can then be put on and taken off again, as plough and
 * Zahnrad are.
 */
interface Anbauteilangaben {
  name: string;
  angebot: Ausruestungsangebot;
  /**
   * Only bars the purchase; mounting and dismounting do not ask for it.
   */
  zuTeuer: string | null;
  beiKauf: () => void;
  /**
   * Receives the state wanted, not the present one: true mounts, false takes off.
   */
  beiUmbau: (an: boolean) => void;
  children: ReactNode;
}

/**
 * The state "keiner" leads to the purchase, any other to mounting or dismounting. The state is
 * also the label, except that "keiner" is written out as "nicht vorhanden".
 */
function Anbauteil({ name, angebot, zuTeuer, beiKauf, beiUmbau, children }: Anbauteilangaben) {
  // Here kauf and umbau are not actions but the reasons that stand against them, null if there is
  // none. A reason in kauf goes before the lack of money, so only one is ever shown.
  const { stand, preisEuro, kauf, umbau } = angebot;
  const angebaut = stand === "angebaut";
  return (
    <section>
      <h4>
        {name} <span className={angebaut ? "an" : undefined}>{stand === "keiner" ? "nicht vorhanden" : stand}</span>
      </h4>
      <p className="leise">{children}</p>
      {stand === "keiner" ? (
        <Handgriff grund={kauf ?? zuTeuer} beiDruck={beiKauf}>
          Kaufen · {euroText(preisEuro)}
        </Handgriff>
      ) : (
        <Handgriff grund={umbau} beiDruck={() => beiUmbau(!angebaut)}>
          {angebaut ? "Abbauen" : "Anbauen"}
        </Handgriff>
      )}
    </section>
  );
}

/**
 * A reason of null leaves the key free; a text locks it and appears beside it, so the player
 * learns why.
 */
interface Handgriffangaben {
  grund: string | null;
  beiDruck: () => void;
  children: ReactNode;
}

/**
 * Because of einmal a quick double tap counts once. Otherwise the second press could take off
 * again what the first had just mounted, as the same key then carries the opposite action.
 */
function Handgriff({ grund, beiDruck, children }: Handgriffangaben) {
  return (
    <div className="tasten">
      <Knopf einmal disabled={grund !== null} onClick={beiDruck}>
        {children}
      </Knopf>
      {grund && <span className="leise">{grund}</span>}
    </div>
  );
}
