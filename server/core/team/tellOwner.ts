import { formatPaise } from '#/billing/units'
import type { AccessBox } from '#/settings/team/rules/accessGrid'
import type { Shop } from '../../frame/shop'
import type { Change } from '../changes/history'
import { deliver } from '../alerts/outbox'
import { contacts } from '../parties/parties'
import { changesText } from '../changes/changesText'
import { trustSettingsOf } from '../settings/trust'

/** What a bill and a payment are known by. */
export interface Changed {
  id: string
  invoiceNumber?: string | null
  /** Of a supplier's bill. */
  billNumber?: string | null
  vendorName?: string | null
  contactId?: string | null
  payerName?: string | null
  amountPaise?: number
  allocations?: readonly {
    invoiceId: string
    invoice: { invoiceNumber: string | null }
    ofContactId?: string
  }[]
}

interface Deed {
  kind: 'invoice' | 'payment' | 'purchase_bill'
  action: string
  reason: string | null
  changes: readonly Change[]
  document: Changed
}

/** One change of a finished bill or of received money, as its alert tells it. */
export interface ToldChange extends Pick<Deed, 'reason' | 'changes'> {
  /** Read after the name of who did it, which goes when they delete their account. */
  did: string
  /** Whose money or bill it was, and which bill. */
  about: string
  byUserId: string | null
  invoiceId: string | null
}

/** The rest stands in the document's history. */
const MOST_CHANGES = 8

export const toldChanges = (shop: Shop) => shop.records<ToldChange>('toldChange')

function didOf({ kind, action, document }: Deed): string | null {
  if (kind === 'invoice') {
    const number = document.invoiceNumber ?? '—'
    if (action === 'edit') return `changed bill ${number}`
    return action === 'cancel' ? `cancelled bill ${number}` : null
  }
  if (kind === 'purchase_bill') {
    const number = document.billNumber ?? '—'
    if (action === 'edit') return `changed purchase bill ${number}`
    return action === 'delete' ? `took back purchase bill ${number}` : null
  }
  const amount = formatPaise(document.amountPaise ?? 0)
  if (action === 'edit') return `changed a payment of ${amount}`
  if (action === 'refund') return `gave back money of a payment of ${amount}`
  // One customer's money that pays for another's goods leaves cash over.
  const isOthers = document.allocations?.some(({ ofContactId }) => ofContactId)
  if (action === 'allocate' && isOthers) {
    return `used a payment of ${amount} for another customer’s bill`
  }
  return action === 'void' ? `cancelled a payment of ${amount}` : null
}

function aboutOf(
  { whole: shop }: Shop,
  { contactId, payerName, vendorName, allocations = [] }: Changed,
): string {
  const party = contactId ? contacts(shop).find(contactId)?.displayName : (payerName ?? vendorName)
  const numbers = allocations.flatMap(({ invoice }) => invoice.invoiceNumber ?? [])
  return [party, ...new Set(numbers)].filter(Boolean).join(' · ')
}

const nameOf = (shop: Shop, id: string | null): string =>
  shop.db.row<{ name: string }>('SELECT name FROM users WHERE id = :id', { id })?.name ?? ''

export const nameOfAsker = (shop: Shop): string => nameOf(shop, shop.userId)

export const titleOf = (shop: Shop, { byUserId, did }: ToldChange): string =>
  `${nameOf(shop, byUserId) || 'Someone'} ${did}`

/** Under "Notifications", and by e-mail. */
function tell(shop: Shop, deed: Omit<ToldChange, 'byUserId'>): void {
  const told = toldChanges(shop).add({ ...deed, byUserId: shop.userId })
  const owners = shop.rows<{ email: string }>(
    `SELECT email FROM users JOIN members ON members.user_id = users.id
     WHERE members.business_id = :business AND members.role = 'owner'
       AND email IS NOT NULL AND users.id IS NOT :by`,
    { by: shop.userId },
  )
  for (const { email } of owners) deliver(email, `${titleOf(shop, told)}: ${changesText(told)}`)
}

/** Who changed which bill or payment, what, and why. */
export function tellOwner(shop: Shop, deed: Deed): void {
  const did = didOf(deed)
  const isWanted = trustSettingsOf(shop).alertOwnerOnChange || shop.hasLost('billing.refund')
  if (!did || !isWanted) return
  const { kind, document, reason, changes } = deed
  tell(shop, {
    did,
    reason,
    changes: changes.slice(0, MOST_CHANGES),
    about: aboutOf(shop, document),
    invoiceId: kind === 'invoice' ? document.id : (document.allocations?.[0]?.invoiceId ?? null),
  })
}

interface PaidOut extends Pick<Changed, 'contactId' | 'payerName' | 'allocations'> {
  amountPaise: number
  reason: string | null
}

/**
 * To be called where money leaves the shop. When a phone had recorded it while its member still had the right,
 * the owner hears of it, whatever the settings say: the day is the phone's word, and the cash is gone.
 */
export function tellIfLost(
  shop: Shop,
  right: AccessBox,
  { amountPaise, reason, ...whose }: PaidOut,
): void {
  if (!shop.hasLost(right)) return
  tell(shop, {
    did: `paid out ${formatPaise(amountPaise)} and may no longer do that`,
    reason,
    changes: [],
    about: aboutOf(shop, { id: '', ...whose }),
    invoiceId: null,
  })
}

/** The same for what a phone sent that takes no money out: a price, a deleted item, goods taken out of stock. */
export function tellOfLostRight(shop: Shop, subject: string | null): void {
  tell(shop, {
    did: 'sent a change that they may no longer make',
    reason: null,
    changes: [],
    about: subject ?? '',
    invoiceId: null,
  })
}

type CashIn = Pick<Changed, 'contactId' | 'payerName'> & {
  amountPaise: number
  tdsPaise?: number | null | undefined
}

/**
 * To be called for cash that no drawer will miss: it is dated to one that was counted, or a part of it is said to have
 * stayed with the payer for the tax office. Whoever may give money back anyway is believed.
 */
export function tellOfCash(shop: Shop, { amountPaise, tdsPaise, ...whose }: CashIn): void {
  if (shop.can('billing.refund') || !trustSettingsOf(shop).alertOwnerOnChange) return
  const amount = formatPaise(amountPaise)
  tell(shop, {
    did: tdsPaise
      ? `took ${amount} in cash, less ${formatPaise(tdsPaise)} of TDS`
      : `took ${amount} in cash that is in no open drawer`,
    reason: null,
    changes: [],
    about: aboutOf(shop, { id: '', ...whose }),
    invoiceId: null,
  })
}

/** To be called where a party owes less from before the shop's books: collected and taken off there, cash is missed nowhere. */
export function tellOfOldDebt(shop: Shop, contactId: string, lessPaise: number): void {
  if (lessPaise <= 0 || shop.can('billing.refund')) return
  if (!trustSettingsOf(shop).alertOwnerOnChange) return
  tell(shop, {
    did: `took ${formatPaise(lessPaise)} off what is owed from before`,
    reason: null,
    changes: [],
    about: aboutOf(shop, { id: '', contactId }),
    invoiceId: null,
  })
}

/**
 * To be called where parties come in that had paid ahead before the shop's books: a sale takes that for its money, and
 * the cash for it may stay with whoever typed it.
 */
export function tellOfAdvance(
  shop: Shop,
  { paise, isList = false, about }: { paise: number; isList?: boolean; about: string },
): void {
  if (paise <= 0 || shop.can('billing.refund')) return
  if (!trustSettingsOf(shop).alertOwnerOnChange) return
  const amount = formatPaise(paise)
  tell(shop, {
    did: isList
      ? `brought in a list with ${amount} paid ahead`
      : `added a customer with ${amount} paid ahead`,
    reason: null,
    changes: [],
    about,
    invoiceId: null,
  })
}

/**
 * To be called where work that was done is called off: its customer may have paid for it, and without a bill nobody misses
 * the cash.
 */
export function tellOfDroppedWork(
  shop: Shop,
  { number, paise, about }: { number: string; paise: number; about: string },
): void {
  if (paise <= 0 || shop.can('billing.cancel')) return
  if (!trustSettingsOf(shop).alertOwnerOnChange) return
  tell(shop, {
    did: `cancelled ${number} of ${formatPaise(paise)}, which was finished`,
    reason: null,
    changes: [],
    about,
    invoiceId: null,
  })
}
