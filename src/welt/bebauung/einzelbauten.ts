/** Was einzeln in der Flur steht, und die Bautypen, die dafür in Frage kommen. */
export const EINZELBAUTEN: Readonly<Record<string, readonly string[]>> = {
  heustadel: ["heustadel_alpen", "walliser_stadel", "bayerischer_stadel"],
  feldscheune: [
    "mittelland_heuscheune",
    "hessische_fachwerkscheune",
    "rheinische_backsteinscheune",
    "marschscheune",
    "feldsteinscheune",
    "zehntscheune",
    "bayerischer_stadel",
  ],
  alphuette: ["maiensaess_huette", "alpkaeserei"],
  blockhuette: ["maiensaess_huette", "schieferspalthuette"],
};
