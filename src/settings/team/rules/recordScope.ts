import { trk } from '#/i18n/tr'

/** Whether a member sees every customer and bill of the shop, or only their own. */
export interface RecordScope {
  recordScope: 'ALL' | 'OWN'
  /** Of customers that are not theirs they see the name, to make a bill. Counts only with OWN. */
  billAnyCustomer: boolean
}

export const RECORD_SCOPE_ROW = {
  label: trk('Can see: all customers & bills / only their own'),
  all: trk('All customers & bills'),
  own: trk('Only their own'),
  explainAll: trk('They see every customer and every bill of the shop.'),
  explainOwn: trk(
    'They see only the customers they added or were given, and only the bills, estimates, orders and payments they made or that were made in their name. Their totals and reports count only those.',
  ),
  anyCustomer: trk('Can bill any customer (sees names only)'),
  explainAnyCustomer: trk(
    'They can pick any customer of the shop by name to make a bill. The phone, address and dues stay hidden until they bill them.',
  ),
  afterJoin: trk('You can set this once they have joined.'),
} as const

/** {0} is the member. */
export const SCOPE_SENTENCE = {
  own: trk('{0} will see only their own customers and bills'),
  all: trk('{0} will see all customers and bills'),
  anyOn: trk('{0} will be able to bill any customer by name'),
  anyOff: trk('{0} will no longer be able to bill customers who are not theirs'),
} as const

const billsAnyone = ({ recordScope, billAnyCustomer }: RecordScope): boolean =>
  recordScope === 'OWN' && billAnyCustomer

export function scopeChanges(
  before: RecordScope,
  after: RecordScope,
): (keyof typeof SCOPE_SENTENCE)[] {
  const isOwn = after.recordScope === 'OWN'
  const changes: (keyof typeof SCOPE_SENTENCE)[] = []
  if (before.recordScope !== after.recordScope) changes.push(isOwn ? 'own' : 'all')
  if (isOwn && billsAnyone(before) !== billsAnyone(after)) {
    changes.push(after.billAnyCustomer ? 'anyOn' : 'anyOff')
  }
  return changes
}
