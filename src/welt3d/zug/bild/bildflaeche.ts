// Ein Stück Zeichnung als Viereck in der Szene, von beiden Seiten zu sehen.
import {
  BackSide,
  DataTexture,
  DoubleSide,
  FrontSide,
  LinearFilter,
  LinearMipmapLinearFilter,
  Mesh,
  MeshBasicMaterial,
  type MeshBasicMaterialParameters,
  PlaneGeometry,
  SRGBColorSpace,
} from "three";
import type { Kasten } from "../../../zeichnen/svg/abbildung.ts";
import { type Bildpunkte, bildmass, type Rasterer } from "../../../zeichnen/svg/bildpunkte.ts";
import { maleImBrowser } from "../../bilder/malen/browsermaler.ts";
import { maxTexturGroesse } from "../../bilder/malen/schaerfe.ts";
import { inDerMalstube } from "../../bilder/malstube/maldienst.ts";
import { beleuchteStoffe, schneideStoffe } from "../../licht/shaderbibliothek.ts";
import { Bildvorrat } from "./bildvorrat.ts";

export const VIERECK = new PlaneGeometry();
// Each surface and each carrier mesh of a Bildkarte uses this one geometry, so it belongs to none
// of them. Changing its corners would change them all.
VIERECK.userData.geteilt = true;

/**
 * Holds the promise and not the finished picture, so a second request during the painting can wait
 * for the same job.
 */
export const gemalteBilder = new Bildvorrat<Promise<Bildpunkte>>();

/** Die Seite hielte das Malen auf: Sie malt nur, was ein Worker nicht kann. */
const maleZeichnung: Rasterer = async (...auftrag) =>
  (await inDerMalstube("rastere", ...auftrag))?.tag ?? maleImBrowser(...auftrag);

export async function maleTextur(markup: string, kasten: Kasten, hoehePx: number): Promise<DataTexture> {
  const [w, h] = bildmass(kasten.width, kasten.height, hoehePx, maxTexturGroesse());
  // Size and box belong in the key because they change the pixels of the same markup. The markup
  // comes last: it may contain the separators itself, the numbers before it cannot.
  const schluessel = `${hoehePx}|${kasten.x},${kasten.y},${kasten.width},${kasten.height}|${markup}`;
  const bild = gemalteBilder.hole(schluessel, () => maleZeichnung(markup, kasten, w, h));
  // A failed job must not stay in the store, or later requests would get the same failure. The
  // caller still receives it through the `await` below.
  bild.catch(() => gemalteBilder.vergiss(schluessel));
  const { data, width, height } = await bild;
  // Each call gets its own texture over the shared pixels, so one can be disposed of without the
  // others. The view spans the whole buffer behind `data`. Without `needsUpdate` nothing would be
  // uploaded.
  return Object.assign(new DataTexture(new Uint8Array(data.buffer), width, height), {
    colorSpace: SRGBColorSpace,
    flipY: true,
    generateMipmaps: true,
    minFilter: LinearMipmapLinearFilter,
    magFilter: LinearFilter,
    anisotropy: 4,
    needsUpdate: true,
  });
}

export function neueFlaeche(
  angaben: MeshBasicMaterialParameters,
  leuchtet = false,
): Mesh<PlaneGeometry, MeshBasicMaterial> {
  const stoff = new MeshBasicMaterial(angaben);
  Object.assign(stoff.userData, { eigen: true, leuchtet });
  beleuchteStoffe(stoff);
  schneideStoffe(stoff);
  return new Mesh(VIERECK, stoff);
}

/** Alle Teile einer Karte liegen in einer Ebene; `rang` sagt, welches das andere deckt. */
export const imRang = (rang: number) => ({
  polygonOffset: true,
  polygonOffsetFactor: -1,
  polygonOffsetUnits: -2 * (rang + 1),
});

/**
 * The back hangs on the front as its child, so whoever moves or hides the returned mesh takes both
 * along. With equal drawings one double-sided quad and one texture are enough.
 */
export async function maleFlaeche(
  vorn: string,
  hinten: string,
  kasten: Kasten,
  hoehePx: number,
  rang = 0,
): Promise<Mesh> {
  const seiten =
    vorn === hinten
      ? ([[vorn, DoubleSide]] as const)
      : ([
          [vorn, FrontSide],
          [hinten, BackSide],
        ] as const);
  const [flaeche, rueckseite] = await Promise.all(
    seiten.map(async ([markup, side]) => {
      const map = await maleTextur(markup, kasten, hoehePx);
      return Object.assign(neueFlaeche({ map, side, alphaTest: 0.5, ...imRang(rang) }), { renderOrder: rang });
    }),
  );
  return rueckseite ? flaeche.add(rueckseite) : flaeche;
}
