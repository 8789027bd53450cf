// Der Onlinedienst, wie Spiel und Ansichten ihn sehen. Die Dateien dieses Ordners selbst holen sich ihre Nachbarn
// direkt.
export * from "./abfragen";
export { gutschriftenAbgeholt } from "./abholung";
export { baueAnfrage, rufeApi } from "./anfrage";
export { abmelden, anderswoText, anmelden, schluessel } from "./anmeldung";
export { desktopBruecke, inDerApp } from "./app";
export { HANDY_APK, HANDY_VERSION, hatDienst } from "./einstellungen";
export { type Gaststand, mitnehmen, mitnehmenMoeglich } from "./gaststand";
export { meldeInfos, meldeLage, meldeLok, meldeZugBild, type Spielerinfotafel } from "./koepfe";
export {
  erinnerungFaellig,
  erinnerungSpaeter,
  holeGeschenke,
  kontoHinweisGesehen,
  ohneKonto,
  zeigeKontoHinweis,
} from "./kontohinweis";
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
export type { Standauszug } from "./standauszug";
export { abgemeldetHier, onlineVorbereiten, standWahl, waehleStand } from "./startabgleich";
export { oeffneWebseite, sendeFehlerbericht, sendeLeistungsbericht, WEBSEITE_OFFEN_TEXT } from "./webseite";
