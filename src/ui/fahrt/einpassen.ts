// biome-ignore-all lint/correctness/useHookAtTopLevel: Hooks heißen hier deutsch.
// Passt die Felder der Fahransicht in das Fenster: erst wachsen die Hebelschächte in den freien Platz, dann schrumpfen
// alle Felder. Gerechnet wird höchstens einmal je Bild.

import { type RefObject, useLayoutEffect } from "react";
import { begrenze } from "../../zug/grund/zahlen";

const MITTEL_AB_PX = 641;
const BREIT_AB_PX = 1000;
const FLACH_BIS_PX = 500;
const KLEINSTER = 0.35;
const STUFEN = 500;
const GROESSTER_KOPF = 1.25;
const HEBEL_ZUSATZ_PX = 384;
const HEBELBLOCK_PX = 380;
const KOPF_PX = 400;
const SPALTE_PX = 360;
const WACHSEN_AB = 0.01;
const UEBERSTAND_PX = 0.5;

export function rundeMassstab(faktor: number, hoechstens = 1): number {
  return begrenze(Math.floor(faktor * STUFEN) / STUFEN, KLEINSTER, hoechstens);
}

interface Einpassung {
  massstab: number;
  /** px, um die die Hebelschächte wachsen */
  zusatz: number;
}

const zusatzAus = (freiPx: number) => begrenze(Math.floor(freiPx), 0, HEBEL_ZUSATZ_PX);

/** `gebraucht` ist die Höhe der Felder mit der jetzigen Einpassung. */
export function passeMittelEin(verfuegbarPx: number, gebrauchtPx: number, jetzt: Einpassung): Einpassung {
  const natuerlich = gebrauchtPx / jetzt.massstab - jetzt.zusatz;
  if (natuerlich <= verfuegbarPx) return { massstab: 1, zusatz: zusatzAus(verfuegbarPx - natuerlich) };
  return { massstab: rundeMassstab(verfuegbarPx / natuerlich), zusatz: 0 };
}

export function passeHebelblockEin(
  hoehePx: number,
  breitePx: number,
  verfuegbarPx: number,
  jetzt: Einpassung,
): Einpassung {
  const natuerlich = hoehePx / jetzt.massstab - jetzt.zusatz;
  if (natuerlich <= 0) return jetzt;
  const massstab = rundeMassstab(Math.min(breitePx / HEBELBLOCK_PX, verfuegbarPx / natuerlich));
  return { massstab, zusatz: zusatzAus(verfuegbarPx / massstab - natuerlich) };
}

/** Sucht den Maßstab für Streckenkopf und Vorräte und merkt sich, was nicht gepasst hat: sonst pendelte er. */
export class Kopfpasser {
  #verworfen = new Set<string>();

  passe(raumPx: number, breitePx: number, messe: () => number, massstab: number, setze: (neu: number) => void): void {
    const natuerlich = messe() / massstab;
    if (!(natuerlich > 0 && raumPx > 0)) return;
    const ziel = rundeMassstab(Math.min(raumPx / natuerlich, breitePx / KOPF_PX), GROESSTER_KOPF);
    const lage = `${raumPx.toFixed(1)}|${massstab}|${ziel}`;
    const waechst = ziel >= massstab + WACHSEN_AB && !this.#verworfen.has(lage);
    if (ziel >= massstab && !waechst) return;
    setze(ziel);
    if (ziel > massstab && messe() > raumPx + UEBERSTAND_PX) {
      setze(massstab);
      this.#verworfen.add(lage);
    }
  }
}

const MASSSTAB = "--steuer-massstab";
const ZUSATZ = "--hebel-zusatz";
const NICHT_EINGEPASST = ".szene, .werte, .fahrt__ueber";

const zahlAus = (element: HTMLElement, name: string, sonst: number) =>
  Number.parseFloat(element.style.getPropertyValue(name)) || sonst;

const einpassungVon = (element: HTMLElement): Einpassung => ({
  massstab: zahlAus(element, MASSSTAB, 1),
  zusatz: zahlAus(element, ZUSATZ, 0),
});

/** Schreibt nur, was sich ändert: jede Änderung meldet sich wieder als neue Größe. */
function setzeEigenschaft(element: HTMLElement, name: string, wert: string): void {
  if (element.style.getPropertyValue(name) !== wert) element.style.setProperty(name, wert);
}

function setze(element: HTMLElement, { massstab, zusatz }: Einpassung): void {
  setzeEigenschaft(element, MASSSTAB, String(massstab));
  setzeEigenschaft(element, ZUSATZ, `${zusatz}px`);
}

const luecke = (element: HTMLElement) => Number.parseFloat(getComputedStyle(element).rowGap) || 0;

function passeMittel(rahmen: HTMLElement, szene: HTMLElement | null, felder: readonly HTMLElement[]): void {
  for (const feld of felder) {
    feld.style.removeProperty(MASSSTAB);
    feld.style.removeProperty(ZUSATZ);
  }
  const flach = innerHeight <= FLACH_BIS_PX;
  if (innerWidth < MITTEL_AB_PX || flach || !szene || felder.length === 0) {
    setze(rahmen, { massstab: 1, zusatz: 0 });
    return;
  }
  const luecken = (felder.length - 1) * luecke(rahmen);
  const oben = felder[0].getBoundingClientRect().top;
  const anfang = Math.min(szene.getBoundingClientRect().bottom + luecke(rahmen), oben);
  const verfuegbar = rahmen.getBoundingClientRect().bottom - anfang - luecken;
  const gebraucht = felder[felder.length - 1].getBoundingClientRect().bottom - oben - luecken;
  if (verfuegbar <= 0 || gebraucht <= 0) return;
  setze(rahmen, passeMittelEin(verfuegbar, gebraucht, einpassungVon(rahmen)));
}

/** Höhe der Vorräte, wie ihr Inhalt sie braucht; das Feld selbst ist gestreckt. */
function inhaltshoehe(feld: HTMLElement): number {
  let hoehe = 0;
  for (const kind of feld.children) {
    const erstes = kind.firstElementChild?.getBoundingClientRect();
    const letztes = kind.lastElementChild?.getBoundingClientRect();
    if (erstes && letztes) hoehe = Math.max(hoehe, Math.max(letztes.bottom, erstes.bottom) - erstes.top);
  }
  const stil = getComputedStyle(feld);
  const rand = Number.parseFloat(stil.paddingTop) + Number.parseFloat(stil.paddingBottom);
  return hoehe + rand * zahlAus(feld, MASSSTAB, 1);
}

function passeBreit(rahmen: HTMLElement, szene: HTMLElement, kopfpasser: Kopfpasser): void {
  setze(rahmen, { massstab: 1, zusatz: 0 });
  const abstand = luecke(rahmen);
  const verfuegbar = rahmen.getBoundingClientRect().bottom - szene.getBoundingClientRect().bottom - abstand;
  if (verfuegbar <= 0) return;
  const finde = (wahl: string) => rahmen.querySelector<HTMLElement>(`:scope > ${wahl}`);

  const hebelblock = finde(".hebelblock");
  if (hebelblock) {
    const { height, width } = hebelblock.getBoundingClientRect();
    const spalte = Number.parseFloat(getComputedStyle(rahmen).gridTemplateColumns) || width;
    setze(hebelblock, passeHebelblockEin(height, spalte, verfuegbar, einpassungVon(hebelblock)));
  }

  const kopf = finde(".streckenkopf");
  const vorraete = finde(".pegelreihe");
  const koepfe = [kopf, vorraete].filter((feld) => feld !== null);
  if (koepfe.length > 0) {
    const messe = () => (kopf?.getBoundingClientRect().height ?? 0) + (vorraete ? inhaltshoehe(vorraete) : 0);
    kopfpasser.passe(
      verfuegbar - (koepfe.length - 1) * abstand,
      koepfe[0].getBoundingClientRect().width,
      messe,
      zahlAus(koepfe[0], MASSSTAB, 1),
      (massstab) => {
        for (const feld of koepfe) setzeEigenschaft(feld, MASSSTAB, String(massstab));
      },
    );
  }

  const liste = finde(".vorschaurahmen") ?? finde(".entgleisung");
  if (liste) {
    const spalten = Number(getComputedStyle(liste).getPropertyValue("--spalten")) || 1;
    const { width } = liste.getBoundingClientRect();
    setzeEigenschaft(liste, MASSSTAB, String(rundeMassstab(width / (SPALTE_PX * spalten))));
  }
}

export function nutzeEinpassung(ort: RefObject<HTMLElement | null>): void {
  useLayoutEffect(() => {
    const rahmen = ort.current;
    if (!rahmen) return;
    const kopfpasser = new Kopfpasser();
    let bestellt = 0;
    const felder = () => [...rahmen.children].filter((kind): kind is HTMLElement => !kind.matches(NICHT_EINGEPASST));
    const passe = () => {
      bestellt = 0;
      const szene = rahmen.querySelector<HTMLElement>(":scope > .szene");
      if (szene && innerWidth >= BREIT_AB_PX) passeBreit(rahmen, szene, kopfpasser);
      else passeMittel(rahmen, szene, felder());
    };
    const bestelle = () => {
      bestellt ||= requestAnimationFrame(passe);
    };
    const groessen = new ResizeObserver(bestelle);
    const beobachte = () => {
      groessen.disconnect();
      groessen.observe(rahmen);
      for (const feld of felder()) groessen.observe(feld);
      bestelle();
    };
    const kinder = new MutationObserver(beobachte);
    kinder.observe(rahmen, { childList: true });
    beobachte();
    passe();
    return () => {
      cancelAnimationFrame(bestellt);
      groessen.disconnect();
      kinder.disconnect();
    };
  }, [ort]);
}
