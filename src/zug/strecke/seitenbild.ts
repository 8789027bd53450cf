// Das Seitenbild der Strecke: fünf Ebenen ziehen verschieden schnell vorbei, und jedes Wahrzeichen steht in einer
// davon oder in der Ferne. Daraus folgt, bei welchem Streckenmeter es neben dem Zug erscheint.
import { type Flussplan, flussPlan, stromSeeZonen } from "./flussplan.ts";
import type { Planbauwerk, Planeinzelstueck, Planlandschaft, Streckenplan } from "./streckenplan.ts";
import { WAHRZEICHENMASSE } from "./wahrzeichenmasse.ts";

/** Der Maßstab aller Bilder der Landschaft. */
export const EINHEIT_JE_METER = 18;

const SEITENBILD_MASSE = { breite: 360, hoehe: 256, schiene: 196 } as const;

const ebene = (nummer: number, groesse: number, hebung: number) => ({
  nummer,
  groesse,
  parallaxe: groesse,
  hebung,
  dichte: 1,
});

/** Von fern nach nah. */
export const SEITENBILD_EBENEN = [
  ebene(0, 0.2, 78),
  ebene(1, 0.36, 57),
  ebene(2, 0.58, 38),
  ebene(3, 0.8, 20),
  ebene(4, 1, 4),
] as const;

interface Bildwahrzeichen {
  stadt: string;
  breiteM: number;
  /** Höhe im Verhältnis zur Breite */
  hoch: number;
  ganz: boolean;
  zug: boolean;
  dorfkirche: boolean;
  wasser: "im" | "ufer" | null;
}

const SEITENBILD_WAHRZEICHEN: Readonly<Record<string, Bildwahrzeichen>> = Object.fromEntries(
  Object.entries(WAHRZEICHENMASSE).map(([schluessel, [stadt, breiteM, hoeheM, lage = {}]]) => [
    schluessel,
    {
      stadt,
      breiteM,
      hoch: hoeheM / breiteM,
      ganz: lage.ganz === true,
      zug: lage.zug === true,
      dorfkirche: lage.dorfkirche === true,
      wasser: lage.wasser ?? null,
    },
  ]),
);

/** Bauten, die am Gleis beginnen statt auf ihrer Mitte zu stehen, mit der Ebene, in der sie am liebsten stehen. */
const AM_GLEIS: Readonly<Record<string, { breiteM: number; hoch: number; ebene: number }>> = {
  muenster: { breiteM: 74.5, hoch: 0.9, ebene: 0 },
  zollhaus: { breiteM: 42, hoch: 0.52, ebene: 2 },
  obertor: { breiteM: 8, hoch: 3.74, ebene: 1 },
};

const FERN = -1;
/** So weit darf ein hohes Bauwerk oben aus dem Bild ragen. */
const HOECHSTE_SPITZE = -600;
const FERNE_FUSSLINIE = 112;
const RAND_OBEN = 10;
const FERNE_GROESSE = 0.19;
const HOEHENZUG = { parallaxe: 0.1, fahrbahnM: 107, breite: 100 };
const TUNNEL_IM_SEE_M = 1000;

function brueckenspanneM({ laenge_m, groesse }: Planbauwerk): number {
  if (laenge_m) return laenge_m;
  if (groesse === "gross") return 40;
  return groesse === "klein" ? 16 : 20;
}

const holeFluesse = (plan: Streckenplan): Flussplan =>
  flussPlan(plan, { ebenen: SEITENBILD_EBENEN, spanneM: brueckenspanneM });

const gesehen = new WeakMap<readonly Planlandschaft[], readonly Planlandschaft[]>();

/** Die Landschaft, wie sie neben dem Zug erscheint: ein Tunnel zeigt den Wald über ihm, ein kurzer am See den See. */
function sichtbareLandschaft(landschaft: readonly Planlandschaft[]): readonly Planlandschaft[] {
  let baender = gesehen.get(landschaft);
  if (baender) return baender;
  baender = landschaft.map((band, i) => {
    if (band.art !== "tunnel") return band;
    let anfang = i;
    while (landschaft[anfang - 1]?.art === "tunnel") anfang--;
    let ende = i;
    while (landschaft[ende + 1]?.art === "tunnel") ende++;
    const davor = landschaft[anfang - 1];
    const danach = landschaft[ende + 1];
    const imSee =
      davor?.art === "see" && danach?.art === "see" && danach.vonM - landschaft[anfang].vonM <= TUNNEL_IM_SEE_M;
    return imSee ? { ...band, art: "see" as const, hang: davor.hang } : { ...band, art: "wald_licht" as const };
  });
  gesehen.set(landschaft, baender);
  return baender;
}

const deckt = (m: number) => (band: { vonM: number; bisM: number }) => m >= band.vonM && m < band.bisM;

/** Ebene eines Wahrzeichens; FERN, wenn es auf keiner steht. */
function waehleEbene(plan: Streckenplan, beiM: number, hoeheM: number, start: number, amWasser: boolean): number {
  const m = Math.max(-plan.vorlaufM, Math.min(plan.laengeM - 1, beiM));
  const band = plan.landschaft.find(deckt(m));
  const seeDavor = sichtbareLandschaft(plan.landschaft).find(deckt(m))?.art === "see";
  if (amWasser && (seeDavor || band?.art === "ufer" || band?.art === "stadtufer")) return 2;

  let nummer = start;
  if (seeDavor) nummer = Math.max(3, nummer);
  else if (nummer <= 2 && stromSeeZonen(holeFluesse(plan), nummer).some(deckt(m))) return FERN;
  const seeDahinter = !!band?.seeHinten;
  if (seeDahinter && !seeDavor && nummer === 0) nummer = 1;

  const passt = ({ groesse, hebung }: (typeof SEITENBILD_EBENEN)[number]) =>
    SEITENBILD_MASSE.schiene - hebung - hoeheM * EINHEIT_JE_METER * groesse >= HOECHSTE_SPITZE;
  while (nummer >= 0 && !passt(SEITENBILD_EBENEN[nummer])) {
    if ((seeDavor && nummer <= 3) || (seeDahinter && nummer <= 1)) return FERN;
    nummer--;
  }
  return nummer;
}

function ferneGroesse(hoeheM: number, ganz: boolean): number {
  const oben = ganz ? RAND_OBEN : HOECHSTE_SPITZE;
  return Math.min(FERNE_GROESSE, (FERNE_FUSSLINIE - oben) / (hoeheM * EINHEIT_JE_METER));
}

/** Wo ein Einzelstück im Seitenbild steht; null, wenn es kein Wahrzeichen mit Maßen ist. */
export function platziereWahrzeichen(
  plan: Streckenplan,
  { was, beiM }: Planeinzelstueck,
): { parallaxe: number; mitteM: number } | null {
  if (!Object.hasOwn(SEITENBILD_WAHRZEICHEN, was)) return null;
  const amGleis = Object.hasOwn(AM_GLEIS, was) ? AM_GLEIS[was] : undefined;
  if (amGleis) {
    const { breiteM, hoch } = amGleis;
    const nummer = waehleEbene(plan, beiM, breiteM * hoch, amGleis.ebene, false);
    const parallaxe = nummer === FERN ? ferneGroesse(breiteM * hoch, false) : SEITENBILD_EBENEN[nummer].parallaxe;
    return { parallaxe, mitteM: beiM + breiteM / 2 };
  }
  const { breiteM, hoch, ganz, zug, wasser } = SEITENBILD_WAHRZEICHEN[was];
  if (zug) return { parallaxe: HOEHENZUG.parallaxe, mitteM: beiM };
  const nummer = ganz ? FERN : waehleEbene(plan, beiM, breiteM * hoch, 0, wasser !== null);
  const parallaxe = nummer === FERN ? ferneGroesse(breiteM * hoch, ganz) : SEITENBILD_EBENEN[nummer].parallaxe;
  return { parallaxe, mitteM: beiM };
}
