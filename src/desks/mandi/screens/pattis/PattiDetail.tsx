import { View } from 'react-native'
import { paiseToInput } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import type { Again } from '#/net/keep/again'
import { ErrorState } from '#/ui/compact/ErrorState'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { Btn } from '#/ui/doc/Btn'
import { errText } from '#/ui/doc/errText'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { GuideAnchor } from '#/ui/page/GuideAnchor'
import { useLoad } from '#/ui/page/useLoad'
import { cancelMandiPatti, getMandiPatti, payMandiPatti } from '#/desks/mandi/client'
import { Below } from '#/desks/mandi/parts/Below'
import { CancelWithReason } from '#/desks/kit/CancelWithReason'
import { PattiFigures } from '#/desks/mandi/parts/PattiFigures'
import { PayForm } from '#/desks/mandi/parts/PayForm'
import { qtlFromKg } from '#/desks/mandi/rules/quantities'
import { PattiHead, PattiLots } from './PattiHead'
import { PattiPayments } from './PattiPayments'
import { PattiShare } from './PattiShare'
import { useReloadOnceSent } from '#/desks/retail/parts/useReloadOnceSent'

interface PattiDetailProps {
  id: string
  onFarmer: (contactId: string) => void
  onBack: () => void
  /** Its lots are free again: the list beside it shows them so. */
  onCancelled?: (() => void) | undefined
  /** A refused payment to enter again. */
  again?: Again | undefined
}

export function PattiDetail({ id, onFarmer, onBack, onCancelled, again }: PattiDetailProps) {
  const { data: patti, error, reload } = useLoad(() => getMandiPatti(id), [id])
  useReloadOnceSent(reload)
  if (!patti) {
    return error ? (
      <ErrorState body={errText(error)} onRetry={() => void reload()} />
    ) : (
      <LoadingRows rows={6} />
    )
  }
  const { commissionLines, hamaliPerQtlPaise = 0, hamaliKg, paidPaise, duePaise } = patti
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
        <GuideAnchor id="mandi.pay">
          <PayForm
            form={`pay patti ${id}`}
            title={tr('Pay the farmer')}
            cta={tr('Record the payment')}
            dueText={paiseToInput(duePaise)}
            doing={tr('pay the farmer')}
            failed={tr('Could not do that')}
            again={again}
            onPay={(body, keyed) => payMandiPatti(id, body, keyed)}
            onPaid={() => void reload()}
            onLeave={onBack}
          />
          <View style={{ marginTop: 8 }}>
            <Btn kind="ghost" label={tr('Pay by UPI from the patti')} disabled />
          </View>
          <Below>{tr('Available after registration')}</Below>
        </GuideAnchor>
      )}
      <PattiPayments payments={patti.payments} />
      <Btn kind="ghost" label={tr("Farmer's page")} onPress={() => onFarmer(patti.contactId)} />
      {patti.canCancel && (
        <CancelWithReason
          label={tr('Cancel patti')}
          note={tr('Its lots go back to sold, and the advance it recovered is free again.')}
          sends={`POST /mandi/pattis/${id}/cancel`}
          doing={tr('cancel this patti')}
          send={(reason, keyed) => cancelMandiPatti(id, reason, keyed)}
          onSaved={() => {
            void reload()
            onCancelled?.()
          }}
        />
      )}
    </>
  )
}
