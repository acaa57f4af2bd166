/*
 * Turns the card that is open in the assistant into the small record that goes along with the next
 * question. pendingOf hands the prepared action to fieldsOf, which picks what to carry by the kind
 * of action; contacts, items, lines and trade tasks have helpers of their own. Amounts pass
 * through typedRupees and most values through texts, so what was not said leaves no key behind. An
 * action that yields null has no draft, and isOpenDraft rests on that same answer.
 */
import type {
  BusinessFields,
  ContactFields,
  ItemFields,
  PreparedAction,
  TradeTaskAction,
} from './preparedAction'
import { taskFields } from './tradeTasks'

type Fields = Readonly<Record<string, unknown>>

/** An open card as the next question carries it, so that the server changes it instead of beginning anew. */
export interface PendingDraft {
  readonly action: PreparedAction['action']
  readonly fields: Fields
  /** It was only offered, beside a question that is still open. */
  readonly isOffered?: boolean | undefined
}

/**
 * Nought counts as said, because its text is "0"; null, an empty text, booleans and objects do
 * not.
 */
const isSaid = (value: unknown): value is string | number =>
  (typeof value === 'string' || typeof value === 'number') && String(value) !== ''

/** Those that were said, as texts. */
const texts = (values: object): Record<string, string> =>
  Object.fromEntries(
    Object.entries(values)
      .filter(([, value]) => isSaid(value))
      .map(([name, value]) => [name, String(value)]),
  )

/** As somebody would type it: 15000 paise are "150", 950 are "9.50". */
function typedRupees(paise: number | null | undefined): string | null {
  // Null stays null so that texts drops the field; a limit of 0 paise becomes "0" and is kept.
  if (paise === null || paise === undefined) return null
  const rest = paise % 100
  // The padding keeps 4505 paise at "45.05"; without it the 5 left over would read as "45.5".
  return `${Math.floor(paise / 100)}${rest ? `.${String(rest).padStart(2, '0')}` : ''}`
}

const contactOf = (contact: ContactFields): Fields =>
  texts({
    name: contact.name,
    phone: contact.phone,
    gstin: contact.gstin,
    email: contact.email,
    address: contact.address,
    city: contact.city,
    pincode: contact.pincode,
    state: contact.state,
    creditLimit: typedRupees(contact.creditLimitPaise),
    creditDays: contact.creditDays,
  })

const itemOf = (item: ItemFields): Fields =>
  texts({
    name: item.name,
    price: typedRupees(item.sellingPricePaise),
    unit: item.unit,
    hsn: item.hsnCode,
    cost: typedRupees(item.purchasePricePaise),
    mrp: typedRupees(item.mrpPaise),
  })

/**
 * The shop's own name for an item wins over the spoken one, which stands in where nothing matched.
 * Unit and price are not carried.
 */
const linesOf = (
  lines: readonly {
    readonly quantity: string
    readonly spokenName: string
    readonly match?: { readonly name: string } | null
  }[],
) =>
  lines.map(({ quantity, spokenName, match }) => ({
    name: match?.name ?? spokenName,
    qty: quantity,
  }))

function taskOf({
  task,
  party,
  spokenParty,
  target,
  values,
  lines,
  said: first,
}: TradeTaskAction): Fields {
  const said: Readonly<Record<string, unknown>> = values
  // Walks the fields that the task lists, so a value under another key is left out. A money value
  // that came as a number is in paise and is converted; one that came as text goes on as it is.
  const shown = taskFields(task).map(({ key, isMoney }) => {
    const value = said[key]
    return [key, isMoney && typeof value === 'number' ? typedRupees(value) : value]
  })
  // A record labelled with the party's own name would merely say the party twice, so its label is
  // sent as the number just where the two differ.
  const number = target && target.label !== party?.name ? target.label : null
  return {
    task,
    values: texts(Object.fromEntries(shown)),
    ...texts({ party: party?.name ?? spokenParty, number, said: first }),
    ...(lines && lines.length > 0 && { items: linesOf(lines) }),
  }
}

function fieldsOf(prepared: PreparedAction): Fields | null {
  switch (prepared.action) {
    case 'customer':
    case 'supplier':
      return { contact: contactOf(prepared.contact) }
    case 'item':
      return { item: itemOf(prepared.item) }
    case 'edit_party':
      return {
        ...texts({ target: prepared.target?.name ?? prepared.spokenTarget }),
        contact: contactOf(prepared.changes),
      }
    case 'edit_item':
      return {
        ...texts({ target: prepared.target?.name ?? prepared.spokenTarget }),
        item: itemOf(prepared.changes),
      }
    case 'edit_doc':
    case 'cancel_doc':
      // A name or number from the matched document goes before the spoken one, which is used when
      // there is no match.
      return texts({
        docType: prepared.docType,
        number: prepared.target?.number ?? prepared.spokenNumber,
        party: prepared.target?.partyName ?? prepared.spokenParty,
        ...(prepared.action === 'cancel_doc' && { reason: prepared.reason }),
      })
    case 'credit_note':
      return {
        ...texts({
          number: prepared.invoice?.number,
          party: prepared.party?.name ?? prepared.spokenParty,
        }),
        items: linesOf(prepared.lines),
      }
    case 'stock': {
      const name = prepared.item?.name ?? prepared.spokenItem
      const { quantity, direction, reason } = prepared
      return { ...(name && { item: { name } }), ...texts({ qty: quantity, direction, reason }) }
    }
    case 'pay_supplier':
      return texts({
        party: prepared.party?.name ?? prepared.spokenParty,
        amount: typedRupees(prepared.amountPaise),
        paidBy: prepared.paidBy,
        said: prepared.said,
      })
    case 'delete_record':
      return texts({
        recordType: prepared.recordType,
        target: prepared.target?.name ?? prepared.spokenTarget,
      })
    case 'edit_business':
      return { business: texts(prepared.changes satisfies BusinessFields) }
    case 'edit_numbering': {
      const { prefix, next } = prepared.changes
      return texts({ docType: prepared.docType, prefix, next })
    }
    case 'staff':
      return texts({
        op: prepared.op,
        member: prepared.target?.name ?? prepared.invite?.name,
        email: prepared.invite?.email,
        phone: prepared.invite?.phone,
        preset: prepared.preset,
      })
    case 'trade_task':
      return taskOf(prepared)
    default:
      // Kinds without a case above, such as a sale or a payment, carry just the words they were
      // read from; without those there is no draft.
      return prepared.said ? { said: prepared.said } : null
  }
}

/** Null for work that a later question does not change. */
export function pendingOf(prepared: PreparedAction | null | undefined): PendingDraft | null {
  const fields = prepared ? fieldsOf(prepared) : null
  // An empty record is still truthy: a supplier payment of which nothing was said gives a draft
  // with no fields, not null.
  return prepared && fields ? { action: prepared.action, fields } : null
}

export const isOpenDraft = (prepared: PreparedAction | null | undefined): boolean =>
  pendingOf(prepared) !== null
