import { useState } from 'react'
import { tr } from '../../../i18n/tr'
import { Chips } from '../../../ui/compact/Chips'
import { Field } from '../../../ui/compact/Field'
import { FormCard } from './FormCard'

const SHORTEST_REMARK = 3

interface ReasonedProps {
  title: string
  text: string
  reasons: readonly (readonly [string, string])[]
  action: string
  /** Gives the sentence for what was done. */
  onSend: (reasonCode: string, remark: string) => Promise<string>
  onDone: (sentence: string) => void
  onCancel: () => void
}

/** Cancels something at the portal, which asks why. */
export function Reasoned({ reasons, onSend, ...form }: ReasonedProps) {
  const [code, setCode] = useState('1')
  const [typed, setTyped] = useState('')
  const remark = typed.trim()
  return (
    <FormCard
      {...form}
      danger
      doing={tr('file e-invoices')}
      disabled={remark.length < SHORTEST_REMARK}
      onSend={() => onSend(code, remark)}
    >
      <Chips
        items={reasons.map(([key, label]) => ({ key, label: tr(label) }))}
        value={code}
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
