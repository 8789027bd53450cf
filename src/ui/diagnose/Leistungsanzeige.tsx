/*
 * Lays a panel with performance figures over the landscape, in a React root of its own. The caller
 * gets an object from baueTafel and calls zeigeLeistungsanzeige for each refresh; there is no
 * timer here. A refresh finds the place first, then reads the figures, then renders. Counter rates
 * come from comparing with the previous reading, which is kept at module level.
 */
import { type CSSProperties, useState } from "react";
import { createRoot } from "react-dom/client";
import { istHandy } from "../../stand/geraet.ts";
import { gibtFehlerberichte } from "./berichtsbild.ts";
import {
  bildProben,
  fadenProben,
  heapMB,
  holeBildziel,
  holeWelt3dLeistung,
  type Welt3dStand,
} from "./leistungsdaten.ts";
import { SZENE } from "./leistungsfuehler.ts";
import { BEREIT, type Berichte, messeUndSende } from "./leistungssendung.ts";
import { baueBloecke } from "./leistungszeilen.ts";
import "./diagnose.css";

const ZAEHLER = ["sonnenPaesse", "lampenPaesse", "kachelnGebaut"];
/**
 * Lower limit for the divisor: two readings 50 ms apart with one step between them give 5 per
 * second instead of 20.
 */
const KUERZESTE_S = 0.2;
const LINKS_PX = 120;
const RECHTS_PX = 250;
const OBEN_PX = 4;
const SCHMALSTE_PX = 200;
const SZENE_AB_PX = 10;

let letzteZaehler: { stand: Welt3dStand; ms: number } | null = null;

/**
 * Turns running totals into rates per second: a counter going from 40 to 52 within two seconds
 * yields 6. The first reading has nothing to compare with and yields an empty object.
 */
function zaehleRaten(stand: Welt3dStand | null): Record<string, number> {
  const jetzt = performance.now();
  const vorher = letzteZaehler;
  // A missing reading clears the memory too, so counting starts afresh after a gap instead of
  // averaging across it.
  letzteZaehler = stand && { stand, ms: jetzt };
  if (!stand || !vorher) return {};
  const sekunden = Math.max(KUERZESTE_S, (jetzt - vorher.ms) / 1000);
  const zuwachs = (name: string) => (Number(stand[name]) || 0) - (Number(vorher.stand[name]) || 0);
  // A counter that fell, for instance after starting again at zero, counts as no growth rather
  // than a negative rate.
  return Object.fromEntries(ZAEHLER.map((name) => [name, Math.max(0, zuwachs(name)) / sekunden]));
}

/**
 * Each call moves the baseline for the rates, so an extra call shortens the span the next one
 * measures.
 */
function leseBloecke(): string[][] | null {
  const welt3d = holeWelt3dLeistung();
  return baueBloecke({
    jetztMs: performance.now(),
    bilder: bildProben,
    bildziel: holeBildziel(welt3d),
    welt3d,
    faden: fadenProben.at(-1),
    raten: zaehleRaten(welt3d),
    geraet: {
      ua: navigator.userAgent,
      handy: istHandy(),
      kerne: navigator.hardwareConcurrency,
      speicherGb: (navigator as { deviceMemory?: number }).deviceMemory,
      breite: innerWidth,
      hoehe: innerHeight,
      dpr: devicePixelRatio,
      heapMB: heapMB(),
    },
  });
}

/** Mitten über der Landschaft, neben den Tafeln an ihren Rändern; null ohne Landschaft. */
function bestimmePlatz(): CSSProperties | null {
  const szene = document.querySelector(SZENE)?.getBoundingClientRect();
  if (!szene || szene.width < SZENE_AB_PX) return null;
  // With a landscape 1200 px wide at the left edge, 830 px remain, centred on 535, so the panel
  // starts at 120. At 500 px the minimum of 200 applies and it starts at 85, reaching into the
  // side margins.
  const breite = Math.max(SCHMALSTE_PX, szene.width - LINKS_PX - RECHTS_PX);
  const mitte = szene.left + LINKS_PX + (szene.width - LINKS_PX - RECHTS_PX) / 2;
  // The outer limit wins: in a window narrower than the panel, the left edge stays at 0.
  const links = Math.max(0, Math.min(innerWidth - breite, mitte - breite / 2));
  return { top: szene.top + OBEN_PX, left: links, maxWidth: breite };
}

interface Handgriffe {
  berichte: Berichte;
  blendeAus: () => void;
}

function Tasten({ berichte, blendeAus }: Handgriffe) {
  const [knopf, setzeKnopf] = useState(BEREIT);
  return (
    <div className="leistungsanzeige-tasten">
      {gibtFehlerberichte() && (
        <button
          type="button"
          disabled={knopf.gesperrt}
          data-blass={knopf.blass || undefined}
          title="Misst eine halbe Minute lang mit (einfach weiterspielen), probiert in der 3D-Welt danach niedrigere Einstellungen durch und schickt alles an den Entwickler"
          onClick={() => void messeUndSende(berichte, setzeKnopf)}
        >
          {knopf.text}
        </button>
      )}
      <button
        type="button"
        title="Die Leistungsanzeige ausschalten (wieder an unter Optionen > Grafik)"
        onClick={blendeAus}
      >
        Ausblenden
      </button>
    </div>
  );
}

function Leistungsanzeige({
  bloecke,
  platz,
  ...handgriffe
}: Handgriffe & { bloecke: string[][] | null; platz: CSSProperties | null }) {
  return (
    <aside className="leistungsanzeige" hidden={!platz} style={platz ?? undefined} aria-label="Leistungsanzeige">
      <div className="leistungsanzeige-text">
        {bloecke?.map((zeilen) => <p key={zeilen[0]}>{zeilen.join("\n")}</p>) ?? <p>Leistung: noch keine Bilder</p>}
      </div>
      <Tasten {...handgriffe} />
    </aside>
  );
}

/** Hängt die Tafel über die Seite, ohne den Rahmen des Spiels zu berühren. */
export function baueTafel(handgriffe: Handgriffe) {
  const ort = document.createElement("div");
  document.body.append(ort);
  const wurzel = createRoot(ort);
  const tafel = {
    bloecke: [] as string[][],
    zeigeLeistungsanzeige: () => {
      const platz = bestimmePlatz();
      // Without a place nothing is read, which also leaves the rate baseline alone.
      const bloecke = platz && leseBloecke();
      // Keeps the last figures that could be read, even after a later refresh finds none.
      if (bloecke) tafel.bloecke = bloecke;
      wurzel.render(<Leistungsanzeige bloecke={bloecke} platz={platz} {...handgriffe} />);
    },
    entferne: () => {
      // React has to let go of its tree before the node it lives in is removed.
      wurzel.unmount();
      ort.remove();
    },
  };
  tafel.zeigeLeistungsanzeige();
  return tafel;
}
