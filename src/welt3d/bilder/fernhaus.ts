// Welches Haus in einem fernen Ort steht. Wie nebenan entscheidet nur der Ort: Sonst bauten alle Dörfer am Horizont um,
// sobald das Fenster der Strecke weiterrückt.
import { BAUART_NACH_NAME } from "../../bauten/katalog/bauarten.ts";
import { FEUERWEHR, WINDMUEHLE } from "../../welt/bebauung/bautafel.ts";
import type { Besiedlung } from "../../welt/bebauung/besiedlung.ts";
import { gewichtIn } from "../../welt/bebauung/landstriche.ts";
import { fuersDorf } from "../../welt/bebauung/viertel.ts";
import { ziehe } from "../../welt/los.ts";

/** je Liste einer Rolle */
const gewichte = new WeakMap<readonly string[], Record<string, number>>();

/** Was über die Dächer ragt, gibt es in einem Ort nur einmal: Aus dem Los stünde es zu Dutzenden am Horizont. */
const RAGT_HERAUS = new RegExp(`${FEUERWEHR.source}|${WINDMUEHLE.source}|schloss`);

/** Auch in der Ferne hat ein Dorf eine Dorfkirche und selten ein Kloster. */
function gewichteVon(rolle: string, namen: readonly string[], landstrich = ""): Record<string, number> {
  let tafel = gewichte.get(namen);
  if (!tafel) {
    const arten = namen.map((name) => BAUART_NACH_NAME.get(name)!);
    const passende = rolle === "kirche" ? arten.filter(fuersDorf) : arten.filter(({ name }) => !RAGT_HERAUS.test(name));
    tafel = Object.fromEntries(passende.map((art) => [art.name, gewichtIn(art, landstrich)]));
    gewichte.set(namen, tafel);
  }
  return tafel;
}

/** Der Bautyp für dieses Los im Ort bei (x, z). */
export function waehleFernhaus(
  welt: Pick<Besiedlung, "bautafelAm">,
  rolle: string,
  los: number,
  x: number,
  z: number,
): string | undefined {
  const { rollen, landstrich } = welt.bautafelAm(x, z);
  return rollen[rolle] && ziehe(gewichteVon(rolle, rollen[rolle], landstrich), los);
}
