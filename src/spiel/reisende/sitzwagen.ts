// Die Wagen mit Sitzen: wer wo sitzt und welche Wagen am Bahnsteig stehen.

import { gleicheTexte } from "../../zug/grund/listen.ts";
import { holeZugtypEigenschaften } from "../../zug/lok/lokModelle.ts";
import { bahnhofSchluesselVon } from "../../zug/netz/orte.ts";
import { reisendeJeWagen, verteileAufWagen } from "../../zug/reisende/einstieg.ts";
import type { Reisendengruppe } from "../../zug/reisende/reisendengruppe.ts";
import { findeBahnhofUnterZug } from "../../zug/strecke/bahnsteig.ts";
import type { Streckensegment } from "../../zug/strecke/strecke.ts";
import { abteilPlaetze, sitzDaten, sitzwagen as sitzwagenVon } from "../../zug/wagen/personenwagen.ts";
import { wagenTaktM } from "../../zug/wagen/wagenmasse.ts";
import { rechneLoklaenge, rechneVorlaenge, rechneZuglaenge } from "../../zug/wagen/zuglaenge.ts";
import { teileZugReihe, type Zugfahrzeug } from "../../zug/wagen/zugreihe.ts";
import type { Spiel } from "../spiel.ts";

interface Sitzmerk {
  lok: string;
  personenwagen: readonly string[];
  liste: readonly string[];
  text: string;
}

// In jedem Fahrschritt gefragt, aber nur neu gebaut, wenn der Zug umgestellt wurde.
const gemerkt = new WeakMap<object, Sitzmerk>();

function merkeSitzwagen({ zustand }: Spiel): Sitzmerk {
  const { aktuellerZugtypName: lok, personenwagen } = zustand;
  const merk = gemerkt.get(zustand);
  if (merk?.lok === lok && gleicheTexte(merk.personenwagen, personenwagen)) return merk;
  const liste = sitzwagenVon(lok, holeZugtypEigenschaften(lok), personenwagen);
  const neu: Sitzmerk = { lok, personenwagen: [...personenwagen], liste, text: liste.join(",") };
  gemerkt.set(zustand, neu);
  return neu;
}

/** Alles mit Sitzen in der Folge des Zugs, ein Abteil der Lok zuerst. Geteilt und nur zu lesen. */
export function sitzwagen(spiel: Spiel): readonly string[] {
  return merkeSitzwagen(spiel).liste;
}

/** Dieselben Wagen als Text, um zu sehen, ob der Zug umgestellt wurde. */
export function sitzliste(spiel: Spiel): string {
  return merkeSitzwagen(spiel).text;
}

export function reisendeAnBord({ zustand }: Spiel): number {
  let summe = 0;
  for (const gruppe of zustand.reisende) summe += gruppe.anzahl;
  return summe;
}

/** Teilt eine Gruppe auf Wagen auf; die Zeche im Speisewagen geht anteilig mit. */
function setzeUm(gruppe: Reisendengruppe, teile: readonly Reisendengruppe[]): Reisendengruppe[] {
  return teile.map((teil) => {
    if (!gruppe.speise) return teil;
    const anteil = teil.anzahl / gruppe.anzahl;
    const speise = { ...gruppe.speise, euro: gruppe.speise.euro * anteil };
    if (speise.satt !== undefined) speise.satt *= anteil;
    return { ...teil, speise };
  });
}

/** Wer keinen gültigen Platz mehr hat, etwa nach dem Umstellen des Zugs, bekommt einen neuen. */
export function verteileReisende(spiel: Spiel): void {
  const { zustand } = spiel;
  const wagen = spiel.sitzwagen();
  if (wagen.length === 0 || zustand.reisende.length === 0) return;
  const frei = wagen.map((id) => abteilPlaetze(sitzDaten(id)));
  const sitzende = new Set<Reisendengruppe>();
  for (const gruppe of zustand.reisende) {
    const i = gruppe.wagen ?? -1;
    if (!(frei[i] >= gruppe.anzahl)) continue;
    frei[i] -= gruppe.anzahl;
    sitzende.add(gruppe);
  }
  if (sitzende.size === zustand.reisende.length) return;
  const neu = [...sitzende];
  for (const gruppe of zustand.reisende) {
    if (sitzende.has(gruppe)) continue;
    neu.push(...setzeUm(gruppe, verteileAufWagen(wagen, reisendeJeWagen(neu, wagen.length), [gruppe])));
  }
  zustand.reisende = neu;
}

function bahnsteigUnterZug({ zustand, strecke }: Spiel): Streckensegment | null {
  return findeBahnhofUnterZug(
    strecke.segmente,
    zustand.streckePositionM + rechneZuglaenge(zustand) / 2,
    rechneLoklaenge(zustand),
    rechneVorlaenge(zustand),
  );
}

/** Auch ein Zug, der noch einmal vorzieht, ist noch am Bahnsteig: die Reisenden warten, bis er steht. */
export function amBahnsteigVon(spiel: Spiel, bahnhof: string): boolean {
  if (spiel.bahnhofHier() === bahnhof) return true;
  const name = bahnsteigUnterZug(spiel)?.params.name;
  return !!name && bahnhofSchluesselVon(name) === bahnhof;
}

/** Je Wagen mit Sitzen, ob seine Mitte am Bahnsteig steht. */
export function sitzwagenAmBahnsteig(spiel: Spiel): boolean[] {
  const { zustand } = spiel;
  const wagen = spiel.sitzwagen();
  const amBahnsteig = wagen.map(() => true);
  const bahnsteig = bahnsteigUnterZug(spiel);
  if (!bahnsteig) return amBahnsteig;
  const versatz = wagen.length - zustand.personenwagen.length;
  let vornM = zustand.streckePositionM + rechneZuglaenge(zustand) / 2;
  const stelle = ({ gut, anzahl, quelle }: Zugfahrzeug) => {
    const laengeM = anzahl * wagenTaktM(gut);
    const mitteM = vornM - laengeM / 2;
    if (quelle?.art === "personen") {
      amBahnsteig[quelle.index + versatz] = mitteM >= bahnsteig.start && mitteM <= bahnsteig.end;
    }
    vornM -= laengeM;
  };
  const { vorn, hinten } = teileZugReihe(zustand);
  vorn.forEach(stelle);
  vornM -= rechneLoklaenge(zustand);
  hinten.forEach(stelle);
  return amBahnsteig;
}
