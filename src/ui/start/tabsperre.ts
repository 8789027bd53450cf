// Es spielt immer nur ein Tab: sonst überschriebe einer den Spielstand des anderen.

const SPIEL_SCHLOSS = "ferrovane-spiel";
const SPIEL_KANAL = "ferrovane-spiel";

const SCHLOSS_FRIST_MS = 1500;
const ANTWORT_FRIST_MS = 500;
const FRAGEPAUSE_MS = 3000;
const BLINKEN_ALLE_MS = 1000;
const BLINKEN_HOECHSTENS_MS = 12_000;
const BLINKTITEL = "▶ Hier spielst du";

interface Nachricht {
  art: "wer-spielt" | "ich-spiele" | "melde-dich";
}

/** null, wo es keinen gibt oder der Browser ihn mit dem Speicher der Seite sperrt */
function oeffneKanal(): BroadcastChannel | null {
  try {
    return new BroadcastChannel(SPIEL_KANAL);
  } catch {
    return null;
  }
}

/** Ist der Rückruf gelaufen, wartet dieser Tab auf einen anderen. Das Ergebnis kommt, sobald er spielen darf. */
export async function sperreTab(beiWarten: () => void): Promise<void> {
  let wartet = false;
  const warte = () => {
    if (wartet) return;
    wartet = true;
    beiWarten();
    const kanal = oeffneKanal();
    kanal?.postMessage({ art: "melde-dich" } satisfies Nachricht);
    kanal?.close();
  };
  const { locks } = navigator;
  if (!locks) return sperreTabPerKanal(warte);

  // Auf einem überlasteten Gerät kommt auch ein freies Schloss so spät: Dann steht niemand in der Schlange.
  const warteHinterAnderen = async () => {
    const { pending = [] } = await locks.query();
    if (pending.some(({ name }) => name === SPIEL_SCHLOSS)) warte();
  };
  const frist = setTimeout(warteHinterAnderen, SCHLOSS_FRIST_MS);
  return new Promise((darfSpielen) => {
    locks
      .request(SPIEL_SCHLOSS, () => {
        clearTimeout(frist);
        darfSpielen();
        return haltenBisZumVerlassen();
      })
      .catch(() => {
        // Sperrt der Browser den Speicher der Seite, gibt er auch kein Schloss her.
        clearTimeout(frist);
        darfSpielen(sperreTabPerKanal(warte));
      });
  });
}

/** Eine Seite im Zwischenspeicher des Browsers hielte das Schloss fest, ohne zu spielen. */
function haltenBisZumVerlassen(): Promise<void> {
  return new Promise((gibFrei) => {
    window.addEventListener("pagehide", ({ persisted }) => persisted && gibFrei());
    window.addEventListener("pageshow", ({ persisted }) => persisted && location.reload());
  });
}

/** Ohne Schloss: fragen, ob jemand spielt. */
async function sperreTabPerKanal(beiWarten: () => void): Promise<void> {
  const kanal = oeffneKanal();
  if (!kanal) return;
  while (await antwortetJemand(kanal)) {
    beiWarten();
    await new Promise((weiter) => setTimeout(weiter, FRAGEPAUSE_MS));
  }
  kanal.close();
}

function antwortetJemand(kanal: BroadcastChannel): Promise<boolean> {
  return new Promise((antworte) => {
    const ende = (ja: boolean) => {
      clearTimeout(frist);
      kanal.removeEventListener("message", hoere);
      antworte(ja);
    };
    const hoere = ({ data }: MessageEvent<Nachricht>) => data.art === "ich-spiele" && ende(true);
    const frist = setTimeout(() => ende(false), ANTWORT_FRIST_MS);
    kanal.addEventListener("message", hoere);
    kanal.postMessage({ art: "wer-spielt" } satisfies Nachricht);
  });
}

/** Der spielende Tab antwortet den anderen und blinkt im Titel, wenn einer ihn sucht. */
export function antworteAnderenTabs(): void {
  const kanal = oeffneKanal();
  if (!kanal) return;
  const blinker = baueBlinker();
  kanal.onmessage = ({ data }: MessageEvent<Nachricht>) => {
    if (data.art === "wer-spielt") kanal.postMessage({ art: "ich-spiele" } satisfies Nachricht);
    else if (data.art === "melde-dich") blinker.starte();
  };
  document.addEventListener("visibilitychange", () => {
    if (document.visibilityState === "visible") blinker.halte();
  });
}

function baueBlinker(): { starte: () => void; halte: () => void } {
  let uhr: ReturnType<typeof setInterval> | undefined;
  let titel = "";
  const halte = () => {
    if (uhr === undefined) return;
    clearInterval(uhr);
    uhr = undefined;
    document.title = titel;
  };
  const starte = () => {
    halte();
    titel = document.title;
    const ende = Date.now() + BLINKEN_HOECHSTENS_MS;
    uhr = setInterval(() => {
      if (Date.now() >= ende || document.visibilityState === "visible") halte();
      else document.title = document.title === BLINKTITEL ? titel : BLINKTITEL;
    }, BLINKEN_ALLE_MS);
    window.focus();
  };
  return { starte, halte };
}
