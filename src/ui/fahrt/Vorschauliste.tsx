/*
 * Lists messages first, then what lies ahead of the train. Each preview entry is graded against
 * the current speed; the grade colours its row and is reported to the warning bell after
 * rendering. Numbered keys keep a row with its place as entries drop out, while the position in
 * the list picks the distance shown. A separate check tells whether an important row is scrolled
 * out of sight, and a button then leads back to the top.
 */
import { Fragment, type ReactNode, useEffect, useRef } from "react";
import type { Vorschauart, Vorschauzeile } from "../../lauf/vorschau/vorschaueintrag.ts";
import { distanzText } from "../../zug/grund/texte.ts";
import { Meldungszeile } from "./Meldungszeile.tsx";
import type { Meldung } from "./meldung.ts";
import { pruefeVerdeckteWarnung } from "./verdeckteWarnung.ts";
import { klassifiziereVorschauzeile, lauteWarnglocke, stellenSchluessel, type Zeilenstufe } from "./warnglocke.ts";

/**
 * Typed as a full record, so a new Vorschauart fails to compile until it has a symbol here.
 */
const VORSCHAU_SYMBOLE: Readonly<Record<Vorschauart, string>> = {
  gleisende: "⛔",
  steigung: "↗",
  gefaelle: "↘",
  kurve: "↻",
  hindernis: "⚠",
  bahnhof: "\u{1F689}",
  signal: "\u{1F6A6}",
  wahrzeichen: "⛪",
  abzweig: "⑂",
};

const GESELLSCHAFT = "Die Preise kennst du aus deiner Gesellschaft";

/**
 * The result is appended to "bildzeichen--", and a left-hand curve deliberately carries a second
 * class along: "bildzeichen--kurve bildzeichen--links". The side is read from the end of the text,
 * so rewording it affects the picture. A signal with limit 0 becomes "halt"; a missing limit does
 * not.
 */
function bildVon({ art, text, limitKmh }: Vorschauzeile): string {
  if (art === "kurve" && text.endsWith("links")) return "kurve bildzeichen--links";
  return art === "signal" && limitKmh === 0 ? "halt" : art;
}

interface Zeilenangaben {
  eintrag: Vorschauzeile;
  stufe: Zeilenstufe;
  naechsterHalt: boolean;
  stelle: number;
  abstand: ReactNode;
}

function Eintragszeile({ eintrag, stufe, naechsterHalt, stelle, abstand }: Zeilenangaben) {
  // A grade outranks unerheblich: a row with a warning colour is never toned down as incidental.
  const { art, text, detail, auftrag, neuland, gesellschaft, ohneDistanz, imSegment, unerheblich } = eintrag;
  const klassen = [
    "vorschau__zeile",
    stufe && `vorschau__zeile--${stufe}`,
    naechsterHalt && "vorschau__zeile--halt",
    unerheblich && !stufe && "vorschau__zeile--nebenbei",
  ];
  return (
    <li className={klassen.filter(Boolean).join(" ")} data-art={art}>
      <span className={`bildzeichen bildzeichen--${bildVon(eintrag)}`} aria-hidden="true">
        {VORSCHAU_SYMBOLE[art]}
      </span>
      <span className="vorschau__text">
        <span className="vorschau__name">
          <span className="vorschau__wort">{text}</span>
          {auftrag && <span className="vorschau__zusatz">{auftrag === "ziel" ? "Ziel" : "Pflichthalt"}</span>}
          {neuland && <span className="vorschau__zusatz vorschau__zusatz--neu">Neuland</span>}
          {gesellschaft && (
            <span
              className="vorschau__zusatz vorschau__zusatz--neu"
              role="note"
              aria-label={GESELLSCHAFT}
              data-info="Die Preise hier kennst du aus deiner Gesellschaft – ein Mitglied hat schon gehalten."
            >
              Gesellschaft
            </span>
          )}
        </span>
        {detail && <span className="vorschau__detail">{detail}</span>}
      </span>
      {!ohneDistanz && (
        <span className="vorschau__abstand">
          <small>{imSegment ? "noch" : "in"}</small>{" "}
          {/* Rückt die Zeile, liest ein neues Feld sofort den Abstand an ihrer neuen Stelle. */}
          <Fragment key={stelle}>{abstand}</Fragment>
        </span>
      )}
    </li>
  );
}

/** Dieselbe Stelle behält ihre Zeile, auch wenn sie in der Liste rückt; gleichnamige zählen durch. */
function nummeriere(eintraege: readonly Vorschauzeile[]): string[] {
  // Two entries with the same place key X become "X#0" and "X#1", which keeps React keys apart. If
  // the first goes, the second moves up to "X#0" and takes over its row.
  const gesehen = new Map<string, number>();
  return eintraege.map((eintrag) => {
    const stelle = stellenSchluessel(eintrag);
    const nummer = gesehen.get(stelle) ?? 0;
    gesehen.set(stelle, nummer + 1);
    return `${stelle}#${nummer}`;
  });
}

/** Keiner, solange der Zug noch am Bahnsteig ist. */
function findeNaechstenHalt(eintraege: readonly Vorschauzeile[]): Vorschauzeile | undefined {
  let naechster: Vorschauzeile | undefined;
  for (const eintrag of eintraege) {
    if (eintrag.art !== "bahnhof") continue;
    // Ends the whole search at once and discards a station already found, so the order of the
    // entries does not matter here.
    if (eintrag.imSegment) return undefined;
    // The strict comparison keeps the earlier entry on a tie: of 900, 400 and 400 m, the second
    // entry wins. Without a station the result stays undefined.
    if (!naechster || eintrag.distanzM < naechster.distanzM) naechster = eintrag;
  }
  return naechster;
}

interface Angaben {
  /**
   * The position handed to distanz is the index in this array, so whoever supplies the function
   * must count the same entries in the same order. Without it, distanzText formats the distance
   * from the entry itself.
   */
  eintraege: readonly Vorschauzeile[];
  meldungen?: readonly Meldung[];
  geschwindigkeitKmh: number;
  /** Abstand der Zeile n, wenn er laufend nachgeführt wird */
  distanz?: (stelle: number) => ReactNode;
}

/** Meldungen und was vor dem Zug liegt, auf einem Blatt Papier. */
export function Vorschauliste({ eintraege, meldungen = [], geschwindigkeitKmh, distanz }: Angaben) {
  const liste = useRef<HTMLOListElement>(null);
  const zeilen = eintraege.map((eintrag) => ({
    eintrag,
    stufe: klassifiziereVorschauzeile(eintrag, geschwindigkeitKmh),
  }));
  // Without a dependency list this runs after every render, so the bell hears of each new grading.
  // It must stay above the early return below, as React needs the same hooks on each render; an
  // empty list is reported too.
  useEffect(() => {
    lauteWarnglocke(zeilen.map(({ eintrag, stufe }) => ({ eintrag, farbig: stufe !== "" })));
  });
  // Joined into one string so that equal warnings compare as equal, although the arrays are new on
  // each render. The distance field is left out, so merely coming closer does not count as a new
  // warning.
  const warnungen = [
    ...eintraege.filter(({ wichtig }) => wichtig).map(({ art, text }) => `${art}|${text}`),
    ...meldungen.filter(({ stufe }) => stufe === "warnung").map(({ schluessel }) => schluessel),
  ].join("\n");
  const { verdeckt, pruefe } = pruefeVerdeckteWarnung(liste, warnungen);

  // Messages alone are enough to keep the list; "Freie Strecke" needs both to be empty.
  if (eintraege.length === 0 && meldungen.length === 0) {
    return (
      <div className="vorschaurahmen" data-teil="vorschau">
        <p className="vorschau__frei">Freie Strecke</p>
      </div>
    );
  }
  // Runs over the same array as zeilen, so index i means the same entry in both.
  const schluessel = nummeriere(eintraege);
  // Matched by identity further down, which works because zeilen carries the very same entry
  // objects; copying them would lose the mark for the next stop.
  const halt = findeNaechstenHalt(eintraege);
  return (
    <div className="vorschaurahmen">
      <ol
        ref={liste}
        className="vorschau"
        data-teil="vorschau"
        aria-label="Vor dem Zug"
        // biome-ignore lint/a11y/noNoninteractiveTabindex: die Liste rollt, auch mit den Tasten
        tabIndex={0}
        onScroll={pruefe}
      >
        {verdeckt && (
          <li className="vorschau__hoch">
            <button type="button" onClick={() => liste.current?.scrollTo({ top: 0 })}>
              ⚠ Wichtige Meldung <span aria-hidden="true">↑</span>
            </button>
          </li>
        )}
        {meldungen.map((meldung) => (
          <Meldungszeile key={meldung.schluessel} meldung={meldung} />
        ))}
        {zeilen.map(({ eintrag, stufe }, i) => (
          <Eintragszeile
            key={schluessel[i]}
            eintrag={eintrag}
            stufe={stufe}
            naechsterHalt={eintrag === halt}
            stelle={i}
            abstand={distanz ? distanz(i) : distanzText(eintrag.distanzM)}
          />
        ))}
      </ol>
    </div>
  );
}
