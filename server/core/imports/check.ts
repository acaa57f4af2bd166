/*
 * Turns an uploaded list and the columns chosen for it into a plan of what would come in, and
 * reports on that plan before anything is added. checkImport refuses a mapping that cannot work,
 * saves the choice on the import record and counts good and bad rows. planOf builds the plan from
 * the stored rows and the saved mapping, and the commit calls it again, so both judge the rows by
 * the same code. Between them cellsBy turns a row into a lookup by field, so that the planners can
 * ask for a field without knowing its column.
 */
import { indiaDay } from '#/billing/indiaDay'
import type { SheetRow } from '#/settings/data/bring-in/rules/listIn'
import { isHeadedWithTax, isMrpHeading } from '#/settings/data/bring-in/rules/withTax'
import { GROUPED } from '#/settings/data/rules/findColumns'
import { plainHeading } from '#/settings/data/rules/plainHeading'
import { partiesUnder } from '#/settings/data/rules/partiesUnder'
import { importFieldName } from '#/settings/data/tools/rules/importFields'
import type { LeftOutRow } from '#/settings/data/tools/rules/leftOut'
import { missingFields } from '#/settings/data/tools/rules/importSteps'
import type { RateAnswers } from '#/settings/data/tools/rules/rateReview'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { chargesGst } from '../bills/chargesGst'
import { businessOf } from '../business/business'
import { profileOf } from '../business/profileOf'
import { itemsComing, partiesComing } from './comingIn'
import { mappableFields, requiredFields } from './fields'
import { type ItemPlan, planNewItems } from './planItems'
import { type PartyPlan, planNewParties } from './planParties'
import type { RowProblem } from './planned'
import { type DataImport, imports, type Mapping, rowsOf } from './records'
import type { Cell } from './values'

/**
 * Stops at the first thing wrong: a column or field that is not offered, then a field set twice,
 * then a required field without a column.
 */
function checkMapping(
  shop: Shop,
  { entity, columns }: DataImport,
  mapping: Mapping,
  defaultHsn: string,
): void {
  // What is offered depends on the shop's trade, so a field that a parts shop may choose can be
  // refused in another shop.
  const offered = mappableFields(entity, profileOf(shop))
  const fields = Object.entries(mapping).map(([column, field]) =>
    columns.includes(column) && offered.includes(field)
      ? field
      : refuse(422, 'BAD_MAPPING', 'This file has no such column. Choose it again.'),
  )
  // For name, unit, name the third one stands at 2 while indexOf gives 0, so "name" is found. Let
  // through, the later column would silently replace the earlier one in cellsBy, which keeps one
  // place for each field.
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
    defaultHsn,
  )[0]
  if (missing) {
    refuse(422, 'FIELD_MISSING', `Still need a column for: ${importFieldName(missing, 'en')}`)
  }
}

/** How an empty cell is written by hand, and a nought of rupees by Excel: "₹ -". */
const NOTHING = /^(([₹?]|rs\.?)? *-+|n\/?a)$/i

/** Such a list has a row for each bill, and not for each party. */
const OF_BILLS = /^(bill|invoice|ref|voucher) number$/

/**
 * The places are worked out once for the file, and the function that comes back is then called for
 * each row. A field without a column has place -1, which reads as empty.
 */
function cellsBy({ columns, mapping, titles = [] }: DataImport): (row: SheetRow) => Cell {
  const places = new Map(
    Object.entries(mapping).map(([column, field]) => [field, columns.indexOf(column)]),
  )
  // "Price (incl. GST)" says it of every price.
  const priceAt = places.get('sellingPriceRupees') ?? -1
  const price = columns[priceAt] ?? ''
  // One column can serve as both: under an MRP heading the price is read as the MRP too, unless
  // another column is set to that.
  if (isMrpHeading(price) && !places.has('mrpRupees')) places.set('mrpRupees', priceAt)
  const isWithTax = isHeadedWithTax(price)
  const headings = columns.map(plainHeading)
  const isKhata = places.has('receivableRupees') && places.has('payableRupees')
  // Found by its heading and not by the mapping. A date marks an entry only where the list has
  // both a receivable and a payable column.
  const entry = headings.findIndex((one) => OF_BILLS.test(one) || (isKhata && one === 'date'))
  if (entry >= 0) places.set('entry', entry)
  const named = ['displayName', 'gstin'].map((field) => columns[places.get(field) ?? -1] ?? '')
  // What the headings and titles say for the whole list. It is used only where a row's own cell is
  // empty, and a heading that says nothing of tax stays empty instead of becoming "No".
  const ofAll = new Map([
    ['priceIncludesTax', isWithTax === null ? '' : isWithTax ? 'Yes' : 'No'],
    ['type', partiesUnder(named, titles) ?? ''],
    ['typeIsGroup', GROUPED.exec(columns[places.get('type') ?? -1] ?? '')?.[0] ?? ''],
  ])
  return ({ cells }) =>
    (field) =>
      (cells[places.get(field) ?? -1] ?? '').trim().replace(NOTHING, '') || (ofAll.get(field) ?? '')
}

export type Plan = ({ entity: 'products' } & ItemPlan) | ({ entity: 'contacts' } & PartyPlan)

/** What the file would bring in now: the shop may have changed since it was checked. */
export function planOf(shop: Shop, one: Saved<DataImport>, answers: RateAnswers): Plan {
  // The rows are kept apart from the import, under the same id, and the commit removes them: no
  // plan can be made after that.
  const { rows } = rowsOf(shop).get(one.id)
  const cellOf = cellsBy(one)
  const today = indiaDay(shop.db.now())
  return one.entity === 'products'
    ? {
        entity: 'products',
        ...planNewItems(shop, rows, cellOf, answers, one),
      }
    : { entity: 'contacts', ...planNewParties(shop, rows, cellOf, today) }
}

/** The rows that stay out as they stand in the file: by its number alone nobody finds one again. */
function leftOutOf(shop: Shop, one: Saved<DataImport>, errors: readonly RowProblem[]) {
  // A set, so that a row is listed once however many problems name it.
  const left = new Set(errors.map(({ row }) => row))
  const cellOf = cellsBy(one)
  const name = one.entity === 'products' ? 'name' : 'displayName'
  return rowsOf(shop)
    .get(one.id)
    .rows.filter(({ row }) => left.has(row))
    .map((row): LeftOutRow => ({ row: row.row, name: cellOf(row)(name), cells: row.cells }))
}

export function checkImport(
  shop: Shop,
  id: string,
  {
    mapping,
    hasTaxInPrices = null,
    defaultHsn = '',
    rateAnswers = {},
  }: Pick<DataImport, 'mapping' | 'hasTaxInPrices'> & {
    defaultHsn?: string | undefined
    rateAnswers?: RateAnswers | undefined
  },
) {
  const one = imports(shop).get(id)
  if (one.status !== 'UPLOADED') {
    refuse(409, 'IMPORT_DONE', 'This file has come in already.')
  }
  checkMapping(shop, one, mapping, defaultHsn)
  // Saved before planning, because planOf reads the mapping from the record, as the commit does
  // later. The rate answers are not saved here and have to be sent again with the commit.
  const mapped = imports(shop).change(id, { mapping, hasTaxInPrices, defaultHsn })
  const plan = planOf(shop, mapped, rateAnswers)
  const { ready, errors, rateReview } = plan
  // A question that is answered stays on the screen, so that the answer can be changed.
  const asked =
    Object.keys(rateAnswers).length > 0 ? planOf(shop, mapped, {}).rateReview : rateReview
  // Of 10 rows with 2 errors 8 are valid, even if ready holds only 6 items because three of the
  // rows are batches of one. With any error committable is false, though commitImport still takes
  // the good rows when told to skip the others.
  return {
    // Several rows may be one item.
    validRows: ready.length === 0 ? 0 : one.rowCount - errors.length,
    totalRows: one.rowCount,
    invalidRows: errors.length,
    errors,
    leftOut: leftOutOf(shop, mapped, errors),
    rateReview: rateReview && { ...rateReview, questions: asked?.questions ?? [] },
    comingIn:
      plan.entity === 'products' ? itemsComing(plan.ready, chargesGst(shop)) : partiesComing(plan),
    hasTaxInPrices: plan.entity === 'products' ? plan.hasTaxInPrices : null,
    needHsn: plan.entity === 'products' ? plan.needHsn : 0,
    committable: errors.length === 0 && ready.length > 0,
  }
}
