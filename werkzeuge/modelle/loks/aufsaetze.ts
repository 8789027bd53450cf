// Dome, Sandkästen, Ventile und Glocke stehen im Modell, wo und wie die Seitenansicht sie zeichnet.
import { anbauFussY } from "../../../src/zeichnen/lok/haus/haus.ts";
import type { Dom } from "../../../src/zeichnen/lok/kessel/dome.ts";
import type { Sandkasten } from "../../../src/zeichnen/lok/kessel/sand.ts";
import { LOKZEICHNUNGEN } from "../../../src/zeichnen/lok/modelle/lokzeichnungen.ts";
import { stufen } from "../baukasten/formen.ts";
import type { Bauteilliste, Masse } from "../baukasten/satz.ts";
import { meter } from "./zeichenmasse.ts";

type Domart = Omit<Masse["dome"], "x" | "r" | "oben">;

const MESSING = { feld: "messing", ring: "messing" } as const;
const FLACH = { stich: 0.06, ring: "dunkel" } as const;
/**
 * A form not listed adds nothing, so the dome keeps just its position and size.
 */
const DOMARTEN: Readonly<Record<string, Domart | undefined>> = {
  haube: { feld: "kupfer", ring: "kupfer" },
  salter: MESSING,
  messinghals: { ...MESSING, stich: 0.4 },
  rohr: { feld: "schlot", stich: 0.02 },
  trommel: FLACH,
  topf: FLACH,
  flach: { stich: 0.06 },
  kappe: { stich: 0.06, feld: "lok" },
  gewoelbt: { stich: 0.13 },
  crampton: { stich: 0.07 },
  saeulenventile: { stich: 0.12 },
};
/** Dome, die das Sicherheitsventil tragen, und die Länge seiner Federwaage */
const VENTILDOME: Readonly<Record<string, number | undefined>> = {
  salter: 0.45,
  messinghals: 0.45,
  kuppel: 0.55,
  crampton: 0.6,
  saeulenventile: 0,
};

/**
 * In the drawing y grows downwards, so heights change sign: a `kopfY` of -40 lies 40 units up.
 * Domes with `hoehen` are reckoned from their foot instead.
 */
const scheitelVon = (dom: Dom | Sandkasten) => meter("hoehen" in dom ? dom.hoehen[3] - dom.fuss! : -dom.kopfY);

/**
 * The order sets the rank: a drawn `rund` overrides the curve from the table, and `messing` comes
 * last, changing the colours but not the curve.
 */
function alsDom(dom: Dom | Sandkasten): Masse["dome"] {
  return {
    x: meter(dom.x),
    r: meter(dom.b),
    oben: scheitelVon(dom),
    ...DOMARTEN[dom.form ?? ""],
    ...("rund" in dom && dom.rund !== undefined && { stich: meter(dom.rund) }),
    ...(dom.messing && MESSING),
  };
}

/** Glockenzug und Zugleine mit den Stangen, über die sie laufen; sie hängen in der Mitte der Lok. */
export function seilzuegeVon(id: string): Masse["leitungen"][] {
  const zeichnung = LOKZEICHNUNGEN[id];
  return (zeichnung.anbauten ?? []).flatMap((teil): Masse["leitungen"][] => {
    if (teil.art === "seil") {
      const [[x1, y1], [x2, y2]] = [teil.von, teil.bis];
      // Chosen so that the rope passes through `tief` at half way, where t * (1 - t) is 1/4. With
      // ends at -40 and -44 and `tief` = -36 this gives 24; the middle is then -42 + 6 = -36.
      const durchhang = 4 * teil.tief - 2 * (y1 + y2);
      const weg = stufen(0, 1, 8).map((t) => [
        meter(x1 + (x2 - x1) * t),
        -meter(y1 + (y2 - y1) * t + durchhang * t * (1 - t)),
        0,
      ]);
      return [{ weg, r: 0.008, feld: "schwarz", einmal: true }];
    }
    // Other attachments, and rods without `rolle`, yield an empty list, which `flatMap` drops.
    if (teil.art !== "stange" || !teil.rolle) return [];
    const fuss = anbauFussY(zeichnung, { fuss: teil.unten }, teil.x);
    const weg = [fuss, teil.oben].map((y) => [meter(teil.x), -meter(y), 0]);
    return [{ weg, r: 0.02, feld: "stahl", einmal: true }];
  });
}

/** `vorRad` sagt, wo das Sandrohr von x aus endet. Nennt die Zeichnung kein Ventil auf einem Dom, gilt `ventil`. */
export function aufsaetzeVon(id: string, vorRad: (x: number) => number, ventil: Masse["ventile"]): Bauteilliste {
  const { dome = [], sand = [], glocke, ventile, anbauten = [] } = LOKZEICHNUNGEN[id];
  // A sandbox without a form counts as a box. Round ones join the domes below, yet stay among the
  // sandboxes with length 0, so that their pipe is kept.
  const istKasten = ({ form = "kasten" }: { form?: string }) => form === "kasten";
  // The first dome with valves decides.
  const ventildom = dome.find(({ form = "" }) => form in VENTILDOME);
  // Used when no dome carries the valves: the drawing's own entry goes before an attachment, and
  // either one moves just the x of the given `ventil`.
  const gezeichnet = ventile ?? anbauten.find(({ art }) => art === "ventile" || art === "kelchventil");
  // Valves on a dome start 0.02 below its crown, so no gap shows on the curve.
  return {
    dome: [...dome, ...sand.filter((einer) => !istKasten(einer))].map(alsDom),
    sandkasten: sand.map((einer) => ({
      x: meter(einer.x),
      laenge: istKasten(einer) ? meter(2 * einer.b) : 0,
      oben: meter(-einer.kopfY),
      zu: [vorRad(meter(einer.x))],
    })),
    glocke: glocke && { x: meter(glocke.x) },
    leitungen: seilzuegeVon(id),
    ventile: ventildom
      ? { x: meter(ventildom.x), fuss: scheitelVon(ventildom) - 0.02, hoehe: 0.26, waage: VENTILDOME[ventildom.form!] }
      : { ...ventil, ...(gezeichnet && "x" in gezeichnet && { x: meter(Number(gezeichnet.x)) }) },
  };
}
