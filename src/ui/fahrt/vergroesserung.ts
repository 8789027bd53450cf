/** Am Telefon vergrößern zwei Finger die Seite; `data-vergroessert` sagt dem Pult, dass sie es gerade ist. */
export function wacheUeberVergroesserung(): () => void {
  const sicht = window.visualViewport;
  const merke = () => document.documentElement.toggleAttribute("data-vergroessert", (sicht?.scale ?? 1) > 1.01);
  merke();
  sicht?.addEventListener("resize", merke);
  return () => sicht?.removeEventListener("resize", merke);
}
