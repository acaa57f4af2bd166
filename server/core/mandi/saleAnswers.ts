import { milliText } from '#/desks/mandi/rules/quantities'
import type { MandiSale } from '#/desks/mandi/types/sales'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { bills } from '../bills/bills'
import { type Lot, lots } from './lots'
import { type Names, namesFor } from './names'
import type { Sale } from './sales'

type Billed = NonNullable<MandiSale['invoice']>

/** The bill that a sale is on, unless that was cancelled or deleted: then it can be billed again. */
export function billOfSale(shop: Shop, { invoiceId }: Pick<Sale, 'invoiceId'>): Billed | null {
  const bill = invoiceId ? bills(shop.whole).find(invoiceId) : null
  if (!bill || bill.status === 'CANCELLED') return null
  return {
    id: bill.id,
    invoiceNumber: bill.invoiceNumber,
    status: bill.status === 'DRAFT' ? 'DRAFT' : 'ISSUED',
    totalPaise: bill.totalPaise,
  }
}

/** The sales as the desk reads them. Whoever may not sell is offered no change. */
export function saleAnswers(
  shop: Shop,
  found: readonly Saved<Sale>[],
  maySell: boolean,
  names: Names = namesFor(shop),
): MandiSale[] {
  const lotsById = new Map<string, Saved<Lot>>()
  return found.map((sale) => {
    const lot = lotsById.get(sale.lotId) ?? lots(shop).get(sale.lotId)
    lotsById.set(lot.id, lot)
    return saleAnswer(shop, { sale, lot, maySell, names })
  })
}

interface Told {
  sale: Saved<Sale>
  lot: Saved<Lot>
  maySell: boolean
  names: Names
}

function saleAnswer(shop: Shop, { sale, lot, maySell, names }: Told): MandiSale {
  const isCancelled = sale.cancelReason !== null
  const invoice = isCancelled ? null : billOfSale(shop, sale)
  // What a bill or a patti says was sold stays as it says; a draft is nobody's yet, and follows.
  const isOnBill = invoice !== null && invoice.status !== 'DRAFT'
  const isFree = maySell && !isCancelled && !isOnBill && lot.pattiId === null
  return {
    id: sale.id,
    lotId: lot.id,
    lotNo: lot.lotNo,
    productId: lot.productId,
    produce: names.produce(lot.productId),
    unit: lot.unit,
    farmerName: names.party(lot.contactId).name,
    contactId: sale.contactId,
    buyerName: names.party(sale.contactId).name,
    quantity: milliText(sale.quantityMilli),
    bags: sale.bags,
    ratePaise: sale.ratePaise,
    rateUnit: sale.rateUnit,
    rateTypedPaise: sale.rateTypedPaise,
    amountPaise: sale.amountPaise,
    saleDate: sale.saleDate,
    status: isCancelled ? 'CANCELLED' : 'SOLD',
    invoice,
    canEditRate: isFree,
    canCancel: isFree,
  }
}
