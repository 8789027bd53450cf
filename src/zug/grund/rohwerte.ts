// Was von außen kommt, aus einem Spielstand oder von einer anderen Seite, kann alles sein.

export type Rohsatz = Readonly<Record<string, unknown>>;

export function istSatz(x: unknown): x is Rohsatz {
  return typeof x === "object" && x !== null && !Array.isArray(x);
}

export function istText(x: unknown): x is string {
  return typeof x === "string";
}
