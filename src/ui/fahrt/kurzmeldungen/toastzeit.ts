/**
 * Milliseconds a toast stays; a long notice takes twice this.
 */
export const TOAST_MS = 6000;
