/*
 * Draws up the account of one farmer or one buyer over a period. The farmer's side takes the
 * running ledger, the settled pattis and the arrivals; the buyer's side takes the sales, the bills
 * and what is left on them. Apart from the party, which is passed separately, only the first and
 * last day of the filters are used.
 */
import { indiaDay } from '#/billing/indiaDay'
import { sumOf } from '#/billing/sumOf'
import { milliText } from '#/desks/mandi/rules/quantities'
import type { BuyerStatement, FarmerStatement } from '#/desks/mandi/types/reports'
import type { Shop } from '#server/frame/shop'
import { bills } from '../../bills/bills'
import { isWithin } from '../../books/voucher'
import { contactLedger } from '../../figures/contactLedger'
import { leftOnBills } from '../../figures/leftOnBills'
import { contacts } from '../../parties/parties'
import { paidTo } from '../farmerMoney'
import { khataOf } from '../farmers'
import { namesFor, villageOf } from '../names'
import { advancesOffMilk, pattis } from '../pattiRecords'
import { pattiRows } from '../pattis'
import { arrivalsIn, type Filters, salesIn } from './read'
import { saleRow } from './registers'

type PattiMoney = FarmerStatement['pattiTotals']

/**
 * Names the money fields once for two uses: the figures of a single patti, and their sums over the
 * pattis of the period.
 */
const moneyOf = (of: (field: keyof PattiMoney) => number): PattiMoney => ({
  grossPaise: of('grossPaise'),
  commissionPaise: of('commissionPaise'),
  hamaliPaise: of('hamaliPaise'),
  marketFeePaise: of('marketFeePaise'),
  otherDeductionsPaise: of('otherDeductionsPaise'),
  advanceRecoveredPaise: of('advanceRecoveredPaise'),
  netPaise: of('netPaise'),
  paidPaise: of('paidPaise'),
  duePaise: of('duePaise'),
})

export function farmerStatement(shop: Shop, farmerId: string, asked: Filters): FarmerStatement {
  const { from, to } = asked
  const farmer = contacts(shop).get(farmerId)
  const all = pattis(shop).list({ where: { contactId: farmerId } })
  const offMilk = advancesOffMilk(shop, farmerId)
  // The ledger is built without regard to the period, because the opening balance rests on what
  // came before it. It gets pattis of any status, while the table further down takes only those
  // with status MADE.
  const khata = khataOf(farmer, all, paidTo(shop, farmerId), offMilk)
  const before = khata.filter(({ date }) => date < from)
  const entries = khata.filter(({ date }) => isWithin(date, asked))
  // Needs the ledger in order of days: the last balance before the period opens it. If that is
  // 12000 and the period has no entries, opening and closing are both 12000; with nothing earlier,
  // the opening is 0.
  const openingPaise = before.at(-1)?.balancePaise ?? 0
  const toRow = pattiRows(shop)
  const own = all
    .filter(({ status, pattiDate }) => status === 'MADE' && isWithin(pattiDate, asked))
    .map((patti) => ({ ...patti, ...toRow(patti) }))
  const names = namesFor(shop)
  return {
    name: farmer.displayName,
    village: villageOf(farmer),
    from,
    to,
    openingPaise,
    entries,
    closingPaise: entries.at(-1)?.balancePaise ?? openingPaise,
    pattis: own.map((patti) => ({
      number: patti.number,
      pattiDate: patti.pattiDate,
      ...moneyOf((field) => patti[field]),
    })),
    pattiTotals: moneyOf((field) => sumOf(own, (patti) => patti[field])),
    lots: arrivalsIn(shop, { from, to, farmerId }).map(({ lot, sold }) => ({
      arrivalDate: lot.arrivalDate,
      lotNo: lot.lotNo,
      bags: lot.bags,
      unit: lot.unit,
      produce: names.produce(lot.productId),
      netQty: milliText(lot.netMilli),
      soldQty: milliText(sold.milli),
      saleValuePaise: sold.paise,
    })),
  }
}

export function buyerStatement(shop: Shop, buyerId: string, asked: Filters): BuyerStatement {
  const { from, to } = asked
  const { displayName: name } = contacts(shop).get(buyerId)
  const names = namesFor(shop)
  const sold = salesIn(shop, { from, to, buyerId })
  // Drafts stay in, since only cancelled bills are dropped. The invoice date is turned into its
  // day in India first, because the period is given in days.
  const own = bills(shop)
    .list({ where: { contactId: buyerId } })
    .map((bill) => ({ ...bill, day: indiaDay(bill.invoiceDate) }))
    .filter(({ status, day }) => status !== 'CANCELLED' && isWithin(day, asked))
  const leftOn = leftOnBills(shop, own)
  // The dues per bill cover the bills of the period, while dueNowPaise asks the ledger without any
  // days, so the two need not agree.
  return {
    name,
    from,
    to,
    sales: sold.map((one) => saleRow(shop, one, names)),
    bills: own.map(({ id, invoiceNumber: number, day: date, status, totalPaise }) => ({
      number,
      date,
      status,
      totalPaise,
      balanceDuePaise: leftOn({ id }),
    })),
    totals: {
      salePaise: sumOf(sold, ({ sale }) => sale.amountPaise),
      billedPaise: sumOf(own, ({ totalPaise }) => totalPaise),
      billsDuePaise: sumOf(own, leftOn),
      dueNowPaise: contactLedger(shop, buyerId, {}).closingBalancePaise,
    },
  }
}
