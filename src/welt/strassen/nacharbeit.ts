// Was aus einem geplanten Zug eine Straße macht: weg vom Ufer, Brücken über das Wasser, keine Kehren in der Ebene.
import type { Gegend } from "../gegend/gegend.ts";
import type { Punkt } from "../gegend/projektion.ts";
import { istWasser } from "../land/landklassen.ts";
import { landwaerts } from "../land/seeufer.ts";
import { ACHTEL } from "../zellen.ts";
import type { Flussindex } from "./flussindex.ts";
import { bleibeNebenDemGleis } from "./gleisabstand.ts";
import type { Planvorgabe } from "./planvorgabe.ts";
import { abstandZwischen, verdichte } from "./polylinie.ts";
import { istUebergangspunkt, rechtwinkligQueren } from "./querung.ts";
import { STRASSENBREITE_M, type Strassenzug } from "./strassenzug.ts";

const UFERWEG_AB_M = 35;
const UFERWEG_ABSTAND_M = 12;
/** Liegt eine Straße nicht weiter im See, folgt sie nur ungenau seinem Ufer. */
const SEEUFER_IRRT_M = 40;
const BRUECKE_BIS_M = { haupt: 400, sonst: 120 };
const KEHRE_AB = Math.cos((110 * Math.PI) / 180);
const KEHRE_LOHNT_AB = 0.08;
const UEBERGAENGE_ABSTAND_M = 200;
const SPERRE_PROBE_M = 10;
const ANLAUF_PROBE_M = 25;

export function rueckeVomUfer(gegend: Gegend, { p }: Strassenzug): void {
  for (const punkt of p.slice(1, -1)) {
    for (let mal = 0; mal < 3 && !istUebergangspunkt(punkt) && !istWasser(gegend, ...punkt); mal++) {
      let [wx, wz] = [0, 0];
      for (const [dx, dz] of ACHTEL) {
        if (!istWasser(gegend, punkt[0] + 16 * dx, punkt[1] + 16 * dz)) continue;
        wx += dx;
        wz += dz;
      }
      const laenge = Math.hypot(wx, wz);
      if (laenge < 1e-6) break;
      punkt[0] -= (7 * wx) / laenge;
      punkt[1] -= (7 * wz) / laenge;
    }
  }
}

/** So weit liegt der Punkt im See, an Land 0. */
const imSeeM = (gegend: Gegend, x: number, z: number) => Math.max(0, -(gegend.uferBei(x, z)?.abstand ?? 0));

function schiebeAnsSeeufer(gegend: Gegend, punkt: Punkt): void {
  for (let mal = 0; mal < 3; mal++) {
    const weit = imSeeM(gegend, ...punkt);
    if (weit === 0) return;
    const [dx, dz] = landwaerts(gegend, ...punkt);
    punkt[0] += dx * (weit + UFERWEG_ABSTAND_M);
    punkt[1] += dz * (weit + UFERWEG_ABSTAND_M);
  }
}

function schiebeAnsUfer(gegend: Gegend, fluesse: Flussindex, punkt: Punkt): void {
  schiebeAnsSeeufer(gegend, punkt);
  const fluss = fluesse.suche(...punkt, UFERWEG_ABSTAND_M);
  if (!fluss) return;
  const mass = (fluss.halb + UFERWEG_ABSTAND_M) / (fluss.d || 1);
  punkt[0] = fluss.fuss[0] + (punkt[0] - fluss.fuss[0]) * mass;
  punkt[1] = fluss.fuss[1] + (punkt[1] - fluss.fuss[1]) * mass;
}

/** Breite Flüsse füllen ihre Zellen; von einem See zählt, was nicht am Ufer liegt. */
function imOffenenWasser(gegend: Gegend, x: number, z: number): boolean {
  const weit = imSeeM(gegend, x, z);
  return weit > 0 ? weit > SEEUFER_IRRT_M : istWasser(gegend, x, z);
}

const laengeVon = (punkte: readonly Punkt[]) =>
  punkte.reduce((summe, punkt, k) => (k ? summe + abstandZwischen(punkte[k - 1], punkt) : 0), 0);

/** Die trockenen Teile eines Zuges und die Brücken dazwischen, der Reihe nach. */
export function teileAmWasser(gegend: Gegend, fluesse: Flussindex, zug: Strassenzug): Strassenzug[] {
  const teile: Strassenzug[] = [];
  const spannweite = zug.b >= STRASSENBREITE_M.haupt ? BRUECKE_BIS_M.haupt : BRUECKE_BIS_M.sonst;
  let trocken: Punkt[] = [];
  let nass: Punkt[] = [];
  const schliesse = (o: Strassenzug["o"]) => {
    if (trocken.length >= 2) teile.push(merkeFeste({ ...zug, p: trocken, o }));
    trocken = [];
  };
  for (const punkt of zug.p) {
    if (istWasser(gegend, ...punkt) || fluesse.suche(...punkt, 3)) {
      nass.push(punkt);
      continue;
    }
    if (nass.length > 0) {
      const ufer = trocken.at(-1);
      const nurUfer = !nass.some((p) => imOffenenWasser(gegend, ...p));
      if (nurUfer && laengeVon(ufer ? [ufer, ...nass] : nass) > UFERWEG_AB_M && !quert(gegend, fluesse, nass)) {
        for (const p of nass) if (!istUebergangspunkt(p)) schiebeAnsUfer(gegend, fluesse, p);
        trocken.push(...nass);
      } else if (ufer && abstandZwischen(ufer, punkt) < spannweite) {
        schliesse(zug.o);
        teile.push({ b: zug.b, belag: zug.belag, p: [ufer, punkt], br: true, o: [0, 0] });
      } else schliesse([zug.o[0], 1]);
      nass = [];
    }
    trocken.push(punkt);
  }
  schliesse(zug.o);
  return teile;
}

/** Wer am anderen Ufer herauskommt, braucht eine Brücke, auch wenn der Fluss keine ganze Zelle füllt. */
function quert(gegend: Gegend, fluesse: Flussindex, nass: readonly Punkt[]): boolean {
  const [a, b] = [nass[0], nass[nass.length - 1]].map((punkt): Punkt => {
    if (imSeeM(gegend, ...punkt) > 0) return landwaerts(gegend, ...punkt);
    const fuss = fluesse.suche(...punkt, UFERWEG_ABSTAND_M)?.fuss ?? punkt;
    return [punkt[0] - fuss[0], punkt[1] - fuss[1]];
  });
  return a[0] * b[0] + a[1] * b[1] < 0;
}

function istUnnoetigeKehre(gegend: Gegend, vor: Punkt, hier: Punkt, nach: Punkt): boolean {
  const gleich = (hier[0] - vor[0]) * (nach[0] - hier[0]) + (hier[1] - vor[1]) * (nach[1] - hier[1]);
  if (gleich >= 0 || gleich > KEHRE_AB * abstandZwischen(vor, hier) * abstandZwischen(hier, nach)) return false;
  const sehne = abstandZwischen(vor, nach);
  return !(sehne > 1 && Math.abs(gegend.hoehe(...nach) - gegend.hoehe(...vor)) / sehne > KEHRE_LOHNT_AB);
}

export function entferneKehren(gegend: Gegend, { p }: Strassenzug): void {
  for (let mal = 0; mal < 50; mal++) {
    const kehre = p.findIndex(
      (hier, k) =>
        k > 0 && k < p.length - 1 && !istUebergangspunkt(hier) && istUnnoetigeKehre(gegend, p[k - 1], hier, p[k + 1]),
    );
    if (kehre < 0) return;
    p.splice(kehre, 1);
  }
}

/** Auch was erst durch die Nacharbeit über ein Gleis geriet, quert im rechten Winkel. */
export function quereNachtraeglich(
  gegend: Gegend,
  zug: Strassenzug,
  { schnitt, gleise, gleisprobe }: Pick<Planvorgabe, "schnitt" | "gleise" | "gleisprobe">,
): void {
  const bekannt = zug.p.filter(istUebergangspunkt);
  const gequert = rechtwinkligQueren(zug.p, (x0, z0, x1, z1) => {
    const kreuzung = schnitt(x0, z0, x1, z1);
    const zuNah = kreuzung && bekannt.some((p) => abstandZwischen(p, [kreuzung.x, kreuzung.z]) < UEBERGAENGE_ABSTAND_M);
    return zuNah ? null : kreuzung;
  });
  // Der neue Anlauf schneidet leicht eine Bucht ab.
  zug.p = verdichte(gequert, ANLAUF_PROBE_M);
  for (const punkt of zug.p) if (!istUebergangspunkt(punkt)) schiebeAnsSeeufer(gegend, punkt);
  zug.p = bleibeNebenDemGleis(zug.p, gleise, gleisprobe);
  merkeFeste(zug);
}

function merkeFeste(zug: Strassenzug): Strassenzug {
  const feste = zug.p.flatMap((punkt, k) => (istUebergangspunkt(punkt) ? [k] : []));
  if (feste.length > 0) zug.f = feste;
  else delete zug.f;
  return zug;
}

/** Was zwischen den versperrten Punkten eines Zuges bleibt; `o` gilt für jedes neue Ende. */
function teileWo(zug: Strassenzug, p: readonly Punkt[], versperrt: (k: number) => boolean, o: 0 | 1): Strassenzug[] {
  const frei = p.map((_, k) => !versperrt(k));
  if (!frei.includes(false)) return [zug];
  // Eine halbe Brücke führte ins Wasser.
  if (zug.br) return [];
  const teile: Punkt[][] = [[]];
  for (const [k, punkt] of p.entries()) {
    if (frei[k]) teile[teile.length - 1].push(punkt);
    else teile.push([]);
  }
  const { b, belag, o: alt } = zug;
  return teile
    .map((teil, k) => merkeFeste({ b, belag, p: teil, o: [k === 0 ? alt[0] : o, k === teile.length - 1 ? alt[1] : o] }))
    .filter(({ p: teil }) => teil.length >= 2);
}

/** Wer keinen Weg um den Bahnsteig fand, endet vor ihm und geht dahinter weiter. */
export function teileAmBahnsteig(zug: Strassenzug, amBahnsteig: (x: number, z: number) => boolean): Strassenzug[] {
  const punkte = verdichte(zug.p, SPERRE_PROBE_M);
  return teileWo(zug, punkte, (k) => amBahnsteig(...punkte[k]), 0);
}

/** Wer an keiner Stelle über das Gleis kam, läuft vor ihm aus. */
export function teileAmGleis(zug: Strassenzug, versperrt: NonNullable<Planvorgabe["versperrt"]>): Strassenzug[] {
  const punkte = verdichte(zug.p, SPERRE_PROBE_M);
  const imWeg = (k: number) => {
    const [[ax, az], [bx, bz]] = [punkte[Math.max(0, k - 1)], punkte[Math.min(punkte.length - 1, k + 1)]];
    return versperrt(punkte[k], bx - ax, bz - az);
  };
  return teileWo(zug, punkte, imWeg, 1);
}
