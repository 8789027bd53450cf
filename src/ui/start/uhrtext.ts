import { kalenderVon, wochentagVon, ZEITZONE } from "../../zug/grund/kalender.ts";

let tagesformat: Intl.DateTimeFormat | undefined;
let gemerkt = { minute: -1, text: "" };

/** „Do 12. März · 13:51“ nach der Uhr des Spiels; gefragt wird oft, neu geschrieben einmal je Minute. */
export function uhrText(): string {
  const jetzt = Date.now();
  const minute = Math.floor(jetzt / 60_000);
  if (minute === gemerkt.minute) return gemerkt.text;
  tagesformat ??= new Intl.DateTimeFormat("de-DE", { timeZone: ZEITZONE, day: "numeric", month: "long" });
  const { monat, tag, stunde, minute: m } = kalenderVon(jetzt);
  const wochentag = wochentagVon(monat, tag).slice(0, 2);
  gemerkt = { minute, text: `${wochentag} ${tagesformat.format(jetzt)} · ${stunde}:${String(m).padStart(2, "0")}` };
  return gemerkt.text;
}
