/**
 * Types for `fileLayer.cjs`, which is plain JavaScript, for importers in TypeScript.
 */
export const LAYER: string
export function withCodes(code: string, filename: string): string
