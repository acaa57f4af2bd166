/*
 * Makes the month's market fee return for the committee, by produce. Fees come from buyers'
 * documents and farmers' pattis, quantities and values from the sales of the month, and the two
 * are joined by product. A fee without a sale in the month gets a row of its own. The charged,
 * paid and owed sums come from the market fee account and not from adding up the rows.
 */
import { isMonth } from '#/billing/calendarDay'
import { sumOf } from '#/billing/sumOf'
import { milliText } from '#/desks/mandi/rules/quantities'
import { CHARGE_WORDS } from '#/desks/mandi/rules/chargeWords'
import type { FeeReturn } from '#/desks/mandi/types/committee'
import { refuse } from '#server/frame/refusal'
import type { Shop } from '#server/frame/shop'
import { soldLines } from '../../books/books'
import type { Days } from '../../books/voucher'
import { monthOf } from '../../figures/periods'
import { earnedOn } from '../earnedOn'
import { lots } from '../lots'
import { marketFeeAccount } from '../marketFee'
import { namesFor } from '../names'
import { pattis } from '../pattiRecords'
import { findSales } from '../saleList'
import { marketFeeBpsOn } from '../settings'
import { sharedByProduce } from '../sharedByProduce'
import { formHeader, weightOf } from './common'

interface Fee {
  productId: string
  paise: number
}

/** Of each bill and credit note: what its produce bears of the market fee on it. */
function feesOfBuyers(shop: Shop, days: Days): Fee[] {
  const documents = Map.groupBy(soldLines(shop, days), ({ documentId }) => documentId)
  return [...documents.values()].flatMap((lines) => {
    // A document without a market fee line gives 0 to share.
    const fee = sumOf(lines, ({ isCharge, name, netPaise }) =>
      isCharge && name === CHARGE_WORDS.marketFee ? netPaise : 0,
    )
    return sharedByProduce(shop, lines, fee)
  })
}

/**
 * Days are compared as text, which for YYYY-MM-DD is their order in time; both ends are included.
 */
const feesOfFarmers = (shop: Shop, { from, to }: Days): Fee[] =>
  pattis(shop)
    .list({ where: { status: 'MADE' } })
    .filter(({ pattiDate }) => from <= pattiDate && pattiDate <= to)
    .flatMap(earnedOn)
    .map(({ productId, marketFeePaise: paise }) => ({ productId, paise }))

/** What the committee is told of a month "2026-12". */
export function feeReturn(shop: Shop, month: string): FeeReturn {
  // Checked before the first day is made from the text, since monthOf is given whatever stands
  // there.
  if (!isMonth(month)) {
    refuse(400, 'BAD_MONTH', 'Type the month as YYYY-MM, like 2026-04')
  }
  const days = monthOf(`${month}-01`)
  const names = namesFor(shop)
  // A produce may have several fees, from both sides. The rows below take their fees out of this
  // map, so what is left in it at the end had no sale this month.
  const fees = Map.groupBy(
    [...feesOfBuyers(shop, days), ...feesOfFarmers(shop, days)],
    ({ productId }) => productId,
  )
  const sold = findSales(shop, days)
    .filter(({ cancelReason }) => cancelReason === null)
    .map((sale) => ({ ...sale, lot: lots(shop).get(sale.lotId) }))
  const groups = Map.groupBy(sold, ({ lot }) => JSON.stringify([lot.productId, lot.unit]))
  const rows = [...groups.values()].map((own) => {
    const { productId, unit } = own[0]!.lot
    // Of produce that came in two units, the first row has the fee.
    const feePaise = sumOf(fees.get(productId) ?? [], ({ paise }) => paise)
    // Must follow the sum above. With ₹100 of fee on a produce sold by quintal and by piece, the
    // first row takes ₹100 and the second 0; left in, it would be counted twice and come again in
    // the later rows.
    fees.delete(productId)
    return {
      produce: names.produce(productId),
      unit,
      feePaise,
      quantity: milliText(sumOf(own, ({ quantityMilli }) => quantityMilli)),
      valuePaise: sumOf(own, ({ amountPaise }) => amountPaise),
    }
  })
  // Sold in another month, and billed or settled in this one.
  const later = [...fees].map(([productId, own]) => ({
    produce: names.produce(productId),
    unit: '',
    quantity: '0',
    valuePaise: 0,
    feePaise: sumOf(own, ({ paise }) => paise),
  }))
  // Covers the same days as the rows, so that opening and closing sums belong to this month.
  const account = marketFeeAccount(shop, days)
  return {
    header: formHeader(shop),
    month,
    feeBps: marketFeeBpsOn(shop, days.to) || null,
    rows: [...rows, ...later.filter(({ feePaise }) => feePaise !== 0)].toSorted((a, b) =>
      a.produce.localeCompare(b.produce),
    ),
    totals: {
      weightQtl: weightOf(sold.map(({ quantityMilli: milli, lot }) => ({ milli, unit: lot.unit })))
        .weightQtl,
      valuePaise: sumOf(sold, ({ amountPaise }) => amountPaise),
      chargedPaise: account.chargedPaise,
      feeFromBuyersPaise: account.fromBuyersPaise,
      feeFromFarmersPaise: account.fromFarmersPaise,
    },
    account: {
      openingOwedPaise: account.openingPaise,
      paidInMonthPaise: account.paidPaise,
      owedAtMonthEndPaise: account.owedPaise,
    },
  }
}
