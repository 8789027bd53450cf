// Lagen aus einem früher vermessenen Netz: Zugstellen und Masten kommen dorthin, wo dasselbe Gleis heute liegt.

import { elektroStreckeRaster } from "../../zug/bau/elektrostrecke";
import { abschnittSchluessel } from "../../zug/netz/netz";
import { netzKnoten } from "../../zug/netz/orte";
import { abschnittZurKennung, type Umlegungseintrag, umlegePosition, umlegungTabelle } from "../../zug/netz/umlegung";
import { bereicheLesen, bereicheSchreiben, ELEKTROBAU, ELEKTROBAU_NEU } from "../../zug/netz/weltmarken";
import { leseStreckenName } from "../../zug/strecke/profil";
import { baueStrecke } from "../../zug/strecke/streckenplan";
import { istZahl, ohneDoppelte } from "./lesehilfen";

interface Gleisstueck {
  altVonM: number;
  altBisM: number;
  neuVonM: number;
  neuLaengeM: number;
  rueckwaerts: boolean;
  eintrag?: Readonly<Umlegungseintrag>;
}

function eintragFuer(tabelle: Readonly<Record<string, Umlegungseintrag>>, abschnitt: string | undefined) {
  return abschnitt !== undefined && Object.hasOwn(tabelle, abschnitt) ? tabelle[abschnitt] : undefined;
}

/** Meter im Stück, gemessen in seiner Datenrichtung. */
function legeUm(stueck: Gleisstueck, m: number): number {
  const { altVonM, altBisM, neuVonM, neuLaengeM, rueckwaerts, eintrag } = stueck;
  if (!eintrag) return neuVonM + m - altVonM;
  const altLaengeM = altBisM - altVonM;
  const imStueck = Math.min(altLaengeM, Math.max(0, m - altVonM));
  const darueber = m - altVonM - imStueck;
  const neu = rueckwaerts
    ? neuLaengeM - umlegePosition(eintrag, altLaengeM - imStueck)
    : umlegePosition(eintrag, imStueck);
  return neuVonM + neu + darueber;
}

/** Bringt Stellen auf einer Strecke in das heutige Netz; null, wenn es die Strecke nicht mehr gibt. */
export function legePositionenUm(
  streckeName: string,
  freischaltungen: readonly string[],
  positionen: readonly (number | undefined)[],
  nummer: number,
): (number | undefined)[] | null {
  const name = leseStreckenName(streckeName);
  const plan = name && baueStrecke(name.von, name.nach, freischaltungen, true, name.ueber);
  if (!plan || plan.kanten.length === 0) return null;
  const tabelle = umlegungTabelle(nummer);
  const stuecke: Gleisstueck[] = [];
  let altM = 0;
  for (const { kennung, vonM, bisM, rueckwaerts } of plan.kanten) {
    const eintrag = eintragFuer(tabelle, abschnittZurKennung(kennung));
    const altLaengeM = eintrag?.[0] ?? bisM - vonM;
    const neu = { neuVonM: vonM, neuLaengeM: bisM - vonM, rueckwaerts, eintrag };
    // Der Vorlauf liegt vor dem Anfang der Strecke und verschiebt nichts.
    if (vonM < 0) stuecke.push({ altVonM: -altLaengeM, altBisM: 0, ...neu });
    else {
      stuecke.push({ altVonM: altM, altBisM: altM + altLaengeM, ...neu });
      altM += altLaengeM;
    }
  }
  return positionen.map((m) => {
    if (!istZahl(m)) return m;
    const stueck =
      stuecke.find(({ altVonM, altBisM }) => m >= altVonM && m <= altBisM) ??
      (m < stuecke[0].altVonM ? stuecke[0] : stuecke[stuecke.length - 1]);
    return legeUm(stueck, m);
  });
}

/** Um so viel liegt der Bahnhof heute weiter auf der Strecke als die Stelle: Der kürzeste Weg kann ein anderer geworden sein. */
export function versatzZumBahnhof(
  streckeName: string,
  freischaltungen: readonly string[],
  bahnhof: string,
  m: number,
): number {
  const name = leseStreckenName(streckeName);
  const plan = name && baueStrecke(name.von, name.nach, freischaltungen, true, name.ueber);
  const [versatz = 0] = (plan?.stationen ?? [])
    .filter(({ schluessel }) => schluessel === netzKnoten(bahnhof))
    .map(({ vonM, bisM }) => (vonM + bisM) / 2 - m)
    .sort((a, b) => Math.abs(a) - Math.abs(b));
  return Math.abs(versatz) > AM_BAHNHOF_M ? versatz : 0;
}

const AM_BAHNHOF_M = 500;
const MAST_ABSTAND_M = 60;
/** Erst seit dieser Umlegung gibt es Spielstände mit neuen Bauschlüsseln auf älterem Gleis. */
const NEUE_SCHLUESSEL_AB = 11;

/** Bauschlüssel der Form "elektrobau:<Strecke>:m<Masten>:k<Draht>" */
const ALTER_BAUSCHLUESSEL = /^(.*):m([\d,-]*):k([\d,-]*)$/;

function legeMastenUm(schluessel: string, freischaltungen: readonly string[], nummer: number): string {
  if (!schluessel.startsWith(ELEKTROBAU)) return schluessel;
  const [, paar, masten, draht] = ALTER_BAUSCHLUESSEL.exec(schluessel.slice(ELEKTROBAU.length)) ?? [];
  if (paar === undefined) return schluessel;
  const strecke = paar.replace(`:${ELEKTROBAU_NEU}`, "");
  if (strecke !== paar && nummer < NEUE_SCHLUESSEL_AB) return schluessel;
  const raster = elektroStreckeRaster(strecke, freischaltungen);
  if (!raster) return schluessel;
  const tabelle = umlegungTabelle(nummer);
  let ersterAlter = 0;
  const kanten = raster.kanten.map((rasterkante) => {
    const eintrag = eintragFuer(tabelle, abschnittSchluessel(rasterkante.kante));
    const altLaengeM = eintrag?.[0] ?? rasterkante.kante.laenge_m;
    const alteFelder = Math.max(1, Math.ceil(altLaengeM / MAST_ABSTAND_M - 1e-9));
    const alt = { ...rasterkante, eintrag, altLaengeM, alteFelder, ersterAlter };
    ersterAlter += alteFelder;
    return alt;
  });
  const neueNummer = (alteNummer: number): number => {
    const k = kanten.findLast((kante) => kante.ersterAlter <= alteNummer) ?? kanten[0];
    const feld = Math.min(k.alteFelder, alteNummer - k.ersterAlter);
    const laengeM = k.kante.laenge_m;
    const entlang = (k.altLaengeM * feld) / k.alteFelder;
    const alt = k.vorwaerts ? entlang : k.altLaengeM - entlang;
    const neu = k.eintrag ? umlegePosition(k.eintrag, alt) : alt;
    return k.ersterMast + Math.round(((k.vorwaerts ? neu : laengeM - neu) / laengeM) * k.felder);
  };
  const lege = (bereiche: string) => bereicheSchreiben([...bereicheLesen(bereiche)].map(neueNummer));
  return `${ELEKTROBAU}${paar}:m${lege(masten)}:k${lege(draht)}`;
}

export function legeElektrobauUm(freischaltungen: readonly string[], nummer: number): string[] {
  return ohneDoppelte(freischaltungen.map((schluessel) => legeMastenUm(schluessel, freischaltungen, nummer)));
}
