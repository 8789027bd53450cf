/*
 * Draws one temperature as a round gauge inside a button. Name, limits and the hot flag are read
 * as values of the component, while the needle angle and the spoken reading go to elements bound
 * by ref. Each reading passes through `waermeLage` with the same `art`, so colours, needle and
 * words describe the same part.
 */
import { memo, type Ref } from "react";
import { type Anzeigequelle, bindeAnzeigeAnElement, nutzeAnzeige } from "../start/anzeigequelle.ts";
import { setzeDrehung, setzeName } from "./elementwerte.ts";
import { type Waermeart, waermeBogen, waermeLage, waermeStriche, waermeUhrText, waermeWinkel } from "./uhrmasse.ts";
import { ZEIGERFORM, Zifferblatt } from "./Zifferblatt.tsx";
import "./uhren.css";

interface Blattangaben {
  name: string;
  gelbAbC: number;
  rotAbC: number;
  endeC: number;
  zeigerRef: Ref<SVGPathElement>;
}

const LANGER_NAME = 8;

/**
 * `memo` compares the props shallowly. When only the hot flag changes, the button is rendered
 * again but the face can stay, as the temperature is not among its props.
 */
const Waermeblatt = memo(function Waermeblatt({ name, gelbAbC, rotAbC, endeC, zeigerRef }: Blattangaben) {
  // Names of nine or more characters are set to a fixed width of 40 units, glyphs included.
  // Shorter ones keep their natural width, because `textLength` would stretch them too.
  const gedraengt = name.length > LANGER_NAME ? { textLength: 40, lengthAdjust: "spacingAndGlyphs" } : {};
  return (
    <Zifferblatt
      striche={waermeStriche(endeC)}
      zahlenRadius={24}
      zahlenGrad={(zahl) => (zahl >= 100 ? 10.5 : 12)}
      strichGross={34}
      unten={
        <>
          <path className="uhr__bogen uhr__bogen--gut" d={waermeBogen(0, gelbAbC, endeC)} />
          <path className="uhr__bogen uhr__bogen--gelb" d={waermeBogen(gelbAbC, rotAbC, endeC)} />
          <path className="uhr__bogen uhr__bogen--rot" d={waermeBogen(rotAbC, endeC, endeC)} />
        </>
      }
      oben={
        <>
          <text className="uhr__name" x="50" y="33">
            °C
          </text>
          <text className="uhr__name" x="50" y="84" {...gedraengt}>
            {name}
          </text>
        </>
      }
      zeiger={<path ref={zeigerRef} className="uhr__zeiger uhr__zeiger--traege" d={ZEIGERFORM} />}
    />
  );
});

interface Angaben {
  quelle: Anzeigequelle;
  art: Waermeart;
  groesse: number;
  /**
   * When set, the inline width and height are dropped, so `groesse` has no effect and the class
   * decides the size.
   */
  gross?: boolean;
  ort?: Ref<HTMLButtonElement>;
  beiKlick: (uhr: HTMLButtonElement) => void;
}

/** Wärme der Motoren oder Widerstände; antippen vergrößert sie. */
export function KopfWaermemesser({ quelle, art, groesse, gross = false, ort, beiKlick }: Angaben) {
  const { name, gelbAbC, rotAbC } = nutzeAnzeige(quelle, "schnell", (stand) => {
    const lage = waermeLage(stand, art);
    return { name: lage.name, gelbAbC: lage.gelbAbC, rotAbC: lage.rotAbC };
  });
  // The limit itself already counts as hot: with `rotAbC` at 100, 99.9 is not hot and 100 is.
  const heiss = nutzeAnzeige(quelle, "schnell", (stand) => waermeLage(stand, art).waermeC >= rotAbC);
  // The scale follows the red limit, so red fills its last sixth: a limit of 100 ends the scale at
  // 120, and 20 of 120 are red.
  const endeC = 1.2 * rotAbC;
  // The angle is rounded to fifths of a degree, so tiny changes give the same value: 12.34 becomes
  // 62 / 5 = 12.4.
  const zeiger = bindeAnzeigeAnElement<SVGPathElement, number>(
    quelle,
    "schnell",
    (stand) => Math.round(waermeWinkel(waermeLage(stand, art).waermeC, endeC) * 5) / 5,
    setzeDrehung,
  );
  // `Zifferblatt` hides its drawing from screen readers, so the reading in words belongs to the
  // span with `role="img"` around it.
  const text = bindeAnzeigeAnElement<HTMLSpanElement, string>(
    quelle,
    "schnell",
    (stand) => waermeUhrText(waermeLage(stand, art)),
    setzeName,
  );
  const klassen = ["uhr", "waermemesser", heiss && "waermemesser--heiss", gross && "uhr--gross"];
  return (
    <button
      ref={ort}
      type="button"
      className={klassen.filter(Boolean).join(" ")}
      style={gross ? undefined : { width: groesse, height: groesse }}
      onClick={(ereignis) => beiKlick(ereignis.currentTarget)}
    >
      <span ref={text} role="img">
        <Waermeblatt name={name} gelbAbC={gelbAbC} rotAbC={rotAbC} endeC={endeC} zeigerRef={zeiger} />
      </span>
    </button>
  );
}
