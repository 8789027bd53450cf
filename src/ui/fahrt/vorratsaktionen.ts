// Was die Vorratsanzeigen im Bahnhof anbieten: auffüllen und ausbessern, mit Preis und mit dem Grund, warum nicht.
import type { Spiel } from "../../spiel/spiel.ts";
import { euroText } from "../../zug/grund/texte.ts";
import type { Versorgungsart } from "../../zug/netz/versorgungsorte.ts";
import { holeBahnhofsdatei } from "../../zug/waren/bahnhofsdatei.ts";
import { ganzeKmText } from "../bahnhof/formate.ts";
import type { Vorratswerte } from "./fahrtwerte.ts";

/**
 * An offer beside a gauge. When aus is set, text or unter tells the player why or where to go
 * instead.
 */
export interface Vorratsaktion {
  text: string;
  unter?: string;
  /** setzt `unter` fort, wo Platz ist */
  danach?: string;
  aus: boolean;
  klick: () => void;
  reparieren?: boolean;
}

/** Ab diesem Anteil, der fehlt, lohnt sich das Auffüllen. */
const FEHLT_AB = 0.05;
/**
 * Smallest gain in condition, as a share of 1, for which a repair is offered.
 */
const REPARIEREN_AB = 0.01;

const PREISFELD = { wasser: "wasser_pro_liter", kohle: "kohle_pro_kg" } as const;

type Auffuellspiel = Pick<Spiel, "versorgung" | "naechsteVersorgung" | "wasserAuffuellen" | "kohleAuffuellen">;
type Werkstattspiel = Pick<Spiel, "ausbesserungsAngebot" | "ausbessern">;

/** Die nächste Stelle und, als Fortsetzung des Satzes, die übernächste. */
function nenneVersorgung(spiel: Pick<Spiel, "naechsteVersorgung">, art: Versorgungsart): [string, string] {
  const { stellen, aufRoute } = spiel.naechsteVersorgung(art);
  const [erste, zweite] = stellen;
  // Two empty strings keep the pair intact, so callers can join or destructure it unchecked.
  if (!erste) return ["", ""];
  const vorsatz = aufRoute ? "Auf der Route" : art === "kohle" ? "Nächste" : "Nächstes";
  const trenner = aufRoute ? ", dann " : " · ";
  const danach = zweite ? `${trenner}${zweite.name} ${ganzeKmText(zweite.km)}` : "";
  return [`${vorsatz}: ${erste.name} ${ganzeKmText(erste.km)}`, danach];
}

export const naechsteVersorgungText = (spiel: Pick<Spiel, "naechsteVersorgung">, art: Versorgungsart): string =>
  nenneVersorgung(spiel, art).join("");

/**
 * The order of the cases matters: a waived amount comes first, because the fill can then cost
 * little or nothing without money being short. Half a unit of tolerance hides rounding: with 800
 * missing, 799.8 counts as full, while 300 gives the partial wording.
 */
function auffuellText(fehlt: number, euro: number, menge: number, erlassenEuro: number): string {
  if (erlassenEuro > 0) {
    return euro > 0 ? `Auffüllen für ${euroText(euro)}, Rest trägt die Bahn` : "Auffüllen, die Bahn trägt es";
  }
  if (menge < fehlt - 0.5) return menge > 0 ? `Für ${euroText(euro)} nachfüllen` : "Kein Geld";
  return `Auffüllen für ${euroText(euro)}`;
}

export function auffuellAktion(
  spiel: Auffuellspiel,
  art: Versorgungsart,
  { imBahnhof, bahnhofName, geldEuro, ...werte }: Vorratswerte,
  beiAktualisieren: () => void,
): Vorratsaktion | undefined {
  const maximum = werte[`${art}MaxKg`];
  const fehlt = maximum - werte[`${art}Kg`];
  // No offer away from a station, without a tank, or when less than 5 % is missing. With a maximum
  // of 1000, a stock of 960 gives none and 950 does.
  if (!imBahnhof || !(maximum > 0) || fehlt < FEHLT_AB * maximum) return undefined;
  const preis = holeBahnhofsdatei(bahnhofName)?.preise?.[PREISFELD[art]];
  if (preis === undefined) return undefined;
  const angebot = spiel.versorgung(art);
  const [unter, danach] = nenneVersorgung(spiel, art);
  // The game has an offer but not at this spot, so the action stays visible, disabled, and names
  // the nearest places.
  if (angebot && !angebot.hier) {
    return {
      text: art === "kohle" ? "Hier keine Kohle" : "Hier kein Wasser",
      unter,
      danach,
      aus: true,
      klick: () => {},
    };
  }
  // Without an offer from the game, the full gap is priced from the station file. Water is held in
  // kilograms but priced per litre, which works because a litre weighs about one kilogram. In that
  // case the money must cover everything; with an offer, any amount above 0 keeps the button
  // active.
  const euro = angebot?.euro ?? fehlt * preis;
  const menge = angebot?.menge ?? fehlt;
  return {
    text: auffuellText(fehlt, euro, menge, angebot?.erlassenEuro ?? 0),
    unter,
    danach,
    aus: angebot ? menge <= 0 : euro > geldEuro,
    klick: () => {
      if (art === "kohle") spiel.kohleAuffuellen();
      else spiel.wasserAuffuellen();
      beiAktualisieren();
    },
  };
}

export function reparierAktion(spiel: Werkstattspiel, beiAktualisieren: () => void): Vorratsaktion | undefined {
  const angebot = spiel.ausbesserungsAngebot();
  // von and hoechstens are shares of 1. At 0.895 with a cap of 0.9 the gain is under one
  // percentage point, so nothing is offered.
  if (!angebot || angebot.von > angebot.hoechstens - REPARIEREN_AB) return undefined;
  const { moeglich, grund, kostenEuro, erlassenEuro = 0, bis, hoechstens } = angebot;
  const preis = euroText(kostenEuro);
  // Default wording for a full-price repair. It is replaced by the reason for a refusal, then by a
  // waived share, and last by the percentage reached when the repair stops short of the cap.
  let text = `Reparieren für ${preis}`;
  if (!moeglich) text = grund;
  else if (erlassenEuro > 0) {
    text = kostenEuro > 0 ? `Reparieren für ${preis}, Rest trägt die Bahn` : "Reparieren, die Bahn trägt es";
  } else if (bis < hoechstens) text = `Reparieren auf ${Math.round(bis * 100)}\u00a0% für ${preis}`;
  // True when the repair reaches the cap but the cap itself lies below 100 %; the second line then
  // explains the limit.
  const nurTeils = moeglich && bis === hoechstens && hoechstens < 1;
  return {
    text,
    unter: nurTeils ? `nur bis ${Math.round(hoechstens * 100)}\u00a0%` : undefined,
    aus: !moeglich,
    reparieren: true,
    klick: () => {
      spiel.ausbessern();
      beiAktualisieren();
    },
  };
}
