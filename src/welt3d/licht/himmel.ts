// Die Himmelskuppel: Farbverlauf, Sonne, Mond, Sterne und gestrichene Wolken, die langsam ziehen.
import { DoubleSide, Mesh, type PerspectiveCamera, ShaderMaterial, SphereGeometry } from "three";
import { himmelU, luftU } from "./lichtwerte";
import { luftGlsl } from "./luft";
import { zufallGlsl } from "./shaderbibliothek";
import { maleWolken } from "./wolkenbild";

/**
 * Seconds for the cloud drift. The material holds this same object, so writing its value is enough
 * to move the clouds.
 */
const zeit = { value: 0 };

/**
 * The vertex shader drops the camera's translation and sets depth to the far plane, so the dome
 * surrounds any viewer and stays behind everything. The fragment shader then builds the colour in
 * layers: gradient, sun glow and disc, stars and moon once `nacht` exceeds .7, clouds above the
 * horizon, grain last. The order matters, because clouds are mixed over sun, moon and stars.
 * `klar` fades the lights out as `bewoelkung` goes from .6 to .95. The caller adds `mesh` to a
 * scene and calls `stelle` to keep it current.
 */
export function baueHimmel(): { mesh: Mesh; stelle: (kamera: PerspectiveCamera, sekunden: number) => void } {
  const stoff = new ShaderMaterial({
    // Auch das Spiegelbild braucht ihn, und dort sind innen und außen vertauscht.
    side: DoubleSide,
    depthWrite: false,
    uniforms: { ...luftU, ...himmelU, zeit, wolkenBild: { value: maleWolken() } },
    vertexShader: /* glsl */ `varying vec3 vR; void main(){ vR = position; vec4 p = projectionMatrix * mat4(mat3(viewMatrix)) * vec4(position, 1.); gl_Position = p.xyww; }`,
    fragmentShader: /* glsl */ `varying vec3 vR; uniform float zeit, wolkenAb; uniform vec3 wolkeHell, wolkeDunkel, mond, mondLicht; uniform sampler2D wolkenBild;${zufallGlsl}${luftGlsl}
void main(){
  vec3 r = normalize(vR), c = himmel(r); float h = r.y, a = atan(r.x, r.z) / 6.2831853, klar = 1. - smoothstep(.6, .95, bewoelkung);
  float s = max(dot(r, sonneWahr), 0.); c += bildLicht * (.07 * pow(s, 8.) + .13 * pow(s, 80.)) * klar * (1. - nacht * .6);
  c = mix(c, vec3(1., .98, .88), smoothstep(.99945, .99955, s) * klar);
  if (nacht > .7) {
    vec2 q = vec2(a * 520., h * 83.), zelle = floor(q); float los = zufall(zelle + 7.), gross = fract(los * 3917.), weit = length(q - zelle - .2 - .6 * vec2(fract(los * 517.), fract(los * 913.)));
    c += vec3(.85, .9, 1.) * step(.93, los) * (1. - smoothstep(.03, .07 + .08 * gross * gross, weit)) * (.3 + .7 * gross) * smoothstep(.8, 1., nacht) * (1. - .9 * glut) * klar * smoothstep(.03, .3, h);
    float m = dot(r, mond); c += bildLicht * (.16 * pow(max(m, 0.), 40.) + .22 * pow(max(m, 0.), 600.)) * smoothstep(-.1, .3, dot(mond, -mondLicht) + .6) * klar * smoothstep(-.05, .05, mond.y);
    if (m > .9998) { vec3 q = (r - mond * m) / .0155; float q2 = dot(q, q); vec3 n = q - mond * sqrt(max(0., 1. - q2));
      float voll = smoothstep(-.05, .12, dot(n, mondLicht)) * (1. - smoothstep(.9, 1., q2)); c = mix(c, vec3(.98, .96, .88) * (.80 + .20 * smoothstep(.40, .56, texture2D(wolkenBild, vec2(dot(q, normalize(vec3(mond.z, 0., -mond.x))) * .12, q.y * .16) + .31).r)), voll * klar); } }
  // Wolken in Bändern: zum Horizont hin flacher und dichter, wie Schichten in gleicher Höhe
  if (h > 0.) {
    float v = log2(h + .045); vec2 q = vec2(a * 3. + zeit * .00022, v * .42);
    vec2 grob = texture2D(wolkenBild, q).rg, fein = texture2D(wolkenBild, vec2(a * 11. + zeit * .0005, v * 1.7)).rg;
    float w = grob.r * .78 + fein.r * .22, oben = texture2D(wolkenBild, q + vec2(.004, .030)).r * .78 + fein.r * .22;
    float dicht = smoothstep(wolkenAb, wolkenAb + .10, w), hell = clamp(.62 + (w - oben) * 5., 0., 1.);
    hell = mix(hell, .25 + .9 * grob.g, smoothstep(.7, 1., bewoelkung));
    vec3 wolke = mix(wolkeDunkel, wolkeHell, hell); wolke = mix(wolke, himmelGlut, glut * .5 * pow(.5 + .5 * dot(normalize(r.xz), normalize(sonneWahr.xz)), 4.) * exp2(-h * 9.));
    float schleier = smoothstep(.46, .78, texture2D(wolkenBild, vec2(a * 4. + zeit * .0001, v * .23 + .37)).g * .8 + fein.g * .2) * .42 * (1. - .6 * nacht);
    float rand = smoothstep(.0, .07, h); c = mix(c, wolkeHell, schleier * rand); c = mix(c, wolke, dicht * rand * mix(.86, 1., bewoelkung) * (1. - .25 * nacht)); }
  // Ein Hauch Korn, damit der Verlauf keine Stufen zeigt
  gl_FragColor = vec4(c + (fract(52.9829189 * fract(dot(gl_FragCoord.xy, vec2(.06711056, .00583715)))) - .5) / 255., 1.); }`,
  });
  // Radius 1 is enough, since only the direction of each corner counts and the depth is fixed in
  // the shader.
  const mesh = new Mesh(new SphereGeometry(1, 32, 16), stoff);
  // Culling would test the small sphere at its place in the world, while the shader draws it
  // around whichever camera is looking.
  mesh.frustumCulled = false;
  // Drawn ahead of objects with the default order 0. As it writes no depth, they paint over it.
  mesh.renderOrder = -10;
  return {
    mesh,
    // Wrapping at 100000 seconds keeps the number small enough for shader precision. At the wrap
    // the three cloud shifts are 100000 times .00022, .0005 and .0001, that is 22, 50 and 10 whole
    // texture widths, so on a repeating texture the clouds do not jump.
    stelle(kamera, sekunden) {
      mesh.position.copy(kamera.position);
      zeit.value = sekunden % 100000;
    },
  };
}
