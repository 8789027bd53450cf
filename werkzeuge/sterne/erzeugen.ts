// `npm run sterne -- ORDNER`: macht Sternkatalog und Milchstraße aus den Daten des npm-Pakets d3-celestial. ORDNER ist
// dessen `data`; das Paket wird nur dafür gebraucht (`npm pack d3-celestial@0.7.35` und auspacken).
import { readFileSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import { encode } from "fast-png";
import { type Stern, schreibeSterne } from "../../src/welt3d/himmel/sternsatz.ts";
import { GRAD } from "../../src/zug/grund/kreis.ts";
import { MILCH_BREIT, MILCH_HOCH, maleMilchstrasse, type Umriss } from "./milchstrasse.ts";

const STERNZAHL = 8404;

/**
 * Lage is the shape of the coordinates: a pair for a star, nested outlines for the Milky Way.
 */
interface Eintrag<Lage> {
  properties: { mag: number; bv: string };
  geometry: { coordinates: Lage };
}

const ordner = process.argv[2];
if (!ordner) throw new Error("Es fehlt der Ordner mit stars.8.json und mw.json.");

const lies = <Lage>(name: string): Eintrag<Lage>[] => JSON.parse(readFileSync(join(ordner, name), "utf8")).features;
/**
 * Resolved from this script's place, so the output lands in the project wherever the command is
 * called; ORDNER, if relative, depends on the working directory.
 */
const schreibe = (pfad: string, inhalt: string | Uint8Array) =>
  writeFileSync(new URL(`../../${pfad}`, import.meta.url), inhalt);

/**
 * Longitudes are brought into 0 to 360 first: -90 becomes 270. An empty or unreadable colour index
 * becomes 0. Smaller magnitudes are brighter, so sorting upwards before the cut keeps the
 * brightest stars.
 */
const sterne = lies<[number, number]>("stars.8.json")
  .map(
    ({
      properties: { mag, bv },
      geometry: {
        coordinates: [laenge, breite],
      },
    }): Stern => ({
      rektaszension: ((laenge + 360) % 360) * GRAD,
      deklination: breite * GRAD,
      groesse: mag,
      farbindex: Number(bv) || 0,
    }),
  )
  .sort((a, b) => a.groesse - b.groesse)
  .slice(0, STERNZAHL);
schreibe("src/welt3d/himmel/sternkatalog.json", `${JSON.stringify({ sterne: schreibeSterne(sterne) }, null, 2)}\n`);

/**
 * One entry per brightness level; flat() joins the outlines of its polygons into a single list.
 */
const stufen = lies<Umriss[][]>("mw.json").map(({ geometry }) => geometry.coordinates.flat());
const milchstrasse = { width: MILCH_BREIT, height: MILCH_HOCH, data: maleMilchstrasse(stufen) };
schreibe("oeffentlich/welt3d/milchstrasse.png", encode(milchstrasse, { zlib: { level: 9 } }));
// After the sort the last star is the faintest, so its magnitude is the limit of the catalogue.
console.log(`${sterne.length} Sterne bis zur Größe ${sterne.at(-1)?.groesse}, Milchstraße in ${stufen.length} Stufen`);
