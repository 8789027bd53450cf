// Das Zählwerk in Worten: für die Optionen und, wer online spielt, für sein Profil.

import type { Statistikauskunft } from "../../spiel/fahrt/wache.ts";
import type { Spielerinfotafel } from "../../stand/online/dienst.ts";
import { euroText, kgText } from "../../zug/grund/texte.ts";
import { summeDerWerte } from "../../zug/grund/zahlen.ts";
import {
  einnahmenUebersicht,
  KOHLE_JE_SCHAUFEL_KG,
  meistgefahreneWare,
  type Statistik,
  WASSER_JE_BADEWANNE_L,
} from "../../zug/statistik.ts";
import { ganzeZahl, zehntelZahl } from "../bausteine/zahlen.ts";
import { spielzeitText } from "./zeittexte.ts";

/**
 * Taken from the online table's type, so the sections here keep fitting the profile that shows
 * them.
 */
type Zeilen = Spielerinfotafel["zeilen"];

/**
 * Rounding comes first, so the decimals are zero and can be cut: 11265.4 becomes 11265, and
 * "11.265,00 €" becomes "11.265 €". The lookahead also accepts the non-breaking space before the
 * sign.
 */
const runder = (euro: number) => euroText(Math.round(euro)).replace(/,00(?=\s|$)/, "");
const km = (meter: number) => `${ganzeZahl(meter / 1000)} km`;
/**
 * Compares with undefined instead of testing for truth, so 0 °C is shown as a temperature and not
 * as a dash.
 */
const grad = (temperatur: number | undefined) => (temperatur === undefined ? "–" : `${zehntelZahl(temperatur)} °C`);

function fahrten({ stat, lokNamen, liebste }: Statistikauskunft): Zeilen {
  // A locomotive without an entry in lokNamen appears under its key. With no record holder the
  // bracket is left out altogether.
  const rekord = stat.hoechstLok ? ` (${lokNamen[stat.hoechstLok] ?? stat.hoechstLok})` : "";
  return [
    ["Gespielt", spielzeitText(stat.spielzeitS)],
    ["In Fahrt", spielzeitText(stat.fahrS)],
    ["Gefahren", km(summeDerWerte(stat.meterJeLok))],
    ["Davon bei Nacht", km(stat.nachtM)],
    ["Weiteste Fahrt ohne Halt", km(stat.nonstopM)],
    ["Höchstes Tempo", `${ganzeZahl(stat.hoechstKmh)} km/h${rekord}`],
    ["Liebste Lok", liebste ? (lokNamen[liebste] ?? liebste) : "–"],
  ];
}

function geld(stat: Statistik): Zeilen {
  const { heute, woche, monat, gesamt } = einnahmenUebersicht(stat);
  const { besterVerkaufEuro, besterVerkaufGut, besterVerkaufOrt } = stat;
  // The goods decide whether there was a best sale at all; the place is added when known. Beer
  // sold in Muttenz for 11265.4 reads "11.265 € für Bier in Muttenz".
  const bester = besterVerkaufGut
    ? `${runder(besterVerkaufEuro)} für ${besterVerkaufGut}${besterVerkaufOrt ? ` in ${besterVerkaufOrt}` : ""}`
    : "–";
  return [
    ["Eingenommen heute", runder(heute)],
    ["Diese Woche", runder(woche)],
    ["Diesen Monat", runder(monat)],
    ["Insgesamt", runder(gesamt)],
    ["Ausgegeben", runder(stat.ausgabenEuro)],
    ["Bester Verkauf", bester],
  ];
}

function fracht(stat: Statistik): Zeilen {
  const ware = meistgefahreneWare(stat);
  return [
    ["Reisende", ganzeZahl(stat.reisende)],
    ["Personenkilometer", ganzeZahl(stat.personenKm)],
    ["Güter geliefert", kgText(summeDerWerte(stat.geliefertKgJeGut))],
    ["Meistgefahrene Ware", ware ? `${ware.gut}, ${kgText(ware.kg)}` : "–"],
  ];
}

/**
 * Shovels and bathtubs are not counted anywhere here but worked out from the weight used, so they
 * change if the constants do. Water is booked in kilograms and divided by litres, which works
 * because a litre weighs about one kilogram. The extremes stay undefined until there is a value,
 * and then show a dash.
 */
function lok(stat: Statistik): Zeilen {
  return [
    ["Kohle verfeuert", kgText(stat.kohleKg)],
    ["Schaufeln Kohle", ganzeZahl(stat.kohleKg / KOHLE_JE_SCHAUFEL_KG)],
    ["Badewannen Wasser", ganzeZahl(stat.wasserKg / WASSER_JE_BADEWANNE_L)],
    ["Radumdrehungen", ganzeZahl(stat.radUmdrehungen)],
    ["Geschleudert", spielzeitText(stat.schleuderS)],
    ["Kälteste Fahrt", grad(stat.kaeltesteC)],
    ["Wärmste Fahrt", grad(stat.waermsteC)],
    ["Höchster Punkt", stat.hoechsterPunktM === undefined ? "–" : `${ganzeZahl(stat.hoechsterPunktM)} m ü. M.`],
  ];
}

function netz({ bahnhoefe, bahnhoefeGesamt, strecken, codes }: Statistikauskunft): Zeilen {
  const zeilen: Zeilen = [
    ["Bahnhöfe besucht", `${ganzeZahl(bahnhoefe)} von ${ganzeZahl(bahnhoefeGesamt)}`],
    ["Strecken befahren", `${ganzeZahl(strecken.km)} von ${ganzeZahl(strecken.gesamtKm)} km`],
  ];
  // Appears from the first code on; at zero the line is missing instead of showing 0.
  if (codes > 0) zeilen.push(["Codes eingelöst", ganzeZahl(codes)]);
  return zeilen;
}

/**
 * Keeps the counts as numbers until the filter has compared them with zero, and formats them
 * afterwards. Without any mishap the result is an empty list.
 */
function missgeschicke(stat: Statistik): Zeilen {
  const zeilen: [string, number][] = [
    ["Entgleisungen", stat.entgleisungen],
    ["Heißläufer", stat.heisslaeufer],
    ["Stangenbrüche", stat.stangenbrueche],
    ["Eingestürzte Brücken", stat.einstuerze],
    ["Verletzte Reisende", stat.unfallVerletzte],
    ["Tote", stat.unfallTote],
  ];
  return zeilen.filter(([, zahl]) => zahl > 0).map(([name, zahl]) => [name, ganzeZahl(zahl)]);
}

/**
 * Puts the sections together in their display order. Two of them need the whole report, for
 * locomotive names and network totals; the others manage with the statistics. The filter at the
 * end drops a section without lines, which can only be the mishaps, since the others have fixed
 * lines.
 */
export function baueSpielerinfos(auskunft: Statistikauskunft): Spielerinfotafel[] {
  const { stat } = auskunft;
  return [
    { titel: "Fahrten", zeilen: fahrten(auskunft) },
    { titel: "Geld", zeilen: geld(stat) },
    { titel: "Fracht und Reisende", zeilen: fracht(stat) },
    { titel: "Die Lok bei der Arbeit", zeilen: lok(stat) },
    { titel: "Das Netz", zeilen: netz(auskunft) },
    { titel: "Missgeschicke", zeilen: missgeschicke(stat) },
  ].filter(({ zeilen }) => zeilen.length > 0);
}
