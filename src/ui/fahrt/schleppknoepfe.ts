// Tasten, mit denen sich ein festsitzender Zug abschleppen lässt, eine je Ziel.
import type { Spiel } from "../../spiel/spiel.ts";
import { euroText } from "../../zug/grund/texte.ts";
import { zaehle } from "../bausteine/zahlen.ts";
import type { Meldungsknopf } from "./meldung.ts";

type Schleppspiel = Pick<
  Spiel,
  "abschleppAngebot" | "abschleppZiele" | "frachtZahlung" | "pfropfenAbschleppen" | "reisendeRausKosten"
>;

/**
 * Was dem Geld am Schleppen fehlt, zahlt die Ladung. Wer an Bord ist, steigt aus und wird entschädigt, soweit danach noch
 * etwas da ist.
 */
export function schleppkosten(
  spiel: Pick<Spiel, "frachtZahlung" | "reisendeRausKosten">,
  schleppEuro: number,
  geldEuro: number,
) {
  const reicht = geldEuro >= schleppEuro;
  // The cargo is asked only when the money falls short. A null answer then means that nobody can
  // pay, which sets aus below.
  const ladung = reicht ? null : spiel.frachtZahlung(schleppEuro);
  // What is left for compensation after the tow: own money, or the remainder reported by the cargo
  // payment, or 0 if there is neither.
  const restEuro = reicht ? geldEuro - schleppEuro : (ladung?.restEuro ?? 0);
  const { anzahl, euro: zustehend } = spiel.reisendeRausKosten();
  // Compensation is capped by the remainder. With 500 euros, a tow for 300 and 250 owed,
  // passengers get 200 and gesamtEuro is 500.
  const euro = Math.min(zustehend, restEuro);
  const raus = zaehle(anzahl, "Reisender steigt aus", "Reisende steigen aus");
  const bekommt = `${raus} und ${anzahl === 1 ? "bekommt" : "bekommen"} ${euroText(euro)} Entschädigung`;
  const reisende = euro > 0 ? ` Das Schleppen kostet ${euroText(schleppEuro)}; ${bekommt}.` : ` ${raus}.`;
  return { gesamtEuro: schleppEuro + euro, reisende: anzahl > 0 ? reisende : "", ladung, aus: !reicht && !ladung };
}

/**
 * Builds one button per destination. Costs are worked out separately for each, because the tow
 * price belongs to the destination and decides whether cargo has to pay.
 */
export function schleppknoepfe(spiel: Schleppspiel, geldEuro: number, beiAktualisieren: () => void): Meldungsknopf[] {
  const ziele = spiel.abschleppZiele();
  return ziele.map(({ ziel, euro: schleppEuro, lokschuppen }) => {
    const { gesamtEuro: euro, reisende, ladung, aus } = schleppkosten(spiel, schleppEuro, geldEuro);
    // The shed is marked only when there is a choice; a single destination simply reads
    // "schleppen".
    const wie = ziele.length > 1 && lokschuppen ? "(Lokschuppen)" : "schleppen";
    const nimmt = ladung
      ? ` Das Geld reicht nicht. Die Bahn nimmt dafür ${ladung.text} zum Viertelpreis (${euroText(ladung.erloes)}).`
      : "";
    // Appears only inside the question. That is enough, because a cargo payment also fills nimmt
    // and so brings the question about.
    const abbruch = ladung?.abbruch ? ` ${ladung.abbruch}.` : "";
    const womit = aus ? " · das Geld reicht nicht" : ladung ? " · Ladung zahlt" : "";
    return {
      text: `Nach ${ziel} ${wie} · ${euroText(euro)}${womit}`,
      aus,
      frage:
        reisende || nimmt ? { text: `Nach ${ziel}?${reisende}${nimmt}${abbruch}`, ja: "Schleppen lassen" } : undefined,
      // Only the destination goes to the game; the amounts worked out above serve the display.
      klick: () => {
        spiel.pfropfenAbschleppen(false, ziel);
        beiAktualisieren();
      },
    };
  });
}

/**
 * Wording for the same list the buttons come from. One destination or none gives the shed wording.
 */
export function schleppWohin(spiel: Schleppspiel): string {
  return spiel.abschleppZiele().length > 1
    ? "zurück zum Lokschuppen oder zum letzten Bahnhof"
    : "zum nächsten Lokschuppen";
}
