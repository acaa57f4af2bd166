/*
 * Turns milk cycles into two printable slips: one farmer's statement with his cans and recoveries,
 * and one sheet that covers a whole period. Both pass each stored cycle through `sentCycle` first,
 * build rows of a label and a value, and leave the page itself to `deskSlip`. Amounts stay in
 * paise until a row is written.
 */
import type { PaperLanguage } from '#/i18n/languageOf'
import { dayDigits } from '#/billing/dayDigits'
import { formatPaise } from '#/billing/units'
import { litresOfMl, percentOfTenths } from '#/desks/mandi/dairy/rules/milk'
import type { Shop } from '../../frame/shop'
import { deskSlip } from '../papers/deskSlip'
import { cycles, sentCycle } from './cycles'
import { milk } from './milk'

const days = (from: string, to: string, { trf }: PaperLanguage): string =>
  trf('{0} to {1}', dayDigits(from), dayDigits(to))
/**
 * Zero gives null and not a formatted zero, so a cycle without recoveries shows no amount there.
 */
const orNone = (paise: number): string | null => (paise > 0 ? formatPaise(paise) : null)

/** What a farmer gets with his money: each can of milk, and what came off. */
export function milkStatement(shop: Shop, id: string, language: PaperLanguage): Response {
  const { tr } = language
  const cycle = sentCycle(shop, cycles(shop).get(id))
  // The sort looks at the day alone and is stable: two cans of one day keep the order in which
  // `list` gave them.
  const entries = milk(shop.whole)
    .list({ where: { cycleId: id } })
    .toSorted((a, b) => a.collectedOn.localeCompare(b.collectedOn))
  return deskSlip(shop, `${tr('Milk statement')} ${cycle.number}`, [
    [tr('Farmer'), cycle.farmerName],
    [tr('Period'), days(cycle.periodFrom, cycle.periodTo, language)],
    ...entries.map((entry) => {
      const { collectedOn, shift, litresMl, fatTenths, snfTenths, amountPaise } = entry
      const quality = `${tr('Fat %')} ${percentOfTenths(fatTenths)}, ${tr('SNF %')} ${percentOfTenths(snfTenths)}`
      const when = `${dayDigits(collectedOn)} ${shift === 'AM' ? tr('Morning') : tr('Evening')}`
      return [
        `${when}, ${litresOfMl(litresMl)} ${tr('Litres')}, ${quality}`,
        formatPaise(amountPaise),
      ] as const
    }),
    [tr('Milk value'), formatPaise(cycle.milkPaise)],
    [tr('Feed recovered'), orNone(cycle.feedPaise)],
    [tr('Other recovery'), orNone(cycle.otherPaise)],
    [tr('Net to farmer'), formatPaise(cycle.netPaise)],
  ])
}

/** All farmers of a period, to be signed as they are paid. */
export function paymentSheet(
  shop: Shop,
  from: string,
  to: string,
  language: PaperLanguage,
): Response {
  const { tr } = language
  // A cycle belongs to the sheet by its last day, both ends included. For 1 to 15 April, one of 28
  // March to 5 April is in, and one of 11 to 20 April is out, so sheets of adjoining periods never
  // share a cycle. Days are compared as text, which needs the year first.
  const all = cycles(shop)
    .list()
    .filter((one) => one.status !== 'CANCELLED' && one.periodTo >= from && one.periodTo <= to)
    .map((one) => sentCycle(shop, one))
  return deskSlip(shop, tr('Milk payment sheet'), [
    [tr('Period'), days(from, to, language)],
    ...all.map(
      ({ number, farmerName, litresMl, netPaise }) =>
        [
          `${number}, ${farmerName}, ${litresOfMl(litresMl)} ${tr('Litres')}`,
          formatPaise(netPaise),
        ] as const,
    ),
    [tr('Total'), formatPaise(all.reduce((sum, { netPaise }) => sum + netPaise, 0))],
  ])
}
