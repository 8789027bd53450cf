// Das Karlsruher Schloss von der Stadt: Flügel, Hauptbau, dahinter der Turm.

import { achsen, ecken } from "../../zeichnen/elemente/aufriss.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { type Fensterart, zeichneRechteckfenster, zeichneRundbogenfenster } from "../../zeichnen/elemente/fenster.ts";
import { zeichneKuppel } from "../../zeichnen/elemente/kuppeln.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneGesims, zeichneMauerblock } from "../../zeichnen/elemente/mauerwerk.ts";
import { zeichnePortal } from "../../zeichnen/elemente/portal.ts";
import { alsDach } from "../../zeichnen/elemente/schneelast.ts";
import { zeichneTurmknauf } from "../../zeichnen/elemente/turmzier.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je, schritte } from "../../zeichnen/stift/teilung.ts";
import { rechteckUmriss } from "../../zeichnen/stift/umriss.ts";
import { dreieck, kappenweg, senkrechte } from "../../zeichnen/stift/weg.ts";
import type { Zeichnung } from "../eintrag.ts";

/**
 * Composes a symmetrical palace front around x = 70: a tower at the back, two wings, a long main
 * block and a projecting centre bay. The exported drawing first builds one window-row function
 * that captures the pen, the light colour and the level of detail, then passes it to the parts, so
 * they need no detail switch for their rectangular windows. Parts are painted from back to front,
 * and the tower relies on that to have its foot hidden.
 */
const PUTZ = "#e6dac0";
const STEIN = "#bf8f78";
const SCHIEFER = "#5a6068";
const OBERDACH = "#4c525a";
const ACHSE = 70;

/** Eine Reihe gleicher Fenster an den linken `kanten`. */
type Fensterreihe = (kanten: readonly number[], y: number, w: number, h: number, art?: Fensterart) => string;

/** `seite` −1 walmt nur links, +1 nur rechts, 0 beide Enden. */
function zeichneMansarddach(s: Massstift, x0: number, x1: number, y: number, seite: number): Bildteil {
  // A hipped end moves in by 1.4 at the kink and by three times that, 4.2, at the ridge; an
  // unhipped end stays vertical. The main block, 20 to 120 with `seite` 0, gets its kink from 21.4
  // to 118.6 and its ridge from 24.2 to 115.8.
  const [links, rechts] = [seite <= 0 ? 1.4 : 0, seite >= 0 ? 1.4 : 0];
  // Runs from right to left so that it closes the lower slope after its eaves line and then opens
  // the upper slope; both share this edge without a gap.
  const knick = ecken([x1 - rechts, y + 5.5], [x0 + links, y + 5.5]);
  const gaube = (x: number) => [
    s.kasten(x, y + 1.2, 1.4, 2.4, PUTZ),
    s.kasten(x + 0.25, y + 1.4, 0.9, 1.8, FARBE.loch, false),
    alsDach(s.pfad(kappenweg(x - 0.2, x + 1.6, y + 3.6, 1), OBERDACH)),
  ];
  return [
    alsDach(s.eck(ecken([x0 - 0.3, y - 0.2], [x1 + 0.3, y - 0.2], ...knick), SCHIEFER)),
    alsDach(s.eck(ecken(...knick, [x0 + 3 * links, y + 8], [x1 - 3 * rechts, y + 8]), OBERDACH)),
    s.fein > 0 && schritte(x0 + 3, x1 - 2.5, 3.6).map(gaube),
  ];
}

/**
 * Starts at 20 because the main block's roof, painted later, reaches 26.5 and hides everything
 * lower. The lantern begins at 47, slightly below the dome's top at 47.3, so no seam shows.
 */
function turm(s: Massstift): Bildteil {
  return [
    s.feld(65.5, 74.5, 20, 33, PUTZ),
    s.feld(72, 74.5, 20, 33, "#00000020", false),
    zeichneGesims(s, 65.5, 74.5, 33, 0.6, STEIN, { vor: 0.3 }),
    s.feld(66.6, 73.4, 33.6, 42.2, PUTZ),
    s.feld(71.5, 73.4, 33.6, 42.2, "#00000024", false),
    zeichneRundbogenfenster(s, 69.2, 35.2, 1.6, 4.4, FARBE.loch, STEIN, { sprossen: false }),
    zeichneGesims(s, 66.6, 73.4, 42.2, 0.5, STEIN),
    zeichneKuppel(s, ACHSE, 42.7, 7, 4.6, SCHIEFER).t,
    s.kasten(69.1, 47, 1.8, 2.2, PUTZ),
    zeichneTurmknauf(s, ACHSE, 49.2, 0.35, FARBE.gold, 0.6),
  ];
}

/** Die Flügel laufen schräg zurück und liegen darum im Schatten. */
function fluegel(s: Massstift, fenster: Fensterreihe, x0: number, seite: number): Bildteil {
  // The translucent layer comes after the windows and darkens them with the wall; the cornice
  // follows it and keeps its full colour.
  return [
    zeichneMansarddach(s, x0, x0 + 20, 17, seite),
    s.kasten(x0, 0, 20, 17, PUTZ),
    je(ecken([2.5, 3.2], [8.2, 3.2], [13.4, 2.4]), ([y, h]) =>
      fenster(achsen(x0 + 1.6, 2.7, 7), y, 1.1, h, { sprossen: false, bank: false }),
    ),
    s.kasten(x0, 0, 20, 17, "#00000018", false),
    zeichneGesims(s, x0, x0 + 20, 16.6, 0.5, STEIN, { vor: 0.15 }),
  ];
}

function hauptbau(s: Massstift, fenster: Fensterreihe): Bildteil {
  // These are left edges, not centres. The filter leaves out the centre bay from 58 to 82: the
  // last window on the left starts at 54.7, the first on the right at 83.5.
  const kanten = schritte(22.3, 118, 3.6).filter((x) => x < 57.5 || x > 82);
  return [
    zeichneMansarddach(s, 20, 120, 18.5, 0),
    s.feld(20, 120, 0, 18.5, PUTZ),
    zeichneMauerblock(s, 20, 120, 1.2, STEIN),
    fenster(kanten, 2.6, 1.5, 3.6),
    fenster(kanten, 8.6, 1.5, 3.8, { verdachung: "segment" }),
    fenster(kanten, 14.4, 1.5, 2.8, { verdachung: "gerade" }),
    je([7.4, 13.3], (y) => zeichneGesims(s, 20, 120, y, 0.3, STEIN, { vor: 0.1 })),
    zeichneGesims(s, 20, 120, 18.1, 0.5, STEIN, { vor: 0.2 }),
  ];
}

function risalit(s: Massstift, fenster: Fensterreihe, licht: string): Bildteil {
  // Mirrored around 70 when the width of 1.5 is counted in: 60.2 pairs with 78.3, 66.7 with 71.8.
  // The ground floor uses the outer two only, since the portal takes the middle.
  const kanten = [60.2, 66.7, 71.8, 78.3];
  const balkon = [
    s.kasten(66, 7.3, 8, 0.4, STEIN),
    s.fein > 0 && s.striche([...senkrechte(schritte(66.2, 74, 0.5), 7.7, 8.6), [66, 8.6, 74, 8.6]], FARBE.eisen),
    zeichneRundbogenfenster(s, 69, 8.6, 2, 4.4, licht, STEIN),
  ];
  // The stone gable band is a single polygon: the outer triangle runs from left to right, the
  // inner one back from 82.2 to 57.8, leaving a strip along the slopes.
  return [
    s.feld(58, 82, 0, 19.5, PUTZ),
    je([58, 64, 76, 82], (x) => s.kasten(x - 0.5, 1.2, 1, 18, STEIN, false)),
    s.eck(dreieck(57.6, 82.4, 19.5, 5.5), PUTZ),
    s.eck(ecken(...dreieck(57.2, 82.8, 19.3, 6.1), ...dreieck(82.2, 57.8, 19.3, 5.3)), STEIN),
    s.kreis(ACHSE, 21.3, 1.2, STEIN),
    zeichneGesims(s, 58, 82, 19.1, 0.5, STEIN, { vor: 0.3 }),
    fenster([60.2, 78.3], 2.6, 1.5, 3.6),
    fenster(kanten, 8.6, 1.5, 4.2, { verdachung: "dreieck" }),
    fenster(kanten, 14.6, 1.5, 2.8),
    zeichnePortal(s, ACHSE, 0, 3, 5.2, { art: "rund", stufen: 2, stein: STEIN }),
    balkon,
    s.feld(80.8, 82, 0, 19.5, "#0000001a", false),
  ];
}

/**
 * At level 2 each window is drawn separately with its frame; below that the panes go to one
 * `s.flaechen` call, and `art` has no effect.
 */
export const zeichneKarlsruherSchloss: Zeichnung = (s, licht) => {
  // Von fern ist jede Reihe nur ein Pfad aus Scheiben.
  const fenster: Fensterreihe = (kanten, y, w, h, art) =>
    s.fein === 2
      ? je(kanten, (x) => zeichneRechteckfenster(s, x, y, w, h, licht, STEIN, art))
      : s.flaechen(
          kanten.map((x) => rechteckUmriss(x, x + w, y, y + h)),
          licht,
        );
  // The tower window and clock are added before the wings and main block. The window starts at
  // 26.9, just above the main roof's ridge at 26.5.
  return reihe(
    turm(s),
    fenster([69.3], 26.9, 1.4, 2.6, { sprossen: false }),
    uhr(s, ACHSE, 31, 1, { blatt: "#f0ece0", zeiger: "#2a2a2a", rahmen: STEIN }),
    fluegel(s, fenster, 0, -1),
    fluegel(s, fenster, 120, 1),
    hauptbau(s, fenster),
    risalit(s, fenster, licht),
  );
};
