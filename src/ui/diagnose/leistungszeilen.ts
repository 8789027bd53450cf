// Die Texte der Leistungsanzeige, Block für Block.

import { satzAus } from "../../stand/format/lesehilfen.ts";
import { istZahl } from "../../zug/grund/zahlen.ts";
import { WETTERNAMEN } from "../../zug/welt3dNachrichten.ts";
import {
  aufsteigend,
  bildBudget,
  istVerpasst,
  mittel,
  mittelJeTeil,
  perzentil,
  schirmTakt,
} from "./leistungsbericht.ts";
import type { Bildprobe, Bildziel, Fadenprobe, Welt3dStand } from "./leistungsdaten.ts";

/**
 * Facts about the device for the last column. Values that may be undefined are shown as a question
 * mark, except heapMB, whose entry is left out.
 */
interface Geraetelage {
  ua: string;
  handy: boolean;
  kerne: number | undefined;
  speicherGb: number | undefined;
  breite: number;
  hoehe: number;
  dpr: number;
  heapMB: number | undefined;
}

/**
 * Everything the texts are made from. The functions below read no clock and no recording
 * themselves, so the same input gives the same lines.
 */
interface Zeilengrund {
  jetztMs: number;
  bilder: readonly Bildprobe[];
  bildziel: Bildziel;
  welt3d: Welt3dStand | null;
  faden: Fadenprobe | undefined;
  /** Zuwachs der Zähler je Sekunde */
  raten: Readonly<Record<string, number>>;
  geraet: Geraetelage;
}

const FENSTER_MS = 2000;
const SCHLIMMSTES_MS = 30_000;
/**
 * Just above two ticks of a 60 Hz screen, 33.3 ms; shorter images are not worth naming as the
 * worst one.
 */
const SCHLIMM_AB_MS = 34;
const NORMALE_RATE = 60;
const KARTE_ZEICHEN = 44;

/**
 * A part without an entry here appears under its own key, so a new part needs no change to be
 * visible.
 */
const TEILNAMEN: Readonly<Record<string, string>> = {
  streifen: "Streifen",
  backen: "Backen",
  landschaft: "Landschaft",
  zeichnen: "Zeichnen",
  szene: "Szene",
  effekte: "Effekte",
  aufbau: "Aufbau",
  zug: "Zug",
  anzeige: "Anzeige",
  kamera: "Kamera",
  fremd: "Fremdzug",
  raeder: "Räder",
  wetter: "Wetter",
  klang: "Klang",
  schranken: "Schranken",
  grund: "Grund",
  bauten: "Bauten",
  umstieg: "Umstieg",
  wartende: "Wartende",
  bilder: "Bilder malen",
  richtung: "Richtung",
  kacheln: "Kacheln",
  huegel: "Hügel",
  fern: "Fernbäume",
  hoch: "Hochladen",
  sonne: "Schatten",
};
/**
 * Each inner group becomes one line; the second value of a pair is the key looked up in mess.
 */
const SPITZEN: readonly (readonly [name: string, schluessel: string][])[] = [
  [
    ["Bau", "bau"],
    ["Netz", "netz"],
    ["Plan", "plan"],
  ],
  [
    ["Bündel", "buendel"],
    ["Hoch", "hoch"],
    ["Schatten", "sonne"],
  ],
];

const stellen = (n: number) => new Intl.NumberFormat("de-DE", { minimumFractionDigits: n, maximumFractionDigits: n });
const GANZ = stellen(0);
const ZEHNTEL = stellen(1);

/**
 * One decimal below 10, none from 10 on: 4.26 becomes "4,3" and 12.6 becomes "13".
 */
const zahl = (wert: number) => (Math.abs(wert) < 10 ? ZEHNTEL : GANZ).format(wert);

/**
 * Shortens large counts: 2,340,000 becomes "2,3 Mio." and 12,400 becomes "12k".
 */
function anzahl(wert: number): string {
  if (wert >= 1e6) return `${ZEHNTEL.format(wert / 1e6)} Mio.`;
  return wert >= 1000 ? `${GANZ.format(wert / 1000)}k` : GANZ.format(wert);
}

const teiltext = ([teil, ms]: [string, number]) => `${TEILNAMEN[teil] ?? teil} ${zahl(ms)}`;
const absteigend = (ab: Readonly<Record<string, number>>) => Object.entries(ab).sort((a, b) => b[1] - a[1]);

/**
 * The order of the checks matters. Edge also names Chrome, and Chrome also names Safari, so the
 * more specific name has to be tried first.
 */
function browsername(ua: string): string {
  const kennt = (muster: RegExp) => ua.match(muster)?.[1];
  const edge = kennt(/Edg\w*\/(\d+)/);
  if (edge) return `Edge ${edge}`;
  if (ua.includes("Firefox")) return "Firefox";
  const chrome = kennt(/Chrome\/(\d+)/);
  if (chrome) return `Chrome ${chrome}`;
  return ua.includes("Safari") ? "Safari" : "Browser";
}

/**
 * Peels off the wrapper and everything from the graphics interface on: "ANGLE (Karte X Direct3D11
 * vs_5_0 ps_5_0)" leaves "Karte X". An empty name becomes a question mark.
 */
export function kartenname(karte: string): string {
  const name = karte
    .replace(/^ANGLE \(/, "")
    .replace(/\s*Direct3D.*$/, "")
    .replace(/\s*\b[vp]s_\d.*$/, "")
    .replace(/,? or similar\)?$/, "");
  return name.slice(0, KARTE_ZEICHEN) || "?";
}

/** Das längste Bild der letzten halben Minute und womit die Seite davor beschäftigt war. */
function schlimmstesBild(bilder: readonly Bildprobe[], jetztMs: number): string[] {
  // 0 stands for nothing found. That is possible because the loop stops before index 0, whose
  // image has no predecessor to explain it.
  let ort = 0;
  // Runs from the newest image backwards and stops at the first one that is too old, which relies
  // on the list being ordered by time. Of two equally long images the newer one stays.
  for (let i = bilder.length - 1; i > 0 && bilder[i].t >= jetztMs - SCHLIMMSTES_MS; i--) {
    if (!bilder[i].weg && (ort === 0 || bilder[i].dt > bilder[ort].dt)) ort = i;
  }
  // Gives two lines like the normal case, so the block keeps its height when a bad image appears
  // or expires.
  if (ort === 0 || bilder[ort].dt < SCHLIMM_AB_MS) return ["schlimmstes (30 s): –", ""];
  const { t, dt } = bilder[ort];
  // The gap before an image contains the scripts of the one before it, so the breakdown comes from
  // ort - 1.
  const { js, ab } = bilder[ort - 1];
  // Parts under 1 ms are dropped, and of the rest the three largest are named.
  const teile = absteigend(ab)
    .filter(([, ms]) => ms >= 1)
    .slice(0, 3)
    .map(teiltext)
    .join(" · ");
  return [
    `schlimmstes ${zahl(dt)} ms (vor ${GANZ.format((jetztMs - t) / 1000)} s)`,
    `= Skripte ${zahl(js)}${teile && ` (${teile})`} + außen ${zahl(Math.max(0, dt - js))}`,
  ];
}

function fadenzeilen(faden: Fadenprobe | undefined): string[] {
  if (!faden) return ["Faden der Seite: misst …"];
  const { belegt, welt3d, bilder3d, spiel, klang, stand } = faden;
  // Turns ms per second into ms per image; a second without images gives 0 instead of a division
  // by zero.
  const jeBild = (ms: number) => zahl(bilder3d > 0 ? ms / bilder3d : 0);
  // Percent times 10 is ms per second. At 40 % load, 400 ms minus 200 for the 3D world, 50 game,
  // 10 sound and 20 state leaves 120, which is 2 ms per image at 60 images. The sources are
  // measured separately, so a negative rest is cut to 0.
  const rest = belegt === null ? "?" : jeBild(Math.max(0, belegt * 10 - welt3d - spiel - klang - stand));
  // The other side of the same sum: 60 % free is 600 ms per second, or 10 ms per image at 60.
  const frei = belegt === null ? "?" : jeBild((100 - belegt) * 10);
  return [
    `Faden der Seite belegt ${belegt === null ? "?" : `${zahl(belegt)} %`}`,
    `3D-Welt ${jeBild(welt3d)} · Spiel ${jeBild(spiel)} ms/Bild`,
    `Klang ${jeBild(klang)} · Stand an 3D ${jeBild(stand)} ms/Bild`,
    `Browser + Anzeige ${rest} ms/Bild · frei ${frei}`,
  ];
}

interface Bildwerte {
  /** Abstand zweier Bilder des Schirms */
  schirmMs: number;
  /** Luft bis zum nächsten Takt */
  reserveMs: number;
  /**
   * Number of images in the short window that took more than one and a half times the budget.
   */
  verpasst: number;
}

function weltbloecke(
  welt3d: Welt3dStand,
  { schirmMs, reserveMs, verpasst }: Bildwerte,
  raten: Zeilengrund["raten"],
  heapMB: number | undefined,
): string[][] {
  // The state is an untyped message, so each number is checked here and replaced by sonst if it is
  // missing or of another type.
  const w = (name: string, sonst = 0) => {
    const wert = welt3d[name];
    return istZahl(wert) ? wert : sonst;
  };
  const n = (name: string) => GANZ.format(w(name));
  const rate = (name: string) => zahl(raten[name] ?? 0);
  const anAus = (name: string) => (welt3d[name] ? "an" : "aus");
  // 0 or less means there is no time to show yet and becomes a dash.
  const sekunden = (ms: number) => (ms > 0 ? `${ZEHNTEL.format(ms / 1000)} s` : "–");
  const gpuZeit = () => {
    // The fallback -1 separates a missing value from a measured 0, which is still shown as a time.
    if (w("gpuMs", -1) >= 0) return `${zahl(w("gpuMs"))} ms/Bild · Spitze ${zahl(w("gpuMax"))}`;
    return welt3d.gpuGibt ? "misst …" : "Zeit gesperrt";
  };
  const gpuTeile = satzAus(welt3d.gpuTeile);
  const gpuTeil = (name: string) => zahl(istZahl(gpuTeile[name]) ? gpuTeile[name] : 0);
  const mess = satzAus(welt3d.mess);
  const spitze = ([name, schluessel]: [string, string]) =>
    `${name} ${zahl(istZahl(mess[schluessel]) ? mess[schluessel] : 0)}`;
  // Each inner list becomes one column. Conditional entries are spread from an empty list or
  // filtered out as false, so they leave no blank line behind.
  return [
    [
      `Schirm ${GANZ.format(1000 / schirmMs)} Hz (${ZEHNTEL.format(schirmMs)} ms) · Reserve ${zahl(reserveMs)} ms`,
      `verpasste Takte ${verpasst} (2 s)`,
      `GPU ${gpuZeit()}`,
      ...(istZahl(gpuTeile.szene) && gpuTeile.szene >= 0
        ? [
            `GPU je Teil: Zugschatten ${gpuTeil("zug")} · Hochladen ${gpuTeil("hoch")} · Sonne ${gpuTeil("sonne")} · Szene ${gpuTeil("szene")}`,
          ]
        : []),
      `Leinwand ${String(welt3d.leinwand ?? "?")} · ×${zahl(w("pixelRatio", 1))} (Auflösung ${GANZ.format(100 * w("aufloesung", 1))} %)`,
    ],
    [
      `${anzahl(w("aufrufe"))} Zeichenaufrufe/Bild · ${anzahl(w("dreiecke"))} Dreiecke`,
      `${anzahl(w("shader"))} Shader · ${anzahl(w("netze"))} Netze · ${anzahl(w("texturen"))} Texturen`,
      `Sonnenschatten ${anAus("sonnenschatten")} · ${rate("sonnenPaesse")} Neuzeichnungen/s`,
      `Lampenschatten ${anAus("lampenschatten")} · ${rate("lampenPaesse")} Neuzeichnungen/s`,
    ],
    [
      `Kacheln ${n("kacheln")} · Sicht ${GANZ.format(w("sichtM") / 1000)} km · Bildschärfe ${GANZ.format(100 * w("bildschaerfe", 1))} % · Stufe ${String(welt3d.stufe ?? "?")}${welt3d.voll ? "" : " · lädt"}`,
      `Kachelbau ${rate("kachelnGebaut")}/s · ${zahl(w("kachelMs"))} ms, max ${zahl(w("kachelMax"))} · ${n("worker")} Worker`,
      `in Arbeit ${n("imFlug")} · fertig wartet ${n("fertig")} · nachbauen ${n("nachbauen")}${welt3d.kachelLaeuft ? " · baut im Hauptfaden" : ""}`,
      `Grund ${n("bloecke")} Blöcke · ${n("stuecke")} Stücke · angefragt ${n("angefragtB")}/${n("angefragtS")} · Eingang ${n("grundEingang")} · Plan ${n("planSchlange")}`,
    ],
    [
      `${n("baeume")} Bäume aus ${n("baumbilder")} Bildern · ${n("texMb")} MB`,
      [
        `Netze ${n("geomMb")} MB`,
        w("heapMb", -1) >= 0 && `Skripte 3D ${n("heapMb")} MB`,
        heapMB !== undefined && `Spiel ${GANZ.format(heapMB)} MB`,
      ]
        .filter(Boolean)
        .join(" · "),
      `Dampf ${n("dampf")} · Funken ${n("funken")} · Kamine ${n("kamine")} · Mitspieler ${n("fremde")}${welt3d.fremdImBild ? " (im Bild)" : ""}`,
      `${WETTERNAMEN[w("wetter")] ?? "?"} · ${ZEHNTEL.format(w("stunde"))} Uhr · erstes Bild ${sekunden(w("erstesBildMs"))} · ganz geladen ${sekunden(w("geladenMs"))}`,
    ],
    [
      "Spitzen seit Laden (ms):",
      ...SPITZEN.map((gruppe) => gruppe.map(spitze).join(" · ")),
      [spitze(["Fern", "fern"]), istZahl(mess.wolken) && spitze(["Wolken", "wolken"])].filter(Boolean).join(" · "),
    ],
  ];
}

/**
 * From 8 GB on a plus is added, so 8 reads "8+ GB"; a missing or zero size gives "RAM ?".
 */
function geraetezeilen({ ua, handy, kerne, speicherGb, breite, hoehe, dpr }: Geraetelage, karte: string): string[] {
  const ram = speicherGb ? `${speicherGb}${speicherGb >= 8 ? "+" : ""} GB` : "RAM ?";
  return [
    `${browsername(ua)} · ${handy ? "Telefon" : "Rechner"}`,
    kartenname(karte),
    `${kerne ?? "?"} Kerne · ${ram}`,
    `Fenster ${breite}×${hoehe} · dpr ${dpr}`,
  ];
}

/** Jeder Block wird eine Spalte; null, solange keine Bilder da sind. */
export function baueBloecke(grund: Zeilengrund): string[][] | null {
  const { jetztMs, bilder: alle, bildziel, welt3d, faden, raten, geraet } = grund;
  const bilder = alle.filter(({ t, weg }) => t >= jetztMs - FENSTER_MS && !weg);
  // Ends before the averages are taken; with an empty list the rate further down would be 1000
  // divided by 0.
  if (bilder.length === 0) return null;
  const { zielRate, zielGrund, karte } = bildziel;
  const dts = aufsteigend(bilder.map(({ dt }) => dt));
  const jss = aufsteigend(bilder.map(({ js }) => js));
  // Without a target rate the stutter limits are based on 60 images per second, while the budget
  // for missed ticks follows the screen.
  const taktMs = zielRate > 0 ? 1000 / zielRate : 1000 / NORMALE_RATE;
  const ruckelMs = Math.round(2 * taktMs);
  // With a target of 60 the limits are 33 and 50 ms, as 1.5 times 33 stays below the floor of 50.
  // With a target of 30 they are 67 and 100.5 ms.
  const schwerMs = Math.max(50, 1.5 * ruckelMs);
  const ueber = (grenze: number) => dts.filter((dt) => dt > grenze).length;
  const laden = bilder.filter(({ k }) => k.laedt).length;
  const schirmMs = schirmTakt(bildziel);
  const budgetMs = bildBudget(bildziel);
  const verpasst = dts.filter(istVerpasst(budgetMs)).length;
  const aussen = mittel(bilder.map(({ dt, js }) => dt - js));
  const teile = absteigend(mittelJeTeil(bilder)).map(teiltext);
  // A range past the end of the list gives a dash, so the script block has four lines however few
  // parts there are.
  const teilzeile = (von: number, bis: number) => teile.slice(von, bis).join(" · ") || "–";

  // The worst image is searched in alle, not in bilder: it looks back 30 seconds instead of 2 and
  // needs the direct predecessor even if that one does not count.
  const bildblock = [
    `${welt3d ? "3D · " : ""}${zahl(1000 / mittel(dts))} Bilder/s · Ziel ${zielRate || "jedes"}${zielGrund && ` (${zielGrund})`}`,
    `längstes ${zahl(dts.at(-1) ?? 0)} ms · 95 % < ${zahl(perzentil(dts, 0.95))}`,
    `Ruckler >${ruckelMs} ms: ${ueber(ruckelMs)} · >${zahl(schwerMs)}: ${ueber(schwerMs)} (2 s)`,
    `außerhalb der Skripte ${zahl(aussen)} ms/Bild${zielRate > 0 && zielRate < NORMALE_RATE ? ` (Takt ${zahl(taktMs)} ms)` : ""}`,
    ...schlimmstesBild(alle, jetztMs),
  ];
  // Put in front of the other lines, because the values below then partly describe the loading
  // screen.
  if (laden > 0) {
    const prozent = GANZ.format((100 * laden) / bilder.length);
    bildblock.unshift(`LADESCHIRM ${prozent} % der Bilder - die Szene ist nicht zu sehen`);
  }
  const skriptblock = [
    `Skripte ${zahl(mittel(jss))} ms/Bild · höchstens ${zahl(jss.at(-1) ?? 0)}`,
    teilzeile(0, 2),
    teilzeile(2, 4),
    teilzeile(4, 7),
  ];
  // The reserve is what the slower images leave of the budget: 16.7 ms minus 12 ms of scripts at
  // the 95 % mark gives 4.7. It turns negative when scripts alone exceed the budget.
  const werte = { schirmMs, reserveMs: budgetMs - perzentil(jss, 0.95), verpasst };
  // Without a recent state from the 3D side a single short block replaces its columns, and the
  // thread lines are left out too.
  const weltteil = welt3d
    ? [...weltbloecke(welt3d, werte, raten, geraet.heapMB), fadenzeilen(faden)]
    : [
        [
          `Schirm ${GANZ.format(1000 / schirmMs)} Hz (${ZEHNTEL.format(schirmMs)} ms)`,
          `verpasste Takte ${verpasst} (2 s)`,
          "Die 3D-Welt schickt gerade keine Werte",
        ],
      ];
  return [bildblock, skriptblock, ...weltteil, geraetezeilen(geraet, karte)];
}
