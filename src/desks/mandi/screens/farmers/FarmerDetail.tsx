import { paiseToInput } from '#/billing/units'
import { tr } from '#/i18n/tr'
import type { Again } from '#/net/keep/again'
import { ErrorState } from '#/ui/compact/ErrorState'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { Btn } from '#/ui/doc/Btn'
import { errText } from '#/ui/doc/errText'
import { GuideAnchor } from '#/ui/page/GuideAnchor'
import { useLoad } from '#/ui/page/useLoad'
import { getMandiFarmer, giveMandiAdvance, payMandiEarlier } from '#/desks/mandi/client'
import { Below } from '#/desks/mandi/parts/Below'
import { PayForm } from '#/desks/mandi/parts/PayForm'
import { FarmerAdvances } from './FarmerAdvances'
import { FarmerCard } from './FarmerCard'
import { FarmerKhata } from './FarmerKhata'
import { FarmerLots, FarmerPattis } from './FarmerLists'
import { useReloadOnceSent } from '#/desks/retail/parts/useReloadOnceSent'

interface FarmerDetailProps {
  id: string
  onLot: (id: string) => void
  onPatti: (id: string) => void
  onMakePatti: () => void
  onBack: () => void
  /** A refused advance to enter again. */
  again?: Again | undefined
}

/** All that is between the shop and one farmer. */
export function FarmerDetail(props: FarmerDetailProps) {
  const { id, onLot, onPatti, onMakePatti, onBack, again } = props
  const { data: farmer, error, reload } = useLoad(() => getMandiFarmer(id), [id])
  useReloadOnceSent(reload)
  if (!farmer) {
    return error ? (
      <ErrorState body={errText(error)} onRetry={() => void reload()} />
    ) : (
      <LoadingRows rows={6} />
    )
  }
  const { earlier, lotsToSettle, khata } = farmer
  return (
    <>
      <FarmerCard farmer={farmer} />
      {lotsToSettle.length > 0 && <Btn label={tr('+ Make a patti')} onPress={onMakePatti} />}
      <FarmerLots lots={lotsToSettle} onOpen={onLot} />
      <FarmerPattis pattis={farmer.pattis} onOpen={onPatti} />
      <FarmerAdvances farmer={farmer} />
      <GuideAnchor id="mandi.advance">
        <PayForm
          form={`advance to ${id}`}
          title={tr('Give an advance')}
          cta={tr('Record the advance')}
          dueText=""
          doing={tr('give the advance')}
          failed={tr('Could not record the advance')}
          again={again}
          onPay={(body, keyed) => giveMandiAdvance(id, body, keyed)}
          onPaid={() => void reload()}
          onLeave={onBack}
        />
        <Below>
          {tr(
            'An advance is an expense entry under "Farmer advance"; recover it on a later patti.',
          )}
        </Below>
      </GuideAnchor>
      {earlier?.canPay && (
        <PayForm
          form={`earlier balance of ${id}`}
          title={tr('Pay his earlier balance')}
          cta={tr('Record the payment')}
          dueText={paiseToInput(earlier.remainingPaise)}
          doing={tr('pay the farmer')}
          failed={tr('Could not record the payment')}
          onPay={(body, keyed) => payMandiEarlier(id, body, keyed)}
          onPaid={() => void reload()}
          onLeave={onBack}
        />
      )}
      {khata && khata.entries.length > 0 && <FarmerKhata entries={khata.entries} />}
    </>
  )
}
