// Die Taste "h" zieht die Pfeife, solange sie gehalten wird. Geht das Fenster fort, ist sie losgelassen.

type Fenster = Pick<Window, "addEventListener"> & { document: Pick<Document, "addEventListener" | "hidden"> };

export function bindePfeifentaste(fenster: Fenster, ziehe: (an: boolean) => void): void {
  let gehalten = false;
  const halte = (an: boolean) => {
    if (an !== gehalten) ziehe(an);
    gehalten = an;
  };
  const istPfeife = (e: KeyboardEvent) => e.key.toLowerCase() === "h";
  fenster.addEventListener("keydown", (e) => {
    if (istPfeife(e) && !e.repeat && !e.ctrlKey && !e.altKey && !e.metaKey) halte(true);
  });
  fenster.addEventListener("keyup", (e) => istPfeife(e) && halte(false));
  fenster.addEventListener("blur", () => halte(false));
  fenster.addEventListener("pagehide", () => halte(false));
  fenster.document.addEventListener("visibilitychange", () => fenster.document.hidden && halte(false));
}
