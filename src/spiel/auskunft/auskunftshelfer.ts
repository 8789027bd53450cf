// Kleine Helfer, die Fahransicht, Streckenvorschau und Spielobjekt teilen; das meiste steht bei den Regeln der Fahrt.
export {
  beschreibeOrtZwischen,
  findeBahnhofIndex,
  findeStreckenAbschnitt,
  formatiereEntgleisHinweis,
  listeStreckenBahnhoefe,
  rechneBogenRatKmh,
  tempoListeText as nenneTempi,
} from "../../lauf/strecke/streckenorte";
export {
  erstelleVorschauEintrag,
  holeZielPerronEnde,
  istVorschauMerkmal,
  rechneParallaxeM,
  sortiereVorschauNachAbstand,
  vergleicheVorschauEintraege,
} from "../../lauf/vorschau/vorschau";
export {
  ANZEIGE_SCHLUESSEL,
  abonniereOberflaeche as abonniereAnzeigeOptionen,
  begrenzeGelbUnterKmh,
  GELB_UNTER_BEREICH,
  holeOberflaeche as holeAnzeigeOptionen,
  setzeAnzeigeOption,
  setzeGelbUnterKmh,
} from "./oberflaeche";

/** Tonnen mit einer Stelle, mindestens "0,1". */
export function formatiereTonnen(kg: number): string {
  return Math.max(0.1, Math.round(kg / 100) / 10)
    .toFixed(1)
    .replace(".", ",");
}

/** "2 min 05 s", auf ganze Sekunden aufgerundet */
export function formatiereMinSek(sekunden: number): string {
  const ganze = Math.max(0, Math.ceil(sekunden));
  return `${Math.floor(ganze / 60)} min ${String(ganze % 60).padStart(2, "0")} s`;
}
