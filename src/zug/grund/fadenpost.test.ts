/*
 * Drives Fadenpost with fake timers and hand-made worker objects, so a test decides when an
 * answer, a crash or a timeout happens. The helper keeps the started fakes in a list and sends
 * answers to the newest one. Rejections are turned into their message text, so failed and answered
 * questions can be compared alike.
 */
import { afterEach, expect, it, vi } from "vitest";
import { Fadenpost } from "./fadenpost.ts";

afterEach(() => vi.useRealTimers());

function baue() {
  vi.useFakeTimers();
  const faeden: Worker[] = [];
  // push returns the new length, so minus one gives the fake just added; the list length therefore
  // counts the starts.
  const starte = () => faeden[faeden.push({ postMessage() {}, terminate: vi.fn() } as unknown as Worker) - 1];
  const post = new Fadenpost<number, number>(starte, (nr) => nr, 1000);
  const antworte = (nr: number) => faeden.at(-1)!.onmessage!({ data: nr } as MessageEvent);
  return { post, faeden, antworte, frage: () => post.frage((nr) => nr).catch((fehler: Error) => fehler.message) };
}

it("ordnet Antworten nach ihrer Nummer zu", async () => {
  const { frage, antworte, faeden } = baue();
  const fragen = [frage(), frage()];
  antworte(2);
  antworte(1);
  // Well past the 1000 ms limit: had an answer left its timer running, terminate would be called
  // here.
  vi.advanceTimersByTime(5000);
  expect(await Promise.all(fragen)).toEqual([1, 2]);
  expect(faeden[0].terminate).not.toHaveBeenCalled();
});

it("ersetzt einen Worker, der schweigt", async () => {
  const { post, frage, antworte, faeden } = baue();
  const vergeblich = frage();
  // Reaching the limit drops the first fake. The next question starts a second one, but numbering
  // goes on, hence the answer to 2.
  vi.advanceTimersByTime(1000);
  const naechste = frage();
  antworte(2);
  expect([await vergeblich, await naechste, faeden.length, post.kaputt]).toEqual([
    "Der Worker antwortet nicht",
    2,
    2,
    false,
  ]);
});

it("beendet alle offenen Fragen, wenn der Worker abstürzt", async () => {
  const { post, frage, faeden } = baue();
  const fragen = [frage(), frage()];
  faeden[0].onerror!({ message: "aus", preventDefault() {} } as ErrorEvent);
  expect([await Promise.all(fragen), post.kaputt]).toEqual([["aus", "aus"], true]);
});
