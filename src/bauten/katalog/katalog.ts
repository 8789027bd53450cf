// Der ganze Katalog auf einmal, für Prüfungen und Werkzeuge. Das Spiel wählt aus `bauarten.ts` und malt mit `laden.ts`.
import type { Bautyp, Katalogabschnitt } from "../../zeichnen/stift/bautyp.ts";
import { bereiteKatalog } from "./bereiten.ts";
import { GRUPPEN, GRUPPENNAMEN, type Gruppenname } from "./gruppen.ts";

export const KATALOG_INDEX = Object.fromEntries(
  await Promise.all(GRUPPENNAMEN.map(async (name) => [name, await GRUPPEN[name]()])),
) as Record<Gruppenname, Katalogabschnitt>;

export const KATALOG: readonly Bautyp[] = Object.values(bereiteKatalog(KATALOG_INDEX)).flatMap(
  (abschnitt) => abschnitt.eintraege,
);

export const NACH_NAME: ReadonlyMap<string, Bautyp> = new Map(KATALOG.map((typ) => [typ.name, typ]));
