// Ändert sich der Zug, während der Dienst antwortet, gehört ein Teil der Ware zurück. Bis sie dort liegt, steht sie im
// Spielstand.
import { type Weltantwort, weltdienst } from "../../stand/buchung/weltdienst.ts";
import { listeAus, satzAus } from "../../stand/format/lesehilfen.ts";
import { istZahl } from "../../zug/grund/zahlen.ts";
import type { Lagerrueckgabe } from "../../zug/spielzustand.ts";
import { stueckKg } from "../../zug/waren/mengen.ts";
import type { Spiel } from "../spiel.ts";
import { istBewegt, istGenau, istUngewiss, zaehltNeuenHandel } from "./fehlendeAntwort.ts";

export function merkeNummer({ zustand }: Spiel, antwort: Weltantwort | null): void {
  const nr = antwort?.j.nr;
  if (istZahl(nr) && nr !== 0) zustand.onlineHandelNr = nr;
}

export function merkeRueckgabe({ zustand }: Spiel, rueckgabe: Lagerrueckgabe): void {
  zustand.lagerRueckgaben = [...(zustand.lagerRueckgaben ?? []), rueckgabe];
}

const istOffen = ({ vorher_kg, falls_kg }: Lagerrueckgabe): boolean =>
  vorher_kg !== undefined || falls_kg !== undefined;

/** Ob eine Anfrage an dieses Lager hinausging, von der niemand weiß, ob sie ankam. */
export const istLagerUngewiss = ({ zustand }: Spiel, depot: string): boolean =>
  zustand.lagerRueckgaben?.some((rueckgabe) => rueckgabe.depot === depot && istOffen(rueckgabe)) === true;

export function streiche({ zustand }: Spiel, erledigt: Lagerrueckgabe): void {
  const offen = zustand.lagerRueckgaben?.filter((rueckgabe) => rueckgabe !== erledigt) ?? [];
  zustand.lagerRueckgaben = offen.length > 0 ? offen : undefined;
}

/** Kilogramm dieser Ware im Lager */
export function liegtDort(antwort: Weltantwort, gut: string): number {
  const posten = listeAus(antwort.j.lager)
    .map(satzAus)
    .find((ware) => ware.gut === gut);
  return istZahl(posten?.kg) ? posten.kg : 0;
}

/** Um so viel ändert sich, was dort liegt. */
export const rechneBewegteKg = (art: Lagerrueckgabe["art"], gut: string, menge: number): number =>
  (art === "ein" ? menge : -menge) * stueckKg(gut);

/**
 * Ob die Anfrage ohne Antwort ankam: Der Dienst zählt jeden Handel des Spielers. Kennt er keine Nummern oder handelte der
 * Spieler inzwischen anderswo, sagt es der Bestand, solange ihn andere nicht verändern.
 */
function kamAn({ zustand }: Spiel, rueckgabe: Lagerrueckgabe, gezeigt: Weltantwort): boolean {
  const { art, gut, menge, vorher_kg = 0, falls_kg, nach_nr } = rueckgabe;
  const gezaehlt = nach_nr === zustand.onlineHandelNr ? zaehltNeuenHandel(nach_nr, gezeigt) : null;
  if (gezaehlt !== null) return gezaehlt;
  const dortKg = liegtDort(gezeigt, gut);
  return falls_kg === undefined
    ? istBewegt(vorher_kg, rechneBewegteKg(art, gut, menge), dortKg)
    : istGenau(falls_kg, dortKg);
}

/**
 * Gibt zurück, was diesem Lager noch gehört, eines nach dem anderen. Antwortet mit dem letzten Bericht vom Lager; null,
 * wenn nichts offen war oder der Dienst schweigt.
 */
export async function gibLagerwareZurueck(spiel: Spiel, depot: string): Promise<Weltantwort | null> {
  let bericht: Weltantwort | null = null;
  for (const rueckgabe of spiel.zustand.lagerRueckgaben ?? []) {
    if (rueckgabe.depot !== depot) continue;
    const gezeigt = await weltdienst.gesellschaftsLagerAnfrage({ art: "zeigen", depot });
    if (gezeigt?.status !== 200) break;
    bericht = gezeigt;
    const { vorher_kg, falls_kg, nach_nr, ...anfrage } = rueckgabe;
    const angekommen = istOffen(rueckgabe) && kamAn(spiel, rueckgabe, gezeigt);
    merkeNummer(spiel, gezeigt);
    // Was nie ins Lager kam, gehört nicht zurück; was schon zurückging, geht nicht noch einmal.
    const erledigt = falls_kg === undefined ? angekommen : !angekommen;
    if (!erledigt) {
      delete rueckgabe.falls_kg;
      rueckgabe.vorher_kg = liegtDort(gezeigt, anfrage.gut);
      rueckgabe.nach_nr = spiel.zustand.onlineHandelNr;
      // Auch nach einem Neuladen muss feststehen, dass der Dienst sie vielleicht schon zählt.
      spiel.speichern();
      const antwort = await weltdienst.gesellschaftsLagerAnfrage(anfrage);
      if (istUngewiss(antwort)) break;
      bericht = antwort;
      merkeNummer(spiel, antwort);
      if (antwort.status !== 200 || antwort.j.ok !== true) {
        delete rueckgabe.vorher_kg;
        delete rueckgabe.nach_nr;
        continue;
      }
    }
    streiche(spiel, rueckgabe);
  }
  if (bericht) spiel.speichern();
  return bericht;
}
