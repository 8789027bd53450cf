// Die Typen des Katalogs mit Patina; Filter sind Gruppen, Rollen oder Teile des Namens.
// Typen aus Formen zeigen alle (`form=1` nur die erste, die auch die Welt zeigt), von Hand gezeichnete `wuerfe=3` Würfe.
import { bereiteZeichner, nennbreiteVon } from "../../../src/bauten/katalog/bereiten.ts";
import { GRUPPEN, GRUPPENNAMEN } from "../../../src/bauten/katalog/gruppen.ts";
import type { Bautyp } from "../../../src/zeichnen/stift/bautyp.ts";
import { zaehle } from "../../../src/zeichnen/stift/teilung.ts";
import { erzeugeZufall, streuung } from "../../../src/zug/grund/zufall.ts";
import type { Bogenbild, Thema } from "../thema.ts";

function bilderVon(typ: Bautyp, gruppe: string, wuensche: Record<string, string>): Bogenbild[] {
  const { form, wuerfe = "3", licht = "#5f7486" } = wuensche;
  const { name, rolle, zeichneForm } = typ;
  const nummern = zaehle(typ.formen ?? Number(wuerfe)).filter((nummer) => !form || nummer + 1 === Number(form));
  return nummern.map((nummer) => ({
    name: `${name} ${nummer + 1}`,
    stichworte: [gruppe, rolle],
    zeichne(pxJeMeter) {
      const zufall = nummer ? streuung(nummer + name.length) : erzeugeZufall(31 * name.length);
      // Der erste Zug wählt sonst die Form; ohne ihn wären die Farben andere als in der Welt.
      if (zeichneForm) zufall();
      const zeichne = bereiteZeichner(typ, zeichneForm ? (...wie) => zeichneForm(nummer, ...wie) : typ.zeichne);
      return zeichne(0, 0, nennbreiteVon(typ) * pxJeMeter, licht, zufall);
    },
  }));
}

export const thema: Thema = {
  pxJeMeter: 14,
  async bilder(wuensche) {
    const bilder: Bogenbild[] = [];
    for (const gruppe of GRUPPENNAMEN) {
      try {
        const { eintraege } = await GRUPPEN[gruppe]();
        bilder.push(...eintraege.flatMap((typ) => bilderVon(typ, gruppe, wuensche)));
      } catch (fehler) {
        console.error(`${gruppe} lädt nicht: ${fehler}`);
        process.exitCode = 1;
      }
    }
    return bilder;
  },
};
