import { useEffect, useRef, useState } from 'react'
import { tr, trf } from '#/i18n/tr'
import { wait } from '#/platform/wait'
import { bulkPdfSource, bulkPdfStatus, startBulkPdf } from '../delivery/client'
import { downloadAndShare } from '../files/shareFiles'

const MOST_QUESTIONS = 240
const PAUSE_MS = 1500

/** What is under way; a selection or a screen that has gone wants no file any more. */
interface Job {
  isWanted: boolean
}

/** The name of the finished job's file, or null when it takes too long. */
async function fileWhenReady(
  job: Job,
  jobId: string,
  onProgress: (text: string) => void,
): Promise<string | null> {
  for (let turn = 0; turn < MOST_QUESTIONS && job.isWanted; turn++) {
    const { status, done, total, fileName, error } = await bulkPdfStatus(jobId)
    if (status === 'FAILED') throw new Error(error || tr('The file could not be made.'))
    if (status === 'READY') return fileName || 'invoices.pdf'
    onProgress(trf('Making one PDF… {0} of {1}', done, total))
    await wait(PAUSE_MS)
  }
  return null
}

/** Makes one PDF of many bills on the server and shares it. One at a time. */
export function useMergedPdf(onShared: () => void) {
  const [message, setMessage] = useState<string | null>(null)
  const [isMaking, setMaking] = useState(false)
  const current = useRef<Job | null>(null)

  const end = () => {
    if (current.current) current.current.isWanted = false
    current.current = null
  }
  useEffect(() => end, [])

  async function shareMerged(serverIds: readonly string[]): Promise<void> {
    if (current.current) return
    const job: Job = { isWanted: true }
    current.current = job
    const tell = (text: string | null) => {
      if (job.isWanted) setMessage(text)
    }
    setMaking(true)
    tell(tr('Making one PDF…'))
    try {
      const { jobId } = await startBulkPdf('INVOICE', serverIds, 'A4')
      const name = await fileWhenReady(job, jobId, tell)
      if (!job.isWanted) return
      if (name === null) {
        tell(tr('Still working — try again in a minute.'))
        return
      }
      const { url, headers } = await bulkPdfSource(jobId)
      const { ok } = await downloadAndShare(url, headers, name, 'application/pdf')
      tell(ok ? null : tr('Could not prepare the file.'))
      if (ok && job.isWanted) onShared()
    } catch (error) {
      const why = error instanceof Error && error.message
      tell(why || tr('That did not work. Check your connection and try again.'))
    } finally {
      if (job.isWanted) {
        end()
        setMaking(false)
      }
    }
  }

  return {
    message,
    setMessage,
    isMaking,
    shareMerged,
    /** The selection has ended. */
    stop: () => {
      end()
      setMaking(false)
      setMessage(null)
    },
  }
}
