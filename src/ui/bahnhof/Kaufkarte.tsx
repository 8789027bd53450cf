// biome-ignore-all lint/correctness/useHookAtTopLevel: Hooks heißen hier deutsch.
import { useEffect, useMemo, useState } from "react";
import { Lagerauffrischer } from "../../spiel/gesellschaft/lagerauffrischer.ts";
import { handleMitMeldung } from "../../spiel/gesellschaft/onlineHandel.ts";
import type { Spiel } from "../../spiel/spiel.ts";
import { holeBahnhofsdatei } from "../../zug/waren/bahnhofsdatei.ts";
import { Klappkarte } from "../bausteine/Karte.tsx";
import { Meldung } from "../bausteine/Meldung.tsx";
import { zaehle } from "../bausteine/zahlen.ts";
import type { Geschaeft } from "../hilfe/erstesGeschaeft.ts";
import { empfohlenerKauf } from "../hilfe/vorwissen.ts";
import { Kaufware } from "./Kaufware.tsx";
import { kaufangebot, waehleZiele } from "./kaufangebot.ts";

interface Angaben {
  spiel: Spiel;
  aktualisiere: () => void;
  bahnhof: string;
  /** Wagen, die am Bahnsteig noch hinter den Zug passen */
  freieWaggons: number;
}

const angeboteVon = (bahnhof: string) => holeBahnhofsdatei(bahnhof)?.gueter?.kaufen ?? {};

/** Wo jede Ware gefragt ist. Die Suche durchs Netz ist teuer und ändert sich selten. */
function nutzeNachfrage(spiel: Spiel, bahnhof: string, nr: number) {
  const netz = spiel.zustand.freischaltungen.join("|");
  // biome-ignore lint/correctness/useExhaustiveDependencies: Netz und Nummer sagen, wann neu zu suchen ist
  return useMemo(
    () =>
      new Map(Object.keys(angeboteVon(bahnhof)).map((gut) => [gut, spiel.gefragtIn(gut, Number.POSITIVE_INFINITY)])),
    [spiel, bahnhof, netz, nr],
  );
}

/**
 * Wozu die Anleitung rät; undefined, solange sie sucht. Sucht sie noch einmal oder ist sie zu Ende, bleibt es beim Alten:
 * Sonst spränge die Menge unter dem Finger.
 */
function nutzeRat(spiel: Spiel): Geschaeft | null | undefined {
  const laeuft = spiel.zustand.ersteFahrt === "laeuft";
  const neuer = laeuft ? empfohlenerKauf(spiel) : undefined;
  const [rat, setzeRat] = useState(laeuft ? neuer : null);
  if (neuer === undefined || neuer === rat) return rat;
  setzeRat(neuer);
  return neuer;
}

function Kaufliste({ spiel, aktualisiere, bahnhof, freieWaggons }: Angaben) {
  const [fehler, setzeFehler] = useState<{ gut: string; text: string } | null>(null);
  const [nr, setzeNr] = useState(0);
  const [auffrischer] = useState(() => new Lagerauffrischer());
  /** die aufgeklappten Waren; undefined, solange weder die Anleitung noch der Spieler eine aufgeschlagen hat */
  const [offene, setzeOffene] = useState<readonly string[]>();
  const nachfrage = nutzeNachfrage(spiel, bahnhof, nr);
  const waren = Object.entries(angeboteVon(bahnhof)).map(([gut, posten]) => {
    const angebot = kaufangebot(spiel, bahnhof, gut, posten);
    return { angebot, ziele: waehleZiele(spiel, angebot, nachfrage.get(gut) ?? []) };
  });

  useEffect(() => {
    const orte = waren.flatMap(({ ziele }) => ziele.map((ziel) => ziel.bahnhof));
    auffrischer.frische(spiel.zustand, orte, () => {
      setzeNr((alt) => alt + 1);
      aktualisiere();
    });
  });
  useEffect(() => () => auffrischer.beende(), [auffrischer]);

  const listen = [...nachfrage.values()];
  const rat = nutzeRat(spiel);
  // Auf der ersten Fahrt steht die Ware offen, zu der die Anleitung rät, sobald sie es weiß. War der Spieler schneller,
  // bleibt alles, wie er es vor sich hat.
  if (offene === undefined && rat !== undefined) {
    setzeOffene([rat?.gut ?? (waren.find(({ angebot }) => angebot.hoechstens > 0) ?? waren[0]).angebot.gut]);
  }
  const klappe = (gut: string, auf: boolean) =>
    setzeOffene((bisher = []) => {
      if (bisher.includes(gut) === auf) return bisher;
      return auf ? [...bisher, gut] : bisher.filter((anderes) => anderes !== gut);
    });
  return (
    <>
      {listen[0] === null && <Meldung>Wo die Waren gefragt sind, weiß der Zugführer – im Reiter Personal.</Meldung>}
      {listen.every((liste) => liste?.length === 0) && (
        <Meldung>
          Der Zugführer kennt noch keinen Bahnhof, der diese Waren abnimmt. Mit jedem neuen Bahnhof weiß er mehr.
        </Meldung>
      )}
      {freieWaggons <= 0 && (
        <Meldung art="achtung">Der Bahnsteig ist voll – mehr Wagen passen hier nicht hinter die Lok.</Meldung>
      )}
      {waren.map(({ angebot, ziele }) => (
        <Kaufware
          key={angebot.gut}
          spiel={spiel}
          bahnhof={bahnhof}
          angebot={angebot}
          ziele={ziele}
          geraten={rat?.gut === angebot.gut ? rat.teilmenge : undefined}
          auf={offene?.includes(angebot.gut) === true}
          beiKlappen={(auf) => klappe(angebot.gut, auf)}
          fehler={fehler?.gut === angebot.gut ? fehler.text : undefined}
          beiKauf={(menge) => {
            const { gut, preisJe } = angebot;
            const kaufe = () => spiel.kaufe(gut, menge, preisJe);
            const zeige = (text: string | null) => setzeFehler(text ? { gut, text } : null);
            void handleMitMeldung(spiel, "kaufen", gut, menge, kaufe, aktualisiere, zeige);
          }}
        />
      ))}
    </>
  );
}

/** Was der Bahnhof verkauft und wo es Gewinn bringt. */
export function Kaufkarte(angaben: Angaben) {
  const zahl = Object.keys(angeboteVon(angaben.bahnhof)).length;
  if (zahl === 0) return null;
  return (
    <Klappkarte titel="Güter kaufen" teil="kaufen" klasse="vorn" kurz={zaehle(zahl, "Ware", "Waren")}>
      <Kaufliste {...angaben} />
    </Klappkarte>
  );
}
