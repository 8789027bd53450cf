// Baut den eigenen Zug neu, wenn das Spiel einen anderen meldet. Bis der neue ganz ist, fährt der alte weiter.
import { leseLadung } from "../../../zeichnen/zug/wagenposten.ts";
import { type Fahrzeugplatz, legeZugMittigAus } from "../../../zeichnen/zug/zugliste.ts";
import type { Zugbildung3d } from "../../../zug/welt3dNachrichten.ts";
import { zugAusdehnung } from "../../fahrt/zuglage.ts";
import { schattenstand } from "../../licht/schattenwerfer.ts";
import { naechstePauseMs } from "../../modelle/wiederholung.ts";
import { sendeAnSpiel } from "../../post.ts";
import { seitenlage } from "../../seitenlage.ts";
import { setzeAdresse } from "../../seitenrufe.ts";
import { Modellwagen } from "../../wagen/zugwagen.ts";
import { gemalteBilder } from "../bild/bildflaeche.ts";
import { gemesseneBilder } from "../bild/bildkarte.ts";
import { meldeFehlendesModell } from "../verband/modellfehler.ts";
import { setzeLok } from "../verband/stelleLok.ts";
import { baueZugbild, ersetzeModell, type Szenenzug, verwirfZug, zeigtLok3d } from "../verband/szenenzug.ts";
import { zuggruppe } from "../verband/zuggruppe.ts";
import { type Besetzung, besetzungJeFahrzeug } from "./besetzung.ts";
import { ladeEigeneLok3d, tauscheLok } from "./eigeneLok.ts";
import { setzeEigenenZug } from "./eigenerZug.ts";

type Zugwunsch = Pick<Zugbildung3d, "lok" | "ladung" | "luft">;

export const eigeneWagen3d = new Modellwagen();

/** `zug` ist derselbe wie `eigenerZug`, samt seinen Karten. */
export const umbau = { zug: null as Szenenzug | null, laeuft: false };

let zugWunsch: Zugwunsch = { lok: "", ladung: "" };
let besetzung: Besetzung | undefined;

/** Die Meldung kann dem Zug, zu dem sie gehört, vorauseilen; darum bleibt sie auch für den nächsten stehen. */
export function setzeBesetzung(neu: Besetzung | undefined = besetzung): void {
  if (!Array.isArray(neu?.wagen)) return;
  besetzung = neu;
  if (umbau.zug) umbau.zug.besetzung = besetzungJeFahrzeug(umbau.zug.fahrzeuge, neu);
}

/** Ein Neuladen der Seite zeigt denselben Zug. */
function merkeInAdresse({ lok, ladung, luft }: Zugwunsch): void {
  const adresse = new URL(seitenlage.adresse);
  adresse.searchParams.set("lok", lok);
  adresse.searchParams.set("ladung", ladung);
  if (luft === undefined) adresse.searchParams.delete("luft");
  else adresse.searchParams.set("luft", luft ? "1" : "0");
  setzeAdresse(adresse.href);
}

function merkeAusdehnung(fahrzeuge: readonly Fahrzeugplatz[]): void {
  zugAusdehnung.vorn = fahrzeuge[0].vorderM;
  zugAusdehnung.hinten = fahrzeuge.at(-1)!.hintenM;
  zugAusdehnung.lokMitte = fahrzeuge.find(({ art }) => art === "lok")!.mitteM;
}

function tausche(zug: Szenenzug): void {
  const { lokNr } = zug;
  tauscheLok(umbau.zug?.lok3d, zug.lok3d);
  if (umbau.zug) verwirfZug(umbau.zug);
  umbau.zug = zug;
  setzeEigenenZug(zug);
  setzeBesetzung();
  zuggruppe.add(zug.gruppe);
  merkeAusdehnung(zug.fahrzeuge);
  schattenstand.schattenNeu = true;
  const pfeife = zug.zugMasse[lokNr].dampf.some(({ art }) => art === "pfeife") || !!zug.lok3d?.punkte("pfeife").length;
  sendeAnSpiel({ ferrovane3dLok: { pfeife } });
}

async function zerlegeZugbild(zug: Szenenzug): Promise<void> {
  for (const karte of zug.teile) await karte.zerlege();
}

const meldeMalfehler = (fehler: unknown) => console.error("Zug malen:", fehler);

/** Ob die Modelle da sind; sonst zeigt der Zug Seitenansichten. */
async function ladeEigeneWagen3d(zug: Szenenzug): Promise<boolean> {
  try {
    await eigeneWagen3d.lade(zug);
    return true;
  } catch (fehler) {
    meldeFehlendesModell("3D-Wagen", fehler);
    return false;
  }
}

/** Kommen die Modelle doch noch, entsteht der Zug mit ihnen neu; bis dahin bleibt er, wie er ist. */
async function holeFehlendes(zug: Szenenzug, wunsch: Zugwunsch): Promise<void> {
  const ueberholt = () => umbau.zug !== zug || zugWunsch !== wunsch;
  for (let pauseMs = naechstePauseMs(0); ; pauseMs = naechstePauseMs(pauseMs)) {
    await new Promise((weiter) => setTimeout(weiter, pauseMs));
    if (ueberholt()) return;
    const lokDa = !zeigtLok3d(wunsch.lok) || (await ladeEigeneLok3d(wunsch.lok)) !== null;
    // Die Wagen des alten Zuges verdrängten die des neuen.
    if (ueberholt()) return;
    if (lokDa && (await ladeEigeneWagen3d(zug))) break;
  }
  if (umbau.zug === zug && !umbau.laeuft) void zeichneZugNeu();
}

async function baue(wunsch: Zugwunsch): Promise<void> {
  gemesseneBilder.altere();
  gemalteBilder.altere();
  const modell = ladeEigeneLok3d(wunsch.lok);
  const posten = leseLadung(wunsch.ladung);
  // Die Kamera sucht ihren Blick schon, ehe der erste Zug steht.
  if (!umbau.zug) merkeAusdehnung(legeZugMittigAus(posten, wunsch.lok));
  const zug = await baueZugbild(wunsch.lok, posten, true, wunsch.luft);
  const wagen = ladeEigeneWagen3d(zug).then(async (da) => {
    if (!da) await ersetzeModell(zug, "wagen");
    return da;
  });
  setzeLok(zug, await modell);
  if (!zug.lok3d) await ersetzeModell(zug, "lok");
  // Vor dem ersten Zug fährt keiner, den die Wagen aufhalten könnten.
  if (umbau.zug) await wagen;
  tausche(zug);
  merkeInAdresse(wunsch);
  zerlegeZugbild(zug).catch(meldeMalfehler);
  const allesDa = (await wagen) && (zug.lok3d !== null || !zeigtLok3d(wunsch.lok));
  if (!allesDa) void holeFehlendes(zug, wunsch);
}

/** Wünsche, die während eines Baus kommen, führen zu einem einzigen weiteren. */
async function zeichneZugNeu(): Promise<void> {
  umbau.laeuft = true;
  for (let gebaut: Zugwunsch | undefined; gebaut !== zugWunsch; ) {
    gebaut = zugWunsch;
    await baue(gebaut).catch(meldeMalfehler);
  }
  umbau.laeuft = false;
}

export function wuenscheZug(meldung: Partial<Zugbildung3d>): void {
  const lok = meldung.lok || zugWunsch.lok;
  const { ladung = zugWunsch.ladung, luft = zugWunsch.luft } = meldung;
  if (lok === zugWunsch.lok && ladung === zugWunsch.ladung && luft === zugWunsch.luft) return;
  zugWunsch = { lok, ladung, luft };
  if (!umbau.laeuft) void zeichneZugNeu();
}
