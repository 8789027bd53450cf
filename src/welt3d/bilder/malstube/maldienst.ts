// Der Weg der Seite zur Malstube. Die Zeichner lädt die Seite selbst nur, wenn der Worker nicht weiterhilft.
import { Fadenpost } from "../../../zug/grund/fadenpost.ts";
import { stufeMalen } from "../../stufen.ts";
import { maleImBrowser } from "../malen/browsermaler.ts";
import type { Malantwort, Malarbeit, Malfrage, Malstube } from "./malstube.ts";

const FRIST_MS = 30_000;
/** Seite, Welt, Land und Meister haben damit zu tun; weitere Fäden nähmen ihnen nur die Zeit. */
const KERNE_OHNE_GEHILFEN = 4;
const KERNE_JE_GEHILFE = 2;
const GEHILFEN_HOECHSTENS = 2;

type Malpost = Fadenpost<Malfrage, Malantwort>;

const neuePost = (): Malpost =>
  new Fadenpost(
    () => new Worker(new URL("./malWorker.ts", import.meta.url), { type: "module" }),
    ({ nr }) => nr,
    FRIST_MS,
  );

const meister = neuePost();
let gehilfen: Malpost[] = [];
/** Wer ein Motiv eben gezeichnet hat, malt es auch. */
const zustaendig = new WeakMap<object, Malpost>();
let eigeneStube: Malstube | undefined;

function waehlePost(motiv: unknown): Malpost {
  if (typeof motiv !== "object" || motiv === null) return meister;
  const bereite = [meister, ...gehilfen.filter(({ kaputt }) => !kaputt)];
  const post =
    bereite.find((post) => post === zustaendig.get(motiv)) ?? bereite.reduce((a, b) => (b.offene < a.offene ? b : a));
  zustaendig.set(motiv, post);
  return post;
}

async function arbeiteSelbst(arbeit: Malarbeit, werte: unknown[]): Promise<unknown> {
  const { arbeite, richteMalstubeEin } = await import("./malstube.ts");
  await new Promise((weiter) => setTimeout(weiter));
  return arbeite((eigeneStube ??= richteMalstubeEin(maleImBrowser)), arbeit, werte);
}

async function frage(arbeit: Malarbeit, werte: unknown[]): Promise<unknown> {
  const stelle = async (post: Malpost) => (post.kaputt ? undefined : post.frage((nr) => ({ nr, arbeit, werte })));
  const antwort = await stelle(waehlePost(werte[0]))
    // Ein beendeter Worker nimmt seine Fragen mit; der nächste bekommt sie noch einmal.
    .catch(() => stelle(meister))
    .catch((fehler) => {
      // Was den Worker bis zur Frist festhielt, hielte auch die Seite fest.
      if (!meister.kaputt) throw fehler;
    });
  if (antwort && "ergebnis" in antwort) return antwort.ergebnis;
  if (antwort && !antwort.fremd) throw new Error(antwort.fehler);
  return arbeiteSelbst(arbeit, werte);
}

export const inDerMalstube = <A extends Malarbeit>(arbeit: A, ...werte: Parameters<Malstube[A]>) =>
  frage(arbeit, werte) as ReturnType<Malstube[A]>;

/** Der Worker lädt seine Zeichner und die Maße schon, während die Gegend noch kommt. */
export function weckeMalstube(): void {
  inDerMalstube("wecke").catch(() => {});
}

/** Beim ersten Besuch ist alles zu malen: Dann helfen weitere Worker, wo das Gerät die Kerne dazu hat. */
export function holeGehilfen(): void {
  const freieKerne = Math.max(0, navigator.hardwareConcurrency - KERNE_OHNE_GEHILFEN);
  const zahl = Math.min(GEHILFEN_HOECHSTENS, stufeMalen.kachelWorker, Math.floor(freieKerne / KERNE_JE_GEHILFE));
  gehilfen = Array.from({ length: zahl }, neuePost);
  for (const post of gehilfen) post.frage((nr) => ({ nr, arbeit: "wecke", werte: [] })).catch(() => {});
}

export function entlasseGehilfen(): void {
  while (gehilfen.length > 0) gehilfen.pop()?.beende("Der Gehilfe ist entlassen");
}
