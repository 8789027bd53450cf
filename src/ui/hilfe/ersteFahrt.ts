// Die erste Fahrt eines neuen Spielers: Ware kaufen, zum nächsten Halt fahren, verkaufen. Jeder Rat folgt allein aus der
// Lage, darum stimmt er auch nach Umwegen und nach dem Neuladen; der vorige zählt nur, damit keiner flackert.
import { euroText } from "../../zug/grund/texte";
import { SIGNAL_WARTEBEREICH_M } from "../../zug/strecke/signale";
import type { Modus } from "../start/ansichten";
import type { Geschaeft } from "./erstesGeschaeft";
import type { Absatzhalt, Fahrtlage, Tempogrenze } from "./fahrtlage";
import { FAEHRT_KMH, type Griff, nenneBremsen, nenneGriff, rechneHalteweg, waehleGriff } from "./heranfahrt";

export interface Rat {
  id: string;
  titel: string;
  text: string;
  ziel?: string;
  /** bleibt dabei zu sehen */
  neben?: string;
  /** geht nach so vielen Sekunden von selbst */
  dauerS?: number;
  /** beim Heranfahren: was die Hand gerade tun soll */
  griff?: Griff;
  /** der letzte Rat: was die Fahrt gebracht hat */
  gewinnEuro?: number;
}

const teil = (name: string) => `[data-teil="${name}"]`;
/** Ist das Menü offen, zeigt die Blase auf den Eintrag, sonst auf den Weg dorthin. */
const weg = (modus: Modus) =>
  `.hauptmenue-liste [data-modus="${modus}"], .menue [data-modus="${modus}"], ${teil("menue")}`;
const UMSTEUERTASTE = {
  1: `${teil("gas")} [data-seite="links"] button, ${teil("gas")}`,
  "-1": `${teil("gas")} [data-seite="rechts"] button, ${teil("gas")}`,
};

/** Langsamer fährt niemand mit Absicht, solange der Halt noch weit ist. */
const SCHLEICHT_KMH = 12;
const AM_HALT_M = 250;
/** Wer schon für den Halt gebremst hat, bleibt so weit davor beim Heranfahren. */
const HERAN_M = 2000;
/** So weit setzt man lieber zurück, als zum nächsten Halt zu fahren. */
const ZURUECK_M = 1000;
const GANZ_AM_BAHNSTEIG = "Der ganze Zug soll am Bahnsteig stehen.";
const FAEHRT_WEITER = "verpasst weiter";
/** Erst so weit unter der Grenze hört die Warnung vor ihr auf. */
const RUHE_UNTER_KMH = 2;

/** Grob genug, dass der Zettel nicht flimmert. */
function rundeWeg(meter: number): number {
  if (meter >= 100) return Math.floor(meter / 50) * 50;
  return [50, 20].find((stufe) => meter >= stufe) ?? 10;
}

function rateAnfang({ modus, ort }: Fahrtlage, geschaeft: Geschaeft | null): Rat | null {
  if (!ort) return null;
  if (modus === "bahnhof") {
    const ware = geschaeft && `[data-ware="${geschaeft.gut}"]`;
    return {
      id: "kaufen",
      ziel: ware ? `${ware} .mengenwahl, ${ware}, ${teil("kaufen")}` : teil("kaufen"),
      titel: geschaeft ? `Kauf ${geschaeft.gut}` : "Kauf eine Ware",
      text: "Unter „Güter kaufen“ nimmst du einen Wagen voll. Den passenden Wagen hängt der Bahnhof selbst an.",
    };
  }
  const wohin = geschaeft
    ? `In ${geschaeft.haltName}, dem nächsten Halt, fehlt ${geschaeft.gut}. Ein Wagen voll bringt dir dort etwa ${euroText(geschaeft.gewinnEuro).replace(",00", "")} Gewinn.`
    : "Was es hier billig gibt, fehlt anderswo. Damit verdienst du dein erstes Geld.";
  return {
    id: "willkommen",
    ziel: weg("bahnhof"),
    titel: `Willkommen in ${ort}`,
    text: `${wohin} Öffne das Menü und geh in den Bahnhof.`,
  };
}

function rateAbfahrt(lage: Fahrtlage): Rat | null {
  const { modus, motorAn, heiztAn, steigenEin, bremseProzent, gasProzent, ware, halt, vonHier } = lage;
  if (!halt && vonHier) {
    return {
      id: `falsch ${ware}`,
      ziel: modus === "bahnhof" ? undefined : weg("bahnhof"),
      titel: `${ware} braucht hier niemand`,
      text: "An deiner Strecke nimmt das keiner. Im Bahnhof gibst du es noch eine Stunde lang zum Kaufpreis zurück.",
    };
  }
  if (!halt) {
    return {
      id: "ziel",
      ziel: modus === "ziel" ? undefined : weg("ziel"),
      titel: `Wohin mit ${ware}?`,
      text: "Auf dieser Strecke nimmt es keiner. Auf der Karte wählst du ein neues Ziel: Goldene Punkte nehmen deine Ladung.",
    };
  }
  if (modus !== "fahrt") {
    return { id: "los", ziel: weg("fahrt"), titel: `Geladen: ${ware}`, text: "Zurück in den Führerstand." };
  }
  if (heiztAn || steigenEin) return null;
  if (!motorAn) {
    return { id: "motor", ziel: teil("motor"), titel: "Die Lok anheizen", text: "„Zug an“, dann macht sie Dampf." };
  }
  if (bremseProzent > 0) {
    return {
      id: "bremse",
      ziel: teil("bremse"),
      neben: teil("vorschau"),
      titel: "Bremse lösen",
      text: "Zieh den roten Hebel ganz nach unten.",
    };
  }
  if (lage.fahrtrichtung === -1) return rateUmsteuern(lage, 1, "Nach vorn", `${halt.name} liegt vor dir.`);
  if (gasProzent === 0) {
    return {
      id: "gas",
      ziel: teil("gas"),
      neben: teil("vorschau"),
      titel: "Gas geben",
      text: "Schieb den goldenen Hebel langsam nach oben, und der Zug rollt an.",
    };
  }
  return null;
}

/** Ein Rat fürs Fahren: Die Streckenvorschau bleibt dabei immer zu sehen. */
const fahrrat = (id: string, ziel: string, titel: string, text: string): Rat => ({
  id,
  ziel,
  neben: teil("vorschau"),
  titel,
  text,
});

/** Wer Gas gäbe, führe in die falsche Richtung: Erst wird umgesteuert. */
function rateUmsteuern({ gasProzent }: Fahrtlage, richtung: 1 | -1, titel: string, warum: string): Rat {
  const taste = richtung === 1 ? "vorwärts" : "rückwärts";
  const text = `${gasProzent > 0 ? "Nimm das Gas weg und tipp" : "Tipp"} neben dem Gas auf „${taste}“.`;
  return fahrrat(`umsteuern ${taste}`, UMSTEUERTASTE[richtung], titel, `${warum} ${text}`);
}

interface Haltestelle {
  /** bis dahin, wo die Spitze stehen soll */
  restM: number;
  /** so weit davor und dahinter steht sie auch noch gut */
  spielM: number;
  richtung: 1 | -1;
  titel: string;
  /** was dort zu beachten ist */
  hinweis: string;
}

const istNah = ({ kmh, verzoegerungMs2 }: Fahrtlage, restM: number, bisher: Rat | null) =>
  restM <= Math.max(bisher?.griff ? HERAN_M : AM_HALT_M, rechneHalteweg(kmh, verzoegerungMs2));

function rateHeran(lage: Fahrtlage, stelle: Haltestelle, bisher: Rat | null): Rat {
  const { restM, spielM, richtung, titel, hinweis } = stelle;
  const { kmh, rolltZurueck, fahrtrichtung, bremseProzent, verzoegerungMs2 } = lage;
  const entferntSich = kmh >= FAEHRT_KMH && rolltZurueck !== (richtung === -1);
  const griff = entferntSich ? "bremsen" : waehleGriff(restM, spielM, kmh, verzoegerungMs2, bisher?.griff);
  if (griff !== "bremsen" && fahrtrichtung !== richtung) return rateUmsteuern(lage, richtung, titel, hinweis);
  const hebel = teil(griff === "bremsen" || bremseProzent > 0 ? "bremse" : "gas");
  const eilt = !entferntSich && rechneHalteweg(kmh, verzoegerungMs2, 0, 0) > restM + spielM;
  return { ...fahrrat(`${titel} ${griff}`, hebel, titel, `${nenneGriff(griff, lage, eilt)} ${hinweis}`), griff };
}

/** Wer an einem roten Signal vorbeifährt, zahlt mehr Strafe, als manche Ladung einbringt. */
function rateAmSignal(lage: Fahrtlage, signalM: number, bisher: Rat | null): Rat | null {
  const steht = lage.kmh < FAEHRT_KMH;
  if (steht && signalM <= SIGNAL_WARTEBEREICH_M) {
    return fahrrat(
      "signal warten",
      teil("vorschau"),
      "Warten am Signal",
      "Bleib stehen, bis das Signal Fahrt zeigt. Das dauert höchstens eine Minute.",
    );
  }
  if (!istNah(lage, signalM, bisher)) return null;
  const spielM = SIGNAL_WARTEBEREICH_M / 2;
  const hinweis = steht
    ? `Fahrt gibt es erst, wenn du höchstens ${SIGNAL_WARTEBEREICH_M} m davor stehst.`
    : `Es steht in ${rundeWeg(signalM)} m. Vorbeifahren kostet Strafe.`;
  return rateHeran(lage, { restM: signalM - spielM, spielM, richtung: 1, titel: "Signal auf Halt", hinweis }, bisher);
}

/** Ob der Zug nah genug hinter dem verpassten Halt zum Stehen kommt; sonst fährt er bis zum nächsten. */
function kehrtUm({ kmh, rolltZurueck, halt, verzoegerungMs2 }: Fahrtlage, verpasst: Absatzhalt, bisher: Rat | null) {
  if (!halt || kmh < FAEHRT_KMH || rolltZurueck) return !halt || -verpasst.endeM <= ZURUECK_M;
  return bisher?.id !== FAEHRT_WEITER && rechneHalteweg(kmh, verzoegerungMs2) - verpasst.endeM <= ZURUECK_M;
}

function rateZurueck(lage: Fahrtlage, { name, haltM, endeM }: Absatzhalt, bisher: Rat | null): Rat {
  const { kmh, rolltZurueck } = lage;
  const titel = `${name} verpasst`;
  if (kmh >= FAEHRT_KMH && !rolltZurueck) {
    const text = `${nenneBremsen(lage, false)}, bis der Zug steht. Dann fährst du rückwärts an den Bahnsteig.`;
    return fahrrat("verpasst", teil("bremse"), titel, text);
  }
  const hinweis = rolltZurueck
    ? GANZ_AM_BAHNSTEIG
    : `Der Bahnsteig liegt ${Math.max(1, Math.round(-endeM))} m hinter dir.`;
  return rateHeran(lage, { restM: -haltM, spielM: endeM - haltM, richtung: -1, titel, hinweis }, bisher);
}

function rateLangsam(lage: Fahrtlage, bisher: Rat | null): Rat | null {
  const { kmh, grenzen, gasProzent, verzoegerungMs2 } = lage;
  const nenne = ({ was }: Tempogrenze) => `langsam ${was}`;
  const gilt = (grenze: Tempogrenze) =>
    bisher?.id === nenne(grenze) || grenze.distanzM <= rechneHalteweg(kmh, verzoegerungMs2, grenze.kmh);
  const [grenze] = grenzen.filter(gilt).sort((a, b) => a.kmh - b.kmh);
  if (!grenze) return null;
  const id = nenne(grenze);
  const titel = `Höchstens ${grenze.kmh} km/h`;
  const wo = `${grenze.was} ${grenze.distanzM > 0 ? `in ${rundeWeg(grenze.distanzM)} m` : "hier"}.`;
  if (kmh > grenze.kmh - (bisher?.id === id ? RUHE_UNTER_KMH : 0)) {
    const eilt = rechneHalteweg(kmh, verzoegerungMs2, grenze.kmh, 0) > grenze.distanzM;
    return fahrrat(id, teil("bremse"), titel, `${wo} ${nenneBremsen(lage, eilt)}, sonst entgleist der Zug.`);
  }
  return gasProzent > 0 ? fahrrat(`${id} bald`, teil("gas"), titel, `${wo} Nimm das Gas weg.`) : null;
}

/** Was der Rat von eben verlangte, ist getan: Jetzt geht es weiter. */
function rateWeiter(lage: Fahrtlage, name: string, bisher: Rat | null): Rat | null {
  const { kmh, gasProzent, bremseProzent, fahrtrichtung } = lage;
  const schleicht = kmh < SCHLEICHT_KMH;
  const bremstNoch = bremseProzent > 0 && (schleicht || /^(langsam|weiter)/.test(bisher?.id ?? ""));
  const brauchtGas = schleicht && gasProzent === 0;
  if (!bremstNoch && !brauchtGas) return null;
  const titel = "Weiter geht es";
  if (brauchtGas && fahrtrichtung === -1) return rateUmsteuern(lage, 1, titel, `${name} liegt vor dir.`);
  const griffe = [bremstNoch && "lös die Bremse", brauchtGas && "gib wieder Gas"].filter(Boolean).join(" und ");
  const text = `Bis ${name} ist es noch ein Stück: ${griffe}.`;
  return fahrrat("weiter", teil(bremstNoch ? "bremse" : "gas"), titel, text);
}

function rateUnterwegs(lage: Fahrtlage, bisher: Rat | null): Rat | null {
  const { modus, halt, verpasst, ware, rotesSignalM } = lage;
  if (modus !== "fahrt") return null;
  if (verpasst && kehrtUm(lage, verpasst, bisher)) return rateZurueck(lage, verpasst, bisher);
  if (!halt) return null;
  const { name, haltM, endeM } = halt;
  const amSignal = rotesSignalM !== null && rotesSignalM < haltM ? rateAmSignal(lage, rotesSignalM, bisher) : null;
  if (amSignal) return amSignal;
  const langsam = rateLangsam(lage, bisher);
  if (langsam) return langsam;
  if (istNah(lage, haltM, bisher)) {
    const rolltVor = lage.kmh >= FAEHRT_KMH && !lage.rolltZurueck;
    const hinweis = rolltVor ? `Der Bahnsteig endet in ${rundeWeg(endeM)} m.` : GANZ_AM_BAHNSTEIG;
    const titel = `Gleich kommt ${name}`;
    return rateHeran(lage, { restM: haltM, spielM: endeM - haltM, richtung: 1, titel, hinweis }, bisher);
  }
  const weiter = rateWeiter(lage, name, bisher);
  if (weiter) return weiter;
  if (verpasst && -verpasst.endeM <= ZURUECK_M) {
    const text = `Auch ${name} nimmt ${ware}: Fahr weiter bis dorthin.`;
    return { ...fahrrat(FAEHRT_WEITER, teil("vorschau"), `${verpasst.name} verpasst`, text), dauerS: 14 };
  }
  const text = `Behalte bis ${name} diese Liste im Auge: Wird eine Zeile rot, bist du zu schnell.`;
  return { ...fahrrat("unterwegs", teil("vorschau"), "Was vor dir liegt", text), dauerS: 14 };
}

/** Was der Spieler jetzt tun soll; null, solange er es schon tut. `bisher` ist der Rat, den er gerade liest. */
export function waehleRat(lage: Fahrtlage, geschaeft: Geschaeft | null, bisher: Rat | null = null): Rat | null {
  const { modus, ort, ware, entgleist, vonHier, hierGefragt, einnahmenEuro, ausgabenEuro } = lage;
  if (entgleist) return null;
  if (ware === null) {
    if (einnahmenEuro <= 0) return rateAnfang(lage, geschaeft);
    const gewinnEuro = Math.round(einnahmenEuro - ausgabenEuro);
    return {
      id: "fertig",
      titel: gewinnEuro > 0 ? "Dein erster Gewinn!" : "Dein erster Verkauf!",
      text: "So fährt man Güter. Und so geht es weiter:",
      gewinnEuro,
    };
  }
  if (ort && hierGefragt && !vonHier) {
    if (!lage.amBahnsteig) return rateUnterwegs(lage, bisher);
    if (modus === "fahrt" && lage.gasProzent > 0) {
      return fahrrat("bleib", teil("gas"), `Halt in ${ort}`, "Nimm das Gas weg, sonst fährt der Zug wieder an.");
    }
    if (modus !== "bahnhof") {
      return {
        id: "angekommen",
        ziel: weg("bahnhof"),
        titel: `${ort}!`,
        text: `${lage.geborgen ? "Das Bergen war teuer, aber du bist da" : "Gut gefahren"}. Hier wartet man auf deine Ware: Öffne das Menü und geh in den Bahnhof.`,
      };
    }
    return {
      id: "verkaufen",
      ziel: teil("verkaufen"),
      titel: `Verkauf ${ware}`,
      text: "Klapp die Karte auf und verkauf alles.",
    };
  }
  return ort ? rateAbfahrt(lage) : rateUnterwegs(lage, bisher);
}
