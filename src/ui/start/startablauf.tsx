// Entscheidet, was nach dem Laden zuerst kommt: eine Frage zu Konto und Spielstand oder gleich das Spiel.
import type { ReactNode } from "react";
import { dateiLesefehler } from "../../stand/ablage/starterdatei.ts";
import { SPIELSTAND_SCHLUESSEL } from "../../stand/ablage/verschleierung.ts";
import { pruefeNeueVersion } from "../../stand/geraet.ts";
import {
  abgemeldetHier,
  inDerApp,
  online,
  onlineVorbereiten,
  standWahl,
  waehleStand,
  zeigeKontoHinweis,
} from "../../stand/online/dienst.ts";
import { sendeOffeneBerichte } from "../diagnose/fehlerbericht.ts";
import { pruefeLetztesEnde } from "../diagnose/speicherwache.ts";
import { setzeSchonendeGrafik } from "./schonendeGrafik.ts";
import { AbgemeldetSeite } from "./seiten/AbgemeldetSeite.tsx";
import { DateifehlerSeite } from "./seiten/DateifehlerSeite.tsx";
import { KontoHinweisSeite } from "./seiten/KontoHinweisSeite.tsx";
import { LadefehlerSeite } from "./seiten/LadefehlerSeite.tsx";
import { Ladeschirm } from "./seiten/Ladeschirm.tsx";
import { NeueVersionSeite } from "./seiten/NeueVersionSeite.tsx";
import { StandWahlSeite } from "./seiten/StandWahlSeite.tsx";
import { ladeSpiel } from "./spielladen.ts";
import { antworteAnderenTabs } from "./tabsperre.ts";

const VERSION_ERSTMALS_MS = 60_000;
const VERSION_ALLE_MS = 600_000;

type Zeiger = (inhalt: ReactNode) => void;

function starteVersionspruefung(): void {
  setTimeout(() => void pruefeNeueVersion(), VERSION_ERSTMALS_MS);
  setInterval(() => void pruefeNeueVersion(), VERSION_ALLE_MS);
}

/** Die erste Seite, die der Spieler beantworten muss; null, wenn es keine gibt. */
export function waehleStartseite(weiter: () => void): ReactNode {
  if (online.veraltet) return <NeueVersionSeite aufDerSeite={online.aufDerSeite} weiter={weiter} />;
  const daten = standWahl();
  if (daten)
    return (
      <StandWahlSeite
        daten={daten}
        waehle={(wahl) =>
          void waehleStand(wahl)
            .catch(() => {})
            .then(weiter)
        }
      />
    );
  const konto = abgemeldetHier();
  if (konto) return <AbgemeldetSeite konto={konto} weiter={weiter} />;
  return zeigeKontoHinweis() ? <KontoHinweisSeite weiter={weiter} /> : null;
}

export async function fuehreStartAus(zeige: Zeiger): Promise<void> {
  antworteAnderenTabs();
  const lesefehler = dateiLesefehler();
  if (lesefehler) return zeige(<DateifehlerSeite {...lesefehler} />);
  // Beide senken die Grafik, wo sie dem Gerät zu viel war: ehe die Landschaft mit der alten beginnt.
  setzeSchonendeGrafik();
  pruefeLetztesEnde();
  const spiel = ladeSpiel();
  // Wer den Fehler zeigt, wartet erst später darauf.
  spiel.catch(() => {});
  await onlineVorbereiten(SPIELSTAND_SCHLUESSEL).catch(() => {});
  starteVersionspruefung();
  sendeOffeneBerichte().catch(() => {});
  // Wie ein Bahnhof auf seinem Schild heißt, steht in den Daten.
  if (standWahl()) await spiel.catch(() => {});

  const zeigeSpiel = () =>
    spiel.then(
      (Spielrahmen) => zeige(<Spielrahmen />),
      (fehler: unknown) => {
        console.error(fehler);
        zeige(<LadefehlerSeite />);
      },
    );
  const startseite = waehleStartseite(() => {
    zeige(<Ladeschirm />);
    void zeigeSpiel();
  });
  if (startseite) zeige(startseite);
  else await zeigeSpiel();
  if (inDerApp()) void import("../diagnose/appbegleitung.tsx").then(({ begleiteApp }) => begleiteApp());
}
