// Die gerechneten Flüsse irren in weiten Tälern um einige hundert Meter und geraten dabei über das Gleis. Keine Bahn
// baute zwei Strombrücken, um eine solche Bucht abzuschneiden: Wo keine Liste sie kennt, bleibt die Linie am Ufer.
import type { Punkt } from "../../../src/welt/gegend/projektion.ts";
import { glatt } from "../../../src/welt/glatt.ts";
import type { Lagepunkt } from "../../../src/zug/daten/netzdaten.ts";
import { zuLage, zuLonLat } from "../../gelaende/boden.ts";
import type { Lauf } from "../../gelaende/laeufe.ts";
import { querZu } from "../../gelaende/linienzug.ts";
import { abstandM, teile } from "../erdmass.ts";
import type { Faktenstrecke } from "../fakten.ts";
import { abMeter, bisMeter, setzeVerlauf, verlaufAb } from "../gabeln.ts";
import tafel from "../tafeln/nachfuehrung.json";
import { type Linien, streckeZwischen } from "./linien.ts";

const SCHRITT_M = 50;
const UFER_M = 35;
const SUCHWEITE_M = 900;
/** Halbmesser, mit dem die Linie ausschwenkt, und der kürzeste Anlauf dazu. */
const BOGEN_M = 500;
const ANLAUF_M = 250;

const summe = (werte: readonly number[]) => werte.reduce((a, b) => a + b);

interface Wasser {
  lage: Punkt;
  b: number;
}

/** Ob der Fluss, vom Punkt aus gesehen, auf dieser Seite liegt. */
function liegtVoraus([x, z]: Punkt, [qx, qz]: Punkt, wasser: readonly Wasser[]): boolean {
  const weit = ({ lage }: Wasser) => Math.hypot(lage[0] - x, lage[1] - z);
  const { lage } = wasser.reduce((a, b) => (weit(b) < weit(a) ? b : a));
  return (lage[0] - x) * qx + (lage[1] - z) * qz > 0;
}

/** Je Punkt, wie weit er zur Seite muss, um jenseits des Wassers zu liegen. */
function noetigerVersatz(punkte: readonly Punkt[], quere: readonly Punkt[], wasser: readonly Wasser[]): number[] {
  return punkte.map(([x, z], k) => {
    let versatz = 0;
    for (const { lage, b } of wasser) {
      const [dx, dz] = [lage[0] - x, lage[1] - z];
      const [quer, laengs] = [dx * quere[k][0] + dz * quere[k][1], dx * quere[k][1] - dz * quere[k][0]];
      const frei = b / 2 + UFER_M;
      if (Math.abs(laengs) < frei && Math.abs(quer) < SUCHWEITE_M)
        versatz = Math.max(versatz, quer + Math.sqrt(frei ** 2 - laengs ** 2));
    }
    return versatz;
  });
}

/** Die flachste Welle über allen Werten. */
function schwenk(noetig: readonly number[]): number[] {
  const huelle = noetig.map((_, k) =>
    noetig.reduce((hoechster, versatz, i) => {
      const anlaufM = Math.max(ANLAUF_M, Math.sqrt(6 * versatz * BOGEN_M));
      return Math.max(hoechster, versatz * (1 - glatt(0, anlaufM, Math.abs(i - k) * SCHRITT_M)));
    }, 0),
  );
  return huelle.map((wert, k) => ((huelle[k - 1] ?? wert) + wert + (huelle[k + 1] ?? wert)) / 3);
}

/** Die Enden der Halte bleiben liegen, die Halte dazwischen rücken mit. */
function weicheAus(linien: Linien, laeufe: readonly Lauf[], { fluss, halte }: (typeof tafel.amUfer)[number]): void {
  const stuecke = halte.slice(1).map((bis, i) => {
    const s = streckeZwischen(linien, halte[i], bis);
    return { s, ab: halte[i], verlauf: teile(verlaufAb(s, halte[i]), Math.round(s.laenge_m / SCHRITT_M)) };
  });
  const wasser = laeufe.flatMap(({ p, b, namen }) =>
    p.flatMap((lage, i) => (namen[i] === fluss ? [{ lage, b: b[i] }] : [])),
  );
  const punkte = stuecke.flatMap(({ verlauf }, i) => verlauf.slice(i ? 1 : 0)).map((lage) => zuLage(...lage));
  // Das eigene Ufer ist das, an dem beide Enden schon liegen, sonst das nähere.
  const [{ quere, noetig }] = [1, -1]
    .map((seite) => {
      const quere = punkte.map((_, k) => querZu(punkte, k, 6).map((wert) => wert * seite) as Punkt);
      const jenseits = [0, punkte.length - 1].filter((k) => liegtVoraus(punkte[k], quere[k], wasser)).length;
      return { quere, noetig: noetigerVersatz(punkte, quere, wasser), jenseits };
    })
    .sort((a, b) => a.jenseits - b.jenseits || summe(a.noetig) - summe(b.noetig));
  const versatz = schwenk(noetig);
  const neue = punkte.map(([x, z], k) => {
    const weit = versatz[k] * glatt(0, ANLAUF_M, Math.min(k, punkte.length - 1 - k) * SCHRITT_M);
    return zuLonLat(x + quere[k][0] * weit, z + quere[k][1] * weit);
  });
  let anfang = 0;
  for (const { s, ab, verlauf } of stuecke) {
    setzeVerlauf(s, ab, neue.slice(anfang, anfang + verlauf.length));
    if (anfang) {
      rueckeOrt(linien, ab, s);
      for (const t of linien.strecken)
        if ((t.von === ab || t.nach === ab) && !stuecke.some((stueck) => stueck.s === t))
          zieheNach(t, ab, neue[anfang]);
    }
    anfang += verlauf.length - 1;
  }
}

/** Eine Zweigbahn folgt ihrem Bahnhof: Ihr Ende schwenkt allmählich dorthin, wo er jetzt liegt. */
function zieheNach(s: Faktenstrecke, ort: string, ziel: Lagepunkt): void {
  const verlauf = teile(verlaufAb(s, ort), Math.round(s.laenge_m / SCHRITT_M));
  const anlaufM = Math.min(s.laenge_m, Math.max(ANLAUF_M, Math.sqrt(6 * abstandM(verlauf[0], ziel) * BOGEN_M)));
  const [dx, dy] = [ziel[0] - verlauf[0][0], ziel[1] - verlauf[0][1]];
  const neu = verlauf.map(([x, y], k): Lagepunkt => {
    const anteil = 1 - glatt(0, anlaufM, k * SCHRITT_M);
    return [x + dx * anteil, y + dy * anteil];
  });
  setzeVerlauf(s, ort, neu);
}

function rueckeOrt({ orte }: Linien, key: string, s: Faktenstrecke): void {
  const ort = orte.find((o) => o.key === key)!;
  [ort.lon, ort.lat] = verlaufAb(s, key)[0];
}

/** Ein Halt auf dem falschen Ufer rückt so viele Meter zu seinem Nachbarn; das Gleis dahinter wächst oder entfällt. */
function wechsleUfer(linien: Linien, { halt, zum, m }: (typeof tafel.anderesUfer)[number]): void {
  const s = streckeZwischen(linien, halt, zum);
  const ganz = verlaufAb(s, halt);
  const rest = abMeter(ganz, m);
  const stueck = bisMeter(ganz, m).toReversed();
  const weiter = linien.strecken.find((t) => t !== s && (t.von === halt || t.nach === halt));
  setzeVerlauf(s, halt, rest);
  if (weiter) setzeVerlauf(weiter, halt, [rest[0], ...stueck.slice(1), ...verlaufAb(weiter, halt).slice(1)]);
  rueckeOrt(linien, halt, s);
}

export function bleibeAmUfer(linien: Linien, laeufe: readonly Lauf[]): void {
  for (const lauf of tafel.amUfer) weicheAus(linien, laeufe, lauf);
  for (const halt of tafel.anderesUfer) wechsleUfer(linien, halt);
}
