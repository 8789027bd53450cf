/*
 * Renders late views whose program cannot be fetched and looks for the error text in the HTML:
 * spaeteZugabe must swallow the failure, spaet must pass it on.
 */
import { createElement, Suspense } from "react";
import { renderToReadableStream } from "react-dom/server.browser";
import { expect, it } from "vitest";
import { spaet, spaeteZugabe } from "./spaet.tsx";

const male = async (Ansicht: typeof Zugabe) => {
  const bild = await renderToReadableStream(createElement(Suspense, null, createElement(Ansicht, {})), {
    // Keeps the expected failure out of the console, where React would log it by default.
    onError: () => {},
  });
  await bild.allReady;
  return new Response(bild).text();
};
/**
 * Rejects on each call, so the second try in spaet fails too.
 */
const fehlt = () => Promise.reject(new Error("kein Netz"));
const Zugabe = spaeteZugabe<object>(fehlt);

it("ohne eine Zugabe geht das Spiel weiter, eine Ansicht meldet sich", async () => {
  expect(await male(Zugabe)).not.toContain("kein Netz");
  expect(await male(spaet<object>(fehlt))).toContain("kein Netz");
});
