// Holt der App einen neuen Bau. Im Browser genügt es, die Seite neu zu laden.
import { satzAus } from "../../stand/format/lesehilfen.ts";
import { appBruecke, desktopBruecke, HANDY_APK, HANDY_VERSION, inDerApp, sichern } from "../../stand/online/dienst.ts";
import { istText } from "../../zug/grund/rohwerte.ts";

interface Updatestand {
  laeuft: boolean;
  /** Bytes */
  geladen: number;
  /** 0, solange es niemand weiß */
  gesamt: number;
  fehler: string;
}

interface Huellenauskunft {
  /** Kennung der eingebauten Hülle */
  huelle?: string;
  /** Bau, der nach dem Wechsel nicht hochkam */
  kaputt?: string;
}

/** Was die Hülle der App zum Wechseln des Baus anbieten muss. */
export interface Aktualisierer {
  info(): Promise<Huellenauskunft>;
  /** Lehnt ab, was nicht zur Prüfsumme passt. */
  lade(auftrag: { basis: string; bau: string; sha256: string }): Promise<{ pfad: string }>;
  wechsle(ziel: { pfad: string; bau: string }): Promise<unknown>;
  bereit(): Promise<unknown>;
  beiFortschritt(melde: (geladen: number, gesamt: number) => void): () => void;
}

export const updatestand: Updatestand = { laeuft: false, geladen: 0, gesamt: 0, fehler: "" };

const NEUER_DOWNLOAD = "Für diese Version braucht es einen neuen Download – die Seite ist im Browser offen.";
const KEINE_VERBINDUNG = "Keine Verbindung zur Webseite";
const BRUECKENVORSATZ = /^Error invoking remote method '[^']*': (Error: )?/;
const BAUFORM = /^\d{14}-[0-9a-f]{6,40}$/;
const SHA256 = /^[0-9a-f]{64}$/;

// Die Systemleisten passt die Hülle selbst an, sobald die Seite sie angemeldet hat.
appBruecke()?.erweiterung?.("SystemBars");

const holeAktualisierer = () => (appBruecke()?.erweiterung?.("Aktualisierer") as Aktualisierer | undefined) ?? null;

function updaterVerfuegbar(): boolean {
  return inDerApp() && holeAktualisierer() !== null;
}

/** "patch" wechselt nur den Bau; "apk" holt die ganze App neu. */
export function waehleUpdateWeg(datei: unknown, auskunft: Huellenauskunft | null | undefined): "patch" | "apk" {
  const { bau, huelle, sha256 } = satzAus(datei);
  if (!auskunft || !istText(huelle) || auskunft.huelle !== huelle) return "apk";
  // Der Bau wird Teil einer Adresse und läuft danach: ohne gültige Kennung und Prüfsumme kommt er nicht herein.
  if (!istText(bau) || !BAUFORM.test(bau) || !istText(sha256) || !SHA256.test(sha256)) return "apk";
  return bau === auskunft.kaputt ? "apk" : "patch";
}

function fehlertext(fehler: unknown): string {
  if (fehler instanceof TypeError) return KEINE_VERBINDUNG;
  return fehler instanceof Error ? fehler.message : String(fehler);
}

const sichereOnline = () => Promise.resolve(sichern()).catch(() => false);

function beginne(): void {
  Object.assign(updatestand, { laeuft: true, geladen: 0, gesamt: 0, fehler: "" });
}

const merkeFortschritt = (geladen: number, gesamt: number): void =>
  void Object.assign(updatestand, { geladen, gesamt });

function geheZumPaket(): void {
  updatestand.laeuft = false;
  if (HANDY_APK) location.href = HANDY_APK;
  else updatestand.fehler = KEINE_VERBINDUNG;
}

async function aktualisiereRechner(): Promise<void> {
  const bruecke = desktopBruecke();
  beginne();
  const beende = bruecke?.beiFortschritt?.(merkeFortschritt);
  try {
    await sichereOnline();
    const { weg } = satzAus(await bruecke?.aktualisieren?.());
    if (weg === "download") updatestand.fehler = NEUER_DOWNLOAD;
  } catch (fehler) {
    updatestand.fehler = fehler instanceof Error ? fehler.message.replace(BRUECKENVORSATZ, "") : String(fehler);
  } finally {
    updatestand.laeuft = false;
    beende?.();
  }
}

async function wechsleBau(aktualisierer: Aktualisierer): Promise<void> {
  beginne();
  const beende = aktualisierer.beiFortschritt(merkeFortschritt);
  try {
    const [datei, auskunft] = await Promise.all([
      fetch(HANDY_VERSION, { cache: "no-store" }).then((antwort): unknown => (antwort.ok ? antwort.json() : null)),
      aktualisierer.info(),
    ]);
    if (waehleUpdateWeg(datei, auskunft) === "apk") {
      geheZumPaket();
      return;
    }
    const { bau, sha256 } = satzAus(datei) as { bau: string; sha256: string };
    const { pfad } = await aktualisierer.lade({ basis: new URL("../spiel/", HANDY_VERSION).href, bau, sha256 });
    await sichereOnline();
    // Danach startet die Seite im neuen Bau; bis dahin läuft das Update.
    await aktualisierer.wechsle({ pfad, bau });
  } catch (fehler) {
    Object.assign(updatestand, { laeuft: false, fehler: fehlertext(fehler) });
  } finally {
    beende();
  }
}

export async function aktualisiereApp(): Promise<void> {
  if (updatestand.laeuft) return;
  const aktualisierer = updaterVerfuegbar() && holeAktualisierer();
  if (desktopBruecke()) await aktualisiereRechner();
  else if (!aktualisierer || !HANDY_VERSION.startsWith("https://")) geheZumPaket();
  else await wechsleBau(aktualisierer);
}

/** Sagt der Hülle, dass dieser Bau hochkam. */
export async function meldeUpdaterBereit(): Promise<void> {
  try {
    const bruecke = desktopBruecke();
    if (bruecke) await bruecke.bereit?.();
    else if (updaterVerfuegbar()) await holeAktualisierer()?.bereit();
  } catch {
    // Die Hülle hält den Bau dann für kaputt und bietet das ganze Paket an.
  }
}
