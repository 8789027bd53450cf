// Liest aus der Spur des Browsers, was der Faden der Seite gerechnet hat. Gezählt wird Rechenzeit, damit anderes auf
// der Maschine das Ergebnis wenig ändert.

export interface Spurereignis {
  name: string;
  pid: number;
  tid: number;
  ts: number;
  dur?: number;
  /** Rechenzeit des Fadens in µs: Stand und Dauer */
  tts?: number;
  tdur?: number;
  args?: { data?: { message?: string } };
}

/** Marken, die die Seite setzt: Ein Bild beginnt, ein Konto ist an der Reihe, das Bild ist fertig. */
export const MARKEN = { beginn: "[", konto: ">", ende: "]" };

export interface Bildzeiten {
  /** ms je gezeichnetem Bild, aufsteigend */
  bilder: number[];
  /** je Konto: ms in allen Bildern zusammen und im teuersten */
  konten: Record<string, { summe: number; spitze: number }>;
  /** längste Arbeit zwischen zwei Bildern: Nachrichten der Worker, Hochladen fertiger Bilder */
  dazwischenMs: number;
}

const markeVon = ({ name, args }: Spurereignis) => (name === "TimeStamp" && args?.data?.message) || "";

export function werteSpurAus(spur: readonly Spurereignis[]): Bildzeiten {
  const erste = spur.find((ereignis) => markeVon(ereignis) === MARKEN.beginn);
  const faden = spur
    .filter(({ pid, tid }) => pid === erste?.pid && tid === erste.tid)
    .sort((a, b) => a.ts - b.ts || (b.dur ?? 0) - (a.dur ?? 0));
  const zeiten: Bildzeiten = { bilder: [], konten: {}, dazwischenMs: 0 };
  const imBild = new Map<string, number>();
  let bildMs = 0;
  let belegtBis = 0;
  let konto = "";
  let seit = 0;
  let endet = 0;
  const bucheBis = (stand: number) => {
    if (konto) imBild.set(konto, (imBild.get(konto) ?? 0) + (stand - seit) / 1000);
    seit = stand;
  };
  for (const ereignis of faden) {
    const { name, ts, tts = 0, dur = 0, tdur = 0 } = ereignis;
    const marke = markeVon(ereignis);
    if (name === "FireAnimationFrame") {
      bucheBis(endet);
      konto = "";
      endet = tts + tdur;
      // Wo Bilder ausgelassen werden, arbeitet die Seite auch dazwischen; es zählt, was am längsten aufhält.
      bildMs = Math.max(bildMs, tdur / 1000);
      belegtBis = ts + dur;
    } else if ((name === "FunctionCall" || name === "RunMicrotasks") && ts >= belegtBis) {
      zeiten.dazwischenMs = Math.max(zeiten.dazwischenMs, tdur / 1000);
      belegtBis = ts + dur;
    }
    if (!marke) continue;
    bucheBis(tts);
    konto = marke.startsWith(MARKEN.konto) ? marke.slice(1) : "";
    if (marke !== MARKEN.ende) continue;
    zeiten.bilder.push(bildMs);
    bildMs = 0;
    for (const [name, ms] of imBild) {
      const { summe = 0, spitze = 0 } = zeiten.konten[name] ?? {};
      zeiten.konten[name] = { summe: summe + ms, spitze: Math.max(spitze, ms) };
    }
    imBild.clear();
  }
  zeiten.bilder.sort((a, b) => a - b);
  return zeiten;
}

/** Der Wert, den dieser Anteil aufsteigender Werte nicht übersteigt. */
export const wertBei = (aufsteigend: readonly number[], anteil: number): number =>
  aufsteigend[Math.floor((aufsteigend.length - 1) * anteil)] ?? Number.NaN;
