// Die Züge als Teil der Welt: der eigene, der eines Mitspielers, ihre Lampen, ihr Schatten und ihr Klang.
import { zugtypen } from "../../zug/lok/lokModelle";
import type { FremdMeldung } from "../../zug/welt3dNachrichten";
import { ohneSpiegelbild, renderer, szene } from "../buehne";
import { bestimmeZugS, spielMeterVon, zugfahrt } from "../fahrt/zuglage";
import { bestimmeHoerPunkt } from "../klang/hoerpunkt";
import { SCHATTEN } from "../licht/lichtwerte";
import { zugWerfer } from "../licht/schattenwerfer";
import { szenenlicht } from "../licht/szenenlicht";
import { gltfLader } from "../modelle/gltfLader";
import { sendeAnSpiel } from "../post";
import { seitenParameter, spielModus } from "../seitenparameter";
import { einstellung3d } from "../stufen";
import type { Takt } from "../takt";
import { eigeneWagen } from "../wagen/zugwagen";
import type { Weltteil } from "../weltteil";
import { fahrgastZahl } from "./eigen/besetzung";
import { effektStand, nimmEffekte } from "./eigen/effektstand";
import { stelleEigeneLok } from "./eigen/eigeneLok";
import { stelleKupplungsspiel } from "./eigen/kupplungsspiel";
import { eigeneWagen3d, setzeBesetzung, umbau, wuenscheZug } from "./eigen/umbau";
import { Fremdfahrt } from "./fremd/fremdfahrt";
import { stehtImBild } from "./fremd/fremdsicht";
import { fremdstand } from "./fremd/fremdstand";
import { Schienenhoerer } from "./klang/schienenklang";
import { blendnetz, stelleBlendung } from "./lampen/blendnetz";
import { fuehreLaternen, lampenAutomatik, laternenstand } from "./lampen/laternen";
import { namensmuster } from "./lok/mechanik/namensschild";
import { type Schattenwerfer, zeichneZugSchatten } from "./schatten/zugschatten";
import { STRICH } from "./stoffe/strich";
import { stelleKarten } from "./verband/szenenzug";
import { zuggruppe } from "./verband/zuggruppe";
import type { Zugverband } from "./verband/zugverband";

const fremdfahrt = new Fremdfahrt();
const schattenlicht = {
  ...szenenlicht,
  an: () => SCHATTEN.an.value >= 0.01 && !einstellung3d.ohneSchatten.sonne.includes("zug"),
};
const werfer = zugWerfer as Schattenwerfer[];
let werferZahl = 0;
let hoerer: Schienenhoerer | undefined;

function stelleEigenenZug({ dt }: Takt): void {
  const { zug } = umbau;
  if (!zug) return;
  zug.s = zug.wegM = bestimmeZugS();
  stelleKupplungsspiel(zug, effektStand.versatz, dt);
  stelleKarten(zug);
  stelleEigeneLok(zug, dt);
  eigeneWagen3d.stelle(zug);
}

function bewegeZugbildRaeder(): void {
  const { zug } = umbau;
  for (let nr = 0; zug && nr < zug.teile.length; nr++) {
    const { teile } = zug.teile[nr];
    teile?.bewege(zug.wegM);
    teile?.zeigeGaeste(fahrgastZahl(zug, nr, teile.plaetze), laternenstand.glut > 0.5);
  }
}

function meldeSchienenstoesse(): void {
  const { zug } = umbau;
  if (!spielModus || !zug) return;
  if (hoerer?.zug !== zug) hoerer = new Schienenhoerer(zug);
  sendeAnSpiel({ ferrovane3dKlang: hoerer.hoere(bestimmeHoerPunkt(), effektStand.bremsen, zugfahrt.tunnel) });
}

/** Überschreibt die Liste: Geleert gäbe sie ihren Speicher her und holte ihn in jedem Bild neu. */
function nimmWerfer(einer: Schattenwerfer): void {
  werfer[werferZahl++] = einer;
}

function eigeneSchattenWerfer({ lok3d }: Zugverband): void {
  lok3d?.werfer().forEach(nimmWerfer);
  const wagen = eigeneWagen3d.werfer();
  if (wagen) nimmWerfer(wagen);
}

function wirfZugSchatten(): void {
  werferZahl = 0;
  if (umbau.zug) eigeneSchattenWerfer(umbau.zug);
  fremdfahrt.fremdeSchattenWerfer(nimmWerfer);
  werfer.length = werferZahl;
  zeichneZugSchatten(renderer, schattenlicht, werfer);
}

export const zugTeil: Weltteil = {
  name: "Zug",
  // Fehlt der Lader, meldet es das erste Modell.
  vorab: () => void gltfLader().catch(() => {}),
  starte() {
    szene.add(zuggruppe, blendnetz);
    ohneSpiegelbild.push(zuggruppe, blendnetz);
    Object.assign(globalThis, { welt3dBesetzung: setzeBesetzung });
  },
  wechsle({ altes, gleicheStrecke }) {
    if (altes && !gleicheStrecke) fremdfahrt.beginneNeu();
  },
  nimm({ ferrovane3d, ferrovane3dBesetzung, ferrovane3dFremde }) {
    if (ferrovane3d) nimmEffekte(ferrovane3d);
    if (ferrovane3dBesetzung) setzeBesetzung(ferrovane3dBesetzung);
    if (Array.isArray(ferrovane3dFremde)) fremdfahrt.melde(ferrovane3dFremde);
  },
  nimmLage(lage) {
    // Der Vorführzug gilt nicht für eine Lok, die keine Wagen nimmt.
    const vorfuehrung = !spielModus && !seitenParameter.has("ladung");
    wuenscheZug(vorfuehrung && zugtypen[lage.lok ?? ""]?.keine_wagen ? { ...lage, ladung: "" } : lage);
  },
  schritte: {
    eigenerZug: stelleEigenenZug,
    lampen: (takt) => umbau.zug && fuehreLaternen(umbau.zug, takt),
    fremderZug: (takt) => umbau.zug && fremdfahrt.fuehreFremdenZug(takt),
    raeder: bewegeZugbildRaeder,
    blendung: stelleBlendung,
    schienenklang: meldeSchienenstoesse,
    zugschatten: wirfZugSchatten,
  },
  laden: {
    lok: () => ({ anteil: umbau.laeuft ? 0 : 1, fertig: !umbau.laeuft, text: "3D-Modell der Lok wird entpackt" }),
  },
  muster: () => [namensmuster()],
  tasten: { l: () => lampenAutomatik.lampenHand() },
  stand: () => ({
    fremde: fremdfahrt.plan.zuege.size,
    fremdImBild: fremdstand.zug !== null && stehtImBild(fremdstand.zug),
  }),
  einblick: {
    effekte: effektStand,
    strich: STRICH,
    wuenscheZug,
    get zug() {
      return umbau.zug;
    },
    get wagen3d() {
      return eigeneWagen?.satz.zahlen() ?? null;
    },
    get ZUG_MASS() {
      return umbau.zug?.zugMasse;
    },
    begegnung: Object.assign(
      { plan: fremdfahrt.plan, sZuSpiel: spielMeterVon, stand: fremdstand },
      { melde: (liste: FremdMeldung[]) => fremdfahrt.melde(liste), zustand: () => fremdfahrt.zustand() },
    ),
  },
};
