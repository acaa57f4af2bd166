import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { type Lot, lots } from './lots'
import { billOfSale } from './saleAnswers'
import type { Sale } from './sales'

/** What a bill or a patti says was sold stays as it says. A draft is nobody's yet, and follows its sales. */
export function checkFree(shop: Shop, sale: Saved<Sale>): Saved<Lot> {
  if (sale.cancelReason !== null) {
    refuse(409, 'SALE_CANCELLED', 'This sale is cancelled already')
  }
  const bill = billOfSale(shop, sale)
  if (bill && bill.status !== 'DRAFT') {
    refuse(
      409,
      'SALE_BILLED',
      `This sale is on bill ${bill.invoiceNumber}: put it right with a credit note`,
    )
  }
  const lot = lots(shop).get(sale.lotId)
  const patti = lot.pattiId && shop.records<{ number: string }>('mandiPatti').find(lot.pattiId)
  if (patti) {
    refuse(
      409,
      'LOT_SETTLED',
      `This lot is settled in patti ${patti.number}: cancel that patti first, then its sales, then the lot`,
    )
  }
  return lot
}
