// Ein Büschel Gras als eine SVG-Gruppe.
import { streuung } from "../../../zug/grund/zufall.ts";
import type { Pflanzenbildoptionen } from "../pinsel/bildoptionen.ts";
import { fest } from "../pinsel/festzahl.ts";
import { flaeche, fuerJedes, gruppe, pflanzenUmriss, strich, wiederholt } from "../pinsel/formen.ts";
import { SCHNEE_KONTUR, SCHNEE_WEISS } from "../pinsel/schnee.ts";
import { geneigt, kurve, oval, schablone } from "../pinsel/wege.ts";
import { zeichneFarn } from "./farn.ts";
import { GRAESER, GRAS_VARIANTEN, type Gras, type Grasart } from "./graeser.ts";
import { GRASFARBEN } from "./grasfarben.ts";
import { grashalmPfad, type Horst } from "./halm.ts";
import { zeichneSchilf } from "./schilf.ts";

/**
 * Share of the summer length; stages not listed count as 1.
 */
const WUCHS: Record<string, number> = { fruehling: 0.6, gemaeht: 0.32, herbst: 0.85, winter: 0.5 };

/** Von hinten nach vorn, und dabei von dunkel nach hell. */
function zeichneHalme(gras: Gras, { x, y, hoehe, halme, spreiz, gestalt, farben, w, zufall }: Horst): string {
  // All random values are drawn before sorting, blade by blade, so the sorting changes only the
  // order of painting and the colours.
  const gewachsen = Array.from({ length: halme }, () => ({
    seite: 2 * zufall() - 1,
    laenge: hoehe * (0.55 + 0.45 * zufall()) * (WUCHS[gestalt] ?? 1),
    bogen: gras.bogen * 2 * (zufall() - 0.5),
    naehe: zufall(),
  })).sort((a, b) => a.naehe - b.naehe);
  return fuerJedes(gewachsen, ({ seite, laenge, bogen, naehe }, i) => {
    const winkel = seite * spreiz * (gestalt === "winter" ? 1.8 : 1);
    // The angle is capped at 1.35 for the height only. Winter spreads blades by 1.8, and beyond a
    // right angle the cosine would turn negative and push the tips below the ground.
    const spitze = {
      x: x + Math.sin(winkel) * laenge + seite * hoehe * 0.05,
      y: y - Math.cos(Math.min(1.35, Math.abs(winkel))) * laenge,
    };
    const halb = hoehe * gras.breite * (0.7 + 0.6 * naehe);
    // The position after sorting picks the colour: of 16 blades the rear 6 are dark, the next 5
    // medium and the front 5 light.
    return grashalmPfad(
      { x: x + seite * hoehe * 0.06, y },
      spitze,
      halb,
      bogen,
      farben[Math.floor((3 * i) / halme)],
      w,
    );
  });
}

/**
 * One flowering stalk that rises above the blades, at 1.05 to 1.35 of the height.
 */
function zeichneRispe(farben: readonly string[], { x, y, hoehe, spreiz, w, zufall }: Horst): string {
  const winkel = (zufall() - 0.5) * spreiz * 1.2;
  const laenge = hoehe * (1.05 + 0.3 * zufall());
  const farbe = farben[Math.floor(zufall() * 2)];
  const sin = Math.sin(winkel);
  const spitze = geneigt({ x, y }, winkel, laenge);
  const korn = Math.max(0.25, hoehe * 0.012);
  let stiele = kurve({ x: x + winkel * hoehe * 0.05, y }, { x: x + sin * laenge * 0.5, y: y - laenge * 0.55 }, spitze);
  let aehrchen = "";
  // Six side branches alternate left and right; the lower ones are longer. Stalks and grains are
  // each gathered into one path text, so a panicle stays at two elements however many branches it
  // has.
  for (let i = 0; i < 6; i++) {
    const tiefer = (hoehe * 0.18 * i) / 6;
    const lang = hoehe * (0.05 + (0.05 * i) / 6);
    const von = { x: spitze.x - sin * tiefer, y: spitze.y + tiefer };
    const bis = { x: von.x + lang * ((i % 2 ? 0.8 : -0.8) + 0.4 * sin), y: von.y - lang * 0.5 };
    stiele += fest`M${von.x} ${von.y}L${bis.x} ${bis.y}`;
    aehrchen += oval(bis.x, bis.y, 0.6 * korn, 1.2 * korn);
  }
  return strich(stiele, farbe, Math.max(0.8 * w, 0.006 * hoehe)) + flaeche(aehrchen, farbe);
}

function zeichneHorst(gras: Gras, horst: Horst): string {
  if (gras.farn) return zeichneFarn(horst);
  if (gras.schilf) return zeichneSchilf(horst);
  const { rispe } = gras;
  const halme = zeichneHalme(gras, horst);
  // `gestalt` is winter under snow, so the panicles vanish there too, even if the stage is still
  // summer.
  if (!rispe || horst.gestalt !== "sommer") return halme;
  // One panicle per 8 units of height, at least one and at most the number of the species: at
  // height 64 that would be 8, and fettwiese stops at 5.
  const rispen = Math.max(1, Math.min(rispe.zahl, Math.round(horst.hoehe / 8)));
  return halme + wiederholt(rispen, () => zeichneRispe(rispe.farbe, horst));
}

const SCHNEE_AM_FUSS = "M-.45,0 Q0,-.28 .45,0 Z";
/** Geknickten Farn deckt der Schnee bis fast zum Boden; wo nur seine Kuppe weiß ist, liegt ein brauner Laib im Feld. */
const SCHNEE_OBENAUF =
  "M-.7,.02 Q-.56,-.12 -.48,-.22 Q-.34,-.4 -.16,-.36 Q.02,-.5 .2,-.4 Q.38,-.36 .46,-.22 Q.56,-.12 .72,.02 " +
  "L.4,.02 Q.32,-.14 .2,.02 L-.06,.02 Q-.2,-.18 -.32,.02 Z";

/**
 * Appended after the tuft and therefore painted over it.
 */
function zeichneSchnee(gras: Gras, { x, y, hoehe, w }: Horst): string {
  const form = gras.farn ? SCHNEE_OBENAUF : SCHNEE_AM_FUSS;
  return flaeche(schablone(x, y, hoehe)(form), SCHNEE_WEISS, pflanzenUmriss(w, 0.6, SCHNEE_KONTUR));
}

export function zeichneGras(
  art: Grasart,
  x: number,
  y: number,
  h: number,
  optionen: Pflanzenbildoptionen = {},
): string {
  const gras = GRAESER[art];
  if (!gras) return "";
  const stufe = optionen.stufe ?? "sommer";
  // A valid variant brings its own seed, and `optionen.saat` is then ignored. Without one, the
  // shape of the first variant applies with the caller's seed, or 1.
  const variante = GRAS_VARIANTEN[optionen.variante ?? -1] ?? { ...GRAS_VARIANTEN[0], saat: optionen.saat ?? 1 };
  const hoehe = h * variante.hoehe;
  // Shape and colour are separated here: under snow `gestalt` becomes winter, while `farben` still
  // follows the stage. A summer tuft under snow thus lies flat but stays green.
  const horst: Horst = {
    x,
    y,
    hoehe,
    halme: Math.max(4, Math.min(Math.round(gras.halme * variante.halmeF), Math.round(hoehe * 0.5))),
    spreiz: gras.spreiz * variante.spreizF,
    gestalt: optionen.schnee ? "winter" : stufe,
    farben: GRASFARBEN[art][stufe] ?? GRASFARBEN[art].sommer,
    w: Math.max(0.06, hoehe * 0.006),
    zufall: streuung(variante.saat * 11 + 7),
  };
  return gruppe(`gras ${art}`, zeichneHorst(gras, horst) + (optionen.schnee ? zeichneSchnee(gras, horst) : ""));
}
