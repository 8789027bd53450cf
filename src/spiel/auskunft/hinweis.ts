/** Meldung über dem Bild; `nr` wächst, damit auch derselbe Text als neu gilt. */
export interface Hinweis {
  nr: number;
  kopf: string;
  detail: string;
  art?: string;
  zuginfo?: boolean;
  lang?: boolean;
}
