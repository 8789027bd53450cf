// Wie der Zug klingt, wenn keine 3D-Landschaft ihn verortet: der Hörer steht neben dem Gleis und fährt mit.

import { rechneRadTempoMs } from "../../lauf/antrieb/haftung.ts";
import { holeZugaufbau } from "../../lauf/bewegung/zugaufbau.ts";
import type { Bremsbild } from "../../lauf/bremse/bremsauskunft.ts";
import type { Spiel } from "../../spiel/spiel.ts";
import { SCHLAEGE_JE_UMDREHUNG } from "../../zeichnen/wagen/szene/rauch.ts";
import { personenwagenArt, RADSTAND_M, wagenTaktM } from "../../zug/wagen/wagenmasse.ts";
import { rechneZuglaenge } from "../../zug/wagen/zuglaenge.ts";
import { zugReiheMitLok } from "../../zug/wagen/zugreihe.ts";
import type { Schienenklang, Windmeldung3d } from "../../zug/welt3dNachrichten.ts";
import { Streckenbild } from "../fahrt/landschaft/gegend.ts";
import { klemmeSeite } from "./pegel.ts";

/**
 * Also the smallest distance possible here, reached by an axle exactly beside the listener.
 */
const ABSTAND_M = 26;
/** Bei langen Zügen fährt der Hörer so weit hinter der Lok mit. */
const HINTER_LOK_M = 14;
/**
 * Something 17 m along the track from the listener gets a side value of 0.5, something 34 m away
 * the full 1.
 */
const HALBE_BREITE_M = 34;
const SCHLAEGE_DRILLING = 6;
const TREIBRAD_MM = 1500;
const GUETERWAGEN_RADSTAND_M = 3.3;
const TENDERACHSEN = 3;
const ZEHRT_KG_S = 0.0005;
const TUNNEL_VORAUS_M = 400;
/**
 * Months count from 0, so this is November to February.
 */
const LAUBLOS = new Set([0, 1, 10, 11]);

/** Achsen aus einer Achsfolge wie "1C1": Ziffern laufen, Buchstaben treiben. */
export function zaehleAchsen(achsfolge = "B"): number {
  let anzahl = 0;
  // Only the part before the first space counts. "1C1 h2" gives 1 + 3 + 1 = 5; characters outside
  // 1 to 9 and A to H add nothing.
  for (const zeichen of achsfolge.split(" ")[0]) {
    if (zeichen >= "1" && zeichen <= "9") anzahl += Number(zeichen);
    else if (zeichen >= "A" && zeichen <= "H") anzahl += zeichen.charCodeAt(0) - 64;
  }
  return Math.max(2, anzahl);
}

/** Achsorte ab der Stirn des Wagens */
function wagenachsen(gut: string, laengeM: number): number[] {
  const mitte = laengeM / 2;
  if (!gut.startsWith("Personenwagen:")) {
    return [mitte - GUETERWAGEN_RADSTAND_M / 2, mitte + GUETERWAGEN_RADSTAND_M / 2];
  }
  const art = personenwagenArt(gut.slice("Personenwagen:".length));
  const radstand = RADSTAND_M[art];
  // A wheelbase below 3 m is taken as that of a bogie, with pivots 3 m in from the ends. A 20 m
  // carriage with 2.5 m gets axles at 1.75, 4.25, 15.75 and 18.25 m.
  if (radstand < 3) {
    const drehzapfen = laengeM / 2 - 3;
    return [-drehzapfen, drehzapfen].flatMap((x) => [mitte + x - radstand / 2, mitte + x + radstand / 2]);
  }
  const halb = radstand / 2;
  return art === "dreiachser" || art === "speise3" ? [mitte - halb, mitte, mitte + halb] : [mitte - halb, mitte + halb];
}

/**
 * One result object is kept, updated by each schritt and returned again, so a caller that wants
 * old values must copy them. achsen, bremse and hinterM share their index and are rebuilt
 * together. Because the listener travels along, distance and side change only with a rebuild,
 * while position, brakes, beats and tunnel change from frame to frame.
 */
export class KlangOhneBild {
  private readonly klang: Schienenklang = {
    achsen: [],
    bremse: [],
    lok: { d: ABSTAND_M, s: 0 },
    luftM: ABSTAND_M,
    tunnel: 0,
    tunnelVor: null,
    schlaege: 0,
    wegSeitSchlagM: 0,
    schrittM: 1,
    schlagKg: 0,
  };
  /** wie weit jede Achse hinter der Zugspitze läuft */
  private hinterM: number[] = [];
  private aufbau: unknown;
  private lok = "";
  private strecke?: Streckenbild;
  private streckenname = "";
  private winkel: number;

  constructor(private readonly spiel: Spiel) {
    // Starting from the present angle keeps the first frame from counting a turn that happened
    // earlier.
    this.winkel = spiel.lauf.treibWinkelRad;
  }

  /**
   * Walks the train from its front, with vorneM as the distance already covered. The axles are
   * collected first, because the listener's place depends on the full length.
   */
  private baueZug(): void {
    const { zustand, eigenschaften: lok, strecke } = this.spiel;
    const { klang } = this;
    const rechts = strecke.nachOsten ? 1 : -1;
    const reihe = zugReiheMitLok(zustand);
    klang.achsen = [];
    klang.bremse = [];
    this.hinterM = [];
    let vorneM = 0;
    let lokM = 0;
    const orte: { x: number; w: number }[] = [];
    let wagen = 0;
    for (const { gut, mehrM, schluessel } of reihe) {
      if (schluessel === "lok") {
        const laengeM = lok.laenge_mit_tender_m;
        const achsen = zaehleAchsen(lok.achsfolge) + (lok.gewicht_anhaenger_fix_kg > 0 ? TENDERACHSEN : 0);
        // Spreads the axles evenly with equal margins. Eight axles on 17 m stand 2 m apart, the
        // first at 1.5 m and the last at 15.5 m. Here w is 0, which marks the engine in
        // stelleBremsen.
        for (let i = 0; i < achsen; i++) orte.push({ x: vorneM + (laengeM * (i + 0.75)) / (achsen + 0.5), w: 0 });
        lokM = vorneM + laengeM / 4;
        vorneM += laengeM;
        continue;
      }
      // Wagons count from 1 and the engine takes no number wherever it runs, so w - 1 is the index
      // into the brake list.
      wagen++;
      const laengeM = wagenTaktM(mehrM ? `${gut}^BH` : gut);
      for (const x of wagenachsen(gut, laengeM)) orte.push({ x: vorneM + x, w: wagen });
      vorneM += laengeM;
    }
    // The listener rides at the middle of the train, but no more than 14 m behind the engine's
    // sound point and not ahead of it. With that point at 5 m, a train of 100 m puts the listener
    // at 19 m, one of 30 m at 15 m.
    const hoererM = lokM + Math.min(HINTER_LOK_M, Math.max(0, vorneM / 2 - lokM));
    const seite = (x: number) => klemmeSeite((rechts * (hoererM - x)) / HALBE_BREITE_M);
    const abstand = (x: number) => Math.hypot(ABSTAND_M, x - hoererM);
    orte.forEach(({ x, w }, nr) => {
      klang.achsen.push({ k: `${w}|${nr}`, m: 0, d: abstand(x), s: seite(x), w });
      klang.bremse.push({ d: abstand(x), s: seite(x), staerke: 0 });
      this.hinterM.push(x);
    });
    klang.lok = { d: abstand(lokM), s: seite(lokM) };
  }

  private stelleBremsen({ lok, lokBlockiert, wagen }: Bremsbild): void {
    const { achsen, bremse } = this.klang;
    for (let i = 0; i < achsen.length; i++) {
      const { w } = achsen[i];
      // A wagon without an entry in the brake picture counts as unbraked, and a locked one as full
      // strength whatever its value.
      const bremst = w === 0 ? undefined : wagen[w - 1];
      if (w === 0) bremse[i].staerke = lokBlockiert ? 1 : lok;
      else bremse[i].staerke = bremst?.blockiert ? 1 : (bremst?.staerke ?? 0);
    }
  }

  /** Zählt die Viertel, die das Treibrad seit dem letzten Bild weitergelaufen ist, solange Dampf auspufft. */
  private zaehleSchlaege(dtS: number): void {
    const { lauf, eigenschaften: lok, kontext } = this.spiel;
    const { klang } = this;
    const umfangM = (Math.PI * (lok.triebwerk?.treibrad_mm ?? TREIBRAD_MM)) / 1000;
    const jeUmdrehung = lok.triebwerk?.bauart === "drilling" ? SCHLAEGE_DRILLING : SCHLAEGE_JE_UMDREHUNG;
    const { abdampfKgS, kolbenUebersetzung } = this.spiel.schlotLage();
    const radTempoMs = rechneRadTempoMs(kontext);
    const radMs = Math.abs(radTempoMs);
    const umdrehung = 2 * Math.PI;
    // The sign makes turning backwards count as positive too, and the added turn covers the jump
    // at the full circle: from 6.0 to 0.2 rad gives 0.48, not -5.8.
    const gedreht = (Math.sign(radTempoMs) * (lauf.treibWinkelRad - this.winkel) + umdrehung) % umdrehung;
    // Stored before the early return below, so that turns made without steam are not counted once
    // steam returns.
    this.winkel = lauf.treibWinkelRad;
    // In einem langen Bild dreht sich das Rad öfter, als der Winkel verrät.
    const erwartet = (radMs * dtS * umdrehung) / umfangM;
    // Speed supplies the whole turns, the angle the exact rest. With 13.0 rad expected and 0.4
    // seen, two turns are added, giving 12.97. A tiny step backwards shows as nearly a full turn,
    // is rounded down by one and ends at 0.
    const weg = Math.max(0, gedreht + umdrehung * Math.round((erwartet - gedreht) / umdrehung));
    klang.schrittM = umfangM / jeUmdrehung / Math.max(1, kolbenUebersetzung);
    // The beat count and the distance since the last beat stay as they are, so counting resumes
    // there. The speed limit also keeps the division by radMs below away from zero.
    if (abdampfKgS < ZEHRT_KG_S || radMs < 0.05) {
      klang.schlagKg = 0;
      return;
    }
    klang.wegSeitSchlagM += (weg / umdrehung) * jeUmdrehung * klang.schrittM;
    // A long frame can hold several beats, and the remainder carries over. With 0.785 m per beat,
    // 2 m give two beats and leave 0.43 m.
    while (klang.wegSeitSchlagM >= klang.schrittM) {
      klang.wegSeitSchlagM -= klang.schrittM;
      klang.schlaege++;
    }
    // Steam per second times the time between beats: 0.5 kg/s at 10 m/s with 4.71 m circumference
    // and six beats gives about 0.039 kg.
    klang.schlagKg = (abdampfKgS * umfangM) / jeUmdrehung / radMs;
  }

  private stelleTunnel(lokM: number, dtS: number): void {
    const { klang, strecke } = this;
    if (!strecke) return;
    const vorwaerts = this.spiel.zustand.zugGeschwindigkeitMs >= 0;
    let drin = 0;
    klang.tunnelVor = null;
    for (const { vonM, bisM } of strecke.tunnel) {
      if (lokM >= vonM && lokM <= bisM) drin = 1;
      const m = vonM - lokM;
      // Only looks ahead when running forwards. The first entry that fits is kept, so it is the
      // nearest one if the list is ordered along the line.
      if (vorwaerts && m > 0 && m < TUNNEL_VORAUS_M) klang.tunnelVor ??= { s: vonM, m };
    }
    // Fades instead of switching: at 60 frames a second each frame closes a fifteenth of the gap.
    // The cap at 1 prevents overshoot in frames longer than 0.25 s, and the next line ends the
    // long tail at 0.
    klang.tunnel += (drin - klang.tunnel) * Math.min(1, 4 * dtS);
    if (klang.tunnel < 0.001) klang.tunnel = 0;
  }

  schritt(dtS: number, bremsen: Bremsbild): Schienenklang {
    const { spiel, klang } = this;
    const { zustand, strecke } = spiel;
    const aufbau = holeZugaufbau(zustand);
    // The build is compared by identity. A new line also needs a new Streckenbild; a new train
    // alone keeps the old one.
    if (aufbau !== this.aufbau || zustand.aktuellerZugtypName !== this.lok || strecke.name !== this.streckenname) {
      this.aufbau = aufbau;
      this.lok = zustand.aktuellerZugtypName;
      if (strecke.name !== this.streckenname || !this.strecke) this.strecke = new Streckenbild(spiel);
      this.streckenname = strecke.name;
      this.baueZug();
    }
    // The position marks the middle of the train. At 1000 m with a length of 100 m, an axle 12 m
    // behind the front lies at 1038 m.
    const spitzeM = zustand.streckePositionM + rechneZuglaenge(zustand) / 2;
    for (let i = 0; i < this.hinterM.length; i++) klang.achsen[i].m = spitzeM - this.hinterM[i];
    this.stelleBremsen(bremsen);
    this.zaehleSchlaege(dtS);
    this.stelleTunnel(spitzeM, dtS);
    return klang;
  }

  /** Welche Bäume den Hörer umgeben. */
  baeume(monat: number): Pick<Windmeldung3d, "laub" | "nadel" | "kahl" | "tunnel"> {
    // Before the first schritt there is no line yet, and the woods count as empty.
    const { wald, nadel } = this.strecke?.bei(this.spiel.zustand.streckePositionM) ?? { wald: 0, nadel: 0 };
    // Splits the woods without changing their sum: 0.8 with a quarter conifers gives 0.6 and 0.2.
    // In winter the 0.6 moves from laub to kahl.
    const laub = wald * (1 - nadel);
    const kahl = LAUBLOS.has(monat);
    return { laub: kahl ? 0 : laub, nadel: wald * nadel, kahl: kahl ? laub : 0, tunnel: this.klang.tunnel };
  }
}
