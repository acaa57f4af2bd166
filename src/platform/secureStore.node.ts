const values = new Map<string, string>()

/** Held in memory: tests and tools leave nothing behind. */
export const secureStore = {
  get: async (key: string): Promise<string | null> => values.get(key) ?? null,
  set: async (key: string, value: string): Promise<void> => void values.set(key, value),
  del: async (key: string): Promise<void> => void values.delete(key),
}
