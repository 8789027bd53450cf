// Führt die Ebenen der Karte: bewegt sie in jedem Bild und zeichnet nach, was fehlt, ohne ein Bild aufzuhalten.
import {
  type Ausschnitt,
  begrenze,
  type Einzug,
  type Feld,
  freieMitte,
  imFeld,
  passeEin,
  zoomeUm,
} from "./ausschnitt.ts";
import { type Fahrtbild, type Kartenzeichen, LEERES_FAHRTBILD } from "./fahrtbild.ts";
import { type Kartenblatt, namenAb } from "./kachelbild.ts";
import { Kachelschicht } from "./kachelschicht.ts";
import { leseKartenfarben } from "./kartenfarben.ts";
import { holeKartenboden, holeKartennetz, type Kartenort } from "./kartennetz.ts";
import { baueKartenwissen, GEMELDET, type Wissensquelle } from "./kartenwissen.ts";
import type { Rahmen, Stelle } from "./projektion.ts";
import { vergissSchriftbreiten } from "./schriftbild.ts";
import { Schriftschicht } from "./schriftschicht.ts";

/** Zeit zum Zeichnen in einem Bild: wenig, solange sich die Karte bewegt, mehr, wenn der Spieler nur wartet */
const ARBEIT_MS = 3;
const ARBEIT_STILL_MS = 22;
const STILL_MS = 200;
/** So lange ruht der Maßstab, bevor alles scharf nachgezeichnet wird; auf langsamen Geräten zählen die Bilder. */
const RUHE_MS = 110;
const RUHE_BILDER = 3;
/** Bei langen Fahrten durch die Maßstäbe wird zwischendurch scharf gestellt, aber nicht öfter als nötig. */
const UNSCHARF_BIS = 2;
const SCHARF_ALLE_MS = 450;
const FLUG_MS = 260;
/** Schwung nach dem Loslassen: nach so vielen Millisekunden ist er auf ein Drittel gefallen. */
const SCHWUNG_MS = 220;
/**
 * In pixels per millisecond: at 60 frames a second, about a third of a pixel per frame.
 */
const SCHWUNG_ENDE = 0.02;
/**
 * findeUnter subtracts 1.5 pixels per rang before comparing, so a place of rang 4 can be hit from
 * just under 30 pixels away.
 */
const TREFFER_PX = 24;
const NAME_WEIT_PX = 10;

interface Flug {
  von: Ausschnitt;
  nach: Ausschnitt;
  seitMs: number;
}

/** `weit` ist der Abstand vom Zeiger in Bildpunkten; auch `x` und `y` der Zeichen sind Bildpunkte. */
export interface Kartentreffer {
  ort: { ort: Kartenort; weit: number } | null;
  /**
   * Every sign of the trip with its distance, without any limit; choosing among them is left to
   * the caller.
   */
  zeichen: (Kartenzeichen & { weit: number })[];
}

/**
 * Runs on a single frame loop. Setters and movements store state and request a frame through
 * plane. zeichne then advances any movement, does a limited share of the drawing, moves the layers
 * into place and requests another frame while work remains. When nothing is left to do, the loop
 * stops by itself.
 */
export class Kartenbild {
  private feld: Feld = { breite: 0, hoehe: 0 };
  /**
   * links and oben are pixels at the current scale, not sheet units: a sheet position p appears at
   * p * massstab - links. Changing massstab alone would therefore shift the picture.
   */
  private ausschnitt: Ausschnitt = { massstab: 1, links: 0, oben: 0 };
  private blatt: Kartenblatt;
  private fahrtbild: Fahrtbild = LEERES_FAHRTBILD;
  private zugStelle: Stelle | null = null;
  private readonly kacheln: Kachelschicht;
  private readonly schrift: Schriftschicht;
  private readonly zug = document.createElement("div");
  private readonly lichtwache: MutationObserver;
  /**
   * Handle of the requested frame; 0 means none is pending.
   */
  private bild = 0;
  private schriftNeu = true;
  /**
   * Minus infinity makes the map count as still from the start, so the first drawing gets the
   * larger time budget.
   */
  private bewegtMs = Number.NEGATIVE_INFINITY;
  private massstabSeitMs = 0;
  private bilderSeitMassstab = 0;
  private scharfSeitMs = 0;
  private flug: Flug | null = null;
  private schwung: { x: number; y: number; ms: number } | null = null;
  private beendet = false;
  private verstellt = false;

  constructor(
    private readonly halter: HTMLElement,
    quelle: Wissensquelle,
  ) {
    const netz = holeKartennetz();
    this.blatt = {
      netz,
      boden: holeKartenboden(),
      wissen: baueKartenwissen(netz, quelle),
      farben: leseKartenfarben(halter),
    };
    this.kacheln = new Kachelschicht(halter, this.blatt);
    this.schrift = new Schriftschicht(halter);
    this.zug.className = "kartenzug";
    this.zug.hidden = true;
    halter.append(this.zug);
    this.lichtwache = new MutationObserver(() => this.erneuere());
    this.lichtwache.observe(document.documentElement, { attributeFilter: ["data-licht"] });
    // Widths measured before the fonts arrived belong to a substitute font, so they are dropped
    // and the names drawn again. If this fires after beende, plane ignores it.
    void document.fonts.ready.then(() => {
      vergissSchriftbreiten();
      this.beschrifte();
    });
  }

  get netz() {
    return this.blatt.netz;
  }

  get mitte(): Stelle {
    return freieMitte(this.feld);
  }

  /** Der Spieler hat die Karte bewegt, seit sie ihm zuletzt etwas zeigte. */
  get istVerstellt(): boolean {
    return this.verstellt;
  }

  /** Die Stelle des Blatts unter dem Zeiger. */
  stelleUnter({ x, y }: Stelle): Stelle {
    const { massstab, links, oben } = this.ausschnitt;
    return { x: (x + links) / massstab, y: (y + oben) / massstab };
  }

  beende(): void {
    // Set first, because plane checks it and refuses further frames from callbacks that arrive
    // late.
    this.beendet = true;
    cancelAnimationFrame(this.bild);
    this.lichtwache.disconnect();
    this.kacheln.beende();
    this.schrift.beende();
    this.zug.remove();
  }

  // --- Inhalt

  setzeWissen(quelle: Wissensquelle): void {
    this.blatt = { ...this.blatt, wissen: baueKartenwissen(this.netz, quelle) };
    this.erneuere();
  }

  setzeFahrtbild(fahrtbild: Fahrtbild): void {
    this.fahrtbild = fahrtbild;
    this.beschrifte();
  }

  setzeZug(stelle: Stelle | null): void {
    // An unchanged position costs no frame; two nulls count as equal too.
    if (stelle?.x === this.zugStelle?.x && stelle?.y === this.zugStelle?.y) return;
    this.zugStelle = stelle;
    this.plane();
  }

  private beschrifte(): void {
    this.schriftNeu = true;
    this.plane();
  }

  private erneuere(): void {
    // A new object is required, not a changed one: Kachelschicht compares blatt by identity to
    // notice that its overview is outdated.
    this.blatt = { ...this.blatt, farben: leseKartenfarben(this.halter) };
    if (this.feld.breite > 0) this.kacheln.setzeBlatt(this.blatt, this.ausschnitt, this.feld);
    this.beschrifte();
  }

  // --- Bewegung

  /** Bei neuer Größe bleibt die Mitte, wo sie ist. */
  setzeFeld(feld: Feld): void {
    const { links, oben, massstab } = this.ausschnitt;
    const { breite, hoehe } = this.feld;
    // A width of 0 marks the time before the first size, when there is no centre to preserve.
    const erstes = breite === 0;
    this.feld = feld;
    if (!erstes) {
      // Half of the difference goes to each side. If the width shrinks from 400 to 300, links
      // grows by 50.
      this.setze({ massstab, links: links + (breite - feld.breite) / 2, oben: oben + (hoehe - feld.hoehe) / 2 });
    }
    this.beschrifte();
  }

  schiebe(dx: number, dy: number): void {
    this.verstellt = true;
    // A running flight would overwrite the shift in the next frame.
    this.haltAn();
    this.bewegtMs = performance.now();
    this.setze({ ...this.ausschnitt, links: this.ausschnitt.links - dx, oben: this.ausschnitt.oben - dy });
  }

  zoome(faktor: number, um: Stelle = this.mitte): void {
    this.verstellt = true;
    this.haltAn();
    this.bewegtMs = performance.now();
    this.setze(zoomeUm(this.ausschnitt, faktor, um, this.netz.rahmen, this.feld));
  }

  /** Wie `zoome`, aber als Fahrt, der das Auge folgen kann. */
  zoomeSanft(faktor: number, um: Stelle = this.mitte): void {
    this.verstellt = true;
    // Builds on the target of a running flight, so two quick steps of 1.8 lead to 3.24 times
    // instead of starting from a half-way scale.
    this.fliege(zoomeUm(this.flug?.nach ?? this.ausschnitt, faktor, um, this.netz.rahmen, this.feld));
  }

  /** Geschwindigkeit in Bildpunkten je Millisekunde */
  gibSchwung(x: number, y: number): void {
    // Releases slower than 150 pixels a second count as standing still.
    if (ruhig() || Math.hypot(x, y) < 0.15) return;
    this.schwung = { x, y, ms: performance.now() };
    this.plane();
  }

  haltAn(): void {
    this.flug = null;
    this.schwung = null;
  }

  zeigeRahmen(rahmen: Rahmen, einzug: Einzug, sofort: boolean, hoechstens?: number): void {
    this.verstellt = false;
    // Kept beyond this call, so later limits and the free centre also take the panels into
    // account.
    this.feld = { ...this.feld, einzug };
    const ziel = begrenze(passeEin(rahmen, this.feld, hoechstens), this.netz.rahmen, this.feld);
    if (sofort) {
      this.haltAn();
      this.setze(ziel);
    } else this.fliege(ziel);
  }

  /** Rückt den Ort in die freie Mitte, wenn er verdeckt oder draußen liegt. */
  zeigeStelle(stelle: Stelle, einzug: Einzug, mindestens = 0): void {
    this.verstellt = false;
    // Judged by where a running flight will end, not by the momentary picture.
    const ausschnitt = this.flug?.nach ?? this.ausschnitt;
    const { x, y } = imFeld(ausschnitt, stelle);
    const { breite, hoehe } = this.feld;
    // May enlarge but does not reduce; the default of 0 leaves the scale alone.
    const massstab = Math.max(mindestens, ausschnitt.massstab);
    const frei = x > einzug.links && x < breite - einzug.rechts && y > einzug.oben && y < hoehe - einzug.unten;
    if (frei && massstab === ausschnitt.massstab) return;
    this.feld = { ...this.feld, einzug };
    // The target is the middle of the uncovered area. With a width of 390 and strips of 34 and 72,
    // the place lands at x = (34 + 390 - 72) / 2 = 176.
    this.fliege(
      begrenze(
        {
          massstab,
          links: stelle.x * massstab - (einzug.links + breite - einzug.rechts) / 2,
          oben: stelle.y * massstab - (einzug.oben + hoehe - einzug.unten) / 2,
        },
        this.netz.rahmen,
        this.feld,
      ),
    );
  }

  /**
   * Limits the section before showing it. Flights call zeige directly, so their intermediate
   * frames are not limited.
   */
  private setze(neu: Ausschnitt): void {
    this.zeige(begrenze(neu, this.netz.rahmen, this.feld));
  }

  private zeige(ausschnitt: Ausschnitt): void {
    // Only a change of scale restarts the rest period. Plain shifting leaves the tiles sharp.
    if (ausschnitt.massstab !== this.ausschnitt.massstab) {
      this.massstabSeitMs = performance.now();
      this.bilderSeitMassstab = 0;
    }
    this.ausschnitt = ausschnitt;
    this.plane();
  }

  private fliege(nach: Ausschnitt): void {
    this.haltAn();
    const { massstab, links, oben } = this.ausschnitt;
    // A distance below one pixel at equal scale is not worth a flight; with reduced motion the
    // target is set at once.
    const istDort = massstab === nach.massstab && Math.hypot(links - nach.links, oben - nach.oben) < 1;
    if (istDort || ruhig()) {
      this.setze(nach);
      return;
    }
    this.flug = { von: this.ausschnitt, nach, seitMs: performance.now() };
    this.plane();
  }

  // --- Bilder

  private plane(): void {
    // However many changes come between two frames, they share one request.
    if (this.bild === 0 && !this.beendet) this.bild = requestAnimationFrame((ms) => this.zeichne(ms));
  }

  private bewege(jetztMs: number): void {
    if (this.flug) {
      const { von, nach, seitMs } = this.flug;
      // A frame's time stamp can lie before the start of the flight, hence the lower bound of 0.
      const t = Math.min(1, Math.max(0, (jetztMs - seitMs) / FLUG_MS));
      // Fast at first, then slowing: half the time already covers 87.5 percent.
      const weich = 1 - (1 - t) ** 3;
      // Der Maßstab wächst gleichmäßig fürs Auge, die Mitte geht auf gerader Linie mit.
      const massstab = t === 1 ? nach.massstab : von.massstab * (nach.massstab / von.massstab) ** weich;
      // Computes one edge from the centre, which moves in step with 1 / massstab. That keeps the
      // point under the pointer fixed for the whole zoom, not just at both ends. From scale 1 to
      // 4, scale 2 gives a share of (0.5 - 1) / (0.25 - 1), about 0.67.
      const lage = (a: number, b: number, weite: number) => {
        const mitteA = (a + weite / 2) / von.massstab;
        const mitteB = (b + weite / 2) / nach.massstab;
        const spanne = 1 / nach.massstab - 1 / von.massstab;
        // At equal scales the span is 0 and the division would fail, so the eased time serves as
        // the share.
        const anteil = Math.abs(spanne) > 1e-9 ? (1 / massstab - 1 / von.massstab) / spanne : weich;
        return (mitteA + (mitteB - mitteA) * anteil) * massstab - weite / 2;
      };
      this.zeige({
        massstab,
        links: lage(von.links, nach.links, this.feld.breite),
        oben: lage(von.oben, nach.oben, this.feld.hoehe),
      });
      if (t === 1) this.flug = null;
    } else if (this.schwung) {
      const { x, y, ms } = this.schwung;
      const dt = Math.max(0, jetztMs - ms);
      const rest = Math.exp(-dt / SCHWUNG_MS);
      // Moves by elapsed time, so the distance does not hinge on the frame rate.
      this.setze({ ...this.ausschnitt, links: this.ausschnitt.links - x * dt, oben: this.ausschnitt.oben - y * dt });
      this.schwung = Math.hypot(x, y) * rest < SCHWUNG_ENDE ? null : { x: x * rest, y: y * rest, ms: jetztMs };
    }
  }

  private zeichne(bildMs: number): void {
    // Cleared before anything else, because the movement below calls plane, which does nothing
    // while a frame is pending.
    this.bild = 0;
    // Without a size the loop ends here; setzeFeld starts it again.
    if (this.beendet || this.feld.breite === 0) return;
    this.bewege(bildMs);
    const beginnMs = performance.now();
    const { ausschnitt, feld } = this;
    // zeige sets this to 0 when the scale changes, so the map can rest from the fourth frame after
    // that at the earliest.
    this.bilderSeitMassstab++;
    const ruht = !this.flug && this.bilderSeitMassstab > RUHE_BILDER && beginnMs - this.massstabSeitMs > RUHE_MS;
    // Before the first tile layer exists the blur is infinite, so a layer can be started without
    // waiting for the scale to rest.
    const unscharf = this.kacheln.unschaerfe(ausschnitt) > UNSCHARF_BIS;
    const stelltScharf = ruht || (unscharf && beginnMs - this.scharfSeitMs > SCHARF_ALLE_MS);
    if (stelltScharf) {
      this.kacheln.stelleScharf(ausschnitt, feld);
      this.scharfSeitMs = beginnMs;
    }

    const still = !this.flug && !this.schwung && beginnMs - this.bewegtMs > STILL_MS;
    const verschoben = this.schrift.istVerschoben(ausschnitt);
    // Stays true when names are drawn, since the tiles had no turn in this frame and need another
    // one.
    let fehlt = true;
    if (
      this.schriftNeu ||
      (stelltScharf && this.schrift.istVeraltet(ausschnitt, feld)) ||
      (still && ruht && verschoben)
    ) {
      // Names and tiles do not share a frame, so their costs do not add up.
      this.schrift.zeichne(this.blatt, this.fahrtbild, ausschnitt, feld);
      this.schriftNeu = false;
    } else {
      fehlt = this.kacheln.arbeite(ausschnitt, feld, beginnMs + (still ? ARBEIT_STILL_MS : ARBEIT_MS));
      // The overview comes last, one tile per frame, and only once the current layer is complete
      // and the scale rests.
      if (!fehlt && ruht) fehlt = this.kacheln.arbeiteAnUebersicht(this.ganzesNetz(), feld);
    }

    // Moved after drawing and with the same section, so that tiles, names and train stay aligned.
    this.kacheln.zeige(ausschnitt);
    this.schrift.zeige(ausschnitt);
    this.zeigeZug();
    // While the scale does not rest, frames must continue, because rest is detected only by
    // counting them here.
    if (fehlt || verschoben || !ruht || this.flug || this.schwung) this.plane();
  }

  private ganzesNetz(): Ausschnitt {
    const { breite, hoehe } = this.feld;
    // The size is copied without einzug, so open panels have no influence on the overview.
    return begrenze({ massstab: 0, links: 0, oben: 0 }, this.netz.rahmen, { breite, hoehe });
  }

  private zeigeZug(): void {
    const { zug, zugStelle } = this;
    zug.hidden = !zugStelle;
    if (!zugStelle) return;
    const { x, y } = imFeld(this.ausschnitt, zugStelle);
    zug.style.transform = `translate(${x}px, ${y}px)`;
  }

  // --- Treffer

  /** Der nächste Ort und das nächste Zeichen unter dem Zeiger; ein Name gilt wie ein Punkt, der knapp daneben liegt. */
  findeUnter(zeiger: Stelle): Kartentreffer {
    const { massstab } = this.ausschnitt;
    // The same threshold as in zeichnePunkte, so that points too light to be drawn are not hit by
    // weight.
    const ab = namenAb(massstab) - 1.1;
    const { orte } = this.netz;
    const { wissen } = this.blatt;
    const { enden, halte, waren, nurDiese } = this.fahrtbild;
    let bester: Kartentreffer["ort"] = null;
    let bestesMass = TREFFER_PX;
    const name = this.schrift.findeName(this.ausschnitt, zeiger);
    for (let i = 0; i < orte.length; i++) {
      const ort = orte[i];
      const { schluessel } = ort;
      // When the trip restricts the map to certain places, the others cannot be hit.
      if (nurDiese && !nurDiese.has(schluessel)) continue;
      const da = ort.gewicht >= ab || wissen.orte[i] >= GEMELDET || enden.has(schluessel);
      if (!da && !halte.has(schluessel) && !waren.has(schluessel)) continue;
      const { x, y } = imFeld(this.ausschnitt, ort);
      const abstand = Math.hypot(x - zeiger.x, y - zeiger.y);
      // A hit on the name counts as at most 10 pixels from the point, however long the name is.
      const weit = name === schluessel ? Math.min(NAME_WEIT_PX, abstand) : abstand;
      // Ein großer Bahnhof ist leichter zu treffen als die Haltestelle daneben.
      if (weit - ort.rang * 1.5 >= bestesMass) continue;
      // Rang 4 at 14 pixels scores 8 and beats rang 1 at 10 pixels with 8.5. On a tie the earlier
      // place stays. The returned weit does not include this bonus.
      bestesMass = weit - ort.rang * 1.5;
      bester = { ort, weit };
    }
    const zeichen = this.fahrtbild.zeichen.map((eintrag) => {
      const stelle = imFeld(this.ausschnitt, eintrag);
      // The order of spreading matters: the pixel position replaces the sheet coordinates x and y
      // of the entry.
      return { ...eintrag, ...stelle, weit: Math.hypot(stelle.x - zeiger.x, stelle.y - zeiger.y) };
    });
    return { ort: bester, zeichen };
  }
}

/**
 * Asked anew on each call, so a changed system setting takes effect without a reload.
 */
const ruhig = () => matchMedia("(prefers-reduced-motion: reduce)").matches;
