// Der Weg eines Blitzes: ein Kanal, der zuckend zur Erde wächst und sich dabei verzweigt.
import { BufferGeometry, Float32BufferAttribute, Vector3 } from "three";
import { glatt } from "../../welt/glatt.ts";

interface Blitzkanal {
  punkte: Vector3[];
  gewicht: number;
  /** 0 der Hauptkanal, 1 seine Äste, 2 deren Zweige */
  ordnung: number;
}

/** Je Ordnung: wie gern ein Ast abgeht, wie lang er wird und was er vom Gewicht erbt. */
const AESTE = [
  { neigung: 0.06, mindestM: 150, spanneM: 550, erbe: 0.45 },
  { neigung: 0.035, mindestM: 80, spanneM: 200, erbe: 0.5 },
];
/** Es geht immer abwärts. */
const GEFAELLE = -0.15;

/** Der Hauptkanal steht vorn und endet auf der Höhe von `einschlag`. */
export function wachseBlitz(oben: Vector3, einschlag: Vector3, zufall = Math.random): Blitzkanal[] {
  const kanaele: Blitzkanal[] = [];
  const streue = () => 2 * (zufall() - 0.5);

  function wachse(von: Vector3, anfangs: Vector3, laengeM: number, gewicht: number, ordnung: number): void {
    const ort = von.clone();
    const punkte = [von.clone()];
    const richtung = anfangs.clone();
    const ast = AESTE.at(ordnung);
    kanaele.push({ punkte, gewicht, ordnung });
    for (let weg = 0; ort.y > einschlag.y && weg < laengeM; ) {
      const zug = ordnung === 0 ? einschlag.clone().sub(ort).setLength(0.32) : anfangs.clone().setLength(0.22);
      richtung
        .multiplyScalar(0.5)
        .addScaledVector(new Vector3(streue(), 0.6 * streue(), streue()), 0.42)
        .add(zug);
      richtung.normalize().y = Math.min(richtung.y, GEFAELLE);
      const schritt = 6 + 24 * zufall();
      weg += schritt;
      punkte.push(ort.addScaledVector(richtung, schritt).clone());
      const hoch = (ort.y - einschlag.y) / Math.max(1, oben.y - einschlag.y);
      if (!ast || ort.y <= einschlag.y || zufall() >= ast.neigung * (0.4 + hoch)) continue;
      const spreizung = ((30 + 30 * zufall()) * Math.PI) / 180;
      const abseits = new Vector3().setFromSphericalCoords(1, Math.PI - spreizung, 2 * Math.PI * zufall());
      wachse(ort, abseits, ast.mindestM + ast.spanneM * zufall(), gewicht * ast.erbe, ordnung + 1);
    }
    if (ordnung === 0) punkte.push(ort.setY(einschlag.y));
  }

  wachse(oben, new Vector3(0, -1, 0), Infinity, 1, 0);
  return kanaele;
}

/** Bänder, die der Shader zur Kamera dreht; was über `wolkeM` in der Wolke steckt, verblasst. */
export function blitzbaender(kanaele: readonly Blitzkanal[], breiteM: number, wolkeM: number): BufferGeometry {
  const spuren = { position: [], aTan: [], aSeite: [], aBreite: [], aAlpha: [] } as Record<string, number[]>;
  const dreiecke: number[] = [];
  const tangente = new Vector3();
  for (const { punkte, gewicht, ordnung } of kanaele) {
    for (const [v, punkt] of punkte.entries()) {
      const weit = v / punkte.length;
      const erste = spuren.aSeite.length;
      tangente.subVectors(punkte[v + 1] ?? punkt, punkte[v - 1] ?? punkt).normalize();
      const kraft = ordnung === 0 ? 1 : (0.5 + 0.5 * gewicht) * (1 - 0.85 * weit);
      for (const seite of [-1, 1]) {
        spuren.position.push(...punkt);
        spuren.aTan.push(...tangente);
        spuren.aSeite.push(seite);
        spuren.aBreite.push(breiteM * Math.max(0.35, gewicht) * (1 - 0.4 * weit));
        spuren.aAlpha.push((1 - glatt(wolkeM - 120, wolkeM + 450, punkt.y)) * kraft);
      }
      if (v > 0) dreiecke.push(erste - 2, erste - 1, erste, erste - 1, erste + 1, erste);
    }
  }
  const form = new BufferGeometry().setIndex(dreiecke);
  for (const [name, werte] of Object.entries(spuren)) {
    form.setAttribute(name, new Float32BufferAttribute(werte, name === "position" || name === "aTan" ? 3 : 1));
  }
  return form;
}
