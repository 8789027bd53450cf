import { ladeTestdaten } from "../../src/zug/daten/spieldaten.testhilfe.ts";
import { bahnhofsdateien } from "../bahnhof/dateien.ts";
import { figurendateien } from "./figuren/dateien.ts";
import { ladungsdateien } from "./ladungen/dateien.ts";
import { lokdateien } from "./loks/dateien.ts";
import type { Modelldatei } from "./modelldatei.ts";
import { wagendateien } from "./wagen/dateien.ts";

export async function alleModelle(): Promise<Modelldatei[]> {
  await ladeTestdaten();
  return [...lokdateien(), ...bahnhofsdateien(), ...wagendateien(), ...ladungsdateien(), ...figurendateien()];
}
