// Himmel, Dunst und das zweistufige Licht der Landschaft. Gerechnet wird ab dem Auge (`r`), damit auch weit vom
// Ursprung nichts zittert, und in Bildfarben.

export const luftGlsl = /* glsl */ `
uniform vec3 sonne, sonneWahr, bildLicht, bildSchatten, himmelOben, himmelUnten, himmelHoch, dunst, fernblau;
uniform float glut, dunstWeite, dunstGrund, nacht, bewoelkung;
vec3 himmel(vec3 r){
  float h = max(r.y, 0.); vec3 c = mix(dunst, mix(himmelUnten, himmelOben, .35), smoothstep(0., .16, h)); c = mix(c, himmelOben, smoothstep(.08, .55, h));
  float sa = .5 + .5 * dot(normalize(r.xz + 1e-5), normalize(sonneWahr.xz + 1e-5));
  c = mix(c, himmelHoch, glut * smoothstep(.02 + .10 * sa, .34 + .12 * sa, h)); c = mix(c, vec3(1., .74, .42), glut * .62 * pow(sa, 5.) * exp(-h * 13.));
  float s = max(dot(r, normalize(sonneWahr)), 0.); return c + bildLicht * (.10 * pow(s, 6.) + .12 * pow(s, 60.)) * (1. - .5 * nacht) * (1. - .8 * bewoelkung); }
float dunstAnteil(vec3 r, float hoehe){
  float d = length(r), h = max(0., hoehe - dunstGrund);
  return clamp(1. - exp(-pow(d / dunstWeite, 1.15) * (.32 + 1.05 * exp(-h / 620.))), 0., .97); }
vec3 luft(vec3 c, vec3 r, float hoehe){
  float d = length(r); vec3 f = mix(himmel(normalize(vec3(r.x, max(r.y, 0.) * .4, r.z))), fernblau, .60 * (1. - smoothstep(7000., 30000., d)));
  return mix(c, f, dunstAnteil(r, hoehe)); }
vec3 beleuchte(vec3 c, vec3 n, float schatten){
  float l = dot(n, sonne), b = smoothstep(-.1, .25, l) * .55 + smoothstep(.25, .75, l) * .45;
  return c * mix(bildSchatten, bildLicht * 1.06, b * (1. - schatten) * .86 + .14 * (.5 + .5 * n.y)); }
`;

/** Lage ab dem Auge, genau auch fern vom Ursprung. */
export const augeGlsl = /* glsl */ `
vec3 abAuge(vec4 imBlick){ return imBlick.xyz * mat3(viewMatrix); }
`;
