// Erzeugt alle Klänge des Spiels aus Rauschen und Tönen: `npm run klang -- [Ordner]`.
import { mkdirSync } from "node:fs";
import { join } from "node:path";
import { fileURLToPath } from "node:url";
import { AUFNAHMEN, KLANGTAFEL, type Pfeifentafel } from "../../src/ui/klang/klangtafel.ts";
import type { Zufall } from "../../src/zug/grund/zufall.ts";
import { oggSchreiber, schreibeWav } from "./dateien.ts";
import { baueBuegel, baueGlocke, baueSicherung } from "./einzelklaenge.ts";
import { baueAnfahrdampf, baueKessel, baueLuftpumpe, baueRollen, baueStoss } from "./fahrwerk.ts";
import { blase, PFEIFEN, stimmePegel } from "./pfeifen.ts";
import { baueRaum, RAEUME } from "./raeume.ts";
import { baueSchlag, SCHLAEGE } from "./schlaege.ts";
import { type Welle, zufallAb } from "./signal.ts";

/**
 * join treats the file name as one level, so the first step up only leaves the file and the third
 * reaches the folder above werkzeuge.
 */
const ziel = process.argv[2] ?? join(fileURLToPath(import.meta.url), "../../../oeffentlich/klang");

/** Jeder Name hat seinen eigenen Zufall: einer mehr ändert die anderen nicht. */
function zufallFuer(name: string): Zufall {
  // The seed depends on the letters and their order. Math.imul keeps the product within 32 bits;
  // plain multiplication would lose low digits to rounding.
  let saat = 2166136261;
  for (const zeichen of name) saat = Math.imul(saat ^ zeichen.charCodeAt(0), 16777619);
  return zufallAb(saat);
}

/** Schleifen und Packer nehmen den Zufall der Laufzeit; auch er soll jedes Mal gleich fallen. */
function mitFestemZufall<T>(zufall: Zufall, baue: () => T): T {
  // baue has to finish synchronously: with a promise, finally would put the old Math.random back
  // before the work was done. It is also put back when baue throws.
  const { random } = Math;
  Math.random = zufall;
  try {
    return baue();
  } finally {
    Math.random = random;
  }
}

const PFEIFENTAFELN: Readonly<Record<keyof typeof PFEIFEN, Pfeifentafel>> = {
  pfiff: KLANGTAFEL.pfiffe,
  luftpfiff: KLANGTAFEL.luftpfiffe,
  hupe: KLANGTAFEL.hupen,
};

/**
 * Returns one wave per channel. Whole names are checked before the split, since "rad_rollen" would
 * otherwise fall through to the whistles as "rad".
 */
function baue(name: string): Welle[] {
  const zufall = zufallFuer(name);
  if (name === "hall_tunnel" || name === "raum_gleisfeld") return baueRaum(RAEUME[name], zufall);
  // baueRollen takes no argument, so its seeded chance has to come in through Math.random.
  if (name === "rad_rollen") return [mitFestemZufall(zufall, baueRollen)];
  if (name === "kessel") return [mitFestemZufall(zufall, baueKessel)];
  if (name === "anfahrdampf") return [mitFestemZufall(zufall, baueAnfahrdampf)];
  const [art, form] = name.split("_");
  if (art === "schlag") return [baueSchlag(SCHLAEGE[form as keyof typeof SCHLAEGE], zufall)];
  if (art === "stoss") return [baueStoss(zufall)];
  if (art === "luftpumpe") return [baueLuftpumpe(zufall)];
  const pfeife = art as keyof typeof PFEIFEN;
  const bau = PFEIFEN[pfeife];
  // The blasts are looked up by the full name, not by its first part. For the form "tunnel", blase
  // drops the random haste and the pitch drift, so the tone stays in step with its ring.
  return [stimmePegel(bau, blase(bau, PFEIFENTAFELN[pfeife].stoesse[name], zufall, form === "tunnel"))];
}

mkdirSync(ziel, { recursive: true });
const schreibeOgg = await oggSchreiber();
let bytes = 0;
for (const name of AUFNAHMEN) {
  const kanaele = baue(name);
  // A fresh generator from the same name: what the encoder draws does not depend on how many
  // numbers baue has used up.
  bytes += mitFestemZufall(zufallFuer(name), () => schreibeOgg(join(ziel, `${name}.ogg`), kanaele, 6));
}

/**
 * These go out as WAV at half the sample rate, and their keys become the file names.
 */
const EINZELNE: Readonly<Record<string, (zufall: Zufall) => Welle>> = {
  glocke: baueGlocke,
  sicherung: baueSicherung,
  "buegel-kurz": (zufall) => baueBuegel("kurz", zufall),
  "buegel-lang": (zufall) => baueBuegel("lang", zufall),
  "buegel-doppelt": (zufall) => baueBuegel("doppelt", zufall),
};
for (const [name, baueEinzeln] of Object.entries(EINZELNE)) {
  bytes += schreibeWav(join(ziel, `${name}.wav`), baueEinzeln(zufallFuer(name)));
}
console.log(`${AUFNAHMEN.length + Object.keys(EINZELNE).length} Klänge, ${Math.round(bytes / 1024)} KiB`);
