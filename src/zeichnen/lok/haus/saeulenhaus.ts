// Führerstände, deren Dach auf Säulen steht.
import { zeichneGriff, zeichneTritt } from "../../fahrzeug/aufstieg.ts";
import { zeichneSchildschrift } from "../../fahrzeug/beschriftung.ts";
import { zeichneBremssaeule } from "../../fahrzeug/bremse.ts";
import { dunkler, heller, messingFarbe, messingFarbeLok, schattiere, UMRISS_FARBE } from "../../fahrzeug/farben.ts";
import {
  feld,
  feldweg,
  gelocht,
  gruppe,
  kreis,
  linie,
  mittig,
  pfad,
  rechteck,
  reihe,
  senkrecht,
  svg,
  umAchse,
  waagrecht,
} from "../../fahrzeug/formen.ts";
import { nietung } from "../../fahrzeug/nieten.ts";
import { zeichneZierlinie } from "../../fahrzeug/oberflaeche.ts";
import { fein, flaeche, strich, stumpf, voll } from "../../fahrzeug/stile.ts";
import type { Lokfarben } from "../anstrich/farbverweis.ts";
import { zeichneVorrat } from "../aufbau/kohlenkasten.ts";
import { zeichneLokfabrikschild } from "../aufbau/namensschild.ts";
import type { Lokzeichnung } from "../lokzeichnung.ts";
import { type Saeulenhaus, type Stirnsaeulenhaus, tonnendachweg } from "./haus.ts";
import { GEGENSEITE, traufeVon } from "./oeffnungen.ts";

const durchblick = (f: Lokfarben) => flaeche(dunkler(f.lok, 0.42));

/**
 * Paints from the inside outwards: the dark interior, the wall with its window, then fittings,
 * columns and rivets, and the roof last. An empty `name` leaves out both the plate and its
 * lettering.
 */
export function zeichneSaeulenhaus(haus: Saeulenhaus, f: Lokfarben, w: number, boden: number, name: string): string {
  const { von, bis, brust, oberBis, dachY, dachVon, dachBis } = haus;
  const { x, y, b, h, gegen } = haus.seitenfenster;
  const messing = messingFarbeLok(f);
  const oben = dachY + 1.6;
  const mitte = (von + bis) / 2;
  const first = (dachVon + dachBis) / 2;
  // Without arguments this is the near window; `gegen` supplies the offset of the far one.
  const fenster = (dx = 0, dy = 0) => feldweg(x + dx, x + b + dx, y + dy, y + h + dy);
  // A low wall along the whole length, with a high sheet from `dachVon` to `oberBis` that falls in
  // a curve back to `brust` 3.8 further on. `oberBis + 3.8` must therefore not pass `bis`, or the
  // outline would run backwards.
  const wand =
    svg`M${von} ${boden}V${brust}H${dachVon}V${oben}H${oberBis}` +
    svg`Q${oberBis + 3.4} ${oben + 0.6} ${oberBis + 3.8} ${brust}H${bis}V${boden}Z`;
  // The upper edge is the curve `dachHoeheBei` computes for this form, with the same 1.2, -0.8 and
  // 0.4 added to `dachY`. Change both together, or parts placed by that height no longer meet the
  // roof. Halfway along, 0.25 * 1.2 - 0.5 * 0.8 + 0.25 * 0.4 is 0, so the roof lies exactly at
  // `dachY`.
  const dach =
    svg`M${dachVon} ${dachY + 1.2}Q${first} ${dachY - 0.8} ${dachBis} ${dachY + 0.4}v0.9` +
    svg`Q${first} ${dachY + 0.2} ${dachVon} ${dachY + 2.1}Z`;
  const naht = nietung(heller(f.lok, 0.4), 0.75, 0.22);
  const fensternaht = nietung(heller(f.lok, 0.4), 0.7, 0.22);
  return gruppe(
    "fuehrerhaus",
    gelocht(fenster() + fenster(...gegen), durchblick(f)),
    gelocht(wand + fenster(), voll(f.lok, w)),
    waagrecht(von + 0.3, bis, brust, stumpf(messing, 0.5)),
    zeichneZierlinie(von + 1, brust + 1, bis - von - 2, boden - brust - 2, f.linie, { form: "rund", r: 0.6 }),
    zeichneGriff(bis - 0.6, brust - 0.8, boden - 0.6, f),
    zeichneTritt(bis - 1.6, boden + 5.4, boden + 4.6, f, w, { breite: 2.6 }),
    zeichneTritt(bis - 1.6, boden + 8.4, boden + 5.4, f, w, { breite: 2.6 }),
    zeichneLokfabrikschild(haus.fabrikschild, f, w),
    haus.saeulen.map((saeule) => senkrecht(saeule, dachY + 1, boden, stumpf(f.metall, 0.55))),
    naht.spalte(dachVon + 0.5, oben + 0.8, brust - 0.5),
    [y - 0.45, y + h + 0.45].map((kante) => fensternaht.zeile(x - 0.45, x + b + 0.45, kante)),
    [x - 0.45, x + b + 0.45].map((kante) => fensternaht.spalte(kante, y + 0.3, y + h - 0.2)),
    naht.spalte(von + 0.5, brust + 0.6, boden - 0.5),
    naht.zeile(von + 1.2, bis - 0.6, brust + 0.55),
    name && [
      mittig(mitte, brust + 5.2, 11.2, 2.6, fein(messing, w), 0.4),
      zeichneSchildschrift(mitte, brust + 7.05, 1.5, 9.6, name, f.kontur),
    ],
    pfad(dach, voll(f.lokDunkel, w)),
  );
}

/** Stehkessel, Wasserstand, Regler, Steuerbock und Handbremse hinter der Tür. */
function zeichneArbeitsplatz(haus: Stirnsaeulenhaus, f: Lokfarben, w: number, boden: number): string {
  // Everything but the brake column is placed from the door's front edge; the column stands 1.6
  // before the box at `kisteVon`.
  const { tuerVon: x, brust } = haus;
  const decke = traufeVon(haus);
  const stahl = schattiere(f.metall);
  // Shaded brass and, for the brake column, a copy of the colours with darker metal keep the
  // fittings dim behind the opening. `f` itself stays unchanged.
  const messing = flaeche(schattiere(messingFarbe(f)).schatten);
  const bock = x + 1.6;
  return reihe(
    feld(x - 1, x + 2, decke + 3.2, boden - 0.2, flaeche(dunkler(f.kessel, 0.45))),
    rechteck(x + 0.2, decke + 5, 0.55, 3.4, messing, 0.2),
    senkrecht(x + 0.47, decke + 5.6, decke + 7.9, stumpf(dunkler(f.fenster, 0.2), 0.22)),
    linie(x + 1.4, decke + 4.4, x + 4.6, decke + 6.4, strich(stahl.schatten, 0.4)),
    kreis(x + 1.4, decke + 4.4, 0.45, messing),
    gruppe(
      "steuerbock",
      umAchse(bock, 0.3, brust + 1.4, boden, fein(stahl.schatten, w)),
      senkrecht(bock + 0.1, brust + 1.8, boden - 0.4, stumpf(stahl.licht, 0.14)),
      mittig(bock, brust - 0.2, 0.5, 2.6, flaeche(stahl.grund), 0.2),
      kreis(bock, brust + 1.1, 0.4, flaeche(stahl.licht)),
    ),
    zeichneBremssaeule(haus.kisteVon - 1.6, boden, decke + 6, { ...f, metall: dunkler(f.metall, 0.3) }, w),
  );
}

/**
 * The pipe comes first and starts at `y + 0.8`, just inside the dial's radius of 0.85, so the dial
 * hides its upper end.
 */
function zeichneManometer(x: number, y: number, f: Lokfarben, w: number): string {
  const messing = schattiere(messingFarbe(f));
  return gruppe(
    "manometer",
    pfad(svg`M${x} ${y + 0.8}q0 1 -0.8 1.2`, strich(messing.schatten, 0.2)),
    kreis(x, y, 0.85, fein(messing.grund, w)),
    kreis(x, y, 0.6, flaeche(f.daempfen("#e9e4d4"))),
    linie(x, y, x + 0.35, y - 0.35, stumpf(UMRISS_FARBE, 0.1)),
  );
}

/**
 * Built up in depth: the view through, the fittings behind the door, the coal, then front sheet
 * and box. The coal has to precede the box, whose sheet covers whatever hangs below `kisteOben`.
 * The plate behind `bis` is at least 0.8 long and grows if `m.bohle.hinten` lies further back.
 */
export function zeichneStirnsaeulenhaus(haus: Stirnsaeulenhaus, f: Lokfarben, w: number, m: Lokzeichnung): string {
  const { von, bis, brust, stirnBis, tuerVon, kisteVon, kisteOben, dachVon, dachBis } = haus;
  // `schraegLang` follows a given `schraeg`, so the slope keeps its angle: 5 makes it 4, and the
  // default 3.4 makes it 2.72.
  const { schraeg = 3.4, schraegLang = 0.8 * schraeg } = haus;
  const boden = m.umlauf;
  const decke = traufeVon(haus);
  // `haus.saeule` is a width counted forwards from `bis`, not a position.
  const saeule = bis - (haus.saeule ?? 1.6);
  const knick = boden - schraeg;
  // The roof's ends lie at `decke`. The curve's handle at `first` is 2.2 higher, which lifts the
  // middle by half of that, 1.1.
  const first = (dachVon + dachBis) / 2;
  const blech = schattiere(f.lok);
  // Two fields: the view above the parapet and the door below it. Shifted by `GEGENSEITE`, the
  // upper one is held inside the house: with `bis` 50 and the post at 48.4, 50.8 becomes 50, and
  // the top edge stays at `decke` instead of rising by 0.9.
  const oeffnungen = (dx = 0, dy = 0) =>
    feldweg(stirnBis + dx, Math.min(saeule + dx, bis), Math.max(decke, decke + dy), brust + dy) +
    feldweg(tuerVon + dx, kisteVon + dx, brust + dy, boden + dy);
  // Box, rear post and cut-off corner form one outline, so no edge line is drawn between them.
  const kiste = svg`M${kisteVon} ${boden}V${kisteOben}H${saeule}V${decke}H${bis}V${knick}L${bis - schraegLang} ${boden}Z`;
  const [eng, weit] = [0.7, 0.9].map((abstand) => nietung(heller(f.lok, 0.3), abstand, 0.22));
  // Values from `haus.kohle` come last and win. Without its own `saat` the heap takes one from
  // `m.laenge`, so repeated drawings of the same engine get the same string.
  const kohle = { hoehe: 2, brocken: 0.5, saat: `${m.laenge}-kohle`, ...haus.kohle };
  return gruppe(
    "fuehrerhaus",
    gelocht(oeffnungen() + oeffnungen(...GEGENSEITE), durchblick(f)),
    feld(stirnBis, saeule, decke, decke + 1, durchblick(f)),
    zeichneArbeitsplatz(haus, f, w, boden),
    zeichneVorrat(kisteVon + 0.2, saeule - 0.1, kisteOben, f, w, kohle),
    feld(von, stirnBis, decke, brust, voll(blech.grund, w)),
    pfad(kiste, voll(blech.grund, w)),
    senkrecht(von + 0.4, decke + 0.4, brust, stumpf(blech.licht, 0.45, 0.8)),
    waagrecht(kisteVon + 0.3, saeule, kisteOben + 0.35, stumpf(blech.licht, 0.4, 0.8)),
    senkrecht(stirnBis - 0.2, decke + 0.8, brust, stumpf(blech.licht, 0.3)),
    senkrecht(saeule + 0.2, decke + 0.8, kisteOben, stumpf(blech.licht, 0.3)),
    feld(kisteVon + 0.3, bis - schraegLang, boden - 1.9, boden - 0.3, flaeche(blech.schatten, 0.5)),
    eng.zeile(kisteVon + 0.5, bis - schraegLang - 0.3, boden - 0.5),
    eng.zeile(kisteVon + 0.5, bis - 1.2, kisteOben + 0.7),
    weit.zeile(kisteVon + 1.2, bis - 1.4, kisteOben + 1.5),
    eng.spalte(kisteVon + 0.45, kisteOben + 1.4, boden - 1.2),
    eng.spalte(bis - 0.6, decke + 1.4, knick - 0.3),
    weit.schraeg(bis - 0.9, knick + 0.3, bis - schraegLang + 0.1, boden - 0.9),
    eng.spalte(von + 0.6, decke + 1.4, brust - 0.5),
    zeichneManometer(tuerVon + 0.2, decke + 2, f, w),
    feld(kisteVon + 1.2, bis - 1.6, kisteOben + 2.2, knick + 0.6, stumpf(schattiere(f.linie).schatten, 0.2), 0.5),
    zeichneGriff(tuerVon + 0.5, brust - 0.2, boden - 2.6, f),
    zeichneGriff(kisteVon - 0.5, kisteOben - 0.2, boden - 2.6, f),
    pfad(tonnendachweg(dachVon, dachBis, first, decke), voll(f.lokDunkel, w)),
    pfad(
      svg`M${dachVon + 1} ${decke - 0.3}Q${first} ${decke - 1.95} ${dachBis - 1} ${decke - 0.3}`,
      stumpf(schattiere(f.lokDunkel).licht, 0.3),
    ),
    feld(bis, Math.max(bis + 0.8, m.bohle.hinten), decke + 0.6, knick, fein(blech.schatten, w)),
  );
}
