// biome-ignore-all lint/correctness/useHookAtTopLevel: Hooks heißen hier deutsch.
// Passt die Felder der Fahransicht in das Fenster: erst wachsen die Hebelschächte in den freien Platz, dann schrumpfen
// alle Felder. Jeder Durchgang beginnt bei natürlicher Größe: So kommt aus demselben Inhalt immer dasselbe heraus, wie
// auch immer der Browser die Schrift bei jedem Maßstab umbricht.

import { type RefObject, useLayoutEffect } from "react";
import { begrenze } from "../../zug/grund/zahlen.ts";
import { messeFlaeche } from "../bausteine/flaeche.ts";

const MITTEL_AB_PX = 641;
const BREIT_AB_PX = 1000;
const KLEINSTER = 0.35;
const STUFEN = 500;
const GROESSTER_KOPF = 1.25;
const HEBEL_ZUSATZ_PX = 384;
const HEBELBLOCK_PX = 380;
const KOPF_PX = 400;
const SPALTE_PX = 360;
const WACHSEN_AB = 0.01;
const UEBERSTAND_PX = 0.5;
const VERSUCHE = 5;

function rundeMassstab(faktor: number, hoechstens = 1): number {
  return begrenze(Math.floor(faktor * STUFEN) / STUFEN, KLEINSTER, hoechstens);
}

/** px, um die die Hebelschächte in den freien Platz wachsen */
export const waechstUm = (freiPx: number): number => begrenze(Math.floor(freiPx), 0, HEBEL_ZUSATZ_PX);

/**
 * Der größte Maßstab, mit dem der Inhalt in den Raum passt. `messe` stellt einen ein und nennt die Höhe, die der Inhalt
 * damit im Fenster braucht; umbrechender Text braucht nicht im selben Maß mehr oder weniger.
 */
export function findeMassstab(raumPx: number, hoechstens: number, messe: (massstab: number) => number): number {
  let passend = 0;
  let zuGross = Number.POSITIVE_INFINITY;
  let eingestellt = 0;
  let massstab = Math.min(1, hoechstens);
  for (let versuch = 0; versuch < VERSUCHE; versuch++) {
    const hoehe = messe(massstab);
    eingestellt = massstab;
    if (!(hoehe > 0)) break;
    if (hoehe <= raumPx + UEBERSTAND_PX) passend = massstab;
    else zuGross = massstab;
    const ziel = rundeMassstab((raumPx / hoehe) * massstab, hoechstens);
    if (ziel >= zuGross || ziel < passend + WACHSEN_AB) break;
    massstab = ziel;
  }
  const gefunden = passend || massstab;
  if (gefunden !== eingestellt) messe(gefunden);
  return gefunden;
}

const MASSSTAB = "--steuer-massstab";
const ZUSATZ = "--hebel-zusatz";
const NICHT_EINGEPASST = ".szene, .werte, .fahrt__ueber";

function setze(element: HTMLElement, massstab: number, zusatzPx?: number): void {
  element.style.setProperty(MASSSTAB, String(massstab));
  if (zusatzPx !== undefined) element.style.setProperty(ZUSATZ, `${zusatzPx}px`);
}

/**
 * Lässt die Hebelschächte in den freien Platz wachsen. Gemessen wird, wenn sie am längsten sind: Neben dem Handrad sind
 * sie sonst nicht das Höchste.
 */
function fuelle(element: HTMLElement, massstab: number, raumPx: number, messe: () => number): void {
  setze(element, massstab, HEBEL_ZUSATZ_PX);
  const zuvielPx = (messe() - raumPx) / massstab;
  setze(element, massstab, waechstUm(HEBEL_ZUSATZ_PX - zuvielPx));
}

const luecke = (element: HTMLElement) => Number.parseFloat(getComputedStyle(element).rowGap) || 0;

/** In niedrigen Fenstern liegen die Felder nebeneinander und behalten ihre Größe. */
const liegtNebeneinander = (element: HTMLElement) => getComputedStyle(element).gridTemplateColumns.includes(" ");

function passeMittel(rahmen: HTMLElement, szene: HTMLElement | null, felder: readonly HTMLElement[]): void {
  if (innerWidth < MITTEL_AB_PX || !szene || felder.length === 0 || liegtNebeneinander(rahmen)) return;
  const [erstes, letztes] = [felder[0], felder[felder.length - 1]];
  const luecken = (felder.length - 1) * luecke(rahmen);
  const anfang = Math.min(messeFlaeche(szene).bottom + luecke(rahmen), messeFlaeche(erstes).top);
  const verfuegbar = messeFlaeche(rahmen).bottom - anfang - luecken;
  if (verfuegbar <= 0) return;
  const messe = () => messeFlaeche(letztes).bottom - messeFlaeche(erstes).top - luecken;
  const massstab = findeMassstab(verfuegbar, 1, (neu) => {
    setze(rahmen, neu);
    return messe();
  });
  if (massstab === 1) fuelle(rahmen, 1, verfuegbar, messe);
}

/** Höhe der Vorräte, wie ihr Inhalt sie braucht; das Feld selbst ist gestreckt. */
function inhaltshoehe(feld: HTMLElement, massstab: number): number {
  let hoehe = 0;
  for (const kind of feld.children) {
    const [erstes, letztes] = [kind.firstElementChild, kind.lastElementChild];
    if (!erstes || !letztes) continue;
    const { top, bottom } = messeFlaeche(erstes);
    hoehe = Math.max(hoehe, Math.max(messeFlaeche(letztes).bottom, bottom) - top);
  }
  const stil = getComputedStyle(feld);
  return hoehe + (Number.parseFloat(stil.paddingTop) + Number.parseFloat(stil.paddingBottom)) * massstab;
}

function passeBreit(rahmen: HTMLElement, szene: HTMLElement): void {
  const abstand = luecke(rahmen);
  const verfuegbar = messeFlaeche(rahmen).bottom - messeFlaeche(szene).bottom - abstand;
  if (verfuegbar <= 0) return;
  const finde = (wahl: string) => rahmen.querySelector<HTMLElement>(`:scope > ${wahl}`);

  const hebelblock = finde(".hebelblock");
  if (hebelblock) {
    const spalte = Number.parseFloat(getComputedStyle(rahmen).gridTemplateColumns) || messeFlaeche(hebelblock).width;
    const messe = () => messeFlaeche(hebelblock).height;
    const massstab = findeMassstab(verfuegbar, rundeMassstab(spalte / HEBELBLOCK_PX), (neu) => {
      setze(hebelblock, neu, 0);
      return messe();
    });
    fuelle(hebelblock, massstab, verfuegbar, messe);
  }

  const kopf = finde(".streckenkopf");
  const vorraete = finde(".pegelreihe");
  const koepfe = [kopf, vorraete].filter((feld) => feld !== null);
  if (koepfe.length > 0) {
    const raum = verfuegbar - (koepfe.length - 1) * abstand;
    const hoechstens = rundeMassstab(messeFlaeche(koepfe[0]).width / KOPF_PX, GROESSTER_KOPF);
    findeMassstab(raum, hoechstens, (neu) => {
      for (const feld of koepfe) setze(feld, neu);
      return (kopf ? messeFlaeche(kopf).height : 0) + (vorraete ? inhaltshoehe(vorraete, neu) : 0);
    });
  }

  const liste = finde(".vorschaurahmen") ?? finde(".entgleisung");
  if (liste) {
    const stil = getComputedStyle(liste);
    const spalten = Number(stil.getPropertyValue("--spalten")) || 1;
    // Auch ihr Rand schrumpft mit.
    const rand = Number.parseFloat(stil.marginLeft) + Number.parseFloat(stil.marginRight);
    setze(liste, rundeMassstab((messeFlaeche(liste).width + rand) / (SPALTE_PX * spalten + rand)));
  }
}

const eingepassteFelder = (rahmen: HTMLElement) =>
  [...rahmen.children].filter((kind): kind is HTMLElement => !kind.matches(NICHT_EINGEPASST));

/** Stellt die Felder einmal ein, wie sie jetzt in das Fenster passen. */
function passeEin(rahmen: HTMLElement): void {
  const szene = rahmen.querySelector<HTMLElement>(":scope > .szene");
  const felder = eingepassteFelder(rahmen);
  setze(rahmen, 1, 0);
  for (const feld of felder) {
    feld.style.removeProperty(MASSSTAB);
    feld.style.removeProperty(ZUSATZ);
  }
  // Safari rollt einen Hebel im Fokus ins Bild und lässt es dabei, wenn das Fenster wächst: Dann läge das Bild zu hoch.
  // Danach zu fragen heißt messen; vor dem Stellen gefragt, entstünde alles zweimal.
  if (rahmen.scrollTop !== 0) rahmen.scrollTop = 0;
  if (szene && innerWidth >= BREIT_AB_PX) passeBreit(rahmen, szene);
  else passeMittel(rahmen, szene, felder);
}

/** Passt neu ein, sobald Fenster oder Felder ihre Größe ändern, höchstens einmal je Bild. */
function haltePassend(rahmen: HTMLElement): () => void {
  let bestellt = 0;
  const bestelle = () => {
    bestellt ||= requestAnimationFrame(() => {
      bestellt = 0;
      passeEin(rahmen);
    });
  };
  const groessen = new ResizeObserver(bestelle);
  const beobachte = () => {
    groessen.disconnect();
    groessen.observe(rahmen);
    for (const feld of eingepassteFelder(rahmen)) groessen.observe(feld);
    bestelle();
  };
  const kinder = new MutationObserver(beobachte);
  kinder.observe(rahmen, { childList: true });
  beobachte();
  passeEin(rahmen);
  return () => {
    cancelAnimationFrame(bestellt);
    groessen.disconnect();
    kinder.disconnect();
  };
}

export function nutzeEinpassung(ort: RefObject<HTMLElement | null>): void {
  useLayoutEffect(() => (ort.current ? haltePassend(ort.current) : undefined), [ort]);
}
