// Malen auf einer Leinwand, aus der eine Textur wird.
export type Pinsel = OffscreenCanvasRenderingContext2D;

export function fuelle(g: Pinsel, farbe: string, x: number, y: number, breite: number, hoehe: number): void {
  g.fillStyle = farbe;
  g.fillRect(x, y, breite, hoehe);
}
