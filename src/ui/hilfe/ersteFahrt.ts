// Die erste Fahrt eines neuen Spielers: Ware kaufen, zum nächsten Halt fahren, verkaufen. Jeder Rat folgt allein aus der
// Lage, darum stimmt er auch nach Umwegen und nach dem Neuladen; der vorige zählt nur, damit keiner flackert.
import { euroText } from "../../zug/grund/texte.ts";
import { SIGNAL_WARTEBEREICH_M } from "../../zug/strecke/signale.ts";
import { mengeText } from "../../zug/waren/mengen.ts";
import type { Modus } from "../start/ansichten.ts";
import { haltewegM, hoechstesTempoAb } from "./bremsaussicht.ts";
import type { Geschaeft } from "./erstesGeschaeft.ts";
import type { Absatzhalt, Fahrtlage, Tempogrenze } from "./fahrtlage.ts";
import {
  FAEHRT_KMH,
  type Griff,
  type Halteziel,
  LIEST_S,
  nenneBremsen,
  nenneGriff,
  schiebtBergab,
  waehleGriff,
} from "./heranfahrt.ts";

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
  /** so, wie er bremst, reicht es nicht */
  eilt?: boolean;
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
const REISE_KMH = 35;
/** Schneller als so viel von einer Grenze braucht der Zug in ihr kein Gas. */
const HOECHSTENS_ANTEIL = 0.6;
/** So lange soll ein Zug unter Dampf wenigstens fahren, ehe wieder gebremst wird. */
const GAS_LOHNT_S = 40;
const HERAN_M = 400;
/** So weit voraus muss nur bremsen, wen die Strecke schiebt. */
const BERGAB_M = 2000;
/** So weit setzt man lieber zurück, als zum nächsten Halt zu fahren. */
const ZURUECK_M = 1000;
const GANZ_AM_BAHNSTEIG = "Der ganze Zug soll am Bahnsteig stehen.";
const FAEHRT_WEITER = "verpasst weiter";
const SCHLUPF = "schlupf";
/** So wenig Gas bringt auch auf Eis kein Rad zum Schleudern. */
const SANFT_PROZENT = 10;
const WARTET = "signal warten";
const FAHRT_FREI = "signal frei";
/** Erst so weit unter der Grenze hört die Warnung vor ihr auf. */
const RUHE_UNTER_KMH = 1;
/** Wer hier zu spät bremst, entgleist: Dafür ist mehr Zeit zum Lesen eingerechnet. */
const GRENZE_LIEST_S = 10;

/** Grob genug, dass der Zettel nicht flimmert. */
function rundeWeg(meter: number): number {
  if (meter >= 100) return Math.floor(meter / 50) * 50;
  return [50, 20].find((stufe) => meter >= stufe) ?? 10;
}

function rateAnfang({ modus, ort }: Fahrtlage, geschaeft: Geschaeft | null): Rat | null {
  if (!ort) return null;
  if (modus === "bahnhof") {
    const anzahl = geschaeft?.teilmenge ? `, gibst als Anzahl ${geschaeft.teilmenge} ein` : "";
    const ware = geschaeft && `[data-ware="${geschaeft.gut}"]`;
    return {
      id: "kaufen",
      ziel: ware ? `${ware} .mengenwahl, ${ware}, ${teil("kaufen")}` : teil("kaufen"),
      titel: geschaeft ? `Kauf ${geschaeft.gut}` : "Kauf eine Ware",
      text: `Unter „Güter kaufen“ wählst du ${geschaeft?.gut ?? "eine Ware"}${anzahl} und tippst auf die rote Taste. Den passenden Wagen hängt der Bahnhof selbst an.`,
    };
  }
  const wohin = geschaeft
    ? `In ${geschaeft.haltName}, ${String(geschaeft.km).replace(".", ",")} km von hier, fehlt ${geschaeft.gut}. ${geschaeft.teilmenge ? mengeText(geschaeft.gut, geschaeft.teilmenge) : "Ein Wagen voll"} bringt dir dort etwa ${euroText(geschaeft.gewinnEuro).replace(",00", "")} Gewinn.`
    : "Was es hier billig gibt, fehlt anderswo. Damit verdienst du dein erstes Geld.";
  return {
    id: "willkommen",
    ziel: weg("bahnhof"),
    titel: `Willkommen in ${ort}`,
    text: `${wohin} Tipp auf „Fahrt“ und geh in den Bahnhof.`,
  };
}

function rateAbfahrt(lage: Fahrtlage, geschaeft: Geschaeft | null): Rat | null {
  const { modus, motorAn, heiztAn, steigenEin, bremseProzent, gasProzent, ware, halt, vonHier, ohneZielwahl } = lage;
  const geplant = geschaeft?.gut === ware ? geschaeft : null;
  if (!halt || (geplant && !geplant.anDerStrecke && ohneZielwahl)) {
    const wohin = geplant
      ? `In ${geplant.haltName} fehlt es. ${modus === "fahrt" ? "Tipp auf „Fahrt“ und geh" : "Geh"} auf die Karte und wähl ${geplant.haltName} als Ziel.`
      : "An deiner Strecke nimmt es keiner. Auf der Karte wählst du ein neues Ziel: Goldene Punkte nehmen deine Ladung.";
    const zurueck = vonHier && !geplant ? " Oder du gibst es im Bahnhof zum Kaufpreis zurück." : "";
    return {
      id: "ziel",
      ziel: modus === "ziel" ? undefined : weg("ziel"),
      titel: `Wohin mit ${ware}?`,
      text: wohin + zurueck,
    };
  }
  if (modus !== "fahrt") {
    return {
      id: "los",
      ziel: weg("fahrt"),
      titel: `Geladen: ${ware}`,
      text: "Tipp auf „Fahrt“: Es geht zurück in den Führerstand.",
    };
  }
  if (heiztAn || steigenEin) return null;
  if (!motorAn) {
    return {
      id: "motor",
      ziel: teil("motor"),
      titel: "Die Lok anheizen",
      text: "Tipp auf „Zug an“, dann macht sie Dampf.",
    };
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

interface Haltestelle extends Halteziel {
  id: string;
  richtung: 1 | -1;
  titel: string;
  /** was dort zu beachten ist, je nachdem, ob der Zug schon auf dem Weg dorthin ist */
  faehrt: string;
  stehtDavor: string;
}

const vorigerGriff = ({ id }: Haltestelle, bisher: Rat | null) =>
  bisher?.id.startsWith(id) ? bisher.griff : undefined;

/** Am Halt oder so schnell, dass dafür jetzt gebremst werden muss */
const istNah = (lage: Fahrtlage, stelle: Haltestelle, bisher: Rat | null) =>
  stelle.besteM <= HERAN_M || waehleGriff(stelle, lage, vorigerGriff(stelle, bisher)) === "bremsen";

function rateHeran(lage: Fahrtlage, stelle: Haltestelle, bisher: Rat | null): Rat {
  const { id, richtung, titel, faehrt, stehtDavor, besteM, bisM } = stelle;
  const { kmh, rolltZurueck, fahrtrichtung, bremseProzent } = lage;
  const entferntSich = kmh >= FAEHRT_KMH && rolltZurueck !== (richtung === -1);
  const griff = entferntSich ? "bremsen" : waehleGriff(stelle, lage, vorigerGriff(stelle, bisher));
  if (griff !== "bremsen" && fahrtrichtung !== richtung) return rateUmsteuern(lage, richtung, titel, stehtDavor);
  const hebel = teil(griff === "bremsen" || bremseProzent > 0 ? "bremse" : "gas");
  const eilt = !entferntSich && haltewegM(lage.rechneAussicht(0)) > (bisher?.eilt ? besteM : bisM);
  const text = `${nenneGriff(griff, lage, stelle, eilt)} ${griff === "anfahren" ? stehtDavor : faehrt}`;
  return { ...fahrrat(`${id} ${griff}`, hebel, titel, text), griff, eilt };
}

/** Wer an einem roten Signal vorbeifährt, zahlt mehr Strafe, als manche Ladung einbringt. */
function rateAmSignal(lage: Fahrtlage, signalM: number, bisher: Rat | null): Rat | null {
  if (lage.kmh < FAEHRT_KMH && signalM <= SIGNAL_WARTEBEREICH_M) {
    return fahrrat(
      WARTET,
      teil("vorschau"),
      "Warten am Signal",
      "Bleib stehen, bis das Signal Fahrt zeigt. Das dauert höchstens eine Minute.",
    );
  }
  const stelle: Haltestelle = {
    vonM: signalM - SIGNAL_WARTEBEREICH_M,
    besteM: signalM - SIGNAL_WARTEBEREICH_M / 5,
    bisM: signalM,
    id: "signal",
    richtung: 1,
    titel: "Signal auf Halt",
    faehrt: `Es steht in ${rundeWeg(signalM)} m. Vorbeifahren kostet Strafe.`,
    stehtDavor: `Fahrt gibt es erst, wenn du höchstens ${SIGNAL_WARTEBEREICH_M} m davor stehst.`,
  };
  return istNah(lage, stelle, bisher) ? rateHeran(lage, stelle, bisher) : null;
}

function amBahnsteig({ haltM, endeM }: Absatzhalt, richtung: 1 | -1): Halteziel {
  const spielM = endeM - haltM;
  const mitteM = richtung * haltM;
  return { vonM: mitteM - spielM, besteM: mitteM + (2 * spielM) / 3, bisM: mitteM + spielM };
}

/** Ob der Zug nah genug hinter dem verpassten Halt zum Stehen kommt; sonst fährt er bis zum nächsten. */
function kehrtUm({ kmh, rolltZurueck, halt, rechneAussicht }: Fahrtlage, verpasst: Absatzhalt, bisher: Rat | null) {
  if (!halt || kmh < FAEHRT_KMH || rolltZurueck) return !halt || -verpasst.endeM <= ZURUECK_M;
  return bisher?.id !== FAEHRT_WEITER && haltewegM(rechneAussicht(LIEST_S)) - verpasst.endeM <= ZURUECK_M;
}

function rateZurueck(lage: Fahrtlage, verpasst: Absatzhalt, bisher: Rat | null): Rat {
  const { kmh, rolltZurueck } = lage;
  const titel = `${verpasst.name} verpasst`;
  if (kmh >= FAEHRT_KMH && !rolltZurueck) {
    const text = `${nenneBremsen(lage, false)}, bis der Zug steht. Dann fährst du rückwärts an den Bahnsteig.`;
    return fahrrat("verpasst", teil("bremse"), titel, text);
  }
  const stelle: Haltestelle = {
    ...amBahnsteig(verpasst, -1),
    id: "zurück",
    richtung: -1,
    titel,
    faehrt: GANZ_AM_BAHNSTEIG,
    stehtDavor: `Der Bahnsteig liegt ${Math.max(1, Math.round(-verpasst.endeM))} m hinter dir.`,
  };
  return rateHeran(lage, stelle, bisher);
}

const nenneGrenze = ({ was, kmh }: Tempogrenze) => `langsam ${was} ${kmh}`;

/** Die erste Stelle bis `bisM`, in die der Zug zu schnell hineinliefe, wenn der Spieler jetzt erst zu lesen anfinge. */
function findeGrenze(lage: Fahrtlage, bisM: number, bisher: Rat | null): Tempogrenze | undefined {
  const aussicht = lage.rechneAussicht(GRENZE_LIEST_S);
  return lage.grenzen.find((grenze) => {
    if (grenze.distanzM >= bisM) return false;
    const zuSchnell = hoechstesTempoAb(aussicht, grenze.distanzM) > grenze.kmh;
    // Wer schon dafür bremst, bremst zu Ende.
    return zuSchnell || (bisher?.id === nenneGrenze(grenze) && lage.kmh > grenze.kmh - RUHE_UNTER_KMH);
  });
}

function rateLangsam(lage: Fahrtlage, grenze: Tempogrenze, bisher: Rat | null): Rat {
  const { kmh, gasProzent, rechneAussicht } = lage;
  const titel = `Höchstens ${grenze.kmh} km/h`;
  const wo = `${grenze.was} ${grenze.distanzM > 0 ? `in ${rundeWeg(grenze.distanzM)} m` : "hier"}.`;
  if (kmh <= grenze.kmh - RUHE_UNTER_KMH && gasProzent > 0) {
    return fahrrat(`${nenneGrenze(grenze)} bald`, teil("gas"), titel, `${wo} Nimm das Gas weg.`);
  }
  const eilt = hoechstesTempoAb(rechneAussicht(0), grenze.distanzM) > grenze.kmh - (bisher?.eilt ? RUHE_UNTER_KMH : 0);
  const text = `${wo} ${nenneBremsen(lage, eilt)}, sonst entgleist der Zug.`;
  return { ...fahrrat(nenneGrenze(grenze), teil("bremse"), titel, text), eilt };
}

/** So schnell soll der Zug hier und auf dem nächsten Stück werden. */
function rechneReiseKmh({ grenzen, kmh }: Fahrtlage): number {
  const bald = grenzen.filter(({ distanzM }) => distanzM <= (GAS_LOHNT_S * kmh) / 3.6);
  return Math.min(REISE_KMH, ...bald.map((grenze) => grenze.kmh * HOECHSTENS_ANTEIL));
}

/** Nennt die Hebel, die den Zug noch halten; null, wenn keiner mehr. */
function rateAnfahren(lage: Fahrtlage, titel: string, warum: string, gib = "gib wieder Gas"): Rat | null {
  const { gasProzent, bremseProzent } = lage;
  const griffe = [bremseProzent > 0 && "lös die Bremse", gasProzent === 0 && gib].filter(Boolean);
  if (griffe.length === 0) return null;
  const text = griffe.join(" und ");
  return fahrrat(
    "weiter",
    teil(bremseProzent > 0 ? "bremse" : "gas"),
    titel,
    `${warum} ${text[0].toUpperCase()}${text.slice(1)}.`,
  );
}

/** Was der Rat von eben verlangte, ist getan: Jetzt geht es weiter. */
function rateWeiter(lage: Fahrtlage, name: string, haltM: number, bisher: Rat | null): Rat | null {
  const { kmh, gasProzent, bremseProzent, fahrtrichtung, rechneAussicht } = lage;
  // Wer ohne Rat bremst, weiß warum.
  const riet = bisher?.griff !== undefined || /^(langsam|weiter)/.test(bisher?.id ?? "");
  const bremstNoch = bremseProzent > 0 && (kmh < SCHLEICHT_KMH || riet);
  const lohnt = haltewegM(rechneAussicht(GAS_LOHNT_S, true)) < haltM;
  const brauchtGas = gasProzent === 0 && kmh < rechneReiseKmh(lage) && !schiebtBergab(lage) && lohnt;
  const titel = "Weiter geht es";
  if (brauchtGas) {
    if (fahrtrichtung === -1) return rateUmsteuern(lage, 1, titel, `${name} liegt vor dir.`);
    return rateAnfahren(lage, titel, `Bis ${name} ist es noch ein Stück.`);
  }
  if (!bremstNoch) return null;
  const danach = rechneReiseKmh(lage) < REISE_KMH ? " Gas gibst du erst hinter der langsamen Stelle." : "";
  return fahrrat("weiter rollen", teil("bremse"), titel, `Lös die Bremse und lass den Zug rollen.${danach}`);
}

function rateUnterwegs(lage: Fahrtlage, bisher: Rat | null): Rat | null {
  const { modus, halt, verpasst, ware, rotesSignalM } = lage;
  if (modus !== "fahrt") return null;
  if (verpasst && kehrtUm(lage, verpasst, bisher)) return rateZurueck(lage, verpasst, bisher);
  if (!halt) return null;
  // Wer zurücksetzt, ist noch nicht da, sobald die Spitze den Bahnsteig erreicht.
  if (lage.rolltZurueck && amBahnsteig(halt, -1).bisM >= 0) return rateZurueck(lage, halt, bisher);
  const { name, haltM, endeM } = halt;
  // Was auf der Strecke zuerst kommt, kommt auch hier zuerst.
  const signalM = rotesSignalM !== null && rotesSignalM < haltM ? rotesSignalM : null;
  const grenze = findeGrenze(lage, signalM ?? haltM, bisher);
  if (grenze) return rateLangsam(lage, grenze, bisher);
  const amSignal = signalM === null ? null : rateAmSignal(lage, signalM, bisher);
  if (amSignal) return amSignal;
  if (lage.kmh < FAEHRT_KMH && signalM === null && (bisher?.id === WARTET || bisher?.id === FAHRT_FREI)) {
    const rat = rateAnfahren(
      lage,
      "Fahrt frei",
      "Das Signal zeigt Fahrt.",
      haltM > HERAN_M ? undefined : "gib etwas Gas",
    );
    if (rat) return { ...rat, id: FAHRT_FREI };
  }
  const ziel = amBahnsteig(halt, 1);
  const stelle: Haltestelle = {
    ...ziel,
    id: "halt",
    richtung: 1,
    titel: endeM > BERGAB_M ? `Bis ${name} geht es bergab` : `Gleich kommt ${name}`,
    faehrt:
      ziel.vonM > 0
        ? `Bis zum Bahnsteig sind es ${rundeWeg(ziel.vonM)} m.`
        : `Der Bahnsteig endet in ${rundeWeg(endeM)} m.`,
    stehtDavor: GANZ_AM_BAHNSTEIG,
  };
  if (istNah(lage, stelle, bisher)) return rateHeran(lage, stelle, bisher);
  const weiter = rateWeiter(lage, name, signalM ?? haltM, bisher);
  if (weiter) return weiter;
  if (verpasst && -verpasst.endeM <= ZURUECK_M) {
    const text = `Auch ${name} nimmt ${ware}: Fahr weiter bis dorthin.`;
    return { ...fahrrat(FAEHRT_WEITER, teil("vorschau"), `${verpasst.name} verpasst`, text), dauerS: 14 };
  }
  const text = `Behalte bis ${name} diese Liste im Auge: Wird eine Zeile rot, bist du zu schnell.`;
  return { ...fahrrat("unterwegs", teil("vorschau"), "Was vor dir liegt", text), dauerS: 14 };
}

/** Auf glatter Schiene kommt ein Zug unter vollem Dampf nie vom Fleck. */
function rateBeiSchlupf({ modus, schleudert, kmh, gasProzent }: Fahrtlage, bisher: Rat | null): Rat | null {
  if (modus !== "fahrt" || kmh > SCHLEICHT_KMH || gasProzent <= SANFT_PROZENT) return null;
  if (!schleudert && bisher?.id !== SCHLUPF) return null;
  const text = "Die Schiene ist glatt. Nimm Gas weg, bis die Räder greifen. Rollt der Zug erst, gibst du wieder mehr.";
  return fahrrat(SCHLUPF, teil("gas"), "Die Räder drehen durch", text);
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
  const beiSchlupf = rateBeiSchlupf(lage, bisher);
  if (beiSchlupf) return beiSchlupf;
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
        text: `${lage.geborgen ? "Das Bergen war teuer, aber du bist da" : "Gut gefahren"}. Hier wartet man auf deine Ware: Tipp auf „Fahrt“ und geh in den Bahnhof.`,
      };
    }
    return {
      id: "verkaufen",
      ziel: teil("verkaufen"),
      titel: `Verkauf ${ware}`,
      text: "Unter „Güter verkaufen“ verkaufst du alles.",
    };
  }
  return ort ? rateAbfahrt(lage, geschaeft) : rateUnterwegs(lage, bisher);
}
