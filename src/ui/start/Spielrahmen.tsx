/*
 * Holds the running game together: it keeps the open view, draws the matching header and layers
 * hints and dialogs around it. View changes go through `zeige`, which prepares the station and
 * remembers the way back from the map. Driving controls change the game first and then refresh the
 * display. The driving view stays mounted while hidden; the others are mounted when opened.
 * Effects react to arrivals, preload views and listen for memory trouble.
 */
import { Activity, Suspense, useCallback, useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from "react";
import { starteSammelabfrage } from "../../stand/online/dienst.ts";
import { rechneInScheiben } from "../../zug/grund/scheiben.ts";
import { Gutschriftbuchung } from "../diagnose/Gutschriftbuchung.tsx";
import { KontoErinnerung } from "../diagnose/KontoErinnerung.tsx";
import { Posthinweis } from "../diagnose/Posthinweis.tsx";
import { SPEICHER_EREIGNIS, Speicherwache } from "../diagnose/speicherwache.ts";
import { Fahransicht } from "../fahrt/Fahransicht.tsx";
import { InfoBlasen } from "../hilfe/InfoBlasen.tsx";
import { TutorialBlase } from "../hilfe/TutorialBlase.tsx";
import { ZusatzhilfeHinweis } from "../hilfe/ZusatzhilfeHinweis.tsx";
import type { Modus } from "./ansichten.ts";
import {
  Bahnhofsansicht,
  Depotansicht,
  Entwicklerbrief,
  ErsteFahrtFuehrer,
  Fahrtenbuchansicht,
  Hilfeansicht,
  ladeAnsichtenVor,
  Optionsansicht,
  Personalansicht,
  Zielansicht,
  Zuginfoansicht,
} from "./ansichtstabelle.ts";
import { nutzeAnzeige } from "./anzeigequelle.ts";
import { Fahrtkopf } from "./Fahrtkopf.tsx";
import { fuehreSpiel } from "./fuehreSpiel.ts";
import { Grafikmeldung, type Grafiknachricht } from "./Grafikmeldung.tsx";
import { Kopfhinweise } from "./Kopfhinweise.tsx";
import { LOKFUEHRER_RUNDGANG } from "./lokfuehrerRundgang.ts";
import { MitAnzeige } from "./MitAnzeige.tsx";
import { Papierkopf } from "./Papierkopf.tsx";
import { nutzeRundgang } from "./rundgang.ts";
import { Sicherungswarnung } from "./Sicherungswarnung.tsx";
import { nachDerPause } from "./spielpause.ts";
import { bindeTaste } from "./tasten.ts";
import { rechneVor } from "./vorrechnung.ts";
import "./rahmen.css";

const VORLADEN_NACH_MS = 2500;

/** Er misst nur auf Wunsch: Sein Programm soll den Start nicht aufhalten. */
async function ladeLeistungsmonitor(): Promise<void> {
  // A failed download becomes null, so the monitor is simply left out and the game runs on.
  const monitor = await import("../diagnose/leistung.ts").catch(() => null);
  if (monitor?.istLeistungsanzeigeGemerkt()) monitor.ferrovaneLeistung.an(true, false);
}

/** Der Rahmen des laufenden Spiels: Kopf, Menü, die offene Ansicht und was über allen liegt. */
export function Spielrahmen() {
  const { spiel, quelle, aktualisiere } = fuehreSpiel();
  const [modus, setzeModus] = useState<Modus>("fahrt");
  // The last view other than the map. A ref is enough, since changing it does not need a redraw.
  const vorKarte = useRef<Modus>("fahrt");
  const [menueOffen, setzeMenueOffen] = useState(false);
  const [reiter, setzeReiter] = useState("zeitung");
  const [blick, setzeBlick] = useState<string | null>(null);
  // Serves as the key of the staff view: counting up mounts it afresh and drops its local state.
  const [personalNr, setzePersonalNr] = useState(0);
  // Stays until dismissed. A "knapp" notice is held back while driving and appears once another
  // view is open.
  const [grafik, setzeGrafik] = useState<Grafiknachricht | null>(null);
  const inhalt = useRef<HTMLElement>(null);
  const imBahnhof = nutzeAnzeige(quelle, "schnell", ({ stehtInBahnhof }) => stehtInBahnhof);
  const ersteFahrt = nutzeAnzeige(quelle, "langsam", () => spiel.zustand.ersteFahrt);

  const bereiteBahnhofVor = () => {
    // Asks the source for the current state, because the value from the last render may be
    // outdated when a handler runs.
    if (!quelle.jetzt().stehtInBahnhof) return;
    spiel.bereiteBahnhofVor();
    spiel.speichern();
  };

  /**
   * Der einzige Weg in eine Ansicht: der Bahnhof will vorbereitet sein, und die Karte merkt sich den Rückweg. `ort`
   * zeigt sie nur dieses Mal; wer sie später aufschlägt, sucht etwas anderes.
   */
  const zeige = (neu: Modus, ort: string | null = null) => {
    // The map itself is not remembered, otherwise returning from it would lead back to the map.
    if (neu !== "ziel") vorKarte.current = neu;
    // Comes before the switch so that the station view already finds the prepared state; the
    // refresh at the end then passes that state on.
    if (neu === "bahnhof") bereiteBahnhofVor();
    setzeBlick(ort);
    setzeModus(neu);
    if (neu === "bahnhof") aktualisiere();
  };
  const { rundgang, beginne, weiter } = nutzeRundgang({
    modus,
    zeige,
    // Passed as a function so that the tour can ask again at each step instead of keeping an old
    // answer.
    imBahnhof: () => quelle.jetzt().stehtInBahnhof,
  });

  // Keeps one identity across redraws, because the menu's effect depends on it and would otherwise
  // renew its document listeners each time.
  const schliesseMenue = useCallback(() => setzeMenueOffen(false), []);
  const menue = {
    modus,
    offen: menueOffen,
    beiZu: schliesseMenue,
    beiSchalten: () => {
      setzeMenueOffen(!menueOffen);
      // In the staff view, using the menu button also resets that view, both on opening and on
      // closing.
      if (modus === "personal") setzePersonalNr((nr) => nr + 1);
    },
    beiWahl: (neu: Modus) => {
      schliesseMenue();
      if (neu === "personal") setzePersonalNr((nr) => nr + 1);
      zeige(neu);
      // The chosen entry disappears with the menu, so the focus moves into the content.
      // `preventScroll` keeps this from moving the page.
      inhalt.current?.focus({ preventScroll: true });
    },
  };

  bindeTaste("karte", () => {
    schliesseMenue();
    // The same key opens the map and leads back: opened from the depot, a second press returns to
    // the depot.
    zeige(modus === "ziel" ? vorKarte.current : "ziel");
  });

  // Reads the current `modus` without making it a dependency. The effect below thus follows
  // arrivals only, and opening the station view by hand is not prepared a second time.
  const beiAnkunft = useEffectEvent(() => {
    if (modus !== "bahnhof") return;
    bereiteBahnhofVor();
    aktualisiere();
  });
  useEffect(() => {
    if (imBahnhof) beiAnkunft();
  }, [imBahnhof]);

  // A layout effect runs before the browser paints, so the new view does not flash with the old
  // attribute or scroll position.
  useLayoutEffect(() => {
    document.documentElement.dataset.ansicht = modus;
    window.scrollTo(0, 0);
  }, [modus]);

  const bereiteVor = useEffectEvent(async () => {
    // The views are loaded first; the advance calculation starts only after that and runs in
    // slices.
    await ladeAnsichtenVor();
    await rechneInScheiben(rechneVor(spiel));
  });
  useEffect(() => {
    const sageVorladenAb = nachDerPause(VORLADEN_NACH_MS, () => void bereiteVor());
    const beiSpeicher = (ereignis: Event) => setzeGrafik((ereignis as CustomEvent<Grafiknachricht>).detail);
    // Registered before the memory watch starts, so that an event raised during its start is not
    // missed.
    window.addEventListener(SPEICHER_EREIGNIS, beiSpeicher);
    const beendet = Speicherwache();
    // A result from the start goes into the same state as later events, so both use one notice.
    if (beendet) setzeGrafik(beendet);
    void ladeLeistungsmonitor();
    return () => {
      // Cancels the preload if the frame goes away before the pause is over.
      sageVorladenAb();
      window.removeEventListener(SPEICHER_EREIGNIS, beiSpeicher);
    };
  }, []);

  // What the start function returns becomes the effect's cleanup. The play time is passed as a
  // function, so each call reads the current value.
  useEffect(() => starteSammelabfrage(() => spiel.zustand.statistik.spielzeitS), [spiel]);

  // The order matters: refreshing first would show the state from before the command.
  const danach = (handle: () => void) => {
    handle();
    aktualisiere();
  };
  const faehrt = modus === "fahrt";
  // Undefined without a tour or past its last step, in which case no bubble is drawn.
  const schritt = rundgang?.schritte[rundgang.nr];

  // Called only outside the driving view, so "fahrt" does not reach the default branch. The views
  // there share one wrapper that hands them the current state.
  const ansicht = () => {
    switch (modus) {
      case "zuginfo":
        return <Zuginfoansicht spiel={spiel} />;
      case "fahrtenbuch":
        return (
          <Fahrtenbuchansicht
            spiel={spiel}
            reiter={reiter}
            beiReiter={setzeReiter}
            zeigeOrt={(ort) => zeige("ziel", ort)}
          />
        );
      case "optionen":
        return <Optionsansicht spiel={spiel} zurFahrt={() => zeige("fahrt")} zumPersonal={() => zeige("personal")} />;
      case "hilfe":
        return <Hilfeansicht />;
      default:
        return (
          <MitAnzeige key={modus} quelle={quelle} aktualisiere={aktualisiere}>
            {(anzeige) => {
              const angaben = { spiel, quelle, anzeige, aktualisiere };
              if (modus === "bahnhof") return <Bahnhofsansicht {...angaben} />;
              if (modus === "depot") return <Depotansicht {...angaben} />;
              if (modus === "personal") return <Personalansicht key={personalNr} {...angaben} />;
              // Takes whatever the cases above leave over. `blick` is the place to show, or null
              // when the map was opened without one.
              return <Zielansicht zeige={blick} zurFahrt={() => zeige("fahrt")} {...angaben} />;
            }}
          </MitAnzeige>
        );
    }
  };

  return (
    <>
      <InfoBlasen />
      <Sicherungswarnung quelle={quelle} />
      {faehrt ? <Fahrtkopf quelle={quelle} {...menue} /> : <Papierkopf spiel={spiel} quelle={quelle} {...menue} />}
      {grafik && !(faehrt && grafik.grund === "knapp") && (
        <Grafikmeldung {...grafik} beiWeiter={() => setzeGrafik(null)} />
      )}
      {!faehrt && <Kopfhinweise spiel={spiel} quelle={quelle} modus={modus} zeige={zeige} />}
      {ersteFahrt === "laeuft" && (
        <Suspense>
          <ErsteFahrtFuehrer spiel={spiel} quelle={quelle} modus={modus} />
        </Suspense>
      )}
      <KontoErinnerung spiel={spiel} quelle={quelle} />
      <Suspense>
        <Entwicklerbrief spiel={spiel} />
      </Suspense>
      <Gutschriftbuchung spiel={spiel} />
      <Posthinweis spiel={spiel} />
      <ZusatzhilfeHinweis spiel={spiel} quelle={quelle} modus={modus} />
      {rundgang && schritt?.ansicht === modus && (
        <TutorialBlase
          key={rundgang.nr}
          schritte={[schritt]}
          zaehler={`${rundgang.nr + 1} von ${rundgang.schritte.length}`}
          beiEnde={weiter}
        />
      )}
      <main className="inhalt" ref={inhalt} tabIndex={-1}>
        {/* Die Landschaft braucht lange zum Entstehen: Wer im Bahnhof oder auf der Karte war, findet sie noch vor. */}
        <Activity mode={faehrt ? "visible" : "hidden"}>
          <Fahransicht
            spiel={spiel}
            quelle={quelle}
            beiAktualisieren={aktualisiere}
            beiBahnhof={() => zeige("bahnhof")}
            beiKarte={() => zeige("ziel")}
            beiZeitung={() => {
              // Sets the tab as well, since the logbook would otherwise open on the one used last.
              setzeReiter("zeitung");
              zeige("fahrtenbuch");
            }}
            beiZuginfo={() => zeige("zuginfo")}
            beiSteuerungZeigen={() => beginne(LOKFUEHRER_RUNDGANG, "fahrt")}
            beiGas={(prozent) => danach(() => spiel.setzeGas(prozent))}
            beiBremse={(prozent) => danach(() => spiel.setzeBremse(prozent))}
            beiMotor={() => danach(() => spiel.motorUmschalten())}
            beiZuruecksetzen={() => danach(() => spiel.zuruecksetzen())}
          />
        </Activity>
        {!faehrt && <Suspense>{ansicht()}</Suspense>}
      </main>
    </>
  );
}
