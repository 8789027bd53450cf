import { ladeTestdaten } from "../../src/zug/daten/spieldaten.testhilfe";
import { bahnhofsdateien } from "../bahnhof/dateien";
import { lokdateien } from "./loks/dateien";
import type { Modelldatei } from "./modelldatei";

export async function alleModelle(): Promise<Modelldatei[]> {
  await ladeTestdaten();
  return [...lokdateien(), ...bahnhofsdateien()];
}
