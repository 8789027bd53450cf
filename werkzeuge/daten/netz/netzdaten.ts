// Setzt das Netz zusammen: erst Orte und Höhen, dann jeder Abschnitt für sich, zuletzt die Beitafeln.

import type { Abschnitt, Bauwerk, Netzbahnhof } from "../../../src/zug/daten/netzdaten";
import { packeAbschnitte, packeOrte, packeVerlaeufe } from "../../../src/zug/daten/netzkodierung";
import type { TafelDatei } from "../../../src/zug/daten/netztafeln";
import { setzeSpieldaten } from "../../../src/zug/daten/spieldaten";
import { klasseVon } from "../../../src/zug/netz/linienklassen";
import { grosskreisM } from "../erdmass";
import type { Fakten } from "../fakten";
import { bauwerkeAuf, findeQuerungen, ordneBauwerkeZu } from "./bauwerke";
import { brueckenaufnahme, flussbreiten } from "./brueckenaufnahme";
import { kleinbauten, ordneWahrzeichenZu, wahrzeichenDatei } from "./einzelstuecke";
import { elektrisch1903 } from "./elektrisch";
import { hindernisse } from "./hindernisse";
import { berichtigeHoehen, neigungen } from "./hoehen";
import { kartengrund } from "./kartengrund";
import { linienklassen } from "./klassen";
import { knotenFelder, perronM } from "./knoten";
import { engsterBogenM, kurvenAus } from "./kurven";
import { gipfelUeber, landschaft } from "./landschaft";
import type { Netz, Netzstrecke } from "./netzbild";
import { verbinde } from "./netzbild";
import { Umgebung } from "./umgebung";
import { fuegeVariantenEin, variantenNeigungen, variantenTunnel } from "./varianten";
import { versorgung } from "./versorgung";
import { zahnprofil } from "./zahnrad";

export interface Netzdaten {
  netz: Netz;
  abschnitte: Abschnitt[];
  bahnhoefe: Record<string, Netzbahnhof>;
  tafeln: TafelDatei;
  dateien: Record<string, unknown>;
}

export function baueNetzdaten(fakten: Fakten): Netzdaten {
  const netz = verbinde(fakten);
  berichtigeHoehen(netz);
  fuegeVariantenEin(netz);
  const umgebung = new Umgebung(netz);
  const { werke, verwaist } = ordneBauwerkeZu(netz.strecken.filter((s) => !s.variante));
  if (verwaist.length) throw new Error(`Bauwerke ohne Abschnitt:\n${verwaist.join("\n")}`);
  const wahrzeichen = ordneWahrzeichenZu(netz);
  const klassenDaten = { linien: linienklassen(netz) };
  // Dieselbe Klassenregel wie im Spiel entscheidet hier über den engsten Bogen.
  setzeSpieldaten({ klassenDaten });
  const gipfel = new Map([...netz.orte.values()].map((o) => [o, gipfelUeber(netz, o)]));
  const ueberFluesse = findeQuerungen(umgebung, netz.strecken);
  const bilder = netz.strecken.map((s) => {
    // Die Länge darf die Luftlinie nie unterbieten, sonst rechnet die Wegsuche falsch.
    s.laenge_m = Math.max(s.laenge_m, Math.ceil(grosskreisM(s.von.lage, s.nach.lage)) + 1);
    const bauwerke = s.variante
      ? variantenTunnel(s)
      : bauwerkeAuf(s, perronM, werke.get(s) ?? [], ueberFluesse.get(s)!);
    return { s, bauwerke, landschaft: landschaft(netz, umgebung, s, bauwerke) };
  });
  const stellen = hindernisse(netz, bilder);
  const abschnitte = bilder.map(({ s, bauwerke, landschaft: baender }): Abschnitt => {
    const kopf = {
      von: s.von.key,
      nach: s.nach.key,
      linie: s.linie,
      eroeffnet: s.eroeffnet,
      bahn: s.bahn,
      laenge_m: s.laenge_m,
    };
    const ebenVon = Math.round(perronM(s.von) / 2);
    const ebenNach = Math.round(perronM(s.nach) / 2);
    const zahn = zahnprofil(s, ebenVon, ebenNach);
    const einzelstuecke = [...(wahrzeichen.get(s) ?? []), ...(s.variante ? [] : kleinbauten(s, baender))];
    return {
      ...kopf,
      ...(s.variante ? { variante: s.variante } : {}),
      landschaft: baender,
      bauwerke,
      einzelstuecke: einzelstuecke.sort((a, b) => a.bei_m - b.bei_m),
      steigungen:
        zahn?.steigungen ??
        (s.variante
          ? variantenNeigungen(s, ebenVon, ebenNach)
          : neigungen(netz, s, ebenVon, ebenNach, tunnelM(bauwerke))),
      ...(zahn ? { zahnstange: zahn.zahnstange } : {}),
      hindernisse: stellen.get(s) ?? [],
      kurven: kurvenAus(s, engsterBogenM(s, klasseVon(kopf))),
      ...gipfelFeld(gipfel.get(s.von)!, gipfel.get(s.nach)!),
    };
  });
  const bahnhoefe: Record<string, Netzbahnhof> = {};
  for (const ort of netz.orte.values()) bahnhoefe[ort.key] = knotenFelder(ort);
  const tafeln: TafelDatei = {
    bruecken1903: { bruecken: brueckenaufnahme(abschnitte, (a) => klasseVon(a) !== "haupt") },
    flussbreiten: { breiten: flussbreiten(abschnitte) },
    elektrisch1903: elektrisch1903(netz),
    versorgungsDaten: { bahnhoefe: versorgung(netz) },
    klassenDaten,
    wahrzeichenDatei: wahrzeichenDatei(),
    umlegungen: {
      tabellen: Array.from({ length: 10 }, () => ({ abschnitte: {} })),
      kennungen: {},
      halte1903: { halte: [], entfernen: [], umbenennen: [] },
    },
  };
  return {
    netz,
    abschnitte,
    bahnhoefe,
    tafeln,
    dateien: {
      orte: packeOrte({ bahnhoefe }),
      abschnitte: packeAbschnitte(abschnitte),
      verlauf: packeVerlaeufe(netz.strecken.map((s) => s.verlauf)),
      tafeln,
      kartengrund: kartengrund(netz),
    },
  };
}

function tunnelM(bauwerke: readonly Bauwerk[]): number {
  return bauwerke.reduce((summe, b) => (b.art === "tunnel" ? summe + b.laenge_m! : summe), 0);
}

function gipfelFeld(von: number, nach: number): Pick<Abschnitt, "gipfel_m"> {
  return von || nach ? { gipfel_m: [von, nach] } : {};
}

export type { Netzstrecke };
