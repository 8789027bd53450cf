// Holt frühere Netze aus der Geschichte des Projekts.
import { spawnSync } from "node:child_process";
import { basename } from "node:path";
import { fileURLToPath } from "node:url";

const PROJEKT = fileURLToPath(new URL("../..", import.meta.url));
const DATEI_HOECHSTENS = 2 ** 28;

function git(...worte: string[]): Buffer | undefined {
  const { status, stdout } = spawnSync("git", worte, { cwd: PROJEKT, maxBuffer: DATEI_HOECHSTENS });
  return status === 0 ? stdout : undefined;
}

/** Der letzte Eintrag, der das Netz änderte, solange Spielstände diese Nummer bekamen. */
export function letzterStand(nummer: number): string {
  const eintraege = git("log", "--format=%h", "--abbrev=12", "--", "data/netz")?.toString().split("\n") ?? [];
  const stand = eintraege.find((e) => e && git("grep", "-q", `GLEISUMBAU = ${nummer};`, e, "--", "src"));
  if (!stand) {
    throw new Error(
      `Das Netz der Nummer ${nummer} ist nicht zu finden. Ist die Geschichte da (git fetch --unshallow)?`,
    );
  }
  return stand;
}

/** Liest Dateien des Netzes, wie sie damals waren. */
export const ausGeschichte = (netz: string) => async (adresse: URL) => {
  const datei = git("show", `${netz}:data/netz/${basename(adresse.pathname)}`);
  if (!datei) throw new Error(`Das Netz ${netz} fehlt in der Geschichte (git fetch --unshallow).`);
  return new Uint8Array(datei);
};
