// Die Züge als Teil der Welt: der eigene, der eines Mitspielers, ihre Lampen, ihr Schatten und ihr Klang.
import { zugtypen } from "../../zug/lok/lokModelle.ts";
import type { FremdMeldung } from "../../zug/welt3dNachrichten.ts";
import { ohneSpiegelbild, renderer, szene } from "../buehne.ts";
import { bestimmeZugS, spielMeterVon, zugfahrt } from "../fahrt/zuglage.ts";
import { bestimmeHoerPunkt } from "../klang/hoerpunkt.ts";
import { SCHATTEN } from "../licht/lichtwerte.ts";
import { zugWerfer } from "../licht/schattenwerfer.ts";
import { szenenlicht } from "../licht/szenenlicht.ts";
import { gltfLader } from "../modelle/gltfLader.ts";
import { sendeAnSpiel } from "../post.ts";
import { seitenParameter, spielModus } from "../seitenparameter.ts";
import { einstellung3d } from "../stufen.ts";
import type { Takt } from "../takt.ts";
import { eigeneWagen } from "../wagen/zugwagen.ts";
import type { Weltteil } from "../weltteil.ts";
import { fahrgastZahl } from "./eigen/besetzung.ts";
import { effektStand, nimmEffekte } from "./eigen/effektstand.ts";
import { stelleEigeneLok } from "./eigen/eigeneLok.ts";
import { stelleKupplungsspiel } from "./eigen/kupplungsspiel.ts";
import { eigeneWagen3d, setzeBesetzung, umbau, wuenscheZug } from "./eigen/umbau.ts";
import { Fremdfahrt } from "./fremd/fremdfahrt.ts";
import { stehtImBild } from "./fremd/fremdsicht.ts";
import { fremdstand } from "./fremd/fremdstand.ts";
import { Schienenhoerer } from "./klang/schienenklang.ts";
import { blendnetz, stelleBlendung } from "./lampen/blendnetz.ts";
import { fuehreLaternen, lampenAutomatik, laternenstand } from "./lampen/laternen.ts";
import { namensmuster } from "./lok/mechanik/namensschild.ts";
import { type Schattenwerfer, zeichneZugSchatten } from "./schatten/zugschatten.ts";
import { STRICH } from "./stoffe/strich.ts";
import { stelleKarten } from "./verband/szenenzug.ts";
import { zuggruppe } from "./verband/zuggruppe.ts";
import type { Zugverband } from "./verband/zugverband.ts";

const fremdfahrt = new Fremdfahrt();
/**
 * Takes over the entries of the scene light but decides for itself whether train shadows are on.
 * The function is evaluated at each call, so a changed setting or a fading shadow strength takes
 * effect without rebuilding the object.
 */
const schattenlicht = {
  ...szenenlicht,
  an: () => SCHATTEN.an.value >= 0.01 && !einstellung3d.ohneSchatten.sonne.includes("zug"),
};
/**
 * This is the same array as zugWerfer, not a copy. It has to be changed in place, because a new
 * array would leave other holders of zugWerfer with the old list.
 */
const werfer = zugWerfer as Schattenwerfer[];
let werferZahl = 0;
let hoerer: Schienenhoerer | undefined;

/**
 * Position and travelled distance are written to the train first, since the steps after them
 * receive the same train object: coupling play, then the cards, the locomotive and finally the
 * wagons. Without a train nothing happens.
 */
function stelleEigenenZug({ dt }: Takt): void {
  const { zug } = umbau;
  if (!zug) return;
  zug.s = bestimmeZugS();
  // Die Meter der Linie zählen mit jedem Fenster anders; die Räder drehen sich weiter.
  zug.wegM = zugfahrt.wegM;
  stelleKupplungsspiel(zug, effektStand.versatz, dt);
  stelleKarten(zug);
  stelleEigeneLok(zug, dt);
  eigeneWagen3d.stelle(zug);
}

/**
 * Turns the wheels and sets the visible passengers of each vehicle that has its own parts; the
 * others are skipped. The passenger call also learns whether the lanterns glow above 0.5.
 */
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
  // The listener is bound to one train object. When a conversion puts another object into
  // umbau.zug, a new listener replaces it, so no state from the former train is carried along.
  if (hoerer?.zug !== zug) hoerer = new Schienenhoerer(zug);
  sendeAnSpiel({ ferrovane3dKlang: hoerer.hoere(bestimmeHoerPunkt(), effektStand.bremsen, zugfahrt.tunnel) });
}

/** Überschreibt die Liste: Geleert gäbe sie ihren Speicher her und holte ihn in jedem Bild neu. */
function nimmWerfer(einer: Schattenwerfer): void {
  werfer[werferZahl++] = einer;
}

/**
 * The locomotive may have no 3D model and the wagons no caster, so both are optional. A train with
 * neither adds nothing to the list.
 */
function eigeneSchattenWerfer({ lok3d }: Zugverband): void {
  lok3d?.werfer().forEach(nimmWerfer);
  const wagen = eigeneWagen3d.werfer();
  if (wagen) nimmWerfer(wagen);
}

/**
 * Refills the shared list from index 0, own train first, then the others. Cutting the length
 * afterwards removes leftovers: if the last pass wrote 12 casters and this one 9, the final three
 * would otherwise still throw shadows. The shadow pass also runs with an empty list.
 */
function wirfZugSchatten(): void {
  werferZahl = 0;
  if (umbau.zug) eigeneSchattenWerfer(umbau.zug);
  fremdfahrt.fremdeSchattenWerfer(nimmWerfer);
  werfer.length = werferZahl;
  zeichneZugSchatten(renderer, schattenlicht, werfer);
}

/**
 * Messages and position reports change the state in umbau, effektStand and fremdfahrt, and the
 * steps read that state when they run. The steps therefore look up umbau.zug each time and must
 * not hold on to a train, because a conversion can replace it.
 */
export const zugTeil: Weltteil = {
  name: "Zug",
  // Fehlt der Lader, meldet es das erste Modell.
  vorab: () => void gltfLader().catch(() => {}),
  // Both groups enter the scene and the ohneSpiegelbild list together. Setting welt3dBesetzung on
  // globalThis makes the occupancy reachable from outside the module.
  starte() {
    szene.add(zuggruppe, blendnetz);
    ohneSpiegelbild.push(zuggruppe, blendnetz);
    Object.assign(globalThis, { welt3dBesetzung: setzeBesetzung });
  },
  // The other trains are reset only on a change to a different route. The first start has no
  // predecessor, and on the same route their state stays valid.
  wechsle({ altes, gleicheStrecke }) {
    if (altes && !gleicheStrecke) fremdfahrt.beginneNeu();
  },
  // The fields are independent, and a missing one leaves its state alone. An empty list of other
  // trains still passes the array test and is reported, which differs from no list at all.
  nimm({ ferrovane3d, ferrovane3dBesetzung, ferrovane3dFremde }) {
    if (ferrovane3d) nimmEffekte(ferrovane3d);
    if (ferrovane3dBesetzung) setzeBesetzung(ferrovane3dBesetzung);
    if (Array.isArray(ferrovane3dFremde)) fremdfahrt.melde(ferrovane3dFremde);
  },
  nimmLage(lage) {
    // Der Vorführzug gilt nicht für eine Lok, die keine Wagen nimmt.
    const vorfuehrung = !spielModus && !seitenParameter.has("ladung");
    // The load is overridden on a copy, so the caller's report stays as it was. An unknown or
    // missing locomotive fails the optional lookup and is passed on unchanged.
    wuenscheZug(vorfuehrung && zugtypen[lage.lok ?? ""]?.keine_wagen ? { ...lage, ladung: "" } : lage);
  },
  schritte: {
    eigenerZug: stelleEigenenZug,
    // The guard skips the step while there is no own train; fuehreLaternen needs one as its
    // argument.
    lampen: (takt) => umbau.zug && fuehreLaternen(umbau.zug, takt),
    fremderZug: (takt) => umbau.zug && fremdfahrt.fuehreFremdenZug(takt),
    raeder: bewegeZugbildRaeder,
    blendung: stelleBlendung,
    schienenklang: meldeSchienenstoesse,
    zugschatten: wirfZugSchatten,
  },
  laden: {
    // There is no partial progress: the share jumps from 0 to 1 when the conversion ends.
    lok: () => ({ anteil: umbau.laeuft ? 0 : 1, fertig: !umbau.laeuft, text: "3D-Modell der Lok wird entpackt" }),
  },
  muster: () => [namensmuster()],
  tasten: { l: () => lampenAutomatik.lampenHand() },
  // The null test has to come before stehtImBild, which is given a train and not an empty slot.
  stand: () => ({
    fremde: fremdfahrt.plan.zuege.size,
    fremdImBild: fremdstand.zug !== null && stehtImBild(fremdstand.zug),
  }),
  einblick: {
    effekte: effektStand,
    strich: STRICH,
    wuenscheZug,
    // Getters, because the train is replaced while this object lives on. A plain property would
    // keep the value from the moment the module was loaded.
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
