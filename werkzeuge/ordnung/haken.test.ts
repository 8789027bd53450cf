/*
 * Lints a sample component with Biome and one Grit plugin, then compares the reported line numbers
 * with those the sample marks itself. Sample and config share a temporary folder, which is removed
 * even if a step throws.
 */
import { spawnSync } from "node:child_process";
import { mkdtempSync, rmSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { join, resolve } from "node:path";
import { expect, it } from "vitest";

/**
 * Unmarked calls must stay unreported: in c and in the last if, the hook sits in the condition
 * itself, so it runs before anything branches.
 */
const PROBE = `export function Frueh({ x }: { x: boolean }) {
  nutzeOrt();
  if (!x) return null;
  const g = 5;
  nutzeOrt(); // falsch
  return <p>{g}</p>;
}
export function Bedingt({ x }: { x: boolean }) {
  if (x) nutzeOrt(); // falsch
  const a = x ? 1 : nutzeAnzeige<number>(() => 2, 3); // falsch
  const b = x && nutzeOrt(); // falsch
  for (const i of [1, 2]) bindeTaste(i); // falsch
  const c = nutzeAnzeige((s) => (s ? 1 : 2)) ? 1 : 2;
  if (nutzeOrt()) return null;
  return [a, b, c];
}
`;

/** Die Zeilen, die der Linter mit der Regel allein beanstandet. */
function beanstandeteZeilen(probe: string): number[] {
  const ordner = mkdtempSync(join(tmpdir(), "haken-"));
  try {
    const regel = resolve(import.meta.dirname, "haken.grit");
    writeFileSync(
      join(ordner, "biome.json"),
      JSON.stringify({ plugins: [regel], linter: { rules: { preset: "none" } } }),
    );
    writeFileSync(join(ordner, "Probe.tsx"), probe);
    const biome = resolve(import.meta.dirname, "../../node_modules/@biomejs/biome/bin/biome");
    const angaben = ["lint", "--reporter=github", `--config-path=${ordner}`, join(ordner, "Probe.tsx")];
    const { stdout } = spawnSync(process.execPath, [biome, ...angaben], { encoding: "utf8" });
    return [...stdout.matchAll(/,line=(\d+)/g)].map(([, zeile]) => Number(zeile));
  } finally {
    rmSync(ordner, { recursive: true });
  }
}

it("eigene Haken stehen vor jeder Bedingung, jeder Schleife und jedem frühen return", () => {
  // Reported lines count from 1, hence i + 1: the first marker at index 4 gives 5, the whole list
  // 5, 9, 10, 11, 12.
  const falsch = PROBE.split("\n").flatMap((zeile, i) => (zeile.endsWith("// falsch") ? [i + 1] : []));
  // Duplicates are kept, so two reports on one line fail too.
  expect(beanstandeteZeilen(PROBE).sort((a, b) => a - b)).toEqual(falsch);
});
