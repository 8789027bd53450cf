// Die Tastatur der 3D-Seite: jede Taste einmal beim Drücken und einmal beim Loslassen. Geht das Fenster fort, ist sie
// losgelassen.

type Fenster = Pick<Window, "addEventListener"> & { document: Pick<Document, "addEventListener" | "hidden"> };

export function bindeTastatur(fenster: Fenster, melde: (taste: string, gedrueckt: boolean) => void): void {
  const gehalten = new Set<string>();
  const lasseLos = (taste: string) => gehalten.delete(taste) && melde(taste, false);
  const lasseAlleLos = () => [...gehalten].forEach(lasseLos);
  fenster.addEventListener("keydown", (e) => {
    const taste = e.key.toLowerCase();
    if (e.repeat || e.ctrlKey || e.altKey || e.metaKey || gehalten.has(taste)) return;
    gehalten.add(taste);
    melde(taste, true);
  });
  fenster.addEventListener("keyup", (e) => lasseLos(e.key.toLowerCase()));
  fenster.addEventListener("blur", lasseAlleLos);
  fenster.addEventListener("pagehide", lasseAlleLos);
  fenster.document.addEventListener("visibilitychange", () => fenster.document.hidden && lasseAlleLos());
}
