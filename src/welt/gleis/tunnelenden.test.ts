/*
 * Each case draws a track as text, one character per sample, lets trenneTunnelVonBruecken change
 * the two mark arrays in place, and draws them again for comparison with the expected text.
 */
import { expect, it } from "vitest";
import { trenneTunnelVonBruecken } from "./tunnelenden.ts";

/**
 * X sets the mark in both arrays: "TXB." gives 1, 1, 0, 0 for T and 0, 1, 1, 0 for B.
 */
const marken = (text: string, zeichen: string) => Uint8Array.from(text, (c) => Number(c === zeichen || c === "X"));

/** T Tunnel, B Brücke, X beides */
it.each([
  ["ragt am Ende auf die Brücke", "..TTTTTTTTTTTTTTXXXBB..", "..TTTTTTTTTTTTTTBBBBB.."],
  ["ragt am Anfang auf die Brücke", "..BBXXTTTTTTTTTTTTT....", "..BBBBTTTTTTTTTTTTT...."],
  ["läge ganz über dem Fluss und hat daneben keinen Platz", "..BBXXXXXXXTTBB........", "..BBBBBBBBBBBBB........"],
  ["läge ganz über dem Fluss und rückt davor", ".TTT....................BXXXB..", ".TTT.....TTT............BBBBB.."],
  ["läge ganz über dem Fluss und rückt dahinter", "..BXXXB.................", "..BBBBB............TTT.."],
  ["reicht weit auf die Brücke", "......TTTTTTTTTTTTXXXXXXXBB", "TTTTTTTTTTTTTTTTTTBBBBBBBBB"],
  ["reicht weit auf die Brücke davor", "BXXXXXXTTTTTTTTTTTT........", "BBBBBBBTTTTTTTTTTTTTTTTTT.."],
  ["hat einen Bach über sich", "..TTTTTTXXTTTTTTT......", "..TTTTTTTTTTTTTTT......"],
  ["ist kurz und berührt kein Wasser", "..TTT.......BBB........", "..TTT.......BBB........"],
])("ein Tunnel %s", (_, vorher, nachher) => {
  const [tunnel, bruecke] = [marken(vorher, "T"), marken(vorher, "B")];
  trenneTunnelVonBruecken(tunnel, bruecke);
  // Comparing the whole drawing also catches marks changed elsewhere, and a leftover overlap would
  // show as X.
  expect(Array.from(tunnel, (t, k) => (t ? (bruecke[k] ? "X" : "T") : bruecke[k] ? "B" : ".")).join("")).toBe(nachher);
});
