let kept: string | null = null

/** Held in memory: tests and tools leave nothing behind. */
export const quickNote = {
  read: async (): Promise<string | null> => kept,
  write: (line: string): void => void (kept = line),
  clear: (): void => void (kept = null),
}
