import { describe, expect, it } from "vitest";

// Diese Räume laden auch Worker: schon das Laden darf weder Seite noch Speicher anfassen. Node hat beides nicht.
const module = import.meta.glob([
  "../src/{zug,lauf,zeichnen,bauten,wahrzeichen,welt}/**/*.ts",
  "!../src/**/*.{test,bench,testhilfe}.ts",
  "!../src/**/*{Worker,Faden}.ts",
]);

describe("Räume ohne Seite und Speicher", () => {
  it("lädt jedes Modul für sich", async () => {
    expect(typeof document).toBe("undefined");
    expect(typeof localStorage).toBe("undefined");
    for (const [pfad, lade] of Object.entries(module)) {
      await expect(lade(), pfad).resolves.toBeDefined();
    }
  });
});
