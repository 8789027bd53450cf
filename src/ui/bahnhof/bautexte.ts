// Reparaturen, Neubauten und Baustellen in Sätzen.

import type { Neubauangebot, Schadstellenangebot } from "../../spiel/bau/schadstellen.ts";
import { sucheBahnhofSchluessel } from "../../spiel/handel/abnehmer.ts";
import type { Spiel } from "../../spiel/spiel.ts";
import { fehlendeStuecke, reparaturMaterial } from "../../zug/bau/bauauftraege.ts";
import { beiDatenwechsel } from "../../zug/daten/spieldaten.ts";
import { euroText } from "../../zug/grund/texte.ts";
import { alleWege } from "../../zug/netz/pfade.ts";
import { bahnhofsName } from "../../zug/netz/schluessel.ts";
import { EINGESTUERZT, SPERREN_BEACHTEN } from "../../zug/netz/weltmarken.ts";
import { netzBahnhofsdateien } from "../../zug/waren/bahnhofsdatei.ts";
import { ganzeZahl } from "../bausteine/zahlen.ts";
import { fehltNochText, LIEFERORT_AUSBAU, lieferortText } from "./baustellentexte.ts";
import { fristText, verbinde } from "./formate.ts";

/**
 * One decimal with a comma: 12345 m becomes "12,3 km". There is no thousands separator.
 */
export const kmText = (meter: number) => `${(meter / 1000).toFixed(1).replace(".", ",")} km`;

const gesellschaftText = (name: string | undefined) => (name ? ` von ${name} (Gesellschaft)` : "");
const gueterText = (euro: number | undefined) => euro !== undefined && `Güter am Ort etwa ${euroText(euro)}`;

/** Das andere Ende, von hier aus gesehen. */
export const fernesEnde = ({ von, nach }: { von: string; nach: string }, hier: string) => (von === hier ? nach : von);

/**
 * If the player stands at one end of the section, the text names the direction to the other end;
 * from elsewhere it names both ends.
 */
export function stellenName(stelle: Schadstellenangebot, hier: string): string {
  const { name, von, nach } = stelle;
  const wo = [von, nach].includes(hier)
    ? `Richtung ${bahnhofsName(fernesEnde(stelle, hier))}`
    : `zwischen ${bahnhofsName(von)} und ${bahnhofsName(nach)}`;
  return `${name} – ${wo}`;
}

/** `jenseits`: was es für sie auf dieser Seite nicht gibt */
export function stellenDetail(stelle: Schadstellenangebot, jenseits = ""): string {
  // The cases are checked from finished to open: repaired, then ordered, then still for sale.
  // Price and material are mentioned only in the last one.
  const { repariert, auftrag, auftragVon, schritt, was, laengeM, limitKmh, preisEuro, gueterEuro, gleisAb } = stelle;
  if (repariert) return "instand gesetzt";
  if (auftrag) {
    return `beauftragt${gesellschaftText(auftragVon)} – fehlt noch: ${fehltNochText(auftrag)}. ${lieferortText(gleisAb)}`;
  }
  // Without a speed limit the site reads as cleared. A blocked site, recognised by gleisAb, shows
  // "gesperrt" instead of either wording.
  const frei = limitKmh === undefined ? "freigeräumt" : `bisher ${limitKmh} km/h`;
  return verbinde([
    `${schritt ? `Schritt ${schritt} von 2: ` : ""}${was}`,
    `${ganzeZahl(Math.round(laengeM))} m, ${gleisAb ? "gesperrt" : frei}`,
    euroText(preisEuro),
    jenseits || gueterText(gueterEuro),
  ]);
}

export function neubauDetail(neubau: Neubauangebot): string {
  const { gebaut, auftrag, auftragVon, imBauBis, fehlt, erkundet, von, nach } = neubau;
  if (gebaut) return "gebaut";
  if (auftrag) {
    // imBauBis is in Unix seconds, Date.now() in milliseconds, hence the factor. A date already
    // past leaves out the building time, which fristText would otherwise show as "1 min".
    const bauzeit = imBauBis !== undefined && imBauBis * 1000 > Date.now() && ` – Bauzeit noch ${fristText(imBauBis)}`;
    return `im Bau${gesellschaftText(auftragVon)}${bauzeit || ""} – fehlt noch: ${fehltNochText(auftrag)}. ${LIEFERORT_AUSBAU}`;
  }
  // Reached only without an open order, so nothing is left to deliver and just the waiting time
  // counts. The checks below follow the same pattern: the first obstacle found is the only one
  // named.
  if (imBauBis !== undefined) return `im Bau – fertig in ${fristText(imBauBis)}`;
  if (fehlt) return `Erst nach dem Bau: ${fehlt}`;
  if (!erkundet) return `Erst baubar, wenn der Zug in ${bahnhofsName(von)} und ${bahnhofsName(nach)} war`;
  const { text, laengeM, umwegM, preisEuro, gueterEuro, bauStunden } = neubau;
  return verbinde([
    text,
    kmText(laengeM) + (umwegM === null ? "" : ` statt ${kmText(umwegM)}`),
    euroText(preisEuro),
    gueterText(gueterEuro),
    bauStunden ? `${bauStunden} h Bauzeit` : "",
  ]);
}

/**
 * Remembers the sellers per good, because finding them means going through all station files. The
 * entries depend on the loaded data and are therefore dropped when it changes.
 */
const verkaeufer = new Map<string, readonly string[]>();
beiDatenwechsel(() => verkaeufer.clear());

/** Alle Bahnhöfe, die das Gut verkaufen. */
function verkaeuferVon(gut: string): readonly string[] {
  let orte = verkaeufer.get(gut);
  if (!orte) {
    // A station whose name yields no key is left out, since flatMap swallows the empty list.
    orte = netzBahnhofsdateien().flatMap(([, datei]) =>
      datei.gueter?.kaufen?.[gut] ? (sucheBahnhofSchluessel(datei.name) ?? []) : [],
    );
    verkaeufer.set(gut, orte);
  }
  return orte;
}

/** Die davon, zu denen von hier ein offener Weg führt, die nächsten zuerst. */
function erreichbareVerkaeufer({ zustand }: Spiel, hier: string, gut: string): { ort: string; km: number }[] {
  // The marker is added to a copy, so the game's own list of unlocked sections stays unchanged.
  const { laenge } = alleWege(hier, [...zustand.freischaltungen, SPERREN_BEACHTEN]);
  return verkaeuferVon(gut)
    .flatMap((ort) => {
      // Tested against undefined and not for truth, so that a seller at a distance of 0 is kept.
      const meter = laenge.get(ort);
      return meter === undefined ? [] : [{ ort, km: meter / 1000 }];
    })
    .sort((a, b) => a.km - b.km);
}

const JENSEITS = "nur jenseits der Sperre";
const VERKAEUFER_HOECHSTENS = 3;

/** Wo es das Gut am nächsten zu kaufen gibt. */
export function zuKaufenText(spiel: Spiel, hier: string, gut: string): string {
  const orte = erreichbareVerkaeufer(spiel, hier, gut);
  // Tells two empty results apart: sellers exist but none can be reached, or nobody in the network
  // sells the good.
  if (orte.length === 0) return verkaeuferVon(gut).length > 0 ? JENSEITS : "nirgends im Netz";
  const naechste = orte
    .slice(0, VERKAEUFER_HOECHSTENS)
    .map(({ ort, km }) => `${bahnhofsName(ort)} (${ganzeZahl(km)} km)`);
  return `in ${naechste.join(", ")}${orte.length > VERKAEUFER_HOECHSTENS ? " …" : ""}`;
}

/** Was die Arbeit an einer Stelle braucht und von hier aus niemand holen kann; leer, wenn es schon im Zug ist. */
export function jenseitsText(spiel: Spiel, hier: string, { art, laengeM, schritt }: Schadstellenangebot): string {
  // Erst wo eine Brücke eingestürzt ist, liegt ein Bahnhof abgeschnitten; sonst braucht es die Wegsuche nicht.
  if (!spiel.zustand.freischaltungen.some((marke) => marke.startsWith(EINGESTUERZT))) return "";
  // A good is reported only if the free amount on the train falls short, somebody sells it and no
  // seller can be reached. If 3 pieces are needed and 3 are free, it drops out at the first
  // filter, before any search for routes. A good without sellers is not mentioned either, as it
  // would be wrong to place it beyond the barrier.
  const fehlt = Object.entries(reparaturMaterial(art, laengeM, schritt).liefern)
    .filter(([gut, ladungen]) => spiel.freieMenge(gut) < fehlendeStuecke(gut, ladungen))
    .map(([gut]) => gut)
    .filter((gut) => verkaeuferVon(gut).length > 0 && erreichbareVerkaeufer(spiel, hier, gut).length === 0);
  if (fehlt.length === 0) return "";
  return `${fehlt.join(" und ")} ${fehlt.length > 1 ? "sind" : "ist"} ${JENSEITS} zu kaufen`;
}
