/*
 * Prints a lot for its depositor: the terms, the entries that were not voided, then what is
 * inside, lent, due and not billed yet. The figures are those of `sentLot`, so slip and screen
 * agree.
 */
import type { PaperLanguage } from '#/i18n/languageOf'
import { dayDigits } from '#/billing/dayDigits'
import { formatPaise } from '#/billing/units'
import { ENTRY_KINDS, rentUnbilledOf } from '#/desks/mandi/storage/rules/lot'
import type { Shop } from '../../frame/shop'
import { deskSlip } from '../papers/deskSlip'
import { lots, sentLot } from './lots'

/**
 * No day is asked for, so interest runs up to today, and the slip names that day from `asOn`.
 */
export function lotStatement(shop: Shop, id: string, { tr, trf }: PaperLanguage): Response {
  const lot = sentLot(shop, lots(shop).get(id))
  const { entries = [], bagsBalance, principalPaise, interestDuePaise } = lot
  return deskSlip(shop, `${tr('Lot statement')} ${lot.number}`, [
    [tr('Depositor'), lot.depositorName],
    [tr('Goods'), lot.commodity],
    [tr('Season'), [lot.season, lot.chamber].filter(Boolean).join(', ')],
    [tr('Rent for a bag'), formatPaise(lot.ratePerBagPaise)],
    ...entries
      .filter(({ voidedAt }) => !voidedAt)
      .map(({ kind, onDate, bags, amountPaise = 0, interestPaise = 0, vehicleNo }) => {
        // A kind without a word of its own is printed as it is.
        const word = tr(ENTRY_KINDS.find(([one]) => one === kind)?.[1] ?? kind)
        // A repayment shows principal and interest as one sum: 500000 and 20000 paise are printed
        // as 520000.
        const what = bags ? trf('{0} bags', bags) : formatPaise(amountPaise + interestPaise)
        return [[dayDigits(onDate), word, vehicleNo].filter(Boolean).join(', '), what] as const
      }),
    [tr('Bags inside'), String(bagsBalance)],
    [tr('Loan outstanding'), principalPaise > 0 ? formatPaise(principalPaise) : null],
    [
      trf('Interest due to {0}', dayDigits(lot.asOn)),
      interestDuePaise > 0 ? formatPaise(interestDuePaise) : null,
    ],
    [tr('Rent not billed yet'), formatPaise(rentUnbilledOf(lot))],
  ])
}
