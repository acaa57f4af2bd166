/**
 * Builds a ZIP archive in memory without compressing anything. For each entry zipStore writes a
 * header, the name and the data, and gathers a matching directory record that points back to the
 * header by its offset. The directory and an end record follow after the last file, so the offsets
 * have to be counted while the files are laid down.
 */
export interface ZipEntry {
  name: string
  data: Uint8Array
}

/**
 * The remainder for each possible byte, worked out once so that crc32 takes one lookup per byte.
 */
const CRC_TABLE = Uint32Array.from({ length: 256 }, (_, n) => {
  let value = n
  for (let bit = 0; bit < 8; bit++) value = value & 1 ? 0xedb88320 ^ (value >>> 1) : value >>> 1
  return value
})

export function crc32(bytes: Uint8Array): number {
  let value = 0xffffffff
  for (const byte of bytes) value = (CRC_TABLE[(value ^ byte) & 0xff] ?? 0) ^ (value >>> 8)
  // The shift by zero turns the signed result of the XOR into an unsigned number.
  return (value ^ 0xffffffff) >>> 0
}

const VERSION = 20
const UTF8_NAME = 0x0800

/** Numbers of two or four bytes, the lowest byte first. */
function record(fields: readonly (readonly [size: 2 | 4, value: number])[]): Uint8Array {
  const view = new DataView(new ArrayBuffer(fields.reduce((sum, [size]) => sum + size, 0)))
  let at = 0
  for (const [size, value] of fields) {
    // The true asks for little-endian, which ZIP requires.
    if (size === 2) view.setUint16(at, value, true)
    else view.setUint32(at, value, true)
    at += size
  }
  return new Uint8Array(view.buffer)
}

/** A name that unpacks in the folder where it is opened, whatever was in it. */
const plainName = (name: string): string =>
  (name.split(/[/\\]/).at(-1) ?? '').replace(/[^A-Za-z0-9._ -]/g, '_') || 'file'

/**
 * One byte per letter is enough only because plainName leaves nothing but ASCII.
 */
const asciiBytes = (text: string): Uint8Array =>
  Uint8Array.from(text, (letter) => letter.charCodeAt(0))

function joined(parts: readonly Uint8Array[]): Uint8Array {
  const all = new Uint8Array(parts.reduce((sum, { length }) => sum + length, 0))
  let at = 0
  for (const part of parts) {
    all.set(part, at)
    at += part.length
  }
  return all
}

/** An archive whose files are stored as they are. */
export function zipStore(entries: readonly ZipEntry[], moment = new Date()): Uint8Array {
  // Hours, minutes and half seconds packed into 16 bits: 10:30:09 gives 20480 + 960 + 4 = 21444.
  const time =
    moment.getHours() * 2048 + moment.getMinutes() * 32 + Math.floor(moment.getSeconds() / 2)
  // Years count from 1980, and an earlier one is held at zero.
  const date =
    Math.max(0, moment.getFullYear() - 1980) * 512 + (moment.getMonth() + 1) * 32 + moment.getDate()
  const files: Uint8Array[] = []
  const directory: Uint8Array[] = []
  let offset = 0
  for (const { name, data } of entries) {
    const nameBytes = asciiBytes(plainName(name))
    // Shared by both records, so they cannot disagree. The length stands twice because stored data
    // has the same size packed and unpacked.
    const facts = [
      [2, VERSION],
      [2, UTF8_NAME],
      [2, 0],
      [2, time],
      [2, date],
      [4, crc32(data)],
      [4, data.length],
      [4, data.length],
      [2, nameBytes.length],
      [2, 0],
    ] as const
    const head = record([[4, 0x04034b50], ...facts])
    files.push(head, nameBytes, data)
    const place = [
      [2, 0],
      [2, 0],
      [2, 0],
      [4, 0],
      [4, offset],
    ] as const
    directory.push(record([[4, 0x02014b50], [2, VERSION], ...facts, ...place]), nameBytes)
    // Moves past this file only after its directory record has taken the offset.
    offset += head.length + nameBytes.length + data.length
  }
  const size = directory.reduce((sum, { length }) => sum + length, 0)
  const end = record([
    [4, 0x06054b50],
    [2, 0],
    [2, 0],
    [2, entries.length],
    [2, entries.length],
    [4, size],
    [4, offset],
    [2, 0],
  ])
  return joined([...files, ...directory, end])
}
