// Der Onlinedienst, wie Spiel und Ansichten ihn sehen: Was hier nicht steht, etwa das Anmeldezeichen, bleibt in diesem
// Ordner. Dessen Dateien holen sich ihre Nachbarn direkt.
export * from "./abfragen.ts";
export { gutschriftenAbgeholt } from "./abholung.ts";
export { abmelden, anderswoText, anmelden } from "./anmeldung.ts";
export { appBruecke, desktopBruecke, inDerApp } from "./app.ts";
export { dienstAdresse, HANDY_APK, HANDY_VERSION, hatDienst } from "./einstellungen.ts";
export { type Gaststand, mitnehmen, mitnehmenMoeglich } from "./gaststand.ts";
export { meldeInfos, meldeLage, meldeLok, meldeZugBild, type Spielerinfotafel } from "./koepfe.ts";
export {
  erinnerungFaellig,
  erinnerungSpaeter,
  holeGeschenke,
  kontoHinweisGesehen,
  ohneKonto,
  zeigeKontoHinweis,
} from "./kontohinweis.ts";
export * from "./onlineStand.ts";
export {
  gibtOnlinedienst,
  handelt,
  istVerdraengt,
  nichtGesichert,
  type Onlinegesellschaft,
  online,
  onlineName,
  setzeBetrieb,
  UEBERWEISEN_AB_KM,
  wiederOnlineUhr,
} from "./onlinezustand.ts";
export * from "./sammelpost.ts";
export type { Standauszug } from "./standauszug.ts";
export { abgemeldetHier, onlineVorbereiten, standWahl, waehleStand } from "./startabgleich.ts";
export { oeffneWebseite, sendeFehlerbericht, sendeLeistungsbericht, WEBSEITE_OFFEN_TEXT } from "./webseite.ts";
