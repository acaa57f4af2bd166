/*
 * Shows a payment to a supplier: who gets it, how much, which unpaid bills it goes against and how
 * it is paid. The hook holds the inputs and works out the split over the bills, while this
 * component only draws them and passes edits back. The ending takes care of saving, and its form
 * link carries the inputs as they stand, not as they were first understood.
 */
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { fmtDay } from '#/ui/doc/fmtDay'
import { KV } from '#/ui/doc/KV'
import { Words } from '#/ui/Words'
import { AmountInput } from './parts/AmountInput'
import { Ending } from './parts/Ending'
import { HowPaid } from './parts/HowPaid'
import { Labelled } from '../parts/Labelled'
import { PartyPick } from './parts/PartyPick'
import { paymentAsItStands } from './rules/asItStands'
import { type SupplierPaymentProps, useSupplierPayment } from './useSupplierPayment'

export function SupplierPaymentCard(props: SupplierPaymentProps) {
  const { p, declined, onDecline, onOpenDoc, onOpenForm } = props
  const card = useSupplierPayment(props)
  const { money, party, amount, parts, isSent, farmersPattis: unpaidPattis } = card
  // Once isSent is set, the amount and the way of paying are locked even while the card is live.
  // The supplier picker follows money.live alone, so it can still be changed then.
  const live = money.live && !isSent
  // Counts only for exactly one unpaid patti and a payment that is no advance; the link then names
  // that patti.
  const isOnPatti = unpaidPattis?.length === 1 && !p.isAdvance
  // A missing list leads to Suppliers. An empty list is still truthy, so it leads to the farmer's
  // page, as do two pattis, or one patti with an advance.
  const formLabel = !unpaidPattis
    ? tr('Open Suppliers')
    : isOnPatti
      ? tr('Open the patti')
      : tr("Farmer's page")
  return (
    <Card gap={10}>
      <Labelled label={tr('Supplier')}>
        <PartyPick
          side="supplier"
          party={party}
          spoken={p.spokenParty ?? ''}
          live={money.live}
          onPick={card.setParty}
          onProblem={money.setProblem}
        />
      </Labelled>
      <AmountInput value={amount} live={live} onChange={card.setAmount} />
      {parts.length > 0 && (
        <Labelled label={tr('Goes against')}>
          {parts.map(({ billId, label, day, duePaise, amountPaise }) => (
            <KV
              key={billId}
              label={trf('bill {0} of {1}, {2} unpaid', label, fmtDay(day), formatPaise(duePaise))}
              value={formatPaise(amountPaise)}
            />
          ))}
          <Words tone="quiet">{tr('Oldest unpaid bills first.')}</Words>
        </Labelled>
      )}
      <HowPaid value={card.mode} live={live} onChange={card.setMode} />
      <Ending
        money={money}
        notice={card.notice}
        declined={declined}
        saveLabel={tr('Save')}
        onSave={card.save}
        onDecline={onDecline}
        formLabel={formLabel}
        onOpenForm={() =>
          onOpenForm({ ...paymentAsItStands(p, party, amount, card.mode), unpaidPattis })
        }
        onOpenDoc={onOpenDoc}
        tell={() => tr('Saved.')}
      />
    </Card>
  )
}
