// Malt die Baumbilder neben der Seite: dort hielten sie das erste Bild um eine halbe Sekunde auf.
import { type Baumbilder, maleBaumbilder } from "./baumbilder";

addEventListener("message", ({ data: kante }: MessageEvent<number>) => {
  const bilder: Baumbilder = maleBaumbilder(kante);
  postMessage(bilder, { transfer: [bilder.punkte.buffer] });
});
