// Puffer, Schraubenkupplungen und Bremsschläuche eines Teils.
import { MathUtils, Matrix4, type Object3D, Vector3 } from "three";
import { alleKnoten, artVon, endeVon, zahlAm } from "../bau/knoten.ts";
import type { Anschluss, Ende } from "../typen.ts";
import { type Drehung, drehe, drehungUm, neuerSchub, QUERACHSE, type Schub, schiebe, zeige } from "./stellglieder.ts";

/**
 * `punkt` belongs to the record and is rewritten by inWelt(), so a caller who wants to keep a
 * position has to copy it.
 */
interface Gehaenge extends Anschluss {
  knoten: Object3D;
  ende: Ende;
  /** Der Wagen dahinter zeichnet es. */
  vomWagen: boolean;
}

interface Kupplung extends Gehaenge {
  glieder: readonly [Drehung, Drehung];
}

/**
 * Scratch objects shared by all instances; their contents hold only until the next calculation.
 */
const zurueck = new Matrix4();
const ziel = new Vector3();

const gehaenge = (knoten: Object3D, laenge: number): Gehaenge => ({
  knoten,
  laenge,
  ende: endeVon(knoten),
  punkt: new Vector3(),
  vomWagen: false,
});

function amEnde<T extends Gehaenge>(liste: readonly T[], ende: Ende): T | null {
  for (const eines of liste) if (eines.ende === ende) return eines;
  return null;
}

/** Beide Glieder hängen in Ruhe senkrecht; ihr Knie sackt durch, so weit die Länge reicht. */
function biege({ glieder, laenge }: Kupplung, dx: number, dy: number): void {
  // The small substitute avoids a division by zero when the target lies exactly on the suspension
  // point.
  const d = Math.sqrt(dx * dx + dy * dy) || 1e-6;
  // Each link is half the length, so the knee lies off the middle of the line by half the root.
  // With length 0.5 and a target 0.3 away level with the hook, the sag is 0.2 and the knee lies at
  // (0.15, -0.2). A target out of reach gives 0, a straight chain. The sign keeps the knee below
  // the line for either direction of dx.
  const durchhang = (Math.sqrt(Math.max(0, laenge * laenge - d * d)) / 2) * (dx > 0 ? -1 : 1);
  const knieX = dx / 2 - (dy / d) * durchhang;
  const knieY = dy / 2 + (dx / d) * durchhang;
  const oben = Math.atan2(knieX, -knieY);
  drehe(glieder[0], oben);
  // The second link hangs below the first and inherits its turn, so that angle is taken off again.
  drehe(glieder[1], Math.atan2(dx - knieX, knieY - dy) - oben);
}

export class Stossvorrichtung {
  private readonly puffer: (Schub & { hub: number; ende: Ende })[];
  private readonly kupplungen: Kupplung[];
  private readonly schlaeuche: Gehaenge[];
  private pflug = false;

  constructor(
    knoten: readonly Object3D[],
    private readonly gruppe: Object3D,
    private readonly mitteX: number,
  ) {
    const alle = (art: string) => knoten.filter((k) => artVon(k) === art);
    this.puffer = alle("puffer").map((k) => ({
      ...neuerSchub(k),
      hub: zahlAm(k, "hub_m", 0.1),
      ende: k.userData.ende ?? endeVon(k),
    }));
    this.kupplungen = alle("kupplung").flatMap((k) => {
      const knick = alleKnoten(k).find((kind) => artVon(kind) === "kupplungsknick");
      // A coupling without a knee node can't be bent and is left out; haken() then doesn't report
      // it either.
      if (!knick) return [];
      const glieder = [drehungUm(k, QUERACHSE), drehungUm(knick, QUERACHSE)] as const;
      return { ...gehaenge(k, zahlAm(k, "laenge_m", 0.44)), glieder };
    });
    this.schlaeuche = alle("luftschlauch").map((k) => gehaenge(k, zahlAm(k, "schlauch_m", 0.376)));
  }

  stelle(hub: Record<Ende, number>, haken: Record<Ende, Vector3 | null>): void {
    // Pushes the buffer in against its direction, at most by its own stroke: 0.15 m on a stroke of
    // 0.1 m gives -0.1.
    for (const puffer of this.puffer) schiebe(puffer, -MathUtils.clamp(hub[puffer.ende], 0, puffer.hub));
    for (const kupplung of this.kupplungen) {
      const { knoten, ende, glieder } = kupplung;
      const partner = haken[ende];
      if (partner) {
        // The partner's point goes from the world into the group's frame, and adding `mitteX`
        // leads on to model coordinates. This is the reverse of inWelt(), and the two must stay
        // matched.
        ziel.copy(partner).applyMatrix4(zurueck.copy(this.gruppe.matrixWorld).invert()).x += this.mitteX;
        // From model coordinates into the parent's frame, relative to the suspension point. The
        // matrices are read as they stand, so they must be up to date before the call.
        ziel.applyMatrix4(zurueck.copy(knoten.parent!.matrixWorld).invert()).sub(knoten.position);
        biege(kupplung, ziel.x, ziel.y);
      } else for (const glied of glieder) drehe(glied, 0);
    }
  }

  private inWelt(anschluss: Gehaenge | null): Anschluss | null {
    if (!anschluss) return null;
    anschluss.punkt.setFromMatrixPosition(anschluss.knoten.matrixWorld).x -= this.mitteX;
    anschluss.punkt.applyMatrix4(this.gruppe.matrixWorld);
    return anschluss;
  }

  haken(ende: Ende): Anschluss | null {
    return this.inWelt(amEnde(this.kupplungen, ende));
  }

  schlauch(ende: Ende): Anschluss | null {
    return this.inWelt(amEnde(this.schlaeuche, ende));
  }

  private zeigeEigene(liste: readonly Gehaenge[]): void {
    // Handover to the wagon and the plough are remembered separately. Taking off the plough
    // therefore doesn't bring back a part that the wagon still draws.
    for (const { knoten, ende, vomWagen } of liste) zeige(knoten, !vomWagen && !(this.pflug && ende === "vorn"));
  }

  ueberlasse(was: "kupplungen" | "schlaeuche", ende: Ende, vomWagen: boolean): void {
    for (const eines of this[was]) if (eines.ende === ende) eines.vomWagen = vomWagen;
    this.zeigeEigene(this[was]);
  }

  /** Der Pflug deckt Kupplung und Schlauch der Spitze. */
  setzePflug(pflug: boolean): void {
    this.pflug = pflug;
    this.zeigeEigene(this.kupplungen);
    this.zeigeEigene(this.schlaeuche);
  }
}
