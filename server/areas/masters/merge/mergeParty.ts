/*
 * Joins two parties: what they are afterwards, what they owed before the books began, and which
 * fields and prescriptions come over from the duplicate. One function works out the joined type
 * and opening balance, and the note beforehand and the final write both use it, so the type told
 * is the type stored. Working out the taken fields writes nothing to the shop. The merge then
 * works from the two records as they were read at the start, and clears the duplicate's balance
 * only after it has gone into the kept one.
 */
import { indiaDay } from '#/billing/indiaDay'
import { formatPaise } from '#/billing/units'
import { isValueObject } from '#/trade/rules/cleanTradeFields'
import { besideRx, rxHistoryOf, rxSaveFor } from '#/trade/rules/eyePrescription'
import { isWalkInParty } from '#/masters/parties/rules/isWalkInParty'
import { leavePlan, ownPlan } from '#server/core/garments/termPlans'
import { owedBefore } from '#server/core/merging/lateEdits'
import { joinedUnderId, KEPT_OF_PARTIES } from '#server/core/merging/keptUnderId'
import { PARTY_RULES } from '#server/core/merging/partyRules'
import { takenOver } from '#server/core/merging/rules'
import { contacts, type Contact } from '#server/core/parties/parties'
import { namesOf } from '#server/core/items/otherNames'
import type { Saved } from '#server/frame/records'
import { refuse } from '#server/frame/refusal'
import type { Shop } from '#server/frame/shop'

type Party = Saved<Contact>

const isWalkIn = ({ displayName: name }: Party): boolean => isWalkInParty({ name })

export function checkParties(keep: Party, remove: Party): void {
  // Only this direction is refused: a walk-in party may still take in a named one or another
  // walk-in.
  if (isWalkIn(remove) && !isWalkIn(keep)) {
    refuse(422, 'WALK_IN', 'Bills without a name cannot become those of one customer.')
  }
}

/** What the kept party is from then on, and what stood between it and the shop before the books. */
export function partyAfter(keep: Party, remove: Party) {
  // A missing type counts as CUSTOMER, so it goes with a CUSTOMER as the same side and with a
  // VENDOR becomes BOTH.
  const isSameSide = (keep.type ?? 'CUSTOMER') === (remove.type ?? 'CUSTOMER')
  const type = isSameSide ? (keep.type ?? 'CUSTOMER') : 'BOTH'
  const owed = owedBefore(keep) + owedBefore(remove)
  // The earliest date among those that have a balance; ISO dates sort rightly as text. A date
  // beside a zero balance is passed over. If none is left, the field is not set and the kept
  // party's date stays as it is.
  const [day] = [keep, remove]
    .flatMap((party) => (party.openingBalancePaise && party.openingBalanceDate) || [])
    .sort()
  // The sum is positive when the party owes the shop, but a VENDOR is stored the other way round:
  // -300_00 is written as 300_00 there and as -300_00 for BOTH. Subtracting from 0 avoids a -0.
  return {
    type,
    openingBalancePaise: type === 'VENDOR' ? 0 - owed : owed,
    ...(day && { openingBalanceDate: day }),
  } satisfies Partial<Contact>
}

/** With the prescriptions of both; those of the duplicate are the older ones. */
function withPrescriptions(joined: unknown, own: unknown, other: unknown) {
  const earlierOnes = rxHistoryOf(own).toReversed()
  let tradeFields: Record<string, unknown> = { ...fieldsIn(other), ...besideRx(joined) }
  let replacedOn = indiaDay(Date.now())
  // The kept party's prescriptions are saved over the duplicate's one after another, its present
  // one last. With A replaced on 2 February, then B on 10 May, then C in use: A is saved with
  // today's date, B with 2 February, C with 10 May.
  for (const earlier of earlierOnes) {
    tradeFields = rxSaveFor(tradeFields, earlier.rx, replacedOn) ?? tradeFields
    replacedOn = earlier.replacedOn ?? replacedOn
  }
  return rxSaveFor(tradeFields, own, replacedOn) ?? tradeFields
}

const fieldsIn = (value: unknown) => (isValueObject(value) ? value : {})

/** What merging tells beforehand, and what the kept party has from the duplicate. */
export function joinedParty(shop: Shop, keep: Party, remove: Party) {
  const { taken, differences } = takenOver<Contact>(PARTY_RULES, keep, remove)
  const [own, other] = [keep.tradeFields, remove.tradeFields]
  if (Object.keys(fieldsIn(other)).length > 0) {
    // Falls back to the kept party's own fields, since what is set here replaces tradeFields as a
    // whole.
    taken.tradeFields = withPrescriptions(taken.tradeFields ?? own, own, other)
  }
  const [stays, goes] = [keep, remove].map(({ id }) => ownPlan(shop, id)?.name)
  // The duplicate's plan is given up only if the kept party has one, so there is nothing to tell
  // unless both do.
  if (stays && goes && stays !== goes) differences.push({ field: 'termPlan', stays, goes })
  return { taken, differences, notes: partyNotes(keep, remove) }
}

function partyNotes(keep: Party, remove: Party): string[] {
  const { type } = partyAfter(keep, remove)
  // 500_00 owed by the one and 800_00 owed to the other give -300_00, told as "you owe" without
  // the minus.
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
  ]
}

export function mergeParty(shop: Shop, keep: Party, remove: Party, taken: Partial<Contact>): void {
  // A customer is on one plan.
  if (ownPlan(shop, keep.id)) leavePlan(shop, remove.id)
  for (const { move } of joinedUnderId(shop, KEPT_OF_PARTIES, keep.id, remove.id)) move()
  // The joined type and balance are spread after the taken fields, so that they win over them.
  contacts(shop).change(keep.id, {
    ...taken,
    ...partyAfter(keep, remove),
    aliases: namesOf({ ...keep, name: keep.displayName }, { ...remove, name: remove.displayName }),
  })
  // The balance is part of the kept party's by now; left here as well, it would stand in the books
  // twice.
  contacts(shop).change(remove.id, { isActive: false, openingBalancePaise: 0 })
}
