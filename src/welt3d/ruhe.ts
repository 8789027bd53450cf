// Arbeit, die warten kann: Sie kommt dran, wenn zwischen zwei Bildern nichts zu tun ist.

const FRIST_MS = 3000;
const OHNE_RUHE_MS = 20;

export const ruhe = (): Promise<unknown> =>
  new Promise((weiter) => {
    if (typeof requestIdleCallback === "undefined") setTimeout(weiter, OHNE_RUHE_MS);
    else requestIdleCallback(weiter, { timeout: FRIST_MS });
  });
