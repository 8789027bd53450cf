// Was über einem Abschnitt hängt: der Telegraf oder, wo Strom fließt oder gebaut wird, die Fahrleitung. Ändert sich
// das, entstehen nur die Leitungen neu, und das Gleis bleibt liegen.
import { Group } from "three";
import { planeInScheiben, vergissStuetzen } from "../../welt/fahrleitung/stuetzenplan";
import { holeFahrleitungsAtlas } from "../fahrleitung/atlas";
import { baueFahrleitung } from "../fahrleitung/baueFahrleitung";
import { vergissFahrdraht } from "../fahrleitung/fahrdraht";
import { fahrleitungskontext } from "../fahrleitung/kontext";
import { mitNetzstueckGeometrie } from "../gleis/aufLinie";
import { entferneGruppe } from "../gleis/buendel";
import { SCHRITT } from "../gleis/linie";
import { abschnittSchluessel, type Drahtwechsel } from "../spielpost";
import { mitBauziel } from "../weltstand";
import { Bahnbilder } from "./bahnbilder";
import { baueTelegrafenleitung } from "./telegraf";

interface Leitungsplatz {
  key: string | null;
  von: number;
  bis: number;
  verdeckt: Uint8Array;
  gruppe: Group;
  beimAbriss: (() => void)[];
}

const leitungen = new Set<Leitung>();
const veraltet = new Set<Leitung>();

class Leitung {
  private readonly stangen = new Bahnbilder();
  private gruppe = new Group();

  constructor(readonly platz: Leitungsplatz) {}

  /** Auf der Linie des Platzes zu rufen. */
  baue(): void {
    const { key, von, bis, verdeckt } = this.platz;
    this.raeume();
    const gruppe = (this.gruppe = new Group());
    gruppe.matrixAutoUpdate = false;
    this.platz.gruppe.add(gruppe);
    if (key !== null && fahrleitungskontext.elektrisch(key)) {
      baueFahrleitung(fahrleitungskontext, key, von * SCHRITT, bis * SCHRITT, gruppe);
    } else this.stangen.zeige(mitBauziel(gruppe, () => baueTelegrafenleitung(von * SCHRITT, bis * SCHRITT, verdeckt)));
  }

  raeume(): void {
    veraltet.delete(this);
    this.stangen.gibFrei();
    vergissFahrdraht(this.gruppe);
    entferneGruppe(this.gruppe);
  }
}

function* planeVoraus(key: string | null): Generator<void, void> {
  if (key === null || !fahrleitungskontext.elektrisch(key)) return;
  yield* planeInScheiben(fahrleitungskontext, key);
  yield void holeFahrleitungsAtlas();
}

export function* baueLeitungen(platz: Leitungsplatz): Generator<void, void> {
  yield* planeVoraus(platz.key);
  const leitung = new Leitung(platz);
  leitungen.add(leitung);
  platz.beimAbriss.push(() => {
    leitungen.delete(leitung);
    leitung.raeume();
  });
  leitung.baue();
}

/** Wird eine Strecke elektrisch, teilen auch ihre Nachbarn Masten und Joche anders. */
export function nimmDrahtwechsel({ lage, bau }: Drahtwechsel): void {
  if (lage.length > 0) vergissStuetzen(false);
  for (const leitung of leitungen) {
    const { key } = leitung.platz;
    if (key === null) continue;
    const abschnitt = abschnittSchluessel(key);
    const nachbar = lage.length > 0 && fahrleitungskontext.elektrisch(key);
    if (nachbar || lage.includes(abschnitt) || bau.includes(abschnitt)) veraltet.add(leitung);
  }
}

let erneuerung: Generator<void, void> | undefined;

function* erneuere(leitung: Leitung): Generator<void, void> {
  const { key } = leitung.platz;
  yield* planeVoraus(key);
  if (veraltet.delete(leitung)) mitNetzstueckGeometrie(key!, () => leitung.baue());
}

/** Eine Scheibe an einer veralteten Leitung; false, wenn keine wartet. */
export function erneuereLeitung(): boolean {
  if (!erneuerung && veraltet.size === 0) return false;
  erneuerung ??= erneuere(veraltet.values().next().value!);
  if (erneuerung.next().done) erneuerung = undefined;
  return true;
}
