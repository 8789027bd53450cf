// Stellt den Montagewagen: Bühne und Rollen, und den Draht von den Trommeln über die Rollen zum letzten Mast.
import { Quaternion, Vector3 } from "three";
import { GLEIS_QUER_M, SPANNWEITE_M } from "../../welt/fahrleitung/kontext.ts";
import type { Montagebild } from "../../zug/bau/baubild.ts";
import { BUEHNE_PLATZ_M, KLEMMEN_S } from "../../zug/bau/elektrobau.ts";
import { DRAHT_STAERKEN, FAHRLEITUNG_HOEHEN } from "../fahrleitung/masse.ts";
import { gleisBei, SCHIENENOBERKANTE } from "../gleis/linie.ts";
import { stueckplaetze } from "../wagen/katalog/stueckplaetze.ts";
import { weltModell3d } from "../weltstand.ts";
import { legeDurchhang, legeLinie } from "./baudraehte.ts";
import {
  arbeitszeit,
  type Baulage,
  type Bauwagen,
  leseModellVektor,
  type Wagenarbeit,
  zahlOderVorgabe,
} from "./bauwagen.ts";
import { BuehnenSchwenk } from "./buehnenschwenk.ts";
import { type Buehnenmass, drahtAblauf } from "./drahtablauf.ts";
import { MASTWAGEN_BODEN_M } from "./kranleute.ts";

const OBEN = new Vector3(0, 1, 0);
const QUER = new Vector3(0, 0, 1);
const TROMMELN = 7;
const DRAHT_TEILE = 12;

// biome-ignore format: Tabelle
const STAND = [[0, 0.35], [0, -0.35], [0, -3.15], [0, -3.85]];
// biome-ignore format: Tabelle
const SITZE = [[-0.3, -1.45, 90], [0.3, -1.45, 90], [-0.3, -2.05, -90], [0.3, -2.05, -90]];

/**
 * Lives as long as the module, since the swing is asked for frame by frame with the wagon's number
 * and the current time.
 */
const schwenk = new BuehnenSchwenk();

/**
 * The second test is for null, which also has the type "object" and would make Object.entries
 * throw.
 */
const eintraege = (wert: unknown): [string, unknown][] =>
  typeof wert === "object" && wert ? Object.entries(wert) : [];

export function montageMass(extras: Bauwagen["extras"]): Buehnenmass {
  // Brings each place from the model to exactly three numbers; a missing or unreadable one becomes
  // 0. Without an array the default table is used as it is.
  const plaetze = (wert: unknown, vorgabe: number[][]) =>
    Array.isArray(wert) ? wert.map((platz) => [0, 1, 2].map((k) => Number(platz?.[k]) || 0)) : vorgabe;
  return {
    untenY: zahlOderVorgabe(extras.buehne_unten_m, 4.4),
    hub: zahlOderVorgabe(extras.buehne_hub_m, 0.7),
    schub: zahlOderVorgabe(extras.buehne_schub_m, 2),
    x: leseModellVektor(extras.arm_drehpunkt).x || -2.2,
    stand: plaetze(extras.stand, STAND),
    sitze: plaetze(extras.sitze, SITZE),
    sitzM: zahlOderVorgabe(extras.sitz_m, 0.45),
  };
}

/** Die Scheitel der Trommeln im Rahmen ihres Wagens, von vorn nach hinten. */
function trommelscheitel({ gut, anzahl }: NonNullable<Bauwagen["naechster"]>): Vector3[] {
  if (gut !== "Drahttrommel" && !gut.startsWith("Trommelwagen")) return [];
  // Without `anzahl` the number after the colon counts, so "Trommelwagen:3" gives 3. Fractions
  // round up, and a name without a number gives NaN, which the next line turns into the full
  // seven.
  const zahl = Math.ceil(anzahl ?? Number(gut.split(":")[1]));
  // The places have z pointing up, the scene has y, hence the swap and the sign of -y below.
  // Sorting by falling x fixes the order on which the choice of drum relies.
  return stueckplaetze("Drahttrommel", "flach", zahl > 0 ? Math.min(TROMMELN, zahl) : TROMMELN)
    .map(([x, y, z, , , hoch]) => new Vector3(x, MASTWAGEN_BODEN_M + z + (hoch / 2) * (1 + 0.58 / 0.65), -y))
    .sort((a, b) => b.x - a.x);
}

function trommelFuer({ extras, matrix, naechster }: Bauwagen, gegen: boolean, trag: boolean): Vector3 {
  // Which side counts as `gegen` is read from the model's own roller, so a mirrored model still
  // pairs rollers and drums on the same side.
  const gegenseite = Math.sign(leseModellVektor(extras.rolle_trag_gegen ?? [0, -3.5, 0]).z);
  const alle = naechster ? trommelscheitel(naechster) : [];
  const hier = alle.filter(({ z }) => z * gegenseite > 0 === gegen);
  // The carrying wire takes the first drum on its side, the contact wire the second. If there is
  // only one, both share it; if that side is empty, the foremost drum of the wagon serves.
  const trommel = (trag ? undefined : hier[1]) ?? hier[0] ?? alle[0];
  if (trommel) return trommel.applyMatrix4(naechster!.matrix);
  // With no drums next door the wire ends at a fixed point in this wagon's frame, at x = -6.55 for
  // the carrying wire and -8.95 for the other.
  return new Vector3(-7.75 + (trag ? 1.2 : -1.2), 2.1, (gegen ? 0.35 : -0.35) * (trag ? 1.6 : 1)).applyMatrix4(matrix);
}

/** Zieht den Draht und sagt, wie tief die Rollen seinem Durchhang folgen. */
function zieheDraht(wagen: Bauwagen, bild: Montagebild, rolleS: number, klemmt: boolean): number {
  // The caller must have checked that `drahtM` is not null; `zieht` does so.
  const drahtM = bild.drahtM!;
  const anker = bild.platzM < 0 ? rolleS - drahtM : weltModell3d.spielZuS(bild.platzM - drahtM);
  const zumNaechsten = bild.naechsterM === null ? 0 : Math.abs(weltModell3d.spielZuS(bild.naechsterM) - anker);
  // Distances outside 20 to 90, including the 0 for an unknown next mast, are replaced by the
  // usual span.
  const feld = zumNaechsten > 20 && zumNaechsten < 90 ? zumNaechsten : SPANNWEITE_M;
  // A parabola with no sag at either end of the span, and none beyond it because `t` stops at 1.
  // Its depth grows with the square of the span: 0.8 in the middle of a usual one, 0.2 for half
  // that length.
  const durchhang = (s: number) => {
    const t = Math.min(1, Math.abs(s - anker) / feld);
    return 0.8 * (feld / SPANNWEITE_M) ** 2 * 4 * t * (1 - t);
  };
  const gesenkt = klemmt ? 0 : durchhang(rolleS);
  for (const [name, ort] of eintraege(wagen.extras.rollen)) {
    const [gegen, trag] = [name.includes("gegen"), name.includes("trag")];
    const rolle = leseModellVektor(ort)
      .add(new Vector3(0, -gesenkt, 0))
      .applyMatrix4(wagen.matrix);
    // Runs backwards from one twelfth short of the roller (k = 0) to the anchor itself (k = 11).
    // The roller is put in front when the line is laid, so it meets the wire without a gap.
    const zurueck = Array.from({ length: DRAHT_TEILE }, (_, k) => {
      const s = anker + ((rolleS - anker) * (DRAHT_TEILE - 1 - k)) / DRAHT_TEILE;
      const { x, z, h } = gleisBei(s, gegen ? GLEIS_QUER_M : -GLEIS_QUER_M);
      return new Vector3(x, h + SCHIENENOBERKANTE + FAHRLEITUNG_HOEHEN[trag ? "trag" : "draht"] - durchhang(s), z);
    });
    legeLinie([rolle, ...zurueck], DRAHT_STAERKEN[trag ? "tragseil" : "fahrdraht"]);
    legeDurchhang(rolle, trommelFuer(wagen, gegen, trag), 0.02, 4, 0.02);
  }
  return gesenkt;
}

export function stelleMontagewagen(wagen: Bauwagen, lage: Baulage): Wagenarbeit & { ansicht: object } {
  const { extras } = wagen;
  const bild = lage.bild?.montage;
  const mass = montageMass(extras);
  const zeit = bild && bild.t !== null ? arbeitszeit(bild.t, KLEMMEN_S, lage) : lage.probe;
  const zieht = !!bild?.draht && bild.drahtM !== null;
  const einfahren = eintraege(extras.einfahren).map(([name, weg]) => ({
    name,
    weg: zahlOderVorgabe(weg, 0),
    mitHub: name.startsWith("hub_"),
  }));
  // The leading 0 keeps the maximum at 0 when nothing retracts; an empty Math.max would give
  // -Infinity.
  const ausfahrenM = Math.max(0, ...einfahren.filter(({ mitHub }) => !mitHub).map(({ weg }) => weg));
  const { quer, aus, schwing } = schwenk.bei(wagen.nr, zeit !== null || zieht, lage.jetzt, ausfahrenM);
  const bereit = aus > 0.999;
  // At `quer` 0 the platform is turned by -90 degrees, at 1 it stands at 0, with the swing added
  // on top.
  const winkel = (-Math.PI / 2) * (1 - quer) + schwing;
  // Das Spiel misst ab seinem Arbeitspunkt; zur Fahrt steht die Bühne weiter vorn.
  const zumMast = (bild?.versatzM ?? 0) - BUEHNE_PLATZ_M - mass.x;
  const buehne = drahtAblauf(mass, zeit, zumMast, winkel, bereit, zahlOderVorgabe(extras.buehne_senken_m, 0));
  const { dx, dy, dreh, heben, leute } = buehne;

  const q = new Quaternion().setFromAxisAngle(OBEN, dreh);
  const d = new Vector3(dx, dy, 0);
  // Models with `fahrstellung_grad` have a separate slide that takes the shift while the platform
  // only turns. In the others the platform does both.
  const gelenke: Wagenarbeit["gelenke"] =
    "fahrstellung_grad" in extras ? { schlitten: { d }, buehne: { q }, arm: { q } } : { buehne: { q, d }, arm: { q } };
  // Lowers a joint on top of what it already does. The clone is needed because `d` may belong to
  // another user of the same vector.
  const senke = (name: string, m: number) => {
    gelenke[name] = { ...gelenke[name], d: (gelenke[name]?.d?.clone() ?? new Vector3()).addScaledVector(OBEN, -m) };
  };
  // Lowers by whatever is not yet extended: a travel of 2 at `aus` 0.25 puts the part 1.5 down.
  for (const { name, weg, mitHub } of einfahren) senke(name, weg * (1 - (mitHub ? heben : aus)));
  // Rolling without slip: angle is wire length over radius, so 1 m at 0.17 turns about 5.9 rad.
  // Spreading the old entry keeps a shift set just before.
  for (const [name, rolle] of eintraege(extras.rollen)) {
    const radius = Math.max(0.05, Number((rolle as unknown[])?.[3]) || 0.17);
    gelenke[name] = {
      ...gelenke[name],
      q: new Quaternion().setFromAxisAngle(QUER, -(lage.bild?.trommelM ?? 0) / radius),
    };
  }
  const rolleS = wagen.s + mass.x;
  // Wire is drawn only once the tower is fully out. The returned sag lowers the tower top by the
  // same amount as the drawn wire's start, so roller and wire stay together.
  if (zieht && bereit) senke("turm_oben", zieheDraht(wagen, bild, rolleS, zeit !== null));
  return {
    gelenke,
    leute,
    ansicht: { e: zeit, dx, dy, dreh, klappe: quer, aus, trommeln: wagen.naechster?.gut, rolleS, zr: 1 },
  };
}
