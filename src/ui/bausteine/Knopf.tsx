import type { ComponentProps, KeyboardEvent, MouseEvent } from "react";
import { KEINE_TIPPS, zaehleTipp } from "./tippfolge.ts";

interface Angaben extends ComponentProps<"button"> {
  /** "haupt" ist der rote Stempel: höchstens einer je Karte */
  art?: "haupt" | "text";
  breit?: boolean;
  /** Hier geht es um Geld oder Ähnliches: Ein Doppeltipp und eine gehaltene Eingabetaste zählen nur einmal. */
  einmal?: boolean;
}

/** Gilt für alle zusammen: Nach dem ersten Druck liegt oft schon eine andere Taste unter dem Finger. */
let zuletzt = KEINE_TIPPS;
let holtNach = false;

function drueckeEinmal(ereignis: MouseEvent<HTMLButtonElement>, onClick: Angaben["onClick"]): void {
  if (holtNach) {
    onClick?.(ereignis);
    return;
  }
  const taste = ereignis.currentTarget;
  const { folge, zaehlt } = zaehleTipp(zuletzt, taste, performance.now(), ereignis.detail === 0);
  zuletzt = folge;
  if (zaehlt > 0) onClick?.(ereignis);
  // Der zurückgehaltene Tipp gilt der Taste, wie sie nach diesem dasteht: Sie kann gesperrt oder fort sein.
  if (zaehlt > 1) setTimeout(() => holeNach(taste));
}

/** Der Tipp ist schon gezählt; als neuer begänne er die Folge von vorn. */
function holeNach(taste: HTMLButtonElement): void {
  holtNach = true;
  taste.click();
  holtNach = false;
}

function haltNichtWiederholt(ereignis: KeyboardEvent): void {
  if (ereignis.repeat && ereignis.key === "Enter") ereignis.preventDefault();
}

export function Knopf({ art, breit, einmal, onClick, className = "", type = "button", ...rest }: Angaben) {
  const klassen = ["knopf", art && `knopf-${art}`, breit && "knopf-breit", className].filter(Boolean).join(" ");
  return (
    <button
      type={type}
      className={klassen}
      onClick={einmal ? (ereignis) => drueckeEinmal(ereignis, onClick) : onClick}
      onKeyDown={einmal ? haltNichtWiederholt : undefined}
      {...rest}
    />
  );
}
