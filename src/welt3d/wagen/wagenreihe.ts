// Setzt die Wagen eines Zuges aufs Gleis und hängt sie aneinander.
import { Euler, Matrix4, Vector3 } from "three";
import { stelleBauwagen } from "../bautrupp/bauzug.ts";
import { effektStand } from "../zug/eigen/effektstand.ts";
import type { Anschluss, Ende } from "../zug/lok/typen.ts";
import { bildHaken, kupplungsDehnung, kupplungsEnde, kupplungsLose, pufferDruck } from "../zug/verband/kupplung.ts";
import {
  aufDerLinie,
  fahrzeugMitteM,
  linienM,
  lokTeilAm,
  punktImZug,
  RADAUFSTAND,
  type Zugverband,
} from "../zug/verband/zugverband.ts";
import { waehleFahrgaeste } from "./fahrgaeste.ts";
import { fahrstellung } from "./fahrstellung.ts";
import { istBauwagen } from "./katalog/grundformen.ts";
import type { JeEnde, Wagenmasse3d } from "./modell/wagenform.ts";
import type { Wagensatz3d } from "./satz/wagensatz.ts";
import { neuerWagenstand, type Wagenstand } from "./satz/wagenstand.ts";

/**
 * A bogie's direction is taken over 2.5 m of track, this far ahead of its pivot and this far
 * behind.
 */
const HALBE_SEHNE_M = 1.25;
/** So viel kürzer geschraubt, liegt die Kupplung straff im Haken. */
const ANGEZOGEN_M = 0.05;

/**
 * Built once per wagon and reused in each frame. `stand` is what the wagon set draws from; the
 * rest is remembered here to work it out.
 */
interface GestellterWagen {
  stand: Wagenstand;
  masse: Wagenmasse3d;
  /** zählt nur die Wagen, ab 1 */
  nummer: number;
  /**
   * Renewed for each wagon in the first pass of `stelle`. While false, `stand.matrix` may be left
   * from an earlier frame, so neighbours must not read it.
   */
  aufLinie: boolean;
  /** Kran oder Bühne des eigenen Bautrupps */
  arbeitet: boolean;
  /**
   * Share of seats last filled. It starts as NaN, which equals nothing, so the first `#besetze`
   * always picks passengers.
   */
  besetzung: number;
  /**
   * Own vectors per wagon, because `stand.kupplung.hinten` keeps a reference to `ziel.hinten`
   * beyond the call.
   */
  ziel: JeEnde<Vector3>;
  schlauch: Anschluss;
}

/**
 * Scratch values shared by the whole module. Each call of `sehne` overwrites `vorn` and `hinten`,
 * so whatever is needed from them must be read before the next one.
 */
const vorn = new Vector3();
const hinten = new Vector3();
const drehung = new Euler(0, 0, 0, "YXZ");
const inWagen = new Matrix4();

/** Legt `vorn` und `hinten` aufs Gleis und gibt die Richtung der Sehne. */
function sehne(zug: Zugverband, vornM: number, hintenM: number): number {
  punktImZug(zug, vornM, RADAUFSTAND, vorn);
  punktImZug(zug, hintenM, RADAUFSTAND, hinten);
  // The yaw about Y that turns the wagon's +X towards the front point. With the front 10 m towards
  // -Z this is atan2(10, 0), a quarter turn.
  return Math.atan2(hinten.z - vorn.z, vorn.x - hinten.x);
}

function setzeAufsGleis(zug: Zugverband, { stand, masse }: GestellterWagen): void {
  const mitteM = fahrzeugMitteM(zug, stand.nr);
  const { stuetzen, drehgestelle, mittelachseX } = masse;
  const gieren = sehne(zug, mitteM + stuetzen[0], mitteM + stuetzen[1]);
  // A rise of 0.3 m over a 10 m chord gives about 0.03 rad. The `|| 1` turns 0/0 into 0 if both
  // points coincide, otherwise NaN would fill the matrix.
  const neigung = Math.asin((vorn.y - hinten.y) / (vorn.distanceTo(hinten) || 1));
  // The wagon's origin is the middle of the chord, not the track point at `mitteM`. `lerp`
  // overwrites `vorn`, so yaw and pitch have to be finished first.
  stand.matrix.makeRotationFromEuler(drehung.set(0, gieren, neigung)).setPosition(vorn.lerp(hinten, 0.5));
  if (mittelachseX !== null) {
    punktImZug(zug, mitteM + mittelachseX, RADAUFSTAND, vorn);
    // In a curve the middle axle sits beside the chord; its track point in wagon coordinates gives
    // that offset as z. Supports 8 m apart on a 200 m radius give about 8² / (8 · 200) = 0.04 m
    // midway.
    stand.mittelachse = vorn.applyMatrix4(inWagen.copy(stand.matrix).invert()).z;
  }
  for (let k = 0; k < drehgestelle.length; k++) {
    const winkel =
      sehne(zug, mitteM + drehgestelle[k] + HALBE_SEHNE_M, mitteM + drehgestelle[k] - HALBE_SEHNE_M) - gieren;
    // Both angles come from `atan2` and may lie either side of the ±180° jump. Bogie 179° and
    // wagon -179° differ by 358°, which becomes -2° here instead of nearly a full turn.
    stand.drehgestelle[k] = winkel - 2 * Math.PI * Math.round(winkel / (2 * Math.PI));
  }
}

export class Wagenreihe {
  /** nach dem Platz im Zug */
  readonly wagen: readonly (GestellterWagen | undefined)[];
  /** die in diesem Bild gestellten */
  readonly staende: Wagenstand[] = [];
  readonly #alle: readonly GestellterWagen[];

  constructor(
    readonly zug: Zugverband,
    readonly satz: Wagensatz3d,
  ) {
    // Counts wagons the set doesn't know as well, so numbers keep matching the brake list. Loco,
    // known, unknown, known leaves numbers 1 and 3 in `#alle`.
    let nummer = 0;
    this.wagen = zug.fahrzeuge.map(({ art, gut, kisten, posten = null }, nr) => {
      if (art === "waggon") nummer++;
      if (art !== "waggon" || !satz.kennt(gut)) return undefined;
      return {
        stand: Object.assign(neuerWagenstand(nr, gut), {
          kisten,
          posten,
          gelenke: fahrstellung(gut, satz.extras(gut)),
        }),
        masse: satz.masse(gut),
        nummer,
        aufLinie: false,
        arbeitet: zug.eigen && istBauwagen(gut),
        besetzung: Number.NaN,
        ziel: { vorn: new Vector3(), hinten: new Vector3() },
        schlauch: { punkt: new Vector3(), laenge: 0 },
      };
    });
    this.#alle = this.wagen.filter((wagen) => wagen !== undefined);
  }

  /**
   * Works in two passes: first each wagon is placed, then couplings, hoses and working wagons read
   * the matrices of their neighbours. Merging the passes would mix in positions from the previous
   * frame.
   */
  stelle(): void {
    const { zug, staende } = this;
    let anzahl = 0;
    for (const wagen of this.#alle) {
      const { stand } = wagen;
      const mitteM = fahrzeugMitteM(zug, stand.nr);
      wagen.aufLinie = zug.teile[stand.nr].ohneBild && aufDerLinie(zug, mitteM);
      if (!wagen.aufLinie) continue;
      setzeAufsGleis(zug, wagen);
      if (zug.eigen) stand.radPhase = (zug.wegM + mitteM) / Math.PI;
      // Later steps set these for some wagons only, so without the reset a value from the last
      // frame would stay.
      stand.bremse = stand.kupplungLaengeM.hinten = 0;
      stand.puffer.vorn = pufferDruck(zug, stand.nr, stand.nr - 1);
      stand.puffer.hinten = pufferDruck(zug, stand.nr, stand.nr + 1);
      this.#besetze(wagen);
      staende[anzahl++] = stand;
    }
    // The array is refilled in place and cut to length, so holders of `staende` keep seeing the
    // current frame.
    staende.length = anzahl;
    if (zug.eigen) this.#bremse();
    // Erst jetzt stehen auch die Nachbarn.
    for (const wagen of this.#alle) {
      if (!wagen.aufLinie) continue;
      this.#kupple(wagen, "vorn");
      this.#kupple(wagen, "hinten");
      this.#verbindeLuft(wagen);
      if (wagen.arbeitet) this.#lasseArbeiten(wagen.stand);
    }
  }

  #lasseArbeiten(stand: Wagenstand): void {
    const { nr, gut, matrix } = stand;
    // Undefined when no placed model follows; the working wagon is then told of no next wagon.
    const dahinter = this.#modellAuf(nr + 1)?.stand;
    const naechster = dahinter && { gut: dahinter.gut, anzahl: dahinter.posten?.[0]?.menge, matrix: dahinter.matrix };
    const s = linienM(this.zug, fahrzeugMitteM(this.zug, nr));
    Object.assign(stand, stelleBauwagen({ nr, gut, extras: this.satz.extras(gut), matrix, s, naechster }));
  }

  #bremse(): void {
    let k = 0;
    for (const { nummer, staerke } of effektStand.bremsen.wagen) {
      // The cursor moves forward with ascending numbers and restarts when an entry lies before it.
      // With wagons 1, 3, 4 and entries 3, then 2, it goes back to the start, stops at 3 again and
      // sets nothing for 2.
      if (this.#alle[k]?.nummer > nummer) k = 0;
      while (k < this.#alle.length - 1 && this.#alle[k].nummer < nummer) k++;
      if (this.#alle[k]?.nummer === nummer) this.#alle[k].stand.bremse = staerke;
    }
  }

  #besetze(wagen: GestellterWagen): void {
    const { besetzung, eigen } = this.zug;
    const { nr, gut } = wagen.stand;
    // Without a list the own train is full (1) and another one empty (0); a wagon missing from the
    // list counts as empty.
    const anteil = besetzung ? (besetzung[nr] ?? 0) : Number(eigen);
    // Passengers are picked again only when the share changes, not in each frame.
    if (anteil === wagen.besetzung) return;
    wagen.besetzung = anteil;
    wagen.stand.gaeste = waehleFahrgaeste(
      wagen.masse.personen?.sitze.length ?? 0,
      eigen ? `${nr}` : `fremd${nr}`,
      gut,
      anteil,
    );
  }

  /**
   * Undefined for locos, for wagons without a model and for those not placed in this frame.
   * Callers then turn to the loco part or the picture.
   */
  #modellAuf(nr: number): GestellterWagen | undefined {
    const wagen = nr < 0 ? undefined : this.wagen[nr];
    return wagen?.aufLinie ? wagen : undefined;
  }

  /** Von zwei Wagen hängt der vordere seine Kupplung ein; zur Lok hin tut es immer der Wagen. */
  #kupple({ stand, masse, ziel }: GestellterWagen, ende: Ende): void {
    const { zug } = this;
    const nr = stand.nr;
    const nachbar = ende === "vorn" ? nr - 1 : nr + 1;
    const gegenende = ende === "vorn" ? "hinten" : "vorn";
    // Cleared before the early return, so that a parted coupling doesn't keep its old target.
    stand.kupplung[ende] = null;
    stand.kupplungAus[ende] = false;
    // Whether two vehicles are coupled is stored with the front one: for wagon 4, its front end
    // asks `teile[3]` and its rear end `teile[4]`.
    if (nachbar < 0 || nachbar >= zug.teile.length || !zug.teile[Math.min(nr, nachbar)].kuppelt) return;

    const lose = kupplungsLose(zug, nr, nachbar);
    const anderer = this.#modellAuf(nachbar);
    if (anderer && ende === "vorn") stand.kupplungAus.vorn = true;
    else if (anderer) {
      stand.kupplung.hinten = ziel.hinten.copy(anderer.masse.fang.vorn).applyMatrix4(anderer.stand.matrix);
      // With a slack of 0.02 m the coupling is 0.03 m shorter than its nominal length. For other
      // trains it stays at the 0 set in `stelle`.
      if (zug.eigen) stand.kupplungLaengeM.hinten = masse.kupplung.laenge - ANGEZOGEN_M + lose;
    } else {
      const lokteil = lokTeilAm(zug, nachbar, gegenende);
      const haken = lokteil && zug.lok3d?.haken(lokteil, gegenende);
      if (lokteil) zug.lok3d?.kupplungVomWagen(lokteil, gegenende, true);
      if (haken) ziel[ende].copy(haken.punkt);
      else bildHaken(zug, nachbar, gegenende, ziel[ende], RADAUFSTAND + masse.fang.vorn.y);
      // `vorn` is the scratch vector here, not the wagon end; it carries the coupling's root in
      // world coordinates.
      const wurzel = vorn.copy(masse.kupplung[ende]).applyMatrix4(stand.matrix);
      stand.kupplung[ende] = kupplungsEnde(
        wurzel,
        ziel[ende],
        masse.kupplung.laenge,
        kupplungsDehnung(zug, nr, nachbar),
        lose,
      );
    }
  }

  #verbindeLuft({ stand: { nr, luft }, schlauch }: GestellterWagen): void {
    const { zug } = this;
    const leitung = zug.bremsen[nr].luft;
    // The hose between two wagons belongs to the rear one, the front one only gets the flag
    // `hinten`. Each return below leaves the front end without a hose.
    luft.vorn = null;
    luft.hinten = Boolean(leitung?.hinten && this.#modellAuf(nr + 1));
    if (!leitung || nr === 0) return;
    const davor = this.#modellAuf(nr - 1);
    if (davor?.masse.schlauch && zug.bremsen[nr - 1].luft) {
      schlauch.punkt.copy(davor.masse.schlauch.hinten).applyMatrix4(davor.stand.matrix);
      schlauch.laenge = davor.masse.schlauch.laenge;
    } else {
      const lokteil = leitung.lokBohle === null ? undefined : lokTeilAm(zug, nr - 1, "hinten");
      const anDerLok = lokteil && zug.lok3d?.schlauch(lokteil, "hinten");
      if (!anDerLok) return;
      schlauch.punkt.copy(anDerLok.punkt);
      schlauch.laenge = anDerLok.laenge;
      zug.lok3d?.schlauchGekuppelt(lokteil, "hinten", true);
    }
    luft.vorn = schlauch;
  }
}
