// Zeichnet die fertigen Netzdaten zum Anschauen: Karte mit Klassen, Höhenbilder bekannter Linien, Lage der Schadstellen.
// Aufruf: npx tsx werkzeuge/daten/bilder.ts ZIELORDNER
import { mkdirSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import type { Abschnitt, Lagepunkt } from "../../src/zug/daten/netzdaten.ts";
import { ladeTestdaten } from "../../src/zug/daten/spieldaten.testhilfe.ts";
import { spieldaten } from "../../src/zug/daten/spieldaten.ts";
import { klasseVon } from "../../src/zug/netz/linienklassen.ts";
import { findePfad } from "../../src/zug/netz/pfade.ts";

/**
 * Everything runs at the top level, in order: the target folder first, then the data, then the
 * pictures. A missing argument stops the run before anything is loaded or written.
 */
const ordner = process.argv[2];
if (!ordner) throw new Error("Zielordner fehlt");
mkdirSync(ordner, { recursive: true });
// The fields are taken out of spieldaten once, on the next line, so loading must have finished by
// then.
await ladeTestdaten();
const { abschnittsDaten, bahnhofsDaten, verlaufDaten, kartengrund } = spieldaten;

const FARBE = { haupt: "#222", neben: "#2a7", lokal: "#c60" } as const;

function karte(name: string, west: number, sued: number, ost: number, nord: number, breite: number): void {
  // Pixels per degree of longitude. The map "netz" gets 2000 / 17.5, about 114, and "schweiz" 1800
  // / 4.8 = 375.
  const k = breite / (ost - west);
  const x = (l: number) => ((l - west) * k).toFixed(1);
  // Latitude counts from the northern edge because y grows downwards in SVG. The factor 1.6
  // stretches a degree of latitude against one of longitude, which fits about 51° north (1 / cos
  // 51.3°). The picture height below must use the same factor, or the map is cut off or leaves a
  // blank strip.
  const y = (b: number) => ((nord - b) * k * 1.6).toFixed(1);
  const weg = (punkte: readonly Lagepunkt[]) => punkte.map((p) => `${x(p[0])},${y(p[1])}`).join(" ");
  const drin = (p: Lagepunkt) => p[0] > west && p[0] < ost && p[1] > sued && p[1] < nord;
  // Array order is drawing order: later entries cover earlier ones, so land and water must come
  // before tracks, and station names last.
  const teile = [
    `<rect width="100%" height="100%" fill="#f4efe2"/>`,
    ...kartengrund.meer.map(
      (ringe) => `<path fill-rule="evenodd" fill="#bcd4e0" d="${ringe.map((r) => `M${weg(r)}Z`).join("")}"/>`,
    ),
    ...kartengrund.laender.map((r) => `<polygon points="${weg(r)}" fill="none" stroke="#b9a" stroke-width=".7"/>`),
    ...kartengrund.grenzen.map((r) => `<polyline points="${weg(r)}" fill="none" stroke="#c33" stroke-width="1.6"/>`),
    ...kartengrund.seen.map((s) => `<polygon points="${weg(s.ring)}" fill="#9cc4d8"/>`),
  ];
  for (const a of abschnittsDaten.abschnitte) {
    const punkte = verlaufDaten.abschnitte[`${a.von}|${a.nach}`]!;
    if (!punkte.some(drin)) continue;
    // The first match wins: a variant keeps its own colour even when electric, and the class
    // colour shows only on sections that are neither.
    const farbe = a.variante ? "#d0f" : a.elektrisch ? "#06f" : FARBE[klasseVon(a)];
    teile.push(`<polyline points="${weg(punkte)}" fill="none" stroke="${farbe}" stroke-width="1"/>`);
    for (const h of a.hindernisse ?? []) {
      if (h.art === "spitzkehre") continue;
      // The place is estimated by the share of points, not by distance along the line: with 10
      // points and an obstacle at 500 of 2000 m, floor(10 * 500 / 2000) = 2 picks the third point.
      const p = punkte[Math.floor((punkte.length * h.von_m) / a.laenge_m)] ?? punkte[0]!;
      const f = h.gesperrt ? "#f00" : h.art === "schneeverwehung" ? "#79f" : "#fa0";
      teile.push(`<circle cx="${x(p[0])}" cy="${y(p[1])}" r="${h.gesperrt ? 4 : 2}" fill="${f}"/>`);
    }
  }
  for (const [key, o] of Object.entries(bahnhofsDaten.bahnhoefe)) {
    // Medium stations are named only above 150 pixels per degree: "netz" with 114 leaves them out,
    // "schweiz" and "ruhr" show them.
    const gross = o.art === "gross" || (k > 150 && o.art === "mittel");
    if (!o.lage || !gross || !drin([o.lage.laenge, o.lage.breite])) continue;
    teile.push(
      `<text x="${x(o.lage.laenge)}" y="${y(o.lage.breite)}" font-size="9" fill="#00f">${o.name ?? key}</text>`,
    );
  }
  const hoehe = ((nord - sued) * k * 1.6).toFixed(0);
  writeFileSync(
    join(ordner!, `${name}.svg`),
    `<svg xmlns="http://www.w3.org/2000/svg" width="${breite}" height="${hoehe}" font-family="sans-serif">${teile.join("\n")}</svg>`,
  );
}

const LINIEN: readonly (readonly string[])[] = [
  ["Luzern", "Chiasso"],
  ["Basel SBB", "Luzern"],
  ["Offenburg", "Konstanz"],
  ["Freiburg im Breisgau", "Donaueschingen"],
  ["Neuchâtel", "La Chaux-de-Fonds"],
  ["Luzern", "Interlaken Ost"],
  ["Bamberg", "Hof"],
  ["Neudietendorf", "Meiningen"],
  ["Stuttgart", "Ulm"],
  ["Düsseldorf", "Elberfeld"],
  ["Berlin Anhalter Bahnhof", "Leipzig Dresdner Bahnhof"],
  ["Bern", "Luzern"],
  ["Zürich HB", "Chur"],
  ["Lausanne", "Brig"],
];

function hoehenbild(): void {
  const b = 1500;
  const h = 190;
  const bilder = LINIEN.map(([von, nach], n) => {
    const pfad = findePfad(von!, nach!);
    if (!pfad) return `<text x="10" y="${n * h + 30}">kein Weg ${von} – ${nach}</text>`;
    let m = 0;
    // Only the starting height is looked up. Later heights come from adding up the gradients, so
    // the labels show what the profile yields, not the stored station heights.
    let z = bahnhofsDaten.bahnhoefe[von!]!.hoehe_m!;
    const punkte: [number, number][] = [[0, z]];
    const orte: [number, number, string][] = [[0, z, von!]];
    let steilste = 0;
    for (const { kante, rueckwaerts } of pfad.weg) {
      // Travelled backwards, the pieces come in reverse order and each gradient changes sign: 500
      // m at 20 ‰ climbs 10 m one way and drops 10 m the other. toReversed copies, so the edge's
      // own list stays as it is.
      const stuecke = rueckwaerts ? kante.steigungen!.toReversed() : kante.steigungen!;
      for (const s of stuecke) {
        const lang = s.bis_m - s.von_m;
        steilste = Math.max(steilste, Math.abs(s.promille));
        m += lang;
        z += ((rueckwaerts ? -s.promille : s.promille) * lang) / 1000;
        punkte.push([m, z]);
      }
      orte.push([m, z, rueckwaerts ? kante.von : kante.nach]);
    }
    const tief = Math.min(...punkte.map((p) => p[1]));
    // At least 150 m of height fill a strip. This keeps flat lines looking flat and the divisor in
    // hochkant above zero.
    const hoch = Math.max(...punkte.map((p) => p[1]), tief + 150);
    const quer = (v: number) => ((v / m) * (b - 60) + 30).toFixed(1);
    // In its strip of 190 pixels, the lowest point lies at 170 and the highest at 50; the room
    // above holds the title and the slanted names.
    const hochkant = (v: number) => (n * h + h - 20 - ((v - tief) / (hoch - tief)) * (h - 70)).toFixed(1);
    // With more than 60 stops, every second label stays empty so that the names don't overlap.
    const text = orte.map(
      ([om, oz, name], i) =>
        `<text font-size="7" transform="translate(${quer(om)},${Number(hochkant(oz)) - 4}) rotate(-60)">${i % (orte.length > 60 ? 2 : 1) ? "" : `${name} ${Math.round(oz)}`}</text>`,
    );
    return `<text x="30" y="${n * h + 12}" font-size="12" font-weight="bold">${von} – ${nach}: ${(m / 1000).toFixed(1)} km, steilstes ${steilste.toFixed(1)} ‰</text><polyline fill="none" stroke="#a00" stroke-width="1.3" points="${punkte.map((p) => `${quer(p[0])},${hochkant(p[1])}`).join(" ")}"/>${text.join("")}`;
  });
  writeFileSync(
    join(ordner!, "hoehen.svg"),
    `<svg xmlns="http://www.w3.org/2000/svg" width="${b}" height="${LINIEN.length * h}" font-family="sans-serif" style="background:#fff">${bilder.join("\n")}</svg>`,
  );
}

function kilometerJe(feld: (a: Abschnitt) => string): Record<string, number> {
  const km: Record<string, number> = {};
  for (const a of abschnittsDaten.abschnitte) km[feld(a)] = (km[feld(a)] ?? 0) + a.laenge_m / 1000;
  return km;
}

karte("netz", 5.5, 45, 23, 56, 2000);
karte("schweiz", 5.8, 45.4, 10.6, 48.3, 1800);
karte("ruhr", 6, 50.6, 8.3, 52.2, 1600);
hoehenbild();
console.log("km je Klasse", kilometerJe(klasseVon));
