/*
 * Fills the pool with marked runs of instances, releases some and reads the marks back from the
 * buffers up to each mesh's instance count, so a gap or a leftover instance would show up in the
 * list.
 */
import { BufferAttribute, BufferGeometry, Group, type InstancedBufferGeometry, type Mesh, ShaderMaterial } from "three";
import { describe, expect, it } from "vitest";
import { Instanzfelder, type Platz } from "./instanzpool";

function baueFelder() {
  const gruppe = new Group();
  const form = new BufferGeometry();
  form.setAttribute("position", new BufferAttribute(new Float32Array(9), 3));
  form.setIndex([0, 1, 2]);
  return { gruppe, felder: new Instanzfelder(gruppe, form, new ShaderMaterial()) };
}

/** Was gezeichnet wird: die Marken aller Dinge, Feld für Feld. */
function gezeichnet(gruppe: Group): number[] {
  return gruppe.children.flatMap((ding) => {
    const form = (ding as Mesh).geometry as InstancedBufferGeometry;
    return Array.from({ length: form.instanceCount }, (_, k) => form.getAttribute("iMass").getX(k));
  });
}

describe("Instanzfelder", () => {
  const { gruppe, felder } = baueFelder();
  // Each instance carries its run's mark in the first size value; the cast holds because no run
  // here is empty.
  const setze = (x: number, zahl: number, marke: number) =>
    felder.setze(x, 0, zahl, (k, lage, mass, ziel) => {
      lage[ziel] = x + k;
      lage[ziel + 3] = 1;
      mass[ziel] = marke;
    }) as Platz;

  it("zeichnet nach jedem Freigeben genau die übrigen Dinge, ohne Lücken", () => {
    const plaetze = [setze(0, 700, 1), setze(400, 900, 2), setze(800, 5, 3), setze(2000, 2, 4)];
    felder.gibFrei(plaetze[0]);
    felder.gibFrei(plaetze[2]);
    const neu = setze(0, 3, 5);
    // Releasing the 700 and the 5 leaves 900 twos, and the new run lands behind them; x = 2000
    // falls into a second field, so its fours come last.
    expect(gezeichnet(gruppe)).toEqual([...Array(900).fill(2), 5, 5, 5, 4, 4]);
    felder.gibFrei(plaetze[1]);
    // A second release of the same place must change nothing.
    felder.gibFrei(plaetze[1]);
    expect(gezeichnet(gruppe)).toEqual([5, 5, 5, 4, 4]);
    expect(felder.zahl).toBe(5);
    felder.gibFrei(neu);
    felder.raeumeAuf();
    expect(gruppe.children).toHaveLength(1);
  });
});
