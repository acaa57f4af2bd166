/*
 * Shows one BOQ line of an RA bill either as a pressable row or as a card with an input box. The
 * row and the card share the same props; a press on the row swaps it for the card, and nothing
 * here swaps it back. The typed text lives with the parent: each change goes out through `onType`
 * with the line's id and returns as `typed`.
 */
import { memo, useState } from 'react'
import { View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { Line } from '#/desks/kit/Line'
import { tr, trf } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { Input } from '#/ui/doc/Input'
import { KV } from '#/ui/doc/KV'
import { FormLabel } from '#/ui/form/FormLabel'
import { useTheme } from '#/ui/theme/theme'
import { Words } from '#/ui/Words'
import { Titled } from '../../parts/Titled'
import { rateText } from '../../rules/rateText'
import type { AbstractLine } from '../../types/project'

interface RaLineCardProps {
  line: AbstractLine
  /** What is typed of its quantity to date. */
  typed: string
  before: string
  /** Of this bill alone; nothing until the server has worked it out. */
  thisQty: string | undefined
  problem: string | undefined
  isOpen: boolean
  isLocked: boolean
  /**
   * One function can serve every card, since it is told the line's id. Keep it the same between
   * renders: `memo` compares props by identity, so a fresh function would redraw all the cards on
   * each key.
   */
  onType: (boqLineId: string, text: string) => void
}

/** One line of work, and how much of it stands by now. */
export const RaLineCard = memo(function RaLineCard({
  isOpen: startsOpen,
  ...props
}: RaLineCardProps) {
  const t = useTheme()
  // The prop gives only the first value. A mounted card does not open or close when `isOpen`
  // changes later.
  const [isOpen, setOpen] = useState(startsOpen)
  if (isOpen) return <OpenLine {...props} />
  const { line, typed, problem } = props
  const { lineNo, description, unit, ratePaise } = line
  return (
    // As in the bill of quantities: hundreds of cards would hold up the key that is typed.
    <View style={{ backgroundColor: t.surface, paddingHorizontal: 14 }}>
      <Line
        title={`${lineNo}. ${description}`}
        sub={problem ?? rateText(unit, formatPaise(ratePaise))}
        danger={problem !== undefined}
        right={typed || undefined}
        onPress={() => setOpen(true)}
      />
    </View>
  )
})

function OpenLine({
  line,
  typed,
  before,
  thisQty = '—',
  problem,
  isLocked,
  onType,
}: Omit<RaLineCardProps, 'isOpen'>) {
  // `billedToDate` serves only as the placeholder, so a box left alone still holds an empty text
  // and not that figure.
  const { boqLineId, lineNo, description, unit, ratePaise, contractQty, billedToDate } = line
  const label = trf('Quantity to date on line {0}', lineNo)
  return (
    <Card gap={5}>
      <Titled title={`${lineNo}. ${description}`} sub={rateText(unit, formatPaise(ratePaise))} />
      <KV label={tr('Contract quantity')} value={contractQty} />
      <KV label={tr('Billed before')} value={before} />
      <FormLabel>{label}</FormLabel>
      <Input
        name=""
        aria-label={label}
        placeholder={billedToDate}
        keyboardType="decimal-pad"
        editable={!isLocked}
        value={typed}
        onChangeText={(text) => onType(boqLineId, text)}
      />
      {problem !== undefined && <Words tone="danger">{problem}</Words>}
      <KV strong label={tr('This bill')} value={thisQty} />
    </Card>
  )
}
