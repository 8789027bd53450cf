// Himmel, Dunst und das zweistufige Licht der Landschaft. Gerechnet wird ab dem Auge (`r`), damit auch weit vom
// Ursprung nichts zittert, und in Bildfarben.

export const luftGlsl = /* glsl */ `
uniform vec3 sonne, sonneWahr, bildLicht, bildSchatten, himmelOben, himmelMitte, himmelUnten, himmelGlut, fernblau;
uniform float glut, dunstWeite, dunstGrund, nacht, bewoelkung;
vec3 himmel(vec3 r){
  float h = max(r.y, 0.), sa = .5 + .5 * dot(normalize(r.xz + 1e-5), normalize(sonneWahr.xz + 1e-5));
  vec3 c = mix(himmelUnten, himmelMitte, smoothstep(-.02, .15, h)); c = mix(c, himmelOben, smoothstep(.07, .40, h));
  return mix(c, himmelGlut, glut * (.12 + .70 * sa * sa * sa) * exp2(-h * 13.)); }
float dunstAnteil(vec3 r, float hoehe){
  float d = length(r), h = max(0., hoehe - dunstGrund);
  return clamp(1. - exp(-pow(d / dunstWeite, 1.15) * (.26 + 1.15 * exp2(-h / 330.))), 0., .97); }
vec3 luft(vec3 c, vec3 r, float hoehe){
  float d = length(r); vec3 f = mix(himmel(vec3(r.x, max(r.y, 0.) * .4, r.z) / d), fernblau, .66 * (1. - smoothstep(7000., 32000., d)));
  return mix(c, f, dunstAnteil(r, hoehe)); }
vec3 beleuchte(vec3 c, vec3 n, float schatten){
  float l = dot(n, sonne), b = smoothstep(-.1, .25, l) * .55 + smoothstep(.25, .75, l) * .45;
  return c * mix(bildSchatten, bildLicht * 1.06, b * (1. - schatten) * .86 + .14 * (.5 + .5 * n.y)); }
`;

/** Lage ab dem Auge, genau auch fern vom Ursprung. */
export const augeGlsl = /* glsl */ `
vec3 abAuge(vec4 imBlick){ return imBlick.xyz * mat3(viewMatrix); }
`;
