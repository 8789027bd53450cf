import { type ReactNode, useId, useLayoutEffect, useRef } from "react";

interface Angaben {
  titel: string;
  /** kleine Zeile über dem Titel */
  vorzeile?: string;
  /** Escape oder ein Druck daneben */
  beiZu: () => void;
  /** Escape schließt, ein Druck daneben nicht: was hier steht, soll niemand aus Versehen wegwischen. */
  bleibt?: boolean;
  children: ReactNode;
}

/** Ein Blatt über dem ganzen Spiel. Der Fokus bleibt darin und kehrt danach zurück. */
export function Dialog({ titel, vorzeile, beiZu, bleibt, children }: Angaben) {
  const fenster = useRef<HTMLDialogElement>(null);
  const name = useId();
  useLayoutEffect(() => {
    const blatt = fenster.current;
    blatt?.showModal();
    // Nur wer schließt, gibt den Fokus zurück; Entfernen allein tut es nicht.
    return () => blatt?.close();
  }, []);
  return (
    // biome-ignore lint/a11y/useKeyWithClickEvents: Escape meldet der Dialog selbst
    <dialog
      ref={fenster}
      className="dialog"
      aria-labelledby={name}
      onCancel={(ereignis) => {
        ereignis.preventDefault();
        beiZu();
      }}
      // Ein zweites Escape schließt der Browser selbst; steht das Blatt dann noch da, soll es auch zu sehen sein.
      onClose={() => fenster.current?.showModal()}
      onClick={({ target, currentTarget }) => !bleibt && target === currentTarget && beiZu()}
    >
      <div className="dialog-blatt">
        {vorzeile && <p className="leise">{vorzeile}</p>}
        <h2 id={name}>{titel}</h2>
        {children}
      </div>
    </dialog>
  );
}
