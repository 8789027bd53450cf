// Das Konto des Spielers: an- und abmelden, Abgleich beim Start, Hinweise für Gäste, Wege zur Webseite.
export { abmelden, anderswoText, anmelden, schluessel } from "./anmeldung";
export { type Gaststand, gastStand, mitnehmen, mitnehmenMoeglich, standStartort } from "./gaststand";
export {
  erinnerungFaellig,
  erinnerungSpaeter,
  holeGeschenke,
  istPruefLauf,
  kontoHinweisGesehen,
  meldeBesuch,
  ohneKonto,
  zeigeKontoHinweis,
} from "./kontohinweis";
export { abgemeldetHier, onlineVorbereiten, standWahl, waehleStand } from "./startabgleich";
export { oeffneWebseite, sendeFehlerbericht, sendeLeistungsbericht, WEBSEITE_OFFEN_TEXT } from "./webseite";
