import { Mesh, type WebGLRenderer } from "three";
import { expect, it, vi } from "vitest";
import { stufeMalen } from "../stufen.ts";
import { Teilfolge } from "./teilfolge.ts";
import { uebersetzeShader } from "./uebersetzen.ts";

it("übersetzt für Zwischenbilder nur, was auch in sie kommt", () => {
  const [baum, bruecke] = [new Mesh(), new Mesh()];
  const teile = [
    { name: "Bilder", muster: () => [baum], zwischenbildmuster: () => [baum] },
    { name: "Bahn", muster: () => [bruecke] },
  ] as const;
  const uebersetzt: Record<"bild" | "zwischenbild", unknown[]> = { bild: [], zwischenbild: [] };
  let ziel: keyof typeof uebersetzt = "bild";
  const renderer = {
    setRenderTarget: (neues: unknown) => void (ziel = neues ? "zwischenbild" : "bild"),
    compile: (ding: unknown) => void uebersetzt[ziel].push(ding),
  };
  // With reflections on, scene children would join the intermediate list too; only the part with a
  // zwischenbildmuster may appear there.
  stufeMalen.spiegelung = true;
  uebersetzeShader(renderer as unknown as WebGLRenderer, new Teilfolge(teile, {} as never, vi.fn()));
  expect(uebersetzt).toEqual({ bild: [baum, bruecke], zwischenbild: [baum] });
});
