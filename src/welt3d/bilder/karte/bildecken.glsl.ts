// Stellt jede Tafel in die Welt: Größe, Drehung, Sockel, und ob sie in diesem Gang überhaupt zu sehen ist.
import { rauschGlsl } from "../../licht/rauschen.ts";
import { roehreGlsl, schneeGlsl } from "../../licht/shadertexte.ts";
import { schneedeckeGlsl } from "../../schnee/schneedecke.glsl.ts";
import { freiGlsl } from "../freierBlick.ts";
import { schwindenGlsl } from "./schwinden.ts";

/** Was beide Shader teilen. Die Zeilen von `bildDaten` füllt `schreibeBildDaten`. */
export const tafelGlsl = /* glsl */ `
uniform highp sampler2D bildDaten;
// Lage im Bild, von links unten
varying vec2 vBild;
varying vec3 vWelt;
flat varying int vNummer;
// die ersten beiden Zeilen, und wo das Bild liegt, das dieses Stück zeigt
flat varying vec4 vKasten, vArt;
flat varying vec3 vPlatz;
// Ton, verschneit (2: nur bestäubt), Anteil an der Nahgrenze, vor dem Zug
flat varying vec4 vStueck;
// Dort fragen Sonne und Laterne ihre Schatten ab, ein Stück vor der Tafel, die sie wirft.
varying vec3 vZurSonne, vZurLampe;
flat varying float vKegel;
`;

/**
 * Every corner first gets the position `AUS_DEM_BILD`, so each early return drops the panel. The
 * decisions before those returns rest on values of the whole instance, not of the corner; a test
 * that differed between corners would tear the panel apart. `iBild` picks the column in
 * `bildDaten`, and the rows must match the order in `schreibeSpalte`. The 30 added to the radius
 * in the visibility test covers the deepest base entered there.
 */
export const BILDECKEN = /* glsl */ `
attribute vec3 iLage;
attribute float iGroesse, iTon, iDreh, iBild;
${tafelGlsl}${roehreGlsl}${schneeGlsl}${rauschGlsl}${schneedeckeGlsl}${freiGlsl}${schwindenGlsl}
const vec3 OBEN = vec3(0., 1., 0.);
const float FELDER = 1., FRUCHT = 6.;
const float BEGRAEBT = 2., BESTAEUBT = 3.;
// Der Fuß; über einem offenen Tunnel sinkt er mit dem Boden.
vec3 lage;

vec4 zeile(int nr) { return texelFetch(bildDaten, ivec2(iBild, nr), 0); }

bool ausserhalb(vec4 fuss, float radius) {
  vec4 p = projectionMatrix * fuss;
  vec2 mass = abs(vec2(projectionMatrix[0][0], projectionMatrix[1][1]));
  return any(greaterThan(abs(p.xy), p.w + radius * (mass + 1.)));
}

// Was vorn steht und seinen Fuß unter dem Bildrand hat, ragte abgeschnitten herein: ein Kopf, ein halber Busch.
float ganzImBild(vec4 fuss) {
  vec4 p = projectionMatrix * fuss;
  float vorn = 1. - smoothstep(0., 1., dot(lage - nahBasis, nahVorn) - .5 * nahGrenze);
  return 1. - vorn * (1. - smoothstep(-1.04, -1.02, p.y / max(p.w, .01)));
}

bool fehltImGang(float schattenart, bool waechst) {
  if (sonnenPass < .5) {
    // Halme und Feldfrüchte spiegeln sich nicht.
    bool niedrig = schattenart == FELDER || schattenart == FRUCHT;
    if (spiegelAb > -1e5 && niedrig) return true;
    // Pflanzen stehen schon auf dem Schnitt oder auf Land, das tiefer liegt.
    return lage.y == iLage.y && (waechst ? imRohr(lage + SCHNITTPROBE) : imSchnitt(lage + SCHNITTPROBE));
  }
  if (sonnenPass > 1.5 && distance(lage, lampePos) > 190.) return true;
  return ((int(schattenAus) >> int(schattenart)) & 1) == 1;
}

// Weiß ist nur, was auf Weiß steht; jedes hält sein Grün ein wenig länger oder kürzer.
bool stehtImSchnee() {
  float los = ortslos(lage.xz, vec2(41.31, 17.93), 24634.6345);
  return schneedecke(lage) > .4 + .4 * los;
}

// Die waagrechte Achse der Tafel; ein Schiff, das man von vorn sieht, schrumpft weg.
vec3 blickachse(bool schiff, inout float groesse) {
  if (iDreh > 96.5 && iDreh < 97.5) return -kamAchse;
  if (iDreh >= 50. || !(schiff || drehAn > .5)) return kamAchse;
  vec3 achse = vec3(cos(iDreh), 0., sin(iDreh));
  float quer = dot(achse, kamAchse);
  if (!schiff) return quer < 0. ? -achse : achse;
  groesse *= smoothstep(.55, .75, abs(quer));
  return kamAchse;
}

// Ihren Schatten wirft sie quer zum Licht: Von der Seite beschienen gäbe sie sonst nur einen Strich.
vec3 tafelachse(bool schiff, inout float groesse) {
  vec3 achse = blickachse(schiff, groesse);
  if (sonnenPass < .5) return achse;
  vec2 zumLicht = normalize(sonnenPass > 1.5 ? lampePos.xz - lage.xz : sonneDir.xz);
  return vec3(-zumLicht.y, 0., zumLicht.x);
}

// Der Weg zum Licht bis vor die Tafel, die den Schatten wirft; ab zählt vom Fuß.
vec3 ausDemEigenenSchatten(vec3 ab, vec3 zumLicht) {
  float waagrecht = max(.3, length(zumLicht.xz));
  return zumLicht * max(0., .8 - dot(ab.xz, zumLicht.xz) / waagrecht) / waagrecht;
}

float lampenkegel(vec3 ort) {
  if (lampeAn < .01) return 0.;
  vec3 weg = ort - lampePos;
  float d = length(weg), weite = lampeForm.z;
  float kegel = smoothstep(lampeForm.x, lampeForm.y, dot(weg / max(d, .1), lampeRicht));
  kegel *= (1. - smoothstep(1.2 * weite, 2.5 * weite, d)) / (1. + d * d / (.12 * weite * weite));
  return kegel * lampeAn * lampeHier(ort);
}

vec2 imFenster(vec3 abUrsprung) {
  vec4 p = projectionMatrix * vMalAb(abUrsprung);
  return (p.xy / max(p.w, .01) * .5 + .5) * bildGroesse;
}

vec2 gleisprobe(int k) { return k % 2 == 0 ? gleisproben[k / 2].xy : gleisproben[k / 2].zw; }

float gleistiefe(float quer) {
  vec2 links = gleisprobe(0);
  for (int k = 1; k < 2 * gleisproben.length() && quer > links.x; k++) {
    vec2 rechts = gleisprobe(k);
    if (quer <= rechts.x) return mix(links.y, rechts.y, (quer - links.x) / (rechts.x - links.x));
    links = rechts;
  }
  return links.y;
}

bool stehtVorDemZug(vec2 mass) {
  vec3 ab = lage - urspr, r = abKamera(lage);
  vec2 fuss = imFenster(ab);
  float halb = abs(imFenster(ab + kamAchse * mass.x * .5).x - fuss.x);
  float luecke = max(zugRect.x - fuss.x - halb, fuss.x - halb - zugRect.z);
  luecke = max(luecke, zugRect.y - max(fuss.y, imFenster(ab + mass.y * OBEN).y));
  if (luecke >= 400. * zugRand.x / 48.) return false;
  vec3 vorn = vec3(kamAchse.z, 0., -kamAchse.x);
  return dot(r, vorn) < gleistiefe(dot(r, kamAchse)) - 6.;
}

// Ferne Nachbarn behalten ihre Reihenfolge, solange die Kamera nur wenig schwenkt: Sonst flackerten sie.
float festeTiefe(float z, float fussTiefe) {
  vec3 inDerZelle = vec3(mod(lage.x, 50.) - 25., 0., mod(lage.z, 50.) - 25.);
  vec3 vorn = vec3(kamAchse.z, 0., -kamAchse.x);
  float fest = min(z - smoothstep(200., 400., fussTiefe) * dot(inDerZelle, ordVorn - vorn), -.01);
  return (projectionMatrix[2][2] * fest + projectionMatrix[3][2]) / -fest;
}

void main() {
  gl_Position = AUS_DEM_BILD;
  lage = iLage;
  vec4 kasten = zeile(0), art = zeile(1);
  vec2 mass = kasten.xy * iGroesse;
  bool waechst = art.z > .5 || zeile(4).w == FELDER;
  if (schnittAn > .001 && waechst) {
    vec2 wuchs = wuchsAufDemSchnitt(iLage, mass.y);
    lage.y = wuchs.x;
    mass *= wuchs.y;
  }
  vec4 fuss = vMal(lage);
  if (mass.y <= 0. || ausserhalb(fuss, max(mass.x, mass.y) + 30.)) return;

  vec4 schichten = zeile(3);
  float sockel = art.x, schneeart = zeile(2).w;
  bool wahrzeichen = art.y > .5, anDerBahn = art.y < -.5, fernort = iTon > 5.;
  bool verschneit = schneeart > .5 && stehtImSchnee();
  if (schichten.x < 0. || (verschneit && schneeart == BEGRAEBT) || fehltImGang(zeile(4).w, waechst)) return;

  bool imBild = sonnenPass < .5;
  float nahgrenze = zeile(5).w > 0. ? zeile(5).w : NAH_M;
  float nah = imBild ? weitGenug(lage, nahgrenze) : 1.;
  float groesse = fernort || wahrzeichen ? 1. : schwinden(lage);
  bool frucht = zeile(4).w == FRUCHT;
  // Ein Wahrzeichen weicht dem Blick nicht, es gibt nur um den Zug ein Loch frei.
  if (!wahrzeichen && !anDerBahn) {
    float frei = freierBlick(lage - spielAuge, mass.y);
    // Ein Busch darf kleiner sein; ein halbes Haus sähe aus wie eine Hundehütte und steht darum ganz da oder gar nicht.
    groesse *= waechst || frucht ? frei : smoothstep(.5, .55, frei);
  }
  if (!wahrzeichen && !anDerBahn && imBild && spiegelAb < -1e5) nah *= ganzImBild(fuss);
  if (waechst || frucht) {
    // Ein kleiner Busch ist schöner als ein halb durchsichtiger; Stummel in einer Saatreihe sind es nicht.
    groesse *= frucht ? smoothstep(.7, .9, nah) : nah;
    nah = 1.;
  }
  vec3 achse = tafelachse(art.w > .5, groesse);
  if (nah < .01 || groesse < .01) return;

  vec2 ecke = (uv - kasten.zw) * mass;
  if (uv.y < .01 && sockel > 0.) ecke.y = -sockel;
  vBild = kasten.zw + ecke / mass;
  vec3 versatz = (achse * ecke.x + OBEN * ecke.y) * groesse;
  bool vorDemZug = (wegAn > .5 || wahrzeichen) && imBild && spiegelAb < -1e5 && stehtVorDemZug(mass);

  vWelt = lage + versatz;
  vNummer = int(iBild);
  vKasten = kasten;
  vArt = art;
  vPlatz = vec3(verschneit ? schichten.y : schichten.x, schichten.zw);
  float schnee = !verschneit ? 0. : schneeart == BESTAEUBT ? 2. : 1.;
  vStueck = vec4(fernort ? iTon - 10. : iTon, schnee, nah, float(vorDemZug));
  vZurSonne = ausDemEigenenSchatten(versatz, sonneDir);
  vZurLampe = ausDemEigenenSchatten(versatz, normalize(lampePos - vWelt));
  vKegel = lampenkegel(lage + 2. * OBEN);

  vec4 imBlick = vMalAb(lage - urspr + versatz);
  gl_Position = projectionMatrix * imBlick;
  if (imBild && -fuss.z > 200.) gl_Position.z = festeTiefe(imBlick.z, -fuss.z) * gl_Position.w;
}`;
