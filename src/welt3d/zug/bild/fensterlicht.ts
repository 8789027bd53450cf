// Die erleuchteten Scheiben eines gezeichneten Wagens, mit den Schattenrissen seiner Fahrgäste.
import type { Kasten } from "../../../zeichnen/svg/abbildung.ts";
import type { Lichtfenster, Zerlegung } from "./zerlegeSvg.ts";

/**
 * The first three matrix rows hold only a constant, so whatever colour a passenger has becomes the
 * same dark brown, while alpha is scaled to 0.9.
 */
const LICHT = "#f2c877";
const RISS = `0 0 0 0 ${36 / 255} 0 0 0 0 ${26 / 255} 0 0 0 0 ${18 / 255} 0 0 0 0.9 0`;

/**
 * A pane at y 0 with height 8 has its bar at 3.36 and splits into 0.3 to 3.135 and 3.585 to 7.7.
 * Windows under 3 high, or with their own licht value, stay whole, and a schein window is returned
 * without any inset.
 */
export function scheibenVon({ x, y, width, height, licht, schein }: Lichtfenster): Kasten[] {
  if (schein) return [{ x, y, width, height }];
  const kaempfer = y + 0.42 * height;
  const ungeteilt = height < 3 || licht !== undefined;
  const spannen = ungeteilt
    ? [[y + 0.2, y + height - 0.2]]
    : [
        [y + 0.3, kaempfer - 0.225],
        [kaempfer + 0.225, y + height - 0.3],
      ];
  // Insets can leave almost nothing of a small window, so strips lower than 0.2, negative ones
  // included, are dropped.
  return spannen
    .map(([oben, unten]) => ({ x: x + 0.3, y: oben, width: Math.max(0.1, width - 0.6), height: unten - oben }))
    .filter((scheibe) => scheibe.height >= 0.2);
}

export function maleFensterlicht({ teile, fenster }: Zerlegung, gaeste: number): string {
  const scheiben = fenster
    .flatMap((eines) => scheibenVon(eines).map((scheibe) => ({ ...scheibe, licht: eines.licht ?? 1 })))
    .map(
      ({ x, y, width, height, licht }) =>
        `<rect x="${x}" y="${y}" width="${width}" height="${height}" opacity="${licht}"/>`,
    )
    .join("");
  // Seats are filled by number: with gaeste 2, only platz 0 and 1 show.
  const risse = teile.map((teil) => (teil.art === "gast" && teil.platz < gaeste ? teil.text : "")).join("");
  return (
    `<clipPath id="scheiben">${scheiben}</clipPath>` +
    `<filter id="riss" color-interpolation-filters="sRGB"><feColorMatrix values="${RISS}"/></filter>` +
    `<g fill="${LICHT}">${scheiben}</g><g clip-path="url(#scheiben)"><g filter="url(#riss)">${risse}</g></g>`
  );
}
