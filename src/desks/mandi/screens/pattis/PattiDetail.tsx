/*
 * Shows one saved patti: its head, lots, figures, sharing and payments, with the means to pay or
 * cancel it. The outer component loads it by id, and the inner one draws it once there is data.
 * Whether paying and cancelling are offered follows from flags that come with the patti, not from
 * sums made here.
 */
import { Answer } from '#/desks/kit/Answer'
import { CancelWithReason } from '#/desks/kit/CancelWithReason'
import { cancelMandiPatti, getMandiPatti, payMandiPatti } from '#/desks/mandi/client'
import { PattiFigures } from '#/desks/mandi/parts/PattiFigures'
import { PayForm } from '#/desks/mandi/parts/PayForm'
import { qtlFromKg } from '#/desks/mandi/rules/quantities'
import type { MandiPatti } from '#/desks/mandi/types/pattis'
import { tr, trf } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { GuideAnchor } from '#/ui/page/GuideAnchor'
import { useLoad } from '#/ui/page/useLoad'
import { Words } from '#/ui/Words'
import { PattiHead, PattiLots } from './PattiHead'
import { PattiPayments } from './PattiPayments'
import { PattiShare } from './PattiShare'

interface PattiDetailProps {
  id: string
  /**
   * Takes the contact's id, which is known only after the patti has loaded; the inner component
   * therefore gets a callback with the id already bound.
   */
  onFarmer: (contactId: string) => void
}

/**
 * The id is in the load's dependencies, so another id reads another patti.
 */
export const PattiDetail = ({ id, onFarmer }: PattiDetailProps) => (
  <Answer load={useLoad(() => getMandiPatti(id), [id])} rows={6}>
    {(patti) => <Loaded patti={patti} onFarmer={() => onFarmer(patti.contactId)} />}
  </Answer>
)

function Loaded({ patti, onFarmer }: { patti: MandiPatti; onFarmer: () => void }) {
  // A missing hamali rate counts as 0, and hamaliQtl is added only for a rate above 0. With a rate
  // but no hamaliKg, the quantity is worked out from '0'.
  const { id, commissionLines, hamaliPerQtlPaise = 0, hamaliKg, paidPaise, duePaise } = patti
  // Swaps two things at once: a cancelled patti gets the note with its reason, and the figures go
  // without the separate paidPaise and duePaise props. Its lots may be an empty list by then,
  // which PattiLots explains.
  const isCancelled = patti.status === 'CANCELLED'
  return (
    <>
      <PattiHead patti={patti} />
      {isCancelled && <Note>{trf('Cancelled: {0}', patti.cancelReason ?? '')}</Note>}
      <PattiLots lots={patti.lots} />
      <Section>{tr('The patti')}</Section>
      <PattiFigures
        p={{
          ...patti,
          ...(commissionLines && { commissionParts: commissionLines }),
          ...(hamaliPerQtlPaise > 0 && { hamaliQtl: qtlFromKg(hamaliKg ?? '0') }),
        }}
        {...(!isCancelled && { paidPaise, duePaise })}
      />
      <PattiShare patti={patti} />
      {patti.canPay && (
        <GuideAnchor id="mandi.pay" style={{ marginBottom: 12 }}>
          <PayForm
            sends={`POST /mandi/pattis/${id}/pay`}
            title={tr('Pay the farmer')}
            label={tr('Record the payment')}
            duePaise={duePaise}
            doing={tr('pay the farmer')}
            send={(payment, keyed) => payMandiPatti(id, payment, keyed)}
          />
          <Btn kind="ghost" label={tr('Pay by UPI from the patti')} disabled />
          <Words tone="quiet">{tr('Available after registration')}</Words>
        </GuideAnchor>
      )}
      <PattiPayments payments={patti.payments} />
      <Btn kind="ghost" label={tr("Farmer's page")} onPress={onFarmer} />
      {patti.canCancel && (
        <CancelWithReason
          label={tr('Cancel patti')}
          note={tr('Its lots go back to sold, and the advance it recovered is free again.')}
          sends={`POST /mandi/pattis/${id}/cancel`}
          doing={tr('cancel this patti')}
          send={(reason, keyed) => cancelMandiPatti(id, reason, keyed)}
        />
      )}
    </>
  )
}
