// Die Typen des Katalogs mit Patina; Filter sind Gruppen, Rollen oder Teile des Namens.
// Jeder Typ zeigt die Formen, in denen er in der Welt steht; `form=2` nur die zweite.
import { HAUSFORMEN } from "../../../src/bauten/katalog/bauarten.ts";
import { bereiteAbschnitt } from "../../../src/bauten/katalog/bereiten.ts";
import { GRUPPEN, GRUPPENNAMEN } from "../../../src/bauten/katalog/gruppen.ts";
import { zeichneHausform } from "../../../src/bauten/katalog/hausbild.ts";
import type { Bautyp } from "../../../src/zeichnen/stift/bautyp.ts";
import { zaehle } from "../../../src/zeichnen/stift/teilung.ts";
import type { Bogenbild, Thema } from "../thema.ts";

function bilderVon(typ: Bautyp, gruppe: string, wuensche: Record<string, string>): Bogenbild[] {
  const { form, licht = "#5f7486" } = wuensche;
  const { name, rolle } = typ;
  const nummern = zaehle(HAUSFORMEN).filter((nummer) => !form || nummer + 1 === Number(form));
  return nummern.map((nummer) => ({
    name: `${name} ${nummer + 1}`,
    stichworte: [gruppe, rolle],
    zeichne: (pxJeMeter) => zeichneHausform(typ, nummer, pxJeMeter, licht),
  }));
}

export const thema: Thema = {
  pxJeMeter: 14,
  async bilder(wuensche) {
    const bilder: Bogenbild[] = [];
    for (const gruppe of GRUPPENNAMEN) {
      try {
        const { eintraege } = bereiteAbschnitt(await GRUPPEN[gruppe]());
        bilder.push(...eintraege.flatMap((typ) => bilderVon(typ, gruppe, wuensche)));
      } catch (fehler) {
        console.error(`${gruppe} lädt nicht: ${fehler}`);
        process.exitCode = 1;
      }
    }
    return bilder;
  },
};
