// Holt die Modelle, die ein Zug braucht, jede Datei einmal und mit Vorrat für alle ihre Wagen.
import { Group, type IUniform, Matrix4, Vector2 } from "three";
import type { Fahrzeuglicht } from "../../zug/stoffe/fahrzeuglicht.ts";
import { type Nietatlas, type Satzbau, Satzbild } from "../bild/satzbild.ts";
import type { Ladungseintrag, Modellpaar, Wagenkatalog3d } from "../katalog/wagenkatalog.ts";
import type { Modelldaten } from "../modell/wagendatei.ts";
import { baueWagenform } from "../modell/wagenform.ts";
import { ladeWagenmodell, type Modellangaben } from "../modell/wagenmodell.ts";
import { FLASCHEN } from "./ladeplaetze.ts";
import { baueLadungsform, Ladungswahl } from "./ladungswahl.ts";
import { Schlauchnetz } from "./schlauchnetz.ts";
import { Wagensatz3d } from "./wagensatz.ts";

export type Wagenbedarf = ReadonlyMap<string, number>;

export interface Ladewunsch {
  innenLicht?: IUniform<number>;
  /** undurchsichtige Fenster ohne Inneres */
  glasDicht?: boolean;
  hole?: (name: string) => Promise<Modelldaten>;
}

/**
 * A fixed stock per worker figure, independent of the number of wagons.
 */
const ARBEITER_JE_FIGUR = 6;

/** So oft steht ein Modell im Zug: für sich, und als volle Ladung mit all ihren Plätzen. */
interface Vorrat {
  einzeln: number;
  ladungen: number;
}

/**
 * A listed arrangement counts its entries; any other model is taken to fill the bottle grid, 3 · 8
 * = 24 places.
 */
const plaetzeIn = ({ anordnung }: Modellangaben) =>
  Array.isArray(anordnung) ? anordnung.length : FLASCHEN.reihen * FLASCHEN.je;

/**
 * Adds up demand by model name, so a model used by several goods is loaded once with the sum as
 * its stock. A pair without `nah` counts nothing. `ladungen` stays in wagons for now, since the
 * places per load are known only from the loaded file.
 */
function zaehleVorraete(katalog: Wagenkatalog3d, waren: readonly [string, Ladungseintrag][], anzahl: Wagenbedarf) {
  const vorraete = new Map<string, Vorrat>();
  const zaehle = ({ nah, fern }: Modellpaar, was: keyof Vorrat, mehr: number) => {
    for (const name of nah ? [nah, fern] : []) {
      const vorrat = vorraete.get(name) ?? { einzeln: 0, ladungen: 0 };
      vorrat[was] += mehr;
      vorraete.set(name, vorrat);
    }
  };
  for (const [gut, eintrag] of waren) {
    const wagen = anzahl.get(gut)!;
    zaehle(katalog.grundformen.get(eintrag.grundform)!, "einzeln", wagen);
    zaehle(eintrag, "ladungen", wagen);
    // Loose pieces are counted one by one: 3 wagons with at most 10 of a piece need 30.
    for (const [k, teil] of eintrag.stueck?.teile.entries() ?? [])
      zaehle(teil, "einzeln", wagen * (eintrag.stueck!.max[k] ?? 1));
  }
  return vorraete;
}

export async function ladeWagen3d(
  katalog: Wagenkatalog3d,
  licht: Fahrzeuglicht,
  anzahl: Wagenbedarf,
  { innenLicht = { value: 0 }, glasDicht = false, hole }: Ladewunsch = {},
): Promise<Wagensatz3d> {
  // Goods with no wagon in the train or no base form in the catalogue drop out here. The non-null
  // assertions further down rely on that.
  const waren = [...katalog.ladungen].filter(
    ([gut, { grundform }]) => (anzahl.get(gut) ?? 0) > 0 && katalog.grundformen.has(grundform),
  );
  if (waren.length === 0) throw new Error("Wagen 3D: ohne Grundform");

  // The same object goes to each Satzbild, so light, uniforms and group are common to the whole
  // train.
  const bau: Satzbau = {
    gruppe: Object.assign(new Group(), { name: "wagen3d" }),
    nurBild: [],
    licht,
    innenLicht,
    aufl: { value: new Vector2(1, 1) },
    selbstMat: { value: new Matrix4() },
  };
  // Nur ein Modell mit eigenem Nietatlas braucht auch eigene Stoffe.
  const bilder = [new Satzbild(bau, null)];
  // `push` returns the new length, so length - 1 is the Satzbild just added. Models without an
  // atlas share entry 0.
  const bildFuer = (atlas: Nietatlas | null) => bilder[atlas ? bilder.push(new Satzbild(bau, atlas)) - 1 : 0];
  const lade = (name: string, jeKnoten: (extras: Modellangaben) => number) =>
    ladeWagenmodell(name, bildFuer, { gegen: name.endsWith("_fern") ? 1 : 0, jeKnoten, glasDicht, hole });
  // The stock is passed as a function because `anordnung` is read from the file. Four wagons of a
  // bottle load need 4 · 24 = 96 instances, plus those counted singly.
  const modelle = new Map(
    await Promise.all(
      [...zaehleVorraete(katalog, waren, anzahl)].map(
        async ([name, { einzeln, ladungen }]) =>
          [name, await lade(name, (extras) => einzeln + ladungen * plaetzeIn(extras))] as const,
      ),
    ),
  );
  // Valid only for pairs counted by `zaehleVorraete`; for others the map has no entry, whatever
  // the type says.
  const geladen = ({ nah, fern }: Modellpaar) => ({ nah: modelle.get(nah)!, fern: modelle.get(fern)! });

  // The Set lets goods with the same base form share one form object, which `formJeGut` then
  // points to.
  const formen = [...new Set(waren.map(([, { grundform }]) => grundform))].map((name) => {
    const { nah, fern } = geladen(katalog.grundformen.get(name)!);
    return baueWagenform(name, nah, fern);
  });
  const formJeGut = new Map(waren.map(([gut, { grundform }]) => [gut, formen.find(({ name }) => name === grundform)!]));
  const ladungen = waren
    .filter(([, { nah }]) => nah)
    .map(
      ([gut, eintrag]) =>
        [gut, baueLadungsform(geladen(eintrag), eintrag, eintrag.stueck?.teile.map(geladen))] as const,
    );

  let [sitze, mitSchlauch] = [0, 0];
  for (const [gut, { masse }] of formJeGut) {
    // Seats are summed over all wagons and each passenger figure gets the full sum, as nothing
    // here limits how often one figure is seated. Two wagons of 40 seats give 80.
    sitze += anzahl.get(gut)! * (masse.personen?.sitze.length ?? 0);
    if (masse.schlauch) mitSchlauch += anzahl.get(gut)!;
  }
  // Passengers are loaded only if some wagon has seats; workers come as soon as the catalogue
  // names them.
  const [fahrgaeste, bauleute] = await Promise.all([
    katalog.fahrgaeste && sitze > 0 ? lade(katalog.fahrgaeste, () => sitze) : undefined,
    katalog.bauleute ? lade(katalog.bauleute, () => ARBEITER_JE_FIGUR) : undefined,
  ]);
  // The hoses take the near model of the first form that has any, while their number covers the
  // wagons of all such forms.
  const luftform = formen.find(({ masse }) => masse.schlauch);
  const schlaeuche = luftform && new Schlauchnetz(mitSchlauch, luftform.nah.modell);
  for (const netz of schlaeuche?.netze ?? []) {
    bau.gruppe.add(netz);
    bau.nurBild.push(netz);
  }

  const stuetzen = formen.map(({ name, masse }) => `${name} ${masse.stuetzen.map((x) => x.toFixed(2)).join("/")}`);
  console.info(`Wagen 3D: Grundformen ${stuetzen.join(", ")}, Waren ${[...formJeGut.keys()].join(", ")}`);
  return new Wagensatz3d({
    bau,
    bilder,
    modelle: [...modelle.values(), fahrgaeste, bauleute].filter((modell) => modell !== undefined),
    formen,
    formJeGut,
    ladungen: new Ladungswahl(new Map(ladungen)),
    fahrgaeste,
    bauleute,
    schlaeuche,
    glasDicht,
  });
}
