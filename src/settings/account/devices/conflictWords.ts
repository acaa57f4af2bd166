import { formatAddress } from '#/billing/address'
import { formatPaise } from '#/billing/units'
import { getLang, LANGUAGES, tr, trk } from '#/i18n/tr'
import { ITEM_FIELD_WORDS } from '#/masters/items/bulk/changedFields'
import { MSME_NAMES } from '#/masters/parties/form/rules/msmeNames'
import { isRecord } from '#/net/isRecord'
import { type CategoryRow, categoryPath } from '#/store/catalogue'
import type { OfCopy } from '#/store/fields/Field'
import type { PARTY_FIELDS } from '#/store/fields/party'
import { besideRx, rxEyeText, rxOf } from '#/trade/rules/eyePrescription'
import { fieldAt } from '#/trade/rules/fieldsAt'
import { labelOf } from '#/trade/rules/triLabel'
import { fmtDay } from '#/ui/doc/fmtDay'

/** What a form can change of a party: one that has no word here stands in a conflict by its name in the code. */
type PartyField = Exclude<keyof typeof PARTY_FIELDS, OfCopy | 'paidBeforePaise'>

const WORDS: Readonly<Record<PartyField, string> & Record<string, string>> = {
  ...ITEM_FIELD_WORDS,
  name: trk('Name'),
  displayName: trk('Name'),
  aliases: trk('Other names'),
  phone: trk('Phone'),
  email: trk('Email'),
  gstin: trk('GSTIN'),
  pan: trk('PAN'),
  stateCode: trk('State'),
  billingAddress: trk('Address'),
  shippingAddress: trk('Delivery address'),
  creditLimitPaise: trk('Credit limit'),
  paymentTermsDays: trk('Payment terms'),
  type: trk('Customer or supplier'),
  openingBalancePaise: trk('Opening balance'),
  openingBalanceDate: trk('Day of the opening balance'),
  tags: trk('Groups'),
  priceListId: trk('Price list'),
  unit: trk('Unit'),
  priceIncludesTax: trk('Price includes GST'),
  tradeFields: trk('More details'),
  customFields: trk('More details'),
  legalName: trk('Legal name'),
  msmeType: 'MSME',
  udyamNumber: trk('Udyam number'),
  interestRateBps: trk('Interest rate'),
  tcsRateBps: 'TCS',
  tcsSection: 'TCS',
  termPlan: trk('Payment terms'),
  payoutUpiId: trk('UPI ID'),
  payoutAccountLast4: trk('Account number'),
  payoutBankName: trk('Bank name'),
  payoutAccountName: trk('Account holder'),
  payoutIfsc: 'IFSC',
  sku: trk('Item code / SKU'),
  description: trk('Description'),
  defaultCessBps: trk('Cess'),
  isLiquor: trk('Liquor'),
  minSellingPricePaise: trk('Lowest price'),
  defaultDiscountBps: trk('Discount'),
  defaultDiscountPaise: trk('Discount'),
  negativeStockPolicy: trk('When stock runs out'),
  parentProductId: trk('Article'),
  replacedById: trk('Replaced by'),
  variantSize: trk('Size'),
  variantColour: trk('Colour'),
  overstockLevel: trk('Most to keep on the shelf'),
  sizeCurve: trk('Share of each size'),
  onlinePricePaise: trk('Price in the online store'),
  pricePaise: trk('Price'),
  ratePaise: trk('Price'),
  contactPersons: trk('Contact person'),
  notes: trk('Notes'),
  messageLang: trk('Language'),
  unitRates: trk('Other units'),
  autoPart: trk('Spare parts'),
  tracksBatches: trk('Batches'),
  tracksSerials: trk('Serial numbers'),
  isActive: trk('Active'),
}

const TYPES: Readonly<Record<string, string>> = {
  CUSTOMER: trk('Customer'),
  VENDOR: trk('Supplier'),
  BOTH: trk('Customer and supplier'),
}

const POLICIES: Readonly<Record<string, string>> = {
  ALLOW: trk('Allow'),
  WARN: trk('Warn me'),
  BLOCK: trk('Do not allow'),
}

const ofTrade = (field: string) => fieldAt('party', field) ?? fieldAt('item', field)

/** What people call a field; a box of the shop's own is called as it was named there. */
export function fieldWord(field: string): string {
  const word = WORDS[field]
  const own = word === undefined && ofTrade(field)
  return own ? labelOf(own.label, getLang()) : tr(word ?? field)
}

/** A code as the trade's own form has it, a day as people write it; null for what is no field of a trade. */
function tradeWord(key: string, value: unknown): string | null {
  const field = ofTrade(key)
  if (!field) return null
  const option = field.options?.find(([code]) => code === value)
  if (option) return labelOf(option[1], getLang())
  return field.type === 'date' ? fmtDay(String(value)) : null
}

/** What a list or a record was written as, where a conflict holds one. */
function readJson(value: string): unknown {
  try {
    return /^[[{]/.test(value) ? JSON.parse(value) : null
  } catch {
    return null
  }
}

/** An allergy, a size, the eyes: each with its name. */
export function tradeFacts(fields: unknown): string[] {
  const rx = rxOf(fields)
  const eyes = (['Right', 'Left'] as const).flatMap((side) => rxEyeText(rx, side) || [])
  const named = Object.entries(besideRx(fields)).map(
    ([key, value]) => `${fieldWord(key)}: ${tradeWord(key, value) ?? String(value)}`,
  )
  return [...named, ...eyes]
}

/** Fields that hold others. */
const HOLDING: ReadonlySet<string> = new Set(['contactPersons', 'unitRates', 'autoPart'])

/** What a list or a record holds, without the ids, which nobody can read. */
function heldText(held: unknown, key = ''): string {
  if (Array.isArray(held)) return held.map((one) => heldText(one, key)).join(', ')
  if (isRecord(held)) {
    return Object.entries(held)
      .filter(([name, one]) => !name.endsWith('Id') && one !== null && one !== '')
      .map(([name, one]) => heldText(one, name))
      .filter(Boolean)
      .join(' · ')
  }
  return valueWord(key, String(held), [])
}

/** As people write it: amounts and rates are kept in their smallest parts, a category by its id. */
export function valueWord(
  field: string,
  value: string,
  categories: readonly CategoryRow[],
): string {
  if (field === 'categoryId') return categoryPath(value, categories) ?? value
  if (field === 'type') return tr(TYPES[value] ?? value)
  if (field === 'msmeType') return tr(MSME_NAMES[value] ?? value)
  if (field === 'messageLang') return LANGUAGES.find(({ code }) => code === value)?.label ?? value
  if (field === 'openingBalanceDate') return fmtDay(value)
  if (field === 'negativeStockPolicy') return tr(POLICIES[value] ?? value)
  if (field === 'notForSale') return value === 'true' ? tr('Hidden') : tr('For sale')
  if (value === 'true') return tr('Yes')
  if (value === 'false') return tr('No')
  const word = tradeWord(field, value)
  if (word) return word
  if (HOLDING.has(field)) return heldText(readJson(value) ?? value)
  const read = readJson(value)
  if (Array.isArray(read))
    return read.every((one) => typeof one === 'string') ? read.join(', ') : value
  if (field === 'tradeFields' && read) return tradeFacts(read).join(' · ')
  if (field === 'customFields' && read) return Object.values(read).join(' · ')
  if (read) return formatAddress(read) ?? value
  if (!/^-?\d+$/.test(value)) return value
  if (field.endsWith('Paise')) return formatPaise(Number(value))
  return field.endsWith('Bps') ? `${Number(value) / 100}%` : value
}
