// Die drei Güten des Bildes und was jede dem Gerät zumutet.
import { liesEinstellung3d, type Stufe3d } from "../zug/welt3dEinstellungen.ts";
import { gemerkt } from "./gedaechtnis.ts";
import { seitenlage } from "./seitenlage.ts";
import { seitenParameter } from "./seitenparameter.ts";

export type { Stufe3d };

export interface Malvorgabe {
  /** Kacheln teilen sich, solange sie näher sind als ihre Weite mal diesem Wert */
  feinheit: number;
  /** Um diesen Anteil der Bildhöhe darf ein gröberes Gitter den Boden verrücken. */
  bodenfehler: number;
  /** Im Gebirge wird das Gitter gröber, ehe der Boden mehr Dreiecke kostet. */
  bodenDreiecke: number;
  /** so weit reicht das Land in m */
  sichtM: number;
  /** so weit liegen Schienen und Schwellen */
  gleisM: number;
  /** bis hier sind Schwellen und Laschen zu sehen */
  schwellenM: number;
  /** Schwellen zeigen auch ihre langen Seiten; ohne sie kosten sie gut die Hälfte. */
  schwellenflanken: boolean;
  /** ab hier genügt dem Gleis alle 10 m ein Ring; gezählt vom Rand des Abschnitts, negativ schon in ihm */
  gleisGrobM: number;
  /** Anteil der Bäume */
  dichte: number;
  /** Anteil der Tropfen und Flocken; wo es weniger sind, sind sie größer. */
  tropfen: number;
  /** Auch der Zug hält den Regen ab; das kostet ihn einen zweiten Gang. */
  zugdach: boolean;
  pixelDichte: number;
  glaettung: boolean;
  /** ob sich die Ufer im Wasser spiegeln */
  spiegelung: boolean;
  /** Der Spieler dreht nicht; wo ein Berg vor dem Gleis weggeschnitten wird, blickt die Kamera nur quer. */
  schnitt: boolean;
  kachelWorker: number;
  /** Bilder je Sekunde, 0 jedes */
  bildrate: number;
  /** Anteil der vollen Höhe, in der Bilder gemalt werden */
  bildAnteil: number;
  /** so weit stehen Bäume und Häuser; 0: wie eingestellt */
  radiusM: number;
  /** Brennweite gegenüber dem gewöhnlichen Blick */
  tele: number;
  /** breiter wird das Bild am Zug nicht, in m */
  breiteMax: number;
  /** Die Wolken entstehen auch auf dem Handy in einem eigenen Faden. */
  wolkenWorker: boolean;
}

export const STUFE3D_MALEN: Readonly<Record<Stufe3d, Malvorgabe>> = {
  voll: {
    feinheit: 2.2,
    bodenfehler: 0.004,
    bodenDreiecke: 700_000,
    sichtM: 45000,
    gleisM: 2600,
    schwellenM: 520,
    schwellenflanken: true,
    gleisGrobM: 650,
    dichte: 1,
    tropfen: 1,
    zugdach: true,
    pixelDichte: 2,
    glaettung: true,
    spiegelung: true,
    schnitt: false,
    kachelWorker: 3,
    bildAnteil: 0.7,
    radiusM: 0,
    tele: 1,
    breiteMax: 750,
    wolkenWorker: true,
    bildrate: 0,
  },
  handy: {
    feinheit: 1.2,
    bodenfehler: 0.006,
    bodenDreiecke: 260_000,
    sichtM: 36000,
    gleisM: 1000,
    schwellenM: 110,
    schwellenflanken: false,
    gleisGrobM: -60,
    dichte: 0.3,
    tropfen: 0.6,
    zugdach: true,
    pixelDichte: 1.5,
    glaettung: true,
    spiegelung: false,
    schnitt: false,
    kachelWorker: 2,
    bildAnteil: 0.35,
    radiusM: 0,
    tele: 1,
    breiteMax: 750,
    wolkenWorker: true,
    bildrate: 0,
  },
  spar: {
    feinheit: 1.2,
    bodenfehler: 0.008,
    bodenDreiecke: 78_000,
    sichtM: 18000,
    gleisM: 700,
    schwellenM: 110,
    schwellenflanken: false,
    gleisGrobM: -60,
    dichte: 0.3,
    tropfen: 0.25,
    zugdach: false,
    pixelDichte: 1,
    glaettung: false,
    spiegelung: false,
    schnitt: true,
    kachelWorker: 1,
    bildAnteil: 0.25,
    radiusM: 1200,
    tele: 1,
    breiteMax: 400,
    wolkenWorker: true,
    bildrate: 30,
  },
};

const istStufe = (name: string | null): name is Stufe3d => !!name && Object.hasOwn(STUFE3D_MALEN, name);

/** Handy oder Tablet */
export function istHandyGeraet(): boolean {
  const gewuenscht = seitenParameter.get("geraet");
  return gewuenscht === null ? seitenlage.handlich : gewuenscht === "handy";
}

/** Es gilt die gemerkte oder was zum Gerät passt; beim Arbeiten darf die Adresse eine nennen. */
export const waehleStufe = (): Stufe3d =>
  [seitenParameter.get("stufe"), gemerkt("stufe")].find(istStufe) ?? (istHandyGeraet() ? "spar" : "voll");

export const aktiveStufe: Stufe3d = waehleStufe();
export const stufeMalen: Malvorgabe = STUFE3D_MALEN[aktiveStufe];

/** Beim Arbeiten darf die Adresse jede Einstellung nennen. */
export const jetzigeEinstellung = () =>
  liesEinstellung3d(aktiveStufe, (name) => seitenParameter.get(name) ?? gemerkt(name));

/** Gilt, solange die Seite lebt. */
export const einstellung3d = jetzigeEinstellung();
export const sichtWeite = einstellung3d.sicht;
/** So weit um den Zug stehen Bäume und Häuser. */
export const sichtRadius = stufeMalen.radiusM || sichtWeite;
/** Wahrzeichen stehen weiter: Jedes ist nur ein einziges Bild. */
export const wahrzeichenRadius = Math.max(sichtRadius, 4000);
