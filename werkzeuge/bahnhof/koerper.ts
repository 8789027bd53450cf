// Nimmt aus dem Aufriss eines Entwurfs, was sein Modell braucht.
import { BAHNHOFSBAUTEN, type Bahnhofsgroesse, type Bahnhofsland } from "../../src/bauten/bahnhofsbauten.ts";
import { alsStoff } from "../../src/zeichnen/haus/baustoff.ts";
import type * as Aufriss from "../../src/zeichnen/haus/hausangaben.ts";
import type { Baukoerper, Bauteil, Dach, Fensterreihe, Oeffnung, Stock, Wandart, Zier } from "./koerpertypen.ts";
import { MODELLANGABEN } from "./modellangaben.ts";

function fensterVon({ n, u, w = 0.85, h = 1.35, v, art, laden, verdachung }: Aufriss.Fensterreihe): Fensterreihe {
  return { n, u, w, h, v, art, laden: !!laden, haube: verdachung } as Fensterreihe;
}

/** Die Schwelle entfällt: im Modell beginnt der Stock schon auf der Rampe. */
function oeffnungVon({ u = 0, w = 1.1, h = 2.5, art, offen }: Aufriss.Tuerangabe): Oeffnung {
  return { u, w, h, art: offen ? "offen" : art ? "rund" : "tor" };
}

function stockVon({ h, stoff, fenster, tuer, tore = [], gurt, gesims }: Aufriss.Geschoss): Stock {
  const { art, farbe } = alsStoff(stoff);
  const aufAchse = tuer?.achse !== undefined;
  return {
    h,
    wand: art === "quader" && farbe === "stein" ? "steinquader" : (art as Wandart),
    fenster: fenster && fensterVon(fenster),
    tuer: aufAchse ? (tuer as Stock["tuer"]) : undefined,
    tore: [...(tuer && !aufAchse ? [tuer] : []), ...tore].map(oeffnungVon),
    gurt: !!gurt,
    gesims: !!gesims,
  };
}

function zierVon(zier: Aufriss.Zierteil): Zier[] {
  if (zier.art === "quader") return [{ art: "ecken", stoff: zier.farbe === "ziegel" ? "ziegel" : "stein" }];
  if (zier.art === "dachreiter") return [{ ...zier, spitze: zier.helmH } as Zier];
  return ["lisenen", "arkaden", "zwerch"].includes(zier.art) ? [zier as Zier] : [];
}

function bauteilVon({ u, w, seite, sockel, stock, dach, zier = [] }: Aufriss.Hausteil): Bauteil {
  // Im Aufriss verdeckt ein Schweifgiebel das Dach ganz; von der Seite muss es da sein.
  const hinterDemGiebel: Dach = { form: "sattel", h: Math.min(9, w / 2), deckung: "schiefer", ueber: 0 };
  return {
    u,
    w,
    seite,
    sockel: typeof sockel === "object" ? sockel.h : (sockel ?? 0),
    stock: stock.map(stockVon),
    dach: dach ? ({ deckung: "stein", ...dach } as Dach) : hinterDemGiebel,
    zier: zier.flatMap(zierVon),
  };
}

/**
 * Italiens Kranzgesimse gehören im Aufriss zur Ausstattung, im Modell zum obersten Stock. Dort weichen auch die
 * Fenster dem Namen, der größer auf der Wand steht.
 */
function passeItalienAn({ stock, dach }: Bauteil, groesse: Bahnhofsgroesse): void {
  const oberster = stock[stock.length - 1];
  if (groesse === "gross" || dach?.form === "flach") oberster.gesims = true;
  if (groesse === "klein" && stock.length > 1) Object.assign(oberster.fenster!, { h: 1.6, haube: undefined });
  if (groesse === "gross" && oberster.fenster?.art === "rund") oberster.fenster.v = 1.6;
}

export function baukoerperVon(land: Bahnhofsland, groesse: Bahnhofsgroesse): Baukoerper {
  const teile = BAHNHOFSBAUTEN[land][groesse].teile.flatMap((teil) => (teil.art ? [] : [bauteilVon(teil)]));
  if (land === "IT") for (const teil of teile) passeItalienAn(teil, groesse);
  return { ...MODELLANGABEN[land][groesse], teile };
}
