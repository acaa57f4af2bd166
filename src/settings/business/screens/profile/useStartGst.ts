/*
 * Holds what is typed to start GST, judges it on each render and books the change with the server.
 * The GSTIN, the day and their checks combine into isReady. A successful answer fills started and
 * closes the form; after that the caller's onDone runs.
 */
import { useState } from 'react'
import { taxIdProblem } from '#/billing/taxId'
import { tr, trf } from '#/i18n/tr'
import { problemText } from '#/ui/page/failures'
import { useBooking } from '#/ui/page/useBooking'
import { refreshBillingPrefs } from '#/settings/business/billingPrefs'
import { updateBusiness } from '#/settings/business/client'
import type { BusinessProfile } from '#/settings/business/rules/businessProfile'
import { isGstDay } from '#/settings/business/rules/registrationForm'

export interface StartedGst {
  day: string
  /** Bills of supply that were made on that day or later. */
  billsSince: number
  isComposition: boolean
}

/**
 * Gives what is wrong with a trimmed GSTIN, or null. The number itself is checked first, then its
 * first two characters are compared with the shop's state: '27…' against state '29' gives the
 * hint. Without a state there is nothing to compare.
 */
function gstinHint(gstin: string, stateCode: string | null | undefined): string | null {
  if (gstin === '') return null
  const problem = taxIdProblem(gstin)
  if (problem) return tr(problem)
  const registeredIn = gstin.slice(0, 2)
  return stateCode && registeredIn !== stateCode
    ? trf(
        'This GSTIN starts {0}, but the state chosen is {1}. The first two characters are the state code.',
        registeredIn,
        stateCode,
      )
    : null
}

export type StartGstForm = ReturnType<typeof useStartGst>

/** What is typed to start GST, and the start itself. */
export function useStartGst(profile: BusinessProfile, onDone: () => Promise<void>) {
  const [isOpen, setOpen] = useState(false)
  const [typed, setTyped] = useState('')
  const [day, setDay] = useState('')
  const [type, setType] = useState<'regular' | 'composition'>('regular')
  const [isInside, setInside] = useState(true)
  const { busy, problem, book } = useBooking({
    form: `start GST ${profile.id}`,
    why: (error) => problemText(error, tr('the business settings')),
  })
  const [started, setStarted] = useState<StartedGst | null>(null)

  const gstin = typed.trim().toUpperCase()
  const gstinProblem = gstinHint(gstin, profile.stateCode)
  // An empty day is not marked as wrong, yet it keeps isReady false.
  const isDayWrong = day !== '' && !isGstDay(day)
  const isReady = gstin !== '' && gstinProblem === null && day !== '' && !isDayWrong

  const start = async () => {
    // The price choice goes along for the regular type alone. The state is taken from the GSTIN
    // when the profile has none, so '27…' gives '27'.
    const change = {
      gstin,
      registrationType: type,
      gstRegisteredOn: day,
      ...(type === 'regular' && { pricesIncludeGst: isInside }),
      ...(!profile.stateCode && { stateCode: gstin.slice(0, 2) }),
    }
    const saved = await book((keyed) => updateBusiness(profile.id, change, keyed), {
      replaces: true,
    })
    if (!saved) return
    const billsSince = saved.billsOfSupplySinceGst ?? 0
    // Set before onDone is awaited, so the result does not wait for the caller's work.
    setStarted({ day, billsSince, isComposition: type === 'composition' })
    setOpen(false)
    void refreshBillingPrefs()
    await onDone()
  }
  // A closed form does not count as typed, even though its text is kept for reopening.
  return {
    isOpen,
    setOpen,
    isTyped: isOpen && (typed !== '' || day !== ''),
    typed,
    setTyped,
    day,
    setDay,
    type,
    setType,
    isInside,
    setInside,
    gstinProblem,
    isDayWrong,
    isReady,
    busy,
    problem,
    started,
    start: () => void start(),
  }
}
