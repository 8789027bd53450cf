// Wissen und Baustand, den die Gesellschaft teilt, am laufenden Spiel.
import { weltdienst } from "../../stand/buchung/weltdienst.ts";
import { schliesseFertigeAb } from "../../zug/bau/elektrobau.ts";
import type { Spiel } from "../spiel.ts";
import { ladeStreckeNeu } from "../ziele/weltwechsel.ts";
import {
  type Kundeneintrag,
  type Kundenstand,
  mischeKunde,
  naechsteKundeScheibe,
  neueKunde,
} from "./gesellschaftskunde.ts";

interface GesellschaftswissenFelder {
  /** alles, was der Dienst von der Gesellschaft weiß, ist angekommen */
  kundeFertig: boolean;
}

export const gesellschaftswissenFelder = (): GesellschaftswissenFelder => ({ kundeFertig: false });

/** Solange es aussteht, kann ein Abschnitt bekannt sein, ohne dass das Spiel es schon weiß. */
function kundeAusstehend({ zustand, kunde, kundeFertig }: Spiel): boolean {
  const gesellschaft = zustand.gesellschaftsBau;
  if (!gesellschaft || !weltdienst.handelt()) return false;
  return !kundeFertig || kunde?.id !== gesellschaft.id;
}

/** Nimmt Einträge der Gesellschaft auf; ohne Gesellschaft ist ihr Wissen vergessen. */
function uebernimmKunde(
  spiel: Spiel,
  id: number | null,
  eintraege: readonly Kundeneintrag[] = [],
  fertig = true,
): void {
  if (id === null) {
    spiel.kunde = null;
    spiel.kundeFertig = false;
    return;
  }
  if (spiel.kunde?.id !== id) {
    spiel.kunde = neueKunde(id);
    spiel.kundeFertig = false;
  }
  mischeKunde(spiel.kunde, eintraege);
  if (fertig) spiel.kundeFertig = true;
}

/** Was der Spieler seit der letzten Meldung selbst erkundet hat. */
function eigeneErkundung(
  { zustand }: Spiel,
  gemeldet: Partial<Kundenstand> | null | undefined,
): { neu: string[]; bis: Kundenstand } {
  const { besuchteBahnhoefe: h, durchfahreneBahnhoefe: n = [], bekannteAbschnitte: a } = zustand;
  return naechsteKundeScheibe({ h, n, a }, gemeldet);
}

/** Andere haben gebaut: die Strecke unter dem Zug entsteht neu. */
function uebernimmBaustand(spiel: Spiel): void {
  spiel.zustand.freischaltungen = schliesseFertigeAb(spiel.zustand.freischaltungen);
  spiel.setzeBaustellenMarken();
  ladeStreckeNeu(spiel);
}

export const gesellschaftswissenMethoden = {
  kundeAusstehend,
  uebernimmKunde,
  eigeneErkundung,
  uebernimmBaustand,
};
