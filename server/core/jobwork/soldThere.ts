import { z } from 'zod'
import { paise, text } from '../../frame/input'
import type { Records, Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { DeskBills } from '../deskBills/DeskBills'
import { threeDecimals } from '../factory/quantities'
import { listOf } from '../prices/priceLists'
import type { Challan } from './challans'

/** Goods that were sold from a job worker's place: kept under the id of their entry, once a bill is asked for. */
interface Sale {
  challanId: string
  /** Its challan, and what was sold. */
  name: string
  productId: string
  quantity: string
  invoiceId: string | null
}

const sales = (shop: Shop): Records<Sale> => shop.records<Sale>('jobWorkSale', 'Entry')

export const saleAsked = z.object({
  contactId: text(100),
  /** For goods that are seldom sold, and have no price of their own. */
  unitPricePaise: paise.min(1).optional(),
})
type Asked = z.output<typeof saleAsked>

const saleBills = new DeskBills<Sale, Asked>({
  origin: 'JOB_WORK_SALE',
  sellsGoods: true,
  records: sales,
  nameOf: ({ name }) => name,
  quantityWords:
    'These items were sold from the job worker’s place: their quantity is that of his challan. Change it there.',
  write: (shop, [{ productId, quantity }], { contactId, unitPricePaise }) => ({
    contactId,
    priceListId: listOf(shop, contactId),
    lines: [{ productId, quantity, ...(unitPricePaise && { unitPricePaise }) }],
  }),
})

/** The draft bill of what an entry says was sold. */
export function billSale(
  shop: Shop,
  { id: challanId, number, lines, entries }: Saved<Challan>,
  entryId: string,
  asked: Asked,
): string {
  const entry = entries.find(({ id }) => id === entryId)
  const line = lines.find(({ id }) => id === entry?.lineId)
  if (entry?.kind !== 'SOLD' || entry.voidReason !== null || !line?.productId) {
    return refuse(409, 'NOT_SOLD', 'Only items that were sold from his place are billed from here.')
  }
  const { productId, description } = line
  if (!sales(shop).find(entryId)) {
    const sale = { challanId, name: `${number} · ${description}`, productId, invoiceId: null }
    sales(shop).add({ ...sale, quantity: threeDecimals(entry.millis) }, entryId)
  }
  return saleBills.make(shop, [entryId], asked).id
}

/** An entry that was wrong leaves its draft; one whose bill is issued has to stay. */
export function unbillSale(shop: Shop, entryId: string, reason: string): void {
  const sale = sales(shop).find(entryId)
  if (sale) saleBills.takeOff(shop, sale, reason)
}

/** The bills of a challan's entries, by the ids of these. */
export const saleBillsOf = (shop: Shop, challanId: string): ReadonlyMap<string, string | null> =>
  new Map(
    sales(shop)
      .list({ where: { challanId } })
      .map(({ id, invoiceId }) => [id, invoiceId]),
  )
