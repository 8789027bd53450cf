/*
 * Checks how sign lettering is mirrored and shrunk. The chosen side is module state, so it is set
 * back to 1 after each test.
 */
import { afterEach, expect, it } from "vitest";
import { schildSpiegel, seiteFuer, setzeSchildSeite, zeichneSchildschrift } from "./beschriftung.ts";

afterEach(() => setzeSchildSeite(1));

it("spiegelt Schrift nur auf der Seite, die gespiegelt gezeigt wird", () => {
  setzeSchildSeite();
  expect([schildSpiegel(12.345), seiteFuer("links")]).toEqual([' transform="translate(24.69 0) scale(-1 1)"', "links"]);
  setzeSchildSeite(-0.5);
  expect([schildSpiegel(12.345), seiteFuer("links"), seiteFuer()]).toEqual(["", "rechts", "links"]);
});

it("verkleinert zu lange Schrift nach ihren Zeichen, nicht nach deren Maskierung", () => {
  // Ten characters at size 2 would need 20, but 12 are allowed: 12 / (10 * 0.8) gives 1.5.
  // Counting the masked text would shrink it further.
  const schrift = zeichneSchildschrift(0, 0, 2, 12, "Max & <Mo>", "#000000");
  expect(schrift).toMatch(/y="-0.18" font-size="1.5".* letter-spacing="0"/);
  expect(schrift).toContain(">Max &amp; &lt;Mo&gt;<");
  expect(zeichneSchildschrift(0, 0, 2, 12, "Max", "#000000")).toMatch(/font-size="2".* letter-spacing="0.4"/);
});
