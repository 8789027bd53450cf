// Was über einem Abschnitt hängt: der Telegraf oder, wo Strom fließt oder gebaut wird, die Fahrleitung. Ändert sich
// das, entstehen nur die Leitungen neu, und das Gleis bleibt liegen.
import { Group } from "three";
import { stueckPunkt } from "../../welt/fahrleitung/stuecklinie.ts";
import { planeStuetzen, vergissStuetzen } from "../../welt/fahrleitung/stuetzenplan.ts";
import { abschnittOrte } from "../../welt/gleis/netzindex.ts";
import { bahnhofsdraht, type Drahtenden, haengtBei } from "../fahrleitung/bahnhofsdraht.ts";
import { baueFahrleitung } from "../fahrleitung/baueFahrleitung.ts";
import { vergissFahrdraht } from "../fahrleitung/fahrdraht.ts";
import { fahrleitungskontext } from "../fahrleitung/kontext.ts";
import { scheibenAuf } from "../gleis/aufLinie.ts";
import type { Bauplatz } from "../gleis/bauplatz.ts";
import { entferneGruppe } from "../gleis/buendel.ts";
import { SCHRITT } from "../gleis/linie.ts";
import { zeigeNahes, zeigtNahes } from "../gleis/nahes.ts";
import { type Drahtwechsel, schluesselOhneRichtung } from "../spielpost.ts";
import { type Bahnbild, Bahnbilder } from "./bahnbilder.ts";
import { type Stangenort, stangenorte } from "./stangenorte.ts";
import { baueTelegrafenleitung } from "./telegraf.ts";

const leitungen = new Set<Leitung>();
const veraltet = new Set<Leitung>();
/** Sie entsteht gerade mit ihrem Abschnitt; veraltet sie dabei, kommt sie erst danach wieder dran. */
let imBau: Leitung | undefined;

function nimmAb(gruppe: Group): void {
  vergissFahrdraht(gruppe);
  entferneGruppe(gruppe);
}

/** Wo die Masten der Fahrleitung stehen; ein Joch ruht auf zweien. */
function mastorte(key: string, vonM: number, bisM: number, enden: Drahtenden | null): Stangenort[] {
  const gleis = fahrleitungskontext.gleis(key);
  if (!gleis) return [];
  const hier = planeStuetzen(fahrleitungskontext, key).stuetzen.filter(
    ({ s }) => s >= vonM && s < bisM && haengtBei(enden, s),
  );
  const joche = hier.flatMap(({ joch }) => joch ?? []);
  return [
    ...hier.flatMap(({ s, seiten }) => seiten.flatMap((seite) => (seite ? stueckPunkt(gleis, s, seite.quer) : []))),
    ...joche.map(({ ax, az }) => ({ x: ax, z: az })),
    ...joche.map(({ bx, bz }) => ({ x: bx, z: bz })),
  ];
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
    const [vonM, bisM] = [von * SCHRITT, bis * SCHRITT];
    let stangen: Bahnbild[] = [];
    let masten: Stangenort[] = [];
    const enden = key === null ? null : bahnhofsdraht(key);
    const elektrisch = key !== null && fahrleitungskontext.elektrisch(key);
    if (elektrisch || enden) {
      yield* baueFahrleitung(fahrleitungskontext, key!, vonM, bisM, neue, enden);
      masten = mastorte(key!, vonM, bisM, enden);
    }
    if (!elektrisch) {
      const belegt = enden ? verdeckt.map((wert, i) => (wert || haengtBei(enden, i * SCHRITT) ? 1 : 0)) : verdeckt;
      stangen = yield* baueTelegrafenleitung(vonM, bisM, belegt, neue);
    }
    // Der Abschnitt kann inzwischen abgerissen sein.
    if (!leitungen.has(this)) return nimmAb(neue);
    nimmAb(this.gruppe);
    this.gruppe = neue;
    zeigeNahes(neue, zeigtNahes(this.platz.gruppe));
    this.platz.gruppe.add(neue);
    this.stangen.zeige(stangen);
    stangenorte.set(this, [...stangen, ...masten]);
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
  const orte = new Set(lage.flatMap(abschnittOrte));
  for (const leitung of leitungen) {
    const { key } = leitung.platz;
    if (key === null) continue;
    const abschnitt = schluesselOhneRichtung(key);
    const nachbar =
      lage.length > 0 && (fahrleitungskontext.elektrisch(key) || abschnittOrte(key).some((ort) => orte.has(ort)));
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
