// Depots, Lokstationen und der gemeinsame Baustand der Gesellschaft.
export * from "./depotorte";
export * from "./gesellschaftsbau";
