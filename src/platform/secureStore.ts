import { deleteItemAsync, getItemAsync, setItemAsync } from 'expo-secure-store'

/**
 * The phone's keystore takes letters, digits, ".", "-" and "_" in a key. Every other character, and
 * the "_" that marks it, is written as its code, so that no two keys meet.
 */
const nameOf = (key: string): string =>
  key.replace(/[^A-Za-z0-9.-]/g, (c) => `_${c.charCodeAt(0).toString(16).padStart(4, '0')}`)

/** Small texts that nobody but this application may read. Android sets no limit to their size. */
export const secureStore = {
  get: (key: string): Promise<string | null> => getItemAsync(nameOf(key)),
  set: (key: string, value: string): Promise<void> => setItemAsync(nameOf(key), value),
  del: (key: string): Promise<void> => deleteItemAsync(nameOf(key)),
}
