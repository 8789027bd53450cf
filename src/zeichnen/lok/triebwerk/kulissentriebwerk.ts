// Die außen liegende Steuerung nach Stephenson oder Allan.
import { schubGruppe } from "../../fahrzeug/beweglich.ts";
import { type Farbstufen, schattiere, UMRISS_FARBE } from "../../fahrzeug/farben.ts";
import {
  type Bildteil,
  feld,
  gruppe,
  kreis,
  linie,
  mittig,
  type Paar,
  type Punkt,
  pfad,
  rechteck,
  reihe,
  senkrecht,
  svg,
  verschoben,
  waagrecht,
} from "../../fahrzeug/formen.ts";
import { fein, strich, stumpf } from "../../fahrzeug/stile.ts";
import type { Kulissensteuerung } from "../masse/typen.ts";
import type { Regeltriebwerk, Werk } from "./angaben.ts";
import type { Kreuzkopftrieb } from "./kreuzkopf.ts";
import { bewegteLinie, bewegteStange, zeichneStange, zeichneStangenkoerper } from "./stangen.ts";

interface Exzentermasse {
  scheibe: number;
  buegel: number;
  /**
   * Stroke width of the strap, half of it on either side of the radius `buegel`.
   */
  buegelDicke: number;
  /** Halbmesser eines dünnen Rings um den Bügel */
  ring?: number;
  schaft: Paar;
  auge: number;
  /**
   * Puts an arc of light on the forward eccentric only.
   */
  glanz?: boolean;
}

/** Das Rückwärts-Exzenter liegt hinten und ist darum dunkler. */
export function zeichneExzenter({ f, w, p }: Werk, masse: Exzentermasse): string {
  const { scheibe, buegel, ring } = masse;
  const hell = schattiere(f.metall);
  // The arc of light keeps within the disc: for a disc of 1.2 it runs at 1.02, in the upper right
  // quarter.
  const glanzR = 0.85 * scheibe;
  const glanz = pfad(svg`M0.31 ${-glanzR}A${glanzR} ${glanzR} 0 0 1 ${glanzR} -0.31`, strich(hell.licht, 0.3));
  // One eccentric with its rod. The rod's body starts at the strap instead of the centre and is
  // shortened by the same amount, so its far end stays put: with l 30 and a strap of 1.45 it is
  // 28.55 long. The disc follows after the rod and lies on top of it.
  const satz = (richtung: string, mitte: Punkt, stahl: Farbstufen, rille: string, obenauf?: Bildteil) => [
    bewegteStange(`exzenterstange exzenterstange--${richtung}`, p, (l) => [
      kreis(0, 0, buegel, stumpf(stahl.grund, masse.buegelDicke)),
      ring ? kreis(0, 0, ring, stumpf(UMRISS_FARBE, w / 2)) : "",
      verschoben(buegel, 0, zeichneStangenkoerper(l - buegel, ...masse.schaft, 0, masse.auge, stahl, w)),
    ]),
    schubGruppe(
      `exzenter exzenter--${richtung}`,
      mitte,
      kreis(0, 0, scheibe, fein(stahl.grund, w)),
      kreis(0, 0, 0.45 * scheibe, stumpf(rille, 0.2)),
      obenauf,
    ),
  ];
  // The forward set comes last so that it covers the backward one where they cross.
  return reihe(
    satz("rueck", p.exzenterRueck, schattiere(hell.schatten), UMRISS_FARBE),
    satz("vor", p.exzenterVor, hell, hell.schatten, masse.glanz && glanz),
  );
}

/** Eine gebogene Kulisse der Länge l; `bauch` ist der Ausschlag ihrer Mittellinie. */
export const kulissenweg = (l: number, halb: number, bauch: number) =>
  svg`M0 ${-halb}Q${l / 2} ${bauch - halb} ${l} ${-halb}V${halb}Q${l / 2} ${bauch + halb} 0 ${halb}Z`;

/**
 * The parts of the gear that stay in place. The optional support rises from the middle of the
 * valve rod's guide to the running board. The line from the hanger's pivot needs a `steuerwelle`
 * and is left out when the engine is marked `ohneSteuerstange`.
 */
function zeichneLager(bauart: Regeltriebwerk, s: Kulissensteuerung, { m, f, w }: Werk): string {
  const { steuerwelle } = bauart;
  return reihe(
    rechteck(s.schieberBuchseX + 0.5, s.schieberY - 0.55, 1.2, 1.1, fein(f.rahmen, w), 0.2),
    bauart.buchsenStuetze &&
      senkrecht(s.schieberBuchseX + 1.1, s.schieberY - 0.55, m.umlaufUnten, stumpf(f.rahmen, 0.45)),
    kreis(s.haengerX, s.haengerY, 0.5, fein(f.metall, w)),
    steuerwelle !== undefined &&
      !m.ohneSteuerstange &&
      linie(s.haengerX, s.haengerY, steuerwelle, m.umlaufUnten + 0.5, strich(schattiere(f.metall).schatten, 0.32)),
  );
}

/**
 * Stacks the whole drive in one group. `fest` arrives as finished drawing, while `trieb` comes in
 * single pieces because the link has to go behind or in front of the rods, depending on the kind
 * of gear.
 */
export function zeichneKulissentriebwerk(
  bauart: Regeltriebwerk,
  steuerung: Kulissensteuerung,
  werk: Werk,
  fest: string,
  trieb: Kreuzkopftrieb,
): string {
  const { f, w, p } = werk;
  const stahl = schattiere(f.metall);
  const blank = fein(stahl.grund, w);
  const haenger = (klasse: string) => zeichneStange(klasse, p, [0.4, 0.4], [0.3, 0.3], schattiere(stahl.schatten), w);
  // Both variants are functions, so only the one that fits is built. That way points such as
  // `p.hubarm` are read for an Allan gear alone.
  const stephenson = () => [
    bewegteStange("schwinge", p, (l) => pfad(kulissenweg(l, 0.5, -0.55), blank)),
    haenger("haengeeisen"),
  ];
  const allan = () => [
    bewegteStange("schwinge", p, (l) => [
      feld(-0.3, l + 0.3, -0.65, 0.65, blank, 0.35),
      waagrecht(0.5, l - 0.5, 0, strich(UMRISS_FARBE, 0.32)),
    ]),
    schubGruppe("kulissenstein", p.stein, mittig(0, -0.5, 1, 1, fein(stahl.licht, w), 0.2)),
    haenger("haengeeisen"),
    haenger("hubstange"),
    kreis(p.hubarm.x, p.hubarm.y, 0.45, blank),
  ];
  // The strap has radius 1.45 and is 0.4 thick, so 1.65 is its outer edge and the thin ring
  // becomes its outline.
  const ring = bauart.exzenterRing ? 1.65 : undefined;
  // Later parts cover earlier ones. The curved link lies behind piston rod, crosshead and
  // connecting rod, the straight Allan link in front of them, and the eccentrics come last in
  // either case. Any kind other than "allan" gets the curved link.
  return gruppe(
    "triebwerk",
    fest,
    trieb.bahn,
    zeichneLager(bauart, steuerung, werk),
    bewegteLinie("schieberstange", p, stumpf(stahl.licht, 0.4)),
    zeichneStange("schieberschubstange", p, [0.5, 0.45], [0.38, 0.38], stahl, w),
    steuerung.art !== "allan" && stephenson(),
    [trieb.kolben, trieb.kreuz, trieb.treib, trieb.zapfen],
    steuerung.art === "allan" && allan(),
    zeichneExzenter(werk, { scheibe: 1.2, buegel: 1.45, buegelDicke: 0.4, ring, schaft: [0.55, 0.45], auge: 0.42 }),
  );
}
