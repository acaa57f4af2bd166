import { indiaDay } from '#/billing/indiaDay'
import { isHeadedWithTax, isMrpHeading } from '#/settings/data/bring-in/rules/withTax'
import { GROUPED } from '#/settings/data/rules/findColumns'
import { plainHeading } from '#/settings/data/rules/plainHeading'
import { partiesUnder } from '#/settings/data/rules/partiesUnder'
import { importFieldName } from '#/settings/data/tools/rules/importFields'
import type { ComingIn } from '#/settings/data/tools/rules/comingIn'
import { missingFields } from '#/settings/data/tools/rules/importSteps'
import type { RateAnswers } from '#/settings/data/tools/rules/rateReview'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import type { Contact } from '../parties/parties'
import { chargesGst } from '../bills/chargesGst'
import { signedQuantity } from '../stock/stock'
import { businessOf } from '../business/business'
import { profileOf } from '../business/profileOf'
import { mappableFields, requiredFields } from './fields'
import type { ImportRow } from './file'
import type { Planned } from './planned'
import { type NewItem, planNewItems } from './planItems'
import { planNewParties } from './planParties'
import { type DataImport, imports, type Mapping, rowsOf } from './records'
import type { Cell } from './values'

function checkMapping(shop: Shop, { entity, columns }: DataImport, mapping: Mapping): void {
  const offered = mappableFields(entity, profileOf(shop))
  const fields = Object.entries(mapping).map(([column, field]) =>
    columns.includes(column) && offered.includes(field)
      ? field
      : refuse(422, 'BAD_MAPPING', 'This file has no such column. Choose it again.'),
  )
  const twice = fields.find((field, at) => fields.indexOf(field) !== at)
  if (twice) {
    const name = importFieldName(twice, 'en')
    refuse(422, 'FIELD_TWICE', `Two columns are "${name}". Set one of them to Skip.`, {
      field: twice,
    })
  }
  const missing = missingFields(
    requiredFields(entity, businessOf(shop), profileOf(shop)),
    mapping,
  )[0]
  if (missing) {
    refuse(422, 'FIELD_MISSING', `Still need a column for: ${importFieldName(missing, 'en')}`)
  }
}

/** How an empty cell is written by hand. */
const NOTHING = /^(-+|n\/?a)$/i

/** Such a list has a row for each bill, and not for each party. */
const OF_BILLS = /^(bill|invoice|ref|voucher) number$/

function cellsBy({ columns, mapping, titles = [] }: DataImport): (row: ImportRow) => Cell {
  const places = new Map(
    Object.entries(mapping).map(([column, field]) => [field, columns.indexOf(column)]),
  )
  // "Price (incl. GST)" says it of every price.
  const priceAt = places.get('sellingPriceRupees') ?? -1
  const price = columns[priceAt] ?? ''
  if (isMrpHeading(price) && !places.has('mrpRupees')) places.set('mrpRupees', priceAt)
  const isWithTax = isHeadedWithTax(price)
  const headings = columns.map(plainHeading)
  const isKhata = places.has('receivableRupees') && places.has('payableRupees')
  const entry = headings.findIndex((one) => OF_BILLS.test(one) || (isKhata && one === 'date'))
  if (entry >= 0) places.set('entry', entry)
  const named = ['displayName', 'gstin'].map((field) => columns[places.get(field) ?? -1] ?? '')
  const ofAll = new Map([
    ['priceIncludesTax', isWithTax === null ? '' : isWithTax ? 'Yes' : 'No'],
    ['type', partiesUnder(named, titles) ?? ''],
    ['typeIsGroup', GROUPED.exec(columns[places.get('type') ?? -1] ?? '')?.[0] ?? ''],
  ])
  return ({ cells }) =>
    (field) =>
      (cells[places.get(field) ?? -1] ?? '').trim().replace(NOTHING, '') || (ofAll.get(field) ?? '')
}

export type Plan =
  | ({ entity: 'products' } & Planned<NewItem>)
  | ({ entity: 'contacts' } & Planned<Contact>)

/** What the file would bring in now: the shop may have changed since it was checked. */
export function planOf(shop: Shop, one: Saved<DataImport>, answers: RateAnswers): Plan {
  const { rows } = rowsOf(shop).get(one.id)
  const cellOf = cellsBy(one)
  const today = indiaDay(shop.db.now())
  return one.entity === 'products'
    ? { entity: 'products', ...planNewItems(shop, rows, cellOf, answers) }
    : { entity: 'contacts', ...planNewParties(shop, rows, cellOf, today) }
}

const FIRST_SHOWN = 3

function comingIn(plan: Plan, isTaxed: boolean): ComingIn {
  if (plan.entity === 'products') {
    const items = plan.ready.slice(0, FIRST_SHOWN).map(({ item, openings }) => {
      const millis = openings.reduce((sum, one) => sum + one.millis, 0)
      return {
        name: item.name,
        pricePaise: item.sellingPricePaise ?? 0,
        isWithTax: isTaxed ? item.priceIncludesTax === true : null,
        stock: millis ? `${signedQuantity(millis)} ${item.unit ?? ''}`.trim() : null,
      }
    })
    return { items, receivePaise: 0, payPaise: 0 }
  }
  // What a supplier has is owed by the shop.
  const owed = plan.ready.map(
    ({ type, openingBalancePaise }) => (type === 'VENDOR' ? -1 : 1) * (openingBalancePaise ?? 0),
  )
  const sum = (side: number) => owed.reduce((total, paise) => total + Math.max(0, side * paise), 0)
  return { items: [], receivePaise: sum(1), payPaise: sum(-1) }
}

export function checkImport(shop: Shop, id: string, mapping: Mapping) {
  const one = imports(shop).get(id)
  if (one.status !== 'UPLOADED') {
    refuse(409, 'IMPORT_DONE', 'This file has come in already.')
  }
  checkMapping(shop, one, mapping)
  const mapped = imports(shop).change(id, { mapping })
  const plan = planOf(shop, mapped, {})
  const { ready, errors, rateReview } = plan
  return {
    // Several rows may be one item.
    validRows: ready.length === 0 ? 0 : one.rowCount - errors.length,
    totalRows: one.rowCount,
    invalidRows: errors.length,
    errors,
    rateReview,
    comingIn: comingIn(plan, chargesGst(shop)),
    committable: errors.length === 0 && ready.length > 0,
  }
}
