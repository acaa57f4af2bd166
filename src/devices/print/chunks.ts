const LE_HEADER = 3
const LE_SMALLEST_MTU = 23
const LE_SMALLEST = 20
const LE_LARGEST = 180

/** Views of the job's bytes, not copies. */
export function chunks(bytes: Uint8Array, size: number): Uint8Array[] {
  const step = Math.max(1, Math.floor(size))
  return Array.from({ length: Math.ceil(bytes.length / step) }, (_, i) =>
    bytes.subarray(i * step, (i + 1) * step),
  )
}

export const toBase64 = (bytes: Uint8Array): string =>
  btoa(Array.from(bytes, (byte) => String.fromCharCode(byte)).join(''))

/** How many bytes one write over Bluetooth Low Energy takes. */
export const payloadFor = (mtu?: number | null): number =>
  !mtu || mtu < LE_SMALLEST_MTU ? LE_SMALLEST : Math.min(mtu - LE_HEADER, LE_LARGEST)
