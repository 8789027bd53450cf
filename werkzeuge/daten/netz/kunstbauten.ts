// Tunnel und Brücken, die jemand verzeichnet hat. Die amtlichen Listen wissen, wo sie liegen; die eigene Tafel weiß, wie
// die berühmten 1903 hießen und aussahen.
import type { Bauwerk, Lagepunkt } from "../../../src/zug/daten/netzdaten.ts";
import { abstandM, lotAuf, punktBei } from "../erdmass.ts";
import type { Faktenstrecke, Faktenwerk } from "../fakten.ts";
import tafel from "../tafeln/bauwerke.json";

export interface Kunstbau extends Omit<Bauwerk, "bei_m"> {
  mitteM: number;
  laenge_m: number;
  /** aus der eigenen Tafel: steht in jedem Fall */
  beruehmt?: true;
}

/** Ein berühmtes Bauwerk: entweder zwischen zwei Nachbarorten (Anteil vom ersten aus) oder an seiner Lage auf der Karte. */
interface Bekannt extends Omit<Bauwerk, "bei_m"> {
  name: string;
  laenge_m: number;
  zwischen?: [string, string];
  anteil?: number;
  karte?: Lagepunkt;
  /** führt über einen Arm oder Kanal, nicht über den Strom der Karte */
  nebenarm?: boolean;
}
const BEKANNTE = tafel as unknown as Bekannt[];

const ueberWasser = (werk: Bekannt) => werk.art === "bruecke" && werk.ueber !== "tal";

export const STROMBRUECKEN = BEKANNTE.flatMap((werk) =>
  ueberWasser(werk) && werk.karte && !werk.nebenarm ? [werk.karte] : [],
);

/** Weiter als so von jeder Linie entfernt gilt ein Eintrag der Tafel als falsch. */
const HOECHSTENS_M = 2500;
/** Nach dem Teilen eines Abschnitts gehört ein Bauwerk dem Stück, auf dem es liegt. */
const AUF_DEM_GLEIS_M = 40;
const GLEICHES_WERK = 2.2;
const SUCHWEITE_M = 1500;

const schluesselVon = ({ von, nach }: Faktenstrecke) => `${von}|${nach}`;

/** Die Listen trennen und nummerieren nach Aktenlage. */
function deutscherName(name: string | undefined): string | undefined {
  if (!name || !/tunnel|galleria|brücke/i.test(name)) return undefined;
  return name
    .replace(/ \(.*\)$| ferroviaria| ferroviaire| I$/g, "")
    .replace(/^(\S*[^r ]) Tunnel$/, "$1tunnel")
    .replace(/^(.*) (\d)-Tunnel$/, "$1-Tunnel $2")
    .replace("Mainz Hbf-Tunnel", "Kästrichtunnel")
    .replace("Mainz Süd-Tunnel", "Zitadellentunnel");
}

interface Fund {
  s: Faktenstrecke;
  werk: Faktenwerk;
  bau: Kunstbau;
}

function verzeichnete(strecken: readonly Faktenstrecke[]): Fund[] {
  return strecken.flatMap((s) =>
    (s.werke ?? []).flatMap((werk): Fund[] => {
      const lot = lotAuf(s.verlauf, werk.mitte);
      if (lot.abstandM > AUF_DEM_GLEIS_M) return [];
      const name = deutscherName(werk.name);
      return [
        {
          s,
          werk,
          bau: { art: werk.art, mitteM: lot.anteil * s.laenge_m, laenge_m: werk.laenge_m, ...(name ? { name } : {}) },
        },
      ];
    }),
  );
}

function platzVon(werk: Bekannt, strecken: readonly Faktenstrecke[]): { s: Faktenstrecke; anteil: number } {
  if (werk.zwischen) {
    const [a, b] = werk.zwischen;
    const s = strecken.find((t) => (t.von === a && t.nach === b) || (t.von === b && t.nach === a));
    if (!s) throw new Error(`${werk.name}: kein Abschnitt ${a} – ${b}`);
    return { s, anteil: s.von === a ? werk.anteil! : 1 - werk.anteil! };
  }
  const [naechster] = strecken
    .filter((s) => s.laenge_m > werk.laenge_m + 60 && abstandM(s.verlauf[0]!, werk.karte!) < s.laenge_m + HOECHSTENS_M)
    .map((s) => ({ s, ...lotAuf(s.verlauf, werk.karte!) }))
    .sort((a, b) => a.abstandM - b.abstandM);
  if (!naechster || naechster.abstandM > HOECHSTENS_M) throw new Error(`${werk.name} liegt an keiner Linie`);
  return naechster;
}

const stamm = (name: string) =>
  name
    .replace(/Tunnel (de la|des|du|de) |[- ]/g, "")
    .slice(0, 7)
    .toLowerCase();

/** Der Eintrag der Listen, der dasselbe Bauwerk meint: gleicher Name, sonst nah und ähnlich lang. */
function gegenstueck(werk: Bekannt, lage: Lagepunkt, funde: readonly Fund[]): Fund | undefined {
  let bester: Fund | undefined;
  let wenigste = GLEICHES_WERK;
  for (const fund of funde) {
    if (fund.bau.art !== werk.art || fund.bau.beruehmt) continue;
    const weit = abstandM(fund.werk.mitte, lage);
    const gleichnamig =
      weit < 2 * HOECHSTENS_M && fund.werk.name?.replace(/[- ]/g, "").toLowerCase().includes(stamm(werk.name));
    const fremd =
      3 * Math.abs(Math.log(fund.werk.laenge_m / werk.laenge_m)) + (gleichnamig ? 0 : 0.1 + weit / SUCHWEITE_M);
    if (fremd < wenigste) [bester, wenigste] = [fund, fremd];
  }
  return bester;
}

/** Rückt einen Tunnel unter den höchsten Berg der Umgebung, einen Viadukt über das tiefste Tal. */
function imGelaende(werk: Bekannt, s: Faktenstrecke, mitteM: number, boden: (lage: Lagepunkt) => number): number {
  const halb = werk.laenge_m / 2;
  const bei = (m: number) => boden(punktBei(s.verlauf, Math.min(1, Math.max(0, m / s.laenge_m))));
  const richtung = werk.art === "tunnel" ? 1 : -1;
  let beste = { m: mitteM, wert: -Infinity };
  for (let m = Math.max(halb, mitteM - SUCHWEITE_M); m <= Math.min(s.laenge_m - halb, mitteM + SUCHWEITE_M); m += 25) {
    const innen = (bei(m - halb / 2) + bei(m) + bei(m + halb / 2)) / 3;
    const wert = richtung * (innen - (bei(m - halb - 100) + bei(m + halb + 100)) / 2) - Math.abs(m - mitteM) / 300;
    if (wert > beste.wert) beste = { m, wert };
  }
  return beste.m;
}

/** Eine berühmte Brücke über Wasser, die keine Liste kennt: Sie kommt dorthin, wo die Bahn den Fluss quert. */
export interface Flussbruecke {
  lage: Lagepunkt;
  bau: Omit<Kunstbau, "mitteM">;
}

export interface Kunstbauten {
  /** je Abschnitt "von|nach" */
  gesetzt: Map<string, Kunstbau[]>;
  amFluss: Flussbruecke[];
}

export function sammleKunstbauten(strecken: readonly Faktenstrecke[], boden: (lage: Lagepunkt) => number): Kunstbauten {
  const funde = verzeichnete(strecken);
  const eigene: Pick<Fund, "s" | "bau">[] = [];
  const amFluss: Flussbruecke[] = [];
  for (const werk of BEKANNTE) {
    const { zwischen: _, anteil: __, karte, nebenarm: ___, ...felder } = werk;
    const bau = { ...felder, beruehmt: true } as const;
    const { s, anteil } = platzVon(werk, strecken);
    const lage = karte ?? punktBei(s.verlauf, anteil);
    const fund = gegenstueck(werk, lage, funde);
    if (fund) Object.assign(fund.bau, bau);
    else if (ueberWasser(werk)) amFluss.push({ lage, bau });
    else eigene.push({ s, bau: { ...bau, mitteM: imGelaende(werk, s, anteil * s.laenge_m, boden) } });
  }
  const gesetzt = new Map<string, Kunstbau[]>();
  for (const { s, bau } of [...funde, ...eigene])
    gesetzt.set(schluesselVon(s), [...(gesetzt.get(schluesselVon(s)) ?? []), bau]);
  return { gesetzt, amFluss };
}
