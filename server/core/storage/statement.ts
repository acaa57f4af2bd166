import { dayDigits } from '#/billing/dayDigits'
import { formatPaise } from '#/billing/units'
import { ENTRY_KINDS } from '#/desks/mandi/storage/rules/lot'
import type { Shop } from '../../frame/shop'
import { deskSlip } from '../papers/deskSlip'
import { lots, sentLot } from './lots'

export function lotStatement(shop: Shop, id: string): Response {
  const lot = sentLot(shop, lots(shop).get(id))
  const { entries = [], bagsBalance, principalPaise, interestDuePaise, rentSeasonEnd } = lot
  return deskSlip(shop, `Lot statement ${lot.number}`, [
    ['Depositor', lot.depositorName],
    ['Goods', lot.commodity],
    ['Season', [lot.season, lot.chamber].filter(Boolean).join(', ')],
    ['Rent for a bag', formatPaise(lot.ratePerBagPaise)],
    ...entries
      .filter(({ voidedAt }) => !voidedAt)
      .map(({ kind, onDate, bags, amountPaise = 0, interestPaise = 0, vehicleNo }) => {
        const word = ENTRY_KINDS.find(([one]) => one === kind)?.[1] ?? kind
        const what = bags ? `${bags} bags` : formatPaise(amountPaise + interestPaise)
        return [[dayDigits(onDate), word, vehicleNo].filter(Boolean).join(', '), what] as const
      }),
    ['Bags inside', String(bagsBalance)],
    ['Loan outstanding', principalPaise > 0 ? formatPaise(principalPaise) : null],
    [
      `Interest due to ${dayDigits(lot.asOn)}`,
      interestDuePaise > 0 ? formatPaise(interestDuePaise) : null,
    ],
    ['Rent not billed yet', formatPaise(rentSeasonEnd.paise)],
  ])
}
