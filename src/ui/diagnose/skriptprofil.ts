// Fragt den Browser, in welchen Funktionen die Zeit vergeht. Nur wenige Browser können das.
import { aufZehntel } from "../../zug/grund/zahlen.ts";

/**
 * Index tables that point to one another: a sample names a stack entry, which names a frame and
 * through parentId the entry of its caller, and the frame names its resource. A sample without
 * stackId caught no script at work.
 */
interface Spur {
  resources: readonly string[];
  frames: readonly { name: string; resourceId?: number; line?: number; column?: number }[];
  stacks: readonly { frameId: number; parentId?: number }[];
  samples: readonly { stackId?: number }[];
}

interface Profiler {
  stop(): Promise<Spur>;
}

interface Skriptprofil {
  sekunden: number;
  proben: number;
  /**
   * Share from 0 to 1 of the samples without a stack, rounded to three places; 0 when there are no
   * samples.
   */
  leerAnteil: number;
  /** Funktion und ihre ms je Sekunde, ohne Gerufene */
  eigenMsJeS: [string, number][];
  /** samt allem, was sie ruft */
  gesamtMsJeS: [string, number][];
}

const ABTASTEN_MS = 10;
/**
 * At 10 ms apart, 10,000 samples span about 100 s.
 */
const PROBEN = 10_000;
const NEU_AB_MS = 4000;
const FUNKTIONEN = 40;

let profiler: Profiler | null = null;
/**
 * Says whether a profile is wanted, while profiler says whether one exists. They differ while
 * starteProfil waits for the permission.
 */
let laeuft = false;
let erlaubnis: Promise<boolean> | undefined;
let beginnMs = 0;
let letzte: { spur: Spur; ms: number } | null = null;

/** Erlaubt der Server der Seite kein Profil, schriebe schon der Versuch einen Fehler in die Konsole. */
function frageErlaubnis(): Promise<boolean> {
  // The promise itself is kept, so parallel and later calls share one request. A failed request
  // counts as a refusal and is kept too.
  erlaubnis ??= fetch(location.href, { method: "HEAD" }).then(
    ({ headers }) => headers.get("Document-Policy")?.includes("js-profiling") ?? false,
    () => false,
  );
  return erlaubnis;
}

export async function starteProfil(): Promise<void> {
  const { Profiler: Bauart } = globalThis as {
    Profiler?: new (optionen: { sampleInterval: number; maxBufferSize: number }) => Profiler;
  };
  laeuft = true;
  // State is checked after the wait, because meanwhile beendeProfil may have withdrawn the wish or
  // another start may have set profiler.
  if (!Bauart || !(await frageErlaubnis()) || !laeuft || profiler) return;
  beginnMs = performance.now();
  try {
    profiler = new Bauart({ sampleInterval: ABTASTEN_MS, maxBufferSize: PROBEN });
  } catch {
    // After a failed construction, later starts end at the permission check instead of trying
    // again.
    erlaubnis = Promise.resolve(false);
  }
}

export async function beendeProfil(): Promise<void> {
  laeuft = false;
  const laufender = profiler;
  const ms = performance.now() - beginnMs;
  // Cleared before waiting for stop(), so that a new profile can start while the old one still
  // delivers its trace.
  profiler = null;
  // If stop() fails, letzte keeps the previous trace.
  const spur = await laufender?.stop().catch(() => null);
  if (spur) letzte = { spur, ms };
}

export async function erneuereProfil(): Promise<void> {
  // Not awaited yet: up to its first await beendeProfil has already taken the duration and cleared
  // profiler, so starteProfil may overwrite beginnMs. The wait at the end makes sure letzte is up
  // to date.
  const beendet = beendeProfil();
  await starteProfil();
  await beendet;
}

function zaehle(zaehler: Map<string, number>, name: string): void {
  zaehler.set(name, (zaehler.get(name) ?? 0) + 1);
}

export function werteSpurAus({ resources, frames, stacks, samples }: Spur, ms: number): Skriptprofil {
  const nenne = (frameId: number) => {
    const { name, resourceId, line = 0, column = 0 } = frames[frameId];
    // "a/b.js?v=1" becomes "b.js"; frames without a resource get an empty file name.
    const datei = resourceId === undefined ? "" : (resources[resourceId].split("?")[0].split("/").pop() ?? "");
    return `${name || "(anonym)"} ${datei}:${line}:${column}`;
  };
  const eigen = new Map<string, number>();
  const gesamt = new Map<string, number>();
  let leer = 0;
  for (const { stackId } of samples) {
    if (stackId === undefined) {
      leer++;
      continue;
    }
    zaehle(eigen, nenne(stacks[stackId].frameId));
    // The sets count a recursive function once per sample, and also frames with different ids but
    // the same label.
    const rufer = new Set<number>();
    for (let id: number | undefined = stackId; id !== undefined; id = stacks[id].parentId)
      rufer.add(stacks[id].frameId);
    for (const name of new Set([...rufer].map(nenne))) zaehle(gesamt, name);
  }
  const sekunden = ms / 1000;
  // Milliseconds per second that one sample stands for. With 500 samples in 5000 ms it is 10 ms /
  // 5 s = 2, so a function found in 50 samples gets 100 ms per second.
  const jeProbe = samples.length > 0 && sekunden > 0 ? ms / samples.length / sekunden : 0;
  const groesste = (zaehler: Map<string, number>) =>
    [...zaehler]
      .sort((a, b) => b[1] - a[1])
      .slice(0, FUNKTIONEN)
      .map(([name, anzahl]): [string, number] => [name, aufZehntel(anzahl * jeProbe)]);
  return {
    sekunden: aufZehntel(sekunden),
    proben: samples.length,
    leerAnteil: samples.length > 0 ? Math.round((leer / samples.length) * 1000) / 1000 : 0,
    eigenMsJeS: groesste(eigen),
    gesamtMsJeS: groesste(gesamt),
  };
}

/** Wo die Skripte ihre Zeit verbringen; null, wenn der Browser es nicht sagt. */
export async function werteProfilAus(): Promise<Skriptprofil | null> {
  // A profile younger than 4 s runs on, and the last finished trace is evaluated instead; without
  // one the answer is null.
  if (profiler && performance.now() - beginnMs > NEU_AB_MS) await erneuereProfil();
  return letzte && werteSpurAus(letzte.spur, letzte.ms);
}
