// Füllt die Liste mit den Bildern, die die Gegend braucht: beim Start alle, unterwegs nur, was dazukommt.
import type { Anbau } from "../../../welt/bebauung/besiedlung.ts";
import { ANBAUZELLE_M } from "../../../welt/land/felder.ts";
import { klimaVersatzVon, laengeBreiteVon } from "../../../welt/land/klimalage.ts";
import { gemerkt, merke } from "../../gedaechtnis.ts";
import { jahresstand } from "../../jahreszeit/jahresstand.ts";
import { meldeFehler } from "../../post.ts";
import { schneestand } from "../../schnee/schneestand.ts";
import { gegendDaten, weltModell3d } from "../../weltstand.ts";
import { baumBilder, bildNummer, bildstand, trageBildEin } from "../bildtafel.ts";
import { inDerMalstube } from "../malstube/maldienst.ts";
import type { Bildgruppe, Bildplan, Bildumgebung, Streckenprobe } from "./bildplan.ts";

const PROBEN = 24;
const OHNE_GEGEND_M = 450;
/** Unter großer Last antwortet der Worker zu spät; gäbe die Liste gleich auf, bliebe die Welt den ganzen Besuch kahl. */
const VERSUCHE = 3;
/** Unter diesem Namen bleibt die Zahl der Bilder für den nächsten Besuch. */
const ZAHL = "bilderZahl";

const ABSCHNITTE: Record<Bildgruppe, string> = {
  baeume: "Bäume und Sträucher",
  fruechte: "Früchte der Felder",
  wiese: "Gras und Blumen",
  haeuser: "Häuser",
  dinge: "Dinge am Weg",
  wahrzeichen: "Wahrzeichen",
  tiere: "Tiere und Leute",
  wartende: "letzte Bilder",
};

const gemerkteZahl = () => Number(gemerkt(ZAHL)) || 500;

export const bilderFortschritt = { abschnitt: ABSCHNITTE.baeume, da: 0, erwartet: gemerkteZahl() };
export const masseZaehler = { baum: 0, haus: 0, selbst: 0 };

function streckenProben(): Streckenprobe[] {
  const welt = weltModell3d;
  return Array.from({ length: PROBEN + 1 }, (_, t) => {
    if (!gegendDaten) return { h: OHNE_GEGEND_M, klima: OHNE_GEGEND_M };
    const n = Math.round((welt.N * t) / PROBEN);
    const [x, z] = [welt.gx[n], welt.gz[n]];
    const h = gegendDaten.hoehe(x, z);
    return { h, klima: h + klimaVersatzVon(welt, x, z), lage: laengeBreiteVon(welt, x, z) };
  });
}

/** Auch an den Strecken daneben steht die Saat. */
const ZELLEN_NEBENAN = 3;

function anbauUmDieStrecke(): Anbau[] {
  const { N, SCHRITT, gx, gz } = weltModell3d;
  const alle = new Map<string, Anbau>();
  if (!gegendDaten) return [];
  for (let n = 0; n <= N; n += Math.round(ANBAUZELLE_M / SCHRITT)) {
    const [i, j] = [gx[n], gz[n]].map((m) => Math.floor(m / ANBAUZELLE_M));
    for (let a = -ZELLEN_NEBENAN; a <= ZELLEN_NEBENAN; a++) {
      for (let b = -ZELLEN_NEBENAN; b <= ZELLEN_NEBENAN; b++) {
        const anbau = weltModell3d.anbauIn(i + a, j + b);
        alle.set(anbau.gebiet + anbau.klimaM, anbau);
      }
    }
  }
  return [...alle.values()];
}

export function bildumgebung(): Bildumgebung {
  const welt = weltModell3d;
  return {
    mitGegend: gegendDaten !== null,
    region: welt.REGION,
    regionen: gegendDaten?.regionen ?? [welt.REGION],
    tag: jahresstand.jahresTag,
    schnee: schneestand.schneeBildLage === "voll",
    proben: streckenProben(),
    anbau: anbauUmDieStrecke(),
    hausarten: welt.HAUSARTEN_URI,
    tiere: welt.TIERLISTE,
    menschen: welt.MENSCHENLISTE,
    wahrzeichen: welt.WAHRZEICHEN,
  };
}

/** Eine Gruppe, die sich nicht planen lässt, fehlt; die übrige Welt entsteht trotzdem. */
export async function planeGruppe(gruppe: Bildgruppe, umgebung: Bildumgebung, ohne: string[]): Promise<Bildplan[]> {
  for (let versuch = 1; ; versuch++) {
    try {
      const { plaene, gezaehlt, fehler } = await inDerMalstube("plane", gruppe, umgebung, ohne);
      for (const art of ["baum", "haus", "selbst"] as const) masseZaehler[art] += gezaehlt[art];
      for (const text of fehler) meldeFehler(`Bild vermessen: ${text}`, "warnung");
      return plaene;
    } catch (fehler) {
      if (versuch < VERSUCHE) continue;
      meldeFehler(`Bilder vermessen (${ABSCHNITTE[gruppe]}): ${fehler}`);
      return [];
    }
  }
}

async function baueBildliste(): Promise<void> {
  const umgebung = bildumgebung();
  // Mit dem Nullpunkt der Welt können auch bekannte Wahrzeichen ihren Ort gewechselt haben.
  for (const { was, x, z } of umgebung.wahrzeichen)
    Object.assign(baumBilder[bildNummer(`wz:${was}`)]?.wz ?? {}, { x, z });
  const vorhanden = baumBilder.map(({ name }) => name);
  const gruppen = (Object.keys(ABSCHNITTE) as Bildgruppe[]).map((gruppe) => ({
    gruppe,
    plaene: planeGruppe(gruppe, umgebung, vorhanden),
  }));
  for (const { gruppe, plaene } of gruppen) {
    bilderFortschritt.abschnitt = ABSCHNITTE[gruppe];
    for (const plan of await plaene) trageBildEin(plan);
    bilderFortschritt.da = baumBilder.length;
  }
}

/** Die Liste, wie eine neue Seite sie braucht, damit jedes Bild seine Nummer behält. */
export const bildplaene = (): Bildplan[] => baumBilder.map(({ plan }) => plan);

/** Beginnt mit der Liste des letzten Besuchs; was ihr fehlt, ergänzt `vermesseBilder` später. */
export function uebernimmBildliste(plaene: readonly Bildplan[]): void {
  for (const plan of plaene) trageBildEin(plan);
  bildstand.ausgabe++;
  bildstand.bilderDa = true;
}

let laufend: Promise<unknown> = Promise.resolve();
let wartend = 0;

/** Änderungen der Liste laufen nacheinander; solange wird nichts gemalt und keine Kachel bestellt. */
export function aendereBildliste(arbeit: () => Promise<void>): Promise<void> {
  wartend++;
  bildstand.bilderNeuVermessen = true;
  const fertig = laufend.then(arbeit).finally(() => {
    bildstand.ausgabe++;
    bildstand.bilderNeuVermessen = --wartend > 0;
  });
  laufend = fertig.catch(() => {});
  return fertig;
}

export const vermesseBilder = (): Promise<void> =>
  aendereBildliste(async () => {
    await baueBildliste();
    if (!bildstand.bilderDa) merke(ZAHL, String(baumBilder.length));
    bildstand.bilderDa = true;
  });
