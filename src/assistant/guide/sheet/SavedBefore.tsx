import type { PreparedAction } from '#/assistant/rules/preparedAction'
import { tr } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { type GuideEntry, useGuideState } from '../GuideTalk'

const MOMENT_MS = 10 * 60_000

/** How it was put, and what the shop's records said of it at the time: no part of what is done. */
const BESIDE = new Set(['said', 'checks', 'balancePaise', 'onHand', 'before'])
const workOf = (prepared: PreparedAction): string =>
  JSON.stringify(prepared, (name, value: unknown) => (BESIDE.has(name) ? undefined : value))

/** On a slow line people ask again: both cards come, and each would book it. */
export function SavedBefore({ entry, prepared }: { entry: GuideEntry; prepared: PreparedAction }) {
  const entries = useGuideState('entries')
  if (entry.saved || entry.declined || entry.replaced) return null
  const work = workOf(prepared)
  const isSaved = entries.some(
    ({ savedAt = 0, reply }) =>
      Date.now() - savedAt < MOMENT_MS && reply?.prepared && workOf(reply.prepared) === work,
  )
  return isSaved ? (
    <Words alert tone="danger">
      {tr('The same was saved a moment ago. Save this only if it happened once more.')}
    </Words>
  ) : null
}
