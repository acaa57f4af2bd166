/** The code of a request's type as people read it: "data-access" is "Data access". */
export function typeLabel(type: string): string {
  const words = type.replace(/[-_]/g, ' ')
  return words.charAt(0).toUpperCase() + words.slice(1)
}
