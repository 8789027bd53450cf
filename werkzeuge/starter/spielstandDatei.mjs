// Der Spielstand als Datei: jedes Schreiben gelingt ganz oder gar nicht, und frühere Fassungen bleiben liegen.
import { copyFile, link, mkdir, open, readdir, readFile, rename, stat, unlink } from "node:fs/promises";
import { join } from "node:path";
import { liesSpielstandText } from "../../src/stand/ablage/spielstandtext.mjs";

const NAME = "spielstand.json";
const FASSUNG = /^spielstand-(\d+)\.json$/;
const FASSUNGEN = 6;
/** Sonst stünden nach wenigen Minuten nur noch fast gleiche Fassungen da. */
const FASSUNG_ABSTAND_MS = 10 * 60 * 1000;

/** @typedef {{ pfad: string, ms: number }} Fassung */

/** @param {string} text */
function istSpielstand(text) {
  try {
    return !!liesSpielstandText(text);
  } catch {
    return false;
  }
}

/** @param {string} pfad Ein Texteditor setzt manchmal eine Bytefolgemarke davor. */
const liesText = async (pfad) => (await readFile(pfad, "utf8")).replace(/^\uFEFF/, "");

/** @param {Promise<unknown>} vorgang Ein fehlender Eintrag ist hier kein Fehler. */
async function wennDa(vorgang) {
  await vorgang.catch((fehler) => {
    if (fehler.code !== "ENOENT") throw fehler;
  });
}

export class SpielstandDatei {
  /** @type {Promise<unknown>} Ein Vorgang nach dem anderen: sonst könnte ein älterer Text den neueren ablösen. */
  #reihe = Promise.resolve();
  /** Die Datei ließ sich nicht lesen. Sie bleibt, wo sie ist, bis ein neuer Stand ganz geschrieben ist. */
  #beschaedigt = false;
  /** Wann die letzte Fassung entstand, nach einer Uhr, die niemand stellt */
  #fassungUm = Number.NEGATIVE_INFINITY;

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

  /** Wann zuletzt geschrieben wurde, nach der Uhr von damals. */
  async geschriebenMs() {
    const datei = await stat(this.pfad).catch(() => null);
    return Math.ceil(datei?.mtimeMs ?? 0);
  }

  /** @returns {Promise<Fassung[]>} die jüngste zuerst */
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
   * Der neueste ganze Spielstand; für eine beschädigte Datei steht die jüngste heile Fassung ein.
   * @returns {Promise<{ stand: string | null, beschaedigt?: true }>}
   */
  async lies() {
    return this.#nacheinander(async () => {
      this.#beschaedigt = false;
      /** @type {string} */
      let text;
      try {
        text = await liesText(this.pfad);
      } catch (fehler) {
        if (/** @type {NodeJS.ErrnoException} */ (fehler).code === "ENOENT") return { stand: null };
        throw fehler;
      }
      if (istSpielstand(text)) return { stand: text };
      this.#beschaedigt = true;
      for (const { pfad } of await this.#fassungen()) {
        const alt = await liesText(pfad).catch(() => "");
        if (istSpielstand(alt)) return { stand: alt, beschaedigt: true };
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
      // Der neue Stand ist wichtiger als der davor.
      await wennDa(this.#hebeVorigenAuf()).catch((fehler) => console.error("Keine Fassung abgelegt:", fehler));
      await rename(neu, this.pfad);
      this.#beschaedigt = false;
    });
  }

  /** Ein neues Spiel beginnt; der alte Stand bleibt als Fassung liegen. */
  async loesche() {
    return this.#nacheinander(async () => {
      await wennDa(rename(this.pfad, this.#ablage(await this.#fassungen())));
      await this.#raeumeAuf();
      this.#beschaedigt = false;
    });
  }

  async #hebeVorigenAuf() {
    const fassungen = await this.#fassungen();
    if (!this.#beschaedigt && this.#istFrisch(fassungen[0])) return;
    const ziel = this.#ablage(fassungen);
    // Nicht jedes Dateisystem kennt harte Verweise.
    await link(this.pfad, ziel).catch(() => copyFile(this.pfad, ziel));
    this.#fassungUm = performance.now();
    await this.#raeumeAuf();
  }

  /** @param {Fassung | undefined} fassung Liegt sie in der Zukunft, sagt sie nur, dass die Uhr einmal vorging. */
  #istFrisch(fassung) {
    const seitMs = Date.now() - (fassung?.ms ?? 0);
    return (seitMs >= 0 && seitMs < FASSUNG_ABSTAND_MS) || performance.now() - this.#fassungUm < FASSUNG_ABSTAND_MS;
  }

  /**
   * Wohin der vorige Stand kommt. Die jüngste Fassung trägt die höchste Nummer, was die Uhr auch sagt.
   * @param {readonly Fassung[]} fassungen
   */
  #ablage(fassungen) {
    const name = this.#beschaedigt
      ? `beschaedigt-${Date.now()}.json`
      : `spielstand-${Math.max(Date.now(), (fassungen[0]?.ms ?? 0) + 1)}.json`;
    return join(this.ordner, name);
  }

  async #raeumeAuf() {
    for (const { pfad } of (await this.#fassungen()).slice(FASSUNGEN)) await wennDa(unlink(pfad));
  }
}
