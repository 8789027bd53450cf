// Was nur der Browser selbst malen kann. Das tut er allein auf der Seite; im eigenen Faden der Welt wird sie gefragt.
import type { Bildpunkte, Rasterer } from "../../../zeichnen/svg/bildpunkte.ts";
import { imEigenenFaden } from "../../seitenlage.ts";
import { rufeSeite } from "../../seitenrufe.ts";
import { maleSvg } from "./maleSvg.ts";

const FRIST_MS = 30_000;

const frageSeite: Rasterer = (...auftrag) =>
  new Promise((gut, schlecht) => {
    const { port1, port2 } = new MessageChannel();
    const uhr = setTimeout(schlecht, FRIST_MS, new Error("Die Seite malt nicht"));
    port1.onmessage = ({ data }: MessageEvent<Bildpunkte | string>) => {
      clearTimeout(uhr);
      port1.close();
      if (typeof data === "string") schlecht(new Error(data));
      else gut(data);
    };
    rufeSeite("male", port2, auftrag);
  });

export const maleImBrowser: Rasterer = imEigenenFaden ? frageSeite : maleSvg;
