// Schwellen, Schienenstöße und die Tiefe der Drähte sind nur aus der Nähe zu sehen; sie tragen `userData.nurNah`.
import type { Object3D } from "three";

/** Die Gruppe merkt es sich, für alles, was noch an sie kommt. */
export function zeigeNahes(gruppe: Object3D, nah: boolean): void {
  gruppe.userData.zeigtNahes = nah;
  gruppe.traverse((ding) => {
    if (ding.userData.nurNah) ding.visible = nah;
  });
}

export const zeigtNahes = (gruppe: Object3D): boolean => gruppe.userData.zeigtNahes !== false;
