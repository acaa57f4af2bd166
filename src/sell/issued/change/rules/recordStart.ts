import { present } from '#/billing/present'
import { serviceKey } from '#/billing/serviceItem'
import { paiseToInput } from '#/billing/units'

/** What the ordinary forms start with when the assistant has understood what is to be made. */

type Text = string | null | undefined
type Amount = number | null | undefined

/** Gives the code of a named state, and an empty text for one that it does not know. */
export type StateCodeOf = (state: string) => string

const noStateCode: StateCodeOf = () => ''

/** Of a prepared action, the fields that are read here. */
export interface SaidParty {
  contact: {
    name: string
    phone?: Text
    gstin?: Text
    email?: Text
    address?: Text
    city?: Text
    pincode?: Text
    state?: Text
    creditLimitPaise?: Amount
    creditDays?: Amount
  }
}

export interface SaidItem {
  item: {
    name: string
    sellingPricePaise?: Amount
    unit?: Text
    hsnCode?: Text
    purchasePricePaise?: Amount
    mrpPaise?: Amount
  }
}

export interface SaidLine {
  /** The item, or the bill's line, that the words were matched to. */
  match?: {
    productId?: Text
    isService?: boolean | undefined
    name?: Text
    unit?: Text
    hsnCode?: Text
    gstRateBps?: Amount
    purchasePricePaise?: Amount
    sellingPricePaise?: Amount
    invoiceLineId?: Text
  } | null
  spokenName?: Text
  quantity: string
  unit?: Text
  pricePaise?: Amount
}

interface SaidLines {
  lines: readonly SaidLine[]
}

/** Money as the forms take it typed: "12.50", and "12" without paise. */
export const paiseText = (paise: number): string => paiseToInput(paise)

const amountText = (paise: Amount): string | undefined =>
  paise == null ? undefined : paiseText(paise)

export function partyStartOf({ contact }: SaidParty, stateCodeOf = noStateCode) {
  const { name, phone, gstin, email, address, city, pincode, state, creditDays } = contact
  return present({
    name,
    phone: phone ?? '',
    gstin: gstin ?? '',
    email: email || undefined,
    address: address || undefined,
    city: city || undefined,
    pincode: pincode || undefined,
    stateCode: state ? stateCodeOf(state) : undefined,
    creditLimit: amountText(contact.creditLimitPaise),
    creditDays: creditDays == null ? undefined : String(creditDays),
  })
}

export function itemStartOf({ item }: SaidItem) {
  const { name, sellingPricePaise, unit, hsnCode, purchasePricePaise, mrpPaise } = item
  return present({
    name,
    sellingPricePaise,
    unit,
    hsnCode: hsnCode || undefined,
    purchasePricePaise: purchasePricePaise ?? undefined,
    mrpPaise: mrpPaise ?? undefined,
  })
}

type SaidPurchase = SaidLines & {
  supplier?: { name: string; contactId: string } | null
  spokenSupplier?: Text
}

export const purchaseStartOf = ({ supplier, spokenSupplier, lines }: SaidPurchase) => ({
  vendorName: supplier?.name ?? spokenSupplier ?? '',
  vendorGstin: '',
  contactId: supplier?.contactId ?? '',
  lines: lines.map(({ match, spokenName, quantity, pricePaise }) => {
    const cost = pricePaise ?? match?.purchasePricePaise
    return {
      description: match?.name ?? spokenName ?? '',
      hsnCode: match?.hsnCode ?? '',
      quantity,
      // A box without a price is empty: a 0 in it would be bought for nothing.
      unitCost: cost ? paiseText(cost) : '',
      gstRate: match?.gstRateBps == null ? '' : String(match.gstRateBps / 100),
      productId: match?.productId ?? '',
    }
  }),
})

/** As the lines of the forms name it. */
const keyOf = (id: string, isService = false): string => (isService ? serviceKey(id) : id)

type SaidEstimate = SaidLines & { party?: { contactId: string; name: string } | null }

export const estimateStartOf = ({ party, lines }: SaidEstimate) => ({
  customer: party ? { id: party.contactId, name: party.name } : null,
  rows: lines.map(({ match, spokenName, quantity, unit, pricePaise }) => ({
    productId: (match?.productId && keyOf(match.productId, match.isService)) || null,
    name: match?.name ?? spokenName ?? '',
    quantity,
    unit: match?.unit ?? unit ?? '',
    rate: amountText(pricePaise) ?? '',
    price: match?.sellingPricePaise ?? null,
  })),
})

interface SaidExpense {
  expense: {
    amountPaise?: Amount
    what: string
    party?: { name: string } | null
    spokenParty?: Text
    paidBy?: Text
    vehicleNo?: Text
    siteId?: Text
  }
}

export const expenseStartOf = ({ expense }: SaidExpense) => ({
  amount: amountText(expense.amountPaise) ?? '',
  category: expense.what,
  party: expense.party?.name ?? expense.spokenParty ?? '',
  ...(expense.paidBy && { source: expense.paidBy }),
  ...(expense.vehicleNo && { vehicle: expense.vehicleNo }),
  ...(expense.siteId && { projectId: expense.siteId }),
})

/** How much of each line of the bill comes back. */
export const returnStartOf = ({ lines }: SaidLines): Record<string, string> =>
  Object.fromEntries(
    lines.flatMap(({ match, quantity }) =>
      match?.invoiceLineId ? [[match.invoiceLineId, quantity]] : [],
    ),
  )
