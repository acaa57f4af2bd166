/*
 * Lays out what stands above the lines of a bill: notices, leftovers of a spoken bill, the note on
 * a restored draft, the strip for held bills, the customer and, for a walk-in, how it was paid.
 * Edits of the open draft go through `change`, while `begin` from the editor replaces the draft as
 * a whole. The strip and the payment card are for a draft without a bill of its own, where
 * `draft.bill` is null.
 */
import { isWalkInParty } from '#/masters/parties/rules/isWalkInParty'
import { EMPTY_DRAFT } from '../draft/BillDraft'
import { isOfEarlierDay } from '../estimate/billModes'
import type { BillEditor } from '../hooks/useBillEditor'
import { CannotSave } from '#/settings/team/parts/CannotSave'
import { canDo } from '#/settings/team/rules/canDo'
import { useMyBoxes } from '#/trade/useMyBoxes'
import { Card } from '#/ui/doc/Card'
import { settleTyping } from '#/ui/form/typing'
import { CustomerSection, type CustomerSectionProps } from './CustomerSection'
import { HoldStrip } from './HoldStrip'
import { ItemsHeading } from './ItemsHeading'
import { PaidNow } from './PaidNow'
import { RestoredNote } from './RestoredNote'
import type { SectionProps } from './SectionProps'
import { VoiceLeftovers } from './VoiceLeftovers'

/**
 * `unsavedRef` is made further up and just passed through to the customer section, so that whoever
 * saves the bill can reach details still being typed.
 */
interface BeforeLinesProps extends SectionProps, Pick<CustomerSectionProps, 'unsavedRef'> {
  editor: BillEditor
}

/** The sections above the lines, in their order. */
export function BeforeLines({ editor, unsavedRef, ...section }: BeforeLinesProps) {
  const { draft, shop, bill, change, pick } = section
  const { latest, begin, leftOff, closeRestored } = editor
  // Decides whether the payment card is offered. A draft with `isPaidNow` already set shows the
  // card even without this right, so that the setting can be seen.
  const mayTake = canDo(useMyBoxes(), 'payments.write')
  return (
    <>
      <CannotSave form="POST /invoices" />
      <VoiceLeftovers
        leftovers={draft.leftovers}
        onAdd={(spoken) => pick({ what: 'item', spoken })}
        onClose={() => change({ do: 'set', values: { leftovers: [] } })}
      />
      <RestoredNote
        leftOff={leftOff}
        onClose={closeRestored}
        onStartEmpty={() => {
          // Settle the typing first, while the old draft still stands; `begin` then puts the empty
          // one in its place.
          settleTyping()
          begin(EMPTY_DRAFT)
        }}
      />
      {draft.bill === null && shop.trade.prefOn('bill.hold') && (
        <HoldStrip canHold={draft.rows.length > 0} latest={latest} onBegin={begin} />
      )}
      <CustomerSection
        customer={draft.customer}
        spokenName={draft.spokenName}
        owedPaise={bill.credit?.outstandingPaise ?? 0}
        unsavedRef={unsavedRef}
        change={change}
        pick={pick}
      />
      {draft.bill === null && isWalkInParty(draft.customer) && (mayTake || draft.isPaidNow) && (
        // It was turned on by itself, and money by UPI must not be booked into the drawer unseen.
        <Card gap={4}>
          <PaidNow
            isPaidNow={draft.isPaidNow}
            isOfEarlierDay={isOfEarlierDay(bill, shop)}
            paid={draft.paid}
            wrongPaid={bill.wrongPaid}
            change={change}
          />
        </Card>
      )}
      <ItemsHeading {...section} />
    </>
  )
}
