import { ladeTestdaten } from "../../src/zug/daten/spieldaten.testhilfe";
import { bahnhofsdateien } from "../bahnhof/dateien";
import { figurendateien } from "./figuren/dateien";
import { ladungsdateien } from "./ladungen/dateien";
import { lokdateien } from "./loks/dateien";
import type { Modelldatei } from "./modelldatei";
import { wagendateien } from "./wagen/dateien";

export async function alleModelle(): Promise<Modelldatei[]> {
  await ladeTestdaten();
  return [...lokdateien(), ...bahnhofsdateien(), ...wagendateien(), ...ladungsdateien(), ...figurendateien()];
}
