// Der Weg der Seite zur Malstube. Die Zeichner lädt die Seite selbst nur, wenn der Worker nicht weiterhilft.
import { Fadenpost } from "../fadenpost";
import { maleSvg } from "../svg/maleSvg";
import type { Malantwort, Malarbeit, Malfrage, Malstube } from "./malstube";

const FRIST_MS = 90_000;

const post = new Fadenpost<Malfrage, Malantwort>(
  () => new Worker(new URL("./malWorker.ts", import.meta.url), { type: "module" }),
  ({ nr }) => nr,
  FRIST_MS,
);

let eigeneStube: Malstube | undefined;

async function arbeiteSelbst(arbeit: Malarbeit, werte: unknown[]): Promise<unknown> {
  const { arbeite, richteMalstubeEin } = await import("./malstube");
  await new Promise((weiter) => setTimeout(weiter));
  return arbeite((eigeneStube ??= richteMalstubeEin(maleSvg)), arbeit, werte);
}

async function frage(arbeit: Malarbeit, werte: unknown[]): Promise<unknown> {
  if (post.kaputt) return arbeiteSelbst(arbeit, werte);
  const antwort = await post
    .frage((nr) => ({ nr, arbeit, werte }))
    .catch((fehler) => {
      // Was den Worker bis zur Frist festhielt, hielte auch die Seite fest.
      if (!post.kaputt) throw fehler;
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
