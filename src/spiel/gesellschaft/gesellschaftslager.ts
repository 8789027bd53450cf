// Das gemeinsame Lager der Gesellschaft. Es liegt beim Dienst; Zug und Geld ändern sich erst, wenn er zugestimmt hat.

import { ladungGesperrt, nenneZuWenig, rechneLadeeinheit, zaehleEntnahme } from "../../stand/buchung/depotLager.ts";
import { entnimmLadung, legeInLadung, postenVon } from "../../stand/buchung/ladung.ts";
import { type Weltantwort, weltdienst } from "../../stand/buchung/weltdienst.ts";
import { istNichtleer, zahlAus } from "../../stand/format/lesehilfen.ts";
import { startortVon } from "../../zug/bau/depotorte.ts";
import { istZahl } from "../../zug/grund/zahlen.ts";
import type { Lagerrueckgabe } from "../../zug/spielzustand.ts";
import { fassungAmZug, stueckKg } from "../../zug/waren/mengen.ts";
import { type Aktionsergebnis, KEINE_ANTWORT, lehneAb } from "../aktionsergebnis.ts";
import { WAGEN_FEHLEN } from "../handel/handel.ts";
import type { Ausbauangebot } from "../handel/lager.ts";
import { bezahle } from "../kasse.ts";
import type { Spiel } from "../spiel.ts";
import { nacheinander } from "./dienstreihe.ts";
import { istBildFrisch, istUngewiss, vergewissere } from "./fehlendeAntwort.ts";
import { type Gesellschaftslager, gesellschaftsLagerAusBericht } from "./lagerbericht.ts";
import {
  gibLagerwareZurueck,
  istLagerUngewiss,
  liegtDort,
  merkeNummer,
  merkeRueckgabe,
  rechneBewegteKg,
  streiche,
} from "./lagerrueckgabe.ts";

export type Gesellschaftslagerbild = Gesellschaftslager<Ausbauangebot>;

export interface Gesellschaftslagerergebnis extends Aktionsergebnis {
  /** wie es jetzt im Lager aussieht */
  lager?: Gesellschaftslagerbild;
}

interface GesellschaftslagerFelder {
  /** was der Dienst zuletzt vom Lager zeigte */
  gesLager: { depot: string; stand: Gesellschaftslagerbild; standMs: number } | null;
}

export const gesellschaftslagerFelder = (): GesellschaftslagerFelder => ({ gesLager: null });

const NUR_HIER = "Nur online, in einer Gesellschaft, im Depot";

/** Depot der Gesellschaft, an dem der Zug steht. Das Depot daheim gehört jedem allein. */
function gesellschaftsLagerHier(spiel: Spiel): string | null {
  if (!weltdienst.handelt() || !weltdienst.kontoGesellschaft()) return null;
  const { zustand } = spiel;
  const depot = spiel.depotHierSchluessel();
  if (!depot) return null;
  return depot !== startortVon(zustand) || zustand.gesellschaftsBau?.depots?.includes(depot) ? depot : null;
}

/** Das Bild aus einer Antwort des Dienstes; null, wenn sie keines enthält. */
function gesellschaftsLagerStand(
  spiel: Spiel,
  antwort: Weltantwort | null,
  depot: string | null = gesellschaftsLagerHier(spiel),
): Gesellschaftslagerbild | null {
  if (!depot || !Array.isArray(antwort?.j.lager)) return null;
  const stand = gesellschaftsLagerAusBericht(antwort.j, (geplantKg, kgJeGut) =>
    spiel.ausbauAngebot(geplantKg, kgJeGut),
  );
  spiel.gesLager = { depot, stand, standMs: Date.now() };
  return stand;
}

async function gesellschaftsLagerZeigen(spiel: Spiel): Promise<Gesellschaftslagerbild | null> {
  const depot = gesellschaftsLagerHier(spiel);
  if (!depot) return null;
  const antwort = (await gibLagerwareZurueck(spiel, depot)) ?? (await zeige(depot));
  // An der alten Nummer hängt, ob eine Anfrage ohne Antwort ankam.
  if (!istLagerUngewiss(spiel, depot)) merkeNummer(spiel, antwort);
  return antwort?.status === 200 ? gesellschaftsLagerStand(spiel, antwort, depot) : null;
}

const zeige = (depot: string) => weltdienst.gesellschaftsLagerAnfrage({ art: "zeigen", depot });

type Warenanfrage = Omit<Lagerrueckgabe, "depot">;

async function stelleAnfrage(
  spiel: Spiel,
  depot: string,
  anfrage: Warenanfrage | { art: "ausbau"; kg: number; euro: number },
): Promise<Weltantwort | null> {
  // Ohne ein Bild von vorher ließe sich nicht sagen, ob eine Anfrage ohne Antwort ankam.
  if (anfrage.art !== "ausbau" && !(spiel.gesLager?.depot === depot && istBildFrisch(spiel.gesLager))) {
    const gezeigt = await zeige(depot);
    // Auch ein „ok“ heißt hier nur, dass es etwas zu zeigen gäbe.
    if (!gesellschaftsLagerStand(spiel, gezeigt, depot)) return gezeigt?.status === 200 ? null : gezeigt;
    merkeNummer(spiel, gezeigt);
  }
  const { gesLager } = spiel;
  const frage = () => weltdienst.gesellschaftsLagerAnfrage({ ...anfrage, depot });
  if (anfrage.art === "ausbau" || gesLager?.depot !== depot) return frage();
  const { art, gut, menge } = anfrage;
  const vorher = gesLager.stand.waren.find((ware) => ware.gut === gut)?.kg ?? 0;
  const bewegt = rechneBewegteKg(art, gut, menge);
  // Bleibt die Antwort aus oder lädt der Spieler vorher neu, bleibt der Zug, wie er ist; kam die Anfrage doch an, macht
  // der nächste Blick ins Lager sie rückgängig.
  const zurueck = art === "ein" ? "aus" : "ein";
  const nach_nr = spiel.zustand.onlineHandelNr;
  const rueckgabe: Lagerrueckgabe = { art: zurueck, depot, gut, menge, falls_kg: vorher + bewegt, nach_nr };
  merkeRueckgabe(spiel, rueckgabe);
  spiel.speichern();
  const erste = await frage();
  const antwort = await vergewissere(erste, {
    vorher,
    bewegt,
    nr: spiel.zustand.onlineHandelNr,
    zeige: () => zeige(depot),
    zaehle: (gezeigt) => liegtDort(gezeigt, gut),
  });
  if (!istUngewiss(antwort)) {
    streiche(spiel, rueckgabe);
    // Stimmte der Dienst zu, sichert erst, wer auch den Zug geändert hat.
    if (antwort.j.ok !== true) spiel.speichern();
  }
  return antwort;
}

/**
 * Fragt den Dienst; erst wenn er zustimmt, ändert `fuehreAus` das Spiel. Ging inzwischen nicht mehr alles, antwortet es
 * mit dem Rest, der zurückgehört.
 */
async function frageLager(
  spiel: Spiel,
  depot: string,
  anfrage: Parameters<typeof stelleAnfrage>[2],
  fuehreAus: (antwort: Weltantwort["j"]) => Warenanfrage | false,
): Promise<Gesellschaftslagerergebnis> {
  // Ob eine frühere Anfrage ankam, sieht man nur, solange der Spieler nicht selbst weiterhandelt.
  await gibLagerwareZurueck(spiel, depot);
  if (istLagerUngewiss(spiel, depot)) return lehneAb(KEINE_ANTWORT);
  let antwort = await stelleAnfrage(spiel, depot, anfrage);
  const angenommen = antwort?.status === 200 && antwort.j.ok === true;
  if (antwort && angenommen) {
    const zurueck = fuehreAus(antwort.j);
    merkeNummer(spiel, antwort);
    if (zurueck) merkeRueckgabe(spiel, { ...zurueck, depot });
    spiel.speichern();
    antwort = (await gibLagerwareZurueck(spiel, depot)) ?? antwort;
  }
  // Nach der Handlung: das Angebot zum Ausbau rechnet mit dem Geld, das jetzt da ist.
  const lager = gesellschaftsLagerStand(spiel, antwort, depot);
  const fehler = antwort?.j.fehler;
  const ergebnis = angenommen ? { erfolg: true } : lehneAb(istNichtleer(fehler) ? fehler : KEINE_ANTWORT);
  return lager ? { ...ergebnis, lager } : ergebnis;
}

async function gesellschaftsLagerAusbauen(
  spiel: Spiel,
  bild: Gesellschaftslagerbild,
): Promise<Gesellschaftslagerergebnis> {
  const depot = gesellschaftsLagerHier(spiel);
  if (!depot) return lehneAb(NUR_HIER);
  const { waren, ausbau } = bild;
  const kgJeGut = new Map(waren.map(({ gut, kg }) => [gut, kg]));
  const { grund, kg, kosten } = spiel.ausbauAngebot(ausbau.nachKg - ausbau.kg, kgJeGut);
  if (grund) return lehneAb(grund);
  return frageLager(spiel, depot, { art: "ausbau", kg, euro: kosten.euro }, () => {
    bezahle(spiel, kosten.euro);
    return false;
  });
}

async function lagereInGesellschaft(
  spiel: Spiel,
  gut: string,
  einheiten?: number,
): Promise<Gesellschaftslagerergebnis> {
  const { zustand } = spiel;
  const depot = gesellschaftsLagerHier(spiel);
  if (!depot) return lehneAb(NUR_HIER);
  const posten = postenVon(zustand, gut);
  const grund = spiel.lagerOffen() ?? ladungGesperrt(posten);
  if (grund || !posten) return lehneAb(grund ?? "");
  const menge = Math.min(posten.menge, Math.max(0, Math.floor(einheiten ?? rechneLadeeinheit(gut))));
  if (!(menge > 0)) return lehneAb("Nichts gewählt");
  if (!spiel.frei(gut, menge)) return lehneAb("Gehört einem Warenauftrag");
  const { kaufpreis_je, frische = 1 } = posten;
  const anfrage = { art: "ein" as const, gut, menge, preis_kg: kaufpreis_je / stueckKg(gut), frische };
  return frageLager(spiel, depot, anfrage, () => {
    // Was der Spieler unterdessen verkauft hat, liegt nicht auch noch im Lager.
    const fort = menge - (postenVon(zustand, gut)?.menge ?? 0);
    spiel.lokBleibtStehen(() => entnimmLadung(zustand, gut, menge));
    return fort > 0 && { art: "aus", gut, menge: fort };
  });
}

/** `kg`: was davon im gemeinsamen Lager liegt. */
async function holeAusGesellschaft(
  spiel: Spiel,
  gut: string,
  kg: number,
  einheiten?: number,
): Promise<Gesellschaftslagerergebnis> {
  const { zustand } = spiel;
  const depot = gesellschaftsLagerHier(spiel);
  if (!depot) return lehneAb(NUR_HIER);
  const geschlossen = spiel.lagerOffen();
  if (geschlossen) return lehneAb(geschlossen);
  const lager = { [gut]: { kg, preisJeKg: 0 } };
  const menge = zaehleEntnahme(lager, gut, einheiten);
  if (!(menge > 0)) return lehneAb(nenneZuWenig(gut));
  if (fassungAmZug(zustand.gueterwagen, gut) < menge) return lehneAb(WAGEN_FEHLEN);
  return frageLager(spiel, depot, { art: "aus", gut, menge }, ({ preis_kg, frische }) => {
    const preisJe = zahlAus(preis_kg, 0) * stueckKg(gut);
    const passt = Math.min(menge, fassungAmZug(zustand.gueterwagen, gut));
    if (passt > 0) {
      spiel.lokBleibtStehen(() => legeInLadung(zustand, gut, passt, preisJe, istZahl(frische) ? frische : undefined));
    }
    const preis = istZahl(preis_kg) ? { preis_kg } : {};
    const alter = istZahl(frische) ? { frische } : {};
    return passt < menge && { art: "ein", gut, menge: menge - passt, ...preis, ...alter };
  });
}

/** Eine Handlung nach der anderen: Jede prüft, was die vorige im Zug und im Lager hinterließ. */
const derReiheNach =
  <A extends unknown[], T>(handle: (spiel: Spiel, ...angaben: A) => Promise<T>) =>
  (spiel: Spiel, ...angaben: A): Promise<T> =>
    nacheinander(spiel, () => handle(spiel, ...angaben));

export const gesellschaftslagerMethoden = {
  gesellschaftsLagerHier,
  gesellschaftsLagerStand,
  gesellschaftsLagerZeigen: derReiheNach(gesellschaftsLagerZeigen),
  gesellschaftsLagerAusbauen: derReiheNach(gesellschaftsLagerAusbauen),
  lagereInGesellschaft: derReiheNach(lagereInGesellschaft),
  holeAusGesellschaft: derReiheNach(holeAusGesellschaft),
};
