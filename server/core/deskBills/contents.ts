import type { InvoiceBody } from '#/billing/invoiceBody'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { type BillInput, type ChargeInput, type LineInput, MOST_LINES } from '../bills/input'
import { asPriced, atOwnPrices } from '../bills/makeDraft'

/** Only the names that a bill knows: it takes others along, and a misspelt one would go unnoticed. */
type Known<Sent> = { [Name in keyof Sent as string extends Name ? never : Name]: Sent[Name] }

interface Of {
  /** The id of the record that it bills, or of several (`ofAll`). What names none is of the whole bill. */
  of?: string
}

/** For one line that bills several records. */
export const ofAll = (records: readonly { id: string }[]): string =>
  records.map(({ id }) => id).join(' ')

export const idsIn = (of: string | undefined): string[] => of?.split(' ') ?? []

/**
 * An item, a service, or mere text with its `description`, `hsnCode` and `gstRateBps`. Without a price it gets
 * the item's own. GST is in the price where the shop's prices hold it, unless `priceIncludesTax` says otherwise.
 */
export type DeskLine = Known<LineInput> & Of

/** What is charged beside the lines; also what was paid for the customer as his pure agent. */
export type DeskCharge = Known<ChargeInput> & Of

type Header = {
  [Name in keyof Omit<InvoiceBody, 'contactId' | 'lines' | 'additionalCharges' | 'soldBy'>]?:
    | InvoiceBody[Name]
    | null
}

/** What a desk writes on a bill. */
export interface Contents extends Header {
  contactId: string | null | undefined
  /** Now, unless the desk lets its people choose the day. */
  invoiceDate?: string
  lines?: readonly DeskLine[]
  additionalCharges?: readonly DeskCharge[]
}

export const withoutOf = <Part extends Of>({ of: _of, ...part }: Part): Omit<Part, 'of'> => part

/** The bill that the contents make, with a price on each line. */
export function billInputOf(shop: Shop, origin: string, contents: Contents): BillInput {
  const { contactId, invoiceDate, lines = [], additionalCharges = [], ...header } = contents
  if (!contactId) return refuse(422, 'NO_CUSTOMER', 'Choose the customer whom this bill is for.')
  if (lines.length > MOST_LINES) {
    refuse(422, 'TOO_MANY_LINES', 'That is too much for one bill. Pick less, and make two of it.')
  }
  return asPriced(shop, {
    ...header,
    contactId,
    origin,
    invoiceDate: invoiceDate ?? new Date(shop.madeAt()).toISOString(),
    lines: atOwnPrices(shop, lines.map(withoutOf)),
    additionalCharges: additionalCharges.map(withoutOf),
  })
}

/** The lines of a document that was priced already: the bill comes to the same. */
export const asPricedBefore = (lines: readonly LineInput[]): DeskLine[] =>
  lines.map(({ id: _id, priceIncludesTax, ...line }) => ({
    ...line,
    priceIncludesTax: priceIncludesTax ?? false,
  }))
