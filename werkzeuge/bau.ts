// Was der Bau über das Bündeln hinaus tut: Kennung, Ladewache in der Seite, gepackte Dateien.
import { execFile } from "node:child_process";
import { createHash } from "node:crypto";
import { readdirSync, readFileSync, writeFileSync } from "node:fs";
import { basename, join } from "node:path";
import { promisify } from "node:util";
import { brotliCompress, constants } from "node:zlib";
import { type Plugin, transformWithOxc } from "vite";
import { WELTDATEIEN } from "../src/zug/daten/datenlader.ts";

/** Zeit und Quellstand; die Seite trägt sie, `version.json` nennt sie für den Vergleich. */
export function bauKennung(jetzt = new Date()): string {
  const zeit = jetzt.toISOString().replace(/\D/g, "").slice(0, 14);
  const quelle = createHash("sha256").update(readFileSync("package-lock.json")).update(zeit).digest("hex").slice(0, 10);
  return `${zeit}-${quelle}`;
}

/** Ein Skript, das als Text in der Seite steht und darum vor jedem Modul läuft. */
async function alsSeitenskript(datei: string, aufruf: string): Promise<string> {
  const quelle = readFileSync(datei, "utf8").replace(/^export /gm, "");
  const { code } = await transformWithOxc(quelle, basename(datei), { sourcemap: false });
  return `<script>(()=>{${code}\n${aufruf}})()</script>`;
}

/** Was in der Startseite vor allen Modulen läuft: Marke, Datei und Aufruf. */
const SEITENSKRIPTE = [
  // Das erste Skript der Seite: auch ein Absturz beim Laden soll zählen.
  ["<!--ladewache-->", "src/ui/ladewache.ts", "Ladewache();"],
  ["<!--browserpruefung-->", "src/ui/browserpruefung.ts", "pruefeBrowser();"],
] as const;

export function schreibeSeitenskripte(): Plugin {
  return {
    name: "seitenskripte",
    async transformIndexHtml(html, { path }) {
      if (!path.endsWith("index.html")) return html;
      let seite = html;
      for (const [marke, datei, aufruf] of SEITENSKRIPTE) {
        const skript = await alsSeitenskript(datei, aufruf);
        seite = seite.replace(marke, () => skript);
      }
      return seite;
    },
  };
}

/** Der Programmteil, den das Startskript gleich nach sich verlangt. */
const BALD_GEBRAUCHT = /\/Spielrahmen\.tsx$/;
/** Womit der Führerstand beschriftet ist: Sonst fragt der Browser erst danach, wenn er ihn schon aufstellt. */
const SCHRIFTEN = /(archivo-narrow-latin-[56]00|besley-latin-600)-normal-[^/]*\.woff2$/;

/**
 * Nennt der Seite, was das Startskript gleich verlangen wird: so kommen Programm und Daten schon an, während der Browser
 * es noch liest.
 */
export function holeVoraus(): Plugin {
  return {
    name: "voraus",
    apply: "build",
    transformIndexHtml: {
      order: "post",
      async handler(html, { path, bundle }) {
        if (!path.endsWith("index.html") || !bundle) return html;
        const skripte = new Set<string>();
        const formen = new Set<string>();
        const nimm = (datei: string) => {
          const stueck = bundle[datei];
          if (stueck?.type !== "chunk" || skripte.has(datei)) return;
          skripte.add(datei);
          for (const form of stueck.viteMetadata?.importedCss ?? []) formen.add(form);
          stueck.imports.forEach(nimm);
        };
        for (const stueck of Object.values(bundle)) {
          if (stueck.type === "chunk" && BALD_GEBRAUCHT.test(stueck.facadeModuleId ?? "")) nimm(stueck.fileName);
        }
        const daten = Object.keys(bundle).filter((datei) => datei.endsWith(".json"));
        const fehlt = (datei: string) => !html.includes(datei);
        const zeilen = [
          ...[...skripte].filter(fehlt).map((datei) => `<link rel="modulepreload" crossorigin href="/${datei}">`),
          ...Object.keys(bundle)
            .filter((datei) => SCHRIFTEN.test(datei))
            .map((datei) => `<link rel="preload" as="font" type="font/woff2" crossorigin href="/${datei}">`),
          ...[...formen].filter(fehlt).map((datei) => `<link rel="preload" as="style" crossorigin href="/${datei}">`),
        ];
        const fuerWelt = daten.filter((datei) => WELTDATEIEN.some((name) => basename(datei).startsWith(`${name}-`)));
        const adressen = [daten, fuerWelt].map((dateien) => JSON.stringify(dateien.map((datei) => `/${datei}`)));
        const vorlauf = await alsSeitenskript(
          "src/ui/vorlauf.ts",
          `wacheUeberStartskript();\nholeDatenVoraus(${adressen.join()});`,
        );
        return html
          .replace('<script type="module"', (startskript) => `${vorlauf}\n    ${startskript}`)
          .replace("</head>", () => `${zeilen.map((zeile) => `  ${zeile}\n`).join("  ")}  </head>`);
      },
    },
  };
}

const PACKBAR = /\.(js|css|json|svg|bin|glb)$/;

/** Am dichtesten wird nur gepackt, worauf der Start wartet: Es dauert zehnmal so lange. */
async function packe(pfad: string, zumStart: boolean): Promise<void> {
  const inhalt = readFileSync(pfad);
  // Daten und Geländekacheln sind schon gepackt; sie noch einmal zu packen kostet nur Zeit.
  if (inhalt.length < 1024 || (inhalt[0] === 0x1f && inhalt[1] === 0x8b)) return;
  const gepackt = await promisify(brotliCompress)(inhalt, {
    params: {
      [constants.BROTLI_PARAM_QUALITY]: zumStart ? 11 : inhalt.length > 4e6 ? 7 : 9,
      [constants.BROTLI_PARAM_SIZE_HINT]: inhalt.length,
    },
  });
  if (gepackt.length < inhalt.length * 0.95) writeFileSync(`${pfad}.br`, gepackt);
}

export function schreibeBeilagen(kennung: string): Plugin {
  let ordner = "bau";
  return {
    name: "beilagen",
    apply: "build",
    configResolved(einstellung) {
      ordner = einstellung.build.outDir;
    },
    async closeBundle() {
      console.log("Land am Anfang rechnen und Dateien packen; das dauert ein bis zwei Minuten …");
      await promisify(execFile)(process.execPath, [
        "--import",
        "tsx",
        "werkzeuge/startland/erzeugen.ts",
        ordner,
        kennung,
      ]);
      const startseite = readFileSync(join(ordner, "index.html"), "utf8");
      const namen = readdirSync(ordner, { recursive: true, encoding: "utf8" }).filter((name) => PACKBAR.test(name));
      await Promise.all(namen.map((name) => packe(join(ordner, name), startseite.includes(basename(name)))));
      writeFileSync(join(ordner, "version.json"), `${JSON.stringify({ bau: kennung })}\n`);
    },
  };
}
