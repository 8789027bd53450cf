// Die Meldungen über der Streckenvorschau: was den Zug aufhält, was jetzt zu tun ist, und was es sonst Neues gibt.
// Tasten wirken auf den Augenblick, in dem sie gedrückt werden.
import type { Aktionsergebnis } from "../../spiel/aktionsergebnis.ts";
import type { Spiel } from "../../spiel/spiel.ts";
import { inDerApp, online } from "../../stand/online/dienst.ts";
import { KRAN_REGEL, MONTAGE_REGEL } from "../../zug/bau/bauwagen.ts";
import { DEPOT_BAUPREIS_EURO, LOKSTATION_BAUPREIS_EURO } from "../../zug/bau/depotorte.ts";
import { euroText } from "../../zug/grund/texte.ts";
import { SIGNAL_WARTEBEREICH_M } from "../../zug/strecke/signale.ts";
import { aktualisiereApp } from "../diagnose/aktualisierer.ts";
import { type Anleitungsschritt, starteRundgang } from "../start/ansichten.ts";
import { KONTOSEITE } from "../start/kontoseite.ts";
import { zahlText } from "./anzeigewerte.ts";
import type { Fahrtmeldungsstand } from "./fahrtmeldungsstand.ts";
import type { Meldung } from "./meldung.ts";
import { schleppknoepfe, schleppWohin } from "./schleppknoepfe.ts";

/**
 * What the messages may act on: the game itself and the callbacks of the view. `beiKarte` may be
 * absent, and niemandSteigtEin then shows its message without a button.
 */
export interface Meldungsumgebung {
  spiel: Spiel;
  beiAktualisieren: () => void;
  beiBaustelle: () => void;
  beiKarte?: () => void;
  beiZeitung: () => void;
  beiZuginfo: () => void;
  beiZusatzhilfe: () => void;
}

/**
 * The falsy types allow a builder to be written as `condition && { ... }`. baueFahrtmeldungen
 * tests only for truthiness, so an empty string, 0, false and undefined alike mean "no message".
 */
type Bau = (stand: Fahrtmeldungsstand, umgebung: Meldungsumgebung) => Meldung | false | undefined | "" | 0;

/**
 * A tour of one step, started from the button of pendel. It points at the handwheel by its
 * `data-teil` value, so that attribute and this selector must stay the same.
 */
const PENDEL_ERKLAERT: readonly Anleitungsschritt[] = [
  {
    ansicht: "fahrt",
    ziel: '[data-teil="handrad"]',
    titel: "Der Lokführer pendelt",
    text: "Ein neuer Lokführer hält das Tempo nicht genau: Er schwingt um das, was du hier einstellst – je schneller, desto mehr. Vor einer Kurve oder Langsamfahrstelle stellst du darum weniger ein, als erlaubt ist. Mit jedem Kilometer wird er genauer.",
  },
];

const ladeNeu = () => location.reload();

/** Neben den Tasten ist kein Platz für eine Absage: sie steht kurz im Bild. */
function meldeAbsage(spiel: Spiel, kopf: string, { erfolg, grund = "" }: Aktionsergebnis): void {
  // Success stays silent. A refusal without a reason is shown with an empty text, since `grund`
  // defaults to "".
  if (!erfolg) spiel.zeigeHinweis(kopf, grund);
}

// --- Was den Zug aufhält

const sicherung: Bau = ({ ausgeloest, steht }, { beiZuginfo }) => {
  if (!ausgeloest) return undefined;
  const kopf = { schluessel: "sicherung", symbol: "⚡", zeichen: "blitz" } as const;
  // A value other than "sicherung" that is not empty is treated as the main switch, which needs no
  // button here. A blown fuse is replaced in the Zuginfo, so that case leads there.
  if (ausgeloest !== "sicherung") {
    return { ...kopf, stufe: "knapp", text: "Hauptschalter draußen", detail: "Mit Zug an wieder anstellen" };
  }
  // The advice starts with stopping only while the train is still moving.
  const detail = `${steht ? "In" : "Anhalten, in"} der Zuginfo ersetzen, dann Zug an und Gas nur Stufe um Stufe geben`;
  return {
    ...kopf,
    stufe: "warnung",
    text: "Sicherung durchgebrannt",
    detail,
    knopf: { text: "Zuginfo ›", klick: beiZuginfo },
  };
};

/** Der Stand kennt nur ganze Euro; was den Reisenden bleibt, geht auf den Cent. */
const schleppeAufTaste = (spiel: Spiel, beiAktualisieren: () => void) =>
  schleppknoepfe(spiel, spiel.zustand.spielerGeldEuro, beiAktualisieren);

/** Geschleppt wird nur ein stehender Zug; auf Notfahrt verdeckten die Tasten am Telefon die Strecke voraus. */
const schaden: Bau = ({ schadenName, schadenText, schadenRest, steht }, { spiel, beiAktualisieren }) =>
  schadenName && {
    schluessel: "schaden",
    symbol: "⚠",
    zeichen: "warnung",
    stufe: "warnung",
    text: schadenRest ? `${schadenName} · ${schadenRest}` : schadenName,
    detail: schadenText,
    knoepfe: steht && spiel.abschleppAngebot() ? schleppeAufTaste(spiel, beiAktualisieren) : undefined,
  };

/** Der Zug kommt nicht mehr fort; nah am Bahnsteig hilft die Rangierlok. */
function liegengeblieben(
  schluessel: string,
  text: string,
  warum: string,
  wohin: string,
  { spiel, beiAktualisieren }: Meldungsumgebung,
): Meldung {
  // Asked once, so text and buttons rest on the same offer. Without an offer the message still
  // appears, but has no buttons.
  const angebot = spiel.abschleppAngebot();
  const hilfe = angebot?.nah
    ? `die Rangierlok von ${angebot.ziel} zieht den Zug an den Bahnsteig`
    : `eine Hilfslok schleppt den Zug ${wohin}`;
  return {
    schluessel,
    symbol: "⚠",
    zeichen: "warnung",
    stufe: "warnung",
    text,
    detail: `Aus eigener Kraft ${warum} – ${hilfe}`,
    knoepfe: angebot ? schleppeAufTaste(spiel, beiAktualisieren) : undefined,
  };
}

/**
 * Gives way to damage, which has its own message with the same towing buttons. Values other than
 * "kohle" are worded as water.
 */
const leererTender: Bau = (stand, umgebung) => {
  if (!stand.vorratAus || stand.schadenName) return undefined;
  const [was, wohin] =
    stand.vorratAus === "kohle"
      ? ["Die Kohle ist aus", "dorthin, wo es Kohle gibt"]
      : ["Das Wasser ist aus", "dorthin, wo es Wasser gibt"];
  return liegengeblieben("vorrat", was, "kommt die Lok nicht weiter", wohin, umgebung);
};

/**
 * Last of the three reasons for a stranded train. Each one checks those before it, so at most one
 * of schaden, leererTender and festgefahren speaks at a time.
 */
const festgefahren: Bau = (stand, umgebung) =>
  stand.festgefahren &&
  !stand.schadenName &&
  !stand.vorratAus &&
  liegengeblieben(
    "fest",
    "Der Zug kommt nicht voran",
    "kommt er hier nicht weg",
    schleppWohin(umgebung.spiel),
    umgebung,
  );

/**
 * Shared by heim and heimZurNot, which differ only in level and place in the list. An empty
 * `heimGrund` ends it before the game is asked for an offer.
 */
const heimfahrt = (
  { heimGrund }: Fahrtmeldungsstand,
  { spiel, beiAktualisieren }: Meldungsumgebung,
): Meldung | undefined => {
  const angebot = heimGrund ? spiel.heimAngebot() : null;
  if (!angebot) return undefined;
  const { ziel, grund, verliert, preisEuro, euro } = angebot;
  // The price appears in the question only if something is charged, and the loss becomes its own
  // sentence. With `euro` 0 and a loss it reads "Zurück zum Startdepot Basel SBB?" followed by
  // what is lost.
  const frage = `Zurück zum Startdepot ${ziel}${euro > 0 ? ` für ${euroText(euro)}` : ""}?${verliert ? ` ${verliert}.` : ""}`;
  // `euro` can be lower than `preisEuro`: 300 charged out of 1100 is shown as 300 with the remark
  // that it is all the player has. With 0 charged the trip is called free, whatever the full
  // price.
  const preis = euro > 0 ? `für ${euroText(euro)}${euro < preisEuro ? " – alles, was du hast" : ""}` : "kostenlos";
  return {
    schluessel: "heim",
    symbol: "↩",
    zeichen: "heim",
    stufe: "warnung",
    text: grund || heimGrund,
    detail: `Die Bahn bringt die Lok ins Startdepot ${ziel}, ${preis}${verliert ? ` – ${verliert}` : ""}. Dort gibt es Kohle, Wasser und Ausbesserung auch ohne Geld.`,
    knopf: {
      text: "Zurück zum Startdepot ›",
      frage: verliert || euro > 0 ? { text: frage, ja: "Schleppen lassen" } : undefined,
      // `heimholen` runs at the moment of the press, not when the message is built. The view is
      // refreshed after a refusal too.
      klick: () => {
        meldeAbsage(spiel, "Schleppen geht nicht", spiel.heimholen());
        beiAktualisieren();
      },
    },
  };
};

/** Wer kein Geld hat, aber noch fährt, verdient am Bahnsteig wieder welches: mit den Reisenden an Bord oder mit neuen. */
const kommtZuGeld = (
  { bahnsteig: rat, schadenName, vorratAus, festgefahren: fest }: Fahrtmeldungsstand,
  { spiel }: Meldungsumgebung,
): boolean => !schadenName && !vorratAus && !fest && (rat !== "" || spiel.reisendeAnBord() > 0);

/**
 * heim and heimZurNot test the same condition in opposite directions, so the way home appears at
 * most once.
 */
const heim: Bau = (stand, umgebung) => !kommtZuGeld(stand, umgebung) && heimfahrt(stand, umgebung);

/**
 * Same message at a lower level. The copy overrides `stufe` alone, so text, question and click
 * remain those of heimfahrt.
 */
const heimZurNot: Bau = (stand, umgebung) => {
  const meldung = kommtZuGeld(stand, umgebung) && heimfahrt(stand, umgebung);
  return meldung && { ...meldung, stufe: "knapp" };
};

// --- Was jetzt zu tun ist

const pendel: Bau = (stand) =>
  stand.pendelStelle && {
    schluessel: "pendel",
    symbol: "⚠",
    zeichen: "warnung",
    stufe: "knapp",
    text: `Rad auf höchstens ${zahlText(stand.pendelRat)} km/h`,
    detail: `${stand.pendelStelle} ${stand.pendelAbstand > 0 ? `in ${stand.pendelAbstand} m` : "jetzt"}: ${Math.round(stand.pendelGrenze)} km/h – dein neuer Lokführer schwingt bis ${zahlText(stand.pendelBis)}`,
    knopf: stand.pendelKnopf ? { text: "Zeig mir ›", klick: () => starteRundgang(PENDEL_ERKLAERT) } : undefined,
  };

/**
 * The tip has no level, so it does not hold back the newspaper. While the train is moving it
 * counts as `nebenbei`.
 */
const tipp: Bau = ({ zusatzhilfe, steht }, { beiZusatzhilfe }) =>
  zusatzhilfe && {
    schluessel: "tipp",
    symbol: "\u{1F4A1}",
    zeichen: "tipp",
    text: `Tipp: ${zusatzhilfe}`,
    knopf: { text: "Lesen ›", klick: beiZusatzhilfe },
    nebenbei: !steht,
  };

/**
 * The state delivers the finished sentence, and an empty one means there is nothing to advise.
 */
const bahnsteig: Bau = ({ bahnsteig: text }) =>
  text && { schluessel: "bahnsteig", symbol: "\u{1F689}", zeichen: "bahnhof", stufe: "knapp", text };

const signal: Bau = ({ signalZuWeit }) =>
  signalZuWeit > 0 && {
    schluessel: "signal",
    symbol: "\u{1F6A6}",
    zeichen: "halt",
    stufe: "knapp",
    text: "Zu weit vor dem Signal",
    detail: `Fahrt gibt es erst, wenn die Lok höchstens ${SIGNAL_WARTEBEREICH_M} m davor steht – noch ${signalZuWeit} m vorziehen`,
  };

/**
 * `wo` has two readings: "bahnhof" means the crew is already warming up and the remaining time is
 * known; another value that is not empty means the stop is still ahead, so no time is given.
 */
const aufwaermen: Bau = ({ aufwaermen: wo, aufwaermenMin, waerme }) => {
  if (!wo) return undefined;
  const kopf = { schluessel: "aufwaermen", symbol: "♨", zeichen: "waerme", stufe: "knapp" } as const;
  return wo === "bahnhof"
    ? {
        ...kopf,
        text: "Das Personal wärmt sich im Wartesaal auf",
        detail: `weiter in etwa ${aufwaermenMin} min · Wärme ${waerme}\u00a0%`,
      }
    : {
        ...kopf,
        text: "Das Personal ist ausgekühlt",
        detail: "Der Lokführer hält am nächsten Bahnhof zum Aufwärmen",
      };
};

/**
 * Zero or less ends the countdown and removes the message.
 */
const abfahrt: Bau = ({ abfahrtS }) =>
  abfahrtS > 0 && {
    schluessel: "abfahrt",
    symbol: "\u{1F552}",
    zeichen: "uhr",
    stufe: "knapp",
    text: `Abfahrt in ${abfahrtS} s`,
  };

/**
 * Passengers become urgent only through `reisendeHalt`. The message is `nebenbei` only when the
 * train is moving and there is neither a halt nor news to report; one of these is enough to bring
 * it forward.
 */
const reisende: Bau = ({ reisendeKopf, reisendeDetail, reisendeHalt, reisendeNeues, steht }) =>
  reisendeKopf && {
    schluessel: "reisende",
    symbol: "\u{1F9F3}",
    zeichen: "koffer",
    stufe: reisendeHalt ? "knapp" : undefined,
    text: reisendeKopf,
    detail: reisendeDetail,
    nebenbei: !steht && !reisendeHalt && !reisendeNeues,
  };

/** Warum in den leeren Zug niemand steigt; leer, wenn es nicht an seiner Fahrt liegt. */
function warumNiemandEinsteigt(spiel: Spiel): string {
  // The question makes sense only for a train standing in a station with seats and nobody aboard.
  // In other cases the empty string suppresses the message.
  if (!spiel.zustand.zugStehtInBahnhof || spiel.sitzwagen().length === 0 || spiel.reisendeAnBord() > 0) return "";
  const halte = spiel.haltePlan(spiel.stationenVoraus());
  // No planned stops, or at least one passenger group that would board, means the route is not
  // what keeps people away.
  if (halte.length === 0 || spiel.einstiegsPlan(halte).length > 0) return "";
  // One known stop is enough to rule out missing knowledge as the reason, so the route is then
  // called closed. Only if every stop is unknown does the text say so.
  return halte.some((halt) => spiel.bahnhofBekannt(halt)) ? "die Strecke ist gesperrt" : "nur unbekannte Halte";
}

const niemandSteigtEin: Bau = ({ reisendeKopf, reisendeHalt, steht }, { spiel, beiKarte }) => {
  // The cheap checks on the state come first. `&&` stops at the first failure, so the stop and
  // boarding plans are worked out only for a standing train without a passenger halt.
  const warum = reisendeKopf && !reisendeHalt && steht && warumNiemandEinsteigt(spiel);
  return (
    warum && {
      schluessel: "unbekannteHalte",
      symbol: "\u{1F689}",
      zeichen: "bahnhof",
      stufe: "knapp",
      text: `Niemand steigt ein: ${warum}`,
      knopf: beiKarte && { text: "Ziel wählen ›", klick: beiKarte },
    }
  );
};

/** Der Lokführer steht, wo sein Wissen endet: das ändert nur, wer einmal selbst weiterfährt. */
const unbekannteStrecke: Bau = ({ unbekannteStrecke: text }) =>
  text && {
    schluessel: "unbekannteStrecke",
    symbol: "⑂",
    zeichen: "abzweig",
    stufe: "knapp",
    text,
    detail: "Fahr dort einmal selbst – danach kennt der Lokführer den Weg",
  };

/**
 * `art` is either "depot" or treated as a Lokstation, and that one decision drives price, wording
 * and the build call, so they cannot drift apart.
 */
const stuetzpunktBau: Bau = ({ stuetzpunktBau: art, geldEuro }, { spiel, beiAktualisieren }) => {
  if (!art) return undefined;
  const depot = art === "depot";
  const preis = depot ? DEPOT_BAUPREIS_EURO : LOKSTATION_BAUPREIS_EURO;
  // Having exactly the price is enough. If the money falls short the message stays, with its
  // button switched off and the reason in the detail.
  const reicht = geldEuro >= preis;
  return {
    schluessel: "stuetzpunktbau",
    symbol: "\u{1F3D7}",
    zeichen: "kran",
    stufe: "knapp",
    text: `Hier ${depot ? "Depot" : "Lokstation"} für ${euroText(preis)} bauen`,
    detail: reicht ? `der ${depot ? "Depotwagen" : "Stationswagen"} wird verbraucht` : "Das Geld reicht nicht",
    knopf: {
      text: "Bauen ›",
      aus: !reicht,
      // The build call checks for itself at the moment of the press, and a refusal is shown as a
      // hint. The refresh follows in both cases.
      klick: () => {
        meldeAbsage(spiel, "Bauen geht nicht", depot ? spiel.baueDepot() : spiel.baueLokstation());
        beiAktualisieren();
      },
    },
  };
};

/**
 * The button depends on `text` being exactly one of the two imported rules. A reworded copy of a
 * rule in the state would still be shown, but without the way to the Zuginfo.
 */
const elektroBau: Bau = ({ elektroBau: text, elektroBauDetail }, { beiZuginfo }) =>
  text && {
    schluessel: "elektrobau",
    symbol: "⚡",
    zeichen: "blitz",
    stufe: "knapp",
    text,
    detail: elektroBauDetail || undefined,
    knopf: text === KRAN_REGEL || text === MONTAGE_REGEL ? { text: "Umstellen ›", klick: beiZuginfo } : undefined,
  };

/**
 * Standing at the board takes precedence over a site ahead, and only there does the button open
 * it. The message for a site ahead has no level, which is why baueFahrtmeldungen recognises it by
 * its key.
 */
const baustelle: Bau = ({ baustelleHier, baustelleVoraus, baustelleAbstand }, { beiBaustelle }) => {
  const kopf = { schluessel: "baustelle", symbol: "\u{1F6A7}", zeichen: "baustelle" } as const;
  if (baustelleHier) {
    return {
      ...kopf,
      stufe: "knapp",
      text: `An der Tafel: Baustelle ${baustelleHier}`,
      knopf: { text: "Baustelle ›", klick: beiBaustelle },
    };
  }
  if (!baustelleVoraus) return undefined;
  // A negative distance means the board has been passed: 120 gives "in 120 m", -3 gives "3 m
  // hinter der Lok".
  const wo = baustelleAbstand > 0 ? `in ${baustelleAbstand} m` : `${-baustelleAbstand} m hinter der Lok`;
  return {
    ...kopf,
    text: `Baustelle ${baustelleVoraus}: Tafel ${wo}`,
    detail: "auf höchstens 10 m heranfahren und anhalten",
  };
};

/**
 * Messages appear in this order; nothing sorts them afterwards. The builders that can return a
 * warning are the first five, and a new one belongs among them: baueFahrtmeldungen uses the number
 * of warnings as an insertion index, which points behind them only while they lead the list. The
 * way home appears twice, early as a warning and late as a makeshift.
 */
const DER_REIHE_NACH: readonly Bau[] = [
  sicherung,
  schaden,
  leererTender,
  festgefahren,
  heim,
  pendel,
  tipp,
  bahnsteig,
  signal,
  aufwaermen,
  abfahrt,
  niemandSteigtEin,
  unbekannteStrecke,
  stuetzpunktBau,
  elektroBau,
  baustelle,
  heimZurNot,
  reisende,
];

// --- Neuigkeiten: sie stehen hinter den Warnungen, die jüngste vorn

const zeitung: Bau = ({ zeitung: neu, zeitungVonGestern, steht }, { beiZeitung }) =>
  neu && {
    schluessel: "zeitung",
    symbol: "\u{1F4F0}",
    zeichen: "zeitung",
    stufe: "zeitung",
    text: "Eisenbahn-Bote",
    detail: `${zeitungVonGestern ? "Die Zeitung von gestern" : "Die Morgenzeitung ist da"} – Markt, Wetter, Neuigkeiten`,
    knopf: { text: "Zeitung lesen ›", klick: beiZeitung },
    nebenbei: !steht,
  };

/**
 * In the app the update is fetched by aktualisiereApp, in the browser a reload is enough. Only the
 * browser wording mentions missing models.
 */
const neueVersion: Bau = ({ neueVersion: da, modellFehlt }) => {
  if (!da) return undefined;
  const kopf = { schluessel: "version", zeichen: "neu", stufe: "knapp", text: "Neue Version von Ferrovane" } as const;
  if (inDerApp()) {
    return {
      ...kopf,
      symbol: "↓",
      detail: "Update laden – der Spielstand bleibt",
      knopf: { text: "Update ›", klick: () => void aktualisiereApp() },
    };
  }
  return {
    ...kopf,
    symbol: "↻",
    detail: modellFehlt
      ? "Lok oder Wagen fehlen im Bild – neu laden, der Spielstand bleibt"
      : "Neu laden – der Spielstand bleibt",
    knopf: { text: "Neu laden ›", klick: ladeNeu },
  };
};

/**
 * inDerApp decides both what is to be restarted and how it is named. This is the one message from
 * HINTER_WARNUNGEN that carries the level "warnung", so it counts as a warning for the ones
 * inserted after it.
 */
const ohneGrafik: Bau = ({ ohneGrafik: fehlt }) =>
  fehlt && {
    schluessel: "ohnegrafik",
    symbol: "⚠",
    zeichen: "warnung",
    stufe: "warnung",
    text: inDerApp() ? "Kein Bild – Ferrovane neu starten" : "Kein Bild – Browser neu starten",
    detail: `Gerade lässt sich keine 3D-Grafik anlegen. ${inDerApp() ? "Die App" : "Den Browser"} ganz schließen und neu öffnen – der Spielstand bleibt`,
  };

/**
 * Being logged in elsewhere ends online saving here, and the game goes on.
 */
const verdraengt: Bau = ({ verdraengt: anderswo }) => {
  if (!anderswo) return undefined;
  const kopf = {
    schluessel: "verdraengt",
    symbol: "⚠",
    zeichen: "warnung",
    stufe: "knapp",
    text: "Auf einem anderen Gerät angemeldet",
  } as const;
  // With `aufDerSeite` the account page can be opened directly. Otherwise there is no button, and
  // the text describes the way through the options instead.
  return online.aufDerSeite
    ? {
        ...kopf,
        detail: "Hier wird nicht mehr online gesichert",
        knopf: { text: "Neu anmelden ›", klick: () => location.assign(KONTOSEITE) },
      }
    : { ...kopf, detail: "Hier wird nicht mehr online gesichert – neu anmelden unter Optionen › Spieldaten" };
};

/**
 * The button only reloads; the choice between the two saved games comes after that.
 */
const nichtGesichert: Bau = ({ nichtGesichert: offen }) =>
  offen && {
    schluessel: "nichtgesichert",
    symbol: "⚠",
    zeichen: "warnung",
    stufe: "knapp",
    text: "Hier wird nicht online gesichert",
    detail: "Mit deinem Konto wurde anderswo gesichert – neu laden und wählen, welcher Stand weitergeht",
    knopf: { text: "Neu laden ›", klick: ladeNeu },
  };

/**
 * `bis` is both the switch and the hour in the text, so an empty value hides the message.
 */
const ueberlastet: Bau = ({ ueberlastet: bis }) =>
  bis && {
    schluessel: "ueberlastet",
    symbol: "⚠",
    zeichen: "warnung",
    stufe: "knapp",
    text: "Server für heute ausgelastet",
    detail: `Du spielst auf dem Gerät weiter – ab ${bis} Uhr wieder online`,
  };

/** Was der Dienst sonst meldet; die drei Fälle darüber haben ihre eigene Zeile. */
const onlineStatus: Bau = (stand) =>
  stand.onlineFehler &&
  !(stand.verdraengt || stand.nichtGesichert || stand.ueberlastet) && {
    schluessel: "online",
    symbol: "⚠",
    zeichen: "warnung",
    text: stand.onlineFehler,
    nebenbei: true,
  };

/**
 * Each of these is inserted in front of the previous one, so a later entry ends up higher: with
 * both present, verdraengt stands above neueVersion. ohneGrafik is the exception and goes to the
 * very top.
 */
const HINTER_WARNUNGEN: readonly Bau[] = [neueVersion, ohneGrafik, verdraengt, nichtGesichert, ueberlastet];

/**
 * Builds the list anew on each call from the state and the game, in three passes that depend on
 * their order: first the fixed sequence, then the news behind the warnings, then newspaper and
 * service behind what is urgent. The later passes look for their place in what the earlier ones
 * have left.
 */
export function baueFahrtmeldungen(stand: Fahrtmeldungsstand, umgebung: Meldungsumgebung): Meldung[] {
  const meldungen: Meldung[] = [];
  for (const baue of DER_REIHE_NACH) {
    const meldung = baue(stand, umgebung);
    if (meldung) meldungen.push(meldung);
  }
  for (const baue of HINTER_WARNUNGEN) {
    const meldung = baue(stand, umgebung);
    if (!meldung) continue;
    // Counted again for each message, because ohneGrafik adds a warning itself. With two warnings
    // before it, the version goes to index 2; after ohneGrafik the count is 3, and verdraengt goes
    // to index 3, still behind all warnings.
    const warnungen = meldungen.filter(({ stufe }) => stufe === "warnung").length;
    meldungen.splice(baue === ohneGrafik ? 0 : warnungen, 0, meldung);
  }
  // Zeitung und Dienst drängen nicht: sie stehen hinter allem, was eine Hand verlangt.
  const draengt = ({ stufe, schluessel }: Meldung) => stufe !== undefined || schluessel === "baustelle";
  // The newspaper has a level of its own and so counts as urgent for the next round, which puts
  // the service message behind it.
  for (const baue of [zeitung, onlineStatus]) {
    const meldung = baue(stand, umgebung);
    // If nothing is urgent, `findLastIndex` returns -1 and the message goes to index 0. Messages
    // without a level that follow the last urgent one, such as passengers with no halt, slide down
    // behind it.
    if (meldung) meldungen.splice(meldungen.findLastIndex(draengt) + 1, 0, meldung);
  }
  return meldungen;
}
