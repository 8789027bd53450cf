/*
 * Measures two costs of the catalogue: drawing single houses at 18 pixels per metre, and
 * rebuilding the types that are described by forms.
 */
import { bench, describe } from "vitest";
import { baueBautyp, type Formbautyp } from "../../zeichnen/teile/vorlage.ts";
import { erzeugeZufall } from "../../zug/grund/zufall.ts";
import { nennbreiteVon } from "./bereiten.ts";
import { KATALOG, NACH_NAME } from "./katalog.ts";

describe("Ein Haus mit Patina (höchstens 3 ms)", () => {
  for (const name of ["altlaender_fachwerkhaus", "sielhafen_packhaus", "friesische_dorfkirche", "felsenburg"]) {
    const typ = NACH_NAME.get(name)!;
    // A new generator with the same seed is made in each round, so all rounds draw from the same
    // random sequence.
    bench(name, () => void typ.zeichne(0, 0, nennbreiteVon(typ) * 18, "#cfd8de", erzeugeZufall(31 * name.length)));
  }
});

describe("Katalog (höchstens 60 ms)", () => {
  // Entries without formenRoh are left out, as there are no raw forms to rebuild.
  const ausFormen = KATALOG.filter((typ): typ is Formbautyp => "formenRoh" in typ);
  bench(`${ausFormen.length} Typen vermessen`, () => {
    for (const typ of ausFormen) baueBautyp({ ...typ, formen: typ.formenRoh });
  });
});
