// Eine Lok für sich allein in festem Tageslicht, wie das Depot sie zeigt.
import { Color, Group, MathUtils, Matrix4, PerspectiveCamera, Vector3, type WebGLRenderer } from "three";
import { masseFuer } from "../../../zeichnen/lok/masse/lokmasse.ts";
import { legeZugMittigAus } from "../../../zeichnen/zug/zugliste.ts";
import { LOK3D_MODELLE } from "../../../zug/lok/lokModelle.ts";
import { ausgabeGlsl } from "../../licht/shadertexte.ts";
import { TENDER } from "../lok/bau/knoten.ts";
import { streicheLok } from "../lok/farbmodelle3d.ts";
import { ladeLok3d } from "../lok/lok3d.ts";
import type { Lok3d } from "../lok/typen.ts";
import { zeichneZugSchatten } from "../schatten/zugschatten.ts";

/**
 * The choices for one drawing. They are applied anew on every draw, so a different name, paint or
 * fitting needs no reload as long as the loaded type stays the same.
 */
export interface Vorschaustand {
  zugtyp: string;
  farbmodell: { id: string; glanz?: string } | null;
  lokName: string;
  pflug: boolean;
  umbau: boolean;
}

export interface Drehscheibe {
  lok: Lok3d;
  gruppe: Group;
  laengeM: number;
}

const OEFFNUNG = 24;
const BLICKHOEHE_M = 2.1;

const zugU = {
  zugMat: { value: new Matrix4() },
  zugTiefe: { value: null },
  zugAn: { value: 0 },
  zugTexel: { value: 1 / 2048 },
  zugTexelM: { value: 0.05 },
};

/**
 * The shading environment handed to the loader and later to the shadow pass. Both zugU and lichtU
 * point at the same uniform object, so a value written through one is seen through the other. Its
 * schattenWelt returns 0, nachtAus hands the colour back as it came and insBild only converts for
 * output.
 */
const DEPOTLICHT = {
  sonne: new Vector3(-0.4, 0.8, 0.45).normalize(),
  licht: { value: new Color(1, 1, 1) },
  umgebung: { himmelLicht: { value: new Color(0.5, 0.7, 0.85) }, bodenLicht: { value: new Color(0.15, 0.2, 0.1) } },
  zugU,
  lichtU: zugU,
  schattenGlsl: /* glsl */ `
uniform float zugAn, zugTexel, zugTexelM;
uniform sampler2D zugTiefe;
float schattenWelt(vec3 g, vec3 k, float bias) { return 0.; }`,
  nachtGlsl: "vec3 nachtAus(vec3 c, vec3 w) { return c; }",
  dunstGlsl: `${ausgabeGlsl}vec3 insBild(vec3 c, vec3 w) { return zuBild(c); }`,
};

/**
 * One camera serves every turntable. stelleKamera overwrites its aspect, clip planes and position
 * before each render, so nothing carries over between locomotives of different length.
 */
const kamera = new PerspectiveCamera(OEFFNUNG, 2, 0.5, 200);

/**
 * Loads the model, sets each part on the place that the centred train layout gives it, and gathers
 * the parts in one group that can be turned as a whole.
 */
export async function ladeDrehscheibe(typ: string): Promise<Drehscheibe> {
  const lok = await ladeLok3d(await LOK3D_MODELLE[typ](), DEPOTLICHT);
  const fahrzeuge = legeZugMittigAus([], typ);
  const gruppe = new Group();
  for (const teil of lok.teile) {
    // Index 0 is the locomotive and index 1 a separate tender. With stuetztender set, the tender
    // part takes place 0 as well, and a part without a place is hidden and stays out of the group.
    const platz = fahrzeuge[teil.art === TENDER && !masseFuer(typ).stuetztender ? 1 : 0];
    teil.gruppe.visible = platz !== undefined;
    if (!platz) continue;
    // Axle positions are model coordinates. Subtracting the part's own centre and adding the
    // place's centre moves them to the layout: an axle at 3 with mitteX 1 and mitteM 5 lands at 7.
    const [vorn, hinten] = teil.achsen.map((x) => new Vector3(platz.mitteM + x - teil.mitteX, 0, 0));
    lok.stelle(teil, vorn, hinten);
    gruppe.add(teil.gruppe);
  }
  lok.bewege(0, 0);
  // The layout is centred on 0, so twice the front edge of the first vehicle is the whole length.
  return { lok, gruppe, laengeM: 2 * fahrzeuge[0].vorderM };
}

/** So weit weg, dass die Lok in jeder Drehung ganz ins Bild passt. */
function stelleKamera(laengeM: number, seitenverhaeltnis: number): void {
  const tan = Math.tan(MathUtils.degToRad(OEFFNUNG / 2));
  const umkreis = Math.hypot(laengeM / 2, 1.6) + 0.6;
  // The first term fits the turning circle into the width, the second the height with the near end
  // facing the camera. For 20 m and aspect 2, umkreis is about 10.7, the terms are about 27.4 and
  // 24.6, and the larger wins.
  const abstand = Math.max(umkreis / Math.sin(Math.atan(tan * seitenverhaeltnis)), laengeM / 2 + 3.1 / tan);
  kamera.aspect = seitenverhaeltnis;
  kamera.far = Math.max(200, abstand + laengeM);
  // Half the gap between camera and turning circle keeps the near plane in front of the locomotive
  // while using depth precision well.
  kamera.near = Math.max(0.5, (abstand - umkreis) / 2);
  kamera.position.set(0, BLICKHOEHE_M + 0.18 * abstand, abstand);
  kamera.lookAt(0, BLICKHOEHE_M, 0);
  // three.js does not pick up a changed aspect, near or far until the projection matrix is
  // rebuilt.
  kamera.updateProjectionMatrix();
}

/**
 * Paint, lettering and fittings come first, then rotation and camera, because nachStellen takes
 * the finished camera and the shadow pass takes the casters as they now stand. The visible render
 * comes last.
 */
export function zeichneDrehscheibe(
  renderer: WebGLRenderer,
  scheibe: Drehscheibe,
  stand: Vorschaustand,
  winkel: number,
): void {
  const { lok, gruppe, laengeM } = scheibe;
  streicheLok(lok, stand.zugtyp, stand.farbmodell);
  lok.beschrifte(stand.lokName);
  lok.ausruestung(0, stand.pflug, stand.umbau);
  gruppe.rotation.y = winkel;
  // The world matrices must follow the new angle here, since render would refresh them only after
  // nachStellen and the shadow pass have run.
  gruppe.updateMatrixWorld();
  stelleKamera(laengeM, renderer.domElement.width / renderer.domElement.height);
  lok.nachStellen(kamera, renderer);
  zeichneZugSchatten(renderer, DEPOTLICHT, lok.werfer());
  renderer.render(gruppe, kamera);
}
