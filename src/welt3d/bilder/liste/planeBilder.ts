// Die Bilder einer Gegend, Gruppe für Gruppe: Name, Motiv, Maßstab und Kasten. Gemalt wird hier noch nichts.
import { BAUART_NACH_NAME, formname, HAUSFORMEN, laenderVon } from "../../../bauten/katalog/bauarten.ts";
import { type Bildart, holePflanzenHoeheM } from "../../../welt/kachel/bildangabe.ts";
import { MENSCHEN } from "../../../zeichnen/figuren/menschen.ts";
import { ARTEN } from "../../../zeichnen/natur/baumarten/arten.ts";
import { holeFruchtMischung, holeFruchtStufe } from "../../../zeichnen/natur/feld/fruchtkalender.ts";
import { type Rasse, TIER_VARIANTEN } from "../../../zeichnen/natur/tiere/rassen.ts";
import { EINHEIT_JE_METER } from "../../../zug/strecke/seitenbild.ts";
import { DINGE, HEUFUHRE, WINTERFUHRE } from "../../motive/dinge.ts";
import { schiffsbilderVon } from "../../motive/schiffe/flaggenland.ts";
import { SCHIFFSARTEN } from "../../motive/schiffe/schiffsarten.ts";
import { einzelnAlle, pflanzenVon } from "../malstube/fruchtbild.ts";
import { bildkasten } from "../malstube/malauftrag.ts";
import { BAUM_EINHEITEN, KRAUT_JE_M, krauthoeheM } from "../malstube/zeichnungen.ts";
import { ladeMassdatei, massschluessel, vermesseMotiv } from "./bildmasse.ts";
import type { Bildgruppe, Bildplan, Bildumgebung, Kopf, Motiv } from "./bildplan.ts";
import { hausartenFuer } from "./hausarten.ts";
import { waehleBaumVarianten, waehleWiesenVarianten } from "./pflanzenwahl.ts";

const HOECHSTENS = { baeume: 150, straeucher: 60, graeser: 24, blumen: 24 };
/** Von Ende Mai bis September wird Heu und Grummet eingefahren. */
const HEUZEIT = { vonTag: 145, bisTag: 270 };
const WILD = ["reh", "gaemse", "hund"];
const WARTENDE = ["herr", "dame", "bauer", "baeuerin", "kind", "beamter", "traeger"] as const;

/** Ein Plan vor dem Messen. */
type Entwurf = Omit<Bildplan, "kasten">;
type Entwerfer = (umgebung: Bildumgebung, vorhanden: ReadonlySet<string>) => Entwurf[];

/**
 * Limits first and rounds afterwards, so with whole-number bounds the result stays within them.
 */
const zwischen = (von: number, bis: number, px: number) => Math.round(Math.min(bis, Math.max(von, px)));
const zaehleBis = (n: number) => Array.from({ length: n }, (_, k) => k);
const schlicht = (name: string, art: Bildart, motiv: Motiv, px = 512): Entwurf => ({
  name,
  art,
  motiv,
  jeM: EINHEIT_JE_METER,
  px,
});

/**
 * Unterwegs kommt eine Pflanze nur dazu, wenn ihre Art in diesem Stand noch gar kein Bild hat. Jede weitere Wuchsform
 * würde auch gepflanzt und gemalt, und die Bilder wüchsen mit jedem Kilometer.
 */
function nurNeueArten(entwuerfe: Entwurf[], vorhanden: ReadonlySet<string>): Entwurf[] {
  // "baum:fichte:3:sommer" becomes "baum:fichte:sommer". The last part stays, so a known species
  // in a new phase still counts as new.
  const ohneForm = (name: string) => name.replace(/:\d+:/, ":");
  const bekannt = new Set([...vorhanden].map(ohneForm));
  // The drafts are compared only with what was there before, not with each other. A species that
  // is new therefore brings in all its chosen forms at once.
  return entwuerfe.filter(({ name }) => !bekannt.has(ohneForm(name)));
}

const baeume: Entwerfer = ({ region, proben, tag }, vorhanden) => {
  const plaetze = waehleBaumVarianten(region, proben, tag, HOECHSTENS.baeume, HOECHSTENS.straeucher);
  const entwuerfe = plaetze.map((platz): Entwurf => {
    const { art, v, stufe, strauch } = platz;
    const hoeheM = holePflanzenHoeheM(art, v);
    // The scale comes from the height of the species, the pixels from the height of this variant.
    // A tree of 10 m gets 260 px and one of 30 m stops at 512; a shrub of 3 m gets 192.
    return {
      name: `${strauch ? "strauch" : "baum"}:${art}:${v}:${stufe}`,
      art: strauch ? "busch" : "baum",
      motiv: { art: "gehoelz", platz },
      jeM: BAUM_EINHEITEN / ARTEN[art].hoeheM,
      px: strauch ? zwischen(128, 384, 64 * hoeheM) : zwischen(160, 512, 26 * hoeheM),
      platz,
    };
  });
  return nurNeueArten(entwuerfe, vorhanden);
};

const fruechte: Entwerfer = ({ anbau, tag }) =>
  anbau.flatMap(({ gebiet, klimaM }) =>
    holeFruchtMischung(gebiet).map(([frucht]) => {
      const stufe = holeFruchtStufe(frucht, tag, klimaM);
      const hoehen = pflanzenVon(frucht, stufe).map(({ h }) => h);
      // The 0.3 also stands in when no plant is there and hoehen is empty; 110 * 0.3 = 33 is then
      // raised to 48. A height of 1.5 m gives 165.
      const px = zwischen(48, 512, 110 * Math.max(0.3, ...hoehen));
      const motiv = { art: "frucht", frucht, stufe } as const;
      const leer = hoehen.length === 0;
      const alleM = einzelnAlle(frucht, stufe);
      return { name: `frucht:${frucht}:${stufe}`, art: "frucht", motiv, jeM: KRAUT_JE_M, px, leer, alleM };
    }),
  );

const wiese: Entwerfer = ({ proben, tag }, vorhanden) => {
  const entwuerfe = waehleWiesenVarianten(proben, tag, HOECHSTENS.graeser, HOECHSTENS.blumen).map(
    (platz): Entwurf => ({
      name: `wiese:${platz.typ}:${platz.art}:${platz.v}:${platz.stufe}`,
      art: "gras",
      motiv: { art: "wiese", wiese: platz },
      jeM: KRAUT_JE_M,
      px: zwischen(64, 256, 200 * krauthoeheM(platz)),
      wiese: platz,
    }),
  );
  return nurNeueArten(entwuerfe, vorhanden);
};

/** Je mehr Bautypen, desto kleiner jedes Bild. */
const haeuser: Entwerfer = (umgebung) => {
  const namen = hausartenFuer(umgebung);
  // Up to 120 types keep the full 512 px, 240 types get 362, and from about 308 on the lower bound
  // of 320 applies. The inner maximum avoids a division by zero when there are no names.
  const px = zwischen(320, 512, 512 * Math.sqrt(120 / Math.max(1, namen.length)));
  return namen.flatMap((name) => {
    const rolle = BAUART_NACH_NAME.get(name)?.rolle;
    // A name that the catalogue does not know, or that has no role there, drops out without an
    // error.
    if (!rolle) return [];
    return laenderVon(name).flatMap((land) =>
      zaehleBis(HAUSFORMEN).map((form) => ({
        ...schlicht(formname(name, form, land), "haus", { art: "haus", name, form, land }, px),
        hallen: rolle === "fabrik",
        licht: { name, rolle },
      })),
    );
  });
};

const dinge: Entwerfer = ({ tag }) => {
  // Both border days count as hay season. Outside it the hay cart keeps its place in the list but
  // is planned under the name of the winter cart.
  const fuhre = tag >= HEUZEIT.vonTag && tag <= HEUZEIT.bisTag ? HEUFUHRE : WINTERFUHRE;
  const amWeg = Object.keys(DINGE)
    .filter((name) => !name.startsWith("schiff:"))
    .map((name) => schlicht(name, "ding", { art: "ding", name: name === HEUFUHRE ? fuhre : name }));
  // Ships are left out above because they are planned here, once per flag and with 1024 px. The
  // picture name tells the flags apart, while the motif keeps the plain ship name and carries the
  // flag separately.
  const schiffe = Object.keys(SCHIFFSARTEN).flatMap((art) =>
    schiffsbilderVon(art).map(({ name, flagge }) =>
      schlicht(name, "ding", { art: "ding", name: `schiff:${art}`, flagge }, 1024),
    ),
  );
  return [...amWeg, ...schiffe];
};

/**
 * The picture kind is "haus" but the motif is "wahrzeichen". planeBilder therefore counts a
 * landmark with a known measure as a house, yet does not raise its 4096 px by height.
 */
const wahrzeichen: Entwerfer = (umgebung) =>
  umgebung.wahrzeichen.map(({ was, x, z, b }) => ({
    ...schlicht(`wz:${was}`, "haus", { art: "wahrzeichen", was }, 4096),
    hallen: true,
    licht: { name: was },
    // Das Band wählt die Seite, wenn sie malt; bis dahin gilt das gröbste.
    wz: { x, z, b, stufe: 4 },
  }));

const tiere: Entwerfer = (umgebung) => {
  if (!umgebung.mitGegend) return [];
  // An animal that the surroundings already name is taken out of WILD, so it is not planned twice.
  const rassen = [...WILD.filter((rasse) => !umgebung.tiere.includes(rasse)), ...umgebung.tiere];
  // An unknown breed has no variants and so yields zero pictures; known ones yield four at most.
  const vieh = rassen.flatMap((rasse) =>
    zaehleBis(Math.min(4, TIER_VARIANTEN[rasse as Rasse]?.length ?? 0)).map((variante) =>
      schlicht(`tier:${rasse}:${variante}`, "tier", { art: "tier", rasse, variante }),
    ),
  );
  const leute = umgebung.menschen.flatMap((typ) =>
    [0, 1].map((variante) => {
      const groesseM = typ === "kind" ? 1.25 : 1.74;
      return schlicht(`mensch:${typ}:${variante}`, "leute", {
        art: "mensch",
        typ,
        groesseM,
        variante,
        saat: 5 * variante + 2,
      });
    }),
  );
  return [...vieh, ...leute];
};

const wartende: Entwerfer = () =>
  WARTENDE.flatMap((typ) => {
    const { groesseM, varianten } = MENSCHEN[typ];
    const saaten = zaehleBis(typ === "beamter" || typ === "traeger" ? 1 : 2);
    // The surroundings play no part here. A beamter gets one picture, a traeger one per variant,
    // and the others two per variant with the seeds 5 and 42, for four variants at most.
    return zaehleBis(typ === "beamter" ? 1 : Math.min(4, varianten.length)).flatMap((variante) =>
      saaten.map((p) =>
        schlicht(
          `warte:${typ}:${variante}:${p}`,
          "leute",
          { art: "mensch", typ, groesseM, variante, saat: 37 * p + 5 },
          256,
        ),
      ),
    );
  });

/**
 * The record type demands an entry for each Bildgruppe, so a new group does not compile until it
 * has its drafts.
 */
const ENTWERFER: Record<Bildgruppe, Entwerfer> = {
  baeume,
  fruechte,
  wiese,
  haeuser,
  dinge,
  wahrzeichen,
  tiere,
  wartende,
};

interface Bildplaene {
  plaene: Bildplan[];
  /** Bäume und Häuser aus der Datei, und was selbst gemessen wurde */
  gezaehlt: { baum: number; haus: number; selbst: number };
  /** Zeichner, die gescheitert sind; ihre Bilder fehlen. */
  fehler: string[];
}

/** Hohe Häuser bekommen bis zu dreimal so viele Punkte. */
const hauspunkte = (px: number, hoehe: number) =>
  Math.round(px * Math.min(3, Math.max(1, (hoehe + 2) / EINHEIT_JE_METER / 12)));

/**
 * Drafts the group, then looks up or measures the box of each draft and adds it to the plan. A
 * picture whose drawing is empty or fails is left out, and the others still go through. The names
 * are copied into a set, so the caller's list stays unchanged.
 */
export async function planeBilder(gruppe: Bildgruppe, umgebung: Bildumgebung, namen: readonly string[]) {
  const vorhanden = new Set(namen);
  // If the file cannot be loaded, this is an empty object and each picture is measured by drawing
  // it, which is slower but still works.
  const datei = await ladeMassdatei();
  const { plaene, gezaehlt, fehler }: Bildplaene = {
    plaene: [],
    gezaehlt: { baum: 0, haus: 0, selbst: 0 },
    fehler: [],
  };
  // The drafts are complete before the loop starts. That matters because the loop adds to
  // vorhanden: were they produced bit by bit, the first form of a new species would shut out its
  // other forms in nurNeueArten.
  for (const entwurf of ENTWERFER[gruppe](umgebung, vorhanden)) {
    const { name, motiv, art, jeM, px } = entwurf;
    if (vorhanden.has(name)) continue;
    // Entered before measuring, so a second draft of the same name, such as one crop from two
    // areas, is skipped even if the first one failed.
    vorhanden.add(name);
    const bekannt = datei[massschluessel(motiv, umgebung.schnee)];
    // Counts the attempts, so drawings that turn out empty or fail are included in selbst.
    if (!bekannt) gezaehlt.selbst++;
    else if (art === "haus") gezaehlt.haus++;
    else if (motiv.art === "gehoelz") gezaehlt.baum++;
    // A failure is noted in fehler and becomes undefined, an empty drawing comes back as null.
    // Both are skipped below, but only the failure leaves a message.
    const mass =
      bekannt ?? (await vermesseMotiv(motiv, umgebung.schnee).catch((grund) => void fehler.push(`${name}: ${grund}`)));
    if (!mass) continue;
    const [x, y, width, height, koepfe] = mass;
    // The measure is in drawing units, and kasten stays in them, while the chimney heads are
    // turned into metres: 36 units at a jeM of 18 make 2 m. With height plus two units as the
    // measure, houses keep their px up to 12 m, get double at 24 m and triple from 36 m on.
    plaene.push({
      ...entwurf,
      kasten: bildkasten({ x, y, width, height }, art, jeM),
      px: motiv.art === "haus" ? hauspunkte(px, height) : px,
      koepfe: koepfe?.map(
        ([kx, ky, breite, kopfart]): Kopf => [kx / jeM, ky / jeM, breite / jeM, kopfart === 1 ? 1 : 0],
      ),
    });
  }
  return { plaene, gezaehlt, fehler };
}
