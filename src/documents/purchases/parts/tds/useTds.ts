/*
 * Keeps the draft of the tax on one payment and turns it into the value that the form saves. From
 * the draft and the payment it derives a base, a rate and a question for the server, which is
 * asked once the question has stood still. The answer, the rules broken and the role of the user
 * then decide between off, waiting and a full set of figures. A declaration skips the server
 * altogether. useTold carries the result to the form.
 */
import { useEffect, useRef, useState } from 'react'
import { mayOverrideRule, overrideReasonOk } from '#/billing/ruleRefusal'
import type { RuleCode } from '#/billing/ruleOverrides'
import { getTdsQuote } from '#/books/banking/client'
import { tdsOutsideRule } from '#/books/banking/rules/tdsSections'
import { getToken } from '#/net/session'
import { isPan } from '#/settings/business/rules/panOfGstin'
import { useAtTheTill } from '#/sell/till/staff/atTheTill'
import { roleOf } from '#/store/roleOf'
import { useConnection } from '#/store/useConnection'
import { useLoad } from '#/ui/page/useLoad'
import {
  type BaseAdvice,
  type BaseChoice,
  type LinkedBill,
  tdsBaseAdvice,
  tdsPickBreaks,
  type TdsValue,
  typedRate,
} from '#/documents/purchases/rules/tdsValue'
import { startTds, type TdsDraft, typedTds } from './tdsDraft'
import { useSettled } from './useSettled'

/** What a form knows of the payment that the tax is kept back from. */
export interface TdsOf {
  /** All of it, the tax included; null while it is not typed. */
  grossPaise: number | null
  /** The amount before GST, for a form that knows it; given as null while it does not. */
  knownBasePaise?: number | null
  /** Whether this shop keeps the tax back; false where its customer did. */
  allowDeclaration?: boolean
  /**
   * Taken into account only when knownBasePaise is not given at all.
   */
  bills?: readonly LinkedBill[]
  shopNoGst?: boolean
}

const PAUSE_MS = 400

const myRole = async () => roleOf(await getToken())

/**
 * An empty string means that nothing can be presumed: no quote is asked for until the user picks a
 * base.
 */
function startingBase(isKnown: boolean, advice: BaseAdvice): BaseChoice {
  if (isKnown) return 'known'
  return advice.kind === 'bill' ? 'bill' : advice.kind === 'whole' ? 'none' : ''
}

/** How the server is asked for the amount that the tax is cut on. */
function baseAsked(base: BaseChoice, advice: BaseAdvice, basePaise: number | undefined) {
  if (base === 'known') return { basePaise }
  if (base === 'bill' && advice.kind === 'bill') {
    const { billTaxablePaise, billTotalPaise } = advice
    return { billTaxablePaise, billTotalPaise }
  }
  // An empty object names no base, so the whole amount is meant. Any other choice is a GST rate in
  // basis points written as text: '1800' is sent as 1800.
  return base === '' || base === 'none' || base === 'bill' ? {} : { gstRateBps: Number(base) }
}

export function useTds(of: TdsOf) {
  const { grossPaise, knownBasePaise, allowDeclaration = true, bills = [], shopNoGst = false } = of
  const { online } = useConnection()
  const [draft, setDraft] = useState(startTds)
  const set = (changes: Partial<TdsDraft>) => setDraft((now) => ({ ...now, ...changes }))
  const { isOn, payer, section, pan, reason } = draft
  const { data: accountRole } = useLoad(myRole)
  // With nobody at the till, or an admin there, the role of the account counts; it is undefined
  // until loaded.
  const person = useAtTheTill()
  // A till is signed in as the owner, whoever stands there.
  const role = person && person.posRole !== 'admin' ? person.posRole : accountRole

  // Undefined and null differ: null still means a form that can know the amount but has none yet.
  const isKnownMode = knownBasePaise !== undefined
  const advice: BaseAdvice = isKnownMode ? { kind: 'ask' } : tdsBaseAdvice({ bills, shopNoGst })
  // An amount before GST counts only if it is below the gross: 100 of 118 does, 118 of 118 does
  // not. While the gross is not typed it is compared with 0.
  const hasBase =
    knownBasePaise !== null && knownBasePaise !== undefined && knownBasePaise < (grossPaise ?? 0)
  const known = isKnownMode ? (hasBase ? { basePaise: knownBasePaise } : null) : undefined
  // A known of null overrules even a base chosen earlier.
  const base = known === null ? 'none' : (draft.base ?? startingBase(isKnownMode, advice))

  // The switch may stay on in the draft after the section has changed; it has effect under 194C
  // alone.
  const isDeclared = allowDeclaration && section === '194C' && draft.isDeclared
  const rateBps = typedRate(draft.rate)
  const amountPaise = typedTds(draft)
  // Either figure is enough to ask with. A typed amount without a readable rate sends 0 as the
  // rate.
  const isReadable = rateBps !== null || typeof amountPaise === 'number'
  const isAsked = isOn && !isDeclared && online && Boolean(grossPaise) && isReadable
  const question: Parameters<typeof getTdsQuote> | null =
    isAsked && grossPaise && amountPaise !== undefined && base !== ''
      ? [
          grossPaise,
          rateBps ?? 0,
          { ...baseAsked(base, advice, known?.basePaise), section, typedTdsPaise: amountPaise },
        ]
      : null
  // The question is built anew on each draw, so its text is compared instead. After a change
  // settled is null until the pause has passed, which keeps half-typed numbers from being sent.
  const settled = useSettled(JSON.stringify(question), PAUSE_MS)
  const { data: quote, error } = useLoad(
    settled && question ? () => getTdsQuote(...question) : null,
    [settled],
  )

  // Only a pick among the bases can break this rule; a known amount or an open choice cannot.
  const baseBreak =
    isKnownMode || base === ''
      ? null
      : tdsPickBreaks(advice, base === 'none' ? 'whole' : 'without_gst')
  const isOutside = allowDeclaration && !isDeclared && tdsOutsideRule(payer, section)
  // One code at most is reported, and a section outside the payer's reach goes before a wrong
  // base.
  const broken: RuleCode | null = isOutside
    ? 'TDS_SECTION_PERSON_HUF'
    : isDeclared
      ? null
      : baseBreak

  function settledValue(): TdsValue {
    if (!isOn) return 'off'
    if (isDeclared) {
      const tdsDeclarationPan = pan.trim().toUpperCase()
      // A declaration needs a readable PAN but no quote, so it can be settled offline. The net is
      // then the whole gross.
      if (!isPan(tdsDeclarationPan)) return 'waiting'
      return {
        tdsPaise: 0,
        tdsSection: '194C',
        tdsDeclaration: '194C6',
        tdsDeclarationPan,
        netPaise: grossPaise ?? 0,
      }
    }
    if (!quote) return 'waiting'
    const { tdsPaise, basePaise: tdsBasePaise, netPaise, typed } = quote
    // The rate is left out when the quote goes by a typed amount, since the two need not agree.
    const tds = {
      tdsPaise,
      tdsSection: section,
      tdsBasePaise,
      netPaise,
      ...(!typed && rateBps !== null && { tdsRateBps: rateBps }),
    }
    // Where no tax is cut, a broken rule needs no reason.
    if (!broken || tdsPaise === 0) return tds
    if (!mayOverrideRule(role) || !overrideReasonOk(reason)) return 'waiting'
    return { ...tds, tdsOverrideCode: broken, tdsOverrideReason: reason.trim() }
  }

  return {
    draft,
    set,
    online,
    advice,
    known,
    base,
    isDeclared,
    rateBps,
    amountPaise,
    baseBreak,
    isOutside,
    broken,
    role,
    quote,
    error,
    value: settledValue(),
    showsQuote: isAsked,
  }
}

export type Tds = ReturnType<typeof useTds>

/** Tells of each new value once, to whoever draws the form now. */
export function useTold(value: TdsValue, onChange: (value: TdsValue) => void): void {
  // Effects run in the order written, so this one has stored the newest value and callback before
  // the one below tells of it.
  const latest = useRef({ value, onChange })
  useEffect(() => {
    latest.current = { value, onChange }
  })
  // The value is a new object on many draws, so its text decides whether it changed. The first
  // draw tells too.
  const text = JSON.stringify(value)
  useEffect(() => latest.current.onChange(latest.current.value), [text])
}
