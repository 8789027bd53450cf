// Wo ein Zug wenden muss: an einem Bahnhof, den er fast in der Richtung verlässt, aus der er kam.
import { abschnitte } from "./netz";
import type { Abschnitt, Hindernis, Lagepunkt } from "./netzdaten";
import { istAbzweig, knoten } from "./schluessel";
import { beiDatenwechsel, spieldaten } from "./spieldaten";

/**
 * Two tracks count as leaving on the same side if their directions differ by less than 45 degrees
 * at about 300 m, or by less than 60 degrees at about 20 m. One of the two is enough.
 */
const FERN_M = 300;
const NAH_M = 20;
const FERN_GRAD = 45;
const NAH_GRAD = 60;

/** Hier täuscht die Karte: die Gleise laufen durch. */
const KEINE_WENDE: Readonly<Record<string, readonly (readonly [string, string])[]>> = {
  Heidelberg: [
    ["Kirchheim", "Wieblingen"],
    ["Abzweig Heidelberg West", "Wieblingen"],
  ],
};

/** Bahnhof -> Nachbar -> Nachbarn, zu denen es von dort nur mit einer Wende weitergeht. */
export type Wenderegeln = ReadonlyMap<string, ReadonlyMap<string, ReadonlySet<string>>>;

/**
 * Computed on the first question and kept until the game data change; without the reset, answers
 * would still describe the old network.
 */
let regeln: Wenderegeln | undefined;
beiDatenwechsel(() => {
  regeln = undefined;
});

/**
 * Metres east (x) and north (y) of the station; weite is the straight distance, not the length
 * along the track.
 */
interface Richtung {
  x: number;
  y: number;
  weite: number;
}

/**
 * Track points in order from ort to nachbar. A stored course may exist in either direction;
 * failing both, the straight line between the two places serves. Undefined if a place has no
 * position either.
 */
function verlaufAb(ort: string, nachbar: string): readonly Lagepunkt[] | undefined {
  const { abschnitte: verlaeufe } = spieldaten.verlaufDaten;
  const hin = verlaeufe[ort + "|" + nachbar];
  if (hin?.length > 1) return hin;
  const her = verlaeufe[nachbar + "|" + ort];
  // Copied first because reverse works in place and would turn the shared course data around.
  if (her?.length > 1) return [...her].reverse();
  const von = knoten[ort]?.lage;
  const nach = knoten[nachbar]?.lage;
  return von && nach
    ? [
        [von.laenge, von.breite],
        [nach.laenge, nach.breite],
      ]
    : undefined;
}

/** Richtung vom Bahnhof zum Gleis in der genannten Entfernung. */
function abgangsVektor(verlauf: readonly Lagepunkt[], entfernungM: number): Richtung {
  const [l0, b0] = verlauf[0];
  // Degrees of longitude shrink with the cosine of the latitude: at 60 degrees one is worth 55,660
  // m instead of 111,320. Without this, angles would be distorted.
  const ostM = 111320 * Math.cos((b0 * Math.PI) / 180);
  let x = 0;
  let y = 0;
  let gelaufen = 0;
  // Stops at the first track point at or beyond the distance, without interpolating. With points
  // after 180 m and 420 m, a request for 300 m yields the one at 420 m; a shorter track yields its
  // last point.
  for (let i = 1; i < verlauf.length && gelaufen < entfernungM; i++) {
    const neuX = (verlauf[i][0] - l0) * ostM;
    const neuY = (verlauf[i][1] - b0) * 110540;
    gelaufen += Math.hypot(neuX - x, neuY - y);
    x = neuX;
    y = neuY;
  }
  return { x, y, weite: Math.hypot(x, y) };
}

function winkelGrad(a: Richtung, b: Richtung): number {
  const cosinus = (a.x * b.x + a.y * b.y) / (a.weite * b.weite);
  // Rounding can push the cosine of parallel vectors just past 1, and acos would return NaN. NaN
  // is below no limit, so the clearest turn of all would go unnoticed. Both lengths must be above
  // zero, which the caller checks.
  return (Math.acos(Math.min(1, Math.max(-1, cosinus))) * 180) / Math.PI;
}

function nachbarnJeOrt(): Map<string, Set<string>> {
  const nachbarn = new Map<string, Set<string>>();
  const merke = (ort: string, nachbar: string) => {
    const menge = nachbarn.get(ort);
    if (menge) menge.add(nachbar);
    else nachbarn.set(ort, new Set([nachbar]));
  };
  for (const { von, nach } of abschnitte) {
    merke(von, nach);
    merke(nach, von);
  }
  return nachbarn;
}

/** Der Bahnhof, an dem die Züge einer Spitzkehre die Richtung wechseln. */
function kopfDerSpitzkehre({ von, nach, laenge_m }: Abschnitt, hindernis: Hindernis): string | undefined {
  // A named station wins. Otherwise the obstacle must touch an end of the section; one lying
  // wholly in between has no head and yields undefined.
  if (hindernis.kopf_bahnhof) return hindernis.kopf_bahnhof;
  if (hindernis.von_m <= 0) return von;
  return hindernis.bis_m >= laenge_m ? nach : undefined;
}

function spitzkehren(): Map<string, Set<string>> {
  const koepfe = new Map<string, Set<string>>();
  for (const abschnitt of abschnitte) {
    for (const hindernis of abschnitt.hindernisse ?? []) {
      if (hindernis.art !== "spitzkehre") continue;
      const kopf = kopfDerSpitzkehre(abschnitt, hindernis);
      // A head that is not an end of this section is dropped, because the rules only know direct
      // neighbours.
      if (!kopf || (kopf !== abschnitt.von && kopf !== abschnitt.nach)) continue;
      const anderes = kopf === abschnitt.von ? abschnitt.nach : abschnitt.von;
      koepfe.set(kopf, (koepfe.get(kopf) ?? new Set<string>()).add(anderes));
    }
  }
  return koepfe;
}

export function wendeRegeln(): Wenderegeln {
  if (regeln) return regeln;
  const neu = new Map<string, Map<string, Set<string>>>();
  const trageEin = (ort: string, a: string, b: string) => {
    // hasOwn keeps a place name that matches an inherited object property from being taken for an
    // exception.
    const ausnahmen = Object.hasOwn(KEINE_WENDE, ort) ? KEINE_WENDE[ort] : [];
    if (ausnahmen.some(([x, y]) => (x === a && y === b) || (x === b && y === a))) return;
    let hier = neu.get(ort);
    if (!hier) neu.set(ort, (hier = new Map()));
    // Entered both ways, so mussWenden finds the pair whichever neighbour the train comes from.
    hier.set(a, (hier.get(a) ?? new Set<string>()).add(b));
    hier.set(b, (hier.get(b) ?? new Set<string>()).add(a));
  };
  for (const [ort, nachbarn] of nachbarnJeOrt()) {
    if (nachbarn.size < 2 || istAbzweig(ort)) continue;
    const abgaenge: { nachbar: string; fern: Richtung; nah: Richtung }[] = [];
    for (const nachbar of nachbarn) {
      const verlauf = verlaufAb(ort, nachbar);
      if (!verlauf) continue;
      const fern = abgangsVektor(verlauf, FERN_M);
      // Under one metre there is no usable direction, and the division in winkelGrad could hit
      // zero. Such a neighbour is left out of the angle comparison altogether.
      if (fern.weite > 1) abgaenge.push({ nachbar, fern, nah: abgangsVektor(verlauf, NAH_M) });
    }
    for (let i = 0; i < abgaenge.length; i++) {
      for (let j = i + 1; j < abgaenge.length; j++) {
        const [a, b] = [abgaenge[i], abgaenge[j]];
        // Catches tracks that leave side by side and then curve apart: 50 degrees near and 80 far
        // still means a turn. If either near point is within a metre, the far angle decides alone.
        const nahGleich = a.nah.weite > 1 && b.nah.weite > 1 && winkelGrad(a.nah, b.nah) < NAH_GRAD;
        if (nahGleich || winkelGrad(a.fern, b.fern) < FERN_GRAD) trageEin(ort, a.nachbar, b.nachbar);
      }
    }
  }
  // Switchbacks are added regardless of angle. A pair needs two sections whose switchback has its
  // head at the same station; a single one adds nothing here.
  for (const [kopf, nachbarn] of spitzkehren()) {
    const liste = [...nachbarn];
    for (let i = 0; i < liste.length; i++) {
      for (let j = i + 1; j < liste.length; j++) trageEin(kopf, liste[i], liste[j]);
    }
  }
  regeln = neu;
  return regeln;
}

/** Ob ein Zug zwischen zwei Nachbarn des Bahnhofs die Richtung wechselt. Auf Abzweigen wendet niemand. */
export function mussWenden(bahnhof: string, von: string, nach: string): boolean {
  // Must come before the comparison of von and nach: at a junction even going back to the same
  // neighbour gives false.
  if (istAbzweig(bahnhof)) return false;
  return von === nach || !!wendeRegeln().get(bahnhof)?.get(von)?.has(nach);
}
