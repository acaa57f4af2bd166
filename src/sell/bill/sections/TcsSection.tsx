/*
 * Takes the TCS rate as a typed percentage and stores it in basis points, 100 to the percent. The
 * text has its own state, so a half-typed number is not rewritten from the stored rate.
 */
import { useState } from 'react'
import { percentToBps } from '#/billing/typedFields'
import { tr } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { Input } from '#/ui/doc/Input'
import { bpsToInput } from '../draft/billRow'
import { Words } from '#/ui/Words'
import type { SectionProps } from './SectionProps'

/**
 * The highest rate that is stored, 10 percent: a typed '12' is 1200 and is stored as 1000, while
 * the box still shows '12'.
 */
const MOST_BPS = 1000

/** Income tax that is collected on this bill. */
export function TcsSection({ draft, change }: SectionProps) {
  const { tcsRateBps } = draft.options
  // Zero is written out, because a rate of 0 is a choice of its own and blank means the party's or
  // the shop's rate.
  const [text, setText] = useState(() => (tcsRateBps === 0 ? '0' : bpsToInput(tcsRateBps)))
  const type = (typed: string) => {
    setText(typed)
    const bps = typed.trim() === '' ? null : percentToBps(typed)
    const rate = bps === null ? undefined : Math.min(bps, MOST_BPS)
    change({ do: 'options', values: { tcsRateBps: rate } })
  }
  return (
    <Card gap={7}>
      <Words>{tr('TCS on this bill (%)')}</Words>
      <Input
        placeholder={tr('Blank = party or shop rate')}
        name=""
        aria-label={tr('TCS on this bill (%)')}
        keyboardType="decimal-pad"
        value={text}
        onChangeText={type}
      />
      <Words tone="quiet">{tr('Income-tax TCS is added to the bill total. It is not GST.')}</Words>
    </Card>
  )
}
