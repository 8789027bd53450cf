// Die Brücken eines Abschnitts. Von einer langen baut jeder Abschnitt, was in ihm liegt.
import { BoxGeometry, type BufferGeometry, InstancedMesh, Mesh, type Vector3 } from "three";
import { mergeGeometries } from "three/examples/jsm/utils/BufferGeometryUtils.js";
import { bodenHoeheAmSchritt } from "../gleis/bodenhoehe";
import { holeGleisPunkt, linie, SCHIENENOBERKANTE, SCHRITT } from "../gleis/linie";
import { baueStahlstaebe, deckMaterial, einheitsQuader, type Stab, stahlMaterial } from "../gleis/mauerwerk";
import { ankerBei, Quaderreihe } from "../gleis/quader";
import { gegendDaten, weltModell3d } from "../weltstand";
import { baueBogen } from "./baueBogen";
import { bogenLaibungMaterial, bogenStirnMaterial } from "./bogenstoff";
import { BRUECKE_BREITE_M, type Brueckenplan, planeBruecken, WIDERLAGER_M } from "./brueckenplan";
import { AUS_STEIN, AUS_ZIEGELN, Gewoelbe, UEBERMAUERUNG_M } from "./gewoelbe";
import { blechtraeger, fachwerk, gelaender, geruestpfeiler, spreizung } from "./stahlwerk";

const DECK_M = 1.3;
const DECK_UNTER_PLANUM_M = 0.05;
const UNTERKANTE_M = DECK_UNTER_PLANUM_M + DECK_M;
const PFEILER_M = { stein: 2.4, sonst: 3.2 };
const GERUEST_AB_M = 4;
/** Hohe Viadukte steifen ihre Pfeiler mit Stockwerken von Bögen aus. */
const STOCKWERK_M = 19;
const STOCKWERKE_AB_M = 42;

const decks = new Map<string, BufferGeometry>();

/** Eine Platte mit ihren Brüstungen, einen Schritt lang; x zeigt längs der Bahn. */
export function brueckenDeck(breite: number, links: boolean, rechts: boolean): BufferGeometry {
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

function nebenAnderemGleis(s: number, quer: number): boolean {
  const { x, z } = holeGleisPunkt(s, quer);
  return weltModell3d.amGleis(x, z).d < Math.abs(quer) - 1.2;
}

const grundBei = (s: number) => bodenHoeheAmSchritt(Math.min(linie.N, Math.round(s / SCHRITT)));

class Brueckenbau {
  private readonly staebe: Stab[] = [];
  private readonly platten = new Map<BufferGeometry, Quaderreihe>();
  private readonly steine: Quaderreihe;
  private readonly gewoelbe: Gewoelbe;

  constructor(
    private readonly plan: Brueckenplan,
    private readonly anker: Vector3,
  ) {
    const stoffe = plan.ziegel ? AUS_ZIEGELN : AUS_STEIN;
    this.steine = new Quaderreihe(anker, stoffe.pfeiler);
    this.gewoelbe = new Gewoelbe(anker, stoffe);
  }

  deck(i: number): void {
    const s = (i + 0.5) * SCHRITT;
    const mitRand = (seite: number) => this.plan.bruestung && !nebenAnderemGleis(s, seite * 4.75);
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
    const unten = Math.min(grundBei(s - lang / 2), grundBei(s + lang / 2), p.h - 2) - 2;
    const oben = p.h + SCHIENENOBERKANTE - 1.75;
    if (gemauert || !this.plan.stahl || oben - unten <= GERUEST_AB_M + 2 || weltModell3d.imFluss(p.x, p.z)) {
      // Am Hang liegt der Grund neben der Achse tiefer als unter ihr.
      this.steine.setze(p, lang, unten - 4, oben, BRUECKE_BREITE_M + 0.6);
      return;
    }
    const weit = spreizung(oben - unten);
    this.staebe.push(...geruestpfeiler(s, unten + 3, oben));
    this.steine.setze(p, 4 + weit, unten - 4, unten + 3.2, BRUECKE_BREITE_M + 2 * weit + 1);
  }

  private steinbogen(von: number, bis: number): void {
    const p = holeGleisPunkt((von + bis) / 2, 0);
    const hoehe = p.h - grundBei((von + bis) / 2);
    const platz = (unter: number) => hoehe - unter - UEBERMAUERUNG_M;
    if (bis - von < 2) return;
    this.gewoelbe.woelbe(von, bis, UNTERKANTE_M - 0.3, Math.max(0.6, 0.75 * platz(UNTERKANTE_M)));
    if (!this.plan.ziegel && hoehe < STOCKWERKE_AB_M) return;
    for (let unter = STOCKWERK_M; platz(unter) > 4; unter += STOCKWERK_M) {
      this.gewoelbe.woelbe(von, bis, unter, 0.75 * platz(unter));
      this.steine.setze(p, bis - von + 0.2, p.h - unter, p.h - unter + 0.7, BRUECKE_BREITE_M + 0.9);
    }
  }

  /** Ein Feld mit dem Pfeiler an seinem Ende. */
  feld(nr: number): void {
    const { felder, trog } = this.plan;
    const { typ, von, bis } = felder[nr];
    const amStein = (k: number) => felder[k].typ === "steinbogen" || felder[k + 1].typ === "steinbogen";
    const dick = (k: number) => {
      if (k < 0 || k === felder.length - 1) return 0;
      return felder[k].typ === "steinbogen"
        ? Math.max(PFEILER_M.stein, (felder[k].bis - felder[k].von) / 6)
        : PFEILER_M.sonst;
    };
    if (typ === "fachwerk") this.staebe.push(...fachwerk(von, bis, trog));
    else if (typ === "blechtraeger") this.staebe.push(...blechtraeger(von, bis));
    else if (typ === "steinbogen") this.steinbogen(von + dick(nr - 1) / 2, bis - dick(nr) / 2);
    if (dick(nr) > 0) this.pfeiler(bis, dick(nr), amStein(nr));
  }

  baue(): void {
    for (const teil of [...this.platten.values(), this.steine, this.gewoelbe]) teil.baue();
    baueStahlstaebe(this.staebe);
  }
}

/** `verdeckt`: Dort steht schon die Brücke eines anderen Netzstücks. */
export function* baueBruecken(von: number, bis: number, verdeckt: Uint8Array): Generator<void, void> {
  if (!gegendDaten) return;
  const key = linie.netzstueck;
  for (const bogen of key === null ? [] : weltModell3d.netzBoegen(key)) {
    if (bogen.oben !== key || bogen.jo < von || bogen.jo >= bis) continue;
    baueBogen(bogen);
    yield;
  }
  const hier = (s: number) => {
    const i = Math.floor(s / SCHRITT);
    return i >= von && i < bis && !(verdeckt[i] && verdeckt[i + 1]);
  };
  for (const plan of planeBruecken(von, bis)) {
    const bau = new Brueckenbau(plan, ankerBei(von));
    for (let s = plan.von; s < plan.bis; s += SCHRITT) if (hier(s)) bau.deck(s / SCHRITT);
    for (const s of [plan.von + WIDERLAGER_M / 2, plan.bis - WIDERLAGER_M / 2]) {
      if (hier(s)) bau.pfeiler(s, WIDERLAGER_M, true);
    }
    for (const [nr, feld] of plan.felder.entries()) {
      if (feld.bis <= feld.von || !hier((feld.von + feld.bis) / 2)) continue;
      yield;
      bau.feld(nr);
    }
    yield;
    bau.baue();
  }
}

/** Je Stoff ein Stück, damit sein Shader fertig ist, bevor die erste Brücke ins Bild kommt. */
export const brueckenmuster = (): Mesh[] => [
  ...[deckMaterial, AUS_STEIN.pfeiler, stahlMaterial].map((stoff) => new InstancedMesh(einheitsQuader, stoff, 1)),
  ...[AUS_STEIN.stirn, AUS_STEIN.laibung, bogenStirnMaterial, bogenLaibungMaterial].map(
    (stoff) => new Mesh(einheitsQuader, stoff),
  ),
];
