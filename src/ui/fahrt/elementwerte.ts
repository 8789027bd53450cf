// Schreibt laufende Werte geradewegs in Elemente.

export function setzeDrehung(element: SVGElement, grad: number): void {
  element.style.transform = `rotate(${grad}deg)`;
}

export function setzeName(element: Element, name: string): void {
  element.setAttribute("aria-label", name);
}
