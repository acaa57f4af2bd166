/*
 * Takes a farmer's lots from a trial reckoning to a stored patti, and from there to its payment or
 * cancelling. Preview and making share one reckoning, so both come to the same figures from the
 * same data; the preview reports the problems, the making refuses on them. What was paid is not
 * kept on the patti but summed from the payments, and the due amounts, the payment check and the
 * cancel check all rest on that sum. Lots are tied to the patti's id when it is made and released
 * when it is cancelled, so the two must change together.
 */
import { randomUUID } from 'node:crypto'
import { z } from 'zod'
import { indiaDay } from '#/billing/indiaDay'
import { isoDay } from '#/billing/isoDay'
import { formatPaise } from '#/billing/units'
import { milliText, qtlFromKg } from '#/desks/mandi/rules/quantities'
import type { MandiPatti, PattiPreview, PattiRow } from '#/desks/mandi/types/pattis'
import { DEDUCTION_MAX_BPS, DEDUCTION_QUICK } from '#/desks/mandi/rules/deductions'
import { paise, text } from '../../frame/input'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { checkYearOpen, yearClosedWords } from '../books/closedYears'
import { contacts } from '../parties/parties'
import { giveNumber } from '../documents/numbers'
import { openCredits } from './credits'
import { type FarmerExpense, paidTo, standingOf } from './farmerMoney'
import { namesFor } from './names'
import { figuresOf } from './pattiFigures'
import { paidByPatti, type Patti, pattis } from './pattiRecords'
import { mandiSettingsOn } from './settings'
import {
  lastSaleDay,
  lotsOfPatti,
  lotsToSettle,
  releaseLots,
  settledLots,
  settleLots,
} from './settling'

const head = text(40)
const key = z.enum(DEDUCTION_QUICK.map((quick) => quick.key))
/**
 * Either a rate on the gross or a fixed amount, each at least 1. The rate is tried first and an
 * object drops keys it does not know, so a deduction sent with both valid is taken as a rate. The
 * reckoning tells them apart by the presence of bps.
 */
const deduction = z.union([
  z.object({ head, key: key.optional(), bps: z.int().min(1).max(DEDUCTION_MAX_BPS) }),
  z.object({ head, key: key.optional(), paise: paise.min(1) }),
]) satisfies z.ZodType<unknown>

/**
 * Without unsoldPart, makePatti settles the lots with CARRY. The dates are checked later, in
 * dayProblem, so that a preview can answer with words instead of failing on the input.
 */
export const pattiInput = z.object({
  contactId: z.string(),
  lotIds: z.array(z.string()).min(1).max(500),
  /** Empty once its day was cleared: the preview says what is missing. */
  pattiDate: z.string(),
  advanceRecoveredPaise: paise,
  deductions: z.array(deduction).max(50).optional(),
  unsoldPart: z.literal('RETURN').optional(),
})

type PattiInput = z.output<typeof pattiInput>

/** Why a patti cannot be of that day; null when it can. */
function dayProblem(shop: Shop, pattiDate: string, lastSold: string): string | null {
  // This has to come first: the comparisons below are of plain text, which gives the order of days
  // only when they are written as year, month, day.
  if (!isoDay(pattiDate)) return 'Choose the day of the patti.'
  if (pattiDate > indiaDay(shop.madeAt())) return 'The day of the patti is still to come.'
  if (lastSold > pattiDate) {
    return 'Some of it was sold after the day of the patti. Choose a later day.'
  }
  return yearClosedWords(shop, pattiDate)
}

/**
 * Works out figures and problems without writing anything. Problems are collected rather than
 * thrown, in the order in which makePatti will pick the first of them.
 */
function reckon(shop: Shop, sent: PattiInput) {
  const { contactId, lotIds, pattiDate, deductions = [], advanceRecoveredPaise } = sent
  contacts(shop).get(contactId)
  // A set, so that a lot sent twice counts once. Lots that are not waiting for this farmer's patti
  // drop out below, and the smaller count then tells that some are gone: 3 wanted and 2 found is a
  // problem.
  const wanted = new Set(lotIds)
  const lots = lotsToSettle(shop, contactId).filter(({ lot }) => wanted.has(lot.id))
  const lastSold = lastSaleDay(shop, lots)
  // The terms are those of the last day of sale, or of the patti's day where there is no sale.
  // Credits are cut to what the charges leave, so only charges and typed deductions can push the
  // amount before the advance below zero.
  const figures = figuresOf(
    settledLots(shop, lots),
    mandiSettingsOn(shop, lastSold || pattiDate),
    deductions,
    openCredits(shop, contactId),
    advanceRecoveredPaise,
  )
  const { earlier, advances, owesPaise } = standingOf(shop, contactId)
  const toRecoverPaise = owesPaise + advances.leftPaise
  const availablePaise = figures.netPaise + advanceRecoveredPaise
  const problems = [
    lots.length < wanted.size &&
      'Some of these lots are no longer waiting for a patti. Look at it again.',
    dayProblem(shop, pattiDate, lastSold),
    availablePaise < 0 && 'The deductions are more than what the lots sold for.',
    advanceRecoveredPaise > toRecoverPaise &&
      `Only ${formatPaise(toRecoverPaise)} of advances is left to recover.`,
    availablePaise >= 0 &&
      advanceRecoveredPaise > availablePaise &&
      `This patti leaves only ${formatPaise(availablePaise)} to take an advance from.`,
  ].filter((problem) => typeof problem === 'string')
  // The most that can be taken back. With a gross of 1,00,000 paise, charges of 30,000 and an
  // advance of 50,000 typed in, the net is 20,000 and 70,000 is available; if 60,000 is left to
  // recover, 60,000 is suggested. The typed advance is added back first, so it does not alter the
  // suggestion.
  const suggestedAdvancePaise = Math.max(0, Math.min(toRecoverPaise, availablePaise))
  return {
    lots,
    figures,
    problems,
    suggestedAdvancePaise,
    // What it takes back of his debt from before, it must not go on asking for.
    previousBalancePaise: earlier.remainingPaise + Math.min(owesPaise, advanceRecoveredPaise),
  }
}

/** What the patti would be. Nothing is kept of it. */
export function previewPatti(shop: Shop, sent: PattiInput): PattiPreview {
  const { lots, figures, problems, suggestedAdvancePaise, previousBalancePaise } = reckon(
    shop,
    sent,
  )
  const { grossPaise, commissionPaise, hamaliPaise, marketFeePaise } = figures
  const { otherDeductionsPaise, advanceRecoveredPaise, netPaise, credits } = figures
  return {
    figures: {
      grossPaise,
      commissionPaise,
      hamaliPaise,
      marketFeePaise,
      otherDeductionsPaise,
      advanceRecoveredPaise,
      netPaise,
    },
    commissionBps: figures.commissionBps,
    commissionParts: figures.commissionLines,
    marketFeeBps: figures.marketFeeBps,
    hamaliPerBagPaise: figures.hamaliPerBagPaise,
    bags: figures.bags,
    hamaliPerQtlPaise: figures.hamaliPerQtlPaise,
    hamaliQtl: qtlFromKg(milliText(figures.hamaliGrams)),
    deductionLines: figures.deductionLines,
    previousBalancePaise,
    suggestedAdvancePaise,
    problems,
    lots: lots.map(({ lot }) => ({ id: lot.id })),
    creditPass: {
      totalPaise: credits.reduce((sum, { amountPaise }) => sum + amountPaise, 0),
      items: credits.map(({ creditNoteNumber, amountPaise }) => ({
        creditNoteNumber,
        amountPaise,
      })),
    },
  }
}

/** @param seenPaise what the farmer gets by the figures on the screen, where there were any */
export function makePatti(shop: Shop, sent: PattiInput, seenPaise?: string): Saved<Patti> {
  // Everything is reckoned again from the records; of the screen's figures only the net is used,
  // and only to compare.
  const { contactId, pattiDate } = sent
  const { lots, figures, problems, previousBalancePaise } = reckon(shop, sent)
  const [problem] = problems
  if (problem) refuse(422, 'PATTI_PROBLEM', problem)
  // It comes as text, so a net of '0' is still compared, while an absent or empty one skips the
  // check.
  if (seenPaise && Number(seenPaise) !== figures.netPaise) {
    refuse(
      409,
      'FIGURES_CHANGED',
      'The charges or the sales have changed meanwhile. Look at the patti again.',
    )
  }
  // The id is drawn before the patti is stored, because its number and the settled lots refer to
  // it. The record must be added under the same id, or releaseLots would not find the lots by it.
  const id = randomUUID()
  const number = giveNumber(shop, { documentType: 'patti', id, date: pattiDate })
  settleLots(shop, lots, id, sent.unsoldPart ?? 'CARRY')
  return pattis(shop).add(
    {
      ...figures,
      number,
      pattiDate,
      contactId,
      previousBalancePaise,
      status: 'MADE',
      cancelReason: null,
    },
    id,
  )
}

/** Its lots are free for another patti, with what it took back of advances and credits. */
export function cancelPatti(shop: Shop, id: string, cancelReason: string): void {
  const patti = pattis(shop).get(id)
  // Cancelling twice is harmless: the second call changes nothing and is not refused.
  if (patti.status === 'CANCELLED') return
  checkYearOpen(shop, patti.pattiDate)
  // Voided payments are not in this sum, so once the payment is cancelled the patti can be
  // cancelled too.
  if (paidByPatti(shop).get(id)) {
    refuse(
      409,
      'PATTI_PAID',
      'The farmer was paid on this patti. Cancel that payment in the expenses first.',
    )
  }
  releaseLots(shop, id)
  // The figures stay on the record. The status alone takes it out of the live pattis, whose
  // recovered advances are summed.
  pattis(shop).change(id, { status: 'CANCELLED', cancelReason })
}

/** A payment that waited on a phone must not pay a farmer twice. */
export function checkPattiPayment(shop: Shop, id: string, amountPaise: number): Saved<Patti> {
  const patti = pattis(shop).get(id)
  if (patti.status === 'CANCELLED') refuse(409, 'PATTI_CANCELLED', 'This patti is cancelled.')
  // With a net of 5,000 and 3,000 paid, 2,000 is due: a payment of 2,000 passes and one of 2,001
  // is refused.
  const duePaise = patti.netPaise - (paidByPatti(shop).get(id) ?? 0)
  if (amountPaise > duePaise) {
    refuse(
      409,
      'MORE_THAN_DUE',
      duePaise > 0
        ? `Only ${formatPaise(duePaise)} is still to pay on this patti.`
        : 'This patti is paid in full.',
    )
  }
  return patti
}

type FarmerRow = PattiRow & { contactId: string }

/** How patti rows are told, with all payments read once. */
export function pattiRows(shop: Shop): (patti: Saved<Patti>) => FarmerRow {
  // These sums are a snapshot. Rows told after a further payment need a new call of pattiRows, or
  // they show the old due amount.
  const paid = paidByPatti(shop)
  const names = namesFor(shop)
  return (patti) => {
    const { id, number, contactId, pattiDate, grossPaise, netPaise, status } = patti
    const farmer = names.party(contactId)
    const paidPaise = paid.get(id) ?? 0
    return {
      id,
      number,
      contactId,
      pattiDate,
      grossPaise,
      netPaise,
      status,
      paidPaise,
      farmerName: farmer.name,
      farmerVillage: farmer.village,
      duePaise: status === 'MADE' ? netPaise - paidPaise : 0,
    }
  }
}

/** Those on which something is still to be paid, the oldest first. */
export const duePattis = (shop: Shop): FarmerRow[] =>
  pattis(shop)
    .list({ where: { status: 'MADE' } })
    .map(pattiRows(shop))
    .filter(({ duePaise }) => duePaise > 0)
    .toSorted((a, b) => (a.pattiDate === b.pattiDate ? 0 : a.pattiDate < b.pattiDate ? -1 : 1))

export function sentPatti(shop: Shop, id: string): MandiPatti {
  const patti = pattis(shop).get(id)
  const row = pattiRows(shop)(patti)
  // The shares by produce and the credits are held back from what is sent, and the grams go out as
  // kilos in text.
  const { commissionShares: _shares, credits: _credits, hamaliGrams, ...figures } = patti
  // The conditions for canCancel mirror the checks in cancelPatti, so a change to one belongs in
  // the other.
  const isLive = patti.status === 'MADE'
  // Payments are fetched by farmer and may belong to his other pattis, or to none.
  const ownPayment = ({ pattiId }: FarmerExpense): boolean => pattiId === id
  return {
    ...figures,
    ...row,
    otherNote: null,
    hamaliKg: milliText(hamaliGrams),
    farmerPhone: contacts(shop).find(patti.contactId)?.phone ?? null,
    lots: lotsOfPatti(shop, id),
    canPay: isLive && row.duePaise > 0,
    canCancel: isLive && row.paidPaise === 0 && !yearClosedWords(shop, patti.pattiDate),
    payments: paidTo(shop, patti.contactId)
      .filter(ownPayment)
      .map(({ id: paymentId, totalPaise, day: paidOn, mode: source, voidedAt }) => ({
        id: paymentId,
        amountPaise: totalPaise,
        paidOn,
        source,
        voided: voidedAt !== null,
      })),
  }
}
