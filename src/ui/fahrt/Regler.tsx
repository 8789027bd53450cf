/*
 * Couples the throttle lever with the two direction buttons beside it. Hebel gets readers for
 * value and effect and follows them itself, while Regler subscribes only to the rest. Lever
 * movements leave through beiGas; direction changes go straight to the game, followed by a
 * refresh.
 */
import type { Spiel } from "../../spiel/spiel.ts";
import { type Anzeigequelle, nutzeAnzeige } from "../start/anzeigequelle.ts";
import { liesRegler } from "./fahrtwerte.ts";
import { Hebel } from "./Hebel.tsx";
import type { Uebernahme } from "./uebernahme.ts";

interface Angaben {
  spiel: Spiel;
  quelle: Anzeigequelle;
  indirekt: boolean;
  uebernahme: Uebernahme;
  beiGas: (prozent: number) => void;
  beiAktualisieren: () => void;
}

type Stand = Parameters<typeof liesRegler>[0];
type Reglerwerte = ReturnType<typeof liesRegler>;

/**
 * Handed to Hebel as functions, not values. Declared outside the component, they keep the same
 * identity from render to render.
 */
const wert = (stand: Stand) => liesRegler(stand).wert;
const wirkung = (stand: Stand) => liesRegler(stand).wirkung;

/** Alles außer dem, was der Hebel laufend selbst zeigt. */
function liesUmgebung(stand: Stand): Omit<Reglerwerte, "wert" | "wirkung"> {
  // The two underscored names exist only to be dropped from the rest; a new field in liesRegler
  // passes through by itself.
  const { wert: _wert, wirkung: _wirkung, ...rest } = liesRegler(stand);
  return rest;
}

/**
 * Indexed with the numbers 1 and -1, which JavaScript turns into these string keys.
 */
const NAMEN = { 1: "vor\u00adwärts", "-1": "rück\u00adwärts" } as const;

interface Seitenangaben extends Pick<Angaben, "spiel" | "beiAktualisieren"> {
  richtung: 1 | -1;
  werte: ReturnType<typeof liesUmgebung>;
}

/** Legt die Steuerung um, solange der Regler zu ist; sonst warnt sie vor Gegendampf. */
function Reglerseite({ spiel, richtung, werte, beiAktualisieren }: Seitenangaben) {
  const { umlegenNach, fahrtrichtung, reglerZu, umsteuerbar, gegendampf, gegenKnopf } = werte;
  const hier = fahrtrichtung === richtung;
  const kommt = umlegenNach === richtung;
  // The current direction and the one being set stay pressable, so a pending change can be taken
  // back. The opposite side opens only with the regulator closed and no change under way: driving
  // forwards with steam on locks "rückwärts".
  const gesperrt = !hier && !kommt && (!reglerZu || umlegenNach !== null);
  return (
    <>
      {umsteuerbar && (
        <button
          type="button"
          className="pulttaste"
          aria-pressed={hier}
          aria-busy={kommt}
          data-stand={kommt ? "kommt" : hier && umlegenNach === null ? "an" : undefined}
          disabled={gesperrt}
          onClick={() => {
            // The game must take the new direction first, so that the refresh already sees it.
            spiel.setzeFahrtrichtung(richtung);
            beiAktualisieren();
          }}
        >
          {NAMEN[richtung]}
        </button>
      )}
      {gegendampf && gegenKnopf === richtung && (
        <span className={gegendampf === "wirkt" ? "gegendampf gegendampf--wirkt" : "gegendampf"}>
          Gegendampf beschädigt bei diesem Tempo die Zylinder
        </span>
      )}
    </>
  );
}

export function Regler({ spiel, quelle, indirekt, uebernahme, beiGas, beiAktualisieren }: Angaben) {
  const werte = nutzeAnzeige(quelle, "schnell", liesUmgebung);
  // Under indirect control both sides are left empty and the lever only displays. Otherwise
  // forwards (1) is on the left and backwards (-1) on the right.
  const seite = (richtung: 1 | -1) =>
    !indirekt && <Reglerseite spiel={spiel} richtung={richtung} werte={werte} beiAktualisieren={beiAktualisieren} />;
  return (
    <Hebel
      quelle={quelle}
      beschriftung="Gas"
      variante="gas"
      wert={wert}
      wirkung={wirkung}
      stufen={werte.stufen}
      zielKmh={werte.zielKmh}
      gesperrt={werte.gesperrt}
      nurAnzeige={indirekt}
      uebernahme={uebernahme}
      links={seite(1)}
      rechts={seite(-1)}
      beiAenderung={beiGas}
    />
  );
}
