/*
 * Opens a booking for work: the stage and the user's rights decide which sections there are, and
 * chips switch between them. Each section gets the same deal and sends its own requests. On a
 * cancelled booking the refunds stand above the chips, one form per payment, because each goes
 * back by its own paymentId.
 */
import { type ReactNode, useState } from 'react'
import { View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { Stack } from '#/desks/kit/Stack'
import { useMayDo } from '#/desks/kit/useMaySend'
import { tr, trk } from '#/i18n/tr'
import { Chips } from '#/ui/doc/Chips'
import { dotted } from '#/ui/dotted'
import type { VehicleDeal } from '../client'
import { BOOKING_MONEY } from '../rules/boxes'
import { CancelDeal } from './CancelDeal'
import { DealPapers } from './DealPapers'
import { EditDeal } from './EditDeal'
import { FinanceForm } from './FinanceForm'
import { NextStep } from './NextStep'
import { RefundForm } from './RefundForm'
import { RtoForm } from './RtoForm'

export interface PanelProps {
  v: VehicleDeal
}

/**
 * Chip label and form of each section. The labels are translated at render, not here. The
 * satisfies clause checks that every form takes PanelProps, while as const keeps the keys exact
 * for Section.
 */
const SECTIONS = {
  next: [trk('Next step'), NextStep],
  rto: [trk('Registration'), RtoForm],
  finance: [trk('Loan'), FinanceForm],
  papers: [trk('Papers'), DealPapers],
  edit: [trk('Change'), EditDeal],
  cancel: [trk('Cancel booking'), CancelDeal],
} as const satisfies Record<string, readonly [string, (props: PanelProps) => ReactNode]>

type Section = keyof typeof SECTIONS

/**
 * A cancelled booking keeps its papers alone. A delivered one has all but cancelling, and the
 * other stages have that too. The order here is the order of the chips.
 */
const sectionsOf = ({ stage }: VehicleDeal): readonly Section[] => {
  if (stage === 'CANCELLED') return ['papers']
  const always = ['next', 'rto', 'finance', 'papers', 'edit'] as const
  return stage === 'DELIVERED' ? always : [...always, 'cancel']
}

/**
 * Finds the words for a payment mode among those of the booking form. A source that is not listed
 * there is shown by its own name.
 */
const modeWords = (source: string): string =>
  tr(BOOKING_MONEY.bookingMode.words.find(([mode]) => mode === source)?.[1] ?? source)

/** All that can be done with a booking, one thing at a time. */
export function DealPanel({ v }: PanelProps) {
  // This has to name the same request as CancelDeal sends, or the chip and the form would follow
  // different rights.
  const mayCancel = useMayDo(`POST /vehicle-deals/${v.id}/cancel`)
  const sections = sectionsOf(v).filter((key) => key !== 'cancel' || mayCancel)
  // Opens on the first section: next for a running or delivered booking, papers for a cancelled
  // one. Papers is in every list, so the fallback is there for the type.
  const [shown, setShown] = useState<Section>(sections[0] ?? 'papers')
  return (
    <Stack>
      {v.stage === 'CANCELLED' && (
        <View style={{ gap: 8, marginBottom: 12 }}>
          {v.bookingBack.map(({ paymentId, source, amountPaise }) => (
            <RefundForm
              key={paymentId}
              label={dotted([
                tr('Give the advance back'),
                formatPaise(amountPaise),
                modeWords(source),
              ])}
              cameBy={source}
              paymentId={paymentId}
              amountPaise={amountPaise}
            />
          ))}
          {v.loanBack.map(({ paymentId, source, amountPaise }) => (
            <RefundForm
              key={paymentId}
              label={dotted([tr('Give back to the financer'), formatPaise(amountPaise)])}
              cameBy={source}
              paymentId={paymentId}
              amountPaise={amountPaise}
            />
          ))}
        </View>
      )}
      <Chips<Section>
        options={sections.map((key) => [key, tr(SECTIONS[key][0])] as const)}
        value={shown}
        onChange={setShown}
      />
      {sections.map((key) => {
        // The capital letter matters: JSX takes a lower-case name for a built-in element, not for
        // this variable.
        const Form = SECTIONS[key][1]
        // What was typed in one of them is still there after a look at another.
        return (
          <View key={key} style={{ display: key === shown ? 'flex' : 'none' }}>
            <Form v={v} />
          </View>
        )
      })}
    </Stack>
  )
}
