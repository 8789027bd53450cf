/*
 * Draws vegetable and flower beds and a glazed cold frame. A bed is divided into equal sections,
 * and each hands its edges to the drawer for its crop from a shared table. Leaves, flowers,
 * colours and opened panes are chosen by hashing positions, so a garden looks the same at each
 * drawing but changes when it is moved.
 */
import { BLUETENROT } from "../../haus/festfarben.ts";
import { heller } from "../../stift/farbe.ts";
import { feldgrenzen, je, nachbarn, schritte } from "../../stift/teilung.ts";
import type { Linie, Zeichenstift } from "../../stift/typen.ts";
import { ortsHash, rechteckUmriss } from "../../stift/umriss.ts";
import { linienzug, ovalweg, senkrechte, verbinde, type Weg, waagrechte } from "../../stift/weg.ts";
import type { Gartenfrucht } from "../teilangaben.ts";
import type { Teilzeichner } from "../teilgrund.ts";

const ERDE_H = 0.12;
const STIELGRUEN = "#4f6e36";

type Beetzeichner = (stift: Zeichenstift, x0: number, x1: number, stangenhoehe: number) => string;

const fuelle = (stift: Zeichenstift, wege: Weg[], farbe: string) =>
  wege.length ? stift.pfad(verbinde(wege), farbe, false) : "";

/** Köpfe vom Radius `r`, deren Mitte `hoch` Radien über der Erde liegt. */
function koepfe(r: number, hoch: number, farben: string[]): Beetzeichner {
  return (stift, x0, x1) =>
    je(schritte(x0 + r, x1 - r / 2, 1.9 * r), (x) => {
      // The hash picks the colour by place. For a radius of 0.24 and `hoch` of 0.7 the centre lies
      // at 0.12 + 0.168 = 0.288, so the lower part of the head dips into the soil.
      const [farbe, y] = [farben[Math.floor(ortsHash(x, r) * farben.length)], ERDE_H + hoch * r];
      return stift.kreis(x, y, r, farbe) + stift.kreis(x - 0.25 * r, y + 0.3 * r, 0.45 * r, heller(farbe, 0.22), false);
    });
}

/**
 * Leaves climb each pole on alternating sides and are collected by layer, so that each layer
 * becomes a single path and the flowers lie on top.
 */
const bohnen: Beetzeichner = (stift, x0, x1, h) => {
  const stangen = schritte(x0 + 0.15, x1, 0.55);
  const [hinten, vorn, blueten]: Weg[][] = [[], [], []];
  for (const x of stangen) {
    schritte(0.25, h - 0.15, 0.13).forEach((y, i) => {
      // The leaf radius falls from almost 0.15 at the bottom towards 0.08 at the top.
      const [seite, r] = [i % 2 ? 1 : -1, 0.15 - (0.07 * y) / h];
      // The foliage thins out upwards: the hash must exceed 0.55 times the squared share of the
      // height, about 0.14 halfway up. One leaf in three goes to the lighter front layer.
      if (ortsHash(y, x) > 0.55 * (y / h) ** 2)
        (i % 3 ? hinten : vorn).push(ovalweg(x + 0.7 * seite * r, y, r, 0.7 * r));
      if (ortsHash(x, y) < 0.12) blueten.push(ovalweg(x - 0.08 * seite, y, 0.045, 0.045));
    });
  }
  return (
    stift.buendel(senkrechte(stangen, 0, h), "#7a6248", 0.04) +
    fuelle(stift, hinten, STIELGRUEN) +
    fuelle(stift, vorn, "#6c8c4c") +
    fuelle(stift, blueten, BLUETENROT)
  );
};

const blumen: Beetzeichner = (stift, x0, x1) =>
  je(schritte(x0 + 0.15, x1, 0.45), (x) => {
    const h = 1.4 + 0.8 * ortsHash(x, 1);
    const blaetter = schritte(0.35, 0.6 * h, 0.22).map((y, i) => ovalweg(x + (i % 2 ? 0.1 : -0.1), y, 0.11, 0.06));
    const staude = stift.buendel([[x, 0, x, h]], STIELGRUEN, 0.04) + fuelle(stift, blaetter, STIELGRUEN);
    // The hash decides between a single large flower head and, further down, a spike of small
    // blossoms over the upper 40% of the stem.
    if (ortsHash(x, 2) < 0.55)
      return staude + stift.kreis(x, h, 0.19, "#e2b53a", false) + stift.kreis(x, h, 0.09, "#5a3e24", false);
    const stockrosen = schritte(0.6 * h, h, 0.14).map((y, i) => ovalweg(x + (i % 2 ? 0.05 : -0.05), y, 0.065, 0.065));
    return staude + fuelle(stift, stockrosen, ortsHash(x, 3) < 0.6 ? "#d98aa0" : "#f0ece2");
  });

/**
 * The `Record` type demands an entry for each crop, so a new one cannot be added without its
 * drawer.
 */
const BEETE: Record<Gartenfrucht, Beetzeichner> = {
  kohl: koepfe(0.24, 0.7, ["#6f9474", "#7fa07c", "#5f8668", "#6a5a7c"]),
  salat: koepfe(0.15, 0.6, ["#8fb45a", "#a0c068", "#7ea650"]),
  kartoffel: koepfe(0.27, 0.95, ["#4f6e36", "#587a3c", "#466432"]),
  bohnen,
  blumen,
};

export const GARTEN: Teilzeichner<"beet" | "fruehbeet"> = {
  beet: (stift, { u, w, reihen = ["kohl"], erde = "#6b5640", hoehe = 2.2 }, { ton }) =>
    stift.kasten(u, 0, w, ERDE_H, ton(erde), false) +
    je(nachbarn(feldgrenzen(u, u + w, reihen.length)), ([x0, x1], i) =>
      BEETE[reihen[i]](stift, x0 + 0.15, x1 - 0.15, hoehe),
    ),

  fruehbeet(
    stift,
    { w, vorn = 0.32, hinten = 0.62, fenster = 1, glas = "#a9c2c4", rahmen = "#e2ddcf", farbe = "holz" },
    { links, rechts, ton, wand },
  ) {
    // Stopping 0.1 before the right edge prevents a sliver of a pane at the end.
    const fluegel = schritte(links, rechts - 0.1, fenster);
    // A raised pane is drawn as a strip above the back edge, held by a prop in the middle. The
    // last pane may be narrower and is cut at the right edge.
    const gelueftet = (x0: number) => {
      const scheibe = rechteckUmriss(x0, Math.min(rechts, x0 + fenster), hinten, hinten + 0.28);
      const stuetze: Linie = [x0 + fenster / 2, vorn, x0 + fenster / 2, hinten + 0.28];
      return (
        stift.eck(scheibe, heller(ton(glas), 0.15), false) +
        stift.buendel(linienzug([...scheibe, scheibe[0]]), ton(rahmen), 0.06) +
        stift.buendel([stuetze], "#5a4632", 0.04)
      );
    };
    return (
      stift.kasten(links, vorn, w, hinten - vorn, ton(glas)) +
      stift.buendel(
        [...waagrechte([hinten], links, rechts), ...senkrechte([...fluegel, rechts], vorn, hinten)],
        ton(rahmen),
        0.06,
      ) +
      je(
        fluegel.filter((x) => ortsHash(x, links) < 0.3),
        gelueftet,
      ) +
      wand({ art: "bretter", farbe }, rechteckUmriss(links, rechts, 0, vorn))
    );
  },
};
