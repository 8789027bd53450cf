// Wo ein Netzstück im Tunnel, auf Brücken und auf Bögen liegt und wie hoch der Boden darunter steht.
import type { Bodenform } from "../land/bodenform.ts";
import type { Netzrechnung, Netzstueck } from "../welttypen.ts";
import type { Brueckenrechner } from "./bauwerkslage.ts";
import { BOGEN_FLUEGEL, BOGEN_HALB } from "./boegen.ts";
import { brueckenDesNetzstuecks } from "./datenbauwerke.ts";
import { istHochbahn, legeHochbahn } from "./hochbahn.ts";
import type { Netzregister } from "./netzregister.ts";
import { loeseSchleifen } from "./schleifen.ts";
import { trenneTunnelVonBruecken } from "./tunnelenden.ts";
import { legeUeberfuehrungen } from "./ueberfuehrungen.ts";

function markiereBoegen(bruecke: Uint8Array, { key, g }: Netzstueck, register: Netzregister): void {
  for (const { oben, jo, sin } of register.boegenVon(key)) {
    if (oben !== key) continue;
    // A small `sin` lengthens the arch along the track, at most fivefold because of the floor of
    // 0.2. The extra 1 at the end of `fill` is there because its end is exclusive.
    const halb = Math.ceil((BOGEN_HALB + BOGEN_FLUEGEL) / Math.max(0.2, sin) / 2) + 1;
    bruecke.fill(2, Math.max(0, jo - halb), Math.min(g.n, jo + 1 + halb) + 1);
  }
}

export function rechneNetzbauwerke(
  stueck: Netzstueck,
  register: Netzregister,
  rechner: Brueckenrechner,
  boden: Bodenform,
): Netzrechnung {
  const { key, g } = stueck;
  const grund = (k: number) => boden.hoeheOhneDamm(g.x[k], g.z[k]);
  const hub = (k: number) => g.h[k] - grund(k);
  // `map` makes a copy of 0 and 1, so the steps below change this array and leave `g.tunnel`
  // alone.
  const tunnel = g.tunnel.map((art) => (art ? 1 : 0));
  const spannen = brueckenDesNetzstuecks(stueck, register);
  const linie = { gx: g.x, gz: g.z, gh: g.h, N: g.n, tunnelDaten: tunnel, werke: () => spannen };
  const bruecke = rechner.rechne(0, g.n + 1, linie);
  // From here on the steps share `tunnel` and `bruecke`, so their order counts. `legeHochbahn`
  // writes 1 over whole stretches; the arches come last so that their 2 survives.
  trenneTunnelVonBruecken(tunnel, bruecke);
  loeseSchleifen(g, tunnel, bruecke, hub);
  const damm = (k: number) => boden.hoehe(g.x[k], g.z[k]).h;
  legeUeberfuehrungen(stueck, register.ueberfuehrungenVon(key), tunnel, bruecke, grund, damm);
  if (istHochbahn(key)) legeHochbahn(g, bruecke, hub);
  markiereBoegen(bruecke, stueck, register);
  // Ground is read once all marks are set, and without the embankment; unmarked samples get NaN.
  return { bruecke, tunnel, boden: Float32Array.from(bruecke, (marke, k) => (marke ? grund(k) : Number.NaN)) };
}
