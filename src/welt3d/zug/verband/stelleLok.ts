// Stellt die Teile einer Lok auf ihre Plätze im Zug, kuppelt sie und hebt den Bügel an den Draht.
import { Vector3 } from "three";
import { ZEICHEN_EINHEITEN_JE_METER as JE_METER } from "../../../zeichnen/fahrzeug/formen.ts";
import { kamera, renderer } from "../../buehne.ts";
import { fahrdrahtBei } from "../../fahrleitung/fahrdraht.ts";
import { FAHRLEITUNG_HOEHEN } from "../../fahrleitung/masse.ts";
import { neueGleislage } from "../../gleis/linie.ts";
import { TENDER } from "../lok/bau/knoten.ts";
import { ENDEN, type Ende, type Lok3d, type Lok3dTeil } from "../lok/typen.ts";
import { bildHaken, kupplungsDehnung, kupplungsEnde, kupplungsLose, pufferDruck } from "./kupplung.ts";
import { aufDerLinie, fahrzeugMitteM, gleisImZug, punktImZug, RADAUFSTAND, type Zugverband } from "./zugverband.ts";

const HALBER_DRAHT_M = 0.04;

/**
 * Scratch objects reused for each part and frame. vorn and hinten serve in turn as axle points,
 * coupling ends and wire point, so their values last only until the next step.
 */
const lage = neueGleislage();
const vorn = new Vector3();
const hinten = new Vector3();
const richtung = new Vector3();
const hub = { vorn: 0, hinten: 0 };
const haken: Record<Ende, Vector3 | null> = { vorn: null, hinten: null };
/** das Teil, das gerade gestellt wird: sein Zug und wo in ihm seine Mitte liegt */
let gestellterZug: Zugverband;
/**
 * Where x = 0 of the part's drawing lies in the train. stelleLok sets it before lok.stelle,
 * because richtungBei measures from it.
 */
let nullM = 0;

/**
 * Level direction towards the train's head at drawing position x. It returns the shared vector,
 * which the next call overwrites.
 */
function richtungBei(x: number): Vector3 {
  const { tx, tz } = gleisImZug(gestellterZug, nullM + x, lage);
  return richtung.set(tx, 0, tz).multiplyScalar(gestellterZug.richtung);
}

/** Verteilt die Teile auf Lok und Tender. */
export function setzeLok(zug: Zugverband, lok: Lok3d | null): void {
  zug.lok3d = lok;
  // Starts from empty lists, so passing null also clears the parts of the previous engine.
  zug.lokTeile = zug.fahrzeuge.map(() => []);
  for (const teil of lok?.teile ?? []) {
    const aufTender = teil.art === TENDER && !zug.masse.stuetztender;
    // A tender part with no tender behind the engine is hidden and not entered in lokTeile, so
    // stelleLok never shows it again.
    teil.gruppe.visible = !aufTender || zug.fahrzeuge[zug.lokNr + 1]?.art === "tender";
    if (teil.gruppe.visible) zug.lokTeile[zug.lokNr + (aufTender ? 1 : 0)].push({ teil, bezugM: 0 });
  }
}

/**
 * Distance in drawing units divided by the wheel's circumference; without a radius it returns 0
 * instead of dividing by zero.
 */
export const treibradUmdrehungen = ({ masse }: Zugverband, wegM: number): number =>
  masse.treibradR ? (wegM * JE_METER) / (2 * Math.PI * masse.treibradR) : 0;

function kupple(zug: Zugverband, lok: Lok3d, nr: number, teil: Lok3dTeil): void {
  const amPlatz = zug.lokTeile[nr];
  for (const ende of ENDEN) {
    const nachbar = ende === "vorn" ? nr - 1 : nr + 1;
    // Only the outermost part of a vehicle faces a neighbour. The in test fails for -1 and for the
    // index after the last vehicle.
    const aussen = amPlatz.at(ende === "vorn" ? 0 : -1)?.teil === teil && nachbar in zug.teile;
    const eigener = aussen && !zug.teile[nachbar].ohneBild ? lok.haken(teil, ende) : null;
    hub[ende] = aussen ? pufferDruck(zug, nr, nachbar) : 0;
    haken[ende] = null;
    if (eigener) {
      // Each end needs its own vector, because haken keeps both references until stelleStoss. The
      // partner is brought to the height of the engine's hook, and kupplungsEnde then moves it in
      // place.
      const partner = bildHaken(zug, nachbar, ende === "vorn" ? "hinten" : "vorn", ende === "vorn" ? vorn : hinten);
      const dehnung = kupplungsDehnung(zug, nr, nachbar);
      const lose = kupplungsLose(zug, nr, nachbar);
      haken[ende] = kupplungsEnde(eigener.punkt, partner.setY(eigener.punkt.y), eigener.laenge, dehnung, lose);
    }
    const wagenmodell = aussen && zug.fahrzeuge[nachbar].art === "waggon" && zug.teile[nachbar].ohneBild;
    lok.kupplungVomWagen(teil, ende, wagenmodell);
    lok.schlauchGekuppelt(teil, ende, false);
  }
  lok.stelleStoss(teil, hub, haken);
}

function hebeBuegel(lok: Lok3d, buegel: number): void {
  for (const { hatBuegel, gruppe } of lok.teile) {
    if (!hatBuegel) continue;
    const draht = fahrdrahtBei(gruppe.position.x, gruppe.position.z);
    // Where no wire is found, the usual wire height above the part stands in for it.
    vorn.copy(gruppe.position).y = (draht?.y ?? gruppe.position.y + FAHRLEITUNG_HOEHEN.draht) - HALBER_DRAHT_M;
    lok.stromabnehmer(buegel, vorn);
    // Only the first part with hatBuegel is served.
    return;
  }
}

export function stelleLok(zug: Zugverband, lok: Lok3d, buegel: number): void {
  gestellterZug = zug;
  // Runs from the engine through the following vehicles that hold parts, usually just the tender.
  // The optional access ends the loop past the end of the train and also when lokNr is -1.
  for (let nr = zug.lokNr; zug.lokTeile[nr]?.length > 0; nr++) {
    for (const gestellt of zug.lokTeile[nr]) {
      const { teil } = gestellt;
      gestellt.bezugM = teil.bezugM > 0 ? fahrzeugMitteM(zug, nr) : zug.teile[nr].mitteM;
      nullM = gestellt.bezugM - teil.mitteX;
      const vornM = nullM + teil.achsen[0];
      const hintenM = nullM + teil.achsen[1];
      lok.stelle(
        teil,
        punktImZug(zug, vornM, RADAUFSTAND, vorn),
        punktImZug(zug, hintenM, RADAUFSTAND, hinten),
        richtungBei,
      );
      // Both axle points must be on the line; a part that hangs over its end is hidden.
      teil.gruppe.visible = aufDerLinie(zug, vornM) && aufDerLinie(zug, hintenM);
      kupple(zug, lok, nr, teil);
    }
  }
  // Comes after the loop because it reads the positions of the placed groups.
  hebeBuegel(lok, buegel);
  lok.nachStellen(kamera, renderer);
}
