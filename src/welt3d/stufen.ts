// Die drei Güten des Bildes und was jede dem Gerät zumutet.
import { seitenParameter } from "./seitenparameter";

export type Stufe3d = "voll" | "handy" | "spar";

export interface Malvorgabe {
  /** Kacheln teilen sich, solange sie näher sind als ihre Weite mal diesem Wert */
  feinheit: number;
  /** so weit reicht das Land in m */
  sichtM: number;
  /** so weit liegen Schienen und Schwellen */
  gleisM: number;
  /** bis hier sind Schwellen und Laschen zu sehen */
  schwellenM: number;
  /** ab hier genügt dem Gleis alle 10 m ein Ring; gezählt vom Rand des Abschnitts, negativ schon in ihm */
  gleisGrobM: number;
  /** Anteil der Bäume */
  dichte: number;
  pixelDichte: number;
  glaettung: boolean;
  /** Kante der Schattenkarte, 0 ohne */
  schatten: number;
  /** ob sich die Ufer im Wasser spiegeln */
  spiegelung: boolean;
  /** feste Seitenansicht, Erde vor dem Gleis weggeschnitten */
  schnitt: boolean;
  kachelWorker: number;
  /** Bilder je Sekunde, 0 jedes */
  bildrate: number;
}

export const STUFE3D_MALEN: Readonly<Record<Stufe3d, Malvorgabe>> = {
  voll: {
    feinheit: 2.2,
    sichtM: 45000,
    gleisM: 2600,
    schwellenM: 520,
    gleisGrobM: 650,
    dichte: 1,
    pixelDichte: 2,
    glaettung: true,
    schatten: 2048,
    spiegelung: true,
    schnitt: false,
    kachelWorker: 3,
    bildrate: 0,
  },
  handy: {
    feinheit: 1.2,
    sichtM: 36000,
    gleisM: 1500,
    schwellenM: 110,
    gleisGrobM: -60,
    dichte: 0.3,
    pixelDichte: 1.5,
    glaettung: true,
    schatten: 0,
    spiegelung: false,
    schnitt: false,
    kachelWorker: 2,
    bildrate: 0,
  },
  spar: {
    feinheit: 1.2,
    sichtM: 24000,
    gleisM: 900,
    schwellenM: 160,
    gleisGrobM: 60,
    dichte: 0.4,
    pixelDichte: 1,
    glaettung: false,
    schatten: 0,
    spiegelung: false,
    schnitt: true,
    kachelWorker: 1,
    bildrate: 30,
  },
};

const istStufe = (name: string | null): name is Stufe3d => !!name && Object.hasOwn(STUFE3D_MALEN, name);

/** Das Spiel nennt die Stufe in der Adresse; allein gilt die gemerkte oder was zum Gerät passt. */
function waehleStufe(): Stufe3d {
  const gewuenscht = seitenParameter.get("stufe");
  if (istStufe(gewuenscht)) return gewuenscht;
  try {
    const gemerkt = localStorage.getItem("ferrovane.welt3d.stufe");
    if (istStufe(gemerkt)) return gemerkt;
    return matchMedia("(pointer: coarse)").matches ? "spar" : "voll";
  } catch {
    return "voll";
  }
}

export const aktiveStufe: Stufe3d = waehleStufe();
export const stufeMalen: Malvorgabe = STUFE3D_MALEN[aktiveStufe];
