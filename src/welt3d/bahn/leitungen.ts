// Was über einem Abschnitt hängt: der Telegraf oder, wo Strom fließt oder gebaut wird, die Fahrleitung. Ändert sich
// das, entstehen nur die Leitungen neu, und das Gleis bleibt liegen.
import { Group } from "three";
import { vergissStuetzen } from "../../welt/fahrleitung/stuetzenplan";
import { baueFahrleitung } from "../fahrleitung/baueFahrleitung";
import { vergissFahrdraht } from "../fahrleitung/fahrdraht";
import { fahrleitungskontext } from "../fahrleitung/kontext";
import { scheibenAuf } from "../gleis/aufLinie";
import type { Bauplatz } from "../gleis/bauplatz";
import { entferneGruppe } from "../gleis/buendel";
import { SCHRITT } from "../gleis/linie";
import { type Drahtwechsel, schluesselOhneRichtung } from "../spielpost";
import { type Bahnbild, Bahnbilder } from "./bahnbilder";
import { stangenorte } from "./stangenorte";
import { baueTelegrafenleitung } from "./telegraf";

const leitungen = new Set<Leitung>();
const veraltet = new Set<Leitung>();
/** Sie entsteht gerade mit ihrem Abschnitt; veraltet sie dabei, kommt sie erst danach wieder dran. */
let imBau: Leitung | undefined;

function nimmAb(gruppe: Group): void {
  vergissFahrdraht(gruppe);
  entferneGruppe(gruppe);
}

class Leitung {
  private readonly stangen = new Bahnbilder();
  private gruppe = new Group();

  constructor(readonly platz: Bauplatz) {}

  /** Auf der Linie des Platzes zu rufen. Die alte Leitung hängt, bis die neue fertig ist. */
  *baue(): Generator<void, void> {
    const { key, von, bis, verdeckt } = this.platz;
    const neue = new Group();
    neue.matrixAutoUpdate = false;
    let stangen: Bahnbild[] = [];
    if (key !== null && fahrleitungskontext.elektrisch(key)) {
      yield* baueFahrleitung(fahrleitungskontext, key, von * SCHRITT, bis * SCHRITT, neue);
    } else stangen = yield* baueTelegrafenleitung(von * SCHRITT, bis * SCHRITT, verdeckt, neue);
    // Der Abschnitt kann inzwischen abgerissen sein.
    if (!leitungen.has(this)) return nimmAb(neue);
    nimmAb(this.gruppe);
    this.gruppe = neue;
    this.platz.gruppe.add(neue);
    this.stangen.zeige(stangen);
    stangenorte.set(this, stangen);
  }

  raeume(): void {
    leitungen.delete(this);
    veraltet.delete(this);
    stangenorte.delete(this);
    this.stangen.gibFrei();
    nimmAb(this.gruppe);
  }
}

export function* baueLeitungen(platz: Bauplatz): Generator<void, void> {
  const leitung = new Leitung(platz);
  leitungen.add(leitung);
  platz.beimAbriss.push(() => leitung.raeume());
  imBau = leitung;
  try {
    yield* leitung.baue();
  } finally {
    imBau = undefined;
  }
}

/** Wird eine Strecke elektrisch, teilen auch ihre Nachbarn Masten und Joche anders. */
export function nimmDrahtwechsel({ lage, bau }: Drahtwechsel): void {
  if (lage.length > 0) vergissStuetzen(false);
  for (const leitung of leitungen) {
    const { key } = leitung.platz;
    if (key === null) continue;
    const abschnitt = schluesselOhneRichtung(key);
    const nachbar = lage.length > 0 && fahrleitungskontext.elektrisch(key);
    if (nachbar || lage.includes(abschnitt) || bau.includes(abschnitt)) veraltet.add(leitung);
  }
}

let erneuerung: Generator<void, void> | undefined;

function beginneErneuerung(): Generator<void, void> | undefined {
  for (const leitung of veraltet) {
    if (leitung === imBau) continue;
    veraltet.delete(leitung);
    return scheibenAuf(leitung.platz.key, leitung.baue());
  }
  return undefined;
}

/** Eine Scheibe an einer veralteten Leitung; false, wenn keine wartet. */
export function erneuereLeitung(): boolean {
  erneuerung ??= beginneErneuerung();
  if (!erneuerung) return false;
  if (erneuerung.next().done) erneuerung = undefined;
  return true;
}
