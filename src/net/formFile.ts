/**
 * What `FormData.append` takes after the field's name. The phone's own `Blob` cannot hold bytes that the
 * application has, but whatever gives its bytes when they are sent will do.
 */
export function formFile(bytes: Uint8Array, name: string, type: string): [Blob] {
  const file = { name, type, bytes: async () => bytes }
  // Typed as in a browser, where the twin beside this file is used.
  return [file as unknown as Blob]
}
