// biome-ignore-all lint/correctness/useHookAtTopLevel: Hooks heißen hier deutsch.
// Wo die Züge der anderen gerade sind. Der Dienst kennt nur Abfahrt und Ziel; den Ort dazwischen schätzt die Karte.
import { useEffect, useState } from "react";
import { holeMitspielerKarte } from "../../stand/online/dienst.ts";
import { zugtypen } from "../../zug/lok/lokModelle.ts";
import { netzKnoten } from "../../zug/netz/orte.ts";
import { findeZugPfad } from "../../zug/netz/zwischenhalte.ts";
import type { Kartenzeichen } from "./fahrtbild.ts";
import { type Kartennetz, wegUeber } from "./kartennetz.ts";
import { type Stelle, stelleAuf } from "./projektion.ts";

const ALLE_MS = 30_000;
/** So schnell fährt, wessen Lok hier niemand kennt. */
const TEMPO_KMH = 60;

type Satz = Readonly<Record<string, unknown>>;
const alsText = (wert: unknown) => (typeof wert === "string" ? wert : "");

/** Steht der Zug, ist es sein Bahnhof; fährt er, der Weg, den er seit der Abfahrt geschafft hat. */
export function findeMitspieler(netz: Kartennetz, { bahnhof, ziel, typ, ms }: Satz, jetztMs: number): Stelle | null {
  const von = netzKnoten(alsText(bahnhof));
  const ort = von && netz.ortNach.get(von);
  if (!ort) return null;
  const nach = netzKnoten(alsText(ziel));
  const lok = alsText(typ);
  const vmaxKmh = (Object.hasOwn(zugtypen, lok) && zugtypen[lok].max_speed_kmh) || TEMPO_KMH;
  const seitMs = typeof ms === "number" ? ms : jetztMs;
  const pfad = nach && nach !== von ? findeZugPfad(von, nach, [], { vmaxKmh, stufe: 0 }) : null;
  if (!pfad?.sekunden) return { x: ort.x, y: ort.y };
  const folge = [von, ...pfad.weg.map(({ kante, rueckwaerts }) => (rueckwaerts ? kante.von : kante.nach))];
  return stelleAuf(wegUeber(netz, folge), (jetztMs - seitMs) / 1000 / pfad.sekunden);
}

/** Ohne die gemeinsame Welt bleibt die Liste leer. */
export function nutzeMitspielerzuege(netz: Kartennetz): readonly Kartenzeichen[] {
  const [zuege, setzeZuege] = useState<readonly Kartenzeichen[]>([]);
  useEffect(() => {
    let weg = false;
    const hole = async () => {
      const antwort = await holeMitspielerKarte();
      if (weg || !antwort) return;
      setzeZuege(
        antwort.spieler.flatMap((satz) => {
          const name = alsText(satz.name);
          const stelle = name && findeMitspieler(netz, satz, antwort.jetzt);
          return stelle ? [{ art: "mitspieler" as const, schluessel: name, name, x: stelle.x, y: stelle.y }] : [];
        }),
      );
    };
    void hole();
    const takt = setInterval(() => void hole(), ALLE_MS);
    return () => {
      weg = true;
      clearInterval(takt);
    };
  }, [netz]);
  return zuege;
}
