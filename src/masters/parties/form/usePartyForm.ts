/*
 * Holds a party's draft in React state and works out from it, on each render, the trade plan, the
 * faults and the one `problem` that blocks saving. The form's sections read what the hook returns
 * and send their edits back through `change`. Saving a new party adds it and starts a draft for
 * the next. Saving an existing one reads the record again, merges in what changed meanwhile and,
 * in the whole form, writes only the differences.
 */
import { useCallback, useEffect, useState } from 'react'
import { indiaDay } from '#/billing/indiaDay'
import { preferences } from '#/billing/preferences'
import { tr, trk } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { pickPhoneContact } from '#/platform/contacts'
import { canDo } from '#/settings/team/rules/canDo'
import { customers } from '#/store/database'
import { addCustomer, updateCustomer } from '#/store/writes/parties'
import { useMyBoxes } from '#/trade/useMyBoxes'
import { useHeld } from '#/ui/page/leaving'
import { useBooking } from '#/ui/page/useBooking'
import { changesIn } from '#/masters/rules/changesIn'
import { useFieldDefs } from '#/masters/items/catalogue/useFieldDefs'
import type { PartyFormProps } from './PartyFormProps'
import { usePartyRules } from './partyRules'
import {
  faultsOf,
  inputOf,
  newDraft,
  nextDraft,
  type PartyDraft,
  plainPhone,
  savedDraft,
  withNews,
  withType,
} from './partyDraft'
import { partyExtrasOk } from './partyExtras'
import { partyRuleProblem } from './rules/partyRuleProblem'
import { usePartyTrade } from './usePartyTrade'

export type PartyFormState = ReturnType<typeof usePartyForm>

const messageOf = (error: unknown): string =>
  error instanceof Error && error.message ? error.message : tr('Something went wrong')

function startOf(props: PartyFormProps): PartyDraft {
  const { editing, initialType, initialName, initialPhone, initialGstin, initialMore } = props
  const today = indiaDay()
  if (editing) return savedDraft(editing, today)
  const first = { type: initialType, name: initialName, phone: initialPhone, gstin: initialGstin }
  return newDraft({ ...first, more: initialMore }, today)
}

/** The one draft of the party form, what follows from it, and its way onto the phone. */
export function usePartyForm(props: PartyFormProps) {
  const { editing, showExtras = true, initialType, onSaved, onTyped } = props
  // Built once, on the first render: a later change of `editing` or of the initial values does not
  // reach the draft.
  const [draft, setDraft] = useState(() => startOf(props))
  // The draft as it first stood; it has no setter, so edits leave it alone. Saving needs it to
  // tell what was typed here from what changed elsewhere.
  const [opened] = useState(draft)
  const [isTyped, setTyped] = useState(false)
  const { busy: isSaving, book } = useBooking({
    why: messageOf,
    failed: tr('Could not save the party'),
  })
  const rules = usePartyRules()
  const choices = preferences.useCopy()
  const defs = useFieldDefs('PARTY') ?? []
  const tradeState = usePartyTrade(draft.type, draft.trade)
  const { plan, problem: tradeProblem } = tradeState
  const change = useCallback(
    (changes: Partial<PartyDraft> | ((before: PartyDraft) => PartyDraft)) => {
      // A change that depends on the present draft, such as one part of an address, must come as a
      // function; then two edits before the next render both count.
      setDraft((before) =>
        typeof changes === 'function' ? changes(before) : { ...before, ...changes },
      )
      setTyped(true)
    },
    [],
  )
  useEffect(() => onTyped?.(isTyped), [isTyped, onTyped])
  // Who isn't told asks for nobody: then whatever the form stands in does, as the sheet of a bill's customer.
  const letGo = useHeld(isTyped && !onTyped ? 'typed' : null)

  const mayBeAhead = canDo(useMyBoxes(), 'billing.adjust')
  // Turned along with the type, so that the bar compares like with like. A saved supplier opened
  // at 500 and made a customer stands at -500 in both places and passes; -600 typed over it is
  // barred for whoever may not enter money paid ahead.
  const stood = withType(opened, draft.type, editing !== undefined).opening
  const faults = faultsOf(draft, editing?.gstin, mayBeAhead ? undefined : stood)
  const ruleProblem = partyRuleProblem(rules, draft)
  const asksGstin = !showExtras && rules.gstinRequired
  /** Why it cannot be saved yet, in English; what only the whole form shows holds up nothing else. */
  const problem =
    (draft.name.trim() ? null : trk('A party needs a name')) ??
    Object.values(faults)[0] ??
    ruleProblem ??
    (showExtras && !partyExtrasOk(draft.extras, defs)
      ? trk('Correct what is marked in red.')
      : null) ??
    (showExtras ? tradeProblem : null)

  // The short form names only the fields it takes, instead of sending the others empty. The type
  // is sent only if the caller gave one.
  const quickInput = ({ name, phone }: PartyDraft) => ({
    name,
    phone: plainPhone(phone),
    ...(initialType && { type: initialType }),
    ...(asksGstin && draft.gstin.trim() && { gstin: draft.gstin.trim().toUpperCase() }),
  })

  async function save(): Promise<void> {
    if (problem) return
    const saved = await book(async () => {
      if (!editing) return addCustomer(showExtras ? inputOf(draft, plan) : quickInput(draft))
      // Read again at saving, because `editing` is the record as the form was given it and may be
      // behind by now.
      const now = await customers.find(editing.id)
      const saved = savedDraft(now, indiaDay())
      const latest = withNews(draft, opened, saved)
      // Both sides go through `inputOf` with the same plan and record, so its tidying is no change
      // in itself: an untouched "98250 11223" becomes 9825011223 on both.
      const written = showExtras
        ? changesIn(inputOf(latest, plan, now), inputOf(saved, plan, now))
        : quickInput(latest)
      await updateCustomer(now, written)
      return now
    })
    // With no record back from `book`, the draft and its typed mark stay as they are for another
    // try.
    if (!saved) return
    if (!editing) {
      setDraft(nextDraft(draft, indiaDay()))
      setTyped(false)
    }
    // `setTyped` shows only in the next render, so the hold on leaving is dropped by hand before
    // `onSaved` can move on.
    letGo()
    onSaved(saved)
  }
  async function fromContacts(): Promise<void> {
    try {
      const contact = await pickPhoneContact()
      if (!contact) return
      const { name, phone } = contact
      // A contact that lacks a name or a number leaves what was already typed in that field.
      change({ ...(name && { name }), ...(phone && { phone }) })
    } catch (error) {
      alert(tr('Could not open your contacts'), messageOf(error))
    }
  }
  return {
    draft,
    change,
    editing,
    showExtras,
    asksGstin,
    rules,
    defs,
    faults,
    /** Whether they may say that a customer has paid ahead. */
    mayBeAhead,
    tradeState,
    problem,
    isTyped,
    isSaving,
    save: () => void save(),
    fromContacts: () => void fromContacts(),
    /** A shop can switch these off; what a party already holds is shown all the same. */
    hasDelivery: choices?.['partyShippingAddressEnabled'] !== false || !draft.isSameAddress,
    hasTags: choices?.['partyGroupingEnabled'] !== false || draft.extras.tags.length > 0,
    hasFields:
      choices?.['partyExtraFieldsEnabled'] !== false ||
      Object.keys(draft.extras.customFields).length > 0,
  }
}
