/*
 * Button that resets the whole game after a confirmation. The page reloads once the reset has
 * settled, even if it failed, so play never goes on with the old state in memory.
 */
import { setzeSpielstandZurueck } from "../../stand/ablage/spielstandSpeicher.ts";
import { Rueckfrage } from "../bausteine/Rueckfrage.tsx";

/** Steht unter allem anderen und fragt nach. */
export function Neuanfang() {
  return (
    <div className="neuanfang">
      <Rueckfrage
        knopf="Spiel zurücksetzen"
        frage="Alles von vorn? Loks, Geld und Strecken sind dann weg, auch online. Das lässt sich nicht rückgängig machen."
        ja="Ja, zurücksetzen"
        beiJa={() => void setzeSpielstandZurueck().finally(() => location.reload())}
      />
    </div>
  );
}
