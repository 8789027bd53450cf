// Der Wechsel der Jahreszeit: Felder, Bäume und Wiesen bekommen das Kleid des neuen Tages.
import { type Bildtafel, baumBilder, bildNummer, bildstand, trageBildEin, widmeBildUm } from "../bilder/bildtafel.ts";
import { aendereBildliste, bildumgebung, planeGruppe } from "../bilder/liste/bildliste.ts";
import type { Bildplan } from "../bilder/liste/bildplan.ts";
import { gibBildFrei } from "../bilder/malen/freigeben.ts";
import { seitenParameter, spielModus, zahlAus } from "../seitenparameter.ts";
import { weltModell3d } from "../weltstand.ts";
import type { Weltteil } from "../weltteil.ts";
import { fruchtU, fuelleFruchttafel } from "./fruchttafel.ts";
import {
  datumVonTag,
  type Jahreszeit,
  jahresstand,
  jahreszeitVon,
  TAG_DER_JAHRESZEIT,
  tagDesJahres,
} from "./jahresstand.ts";

function kleideUm(bild: Bildtafel, plan: Bildplan): void {
  widmeBildUm(bild, plan);
  gibBildFrei(bild);
}

const sorteVon = ({ art, wiese }: Bildplan) => wiese?.typ ?? art;

/**
 * Die Nummern bleiben: Jeder Platz eines Baumes bekommt wieder einen Baum, jeder einer Blume eine Blume. Früchte haben je
 * Stufe ihr eigenes Bild.
 */
async function wechslePflanzen(): Promise<void> {
  const umgebung = bildumgebung();
  const plane = (gruppe: "baeume" | "wiese" | "fruechte") => planeGruppe(gruppe, umgebung, []);
  const [baeume, wiese, fruechte] = await Promise.all([plane("baeume"), plane("wiese"), plane("fruechte")]);
  for (const sorte of ["baum", "busch", "gras", "blume"]) {
    const neue = [...baeume, ...wiese].filter((plan) => sorteVon(plan) === sorte);
    const plaetze = baumBilder.filter((bild) => sorteVon(bild) === sorte);
    for (const [k, bild] of plaetze.entries()) if (neue.length > 0) kleideUm(bild, neue[k % neue.length]);
  }
  for (const plan of fruechte) if (bildNummer(plan.name) < 0) trageBildEin(plan);
  bildstand.kachelausgabe++;
}

async function setzeJahreszeit(jahreszeit: Jahreszeit, tag: number = TAG_DER_JAHRESZEIT[jahreszeit]): Promise<void> {
  if (jahreszeit === jahresstand.jahreszeit && tag === jahresstand.jahresTag) return;
  jahresstand.jahreszeit = fruchtU.jz.value = jahreszeit;
  jahresstand.jahresTag = tag;
  fuelleFruchttafel(tag);
  // Vor der ersten Gegend gibt es noch nichts umzukleiden.
  if (weltModell3d) await aendereBildliste(wechslePflanzen);
}

/** Im Spiel gilt der Kalender des Geräts; beim Arbeiten darf die Adresse Tag oder Jahreszeit nennen. */
function ersteJahreszeit(): [Jahreszeit, number] {
  const genannt = ([0, 1, 2, 3] as const).find((nr) => seitenParameter.get("jahreszeit") === String(nr));
  const heute = new Date();
  const sonst = genannt === undefined && spielModus ? tagDesJahres(heute) : TAG_DER_JAHRESZEIT[genannt ?? 1];
  const tag = Math.min(366, Math.max(1, Math.round(zahlAus("tag", sonst))));
  return [genannt ?? jahreszeitVon(spielModus && tag === sonst ? heute : datumVonTag(tag)), tag];
}

export const jahreszeitTeil: Weltteil = {
  name: "Jahreszeit",
  starte: () => setzeJahreszeit(...ersteJahreszeit()),
  tasten: { j: () => void setzeJahreszeit(((jahresstand.jahreszeit + 1) % 4) as Jahreszeit) },
  einblick: { setzeJahreszeit },
};
