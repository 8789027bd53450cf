import { wagenart } from "../../zeichnen/wagen/wagenart.ts";
import { type Lokwahl, lokmotiv, type Motiv, type Wagenwahl, wagenmotiv } from "./seitenbild/motive.ts";
import { nutzeSeitenbild } from "./seitenbild/nutzeSeitenbild.ts";
import "./fahrzeugbild.css";

interface Angaben {
  /** Ohne Namen ist das Bild für Vorleser unsichtbar. */
  name?: string;
  /** nur der Schatten, ohne Farben */
  umriss?: boolean;
}

/** Von einem Triebzug ist nur die Spitze zu sehen; ganz wäre er ein Strich. */
const LOK_HOECHSTENS = 260;

function Fahrzeugbild({ motiv, gespiegelt, name = "", umriss }: Angaben & { motiv: Motiv; gespiegelt: boolean }) {
  const adresse = nutzeSeitenbild(motiv, gespiegelt);
  return <img className={umriss ? "riss riss-umriss" : "riss"} src={adresse} alt={name} draggable={false} />;
}

/** Eine Lok mit ihrem Tender, die Spitze rechts. */
export function Lokbild({ name, umriss, ...wahl }: Angaben & Lokwahl) {
  const motiv = lokmotiv(wahl);
  return (
    <Fahrzeugbild
      motiv={{ ...motiv, bis: Math.min(motiv.bis, LOK_HOECHSTENS) }}
      gespiegelt
      name={name}
      umriss={umriss}
    />
  );
}

/** Personenwagen stehen immer gespiegelt, andere Wagen auf Wunsch. */
export function Wagenbild({ name, umriss, gespiegelt, ...wahl }: Angaben & Wagenwahl & { gespiegelt?: boolean }) {
  const gewendet = gespiegelt ?? wagenart(wahl.bild) === "personen";
  return <Fahrzeugbild motiv={wagenmotiv(wahl)} gespiegelt={gewendet} name={name} umriss={umriss} />;
}
