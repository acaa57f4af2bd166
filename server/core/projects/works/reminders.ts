/*
 * Gathers from tenders, deposits and projects what is due soon or has run out, and turns it into
 * one list of reminders. Nothing is stored: each call reckons the days left from today in India.
 * Each source has its own function that picks and shapes its rows, and the last one joins and
 * sorts them. The liability periods can also be asked for alone, in a shape of their own.
 */
import { indiaDay } from '#/billing/indiaDay'
import type { DefectLiabilityList, GovReminders } from '#/desks/projects/types/works'
import { runOutOf } from '#/desks/projects/works/rules/runOut'
import type { Shop } from '#server/frame/shop'
import { liabilityEnd, projects } from '../projects'
import { seenSecurities } from './securities'
import { tenders } from './tenders'

type Reminder = GovReminders['items'][number]

const CALLED_OFF = ['LOST', 'CANCELLED']

/** The periods that end within so many days, and those that have ended as lately. */
export function liabilities(shop: Shop, days: number): DefectLiabilityList {
  const today = indiaDay(shop.db.now())
  const items = projects(shop)
    .list()
    .flatMap((project) => {
      const endsOn = liabilityEnd(project)
      // The window reaches both ways. With 30 days, a period that ended 30 days ago and one that
      // ends in 30 are both kept, and one at 31 either way is not.
      const { state, daysLeft } = runOutOf(endsOn, today, days)
      const { id: projectId, code, name, completedOn } = project
      return endsOn && completedOn && daysLeft !== null && Math.abs(daysLeft) <= days
        ? { projectId, code, name, completedOn, endsOn, state, daysLeft }
        : []
    })
  return { items: items.toSorted((a, b) => a.endsOn.localeCompare(b.endsOn)) }
}

/** Guarantees that run out with the client, and earnest money of a tender that came to nothing. */
function deposits(shop: Shop, today: string, days: number): Reminder[] {
  // Looked up by id below, so the tenders are read once and not again for each deposit.
  const called = new Map(
    tenders(shop)
      .list()
      .map((tender) => [tender.id, tender]),
  )
  return seenSecurities(shop).flatMap((security): Reminder[] => {
    const { id, kind, amountPaise, validTill, projectId, tenderId, status, bank } = security
    // A deposit that was released or forfeited needs no reminder, whatever its last day.
    if (status !== 'HELD') return []
    const tender = called.get(tenderId ?? '')
    // Only earnest money is asked back when a tender is lost or cancelled. Another kind of deposit
    // on the same tender is judged by its last day alone.
    const isOver = tender !== undefined && kind === 'EMD' && CALLED_OFF.includes(tender.status)
    const { state, daysLeft } = runOutOf(validTill, today, days)
    const endsSoon = state === 'EXPIRED' || state === 'DUE_SOON'
    if (!isOver && !endsSoon) return []
    const title = tender
      ? `${tender.tenderNo} · ${tender.authority}`
      : (projects(shop).find(projectId ?? '')?.name ?? '')
    const told = { refId: id, title, detail: bank, amountPaise, dueOn: validTill }
    // Asking back goes before running out. Earnest money of a lost tender that also expires
    // tomorrow gives one row, EMD_REFUND, with no days left, though it still carries its last day.
    return isOver
      ? [{ ...told, kind: 'EMD_REFUND', state: 'ASK_BACK', daysLeft: null }]
      : [{ ...told, kind: `SECURITY_${kind}`, state, daysLeft }]
  })
}

function lastDates(shop: Shop, today: string, days: number): Reminder[] {
  // Once a tender is submitted or cancelled its last date no longer matters, so only those in
  // preparation are read.
  return tenders(shop)
    .list({ where: { status: 'PREPARING' } })
    .flatMap(({ id, tenderNo, authority, workName, estimatedValuePaise, lastDateOn }) => {
      const { state, daysLeft } = runOutOf(lastDateOn, today, days)
      if (state !== 'EXPIRED' && state !== 'DUE_SOON') return []
      return {
        kind: 'TENDER_LAST_DATE',
        refId: id,
        title: `${tenderNo} · ${authority}`,
        detail: workName,
        amountPaise: estimatedValuePaise,
        dueOn: lastDateOn,
        state,
        daysLeft,
      }
    })
}

/** What needs a look within so many days, the most urgent first. What was paid is for whoever sees payments. */
export function reminders(shop: Shop, days: number): GovReminders {
  const today = indiaDay(shop.db.now())
  const items = [
    ...(shop.can('payments.read') ? deposits(shop, today, days) : []),
    ...lastDates(shop, today, days),
    ...liabilities(shop, days).items.map(
      ({ projectId, code, name, endsOn, state, daysLeft }): Reminder => ({
        kind: 'DEFECT_LIABILITY',
        refId: projectId,
        title: name,
        detail: code,
        amountPaise: null,
        dueOn: endsOn,
        state,
        daysLeft,
      }),
    ),
  ]
  // Days sort as text, the earliest first. A row with no day counts as an empty text and comes
  // before all dates, as earnest money to ask back can when no last day was typed.
  return { items: items.toSorted((a, b) => (a.dueOn ?? '').localeCompare(b.dueOn ?? '')) }
}
