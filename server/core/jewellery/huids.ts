import type { HuidRegisterRow } from '#/desks/jewellery/pieces/client'
import { gramsToMg, mgToGrams } from '#/billing/jewelleryPrice'
import type { Shop } from '../../frame/shop'
import { products } from '../items'
import { billsHaving, fieldOf, linesKept } from '../reports/trade/billFacts'
import { hallmarkBatches } from './hallmarks'
import { onHand } from '../stock'
import { placesOf } from './places'
import { codeOf, tags } from './tags'

export interface HuidRow extends HuidRegisterRow {
  metal: string
  purity: string
}

const gramsOr = (text: string): string | null => {
  const mg = gramsToMg(text)
  return mg === null ? null : mgToGrams(mg)
}

/**
 * Every HUID that the shop knows, each once: from its tags, from pieces that came back hallmarked, from its
 * items, and from bills of pieces without a tag.
 */
export function huidRows({ whole: shop }: Shop): HuidRow[] {
  const rows = new Map<string, HuidRow>()
  const items = products(shop).list()
  const itemOf = new Map(items.map((item) => [item.id, item] as const))
  /** One that was bought back is in stock, though it was sold before. */
  const add = (row: HuidRow) => {
    const known = rows.get(row.huid)
    if (!known || (known.status === 'SOLD' && row.status !== 'SOLD')) rows.set(row.huid, row)
  }

  const places = placesOf(shop)
  for (const tag of tags(shop).list({ newestFirst: true })) {
    const huid = codeOf(tag.huid)
    const item = itemOf.get(tag.productId)
    const place = places.get(tag.id)
    if (!huid) continue
    add({
      huid,
      tagNo: tag.tagNo,
      description: item?.name ?? '',
      netGrams: tag.netWt,
      status: place?.place ?? 'IN_STOCK',
      billNumber: place?.place === 'SOLD' ? place.number : null,
      metal: item ? fieldOf(item, 'metal') : '',
      purity: item ? fieldOf(item, 'purity') : '',
    })
  }

  const billed = new Map<string, HuidRow>()
  for (const bill of billsHaving(shop, 'huid')) {
    for (const line of linesKept(shop, bill)) {
      const huid = codeOf(fieldOf(line, 'huid'))
      if (!huid || billed.has(huid)) continue
      billed.set(huid, {
        huid,
        tagNo: fieldOf(line, 'tagNo') || null,
        description: line.sourceName,
        netGrams: gramsOr(fieldOf(line, 'netWt')),
        status: 'SOLD',
        billNumber: bill.invoiceNumber,
        metal: fieldOf(line, 'metal'),
        purity: fieldOf(line, 'purity'),
      })
    }
  }
  for (const row of billed.values()) if (!rows.has(row.huid)) rows.set(row.huid, row)

  const inStock = { tagNo: null, status: 'IN_STOCK', billNumber: null } as const
  for (const { pieces } of hallmarkBatches(shop).list()) {
    for (const { huid, tagId, description, netMg, purity } of pieces) {
      if (!huid || tagId || rows.has(huid)) continue
      const netGrams = mgToGrams(netMg)
      add({ ...inStock, huid, description, netGrams, metal: '', purity: purity ?? '' })
    }
  }
  const stock = onHand(shop)
  for (const item of items) {
    const huid = codeOf(fieldOf(item, 'huid'))
    if (!huid || rows.has(huid) || !item.isActive) continue
    const [metal, purity] = [fieldOf(item, 'metal'), fieldOf(item, 'purity')]
    const netGrams = gramsOr(fieldOf(item, 'netWt'))
    const status = (stock.get(item.id) ?? 0) > 0 ? 'IN_STOCK' : 'SOLD'
    add({ ...inStock, status, huid, description: item.name, netGrams, metal, purity })
  }
  return [...rows.values()]
}
