// Sagt in Worten, ob der Zug die Strecke schafft, wie lange er braucht und wo er am langsamsten ist.
import type { Achslastgrenze } from "../../lauf/bewegung/gleislage.ts";
import { type Kartenanker, kmText } from "../../lauf/strecke/streckenorte.ts";
import type { Anfahrlast, Rampenurteil } from "../../lauf/strecke/streckenpruefung.ts";
import type { Streckenhinweis } from "../../lauf/vorschau/streckenwarnungen.ts";
import type { Radbetrieb } from "../../zug/lok/ausruestung.ts";
import { REISENDER_KG } from "../../zug/wagen/personenwagen.ts";
import { KEIN_FAHRDRAHT } from "../aktionsergebnis.ts";
import type { Gangrat } from "./probefahrt/fahrtdauer.ts";
import type { Vorratsbefund } from "./probefahrt/vorrat.ts";

/**
 * Distances come in two units: beiKm is in kilometres, while vonM and bisM are in metres.
 * hoechstensKg is the wagon weight allowed here and gets divided by the weight per wagon later on.
 */
export interface Rampenbefund extends Pick<Rampenurteil, "beiKm" | "hoechstensKg"> {
  rampe: { promille: number; vonM: number; bisM: number };
  karte?: Kartenanker;
}

/**
 * Null and a missing field mean the same to the code here: no such obstacle. Inside kleinsterGang
 * just the three obstacles and kmh are read, so nesting a further gear in it has no effect.
 */
export interface Lastbefund {
  /** die erste Rampe, auf der der Zug stecken bleibt */
  steckt?: Rampenbefund | null;
  /** die steilste, auf der er nach einem Halt nicht mehr anfährt */
  anfahren?: Rampenbefund | null;
  /** er kommt schon am Start nicht weg */
  zuSchwer?: Anfahrlast | null;
  /** dasselbe für eine elektrische Lok im kleinsten Gang, wenn sie in einem schnelleren fährt */
  kleinsterGang?: Lastbefund & { kmh: number };
}

/** Befund auf der schlechtesten Schiene des Tages */
interface Schienenbefund extends Lastbefund {
  /** "nasser Schiene" */
  lage: string;
  /** die Lok hat einen Sandstreuer */
  sand: boolean;
  /**
   * What counts here is fehlt, which withdraws the praise for the bad rail and brings its own
   * warning. The speed of this valley is not used for the slowest place; that one comes from the
   * dry finding.
   */
  tal?: Talbefund | null;
  /**
   * Reported when there is no rollt for the dry rail, since the dry warning covers it already.
   */
  rollt?: Talbefund | null;
}

/**
 * Carries its own jeWagenKg, which replaces the current weight when the limit is worked out. Empty
 * weight, number of wagons and position still come from the Streckenauskunft.
 */
interface Vollbefund extends Lastbefund {
  jeWagenKg: number;
  schlecht?: Lastbefund;
}

export interface Steilstelle {
  promille: number;
  beiKm: number;
}

/** Ein Gefälle, auf dem die Bremsen den Zug zurückhalten */
export interface Talbefund extends Steilstelle {
  /** 0: sie halten ihn bei keinem Tempo */
  kmh: number;
  /** was ihm dann fehlt */
  fehlt?: string;
  /** Sie halten ihn dort nur, solange die Lok unter Dampf steht. */
  nurMitDampf?: true;
}

/**
 * Only bekannt, hinweise and achslast are required; a finding that is absent produces no sentence.
 * The exception is bekannt set to false, which adds a sentence of its own.
 */
export interface Streckenauskunft extends Lastbefund {
  /** Der Spieler kennt jeden Abschnitt; nur dann gibt es `steckt` und `anfahren`. */
  bekannt: boolean;
  /** nur auf unbekannter Strecke: irgendwo ist sie zu steil */
  steil?: boolean;
  /** nur auf unbekannter Strecke: zu steil erst bei schlechter Schiene */
  steilBeiNaesse?: boolean;
  /**
   * Also needed for its lage: without this field there is no rail to compare with and no sentence
   * mentions the weather, steilBeiNaesse included.
   */
  schlecht?: Schienenbefund;
  voll?: Vollbefund;
  /**
   * Weight of one wagon as it runs now. If this or wagen is missing or 0, no limit in wagons can
   * be calculated and the sentence ends after the slope.
   */
  jeWagenKg?: number;
  /**
   * Subtracted from the allowed weight when not even one loaded wagon fits, to find out how much
   * load a single wagon could still carry.
   */
  leerJeWagenKg?: number;
  wagen?: number;
  nurReisende?: boolean;
  /** Spitze des Zugs, wenn er schon auf dieser Strecke fährt */
  spitzeKm?: number;
  /**
   * Used to word the praise, not to judge: whether the train manages the ramp is decided by
   * steckt, anfahren and zuSchwer.
   */
  steilste?: Steilstelle | null;
  fahrzeitS?: number | null;
  /** Im kleinsten Gang käme er viel eher an. */
  gangrat?: Gangrat | null;
  zugKmh?: number;
  hinweise: Streckenhinweis[];
  achslast: Achslastgrenze[];
  /**
   * The meaning of km depends on betrieb: with „zahnrad“ it is the length without a rack,
   * otherwise the length with one.
   */
  rad?: { betrieb: Radbetrieb; km: number } | null;
  /** eine Panne, mit der die Lok weiterfährt */
  schaden?: { name: string; kmh: number; kraft: number } | null;
  /** hier kommt er nicht durch: Schnee, den der Spieler gesehen hat, oder eine Sperre */
  sperre?: Streckenhinweis | null;
  /** einer Elektrolok geht unterwegs der Fahrdraht aus */
  ohneDraht?: boolean;
  /**
   * Has two uses: with fehlt it is a downgrade the brakes cannot hold and takes away the arrival,
   * and with kmh above 0 it joins the slow places.
   */
  tal?: Talbefund | null;
  /** Auf dieser Rampe halten ihn die Bremsen nicht, wenn er warten muss. */
  rollt?: Talbefund | null;
  /** Auch ein voller Vorrat reicht nicht, oder er ist hier nicht aufzufüllen. */
  vorrat?: Vorratsbefund | null;
}

/**
 * Up to this slope the start counts as level and the message leaves the number out, so nobody
 * reads „bei 0 ‰“.
 */
const FLACH_BIS_PROMILLE = 0.5;

/**
 * Lowers just the first letter, so a finished sentence can follow a prefix: „Zu schwer: …“ becomes
 * „Bei nasser Schiene zu schwer: …“.
 */
const klein = (text: string) => text.charAt(0).toLowerCase() + text.slice(1);
/**
 * Compares what the player would read, not the figures behind it. Two ramps of 24.6 and 25.4 ‰ at
 * the same place with the same limit both read 25 ‰ and count as equal.
 */
const gleich = (a: readonly Streckenhinweis[], b: readonly Streckenhinweis[]) =>
  a.length === b.length && a.every(({ text }, i) => text === b[i].text);

export function fahrzeitText(sekunden: number): string {
  const minuten = sekunden / 60;
  if (minuten < 5) return "unter 5 min";
  // Five-minute steps apply below an hour. From 57.5 min this rounds to 60 and falls through, and
  // the ten-minute rounding then gives at least 60 as well, so „0 h“ cannot appear.
  const aufFuenf = Math.round(minuten / 5) * 5;
  if (aufFuenf < 60) return `etwa ${aufFuenf} min`;
  const gerundet = Math.round(minuten / 10) * 10;
  const rest = gerundet % 60;
  return `etwa ${Math.floor(gerundet / 60)} h${rest > 0 ? ` ${rest} min` : ""}`;
}

/**
 * Without spitzeKm the place is given as a route kilometre, at least 1, so km 0.3 reads „bei km
 * 1“. With it the distance ahead is given, and a ramp the head of the train has reached reads
 * „hier“.
 */
function rampeText(promille: number, beiKm: number, spitzeKm?: number): string {
  const steil = `${Math.round(promille)} ‰`;
  if (spitzeKm === undefined) return `${steil} bei km ${Math.max(1, Math.round(beiKm))}`;
  return beiKm <= spitzeKm ? `${steil} hier` : `${steil} in ${kmText((beiKm - spitzeKm) * 1000)} km`;
}

/** Wie viel der Zug höchstens mitnehmen darf, und wie viel, wenn er am Berg anhalten muss. */
function lastGrenze(
  hoechstensKg: number,
  { jeWagenKg = 0, leerJeWagenKg = 0, wagen = 0, nurReisende }: Rampenfrage,
  nachHaltKg = hoechstensKg,
): string {
  // Written as negated comparisons so that NaN ends here too and does not turn up in a sentence.
  if (!(wagen > 0) || !(jeWagenKg > 0)) return "";
  // Whole wagons, rounded down: 75,000 kg at 10,000 kg each make 7. An infinite limit, meaning no
  // finding, gives infinity and leaves through the next line without a text.
  const geht = Math.floor(hoechstensKg / jeWagenKg);
  if (geht >= wagen) return "";
  // Adds the figure after a stop only when it is smaller than the one before it. With 7 and 4 the
  // addition is „, mit Halt am Berg 4“, with 7 and 0 it is „ ohne Halt am Berg“, and with equal
  // values nothing.
  const mitHalt = (ohne: number, mit: number, einheit = "") =>
    mit >= ohne ? "" : mit > 0 ? `, mit Halt am Berg ${mit}${einheit}` : " ohne Halt am Berg";
  if (geht > 0) return ` – höchstens ${geht} Wagen${mitHalt(geht, Math.floor(nachHaltKg / jeWagenKg))}`;
  // Tonnen sind überall Ware; der Wagen wiegt noch dazu.
  const rechneDarin = (kg: number) => Math.floor((kg - leerJeWagenKg) / (nurReisende ? REISENDER_KG : 1000));
  const darin = rechneDarin(hoechstensKg);
  // Negative means the limit lies below the empty weight, so even an empty wagon is too much.
  // Exactly 0 still allows the empty wagon, so the comparison must stay strict.
  if (darin < 0) return " – dort nur ohne Wagen";
  const nachHalt = rechneDarin(nachHaltKg);
  if (nurReisende) {
    const reisende = darin === 0 ? "ohne Reisende" : `mit ${darin === 1 ? "einem" : darin} Reisenden`;
    return ` – höchstens ein Wagen ${reisende}${mitHalt(darin, nachHalt)}`;
  }
  const wagenText = darin > 0 ? `ein Wagen mit ${darin} t Ladung` : "ein leerer Wagen";
  return ` – höchstens ${wagenText}${mitHalt(darin, nachHalt, " t")}`;
}

/**
 * The numbers form a ranking that nenneAbhilfe compares with „less than“, so their order matters:
 * a stop on the hill is less serious than getting stuck.
 */
const HAELT_IHN_AUF = { nichts: 0, nachHalt: 1, immer: 2 };
const wieSehr = ({ steckt, anfahren, zuSchwer }: Lastbefund): number =>
  steckt || zuSchwer ? HAELT_IHN_AUF.immer : anfahren ? HAELT_IHN_AUF.nachHalt : HAELT_IHN_AUF.nichts;

const imGang = (kmh: number) => `im Gang für ${kmh} km/h`;

/** Was ihm hilft: der kleinste Gang, sonst weniger Wagen. */
function nenneAbhilfe(frage: Rampenfrage): string {
  // A smaller gear is recommended in three steps. If it lowers the rank of the obstacle, the gear
  // is the advice. If the rank stays the same, its wagon limit is named, provided there is one and
  // it differs. Otherwise the limit of the current gear stands.
  const { kleinsterGang, jeWagenKg, leerJeWagenKg, wagen, nurReisende } = frage;
  const grenze = nenneLastgrenze(frage);
  if (!kleinsterGang) return grenze;
  const schafft = ` – ${imGang(kleinsterGang.kmh)} `;
  const darin = wieSehr(kleinsterGang);
  if (darin < wieSehr(frage)) {
    if (darin === HAELT_IHN_AUF.nachHalt) return `${schafft}schafft er es ohne Halt am Berg`;
    return schafft + (wieSehr(frage) === HAELT_IHN_AUF.immer ? "schafft er es" : "fährt er wieder an");
  }
  const grenzeDarin = nenneLastgrenze({ ...kleinsterGang, jeWagenKg, leerJeWagenKg, wagen, nurReisende });
  // Swaps the leading dash for the gear phrase and removes „dort“ with it: „ – dort nur ohne
  // Wagen“ becomes „ – im Gang für 50 km/h nur ohne Wagen“. The pattern relies on lastGrenze
  // starting its texts with that dash.
  return grenzeDarin === grenze || !grenzeDarin ? grenze : grenzeDarin.replace(/^ – (dort )?/, schafft);
}

/** Wer die Grenze einhält, soll danach nicht von einer kleineren lesen. */
function nenneLastgrenze(frage: Rampenfrage): string {
  const { zuSchwer, steckt, anfahren } = frage;
  // A missing finding becomes infinity, so it cannot win the minimum. With no finding at all the
  // limit is infinite and lastGrenze returns an empty text.
  const kg = [zuSchwer, steckt, anfahren].map((befund) => befund?.hoechstensKg ?? Number.POSITIVE_INFINITY);
  // The first value is the limit for getting through: start and ramp together, or the restart
  // limit if that is the sole obstacle. The last value also includes the restart. For 145,000,
  // 75,000 and 42,000 kg at 10,000 kg per wagon that is 7 wagons, and 4 with a stop.
  return lastGrenze(zuSchwer || steckt ? Math.min(kg[0], kg[1]) : kg[2], frage, Math.min(...kg));
}

function zuSchwerMeldung({ promille }: Anfahrlast, grenze: string): Streckenhinweis {
  const steigung = promille > FLACH_BIS_PROMILLE ? ` bei ${Math.round(promille)} ‰` : "";
  return { stufe: "steckt", text: `Zu schwer zum Anfahren${steigung}: die Lok bringt den Zug nicht los${grenze}` };
}

/**
 * A finding together with the train data needed to word it. The same shape serves dry rail, bad
 * rail and full wagons, which differ in the finding or the weight.
 */
type Rampenfrage = Lastbefund &
  Pick<Streckenauskunft, "jeWagenKg" | "leerJeWagenKg" | "wagen" | "nurReisende" | "spitzeKm">;

/**
 * Returns at most one hint, the most serious: not starting comes before getting stuck, and that
 * before a stop on the hill. The stufe matters beyond display, because bewerteStrecke takes
 * „steckt“ as proof that the train will not arrive.
 */
function rampenHinweise(frage: Rampenfrage): Streckenhinweis[] {
  const { steckt, anfahren, zuSchwer, wagen = 0, spitzeKm } = frage;
  const grenze = nenneAbhilfe(frage);
  if (zuSchwer) return [zuSchwerMeldung(zuSchwer, grenze)];
  const befund = steckt ?? anfahren;
  if (!befund) return [];
  const wo = rampeText(befund.rampe.promille, befund.beiKm, spitzeKm) + grenze;
  // Without wagons there is nothing to uncouple, so the slope gets the blame and not the weight.
  const warum = wagen > 0 ? "Zu schwer" : "Zu steil für die Lok";
  const hinweis: Streckenhinweis = steckt
    ? { stufe: "steckt", text: `${warum}: ${wo}` }
    : { stufe: "halt", text: `Nicht anhalten: ${wo}` };
  if (befund.karte) hinweis.karte = { ...befund.karte, art: "steigung" };
  return [hinweis];
}

function nenneSteilste({ bekannt, steilste, spitzeKm }: Streckenauskunft): string {
  // Slopes that round to 0 ‰ are not worth a mention, and on an unknown route the steepest one
  // stays hidden. The empty text makes vergleicheSchiene fall back to its general sentence.
  if (!bekannt || !steilste || Math.round(steilste.promille) < 1) return "";
  return `Steilste Rampe ${rampeText(steilste.promille, steilste.beiKm, spitzeKm)}`;
}

/** Stellt die Befunde auf trockener und auf schlechter Schiene nebeneinander. */
function vergleicheSchiene(
  trocken: readonly Streckenhinweis[],
  schlecht: readonly Streckenhinweis[],
  info: Pick<Schienenbefund, "lage" | "sand" | "tal" | "rollt"> | undefined,
  bekannt: boolean,
  rampe = "",
): Streckenhinweis[] {
  const schafft = rampe
    ? `${rampe}: schafft er, auch nach einem Halt`
    : "Strecke bekannt: der Zug schafft sie, auch nach einem Halt";
  const gut = (text: string): Streckenhinweis => ({ stufe: "gut", text });
  // No bad rail to compare with, so the dry findings stand without any addition about the weather.
  if (!info) return trocken.length === 0 && bekannt ? [gut(schafft)] : [...trocken];

  const lage = info.lage + (info.sand ? "" : " und ohne Sandstreuer");
  const beiSchlechter = schlecht.map((h) => ({ ...h, text: `Bei ${lage} ${klein(h.text)}` }));
  const ebenso = gleich(trocken, schlecht);
  if (trocken.length > 0) {
    // Same wording on both rails, so it is said once with a bracket. Otherwise each sentence is
    // told apart by its rail, which is needed because both may name a different ramp or limit.
    if (ebenso) return trocken.map((h) => ({ ...h, text: `${h.text} (auch bei ${lage})` }));
    return [...trocken.map((h) => ({ ...h, text: `${h.text} (trockene Schiene)` })), ...beiSchlechter];
  }
  // Here bekannt means that praise is allowed. bewerteStrecke also passes false when the train
  // does not arrive or could roll away on a ramp, and vollBesetzt passes false in general.
  if (!bekannt) return beiSchlechter;
  // Equal lists are not enough for praise on the bad rail: brake findings are not part of these
  // lists, so tal and rollt have to be asked separately.
  if (ebenso && !info.tal?.fehlt && !info.rollt) return [gut(`${schafft} und bei ${lage}`)];
  const nurTrocken = rampe
    ? `${rampe}: bei trockener Schiene schafft er sie, auch nach einem Halt`
    : "Strecke bekannt: bei trockener Schiene schafft der Zug sie, auch nach einem Halt";
  return [gut(nurTrocken), ...beiSchlechter];
}

/** Was sich ändert, wenn jeder Platz besetzt ist. */
function vollBesetzt(
  { voll, schlecht: info, leerJeWagenKg, wagen, nurReisende, spitzeKm }: Streckenauskunft,
  trocken: readonly Streckenhinweis[],
  schlecht: readonly Streckenhinweis[],
): Streckenhinweis[] {
  if (!voll) return [];
  const zug = { jeWagenKg: voll.jeWagenKg, leerJeWagenKg, wagen, nurReisende, spitzeKm };
  // Keeps a finding for full wagons only if it reads differently from the sentence for the train
  // as it is. zug is spread last, so the full weight is the one used, and an undefined finding
  // simply adds nothing.
  const anders = (befund: Lastbefund | undefined, sonst: readonly Streckenhinweis[]) => {
    const hinweise = rampenHinweise({ ...befund, ...zug });
    return gleich(hinweise, sonst) ? [] : hinweise;
  };
  const { steckt, anfahren, zuSchwer, kleinsterGang } = voll;
  const vollTrocken = anders({ steckt, anfahren, zuSchwer, kleinsterGang }, trocken);
  const vollSchlecht = anders(voll.schlecht, schlecht);
  if (vollTrocken.length === 0 && vollSchlecht.length === 0) return [];
  // With praise switched off, a finding on the bad rail alone comes out on its own, without a
  // sentence that the dry rail is fine.
  return vergleicheSchiene(vollTrocken, vollSchlecht, info, false).map((h) => ({
    ...h,
    text: `Voll besetzt – ${klein(h.text)}`,
  }));
}

function schadenHinweis({ schaden }: Streckenauskunft): Streckenhinweis[] {
  if (!schaden) return [];
  const kraft = schaden.kraft < 1 ? "halbe Kraft, " : "";
  return [{ stufe: "hindernis", text: `${schaden.name}: ${kraft}höchstens ${schaden.kmh} km/h` }];
}

function vorratHinweis({ vorrat }: Streckenauskunft): Streckenhinweis[] {
  if (!vorrat) return [];
  const { knapp, hierKeins, rat } = vorrat;
  const [was, keins] =
    knapp === "wasser" ? ["Das Wasser", "kein Wasser, und das"] : ["Die Kohle", "keine Kohle, und die"];
  const text = `${hierKeins ? `Hier gibt es ${keins} an Bord` : was} reicht nicht für diese Fahrt – ${rat}`;
  // With vollBesetzt the shortage concerns full wagons and not the current train, and
  // bewerteStrecke then still gives a travel time.
  return [{ stufe: "steckt", text: vorrat.vollBesetzt ? `Voll besetzt – ${klein(text)}` : text }];
}

function bremsHinweis({ tal, spitzeKm, bekannt }: Streckenauskunft): Streckenhinweis[] {
  if (!tal?.fehlt) return [];
  // On an unknown route the place and the slope are withheld, but the warning itself is still
  // given.
  const wo = bekannt ? `Gefälle ${rampeText(tal.promille, tal.beiKm, spitzeKm)}` : "Steiles Gefälle";
  return [{ stufe: "steckt", text: `${wo}: die Bremsen halten den Zug nicht – ${tal.fehlt}` }];
}

function rollHinweise({ rollt, schlecht, spitzeKm }: Streckenauskunft): Streckenhinweis[] {
  const warne = ({ promille, beiKm, fehlt, nurMitDampf }: Talbefund, lage?: string): Streckenhinweis => {
    const rat = nurMitDampf ? "Nur unter Dampf anhalten" : "Nicht anhalten";
    const wo = rampeText(promille, beiKm, spitzeKm);
    const warum = `${wo}, die Bremsen${nurMitDampf ? " allein" : ""} halten den Zug dort nicht – ${fehlt}`;
    return { stufe: "halt", text: `${lage ? `Bei ${lage} ${klein(rat)}` : rat}: ${warum}` };
  };
  // The dry finding wins and ends the method. What cannot be held on dry rail needs no second
  // warning for ice.
  if (rollt) return [warne(rollt)];
  return schlecht?.rollt ? [warne(schlecht.rollt, schlecht.lage)] : [];
}

/** Bei Glätte brauchte er mehr: Das Wetter kann unterwegs umschlagen. */
function bremsHinweisBeiGlaette({ tal, schlecht }: Streckenauskunft): Streckenhinweis[] {
  const fehlt = schlecht?.tal?.fehlt;
  // If the dry rail already lacks the same thing, bremsHinweis has said so. A different shortage,
  // such as more wagons being needed, is still worth its own sentence.
  if (!schlecht || !fehlt || fehlt === tal?.fehlt) return [];
  return [{ stufe: "steckt", text: `Bei ${schlecht.lage} halten die Bremsen den Zug nicht – ${fehlt}` }];
}

function langsamsteStelle({ hinweise, achslast, zugKmh, tal, spitzeKm, bekannt }: Streckenauskunft): Streckenhinweis[] {
  // Three sources are put into one shape of speed and place: the downgrade the brakes limit, hints
  // with a speed, and track too light for the locomotive. Hints without kmh drop out here but are
  // considered again below.
  const stellen = [
    ...(bekannt && tal && tal.kmh > 0
      ? [
          {
            kmh: tal.kmh,
            wo: `Gefälle ${rampeText(tal.promille, tal.beiKm, spitzeKm)}, schneller halten die Bremsen nicht`,
          },
        ]
      : []),
    ...hinweise.flatMap(({ kmh, wo, text }) => (kmh === undefined ? [] : { kmh, wo: wo ?? text })),
    ...achslast.map(({ kmh, name, km }) => ({ kmh, wo: `${name} auf ${km} km, für diese Lok zu leicht gebaut` })),
  ];
  if (stellen.length === 0) {
    // A snowdrift, or a slow place whose speed is unknown, may still hold the train up. In that
    // case the method stays silent and promises no free run.
    const ungewiss = hinweise.some(({ art, kmh }) => art === "wehe" || (art === "langsam" && kmh === undefined));
    if (!zugKmh || ungewiss) return [];
    const text = `Keine Stelle langsamer als der Zug: durchgehend bis ${Math.floor(zugKmh)} km/h`;
    return [{ stufe: "gut", text }];
  }
  const kmh = Math.min(...stellen.map((stelle) => stelle.kmh));
  // Places with the same minimum are counted, not listed. For 30, 40 and 30 km/h the first 30 is
  // spelled out and followed by „dazu 1 weitere Stelle mit 30 km/h“.
  const gleiche = stellen.filter((stelle) => stelle.kmh === kmh);
  const weitere = gleiche.length - 1;
  const dazu = weitere > 0 ? `; dazu ${weitere} weitere ${weitere === 1 ? "Stelle" : "Stellen"} mit ${kmh} km/h` : "";
  return [{ stufe: "hindernis", text: `Langsamste Stelle: ${kmh} km/h – ${gleiche[0].wo}${dazu}` }];
}

function radHinweis({ rad }: Pick<Streckenauskunft, "rad">): Streckenhinweis[] {
  if (!rad) return [];
  const km = rad.km.toLocaleString("de-DE");
  const wechsel = "Im Bahnhof oben oder auf der Strecke in der Zuginformation";
  const text =
    rad.betrieb === "zahnrad"
      ? `Strecke nicht befahrbar: ${km} km ohne Zahnstange – mit dem Zahnrad entgleist die Lok dort über 5 km/h. ` +
        `${wechsel} „Zahnrad gegen normales Rad wechseln“.`
      : `Zahnstange auf ${km} km – mit dem normalen Rad kommt die Lok dort nicht hinauf. ` +
        `${wechsel} „Normales Rad gegen Zahnrad wechseln“.`;
  return [{ stufe: "hindernis", text }];
}

function fahrzeitHinweis({ fahrzeitS }: Pick<Streckenauskunft, "fahrzeitS">): Streckenhinweis[] {
  // Checks for both empty values explicitly, so a travel time of 0 s would still be worded as
  // „unter 5 min“.
  if (fahrzeitS === undefined || fahrzeitS === null) return [];
  return [{ stufe: "gut", text: `Fahrzeit ${fahrzeitText(fahrzeitS)}` }];
}

export const nenneGangrat = ({ kmh, fahrzeitS }: Gangrat): string =>
  `In diesem Gang wird die Lok zu heiß und bleibt unterwegs stehen – ${imGang(kmh)} ${fahrzeitText(fahrzeitS)}`;

const gangHinweis = ({ gangrat }: Pick<Streckenauskunft, "gangrat">): Streckenhinweis[] =>
  gangrat ? [{ stufe: "steckt", text: nenneGangrat(gangrat) }] : [];

/**
 * The position in this list is the order of the map entries. The conditions do not overlap, so a
 * hint appears once at most, and one that fits no group is left off.
 */
const KARTENGRUPPEN: readonly ((hinweis: Streckenhinweis) => boolean)[] = [
  ({ stufe, art }) => stufe === "hindernis" && (art === "langsam" || art === "wehe"),
  ({ stufe, art }) => stufe === "hindernis" && art === "gefaelle",
  ({ stufe, art }) => stufe === "hindernis" && art === "kurve",
  ({ stufe, art }) => stufe === "moeglich" && art === "wehe",
];

/** Die Gefahren in der Reihenfolge, in der die Karte sie zeigt. */
function kuerzeStreckenhinweise(hinweise: readonly Streckenhinweis[]): Streckenhinweis[] {
  // Goes group by group and keeps the incoming order within a group. The mark is a new object, so
  // the karte of the original hint stays as it was.
  return KARTENGRUPPEN.flatMap((gehoertDazu) => hinweise.filter(gehoertDazu)).map(
    ({ stufe, text, karte, art, folge }) => {
      if (!karte) return { stufe, text };
      const marke = folge ? { ...karte, art, info: `${text}. ${folge}` } : { ...karte, art };
      return { stufe, text, karte: marke };
    },
  );
}

/**
 * Without an auskunft there is nothing to say and the list is empty. Otherwise the dry and
 * bad-rail findings are worded first, because the question of arrival and the comparison for full
 * wagons both depend on them.
 */
export function bewerteStrecke(auskunft: Streckenauskunft | null | undefined): Streckenhinweis[] {
  if (!auskunft) return [];
  const { bekannt, schlecht: info, jeWagenKg, leerJeWagenKg, wagen, nurReisende, spitzeKm } = auskunft;
  const zug = { jeWagenKg, leerJeWagenKg, wagen, nurReisende, spitzeKm };
  // Auf unbekannter Strecke sind nur die Befunde am Start verlässlich.
  const befunde = ({ steckt, anfahren, zuSchwer, kleinsterGang }: Lastbefund) =>
    rampenHinweise(
      bekannt ? { steckt, anfahren, zuSchwer, kleinsterGang, ...zug } : { zuSchwer, kleinsterGang, ...zug },
    );
  const trocken = befunde(auskunft);
  const schlecht = info ? befunde(info) : [];
  const nurKarte = kuerzeStreckenhinweise(auskunft.hinweise)
    .filter(({ karte }) => karte)
    .map((hinweis) => ({ ...hinweis, nurKarte: true }));
  const unbekannt: Streckenhinweis[] = [];
  if (!bekannt) {
    if (auskunft.steil) unbekannt.push({ stufe: "steckt", text: "Strecke sehr steil – könnte nicht geschafft werden" });
    // The sentence names the rail, so it needs info as well as the flag.
    if (auskunft.steilBeiNaesse && info) {
      unbekannt.push({ stufe: "halt", text: `Bei ${info.lage} könnte die Strecke zu steil sein` });
    }
    unbekannt.push({ stufe: "unbekannt", text: "Steigungen unbekannt – Strecke noch nicht ganz befahren" });
  }
  const bremsen = bremsHinweis(auskunft);
  // Just the dry rail is asked. A train that would get stuck on wet rail today still gets its
  // travel time, next to the warning.
  const bleibtStecken = trocken.some(({ stufe }) => stufe === "steckt");
  // „Schafft er“, „durchgehend“ und eine Fahrzeit stehen nur da, wenn er auch ankommt.
  const reicht = !auskunft.vorrat || auskunft.vorrat.vollBesetzt;
  // Collects whatever ends the journey: a closure, no wire, brakes that do not hold, the rack
  // wheel on plain track, getting stuck, or supplies running out. A new finding of that kind has
  // to be added here, or its warning would stand beside a travel time.
  const kommtAn =
    !auskunft.sperre &&
    !auskunft.ohneDraht &&
    bremsen.length === 0 &&
    auskunft.rad?.betrieb !== "zahnrad" &&
    !bleibtStecken &&
    reicht;
  // Kept apart from kommtAn because the advice about the gear needs a train that arrives, while
  // time and praise must not be given for a gear in which it overheats.
  const frei = kommtAn && !auskunft.gangrat;
  // The order of the list is the order of reading: what blocks the route, then time and slopes,
  // then full wagons and uncertain matters, then the slowest place. The map entries come last and
  // are told apart by nurKarte.
  return [
    ...(auskunft.ohneDraht ? [{ stufe: "steckt" as const, text: KEIN_FAHRDRAHT }] : []),
    ...radHinweis(auskunft),
    ...(auskunft.sperre ? [auskunft.sperre] : []),
    ...bremsen,
    ...vorratHinweis(auskunft),
    ...schadenHinweis(auskunft),
    ...(kommtAn ? gangHinweis(auskunft) : []),
    ...(frei ? fahrzeitHinweis(auskunft) : []),
    ...vergleicheSchiene(trocken, schlecht, info, bekannt && frei && !auskunft.rollt, nenneSteilste(auskunft)),
    ...(bleibtStecken ? [] : rollHinweise(auskunft)),
    ...vollBesetzt(auskunft, trocken, schlecht),
    ...unbekannt,
    ...bremsHinweisBeiGlaette(auskunft),
    ...langsamsteStelle(auskunft).filter(({ stufe }) => frei || stufe !== "gut"),
    ...nurKarte,
  ];
}
