// Die Brücken eines Abschnitts. Von einer langen baut jeder Abschnitt, was in ihm liegt.
import { BoxGeometry, type BufferGeometry, InstancedMesh, Mesh, type ShaderMaterial, type Vector3 } from "three";
import { mergeGeometries } from "three/examples/jsm/utils/BufferGeometryUtils.js";
import { bodenHoeheAmSchritt, hoeheRaster } from "../gleis/bodenhoehe.ts";
import { holeGleisPunkt, linie, SCHIENENOBERKANTE, SCHRITT } from "../gleis/linie.ts";
import { baueStahlstaebe, deckMaterial, einheitsQuader, type Stab, stahlMaterial } from "../gleis/mauerwerk.ts";
import { liegtAnAnderemGleis } from "../gleis/nachbargleis.ts";
import { ankerBei, Quaderreihe } from "../gleis/quader.ts";
import { gegendDaten, weltModell3d } from "../weltstand.ts";
import { baueBogen } from "./baueBogen.ts";
import { bogenLaibungMaterial, bogenStirnMaterial } from "./bogenstoff.ts";
import { BRUECKE_BREITE_M, type Brueckenfeld, type Brueckenplan, planeBruecken, WIDERLAGER_M } from "./brueckenplan.ts";
import { baueBrueckentor } from "./brueckentor.ts";
import { wasserbreiteBei } from "./brueckenwasser.ts";
import { planeFluegelmauer } from "./fluegelmauer.ts";
import { AUS_STEIN, AUS_ZIEGELN, Gewoelbe, UEBERMAUERUNG_M } from "./gewoelbe.ts";
import { gitterMaterial } from "./gitterstoff.ts";
import { ladenMaterial } from "./laden.ts";
import { blechtraeger, fachwerk, gelaender, geruestpfeiler, gittertraeger, spreizung } from "./stahlwerk.ts";

const DECK_M = 1.3;
const DECK_UNTER_PLANUM_M = 0.05;
const UNTERKANTE_M = DECK_UNTER_PLANUM_M + DECK_M;
const BOGENMAUER_AB_M = UNTERKANTE_M - 0.3;
const PFEILER_M = { stein: 2.4, sonst: 3.2, ziegel: 5, gitter: 6 };
const GERUEST_AB_M = 4;
/** Hohe Viadukte steifen ihre Pfeiler mit Stockwerken von Bögen aus. */
const STOCKWERKE_M = [19, 38, 57, 76];
const STOCKWERKE_AB_M = 42;
/** Jedes Stockwerk steht auf einem breiteren, je Meter Tiefe um so viel. */
const ANLAUF = 0.12;
/** Nur breites Wasser teilt ein Pfeiler mit Spitzen; am Ufer und an einem Bach steht er ohne. */
const VORKOPF = { hochM: 16, wasserAbM: 12 };
/** Auf der Mauer liegt eine Abdeckplatte. */
const FLUEGELMAUER = { dickM: 2, platteM: 0.3, ragtM: 0.15 };
/** Flacher wölbt sich kein Bogen, und ein niedrigeres Loch unter ihm verschwände im Ufer. */
const FLACHSTER_STICH_M = 0.6;
const LICHTE_HOEHE_M = 0.75;
const HOHER_BOGEN_AB_M = 4;
const GESIMS_M = 0.8;
/** Wo der Bogen beginnt, liegt auf dem Pfeiler eine Platte aus Granit. */
const KAEMPFER_M = 0.5;
/** Ein Laden braucht Höhe und steht so weit hinter der Stirn des Bogens. */
const LADEN = { abM: 4, bisM: 13, breitesterBogenM: 16, tieferM: 1.1, vonDerStrasseM: 1 };
const DECKS_JE_SCHEIBE = 40;

const decks = new Map<string, BufferGeometry>();

/** Eine Platte mit ihren Brüstungen, einen Schritt lang; x zeigt längs der Bahn. */
function brueckenDeck(breite: number, links: boolean, rechts: boolean): BufferGeometry {
  const name = `${breite}|${links}|${rechts}`;
  let form = decks.get(name);
  if (!form) {
    const bruestung = (seite: number) =>
      new BoxGeometry(2.05, 0.65, 0.4).translate(0, 0.975, seite * (breite / 2 - 0.2));
    const seiten = [...(links ? [-1] : []), ...(rechts ? [1] : [])];
    form = mergeGeometries([new BoxGeometry(2.05, DECK_M, breite), ...seiten.map(bruestung)]);
    form.userData.geteilt = true;
    decks.set(name, form);
  }
  return form;
}

const grundBei = (s: number) => bodenHoeheAmSchritt(Math.min(linie.N, Math.round(s / SCHRITT)));
const hoeheBei = (s: number) => holeGleisPunkt(s, 0).h - grundBei(s);

/** Wie hoch das Gleis auch über der Böschung neben der Brücke liegt, die sonst den Träger verdeckte. */
const freiUeberUfer = (s: number) =>
  Math.min(
    ...[-8, -4.65, 0, 4.65, 8].map((quer) => {
      const { x, z, h } = holeGleisPunkt(s, quer);
      return h - hoeheRaster(x, z);
    }),
  );

/** Ein niedriger Bogen braucht auf beiden Seiten freien Grund; ein hoher steht am Hang auch mit einer Seite im Boden. */
function hatPlatzFuerBogen(s: number): boolean {
  if (hoeheBei(s) > HOHER_BOGEN_AB_M) return true;
  const frei = [-1, 1].map((seite) => {
    const { x, z, h } = holeGleisPunkt(s, (seite * BRUECKE_BREITE_M) / 2);
    return h - hoeheRaster(x, z);
  });
  return Math.min(hoeheBei(s), ...frei) > BOGENMAUER_AB_M + UEBERMAUERUNG_M + LICHTE_HOEHE_M;
}

/** Das Ufer zählt nicht dazu. */
function liegtUeberWasser(s: number): boolean {
  const { x, z, h } = holeGleisPunkt(s, 0);
  return wasserbreiteBei(x, z, h) > 0;
}

/** Neben einem anderen Gleis steht kein Geländer; eines, das unter der Brücke hindurchführt, stört es nicht. */
function hatPlatzFuerRand(s: number, quer: number): boolean {
  const { x, z, h } = holeGleisPunkt(s, quer);
  return !liegtAnAnderemGleis(s, quer) || h - weltModell3d.amGleis(x, z).h > UNTERKANTE_M;
}

class Brueckenbau {
  private readonly staebe: Stab[] = [];
  /** was vor dem Zug durchsichtig wird */
  private readonly gitter: Stab[] = [];
  private readonly platten = new Map<BufferGeometry, Quaderreihe>();
  private readonly steine: Quaderreihe;
  private readonly gesimse: Quaderreihe;
  private readonly gewoelbe: Gewoelbe;
  private readonly laeden: Quaderreihe;

  constructor(
    private readonly plan: Brueckenplan,
    private readonly anker: Vector3,
  ) {
    const stoffe = plan.ziegel ? AUS_ZIEGELN : AUS_STEIN;
    this.steine = new Quaderreihe(anker, stoffe.pfeiler);
    this.gesimse = new Quaderreihe(anker, AUS_STEIN.pfeiler);
    this.gewoelbe = new Gewoelbe(anker, stoffe);
    this.laeden = new Quaderreihe(anker, ladenMaterial);
  }

  deck(i: number): void {
    const s = (i + 0.5) * SCHRITT;
    const { bruestung, tore } = this.plan;
    const imKasten = s > tore[0] && s < tore[1];
    const mitRand = (seite: number) => bruestung && !imKasten && hatPlatzFuerRand(s, seite * 4.75);
    const [links, rechts] = [mitRand(-1), mitRand(1)];
    const form = brueckenDeck(BRUECKE_BREITE_M, links, rechts);
    if (!this.platten.has(form)) this.platten.set(form, new Quaderreihe(this.anker, deckMaterial, form));
    const p = holeGleisPunkt(s, 0);
    const mitte = p.h - DECK_UNTER_PLANUM_M - DECK_M / 2;
    this.platten
      .get(form)!
      .setze(p, 1, mitte - 0.5, mitte + 0.5, 1, Math.atan2(linie.gh[i + 1] - linie.gh[i], SCHRITT));
    if (links) this.staebe.push(...gelaender(i * SCHRITT, -1));
    if (rechts) this.staebe.push(...gelaender(i * SCHRITT, 1));
  }

  pfeiler(s: number, lang: number, gemauert: boolean): void {
    const p = holeGleisPunkt(s, 0);
    // Im Einschnitt einer unteren Linie liegt der Boden tiefer als der Grund.
    const unten = Math.min(grundBei(s - lang / 2), grundBei(s + lang / 2), hoeheRaster(p.x, p.z), p.h - 2) - 2;
    const oben = p.h + SCHIENENOBERKANTE - 1.75;
    // Träger über der Fahrbahn sind schwer: Auch auf der Flutbrücke vor dem Strom ruhen sie auf Mauerwerk.
    const { stahl, trog } = this.plan;
    const imFluss = weltModell3d.imFluss(p.x, p.z);
    if (gemauert || !stahl || trog || imFluss || oben - unten <= GERUEST_AB_M + 2) {
      // Am Hang liegt der Grund neben der Achse tiefer als unter ihr.
      this.steine.setze(p, lang, unten - 4, oben, BRUECKE_BREITE_M + 0.6);
      if (lang < WIDERLAGER_M && wasserbreiteBei(p.x, p.z, p.h) > VORKOPF.wasserAbM) {
        this.vorkoepfe(s, lang, unten, oben - 2.5);
      }
      return;
    }
    const weit = spreizung(oben - unten);
    this.staebe.push(...geruestpfeiler(s, unten + 3, oben));
    this.steine.setze(p, 4 + weit, unten - 4, unten + 3.2, BRUECKE_BREITE_M + 2 * weit + 1);
  }

  /** Das Widerlager an einem Ende, mit Mauern, die den Damm dahinter halten und mit ihm absteigen. */
  widerlager(s: number, zumDamm: 1 | -1): void {
    this.pfeiler(s, WIDERLAGER_M, true);
    const vorn = s - (zumDamm * WIDERLAGER_M) / 2;
    for (const seite of [-1, 1] as const) {
      const mauer = planeFluegelmauer(vorn, zumDamm, seite);
      if (!mauer) continue;
      const { breitM, faelltM, hochM } = mauer;
      const p = holeGleisPunkt(vorn, (seite * (BRUECKE_BREITE_M + breitM)) / 2);
      const [krone, steigtQuer] = [mauer.krone - faelltM / 2, -seite * faelltM];
      const { dickM, platteM, ragtM } = FLUEGELMAUER;
      this.steine.setze(p, dickM, krone - hochM, krone - platteM, breitM, 0, steigtQuer);
      this.steine.setze(p, dickM + 2 * ragtM, krone - platteM, krone, breitM, 0, steigtQuer);
    }
  }

  /** Ein Pfeiler im Fluss teilt das Wasser mit zwei Spitzen. */
  private vorkoepfe(s: number, lang: number, unten: number, oben: number): void {
    for (const seite of [-1, 1]) {
      const p = holeGleisPunkt(s, seite * (BRUECKE_BREITE_M / 2 + 0.3));
      p.yaw += Math.PI / 4;
      this.steine.setze(p, lang / Math.SQRT2, unten, Math.min(oben, unten + VORKOPF.hochM), lang / Math.SQRT2);
    }
  }

  tor(s: number): void {
    baueBrueckentor(this.steine, s, grundBei(s) - 6);
  }

  /** Die Stockwerke unter einem Feld, für die über dem Grund noch Platz ist; im Hang beginnt keines. */
  private stockwerke({ typ, von, bis, stockwerke }: Brueckenfeld): number[] {
    const hoehe = hoeheBei((von + bis) / 2);
    if (typ !== "steinbogen" || (!stockwerke && hoehe < STOCKWERKE_AB_M)) return [];
    const amHang = Math.min(hoeheBei(von), hoeheBei(bis));
    return (stockwerke ?? STOCKWERKE_M).filter(
      (unter) => hoehe - unter - UEBERMAUERUNG_M > 4 && amHang - unter > UEBERMAUERUNG_M,
    );
  }

  /** So hoch darf sich ein Bogen wölben, dessen Mauer so tief unter dem Planum endet. */
  private stich({ von, bis }: Brueckenfeld, unter: number): number {
    return Math.max(FLACHSTER_STICH_M, 0.75 * (hoeheBei((von + bis) / 2) - unter - UEBERMAUERUNG_M));
  }

  private steinbogen(feld: Brueckenfeld, von: number, bis: number): void {
    if (bis - von < 2) return;
    const mitte = (von + bis) / 2;
    const p = holeGleisPunkt(mitte, 0);
    if (!hatPlatzFuerBogen(mitte)) {
      // Über Wasser liegt die Fahrbahn dann flach auf den Pfeilern, sonst reicht das Widerlager bis hierher.
      if ([von, mitte, bis].some(liegtUeberWasser)) return;
      this.steine.setze(p, bis - von, grundBei(mitte) - 4, p.h - BOGENMAUER_AB_M, BRUECKE_BREITE_M - 0.3);
      return;
    }
    this.gewoelbe.woelbe(von, bis, BOGENMAUER_AB_M, this.stich(feld, UNTERKANTE_M));
    if (this.plan.laeden) this.laden(von, bis);
    for (const unter of this.stockwerke(feld)) {
      this.gewoelbe.woelbe(von, bis, unter, this.stich(feld, unter), ANLAUF * unter);
      const breite = BRUECKE_BREITE_M + ANLAUF * unter + 1.4;
      this.gesimse.setze(p, feld.bis - feld.von, p.h - unter, p.h - unter + GESIMS_M, breite);
    }
  }

  /** Die Platten auf dem Pfeiler hinter einem Feld, eine je Stockwerk. */
  private kaempfer(feld: Brueckenfeld, dick: number): void {
    const p = holeGleisPunkt(feld.bis, 0);
    for (const unter of [BOGENMAUER_AB_M, ...this.stockwerke(feld)]) {
      const stich = Math.min((feld.bis - feld.von - dick) / 2, this.stich(feld, unter));
      const oben = p.h - unter - UEBERMAUERUNG_M - stich;
      if (oben < grundBei(feld.bis) + 1) continue;
      const breit = BRUECKE_BREITE_M + 1 + ANLAUF * unter;
      this.gesimse.setze(p, dick + 0.01 * unter + 0.5, oben - KAEMPFER_M, oben, breit);
    }
  }

  /** Unter einem Bogen der Hochbahn, den keine Straße braucht. */
  private laden(von: number, bis: number): void {
    const s = (von + bis) / 2;
    const p = holeGleisPunkt(s, 0);
    const hoch = hoeheBei(s);
    if (hoch < LADEN.abM || hoch > LADEN.bisM || bis - von > LADEN.breitesterBogenM) return;
    if (weltModell3d.imFluss(p.x, p.z) || weltModell3d.strasseNah(p.x, p.z, LADEN.vonDerStrasseM)) return;
    const oben = p.h - BOGENMAUER_AB_M - UEBERMAUERUNG_M / 2;
    this.laeden.setze(p, bis - von + 0.2, grundBei(s) - 0.3, oben, BRUECKE_BREITE_M - 2 * LADEN.tieferM);
  }

  /** Unter jedem Stockwerk wird auch der Pfeiler breiter. */
  private absaetze(s: number, lang: number, felder: readonly Brueckenfeld[]): void {
    const p = holeGleisPunkt(s, 0);
    for (const unter of new Set(felder.flatMap((feld) => this.stockwerke(feld)))) {
      const unten = Math.min(grundBei(s), p.h - unter) - 8;
      this.steine.setze(p, lang + 0.01 * unter, unten, p.h - unter, BRUECKE_BREITE_M + 0.6 + ANLAUF * unter);
    }
  }

  /** Dicke des Pfeilers hinter einem Feld; die Widerlager zählen nicht. */
  private dick(nr: number): number {
    const { felder, ziegel, laeden } = this.plan;
    if (nr < 0 || nr === felder.length - 1) return 0;
    const { typ, von, bis } = felder[nr];
    if (ziegel && !laeden) return PFEILER_M.ziegel;
    if (typ === "gitter" || felder[nr + 1].typ === "gitter") return PFEILER_M.gitter;
    return typ === "steinbogen" ? Math.max(PFEILER_M.stein, (bis - von) / 6) : PFEILER_M.sonst;
  }

  /** Ein Feld mit dem Pfeiler an seinem Ende. */
  feld(nr: number): void {
    const { felder, trog } = this.plan;
    const { typ, von, bis } = felder[nr];
    const dick = this.dick(nr);
    if (typ === "fachwerk") {
      const staebe = fachwerk(von, bis, trog, [freiUeberUfer(von + 1), freiUeberUfer(bis - 1)]);
      // Im Trog fährt der Zug hinter dem Träger.
      (trog ? this.gitter : this.staebe).push(...staebe);
    } else if (typ === "gitter") this.gitter.push(...gittertraeger(von, bis));
    else if (typ === "blechtraeger") this.staebe.push(...blechtraeger(von, bis));
    else if (typ === "steinbogen") this.steinbogen(felder[nr], von + this.dick(nr - 1) / 2, bis - dick / 2);
    if (dick === 0) return;
    const nachbarn = felder.slice(nr, nr + 2);
    const amStein = nachbarn.some((feld) => feld.typ === "steinbogen");
    this.pfeiler(bis, dick, amStein);
    this.absaetze(bis, dick, nachbarn);
    if (this.plan.ziegel && typ === "steinbogen") this.kaempfer(felder[nr], dick);
  }

  *baue(): Generator<void, void> {
    for (const teil of [this.steine, ...this.platten.values(), this.gesimse, this.gewoelbe, this.laeden]) {
      yield void teil.baue();
    }
    baueStahlstaebe(this.staebe);
    baueStahlstaebe(this.gitter, gitterMaterial);
  }
}

/** `verdeckt`: Dort steht schon die Brücke eines anderen Netzstücks. */
export function* baueBruecken(von: number, bis: number, verdeckt: Uint8Array): Generator<void, void> {
  if (!gegendDaten) return;
  const key = linie.netzstueck;
  for (const bogen of key === null ? [] : weltModell3d.netzBoegen(key)) {
    if (!bogen.baut || bogen.oben !== key || bogen.jo < von || bogen.jo >= bis) continue;
    baueBogen(bogen);
    yield;
  }
  const hier = (s: number) => {
    const i = Math.floor(s / SCHRITT);
    return i >= von && i < bis && !(verdeckt[i] && verdeckt[i + 1]);
  };
  for (const plan of planeBruecken(von, bis)) {
    const bau = new Brueckenbau(plan, ankerBei(von));
    for (let i = Math.max(von, plan.von / SCHRITT); i < Math.min(bis, plan.bis / SCHRITT); i++) {
      if (i % DECKS_JE_SCHEIBE === 0) yield;
      if (hier(i * SCHRITT)) bau.deck(i);
    }
    for (const s of plan.tore.filter(hier)) bau.tor(s);
    for (const zumDamm of [-1, 1] as const) {
      const s = zumDamm < 0 ? plan.von + WIDERLAGER_M / 2 : plan.bis - WIDERLAGER_M / 2;
      if (hier(s)) bau.widerlager(s, zumDamm);
    }
    for (const [nr, feld] of plan.felder.entries()) {
      if (feld.bis <= feld.von || !hier((feld.von + feld.bis) / 2)) continue;
      yield;
      bau.feld(nr);
    }
    yield* bau.baue();
  }
}

const muster = (inReihen: readonly ShaderMaterial[], einzeln: readonly ShaderMaterial[]): Mesh[] => [
  ...inReihen.map((stoff) => new InstancedMesh(einheitsQuader, stoff, 1)),
  ...einzeln.map((stoff) => new Mesh(einheitsQuader, stoff)),
];

/** Je Stoff ein Stück, damit sein Shader fertig ist, bevor die erste Brücke ins Bild kommt. */
export const brueckenmuster = (): Mesh[] =>
  muster(
    [deckMaterial, AUS_STEIN.pfeiler, stahlMaterial],
    [AUS_STEIN.stirn, AUS_STEIN.laibung, bogenStirnMaterial, bogenLaibungMaterial],
  );

/** Dasselbe für Stoffe, die nur wenige Brücken tragen. */
export const seltenesBrueckenmuster = (): Mesh[] =>
  muster([AUS_ZIEGELN.pfeiler, gitterMaterial, ladenMaterial], [AUS_ZIEGELN.stirn, AUS_ZIEGELN.laibung]);
