/**
 * Holds colours shared by the factory drawings: single hex strings, plus two arrays that each
 * offer three tones to choose from.
 */
export const FABRIK_SPROSSE = "#39352f";
export const FABRIK_TOR = "#3b322b";
export const FABRIK_EISEN = "#46504c";

export const SCHLOTZIEGEL = "#9a5443";
export const TORHOLZ = "#5b4431";
export const ALTHOLZ = "#5a4632";
export const SOCKELGRAU = "#a8a08c";
export const RUSSSCHWARZ = "#2e2a26";
export const GUSSSCHWARZ = "#2a2826";
export const DACHPAPPE = "#4f5356";
export const GLUT = "#e2a14a";
export const ZIEGELDAECHER = ["#8b4a35", "#7c4533", "#94553b"];
export const BRETTERTOENE = ["#7d6650", "#6f5a46", "#86705a"];
