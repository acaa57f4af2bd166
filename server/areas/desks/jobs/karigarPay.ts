/*
 * Adds up what each karigar earned on delivered jobs in a span of days, grouped by the job's
 * technician, and serves it as one report with a grand total.
 */
import { indiaDay } from '#/billing/indiaDay'
import type { KarigarPay } from '#/desks/jobs/client'
import { jobs } from '#server/core/jobs/jobs'
import { area } from '#server/frame/area'
import { may } from '#server/frame/rights'
import type { Shop } from '#server/frame/shop'

type Karigar = KarigarPay['karigars'][number]

/** Names match whatever their case and outer blanks; the first writing stands. */
function karigarPay(shop: Shop, from: string, to: string): KarigarPay {
  const karigars = new Map<string, Karigar>()
  for (const job of jobs(shop).list({ where: { status: 'DELIVERED' } })) {
    const { karigarPieces, karigarRatePaise, deliveredAt, technician } = job
    // Only missing values are skipped: a rate of 0 still counts the order and its pieces.
    if (karigarPieces == null || karigarRatePaise == null || !deliveredAt) continue
    const day = indiaDay(deliveredAt)
    if (day < from || day > to) continue
    const name = technician?.trim() ?? ''
    const before = karigars.get(name.toLowerCase())
    // Pay is worked out per order, as rates can differ: 12 pieces at 1500 paise and 3 at 2000 make
    // 24000.
    karigars.set(name.toLowerCase(), {
      karigar: before?.karigar ?? name,
      orders: (before?.orders ?? 0) + 1,
      pieces: (before?.pieces ?? 0) + karigarPieces,
      payPaise: (before?.payPaise ?? 0) + karigarPieces * karigarRatePaise,
    })
  }
  const all = [...karigars.values()].toSorted((a, b) => b.payPaise - a.payPaise)
  return { karigars: all, totalPaise: all.reduce((sum, { payPaise }) => sum + payPaise, 0) }
}

/**
 * Both days count as within the span. A missing end becomes '9999', which sorts after days such as
 * '2026-12-24'.
 */
export const answers = area({
  answers: {
    'GET /job-orders/karigar-pay': may('billing.read', ({ shop, query: { from, to } }) =>
      karigarPay(shop, from || '', to || '9999'),
    ),
  },
})
