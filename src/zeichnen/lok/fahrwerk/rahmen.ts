/*
 * Draws the main frame as one closed plate with bearings and springs at the wheels, unless the
 * engine has an outside frame, which replaces it entirely. The outline runs along the top to the
 * rear and returns along the bottom, so the wheels must be visited from back to front. Bearings
 * and springs are laid over the plate afterwards.
 */
import { dunkler, schattiere } from "../../fahrzeug/farben.ts";
import { zeichneAchslager, zeichneFeder } from "../../fahrzeug/federung.ts";
import { gruppeMit, type Paar, pfad, reihe, svg, waagrecht } from "../../fahrzeug/formen.ts";
import { fein, stumpf } from "../../fahrzeug/stile.ts";
import { type Farbverweis, farbeVon } from "../anstrich/farbverweis.ts";
import type { Zeichner } from "../zeichner.ts";
import { zeichneAussenrahmen } from "./aussenrahmen.ts";
import { gekuppelteRaeder, type Rad } from "./radsaetze.ts";

export interface Rahmenangaben {
  rahmenUnten?: number;
  rahmenBis?: number;
  /** Schließt die Wange hinten, statt der geraden Kante. */
  rahmenHinten?: readonly Paar[];
  rahmenVorn?: { bis: number; oben: number };
  /** Laufräder bekommen weder Ausschnitt noch Lager noch Feder. */
  rahmenOhneLauf?: boolean;
  rahmenTon?: Farbverweis;
  lagerB?: number;
  federY?: number;
  federB?: number;
  /** Die Federn sind Anbauteile über dem Umlauf. */
  federnOben?: boolean;
}

export const zeichneRahmen: Zeichner = (m, f, w) => {
  if (m.aussenrahmen) return zeichneAussenrahmen(m.aussenrahmen, f, w);
  const blech = schattiere(m.rahmenTon ? farbeVon(f, m.rahmenTon) : dunkler(f.rahmen, 0.25));
  // The default for `unten` reads `oben`, so umlaufUnten has to be unpacked first.
  const { umlaufUnten: oben, rahmenUnten: unten = oben, rahmenVorn, lagerB = 3.2 } = m;
  // The plate keeps 3 clear of the engine's end and 0.2 of the beam, whichever is stricter: a beam
  // at 2 gives 3, one at 4 gives 4.2.
  const von = Math.max(3, m.bohle.vorn + 0.2);
  const bis = m.rahmenBis ?? Math.min(m.laenge - 3, m.bohle.hinten - 0.2);
  const raeder = m.rahmenOhneLauf ? gekuppelteRaeder(m) : m.raeder;

  // At each wheel the lower edge steps to 1.2 below the axle centre over a width of 4. With r = 5
  // and unten = -7 that is a leg down to -3.8.
  const wange = reihe(
    rahmenVorn ? svg`M${von} ${rahmenVorn.oben}H${rahmenVorn.bis}V${oben}` : svg`M${von} ${oben}`,
    svg`H${bis}`,
    m.rahmenHinten?.map(([x, y]) => svg`L${x} ${y}`) ?? svg`V${unten}`,
    raeder.toSorted((a, b) => b.x - a.x).map(({ x, r }) => svg`L${x + 2} ${unten}V${-r + 1.2}H${x - 2}V${unten}`),
    svg`L${von} ${unten}Z`,
  );
  const lager = { breite: lagerB, hoehe: lagerB, ton: dunkler(f.rahmen, 0.2) };
  // Takes the higher of two places, 3.2 above the axle or 1.2 above the lower edge: r = 6 and
  // unten = -7 give -9.2.
  const feder = ({ x, r }: Rad) =>
    zeichneFeder(x, m.federY ?? Math.min(-r - 3.2, unten - 1.2), m.federB ?? (r > 7 ? 9 : 7.4), f, w, {
      ton: dunkler(f.rahmen, 0.15),
      gehaengeBis: oben,
    });
  return gruppeMit(
    'class="rahmen" opacity="0.95"',
    pfad(wange, fein(blech.grund, w)),
    waagrecht((rahmenVorn?.bis ?? von) + 0.4, bis - 0.4, oben + 0.5, stumpf(blech.licht, 0.25, 0.6)),
    raeder.map(({ x, r }) => zeichneAchslager(x, -r, f, w, lager)),
    !m.federnOben && raeder.map(feder),
  );
};
