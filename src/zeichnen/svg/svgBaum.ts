// Liest SVG-Text ohne DOM, damit auch Worker und Werkzeuge die Zeichnungen vermessen und malen können.

export interface SvgKnoten {
  name: string;
  /** Attribute; was in `style` steht, ist eingemischt und geht vor. */
  werte: Record<string, string | undefined>;
  kinder: SvgKnoten[];
  text: string;
}

/**
 * Quoted values are consumed whole, so the > in "a>b" does not end the tag. A comment matches
 * without a name.
 */
const MARKE = /<!--[\s\S]*?-->|<(\/?)([\w:-]+)((?:"[^"]*"|'[^']*'|[^>"'])*)>/g;
const ATTRIBUT = /([\w:-]+)\s*=\s*(?:"([^"]*)"|'([^']*)')/g;
const ZEICHEN: Record<string, string> = { amp: "&", lt: "<", gt: ">", quot: '"', apos: "'" };

function entschluessele(text: string): string {
  if (!text.includes("&")) return text;
  // Unknown names stay as written. Hex references work because x41 becomes 0x41 before Number
  // reads it.
  return text.replace(/&(#?)(\w+);/g, (ganz, zahl: string, name: string) =>
    zahl ? String.fromCodePoint(Number(name.replace(/^x/, "0x"))) : (ZEICHEN[name] ?? ganz),
  );
}

function leseWerte(text: string): SvgKnoten["werte"] {
  const werte: SvgKnoten["werte"] = {};
  ATTRIBUT.lastIndex = 0;
  for (let t = ATTRIBUT.exec(text); t; t = ATTRIBUT.exec(text)) werte[t[1]] = entschluessele(t[2] ?? t[3]);
  for (const regel of werte.style?.split(";") ?? []) {
    const mitte = regel.indexOf(":");
    // Runs after the attributes, which lets style win; the empty piece behind a final semicolon
    // has no colon and is skipped.
    if (mitte > 0) werte[regel.slice(0, mitte).trim()] = regel.slice(mitte + 1).trim();
  }
  return werte;
}

/** Die Elemente des Textes als Kinder einer Gruppe. */
export function leseSvgBaum(markup: string): SvgKnoten {
  const offen: SvgKnoten[] = [{ name: "g", werte: {}, kinder: [], text: "" }];
  let gelesen = 0;
  MARKE.lastIndex = 0;
  for (let t = MARKE.exec(markup); t; t = MARKE.exec(markup)) {
    const [, schliesst, name, rest] = t;
    const eltern = offen[offen.length - 1];
    // Only text directly inside a text element is kept, up to the current tag or comment.
    if (eltern.name === "text") eltern.text += entschluessele(markup.slice(gelesen, t.index));
    gelesen = MARKE.lastIndex;
    if (!name) continue;
    if (schliesst) {
      // The root stays on the stack, so a surplus closing tag cannot leave elements without a
      // parent.
      if (offen.length > 1) offen.pop();
      continue;
    }
    const knoten: SvgKnoten = { name, werte: leseWerte(rest), kinder: [], text: "" };
    eltern.kinder.push(knoten);
    // The pattern leaves the slash of a self-closing tag in rest; such an element takes no
    // children.
    if (!rest.endsWith("/")) offen.push(knoten);
  }
  return offen[0];
}
