/** Welcomes a new business and shows it around. */
export function FirstRunHost() {
  return null
}
