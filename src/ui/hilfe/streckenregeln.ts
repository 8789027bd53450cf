// Was die Führung auf der Strecke rät, wenn der Spieler die Hebel hat. Was zuerst kommt, kommt auch hier zuerst.
import { griffigesGas } from "../../lauf/antrieb/anzug.ts";
import { haltewegM, hoechstesTempoAb } from "../../lauf/bremse/bremsaussicht.ts";
import { SIGNAL_WARTEBEREICH_M } from "../../zug/strecke/signale.ts";
import type { Zielhalt } from "./ankunft.ts";
import { kommtAn, type Regel } from "./bahnhofsregeln.ts";
import type { Fahrtlage, Tempogrenze } from "./fahrtlage.ts";
import { BERG_GAS, istGlatt, nenneGas, rateGas, SCHLEICHT_KMH } from "./gasrat.ts";
import {
  FAEHRT_KMH,
  type Halteziel,
  LIEST_S,
  nenneBremsen,
  nenneGriff,
  SCHRITT_KMH,
  schiebtBergab,
  waehleGriff,
} from "./heranfahrt.ts";
import { fahrrat, gross, type Rat, type Regelname, teil } from "./rat.ts";

const UMSTEUERTASTE = {
  1: `${teil("gas")} [data-seite="links"] button, ${teil("gas")}`,
  "-1": `${teil("gas")} [data-seite="rechts"] button, ${teil("gas")}`,
};

export const REISE_KMH = 35;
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
const AN_DER_TAFEL = "An der Baustelle";
export const STEHT_RICHTIG = "Der Zug ist am Bahnsteig.";
/** Ist er schneller, holt der Zug den Rest von selbst auf. */
const GAS_LANGSAM_ANTEIL = 0.7;
/** Erst so weit unter der Grenze hört die Warnung vor ihr auf. */
const RUHE_UNTER_KMH = 1;
/** Wer hier zu spät bremst, entgleist: Dafür ist mehr Zeit zum Lesen eingerechnet. */
const GRENZE_LIEST_S = 10;

/** Grob genug, dass der Zettel nicht flimmert. */
export function rundeWeg(meter: number): number {
  if (meter >= 100) return Math.floor(meter / 50) * 50;
  return [50, 20].find((stufe) => meter >= stufe) ?? 10;
}

/** Wer Gas gäbe, führe in die falsche Richtung: Erst wird umgesteuert. */
function rateUmsteuern({ gasProzent }: Fahrtlage, richtung: 1 | -1, titel: string, warum: string): Rat {
  const taste = richtung === 1 ? "vorwärts" : "rückwärts";
  const text = `${warum} ${gasProzent > 0 ? "Nimm das Gas weg und tipp" : "Tipp"} neben dem Gas auf „${taste}“.`;
  return { ...fahrrat("umsteuern", "gas", titel, text, taste), ziel: UMSTEUERTASTE[richtung] };
}

interface Haltestelle extends Halteziel {
  regel: Regelname;
  richtung: 1 | -1;
  titel: string;
  /** was dort zu beachten ist, je nachdem, ob der Zug schon auf dem Weg dorthin ist */
  faehrt: string;
  stehtDavor: string;
}

const griffFuer = (lage: Fahrtlage, stelle: Haltestelle, bisher: Rat | null) =>
  stelle.regel !== "signal" && lage.haltDraengt
    ? "bremsen"
    : waehleGriff(stelle, stelle.richtung, lage, bisher?.regel === stelle.regel ? bisher.griff : undefined);

/** Am Halt oder so schnell, dass dafür jetzt gebremst werden muss */
const istNah = (lage: Fahrtlage, stelle: Haltestelle, bisher: Rat | null) =>
  stelle.besteM <= HERAN_M || griffFuer(lage, stelle, bisher) === "bremsen";

function rateHeran(lage: Fahrtlage, stelle: Haltestelle, bisher: Rat | null): Rat {
  const { regel, richtung, titel, faehrt, stehtDavor, besteM, bisM } = stelle;
  const { kmh, rolltZurueck, fahrtrichtung, bremseProzent } = lage;
  const entferntSich = kmh >= FAEHRT_KMH && rolltZurueck !== (richtung === -1);
  const griff = entferntSich ? "bremsen" : griffFuer(lage, stelle, bisher);
  if (griff !== "bremsen" && fahrtrichtung !== richtung) return rateUmsteuern(lage, richtung, titel, stehtDavor);
  if (griff === "anfahren" && kmh < SCHRITT_KMH) {
    const gas = rateGas(lage, bisher, titel);
    if (gas) return gas;
  }
  const eilt = !entferntSich && haltewegM(lage.rechneAussicht(0)) > (bisher?.eilt ? besteM : bisM);
  const stehtNoch = griff === "anfahren" || (griff === "rollen" && kmh < FAEHRT_KMH);
  const text = `${nenneGriff(griff, lage, stelle, eilt, griffigesGas(lage))} ${stehtNoch ? stehtDavor : faehrt}`;
  const hebel = griff === "bremsen" || bremseProzent > 0 ? "bremse" : "gas";
  return { ...fahrrat(regel, hebel, titel, text), griff, eilt };
}

export const gasPasstNicht: Regel = (lage, bisher) => {
  if (lage.fahrtrichtung === -1) {
    return lage.gasProzent > 0 ? rateUmsteuern(lage, 1, "Nach vorn", "Die Lok zieht rückwärts.") : undefined;
  }
  return lage.kmh < GAS_LANGSAM_ANTEIL * rechneReiseKmh(lage) ? rateGas(lage, bisher) : undefined;
};

// --- Der Zug steht im Bahnhof

/** Was hier ankommt, ist abgegeben; jetzt fährt er ab. */
const faehrtAb = (lage: Fahrtlage) => lage.ort !== "" && lage.kmh < FAEHRT_KMH && !kommtAn(lage);

export const bremseLoesen: Regel = (lage) => {
  const { bremseProzent, gasProzent, rollt } = lage;
  if (!faehrtAb(lage) || bremseProzent === 0) return undefined;
  if (rollt === -1 && gasProzent === 0) {
    const gas = Math.min(BERG_GAS, griffigesGas(lage));
    const text = `Hier geht es bergauf. Schieb das Gas auf ${gas} %, dann lös die Bremse.`;
    return fahrrat("gas", "gas", "Erst Gas geben", text, "Berg");
  }
  return fahrrat("bremse", "bremse", "Bremse lösen", "Zieh den roten Hebel ganz nach unten.");
};

export const vorwaerts: Regel = (lage) =>
  faehrtAb(lage) && lage.halt && lage.halt.haltM > 0 && lage.fahrtrichtung === -1
    ? rateUmsteuern(lage, 1, "Nach vorn", `${lage.halt.name} liegt vor dir.`)
    : undefined;

export const gasGeben: Regel = (lage) => {
  if (!faehrtAb(lage) || lage.gasProzent > 0) return undefined;
  const text = istGlatt(lage)
    ? `Die Schiene ist glatt. Schieb den goldenen Hebel nur auf ${griffigesGas(lage)} %, und der Zug rollt an.`
    : "Schieb den goldenen Hebel langsam nach oben, und der Zug rollt an.";
  return fahrrat("gas", "gas", "Gas geben", text);
};

// --- Verpasst und zurückgerollt

/** Gebremst wird auf das hintere Ende zu; ein langer Zug fährt nicht weiter über den Bahnsteig hinaus als nötig. */
export function amBahnsteig({ vonM, bisM, endeM }: Zielhalt, richtung: 1 | -1): Halteziel {
  const restM = (bisM - vonM) / 6;
  return richtung === 1
    ? { vonM, besteM: Math.min(bisM - restM, endeM), bisM }
    : { vonM: -bisM, besteM: -vonM - restM, bisM: -vonM };
}

/** Der verpasste Halt, wenn der Zug dorthin zurückkommt und der nächste weiter weg ist. */
export const haltDahinter = ({ halt, verpasst, kommtZurueck }: Fahrtlage) =>
  verpasst && (!halt || (kommtZurueck && halt.vonM > -verpasst.bisM)) ? verpasst : null;

/** Ob der Zug nah genug hinter dem verpassten Halt zum Stehen kommt; sonst fährt er bis zum nächsten. */
function kehrtUm({ kmh, rolltZurueck, halt, rechneAussicht }: Fahrtlage, verpasst: Zielhalt, bisher: Rat | null) {
  if (!halt || kmh < FAEHRT_KMH || rolltZurueck) return !halt || -verpasst.bisM <= ZURUECK_M;
  return bisher?.regel !== "weiter" && haltewegM(rechneAussicht(LIEST_S)) - verpasst.bisM <= ZURUECK_M;
}

/** Vom Baugleis fährt er rückwärts zurück, ohne etwas verpasst zu haben. */
export const nenneVerpasst = ({ baugleis }: Fahrtlage, { name }: Zielhalt) =>
  baugleis ? `Zurück nach ${name}` : `${name} verpasst`;

function rateZurueck(lage: Fahrtlage, halt: Zielhalt, bisher: Rat | null): Rat {
  const { kmh, rolltZurueck } = lage;
  const ziel = amBahnsteig(halt, -1);
  const istDa = ziel.vonM <= 0;
  const titel = istDa ? `Halt in ${halt.name}` : nenneVerpasst(lage, halt);
  if (kmh >= FAEHRT_KMH && !rolltZurueck) {
    const text = `${nenneBremsen(lage, false)}, bis der Zug steht. Dann fährst du rückwärts an den Bahnsteig.`;
    return fahrrat("verpasst", "bremse", titel, text);
  }
  const stelle: Haltestelle = {
    ...ziel,
    regel: "zuruecksetzen",
    richtung: -1,
    titel,
    faehrt: istDa ? STEHT_RICHTIG : GANZ_AM_BAHNSTEIG,
    stehtDavor: `Der Bahnsteig liegt ${Math.max(1, Math.round(ziel.vonM))} m hinter dir.`,
  };
  return rateHeran(lage, stelle, bisher);
}

export const zurueckZumHalt: Regel = (lage, bisher) => {
  const { halt, rolltZurueck, fahrtrichtung } = lage;
  // Wer zurücksetzt, ist noch nicht da, sobald die Spitze den Bahnsteig erreicht; der vorige Halt zählt dann nicht mehr.
  if (halt && rolltZurueck && fahrtrichtung === -1 && halt.vonM <= 0) return rateZurueck(lage, halt, bisher);
  const verpasst = haltDahinter(lage);
  return verpasst && kehrtUm(lage, verpasst, bisher) ? rateZurueck(lage, verpasst, bisher) : undefined;
};

/** Am Hang läuft der Zug zurück, ehe die Lok zieht; oder sie ist noch umgesteuert und fährt vom nächsten Halt weg. */
export const rolltZurueck: Regel = (lage) => {
  const { rolltZurueck, fahrtrichtung, bremseProzent, halt } = lage;
  if (!rolltZurueck) return undefined;
  if (fahrtrichtung === -1) {
    if (!halt) return undefined;
    const text = `${nenneBremsen(lage, true)}, bis der Zug steht. ${halt.name} liegt vor dir.`;
    return fahrrat("zurueckgerollt", "bremse", "Nach vorn", text, "umgesteuert");
  }
  const text = `${bremseProzent > 0 ? "Brems weiter" : "Brems"}, bis er steht. Dann gibst du erst Gas und löst danach die Bremse.`;
  return fahrrat("zurueckgerollt", "bremse", "Der Zug rollt zurück", text);
};

// --- Langsame Stellen

/** Die erste Stelle bis `bisM`, in die der Zug zu schnell hineinliefe, wenn der Spieler jetzt erst zu lesen anfinge. */
function findeGrenze(lage: Fahrtlage, bisM: number, bisher: Rat | null): Tempogrenze | undefined {
  const aussicht = lage.rechneAussicht(GRENZE_LIEST_S);
  return lage.grenzen.find((grenze) => {
    if (grenze.distanzM >= bisM) return false;
    const zuSchnell = hoechstesTempoAb(aussicht, grenze.distanzM) > grenze.kmh;
    // Wer schon dafür bremst, bremst zu Ende.
    const bremstDafuer = bisher?.regel === "langsam" && bisher.stelle === grenze.was;
    return zuSchnell || (bremstDafuer && lage.kmh > grenze.kmh - RUHE_UNTER_KMH);
  });
}

function rateLangsam(lage: Fahrtlage, grenze: Tempogrenze, bisher: Rat | null): Rat {
  const { kmh, gasProzent, rechneAussicht } = lage;
  const titel = `Höchstens ${grenze.kmh} km/h`;
  const wo = `${grenze.was} ${grenze.distanzM > 0 ? `in ${rundeWeg(grenze.distanzM)} m` : "hier"}.`;
  if (kmh <= grenze.kmh - RUHE_UNTER_KMH && gasProzent > 0) {
    return fahrrat("langsam", "gas", titel, `${wo} Nimm das Gas weg.`, grenze.was);
  }
  const eilt = hoechstesTempoAb(rechneAussicht(0), grenze.distanzM) > grenze.kmh - (bisher?.eilt ? RUHE_UNTER_KMH : 0);
  const text = `${wo} ${nenneBremsen(lage, eilt)}, sonst entgleist der Zug.`;
  return { ...fahrrat("langsam", "bremse", titel, text, grenze.was), eilt };
}

/** Nur was vor dem nächsten Halt kommt, zählt schon. */
export const signalVorHalt = ({ rotesSignalM, halt }: Fahrtlage) =>
  rotesSignalM !== null && rotesSignalM < (halt?.haltM ?? Number.POSITIVE_INFINITY) ? rotesSignalM : null;

const bisZumHalt = (lage: Fahrtlage) => signalVorHalt(lage) ?? lage.halt?.haltM ?? Number.POSITIVE_INFINITY;

export const langsameStelle: Regel = (lage, bisher) => {
  const grenze = findeGrenze(lage, bisZumHalt(lage), bisher);
  return grenze && rateLangsam(lage, grenze, bisher);
};

// --- Signale

/** Wer an einem roten Signal vorbeifährt, zahlt mehr Strafe, als manche Ladung einbringt. */
export const rotesSignal: Regel = (lage, bisher) => {
  const signalM = signalVorHalt(lage);
  if (signalM === null) return undefined;
  if (lage.kmh < FAEHRT_KMH && signalM <= SIGNAL_WARTEBEREICH_M) {
    const text = "Bleib stehen, bis das Signal Fahrt zeigt. Das dauert höchstens eine Minute.";
    return fahrrat("signal", "vorschau", "Warten am Signal", text, "warten");
  }
  const stelle: Haltestelle = {
    vonM: signalM - SIGNAL_WARTEBEREICH_M,
    besteM: signalM - SIGNAL_WARTEBEREICH_M / 5,
    bisM: signalM,
    regel: "signal",
    richtung: 1,
    titel: "Signal auf Halt",
    faehrt: `Es steht in ${rundeWeg(signalM)} m. Vorbeifahren kostet Strafe.`,
    stehtDavor: `Fahrt gibt es erst, wenn du höchstens ${SIGNAL_WARTEBEREICH_M} m davor stehst.`,
  };
  return istNah(lage, stelle, bisher) ? rateHeran(lage, stelle, bisher) : undefined;
};

// --- Der nächste Halt

/** Ein Zug, der länger ist als der Bahnsteig, fährt hinein, bis die Lok an dessen Ende steht. */
const nenneWeg = ({ vonM, bisM, endeM }: Zielhalt) =>
  `Bis ${bisM > endeM ? "ans Ende des Bahnsteigs" : "zum Bahnsteig"} sind es ${rundeWeg(vonM)} m.`;

const nenneEnde = ({ endeM, wendet }: Zielhalt) =>
  endeM > 0 ? `${wendet ? "Das Gleis" : "Der Bahnsteig"} endet in ${rundeWeg(endeM)} m.` : STEHT_RICHTIG;

/** Wo das Gleis an einer Baustelle endet, wird geladen; dann geht es rückwärts zurück. */
export const anDerTafel: Regel = (lage) => {
  const { baugleis, halt, kmh, sollKmh } = lage;
  if (!baugleis || !halt?.tafel || halt.vonM > 0 || kmh >= FAEHRT_KMH) return undefined;
  const zurueck = baugleis.offen
    ? `Oben unter „Baustelle ›“ lädst du ab und auf, dann geht es zurück nach ${baugleis.ab}:`
    : `Hier endet das Gleis, es geht nur zurück nach ${baugleis.ab}:`;
  if (sollKmh === null) return rateUmsteuern(lage, -1, AN_DER_TAFEL, zurueck);
  return fahrrat(
    "handrad",
    "handrad",
    AN_DER_TAFEL,
    `${zurueck} Dreh das Handrad nach links auf 20 km/h rückwärts.`,
    "tafel",
  );
};

const rateZurTafel = (lage: Fahrtlage, halt: Zielhalt, bisher: Rat | null): Rat | undefined => {
  const stelle: Haltestelle = {
    ...amBahnsteig(halt, 1),
    regel: "halt",
    richtung: 1,
    titel:
      halt.vonM <= 0
        ? AN_DER_TAFEL
        : halt.vonM > BERGAB_M
          ? "Bis zur Baustelle geht es bergab"
          : "Gleich kommt die Baustelle",
    faehrt: `Das Gleis endet in ${rundeWeg(halt.bisM)} m.`,
    stehtDavor: "Halt kurz vor der Tafel.",
  };
  return istNah(lage, stelle, bisher) ? rateHeran(lage, stelle, bisher) : undefined;
};

export const heranfahren: Regel = (lage, bisher) => {
  if (!lage.halt) return undefined;
  if (lage.halt.tafel) return rateZurTafel(lage, lage.halt, bisher);
  const { name, endeM, wendet } = lage.halt;
  const ziel = amBahnsteig(lage.halt, 1);
  const istDa = ziel.vonM <= 0;
  const stelle: Haltestelle = {
    ...ziel,
    regel: "halt",
    richtung: 1,
    titel: istDa ? `Halt in ${name}` : endeM > BERGAB_M ? `Bis ${name} geht es bergab` : `Gleich kommt ${name}`,
    faehrt: istDa ? nenneEnde(lage.halt) : `${nenneWeg(lage.halt)}${wendet ? " Dort wendet der Zug." : ""}`,
    stehtDavor: GANZ_AM_BAHNSTEIG,
  };
  return istNah(lage, stelle, bisher) ? rateHeran(lage, stelle, bisher) : undefined;
};

// --- Freie Strecke

/** So schnell soll der Zug hier und auf dem nächsten Stück werden. */
function rechneReiseKmh({ grenzen, kmh }: Fahrtlage): number {
  const bald = grenzen.filter(({ distanzM }) => distanzM <= (GAS_LOHNT_S * kmh) / 3.6);
  return Math.min(REISE_KMH, ...bald.map((grenze) => grenze.kmh * HOECHSTENS_ANTEIL));
}

/** Welche Hebel den stehenden Zug noch halten; am Berg zieht die Lok schon, ehe die Bremse los ist. */
function rateAnfahren(lage: Fahrtlage, regel: Regelname, titel: string, warum: string): Rat {
  const { gasProzent, bremseProzent, kmh, rollt, halt } = lage;
  const istFastDa = halt && halt.haltM <= HERAN_M;
  const gas = istFastDa ? nenneGas(lage, "gib etwas Gas", BERG_GAS) : nenneGas(lage, "gib wieder Gas", 100);
  if (gasProzent > 0) return fahrrat(regel, "bremse", titel, `${warum} Lös die Bremse.`);
  if (bremseProzent === 0) return fahrrat(regel, "gas", titel, `${warum} ${gross(gas)}.`);
  if (kmh < FAEHRT_KMH && rollt === -1) {
    return fahrrat(regel, "gas", titel, `${warum} ${gross(gas)}, dann lös die Bremse.`, "Berg");
  }
  return fahrrat(regel, "bremse", titel, `${warum} Lös die Bremse und ${gas}.`);
}

/** Wer am Signal gewartet hat, soll sehen, dass es umgesprungen ist. */
export const fahrtFrei: Regel = (lage, bisher) => {
  const wartete = bisher?.regel === "frei" || (bisher?.regel === "signal" && bisher.stelle === "warten");
  const faehrtAn = lage.gasProzent > 0 && lage.bremseProzent === 0;
  if (!wartete || faehrtAn || lage.kmh >= FAEHRT_KMH) return undefined;
  return rateAnfahren(lage, "frei", "Fahrt frei", "Das Signal zeigt Fahrt.");
};

/** Gas und Bremse sind nicht, wie die freie Strecke sie braucht. */
export const weiterfahren: Regel = (lage, bisher) => {
  const { kmh, gasProzent, bremseProzent, fahrtrichtung, rollt, rechneAussicht, halt } = lage;
  const reiseKmh = rechneReiseKmh(lage);
  // Wer am Berg fast steht, rollt von selbst nur zurück.
  const laeuftVonSelbst = schiebtBergab(lage) && !(kmh < FAEHRT_KMH && rollt === -1);
  const warum = halt ? `Bis ${halt.name} ist es noch ein Stück.` : "Bis zum nächsten Bahnhof ist es noch ein Stück.";
  const titel = "Weiter geht es";
  const lohnt = kmh < FAEHRT_KMH || haltewegM(rechneAussicht(GAS_LOHNT_S, true)) < bisZumHalt(lage);
  if (gasProzent === 0 && kmh < reiseKmh && !laeuftVonSelbst && lohnt) {
    if (fahrtrichtung === -1) return rateUmsteuern(lage, 1, titel, warum);
    return rateAnfahren(lage, "weiter", titel, warum);
  }
  if (bremseProzent === 0) return undefined;
  if (gasProzent > 0) return rateAnfahren(lage, "weiter", titel, warum);
  // Wer ohne Rat bremst, weiß warum.
  const riet = bisher?.griff !== undefined || bisher?.regel === "langsam" || bisher?.regel === "weiter";
  if (kmh >= SCHLEICHT_KMH && !riet) return undefined;
  const danach = reiseKmh < REISE_KMH ? " Gas gibst du erst hinter der langsamen Stelle." : "";
  return fahrrat("weiter", "bremse", titel, `Lös die Bremse und lass den Zug rollen.${danach}`, "rollen");
};

export const unterwegs: Regel = ({ halt, verpasst, kmh }) => {
  if (halt && verpasst && -verpasst.bisM <= ZURUECK_M) {
    const text = `Auch ${halt.name} ist gut: Fahr weiter bis dorthin.`;
    return { ...fahrrat("unterwegs", "vorschau", `${verpasst.name} verpasst`, text, "verpasst"), dauerS: 14 };
  }
  const bis = halt ? `bis ${halt.name} ` : "";
  const text = `Behalte ${bis}diese Liste im Auge: Wird eine Zeile rot, bist du zu schnell.`;
  return { ...fahrrat("unterwegs", "vorschau", "Was vor dir liegt", text), dauerS: kmh < FAEHRT_KMH ? undefined : 14 };
};
