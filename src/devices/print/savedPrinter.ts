import { isRecord } from '#/net/isRecord'

/** The printer chosen for this phone. */
export interface SavedPrinter {
  /** A paired device's address, or what Bluetooth Low Energy calls the device. */
  id: string
  name: string
  /** Of the paper, in millimetres. */
  width: 58 | 80
  kind: 'classic' | 'ble'
}

function parsed(text: string): unknown {
  try {
    return JSON.parse(text)
  } catch {
    return null
  }
}

const textIn = (value: unknown): string => (typeof value === 'string' ? value : '')

/** The stored record with every member as it should be, or null when it names no printer. */
export function parseSavedPrinter(text: string | null | undefined): SavedPrinter | null {
  const stored = parsed(text || 'null')
  if (!isRecord(stored)) return null
  const id = textIn(stored['id'])
  if (!id) return null
  return {
    id,
    name: textIn(stored['name']) || id,
    width: stored['width'] === 80 ? 80 : 58,
    kind: stored['kind'] === 'classic' ? 'classic' : 'ble',
  }
}
