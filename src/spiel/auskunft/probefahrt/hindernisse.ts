// Was auf dem Gleis liegt: langsame Stellen, Kurven, Gefälle, Schnee und Sperren, und ob der Zug durchkommt. Was der
// Spieler nicht gesehen hat, verrät ihm auch das Urteil nicht.

import { findeGefaelleGefahren } from "../../../lauf/strecke/streckenpruefung.ts";
import { findeSteckstelle, type Hemmstelle } from "../../../lauf/vorschau/steckstelle.ts";
import { type Streckenhinweis, sammleStreckenwarnungen } from "../../../lauf/vorschau/streckenwarnungen.ts";
import { SCHNEEMAUER } from "../../../lauf/wetter/schnee.ts";
import { PFLUG_TEMPO, PFLUG_WIDERSTAND, pflugRaeumt } from "../../../zug/lok/ausruestung.ts";
import { bahnhofSchluesselVon } from "../../../zug/netz/orte.ts";
import { zielName } from "../../../zug/netz/varianten.ts";
import type { Strecke, Streckensegment } from "../../../zug/strecke/strecke.ts";
import { beginntBeiM, type Probefahrt } from "./probefahrt.ts";
import { restkraft, ziehendeLok } from "./probezug.ts";
import type { Reststrecke } from "./reststrecke.ts";

export function warneVor(fahrt: Probefahrt, strecke: Strecke): Streckenhinweis[] {
  const { zug, kunde, start, wetter } = fahrt;
  const { hoechstKmh, daten } = zug;
  return sammleStreckenwarnungen(
    strecke,
    kunde.schnee,
    new Date(wetter.abMs),
    (name) => {
      const bahnhof = bahnhofSchluesselVon(name);
      return kunde.bahnhoefe.has(bahnhof) ? zielName(bahnhof) : null;
    },
    {
      hoechstKmh,
      kurvenFaktor: daten.kurvenFaktor ?? 1,
      schneepflug: zug.lok.schneepflug,
      talfahrten: findeGefaelleGefahren(ziehendeLok(zug), daten, strecke, hoechstKmh),
    },
    kunde.abschnitte,
    beginntBeiM(fahrt),
    start === "geplant" ? undefined : start.spitzeM,
  );
}

/** Eine Sperre oder Schneemauer hält jeden Zug auf, mit wie viel Schwung er auch käme. */
export const istMauer = ({ params }: Streckensegment): boolean =>
  params.gesperrt === true || params.wehe_stufe === SCHNEEMAUER;

interface Gleisstelle extends Hemmstelle {
  /** wo die Hinweise sie nennen: eine halb geräumte Wehe noch an ihrem alten Anfang */
  beiM: number;
}

/** Schnee und Sperren, von denen der Spieler weiß */
function listeHemmstellen({ zug: { lok }, kunde: { schnee } }: Probefahrt, rest: Reststrecke): Gleisstelle[] {
  const stellen: Gleisstelle[] = [];
  for (const segment of rest.strecke.segmente) {
    const { type, start, end, params } = segment;
    const { kraft_kn = 0, wehe_id, speed_limit_kmh } = params;
    if (type !== "obstacle" || kraft_kn <= 0 || end <= rest.abM || start >= rest.bisM) continue;
    if (wehe_id !== undefined && schnee.wehenGesehen[wehe_id] === undefined) continue;
    const pflug = pflugRaeumt(lok, params);
    stellen.push({
      vonM: start,
      bisM: end,
      beiM: params.wehe_x0 ?? start,
      kraftN: istMauer(segment) ? Number.POSITIVE_INFINITY : 1000 * kraft_kn * (pflug ? PFLUG_WIDERSTAND : 1),
      kmh: (speed_limit_kmh ?? lok.max_speed_kmh) * (pflug ? PFLUG_TEMPO : 1),
    });
  }
  return stellen;
}

/** Die Hinweise sind teuer: gebraucht werden sie nur, wo er stecken bleibt. */
export function findeSperre(
  fahrt: Probefahrt,
  rest: Reststrecke,
  holeHinweise: () => readonly Streckenhinweis[],
): Streckenhinweis | null {
  const { zug } = fahrt;
  const hemmstellen = listeHemmstellen(fahrt, rest);
  const stelle = findeSteckstelle(ziehendeLok(zug), zug.daten, rest.strecke, hemmstellen, restkraft(zug));
  const hinweis = stelle && holeHinweise().find(({ beiM, stufe }) => beiM === stelle.beiM && stufe === "hindernis");
  if (!hinweis) return null;
  const { text, folge, karte } = hinweis;
  if (folge) return { stufe: "steckt", text: `${text} – hier kommt kein Zug durch`, karte };
  return { stufe: "steckt", text: text.endsWith("unpassierbar") ? text : `${text}: der Zug bleibt stecken`, karte };
}
