// Schneidet aus einer Seitenansicht, was sich bewegt oder verschwindet. Alles dazwischen bleibt in seiner Folge liegen.
import { teilPunkte } from "../../../zeichnen/lok/steuerung/teilpunkte.ts";
import { maskiereText } from "../../../zeichnen/stift/svgtext.ts";
import { type Abbildung, GLEICH, type Kasten, leseTransform, verkette } from "../../../zeichnen/svg/abbildung.ts";
import { leseSvgBaum, type SvgKnoten } from "../../../zeichnen/svg/svgBaum.ts";
import { bildeAb } from "./bildmass.ts";

type Bewegung =
  | { art: "fest" | "kuppel" }
  | { art: "gast"; platz: number }
  | { art: "rad"; r: number }
  /** `bolzen` nennt Punkte des Gestänges; eine Linie streckt sich aus ihrer `laenge` zwischen zweien. */
  | { art: "stange" | "schub" | "kreis"; bolzen: readonly string[] }
  | { art: "linie"; bolzen: readonly string[]; laenge: number };

/**
 * The text is drawn in the coordinates that m maps into the picture. Fixed parts and passengers
 * keep their transforms in the text and therefore carry the identity.
 */
export type Bildteil = Bewegung & { text: string; m: Abbildung };

export interface Lichtfenster extends Kasten {
  licht?: number;
  /** leuchtet ohne Sprossen */
  schein: boolean;
}

export interface Zerlegung {
  teile: Bildteil[];
  fenster: Lichtfenster[];
}

/**
 * These elements paint nothing themselves, so they are collected apart from the parts.
 */
const NUR_VORLAGE = ["defs", "clipPath"];

/**
 * A given inhalt replaces the node's own text and children, which lets a group be written around a
 * single piece of its content. Attributes set to undefined are left out, and that is how the
 * helpers below remove a transform.
 */
function schreibe(
  { name, werte, kinder, text }: SvgKnoten,
  inhalt = maskiereText(text) + kinder.map((k) => schreibe(k)).join(""),
): string {
  const attribute = Object.entries(werte).map(([was, wert]) =>
    wert === undefined ? "" : ` ${was}="${maskiereText(wert)}"`,
  );
  return `<${name}${attribute.join("")}${inhalt ? `>${inhalt}</${name}>` : "/>"}`;
}

const hatKlasse = ({ werte }: SvgKnoten, klasse: string) => werte.class?.split(/\s+/).includes(klasse) ?? false;
const zahlen = ({ werte }: SvgKnoten, ...namen: string[]) => namen.map((name) => Number(werte[name] ?? 0));

/**
 * Wheels and passengers are recognised on every vehicle, rods and other linkage only on an engine.
 * The order decides the kind: an element with bolt points is a stange or schub by its data
 * attribute first, and only then a circle or line by its tag. Null means the element stays fixed.
 */
function bewegungVon(knoten: SvgKnoten, istLok: boolean): Bewegung | null {
  const { name, werte } = knoten;
  // A missing, unreadable or zero radius falls back to 5.
  if (hatKlasse(knoten, "radDreh")) return { art: "rad", r: Number(werte["data-r"]) || 5 };
  if (hatKlasse(knoten, "fahrgast")) return { art: "gast", platz: Number(werte["data-platz"]) || 0 };
  if (!istLok) return null;
  if (hatKlasse(knoten, "kuppelstange")) return { art: "kuppel" };
  const bolzen = teilPunkte(werte.class);
  if (!bolzen) return null;
  if (werte["data-stange"]) return { art: "stange", bolzen };
  if (werte["data-schub"]) return { art: "schub", bolzen };
  if (name === "circle") return { art: "kreis", bolzen };
  const [x1, y1, x2, y2] = zahlen(knoten, "x1", "y1", "x2", "y2");
  // A line from 0,0 to 3,4 has laenge 5. The minimum of 1 keeps a zero-length line from becoming a
  // zero divisor when it is stretched.
  return name === "line" ? { art: "linie", bolzen, laenge: Math.max(1, Math.hypot(x2 - x1, y2 - y1)) } : null;
}

/** Das Teil um seinen eigenen Nullpunkt. */
function inRuhe(knoten: SvgKnoten, bewegung: Bewegung): SvgKnoten {
  // A line is laid along the x axis from the origin, so placing it later needs only a shift, a
  // turn and a stretch. Spreading false adds nothing for the other kinds.
  const linie = bewegung.art === "linie" && { x1: "0", y1: "0", x2: String(bewegung.laenge), y2: "0" };
  const kreis = bewegung.art === "kreis" && { cx: "0", cy: "0" };
  return { ...knoten, werte: { ...knoten.werte, transform: undefined, ...linie, ...kreis } };
}

/**
 * The group transforms of a moving part are already in its m and would count twice if written too.
 * A clip given in group coordinates would not fit a part redrawn around its own origin.
 */
const nurStil = (gruppe: SvgKnoten): SvgKnoten => ({
  ...gruppe,
  werte: { ...gruppe.werte, transform: undefined, "clip-path": undefined },
});

/**
 * Wrapping runs from the innermost group outwards, so groups a and b give a around b around the
 * text.
 */
const inGruppen = (gruppen: readonly SvgKnoten[], text: string) =>
  gruppen.reduceRight((inhalt, gruppe) => schreibe(gruppe, inhalt), text);

function leseFenster(knoten: SvgKnoten, m: Abbildung): Lichtfenster {
  const [x, y, breite, hoehe] = zahlen(knoten, "x", "y", "width", "height");
  // Two opposite corners are mapped and then sorted, so a mirrored window still gets a positive
  // width and height.
  const [a, b] = [bildeAb(m, x, y), bildeAb(m, x + breite, y + hoehe)];
  // An absent value stays undefined instead of becoming 1, because scheibenVon also reads its
  // absence as permission to split the window.
  const licht = knoten.werte["data-licht"];
  return {
    x: Math.min(a.x, b.x),
    y: Math.min(a.y, b.y),
    width: Math.abs(b.x - a.x),
    height: Math.abs(b.y - a.y),
    licht: licht === undefined ? undefined : Number(licht),
    schein: knoten.werte["data-schein"] !== undefined,
  };
}

export function zerlegeSvg(markup: string, istLok: boolean): Zerlegung {
  const { teile, fenster }: Zerlegung = { teile: [], fenster: [] };
  let vorlagen = "";
  // Neighbouring fixed pieces grow into one part. A moving part in between starts a new one, which
  // preserves the painting order.
  const lege = (text: string) => {
    const letztes = teile.at(-1);
    if (letztes?.art === "fest") letztes.text += text;
    else teile.push({ art: "fest", text, m: GLEICH });
  };
  // Walks the tree depth first, carrying the enclosing groups and their combined transform. Only
  // plain g elements are opened; any other element, and any moving one, is written whole and its
  // children are not visited. A window is recorded in addition to being drawn.
  const besuche = (knoten: SvgKnoten, gruppen: readonly SvgKnoten[], aussen: Abbildung): void => {
    const m = verkette(aussen, leseTransform(knoten.werte.transform));
    const bewegung = bewegungVon(knoten, istLok);
    if (hatKlasse(knoten, "lichtfenster")) fenster.push(leseFenster(knoten, m));
    if (NUR_VORLAGE.includes(knoten.name)) vorlagen += schreibe(knoten);
    // Ein Fahrgast sitzt still und behält darum den Ausschnitt seines Fensters.
    else if (bewegung?.art === "gast")
      teile.push({ ...bewegung, text: inGruppen(gruppen, schreibe(knoten)), m: GLEICH });
    else if (bewegung) {
      const text = inGruppen(gruppen.map(nurStil), schreibe(inRuhe(knoten, bewegung)));
      // Lines and circles had their own coordinates zeroed, so their own transform stays in m.
      // Other moving parts take just the transform of their surroundings: a wheel with rotate(30)
      // inside translate(9 -4) gets 1, 0, 0, 1, 9, -4.
      teile.push({ ...bewegung, text, m: bewegung.art === "linie" || bewegung.art === "kreis" ? m : aussen });
    } else if (knoten.name === "g") for (const kind of knoten.kinder) besuche(kind, [...gruppen, knoten], m);
    else lege(inGruppen(gruppen, schreibe(knoten)));
  };
  for (const knoten of leseSvgBaum(markup).kinder) besuche(knoten, [], GLEICH);
  // Parts that refer to a definition get all of them in front, so each can be shown without the
  // others. This waits until the walk is over because a definition may stand after its first use.
  for (const teil of teile) if (teil.text.includes("url(#")) teil.text = vorlagen + teil.text;
  return { teile, fenster };
}
