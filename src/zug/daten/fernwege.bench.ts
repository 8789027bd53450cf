// Die erste Frage nach Fernreisenden kommt, während die Landschaft lädt.
import { readFileSync } from "node:fs";
import { bench } from "vitest";
import { fernwege } from "./fernwege.ts";
import type { DichteReisende } from "./wirtschaftskodierung.ts";

const datei = new URL("../../../data/wirtschaft/reisende.json", import.meta.url);
const { knoten, kanten } = JSON.parse(readFileSync(datei, "utf8")) as DichteReisende;

bench("Fernwege von den sechs Anschlüssen eines Bahnhofs", () => {
  // Built anew in every round because found rows are kept: reading `km[von]` starts the search, so
  // six reads cost one neighbour list and six searches.
  const { km } = fernwege(knoten.length, kanten);
  for (let von = 0; von < 6; von++) km[von];
});
