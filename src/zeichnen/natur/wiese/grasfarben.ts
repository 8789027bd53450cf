import type { Toene } from "../pinsel/formen.ts";
import type { Grasart } from "./graeser.ts";

/** Je Stufe; wo eine fehlt, gilt der Sommer. */
export const GRASFARBEN: Readonly<Record<Grasart, { sommer: Toene; [stufe: string]: Toene | undefined }>> = {
  fettwiese: {
    fruehling: ["#4a8030", "#62a03e", "#86bc5a"],
    sommer: ["#3a6a2a", "#4e8438", "#6ea24c"],
    gemaeht: ["#4a8030", "#62a03e", "#86bc5a"],
    herbst: ["#6a7a32", "#86943e", "#a8ae5a"],
    winter: ["#8a7a52", "#a8966a", "#c4b488"],
  },
  magerwiese: {
    fruehling: ["#5a7e36", "#749a46", "#94b462"],
    sommer: ["#6a7e3a", "#86964a", "#a8b062"],
    herbst: ["#8a7e44", "#a89856", "#c4b474"],
    winter: ["#8e7e58", "#aa9a70", "#c6b88e"],
  },
  segge: {
    fruehling: ["#3e6a3e", "#527e50", "#729a6a"],
    sommer: ["#355e3e", "#4a744e", "#6a9068"],
    herbst: ["#6a6e3a", "#868a4a", "#a6a664"],
    winter: ["#7a6e4e", "#968a64", "#b2a67e"],
  },
  schilf: {
    fruehling: ["#4a7a34", "#629642", "#84b25e"],
    sommer: ["#3e6a30", "#54843e", "#749e56"],
    herbst: ["#8a7a42", "#a69454", "#c2b06e"],
    winter: ["#9a8a62", "#b4a47a", "#ccbe96"],
  },
  alpenrasen: {
    fruehling: ["#5a7a3a", "#729448", "#92ae62"],
    sommer: ["#4a6e32", "#628a40", "#82a65a"],
    herbst: ["#8a6e3a", "#a6884a", "#c2a462"],
    winter: ["#8a7a58", "#a69670", "#c2b28c"],
  },
  adlerfarn: {
    fruehling: ["#5a8a34", "#78a844", "#a0c868"],
    sommer: ["#3a6a2a", "#4e8438", "#6ea24c"],
    herbst: ["#6e4e2a", "#8a6634", "#a68444"],
    winter: ["#6a4a2e", "#86603a", "#a07a4e"],
  },
};
