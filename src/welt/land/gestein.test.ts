/*
 * Checks five places, given by longitude and latitude, against the slate outline: two lie inside,
 * three outside.
 */
import { expect, it } from "vitest";
import { imSchiefergebirge } from "./gestein.ts";

it.each([
  ["Loreley", 7.73, 50.14, true],
  ["Cochem", 7.17, 50.15, true],
  ["Mainz", 8.27, 50.0, false],
  ["Cöln", 6.96, 50.94, false],
  ["Axenstraße", 8.61, 46.94, false],
])("%s", (_, laenge, breite, schiefer) => expect(imSchiefergebirge(laenge, breite)).toBe(schiefer));
