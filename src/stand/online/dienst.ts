// Der Onlinedienst, wie Spiel und Ansichten ihn sehen: Was hier nicht steht, etwa das Anmeldezeichen, bleibt in diesem
// Ordner. Dessen Dateien holen sich ihre Nachbarn direkt.
export * from "./abfragen";
export { gutschriftenAbgeholt } from "./abholung";
export { abmelden, anderswoText, anmelden } from "./anmeldung";
export { appBruecke, desktopBruecke, inDerApp } from "./app";
export { dienstAdresse, HANDY_APK, HANDY_VERSION, hatDienst } from "./einstellungen";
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
  type Onlinegesellschaft,
  online,
  onlineName,
  setzeBetrieb,
  UEBERWEISEN_AB_KM,
  wiederOnlineUhr,
} from "./onlinezustand";
export * from "./sammelpost";
export type { Standauszug } from "./standauszug";
export { abgemeldetHier, onlineVorbereiten, standWahl, waehleStand } from "./startabgleich";
export { oeffneWebseite, sendeFehlerbericht, sendeLeistungsbericht, WEBSEITE_OFFEN_TEXT } from "./webseite";
