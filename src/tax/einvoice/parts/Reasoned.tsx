/*
 * A shared form for cancelling an IRN or an e-way bill: the caller brings the wording, the list of
 * reasons and the request, and this part adds the reason code and the remark.
 */
import { useState } from 'react'
import { tr } from '#/i18n/tr'
import type { Keyed } from '#/net/requestHeaders'
import { Chips } from '#/ui/compact/Chips'
import { Field } from '#/ui/compact/Field'
import type { CancelReason } from '../client'
import { FormCard, type FormEnds } from './FormCard'

/**
 * Counted after trimming; the field's label states the same number in words and has to change with
 * it.
 */
const SHORTEST_REMARK = 3

interface ReasonedProps<T> extends FormEnds {
  title: string
  text: string
  /**
   * Pairs of code and label key. The code '1' must be among them, as the form starts with it
   * chosen.
   */
  reasons: readonly (readonly [string, string])[]
  action: string
  /** The sentence for what was done. */
  said: string
  /** What is cancelled. */
  number: string
  /**
   * Gets the trimmed remark. Its answer is not read for the closing message, which uses the number
   * passed in.
   */
  onSend: (reason: CancelReason, keyed: Keyed) => Promise<T>
}

/** Cancels something at the portal, which asks why. */
export function Reasoned<T>({ reasons, number, onSend, ...form }: ReasonedProps<T>) {
  const [reasonCode, setCode] = useState('1')
  const [typed, setTyped] = useState('')
  const remark = typed.trim()
  return (
    <FormCard
      {...form}
      record={number}
      danger
      doing={tr('file e-invoices')}
      disabled={remark.length < SHORTEST_REMARK}
      onSend={(keyed) => onSend({ reasonCode, remark }, keyed)}
      tell={() => number}
    >
      <Chips
        items={reasons.map(([key, label]) => ({ key, label: tr(label) }))}
        value={reasonCode}
        onChange={setCode}
      />
      <Field
        label={tr('Remark (at least 3 letters)')}
        value={typed}
        onChangeText={setTyped}
        maxLength={200}
      />
    </FormCard>
  )
}
