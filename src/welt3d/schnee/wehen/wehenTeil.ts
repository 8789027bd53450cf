// Die Schneewehen, die das Spiel auf die Strecke legt. Gebaut wird, was in die Nähe kommt, eine je Bild.
import { BufferAttribute, BufferGeometry, Mesh } from "three";
import type { Wehe3d } from "../../../zug/welt3dNachrichten.ts";
import { grundSteht } from "../../boden/landTeil.ts";
import { szene } from "../../buehne.ts";
import { GLEISVERSATZ_EIGEN, holeGleisPunkt, SCHIENENOBERKANTE } from "../../gleis/linie.ts";
import { blick } from "../../kamera/blick.ts";
import { seitenParameter, spielModus } from "../../seitenparameter.ts";
import { weltModell3d } from "../../weltstand.ts";
import type { Weltteil } from "../../weltteil.ts";
import { baueWehenFlaeche, type Wehenpunkt } from "./wehenflaeche.ts";
import { wehenStoff } from "./wehenstoff.ts";

const NAH_M = 2000;

/**
 * What has been built for one drift. `netz` is null where the snow does not reach the rails; the
 * entry stays all the same, so the drift is not tried again in the next frame.
 */
interface Gebaute {
  /** der Stand der Räumung, den das Netz zeigt */
  rest: string;
  netz: Mesh | null;
  punkt: Wehenpunkt;
}

/**
 * `gewuenscht` is what should lie on the line, `gebaut` what has been dealt with, both under the
 * key `a|b|stufe`. `baueNaechste` brings the second into line with the first.
 */
const gewuenscht = new Map<string, Wehe3d>();
const gebaut = new Map<string, Gebaute>();

/**
 * Rounded to half metres, so a mesh is rebuilt only when a cleared end crosses such a step: 1040.2
 * gives 2080, 1040.3 gives 2081.
 */
const restVon = ({ ra, rb }: Wehe3d) => `${Math.round(2 * ra)}|${Math.round(2 * rb)}`;

/** "a:b:ra:rb:stufe", durch Kommas getrennt; nur a und b müssen dastehen. */
function leseWehen(text: string): Wehe3d[] {
  return text.split(",").map((eintrag) => {
    // Empty parts become undefined so that the defaults apply: "100:200" yields ra 100, rb 200 and
    // stufe 1, an uncleared drift. An empty text yields NaN, which `baueWehen` drops.
    const [a = Number.NaN, b = Number.NaN, ra = a, rb = b, stufe = 1] = eintrag
      .split(":")
      .map((zahl) => (zahl ? Number(zahl) : undefined));
    return { a, b, ra, rb, stufe };
  });
}

function entferne(netz: Mesh | null | undefined): void {
  // Only the geometry is released; the material is shared by the other drifts.
  netz?.removeFromParent().geometry.dispose();
}

function baueWehen(liste: readonly Wehe3d[]): number {
  gewuenscht.clear();
  for (const wehe of liste) {
    const { a, b, ra, rb, stufe } = wehe;
    // ra and rb are left out of the key, so a drift being ploughed keeps its entry. One NaN or
    // infinite value makes the sum non-finite and the drift is skipped.
    if (stufe > 0 && Number.isFinite(a + b + ra + rb)) gewuenscht.set(`${a}|${b}|${stufe}`, wehe);
  }
  for (const [schluessel, { netz }] of gebaut) {
    if (gewuenscht.has(schluessel)) continue;
    entferne(netz);
    gebaut.delete(schluessel);
  }
  return gewuenscht.size;
}

/** Der Graben liegt auf dem eigenen Gleis. Beim Pflügen entsteht die Wehe oft neu; der Boden darunter bleibt gemerkt. */
function gemerktePunkte(): Wehenpunkt {
  const schnitte = new Map<number, Map<number, ReturnType<Wehenpunkt>>>();
  return (s, q) => {
    // Looked up by the exact numbers. The regular stations start from the drift's own end, so they
    // recur on a rebuild and only new wall positions have to be computed.
    if (!schnitte.has(s)) schnitte.set(s, new Map());
    const schnitt = schnitte.get(s)!;
    if (!schnitt.has(q)) {
      // The run-out may reach past the ends of the line, so s is held between 0 and `LAENGE`.
      const { x, z, h } = holeGleisPunkt(Math.min(weltModell3d.LAENGE, Math.max(0, s)), q + GLEISVERSATZ_EIGEN);
      schnitt.set(q, { x, z, schiene: h + SCHIENENOBERKANTE, boden: weltModell3d.hoehe(x, z).h });
    }
    return schnitt.get(q)!;
  };
}

function aufDerLinie(wehe: Wehe3d): Wehe3d {
  // Game metres can run against the metres of the line, hence the sorting after conversion.
  const geordnet = (von: number, bis: number) => [von, bis].map((m) => weltModell3d.spielZuS(m)).sort((s, t) => s - t);
  const [[a, b], [ra, rb]] = [geordnet(wehe.a, wehe.b), geordnet(wehe.ra, wehe.rb)];
  return { a, b, ra, rb, stufe: wehe.stufe };
}

function baueNetz(wehe: Wehe3d, punkt: Wehenpunkt, saat: number): Mesh | null {
  const flaeche = baueWehenFlaeche(wehe, punkt, saat);
  if (!flaeche) return null;
  const form = new BufferGeometry().setIndex(flaeche.index);
  form.setAttribute("position", new BufferAttribute(flaeche.lage, 3));
  form.setAttribute("aWand", new BufferAttribute(flaeche.wand, 1));
  form.setAttribute("aTon", new BufferAttribute(flaeche.ton, 1));
  form.computeVertexNormals();
  const netz = new Mesh(form, wehenStoff);
  netz.position.set(flaeche.x0, 0, flaeche.z0);
  szene.add(netz);
  return netz;
}

function baueNaechste(): void {
  for (const [schluessel, wehe] of gewuenscht) {
    // Measured to the middle, with half the length added, so a long drift counts as near once its
    // end is.
    if (Math.abs(weltModell3d.spielZuS((wehe.a + wehe.b) / 2) - blick.sM) > NAH_M + Math.abs(wehe.b - wehe.a) / 2)
      continue;
    const alte = gebaut.get(schluessel);
    if (alte?.rest === restVon(wehe)) continue;
    const lage = aufDerLinie(wehe);
    if (!(lage.b > 0 && lage.a < weltModell3d.LAENGE)) continue;
    const { x, z } = holeGleisPunkt((lage.a + lage.b) / 2, 0);
    // A new drift waits for its ground. One that already stands is replaced without asking.
    if (!alte && !grundSteht(null, x, z)) continue;
    const punkt = alte?.punkt ?? gemerktePunkte();
    entferne(alte?.netz);
    // The seed comes from the start alone, 1000 gives 0.7, so the shape stays the same while the
    // drift is being cleared.
    gebaut.set(schluessel, { rest: restVon(wehe), punkt, netz: baueNetz(lage, punkt, (wehe.a * 0.0137) % 1) });
    return;
  }
}

export const wehenTeil: Weltteil = {
  name: "Schneewehen",
  starte() {
    if (!spielModus) baueWehen(leseWehen(seitenParameter.get("wehen") ?? ""));
  },
  wechsle() {
    // Mit dem Fenster zählen die Meter der Linie neu.
    for (const { netz } of gebaut.values()) entferne(netz);
    // The remembered points go too, since they belong to the old line. `gewuenscht` stays, and
    // from it the drifts are built again.
    gebaut.clear();
  },
  // A message without `wehen` changes nothing, an empty list removes all drifts.
  nimmLage({ wehen }) {
    if (Array.isArray(wehen)) baueWehen(wehen);
  },
  schritte: { bauten: baueNaechste },
  einblick: { wehen: baueWehen },
};
