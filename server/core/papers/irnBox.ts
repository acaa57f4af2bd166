import { dayDigits } from '#/billing/dayDigits'
import { indiaDay } from '#/billing/indiaDay'
import type { PayBox } from '#/sell/issued/types'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import type { Bill } from '../bills/bills'
import { textOf } from '../books/bills'
import { buyerGstin, reportOf } from '../einvoice/irns'
import { qrCode } from './qrCode'

const dayText = (moment: string): string => dayDigits(indiaDay(moment), '/')

/** What the law wants on a reported bill. A sample is on no paper: the government does not know of it. */
export function irnBox(shop: Shop, bill: Saved<Bill>): PayBox | null {
  const report = reportOf(shop, bill.id)
  if (!report) return null
  const { irn, ackDate } = report
  const goods = bill.lines.filter(({ isCharge }) => !isCharge)
  // The portal gives this text signed; the one that stands in for it here signs nothing.
  const told = JSON.stringify({
    SellerGstin: textOf(bill.sellerSnapshot['gstin']),
    BuyerGstin: buyerGstin(bill) ?? 'URP',
    DocNo: bill.invoiceNumber,
    DocTyp: 'INV',
    DocDt: dayText(bill.invoiceDate),
    TotInvVal: bill.totalPaise / 100,
    ItemCnt: goods.length,
    MainHsnCode: goods[0]?.hsnCode ?? '',
    Irn: irn,
    IrnDt: dayText(ackDate),
  })
  const half = irn.length / 2
  return {
    qr: qrCode(told),
    lines: ['IRN', irn.slice(0, half), irn.slice(half), `Acknowledged ${dayText(ackDate)}`],
  }
}
