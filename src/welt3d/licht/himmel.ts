// Die Himmelskuppel: Verlauf, Sonnenscheibe und ziehende Schleierwolken, immer um das Auge.
import { DoubleSide, Mesh, type PerspectiveCamera, ShaderMaterial, SphereGeometry } from "three";
import { luftU } from "./lichtwerte";
import { luftGlsl } from "./luft";
import { zufallGlsl } from "./shaderbibliothek";

const zeit = { value: 0 };

export function baueHimmel(): { mesh: Mesh; stelle: (kamera: PerspectiveCamera, sekunden: number) => void } {
  const stoff = new ShaderMaterial({
    // Auch das Spiegelbild braucht ihn, und dort sind innen und außen vertauscht.
    side: DoubleSide,
    depthWrite: false,
    uniforms: { ...luftU, zeit },
    vertexShader: /* glsl */ `varying vec3 vR; void main(){ vR = position; vec4 p = projectionMatrix * mat4(mat3(viewMatrix)) * vec4(position, 1.); gl_Position = p.xyww; }`,
    fragmentShader: /* glsl */ `varying vec3 vR; uniform float zeit;${zufallGlsl}${luftGlsl}
void main(){
  vec3 r = normalize(vR), c = himmel(r); float s = dot(r, normalize(sonneWahr));
  c = mix(c, mix(bildLicht, vec3(1., .97, .86), .6), smoothstep(.99945, .99955, s) * (1. - smoothstep(.6, .95, bewoelkung)));
  vec2 q = r.xz / (max(r.y, 0.) + .11) * vec2(.55, 1.5) + zeit * vec2(.0028, .001) + 40.; q += .45 * vec2(wolke(q * 1.7), wolke(q * 1.7 + 9.));
  float w = 0., a = .5; for (int i = 0; i < 5; i++) { w += a * wolke(q); q = mat2(1.6, 1.2, -1.2, 1.6) * q + 3.1; a *= .5; }
  float ab = mix(.62, .22, bewoelkung);
  float b = smoothstep(ab, ab + .22, w) * smoothstep(.02, .12, r.y) * (1. - smoothstep(.3, .5, r.y) * (1. - bewoelkung));
  c = mix(c, mix(dunst, bildLicht, .5), b * .5 * (1. - .7 * nacht));
  vec3 zelle = floor(r * 150.), lage = fract(r * 150.) - .5; float los = zufall(zelle.xy + zelle.z * 7.13);
  float stern = step(.9955, los) * (1. - smoothstep(.06, .24, length(lage))) * smoothstep(.75, 1., nacht) * (1. - .8 * glut) * (1. - bewoelkung) * smoothstep(.06, .35, r.y);
  gl_FragColor = vec4(c + stern * .8, 1.); }`,
  });
  const mesh = new Mesh(new SphereGeometry(1, 32, 16), stoff);
  mesh.frustumCulled = false;
  mesh.renderOrder = -10;
  return {
    mesh,
    stelle(kamera, sekunden) {
      mesh.position.copy(kamera.position);
      zeit.value = sekunden % 100000;
    },
  };
}
