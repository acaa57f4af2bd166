/*
 * Follows a tender from preparation to its outcome. Details and status are changed by separate
 * functions: editing leaves the status alone, and a move has to be in the table of allowed steps.
 * Each function that answers with a tender passes it through the same step, which adds how near
 * the last date is as of today in India.
 */
import { z } from 'zod'
import { indiaDay } from '#/billing/indiaDay'
import type { Tender, TenderMove, TenderStatus } from '#/desks/projects/types/works'
import { runOutOf } from '#/desks/projects/works/rules/runOut'
import { day, paise, text } from '#server/frame/input'
import type { Records, Saved } from '#server/frame/records'
import { refuse } from '#server/frame/refusal'
import type { Shop } from '#server/frame/shop'
import { words } from '#server/frame/typedInput'

/** Work that a department wants done, and that the shop would like to do. */
export interface TenderRecord {
  tenderNo: string
  authority: string
  workName: string
  estimatedValuePaise: number | null
  lastDateOn: string | null
  status: TenderStatus
  /** Why it was lost or given up. */
  note: string | null
}

export const tenders = (shop: Shop): Records<TenderRecord> =>
  shop.records<TenderRecord>('tender', 'Tender')

export const tenderInput = z.object({
  tenderNo: text(60),
  authority: text(120),
  workName: text(200),
  estimatedValuePaise: paise.min(1).nullable().default(null),
  lastDateOn: day.nullable().default(null),
})

export function sentTender(shop: Shop, tender: Saved<TenderRecord>): Tender {
  const { state, daysLeft } = runOutOf(tender.lastDateOn, indiaDay(shop.db.now()))
  return { ...tender, lastDateState: state, lastDateDaysLeft: daysLeft }
}

export const addTender = (shop: Shop, sent: z.output<typeof tenderInput>): Tender =>
  sentTender(shop, tenders(shop).add({ ...sent, status: 'PREPARING', note: null }))

/**
 * The estimate and the last date become null when they are left out, so an edit has to send them
 * again to keep them. Status and note are not part of this input and stay.
 */
export const changeTender = (shop: Shop, id: string, sent: z.output<typeof tenderInput>): Tender =>
  sentTender(shop, tenders(shop).change(id, sent))

/**
 * PREPARING is no choice here, so a tender cannot be sent back to the start.
 */
export const tenderMove = z.object({
  status: z.enum(['SUBMITTED', 'WON', 'LOST', 'CANCELLED']),
  note: words(300).optional(),
})

/**
 * The steps that each status allows. A tender has to be submitted before it can be won or lost,
 * and an empty list means that the status is final.
 */
const NEXT: Readonly<Record<TenderStatus, readonly TenderMove['status'][]>> = {
  PREPARING: ['SUBMITTED', 'CANCELLED'],
  SUBMITTED: ['WON', 'LOST', 'CANCELLED'],
  WON: [],
  LOST: [],
  CANCELLED: [],
}

export function moveTender(
  shop: Shop,
  id: string,
  { status, note = null }: z.output<typeof tenderMove>,
): Tender {
  const tender = tenders(shop).get(id)
  // Repeating a step is refused too: SUBMITTED is not among the steps that follow SUBMITTED.
  if (!NEXT[tender.status].includes(status)) {
    refuse(409, 'TENDER_STEP', 'This tender is further on already. Look at it as it is now.')
  }
  // A move without a note clears the one from the move before.
  return sentTender(shop, tenders(shop).change(id, { status, note }))
}
