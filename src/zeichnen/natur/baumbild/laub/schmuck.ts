// Blüten, Früchte und Maitriebe.
import { streuung } from "../../../../zug/grund/zufall.ts";
import type { Zufall } from "../../../stift/typen.ts";
import { fest } from "../../pinsel/festzahl.ts";
import { baumStrichAttribute, ellipse, flaeche, fuerJedes, strich, wiederholt } from "../../pinsel/formen.ts";
import { geneigt, kurve, ovalAbLinks, streuePunkt } from "../../pinsel/wege.ts";
import type { Baumauftrag } from "../baumauftrag.ts";
import type { Geaest } from "../holz/geaest.ts";
import type { Laubbaumform, Tupfen } from "../tafeln/baumform.ts";
import type { Belaubung } from "./belaubung.ts";
import { zeichneKerzen } from "./kerzen.ts";
import type { Krone } from "./krone.ts";

/** Ein Tupfen ist an jedem Baum gleich groß; mit der Wolke wächst nur ihre Zahl. */
function streueTupfen(
  { wolken, radius }: Krone,
  { farben, n, gross }: Tupfen,
  zufall: Zufall,
  umrissbreite = 0,
): string {
  const r = Math.max(0.9, 16 * gross);
  // Ein breiterer Umriss ließe von einer Beere keine Farbe übrig.
  const umriss = umrissbreite ? baumStrichAttribute(Math.min(umrissbreite, 0.2 * r)) : "";
  // The number grows with the area of a cloud, because the dabs keep their size: n = 6 at radius
  // 30 gives 6 * 2.25 = 13.5.
  const erwartet = n * (radius / 20) ** 2;
  // The fraction becomes a chance: 13.5 means 13 or 14 dabs, each half of the time. It is drawn
  // once, so the clouds of a tree share one number.
  const jeWolke = Math.floor(erwartet) + (zufall() < erwartet % 1 ? 1 : 0);
  const tupfen = ovalAbLinks(r);
  // Collects one path per colour, so the picture needs one area for each colour instead of one for
  // each dab.
  const wege = farben.map(() => "");
  for (const wolke of wolken) {
    for (let i = 0; i < jeWolke; i++) {
      // Staying within 0.8 of the radii keeps the dabs off the edge of the cloud.
      const { x, y } = streuePunkt(wolke.x, wolke.y, 0.8 * wolke.rx, 0.8 * wolke.ry, zufall);
      wege[Math.floor(zufall() * farben.length)] += fest`M${x - r} ${y}${tupfen}`;
    }
  }
  return fuerJedes(wege, (weg, i) => flaeche(weg, farben[i], umriss));
}

function kaetzchenImLaub({ wolken, radius }: Krone, farben: readonly string[], w: number, zufall: Zufall): string {
  return fuerJedes(wolken, ({ x, y, rx, ry }) =>
    wiederholt(zufall() < 0.6 ? 1 : 2, () => {
      const richtung = (zufall() - 0.5) * 2.4;
      // The cluster starts on the upper side of the cloud, at 0.78 of the way to its edge.
      const ansatz = { x: x + 0.78 * rx * Math.sin(richtung), y: y - 0.78 * ry * Math.cos(richtung) };
      const zahl = 3 + Math.floor(3 * zufall());
      return wiederholt(zahl, (i) => {
        // Fans the catkins evenly around richtung: four of them stand at -0.51, -0.17, 0.17 and
        // 0.51 radians, plus a small random offset.
        const winkel = richtung + (i - (zahl - 1) / 2) * 0.34 + (zufall() - 0.5) * 0.16;
        const laenge = radius * (0.18 + 0.1 * zufall());
        const knie = geneigt({ x: ansatz.x, y: ansatz.y - 0.04 * laenge }, winkel, 0.6 * laenge);
        // The end is measured from a lowered point and the knee from a slightly raised one, which
        // bends the catkin downward.
        const ende = geneigt({ x: ansatz.x, y: ansatz.y + 0.28 * laenge }, winkel, laenge);
        return strich(kurve(ansatz, knie, ende), farben[i % 2], Math.max(0.8 * w, 0.032 * radius));
      });
    }),
  );
}

/** Hasel, Espe und Weiden blühen vor dem Laub. */
export function zeichneKaetzchenAmHolz(
  { form, stufe, w }: Baumauftrag<Laubbaumform>,
  { teile, kroneB }: Geaest,
): string {
  const { bluete } = form;
  // Forms that flower with their leaves are left to zeichneSchmuck, which runs when there is a
  // crown.
  if (stufe !== "bluete" || bluete?.art !== "kaetzchen" || !bluete.ohneLaub) return "";
  // Takes its seed from the crown width instead of a passed sequence, so the same tree gets the
  // same catkins on every drawing.
  const zufall = streuung(Math.floor(kroneB * 997) + 5);
  const groesse = 0.035 * kroneB;
  return fuerJedes(teile, ({ x1: x, y1: y, tiefe }) => {
    // Only parts at least as deep as form.tiefe qualify, and about 60 percent of those carry a
    // catkin. Shallower parts return before a number is drawn.
    if (tiefe < form.tiefe || zufall() > 0.6) return "";
    const farbe = bluete.farben[Math.floor(zufall() * bluete.farben.length)];
    if (!bluete.haengend) {
      return ellipse(x, y - 0.2 * groesse, 0.22 * groesse, 0.38 * groesse, farbe, baumStrichAttribute(0.5 * w));
    }
    const wuerstchen = fest`M${x} ${y}l${(zufall() - 0.5) * 0.4 * groesse} ${groesse * (0.8 + 0.5 * zufall())}`;
    return strich(wuerstchen, farbe, Math.max(0.9 * w, 0.28 * groesse));
  });
}

/**
 * One or two upright strokes per cloud, starting at 0.6 of ry above its centre. They share one
 * colour and width and are therefore gathered into a single path.
 */
function maitriebe({ wolken, radius }: Krone, farbe: string, w: number, zufall: Zufall): string {
  const triebe = fuerJedes(wolken, ({ x, y, rx, ry }) =>
    wiederholt(
      zufall() < 0.5 ? 1 : 2,
      () => fest`M${x + (zufall() - 0.5) * 0.9 * rx} ${y - 0.6 * ry}l0 ${-0.26 * radius}`,
    ),
  );
  return strich(triebe, farbe, Math.max(w, 0.08 * radius));
}

export function zeichneSchmuck(baum: Baumauftrag<Laubbaumform>, krone: Krone, laub: Belaubung, zufall: Zufall): string {
  const { stufe, w } = baum;
  const { bluete, frucht, trieb } = baum.form;
  // A blossom of another kind, or none, falls through to the end and gives an empty string, since
  // the later conditions require other stages.
  if (stufe === "bluete") {
    if (bluete?.art === "tupfen") return streueTupfen(krone, bluete, zufall);
    if (bluete?.art === "kerzen") return zeichneKerzen(krone, laub.toene(0)[2], w, zufall);
    if (bluete?.art === "kaetzchen") return kaetzchenImLaub(krone, bluete.farben, w, zufall);
  }
  // Fruit shows at its own stage, and through the autumn stages if the form marks it as lasting.
  if (frucht && (stufe === "fruechte" || (frucht.bleibt && (stufe === "faerbt" || stufe === "herbst")))) {
    // Fruit gets an outline, blossoms above do not.
    return streueTupfen(krone, frucht, zufall, 0.6 * w);
  }
  return stufe === "maitrieb" && trieb ? maitriebe(krone, trieb, w, zufall) : "";
}
