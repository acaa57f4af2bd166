import { formatPaise } from '../../../../src/billing/units'
import { isWalkInParty } from '../../../../src/masters/parties/rules/isWalkInParty'
import { contacts, type Contact } from '../../../core/parties'
import type { Saved } from '../../../frame/records'
import { refuse } from '../../../frame/refusal'
import type { Shop } from '../../../frame/shop'
import { namesOf } from './namesOf'

type Party = Saved<Contact>

const isWalkIn = ({ displayName: name }: Party): boolean => isWalkInParty({ name })

/** What a party owed the shop before its books: a supplier's figure is what the shop owes. */
const owedBefore = ({ type, openingBalancePaise }: Party): number =>
  (type === 'VENDOR' ? -1 : 1) * (openingBalancePaise ?? 0)

export function checkParties(keep: Party, remove: Party): void {
  if (isWalkIn(remove) && !isWalkIn(keep)) {
    refuse(422, 'WALK_IN', 'Bills without a name cannot become those of one customer.')
  }
}

function partyAfter(keep: Party, remove: Party) {
  const isSameSide = (keep.type ?? 'CUSTOMER') === (remove.type ?? 'CUSTOMER')
  const type = isSameSide ? (keep.type ?? 'CUSTOMER') : 'BOTH'
  const owed = owedBefore(keep) + owedBefore(remove)
  const [day] = [keep, remove]
    .flatMap((party) => (party.openingBalancePaise && party.openingBalanceDate) || [])
    .sort()
  return {
    type,
    openingBalancePaise: type === 'VENDOR' ? 0 - owed : owed,
    ...(day && { openingBalanceDate: day }),
  } satisfies Partial<Contact>
}

export function partyNotes(keep: Party, remove: Party): string[] {
  const { type } = partyAfter(keep, remove)
  const owed = owedBefore(keep) + owedBefore(remove)
  return [
    ...(remove.openingBalancePaise
      ? [
          owed < 0
            ? `Opening balances are added together: you owe ${formatPaise(-owed)}.`
            : `Opening balances are added together: they owe ${formatPaise(owed)}.`,
        ]
      : []),
    ...(type === 'BOTH' && keep.type !== 'BOTH' ? ['It becomes a customer and a supplier.'] : []),
    ...(keep.gstin && remove.gstin && keep.gstin !== remove.gstin
      ? [`Their GST numbers differ: new bills have ${keep.gstin}.`]
      : []),
  ]
}

export function mergeParty(shop: Shop, keep: Party, remove: Party): void {
  contacts(shop).change(keep.id, {
    ...partyAfter(keep, remove),
    aliases: namesOf({ ...keep, name: keep.displayName }, { ...remove, name: remove.displayName }),
  })
  contacts(shop).change(remove.id, { isActive: false, openingBalancePaise: 0 })
}
