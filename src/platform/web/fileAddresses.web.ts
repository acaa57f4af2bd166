const files = new Map<string, File>()
const addresses = new Map<string, string>()

/** An address for a stored file. An older one of the same path is given up: it would hold its memory. */
export function addressOf(path: string, file: File): string {
  const older = addresses.get(path)
  if (older) {
    const held = files.get(older)
    if (held?.lastModified === file.lastModified && held.size === file.size) return older
    URL.revokeObjectURL(older)
    files.delete(older)
  }
  const address = URL.createObjectURL(file)
  addresses.set(path, address)
  files.set(address, file)
  return address
}

export const fileOf = (address: string): File | undefined => files.get(address)
