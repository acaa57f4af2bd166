/**
 * Gives `FormData.append` a `Blob` of the copied bytes, then the name.
 */
export const formFile = (bytes: Uint8Array, name: string, type: string): [Blob, string] => [
  new Blob([new Uint8Array(bytes)], { type }),
  name,
]
