// Erzeugt die Wirtschaftsdaten aller Bahnhöfe. Allein: npx tsx werkzeuge/daten/wirtschaft/erzeugen.ts [Faktenordner]
import { mkdirSync, readFileSync, writeFileSync } from "node:fs";
import { resolve } from "node:path";
import { pathToFileURL } from "node:url";
import type { DichteOrte } from "../../../src/zug/daten/netzkodierung.ts";
import { entfalteOrte } from "../../../src/zug/daten/netzkodierung.ts";
import type { Betriebszeile, Wirtschaftsdateien } from "../../../src/zug/daten/wirtschaftskodierung.ts";
import { besondereKennungen } from "../../../src/zug/daten/wirtschaftskodierung.ts";
import { packeZeilen } from "../../../src/zug/grund/zahlenzeilen.ts";
import { FRANKEN_AB_WERK } from "../../../src/zug/waren/preistabelle.ts";
import { alsDatendatei } from "../datendatei.ts";
import type { Fakten, Faktenort } from "../fakten.ts";
import { faktenordner, leseFakten } from "../fakten.ts";
import { ortswirtschaft } from "./betriebe.ts";
import { schaetzeEinwohner } from "./bevoelkerung.ts";
import { auftragsziele, rechneMarkt } from "./handel.ts";
import { rechneReisende } from "./reisende.ts";
import {
  leseBedarf,
  leseBetriebsarten,
  leseEinwohner,
  leseKetten,
  leseLandstriche,
  leseOrtswerke,
  leseRegionen,
  leseSaison,
} from "./tafeln.ts";
import { Wegenetz } from "./wegenetz.ts";

/** Nachbarn bekommen nahe Nummern: so bleiben die Verweise in den Dateien klein. */
function reihenfolge(orte: readonly Faktenort[], netz: Wegenetz): number[] {
  // Depth-first walk with an explicit stack, so no recursion depth limits the network. The outer
  // loop starts again at any place not yet reached, which covers networks in several separate
  // parts.
  const gesehen = new Set<number>();
  const folge: number[] = [];
  for (const anfang of orte.keys()) {
    const stapel = [anfang];
    while (stapel.length) {
      const ort = stapel.pop()!;
      // A place can lie on the stack several times, pushed by different neighbours before its turn
      // came; the second time it is dropped here.
      if (gesehen.has(ort)) continue;
      gesehen.add(ort);
      // Junctions get no place in the order, but the walk still goes on through them, otherwise
      // the stations behind would lose their near numbers.
      if (orte[ort]!.art !== "abzweig") folge.push(ort);
      stapel.push(...netz.nachbarn(ort).filter((nachbar) => !gesehen.has(nachbar)));
    }
  }
  return folge;
}

/** Ein verschriebener Ort in den Tafeln fiele sonst still unter den Tisch. */
function pruefeOrtsnamen(orte: readonly Faktenort[], namen: readonly string[]): void {
  // These are the same names that ausTafel tries, so a name that passes here is also found when
  // the tables are looked up.
  const bekannt = new Set(orte.flatMap((ort) => [ort.key, ort.quelle, ...(ort.zusammengelegt ?? [])]));
  const fremd = namen.filter((name) => !bekannt.has(name));
  if (fremd.length) throw new Error(`Orte ohne Bahnhof in den Tafeln: ${fremd.join("; ")}`);
}

/**
 * Two numberings run side by side: the index in `orte`, used by all calculations, and the station
 * number in the files, which is the position in `folge`. Results are turned from the first to the
 * second while the output is built.
 */
export function erzeugeWirtschaft(fakten: Pick<Fakten, "orte" | "strecken">): Wirtschaftsdateien {
  const { strecken } = fakten;
  // Works on copies, so the caller's facts stay as they are. Rounding also decides limits: 900.4 m
  // becomes 900 and is not yet above the 900 m from which schaetzeEinwohner halves the number.
  const orte = fakten.orte.map((ort) => ({ ...ort, hoehe_m: Math.round(ort.hoehe_m) }));
  const netz = new Wegenetz(orte, strecken);
  const folge = reihenfolge(orte, netz);
  // Junctions keep -1; rechneReisende tells stations from junctions by this.
  const nummern = new Array<number>(orte.length).fill(-1);
  for (const [nummer, ort] of folge.entries()) nummern[ort] = nummer;

  const arten = leseBetriebsarten();
  const tafeln = { arten, ortswerke: leseOrtswerke(), regionen: leseRegionen(), landstriche: leseLandstriche() };
  const gezaehlt = leseEinwohner();
  // Must see the counted inhabitants and the local works before anything is estimated from them.
  // The table `heutige` is not checked.
  pruefeOrtsnamen(orte, [...gezaehlt.keys(), ...tafeln.ortswerke.keys()]);
  const einwohner = schaetzeEinwohner(orte, gezaehlt, leseEinwohner("heutige"));
  const wirtschaft = orte.map((ort, i) =>
    ort.art === "abzweig" ? { angebot: new Map(), betriebe: [] } : ortswirtschaft(ort, einwohner[i]!, tafeln),
  );
  const markt = rechneMarkt(orte, einwohner, wirtschaft, leseBedarf(), netz);

  const gueter = Object.keys(FRANKEN_AB_WERK);
  // A good's number is its position in the price table. The list `gueter` goes into the file in
  // the same order, so the numbers can be resolved there.
  const gutnummer = new Map(gueter.map((gut, i) => [gut, i]));
  const alsNummern = (liste: readonly string[]) => liste.map((gut) => gutnummer.get(gut)!);
  const betriebe = folge.map((ort) =>
    wirtschaft[ort]!.betriebe.map(({ art, firma, fuerDenOrt }): Betriebszeile => {
      // Compares by identity: the trade must be the very object read into `arten` above, a copy
      // would give -1.
      const nummer = arten.indexOf(art);
      // The 1 has to stand in third place, so the firm is written here even when it is empty.
      // Without the mark, a trade with a firm becomes a pair and one without a bare number.
      if (fuerDenOrt) return [nummer, firma, 1];
      return firma ? [nummer, firma] : nummer;
    }),
  );
  const schluessel = folge.map((ort) => orte[ort]!.key);
  // Goods for buying are packed as triples of number, per mille and size, those for selling as
  // pairs. In the order targets the even positions are places and get renumbered, the odd ones are
  // km and stay: [2, 17, 12, 40, 30] becomes 2, 2, number of 17, 12, number of 40, 30. An empty
  // row becomes 0, 0.
  return {
    bahnhoefe: {
      orte: schluessel,
      kennungen: besondereKennungen(schluessel),
      einwohner: folge.map((ort) => einwohner[ort]!),
      kohleKm: folge.map((ort) => markt.kohleKm[ort]!),
      gueter,
      arten: arten.map(({ name, macht, braucht }) => [name, alsNummern(macht), alsNummern(braucht)]),
      kaufen: packeZeilen(
        folge.map((ort) =>
          [...markt.kaufen[ort]!].flatMap(([gut, promille]) => [
            gutnummer.get(gut)!,
            promille,
            wirtschaft[ort]!.angebot.get(gut)!.groesse,
          ]),
        ),
      ),
      verkaufen: packeZeilen(
        folge.map((ort) => [...markt.verkaufen[ort]!].flatMap(([gut, promille]) => [gutnummer.get(gut)!, promille])),
      ),
      betriebe: [...betriebe.entries()].filter(([, zeilen]) => zeilen.length),
      saison: leseSaison(),
      verbindungen: { "Basel SBB": ["Strecke Basel SBB-Liestal"] },
      ketten: { ketten: leseKetten() },
      regeln: { werke: {} },
    },
    auftragsziele: {
      ziele: packeZeilen(
        folge.map((ort) =>
          auftragsziele(ort, [...markt.kaufen[ort]!.keys()], markt, netz).flatMap(([nahe = 0, ...ziele]) => [
            nahe,
            ziele.length / 2,
            ...ziele.map((wert, i) => (i % 2 ? wert : nummern[wert]!)),
          ]),
        ),
      ),
    },
    reisende: rechneReisende(orte, einwohner, nummern, netz),
  };
}

/** Schreibt je Datei eine Zeile je Liste, damit Unterschiede lesbar bleiben. */
export function schreibeWirtschaft(dateien: Wirtschaftsdateien, ordner: string): void {
  mkdirSync(ordner, { recursive: true });
  for (const [name, inhalt] of Object.entries(dateien)) {
    // The object is put together by hand to get one field per line. A field without a value would
    // put the bare word undefined into the text, so all fields must be set.
    const felder = Object.entries(inhalt as object).map(([feld, wert]) => `"${feld}":${JSON.stringify(wert)}`);
    writeFileSync(resolve(ordner, `${name}.json`), alsDatendatei(`{${felder.join(",\n")}}`));
  }
}

/** Die Höhen des fertigen Netzes, damit ein Lauf für sich dasselbe ergibt wie der ganze. */
function mitNetzhoehen(orte: readonly Faktenort[]): Faktenort[] {
  // The path counts from the working directory, and the network data must already have been
  // written.
  const dicht = JSON.parse(readFileSync("data/netz/orte.json", "utf8")) as DichteOrte;
  const bahnhoefe = entfalteOrte(dicht);
  // A station missing from the network data keeps the height from the facts.
  return orte.map((ort) => ({ ...ort, hoehe_m: bahnhoefe[ort.key]?.hoehe_m ?? ort.hoehe_m }));
}

// Runs only when started directly; on import the started script is another file and nothing is
// read or written.
if (process.argv[1] && import.meta.url === pathToFileURL(process.argv[1]).href) {
  const { orte, strecken } = leseFakten(faktenordner());
  schreibeWirtschaft(erzeugeWirtschaft({ orte: mitNetzhoehen(orte), strecken }), "data/wirtschaft");
}
