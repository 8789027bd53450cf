// Die Bremsen des Zugs; hier greifen alle anderen Regeln zu.
export * from "./bremsauskunft";
export * from "./bremskraft";
export * from "./bremsstellung";
export * from "./bremswirkung";
