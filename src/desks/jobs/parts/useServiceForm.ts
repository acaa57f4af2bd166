/*
 * Holds the draft of a service, looks up its code in the rate book and saves it. A valid code
 * typed online starts a lookup, whose answer is merged into the draft and also kept, to derive the
 * question, the legal rates and the body to send. A null body is what blocks saving.
 */
import { useEffect, useState } from 'react'
import { lookupRate, resolveRate } from '#/billing/rateClient'
import type { RateLookup } from '#/billing/rateBook'
import { useGstQuestions } from '#/billing/useGstQuestions'
import { useHasGst } from '#/billing/useSeller'
import { formName, useDeed } from '#/desks/kit/useDeed'
import { tr } from '#/i18n/tr'
import { unanswered } from '#/net/unanswered'
import {
  createServiceItem,
  type ServiceRecord,
  updateServiceItem,
} from '#/sell/bill/addons/services/client'
import { useHeld } from '#/ui/page/leaving'
import { legalRateBps, sharedRates, taxedByLaw } from '#/billing/legalRate'
import { SAC_RE } from '#/billing/taxCodes'
import {
  choiceOf,
  type ServiceDraft,
  serviceBody,
  withDearRooms,
  withLookup,
} from '../rules/serviceDraft'

interface Found {
  sac: string
  /** Null for a code that the rate book does not have. */
  lookup: RateLookup | null
}

/**
 * Null means that the rate book could not be asked. A result whose lookup is null means that it
 * was asked and lacks the code, and isUnknown rests on that difference.
 */
async function findRate(sac: string): Promise<Found | null> {
  try {
    const lookup = (await lookupRate(sac, 'SAC')) ?? (await resolveRate(sac, 'SAC'))
    return { sac, lookup: lookup && withDearRooms(lookup) }
  } catch {
    return null
  }
}

/** What the form of a service holds, what the rate book says of it, and how it is saved. */
export function useServiceForm(
  item: ServiceRecord | null,
  start: ServiceDraft,
  online: boolean,
  onSaved: (service: ServiceRecord) => void,
) {
  const sends = item ? (`PATCH /service-items/${item.id}` as const) : 'POST /service-items'
  const record = item?.id ?? 'new'
  // What was typed for a save that got no answer comes back first, found by the same request and
  // record.
  const [draft, setDraft] = useState(
    () => (unanswered(formName(sends, record))?.typed as ServiceDraft | undefined) ?? start,
  )
  const [isTyped, setTyped] = useState(false)
  const [found, setFound] = useState<Found | null>(null)
  const questions = useGstQuestions(online) ?? []
  const letGo = useHeld(isTyped ? 'typed' : null)
  const { busy, problem, run, clear } = useDeed<ServiceRecord, typeof sends>({
    sends,
    record,
    doing: item ? tr('change services') : tr('add services'),
    // Let go before telling the caller, who may close the form: it would otherwise still be held
    // as typed.
    onSaved: (service) => {
      letGo()
      onSaved(service)
    },
  })

  const { sac } = draft
  const isNew = item === null
  useEffect(() => {
    if (!online || !SAC_RE.test(sac)) return undefined
    // The cleanup clears this when the code changes, so a slow answer for an old code cannot
    // overwrite a newer one.
    let isWanted = true
    const look = async () => {
      const answer = await findRate(sac)
      if (!isWanted) return
      setFound(answer)
      const { lookup } = answer ?? {}
      // Merges into the draft as it is now, not as it was when the lookup began, so typing in
      // between is kept.
      if (lookup) setDraft((typed) => withLookup(typed, lookup, isNew))
    }
    void look()
    return () => {
      isWanted = false
    }
  }, [sac, online, isNew])

  // After a code is changed, the last answer is still in state until the next arrives. Comparing
  // the codes keeps it from being applied to the wrong one.
  const known = online && found?.sac === sac ? found : null
  const lookup = known?.lookup ?? null
  const hasGst = useHasGst()
  const choice = hasGst ? choiceOf(draft, lookup, questions) : null
  // An answer left from another code does not count, as the variant must be among the options now
  // offered.
  const owesAnswer =
    choice !== null && !choice.options.some(({ variant }) => variant === draft.variant)
  const legalBps = legalRateBps(lookup, draft.variant)
  const shared = sharedRates(lookup)
  const hasLegalRate = hasGst && (legalBps !== null || shared.length > 0)
  const body = owesAnswer ? null : serviceBody(draft, { hasGst, hasLegalRate })

  const save = () => {
    if (!body) return
    void run(
      (keyed) => (item ? updateServiceItem(item.id, body, keyed) : createServiceItem(body, keyed)),
      { typed: draft },
    )
  }
  return {
    draft,
    change: (changes: Partial<ServiceDraft>) => {
      clear()
      setTyped(true)
      setDraft((typed) => ({ ...typed, ...changes }))
    },
    hasGst,
    lookup,
    /** The rate book has been asked and lacks the code. */
    isUnknown: known !== null && lookup === null,
    choice,
    owesAnswer,
    legalBps,
    shared,
    hasLegalRate,
    /** The rate of a code that no service under it is exempt from. */
    lawBps: taxedByLaw(lookup),
    canSave: online && body !== null,
    busy,
    problem,
    save,
  }
}
