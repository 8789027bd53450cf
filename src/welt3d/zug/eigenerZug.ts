// Der eigene Zug als Stellvertreter: gleiche Fahrzeuge sind ein Netz, alle Räder noch eines.
import { BufferAttribute, BufferGeometry, Color, Group, InstancedMesh, Matrix4, ShaderMaterial } from "three";
import type { Zugbildung3d } from "../../zug/welt3dNachrichten";
import { GLEISVERSATZ_EIGEN, gleisBei, neueGleislage, SCHIENENOBERKANTE } from "../gleis/linie";
import { schattenGruppe, wirfSchatten } from "../licht/schattenkarte";
import { baueFahrzeugkoerper, type Fahrzeugkoerper, type Radsatz } from "./fahrzeugkoerper";
import { koerperStoff, radStoff } from "./koerper";
import { type Fahrzeug, reiheZugAuf } from "./zugbildung";

/**
 * Sideways distance of a wheel disc from the middle of the vehicle; the two discs of an axle stand
 * 1.56 m apart.
 */
const RAD_QUER_M = 0.78;

/**
 * The square reaches from -1 to 1, so scaling it by `r` gives a wheel of radius `r` in metres. It
 * lies in the x-y plane and turns about z.
 */
const scheibe = new BufferGeometry();
scheibe.setAttribute("position", new BufferAttribute(new Float32Array([-1, -1, 0, 1, -1, 0, 1, 1, 0, -1, 1, 0]), 3));
scheibe.setAttribute("normal", new BufferAttribute(new Float32Array([0, 0, 1, 0, 0, 1, 0, 0, 1, 0, 0, 1]), 3));
scheibe.setIndex([0, 1, 2, 0, 2, 3]);

/**
 * A plain `ShaderMaterial` does not apply the instance matrix by itself. Without the
 * `USE_INSTANCING` branch the shadows of equal vehicles would fall on one spot.
 */
const schattenstoff = new ShaderMaterial({
  vertexShader: `void main(){ vec4 p = vec4(position, 1.);
  #ifdef USE_INSTANCING
    p = instanceMatrix * p;
  #endif
  gl_Position = projectionMatrix * modelViewMatrix * p; }`,
  fragmentShader: "void main(){ gl_FragColor = vec4(1.); }",
});

/**
 * Where one vehicle is drawn: equal vehicles share `koerper` and `netz`, and `nummer` is its index
 * among the instances.
 */
interface Platz {
  fahrzeug: Fahrzeug;
  koerper: Fahrzeugkoerper;
  netz: InstancedMesh;
  nummer: number;
}

/**
 * A wheel keeps its vehicle's place because its matrix is built on the one stored there.
 */
interface Rad extends Radsatz {
  platz: Platz;
}

export interface Zugort {
  x: number;
  y: number;
  z: number;
}

/**
 * `bilde` creates the meshes, `stelle` then places them for a position on the track. `schlot` and
 * `lampe` read the engine matrix that the last `stelle` left behind, so they are only current
 * after it.
 */
export class EigenerZug {
  readonly gruppe = new Group();
  fahrzeuge: Fahrzeug[] = [];
  /** Ausdehnung um die Mitte */
  vornM = 20;
  /**
   * These ends also apply while no vehicles are there, so the extent is never empty.
   */
  hintenM = -20;
  private plaetze: Platz[] = [];
  private raeder: Rad[] = [];
  private radnetz: InstancedMesh | undefined;
  private schatten: InstancedMesh[] = [];
  /**
   * Key of the row now built; it keeps repeated messages about the same train from rebuilding the
   * meshes.
   */
  private gebaut = "";
  private readonly vorn = neueGleislage();
  private readonly hinten = neueGleislage();
  /**
   * Working matrices, overwritten for each vehicle or wheel so that placing the train creates no
   * new ones. Whatever must outlast a pass is copied out.
   */
  private readonly lage = new Matrix4();
  private readonly rad = new Matrix4();
  private readonly drehung = new Matrix4();
  private readonly lokLage = new Matrix4();
  private lok: Platz | undefined;

  constructor(private readonly mitSchatten: boolean) {}

  /** Baut neu, wenn sich die Reihe geändert hat. */
  bilde(bildung: Pick<Zugbildung3d, "lok" | "ladung">): void {
    const name = bildung.lok + "|" + bildung.ladung;
    if (name === this.gebaut) return;
    this.gebaut = name;
    this.leere();
    this.fahrzeuge = reiheZugAuf(bildung);
    const arten = new Map<string, Fahrzeug[]>();
    for (const fahrzeug of this.fahrzeuge) {
      // Body shape depends on these three values alone, so vehicles that agree in them can share
      // one geometry and one draw call.
      const art = [fahrzeug.art, fahrzeug.gut, fahrzeug.laengeM].join("|");
      const gleiche = arten.get(art);
      if (gleiche) gleiche.push(fahrzeug);
      else arten.set(art, [fahrzeug]);
    }
    for (const gleiche of arten.values()) {
      const koerper = baueFahrzeugkoerper(gleiche[0]);
      const netz = new InstancedMesh(koerper.form, koerperStoff, gleiche.length);
      // The bounds used for culling do not follow instance matrices that change later, so vehicles
      // in view could vanish.
      netz.frustumCulled = false;
      this.gruppe.add(netz);
      for (const [nummer, fahrzeug] of gleiche.entries()) {
        const platz = { fahrzeug, koerper, netz, nummer };
        this.plaetze.push(platz);
        for (const rad of koerper.raeder) this.raeder.push({ ...rad, platz });
      }
      if (this.mitSchatten) this.schatten.push(wirfSchatten(netz, schattenstoff) as InstancedMesh);
    }
    this.lok = this.plaetze.find(({ fahrzeug }) => fahrzeug.art === "lok");
    // Two discs per axle. The lower limit of 1 keeps the buffer from having no room at all when
    // the train has no wheels.
    this.radnetz = new InstancedMesh(scheibe, radStoff, Math.max(1, this.raeder.length * 2));
    this.radnetz.frustumCulled = false;
    const farbe = new Color();
    for (const [k, rad] of this.raeder.entries()) {
      // Expects "#rrggbb" and takes the bytes unconverted: "#8f2f27" becomes 143/255, 47/255,
      // 39/255. Passing the string to `Color` would convert it from sRGB with colour management
      // on.
      const wert = Number.parseInt(rad.farbe.slice(1), 16);
      farbe.setRGB((wert >> 16) / 255, ((wert >> 8) & 255) / 255, (wert & 255) / 255);
      // Axle `k` owns the slots `2k` and `2k + 1`; `dreheRaeder` writes its matrices by the same
      // rule.
      this.radnetz.setColorAt(2 * k, farbe);
      this.radnetz.setColorAt(2 * k + 1, farbe);
    }
    this.gruppe.add(this.radnetz);
    const erstes = this.fahrzeuge[0];
    const letztes = this.fahrzeuge[this.fahrzeuge.length - 1];
    // The row runs from front to back, so the first vehicle gives the front end and the last the
    // rear, each half a length beyond its middle.
    this.vornM = erstes ? erstes.mitteM + erstes.laengeM / 2 : 20;
    this.hintenM = letztes ? letztes.mitteM - letztes.laengeM / 2 : -20;
  }

  private leere(): void {
    for (const { koerper, netz } of this.plaetze) {
      // Several places share a mesh. The first visit takes it out of the group, so the rest find
      // no parent and do not dispose of it again.
      if (!netz.parent) continue;
      koerper.form.dispose();
      netz.dispose();
      netz.removeFromParent();
    }
    // The shadow meshes hang in `schattenGruppe`, not in `gruppe`, and would stay behind there if
    // they were not taken out separately.
    for (const netz of this.schatten) schattenGruppe.remove(netz);
    this.radnetz?.dispose();
    this.radnetz?.removeFromParent();
    this.plaetze = [];
    this.raeder = [];
    this.schatten = [];
  }

  /** Setzt jedes Fahrzeug mit zwei Punkten aufs Gleis; `wegM` dreht die Räder. */
  stelle(s: number, wegM: number): void {
    if (this.plaetze.length === 0) return;
    // Alle Lagen zählen ab dem Zug, damit sie auch fern vom Ursprung genau bleiben.
    gleisBei(s, GLEISVERSATZ_EIGEN, this.vorn);
    // The group carries the large whole-metre part, the 32-bit instance matrices the small
    // remainder. Both values have to be taken now, since the loop overwrites `vorn`.
    const ox = Math.round(this.vorn.x);
    const oz = Math.round(this.vorn.z);
    this.gruppe.position.set(ox, 0, oz);
    this.gruppe.updateMatrixWorld(true);
    // The shadows share the matrix object of the group instead of a copy, which is why it is
    // brought up to date just before.
    for (const netz of this.schatten) netz.matrix = this.gruppe.matrixWorld;
    const { vorn, hinten, lage } = this;
    for (const platz of this.plaetze) {
      const { fahrzeug, netz, nummer } = platz;
      // A 10 m vehicle rests on points 3.2 m ahead of and behind its middle. In a curve it
      // therefore stands on the chord between them.
      const stuetze = fahrzeug.laengeM * 0.32;
      gleisBei(s + fahrzeug.mitteM + stuetze, GLEISVERSATZ_EIGEN, vorn);
      gleisBei(s + fahrzeug.mitteM - stuetze, GLEISVERSATZ_EIGEN, hinten);
      const dx = vorn.x - hinten.x;
      const dz = vorn.z - hinten.z;
      const flach = Math.hypot(dx, dz) || 1;
      // A positive turn about y swings the x axis towards -z, hence the minus sign: for dx 0 and
      // dz 1 the angle is -90° and the vehicle faces +z.
      lage.makeRotationY(Math.atan2(-dz, dx));
      this.drehung.makeRotationZ(Math.atan2(vorn.h - hinten.h, flach));
      // The pitch is applied first, in the vehicle's own axes, and the heading after it. The other
      // way round, slopes would tip vehicles sideways on tracks that do not run along x.
      lage.multiply(this.drehung);
      lage.setPosition(
        (vorn.x + hinten.x) / 2 - ox,
        (vorn.h + hinten.h) / 2 + SCHIENENOBERKANTE,
        (vorn.z + hinten.z) / 2 - oz,
      );
      netz.setMatrixAt(nummer, lage);
      // `lage` is reused for the next vehicle, so the engine's matrix has to be copied.
      if (platz === this.lok) this.lokLage.copy(lage);
    }
    for (const platz of this.plaetze) platz.netz.instanceMatrix.needsUpdate = true;
    this.dreheRaeder(wegM);
  }

  /**
   * Reads the vehicle matrices back from their meshes, so it must run after `stelle` has written
   * them.
   */
  private dreheRaeder(wegM: number): void {
    const { radnetz, lage, rad, drehung } = this;
    if (!radnetz) return;
    for (const [k, { x, r, platz }] of this.raeder.entries()) {
      platz.netz.getMatrixAt(platz.nummer, lage);
      // Path divided by radius is the angle: a wheel of 0.5 m turns once in 3.14 m. Rolling
      // towards +x is a negative turn about z. The 0.7 per axle keeps the wheels from all standing
      // at the same angle.
      drehung.makeRotationZ(-wegM / r + k * 0.7);
      for (const seite of [-1, 1]) {
        // The order matters: scale, turn about the hub, move to the axle, then into the vehicle.
        // `setPosition` replaces the translation, so it has to come before the vehicle matrix is
        // applied.
        rad
          .makeScale(r, r, 1)
          .premultiply(drehung)
          .setPosition(x, r, seite * RAD_QUER_M)
          .premultiply(lage);
        radnetz.setMatrixAt(2 * k + (seite > 0 ? 1 : 0), rad);
      }
    }
    radnetz.instanceMatrix.needsUpdate = true;
  }

  /** Punkt der Lok in der Welt, in ihren Maßen; null ohne Lok. */
  private lokPunkt(ziel: Zugort, punkt: readonly [number, number] | undefined): Zugort | null {
    if (!this.lok || !punkt) return null;
    const e = this.lokLage.elements;
    const [x, y] = punkt;
    // The elements are stored by columns, with the translation in 12 to 14. The point has z 0, so
    // the third column drops out. The group offset is added in x and z; its height is 0.
    ziel.x = e[0] * x + e[4] * y + e[12] + this.gruppe.position.x;
    ziel.y = e[1] * x + e[5] * y + e[13];
    ziel.z = e[2] * x + e[6] * y + e[14] + this.gruppe.position.z;
    return ziel;
  }

  /**
   * Also null for an engine whose body has no chimney, such as an electric one. Otherwise `ziel`
   * is filled in place and returned.
   */
  schlot(ziel: Zugort): Zugort | null {
    return this.lokPunkt(ziel, this.lok?.koerper.schlot);
  }

  lampe(ziel: Zugort): Zugort | null {
    return this.lokPunkt(ziel, this.lok?.koerper.lampe);
  }
}
