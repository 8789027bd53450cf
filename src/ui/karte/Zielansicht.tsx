import { useEffect, useEffectEvent, useMemo, useState } from "react";
import type { Spiel } from "../../spiel/spiel";
import { verlaufVon } from "../../zug/streckenverlauf";
import { baustelleUnterZeiger, beschreibeBaustelle, type Kartenbaustelle } from "../bahnhof/baustellentexte";
import { nutzeAbnehmerDerLadung } from "../bahnhof/nutzeAbnehmerDerLadung";
import type { Zielangaben } from "../start/ansichten";
import { type Baustellenzeichen, baustellenzeichen, gefahrenzeichen } from "./baustellenmarken";
import { Fahrttafel } from "./Fahrttafel";
import type { Fahrtbild, Kartenzeichen } from "./fahrtbild";
import { Kartenflaeche, type Kartentreffer } from "./Kartenflaeche";
import { holeKartennetz, type Kartennetz, wegUeber } from "./kartennetz";
import { nutzeKartenwissen } from "./nutzeKartenwissen";
import { nutzeUrteil } from "./nutzeUrteil";
import { Ortssuche } from "./Ortssuche";
import { Ortstafel } from "./Ortstafel";
import { kartenX, kartenY, type Rahmen, rahmenUm, type Stelle } from "./projektion";
import { Tafel } from "./Tafel";
import { fahrtFolge, listeErreichbare, planeWeg } from "./zielwahl";

type Auswahl =
  { art: "ort"; ort: string } | { art: "baustelle"; baustelle: Kartenbaustelle } | { art: "gefahr"; text: string };

interface Angaben extends Zielangaben {
  /** führt nach der Wahl zum Zug */
  zurFahrt?: () => void;
}

/** So viel Land um den Zug, solange es keine Fahrt gibt. */
const UMGEBUNG = 22;
const MARKE_PX = 18;

function findeZug({ strecke, zustand }: Spiel): Stelle | null {
  const verlauf = verlaufVon(strecke);
  return verlauf.finde(zustand.streckePositionM) ? { x: kartenX(verlauf.laenge), y: kartenY(verlauf.breite) } : null;
}

function ersterRahmen(netz: Kartennetz, fahrt: Fahrtbild["fahrt"], zug: Stelle | null): Rahmen {
  const weg = fahrt && rahmenUm([fahrt]);
  if (weg) return weg;
  if (!zug) return netz.rahmen;
  return { links: zug.x - UMGEBUNG, rechts: zug.x + UMGEBUNG, oben: zug.y - UMGEBUNG, unten: zug.y + UMGEBUNG };
}

/** Streckenkarte und Zielwahl: wohin die nächste Fahrt geht. */
export function Zielansicht({ spiel, anzeige, aktualisiere, zeige, zurFahrt }: Angaben) {
  const netz = holeKartennetz();
  const { zustand, strecke } = spiel;
  const { freischaltungen } = zustand;
  const [auswahl, setzeAuswahl] = useState<Auswahl | null>(null);
  const [blick, setzeBlick] = useState<{ stelle: Stelle; nr: number } | null>(null);
  const ort = auswahl?.art === "ort" ? auswahl.ort : null;
  const ziel = spiel.fahrtZielSchluessel();
  const hier = spiel.bahnhofHier();
  const { abnehmer } = nutzeAbnehmerDerLadung(spiel, aktualisiere);
  const wissen = nutzeKartenwissen({
    freischaltungen,
    bekannt: spiel.bekannteBahnhoefe(),
    befahren: spiel.bekannteAbschnitte(),
    besucht: new Set(spiel.besuchteBahnhoefe()),
    gesellschaft: spiel.nurAusGesellschaft(),
  });
  const hinweise = nutzeUrteil(spiel, ort);

  const { segmente } = strecke;
  const folge = useMemo(() => (ziel ? fahrtFolge({ segmente, zielM: strecke.zielM }) : []), [ziel, segmente, strecke]);
  const fahrt = useMemo(() => (folge.length > 1 ? wegUeber(netz, folge) : null), [netz, folge]);
  const gefahrenKm = hier ? 0 : Math.round(zustand.streckePositionM / 1000);
  // biome-ignore lint/correctness/useExhaustiveDependencies: der Weg ändert sich nur mit dem, was hier steht
  const weg = useMemo(
    () => (ort && ort !== hier ? planeWeg(spiel, ort) : null),
    [spiel, ort, hier, strecke.name, freischaltungen, gefahrenKm],
  );
  const baustellen = useMemo(() => baustellenzeichen(netz, freischaltungen), [netz, freischaltungen]);
  const auftragsorte = (zustand.warenAuftraege ?? []).map((auftrag) => auftrag.ziel).join("|");
  const wegpunkte = spiel.offeneWegpunkte().join("|");

  const fahrtbild = useMemo((): Fahrtbild => {
    const neuerWeg = ort && ort !== ziel ? weg?.weg?.folge : undefined;
    const auftraege = auftragsorte.split("|").flatMap((schluessel): Kartenzeichen[] => {
      const stelle = netz.ortNach.get(schluessel);
      return stelle ? [{ art: "auftrag", schluessel, x: stelle.x, y: stelle.y }] : [];
    });
    const enden = new Set([folge[0], ziel, hier].filter((ende): ende is string => Boolean(ende)));
    return {
      fahrt,
      vorschau: neuerWeg ? wegUeber(netz, neuerWeg) : null,
      halte: new Set(folge.slice(1, -1)),
      enden,
      wegpunkte: wegpunkte ? wegpunkte.split("|") : [],
      gewaehlt: ort,
      zeichen: [...gefahrenzeichen(netz, hinweise ?? []), ...baustellen, ...auftraege],
      waren: new Map([...abnehmer.keys()].map((schluessel) => [schluessel, "gefragt"])),
      nurDiese: null,
    };
  }, [netz, fahrt, folge, ziel, hier, ort, weg, hinweise, baustellen, auftragsorte, wegpunkte, abnehmer]);

  const waehleOrt = (schluessel: string) => {
    setzeAuswahl({ art: "ort", ort: schluessel });
    const stelle = netz.ortNach.get(schluessel);
    if (stelle) setzeBlick((alt) => ({ stelle, nr: (alt?.nr ?? 0) + 1 }));
  };
  const gewuenscht = useEffectEvent(() => zeige && waehleOrt(zeige.schluessel));
  useEffect(() => {
    if (zeige?.nr) gewuenscht();
  }, [zeige?.nr]);

  const tippe = ({ ort: naherOrt, zeichen }: Kartentreffer, zeiger: Stelle) => {
    const gefahr = zeichen
      .filter(({ art, weit }) => art !== "baustelle" && art !== "auftrag" && weit <= MARKE_PX)
      .sort((a, b) => a.weit - b.weit)[0];
    const andere = gefahr && gefahr.weit <= (naherOrt?.weit ?? Number.POSITIVE_INFINITY) ? gefahr : naherOrt;
    const marken = zeichen
      .filter((marke): marke is typeof marke & Baustellenzeichen => marke.art === "baustelle")
      .map((marke) => ({ ...marke, r: MARKE_PX }));
    const anderePunkt = andere && { x: zeiger.x + andere.weit, y: zeiger.y };
    const baustelle = baustelleUnterZeiger(zeiger, marken, anderePunkt);
    if (baustelle) setzeAuswahl({ art: "baustelle", baustelle: baustelle.baustelle });
    else if (gefahr && andere === gefahr) {
      const hinweis = hinweise?.[Number(gefahr.schluessel.split("#")[1])];
      if (hinweis) setzeAuswahl({ art: "gefahr", text: hinweis.karte?.info ?? hinweis.text });
    } else if (naherOrt?.ort) setzeAuswahl({ art: "ort", ort: naherOrt.ort.schluessel });
    else setzeAuswahl(null);
  };

  const beiZu = () => setzeAuswahl(null);
  const tafel = () => {
    if (auswahl?.art === "ort") {
      return (
        <Ortstafel
          key={auswahl.ort}
          spiel={spiel}
          anzeige={anzeige}
          aktualisiere={aktualisiere}
          ort={auswahl.ort}
          weg={weg}
          hinweise={hinweise}
          abnehmer={abnehmer.get(auswahl.ort) ?? []}
          beiZu={beiZu}
          zurFahrt={zurFahrt}
        />
      );
    }
    if (auswahl?.art === "baustelle") {
      const { titel, zeilen } = beschreibeBaustelle(
        auswahl.baustelle,
        zustand.bauauftraege ?? {},
        zustand.gesellschaftsBau?.auftragVon,
        (bahnhof) => spiel.bahnhofFuerSpieler(bahnhof),
      );
      return (
        <Tafel titel={titel} beiZu={beiZu}>
          {zeilen.map((zeile, nr) => (
            <p key={zeile} className={nr === zeilen.length - 1 ? "leise" : undefined}>
              {zeile}
            </p>
          ))}
        </Tafel>
      );
    }
    if (auswahl) {
      return (
        <Tafel titel="Auf dem Weg" beiZu={beiZu}>
          <p>{auswahl.text}</p>
        </Tafel>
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
        zurFahrt={zurFahrt}
      />
    );
  };

  const zug = findeZug(spiel);
  return (
    <section className="ansicht netz" aria-label="Streckenkarte">
      <Kartenflaeche
        name="Streckennetz von 1903"
        wissen={wissen}
        fahrtbild={fahrtbild}
        zug={zug}
        anfang={ersterRahmen(netz, fahrt, zug)}
        blick={blick}
        beiTippen={tippe}
      >
        <Ortssuche orte={() => listeErreichbare(spiel)} beiWahl={waehleOrt} />
        {tafel()}
      </Kartenflaeche>
    </section>
  );
}
