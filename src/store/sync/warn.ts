/** The one log of the sync, for whoever looks into why something stays on a phone. */
export const warn = (text: string): void => console.warn(`[sync] ${text}`)

export const messageOf = (error: unknown): string =>
  error instanceof Error ? error.message : String(error)
