import { type ReactNode, useEffect, useEffectEvent, useLayoutEffect, useRef } from "react";
import { Zeichen } from "../bausteine/Zeichen.tsx";
import type { Einzug } from "./ausschnitt.ts";
import type { Fahrtbild } from "./fahrtbild.ts";
import { bindeGesten } from "./gesten.ts";
import { Kartenbild, type Kartentreffer } from "./kartenbild.ts";
import type { Wissensquelle } from "./kartenwissen.ts";
import type { Rahmen, Stelle } from "./projektion.ts";
import "./karte.css";

interface Angaben {
  /** für Vorlesegeräte */
  name: string;
  wissen: Wissensquelle;
  fahrtbild: Fahrtbild;
  zug?: Stelle | null;
  /** was die Karte zuerst zeigt und die dritte Taste wieder */
  anfang: Rahmen;
  /** Rückt eine Stelle ins Bild, sobald die Nummer wächst. */
  blick?: { stelle: Stelle; nr: number } | null;
  /** Wovon die Tafel erzählt. Es bleibt neben ihr zu sehen, auch wenn sie wächst oder das Telefon gedreht wird. */
  wahl: object | null;
  beiTippen: (treffer: Kartentreffer, stelle: Stelle) => void;
  /** Suche und Tafel über der Karte */
  children?: ReactNode;
}

const ANFANG_HOECHSTENS = 12;
const BLICK_MINDESTENS = 5;
const RAND_PX = 34;
const TASTEN_PX = 38;
const SUCHE_PX = 51;

/** Wie viel Suche, Tasten und Tafeln über der Karte zudecken. */
function liesEinzug(bereich: HTMLElement): Einzug {
  const karte = bereich.getBoundingClientRect();
  const lage = (teil: string) => bereich.querySelector(teil)?.getBoundingClientRect();
  const tasten = lage(".netz-tasten");
  const tafel = lage(".netz-ziel");
  const einzug = { links: RAND_PX, oben: RAND_PX, rechts: RAND_PX, unten: RAND_PX };
  if (tasten) einzug[tasten.left - karte.left < karte.width / 2 ? "links" : "rechts"] += TASTEN_PX;
  if (lage(".kartensuche")) einzug.oben += SUCHE_PX;
  if (!tafel) return einzug;
  if (tafel.width < karte.width * 0.7) einzug.rechts = karte.right - tafel.left + RAND_PX;
  // Sie wächst noch, wenn das Urteil über die Strecke kommt.
  else einzug.unten = Math.max(karte.bottom - tafel.top, karte.height / 2) + RAND_PX;
  return einzug;
}

function liesVerdecktes(bereich: HTMLElement) {
  const karte = bereich.getBoundingClientRect();
  return [...bereich.querySelectorAll(".netz-tasten, .kartensuche")].map((teil) => {
    const { left, top, width, height } = teil.getBoundingClientRect();
    return { links: left - karte.left, oben: top - karte.top, breite: width, hoehe: height };
  });
}

/** Die Leinwand mit ihren Tasten. Alles Zeichnen liegt in `Kartenbild`; hier kommt nur an, was sich geändert hat. */
export function Kartenflaeche(angaben: Angaben) {
  const { name, wissen, fahrtbild, zug = null, anfang, blick, wahl, beiTippen, children } = angaben;
  const bereich = useRef<HTMLDivElement>(null);
  const feld = useRef<HTMLDivElement>(null);
  const karte = useRef<Kartenbild | null>(null);
  const gezeigtesWissen = useRef(wissen);
  const gemeint = useRef<Stelle | null>(null);

  const tippe = useEffectEvent((stelle: Stelle) => {
    if (!karte.current) return;
    gemeint.current = karte.current.stelleUnter(stelle);
    beiTippen(karte.current.findeUnter(stelle), stelle);
  });
  const zeigeAnfang = (sofort: boolean) => {
    if (bereich.current) karte.current?.zeigeRahmen(anfang, liesEinzug(bereich.current), sofort, ANFANG_HOECHSTENS);
  };
  const zeigeWahl = () => {
    if (gemeint.current && bereich.current) karte.current?.zeigeStelle(gemeint.current, liesEinzug(bereich.current));
  };
  /**
   * Wer die Karte bewegt hat, behält seinen Blick, wenn ein Balken sie niedriger macht. Nach dem Drehen des Telefons gibt
   * es ihn nicht mehr: Dann zählt, wovon die Tafel erzählt.
   */
  const richteNeuAus = useEffectEvent((gedreht: boolean) => {
    if (karte.current?.istVerstellt && !(gedreht && wahl)) return;
    if (wahl) zeigeWahl();
    else zeigeAnfang(true);
  });
  const baue = useEffectEvent((element: HTMLElement) => new Kartenbild(element, wissen));

  useLayoutEffect(() => {
    const element = feld.current;
    const halter = bereich.current;
    if (!element || !halter) return;
    const bild = baue(element);
    karte.current = bild;
    const loese = bindeGesten(element, bild, tippe);
    let letzteBreite = 0;
    const messe = () => {
      const { clientWidth: breite, clientHeight: hoehe } = element;
      if (breite === 0) return;
      bild.setzeFeld({ breite, hoehe, einzug: liesEinzug(halter), verdeckt: liesVerdecktes(halter) });
      richteNeuAus(breite !== letzteBreite);
      letzteBreite = breite;
    };
    messe();
    const waechter = new ResizeObserver(messe);
    waechter.observe(element);
    return () => {
      waechter.disconnect();
      loese();
      bild.beende();
      karte.current = null;
    };
  }, []);

  useEffect(() => {
    if (gezeigtesWissen.current === wissen) return;
    gezeigtesWissen.current = wissen;
    karte.current?.setzeWissen(wissen);
  }, [wissen]);
  useEffect(() => karte.current?.setzeFahrtbild(fahrtbild), [fahrtbild]);
  useEffect(() => karte.current?.setzeZug(zug), [zug]);

  const rueckeZu = useEffectEvent(() => {
    if (!blick || !bereich.current) return;
    gemeint.current = blick.stelle;
    karte.current?.zeigeStelle(blick.stelle, liesEinzug(bereich.current), BLICK_MINDESTENS);
  });
  useEffect(() => {
    if (blick?.nr) rueckeZu();
  }, [blick?.nr]);

  const machePlatz = useEffectEvent(() => {
    if (wahl) zeigeWahl();
    else if (!gemeint.current) zeigeAnfang(false);
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: jede Wahl hat ihre eigene Tafel
  useEffect(() => {
    const tafel = bereich.current?.querySelector(".netz-ziel");
    if (!tafel) return;
    machePlatz();
    const waechter = new ResizeObserver(() => {
      if (!karte.current?.istVerstellt) machePlatz();
    });
    waechter.observe(tafel);
    return () => waechter.disconnect();
  }, [wahl]);

  return (
    <div className="kartenbereich" ref={bereich}>
      <div
        className="kartenfeld"
        ref={feld}
        role="application"
        // biome-ignore lint/a11y/noNoninteractiveTabindex: die Pfeiltasten schieben die Karte
        tabIndex={0}
        aria-label={`${name}. Pfeiltasten verschieben, Plus und Minus ändern den Maßstab, Eingabe wählt den Ort in der Mitte.`}
      />
      <div className="netz-tasten">
        <button type="button" aria-label="Näher" onClick={() => karte.current?.zoomeSanft(1.8)}>
          +
        </button>
        <button type="button" aria-label="Weiter weg" onClick={() => karte.current?.zoomeSanft(1 / 1.8)}>
          −
        </button>
        <button type="button" aria-label="Ganze Fahrt zeigen" onClick={() => zeigeAnfang(false)}>
          <Zeichen name="ziel" />
        </button>
      </div>
      {children}
    </div>
  );
}
