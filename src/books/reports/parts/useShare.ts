import { useState } from 'react'
import { tr } from '#/i18n/tr'
import { problemText } from '#/ui/page/failures'
import { exportAndShare } from '../files/appFiles'

/** What the server made brings its own name. */
type Made = string | Uint8Array | { fileName: string; csv: string }

interface Share<Kind extends string> {
  /** The file that is being made and shared. */
  sharing: Kind | null
  problem: string
  share: (kind: Kind, name: string, mimeType: string, make: () => Promise<Made>) => Promise<void>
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
        const made = await make()
        const { fileName, csv } =
          typeof made === 'object' && 'csv' in made ? made : { fileName: name, csv: made }
        const result = await exportAndShare(fileName, csv, mimeType)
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
