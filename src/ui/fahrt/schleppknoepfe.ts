// Tasten, mit denen sich ein festsitzender Zug abschleppen lässt, eine je Ziel.
import type { Spiel } from "../../spiel/spiel";
import { euroText } from "../../zug/grund/texte";
import type { Meldungsknopf } from "./meldung";

export type Schleppspiel = Pick<Spiel, "abschleppAngebot" | "abschleppZiele" | "frachtZahlung" | "pfropfenAbschleppen">;

export function schleppknoepfe(
  spiel: Schleppspiel,
  geldEuro: number,
  beiAktualisieren: () => void,
  frage: (text: string) => boolean = (text) => confirm(text),
): Meldungsknopf[] {
  const ziele = spiel.abschleppZiele();
  return ziele.map(({ ziel, euro, lokschuppen }) => {
    const ladung = geldEuro < euro ? spiel.frachtZahlung(euro) : null;
    const wie = ziele.length > 1 && lokschuppen ? "(Lokschuppen)" : "schleppen";
    return {
      text: `Nach ${ziel} ${wie} · ${euroText(euro)}${ladung ? " · Ladung zahlt" : ""}`,
      aus: geldEuro < euro && !ladung,
      klick: () => {
        const bestaetigt =
          !ladung ||
          frage(
            `Das Geld reicht nicht. Die Bahn nimmt dafür ${ladung.text} zum Viertelpreis (${euroText(ladung.erloes)}). Abschleppen?`,
          );
        if (!bestaetigt) return;
        spiel.pfropfenAbschleppen(false, ziel);
        beiAktualisieren();
      },
    };
  });
}

export function schleppWohin(spiel: Schleppspiel): string {
  return spiel.abschleppZiele().length > 1
    ? "zurück zum Lokschuppen oder zum letzten Bahnhof"
    : "zum nächsten Lokschuppen";
}
