// Kopf, Hut und Glieder einer Figur. Sie schaut im Riss nach -x.
import { type Figur, HAUTTOENE, KRAGEN_WEISS } from "../../../src/zeichnen/fahrzeug/figuren.ts";
import type { Feld } from "../baukasten/farben.ts";
import { blatt, bogen, drehteil, haut, kugel, oval, type Punkt, quader, rohr } from "../baukasten/formen.ts";
import type { Teil } from "../baukasten/teil.ts";

/**
 * The colour becomes part of the field name, as in tuch#3a3530, so equal colours share a field.
 * The cast only satisfies the type checker.
 */
export const tuch = (farbe: string) => `tuch${farbe}` as Feld;
/**
 * A figure without a skin tone gets the first one.
 */
export const hautVon = ({ haut: ton = 0 }: Figur) => tuch(HAUTTOENE[ton]);

/**
 * Skin, hair cap and nose follow this radius. Eyes, beard and hats have fixed measures and must be
 * adjusted by hand if it changes.
 */
const KOPF_R = 0.105;

/** Ringe aus Höhe, halber Tiefe und halber Breite */
export const rumpf = (ringe: Punkt[], fein: boolean) =>
  haut(
    ringe.map(([y, tief, breit]) => oval(0, 0, tief, breit, fein ? 8 : 6).map(([x, z]) => [x, y, z])),
    { deckel: true, weich: 70 },
  );

export const glied = (punkte: Punkt[], r: number, fein: boolean) => rohr(punkte, r, { n: fein ? 6 : 4, deckel: true });

/** Radius und Höhe über der Kopfmitte */
const HUETE: Readonly<Record<string, Punkt[]>> = {
  melone: [
    [0.15, 0.05],
    [0.1, 0.06],
    [0.085, 0.15],
    [0, 0.18],
  ],
  stroh: [
    [0.18, 0.06],
    [0.1, 0.07],
    [0.1, 0.14],
    [0, 0.14],
  ],
  muetze: [
    [0.105, 0.04],
    [0.125, 0.11],
    [0, 0.13],
  ],
  damenhut: [
    [0.21, 0.06],
    [0.1, 0.09],
    [0.09, 0.16],
    [0, 0.17],
  ],
};

function hut(teil: Teil, { hut: art, hutFarbe, haar, band, feder }: Figur, fein: boolean) {
  // Kinds without a profile, such as kopftuch or zoepfe, give undefined: no hat body is turned,
  // but braids and feather are still considered.
  const profil = HUETE[art ?? ""];
  // A hat without its own colour takes that of the hair.
  const stoff = tuch(hutFarbe ?? haar);
  if (profil) teil.grob(stoff, drehteil(profil, fein ? 10 : 5));
  if (!fein) return;
  // The ribbon lies at 0.106 to 0.102, just outside the straw hat's crown of 0.1, so that it is
  // not hidden in it.
  if (profil && band)
    teil.fein(
      tuch(band),
      drehteil(
        [
          [0.106, 0.08],
          [0.102, 0.115],
        ],
        10,
      ),
    );
  // The peak points to -x, where the face is.
  if (art === "muetze") teil.fein(stoff, quader(-0.17, -0.06, 0.04, 0.055, -0.07, 0.07));
  if (art === "zoepfe")
    teil.beidseits.fein(
      tuch(haar),
      rohr(
        [
          [0.03, 0, 0.1],
          [-0.02, -0.14, 0.11],
          [-0.1, -0.28, 0.1],
        ],
        0.022,
        { n: 4 },
      ),
    );
  if (feder)
    teil.fein(
      tuch(KRAGEN_WEISS),
      rohr(
        [
          [-0.06, 0.13, 0.09],
          [0.04, 0.27, 0.1],
          [0.17, 0.26, 0.08],
        ],
        0.022,
        { n: 3 },
      ),
    );
}

/** um die Mitte des Kopfs */
export function kopf(teil: Teil, figur: Figur, fein: boolean) {
  // A headscarf has no shape of its own: the hair cap is drawn in its colour instead. A figure
  // with kopftuch must therefore have hutFarbe.
  const haar = tuch(figur.hut === "kopftuch" ? figur.hutFarbe! : figur.haar);
  const n = fein ? 8 : 5;
  // The sphere is stretched and narrowed into a head: 0.105 becomes about 0.118 in height and
  // 0.097 in half width.
  teil.grob(
    hautVon(figur),
    drehteil(bogen(0, 0, KOPF_R, -90, 90, fein ? 5 : 3), n, 80).bilde(([x, y, z]) => [x, 1.12 * y, 0.92 * z]),
  );
  // A half sphere 0.022 larger than the head, tipped back by 0.85 radians, about 49 degrees, so
  // that it covers the back of the head and leaves the face free.
  teil.grob(
    haar,
    drehteil(bogen(0, 0, KOPF_R + 0.022, 0, 90, fein ? 3 : 2), n, 80)
      .dreheZ(-0.85)
      .nach(0.004, 0.008),
  );
  hut(teil, figur, fein);
  // Coarse heads end here, with skin, hair and hat body only.
  if (!fein) return;
  teil.fein(hautVon(figur), kugel(0.022, 4).nach(-KOPF_R, -0.012));
  teil.beidseits.fein("schwarz", blatt(oval(0.038, 0.018, 0.011, 0.011, 4), -0.096).stirn());
  if (figur.bart)
    teil.beidseits.fein(
      tuch(figur.haar),
      rohr(
        [
          [-0.105, -0.042, 0],
          [-0.082, -0.055, 0.055],
        ],
        0.014,
        { n: 3 },
      ),
    );
  // A bun at the back of the head for grown women; under a headscarf it takes the scarf's colour,
  // because haar already holds it.
  if (figur.frau && !figur.kind) teil.fein(haar, kugel(0.055, 6).nach(0.115, -0.01));
}
