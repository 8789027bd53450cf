/*
 * Shows the rail network as a map on which the player picks a station, by tapping or through the
 * search. Both ways end in one shared choice, which decides the panel: a building site, a station
 * with its button, or the caller's hint. The station is reported to the caller only when that
 * button is pressed. Sets and maps from the caller are reduced to strings first, so that the
 * drawing data keeps its identity between renders and the map is not told of changes that are
 * none.
 */
import { useMemo, useState } from "react";
import { findeBahnhofSchluessel } from "../../spiel/ziele/bahnhofssuche.ts";
import type { Bauauftrag } from "../../zug/bau/bauauftraege.ts";
import { nachNamen } from "../../zug/grund/namensfolge.ts";
import { UNBEKANNT } from "../../zug/netz/orte.ts";
import { bahnhofsName } from "../../zug/netz/schluessel.ts";
import { Knopf } from "../bausteine/Knopf.tsx";
import { Baustellentafel } from "./Baustellentafel.tsx";
import { baustellenzeichen } from "./baustellenmarken.ts";
import { type Fahrtbild, LEERES_FAHRTBILD } from "./fahrtbild.ts";
import { Kartenflaeche } from "./Kartenflaeche.tsx";
import { holeKartennetz, type Kartennetz } from "./kartennetz.ts";
import { deuteTippen, type Kartenwahl } from "./kartenwahl.ts";
import { nutzeKartenwissen } from "./nutzeKartenwissen.ts";
import { Ortssuche } from "./Ortssuche.tsx";
import { type Rahmen, rahmenUm, type Stelle } from "./projektion.ts";
import { Tafel } from "./Tafel.tsx";

interface StreckenkartenVorgaben {
  /**
   * Compared by identity when the building sites are worked out: a new array with the same content
   * makes them and the drawing data be built again.
   */
  freischaltungen: readonly string[];
  bauauftraege?: Readonly<Record<string, Bauauftrag>>;
  /** wer in der Gesellschaft den Bauauftrag gab */
  auftragVon?: Readonly<Record<string, string>>;
  /** Schlüssel oder Name des Bahnhofs, an dem der Zug steht oder losfuhr */
  standort: string;
  /** Bahnhöfe, deren Namen der Spieler kennt */
  bekannt: ReadonlySet<string>;
  /** Abschnitte, die er kennt */
  befahren: ReadonlySet<string>;
  besucht: ReadonlySet<string>;
  /** Bahnhof -> wer in der Gesellschaft ihn gemeldet hat */
  gesellschaft?: ReadonlyMap<string, string>;
  /** Nur diese Bahnhöfe lassen sich wählen. */
  nurDiese?: Iterable<string>;
  /** Farbe der Treffer einer Warensuche */
  warenFarbe?: ReadonlyMap<string, "kaufen" | "gefragt">;
  /** Text der roten Taste zu einem Bahnhofsnamen */
  knopfText: (station: string) => string;
  /**
   * Shown only while no panel for a station or building site is open.
   */
  hinweis?: string;
  /** ohne die Ortssuche der Karte */
  ohneSuche?: boolean;
  /**
   * Called from the button in the panel, not by the tap or the search itself.
   */
  beiWahl: (schluessel: string) => void;
}

/**
 * Half the side of the square around the train, in map units.
 */
const UMGEBUNG = 14;

/** Der Zug und was sich wählen lässt, solange es nicht das halbe Reich ist. */
function ersterRahmen(netz: Kartennetz, zug: Stelle | undefined, waehlbar: ReadonlySet<string> | null): Rahmen {
  // Two opposite corners are enough to span the square: a train at (100, 50) gives (86, 36) and
  // (114, 64). Without a train the frame rests on the selectable stations alone.
  const punkte = zug ? [zug.x - UMGEBUNG, zug.y - UMGEBUNG, zug.x + UMGEBUNG, zug.y + UMGEBUNG] : [];
  for (const schluessel of waehlbar ?? []) {
    // Keys that the network does not contain add no point.
    const ort = netz.ortNach.get(schluessel);
    if (ort) punkte.push(ort.x, ort.y);
  }
  // If no frame comes of the points, the map starts with the whole network.
  return rahmenUm([Float32Array.from(punkte)]) ?? netz.rahmen;
}

/** Das ganze Netz von 1903 zum Schieben und Vergrößern; ein Tippen wählt einen Bahnhof. */
export function Streckenkarte(vorgaben: StreckenkartenVorgaben) {
  const { freischaltungen, bauauftraege, auftragVon, standort, bekannt, befahren, besucht, gesellschaft } = vorgaben;
  const { nurDiese, warenFarbe, knopfText, hinweis, ohneSuche, beiWahl } = vorgaben;
  const netz = holeKartennetz();
  const [wahl, setzeWahl] = useState<Kartenwahl | null>(null);
  const [blick, setzeBlick] = useState<{ stelle: Stelle; nr: number } | null>(null);
  const wissen = nutzeKartenwissen({ freischaltungen, bekannt, befahren, besucht, gesellschaft });
  // Names go by the set of known stations, so an unknown one keeps its placeholder even when it
  // can be chosen.
  const nenne = (bahnhof: string) => (bekannt.has(bahnhof) ? bahnhofsName(bahnhof) : UNBEKANNT);

  // Der Aufrufer baut seine Mengen bei jedem Zeichnen neu; die Karte soll es nur merken, wenn sie anders sind.
  const nurMarke = nurDiese ? [...nurDiese].join("|") : null;
  // The entries are written out as text and read back further down, as in [["a","kaufen"]]. Equal
  // entries in the same order give equal text, however often the caller builds a new map.
  const warenMarke = JSON.stringify([...(warenFarbe ?? [])]);
  // Null means that there is no restriction. The station keys must not contain the separator, or
  // one key would split into two.
  const waehlbar = useMemo(() => (nurMarke === null ? null : new Set(nurMarke.split("|"))), [nurMarke]);
  const baustellen = useMemo(() => baustellenzeichen(netz, freischaltungen), [netz, freischaltungen]);
  // A tapped station outside the permitted ones stays in the choice but opens no station panel and
  // is not marked on the map.
  const ort = wahl?.art === "ort" && (!waehlbar || waehlbar.has(wahl.ort)) ? wahl.ort : null;
  const zug = netz.ortNach.get(findeBahnhofSchluessel(standort));
  const standortSchluessel = zug?.schluessel;
  // The map takes over this object whenever its identity changes, so each dependency has to be a
  // stable value: a string, or something memoised above.
  const fahrtbild = useMemo(
    (): Fahrtbild => ({
      ...LEERES_FAHRTBILD,
      enden: new Set(standortSchluessel ? [standortSchluessel] : []),
      gewaehlt: ort,
      zeichen: baustellen,
      waren: new Map(JSON.parse(warenMarke) as [string, "kaufen" | "gefragt"][]),
      nurDiese: waehlbar,
    }),
    [standortSchluessel, ort, baustellen, warenMarke, waehlbar],
  );

  const zugStelle = useMemo(() => (zug ? { x: zug.x, y: zug.y } : null), [zug]);
  // The search also moves the map, unlike a tap, where the place is already in view. The number
  // must grow each time because the map reacts to it and not to the position; picking the same
  // station twice goes from 1 to 2 and centres it again. It starts at 1, since the map ignores 0.
  const waehleOrt = (schluessel: string) => {
    setzeWahl({ art: "ort", ort: schluessel });
    const stelle = netz.ortNach.get(schluessel);
    if (stelle) setzeBlick((alt) => ({ stelle, nr: (alt?.nr ?? 0) + 1 }));
  };
  // Runs when the search opens, not on each render. With a restriction it lists all permitted
  // stations, including unknown ones under their placeholder name.
  const suchorte = () =>
    [...(waehlbar ?? bekannt)]
      .map((schluessel) => ({ schluessel, name: nenne(schluessel) }))
      .sort((a, b) => nachNamen(a.name, b.name));

  const tafel = () => {
    if (wahl?.art === "baustelle") {
      return (
        <Baustellentafel
          baustelle={wahl.baustelle}
          auftraege={bauauftraege}
          auftragVon={auftragVon}
          nenne={nenne}
          beiZu={() => setzeWahl(null)}
        />
      );
    }
    // Also reached when the tapped station is not permitted, so the hint stays visible in that
    // case.
    if (!ort) return hinweis && <p className="kartenhinweis">{hinweis}</p>;
    return (
      <Tafel
        titel={nenne(ort)}
        beiZu={() => setzeWahl(null)}
        fuss={
          <Knopf art="haupt" breit onClick={() => beiWahl(ort)}>
            {knopfText(nenne(ort))}
          </Knopf>
        }
      />
    );
  };

  // The raw choice goes to the map surface, building sites included, so that it can keep the
  // chosen spot visible beside any of the panels.
  return (
    <section className="streckenkarte" aria-label="Streckenkarte">
      <Kartenflaeche
        name="Streckennetz von 1903"
        wissen={wissen}
        fahrtbild={fahrtbild}
        zug={zugStelle}
        anfang={ersterRahmen(netz, zug, waehlbar)}
        blick={blick}
        wahl={wahl}
        beiTippen={(treffer, zeiger) => setzeWahl(deuteTippen(treffer, zeiger))}
      >
        {!ohneSuche && <Ortssuche orte={suchorte} beiWahl={waehleOrt} />}
        {tafel()}
      </Kartenflaeche>
    </section>
  );
}
