/*
 * Paints a plastered house 12 metres wide whose height follows from its random choices. The number
 * of storeys fixes the workshop floor, and the kind of workshop window fixes the eaves above it;
 * wall, corner stones, roof and chimneys are then placed from these values. Both workshop
 * functions take the same arguments, so one flag can pick between them.
 */
import type { Malschicht } from "../../../zeichnen/haus/hof/hofzeichner.ts";
import { waehleAus } from "../../../zeichnen/stift/kern.ts";
import { feldmitten, zaehle } from "../../../zeichnen/stift/teilung.ts";
import { zeichneDachflaeche, zeichneSuedhofkamin } from "./daecher.ts";
import { HAUTERIVESTEIN, JURAKALK, SUEDHOF_SPROSSE } from "./farben.ts";
import { zeichneEckverband } from "./mauerwerk.ts";
import { zeichneBretterwand, zeichneFensterzeile } from "./oeffnungen.ts";
import { type Suedhofstift, suedhofzeichner } from "./stift.ts";

/**
 * Left edges of windows 0.8 wide, so their centres 1.6, 3.75, 6, 8.25 and 10.4 lie evenly about
 * the middle of the house.
 */
const ACHSEN = [1.2, 3.35, 5.6, 7.85, 10];

function werkstattband(s: Suedhofstift, y: number, stein: string, licht: string): Malschicht {
  // Pitch of the panes, about 0.964. Each pane is 0.1 narrower, which leaves the stone visible
  // between them; the last ends at 11.25, as far from the band's edge as the first.
  const scheibe = 10.6 / 11;
  return [
    s.kasten(0.55, y + 0.2, 10.9, 1.05, stein),
    s.felder(
      zaehle(11).map((k) => [0.75 + k * scheibe, y + 0.3, scheibe - 0.1, 0.85]),
      licht,
    ),
    s.strich(0.7, y + 0.95, 11.3, y + 0.95, SUEDHOF_SPROSSE, 0.8),
  ];
}

function werkstattreihe(s: Suedhofstift, y: number, stein: string, licht: string): Malschicht {
  // Subtracts half the window width of 0.85, because the window row expects left edges and not
  // centres.
  const stellen = feldmitten(0.65, 11.35, 8).map((x) => x - 0.425);
  return [
    s.kasten(0, y, 12, 0.12, stein),
    zeichneFensterzeile(s, stellen, y + 0.6, 0.85, 1.3, licht, { rahmen: stein, rb: 0.1 }),
  ];
}

export const zeichneNeuenburgerUhrmacherhaus = suedhofzeichner(
  "bau-neuenburger-uhrmacherhaus",
  12,
  (s, licht, zufall) => {
    // One flag governs stone, plaster and base colour, so that the tones stay matched.
    const gelb = zufall() < 0.15;
    const stein = waehleAus(zufall, gelb ? HAUTERIVESTEIN : JURAKALK);
    const putz = waehleAus(zufall, gelb ? ["#d6d0c4", "#dcd5c8"] : ["#d8c7a2", "#cbccb6", "#dcc2ad", "#cdbf9f"]);
    const laden = waehleAus(zufall, ["#7d8a78", "#8a8f94", "#6e7c6a"]);
    const stock = zufall() < 0.7 ? 2 : 1;
    const mitBand = zufall() < 0.45;
    const walm = zufall() < 0.4 ? 2.2 : 0;
    const ziegel = waehleAus(zufall, ["#8a5a46", "#7e4e3c", "#94604a"]);
    // One storey puts the workshop floor at 6, two put it at 8.8. The eaves follow 1.45 or 2.5
    // higher, enough for the band, which ends 1.25 above the floor, or the row, whose frames end
    // at 2.
    const werkboden = 3.2 + 2.8 * stock;
    const traufe = werkboden + (mitBand ? 1.45 : 2.5);

    const mauer = [
      s.kasten(0, 0, 12, traufe, putz),
      s.kasten(0, 0, 12, 0.5, gelb ? "#b89a62" : "#b5b1a6"),
      zeichneEckverband(s, 0, 12, 0.5, traufe, 0.5, 0.8, 0.5, stein),
      s.kasten(0, 3.05, 12, 0.15, stein),
    ];
    const erdgeschoss = [
      zeichneFensterzeile(s, ACHSEN.toSpliced(2, 1), 1.2, 0.8, 1.45, licht, { rahmen: stein, laden, rb: 0.14 }),
      s.kasten(5.1, 0, 1.8, 0.18, "#a8a498"),
      s.kasten(5.3, 0.18, 1.4, 2.62, stein),
      zeichneBretterwand(s, 5.45, 0.18, 1.1, 2.4, "#5a4632", 0.18),
    ];
    const geschosse = zaehle(stock).map((i) =>
      zeichneFensterzeile(s, ACHSEN, 4 + 2.8 * i, 0.8, 1.5, licht, { rahmen: stein, laden, rb: 0.12 }),
    );
    const werkstatt = (mitBand ? werkstattband : werkstattreihe)(s, werkboden, stein, licht);
    // Starts 0.05 below the eaves so that roof and wall overlap.
    const dach = zeichneDachflaeche(s, -0.5, 12.5, traufe - 0.05, traufe + 2, ziegel, {
      l: 0,
      schatten: 0.3,
      walm,
      reihen: 0.33,
    });
    const kamine = [
      zeichneSuedhofkamin(s, 3, traufe + 1, traufe + 2.7, 0.6, putz),
      zeichneSuedhofkamin(s, 8.6, traufe + 1, traufe + 2.5, 0.6, putz),
    ];
    return [mauer, erdgeschoss, geschosse, werkstatt, dach, kamine];
  },
);
