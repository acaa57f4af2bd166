import { markSeen, parseRateNotices, type RateNotice } from '#/billing/rateNotices'
import { api } from '#/net/client'
import { keptCopy } from '#/store/keptCopy'

/** The new GST rates that this shop was told of. A card that opens with the home page asks once a minute. */
export const rateNotices = keptCopy<RateNotice[]>({
  key: 'gst_rate_notices_v2',
  ask: () => api.get('/gst/rate-changes'),
  clean: parseRateNotices,
  freshMs: 60_000,
})

export const seeRateNotice = (id: string): Promise<RateNotice[]> =>
  rateNotices.take(async () => {
    const { seenAt } = await api.ask<{ seenAt?: string }>(
      `/gst/rate-changes/${encodeURIComponent(id)}/seen`,
      {},
    )
    const known = (await rateNotices.kept()) ?? []
    return markSeen(known, id, seenAt ?? new Date().toISOString())
  })
