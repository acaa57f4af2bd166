/**
 * Keeps one line in `localStorage`, whose calls finish before they return.
 */
const KEY = 'quick-note'

export const quickNote = {
  read: async (): Promise<string | null> => localStorage.getItem(KEY),
  write: (line: string): void => localStorage.setItem(KEY, line),
  clear: (): void => localStorage.removeItem(KEY),
}
