// Zieht die Fahrten des Lokführers: welche Strecke, welche Lok davor, was daran hängt und wann das Spiel zu ist.
import { streuung, type Zufall } from "../../src/zug/grund/zufall.ts";
import { zahnradMoeglich } from "../../src/zug/lok/ausruestung.ts";
import { type Lokmodell, zugtypen } from "../../src/zug/lok/lokModelle.ts";
import { WAERME_GENUG } from "../../src/zug/personal/waerme.ts";
import { type Abwesenheit, zieheAbwesenheit } from "./abwesenheit.ts";
import { ANS_GEFAELLE, type Probezug, type Wetterlage } from "./probespiel.ts";
import {
  type Fahrtweg,
  waehle,
  zieheBergbahn,
  zieheDrahtstrecke,
  zieheHaltVorGefaelle,
  zieheSteileStrecke,
  zieheZahnstange,
} from "./streckenlose.ts";
import { LASTEN, type Last } from "./wagenlose.ts";

type Lokwahl = Pick<Probezug, "lok" | "ausruestung">;

export function nenneLok({ lok, ausruestung }: Lokwahl): string {
  if (ausruestung?.gang !== undefined) return `${lok} im ${ausruestung.gang + 1}. Gang`;
  return ausruestung?.zahnrad ? `${lok} mit Zahnrad` : lok;
}

export interface Fahrtart {
  zieheWeg: (zufall: Zufall) => Fahrtweg;
  zieheLok: (zufall: Zufall) => Lokwahl;
  /** Davor warnt die Karte, und der Spieler schickt den Zug trotzdem los: Der Lokführer muss sich zu helfen wissen. */
  trotz?: RegExp;
  lasten?: readonly Last[];
  /** Er hält überall und bleibt am letzten Halt, wenn die Bremsen das Gefälle dahinter nicht halten. */
  haeltVorGefaelle?: true;
}

function waehleLok(zufall: Zufall, passt: (lok: Lokmodell, name: string) => boolean): string {
  return waehle(
    Object.keys(zugtypen).filter((name) => !zugtypen[name].nur_fuer && passt(zugtypen[name], name)),
    zufall,
  );
}

/** Sie braucht weder Fahrdraht noch Zahnstange. */
export const zieheDampflok = (zufall: Zufall): Lokwahl => ({
  lok: waehleLok(zufall, ({ elektro, zahnrad }) => !elektro && !zahnrad),
});

const zieheBerglok = (zufall: Zufall): Lokwahl => ({
  lok: waehleLok(zufall, ({ wechselrad }) => wechselrad === true),
});

const ANTEIL_NACHGERUESTET = 0.3;

/** Sie fährt auch ohne Zahnstange; manche bekam ihr Zahnrad erst im Depot. */
function zieheZahnradlok(zufall: Zufall): Lokwahl {
  if (zufall() >= ANTEIL_NACHGERUESTET) {
    return { lok: waehleLok(zufall, ({ zahnrad, wechselrad }) => zahnrad === true && !wechselrad) };
  }
  return { lok: waehleLok(zufall, (_, name) => zahnradMoeglich(name)), ausruestung: { zahnrad: "angebaut" } };
}

function zieheElektrolok(zufall: Zufall): Lokwahl {
  const lok = waehleLok(zufall, ({ elektro }) => elektro !== undefined);
  const gaenge = zugtypen[lok].elektro?.gaenge_kmh.length ?? 1;
  return { lok, ausruestung: { gang: Math.floor(zufall() * gaenge) } };
}

const NUR_UNTER_DAMPF = /^Nur unter Dampf anhalten/;

/** Eine neue Fahrtart ist eine Zeile hier; ihr Name ist das Wort, das sie allein auslost. */
export const FAHRTARTEN = {
  steil: { zieheWeg: zieheSteileStrecke, zieheLok: zieheDampflok },
  zwischenhalt: {
    zieheWeg: zieheHaltVorGefaelle,
    zieheLok: zieheDampflok,
    trotz: ANS_GEFAELLE,
    lasten: ["schwer", "Reisende schwer"],
    haeltVorGefaelle: true,
  },
  bergbahn: { zieheWeg: zieheBergbahn, zieheLok: zieheBerglok, trotz: NUR_UNTER_DAMPF },
  zahnstange: { zieheWeg: zieheZahnstange, zieheLok: zieheZahnradlok, trotz: NUR_UNTER_DAMPF },
  draht: { zieheWeg: zieheDrahtstrecke, zieheLok: zieheElektrolok },
} satisfies Record<string, Fahrtart>;
export type Fahrtname = keyof typeof FAHRTARTEN;
export const FAHRTNAMEN = Object.keys(FAHRTARTEN) as Fahrtname[];

const ANTEIL_GESCHLOSSEN = 0.3;

export interface Fahrt {
  art: Fahrtname;
  zug: Probezug;
  last: Last;
  /** dann ist das Spiel unterwegs eine Weile zu */
  abwesenheit?: Abwesenheit;
}

/** Dieselbe Nummer, Saat und Auswahl ziehen immer dieselbe Fahrt. */
export function zieheFahrt(
  nr: number,
  saat: number,
  arten: readonly Fahrtname[],
  lagen: readonly Wetterlage[],
  geschlossen: boolean,
): Fahrt {
  const wuerfle = streuung(1000 * saat + nr);
  const art = arten[nr % arten.length];
  const { zieheWeg, zieheLok, lasten = LASTEN, haeltVorGefaelle }: Fahrtart = FAHRTARTEN[art];
  const zug: Probezug = {
    ...zieheWeg(wuerfle),
    ...zieheLok(wuerfle),
    wetter: waehle(lagen, wuerfle),
    saat: nr,
    gefahrenKm: wuerfle() < 0.5 ? 500 : 10_000,
    halteart: wuerfle() < 0.5 || haeltVorGefaelle ? "alle" : "durch",
    mannschaftWaerme: WAERME_GENUG + (1 - WAERME_GENUG) * wuerfle(),
  };
  const last = waehle(lasten, wuerfle);
  const abwesenheit = wuerfle() < ANTEIL_GESCHLOSSEN || geschlossen ? zieheAbwesenheit(wuerfle) : undefined;
  return { art, zug, last, abwesenheit };
}
