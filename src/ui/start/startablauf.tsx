// Entscheidet, was nach dem Laden zuerst kommt: eine Frage zu Konto und Spielstand oder gleich das Spiel.
import type { ReactNode } from "react";
import { dateiLesefehler } from "../../stand/ablage/starterdatei";
import { SPIELSTAND_SCHLUESSEL } from "../../stand/ablage/verschleierung";
import { pruefeNeueVersion } from "../../stand/geraet";
import {
  abgemeldetHier,
  inDerApp,
  online,
  onlineVorbereiten,
  standWahl,
  waehleStand,
  zeigeKontoHinweis,
} from "../../stand/online/dienst";
import { sendeOffeneBerichte } from "../diagnose/fehlerbericht";
import { pruefeLetztesEnde } from "../diagnose/speicherwache";
import { setzeSchonendeGrafik } from "./schonendeGrafik";
import { AbgemeldetSeite } from "./seiten/AbgemeldetSeite";
import { DateifehlerSeite } from "./seiten/DateifehlerSeite";
import { KontoHinweisSeite } from "./seiten/KontoHinweisSeite";
import { LadefehlerSeite } from "./seiten/LadefehlerSeite";
import { Ladeschirm } from "./seiten/Ladeschirm";
import { NeueVersionSeite } from "./seiten/NeueVersionSeite";
import { StandWahlSeite } from "./seiten/StandWahlSeite";
import { ladeSpiel } from "./spielladen";
import { antworteAnderenTabs } from "./tabsperre";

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
  if (inDerApp()) void import("../diagnose/appbegleitung").then(({ begleiteApp }) => begleiteApp());
}
