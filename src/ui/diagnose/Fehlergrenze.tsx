/*
 * Catches errors thrown while its children render and shows the crash page in their place. The
 * case is set twice: first without a component stack, so the page can appear, then again with it.
 */
import { Component, type ErrorInfo, type ReactNode } from "react";
import { Absturzseite } from "./Absturzseite.tsx";
import type { Absturz } from "./fehlerbericht.ts";
import { merkeLogEintrag } from "./fehlerlog.ts";

interface Zustand {
  fall: Absturz | null;
}

/** Fängt, was beim Zeichnen schiefgeht: lieber eine Seite mit Ausweg als ein leeres Fenster. */
export class Fehlergrenze extends Component<{ children: ReactNode }, Zustand> {
  override state: Zustand = { fall: null };

  static getDerivedStateFromError(fehler: unknown): Zustand {
    return { fall: { art: "absturz", fehler, komponenten: null, neuVersuch: null } };
  }

  override componentDidCatch(fehler: unknown, { componentStack }: ErrorInfo) {
    merkeLogEintrag("ausnahme", [fehler, componentStack ?? ""]);
    // React passes the component stack only to this method, so the case is replaced here with a
    // fuller one for the report.
    this.setState({ fall: { art: "absturz", fehler, komponenten: componentStack ?? null, neuVersuch: null } });
  }

  override render() {
    const { fall } = this.state;
    return fall ? <Absturzseite fall={fall} /> : this.props.children;
  }
}
