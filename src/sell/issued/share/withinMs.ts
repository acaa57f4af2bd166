/** A message goes without its link rather than late. */
export const LINK_WAIT_MS = 3000

/** What the work gives, or null when it fails or takes longer. */
export function withinMs<T>(work: Promise<T>, ms: number): Promise<T | null> {
  return new Promise((resolve) => {
    const timer = setTimeout(() => resolve(null), ms)
    const end = (result: T | null) => {
      clearTimeout(timer)
      resolve(result)
    }
    work.then(end, () => end(null))
  })
}
