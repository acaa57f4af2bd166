/*
 * Registers the remaining Expo modules through addExpoModule when it is loaded. Secrets and fonts
 * are kept in memory for as long as this module lives, and the rest gives fixed answers or none.
 */
import { addExpoModule, SharedObject } from './expo'
import { outside } from './outside'

// The rest of what Expo knows of a phone, and the project's own module.

const { createHash, randomBytes, randomUUID } = outside.node('node:crypto')

addExpoModule('ExpoCrypto', {
  randomUUID,
  // Fills the caller's own array in place, as digest does with its output.
  getRandomValues: (bytes: Uint8Array) => bytes.set(randomBytes(bytes.length)),
  // The hash is SHA-256 whatever algorithm is named, so the output needs room for 32 bytes, or set
  // throws.
  digest: (_algorithm: string, output: Uint8Array, bytes: Uint8Array) =>
    output.set(createHash('sha256').update(bytes).digest()),
})

const secrets = new Map<string, string>()
addExpoModule('ExpoSecureStore', {
  getValueWithKeyAsync: async (key: string) => secrets.get(key) ?? null,
  setValueWithKeyAsync: async (value: string, key: string) => void secrets.set(key, value),
  deleteValueWithKeyAsync: async (key: string) => void secrets.delete(key),
})

const fonts = new Set<string>()
addExpoModule('ExpoFontLoader', {
  getLoadedFonts: () => Array.from(fonts),
  loadAsync: async (name: string) => void fonts.add(name),
})

addExpoModule('ExpoAsset', { downloadAsync: async (uri: string) => uri })
addExpoModule('ExpoCryptoAES', { EncryptionKey: SharedObject, SealedData: SharedObject })
addExpoModule('ExpoLocalAuthentication', { hasHardwareAsync: async () => false })
addExpoModule('ExponentConstants', {
  manifest: { name: 'till', slug: 'till', version: '1.0.0' },
})

const QUIET = `
  EASClient ExpoCamera ExpoDocumentPicker ExpoFontUtils
  ExpoImageManipulator ExpoKeepAwake ExpoPrint ExpoSharing ExpoSystemUI ExpoUpdates
  ExponentImagePicker TillPrinter TillReader`
// Without methods of their own, these modules still answer any name ending in Async with a promise
// of undefined.
for (const name of QUIET.trim().split(/\s+/)) addExpoModule(name)
