// biome-ignore-all lint/correctness/useHookAtTopLevel: Hooks heißen hier deutsch.
import { useEffect, useEffectEvent, useState } from "react";
import { bildadresse } from "./bildadresse.ts";
import { type Motiv, zeichneMotiv } from "./motive.ts";

/** Die Eigengröße des Bildes; wie groß es erscheint, sagt das Stilblatt. */
const PX_JE_EINHEIT = 10;
const GEMERKT_HOECHSTENS = 80;

const gemerkt = new Map<string, string>();

async function zeichne(marke: string, motiv: Motiv, gespiegelt: boolean): Promise<string> {
  const zeichnung = () => zeichneMotiv(motiv, gespiegelt ? 1 : -1);
  const adresse = gemerkt.get(marke) ?? bildadresse(await zeichnung(), motiv, gespiegelt, PX_JE_EINHEIT);
  gemerkt.set(marke, adresse);
  if (gemerkt.size > GEMERKT_HOECHSTENS) gemerkt.delete(gemerkt.keys().next().value!);
  return adresse;
}

/** Die Adresse des Bildes. Bis es gezeichnet ist, steht das vorige da, zuerst eine leere Fläche seiner Größe. */
export function nutzeSeitenbild(motiv: Motiv, gespiegelt: boolean): string {
  const marke = `${motiv.marke}${gespiegelt}`;
  const [adresse, setzeAdresse] = useState(
    () => gemerkt.get(marke) ?? bildadresse("", motiv, gespiegelt, PX_JE_EINHEIT),
  );
  const bestelle = useEffectEvent((gewuenscht: string) => zeichne(gewuenscht, motiv, gespiegelt));
  useEffect(() => {
    let gilt = true;
    bestelle(marke).then(
      (fertig) => gilt && setzeAdresse(fertig),
      (fehler) => console.error("Ein Fahrzeugbild fehlt", fehler),
    );
    return () => {
      gilt = false;
    };
  }, [marke]);
  return adresse;
}
