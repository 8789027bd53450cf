import { useEffect, useState } from "react";
import type { Spiel } from "../../spiel/spiel.ts";
import { kannRaeumlichMalen } from "../bausteine/stufe3d.ts";
import { istOhneGrafik } from "../diagnose/welt3dLadung.ts";
import type { Anzeigequelle } from "../start/anzeigequelle.ts";
import { meldeLadenFertig } from "../start/schonendeGrafik.ts";
import { Landschaftsbild } from "./Landschaftsbild.tsx";
import { Welt3dAnsicht } from "./Welt3dAnsicht.tsx";

const istFlach = () => istOhneGrafik() || !kannRaeumlichMalen();

/** Die Landschaft, so aufwendig, wie es das Gerät schafft. */
export function Szenenbild(angaben: { spiel: Spiel; quelle: Anzeigequelle }) {
  const [flach, setzeFlach] = useState(istFlach);
  // Kommt der Spieler zurück, versucht es niemand vergeblich noch einmal.
  useEffect(() => setzeFlach(istFlach()), []);
  useEffect(() => {
    if (flach) meldeLadenFertig();
  }, [flach]);
  const bild = <Landschaftsbild {...angaben} />;
  return flach ? bild : <Welt3dAnsicht spiel={angaben.spiel} ersatz={bild} />;
}
