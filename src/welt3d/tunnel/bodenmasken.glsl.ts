// Das Gelände wird für die Bahn nie aufgeschnitten: Wo Portale und Bögen stehen, lässt der Shader es weg.
import { DataTexture, FloatType, RGBAFormat, Vector2 } from "three";
import { BOGEN_FLUEGEL, BOGEN_HALB, BOGEN_STIRN } from "../../welt/gleis/boegen.ts";
import { GEWOELBE_M, TUNNEL_HALBBREITE_M, TUNNEL_KAEMPFER_M, VORFELD_M } from "./profil.ts";

/** Alle Masken teilen sich ein Bild: je Eintrag eine Spalte ab ihrer Zeile. */
export const MASKEN = {
  portal: { zeile: 0, plaetze: 12, zaehler: 0 },
  bogen: { zeile: 2, plaetze: 8, zaehler: 1 },
} as const;
/**
 * As wide as the longest list, the twelve portals; arches use eight of the columns.
 */
export const MASKEN_BREITE = 12;
/**
 * Two rows for portals and three for arches, which begin at row 2.
 */
const ZEILEN = 5;

export const maskenwerte = new Float32Array(MASKEN_BREITE * ZEILEN * 4);
/**
 * The texture reads maskenwerte directly, but changed values reach the graphics card only after
 * needsUpdate is set again. maskenZahl holds the number of portals in x and of arches in y.
 */
export const maskenU = {
  maskenTex: { value: new DataTexture(maskenwerte, MASKEN_BREITE, ZEILEN, RGBAFormat, FloatType) },
  maskenZahl: { value: new Vector2() },
};
maskenU.maskenTex.value.needsUpdate = true;

/** Der Boden endet erst in der Mauer: Genau an ihrer Kante blitzte er durch. */
const IN_DER_MAUER_M = 0.3;

/**
 * GLSL needs a decimal point in a float: 4 becomes 4.00.
 */
const zahl = (wert: number) => wert.toFixed(2);

/**
 * Each test turns the point into metres along and across the mask and loops only over the entries
 * in use. In front of a portal the ground goes up to the crown of its face, behind it only below
 * the vault. The vault is half an ellipse: full rise in the middle, none at the sides. Points with
 * quer beyond 1 are skipped first, or the root would get a negative number. Heights are taken from
 * the track bed including its gradient.
 */
export const maskenGlsl = /* glsl */ `
uniform highp sampler2D maskenTex;
uniform vec2 maskenZahl;

vec4 maske(int platz, int zeile) { return texelFetch(maskenTex, ivec2(platz, zeile), 0); }

// Weg längs und quer ab dem Punkt lage.xy, in Richtung lage.zw
vec2 abMaske(vec3 w, vec4 lage) {
  vec2 r = w.xz - lage.xy;
  return vec2(dot(r, lage.zw), dot(r, vec2(-lage.w, lage.z)));
}

bool imPortal(vec3 w) {
  for (int i = 0; i < int(maskenZahl.x); i++) {
    vec2 r = abMaske(w, maske(i, ${MASKEN.portal.zeile}));
    float quer = r.y / ${zahl(TUNNEL_HALBBREITE_M + IN_DER_MAUER_M)};
    if (abs(quer) > 1.) continue;
    // Planum, Steigung, Krone der Stirn, Tiefe
    vec4 mass = maske(i, ${MASKEN.portal.zeile + 1});
    if (r.x < ${zahl(-VORFELD_M)} || r.x > mass.w) continue;
    float y = w.y - mass.x - mass.y * r.x;
    float gewoelbe = ${zahl(TUNNEL_KAEMPFER_M)} + ${zahl(GEWOELBE_M + IN_DER_MAUER_M)} * sqrt(1. - quer * quer);
    // Was über die Stirn ragt, bleibt: Sonst sähe man über ihr unter den Berg und in den Himmel.
    if (y > -.3 && y < (r.x < 0. ? mass.z : gewoelbe)) return true;
  }
  return false;
}

bool unterBogen(vec3 w) {
  for (int i = 0; i < int(maskenZahl.y); i++) {
    vec4 unten = maske(i, ${MASKEN.bogen.zeile});
    vec2 r = abMaske(w, unten);
    if (abs(r.y) > ${zahl(BOGEN_HALB + BOGEN_FLUEGEL)}) continue;
    // Richtung der oberen Linie, Höhe und Neigung der unteren
    vec4 mass = maske(i, ${MASKEN.bogen.zeile + 1});
    float reicht = ${zahl(BOGEN_STIRN)} + maske(i, ${MASKEN.bogen.zeile + 2}).x;
    if (abs(abMaske(w, vec4(unten.xy, mass.xy)).y) <= reicht && w.y > mass.z + mass.w * r.x - .01) return true;
  }
  return false;
}

bool weichtDerBahn(vec3 w) { return imPortal(w) || unterBogen(w); }
`;
