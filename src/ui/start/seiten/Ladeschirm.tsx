/** Dasselbe Bild wie in der Seite selbst, bis das Spiel bereit ist. */
export function Ladeschirm() {
  return (
    <div className="ladeschirm">
      <p className="ortsschild">Ferrovane</p>
      <div className="ladegleis">
        <i />
      </div>
      <p>Ferrovane wird geladen …</p>
    </div>
  );
}
