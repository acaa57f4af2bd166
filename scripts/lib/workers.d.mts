/**
 * Tells TypeScript of the number that `workers.mjs` works out, at least 1.
 */
export const WORKERS: number
