/*
 * Connects the brake lever with the display source and places a motor field on each side of it.
 * The lever gets selector functions and reads its values through them, while the lock and the
 * motor state are read here. Changes go out through beiBremse and beiMotor.
 */
import type { Spiel } from "../../spiel/spiel.ts";
import { type Anzeigequelle, nutzeAnzeige } from "../start/anzeigequelle.ts";
import { gleicherSchluessel, liesBremse } from "./fahrtwerte.ts";
import { Hebel } from "./Hebel.tsx";
import { Motorfeld } from "./Motorfeld.tsx";
import { liesMotorfeld } from "./motorfolge.ts";
import type { Uebernahme } from "./uebernahme.ts";

interface Angaben {
  spiel: Spiel;
  quelle: Anzeigequelle;
  /**
   * When true, the lever only displays and both motor fields are left out.
   */
  indirekt: boolean;
  uebernahme: Uebernahme;
  beiBremse: (prozent: number) => void;
  beiMotor: () => void;
}

/**
 * Taken from liesBremse, so the selectors follow its parameter type.
 */
type Stand = Parameters<typeof liesBremse>[0];

/**
 * Defined outside the component, so the lever receives the same functions on every render.
 */
const wert = (stand: Stand) => liesBremse(stand).wert;
const wirkung = (stand: Stand) => liesBremse(stand).wirkung;
const gesperrtBei = (stand: Stand) => liesBremse(stand).gesperrt;

export function Bremse({ spiel, quelle, indirekt, uebernahme, beiBremse, beiMotor }: Angaben) {
  const gesperrt = nutzeAnzeige(quelle, "schnell", gesperrtBei);
  // The result is an object, so a comparison function is passed along.
  const { anzeige, abstellS } = nutzeAnzeige(quelle, "schnell", liesMotorfeld, gleicherSchluessel);
  // Am Handrad steht das An- und Abstellen neben dem Rad.
  const motor = (seite: "links" | "rechts") =>
    !indirekt && (
      <Motorfeld
        seite={seite}
        anzeige={anzeige}
        schritte={spiel.lauf.sequenzSchritte}
        abstellS={abstellS}
        beiMotor={beiMotor}
      />
    );
  return (
    <Hebel
      quelle={quelle}
      beschriftung="Bremse"
      variante="bremse"
      wert={wert}
      wirkung={wirkung}
      gesperrt={gesperrt}
      nurAnzeige={indirekt}
      uebernahme={uebernahme}
      links={motor("links")}
      rechts={motor("rechts")}
      beiAenderung={beiBremse}
    />
  );
}
