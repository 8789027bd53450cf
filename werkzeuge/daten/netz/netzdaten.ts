// Setzt das Netz zusammen: erst Orte und Höhen, dann jeder Abschnitt für sich, zuletzt die Beitafeln.

import type { Abschnitt, Netzbahnhof } from "../../../src/zug/daten/netzdaten.ts";
import { packeOrte, packeVerlaeufe } from "../../../src/zug/daten/netzkodierung.ts";
import type { TafelDatei } from "../../../src/zug/daten/netztafeln.ts";
import { setzeSpieldaten } from "../../../src/zug/daten/spieldaten.ts";
import { klasseVon } from "../../../src/zug/netz/linienklassen.ts";
import type { Urland } from "../../gelaende/urland.ts";
import { grosskreisM } from "../erdmass.ts";
import type { Fakten } from "../fakten.ts";
import { umlegungsdaten, umlegungstafel } from "../umlegungstafel.ts";
import { bauwerkeAuf, setzeFlussbruecken } from "./bauwerke.ts";
import { brueckenaufnahme, flussbreiten } from "./brueckenaufnahme.ts";
import { kleinbauten, ordneWahrzeichenZu, wahrzeichenDatei } from "./einzelstuecke.ts";
import { elektrisch1903 } from "./elektrisch.ts";
import { hindernisse, mitSchadbruecke } from "./hindernisse.ts";
import { legeHoehen, type Vermessung } from "./hoehen.ts";
import { kartengrund } from "./kartengrund.ts";
import { linienklassen } from "./klassen.ts";
import { knotenFelder, perronM, verkleinereWeilerbahnhoefe } from "./knoten.ts";
import { engsterBogenM, kurvenAus } from "./kurven.ts";
import { laengsschnitt } from "./laengsschnitt.ts";
import { gipfelUeber, landschaft } from "./landschaft.ts";
import { hoeheBei, neigungen } from "./neigungen.ts";
import type { Netz, Netzstrecke } from "./netzbild.ts";
import { verbinde } from "./netzbild.ts";
import { findeQuerungen } from "./querungen.ts";
import { Umgebung } from "./umgebung.ts";
import { fuegeVariantenEin, variantenNeigungen, variantenTunnel } from "./varianten.ts";
import { versorgung } from "./versorgung.ts";
import { zahnprofil } from "./zahnrad.ts";

/**
 * Builds the complete net data from the facts and the terrain. The order carries the work:
 * variants join the net, the class data is published, the built sections are laid into the
 * terrain, and only then are landscape, obstacles and curves derived from the result. The steps
 * share the mutable net, whose places and sections are changed in place and looked up by object
 * identity. Station fields are read out last, after the small stations have been reduced.
 */
interface Netzdaten {
  netz: Netz;
  abschnitte: Abschnitt[];
  bahnhoefe: Record<string, Netzbahnhof>;
  tafeln: TafelDatei;
  dateien: Record<string, object>;
}

export function baueNetzdaten(fakten: Fakten, urland: Urland): Netzdaten {
  const netz = verbinde(fakten);
  // Copied before the variants are added, so that only built sections are laid into the terrain.
  // Variants are then missing from trassen and get their gradients and tunnels from their own
  // functions.
  const gebaute = [...netz.strecken];
  fuegeVariantenEin(netz);
  // Die Länge darf die Luftlinie nie unterbieten, sonst rechnet die Wegsuche falsch.
  for (const s of netz.strecken) s.laenge_m = Math.max(s.laenge_m, Math.ceil(grosskreisM(s.von.lage, s.nach.lage)) + 1);
  const klassenDaten = { linien: linienklassen(netz) };
  // Dieselbe Klassenregel wie im Spiel entscheidet hier über Neigungen und den engsten Bogen.
  setzeSpieldaten({ klassenDaten });
  // Has to run before the landscape and the summits, since both read the heights of the places.
  const trassen = trassiere(gebaute, urland);
  const umgebung = new Umgebung(netz, urland);
  const wahrzeichen = ordneWahrzeichenZu(netz.strecken);
  // Computed once per place, because several sections can share one; the key is the place object
  // itself.
  const gipfel = new Map([...netz.orte.values()].map((o) => [o, gipfelUeber(netz, o)]));
  const bilder = netz.strecken.map((s) => {
    const trasse = trassen.get(s) ?? { steigungen: variantenNeigungen(s, ...ebenAn(s)), bauwerke: variantenTunnel(s) };
    return { s, ...trasse, landschaft: landschaft(netz, umgebung, s, trasse.bauwerke) };
  });
  // Takes the pictures of all sections together, so they must be complete before the first
  // Abschnitt is assembled.
  const stellen = hindernisse(bilder);
  // What remains in profil is steigungen and, on a rack section, zahnstange; both pass unchanged
  // into the result.
  const abschnitte = bilder.map(({ s, bauwerke, landschaft: baender, ...profil }): Abschnitt => {
    const kopf = {
      von: s.von.key,
      nach: s.nach.key,
      linie: s.linie,
      eroeffnet: s.eroeffnet,
      bahn: s.bahn,
      laenge_m: s.laenge_m,
    };
    // Variants get no small buildings, but a landmark assigned to them is kept.
    const einzelstuecke = [...(wahrzeichen.get(s) ?? []), ...(s.variante ? [] : kleinbauten(s, baender))];
    return {
      ...kopf,
      ...(s.variante ? { variante: s.variante } : {}),
      landschaft: baender,
      bauwerke,
      ...profil,
      hindernisse: stellen.get(s) ?? [],
      kurven: kurvenAus(s, engsterBogenM(s, klasseVon(kopf))),
      ...gipfelFeld(gipfel.get(s.von)!, gipfel.get(s.nach)!),
      einzelstuecke: einzelstuecke.sort((a, b) => a.bei_m - b.bei_m),
    };
  });
  const tafeln: TafelDatei = {
    bruecken1903: { bruecken: brueckenaufnahme(abschnitte, (a) => klasseVon(a) !== "haupt") },
    flussbreiten: { breiten: flussbreiten(abschnitte) },
    elektrisch1903: elektrisch1903(netz),
    versorgungsDaten: { bahnhoefe: versorgung(netz) },
    klassenDaten,
    wahrzeichenDatei: wahrzeichenDatei(),
    umlegungen: umlegungsdaten(umlegungstafel),
  };
  // Erst hier: Gleis, Wasser und Kohle hängen nicht an der Größe des Hauses.
  verkleinereWeilerbahnhoefe(netz);
  const bahnhoefe: Record<string, Netzbahnhof> = {};
  for (const ort of netz.orte.values()) bahnhoefe[ort.key] = knotenFelder(ort, umgebung.einwohner(ort));
  // abschnitte and the packed courses both follow the order of netz.strecken; reordering one alone
  // would pair sections with the wrong course.
  return {
    netz,
    abschnitte,
    bahnhoefe,
    tafeln,
    dateien: {
      orte: packeOrte({ bahnhoefe }),
      verlauf: packeVerlaeufe(netz.strecken.map((s) => s.verlauf)),
      tafeln,
      kartengrund: kartengrund(netz),
    },
  };
}

/** Halbe Bahnsteige an beiden Enden: So weit liegt das Gleis waagrecht. */
const ebenAn = (s: Netzstrecke) => [Math.round(perronM(s.von) / 2), Math.round(perronM(s.nach) / 2)] as const;

type Trassierung = Pick<Abschnitt, "zahnstange"> & Required<Pick<Abschnitt, "steigungen" | "bauwerke">>;

/** Legt die Linien ins Gelände; dabei bekommen auch die Orte ihre Höhe. */
function trassiere(strecken: readonly Netzstrecke[], urland: Urland): Map<Netzstrecke, Trassierung> {
  const querungen = findeQuerungen(urland);
  const vermessungen = strecken.map(
    (s): Vermessung => ({
      s,
      schnitt: laengsschnitt(s, urland),
      kunstbauten: urland.kunstbauten.gesetzt.get(s.schluessel) ?? [],
      querungen: querungen.get(s.schluessel) ?? [],
    }),
  );
  // Comes before legeHoehen, which receives the same surveys afterwards.
  setzeFlussbruecken(urland.kunstbauten.amFluss, vermessungen);
  const gradienten = legeHoehen(vermessungen);
  // Goes by line, not by section: one section with listed works marks its whole line as recorded,
  // including sections that list none.
  const verzeichnet = new Set(strecken.filter((s) => s.werke?.length).map((s) => s.linie));
  return new Map(
    vermessungen.map((vermessung) => {
      const { s } = vermessung;
      // Where zahnprofil returns nothing, the gradients come from the heights just laid. Half
      // platforms at both ends are passed to either one.
      const profil = zahnprofil(s, ...ebenAn(s)) ?? { steigungen: neigungen(s, gradienten.get(s)!, ...ebenAn(s)) };
      // Reads the height from the finished gradients, not from the raw heights, so the structures
      // match the track as it will really lie.
      const gleishoehe = (m: number) => hoeheBei(s, profil.steigungen, m);
      // Eine Zahnradrampe ist nach der Tafel gelegt, nicht nach dem Boden: Aus ihr folgt kein Bauwerk.
      const bekannt = verzeichnet.has(s.linie) || "zahnstange" in profil;
      const bauwerke = bauwerkeAuf({ ...vermessung, gleishoehe, verzeichnet: bekannt });
      return [s, { ...profil, bauwerke: mitSchadbruecke(s, bauwerke) }];
    }),
  );
}

/**
 * The field is left out only if both ends are 0; with 0 and 300 the pair stays, so that its
 * positions keep their meaning.
 */
function gipfelFeld(von: number, nach: number): Pick<Abschnitt, "gipfel_m"> {
  return von || nach ? { gipfel_m: [von, nach] } : {};
}
