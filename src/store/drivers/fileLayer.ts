/** SQLite's codes for a file that fails (https://www.sqlite.org/rescode.html). */
const OK = 0
const FULL = 13
const SHORT_READ = 522
const BROKEN = {
  jRead: 266,
  jWrite: 778,
  jSync: 1034,
  jTruncate: 1546,
  jFileSize: 1802,
  jDelete: 2570,
  jAccess: 3338,
  jClose: 4106,
} as const

type Answer<Given extends unknown[]> = (this: FileLayer, ...given: Given) => number

/** What SQLite asks of a browser's files, as `expo-sqlite` answers it. */
export interface FileLayer {
  jRead: Answer<[file: number, into: Uint8Array, at: number]>
  jWrite: Answer<[file: number, from: Uint8Array, at: number]>
  jSync: Answer<[file: number, flags: number]>
  jTruncate: Answer<[file: number, size: number]>
  jFileSize: Answer<[file: number, size: DataView]>
  jDelete: Answer<[name: string, isSynced: number]>
  jAccess: Answer<[name: string, flags: number, found: DataView]>
  jClose: Answer<[file: number]>
  jDeviceCharacteristics: Answer<[file: number]>
}

const POWERSAFE_OVERWRITE = 0x1000
const READS = 3

/**
 * The package lets the browser's errors through, right across SQLite, which then stands still in the middle of its
 * work: it goes on as if that was done, and what is saved later is not there after a restart. Told in its own codes,
 * SQLite takes back what was under way.
 */
export function answerInCodes(layer: FileLayer): void {
  const { jRead, jWrite, jFileSize, jDeviceCharacteristics } = layer
  const size = new DataView(new ArrayBuffer(8))
  let hasEndedBlock = false

  for (const deed of ['jSync', 'jTruncate', 'jFileSize', 'jDelete', 'jAccess', 'jClose'] as const) {
    const work = layer[deed] as Answer<unknown[]>
    layer[deed] = function (...given: unknown[]) {
      try {
        return work.apply(this, given)
      } catch {
        return BROKEN[deed]
      }
    }
  }

  layer.jRead = function (file, into, at) {
    let there = into.byteLength
    for (let read = 0; read < READS; read++) {
      try {
        if (jRead.call(this, file, into.subarray(0, there), at) === OK) {
          return there === into.byteLength ? OK : SHORT_READ
        }
        jFileSize.call(this, file, size)
        there = Math.min(there, Number(size.getBigInt64(0, true)) - at)
        // Only what lies behind the end of the file is rightly missing.
        if (there <= 0) return SHORT_READ
      } catch {
        // Mostly the next one succeeds.
      }
    }
    // SQLite now ends the block that is under way, whoever was reading, and would save the rest of it by itself.
    hasEndedBlock = true
    return BROKEN.jRead
  }

  layer.jWrite = function (file, from, at) {
    if (hasEndedBlock) {
      hasEndedBlock = false
      return BROKEN.jWrite
    }
    try {
      // Where there is no room, Chromium throws nothing, and says that it wrote another number of bytes.
      return jWrite.call(this, file, from, at) === OK ? OK : FULL
    } catch (error) {
      return error instanceof Error && error.name === 'QuotaExceededError' ? FULL : BROKEN.jWrite
    }
  }

  // As on a phone. Without it SQLite writes on after the last flush: the block is saved then, and would be refused.
  layer.jDeviceCharacteristics = function (file) {
    return jDeviceCharacteristics.call(this, file) | POWERSAFE_OVERWRITE
  }
}
