// Woher die Züge die Modelle ihrer Wagen bekommen.
export { wagenbau } from "../wagen/zugwagen";
