import type { ReactNode } from "react";
import { begrenze } from "../../zug/grund/zahlen.ts";
import { haltZusammen } from "../bausteine/umbruch.ts";
import type { Kesselstufe } from "./fahrtwerte.ts";
import type { Vorratsaktion } from "./vorratsaktionen.ts";

/** Der Kessel nimmt den Anfang des Wasserbalkens ein. */
const KESSEL_ANTEIL = 0.3;
const KNAPP_UNTER = 0.15;
/** Längeres machte die Taste so hoch, dass am Telefon quer darüber Zeilen fehlten. */
const KURZER_HINWEIS = 32;

interface Feldangaben {
  art: "wasser" | "kohle" | "lok" | "strom";
  name: string;
  wert: ReactNode;
  balken: ReactNode;
  fuss: ReactNode;
  knapp?: boolean;
  aktion?: Vorratsaktion;
  /** kleine Taste daneben, etwa das Wasserstandsglas */
  extra?: ReactNode;
}

/** Name, Wert, Balken und Fußzeile; mit Aktion wird das ganze Feld zur Taste. Neben einem Glas liegt sie darunter. */
export function Pegelfeld({ art, name, wert, balken, fuss, knapp, extra, ...rest }: Feldangaben) {
  // Wer selbst speist und feuert, braucht das Glas auch dort, wo es nichts zu kaufen gibt.
  const aktion = extra && rest.aktion?.aus ? undefined : rest.aktion;
  const klassen = ["pegel", `pegel--${art}`, knapp && "pegel--knapp", aktion && !extra && "pegel--kauf"];
  const tastenklassen = [
    "pegel__kauf",
    aktion?.reparieren && "pegel__kauf--reparieren",
    extra && "pegel__kauf--unterm-glas",
  ];
  return (
    <div className={klassen.filter(Boolean).join(" ")}>
      <div className="pegel__text">
        <span className="pegel__name">{name}</span>
        <span className="pegel__wert">{wert}</span>
        <span className="pegel__balken">{balken}</span>
        {(!aktion || !extra) && <span className="pegel__fuss">{!aktion && fuss}</span>}
      </div>
      {extra}
      {aktion && (
        <button
          type="button"
          className={tastenklassen.filter(Boolean).join(" ")}
          disabled={aktion.aus}
          onClick={aktion.klick}
        >
          {aktion.text}
          {aktion.unter && (
            <small className={aktion.unter.length > KURZER_HINWEIS ? "pegel__lang" : undefined}>
              {haltZusammen(aktion.unter)}
              {aktion.danach && <span className="pegel__danach">{aktion.danach}</span>}
            </small>
          )}
        </button>
      )}
    </div>
  );
}

interface Angaben {
  art: "wasser" | "kohle";
  name: string;
  wert: number;
  maximum: number;
  einheit: string;
  rate: string;
  rateEinheit: string;
  rateEinheiten: readonly [string, string];
  kessel?: { prozent: number; stufe: Kesselstufe };
  aktion?: Vorratsaktion;
  extra?: ReactNode;
}

export const breite = (anteil: number) => ({ width: `${(100 * anteil).toFixed(1)}%` });

/** Wasser oder Kohle im Tender, beim Wasser davor der Kessel. */
export function Pegel({ art, name, wert, maximum, einheit, kessel, aktion, extra, ...rest }: Angaben) {
  const voll = maximum > 0 ? begrenze(wert / maximum, 0, 1) : 0;
  const stufe = kessel?.stufe;
  return (
    <Pegelfeld
      art={art}
      name={name}
      knapp={voll < KNAPP_UNTER || stufe === "leer" || stufe === "glueht" || stufe === "spucktStark"}
      wert={
        <>
          {wert.toFixed(0)} <span className="masseinheit">{einheit}</span>
        </>
      }
      balken={
        <>
          {kessel && (
            <i
              className="pegel__kessel"
              data-stufe={stufe}
              style={breite((KESSEL_ANTEIL * begrenze(kessel.prozent, 0, 100)) / 100)}
            />
          )}
          <i style={breite(kessel ? (1 - KESSEL_ANTEIL) * voll : voll)} />
        </>
      }
      fuss={<Rate {...rest} />}
      aktion={aktion}
      extra={extra}
    />
  );
}

interface Ratenangaben {
  zeichen?: string;
  rate: string;
  rateEinheit: string;
  rateEinheiten: readonly [string, string];
}

/** Verbrauch je Sekunde; vorgelesen und gezeigt wird die Einheit, die gerade gilt. */
export function Rate({ zeichen = "-", rate, rateEinheit, rateEinheiten }: Ratenangaben) {
  return (
    <>
      {zeichen} {rate}{" "}
      {rateEinheiten.map((einheit) => (
        <span key={einheit} className={einheit === rateEinheit ? "pegel__einheit" : "pegel__einheit--leise"}>
          {einheit}/s
        </span>
      ))}
    </>
  );
}
