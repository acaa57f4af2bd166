import { indiaDay } from '#/billing/indiaDay'
import { formatPaise } from '#/billing/units'
import { isValueObject } from '#/trade/rules/cleanTradeFields'
import { besideRx, rxHistoryOf, rxSaveFor } from '#/trade/rules/eyePrescription'
import { isWalkInParty } from '#/masters/parties/rules/isWalkInParty'
import { owedBefore } from '#server/core/lateEdits'
import { contacts, type Contact } from '#server/core/parties'
import { namesOf } from '#server/core/otherNames'
import type { Saved } from '#server/frame/records'
import { refuse } from '#server/frame/refusal'
import type { Shop } from '#server/frame/shop'

type Party = Saved<Contact>

const isWalkIn = ({ displayName: name }: Party): boolean => isWalkInParty({ name })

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

/** By which somebody is reached, and billed under the right number. */
const REACHED_BY = ['phone', 'email', 'billingAddress', 'shippingAddress'] as const
const TAXED_BY = ['gstin', 'pan'] as const

/** An allergy or a prescription that only the duplicate knew; its own prescriptions are the older ones. */
function tradeFieldsAfter({ tradeFields: kept }: Party, { tradeFields: gone }: Party) {
  if (!isValueObject(gone) || Object.keys(gone).length === 0) return {}
  const own = isValueObject(kept) ? kept : {}
  let tradeFields: Record<string, unknown> = { ...gone, ...besideRx(own) }
  let replacedOn = indiaDay(Date.now())
  for (const earlier of rxHistoryOf(own).toReversed()) {
    tradeFields = rxSaveFor(tradeFields, earlier.rx, replacedOn) ?? tradeFields
    replacedOn = earlier.replacedOn ?? replacedOn
  }
  return { tradeFields: rxSaveFor(tradeFields, own, replacedOn) ?? tradeFields }
}

/** What only the duplicate knew of them: it would be gone, and no reminder could be sent. */
export function takenOver(keep: Party, remove: Party): Partial<Contact> {
  const isSameState = !keep.stateCode || !remove.stateCode || keep.stateCode === remove.stateCode
  const fields = [...REACHED_BY, ...(isSameState ? TAXED_BY : [])]
  const taken = fields.filter((field) => !keep[field] && remove[field])
  return {
    ...Object.fromEntries(taken.map((field) => [field, remove[field]])),
    ...tradeFieldsAfter(keep, remove),
  }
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
    ...(keep.phone && remove.phone && keep.phone !== remove.phone
      ? [`Their phone numbers differ: messages go to ${keep.phone}, not to ${remove.phone}.`]
      : []),
    ...(keep.gstin && remove.gstin && keep.gstin !== remove.gstin
      ? [`Their GST numbers differ: new bills have ${keep.gstin}.`]
      : []),
  ]
}

export function mergeParty(shop: Shop, keep: Party, remove: Party): void {
  contacts(shop).change(keep.id, {
    ...takenOver(keep, remove),
    ...partyAfter(keep, remove),
    aliases: namesOf({ ...keep, name: keep.displayName }, { ...remove, name: remove.displayName }),
  })
  contacts(shop).change(remove.id, { isActive: false, openingBalancePaise: 0 })
}
