import { Mesh, type WebGLRenderer } from "three";
import { expect, it, vi } from "vitest";
import { stufeMalen } from "../stufen";
import { Teilfolge } from "./teilfolge";
import { uebersetzeShader } from "./uebersetzen";

it("übersetzt für das Spiegelbild nur, was sich auch spiegelt", () => {
  const [baum, bruecke] = [new Mesh(), new Mesh()];
  const teile = [
    { name: "Bilder", muster: () => [baum], musterSpiegelnSich: true },
    { name: "Bahn", muster: () => [bruecke] },
  ] as const;
  const uebersetzt: Record<"bild" | "spiegelbild", unknown[]> = { bild: [], spiegelbild: [] };
  let ziel: keyof typeof uebersetzt = "bild";
  const renderer = {
    setRenderTarget: (zwischenbild: unknown) => void (ziel = zwischenbild ? "spiegelbild" : "bild"),
    compile: (ding: unknown) => void uebersetzt[ziel].push(ding),
  };
  stufeMalen.spiegelung = true;
  uebersetzeShader(renderer as unknown as WebGLRenderer, new Teilfolge(teile, {} as never, vi.fn()));
  expect(uebersetzt).toEqual({ bild: [baum, bruecke], spiegelbild: [baum] });
});
