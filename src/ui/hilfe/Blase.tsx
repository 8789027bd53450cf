import { type CSSProperties, type ReactNode, useId, useLayoutEffect, useRef, useState } from "react";
import { type Blasenlage, type Flaeche, legeZettel } from "./blasenlage.ts";
import { findeZiel, freieHoehe, messe, nutzeZielort } from "./nutzeZielort.ts";
import "./blase.css";

interface Angaben {
  /** Auswahl dessen, worauf die Blase zeigt; ohne Ziel steht sie unten in der Mitte */
  ziel?: string;
  /** was sie dabei nicht verdecken darf: dann steht sie im Himmel statt neben dem Ziel */
  neben?: string;
  /** Am hochkant gehaltenen Telefon steht sie unter dem Bild, damit der Zug darin zu sehen ist. */
  unterBild?: boolean;
  titel: string;
  vorzeile?: string;
  beiZu?: () => void;
  children: ReactNode;
}

const RAHMEN_RAND = 10;
const FLACH_BIS = 500;
const BILD = '[data-teil="bild"]';
const GELD = ".kasse > span";
const TEMPO = ".tempo";
/** So weit reicht ein Zettel, der oben auf der Fahrt liegt; was das Spiel dort meldet, steht darunter. */
const UNTERKANTE = "--zettel-unten";
/** Am kleinen Telefon füllt er das Bild; so viel Platz darunter braucht eine Meldung, sonst steht sie unter der Zielzeile. */
const VOLL = "data-zettel-voll";
const MELDUNG_PX = 90;
/** zwischen Inhalt und Rahmen; mit mehr läge der um einen Hebel auf den Tasten des anderen */
const LUFT = 2;

/** Was unter die Leiste reicht, wird nur bis dorthin gerahmt. */
export function Zielrahmen({ ort: { x, y, b, h } }: { ort: Flaeche }) {
  if (h === 0) return null;
  const platz = freieHoehe() - RAHMEN_RAND - y;
  const hoch = platz > RAHMEN_RAND ? Math.min(h, platz) : h;
  return (
    <i
      className="blasenrahmen"
      aria-hidden="true"
      style={{ left: x - LUFT, top: y - LUFT, width: b + 2 * LUFT, height: hoch + 2 * LUFT }}
    />
  );
}

/** Ein Zettel mit Spitze neben dem, was er erklärt, und ein Rahmen darum. Bedienen lässt sich alles weiter. */
export function Blase({ ziel, neben, unterBild, titel, vorzeile, beiZu, children }: Angaben) {
  const zettel = useRef<HTMLElement>(null);
  const name = useId();
  const ort = nutzeZielort(ziel);
  const freizuhalten = nutzeZielort(neben);
  const platz = freizuhalten ?? ort;
  const [lage, setzeLage] = useState<Blasenlage | null>(null);
  useLayoutEffect(() => {
    const element = zettel.current;
    if (!element) return;
    const lege = () => {
      const masse = { b: element.offsetWidth, h: element.offsetHeight };
      const fenster = { b: document.documentElement.clientWidth, h: freieHoehe() };
      const bildfeld = findeZiel(BILD);
      const bild = bildfeld?.getBoundingClientRect();
      const geld = findeZiel(GELD);
      const tempo = findeZiel(TEMPO);
      const umgebung = {
        bild: bild ? { oben: bild.top, unten: bild.bottom } : null,
        haeltFrei: freizuhalten !== null,
        unterBild,
        flach: window.innerHeight <= FLACH_BIS,
        geld: geld && messe(geld),
        tempo: tempo && messe(tempo),
      };
      const neue = legeZettel(platz, masse, fenster, umgebung);
      setzeLage(neue);
      const liegtOben = bild && neue.y < fenster.h / 3;
      const unterkante = neue.y + masse.h;
      bildfeld?.style.setProperty(UNTERKANTE, `${liegtOben ? unterkante - bild.top : 0}px`);
      bildfeld?.toggleAttribute(
        VOLL,
        Boolean(liegtOben && neue.y < bild.bottom && bild.bottom - unterkante < MELDUNG_PX),
      );
    };
    // Ein neuer Zettel ist noch verborgen: Ihn misst der Wächter, sobald er liegt; ihn jetzt zu legen hielte die Seite auf.
    if (element.style.visibility !== "hidden") lege();
    const waechter = new ResizeObserver(lege);
    waechter.observe(element);
    window.addEventListener("resize", lege);
    return () => {
      waechter.disconnect();
      window.removeEventListener("resize", lege);
      const bildfeld = document.querySelector<HTMLElement>(BILD);
      bildfeld?.style.removeProperty(UNTERKANTE);
      bildfeld?.removeAttribute(VOLL);
    };
  }, [platz, freizuhalten, unterBild]);
  // Ist das Ziel weggerollt, zeigte die Spitze auf etwas anderes.
  const zeigtDarauf = (!neben || neben === ziel) && ort?.h !== 0;
  const stil = lage && { left: lage.x, top: lage.y, "--spitze": `${lage.spitze}px` };
  return (
    <>
      {ort && lage && <Zielrahmen ort={ort} />}
      <section
        ref={zettel}
        className="blase"
        role="status"
        aria-labelledby={name}
        data-himmel={lage?.imHimmel}
        data-seite={(zeigtDarauf && lage?.seite) || undefined}
        style={(stil as CSSProperties) ?? { visibility: "hidden" }}
      >
        {vorzeile && <p className="blase-vorzeile">{vorzeile}</p>}
        <h2 id={name}>{titel}</h2>
        {beiZu && (
          <button type="button" className="blase-zu" aria-label="Hinweis schließen" onClick={beiZu}>
            ×
          </button>
        )}
        {children}
      </section>
    </>
  );
}
