// Was die Weltschlüssel eines Spiels am Netz ändern: offene Neubauten, Sperren, Fahrleitung.

import { beiDatenwechsel } from "../daten/spieldaten.ts";
import { Kurzspeicher } from "../grund/kurzspeicher.ts";
import { abschnitte } from "./netz.ts";
import { istAbzweig, paarSchluessel } from "./schluessel.ts";
import { nachbarstrecke, variantenNamen } from "./streckenab.ts";
import {
  EINGESTUERZT,
  ELEKTRISCH,
  FREIGERAEUMT,
  type Freischaltung,
  NUR_ELEKTRISCH,
  REPARIERT,
  SPERREN_BEACHTEN,
} from "./weltmarken.ts";

/**
 * Die Schlüssel, die über Wege entscheiden, sortiert. Gleiches Ergebnis heißt gleiches Netz: Baufortschritt und
 * Masten ändern daran nichts, darum ist dies der Schlüssel aller Wegespeicher.
 */
export function wegFreischaltungen(schluessel: readonly Freischaltung[]): Freischaltung[] {
  const namen = variantenNamen();
  const sperren = schluessel.includes(SPERREN_BEACHTEN);
  const nurElektrisch = schluessel.includes(NUR_ELEKTRISCH);
  const wichtig = schluessel.filter(
    (eintrag) =>
      namen.has(eintrag) ||
      eintrag === SPERREN_BEACHTEN ||
      eintrag === NUR_ELEKTRISCH ||
      (sperren &&
        (eintrag.startsWith(EINGESTUERZT) || eintrag.startsWith(REPARIERT) || eintrag.startsWith(FREIGERAEUMT))) ||
      (nurElektrisch && eintrag.startsWith(ELEKTRISCH)),
  );
  return wichtig.length > 1 ? [...new Set(wichtig)].sort() : wichtig;
}

const marken: { schluessel: readonly Freischaltung[]; marke: string }[] = [];
const MARKEN_HOECHSTENS = 4;

/**
 * `wegFreischaltungen` als ein Text. Wegfragen kommen in Schüben mit derselben langen Liste; verglichen wird ihr
 * Inhalt, denn das Spiel hängt neue Schlüssel an dieselbe Liste an.
 */
export function wegMarke(schluessel: readonly Freischaltung[]): string {
  if (schluessel.length === 0) return "";
  const bekannt = marken.find(
    (eintrag) =>
      eintrag.schluessel.length === schluessel.length && eintrag.schluessel.every((text, i) => text === schluessel[i]),
  );
  if (bekannt) return bekannt.marke;
  const marke = wegFreischaltungen(schluessel).join("|");
  marken.push({ schluessel: [...schluessel], marke });
  if (marken.length > MARKEN_HOECHSTENS) marken.shift();
  return marke;
}

/** Bahnhöfe an Abschnitten, die schon 1903 Fahrleitung hatten. Lebender Export. */
export let BAHNHOEFE_MIT_FAHRLEITUNG: ReadonlySet<string> = new Set();

let grundlage: typeof abschnitte | undefined;
let ausDaten: readonly string[] = [];
const fahrleitungen = new Kurzspeicher<ReadonlySet<string>>(4);

function leseFahrleitung(): void {
  if (abschnitte === grundlage) return;
  grundlage = abschnitte;
  fahrleitungen.leere();
  marken.length = 0;
  const elektrisch = abschnitte.filter((abschnitt) => abschnitt.elektrisch);
  ausDaten = elektrisch.map(({ von, nach }) => paarSchluessel(von, nach));
  BAHNHOEFE_MIT_FAHRLEITUNG = new Set(
    elektrisch.flatMap(({ von, nach }) => [von, nach]).filter((ort) => !istAbzweig(ort)),
  );
}

leseFahrleitung();
beiDatenwechsel(leseFahrleitung);

const drahtbahnhoefe = new WeakMap<ReadonlySet<string>, ReadonlySet<string>>();

/** Die Bahnhöfe an Abschnitten mit Fahrleitung, auch an fertigen Strecken des Spielers. */
export function bahnhoefeUnterDraht(schluessel: readonly Freischaltung[]): ReadonlySet<string> {
  const paare = elektrischeAbschnitte(schluessel);
  let orte = drahtbahnhoefe.get(paare);
  if (!orte) {
    orte = new Set([...paare].flatMap((paar) => paar.split("|")).filter((ort) => !istAbzweig(ort)));
    drahtbahnhoefe.set(paare, orte);
  }
  return orte;
}

/** Paare aller Abschnitte mit Fahrleitung, die fertigen Strecken des Spielers eingeschlossen. */
export function elektrischeAbschnitte(schluessel: readonly Freischaltung[]): ReadonlySet<string> {
  const fertig = schluessel.filter((eintrag) => eintrag.startsWith(ELEKTRISCH));
  const offen = fertig.length > 0 ? schluessel.filter((eintrag) => variantenNamen().has(eintrag)) : [];
  const marke = [...fertig, ...offen].sort().join("#");
  const bekannt = fahrleitungen.hole(marke);
  if (bekannt) return bekannt;
  const menge = new Set(ausDaten);
  for (const eintrag of fertig) {
    const [a, b] = eintrag.slice(ELEKTRISCH.length).split("|");
    for (const kante of nachbarstrecke(a, b, offen)?.kanten ?? []) menge.add(paarSchluessel(kante.von, kante.nach));
  }
  return fahrleitungen.merke(marke, menge);
}
