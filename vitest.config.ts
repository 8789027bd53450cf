import { defineConfig } from "vitest/config";

export default defineConfig({
  test: {
    include: ["src/**/*.test.{ts,tsx}", "werkzeuge/**/*.test.ts"],
    benchmark: { include: ["src/**/*.bench.ts"] },
    testTimeout: 60000,
    hookTimeout: 60000,
  },
});
