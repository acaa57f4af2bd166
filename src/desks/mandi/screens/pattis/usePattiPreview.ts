import { previewMandiPatti } from '#/desks/mandi/client'
import type { MandiPattiBody, PattiPreview } from '#/desks/mandi/types/pattis'
import { type LoadState, useLoad } from '#/ui/page/useLoad'
import { usePaused } from '#/ui/page/usePaused'

/** What the server makes of a patti. Its figures stand only under what they were reckoned from. */
export function usePattiPreview(patti: MandiPattiBody | null): LoadState<PattiPreview> {
  const typed = JSON.stringify(patti)
  const asked = usePaused(typed)
  const question = JSON.parse(asked) as MandiPattiBody | null
  const load = useLoad(question && (() => previewMandiPatti(question)), [asked])
  return typed === asked
    ? load
    : { ...load, data: undefined, error: undefined, loading: patti !== null }
}
