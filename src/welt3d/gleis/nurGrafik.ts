// Was steht und sich nie mehr ändert, braucht seine Ecken nur auf der Grafikkarte: Der Hauptspeicher gibt sie her, sobald
// sie dort sind. Geht die Grafik verloren, beginnt ohnehin die ganze Seite neu.
import { BufferAttribute, InstancedMesh, Mesh, type Object3D } from "three";
import { gibFeldZurueck } from "../feldvorrat.ts";

const LEER = new Float32Array(0);

function gibNachHochladenFrei(spur: BufferAttribute): void {
  spur.onUpload(() => {
    gibFeldZurueck(spur.array);
    spur.array = LEER;
  });
}

/** Für fertig gebündelte Netze; wer deren Ecken später noch liest, findet keine mehr. */
export function ueberlasseDerGrafik(gruppe: Object3D): void {
  gruppe.traverse((ding) => {
    if (!(ding instanceof Mesh)) return;
    const { geometry } = ding;
    // Ihren Umkreis sucht die Kamera erst, wenn die Ecken schon fort sind.
    if (!geometry.boundingSphere) geometry.computeBoundingSphere();
    if (ding instanceof InstancedMesh) {
      ding.computeBoundingSphere();
      gibNachHochladenFrei(ding.instanceMatrix);
    }
    if (geometry.userData.geteilt) return;
    for (const spur of Object.values(geometry.attributes)) {
      if (spur instanceof BufferAttribute) gibNachHochladenFrei(spur);
    }
    if (geometry.index) gibNachHochladenFrei(geometry.index);
  });
}
