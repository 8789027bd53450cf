// Die Bodenhöhe der 3D-Welt: natürlicher Grund, Dämme und Einschnitte der Gleise, Bögen, Flussbetten und Mauern.

import { begrenze } from "../../zug/grund/zahlen.ts";
import type { Gegend } from "../gegend/gegend.ts";
import { glatt } from "../glatt.ts";
import { abstandZumGebaeude, bahnhofsplatz } from "../gleis/bahnhofsplatz.ts";
import { BOGEN_FLUEGEL, BOGEN_HALB, BOGEN_STIRN, bogenFluegel } from "../gleis/boegen.ts";
import { GLEIS_FERN, type Gleissuche } from "../gleis/gleissuche.ts";
import { istHochbahn } from "../gleis/hochbahn.ts";
import type { Netzregister } from "../gleis/netzregister.ts";
import type { Bogen, Flussbett, Gleisnaehe, Hoehenwert, Netzgleisform } from "../welttypen.ts";
import { type Flusswerk, hinterDemUferband } from "./flusswerk.ts";
import {
  BODEN_UNTER_PLANUM_M,
  BOESCHUNG,
  boeschung,
  Hanggleise,
  hoechstensNeben,
  UEBERDECKUNG_M,
} from "./hanggleise.ts";
import { MAUER_AM_UFER_M, MAUER_Q, MAUERFUSS_Q, zuHochFuerUfermauer } from "./mauermasse.ts";

/** Das Bodengitter kennt die Linie der Mauer nicht: Es fällt schon jenseits der Achse, sonst ragte es vor ihr auf. */
const GITTER = {
  faelltAbQ: -4,
  untenAbQ: 1,
  /** Niedriger braucht der Boden keine Mauer. */
  stufeM: 0.5,
  /** So weit vor der Mauer misst sich, wie er zu ihr ansteigt. */
  davorM: 7,
  vomBauwerkProben: 6,
};
const UFERMAUER_TIEFE_M = 6;
const FLACH_M = 9;
/** So weit neben der Achse kann eine Ecke des Bodengitters liegen, deren Masche noch das Gleisbett berührt. */
const FREI_M = 15;
/** So weit vor Portal und Widerlager passt sich der Übergang an. */
const NAHE_PROBEN = 25;
/** So weit hinter dem Uferband und so hoch über dem Wasser beginnt die Böschung zum Damm. */
const UFERHANG = { abM: 16, hochM: 3 };
const DAMMKOPF_M = 11;
const STEILE_BOESCHUNG = 1;
const UEBERGANG_M = 115;
const SEE_UNTER_GLEIS_M = 6;
const WASSERKLASSE = 9;
const BOGEN_REICHT_M = 60;
/** Ab hier verbreitert sich der schmale Damm am Bogen, bis er so sanft ausläuft wie jeder andere. */
const BOGEN_EIGEN_M = 22;
/** Am Empfangsgebäude ist der Boden so weit ringsum eben, dass es auf keiner schiefen Masche steht. */
const BAHNHOF = {
  offen: { randM: 8, boeschung: BOESCHUNG },
  /** Unter einer Brücke bleibt alles frei und über einem Tunnel alles zu. */
  amBauwerk: { randM: 3, boeschung: 1.5 },
  /** Am Steilhang holt der Einschnitt den Berg so wieder ein. */
  steilerJeM: 50,
  /** So weit vom Ende des Gleises und von seiner Achse kann es den Boden noch formen. */
  laengsBisM: 240,
  querBisM: 80,
  /** Ein Gleis in anderer Höhe gehört nicht zu ihm. */
  stufeM: 1.5,
};

const flussGewicht = (t: number) => (t > -0.15 ? 1 : glatt(0, 1, 1 - (-0.15 - t) / 40));

/** Der Grund, wie ein Fluss ihn geformt hat. */
const mitUfer = (grund: number, bett: Flussbett | null) =>
  bett ? grund - Math.max(0, grund - (bett.s - bett.t)) * flussGewicht(bett.t) : grund;

/** So hoch steigt die Böschung vom Wasserspiegel `s` landeinwärts. */
const uferhang = (s: number, t: number) =>
  s + UFERHANG.hochM + boeschung(Math.max(0, hinterDemUferband(t) - UFERHANG.abM));

/** Ein Damm ohne Mauer fällt neben dem Gleis so steil, wie er eben noch hält. */
const dammhang = (planum: number, d: number) => planum - Math.max(0, d - FLACH_M);

/** Der Boden fällt an der Ufermauer bis an ihren Fuß, aber nicht unter die Sohle, und von dort weiter. */
const vorDerUfermauer = (planum: number, d: number, ueberSohleM: number) =>
  planum -
  Math.min(UFERMAUER_TIEFE_M, Math.max(0, ueberSohleM)) * glatt(MAUER_Q, MAUERFUSS_Q, d) -
  Math.max(0, d - MAUERFUSS_Q);

/** Breite, auf der ein Gleis in den Grund übergeht: je höher der Damm, desto breiter. */
const uebergangsbreite = (unterschied: number) => Math.min(UEBERGANG_M, 24 + 6 * Math.abs(unterschied));

/** Nächster Punkt auf der Reihe um Probe j: Abstand und Höhe. Hinter ihrem Ende führt das nächste Stück geradeaus weiter. */
function naechsterPunktAuf({ x, z, h, n }: Netzgleisform, j: number, px: number, pz: number): [number, number] {
  let abstand = Infinity;
  let hoehe = h[j];
  for (let k = Math.max(0, j - 40); k < Math.min(n, j + 40); k++) {
    const ux = x[k + 1] - x[k];
    const uz = z[k + 1] - z[k];
    const l2 = ux * ux + uz * uz || 1;
    const lot = ((px - x[k]) * ux + (pz - z[k]) * uz) / l2;
    const t = begrenze(lot);
    const weiter = (k === 0 && lot < 0) || (k === n - 1 && lot > 1) ? lot : t;
    const d = Math.hypot(px - x[k] - ux * weiter, pz - z[k] - uz * weiter);
    if (d >= abstand) continue;
    abstand = d;
    hoehe = h[k] + (h[k + 1] - h[k]) * t;
  }
  return [abstand, hoehe];
}

export class Bodenform {
  private readonly hanggleise: Hanggleise;

  constructor(
    private readonly gegend: Gegend | null,
    private readonly suche: Gleissuche,
    private readonly register: Netzregister,
    private readonly fluesse: Flusswerk,
    private readonly welle: (x: number, z: number) => number,
  ) {
    this.hanggleise = new Hanggleise(register);
  }

  private imSee(x: number, z: number, gleisM: number): boolean {
    return gleisM > 5 && this.gegend?.klasse(x, z) === WASSERKLASSE && !this.fluesse.flussBett(x, z);
  }

  private dammHoehe(x: number, z: number, gleis: Gleisnaehe, grund: number): Hoehenwert {
    const { d, br, pn } = gleis;
    if (d > GLEIS_FERN) return { h: grund, d: 999 };
    const planum = gleis.h - BODEN_UNTER_PLANUM_M;
    if (this.gegend) {
      if (this.imSee(x, z, d)) return { h: Math.min(grund, gleis.h - SEE_UNTER_GLEIS_M), d };
      if (br === 1 && planum - grund > 1.1) return { h: grund, d };
    }
    if (gleis.tu) {
      if (gleis.portal && d < 5.5) return { h: planum, d };
      const fehlt = Math.max(0, planum + UEBERDECKUNG_M - grund);
      return { h: grund + fehlt * (1 - glatt(10, 40, d)), d: Math.max(d, 40) };
    }
    let breite = uebergangsbreite(grund - planum);
    // Am Widerlager endet ein Damm so schmal, wie Flügelmauern ihn halten.
    const bn = gleis.sp?.brueckeNah?.[gleis.j] ?? NAHE_PROBEN;
    if (planum > grund && bn < NAHE_PROBEN) {
      const schmal = Math.min(breite, DAMMKOPF_M + STEILE_BOESCHUNG * (planum - grund));
      breite = schmal + ((breite - schmal) * bn) / NAHE_PROBEN;
    }
    // Vor dem Portal wird der Einschnitt schmal, damit der Berg über dem Tunnel steht.
    if (grund > planum && pn < NAHE_PROBEN) breite = 20 + ((breite - 20) * pn) / NAHE_PROBEN;
    return { h: planum + (grund - planum) * glatt(FLACH_M, breite, d), d };
  }

  /** Ob an diesem Abschnitt Mauern zwischen Gleisen auf verschiedener Höhe stehen können. */
  zweiGleiseAn(key: string): boolean {
    const stueck = this.register.stuecke.get(key);
    return !!stueck && this.hanggleise.trifft(stueck);
  }

  /** Das nächste Gleis formt den Boden, doch sein Damm oder der Berg über seinem Tunnel verschüttet kein anderes. */
  private haltFrei(x: number, z: number, naechstes: Gleisnaehe, boden: Hoehenwert): Hoehenwert {
    const anderes = naechstes.d <= FREI_M && this.suche.offenesGleisUnter(x, z, FREI_M, boden.h, naechstes);
    if (!anderes) return boden;
    const h = Math.min(boden.h, hoechstensNeben(anderes.h - BODEN_UNTER_PLANUM_M, anderes.d));
    return { h, d: Math.min(boden.d, anderes.d) };
  }

  private amHang(x: number, z: number, naechstes: Gleisnaehe, grund: number, allein: Hoehenwert): Hoehenwert {
    const h = this.hanggleise.hoehe(x, z, naechstes, grund, allein.h);
    return h === allein.h || this.imSee(x, z, naechstes.d) ? allein : { h, d: allein.d };
  }

  private gleisHoehe(x: number, z: number, naechstes: Gleisnaehe, grund: number, bett: Flussbett | null): Hoehenwert {
    const damm = this.dammHoehe(x, z, naechstes, grund);
    // Am Hang fällt der Damm bis auf das Ufer: Sonst endete er über dem Fluss an einer Kante.
    const boden = this.haltFrei(x, z, naechstes, this.amHang(x, z, naechstes, mitUfer(grund, bett), damm));
    return this.register.hatBoegen ? this.bogenHoehe(x, z, grund, boden) : boden;
  }

  private bogenHoehe(x: number, z: number, grund: number, damm: Hoehenwert): Hoehenwert {
    let bogen: Bogen | undefined;
    let u = BOGEN_REICHT_M;
    for (const anderer of this.register.boegenBei(x, z) ?? []) {
      const d = Math.hypot(anderer.x - x, anderer.z - z);
      if (d > u) continue;
      u = d;
      bogen = anderer;
    }
    const unten = bogen && this.register.holeNetzstueck(bogen.unten);
    const oben = bogen && this.register.holeNetzstueck(bogen.oben);
    if (!bogen || !unten || !oben) return damm;
    const dx = x - bogen.x;
    const dz = z - bogen.z;
    const a = Math.abs(dx * bogen.Lz - dz * bogen.Lx);
    const o = Math.abs(dx * bogen.Oz - dz * bogen.Ox);
    const [dL, hL] = naechsterPunktAuf(unten.g, bogen.ju, x, z);
    const [dO, hO] = naechsterPunktAuf(oben.g, bogen.jo, x, z);
    const unteres: Gleisnaehe = {
      d: dL,
      i: -1,
      h: hL,
      br: 0,
      tu: 0,
      pn: 255,
      portal: false,
      tx: bogen.Lx,
      tz: bogen.Lz,
      sp: null,
      j: -1,
    };
    let form = this.dammHoehe(x, z, unteres, grund);
    const fluegel = BOGEN_STIRN + bogenFluegel(bogen);
    const offen =
      (o < BOGEN_STIRN && a < BOGEN_HALB) || (o >= BOGEN_STIRN && o < fluegel && a < BOGEN_HALB + BOGEN_FLUEGEL);
    if (!offen) {
      const m = a < BOGEN_HALB + BOGEN_FLUEGEL + 2 ? Math.max(dO, o) : dO;
      const kante = hO - BODEN_UNTER_PLANUM_M - Math.max(0, m - BOGEN_STIRN) * BOESCHUNG;
      if (kante > form.h) form = { h: kante, d: dO };
    }
    const w = glatt(BOGEN_EIGEN_M, BOGEN_REICHT_M, u);
    return w <= 0 ? form : { h: form.h + (damm.h - form.h) * w, d: w < 0.5 ? form.d : damm.d };
  }

  hoeheOhneDamm(x: number, z: number): number {
    return mitUfer(this.welle(x, z), this.fluesse.flussBett(x, z));
  }

  /** Wo etwas steht. */
  hoehe(x: number, z: number): Hoehenwert {
    const gleis = this.suche.amGleis(x, z);
    const key = this.suche.letzterKey;
    return this.ebneBahnhof(x, z, gleis, key, this.hoeheAmGleis(x, z, gleis));
  }

  /**
   * Wo eine Ecke des gezeichneten Bodens liegt. Hinter einer Mauer setzt sie den Boden fort, der vor ihrem Fuß liegt; oben
   * deckt sie der Schotter.
   */
  eckenhoehe(x: number, z: number): Hoehenwert {
    const gleis = this.suche.amGleis(x, z);
    const key = this.suche.letzterKey;
    const boden = this.ebneBahnhof(x, z, gleis, key, this.hoeheAmGleis(x, z, gleis));
    if (gleis.d >= MAUERFUSS_Q || !this.kannMauerTragen(x, z, gleis)) return boden;
    const links = this.hoeheHinterMauer(x, z, gleis, boden.h, -1);
    const rechts = this.hoeheHinterMauer(x, z, gleis, boden.h, 1);
    const h = Math.min(links, rechts);
    return h < boden.h ? { ...boden, h } : boden;
  }

  /** Mauern stehen nur am Fluss und zwischen zwei Linien am Hang. */
  private kannMauerTragen(x: number, z: number, { sp, j, tu, br, pn }: Gleisnaehe): boolean {
    if (!sp || tu || br) return false;
    // Neben der Brücke liegt der Boden tief, ohne dass dort eine Mauer stünde.
    if (Math.min(pn, sp.brueckeNah?.[j] ?? NAHE_PROBEN) < GITTER.vomBauwerkProben) return false;
    const bett = this.fluesse.flussBett(x, z);
    return (!!bett && hinterDemUferband(bett.t) < MAUER_AM_UFER_M + MAUERFUSS_Q) || this.hanggleise.liegtAmHang(x, z);
  }

  /** `boden`, oder was eine Mauer auf dieser Seite des Gleises davon übrig lässt. */
  private hoeheHinterMauer(x: number, z: number, gleis: Gleisnaehe, boden: number, seite: -1 | 1): number {
    const { sp, j, tx, tz } = gleis;
    const quer = seite * ((z - sp!.z[j]) * tx - (x - sp!.x[j]) * tz);
    if (quer <= GITTER.faelltAbQ) return boden;
    const fuss = this.hoeheNeben(x, z, gleis, seite * (MAUERFUSS_Q - quer));
    if (boden - fuss < GITTER.stufeM) return boden;
    const davor = this.hoeheNeben(x, z, gleis, seite * (MAUERFUSS_Q + GITTER.davorM - quer));
    const steigt = begrenze((fuss - davor) / GITTER.davorM);
    const faellt = glatt(GITTER.faelltAbQ, GITTER.untenAbQ, quer);
    return Math.max(boden - (boden - fuss) * faellt, fuss + steigt * (MAUERFUSS_Q - quer));
  }

  /** Die Höhe so weit rechts des Punktes, quer zum Gleis gemessen. */
  private hoeheNeben(x: number, z: number, { tx, tz }: Gleisnaehe, rechtsM: number): number {
    return this.hoehe(x - tz * rechtsM, z + tx * rechtsM).h;
  }

  /** Das Empfangsgebäude steht auf dem Planum, auch wo daneben ein Bach fließt oder der Hang ansteigt. */
  private ebneBahnhof(x: number, z: number, gleis: Gleisnaehe, key: string, boden: Hoehenwert): Hoehenwert {
    const g = gleis.d < BAHNHOF.querBisM ? this.register.stuecke.get(key)?.g : undefined;
    if (!this.gegend || !g || Math.min(gleis.j, g.n - gleis.j) * g.schritt > BAHNHOF.laengsBisM) return boden;
    const platz = bahnhofsplatz(this.gegend, 2 * gleis.j < g.n ? g.a : g.b);
    // An der Hochbahn liegt die Straße unten, und das Gebäude hat ein Erdgeschoss.
    if (!platz || Math.abs(platz.h - gleis.h) > BAHNHOF.stufeM || istHochbahn(key)) return boden;
    const { randM, boeschung } = gleis.br === 1 || gleis.tu ? BAHNHOF.amBauwerk : BAHNHOF.offen;
    const freiM = Math.max(0, abstandZumGebaeude(platz, x, z) - randM);
    const spielM = boeschung * freiM * (1 + freiM / BAHNHOF.steilerJeM);
    const unterschied = boden.h - (gleis.h - BODEN_UNTER_PLANUM_M);
    if (Math.abs(unterschied) <= spielM) return boden;
    const h = boden.h - unterschied + Math.sign(unterschied) * spielM;
    return { h, d: boden.d, geebnet: unterschied < 0 ? "aufgeschuettet" : "abgetragen" };
  }

  /** Ob das Gleis zwischen dem Punkt und dem Fluss liegt. */
  private landseitig(d: number, tiefe: number, { sp, j }: Gleisnaehe): boolean {
    const unterDemGleis = sp && this.fluesse.flussBett(sp.x[j], sp.z[j]);
    return !!unterDemGleis && hinterDemUferband(tiefe) - hinterDemUferband(unterDemGleis.t) > d / 2;
  }

  /**
   * Auf der Seite des Flusses fällt, was die Bahn aufschüttet, als Böschung bis ans Wasser; wo dafür kein Platz ist, steht
   * eine Mauer.
   */
  private amUfer(h: number, gleis: Gleisnaehe, d: number, natur: number, { t, s }: Flussbett): number {
    const hang = uferhang(s, t);
    const imWasser = glatt(-3, 0.3, t);
    // Fast überall liegt der Boden schon tief genug.
    if (h <= (imWasser > 0 ? s - t : Math.max(natur, hang)) || this.landseitig(d, t, gleis)) return h;
    const planum = gleis.h - BODEN_UNTER_PLANUM_M;
    if (zuHochFuerUfermauer(gleis.h, s)) return Math.min(h, Math.max(natur, hang, dammhang(planum, d)));
    const fuss = vorDerUfermauer(planum, d, planum - s + t);
    const amGleis = d + hinterDemUferband(t) < MAUER_AM_UFER_M ? fuss : dammhang(planum, d);
    const geboescht = Math.min(h, Math.max(natur, hang, amGleis));
    // Im Wasser reicht der Boden vor der Mauer bis auf die Sohle.
    const abzutragen = Math.max(0, geboescht - Math.max(s - t, fuss));
    return geboescht - abzutragen * flussGewicht(t) * imWasser;
  }

  private hoeheAmGleis(x: number, z: number, gleis: Gleisnaehe): Hoehenwert {
    const grund = this.welle(x, z);
    const bett = this.fluesse.flussBett(x, z);
    const boden = this.gleisHoehe(x, z, gleis, grund, bett);
    if (!bett) return boden;
    const { t, s } = bett;
    const { d } = boden;
    const bisZurSohle = (h: number, anteil: number) => h - Math.max(0, h - s + t) * flussGewicht(t) * anteil;
    // Kein Bach gräbt sich durch die Decke eines Tunnels.
    if (gleis.tu && gleis.d < 40) return { h: bisZurSohle(boden.h, glatt(12, 40, gleis.d)), d };
    if (d >= UEBERGANG_M || gleis.d >= GLEIS_FERN || gleis.br === 1) return { h: bisZurSohle(boden.h, 1), d };
    const breite = uebergangsbreite(gleis.h - BODEN_UNTER_PLANUM_M - grund);
    let anteil = glatt(12, Math.max(45, 45 + (breite - 45) * glatt(0, 10, -t)), d);
    if (zuHochFuerUfermauer(gleis.h, s)) anteil = Math.max(anteil, glatt(-3, 0.3, t) * glatt(12, 18, d));
    const h = d > MAUER_Q ? this.amUfer(boden.h, gleis, d, mitUfer(grund, bett), bett) : boden.h;
    return { h: Math.min(h, bisZurSohle(h, anteil)), d };
  }
}
