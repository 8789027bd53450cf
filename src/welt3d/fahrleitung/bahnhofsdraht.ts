// In einem Bahnhof, in dem der Strom endet, hängt der Draht über dem ganzen Bahnsteig, auch wo das Gleis ohne ihn
// weiterführt: So weit rollt dort eine elektrische Lok.
import { abschnitteAmBahnhof, abschnittOrte, bemesseBahnsteig } from "../../welt/gleis/netzindex.ts";
import { mussWenden } from "../../zug/netz/wenden.ts";
import { fahrleitungskontext } from "./kontext.ts";

const HINTER_DEM_BAHNSTEIG_M = 60;

/** Auf einem Stück ohne Strom reicht der Draht vom Anfang bis `bisM` und von `abM` bis zum Ende. */
export interface Drahtenden {
  bisM: number;
  abM: number;
}

/** Ob ein elektrischer Zug über den Ort hinaus auf dieses Stück rollt. */
function rolltAus(key: string, ort: string, nachbar: string): boolean {
  return abschnitteAmBahnhof(ort).some((anderer) => {
    if (anderer === key || !fahrleitungskontext.elektrisch(anderer) || fahrleitungskontext.bau(anderer)) return false;
    const [a, b] = abschnittOrte(anderer);
    return !mussWenden(ort, a === ort ? b : a, nachbar);
  });
}

/** null, wo kein Draht hängt oder überall. */
export function bahnhofsdraht(key: string): Drahtenden | null {
  const g = fahrleitungskontext.gleis(key);
  if (!g || fahrleitungskontext.elektrisch(key)) return null;
  const [a, b] = abschnittOrte(key);
  const [vorn, hinten] = fahrleitungskontext.bahnsteig(key);
  const reichweite = (ort: string, nachbar: string, steigM: number) =>
    bemesseBahnsteig(key, ort).bahnsteigM > 0 && rolltAus(key, ort, nachbar) ? steigM + HINTER_DEM_BAHNSTEIG_M : 0;
  const bisM = reichweite(a, b, vorn);
  const zurueckM = reichweite(b, a, hinten);
  return bisM + zurueckM > 0 ? { bisM, abM: zurueckM > 0 ? g.n * g.schritt - zurueckM : Infinity } : null;
}

export const haengtBei = (enden: Drahtenden | null, s: number): boolean =>
  !enden || (enden.bisM > 0 && s <= enden.bisM) || s >= enden.abM;
