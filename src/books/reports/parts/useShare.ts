import { useState } from 'react'
import { tr } from '../../../i18n/tr'
import { problemText } from '../../../ui/page/failures'
import { exportAndShare } from '../files/appFiles'

interface Share<Kind extends string> {
  /** The file that is being made and shared. */
  sharing: Kind | null
  problem: string
  share: (
    kind: Kind,
    name: string,
    mimeType: string,
    make: () => Promise<string | Uint8Array>,
  ) => Promise<void>
}

/** Makes a file and lets the user send it somewhere, one at a time. */
export function useShare<Kind extends string>(): Share<Kind> {
  const [sharing, setSharing] = useState<Kind | null>(null)
  const [problem, setProblem] = useState('')
  return {
    sharing,
    problem,
    async share(kind, name, mimeType, make) {
      setSharing(kind)
      setProblem('')
      try {
        const result = await exportAndShare(name, await make(), mimeType)
        if (!result.ok) {
          setProblem(
            result.reason === 'unavailable'
              ? tr('This phone cannot share files.')
              : tr('Could not share the file.'),
          )
        }
      } catch (error) {
        setProblem(problemText(error))
      } finally {
        setSharing(null)
      }
    },
  }
}
