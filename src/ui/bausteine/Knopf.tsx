import type { ComponentProps } from "react";

interface Angaben extends ComponentProps<"button"> {
  /** "haupt" ist der rote Stempel: höchstens einer je Karte */
  art?: "haupt" | "text";
  breit?: boolean;
}

export function Knopf({ art, breit, className = "", type = "button", ...rest }: Angaben) {
  const klassen = ["knopf", art && `knopf-${art}`, breit && "knopf-breit", className].filter(Boolean).join(" ");
  return <button type={type} className={klassen} {...rest} />;
}
