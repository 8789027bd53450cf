// Was auf dem Acker Blätter trägt: Kraut, Mais und der Hopfen an seiner Stange.
import { fuerJedes, wiederholt } from "../pinsel/formen.ts";
import { ellipsenPunkte, type Feldpflanze, flaeche, fleck, linie, sichtbar, toeneFarbe } from "./feldpinsel.ts";

// biome-ignore format: Punkte
const BLUETEN = [[-0.25, 0.72], [0.12, 0.92], [0.3, 0.62]];

/**
 * Painted from back to front: a dark low lobe, two side lobes in the plain tone, a lobe in
 * `zweite` on top, then the dabs. `bei` takes shares of width and height and counts height upwards
 * from the foot, so `bei(0, 0.5)` is the middle of the plant.
 */
export function zeichneBlattbusch({ form, breite, hoehe, farbe, zweite, fein, los, bei }: Feldpflanze): string {
  const { bl } = form;
  if (!fein) {
    return (
      fleck(farbe, bei(0, 0.5), breite / 2, hoehe / 2) + (bl ? fleck(bl, bei(0, 0.9), 0.15 * breite, 0.12 * hoehe) : "")
    );
  }
  // The radii are shares too, so a lobe grows with the plant. `anfang` differs from lobe to lobe,
  // and only the lobes hand `los` on; the dabs below do without both.
  const lappen = (ton: string, quer: number, hoch: number, rx: number, ry: number, anfang: number) =>
    flaeche(ton, ellipsenPunkte(bei(quer, hoch), rx * breite, ry * hoehe, 8, anfang, los));
  const tupfen = (ton: string, quer: number, hoch: number, rx: number, ry: number) =>
    flaeche(ton, ellipsenPunkte(bei(quer, hoch), rx * breite, ry * hoehe, 6));
  return (
    lappen(toeneFarbe(farbe, -0.22), 0, 0.3, 0.5, 0.3, 0) +
    lappen(farbe, -0.2, 0.48, 0.3, 0.36, 0.2) +
    lappen(farbe, 0.22, 0.44, 0.28, 0.34, 0.5) +
    lappen(zweite, -0.02, 0.68, 0.26, 0.3, 0.8) +
    (form.lt ? tupfen(toeneFarbe(form.lt, 0.15), -0.1, 0.82, 0.12, 0.1) : "") +
    (bl ? fuerJedes(BLUETEN, ([quer, hoch]) => tupfen(bl, quer, hoch, 0.07, 0.07)) : "")
  );
}

/** Ein breites Blatt, das sich hebt, überbiegt und spitz hängt. */
function maisblatt({ breite, hoehe, bei }: Feldpflanze, ton: string, hoch: number, weite: number): string {
  // The blade thickness follows the width of the plant, while `hoch` and `weite` are shares that
  // `bei` scales.
  const dick = 0.09 * breite;
  const oben = bei(0.55 * weite, hoch + 0.13);
  const spitze = bei(weite, hoch - 0.03);
  const ansatz = bei(0, hoch);
  // Sits straight below `oben`, as y grows downwards. The floor of 3.5 % of the height keeps a
  // bent blade from thinning to a line on a tall, narrow plant.
  const unten = { x: oben.x, y: oben.y + Math.max(dick, 0.035 * hoehe) };
  return flaeche(ton, [{ x: ansatz.x, y: ansatz.y - dick }, oben, spitze, unten, ansatz]);
}

/**
 * Sideways ends of the tassel's branches. Their height is 1.08 - 1.2 * quer², so the one at 0.03
 * ends at about 1.079 and the one at -0.16 at about 1.049: the outer ones droop.
 */
const FAHNE = [-0.16, -0.07, 0.03, 0.13];
/** Ab dieser Höhe in m ist es unten im Bestand dunkel. */
const SCHATTIG_AB_M = 1;

export function zeichneMais(pflanze: Feldpflanze): string {
  const { form, pxJeMeter, breite, hoehe, farbe, fein, los, bei } = pflanze;
  const { lt, kolben } = form;
  // Only a detailed plant whose form is taller than the limit gets the shading. The test uses
  // `form.h` in metres, not the drawn height, so the zoom and `variation` don't move the limit.
  const schattig = fein && form.h > SCHATTIG_AB_M;
  const dicke = sichtbar(0.035 * pxJeMeter);
  const spitze = bei(0, 1);
  // Eight leaves climb from 0.1 to 0.835 of the height; the coarse picture has two, at 0.1 and
  // 0.5. Even numbers point left and odd ones right, and the basic reach shrinks from 0.72 to
  // 0.405 for the eighth.
  const blaetter = wiederholt(fein ? 8 : 2, (n) => {
    const hoch = 0.1 + (fein ? 0.105 : 0.4) * n;
    const weite = (n % 2 ? 1 : -1) * (0.72 - 0.045 * n) * (0.85 + 0.3 * los(n));
    // Leaving out the random part, the shaded tone rises from -0.42 at the lowest leaf to 0.035 at
    // the eighth, the unshaded one only from -0.16 to -0.02.
    const ton = schattig ? 0.16 * los(n + 20) - 0.42 + 0.065 * n : 0.14 * los(n + 20) - 0.16 + 0.02 * n;
    return maisblatt(pflanze, toeneFarbe(farbe, ton), hoch, weite);
  });
  // Ohne ihn schwebte der Bestand auf seinen dünnen Stängeln.
  const hoch = 0.12 + 0.14 * los(40);
  // The numbers given to `los` stay apart: `n` for the reach, `n + 20` for the tone, 40 for this
  // foot. Reusing one would tie two features to the same draw.
  const fuss = [bei(-0.36, 0.07), bei(-0.14, hoch), bei(0.16, 0.9 * hoch), bei(0.36, 0.06), bei(0.1, 0), bei(-0.12, 0)];
  const fahne =
    lt && fuerJedes(FAHNE, (quer) => linie(lt, 0.5 * dicke, bei(0, 0.97), bei(quer, 1.08 - 1.2 * quer ** 2)));
  // The dark foot comes first so that stem and leaves cover it, and the cob last so that no leaf
  // hides it. A form without `lt` leaves `fahne` undefined, which `??` turns into empty text.
  return (
    (schattig ? flaeche(toeneFarbe(farbe, -0.46), fuss) : "") +
    linie(toeneFarbe(farbe, -0.1), 1.4 * dicke, bei(0, 0), spitze) +
    blaetter +
    (fahne ?? "") +
    (kolben && fein ? flaeche(kolben, ellipsenPunkte(bei(0.08, 0.5), 0.07 * breite, 0.08 * hoehe, 6, 0.3)) : "")
  );
}

export function zeichneStange({ form, x, pxJeMeter, hoehe, farbe, zweite, fein, bei }: Feldpflanze): string {
  // The pole's thickness comes from `pxJeMeter` alone, so `variation` changes its height but not
  // its width.
  const stange = linie(farbe, sichtbar(form.g * pxJeMeter), bei(0, 0), bei(0, 1));
  if (!form.gh) return stange;
  const b = (form.gb ?? 0) * pxJeMeter;
  const h = hoehe * form.gh;
  // The foliage has a box of its own, `b` wide and `h` high, so `bei`, which measures by the whole
  // plant, would not fit here.
  const amLaub = (quer: number, hoch: number) => ({ x: x + quer * b, y: -hoch * h });
  // Three umbels at 0.3, 0.55 and 0.8 of the foliage height; a count of 0 gives empty text in the
  // coarse picture.
  const dolden = wiederholt(fein ? 3 : 0, (n) =>
    flaeche(toeneFarbe(zweite, -0.18), ellipsenPunkte(amLaub(0.12, 0.3 + 0.25 * n), 0.2 * b, 0.09 * h, 6)),
  );
  return stange + flaeche(zweite, [amLaub(-0.5, 0), amLaub(-0.3, 1), amLaub(0.3, 1), amLaub(0.5, 0)]) + dolden;
}
