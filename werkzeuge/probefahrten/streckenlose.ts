// Zieht Strecken: steil hinab, steil erst hinter einem Halt, über Zahnstangen und unter Fahrdraht.
import { holeSteigungsprofil, rechneStreckenziel } from "../../src/lauf/strecke/fahrtprofil.ts";
import type { Abschnitt } from "../../src/zug/daten/netzdaten.ts";
import type { Zufall } from "../../src/zug/grund/zufall.ts";
import { abschnitte } from "../../src/zug/netz/netz.ts";
import { umkreis } from "../../src/zug/netz/pfade.ts";
import { bahnhoefe, istAbzweig } from "../../src/zug/netz/schluessel.ts";
import { streckenName } from "../../src/zug/strecke/profil.ts";
import { Strecke } from "../../src/zug/strecke/strecke.ts";

export interface Fahrtweg {
  ort: string;
  ziel: string;
}

const STATIONEN_IM_UMKREIS = 16;
const KUERZESTE_M = 4000;
const LAENGSTE_M = 35_000;
const STEIL_PROMILLE = 18;
/** Wo es kaum hinaufgeht, hängen an der Lok mehr Wagen, als die Bremsen leicht halten. */
const SANFT_PROMILLE = 7;
const ANTEIL_NUR_BERGAB = 0.75;
const GEFAELLT_M = 60;
const STEIL_UEBER_M = 1000;

/**
 * Expects zufall() in [0, 1): 0.99 over 16 entries gives index 15. An empty list yields undefined
 * although the type promises T; zieheWeg catches that with ?? [].
 */
export const waehle = <T>(aus: readonly T[], zufall: Zufall): T => aus[Math.floor(zufall() * aus.length)];

function ladeStrecke({ ort, ziel }: Fahrtweg): Strecke | null {
  const strecke = new Strecke();
  return strecke.ladeStrecke(streckenName(ort, ziel), true, []) ? strecke : null;
}

/** Wie steil es über einen Kilometer höchstens hinab- und hinaufgeht. */
function findeSteilstes(strecke: Strecke, bisM = rechneStreckenziel(strecke)): { hinab: number; hinauf: number } {
  const profil = holeSteigungsprofil(strecke);
  const steilstes = { hinab: 0, hinauf: 0 };
  // Lays a window of STEIL_UEBER_M at the start of each profile section and sums the fall within
  // it. 500 m at -20 promille and 500 m at -10 give 15000 / 1000 = 15.
  for (const { vonM } of profil) {
    let gefallen = 0;
    for (const stueck of profil) {
      // Overlap of section and window, cut off at bisM; zero or less means they do not meet. The
      // sum is still divided by the full 1000 m, so 400 m at -30 promille before bisM count as 12.
      const drinM = Math.min(stueck.bisM, vonM + STEIL_UEBER_M, bisM) - Math.max(stueck.vonM, vonM);
      if (drinM > 0) gefallen -= drinM * stueck.promille;
    }
    steilstes.hinab = Math.max(steilstes.hinab, gefallen / STEIL_UEBER_M);
    steilstes.hinauf = Math.max(steilstes.hinauf, -gefallen / STEIL_UEBER_M);
  }
  return steilstes;
}

/** Zieht zwei nahe Bahnhöfe, bis die Strecke zwischen ihnen passt. */
function zieheWeg(
  zufall: Zufall,
  { orte = Object.keys(bahnhoefe), netz = abschnitte, kuerzesteM = KUERZESTE_M },
  passt: (weg: Fahrtweg) => boolean,
): Fahrtweg {
  for (;;) {
    const ort = waehle(orte, zufall);
    const [ziel, meter] = waehle(umkreis(ort, bahnhoefe, netz, STATIONEN_IM_UMKREIS).halte, zufall) ?? [];
    // These cheap checks come first, because passt may load a whole route.
    if (!ziel || ziel === ort || meter < kuerzesteM || meter > LAENGSTE_M) continue;
    if (passt({ ort, ziel })) return { ort, ziel };
  }
}

const listeEnden = (netz: readonly Abschnitt[]) =>
  netz.flatMap(({ von, nach }) => [von, nach]).filter((ort) => !istAbzweig(ort));

/**
 * Compares only the two station heights, so flat pairs drop out before a route is loaded. From 480
 * m down to 420 m is just enough; a missing height counts as 0.
 */
const faelltWeit = ({ ort, ziel }: Fahrtweg) =>
  (bahnhoefe[ort].hoehe_m ?? 0) - (bahnhoefe[ziel].hoehe_m ?? 0) >= GEFAELLT_M;

/**
 * About three draws in four allow at most 7 promille uphill, the others any climb. It is drawn
 * once before the search, so the limit stays the same for all pairs tried.
 */
const zieheHinauf = (zufall: Zufall) => (zufall() < ANTEIL_NUR_BERGAB ? SANFT_PROMILLE : Number.POSITIVE_INFINITY);

/** Zwei Bahnhöfe, zwischen denen es steil hinabgeht. */
export function zieheSteileStrecke(zufall: Zufall): Fahrtweg {
  const hoechstensHinauf = zieheHinauf(zufall);
  return zieheWeg(zufall, {}, (weg) => {
    const strecke = faelltWeit(weg) && ladeStrecke(weg);
    if (!strecke) return false;
    const { hinab, hinauf } = findeSteilstes(strecke);
    return hinab >= STEIL_PROMILLE && hinauf <= hoechstensHinauf;
  });
}

/** Bis zum ersten Halt geht es sanft, erst dahinter steil hinab. */
export function zieheHaltVorGefaelle(zufall: Zufall): Fahrtweg {
  const hoechstensHinauf = zieheHinauf(zufall);
  return zieheWeg(zufall, {}, (weg) => {
    const strecke = faelltWeit(weg) && ladeStrecke(weg);
    if (!strecke) return false;
    // The first station is the start and is skipped; a stop and one more station must follow it.
    const [, halt, ziel] = strecke.alleSegmente.filter(({ type }) => type === "station");
    if (!halt || !ziel) return false;
    const { hinab, hinauf } = findeSteilstes(strecke);
    if (hinab < STEIL_PROMILLE || hinauf > hoechstensHinauf) return false;
    // The whole way reaches 18 promille, the part up to the end of the stop at most 7, so the
    // steep piece has to reach beyond the stop.
    return findeSteilstes(strecke, halt.end).hinab <= SANFT_PROMILLE;
  });
}

const rechneZahnstangeM = ({ zahnstange = [] }: Abschnitt) =>
  zahnstange.reduce((summe, { von_m, bis_m }) => summe + bis_m - von_m, 0);

/** Hinauf oder hinab, und nirgends ohne Zahnstange. */
export function zieheBergbahn(zufall: Zufall): Fahrtweg {
  // Keeps only sections whose racks add up to their full length, and umkreis gets just this net.
  // With kuerzesteM at 0, lines under 4000 m count too.
  const netz = abschnitte.filter((abschnitt) => rechneZahnstangeM(abschnitt) >= abschnitt.laenge_m);
  return zieheWeg(zufall, { orte: listeEnden(netz), netz, kuerzesteM: 0 }, (weg) => ladeStrecke(weg) !== null);
}

/** Hinauf oder hinab, und nur ein Teil des Wegs auf der Zahnstange. */
export function zieheZahnstange(zufall: Zufall): Fahrtweg {
  const teils = abschnitte.filter((abschnitt) => {
    const zahnstangeM = rechneZahnstangeM(abschnitt);
    return zahnstangeM > 0 && zahnstangeM < abschnitt.laenge_m;
  });
  // Only the starting points come from teils. umkreis gets the whole net and may lead away from
  // the rack, so the loaded route itself must contain a rack segment.
  return zieheWeg(zufall, { orte: listeEnden(teils) }, (weg) =>
    Boolean(ladeStrecke(weg)?.alleSegmente.some(({ type }) => type === "zahnstange")),
  );
}

export function zieheDrahtstrecke(zufall: Zufall): Fahrtweg {
  const netz = abschnitte.filter(({ elektrisch }) => elektrisch);
  return zieheWeg(zufall, { orte: listeEnden(netz), netz }, (weg) => ladeStrecke(weg) !== null);
}
