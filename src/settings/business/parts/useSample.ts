/*
 * Shows the copy kept on the phone first and then, if it is not fresh and there is a connection,
 * replaces it with what loadSample brings. Each change of the inputs starts a new run and cuts the
 * earlier one off from the state.
 */
import { useEffect, useState } from 'react'
import { loadSample, peekSample } from '#/net/cache/deviceCache'
import { templateSampleSource } from '#/sell/issued/delivery/client'

const PRINT_FORMAT = 'A4'

export interface Sample {
  uri: string | undefined
  /** There is none, and none can be had now. */
  failed: boolean
}

/** A picture of a document in a layout, with the shop's own details: this phone's copy, or the server's. */
export function useSample(
  template: string,
  documentType: string,
  width: number,
  colour: string | null,
  isWanted: boolean,
  online: boolean,
): Sample {
  const [sample, setSample] = useState<Sample>({ uri: undefined, failed: false })
  useEffect(() => {
    if (!isWanted) return undefined
    // Cleared by the cleanup, so a late answer for an earlier layout or colour cannot replace the
    // present one.
    let isCurrent = true
    const show = (next: Partial<Sample>) => {
      if (isCurrent) setSample((now) => ({ ...now, ...next }))
    }
    const run = async () => {
      show({ failed: false })
      const wanted = { template, documentType, width, printFormat: PRINT_FORMAT, colour }
      const kept = await peekSample(wanted)
      if (kept) show({ uri: kept.uri })
      if (kept?.fresh) return
      if (!online) {
        show({ failed: kept === null })
        return
      }
      try {
        const source = () =>
          templateSampleSource(template, documentType, 'png', width, PRINT_FORMAT, colour)
        const drawn = await loadSample(wanted, source, () => isCurrent)
        if (drawn) show({ uri: drawn.uri })
      } catch {
        // An old copy that is already on show counts as good enough; only a phone without one
        // reports the failure.
        show({ failed: kept === null })
      }
    }
    void run()
    return () => {
      isCurrent = false
    }
  }, [template, documentType, width, colour, isWanted, online])
  return sample
}
