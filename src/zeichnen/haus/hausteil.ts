// Ein Stück Haus: Geschosse mit ihren Öffnungen, Zier und Dach.
import type { Baurolle } from "../stift/bautyp.ts";
import { je, schritte } from "../stift/teilung.ts";
import type { Zeichenstift } from "../stift/typen.ts";
import { rechteckUmriss } from "../stift/umriss.ts";
import { senkrechte } from "../stift/weg.ts";
import { alsStoff } from "./baustoff.ts";
import { istWeichdach } from "./deckung.ts";
import { zeichneUmgebinde, zeichneWand } from "./fachwerk.ts";
import { zeichneFenster } from "./fenster.ts";
import { zeichneGiebelseite } from "./giebelseite.ts";
import type { Dachangabe, Geschoss, Hausteil, Sockel, Zierart, Zierteil } from "./hausangaben.ts";
import { type Hindernisse, hindernisseVon } from "./hindernisse.ts";
import { ordneOeffnungen } from "./oeffnungen.ts";
import { type Baupalette, wahlfarbe } from "./palette.ts";
import { zeichneTraufseite } from "./traufseite.ts";
import { zeichneTuer } from "./tuer.ts";
import { zeichneWandstoff } from "./wandstoff.ts";
import { zeichneZier } from "./zier/zier.ts";

/**
 * These kinds are painted after the roof at whatever height they sit; other kinds wait for it only
 * when they hang above the eaves.
 */
const ZIER_NACH_DACH: readonly Zierart[] = [
  "dachreiter",
  "storch",
  "erker",
  "zwerch",
  "vorlaube",
  "kamin",
  "glocke",
  "schild",
  "wetterfahne",
];
/**
 * `undefined` in the type lets `includes` take a missing role, which then matches nothing and gets
 * no chimneys.
 */
const KAMIN_ROLLEN: readonly (Baurolle | undefined)[] = [
  "hof",
  "stadthaus",
  "villa",
  "dorfbau",
  "wohnhaus",
  "grossbau",
];

/** Wo gewohnt wird, wird geheizt: ein Dach ohne Angabe bekommt seine Kamine, nur nicht unter einem Dachreiter. */
export function ergaenzeKamine(
  { w, stock, dach, zier = [] }: Hausteil & { dach: Dachangabe },
  palette: Baupalette,
): Dachangabe {
  const bewohnt = KAMIN_ROLLEN.includes(palette.rolle) && stock.some((geschoss) => geschoss.fenster);
  // An empty list is truthy, so `kamine: []` returns here and keeps the roof bare.
  if (dach.kamine || !bewohnt || istWeichdach(dach) || dach.form === "shed" || dach.form === "tonne") return dach;
  // Keeps 0.4 m clear beside the ridge turret. With the default width of 1.4 the limit is 1.1 m:
  // on a 10 m house the chimney at 4 gives way to a turret at 5.
  const verdeckt = (x: number) =>
    zier.some((z) => z.art === "dachreiter" && Math.abs(z.u - x) < (z.w ?? 1.4) / 2 + 0.4);
  return { ...dach, kamine: (w < 13 ? [0.4 * w] : [0.28 * w, 0.72 * w]).filter((x) => !verdeckt(x)) };
}

/**
 * The eaves height is a sum of storeys and carries rounding errors: 1.1 + 2.2 comes out slightly
 * above 3.3, and an ornament at `v: 3.3` must still count as reaching it.
 */
const haengtUeberTraufe = (zier: Zierteil, traufe: number) =>
  (zier.art === "laube" || zier.art === "sonnenuhr" || zier.art === "bild") && zier.v >= traufe - 1e-9;

/** Ein Dachreiter steht auf dem First, hinter allem anderen. Was im Giebel hängt, entfällt, wo ein Walm ihn verdeckt. */
function ordneZier({ zier = [], dach }: Hausteil, traufe: number): Zierteil[] {
  const hatGiebel = dach?.form !== "walm" && dach?.form !== "zelt";
  // `filter` makes a new array, so the sort leaves the caller's list alone. The sort is stable:
  // turrets move to the front, the rest keep their given order, which is also their paint order.
  return zier
    .filter((z) => hatGiebel || !haengtUeberTraufe(z, traufe))
    .sort((a, b) => Number(b.art === "dachreiter") - Number(a.art === "dachreiter"));
}

/** Auch was im Giebel hängt, kommt nach dem Dach: die Giebelwand würde es sonst übermalen. */
const kommtNachDach = (zier: Zierteil, traufe: number) =>
  ZIER_NACH_DACH.includes(zier.art) || haengtUeberTraufe(zier, traufe);

function zeichneSockel(stift: Zeichenstift, { u, w, sockel }: Hausteil, palette: Baupalette): string {
  if (!sockel) return "";
  // A bare number is only the height and gives plaster in the colour "sockel". A given `stoff`
  // wins over `farbe`.
  const { h, stoff, farbe = "sockel" }: Sockel = typeof sockel === "number" ? { h: sockel } : sockel;
  return zeichneWandstoff(stift, stoff ?? { art: "putz", farbe }, rechteckUmriss(u, u + w, 0, h), palette);
}

function zeichneBalkenkoepfe(stift: Zeichenstift, { u, w }: Hausteil, y: number, farbe: string): string {
  const koepfe = senkrechte(schritte(u + 0.3, u + w - 0.1, 0.55), y - 0.02, y + 0.2);
  return stift.kasten(u - 0.1, y, w + 0.2, 0.22, farbe, false) + stift.buendel(koepfe, "#00000060", 0.16);
}

function zeichneGeschoss(
  stift: Zeichenstift,
  teil: Hausteil,
  geschoss: Geschoss,
  boden: number,
  hindernisse: Hindernisse,
  palette: Baupalette,
  licht: string,
): string {
  const { u, w } = teil;
  const decke = boden + geschoss.h;
  const stoff = alsStoff(geschoss.stoff);
  // The openings are settled before the wall is painted, because the wall needs them for its
  // framing.
  const oeffnungen = ordneOeffnungen(teil, geschoss, boden, decke, hindernisse);
  // A door whose top reaches no more than 0.3 m above this floor is left out of the framing. With
  // the floor at 3, one ending at 3.2 is skipped and one ending at 3.4 is framed.
  const zuUmrahmen = oeffnungen.filter((oeffnung) => oeffnung.fenster || oeffnung.v1 > boden + 0.3);
  const gesims = wahlfarbe(palette, geschoss.gesims, "stein");
  const gurt = wahlfarbe(palette, geschoss.gurt, "stein");

  let svg = zeichneWand(stift, { u0: u, u1: u + w, v0: boden, v1: decke }, stoff, palette, zuUmrahmen);
  // `boden` starts at exactly 0 and grows by storey heights, so this picks the ground floor. The
  // plinth goes over the wall but under doors and windows.
  if (boden === 0) svg += zeichneSockel(stift, teil, palette);
  if (geschoss.vor) svg += zeichneBalkenkoepfe(stift, teil, boden, palette.balken);
  if (gesims) svg += stift.kasten(u - 0.1, decke - 0.25, w + 0.2, 0.3, gesims);
  // The band straddles the floor line by 0.1 m each way. It can cover the storey below because
  // that one is already painted.
  if (gurt) svg += stift.kasten(u, boden - 0.1, w, 0.2, gurt);
  svg += je(oeffnungen, (o) =>
    o.fenster ? zeichneFenster(stift, o, palette, licht) : zeichneTuer(stift, o, palette, licht),
  );
  // Comes last so that its timbers lie over the wall and the openings.
  if (stoff.art === "block" && stoff.umgebinde)
    svg += zeichneUmgebinde(stift, u, u + w, boden, decke, zuUmrahmen, palette);
  return svg;
}

function zeichneDach(stift: Zeichenstift, teil: Hausteil, traufe: number, palette: Baupalette, licht: string): string {
  if (!teil.dach) return "";
  // Works on a copy: the added chimneys reach the roof drawing, while `teil` stays as it was
  // given.
  const dach = ergaenzeKamine({ ...teil, dach: teil.dach }, palette);
  return (teil.seite === "giebel" ? zeichneGiebelseite : zeichneTraufseite)(
    stift,
    { ...teil, dach },
    traufe,
    palette,
    licht,
  );
}

export function zeichneHausteil(stift: Zeichenstift, teil: Hausteil, palette: Baupalette, licht: string): string {
  const traufe = teil.stock.reduce((hoehe, { h }) => hoehe + h, 0);
  // Gathered once for the whole part, since a buttress or oriel can cross several storeys.
  const hindernisse = hindernisseVon(teil, traufe);
  let svg = "";
  let boden = 0;
  for (const geschoss of teil.stock) {
    svg += zeichneGeschoss(stift, teil, geschoss, boden, hindernisse, palette, licht);
    boden += geschoss.h;
  }
  // Runs twice over the same order, and each ornament answers to exactly one of the two passes, so
  // nothing is drawn double or lost between them.
  const zier = (nachDach: boolean) =>
    je(ordneZier(teil, traufe), (z) =>
      kommtNachDach(z, traufe) === nachDach ? zeichneZier(stift, teil, z, palette, licht, traufe) : "",
    );
  // Storeys, low ornaments, roof, then the ornaments that would vanish under it: this order
  // decides what covers what.
  return svg + zier(false) + zeichneDach(stift, teil, traufe, palette, licht) + zier(true);
}
