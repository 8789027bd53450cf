/*
 * Holds a key on a stand-alone event target and checks that each of four events releases it
 * exactly once.
 */
import { expect, it } from "vitest";
import { bindeTastatur } from "./tastatur.ts";

it.each(["keyup", "blur", "pagehide", "visibilitychange"])(
  "eine gehaltene Taste endet bei %s, und nur einmal",
  (ende) => {
    // Hidden must be true, or visibilitychange would release nothing.
    const fenster = Object.assign(new EventTarget(), { document: Object.assign(new EventTarget(), { hidden: true }) });
    const gemeldet: [string, boolean][] = [];
    bindeTastatur(fenster as never, (...meldung) => gemeldet.push(meldung));
    const sende = (art: string, repeat = false) =>
      (art === "visibilitychange" ? fenster.document : fenster).dispatchEvent(
        Object.assign(new Event(art), { key: "H", repeat }),
      );
    sende("keydown");
    sende(ende);
    // An automatic repeat must not count as a new press.
    sende("keydown", true);
    sende(ende);
    expect(gemeldet).toEqual([
      ["h", true],
      ["h", false],
    ]);
  },
);
