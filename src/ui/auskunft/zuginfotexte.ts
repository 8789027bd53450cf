// Die Zeilen des Datenblatts: jede Angabe des Zugs mit ihrem Namen und so geschrieben, wie man sie liest.
import { KURBEL_SPITZENFAKTOR } from "../../lauf/antrieb/kurbel.ts";
import type { Fuellungsanzeige } from "../../spiel/auskunft/kesselanzeige.ts";
import type {
  Elektrikinfo,
  Kesselangaben,
  Verbrauchsmittel,
  Wagenzeile,
  Zuginfo,
} from "../../spiel/auskunft/zuginfo.ts";
import { zahlenformat } from "../../zug/grund/zahlenformat.ts";
import { verdorbenWort } from "../../zug/waren/verderb.ts";
import { zaehle } from "../bausteine/zahlen.ts";

/**
 * art reaches the page as the data-art attribute in Wertetafel; a line without it gets no such
 * attribute.
 */
interface Wertzeile {
  name: string;
  wert: string;
  art?: "leise" | "stark";
}

/**
 * The builders return this and Wertetafel takes it as its props, so a result can be spread
 * straight into the component. The lines are shown in the order given, and a name may occur more
 * than once.
 */
export interface Werteblock {
  titel: string;
  hinweis?: string;
  zeilen: Wertzeile[];
}

/**
 * Makes the format once per number of decimals and keeps it for all later calls. Infinite values
 * and NaN are written as zero.
 */
const zahl = (stellen: number) => {
  const format = zahlenformat("de-DE", { minimumFractionDigits: stellen, maximumFractionDigits: stellen });
  // Das Minus vor einer gerundeten Null wäre keins.
  return (wert: number) => format(Number.isFinite(wert) ? wert : 0).replace(/^-(?=[0,]+$)/, "");
};

export const ganzText = zahl(0);
const zehntelText = zahl(1);
export const hundertstelText = zahl(2);
/**
 * Takes newtons and divides by 1000, so 12340 is written 12,3.
 */
export const kNText = (newton: number) => zehntelText(newton / 1000);
/**
 * Expects a percentage, not a share; callers that hold a share multiply by 100 first.
 */
const prozentText = (prozent: number) => `${ganzText(prozent)}\u00a0%`;

const MINUTEN_BIS = 90;

/**
 * The limit is compared before rounding: 89.6 minutes are still written as 90 min, exactly 90 as
 * 1,5 h. null gives a dash.
 */
export function reichtDauerText(sekunden: number | null): string {
  if (sekunden === null) return "–";
  const minuten = sekunden / 60;
  return minuten < MINUTEN_BIS ? `${Math.round(minuten)} min` : `${zehntelText(sekunden / 3600)} h`;
}

const kg = (wert: number) => `${ganzText(wert)} kg`;
const kN = (newton: number) => `${kNText(newton)} kN`;
const kW = (wert: number) => `${ganzText(wert)} kW`;
/**
 * null becomes a dash, whereas a rate of 0 is written out as a figure.
 */
const kgH = (wert: number | null) => (wert === null ? "–" : `${ganzText(wert)} kg/h`);
/**
 * Rounding -0.3 gives a negative zero, but a template string writes that as 0, so no minus has to
 * be removed here.
 */
const grad = (wert: number) => `${Math.round(wert)} °C`;

/** Lässt weg, was gerade nicht gilt. */
const zeilenAus = (zeilen: readonly (Wertzeile | false | null)[]) =>
  zeilen.filter((zeile) => zeile !== false && zeile !== null);

/**
 * With an empty lokName the && yields that empty text, and the quotation marks go with it.
 */
export function untertitel({ lokTyp, lokName, gewicht }: Zuginfo): string {
  const wagen = gewicht.wagen.length;
  return `${lokTyp}${lokName && ` «${lokName}»`}${wagen > 0 ? ` mit ${wagen} Wagen` : ", ohne Wagen"}`;
}

/**
 * Crates are listed by good with the unit once at the end, as in "Eis 2, Fisch 3 Kisten". The
 * singular needs a single entry of exactly one crate. Without crates the good of the wagon stands
 * alone.
 */
export function wagenGut({ gut, kisten }: Wagenzeile): string {
  if (!kisten) return gut;
  const eine = kisten.length === 1 && kisten[0].kisten === 1;
  return `${kisten.map((posten) => `${posten.gut} ${ganzText(posten.kisten)}`).join(", ")} ${eine ? "Kiste" : "Kisten"}`;
}

/**
 * Tells apart none, some and all loaded. Five wagons with three loaded give "5 Wagen, 3 mit
 * Ladung"; with all five loaded the second number is dropped.
 */
function wagenzahlText(wagen: Zuginfo["gewicht"]["wagen"]): string {
  const beladen = wagen.filter(({ ladungKg }) => ladungKg > 0).length;
  if (beladen === 0) return zaehle(wagen.length, "leerer Wagen", "leere Wagen");
  return `${wagen.length} Wagen${beladen < wagen.length ? `, ${beladen}` : ""} mit Ladung`;
}

/** Ein Stütztender legt weniger als die Hälfte auf die Treibachsen; mehr tun nur Kästen an der Lok selbst. */
const STUETZTENDER_UNTER = 0.5;

/**
 * Water and coal lines depend on elektrik, the wagon line on there being wagons. The total comes
 * ready from gewicht and is not summed from the lines shown.
 */
export function gewichtsblock({ gewicht, treibachse, elektrik }: Zuginfo): Werteblock {
  const { lokKg, tenderKg, wasserKg, kohleKg, wagen, wagenKg, gesamtKg } = gewicht;
  const { vorratAnteil } = treibachse;
  // Once part of the supplies rests on the driving axles, tenderKg is added to the engine and the
  // tender line goes, so the weight appears in one place only. A share of 0.4 names the engine
  // "Lok mit Stütztender", a share of 1 plain "Lok".
  const hatVorratAnDerLok = vorratAnteil > 0;
  return {
    titel: "Gewicht",
    zeilen: zeilenAus([
      {
        name: hatVorratAnDerLok && vorratAnteil < STUETZTENDER_UNTER ? "Lok mit Stütztender" : "Lok",
        wert: kg(hatVorratAnDerLok ? lokKg + tenderKg : lokKg),
      },
      !hatVorratAnDerLok && tenderKg > 0 && { name: "Tender leer", wert: kg(tenderKg) },
      !elektrik && { name: "Wasser", wert: kg(wasserKg) },
      !elektrik && { name: "Kohle", wert: kg(kohleKg) },
      wagen.length > 0 && { name: wagenzahlText(wagen), wert: kg(wagenKg) },
      { name: "Zug zusammen", wert: kg(gesamtKg), art: "stark" },
    ]),
  };
}

/**
 * null instead of an empty block lets the view leave out the whole card. The hint quotes the
 * temperature of the first entry for all of them.
 */
export function verderbblock({ verderb }: Pick<Zuginfo, "verderb">): Werteblock | null {
  // Covers a missing list as well as an empty one; without it, reading verderb[0] below would
  // fail.
  if (!verderb?.length) return null;
  return {
    titel: "Verderbliche Ladung",
    hinweis: `Bei ${grad(verderb[0].temperaturC)} draußen - wärmer verdirbt es schneller. Unter -2 °C halten Fisch, Wild und Milch, Eis schmilzt nicht. Verdorbenes (Eis: geschmolzen) ist beim nächsten Halt an einem Bahnhof ohne Ertrag weg, der Wagen bleibt.`,
    zeilen: verderb.map(({ gut, text, verdorben }) =>
      verdorben ? { name: gut, wert: verdorbenWort(gut), art: "stark" } : { name: gut, wert: text },
    ),
  };
}

/**
 * Sets what the rails can hold beside what the engine pulls now. vorratAnteil, haftung and sand
 * are shares and are written as percentages; a zylinderN of null drops its line.
 */
export function treibachsblock({ treibachse, fahrt, elektrik }: Zuginfo): Werteblock {
  const { lastKg, vorratAnteil, vorratKg, schiene, haftung, sand, reibwert, haftgrenzeN, zugkraftGrenzeN, zylinderN } =
    treibachse;
  // The pull is compared by size alone, so running in reverse uses up the limit just the same.
  const zugkraftN = Math.abs(fahrt.zugkraftRadN);
  // A limit of 0 gives 0 % instead of a division by zero. 60 kN against a limit of 80 kN give 75
  // %, and values above 100 are not capped.
  const ausgenutzt = zugkraftGrenzeN === 0 ? 0 : (zugkraftN / zugkraftGrenzeN) * 100;
  return {
    titel: "Treibachsen",
    hinweis: `Geschleudert wird auf der Kurbelspitze, ${prozentText((KURBEL_SPITZENFAKTOR - 1) * 100)} über dem Mittel der Zugkraft.`,
    zeilen: zeilenAus([
      { name: "Last auf den Treibachsen", wert: kg(lastKg) },
      vorratAnteil > 0 && {
        name: `davon Wasser und Kohle${vorratAnteil < STUETZTENDER_UNTER ? " im Stütztender" : ""} (${prozentText(vorratAnteil * 100)})`,
        wert: kg(vorratKg),
        art: "leise",
      },
      { name: "Schiene", wert: `${schiene}, ${prozentText(haftung * 100)}` },
      sand > 0 && { name: "Sand", wert: `streut ${prozentText(sand * 100)}` },
      { name: "Reibwert Rad–Schiene", wert: hundertstelText(reibwert) },
      { name: "Haftgrenze am Rad", wert: kN(haftgrenzeN) },
      { name: "Zugkraft bis zum Schleudern", wert: kN(zugkraftGrenzeN), art: "stark" },
      zylinderN !== null && { name: `${elektrik ? "Motoren" : "Zylinder"} geben her`, wert: kN(zylinderN) },
      { name: "Zugkraft jetzt", wert: `${kN(zugkraftN)} · ${prozentText(ausgenutzt)}` },
    ]),
  };
}

// --- Dampf

const FESTE_FUELLUNG =
  "Diese Maschine hat keine Steuerung mit Dehnung: der Dampf strömt über fast den ganzen Kolbenhub ein. Geregelt wird nur mit dem Regler.";

/**
 * The order of the cases matters: an open safety valve outweighs whatever the rate says.
 */
export function druckverlauf({ sicherheitsventil, druckRateBarMin, druckBar, nenndruckBar }: Kesselangaben): string {
  if (sicherheitsventil) return "voll, Sicherheitsventil bläst ab";
  const rate = Math.abs(druckRateBarMin);
  // A rate below 0.005 would be printed as 0,00, so it counts as steady. Up to 0.01 bar under the
  // nominal pressure still passes as full.
  if (rate < 0.005) return druckBar >= nenndruckBar - 0.01 ? "hält, voll" : "hält";
  // The direction is in the word, so the number goes without its sign: -0.25 becomes "fällt 0,25
  // bar/min".
  return `${druckRateBarMin > 0 ? "steigt" : "fällt"} ${hundertstelText(rate)} bar/min`;
}

/**
 * prozent is read only after "fest" and "keine" are ruled out. Its null means a closed regulator,
 * which is kept apart from the dash of an engine without this setting.
 */
function fuellungWert(fuellung: Fuellungsanzeige): string {
  if (fuellung.art === "fest") return "fest";
  if (fuellung.art === "keine") return "–";
  if (fuellung.prozent === null) return "Regler zu";
  return `${prozentText(fuellung.prozent)}${fuellung.gedrosselt ? ", gedrosselt" : ""}`;
}

/**
 * An undefined hinweis makes Wertetafel leave out the paragraph. Steam blown off is listed only
 * above 0.5 kg/h, since less would round to zero. feuer is null when the fire is out and otherwise
 * a share, so 0.8 reads as 80 %.
 */
export function kesselblock({ kessel }: Pick<Zuginfo, "kessel">): Werteblock {
  const { druckBar, nenndruckBar, abblasenKgH, feuer, fuellung } = kessel;
  return {
    titel: "Kessel und Dampf",
    hinweis: fuellung.art === "fest" ? FESTE_FUELLUNG : undefined,
    zeilen: zeilenAus([
      { name: "Kessel", wert: kessel.zustand },
      {
        name: "Druck / Nenndruck",
        wert: `${zehntelText(druckBar)} / ${zehntelText(nenndruckBar)} bar`,
        art: "stark",
      },
      { name: "Druck", wert: druckverlauf(kessel) },
      { name: "Dampferzeugung", wert: kgH(kessel.erzeugungKgH) },
      { name: "Dampfverbrauch", wert: kgH(kessel.verbrauchKgH) },
      abblasenKgH > 0.5 && { name: "Sicherheitsventil", wert: kgH(abblasenKgH), art: "leise" },
      { name: "Feuer", wert: feuer === null ? "aus" : `${prozentText(feuer * 100)} der Nennverdampfung` },
      { name: "Kohle verbrannt", wert: kgH(kessel.kohleKgH) },
      {
        name: "Regler Hebel / offen",
        wert: `${prozentText(kessel.reglerSollProzent)} / ${prozentText(kessel.reglerIstProzent)}`,
      },
      { name: "Füllung", wert: fuellungWert(fuellung) },
    ]),
  };
}

// --- Strom

const WIDERSTAND_WARNT = 0.85;

/**
 * A defined zielKmh means a converter drive, an undefined one a starter with resistors;
 * motorenblock makes the same distinction, and the two must agree. The limits in the text are the
 * fields that also decide the warnings in the table.
 */
function motorenhinweis(e: Elektrikinfo): string {
  // Both texts end with this sentence, so it is built before the choice.
  const abschalten = `Der Lokführer schaltet ab ${grad(e.drosselnC)} Wicklung aus und wartet, bis sie abgekühlt sind.`;
  if (e.zielKmh !== undefined) {
    return `Drehstrom aus dem Umrichter: er stellt Spannung und Frequenz stufenlos ein, der Motor zieht bis zum eingestellten Tempo und bremst darüber elektrisch und speist zurück. Anlasser-Widerstände gibt es keine. Über ${grad(e.grenzeC)} in den Wicklungen nimmt die Lok Schaden. ${abschalten}`;
  }
  return `Drehstrom ${e.spannungV} V, ${e.frequenzHz} Hz. Der Motor läuft fest an der Drehzahl, die das Netz vorgibt: in jedem Gang fährt die Lok fast genau dessen Tempo. Der Gashebel ist der Anlasser: jede Stufe nimmt Widerstand heraus, die erste zieht im Stand am stärksten, die letzte nahe dem Gangtempo. Was nicht als Fahrt ankommt, wird Wärme. Über dem Gangtempo bremst der Motor und speist zurück, gegen die Fahrt gestellt bremst er mit Gegenstrom. Über ${grad(e.grenzeC)} in den Wicklungen und ${grad(e.anlasserGrenzeC)} in den Widerständen nimmt die Lok Schaden. ${abschalten}`;
}

/**
 * The wire is asked about first: where there is none, the position of the bow makes no difference
 * to the text.
 */
function fahrdrahtWert({ fahrdraht, buegel }: Elektrikinfo): string {
  if (!fahrdraht) return "keiner – kein Strom";
  return buegel ? "Bügel am Draht" : "Bügel nicht oben – kein Strom";
}

/**
 * Step 0 is off. Only the last step gets the addition, so 5 of 5 reads "Stufe 5 von 5, ohne
 * Widerstand".
 */
function anlasserWert({ stufe, stufen }: Elektrikinfo): string {
  if (stufe === 0) return "aus";
  return `Stufe ${stufe} von ${stufen}${stufe === stufen ? ", ohne Widerstand" : ""}`;
}

/**
 * From warnungC on the line is stressed, from grenzeC on the text also names the damage. 121 with
 * a limit of 120 gives "121 °C – zu heiß, Schaden". warnungC has to be no higher than grenzeC, or
 * the damage text could appear without stress.
 */
function waermezeile(name: string, c: number, warnungC: number, grenzeC: number): Wertzeile {
  const wert = grad(c) + (c >= grenzeC ? " – zu heiß, Schaden" : "");
  return c >= warnungC ? { name, wert, art: "stark" } : { name, wert };
}

/**
 * leitungKw carries a sign: below -0.5 the line is called "Rückspeisung" and shows the bare
 * amount, so -12 reads 12 kW. Smaller negative values keep the usual name. The resistors warn at
 * 0.85 of their limit, which is 340 for a limit of 400.
 */
export function motorenblock(e: Elektrikinfo): Werteblock {
  // Decides two lines together: starter or converter, and whether the resistors are listed. A
  // value of 0 or less is still a converter, but one that is off.
  const { zielKmh } = e;
  const fahrdraht: Wertzeile = { name: "Fahrdraht", wert: fahrdrahtWert(e) };
  // The same two conditions make fahrdrahtWert report that there is no power, so stress and text
  // go together.
  if (!(e.fahrdraht && e.buegel)) fahrdraht.art = "stark";
  return {
    titel: "Motoren und Strom",
    hinweis: motorenhinweis(e),
    zeilen: zeilenAus([
      fahrdraht,
      { name: "Gang", wert: `${e.gangKmh} km/h (${e.gaengeKmh.join(" / ")})` },
      zielKmh === undefined
        ? { name: "Anlasser", wert: anlasserWert(e) }
        : { name: "Umrichter", wert: zielKmh <= 0 ? "aus" : `regelt auf ${zielKmh} km/h` },
      {
        name: e.leitungKw < -0.5 ? "Rückspeisung" : "Aus der Leitung",
        wert: `${kW(Math.abs(e.leitungKw))} · ${ganzText(e.stromA)} A`,
        art: "stark",
      },
      { name: "Davon als Fahrt", wert: kW(Math.max(0, e.fahrtKw)) },
      { name: "Davon Wärme", wert: kW(e.waermeKw) },
      {
        name: `${e.motoren} Motoren, Stunde / Dauer`,
        wert: `${ganzText(e.stundenleistungKw)} / ${kW(e.dauerleistungKw)}`,
        art: "leise",
      },
      waermezeile("Wicklungen", e.wicklungC, e.drosselnC, e.grenzeC),
      zielKmh === undefined &&
        waermezeile("Anlasser-Widerstände", e.anlasserC, WIDERSTAND_WARNT * e.anlasserGrenzeC, e.anlasserGrenzeC),
    ]),
  };
}

// --- Vorrat und Fahrt

const bestand = (name: string, wert: number, voll: number): Wertzeile => ({
  name,
  wert: `${ganzText(wert)} / ${kg(voll)}`,
});

/**
 * An unknown distance leaves the text as it is, without a trailing dot.
 */
const mitKm = (text: string, km: number | null) => (km === null ? text : `${text} · ${zehntelText(km)} km`);

const VOLLES_MITTEL_MIN = 15;

/**
 * Without an average the line stays, named after the full 15 minutes and with a dash as its value,
 * so the table does not jump once figures arrive.
 */
export function mittelzeile(m: Verbrauchsmittel | null): Wertzeile {
  // From 14.5 minutes on the window counts as full. Shorter ones are rounded down, so 6.9 is
  // announced as 6 and not as 7.
  const minuten = m === null || m.ueberMin >= VOLLES_MITTEL_MIN - 0.5 ? VOLLES_MITTEL_MIN : Math.floor(m.ueberMin);
  const wert = m === null ? "–" : mitKm(`${kgH(m.kgH)} · ${reichtDauerText(m.reichtS)}`, m.reichtKm);
  return { name: `im Mittel der letzten ${minuten} min`, wert, art: "leise" };
}

/**
 * An electric engine gets its power costs here in place of water and coal. The early return keeps
 * the steam fields of vorrat unread in that case.
 */
export function vorratsblock({ vorrat, elektrik }: Pick<Zuginfo, "vorrat" | "elektrik">): Werteblock {
  const { sandKg, sandMaxKg } = vorrat;
  // Becomes false when the train has no room for sand, and zeilenAus then drops it from either
  // block.
  const sand = sandMaxKg > 0 && bestand("Sand", sandKg, sandMaxKg);
  if (elektrik) {
    return {
      titel: "Strom",
      hinweis: `Vom Kraftwerk, ${hundertstelText(elektrik.preisJeKwh)}\u00a0€ je kWh. Zurückgespeister Strom bringt die Hälfte.`,
      zeilen: zeilenAus([
        { name: "Kostet jetzt", wert: `${hundertstelText(elektrik.euroJeStunde)}\u00a0€ je Stunde` },
        { name: "Diese Fahrt", wert: `${hundertstelText(elektrik.stromEuroFahrt)}\u00a0€`, art: "stark" },
        sand,
      ]),
    };
  }
  // The name is the same for water and coal, so each of these lines has to stay directly under its
  // stock. Without seconds the distance is not shown either.
  const reicht = (sekunden: number | null, km: number | null): Wertzeile => ({
    name: "reicht noch",
    wert: sekunden === null ? "–" : mitKm(reichtDauerText(sekunden), km),
    art: "leise",
  });
  return {
    titel: "Vorrat",
    zeilen: zeilenAus([
      bestand("Wasser", vorrat.wasserKg, vorrat.wasserMaxKg),
      reicht(vorrat.wasserReichtS, vorrat.wasserReichtKm),
      mittelzeile(vorrat.wasserMittel),
      bestand("Kohle", vorrat.kohleKg, vorrat.kohleMaxKg),
      reicht(vorrat.kohleReichtS, vorrat.kohleReichtKm),
      mittelzeile(vorrat.kohleMittel),
      sand,
    ]),
  };
}

/**
 * Forces come in newtons and keep their sign here, while the speed is shown by size only. Negative
 * wind or slope forces push the train, and the name says so. Snow and brakes appear above 0.5 N,
 * curve resistance already above 0.05 N. A zugkraftHakenN of null gives a dash instead of dropping
 * the line.
 */
export function fahrtblock({ fahrt }: Pick<Zuginfo, "fahrt">): Werteblock {
  const { luftN, steigungN, schneeN, kurveN, bremseN, zugkraftHakenN } = fahrt;
  return {
    titel: "Fahrt",
    zeilen: zeilenAus([
      { name: "Tempo", wert: `${zehntelText(Math.abs(fahrt.tempoKmh))} km/h` },
      { name: "Steigung", wert: `${zehntelText(fahrt.neigungPromille)} ‰` },
      { name: "Zugkraft am Rad", wert: kN(fahrt.zugkraftRadN) },
      { name: "Zugkraft am Haken", wert: zugkraftHakenN === null ? "–" : kN(zugkraftHakenN) },
      { name: "Rollen und Triebwerk", wert: kN(fahrt.rollenN) },
      { name: luftN < 0 ? "Luft (Rückenwind schiebt)" : "Luft", wert: kN(luftN) },
      { name: steigungN < 0 ? "Hangabtrieb (schiebt)" : "Hangabtrieb", wert: kN(steigungN) },
      schneeN > 0.5 && { name: "Schnee im Gleis", wert: kN(schneeN) },
      kurveN > 0.05 && { name: "Bogenwiderstand", wert: kN(kurveN) },
      bremseN > 0.5 && { name: "Bremsen", wert: kN(bremseN) },
    ]),
  };
}
