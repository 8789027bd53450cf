/** Der Denkmalturm auf den Kuppen: Katalog, Abstandsklassen und Weltmodell kennen ihn unter diesem Namen. */
export const DENKMALTURM = "harvelturm";
