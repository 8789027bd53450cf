// Der Onlinedienst, wie Spiel und Ansichten ihn sehen. Die Dateien dieses Ordners selbst holen sich ihre Nachbarn
// direkt.
export * from "./abfragen";
export { baueAnfrage, istFunktionenAus, rufeApi, type Serverantwort } from "./anfrage";
export { schliesseOnlineAn } from "./anschluss";
export { type Appbruecke, appBruecke, aufDemRechner, type Desktopbruecke, desktopBruecke, inDerApp } from "./app";
export { HANDY_APK, HANDY_VERSION, hatDienst } from "./einstellungen";
export { type Lokmeldung, meldeInfos, meldeLage, meldeLok, meldeZugBild, type Spielerinfotafel } from "./koepfe";
export * from "./konto";
export * from "./onlineStand";
export {
  ERINNERUNG_S,
  handelt,
  istVerdraengt,
  nichtGesichert,
  ONLINE_ALLE_MS,
  type Onlinezustand,
  online,
  onlineName,
  SAMMEL_ALLE_MS,
  STARTWAHL_SEIT_MS,
  setzeBetrieb,
  sitzungsKennung,
  UEBERWEISEN_AB_KM,
  VERALTET_TEXT,
  WEBSEITEN_TAB,
  wiederOnlineUhr,
} from "./onlinezustand";
export * from "./sammelpost";
export { liesSpeicher, schreibeSpeicher } from "./speicher";
