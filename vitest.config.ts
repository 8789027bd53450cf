/*
 * Splits the tests into two projects that inherit the same timeouts. The browser tests form a
 * later group and run file by file.
 */
import { defineConfig } from "vitest/config";

/**
 * Excluded from one project and included in the other. The wide werkzeuge pattern matches these
 * files too, so without the exclusion they would run twice.
 */
const IM_BROWSER = ["werkzeuge/rundfahrt/*.test.ts"];

export default defineConfig({
  test: {
    testTimeout: 60000,
    hookTimeout: 60000,
    projects: [
      {
        extends: true,
        test: {
          name: "einheiten",
          include: ["src/**/*.test.{ts,tsx}", "werkzeuge/**/*.test.ts"],
          exclude: IM_BROWSER,
          benchmark: { include: ["src/**/*.bench.ts"] },
        },
      },
      {
        // Ohne Grafikkarte braucht ein Browser alle Kerne: darum zuletzt und einer nach dem anderen.
        extends: true,
        test: {
          name: "browser",
          include: IM_BROWSER,
          benchmark: { include: [] },
          fileParallelism: false,
          sequence: { groupOrder: 1 },
        },
      },
    ],
  },
});
