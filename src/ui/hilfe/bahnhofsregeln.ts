// Was die Führung im Bahnhof rät: abgeben, was hier ankommt, dann laden, dann ein Ziel, dann der Führerstand. Jede Regel
// sagt, was sie zu sagen hat, oder nichts; dann ist die nächste dran. Waren heißen mal „Bier“, mal „Häute“: Ihr Name
// steht nur, wo er für eines wie für vieles passt, nie hinter „fehlt“ oder „mit“.
import { ZEITZONE } from "../../zug/grund/kalender.ts";
import { euroText } from "../../zug/grund/texte.ts";
import { mengeText } from "../bahnhof/formate.ts";
import type { Fahrtlage } from "./fahrtlage.ts";
import { fahrrat, inDenBahnhof, type Rat, teil, weg } from "./rat.ts";

/** null: Jetzt soll auch keine andere etwas sagen. */
export type Regel = (lage: Fahrtlage, bisher: Rat | null) => Rat | null | undefined;

/**
 * The zone is fixed, so a deadline reads the same whatever zone the device is set to.
 */
const UHR = new Intl.DateTimeFormat("de-DE", { timeZone: ZEITZONE, hour: "2-digit", minute: "2-digit" });
/**
 * Rounding comes first, so the cents can only be “,00” and cutting them loses nothing.
 */
const ganzeEuro = (euro: number) => euroText(Math.round(euro)).replace(",00", "");

/** Was der Zug geladen hat oder mitnimmt. */
const istLeer = ({ waren, auftraege, reisende }: Fahrtlage) =>
  waren.length === 0 && auftraege.length === 0 && reisende === 0;

/** Etwas aus dem Zug gehört hierher. */
export const kommtAn = ({ waren, auftraege }: Fahrtlage) =>
  waren.some(({ gefragt }) => gefragt) || auftraege.some(({ hier }) => hier);

/** Erst wenn hier nichts mehr zu verkaufen ist, steht fest, was die Fahrt gebracht hat. */
export const fertig: Regel = (lage) => {
  const { modus, ort, verkauft, angekommene, waren, reisende, ankunft, dortGefragt, steigenUm } = lage;
  // While goods or orders still belong here, or passengers are getting off, the totals can still
  // change.
  if ((ort && kommtAn(lage)) || steigenUm === "aus") return undefined;
  const nurReisende = verkauft.length === 0;
  // Without a sale the balance needs at least one arrived passenger, and it waits if a further
  // arrival lies ahead with goods or passengers aboard. Three arrived and goods left for the next
  // stop: nothing yet. Three arrived and an empty train: the balance appears.
  if (nurReisende && (angekommene === 0 || (ankunft !== null && (waren.length > 0 || reisende > 0)))) return undefined;
  // Wer weiterfährt, ohne ihn wegzutippen, braucht den Blick für die Strecke.
  if (modus === "fahrt" && !ort) return null;
  const einnahmenEuro = Math.round(lage.einnahmenEuro);
  // Taken from the unrounded amounts, not from the rounded revenue above: 100.4 − 50.6 gives 50,
  // while 100 − 51 would give 49.
  const gewinnEuro = Math.round(lage.einnahmenEuro - lage.kostenEuro);
  // Goods that the next stop buys are named together with that stop. Otherwise the first goods
  // aboard are named alone, and with none aboard the sentence is dropped.
  const weiter = ankunft && waren.find(({ gut }) => dortGefragt.includes(gut));
  const rest = weiter ? `${weiter.gut} für ${ankunft.name}` : waren[0]?.gut;
  const was = nurReisende
    ? `${angekommene === 1 ? "Ein Reisender ist" : `${angekommene} Reisende sind`} angekommen.`
    : `Du hast ${verkauft.join(" und ")} ans Ziel gebracht.`;
  // A gain that rounds to 0 does not count as a profit, so the title then falls back to the
  // passengers or the sale.
  return {
    regel: "fertig",
    titel: gewinnEuro > 0 ? "Dein erster Gewinn!" : nurReisende ? "Deine ersten Reisenden!" : "Dein erster Verkauf!",
    text: `${was}${rest ? ` Noch im Zug: ${rest}.` : ""}`,
    abrechnung: { gewinnEuro, einnahmenEuro, reisende: nurReisende },
  };
};

// --- Der Zug ist da

/** Wer unter Dampf steht oder am Hang die Bremse löst, wäre weg, ehe das Menü offen ist. */
export const stehenbleiben: Regel = (lage) => {
  const { modus, ort, amBahnsteig, steigenUm, sollKmh, gasProzent, bremseProzent, rollt } = lage;
  // Speaks only while something still has to come off at this platform; elsewhere the train may
  // roll on without a warning.
  if (modus !== "fahrt" || !ort || !amBahnsteig || !(kommtAn(lage) || steigenUm === "aus")) return undefined;
  const titel = `Halt in ${ort}`;
  // With a target speed set, the handwheel alone decides and the rule ends here. Only when it is
  // null do gas and brake count, gas before brake.
  if (sollKmh !== null) {
    if (sollKmh === 0) return undefined;
    return fahrrat("stehenbleiben", "handrad", titel, "Dreh das Handrad auf 0 km/h, sonst fährt der Zug wieder an.");
  }
  if (gasProzent > 0) {
    return fahrrat("stehenbleiben", "gas", titel, "Nimm das Gas weg, sonst fährt der Zug wieder an.", "gas");
  }
  // Reached with the gas closed: a train that nothing sets rolling, or one already braked, stays
  // put without advice.
  if (rollt === 0 || bremseProzent > 0) return undefined;
  return fahrrat("stehenbleiben", "bremse", titel, "Brems, sonst rollt der Zug wieder weg.", "bremse");
};

export const abliefern: Regel = ({ modus, ort, amBahnsteig, auftraege }) => {
  // Gives false away from the platform and undefined without an order for this place; the one
  // check below covers both.
  const auftrag = amBahnsteig && auftraege.find(({ hier }) => hier);
  if (!auftrag) return undefined;
  return {
    regel: "abliefern",
    ziel: modus === "bahnhof" ? ".karte.auftrag" : weg("bahnhof"),
    titel: modus === "bahnhof" ? `${auftrag.gut} abliefern` : `${ort}!`,
    text: `Hier endet dein Auftrag.${inDenBahnhof(modus)} Oben bei „Laufender Auftrag“ tippst du auf „Abliefern“.`,
  };
};

export const verkaufen: Regel = ({ modus, ort, amBahnsteig, waren, geborgen }) => {
  // Goods wanted here are not enough, the train must also stand at the platform. indenFuehrerstand
  // builds on this and explains the case where it does not.
  const ware = amBahnsteig && waren.find(({ gefragt }) => gefragt);
  if (!ware) return undefined;
  // In the station view the advice points at the sale itself and carries the name of the goods.
  // From any other view it first leads to the station, under its own rule name “angekommen”.
  if (modus === "bahnhof") {
    return {
      regel: "verkaufen",
      stelle: ware.gut,
      ziel: teil("verkaufen"),
      titel: `Verkauf ${ware.gut}`,
      text: "Unter „Güter verkaufen“ verkaufst du alles.",
    };
  }
  return {
    regel: "angekommen",
    ziel: weg("bahnhof"),
    titel: `${ort}!`,
    text: `${geborgen ? "Das Bergen war teuer, aber du bist da" : "Gut gefahren"}. Hier wartet man auf deine Ware:${inDenBahnhof(modus)}`,
  };
};

/** Wer trotzdem abfährt, bekommt wieder Rat fürs Fahren. */
const faehrtSchonAb = ({ gasProzent, bremseProzent, sollKmh }: Fahrtlage) =>
  sollKmh === null ? gasProzent > 0 || bremseProzent === 0 : sollKmh !== 0;

/** Was gegen das Hindernis hilft, wenn auch kein anderes Ziel in Frage kommt. */
function nenneErleichterung({ modus, waren, auftraege, reisende, steigenUm, personenwagen }: Fahrtlage) {
  // The order matters: each later branch relies on the loads before it being absent. Goods can be
  // reduced singly, so they come first, and then the order.
  if (waren.length > 0) {
    const ziel = modus === "bahnhof" ? teil("verkaufen") : weg("bahnhof");
    return { stelle: "waren", ziel, text: `Nimm weniger ${waren[0].gut} mit.${inDenBahnhof(modus)}` };
  }
  if (auftraege.length > 0) {
    const ziel = modus === "bahnhof" ? ".karte.auftrag" : weg("bahnhof");
    return { stelle: "auftrag", ziel, text: `Hilft im Depot nichts, gib den Auftrag zurück.${inDenBahnhof(modus)}` };
  }
  // No goods, no order and no passenger car: nothing is left to take off, so only waiting helps.
  if (personenwagen === 0) {
    return { stelle: "wetter", ziel: teil("vorschau"), text: "Warte, bis die Schiene besser ist." };
  }
  // Passengers have to get off before their car can be the answer; the last branch is reached only
  // with a car and nobody in it or boarding.
  if (reisende > 0 || steigenUm) {
    const ziel = modus === "bahnhof" ? teil("passagiere") : weg("bahnhof");
    const text = `Lass die Reisenden wieder aussteigen.${inDenBahnhof(modus)} Unter „Passagiere“ wählst du „Leerfahrt“.`;
    return { stelle: "reisende", ziel, text };
  }
  const [ziel, wo] = modus === "depot" ? [teil("wagenreiter"), ""] : [weg("depot"), " im Depot"];
  return { stelle: "wagen", ansicht: "depot", ziel, text: `Häng den Personenwagen${wo} wieder ab.` } as const;
}

/** So, wie der Zug dasteht, bliebe er unterwegs stecken: Das soll wissen, wer noch am Bahnsteig ist. */
export const kommtNichtAn: Regel = (lage) => {
  const { modus, ort, hindernis, ankunft } = lage;
  // Stays silent while something can still be unloaded here, since that changes the load. It also
  // stops once the driver is leaving: without a target speed, gas 0 and brake 0 already count as
  // leaving, because the brake is released.
  if (!ort || !hindernis || !ankunft || kommtAn(lage) || faehrtSchonAb(lage)) return undefined;
  const { text: warum, ausweg } = hindernis;
  const titel = `So kommst du kaum nach ${ankunft.name}`;
  if (!ausweg) {
    // The text is taken out so that the reason can go in front of it; place, target and view pass
    // through unchanged.
    const { text, ...rat } = nenneErleichterung(lage);
    return { ...rat, regel: "hindernis", titel, text: `${warum}. ${text}` };
  }
  // zielAufDerKarte and waehleZiel are constants declared further down. That works because they
  // are read when the rule is called, not while the module loads.
  return {
    regel: "hindernis",
    stelle: ausweg,
    ansicht: modus === "depot" ? modus : "ziel",
    ziel: zielAufDerKarte(modus),
    titel,
    text: `${warum}. ${waehleZiel(modus, ausweg)}`,
  };
};

export const umsteigen: Regel = ({ modus, steigenUm }) => {
  if (modus !== "fahrt" || !steigenUm) return undefined;
  const zahlen = steigenUm === "aus" ? " Dann zahlen sie." : "";
  // Everything other than “ein” gets the text for getting off, but the sentence about paying needs
  // exactly “aus”.
  return steigenUm !== "ein"
    ? fahrrat("aussteigen", "vorschau", "Reisende steigen aus", `Bleib stehen, bis alle draußen sind.${zahlen}`)
    : fahrrat(
        "einsteigen",
        "vorschau",
        "Reisende steigen ein",
        "Warte, bis alle sitzen. Wer zu früh fährt, lässt sie stehen.",
      );
};

/** Ein Wagen, in den nichts mehr kommt, ist auf Eis schnell zu viel. */
export const leererWagen: Regel = (lage) => {
  const { modus, ort, geschaeft, auftraege } = lage;
  // An open order keeps this rule quiet, as does anything still to unload here or a train that is
  // already leaving.
  if (!ort || !geschaeft?.leererWagen || auftraege.length > 0 || kommtAn(lage) || faehrtSchonAb(lage)) return undefined;
  const name = geschaeft.leererWagen;
  const wie = modus === "depot" ? "Häng ihn" : "Geh ins Depot und häng ihn";
  // In the depot the target lists two places, the button that uncouples this very car and the car
  // tabs. The button is found by its label, so that wording has to match the depot's.
  return {
    regel: "leererWagen",
    ansicht: "depot",
    ziel: modus === "depot" ? `[aria-label="${name} abhängen"], ${teil("wagenreiter")}` : weg("depot"),
    titel: "Lass den leeren Wagen hier",
    text: `Mit ihm ist der Zug für die Strecke zu schwer. ${wie} mit „−“ ab: ${name}.`,
  };
};

// --- Der Zug ist leer

export const willkommen: Regel = (lage) => {
  const { modus, ort, geschaeft } = lage;
  // kaufen answers under the same conditions in every view. This rule therefore has to be asked
  // before it, or the welcome would never appear; in the station view it gives way.
  if (!ort || !istLeer(lage) || !geschaeft || modus === "bahnhof") return undefined;
  const { gut, haltName, km, teilmenge, gewinnEuro } = geschaeft;
  const menge = teilmenge ? mengeText(gut, teilmenge) : "Ein Wagen voll";
  // The verb follows the amount. The space in “1 ” matters: an amount starting with “12 ” does not
  // match and takes the plural, while a full car is singular.
  const bringt = !teilmenge || menge.startsWith("1 ") ? "bringt" : "bringen";
  return {
    regel: "willkommen",
    stelle: ort,
    ziel: weg("bahnhof"),
    titel: `Willkommen in ${ort}`,
    text: `${haltName}, ${String(km).replace(".", ",")} km von hier, braucht ${gut}. ${menge} ${bringt} dir dort etwa ${ganzeEuro(gewinnEuro)} Gewinn.${inDenBahnhof(modus)}`,
  };
};

export const kaufen: Regel = (lage) => {
  const { ort, geschaeft } = lage;
  if (!ort || !istLeer(lage) || !geschaeft) return undefined;
  const { gut, teilmenge } = geschaeft;
  const ware = `[data-ware="${gut}"]`;
  // The target goes from narrow to wide: the quantity choice of these goods, their entry, then the
  // whole buying section.
  return {
    regel: "kaufen",
    stelle: gut,
    ziel: `${ware} .mengenwahl, ${ware}, ${teil("kaufen")}`,
    titel: `Kauf ${gut}`,
    text: `Unter „Güter kaufen“ findest du ${gut}${teilmenge ? `, nimmst ${mengeText(gut, teilmenge)}` : ""} und tippst auf die rote Taste. Den passenden Wagen hängt der Bahnhof selbst an.`,
  };
};

/** Ohne Geld oder Ware bleiben die Reisenden. */
export const personenwagen: Regel = (lage) => {
  const { ort, modus, personenwagenDa } = lage;
  // Does not look at geschaeft, so with a deal on offer both this rule and kaufen would answer;
  // whichever is asked first wins.
  if (!ort || !istLeer(lage) || !personenwagenDa) return undefined;
  return {
    regel: "personenwagen",
    ansicht: "depot",
    ziel: modus === "depot" ? `${teil("wagenanhaengen")}, ${teil("wagenreiter")}` : weg("depot"),
    titel: "Nimm Reisende mit",
    text: `Dafür brauchst du kein Geld: ${modus === "depot" ? "Häng" : "Geh ins Depot und häng"} deinen Personenwagen an.`,
  };
};

/** Wagen gibt es nur im Depot. */
export const zumDepot: Regel = (lage) => {
  const { modus, ort, naechstesDepot, ankunft } = lage;
  // With an empty train the arrival is the destination of the trip. If that is already the depot,
  // the choice has been made and the advice would only repeat it. The comparison uses display
  // names, so both must be written alike.
  if (!ort || !istLeer(lage) || !naechstesDepot || ankunft?.name === naechstesDepot) return undefined;
  return {
    regel: "depot",
    ansicht: "ziel",
    ziel: zielAufDerKarte(modus),
    titel: "Hier gibt es keine Wagen",
    text: `Ohne Wagen kannst du nichts laden. Im Depot in ${naechstesDepot} hängen welche: ${waehleZiel(modus, naechstesDepot)}`,
  };
};

// --- Der Zug ist beladen

const zielAufDerKarte = (modus: Fahrtlage["modus"]) =>
  modus === "ziel" ? `${teil("zielwahl")}, ${teil("kartensuche")}` : weg("ziel");

const waehleZiel = (modus: Fahrtlage["modus"], name: string) =>
  modus === "ziel" ? `Such ${name} und wähl ${name} als Ziel.` : `Geh auf die Karte und wähl ${name} als Ziel.`;

const fragWohin = (gut: string) => `${gut}: Wohin damit?`;

/** Was geladen ist, nimmt jemand, aber nicht an der Strecke, die der Zug vor sich hat. */
export const zielWaehlen: Regel = (lage) => {
  const { modus, ort, waren, auftraege, geschaeft, ankunft, ohneZielwahl } = lage;
  if (!ort || kommtAn(lage)) return undefined;
  // Any arrival ahead silences the order, and without one only the first order is named. It takes
  // precedence over the deal below.
  const auftrag = ankunft ? undefined : auftraege[0];
  const ziel = auftrag
    ? { gut: auftrag.gut, name: auftrag.zielName, warum: "Dorthin geht dein Auftrag" }
    : geschaeft && waren.length > 0 && !geschaeft.anDerStrecke && (!ankunft || ohneZielwahl)
      ? { gut: geschaeft.gut, name: geschaeft.haltName, warum: `In ${geschaeft.haltName} fehlt diese Ware` }
      : null;
  if (!ziel) return undefined;
  // The place name goes into stelle, so advice for one destination can be told from advice for
  // another under the same rule name.
  return {
    regel: "ziel",
    ansicht: "ziel",
    stelle: ziel.name,
    ziel: zielAufDerKarte(modus),
    titel: fragWohin(ziel.gut),
    text: `${ziel.warum}. ${waehleZiel(modus, ziel.name)}`,
  };
};

/** Leer am Ziel der Fahrt: Von hier führt keine Strecke weiter, ehe eine gewählt ist. */
export const weiterziehen: Regel = (lage) => {
  const { modus, ort, ankunft } = lage;
  // Orders and passengers count as load too, so this speaks only when nothing at all is aboard and
  // no arrival lies ahead.
  if (!ort || ankunft || !istLeer(lage)) return undefined;
  const text = modus === "ziel" ? "Tipp auf einen Ort und wähl ihn als Ziel." : "Geh auf die Karte und wähl ein Ziel.";
  return { regel: "ziel", ansicht: "ziel", ziel: zielAufDerKarte(modus), titel: "Wohin jetzt?", text };
};

/** Niemand in der Nähe nimmt, was im Zug ist. */
export const loswerden: Regel = (lage) => {
  const { modus, ort, waren, reisende, auftraege, ankunft, goldenePunkte, zugfuehrer } = lage;
  // Only for goods that nobody ahead takes: passengers, an order or an arrival each give the trip
  // a purpose and end the rule.
  if (!ort || kommtAn(lage) || ankunft || reisende > 0 || auftraege.length > 0 || waren.length === 0) return undefined;
  // A buyer on the map goes before giving goods back or selling them cheaply, so the rest is
  // reached only without golden points.
  if (goldenePunkte) {
    const wo = modus === "ziel" ? "Wähl" : "Geh auf die Karte und wähl";
    const text = `${wo} einen goldenen Punkt als Ziel: Dort nimmt jemand deine Ladung.`;
    const titel = fragWohin(waren[0].gut);
    return { regel: "ziel", stelle: "golden", ansicht: "ziel", ziel: zielAufDerKarte(modus), titel, text };
  }
  // Goods that can still go back at the purchase price are preferred, even if they are not first
  // in the train. If there are none, the first goods are taken, and the text names what they still
  // bring.
  const ware = waren.find(({ zurueckBisMs }) => zurueckBisMs !== undefined) ?? waren[0];
  const { gut, zurueckBisMs, abgabeEuro } = ware;
  const rat = {
    stelle: gut,
    ziel: modus === "bahnhof" ? teil("verkaufen") : weg("bahnhof"),
    titel: fragWohin(gut),
  };
  const abseits = lage.schwerErreichbar.get(gut);
  const warum = abseits
    ? `${abseits} nimmt diese Ware, aber der Weg dorthin ist zu schwer für die erste Fahrt.`
    : "In der Nähe verdienst du mit dieser Ware nichts.";
  if (zurueckBisMs !== undefined) {
    const text = `${warum}${inDenBahnhof(modus)} Unter „Güter verkaufen“ gibst du sie bis ${UHR.format(zurueckBisMs)} zum Kaufpreis zurück.`;
    return { ...rat, regel: "zurueckgeben", text };
  }
  // The hint about a Zugführer appears only if there is none yet and no distant taker was named;
  // otherwise it would promise what the text has already said.
  const text = `${warum}${inDenBahnhof(modus)} Unter „Güter verkaufen“ bekommst du noch ${ganzeEuro(abgabeEuro)} dafür.${zugfuehrer || abseits ? "" : " Oder stell einen Zugführer ein: Er weiß, wer sie braucht."}`;
  return { ...rat, regel: "abgeben", text };
};

export const indenFuehrerstand: Regel = (lage) => {
  const { modus, waren, ort } = lage;
  // Outside the cab this rule has an answer for every situation. It must come last, because no
  // rule after it would get a turn there.
  if (modus === "fahrt") return undefined;
  const zurueck = "Tipp auf „Fahrt“: Es geht zurück in den Führerstand.";
  const rat = { regel: "los", ziel: weg("fahrt") } as const;
  // abliefern and verkaufen speak only at the platform. If they were asked before and said nothing
  // although something belongs here, the train is standing short of it or past it.
  if (ort && kommtAn(lage)) {
    const titel = "Noch nicht ganz am Bahnsteig";
    return { ...rat, stelle: "ankunft", titel, text: `Abgeladen wird nur am Bahnsteig. ${zurueck}` };
  }
  return { ...rat, titel: waren[0] && ort ? `Geladen: ${waren[0].gut}` : "Weiter geht es", text: zurueck };
};
