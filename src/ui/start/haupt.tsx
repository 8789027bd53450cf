import type { ReactNode } from "react";
import { createRoot } from "react-dom/client";
import "../bausteine/schriften.ts";
import "../bausteine/farben.css";
import "../bausteine/buero.css";
import "./start.css";
import { istDateiModus } from "../../stand/ablage/starterdatei.ts";
import { Fehlergrenze } from "../diagnose/Fehlergrenze.tsx";
import { installiereFehlerhaken } from "../diagnose/fehlerlog.ts";
import { fuehreLicht } from "./licht.ts";
import { AndererTabSeite } from "./seiten/AndererTabSeite.tsx";
import { fuehreStartAus } from "./startablauf.tsx";
import { sperreTab } from "./tabsperre.ts";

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
