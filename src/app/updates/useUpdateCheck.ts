import { useEffect, useState } from 'react'
import { checkForUpdate, type LatestRelease } from './releases'

/** Lets the screen load its own things first. */
const CHECK_AFTER_MS = 4000

/** The server's newer release, once it is known that there is one. */
export function useUpdateCheck(): LatestRelease | null {
  const [check, setCheck] = useState<LatestRelease | null>(null)

  useEffect(() => {
    let shown = true
    async function look() {
      try {
        const answer = await checkForUpdate()
        if (shown && answer.updateAvailable) setCheck(answer)
      } catch {
        // Asked again when the screen is opened the next time.
      }
    }
    const timer = setTimeout(() => void look(), CHECK_AFTER_MS)
    return () => {
      shown = false
      clearTimeout(timer)
    }
  }, [])

  return check
}
