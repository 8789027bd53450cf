// Alle Vögel um den Zug: wann neue kommen und wann alte gehen.
import type { Vector3 } from "three";
import type { Zufall } from "../../zug/grund/zufall.ts";
import { draussen, planeAnflug, sucheBlickpunkt, type Vogelblick } from "./anflug.ts";
import { fliege, type Luftraum } from "./flug.ts";
import type { Vogeldichte } from "./vogeldichte.ts";
import { KEIN_HINDERNIS, Vogelgruppe } from "./vogelgruppe.ts";

const HOECHSTENS_IM_BILD = 4;
const HOECHSTENS_GRUPPEN = 12;
const NACH_FEHLSCHLAG_S = 2;
const ZUGSPRUNG_M = 2000;
const VERLOREN_M = 9000;
const ZU_ALT_S = 240;

interface Vogelziel {
  art: string;
  ort: Vector3;
  ueberM: number;
}

interface Zielsuche {
  art: string;
  versuche: ReturnType<typeof sucheBlickpunkt>;
}

export class Vogelschar implements Luftraum {
  readonly gruppen: Vogelgruppe[] = [];
  naechsteS: number;
  /** das Tempo des Zuges, geglättet */
  vx = 0;
  vz = 0;
  private zaehler = 0;
  /** Wohin die nächste Gruppe fliegen wird. */
  private ziel: Vogelziel | null = null;
  private suche: Zielsuche | null = null;
  private fVorher: { x: number; z: number } | null = null;

  constructor(
    readonly boden: Luftraum["boden"],
    readonly zufall: Zufall = Math.random,
    readonly hindernis: Luftraum["hindernis"] = () => KEIN_HINDERNIS,
  ) {
    this.naechsteS = 2 + 6 * zufall();
  }

  schritt(dt: number, blick: Vogelblick, dichte: Vogeldichte, artErlaubt: (art: string) => boolean): void {
    if (!(dt > 0)) return;
    this.folgeDemZug(dt, blick);
    let bleiben = 0;
    for (const gruppe of this.gruppen) {
      fliege(this, gruppe, dt);
      if (this.bleibt(gruppe, blick)) this.gruppen[bleiben++] = gruppe;
    }
    this.gruppen.length = bleiben;
    // Jeder Versuch, ein Ziel zu finden, und der Anflug haben je ein Bild für sich.
    if (this.ziel) this.lasseAnfliegen(this.ziel, blick);
    else if (this.suche) this.sucheZiel(this.suche);
    else if ((this.naechsteS -= dt) <= 0) this.beginneSuche(blick, dichte, artErlaubt);
  }

  private folgeDemZug(dt: number, { fx, fz }: Vogelblick): void {
    const dx = fx - (this.fVorher?.x ?? fx);
    const dz = fz - (this.fVorher?.z ?? fz);
    if (Math.hypot(dx, dz) > ZUGSPRUNG_M) this.leere();
    else {
      this.vx += (dx / dt - this.vx) * Math.min(1, 3 * dt);
      this.vz += (dz / dt - this.vz) * Math.min(1, 3 * dt);
    }
    this.fVorher ??= { x: 0, z: 0 };
    this.fVorher.x = fx;
    this.fVorher.z = fz;
  }

  private bleibt(g: Vogelgruppe, blick: Vogelblick): boolean {
    const dx = g.x - blick.fx;
    const dz = g.z - blick.fz;
    const abstand = Math.hypot(dx, dz);
    if (!(abstand <= VERLOREN_M)) return false;
    if (abstand < blick.weitM || !draussen(blick, g.x, g.y, g.z, g.halbM, 0.15)) return true;
    const entferntSich = (g.hx * g.mittel - this.vx) * dx + (g.hz * g.mittel - this.vz) * dz > 0;
    return !entferntSich && g.alter <= ZU_ALT_S;
  }

  private beginneSuche(blick: Vogelblick, vogeldichte: Vogeldichte, artErlaubt: (art: string) => boolean): void {
    const arten = [...vogeldichte.arten].filter(([art]) => artErlaubt(art));
    const dichte = arten.length > 0 ? vogeldichte.dichte : 0;
    this.naechsteS = (6 + 14 * this.zufall()) / Math.max(0.05, dichte);
    const imBild = this.gruppen.filter((g) => !draussen(blick, g.x, g.y, g.z, g.halbM, 0)).length;
    if (dichte === 0 || imBild >= HOECHSTENS_IM_BILD || this.gruppen.length >= HOECHSTENS_GRUPPEN) return;
    let los = this.zufall() * arten.reduce((summe, [, gewicht]) => summe + gewicht, 0);
    const [art] = arten.find(([, gewicht]) => (los -= gewicht) <= 0) ?? arten[0];
    this.suche = { art, versuche: sucheBlickpunkt(this, blick, art) };
  }

  private sucheZiel({ art, versuche }: Zielsuche): void {
    const { done, value: punkt } = versuche.next();
    if (!done) return;
    this.suche = null;
    if (punkt) this.ziel = { art, ort: punkt[0], ueberM: punkt[1] };
    else this.naechsteS = NACH_FEHLSCHLAG_S;
  }

  private lasseAnfliegen({ art, ort, ueberM }: Vogelziel, blick: Vogelblick): void {
    this.ziel = null;
    const gruppe = new Vogelgruppe(++this.zaehler, art, this.zufall);
    gruppe.ueberM = gruppe.ueberZiel = ueberM;
    if (planeAnflug(this, blick, gruppe, ort, this)) this.gruppen.push(gruppe);
    else this.naechsteS = NACH_FEHLSCHLAG_S;
  }

  leere(): void {
    this.gruppen.length = 0;
    this.ziel = this.suche = null;
    this.fVorher = null;
    this.vx = this.vz = 0;
  }
}
