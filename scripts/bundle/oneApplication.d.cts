/**
 * Types the CommonJS module so that TypeScript tests can import it.
 */
export function forOneApplication(code: string, filename: string, mode: string): string
