// Der Onlinedienst, wie Spiel und Ansichten ihn sehen. Die Dateien dieses Ordners selbst holen sich ihre Nachbarn
// direkt.
export * from "./abfragen";
export { gutschriftenAbgeholt } from "./abholung";
export { baueAnfrage, rufeApi } from "./anfrage";
export { schluessel } from "./anmeldung";
export { desktopBruecke, inDerApp } from "./app";
export { HANDY_APK, HANDY_VERSION, hatDienst } from "./einstellungen";
export { meldeInfos, meldeLage, meldeLok, meldeZugBild, type Spielerinfotafel } from "./koepfe";
export * from "./konto";
export * from "./onlineStand";
export {
  handelt,
  istVerdraengt,
  nichtGesichert,
  online,
  onlineName,
  setzeBetrieb,
  sitzungsKennung,
  wiederOnlineUhr,
} from "./onlinezustand";
export * from "./sammelpost";
export { liesSpeicher } from "./speicher";
