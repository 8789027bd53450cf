// Ruft die Teile der Welt der Reihe nach. Wer dabei versagt, wird einmal gemeldet und bleibt aus; der Rest fährt weiter.
import { type Anlass, BILDFOLGE, type Bildschritt } from "../bildfolge.ts";
import type { Takt } from "../takt.ts";
import type { Weltteil } from "../weltteil.ts";

const BILDZEIT_HOECHST_S = 0.1;
const BELEBT_BEIM_LADEN_S = 1;

interface Schritt {
  teil: Weltteil;
  anlass: Anlass;
  konto: string;
  name: Bildschritt;
  tu: () => void;
}

interface Zeitnehmer {
  teil(konto: string, tu: () => void, schritt: Bildschritt): void;
}

export class Teilfolge {
  private readonly aus = new Set<Weltteil>();
  private readonly schritte: Schritt[] = [];
  private unbelebtS = BELEBT_BEIM_LADEN_S;
  /** Was nebenbei entsteht, ist für das nächste Bild schon getan. */
  private vorausgebaut = false;

  constructor(
    private readonly teile: readonly Weltteil[],
    private readonly takt: Takt,
    private readonly versagt: (teil: Weltteil, fehler: unknown) => void,
  ) {
    for (const [name, anlass, konto] of BILDFOLGE) {
      for (const teil of teile) {
        const schritt = teil.schritte?.[name];
        if (schritt) this.schritte.push({ teil, anlass, konto, name, tu: () => schritt(takt) });
      }
    }
  }

  private schalteAb(teil: Weltteil, fehler: unknown): void {
    if (this.aus.has(teil)) return;
    this.aus.add(teil);
    this.versagt(teil, fehler);
  }

  /** Fragt jeden Teil, der noch läuft; erfüllt sich, wenn auch die Langsamen fertig sind oder versagt haben. */
  jeder(tu: (teil: Weltteil) => unknown): Promise<unknown> | undefined {
    let offen: Promise<unknown>[] | undefined;
    for (const teil of this.teile) {
      if (this.aus.has(teil)) continue;
      try {
        const antwort = tu(teil);
        if (antwort instanceof Promise) (offen ??= []).push(antwort.catch((fehler) => this.schalteAb(teil, fehler)));
      } catch (fehler) {
        this.schalteAb(teil, fehler);
      }
    }
    return offen && Promise.all(offen);
  }

  private rufe({ teil, konto, name, tu }: Schritt, sekunden: number, uhr: Zeitnehmer): void {
    if (this.aus.has(teil)) return;
    this.takt.dtLang = Math.min(1, sekunden);
    this.takt.dt = Math.min(BILDZEIT_HOECHST_S, this.takt.dtLang);
    try {
      uhr.teil(konto, tu, name);
    } catch (fehler) {
      this.schalteAb(teil, fehler);
    }
  }

  /** Zwischen zwei Bildern, die `sekunden` auseinanderliegen: nimmt dem nächsten ab, was nebenbei entsteht. */
  baueVoraus(sekunden: number, uhr: Zeitnehmer): void {
    if (this.vorausgebaut) return;
    this.vorausgebaut = true;
    for (const schritt of this.schritte) if (schritt.anlass === "nebenbei") this.rufe(schritt, sekunden, uhr);
  }

  /** Ein Bild, `sekunden` nach dem vorigen. */
  bild(sekunden: number, uhr: Zeitnehmer): void {
    const { takt, vorausgebaut } = this;
    this.vorausgebaut = false;
    const unbelebtS = this.unbelebtS + sekunden;
    const belebt = takt.weltBereit || unbelebtS >= BELEBT_BEIM_LADEN_S;
    this.unbelebtS = belebt ? 0 : unbelebtS;
    for (const schritt of this.schritte) {
      const { anlass } = schritt;
      if (anlass === "nebenbei" && vorausgebaut) continue;
      if (anlass === "belebt" ? !belebt : anlass === "sichtbar" && !takt.weltBereit) continue;
      this.rufe(schritt, anlass === "belebt" ? unbelebtS : sekunden, uhr);
    }
  }
}
