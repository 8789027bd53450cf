/*
 * Draws the route map with its place search and one panel, and lets the player choose where to go.
 * `auswahl` holds what was tapped or looked up; the place, its planned route, the drawing and the
 * panel are derived from it and from `spiel` on render. A tap only changes the selection, while
 * search and the journey panel go through `waehleOrt`, which also sets `blick`. Choosing an
 * order's destination may change the game itself, so `aktualisiere` is called after it.
 */
import { useEffect, useEffectEvent, useMemo, useState } from "react";
import { waehleNeuesZiel } from "../../spiel/ziele/zielwechsel.ts";
import { nutzeAbnehmerDerLadung } from "../bahnhof/nutzeAbnehmerDerLadung.ts";
import type { Zielangaben } from "../start/ansichten.ts";
import { Baustellentafel } from "./Baustellentafel.tsx";
import { baustellenzeichen, findeGefahr, gefahrenzeichen, ortszeichen } from "./baustellenmarken.ts";
import { Fahrttafel } from "./Fahrttafel.tsx";
import type { Fahrtbild } from "./fahrtbild.ts";
import { Kartenflaeche } from "./Kartenflaeche.tsx";
import { holeKartennetz, type Kartennetz, wegUeber } from "./kartennetz.ts";
import { deuteTippen, type Kartenwahl } from "./kartenwahl.ts";
import { nutzeMitspielerzuege } from "./mitspielerzuege.ts";
import { nutzeKartenwissen } from "./nutzeKartenwissen.ts";
import { nutzeUrteil } from "./nutzeUrteil.ts";
import { Ortssuche } from "./Ortssuche.tsx";
import { Ortstafel } from "./Ortstafel.tsx";
import { type Rahmen, rahmenUm, type Stelle } from "./projektion.ts";
import { Tafel } from "./Tafel.tsx";
import { entschaedigungBei, fahrtFolge, findeGenannte, findeZug, listeBenannte, planeWeg } from "./zielwahl.ts";

/** So viel Land um den Zug, solange es keine Fahrt gibt. */
const UMGEBUNG = 22;

/**
 * Tries the journey's bounds first, then a square around the train, then the whole net. A train at
 * x 100 without a journey gives 78 to 122.
 */
function ersterRahmen(netz: Kartennetz, fahrt: Fahrtbild["fahrt"], zug: Stelle | null): Rahmen {
  const weg = fahrt && rahmenUm([fahrt]);
  if (weg) return weg;
  if (!zug) return netz.rahmen;
  return { links: zug.x - UMGEBUNG, rechts: zug.x + UMGEBUNG, oben: zug.y - UMGEBUNG, unten: zug.y + UMGEBUNG };
}

/** Streckenkarte und Zielwahl: wohin die nächste Fahrt geht. */
export function Zielansicht({ spiel, anzeige, aktualisiere, zeige, zurFahrt }: Zielangaben) {
  const netz = holeKartennetz();
  const { zustand, strecke } = spiel;
  const { freischaltungen } = zustand;
  const [auswahl, setzeAuswahl] = useState<Kartenwahl | null>(null);
  // `nr` rises with each request, so asking for the same place twice still counts as a new
  // request.
  const [blick, setzeBlick] = useState<{ stelle: Stelle; nr: number } | null>(null);
  // A building site has no place. A hazard may carry the place that was open when it was tapped,
  // so that place's route stays planned and drawn behind the hazard panel.
  const ort = auswahl && auswahl.art !== "baustelle" ? (auswahl.ort ?? null) : null;
  const ziel = spiel.fahrtZielSchluessel();
  const hier = spiel.bahnhofHier();
  const { abnehmer } = nutzeAbnehmerDerLadung(spiel, aktualisiere);
  const wissen = nutzeKartenwissen({
    freischaltungen,
    bekannt: spiel.benannteBahnhoefe(),
    befahren: spiel.bekannteAbschnitte(),
    besucht: new Set(spiel.besuchteBahnhoefe()),
    gesellschaft: spiel.nurAusGesellschaft(),
  });
  const hinweise = nutzeUrteil(spiel, ort);
  const mitspieler = nutzeMitspielerzuege(netz);

  const { segmente } = strecke;
  // Stays empty without a destination. With fewer than two stops there is nothing to draw, and
  // `fahrt` becomes null.
  const folge = useMemo(() => (ziel ? fahrtFolge({ segmente, zielM: strecke.zielM }) : []), [ziel, segmente, strecke]);
  const fahrt = useMemo(() => (folge.length > 1 ? wegUeber(netz, folge) : null), [netz, folge]);
  // Rounded to whole kilometres because it is a dependency of `weg`: 12,400 m and 12,450 m both
  // give 12, so the route is planned again only when the rounded figure changes, not on each
  // render.
  const gefahrenKm = hier ? 0 : Math.round(zustand.streckePositionM / 1000);
  // biome-ignore lint/correctness/useExhaustiveDependencies: der Weg ändert sich nur mit dem, was hier steht
  const weg = useMemo(
    () => (ort && ort !== hier ? planeWeg(spiel, ort) : null),
    [spiel, ort, hier, strecke.name, freischaltungen, gefahrenKm],
  );
  const baustellen = useMemo(() => baustellenzeichen(netz, freischaltungen), [netz, freischaltungen]);
  // Joined into a string so that `fahrtbild` compares contents; a new array on each render would
  // defeat its memo. The keys must not contain "|", since they are split there again.
  const auftragsorte = (zustand.warenAuftraege ?? []).map((auftrag) => auftrag.ziel).join("|");
  const depotorte = spiel.depotsAufKarte().join("|");
  const wegpunkte = spiel.offeneWegpunkte().join("|");

  // Ohne Ziel liegt der Zug noch auf der Strecke eines neuen Spiels, die niemand gewählt hat.
  const zeigtWeg = ort !== null || ziel !== null;
  const fahrtbild = useMemo((): Fahrtbild => {
    // A preview is drawn only for a selected place that is not already the destination; that one
    // is covered by `fahrt`.
    const neuerWeg = ort && ort !== ziel ? weg?.weg?.folge : undefined;
    // `folge[0]` is undefined when there is no journey, and `ziel` or `hier` can be null, so the
    // gaps are filtered out before the set is used.
    const enden = new Set([folge[0], ziel, hier].filter((ende): ende is string => Boolean(ende)));
    return {
      fahrt,
      vorschau: neuerWeg ? wegUeber(netz, neuerWeg) : null,
      halte: new Set(folge.slice(1, -1)),
      enden,
      wegpunkte: wegpunkte ? wegpunkte.split("|") : [],
      gewaehlt: ort,
      zeichen: [
        ...ortszeichen(netz, "depot", depotorte.split("|")),
        ...gefahrenzeichen(netz, (zeigtWeg && hinweise) || []),
        ...baustellen,
        ...mitspieler,
        ...ortszeichen(netz, "auftrag", auftragsorte.split("|")),
      ],
      waren: new Map([...abnehmer.keys()].map((schluessel) => [schluessel, "gefragt"])),
      nurDiese: null,
    };
  }, [
    netz,
    fahrt,
    folge,
    ziel,
    hier,
    ort,
    weg,
    zeigtWeg,
    hinweise,
    baustellen,
    mitspieler,
    auftragsorte,
    depotorte,
    wegpunkte,
    abnehmer,
  ]);

  // Replaces the whole selection, so an earlier refusal disappears unless a new one is passed. A
  // place that the net doesn't know is still selected, but the view stays where it is.
  const waehleOrt = (schluessel: string, absage: string | null = null) => {
    setzeAuswahl({ art: "ort", ort: schluessel, absage });
    const stelle = netz.ortNach.get(schluessel);
    if (stelle) setzeBlick((alt) => ({ stelle, nr: (alt?.nr ?? 0) + 1 }));
  };
  /** Wer einen Ort beim Namen sucht oder von der Zeitung herkommt, hat den Namen gelesen. */
  const schlageNach = (schluessel: string) => {
    spiel.merkeOrt(schluessel);
    waehleOrt(schluessel);
  };
  // The effect below has no dependencies, so `zeige` is followed on mount and a later change
  // doesn't move the map. `void` discards the result, which React would otherwise take for a
  // cleanup function.
  const gewuenscht = useEffectEvent(() => zeige && schlageNach(zeige));
  useEffect(() => void gewuenscht(), []);

  /** Gehen Wegpunkte oder Geld verloren, fragt erst die Tafel des Orts. */
  const waehleAuftragsziel = (schluessel: string) => {
    // If something would be lost, the place is merely selected and the destination stays as it is.
    // Otherwise `waehleNeuesZiel` runs at once, and whatever it returns is handed to the place's
    // panel as `absage`.
    const kostet = spiel.offeneWegpunkte().length > 0 || entschaedigungBei(spiel, schluessel).euro > 0;
    waehleOrt(schluessel, kostet ? null : waehleNeuesZiel(spiel, schluessel));
    aktualisiere();
  };

  const beiZu = () => setzeAuswahl(null);
  // The order of the cases matters: a hazard selection can also carry a place, so the hazard must
  // be tested first. Once the hazard is gone from the latest `hinweise`, the place's panel appears
  // again, or the journey panel if there was no place.
  const tafel = () => {
    const gefahr = auswahl?.art === "gefahr" && findeGefahr(auswahl.hinweis, hinweise);
    if (gefahr) {
      return (
        <Tafel titel="Auf dem Weg" beiZu={() => (ort ? waehleOrt(ort) : beiZu())}>
          <p>{gefahr.karte?.info ?? gefahr.text}</p>
        </Tafel>
      );
    }
    if (ort) {
      // The key mounts a fresh panel for each place, so state held inside it doesn't carry over to
      // the next one.
      return (
        <Ortstafel
          key={ort}
          spiel={spiel}
          anzeige={anzeige}
          aktualisiere={aktualisiere}
          ort={ort}
          absageVorher={auswahl?.art === "ort" ? auswahl.absage : null}
          weg={weg}
          hinweise={hinweise}
          abnehmer={abnehmer.get(ort) ?? []}
          beiZu={beiZu}
          zurFahrt={zurFahrt}
        />
      );
    }
    if (auswahl?.art === "baustelle") {
      return (
        <Baustellentafel
          baustelle={auswahl.baustelle}
          auftraege={zustand.bauauftraege}
          auftragVon={zustand.gesellschaftsBau?.auftragVon}
          nenne={(bahnhof) => spiel.bahnhofFuerSpieler(bahnhof)}
          beiZu={beiZu}
        />
      );
    }
    return (
      <Fahrttafel
        spiel={spiel}
        anzeige={anzeige}
        aktualisiere={aktualisiere}
        hinweise={hinweise}
        abnehmer={abnehmer.size > 0}
        beiOrt={waehleOrt}
        beiZiel={waehleAuftragsziel}
        zurFahrt={zurFahrt}
      />
    );
  };

  const zug = findeZug(spiel, netz);
  return (
    <section className="ansicht netz" aria-label="Streckenkarte">
      <Kartenflaeche
        name="Streckennetz von 1903"
        wissen={wissen}
        fahrtbild={fahrtbild}
        zug={zug}
        anfang={ersterRahmen(netz, fahrt, zug)}
        blick={blick}
        wahl={auswahl}
        beiTippen={(treffer, zeiger) => {
          const wahl = deuteTippen(treffer, zeiger);
          // A tap marks a place as noted only if its name is already among the named stations;
          // search and `zeige` do so without this check.
          if (wahl?.art === "ort" && spiel.benannteBahnhoefe().has(wahl.ort)) spiel.merkeOrt(wahl.ort);
          // A hazard takes the current place along, so closing its panel leads back there. A null
          // result clears the selection and brings back the journey panel.
          setzeAuswahl(wahl?.art === "gefahr" ? { ...wahl, ort } : wahl);
        }}
      >
        <Ortssuche
          orte={() => listeBenannte(spiel)}
          finde={(text) => findeGenannte(spiel, text)}
          beiWahl={schlageNach}
        />
        {tafel()}
      </Kartenflaeche>
    </section>
  );
}
