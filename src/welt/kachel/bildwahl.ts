// Findet in der Bildliste, was eine Kachel aufstellen will: nach Namen, nach dessen Anfang oder nach Ähnlichkeit.
import type { Baumart } from "../../zeichnen/natur/baumarten/arten.ts";
import { phasenAbstand } from "../../zeichnen/natur/baumarten/baumphase.ts";
import { VARIANTEN } from "../../zeichnen/natur/baumarten/wuchsformen.ts";
import { type Bildangabe, type Bildart, type Bildplatz, holePflanzenHoeheM } from "./bildangabe.ts";

/** "b:" für Bäume oder "s:" für Sträucher und die Art → ihre Bilder */
type Pflanzenbilder = Map<string, { k: number; p: Bildplatz }[]>;
/** Art → Wuchsform → Stand im Jahr → das ähnlichste Bild */
type Variantenspeicher = Map<string, Map<string, { k: number; hoeheM: number }>[]>;

/** Art → Form → Stand im Jahr → Bildnummer */
type Krautspeicher = Map<string, Map<string, number | undefined>[]>;

/**
 * Groups the plant images by species. `k` is the position in the whole list, so it stays valid as
 * an image number although images without `platz` are skipped. Within a group the list order is
 * kept, and that order decides ties later.
 */
function sammleBildPlaetze(bilder: readonly Bildangabe[]): Pflanzenbilder {
  const plaetze: Pflanzenbilder = new Map();
  for (const [k, { platz: p }] of bilder.entries()) {
    if (!p) continue;
    // `naechsteBildVariante` builds the same key; change the prefix in both places or nothing is
    // found.
    const schluessel = (p.strauch ? "s:" : "b:") + p.art;
    plaetze.set(schluessel, [...(plaetze.get(schluessel) ?? []), { k, p }]);
  }
  return plaetze;
}

/**
 * A cost, not a distance in metres. The logarithm makes too tall and too short count alike: a
 * ratio of 1.5 or of 1/1.5 costs 2 * 0.405 = 0.81, about twice as much as another growth type. The
 * 0.05 lets the exact variant win against one of equal height and type.
 */
function unaehnlichkeit(p: Bildplatz, art: Baumart, variante: number, stufe: string): number {
  const hoehe = Math.abs(Math.log(holePflanzenHoeheM(art, p.v) / holePflanzenHoeheM(art, variante)));
  const andererWuchs = VARIANTEN[art]?.[p.v]?.typ !== VARIANTEN[art]?.[variante]?.typ;
  return 2 * hoehe + (andererWuchs ? 0.4 : 0) + 1.2 * phasenAbstand(p.stufe, stufe) + (p.v === variante ? 0 : 0.05);
}

/** Das Bild `k` und der Faktor `f`, der es auf die gewünschte Höhe bringt. */
export function naechsteBildVariante(
  plaetze: Pflanzenbilder,
  strauch: boolean,
  art: Baumart,
  variante: number,
  stufe: string,
  hoeheM: number,
  speicher: Variantenspeicher,
): { k: number; f: number } | null {
  if (!speicher.has(art)) speicher.set(art, []);
  // `hoeheM` is not part of the key, since the wanted height changes the factor but not the choice
  // of image.
  const jeStufe = (speicher.get(art)![variante] ??= new Map());
  let bild = jeStufe.get(stufe);
  if (!bild) {
    // -1 stands for a species without images. It is stored like a hit, so the empty search is not
    // repeated, and becomes null on return.
    bild = { k: -1, hoeheM: 1 };
    let geringste = Infinity;
    for (const { k, p } of plaetze.get((strauch ? "s:" : "b:") + art) ?? []) {
      const wert = unaehnlichkeit(p, art, variante, stufe);
      if (wert >= geringste) continue;
      geringste = wert;
      bild = { k, hoeheM: holePflanzenHoeheM(art, p.v) };
    }
    jeStufe.set(stufe, bild);
  }
  // A 30 m tree from a 10 m image would need factor 3 and gets 2; a 3 m one would need 0.3 and
  // gets 0.4.
  return bild.k < 0 ? null : { k: bild.k, f: Math.min(2, Math.max(0.4, hoeheM / bild.hoeheM)) };
}

/**
 * Names and plants are indexed at once, prefixes and kinds on first request. The stored answers
 * are positions in `liste`, so they hold only while that list keeps its order and content.
 */
export class Bildverzeichnis {
  readonly pflanzen: Pflanzenbilder;
  readonly varianten: Variantenspeicher = new Map();
  private readonly nummern = new Map<string, number>();
  private readonly anfaenge = new Map<string, number[]>();
  private readonly kraeuter: Record<"gras" | "blume", Krautspeicher> = { gras: new Map(), blume: new Map() };
  private readonly arten = new Map<Bildart, number[]>();

  constructor(readonly liste: readonly Bildangabe[]) {
    this.pflanzen = sammleBildPlaetze(liste);
    // With a duplicate name the first image keeps the number.
    for (const [k, { name }] of liste.entries()) if (!this.nummern.has(name)) this.nummern.set(name, k);
  }

  nummer(name: string): number | undefined {
    return this.nummern.get(name);
  }

  private alle(passt: (bild: Bildangabe) => boolean): number[] {
    return this.liste.flatMap((bild, k) => (passt(bild) ? [k] : []));
  }

  mitAnfang(anfang: string): number[] {
    if (!this.anfaenge.has(anfang))
      this.anfaenge.set(
        anfang,
        this.alle(({ name }) => name.startsWith(anfang)),
      );
    // Hands out the stored array itself; a caller that sorts or empties it changes later answers
    // too.
    return this.anfaenge.get(anfang)!;
  }

  vonArt(art: Bildart): number[] {
    if (!this.arten.has(art))
      this.arten.set(
        art,
        this.alle((bild) => bild.art === art),
      );
    return this.arten.get(art)!;
  }

  /** Fehlt die Form, genügt der Stand im Jahr; fehlt auch der, die Art. */
  wiese(typ: "gras" | "blume", art: string, form: number, stufe: string): number | undefined {
    const arten = this.kraeuter[typ];
    if (!arten.has(art)) arten.set(art, []);
    const jeStufe = (arten.get(art)![form] ??= new Map());
    // Asks with `has`, because undefined is also a stored answer, for a species without any image.
    if (!jeStufe.has(stufe)) {
      const anfang = `wiese:${typ}:${art}:`;
      const derArt = this.mitAnfang(anfang);
      const imStand = derArt.find((k) => this.liste[k].name.endsWith(":" + stufe));
      // `??` matters here: image number 0 is a valid hit, and `||` would pass over it.
      jeStufe.set(stufe, this.nummer(`${anfang}${form}:${stufe}`) ?? imStand ?? derArt[0]);
    }
    return jeStufe.get(stufe);
  }

  /** Nur, solange die Frucht Pflanzen zeigt. */
  frucht(name: string, stufe: string): number | undefined {
    const k = this.nummer(`frucht:${name}:${stufe}`);
    return k === undefined || this.liste[k].leer ? undefined : k;
  }
}

/**
 * Keyed by the identity of the list, so a copy with equal content gets its own directory. The weak
 * key lets both go once the list is no longer used.
 */
const verzeichnisse = new WeakMap<readonly Bildangabe[], Bildverzeichnis>();

/** Eine Liste ändert sich nie; für neue Bilder kommt eine neue. */
export function verzeichnisVon(bilder: readonly Bildangabe[]): Bildverzeichnis {
  if (!verzeichnisse.has(bilder)) verzeichnisse.set(bilder, new Bildverzeichnis(bilder));
  return verzeichnisse.get(bilder)!;
}
