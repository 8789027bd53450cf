// Übersetzt das Spiel in Klang: aus den Meldungen der Landschaft und dem Stand der Lok wird ein Schritt fürs Klangwerk.

import { holeElektroGang } from "../../lauf/antrieb/elektroantrieb.ts";
import { istHauptschalterEin } from "../../lauf/antrieb/inbetriebnahme.ts";
import { listeZugteile, type Zuggewicht } from "../../lauf/bewegung/zugkette.ts";
import { KALT_BIS_BAR, kesseldruckBar } from "../../spiel/auskunft/kesselanzeige.ts";
import type { Spiel } from "../../spiel/spiel.ts";
import { masseFuer } from "../../zeichnen/lok/masse/lokmasse.ts";
import { zahlOderNull } from "../../zug/grund/zahlen.ts";
import { buegelOben, type Elektroantrieb, frequenzAnteil, gangTempoMs, stundenKraftN } from "../../zug/lok/elektro.ts";
import { nenndruckBar, ventileOffen } from "../../zug/lok/kessel.ts";
import { holeZugtypEigenschaften, type Lokmodell } from "../../zug/lok/lokModelle.ts";
import type { Fremdklang, Schienenklang, Windmeldung3d } from "../../zug/welt3dNachrichten.ts";
import { holeLokpfeife } from "./klanganschluss.ts";
import { klangwerk } from "./klanggeraet.ts";
import type { Bremsrad, Klangort, Klangschritt, Motorklang, Pfeifenart } from "./klangtypen.ts";
import { abstandsPegel, ROLL_NAH_GEWICHT, rollPegel, stossPegel } from "./pegel.ts";
import { rechnePfeifenton, rechneZylinderL } from "./pfeife.ts";
import { Schienenstoesse } from "./schienenstoesse.ts";
import { spieleBuegel, spieleSicherung } from "./spielklaenge.ts";

const SCHIENE_M = 12;
/** Neuzeitliche Gleise sind verschweißt; hörbar sind nur noch ihre Schweißstellen. */
const SCHWEISSGLEIS_M = 60;
/**
 * A departure signal older than this is ticked off without a sound, for instance when no picture
 * ran in the meantime.
 */
const PFIFF_GILT_MS = 1000;
/** Hörte so lange niemand zu, sind Sicherung und Stromabnehmer längst verstummt. */
const KNALL_GILT_MS = 2000;
const PFEIFT_AB_MS = 5 / 3.6;

/**
 * From and to in seconds after the signal. They stand in when `klangwerk.pfiff` returns nothing,
 * so that whistling costs steam even without sound output.
 */
const RUF_OHNE_ANGABE = { abfahrt: [[0.02, 1.1]], tunnel: [[0.02, 0.8]] } as const;

const lokZylinderL = ({ triebwerk }: Pick<Lokmodell, "triebwerk">): number =>
  triebwerk ? rechneZylinderL(triebwerk.zylinder_mm, triebwerk.hub_mm) : 0;

/** Der Katalog nennt Verbundloks in der Achsfolge ("2B n2v"). */
export function triebwerksart({ triebwerk, achsfolge }: Pick<Lokmodell, "triebwerk" | "achsfolge">): string {
  // An explicit `bauart` wins. Otherwise a trailing "v" decides, but only with a `triebwerk`: "2B
  // n2v" gives "verbund", "C n2" gives "zwilling". Engines without a `triebwerk` also end up as
  // "zwilling".
  return triebwerk?.bauart ?? (triebwerk && achsfolge?.endsWith("v") ? "verbund" : "zwilling");
}

const klangdaten = (e: Elektroantrieb & { klang?: Partial<Pick<Motorklang, "polpaare" | "nuten" | "ritzel">> }) =>
  e.klang;

export function baueMotorklang(spiel: Spiel, tempoMs: number): Motorklang | undefined {
  const { zustand, lauf, eigenschaften } = spiel;
  const e = eigenschaften.elektro;
  if (!e) return undefined;
  const gang = holeElektroGang(zustand) ?? 0;
  const umrichter = e.umrichter === true;
  const an = lauf.fahrdrahtUeberLok === true && buegelOben(zustand.elektroBuegel) && istHauptschalterEin(zustand, lauf);
  // The direction of travel turns the sign, so pulling is positive whichever way the train runs.
  // Only with a converter does braking force count as load too; otherwise it becomes 0. With 32 kN
  // of 80 kN the load is 0.4 and the current hypot(0.3, 0.4) = 0.5; without load 0.3 remains while
  // switched on.
  const kraft = (lauf.motorkraftMittelN * zustand.fahrtrichtung) / stundenKraftN(e, gang);
  const last = umrichter ? Math.abs(kraft) : Math.max(0, kraft);
  const { polpaare = 8, nuten = 96, ritzel = 19 } = klangdaten(e) ?? {};
  return {
    an,
    last,
    strom: an ? Math.hypot(0.3, last) : 0,
    drehzahl: tempoMs / Math.max(0.1, gangTempoMs(e, gang)),
    frequenzHz: e.frequenz_hz * frequenzAnteil(e, gang),
    polpaare,
    nuten,
    ritzel,
    motoren: e.motoren,
    umrichter,
    kmh: tempoMs * 3.6,
  };
}

function pfeifenwahl(spiel: Spiel): { halbtoene: number; luft: Pfeifenart } {
  const { zustand, eigenschaften: lok } = spiel;
  if (lok.signal === "hupe") return { halbtoene: zustand.personenwagen.length > 0 ? 2 : -2, luft: "hupe" };
  const halbtoene = rechnePfeifenton(lokZylinderL(lok), zustand.aktuellerZugtypName);
  // Here `luft` is true for electric engines and false for steam. Callers therefore compare with
  // `false` exactly, because "hupe" and true both mean a signal that needs no steam.
  return { halbtoene, luft: lok.elektro !== undefined };
}

export class Zugklang {
  private readonly pfeife;
  /** wann die Landschaft zuletzt selbst gemeldet hat */
  bildMs = Number.NEGATIVE_INFINITY;
  bildWindMs = Number.NEGATIVE_INFINITY;
  private pfiffNr: number;
  /**
   * Starts as NaN: any comparison with it is false, so the first tunnel is never taken for one
   * already greeted.
   */
  private tunnelS = Number.NaN;
  private sicherungen = 0;
  private buegel = 0;
  private schalterMs = Number.NEGATIVE_INFINITY;
  private schieneM = SCHIENE_M;
  private readonly stoesse = new Schienenstoesse();
  private readonly gewichte: Zuggewicht[] = [];
  private readonly achslastT: number[] = [];
  private readonly achsen: number[] = [];
  private readonly bremsen: Bremsrad[] = [];
  private readonly motorOrte: Klangort[] = [];
  /**
   * One object for the whole lifetime, refilled by `verarbeite` on each call. Whoever wants to
   * keep a step must copy it. `rad.stoesse` and `bremse` point to lists created once, so these
   * have to be refilled and not replaced.
   */
  private readonly schritt: Klangschritt;

  constructor(private readonly spiel: Spiel) {
    this.pfeife = holeLokpfeife(spiel);
    this.pfiffNr = spiel.pfiffNr;
    this.schritt = {
      schlaege: 0,
      wegSeitSchlagM: 0,
      schrittM: 1,
      schlagKg: 0,
      tempoMs: 0,
      radMs: 0,
      fuellung: 0,
      regler: 0,
      unterDampf: false,
      bauart: "zwilling",
      zylinderL: 0,
      kesselAnteil: 0,
      heizflaecheM2: 0,
      ventile: 0,
      tunnel: 0,
      tunnelNah: false,
      lok: { dM: 0, seite: 0 },
      luftM: 0,
      rad: { summe: 0, seite: 0, stoesse: this.stoesse.liste },
      bremse: this.bremsen,
      druckluft: false,
      bremsHebel: 0,
    };
  }

  /** Ohne Landschaft weiß es die Maßtafel. */
  private get lokHatPfeife(): boolean {
    const lok = this.spiel.zustand.aktuellerZugtypName;
    const { gesehen } = this.pfeife;
    // The report of the landscape only counts for the engine it was made for. After a change of
    // engine the table decides until a new report arrives.
    return gesehen?.lok === lok ? gesehen.da : !masseFuer(lok).ohnePfeife;
  }

  private get hatDampf(): boolean {
    return kesseldruckBar(this.spiel.kontext) > KALT_BIS_BAR;
  }

  verarbeite(klang: Schienenklang): void {
    const { spiel, schritt: k } = this;
    const { zustand, lauf, eigenschaften: lok, kontext } = spiel;
    const tempoMs = Math.abs(zustand.zugGeschwindigkeitMs);
    this.pfeifeVorTunnel(klang.tunnelVor, tempoMs);

    k.schlaege = klang.schlaege;
    k.wegSeitSchlagM = klang.wegSeitSchlagM;
    k.schrittM = klang.schrittM;
    k.schlagKg = klang.schlagKg;
    k.tempoMs = tempoMs;
    k.radMs = tempoMs;
    k.fuellung = lok.elektro ? 0 : spiel.schlotLage().fuellung;
    k.regler = Math.max(0, lauf.reglerIst);
    // Steam strokes are off while a sequence is running, even if `zugMotorAn` is already set.
    k.unterDampf = !lok.elektro && zustand.zugMotorAn && !lauf.sequenzLaeuft;
    k.bauart = triebwerksart(lok);
    k.zylinderL = lokZylinderL(lok);
    const nenndruck = lok.elektro ? 0 : nenndruckBar(lok);
    k.kesselAnteil = nenndruck > 0 ? kesseldruckBar(kontext) / nenndruck : 0;
    k.heizflaecheM2 = lok.kessel?.heizflaeche_m2 ?? 0;
    k.ventile = this.ventile();
    k.tunnel = klang.tunnel;
    k.tunnelNah = klang.tunnel > 0 || !!klang.tunnelVor;
    k.lok.dM = klang.lok.d;
    k.lok.seite = klang.lok.s;
    k.luftM = klang.luftM;
    k.druckluft = lok.bremse.art === "luft";
    k.bremsHebel = zustand.zugBremse;
    // The signed speed goes in here, unlike the absolute value used elsewhere in this step.
    // Engines with a converter run on 60 m spacing, the others on 12 m.
    this.sammleRaeder(klang, zustand.zugGeschwindigkeitMs, lok.elektro?.umrichter ? SCHWEISSGLEIS_M : SCHIENE_M);
    k.elektro = baueMotorklang(spiel, tempoMs);
    // Depends on `k.elektro` from the line above. For steam engines both become undefined, so
    // nothing of an electric engine stays in the reused step after a change.
    k.motorOrte = k.elektro && klang.motorOrte ? this.legeMotorOrte(klang.motorOrte) : undefined;
    klangwerk.schritt(k);
    this.meldeSchalter();
  }

  private ventile(): number {
    const { zustand, lauf } = this.spiel;
    const schritt = lauf.sequenzSchritte[lauf.sequenzSchrittIndex];
    return ventileOffen({
      sequenzLaeuft: lauf.sequenzLaeuft,
      sequenzTyp: lauf.sequenzTyp,
      sequenzBeschreibung: schritt?.beschreibung ?? "",
      sequenzFortschritt: lauf.sequenzFortschritt,
      motorAn: zustand.zugMotorAn,
    });
  }

  /** Wie schwer die Achsen der Lok (0) und der Wagen (ab 1) sind. */
  private wiegeAchsen(achsen: Schienenklang["achsen"]): void {
    const { achslastT, achsen: anzahl, gewichte } = this;
    listeZugteile(this.spiel.kontext, gewichte);
    anzahl.length = achslastT.length = 0;
    achslastT[0] = anzahl[0] = 0;
    for (const { art, kg } of gewichte) {
      // Everything that is not a wagon adds to index 0. With 60 t there on 5 axles each carries 12
      // t; a 20 t wagon with 2 axles carries 10 t. The wagons' order in `gewichte` has to match
      // the number `w` of the reported axles.
      if (art !== "wagen") achslastT[0] += kg / 1000;
      else {
        achslastT.push(kg / 1000);
        anzahl.push(0);
      }
    }
    for (const { w } of achsen) if (w < anzahl.length) anzahl[w]++;
    // A vehicle without a reported axle is divided by 1 and not by 0.
    for (let w = 0; w < anzahl.length; w++) achslastT[w] /= Math.max(1, anzahl[w]);
  }

  private sammleRaeder(klang: Schienenklang, tempoMs: number, schieneM: number): void {
    const { stoesse, bremsen, achslastT } = this;
    const { rad } = this.schritt;
    // The joints are tied to the rail length, so after a change of spacing the old memory is
    // dropped before the new axles are entered.
    if (schieneM !== this.schieneM) stoesse.vergiss();
    this.schieneM = schieneM;
    this.wiegeAchsen(klang.achsen);
    stoesse.beginne();
    let summe = 0;
    let seite = 0;
    for (const { k, m, d, s, w } of klang.achsen) {
      const nah = abstandsPegel(d);
      // The landscape may report a wagon that the weight list does not contain; such an axle gets
      // the load of the engine's axles.
      const lastT = achslastT[w] ?? achslastT[0];
      // Levels are squared before they are added, so wheels sum up by power. The side is the mean
      // weighted by it: weight 3 at side 1 and weight 1 at side -1 give (3 - 1) / 4 = 0.5.
      const gewicht = ROLL_NAH_GEWICHT * (nah * rollPegel(lastT)) ** 2;
      summe += gewicht;
      seite += gewicht * s;
      stoesse.achse(k, m, tempoMs, schieneM, nah * stossPegel(lastT), s);
    }
    rad.summe = summe;
    // Without axles the sum is 0, and dividing would put NaN into the step.
    rad.seite = summe > 0 ? seite / summe : 0;
    for (let i = 0; i < klang.bremse.length; i++) {
      const { d, s, staerke } = klang.bremse[i];
      bremsen[i] ??= { nah: 0, seite: 0, staerke: 0 };
      bremsen[i].nah = abstandsPegel(d);
      bremsen[i].seite = s;
      bremsen[i].staerke = staerke;
    }
    // Cuts off entries left over from a picture with more braking wheels; without this they would
    // go on sounding.
    bremsen.length = klang.bremse.length;
  }

  private legeMotorOrte(orte: NonNullable<Schienenklang["motorOrte"]>): Klangort[] {
    for (let i = 0; i < orte.length; i++) {
      this.motorOrte[i] ??= { dM: 0, seite: 0 };
      this.motorOrte[i].dM = orte[i].d;
      this.motorOrte[i].seite = orte[i].s;
    }
    this.motorOrte.length = orte.length;
    return this.motorOrte;
  }

  /** Sicherung und Stromabnehmer knallen, wenn ihr Zähler weiterrückt; der erste Blick nach einer Pause sagt nichts. */
  private meldeSchalter(): void {
    const { lauf, eigenschaften } = this.spiel;
    const sicherungen = lauf.sicherungDurchZaehler ?? 0;
    const buegel = lauf.buegelAnZaehler ?? 0;
    const jetztMs = performance.now();
    if (jetztMs - this.schalterMs < KNALL_GILT_MS) {
      if (sicherungen > this.sicherungen) spieleSicherung();
      if (buegel > this.buegel) spieleBuegel(eigenschaften.elektro?.buegel_klang);
    }
    // Time and counters are updated even when nothing was played, so events from a pause are not
    // made up for later. Several steps of a counter between two looks give one bang.
    this.schalterMs = jetztMs;
    this.sicherungen = sicherungen;
    this.buegel = buegel;
  }

  private pfeifeVorTunnel(tunnel: Schienenklang["tunnelVor"], tempoMs: number): void {
    // The distance grows with speed but is at least 8 m: at 5 m/s it is 8 m, at 15 m/s it is 12 m.
    // At 5 km/h or less there is no whistle.
    if (!tunnel || tempoMs <= PFEIFT_AB_MS || tunnel.m > Math.max(8, 0.8 * tempoMs)) return;
    if (Math.abs(tunnel.s - this.tunnelS) < 1) return;
    // Noted before the signal is given, so an engine that cannot whistle does not try again at
    // each picture. Only the last tunnel is remembered.
    this.tunnelS = tunnel.s;
    this.pfeifeSignal("tunnel");
  }

  private pfeifeSignal(art: "abfahrt" | "tunnel"): void {
    const { halbtoene, luft } = pfeifenwahl(this.spiel);
    if (luft !== false) {
      klangwerk.pfiff(art, halbtoene, luft);
      return;
    }
    if (!this.lokHatPfeife || !this.hatDampf) return;
    const stoesse = klangwerk.pfiff(art, halbtoene, luft)?.stoesse ?? RUF_OHNE_ANGABE[art];
    const jetztMs = Date.now();
    for (const [von, bis] of stoesse) this.pfeife.pfiffe.push([jetztMs + von * 1000, jetztMs + bis * 1000]);
  }

  halteHandpfeife(an: boolean): void {
    const { halbtoene, luft } = pfeifenwahl(this.spiel);
    // The checks apply only to pulling. Letting go always gets through, which `begleite` relies on
    // when the steam runs out.
    if (an && luft === false) {
      if (!this.lokHatPfeife) return;
      if (!this.hatDampf) {
        this.spiel.zeigeHinweis("Die Pfeife bleibt stumm", "Im Kessel ist kein Dampf.");
        return;
      }
    }
    this.pfeife.gezogen = an && luft === false;
    klangwerk.pfeifeHalten(an, halbtoene, luft);
  }

  /** Bei jedem Bild: der Abfahrtspfiff, und der Dampf, den jedes Pfeifen kostet. */
  begleite(): void {
    const { spiel } = this;
    const jetztMs = Date.now();
    if (spiel.pfiffNr !== this.pfiffNr) {
      this.pfiffNr = spiel.pfiffNr;
      if (jetztMs - spiel.pfiffMs < PFIFF_GILT_MS) this.pfeifeSignal("abfahrt");
    }
    if (this.pfeife.gezogen && !this.hatDampf) this.halteHandpfeife(false);
    // Read only now, because `halteHandpfeife(false)` in the line above may just have changed
    // `gezogen`.
    const { gezogen, pfiffe } = this.pfeife;
    // Looks only at the front of the list, so the blasts must be stored in order of time. Between
    // two blasts no steam is used.
    while (pfiffe.length > 0 && pfiffe[0][1] < jetztMs) pfiffe.shift();
    if (gezogen || (pfiffe.length > 0 && pfiffe[0][0] <= jetztMs)) spiel.pfeift(true);
  }
}

/**
 * Weak keys: a game that nobody else holds can be cleared away together with its sound, although
 * `Zugklang` itself refers to the game.
 */
const klaenge = new WeakMap<Spiel, Zugklang>();

export function holeZugklang(spiel: Spiel): Zugklang {
  let klang = klaenge.get(spiel);
  if (!klang) klaenge.set(spiel, (klang = new Zugklang(spiel)));
  return klang;
}

/** Was die 3D-Landschaft hört; solange sie meldet, schweigt der Klang ohne Bild. */
export function verarbeiteKlang3d(spiel: Spiel, klang: Schienenklang): void {
  const zugklang = holeZugklang(spiel);
  // Has to be asked before `bildMs` is renewed, since afterwards the picture would always count as
  // sounding. After 1.5 s without a report the sound starts afresh.
  if (!bildKlingt(zugklang)) klangwerk.neuBeginnen();
  zugklang.bildMs = performance.now();
  zugklang.verarbeite(klang);
}

const BILD_STUMM_MS = 1500;
export const bildKlingt = ({ bildMs }: Zugklang): boolean => performance.now() - bildMs < BILD_STUMM_MS;
export const bildMeldetWind = ({ bildWindMs }: Zugklang): boolean => performance.now() - bildWindMs < BILD_STUMM_MS;

export const halteHandpfeife = (spiel: Spiel, an: boolean): void => holeZugklang(spiel).halteHandpfeife(an);

/** Der Wald, den die 3D-Landschaft hört; solange sie meldet, gilt nur er. */
export function verarbeiteWind3d(spiel: Spiel, meldung: Windmeldung3d): void {
  // Wind keeps its own time stamp, so a landscape that reports only the train does not silence the
  // estimated wind, and the other way round.
  holeZugklang(spiel).bildWindMs = performance.now();
  spieleWind(spiel, meldung);
}

export function spieleWind(
  { lauf: { wetter } }: Pick<Spiel, "lauf">,
  { laub, nadel, kahl, tunnel }: Pick<Windmeldung3d, "laub" | "nadel" | "kahl" | "tunnel">,
): void {
  klangwerk.windSchritt({
    windKmh: wetter?.windKmh ?? 0,
    boeenKmh: wetter?.boeenKmh ?? 0,
    laub: zahlOderNull(laub),
    nadel: zahlOderNull(nadel),
    kahl: zahlOderNull(kahl),
    tunnel: zahlOderNull(tunnel),
  });
}

/** null: Gerade ist kein fremder Zug zu sehen. */
export function verarbeiteFremdklang(klang: Fremdklang | null): void {
  if (!klang) {
    klangwerk.fremdAus();
    return;
  }
  const lok = holeZugtypEigenschaften(klang.lok);
  const elektrisch = lok.elektro !== undefined;
  // Engines without a `triebwerk` get a circumference of 0, so the receiver must not divide by it
  // unchecked. A driving wheel of 1100 mm gives about 3.46 m.
  klangwerk.fremdSchritt({
    dM: klang.d,
    seite: klang.s,
    tempoMs: klang.tempoMs,
    wegM: klang.wegM,
    umfangM: (Math.PI * (lok.triebwerk?.treibrad_mm ?? 0)) / 1000,
    dampf: !elektrisch,
    sichtbar: 1,
  });
  if (klang.pfiff && !masseFuer(klang.lok).ohnePfeife)
    klangwerk.fremdPfiff(rechnePfeifenton(lokZylinderL(lok), klang.lok), elektrisch, klang.d);
}
