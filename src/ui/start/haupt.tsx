import type { ReactNode } from "react";
import { createRoot } from "react-dom/client";
import "../bausteine/schriften";
import "../bausteine/farben.css";
import "../bausteine/buero.css";
import "./start.css";
import { istDateiModus } from "../../stand/ablage/starterdatei";
import { Fehlergrenze } from "../diagnose/Fehlergrenze";
import { installiereFehlerhaken } from "../diagnose/fehlerlog";
import { fuehreLicht } from "./licht";
import { AndererTabSeite } from "./seiten/AndererTabSeite";
import { fuehreStartAus } from "./startablauf";
import { sperreTab } from "./tabsperre";

installiereFehlerhaken();
fuehreLicht();
const stamm = document.getElementById("root");
if (!stamm) throw new Error("Element #root fehlt in index.html");
const wurzel = createRoot(stamm);

/** Jeder Inhalt bekommt seine eigene Fehlergrenze: ein Fehler des vorigen soll ihn nicht verdecken. */
let nr = 0;
function zeigeImStamm(inhalt: ReactNode): void {
  wurzel.render(<Fehlergrenze key={++nr}>{inhalt}</Fehlergrenze>);
}

let gewartet = false;
const zeigeWarten = () => {
  gewartet = true;
  zeigeImStamm(<AndererTabSeite />);
};
sperreTab(zeigeWarten).then(() => {
  // Mit dem Starter steckt der Spielstand in der Seite: nach dem Warten wäre er veraltet.
  if (gewartet && istDateiModus()) location.reload();
  else void fuehreStartAus(zeigeImStamm);
});
