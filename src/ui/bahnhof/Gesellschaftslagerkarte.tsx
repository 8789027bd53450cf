/*
 * Shows the company's shared store in a depot and lets the player take goods out, put goods in and
 * expand it. The store picture is fetched when the component mounts and then replaced by the
 * picture an action returns, while shared parts and the goods on the train are read from the game
 * on every render. All actions go through one function that locks the controls until the answer is
 * there and then shows the result.
 */
import { useEffect, useEffectEvent, useState } from "react";
import { lehneAb } from "../../spiel/aktionsergebnis.ts";
import type {
  Gesellschaftslagerbild,
  Gesellschaftslagerergebnis,
} from "../../spiel/gesellschaft/gesellschaftslager.ts";
import type { Gesellschaftsware } from "../../spiel/gesellschaft/lagerbericht.ts";
import type { Spiel } from "../../spiel/spiel.ts";
import type { Bauteil } from "../../zug/bau/werkstatt.ts";
import { BAUTEIL_KG } from "../../zug/bau/werkstatt.ts";
import { stueckKg } from "../../zug/waren/mengen.ts";
import { istVerderblich } from "../../zug/waren/verderb.ts";
import { Klappkarte } from "../bausteine/Karte.tsx";
import { Leer } from "../bausteine/Meldung.tsx";
import { Zeile, Zeilen } from "../bausteine/Zeile.tsx";
import { Ausbauzeile } from "./Ausbauzeile.tsx";
import { Einlagerliste } from "./Einlagerliste.tsx";
import { anzahlText, belegungText, tonnenText, verbinde } from "./formate.ts";
import { ganzeSchritte } from "./kaufmenge.ts";
import { Lagerware } from "./Lagerware.tsx";
import { BAUTEIL_NAME, rueckgabeVerfaellt } from "./lagertexte.ts";
import { nutzeErgebnis } from "./nutzeErgebnis.tsx";

interface Angaben {
  spiel: Spiel;
  aktualisiere: () => void;
}

/**
 * Turns the time left until ablaufMs into hours: 5,400,000 ms give 1.5. After the expiry time the
 * value is negative, and null stays null for goods without one.
 */
const STUNDE_MS = 3_600_000;
const TEILE: readonly Bauteil[] = ["masten", "trommeln"];

/** Die Ware, wie das eigene Lager sie zeigt. */
const lagerposten = (spiel: Spiel, { gut, kg, ablaufMs, zuWenig }: Gesellschaftsware) => ({
  gut,
  kg,
  restH: ablaufMs === null ? null : (ablaufMs - Date.now()) / STUNDE_MS,
  zuWenig,
  einheiten: ganzeSchritte(kg, stueckKg(gut)),
  passt: spiel.passtNoch(gut),
});

function Gesellschaftslager({ spiel, aktualisiere }: Angaben) {
  const { meldung, zeige } = nutzeErgebnis(aktualisiere);
  // Null means not loaded yet: the loading text is shown, and the expansion row, the parts and the
  // occupancy stay hidden.
  const [lager, setzeLager] = useState<Gesellschaftslagerbild | null>(null);
  const [wartet, setzeWartet] = useState(false);

  // The effect event uses the current spiel, zeige and aktualisiere, although the effect that
  // calls it runs only on mount.
  const beginne = useEffectEvent((istOffen: () => boolean) => {
    const beiBild = (bild: Gesellschaftslagerbild | null) => {
      // The answer can arrive after the card is gone; it is then dropped, message included.
      if (!istOffen()) return;
      if (bild) setzeLager(bild);
      else zeige(lehneAb("Der Server antwortet gerade nicht."));
    };
    // A rejected request is treated like an answer of null, so both end in the same message.
    spiel.gesellschaftsLagerZeigen().then(beiBild, () => beiBild(null));
    spiel.holeGeteilteBauteile().then(
      (neues) => neues && istOffen() && aktualisiere(),
      () => {},
    );
  });
  useEffect(() => {
    // Each mount gets its own flag. If the component is mounted again, a late answer to the
    // earlier request cannot write into the new one.
    let offen = true;
    beginne(() => offen);
    return () => {
      offen = false;
    };
  }, []);

  const fuehreAus = async (tue: () => Promise<Gesellschaftslagerergebnis>) => {
    // Set before the action starts, so the controls lock for the whole wait and a second action
    // cannot be started from them meanwhile.
    setzeWartet(true);
    try {
      const ergebnis = await tue();
      // A result without a picture leaves the last known one standing; the message is shown either
      // way.
      if (ergebnis.lager) setzeLager(ergebnis.lager);
      zeige(ergebnis);
    } finally {
      // Stands in finally so that a rejected action also releases the controls.
      setzeWartet(false);
    }
  };

  const geteilt = spiel.geteilteBauteileHier();
  // A missing record counts as zero for each kind, and kinds with zero drop out, so the list holds
  // only parts that are really there.
  const teile = TEILE.map((teil) => ({ teil, da: geteilt?.[teil] ?? 0 })).filter(({ da }) => da > 0);
  const waren = lager?.waren ?? [];
  // Goods and parts share the same space. Goods of 500 and 300 kg give 800 kg, to which each part
  // kind adds its count times its weight.
  const belegtKg =
    waren.reduce((summe, { kg }) => summe + kg, 0) +
    teile.reduce((summe, { teil, da }) => summe + da * BAUTEIL_KG[teil], 0);
  return (
    <>
      {lager && (
        <Ausbauzeile
          ausbau={lager.ausbau}
          bau={lager.bau}
          wartet={wartet}
          beiAusbau={() => void fuehreAus(() => spiel.gesellschaftsLagerAusbauen(lager))}
        />
      )}
      <p className="leise lager-hinweis">
        Was hier liegt, gehört der Gesellschaft: jedes Mitglied kann es anhängen.
        {lager && ` Belegt: ${belegungText(belegtKg, lager.groesseKg)}.`}
      </p>
      {!lager && <Leer>Lädt …</Leer>}
      {lager && waren.length === 0 && teile.length === 0 && <Leer>Noch leer.</Leer>}
      <Zeilen>
        {lager &&
          teile.map(({ teil, da }) => (
            <Zeile
              key={teil}
              name={<b>{BAUTEIL_NAME[teil]}</b>}
              wert={tonnenText(da * BAUTEIL_KG[teil])}
              neben={`${anzahlText(da)} fertig`}
            />
          ))}
        {waren.map((ware) => (
          <Lagerware
            key={ware.gut}
            posten={lagerposten(spiel, ware)}
            gesperrt={wartet}
            beiMenge={(menge) => void fuehreAus(() => spiel.holeAusGesellschaft(ware.gut, ware.kg, menge))}
          />
        ))}
      </Zeilen>
      <Einlagerliste
        zug={spiel.einlagerbar()}
        gesperrt={wartet}
        hinweis={(gut) =>
          verbinde([
            istVerderblich(gut) && "verdirbt hier auch, wenn du nicht spielst – anders als im Zug",
            rueckgabeVerfaellt(spiel, gut),
          ])
        }
        beiMenge={(gut, menge) => void fuehreAus(() => spiel.lagereInGesellschaft(gut, menge))}
      />
      {meldung}
    </>
  );
}

/** Das gemeinsame Lager der Gesellschaft in diesem Depot. */
export function Gesellschaftslagerkarte(angaben: Angaben) {
  // Checked out here so that the inner component, which contacts the server on mount, is not
  // created where there is no company store.
  if (!angaben.spiel.gesellschaftsLagerHier()) return null;
  return (
    <Klappkarte titel="Lager der Gesellschaft" teil="lager" kurz="gehört allen Mitgliedern">
      <Gesellschaftslager {...angaben} />
    </Klappkarte>
  );
}
