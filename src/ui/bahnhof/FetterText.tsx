/** Setzt fett, was zwischen doppelten Sternen steht. */
export function FetterText({ text }: { text: string }) {
  // biome-ignore lint/suspicious/noArrayIndexKey: die Teile wechseln nie den Platz
  return text.split("**").map((teil, nr) => (nr % 2 === 1 ? <b key={nr}>{teil}</b> : teil));
}
