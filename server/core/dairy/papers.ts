import { dayDigits } from '#/billing/dayDigits'
import { formatPaise } from '#/billing/units'
import { litresOfMl, percentOfTenths } from '#/desks/mandi/dairy/rules/milk'
import type { Shop } from '../../frame/shop'
import { deskSlip } from '../papers/deskSlip'
import { cycles, sentCycle } from './cycles'
import { milk } from './milk'

const days = (from: string, to: string): string => `${dayDigits(from)} to ${dayDigits(to)}`
const orNone = (paise: number): string | null => (paise > 0 ? formatPaise(paise) : null)

/** What a farmer gets with his money: each can of milk, and what came off. */
export function milkStatement(shop: Shop, id: string): Response {
  const cycle = sentCycle(shop, cycles(shop).get(id))
  const entries = milk(shop.whole)
    .list({ where: { cycleId: id } })
    .toSorted((a, b) => a.collectedOn.localeCompare(b.collectedOn))
  return deskSlip(shop, `Milk statement ${cycle.number}`, [
    ['Farmer', cycle.farmerName],
    ['Period', days(cycle.periodFrom, cycle.periodTo)],
    ...entries.map((entry) => {
      const { collectedOn, shift, litresMl, fatTenths, snfTenths, amountPaise } = entry
      const quality = `fat ${percentOfTenths(fatTenths)}, SNF ${percentOfTenths(snfTenths)}`
      const when = `${dayDigits(collectedOn)} ${shift === 'AM' ? 'morning' : 'evening'}`
      return [`${when}, ${litresOfMl(litresMl)} l, ${quality}`, formatPaise(amountPaise)] as const
    }),
    ['Milk value', formatPaise(cycle.milkPaise)],
    ['Feed recovered', orNone(cycle.feedPaise)],
    ['Other recovery', orNone(cycle.otherPaise)],
    ['To be paid', formatPaise(cycle.netPaise)],
  ])
}

/** All farmers of a period, to be signed as they are paid. */
export function paymentSheet(shop: Shop, from: string, to: string): Response {
  const all = cycles(shop)
    .list()
    .filter((one) => one.status !== 'CANCELLED' && one.periodTo >= from && one.periodTo <= to)
    .map((one) => sentCycle(shop, one))
  return deskSlip(shop, 'Milk payment sheet', [
    ['Period', days(from, to)],
    ...all.map(
      ({ number, farmerName, litresMl, netPaise }) =>
        [`${number}, ${farmerName}, ${litresOfMl(litresMl)} l`, formatPaise(netPaise)] as const,
    ),
    ['Total', formatPaise(all.reduce((sum, { netPaise }) => sum + netPaise, 0))],
  ])
}
