// Zahlen, die sich beim Fahren ändern, sollen stehen. Die Null der Schrift ist schmaler als ihre anderen Ziffern, auch
// wenn alle gleich breit sein sollen: Sie bekommt ihre Luft für sich.

const NULL = "ziffer-null";

/** Jedes Zeichen hat seine Zelle; neu geschrieben wird nur, was sich ändert. */
export function setzeZiffern(feld: Element, text: string): void {
  while (feld.childElementCount > text.length) feld.lastElementChild?.remove();
  while (feld.childElementCount < text.length) feld.append(document.createElement("span"));
  for (let i = 0; i < text.length; i++) {
    const zelle = feld.children[i];
    if (zelle.textContent === text[i]) continue;
    zelle.textContent = text[i];
    zelle.classList.toggle(NULL, text[i] === "0");
  }
}
