// In einem Bahnhof, in dem der Strom endet, hängt der Draht über dem ganzen Bahnsteig, auch wo das Gleis ohne ihn
// weiterführt, und über dem Ausziehgleis dahinter: So weit rollt dort eine elektrische Lok.
import { abschnitteAmBahnhof, abschnittOrte, bemesseBahnsteig, holeAbschnitt } from "../../welt/gleis/netzindex.ts";
import { mussWenden } from "../../zug/netz/wenden.ts";
import { endeVon, geradesteFortsetzung } from "../../zug/strecke/planorte.ts";
import { BAHNHOFSDRAHT_M, NACHLAUF_M } from "../../zug/strecke/streckenplan.ts";
import { fahrleitungskontext } from "./kontext.ts";

/** Auf einem Stück ohne Strom reicht der Draht vom Anfang bis `bisM` und von `abM` bis zum Ende. */
export interface Drahtenden {
  bisM: number;
  abM: number;
}

/** Von wo elektrische Züge über den Ort hinaus auf dieses Stück rollen. */
const elektrischeAnkuenfte = (key: string, ort: string, nachbar: string): string[] =>
  abschnitteAmBahnhof(ort).filter((anderer) => {
    if (anderer === key || !fahrleitungskontext.elektrisch(anderer) || fahrleitungskontext.bau(anderer)) return false;
    return !mussWenden(ort, anderesEnde(anderer, ort), nachbar);
  });

function anderesEnde(key: string, ort: string): string {
  const [a, b] = abschnittOrte(key);
  return a === ort ? b : a;
}

/** Ob ein Zug von dort hinter dem Ziel auf dieses Stück ausrollt. */
function istAusziehgleis(ankunft: string, ort: string, nachbar: string): boolean {
  const auslauf = geradesteFortsetzung(ort, anderesEnde(ankunft, ort), holeAbschnitt(ankunft)!, []);
  return auslauf !== undefined && endeVon(auslauf) === nachbar;
}

/** null, wo kein Draht hängt oder überall. */
export function bahnhofsdraht(key: string): Drahtenden | null {
  const g = fahrleitungskontext.gleis(key);
  if (!g || fahrleitungskontext.elektrisch(key)) return null;
  const [a, b] = abschnittOrte(key);
  const [vorn, hinten] = fahrleitungskontext.bahnsteig(key);
  const reichweite = (ort: string, nachbar: string, steigM: number) => {
    const ankuenfte = bemesseBahnsteig(key, ort).bahnsteigM > 0 ? elektrischeAnkuenfte(key, ort, nachbar) : [];
    if (ankuenfte.length === 0) return 0;
    return ankuenfte.some((ankunft) => istAusziehgleis(ankunft, ort, nachbar))
      ? (NACHLAUF_M * g.n * g.schritt) / holeAbschnitt(key)!.laenge_m
      : steigM + BAHNHOFSDRAHT_M;
  };
  const bisM = reichweite(a, b, vorn);
  const zurueckM = reichweite(b, a, hinten);
  return bisM + zurueckM > 0 ? { bisM, abM: zurueckM > 0 ? g.n * g.schritt - zurueckM : Infinity } : null;
}

export const haengtBei = (enden: Drahtenden | null, s: number): boolean =>
  !enden || (enden.bisM > 0 && s <= enden.bisM) || s >= enden.abM;
