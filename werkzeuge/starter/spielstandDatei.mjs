// Der Spielstand als Datei: jedes Schreiben gelingt ganz oder gar nicht, und frühere Fassungen bleiben liegen.
import { copyFile, link, mkdir, open, readdir, readFile, rename, unlink } from "node:fs/promises";
import { join } from "node:path";

const NAME = "spielstand.json";
const FASSUNG = /^spielstand-(\d+)\.json$/;
const FASSUNGEN = 6;
/** Sonst stünden nach wenigen Minuten nur noch fast gleiche Fassungen da. */
const FASSUNG_ABSTAND_MS = 10 * 60 * 1000;

/** @param {string} text */
function istSpielstand(text) {
  try {
    const wert = JSON.parse(text);
    return typeof wert === "object" && wert !== null && !Array.isArray(wert);
  } catch {
    return false;
  }
}

/** @param {Promise<unknown>} vorgang Ein fehlender Eintrag ist hier kein Fehler. */
async function wennDa(vorgang) {
  await vorgang.catch((fehler) => {
    if (fehler.code !== "ENOENT" && fehler.code !== "EEXIST") throw fehler;
  });
}

export class SpielstandDatei {
  /** @type {Promise<unknown>} Ein Vorgang nach dem anderen: sonst könnte ein älterer Text den neueren ablösen. */
  #reihe = Promise.resolve();

  /** @param {string} ordner */
  constructor(ordner) {
    this.ordner = ordner;
    this.pfad = join(ordner, NAME);
  }

  /**
   * @template T
   * @param {() => Promise<T>} vorgang
   * @returns {Promise<T>}
   */
  #nacheinander(vorgang) {
    const lauf = this.#reihe.then(vorgang);
    this.#reihe = lauf.catch(() => {});
    return lauf;
  }

  async #fassungen() {
    const namen = await readdir(this.ordner).catch(() => []);
    return namen
      .flatMap((name) => {
        const treffer = FASSUNG.exec(name);
        return treffer ? [{ pfad: join(this.ordner, name), ms: Number(treffer[1]) }] : [];
      })
      .sort((a, b) => b.ms - a.ms);
  }

  /**
   * Der neueste ganze Spielstand; eine beschädigte Datei weicht der jüngsten heilen Fassung.
   * @returns {Promise<{ stand: string | null, beschaedigt?: true }>}
   */
  async lies() {
    return this.#nacheinander(async () => {
      /** @type {string} */
      let text;
      try {
        text = await readFile(this.pfad, "utf8");
      } catch (fehler) {
        if (/** @type {NodeJS.ErrnoException} */ (fehler).code === "ENOENT") return { stand: null };
        throw fehler;
      }
      if (istSpielstand(text)) return { stand: text };
      await wennDa(rename(this.pfad, join(this.ordner, `beschaedigt-${Date.now()}.json`)));
      for (const fassung of await this.#fassungen()) {
        const alt = await readFile(fassung.pfad, "utf8").catch(() => "");
        if (!istSpielstand(alt)) continue;
        // Sonst begänne nach dem nächsten Laden ein neues Spiel, wenn bis dahin nichts gespeichert ist.
        await copyFile(fassung.pfad, this.pfad).catch(() => {});
        return { stand: alt, beschaedigt: true };
      }
      return { stand: null, beschaedigt: true };
    });
  }

  /** @param {string} text */
  async schreibe(text) {
    if (!istSpielstand(text)) throw new TypeError("kein Spielstand");
    return this.#nacheinander(async () => {
      await mkdir(this.ordner, { recursive: true });
      const neu = `${this.pfad}.neu`;
      const datei = await open(neu, "w");
      try {
        await datei.writeFile(text, "utf8");
        await datei.sync();
      } finally {
        await datei.close();
      }
      // Der neue Stand ist wichtiger als die Fassung davor.
      await this.#legeFassungAb(FASSUNG_ABSTAND_MS).catch((fehler) => console.error("Keine Fassung abgelegt:", fehler));
      await rename(neu, this.pfad);
    });
  }

  /** Ein neues Spiel beginnt; der alte Stand bleibt als Fassung liegen. */
  async loesche() {
    return this.#nacheinander(async () => {
      await this.#legeFassungAb(0);
      await wennDa(unlink(this.pfad));
    });
  }

  /** @param {number} abstandMs */
  async #legeFassungAb(abstandMs) {
    const alle = await this.#fassungen();
    const jetzt = Date.now();
    if (alle.length > 0 && jetzt - alle[0].ms < abstandMs) return;
    const ziel = join(this.ordner, `spielstand-${jetzt}.json`);
    // Nicht jedes Dateisystem kennt harte Verweise.
    await wennDa(link(this.pfad, ziel)).catch(() => wennDa(copyFile(this.pfad, ziel)));
    for (const fassung of alle.slice(FASSUNGEN - 1)) await wennDa(unlink(fassung.pfad));
  }
}
