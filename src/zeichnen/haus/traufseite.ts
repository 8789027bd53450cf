// Das Dach eines Hauses, das seine Traufe zeigt, samt Gauben und Kaminen.
import { feldgrenzen, je, schritte } from "../stift/teilung.ts";
import type { Linie, Punkt, Zeichenstift } from "../stift/typen.ts";
import { ortsHash } from "../stift/umriss.ts";
import { kappenweg, trapez } from "../stift/weg.ts";
import { dachFarbschluessel, istWeichdach, lagenabstandVon } from "./deckung.ts";
import type { Dachangabe, Dachform, Teillage } from "./hausangaben.ts";
import { zeichneHofkamin } from "./kamin.ts";
import { type Baufarben, farbeAus } from "./palette.ts";
import { zeichneTraufschatten } from "./schatten.ts";
import { zeichneGaube, zeichneTraufdach, zeichneWeichdach } from "./traufdach.ts";

/**
 * All lengths share the drawing's units. u and w describe the wall, without the overhang ueber;
 * the painters that want an overhang add it themselves.
 */
interface Dach {
  u: number;
  w: number;
  traufe: number;
  h: number;
  ueber: number;
  farbe: string;
  glas: string;
  angabe: Dachangabe;
}

type Dachzeichner = (stift: Zeichenstift, dach: Dach, palette: Baufarben) => string;

/**
 * The form matters here only for the default hip: 0.6 for a plain saddle, otherwise 0.8 of the
 * roof height. An explicit walm overrides both.
 */
const weichdach: Dachzeichner = (stift, { u, w, traufe, h, ueber, farbe, angabe: { form = "sattel", walm } }) =>
  zeichneTraufschatten(stift, u, u + w, traufe) +
  zeichneWeichdach(
    stift,
    u - ueber,
    u + w + ueber,
    traufe,
    traufe + h,
    farbe,
    walm ?? (form === "sattel" ? 0.6 : 0.8 * h),
  );

/**
 * The default hip stops 0.3 short of half the wall width so that some ridge remains: w = 10 and h
 * = 5 give 4.7. A tent roof goes to 0.05 short of the middle of the overhanging roof, leaving a
 * ridge of 0.1.
 */
function walmlaenge({ w, h, ueber, angabe }: Dach): number {
  if (angabe.form === "walm") return angabe.walm ?? Math.min(0.95 * h, w / 2 - 0.3);
  if (angabe.form === "zelt") return w / 2 + ueber - 0.05;
  return angabe.form === "krueppel" ? 0.4 * h : 0;
}

/** Plattenfugen und Beschwersteine; was neben einem Walm in der Luft hinge, entfällt. */
function zeichneSteine(
  stift: Zeichenstift,
  { u, w, traufe, h, angabe }: Dach,
  aufDemDach: (x: number, y: number) => boolean,
): string {
  const linien: Linie[] = [];
  // Tests the second end point of a line. For upright joints that is the upper end, where a hip
  // has cut in further than at the foot.
  const imDach = () => linien.filter(([, , x, y]) => aufDemDach(x, y));
  if (angabe.deckung === "piode" || angabe.deckung === "sollinger") {
    const abstand = lagenabstandVon(angabe);
    for (const y of schritte(traufe + 0.3, traufe + h - 0.2, abstand)) {
      // Start and gaps vary with a hash of the coordinates, so the joints of neighbouring courses
      // do not fall into straight columns.
      for (let x = u + 0.3 + 0.7 * ortsHash(y, u + w); x < u + w - 0.2; x += 0.7 + 0.8 * ortsHash(x, y)) {
        // Clipped at the ridge: with the ridge at 7 and a spacing of 0.5, a joint starting at 6.8
        // would otherwise reach 7.25.
        linien.push([x, y, x, Math.min(traufe + h, y + 0.9 * abstand)]);
      }
    }
    return stift.buendel(imDach(), "#00000030", 0.05);
  }
  if (angabe.deckung !== "legschindel") return "";
  for (const y of schritte(traufe + 0.35, traufe + h - 0.1, 0.55)) {
    for (let x = u + 0.4 + 0.6 * ortsHash(y, u); x < u + w - 0.3; x += 0.9 + 0.6 * ortsHash(x, y)) {
      linien.push([x, y, x + 0.18, y]);
    }
  }
  return stift.buendel(imDach(), "#8d8a84", 0.16);
}

const steildach: Dachzeichner = (stift, dach) => {
  const { u, w, traufe, h, ueber, farbe, angabe } = dach;
  const [x0, x1, first, nur] = [u - ueber, u + w + ueber, traufe + h, angabe.nur];
  const walm = walmlaenge(dach);
  // A half-hip begins at 62 percent of the roof height: eaves 3 and h = 5 put it at 6.1. For other
  // forms the hip starts at the eaves.
  const kr = angabe.form === "krueppel" ? traufe + 0.62 * h : traufe;
  // Repeats the inset that zeichneTraufdach uses for its outline; change both together, or stones
  // will hang beside the hip. The side without a hip needs no test, since the stones start inside
  // the wall width.
  const aufDemDach = (x: number, y: number) => {
    const ein = walm * Math.max(0, (y - kr) / (first - kr));
    return (nur === "rechts" || x > x0 + ein) && (nur === "links" || x < x1 - ein);
  };
  return (
    zeichneTraufschatten(stift, u, u + w, traufe, 0.35) +
    zeichneTraufdach(stift, x0, x1, traufe, first, farbe, { walm, kr, nur, reihe: lagenabstandVon(angabe) }) +
    zeichneSteine(stift, dach, aufDemDach)
  );
};

/**
 * A form without an entry here is drawn by steildach, which handles the hips itself.
 */
const SONDERFORMEN: Partial<Record<Dachform, Dachzeichner>> = {
  // For w = 10 and h = 5 the lower slope narrows from 10.4 to 9 over a height of 3.4, and the
  // upper one from 9 to 6.2. Math.max stops a narrow roof from getting a negative top width.
  mansard(stift, { u, w, traufe, h, farbe, angabe: { walm = 1.4, oben } }, palette) {
    const [mitte, knick] = [u + w / 2, traufe + 0.68 * h];
    return (
      zeichneTraufschatten(stift, u, u + w, traufe, 0.3) +
      stift.eck(trapez(mitte, w + 0.4, w - 1, traufe, knick), farbe) +
      stift.eck(
        trapez(mitte, w - 1, Math.max(0, w - 1 - 2 * walm), knick, traufe + h),
        farbeAus(palette, oben) ?? farbe,
      ) +
      stift.strich(u + 0.5, knick, u + w - 0.5, knick, "#00000040")
    );
  },

  // The minimum of 0.35 keeps a roof edge visible even when h is 0.
  flach: (stift, { u, w, traufe, h, farbe }) => stift.kasten(u - 0.2, traufe, w + 0.4, Math.max(0.35, h), farbe),

  shed(stift, { u, w, traufe, h, farbe, glas, angabe: { n = Math.max(2, Math.round(w / 6)) } }) {
    const zahn = w / n;
    // The last boundary is the right end of the building, where no tooth begins.
    const fuesse = feldgrenzen(u, u + w, n).slice(0, -1);
    // Each tooth climbs steeply over 18 percent of its width and falls to the foot of the next: a
    // tooth 6 wide peaks at 1.08.
    const saege = fuesse.flatMap((x): Punkt[] => [
      [x + 0.18 * zahn, traufe + h],
      [x + zahn, traufe],
    ]);
    const oberlicht = (x: number) =>
      stift.eck(
        [
          [x, traufe + 0.05],
          [x + 0.17 * zahn, traufe + h - 0.1],
          [x + 0.3 * zahn, traufe + 0.05],
        ],
        glas,
        false,
      );
    return stift.eck([[u - 0.2, traufe], ...saege, [u + w + 0.2, traufe]], farbe) + je(fuesse, oberlicht);
  },

  tonne: (stift, { u, w, traufe, h, farbe }) => stift.pfad(kappenweg(u - 0.2, u + w + 0.2, traufe, 2 * h), farbe),
};

export function zeichneTraufseite(
  stift: Zeichenstift,
  { u, w, dach: angabe }: Teillage & { dach: Dachangabe },
  traufe: number,
  palette: Baufarben,
  glas: string,
): string {
  const { form = "sattel", h, ueber = 0.45, gauben = [], gaubeW = 1.2, gaubeArt = "giebel", kamine = [] } = angabe;
  const farbe = farbeAus(palette, dachFarbschluessel(angabe));
  const wange = farbeAus(palette, angabe.gaubeWand ?? (angabe.deckung === "reet" ? "reet" : "wand"));
  const kaminfarbe = farbeAus(palette, angabe.kaminFarbe ?? "ziegel");
  // The covering is asked before the form, so a soft covering is drawn as weichdach even if the
  // form has its own entry.
  const zeichneFlaeche = istWeichdach(angabe) ? weichdach : (SONDERFORMEN[form] ?? steildach);
  // Dormers and chimneys come after the surface because later shapes cover earlier ones. Their x
  // values count from the left wall edge u. The chimney foot at 0.72 h plus its height of 0.28 h +
  // 0.9 puts the top 0.9 above the ridge for any roof height.
  return (
    zeichneFlaeche(stift, { u, w, traufe, h, ueber, farbe, glas, angabe }, palette) +
    je(gauben, (x) =>
      zeichneGaube(stift, u + x, traufe + Math.min(0.7, 0.18 * h), gaubeW, gaubeArt, glas, farbe, wange),
    ) +
    je(kamine, (x) => zeichneHofkamin(stift, u + x - 0.3, traufe + 0.72 * h, 0.6, 0.28 * h + 0.9, kaminfarbe))
  );
}
