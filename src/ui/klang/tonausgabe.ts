// Die Ausgabe, durch die alles klingt. Sie zu öffnen hält die Seite an, bis der Tondienst des Browsers antwortet: darum
// geschieht es, ehe die Landschaft alle Kerne braucht und sich etwas bewegt.

const still = () => {};

/** Noch hat sie kein Mischpult. */
let vorab: AudioContext | undefined;
let geoeffnet = false;

function oeffne(): AudioContext | undefined {
  const Ausgabe =
    globalThis.AudioContext ?? (globalThis as { webkitAudioContext?: typeof AudioContext }).webkitAudioContext;
  geoeffnet = true;
  try {
    return Ausgabe && new Ausgabe();
  } catch {
    return undefined;
  }
}

/** Nach den Geräten gefragt, läuft der Dienst an, ohne dass jemand wartet. */
const rufeTondienst = async () => navigator.mediaDevices?.enumerateDevices().catch(still);

/** Nur die erste: Wer inzwischen einen Hebel berührt hat, bekam sie schon. */
export async function oeffneVorab(): Promise<void> {
  if (!geoeffnet) await rufeTondienst();
  if (!geoeffnet) vorab = oeffne();
}

export function nimmAusgabe(): AudioContext | undefined {
  const ausgabe = vorab ?? oeffne();
  vorab = undefined;
  return ausgabe;
}
