/*
 * Sends key and window events to bare event targets and checks that each way of letting go ends
 * the whistle exactly once.
 */
import { expect, it } from "vitest";
import { bindePfeifentaste } from "./pfeifentaste";

it.each(["keyup", "blur", "pagehide", "visibilitychange"])(
  "die gehaltene Pfeife endet bei %s, und nur einmal",
  (ende) => {
    // With `hidden` false, visibilitychange would release nothing.
    const fenster = Object.assign(new EventTarget(), { document: Object.assign(new EventTarget(), { hidden: true }) });
    const gezogen: boolean[] = [];
    bindePfeifentaste(fenster as never, (an) => gezogen.push(an));
    const sende = (art: string, repeat = false) =>
      (art === "visibilitychange" ? fenster.document : fenster).dispatchEvent(
        Object.assign(new Event(art), { key: "H", repeat }),
      );
    sende("keydown");
    sende(ende);
    // A key repeat must not pull again, so the second ending finds nothing held.
    sende("keydown", true);
    sende(ende);
    expect(gezogen).toEqual([true, false]);
  },
);
