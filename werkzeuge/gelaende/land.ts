// Passt den gewachsenen Boden an das an, was genauer bekannt ist als er: Gleise liegen auf ihm, Flüsse fallen stetig,
// Seen laufen nicht aus.
import { GROBE_RINNEN, rinnen } from "../../src/welt/gegend/gelaendeform.ts";
import { glatt } from "../../src/welt/glatt.ts";
import { Anpassung } from "./anpassung.ts";
import { type Boden, ZEILE } from "./boden.ts";
import type { Uferkarte } from "./gewaesser.ts";
import type { Gleiszug } from "./gleise.ts";
import { BRUECKE, FREI, type Gleisraster, TUNNEL } from "./gleisraster.ts";
import type { Kachelnummer } from "./kachelwahl.ts";
import { LAUFPUNKT_M, type Lauf } from "./laeufe.ts";
import { querZu } from "./linienzug.ts";

const UNTER_PLANUM_M = 0.4;
/** So hohe Dämme und so tiefe Einschnitte baut die Bahn selbst. */
const BAHNKOERPER_M = 3;
const UEBERDECKUNG_M = 13;
const UNTER_GLEIS_M = 3.5;
const UFER_UEBER_WASSER_M = 0.8;
/** Breitere Flüsse ebnen ihr Bett auch an beiden Ufern. */
const STROM_AB_M = 70;
const MUENDUNG_M = 300;
const TIEFLANDSTROM_M = 130;
const STROMGEFAELLE = 0.0002;
const GROBES_TAL_M = 1300;
const SEEUFER_M = 300;

/** Fallende Folge, die den Werten am nächsten kommt: Nachbarn, die steigen würden, bekommen ihr Mittel. */
export function faellt(werte: ArrayLike<number>): Float32Array {
  const mittel: number[] = [];
  const zahl: number[] = [];
  for (let i = 0; i < werte.length; i++) {
    mittel.push(werte[i]);
    zahl.push(1);
    while (mittel.length > 1 && mittel[mittel.length - 1] > mittel[mittel.length - 2]) {
      const m = mittel.pop()!;
      const n = zahl.pop()!;
      const k = mittel.length - 1;
      mittel[k] = (mittel[k] * zahl[k] + m * n) / (zahl[k] + n);
      zahl[k] += n;
    }
  }
  const neu = new Float32Array(werte.length);
  let i = 0;
  mittel.forEach((m, k) => {
    neu.fill(m, i, i + zahl[k]);
    i += zahl[k];
  });
  return neu;
}

/** Wo nur das grobe Gitter gilt, bekommen die Hänge erdachte Rippen; am Rand der feinen Höhen setzen sie langsam ein. */
function rippeGrobeHaenge(boden: Boden, [i, j]: Kachelnummer): void {
  const kachel = boden.kachel(i, j);
  const d = 200;
  for (let c = 0; c < kachel.werte.length; c++) {
    const [x, z] = [kachel.zellenX(c), kachel.zellenZ(c)];
    if (kachel.werte[c] < 150 || boden.istFein(x, z)) continue;
    const gx = (boden.roh(x + d, z) - boden.roh(x - d, z)) / (2 * d);
    const gz = (boden.roh(x, z + d) - boden.roh(x, z - d)) / (2 * d);
    kachel.werte[c] += rinnen(x, z, gx, gz, GROBE_RINNEN) * boden.grobheit(x, z) * glatt(150, 250, kachel.werte[c]);
  }
}

const ueberschuss = (wert: number, darf: number) => wert - Math.min(darf, Math.max(-darf, wert));

/** Weite Züge nur dort, wo auch neben dem Gleis kein Boden seine Höhe hat: Am Hang irrt eher die Lage. */
function ziehGrob(boden: Boden, zuege: readonly Gleiszug[], weite: number, darf: number): void {
  const anpassung = new Anpassung(weite);
  const jeder = Math.round(weite / 100);
  for (const { x, z, h, art } of zuege) {
    for (let k = 0; k < x.length; k += jeder) {
      if (art[k] !== FREI) continue;
      const ringsum = [0, 1, 2, 3, 4, 5].map((n) =>
        boden.hoehe(x[k] + 110 * Math.cos(n * 1.05), z[k] + 110 * Math.sin(n * 1.05)),
      );
      const naechster = Math.min(Math.max(...ringsum), Math.max(Math.min(...ringsum), h[k]));
      anpassung.lege(x[k], z[k], ueberschuss(h[k] - naechster, darf));
    }
  }
  anpassung.forme(boden);
}

function legeGleise(anpassung: Anpassung, boden: Boden, zuege: readonly Gleiszug[]): void {
  for (const { x, z, h, art, tief } of zuege) {
    for (let k = 0; k < x.length; k += 2) {
      const ueber = h[k] - UNTER_PLANUM_M - boden.hoehe(x[k], z[k]);
      // Über dem Tunnel muss Berg stehen, unter der Brücke Luft; wie viel mehr, entscheidet das Land.
      if (art[k] === TUNNEL)
        anpassung.lege(x[k], z[k], Math.max(0, ueber + UEBERDECKUNG_M + Math.min(25, tief[k] * 0.15)));
      else if (art[k] === BRUECKE) anpassung.lege(x[k], z[k], Math.min(0, ueber - tief[k]), 0.5);
      else anpassung.lege(x[k], z[k], ueberschuss(ueber, BAHNKOERPER_M));
    }
  }
}

/** Der Spiegel eines Laufs: der Boden unter ihm, nie über einem Gleis an seinem Ufer und nie steigend. */
function spiegelVon({ p, b }: Lauf, boden: Boden, gleise: Gleisraster<Gleiszug>, ufer: Uferkarte): Float32Array {
  const deckel = p.map(([x, z], i) => {
    let hoechstens = Infinity;
    gleise.ringsum(x, z, b[i] / 2 + 70, ({ art, h }, k) => {
      if (art[k] !== TUNNEL) hoechstens = Math.min(hoechstens, h[k] - UNTER_GLEIS_M);
    });
    return hoechstens;
  });
  const muendung = ufer.bei(...p[p.length - 1]);
  const see = muendung && muendung.abstand < MUENDUNG_M ? muendung.see.spiegel : undefined;
  const gemessen = p.map(([x, z], i) => {
    // Das grobe Gitter füllt auch ein Stromtal auf; vor der Mündung weiß das Gefälle es besser.
    const traege = see !== undefined && b[i] > TIEFLANDSTROM_M && !boden.istFein(x, z);
    const ueberSee = traege ? see + (p.length - 1 - i) * LAUFPUNKT_M * STROMGEFAELLE : Infinity;
    return Math.min(deckel[i], ueberSee, boden.hoehe(x, z) - UFER_UEBER_WASSER_M);
  });
  return faellt(gemessen).map((h) => Math.max(see ?? -Infinity, h));
}

function legeBett(anpassung: Anpassung, boden: Boden, { p, b }: Lauf, spiegel: Float32Array): void {
  for (const [i, [x, z]] of p.entries()) {
    const [qx, qz] = querZu(p, i, 2);
    const seiten = b[i] < STROM_AB_M ? 0 : Math.ceil(b[i] / 160);
    for (let n = -seiten; n <= seiten; n++) {
      const quer = n && (0.4 * b[i] * n) / seiten;
      const [px, pz] = [x + qx * quer, z + qz * quer];
      anpassung.lege(px, pz, spiegel[i] + UFER_UEBER_WASSER_M - boden.hoehe(px, pz));
    }
  }
}

/** Im groben Gitter bekommt ein Fluss, der tief unter dem Boden liegt, ein Tal statt eines Grabens. */
function weiteTaeler(
  boden: Boden,
  laeufe: readonly Lauf[],
  spiegel: readonly Float32Array[],
  zuege: readonly Gleiszug[],
): void {
  const anpassung = new Anpassung(GROBES_TAL_M);
  for (const [nummer, { p }] of laeufe.entries()) {
    for (let i = 0; i < p.length; i += 4) {
      const grob = boden.grobheit(...p[i]);
      if (grob > 0)
        anpassung.lege(...p[i], grob * ueberschuss(spiegel[nummer][i] - boden.hoehe(...p[i]), BAHNKOERPER_M));
    }
  }
  for (const { x, z } of zuege)
    for (let k = 0; k < x.length; k += 10) if (!boden.istFein(x[k], z[k])) anpassung.lege(x[k], z[k], 0, 4);
  anpassung.forme(boden);
}

/** Im See liegt das Land glatt knapp unter dem Spiegel, am Ufer nirgends darunter. */
function ebneSeen(boden: Boden, ufer: Uferkarte, [i, j]: Kachelnummer): void {
  const { x0, z0, schritt, werte } = boden.kachel(i, j);
  for (let c = 0; c < werte.length; c++) {
    const [x, z] = [x0 + (c % ZEILE) * schritt, z0 + Math.floor(c / ZEILE) * schritt];
    const wasser = ufer.bei(x, z);
    if (!wasser) continue;
    const { abstand, see } = wasser;
    if (abstand < 0) werte[c] = see.spiegel;
    else if (abstand < SEEUFER_M) werte[c] = Math.max(werte[c], see.spiegel + 1.2 - Math.max(0, abstand - 150) * 0.1);
    // Das grobe Gitter kennt am Ufer nur den Berg dahinter.
    if (abstand >= 0 && werte[c] > see.spiegel + 2)
      werte[c] -= (werte[c] - see.spiegel - 2) * (1 - glatt(-150, 590, abstand)) * boden.grobheit(x, z);
  }
}

interface Landauftrag {
  boden: Boden;
  kacheln: readonly Kachelnummer[];
  ufer: Uferkarte;
  laeufe: readonly Lauf[];
  gleise: Gleisraster<Gleiszug>;
}

/** Ändert die Kacheln des Bodens. */
export function formeLand({ boden, kacheln, ufer, laeufe, gleise }: Landauftrag): void {
  for (const kachel of kacheln) rippeGrobeHaenge(boden, kachel);
  ziehGrob(boden, gleise.zuege, 2200, 14);
  for (const kachel of kacheln) ebneSeen(boden, ufer, kachel);
  ziehGrob(boden, gleise.zuege, 700, 4);
  const zumGleis = new Anpassung(260);
  legeGleise(zumGleis, boden, gleise.zuege);
  zumGleis.forme(boden);
  const spiegel = laeufe.map((lauf) => spiegelVon(lauf, boden, gleise, ufer));
  weiteTaeler(boden, laeufe, spiegel, gleise.zuege);
  for (const weite of [240, 150, 130]) {
    const anpassung = new Anpassung(weite);
    legeGleise(anpassung, boden, gleise.zuege);
    for (const [nummer, lauf] of laeufe.entries()) legeBett(anpassung, boden, lauf, spiegel[nummer]);
    anpassung.forme(boden);
  }
}
