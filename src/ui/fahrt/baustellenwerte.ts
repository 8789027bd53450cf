// Rechnen in Wagen: was eine Baustelle braucht, was im Zug ist und wohin der Schutt kann.

import type { BaustelleAmZug, Schuttschaetzung, Schuttstadt } from "../../spiel/bau/baustellen.ts";
import { wagenFuerLadungen, wagenFuerStuecke } from "../../spiel/bau/wagenzahl.ts";
import { istSchuttVon, SCHUTT } from "../../zug/bau/bauauftraege.ts";
import { begrenze } from "../../zug/grund/zahlen.ts";
import type { Spielzustand } from "../../zug/spielzustand.ts";

type Ladung = Spielzustand["zugLadung"];

export function mengeImZug(ladung: Ladung, gut: string): number {
  return ladung.reduce((summe, posten) => (posten.gut === gut && !posten.verdorben ? summe + posten.menge : summe), 0);
}

interface Schuttlage {
  /** von dieser Baustelle im Zug, in Stücken und Wagen */
  hierMenge: number;
  hierWagen: number;
  /** andere Baustelle, deren Schutt im Zug liegt */
  fremd: string;
}

export function liesSchuttlage(ladung: Ladung, baustelle: Pick<BaustelleAmZug, "name" | "ziel">): Schuttlage {
  let hierMenge = 0;
  let fremd = "";
  for (const posten of ladung) {
    if (posten.gut !== SCHUTT || !posten.schutt) continue;
    if (istSchuttVon(posten, baustelle)) hierMenge += posten.menge;
    else fremd = posten.schutt.von;
  }
  return { hierMenge, hierWagen: wagenFuerStuecke(SCHUTT, hierMenge), fremd };
}

/** So viele Wagen lädt man gewöhnlich: was die Lok hier anfährt und in eine der Städte bringt. */
export function schuttVorschlag({ hier, staedte }: Schuttschaetzung, imZug: number): number {
  const ziel = staedte.reduce(
    (meiste, { hoechstens, bahnsteig }) => Math.max(meiste, Math.min(hoechstens, bahnsteig - imZug)),
    0,
  );
  return Math.min(hier, ziel);
}

export function erreichtStadt({ zuSchwer, hoechstens, bahnsteig }: Schuttstadt, imZug: number, dazu: number): boolean {
  return !zuSchwer && dazu <= hoechstens && imZug + dazu <= bahnsteig;
}

interface Schuttwahl {
  /** noch abzufahren */
  offen: number;
  gewaehlt: number;
  zuSchwer: boolean;
}

export function waehleSchutt(
  baustelle: Pick<BaustelleAmZug, "abfahren">,
  schaetzung: Schuttschaetzung | null,
  imZug: number,
  wunsch: number | null,
): Schuttwahl {
  const offen = wagenFuerLadungen(SCHUTT, baustelle.abfahren[SCHUTT] ?? 0);
  const vorschlag = schaetzung ? Math.min(offen, schuttVorschlag(schaetzung, imZug)) : 0;
  const gewaehlt = begrenze(wunsch ?? vorschlag, 0, offen);
  return {
    offen,
    gewaehlt,
    zuSchwer: schaetzung !== null && (schaetzung.hierZuSchwer || gewaehlt > schaetzung.hier),
  };
}
