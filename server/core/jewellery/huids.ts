import type { HuidRegisterRow } from '#/desks/jewellery/pieces/client'
import { gramsToMg, mgToGrams } from '#/billing/jewelleryPrice'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { fromJson } from '../../frame/trusted'
import type { Bill } from '../bills/bills'
import { products } from '../items/items'
import { fieldOf, linesKept } from '../reports/trade/billFacts'
import { hallmarkBatches } from './hallmarks'
import { onHand } from '../stock/stock'
import { placeOf, placesOf } from './places'
import { codeOf, tags, tagsWith } from './tags'

export interface HuidRow extends HuidRegisterRow {
  metal: string
  purity: string
}

const gramsOr = (text: string): string | null => {
  const mg = gramsToMg(text)
  return mg === null ? null : mgToGrams(mg)
}

/**
 * The HUIDs on issued bills, as they stand there. Of 50,000 bills none is read again to check a single one: that
 * would hold up every till for a second.
 */
export const BILLED_HUIDS = `
  CREATE TABLE IF NOT EXISTS billed_huids (
    business_id TEXT NOT NULL,
    huid TEXT NOT NULL,
    document_id TEXT NOT NULL,
    billed_at TEXT NOT NULL,
    data TEXT NOT NULL,
    PRIMARY KEY (business_id, huid, document_id)
  ) STRICT, WITHOUT ROWID;
  CREATE INDEX IF NOT EXISTS billed_huids_by_document ON billed_huids (business_id, document_id);
`

/** What came back from a bill, or stands on a cancelled one, is not sold by it. */
export function keepBilledHuids({ whole: shop }: Shop, bill: Saved<Bill>): void {
  const documentId = bill.id
  shop.run('DELETE FROM billed_huids WHERE business_id = :business AND document_id = :documentId', {
    documentId,
  })
  if (bill.status !== 'ISSUED' || !bill.lines.some((line) => fieldOf(line, 'huid'))) return
  for (const line of linesKept(shop, bill)) {
    const huid = codeOf(fieldOf(line, 'huid'))
    if (!huid) continue
    const row: HuidRow = {
      huid,
      tagNo: fieldOf(line, 'tagNo') || null,
      description: line.sourceName,
      netGrams: gramsOr(fieldOf(line, 'netWt')),
      status: 'SOLD',
      billNumber: bill.invoiceNumber,
      metal: fieldOf(line, 'metal'),
      purity: fieldOf(line, 'purity'),
    }
    shop.run(
      `INSERT OR REPLACE INTO billed_huids (business_id, huid, document_id, billed_at, data)
       VALUES (:business, :huid, :documentId, :billedAt, :data)`,
      { huid, documentId, billedAt: bill.createdAt, data: JSON.stringify(row) },
    )
  }
}

/** The newest bill of a piece comes first. */
const billedRows = (shop: Shop, huid: string | null): HuidRow[] =>
  shop
    .rows<{ data: string }>(
      `SELECT data FROM billed_huids WHERE business_id = :business ${huid ? 'AND huid = :huid' : ''}
       ORDER BY billed_at DESC`,
      huid ? { huid } : {},
    )
    .map(({ data }) => fromJson<HuidRow>(data))

/**
 * Every HUID that the shop knows, each once: from its tags, from pieces that came back hallmarked, from its
 * items, and from bills of pieces without a tag.
 * @param only one HUID, of which alone it is asked
 */
export function huidRows({ whole: shop }: Shop, only: string | null = null): HuidRow[] {
  const rows = new Map<string, HuidRow>()
  const items = products(shop).list()
  const itemOf = new Map(items.map((item) => [item.id, item] as const))
  /** One that was bought back is in stock, though it was sold before. */
  const add = (row: HuidRow) => {
    const known = rows.get(row.huid)
    if (!known || (known.status === 'SOLD' && row.status !== 'SOLD')) rows.set(row.huid, row)
  }

  const tagged = only ? tagsWith(shop, 'huid', [only]) : tags(shop).list({ newestFirst: true })
  const places = only
    ? new Map(tagged.map(({ id }) => [id, placeOf(shop, id)] as const))
    : placesOf(shop)
  for (const tag of tagged) {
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
  for (const row of billedRows(shop, only)) if (!rows.has(row.huid)) rows.set(row.huid, row)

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
