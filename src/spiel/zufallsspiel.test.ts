// Ein Spieler, der am Bahnhof wahllos handelt, baut und umspannt: Was er auch tut, die Bücher stimmen, die Ladung liegt
// in Wagen, und nach dem Neuladen ist alles wie vorher.
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { liesBrowserStand } from "../stand/ablage/browserstand.ts";
import { zugtypen } from "../zug/lok/lokModelle.ts";
import { holeBahnhofsdatei } from "../zug/waren/bahnhofsdatei.ts";
import { kgJeGut, stueckeJeWagen } from "../zug/waren/mengen.ts";
import { Spiel } from "./spiel.ts";
import { neuesTestspiel } from "./testspiel.testhilfe.ts";

const ORTE = ["Basel SBB", "Olten", "Chemnitz", "Bebra", "Passau", "Brescia"];
const HANDLUNGEN = 60;

/** Immer dieselbe Folge, damit ein Fehler wiederkommt. */
function zufallAb(saat: number): () => number {
  let stand = saat;
  return () => {
    // Math.imul wraps to signed 32 bits and >>> 0 lifts that to 0 up to 2 ** 32 - 1, so the
    // quotient stays below 1. From seed 1 the state becomes 1015568748 and the draw about 0.236.
    stand = (Math.imul(stand, 1664525) + 1013904223) >>> 0;
    return stand / 2 ** 32;
  };
}

/**
 * The test loop drops the result: a refused action is a normal step, and only the state afterwards
 * counts.
 */
type Handlung = (spiel: Spiel, hier: string) => unknown;

function erstelleHandlungen(zufall: () => number): Record<string, Handlung> {
  // A draw below 1 keeps the index inside the list: 0.5 with three entries gives index 1. An empty
  // list gives undefined but still uses up a draw, so callers need a fallback.
  const eines = <T>(liste: readonly T[]): T | undefined => liste[Math.floor(zufall() * liste.length)];
  const jaNein = () => zufall() < 0.5;
  const mitEigener = ({ zustand }: Spiel, tu: (lok: string) => unknown) => tu(eines(zustand.besesseneZugtypen) ?? "");
  const mitPosten = (spiel: Spiel, tu: (gut: string, menge: number) => unknown) => {
    const posten = eines(spiel.zustand.zugLadung);
    // Only what gebundeneMenge leaves free is on offer: 10 held, 4 bound and a draw of 0.25 give
    // 1.5, rounded up to 2. Without cargo nothing is called.
    return posten && tu(posten.gut, Math.ceil((posten.menge - spiel.gebundeneMenge(posten.gut)) * zufall()));
  };
  return {
    kaufe: (spiel, hier) => {
      const kaufen = holeBahnhofsdatei(hier)?.gueter?.kaufen ?? {};
      const gut = eines(Object.keys(kaufen));
      if (!gut) return;
      const preis = kaufen[gut].preis_pro_waggon / stueckeJeWagen(gut);
      // Wagons are asked for before passtNoch is read, so the room they bring counts for the
      // purchase. With 50 affordable, room for 30 and a draw of 0.5, 15 pieces are bought.
      spiel.haengeFuerWareAn(gut, 3 * stueckeJeWagen(gut));
      spiel.kaufe(gut, Math.floor(Math.min(spiel.kaufbar(gut, preis), spiel.passtNoch(gut)) * zufall()), preis);
    },
    verkaufe: (spiel) => mitPosten(spiel, (gut, menge) => spiel.verkaufe(gut, menge)),
    gebeAb: (spiel) => mitPosten(spiel, (gut, menge) => spiel.gebeAb(gut, menge)),
    gibZurueck: (spiel) => mitPosten(spiel, (gut, menge) => spiel.gibZurueck(gut, menge)),
    lagereEin: (spiel) => mitPosten(spiel, (gut, menge) => spiel.lagereEin(gut, menge)),
    holeAusLager: (spiel) => spiel.haengeAusLagerAn(eines(spiel.depotLagerHier()?.waren ?? [])?.gut ?? ""),
    lagerAusbauen: (spiel) => spiel.lagerAusbauen(),
    nimmAuftrag: (spiel, hier) => spiel.nimmWarenAuftrag(eines(spiel.warenAuftraegeHier(hier))?.id ?? ""),
    gibAuftrag: (spiel) => spiel.gibWarenAuftragZurueck(eines(spiel.zustand.warenAuftraege ?? [])?.id ?? ""),
    brichAb: (spiel) => spiel.brichWarenAuftragAb(eines(spiel.zustand.warenAuftraege ?? [])?.id ?? ""),
    kaufeGueterwagen: (spiel) => {
      const wagen = eines(spiel.gueterwagenDepot().arten);
      return wagen && spiel.kaufeGueterwagen(wagen.art, wagen.bremserhaus);
    },
    haengeGueterwagenAb: (spiel) => spiel.haengeGueterwagenAb(eines(spiel.zustand.gueterwagen)?.nr ?? 0),
    kaufeWagen: (spiel) => spiel.kaufeWagen(eines(spiel.wagenDepot().typen)?.typ ?? ""),
    haengeWagenUm: (spiel) => (jaNein() ? spiel.haengeWagenAn(0) : spiel.haengeWagenAb(0)),
    // Positions 0 to 5 are drawn whatever the length of the train, so one past its end can come up
    // too.
    stelleZugReihe: (spiel) => spiel.stelleZugReihe(Math.floor(zufall() * 6), jaNein() ? 1 : -1),
    kaufeLok: (spiel) => spiel.kaufeLok(eines(Object.keys(zugtypen)) ?? ""),
    waehleLok: (spiel) => mitEigener(spiel, (lok) => spiel.waehleLok(lok)),
    kaufePflug: (spiel) => mitEigener(spiel, (lok) => spiel.kaufePflug(lok)),
    kaufeUmbau: (spiel) => mitEigener(spiel, (lok) => spiel.kaufeUmbau(lok)),
    bauePflug: (spiel) => mitEigener(spiel, (lok) => spiel.baueePflug(lok, jaNein())),
    depotwagen: (spiel) => (jaNein() ? spiel.kaufeDepotwagen() : spiel.gibDepotwagenAb()),
    baueDepot: (spiel) => spiel.baueDepot(),
    kaufeBauwagen: (spiel) => spiel.kaufeBauwagen(jaNein() ? "kran" : "montage"),
    fertige: (spiel) => spiel.fertigeBauteile(jaNein() ? "masten" : "trommeln", 12),
    ladeBauteile: (spiel) => spiel.nimmLadewagenMit(jaNein() ? "masten" : "trommeln"),
    entladeBauteile: (spiel) => spiel.entladeBauteile(jaNein() ? "masten" : "trommeln"),
    repariere: (spiel, hier) => spiel.repariereStelle(hier, eines(spiel.schadstellenHier(hier))?.id ?? ""),
    stelleEin: (spiel) => spiel.stelleEin(eines(["heizer", "bremser", "zugfuehrer"] as const) ?? "heizer"),
    ausbessern: (spiel) => (jaNein() ? spiel.ausbessern() : spiel.ausbesserungAbbrechen()),
    versorge: (spiel) => [spiel.wasserAuffuellen(), spiel.kohleAuffuellen(), spiel.sandKaufen()],
    warte: (spiel) => spiel.tick(0.25),
  };
}

/** Ändert sich nie: Was herein- und hinausgeht, steht in den Büchern. */
const saldo = ({ zustand: { statistik, spielerGeldEuro } }: Spiel) =>
  spielerGeldEuro - statistik.einnahmenEuro + statistik.ausgabenEuro;

/** Der Spielstand ohne die Uhr. */
function standVon(spiel: Spiel): unknown {
  spiel.speichern();
  return { ...liesBrowserStand(), gespeichert_ms: 0, echtzeit_unix: 0 };
}

beforeEach(() => {
  vi.useFakeTimers({ now: Date.UTC(2026, 6, 2, 9), toFake: ["Date"] });
});
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

test.each(ORTE)("ein Zufallsspieler in %s", async (ort) => {
  // Olten gives 5 * 7919 + 79 = 39674 and Bebra, just as long, 39661, so each station gets its own
  // sequence.
  const zufall = zufallAb(ort.length * 7919 + ort.charCodeAt(0));
  // Calls of Math.random inside the game draw from the same sequence as the actions. This has to
  // stand before the game is built, or random draws during setup would differ from run to run.
  vi.spyOn(Math, "random").mockImplementation(zufall);
  const handlungen = Object.entries(erstelleHandlungen(zufall));
  const spiel = await neuesTestspiel({ ort, geld: 400_000, zustand: ({ depots }) => void depots.push(ort) });
  const { zustand } = spiel;
  spiel.setzeHalteart("alle");
  spiel.tick(0.25);
  for (let nr = 0; nr < HANDLUNGEN; nr++) {
    const [name, tu] = handlungen[Math.floor(zufall() * handlungen.length)];
    // Measured anew before each action, so rounding within the tolerance does not add up and a
    // failure points to the action named.
    const vorher = saldo(spiel);
    tu(spiel, ort);
    // Buying for 300 takes 300 from the money and adds 300 to the expenses, which leaves the
    // balance as it was.
    expect(saldo(spiel), name).toBeCloseTo(vorher, 2);
    expect(zustand.spielerGeldEuro, name).toBeGreaterThanOrEqual(0);
    const inWagen = kgJeGut(zustand.gueterwagen.flatMap(({ ladung }) => ladung));
    // A good that no wagon holds gives undefined here and fails, as does a difference of more than
    // 0.0005.
    for (const [gut, kg] of kgJeGut(zustand.zugLadung)) expect(inWagen.get(gut), `${name} ${gut}`).toBeCloseTo(kg, 3);
    for (const { gut, menge } of zustand.warenAuftraege ?? []) {
      // The goods of an open order must still be aboard; once their entry is gone, find gives
      // undefined and the check fails.
      expect(zustand.zugLadung.find((posten) => posten.gut === gut)?.menge, name).toBeGreaterThanOrEqual(menge);
    }
  }
  // Has to come first: standVon saves the game, and the new Spiel starts from that save before it
  // is saved again itself.
  const stand = standVon(spiel);
  expect(standVon(new Spiel())).toEqual(stand);
});
