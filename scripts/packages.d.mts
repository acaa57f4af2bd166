/**
 * Tells TypeScript the types of `ROOT` and `withLock` in `packages.mjs`.
 */
export const ROOT: string
export function withLock<T>(
  name: string,
  work: () => Promise<T>,
  onWait?: (owner: number) => void,
): Promise<T>
