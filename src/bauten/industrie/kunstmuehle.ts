/*
 * Draws a tall gabled mill 22 units wide, with an optional lean-to on one end whose look depends
 * on the chosen power source. The storey count fixes the eaves height, and windows, bands, loading
 * doors and the hoist are placed from it. The lean-to is painted first, then the mill front, then
 * the hoist that hangs before the gable.
 */
import { achsen } from "../../zeichnen/elemente/aufriss.ts";
import { reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { skaliereFarbe } from "../../zeichnen/stift/farbe.ts";
import { waehleAus } from "../../zeichnen/stift/kern.ts";
import type { Bauzeichner } from "../../zeichnen/stift/typen.ts";
import { senkrechte, weg } from "../../zeichnen/stift/weg.ts";
import { zeichneGiebelwand, zeichneOrtgang, zeichnePult, zeichneSpitzdach } from "./daecher.ts";
import { RUSSSCHWARZ, SCHLOTZIEGEL, TORHOLZ } from "./fabrikfarben.ts";
import { fabrikbild, neuerFabrikstift } from "./fabrikstift.ts";
import {
  achsenfenster,
  zeichneBaender,
  zeichneGerahmteFenster,
  zeichneGerahmteTore,
  zeichneZiegellagen,
} from "./fassade.ts";
import { zeichneEckquaderPaar, zeichneFenster, zeichneLinien, zeichneOeffnungen, zeichneWandlagen } from "./formen.ts";
import { zeichneFabrikkamin } from "./kamin.ts";

export const zeichneKunstmuehle: Bauzeichner = (x0, boden, breite, licht, zufall) => {
  const s = neuerFabrikstift(x0, boden, breite, 22);
  const boeden = waehleAus(zufall, [5, 6, 6]);
  const backstein = zufall() < 0.4;
  const wand = waehleAus(zufall, backstein ? ["#a0553f", "#94503e"] : ["#e1d8c4", "#d8cdb5", "#e6ddca"]);
  const stein = waehleAus(zufall, ["#c3b89a", "#b8b194"]);
  const dach = waehleAus(zufall, ["#8b4a35", "#7c4533", "#5d5f66"]);
  const holz = waehleAus(zufall, ["#7a5a3c", "#6c5038"]);
  const antrieb = waehleAus(zufall, ["dampf", "dampf", "turbine", "keiner"]);
  const [ende, seite] = zufall() < 0.5 ? [22, 1] : [0, -1];
  // Six floors put the eaves at 21.8, five at 18.4. anbauM is the middle of the 5.4 wide lean-to,
  // on whichever side it stands.
  const [dampf, traufe, m, anbauM] = [antrieb === "dampf", 1.4 + 3.4 * boeden, 11, ende + 2.7 * seite];

  // The pick inside the chimney call happens for steam only. It is harmless to the other choices
  // because it is the last one read; a new pick placed after this block would depend on antrieb.
  const anbau =
    antrieb !== "keiner" &&
    reihe(
      dampf && zeichneFabrikkamin(s, ende + 3.2 * seite, 26, 1.9, SCHLOTZIEGEL, zufall() < 0.5),
      zeichnePult(s, [ende, 0, 7.2], [ende + 5.4 * seite, 0, 5.3], dampf ? "#b8ae98" : "#a9a18c"),
      dampf
        ? zeichneOeffnungen(s, [[anbauM - 1, 0, 2, 3]], TORHOLZ, "stich")
        : zeichneOeffnungen(s, [[anbauM - 1.7, 0, 3.4, 2.2]], "#34424a", "stich", null),
      zeichneFenster(s, [[anbauM - 0.9, 3.6, 1.8, 1.7]], licht, "stich", 2, 2),
      zeichnePult(s, [ende, 7.1, 7.8], [ende + 5.8 * seite, 5.1, 5.7], dach),
    );
  // The axes mirror around x = 11 and leave the middle free for the loading doors. The upper pair
  // has to fit the slope: at traufe + 5.2 the gable is still about 4.98 wide on each side, and the
  // windows reach 3.92.
  const fenster = [
    ...achsenfenster([2.64, 6.6, 15.4, 19.36], achsen(2, 3.4, boeden), 1.2, 1.7),
    ...achsenfenster([6.6, 15.4], [traufe + 1.2], 1, 1.4),
    ...achsenfenster([7.48, 14.52], [traufe + 4.1], 0.8, 1.1),
  ];
  // One door fewer than there are floors, since the ground floor has the gate instead. The top
  // door starts at traufe - 3.2 for either floor count.
  const ladetueren = achsenfenster([m], achsen(5, 3.4, boeden - 1), 1.5, 2.3);
  const muehle = reihe(
    zeichneGiebelwand(s, m, 11, 0, traufe, traufe + 9.5, wand),
    backstein && zeichneZiegellagen(s, 0, 1.1, 22, traufe, 0.4),
    s.kasten(0, 0, 22, 1.1, stein),
    zeichneBaender(s, achsen(4.38, 3.4, boeden), 0.24, 0, 22, skaliereFarbe(wand, 0.9)),
    zeichneEckquaderPaar(s, 0, 22, 1.1, traufe, stein, 0.7, 1.3),
    zeichneGerahmteFenster(s, fenster, licht, stein, 0.2),
    zeichneGerahmteTore(s, ladetueren, holz, stein, 0.2),
    zeichneLinien(
      s,
      ladetueren.map(([, y, , h]) => [m, y, m, y + h]),
      "#3a2a1c",
      0.5,
    ),
    zeichneGerahmteTore(s, [[m - 1.3, 0, 2.6, 3.2]], skaliereFarbe(holz, 0.85), stein, 0.3, "stich"),
    zeichneOrtgang(s, m, traufe - 0.4, [11.6, traufe + 10.1], [11, traufe + 9.3], dach),
  );
  // The rope hangs from inside the hoist box down to traufe - 1.5 and the hook curls to traufe -
  // 2.1, which is in front of the top loading door, spanning traufe - 3.2 to traufe - 0.9.
  const aufzug = reihe(
    s.kasten(m - 1.3, traufe + 4, 2.6, 3.2, holz),
    zeichneWandlagen(s, m - 1.3, traufe + 4, 2.6, 3.2, 0.4, "#00000030", 0.4),
    zeichneOeffnungen(s, [[m - 0.6, traufe + 4.2, 1.2, 1.9]], "#3a2e26"),
    zeichneSpitzdach(s, m, 1.8, traufe + 7.1, traufe + 8.6, dach),
    zeichneLinien(s, senkrechte([m], traufe - 1.5, traufe + 6.6), RUSSSCHWARZ, 0.5),
    s.pfad(weg`M${[m, traufe - 1.5]} Q${[m + 0.35, traufe - 1.9]} ${[m, traufe - 2.1]}`, "none"),
  );
  return fabrikbild("kunstmuehle", anbau, muehle, aufzug);
};
