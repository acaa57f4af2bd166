/*
 * Prints the two slips of a lab sample: the receipt given when it is taken, and the report of its
 * results. Both read the order through sentOrder and share the rows that say whose sample it is.
 * The receipt adds prices and the due day; the report needs a report number first, and adds
 * results and a signature.
 */
import type { PaperLanguage } from '#/i18n/languageOf'
import { dayDigits } from '#/billing/dayDigits'
import { indiaDay } from '#/billing/indiaDay'
import { formatPaise } from '#/billing/units'
import { FLAGS, genderWord, type LabOrder } from '#/desks/lab/rules/sample'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { deskSlip } from '../papers/deskSlip'
import { signatoryOf } from '../papers/furniture'
import { orders, sentOrder } from './orders'

/**
 * The orders keep UTC times, and 20:00 UTC on the 9th is already the 10th in India, so the day is
 * worked out before it is written.
 */
const dayOf = (time: string): string => dayDigits(indiaDay(time))

/**
 * A normal result gets no word, and neither does a flag that FLAGS does not list.
 */
const flagWord = (flag: string | null): string =>
  flag && flag !== 'NORMAL' ? (FLAGS.find(([one]) => one === flag)?.[1] ?? '') : ''

const patient = (
  order: Pick<LabOrder, 'patientName' | 'patientAge' | 'gender' | 'phone'>,
  { tr }: PaperLanguage,
) =>
  [order.patientName, order.patientAge, tr(genderWord(order) ?? ''), order.phone]
    .filter(Boolean)
    .join(', ')

export function labSlip(
  shop: Shop,
  id: string,
  kind: 'sample' | 'report',
  language: PaperLanguage,
  printedBy: string,
): Response {
  const { tr, trf } = language
  const order = sentOrder(shop, orders(shop).get(id))
  const whose = [
    [tr('Sample'), order.sampleNo],
    [tr('Taken on'), dayOf(order.collectedOn)],
    [tr('Patient'), patient(order, language)],
    [tr('Referred by'), order.referredBy],
  ] as const
  // This comes before the check for a report number, so a receipt can be printed while results are
  // awaited.
  if (kind === 'sample') {
    return deskSlip(shop, tr('Sample receipt'), [
      ...whose,
      [tr('Report due'), order.reportDueOn && dayOf(order.reportDueOn)],
      ...order.tests.map(({ name, ratePaise }) => [name, formatPaise(ratePaise)] as const),
      [tr('Total'), formatPaise(order.subtotalPaise)],
    ])
  }
  if (!order.reportNo) {
    return refuse(409, 'NO_REPORT', 'The report of this sample is not released yet.')
  }
  return deskSlip(shop, tr('Laboratory report'), [
    [tr('Report'), order.reportNo],
    [tr('lab|Released on'), order.reportedOn ? dayOf(order.reportedOn) : null],
    [tr('lab|Corrected'), order.correctedOn ? dayOf(order.correctedOn) : null],
    ...whose,
    ...order.tests.map(({ name, result, unit, range, flag }) => {
      const normal = range && trf('(normal {0})', range)
      // Missing parts leave no gap: result 13.2, unit g/dL and range 12-16 with no flag read "13.2
      // g/dL  (normal 12-16)".
      const said = [[result, unit].filter(Boolean).join(' '), tr(flagWord(flag)), normal]
      return [name, said.filter(Boolean).join('  ')] as const
    }),
    [tr('Signature'), signatoryOf(shop, printedBy) || ' '],
  ])
}
