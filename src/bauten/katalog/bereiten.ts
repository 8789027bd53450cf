/*
 * Wraps the raw drawing functions of the catalogue so that each call yields a finished picture. A
 * catalogue is passed down to its sections and from there to the single types, where the wrapping
 * happens. No level changes its input; each returns new objects. Run it once per catalogue, since
 * a second pass would wrap the wrapped functions again.
 */
import { patiniere } from "../../zeichnen/patina/patina.ts";
import type { Bautyp, Katalogabschnitt } from "../../zeichnen/stift/bautyp.ts";
import { bindeGuete, bindeNennbreite } from "../../zeichnen/stift/kern.ts";
import type { Bauzeichner, Guetevorgabe } from "../../zeichnen/stift/typen.ts";

/** Bei Holz, Schindeln und Schiefer trägt die Textur das Bild; sie bleibt auch bei leichter Güte. */
const VON_TEXTUR_GETRAGEN = [
  "schauinslandhaus",
  "hochsauerland_schieferhaus",
  "bergisches_schieferhaus",
  "thueringer_waldhaus",
  "troadkasten",
  "almkaser",
  "heustadel_alpen",
  "schwarzwaelder_speicher",
  "leventiner_holzhaus",
  "tessiner_stall",
  "spreewaldhaus",
  "schlesisches_gebirgshaus",
  "masurisches_holzhaus",
  "litauisches_haus",
  "schrotholzkirche",
  "posener_holzkirche",
  "glockenstapel",
  "schwarzwaelder_hofkapelle",
  "broyard_tabakschopf",
  "oberrheinischer_tabakschopf",
  "tettnanger_hopfendarre",
];

/**
 * Entries written out below the spread win if a name occurs in both.
 */
const GUETE_AUSNAHMEN: Readonly<Record<string, Guetevorgabe>> = {
  ...Object.fromEntries(VON_TEXTUR_GETRAGEN.map((name) => [name, { textur: "mittel" }])),
  erdhollaender: { textur: "mittel", sprossen: "mittel" },
  geraeteschuppen: { klein: "mittel" },
  vorstadt_schuppen: { klein: "mittel" },
};

/**
 * The middle of the permitted range: [10, 14] gives 12.
 */
export function nennbreiteVon({ breite }: Pick<Bautyp, "breite">): number {
  return (breite[0] + breite[1]) / 2;
}

/** Gibt einem Zeichner des Typs dessen Strichbreite, Patina und Güte. */
export function bereiteZeichner(typ: Bautyp, roh: Bauzeichner): Bauzeichner {
  // The nominal width serves twice, for binding the raw drawing function and for the patina, so
  // both work to the same measure whatever `breite` a single house has.
  const nennM = nennbreiteVon(typ);
  const zeichne = bindeNennbreite(nennM, roh);
  const { name, rolle, ohneLaeden } = typ;
  const mitPatina: Bauzeichner = (x, boden, breite, licht, zufall, ware) =>
    patiniere(zeichne(x, boden, breite, licht, zufall, ware), { licht, boden, breite, nennM, rolle, name, ohneLaeden });
  // The quality is bound outermost, so that it encloses both drawing and patina. For a type
  // without an exception the first argument is `undefined`.
  return bindeGuete(GUETE_AUSNAHMEN[name], mitPatina);
}

export function bereiteAbschnitt({ titel, eintraege }: Katalogabschnitt): Katalogabschnitt {
  return { titel, eintraege: eintraege.map((typ) => ({ ...typ, zeichne: bereiteZeichner(typ, typ.zeichne) })) };
}

/**
 * Copying first keeps the order of the groups, because assigning to an existing key does not move
 * it.
 */
export function bereiteKatalog<G extends string>(index: Record<G, Katalogabschnitt>): Record<G, Katalogabschnitt> {
  const bereitet = { ...index };
  for (const gruppe in index) bereitet[gruppe] = bereiteAbschnitt(index[gruppe]);
  return bereitet;
}
