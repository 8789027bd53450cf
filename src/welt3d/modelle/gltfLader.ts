import { ImageBitmapLoader } from "three";
import type { GLTF, GLTFLoader, GLTFParser } from "three/examples/jsm/loaders/GLTFLoader.js";

const ENTPACKEN_S = 60;

let lader: Promise<GLTFLoader> | undefined;

/** Eine Pause der ganzen Seite, etwa bei gesperrtem Telefon, zählt nur als eine Sekunde: Auch der Entpacker stand still. */
function nachWachenSekunden(sekunden: number, tu: () => void): () => void {
  let noch = sekunden;
  const uhr = setInterval(() => {
    if (--noch > 0) return;
    clearInterval(uhr);
    tu();
  }, 1000);
  return () => clearInterval(uhr);
}

/** Hat der Browser den Worker des Entpackers beendet, käme nie eine Antwort; das nächste Modell bekommt einen neuen. */
function mitFrist(neuer: GLTFLoader): GLTFLoader {
  const lies = neuer.parse.bind(neuer);
  neuer.parse = (daten, pfad, gut, schlecht) => {
    const warteNichtMehr = nachWachenSekunden(ENTPACKEN_S, () => {
      lader = undefined;
      schlecht?.(new ErrorEvent("error", { message: "Der Entpacker antwortet nicht" }));
    });
    new Promise<GLTF>((fertig, misslungen) => lies(daten, pfad, fertig, misslungen))
      .finally(warteNichtMehr)
      .then(gut, schlecht);
  };
  return neuer;
}

/**
 * Den Bildlader wählt der Parser nach dem Namen des Browsers, und auf dem iPhone erkennt er nur Safari selbst. Jedem
 * anderen gibt er einen, der ein Element der Seite braucht: Im eigenen Faden der Welt blieben alle Modelle ohne Farben.
 */
function liesBilderOhneSeite(parser: GLTFParser): { name: string } {
  if (typeof document === "undefined") parser.textureLoader = new ImageBitmapLoader(parser.options.manager);
  return { name: "Bilder ohne Seite" };
}

async function ladeLader(): Promise<GLTFLoader> {
  const [{ GLTFLoader }, { DRACOLoader, DRACO_GLTF_CONFIG }] = await Promise.all([
    import("three/examples/jsm/loaders/GLTFLoader.js"),
    import("three/examples/jsm/loaders/DRACOLoader.js"),
  ]);
  const entpacker = new DRACOLoader().setDecoderPath(DRACO_GLTF_CONFIG).setWorkerLimit(1).preload();
  // Kam sein Programm nicht an, merkt er sich das für immer: Das nächste Modell bekommt einen neuen.
  (entpacker as { decoderPending?: Promise<unknown> }).decoderPending?.catch(() => {
    lader = undefined;
  });
  return mitFrist(new GLTFLoader().setDRACOLoader(entpacker).register(liesBilderOhneSeite));
}

/** Ein Lader für alle Modelle; er und sein Entpacker kommen erst mit dem ersten. Kommt er nicht, holt ihn das nächste. */
export function gltfLader(): Promise<GLTFLoader> {
  lader ??= ladeLader().catch((fehler: unknown) => {
    lader = undefined;
    throw fehler;
  });
  return lader;
}
