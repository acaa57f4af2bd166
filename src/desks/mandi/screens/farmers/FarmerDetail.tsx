/*
 * Brings together the account of one farmer and the forms that move money to or from him.
 * FarmerDetail loads the farmer and decides what may show; Account draws the figures and lists,
 * and opens lots, pattis and the making of a patti through open. The advance form depends least on
 * the load: it can be used offline, before the farmer has ever been read.
 */
import { useState } from 'react'
import { Answer } from '#/desks/kit/Answer'
import { usePartyName } from '#/desks/kit/usePartyName'
import type { Modes } from '#/desks/kit/useModes'
import {
  getMandiFarmer,
  giveMandiAdvance,
  payMandiEarlier,
  takeMandiAdvanceBack,
} from '#/desks/mandi/client'
import { PayForm } from '#/desks/mandi/parts/PayForm'
import type { MandiMode } from '#/desks/mandi/rules/modes'
import type { MandiFarmer } from '#/desks/mandi/types/pattis'
import { tr } from '#/i18n/tr'
import { is403 } from '#/net/refusals'
import { useConnection } from '#/store/useConnection'
import { rowOn } from '#/trade/rules/templateFor'
import { useTemplate } from '#/trade/useTemplate'
import { Btn } from '#/ui/doc/Btn'
import { whyFailed } from '#/ui/compact/whyFailed'
import { Note } from '#/ui/doc/Note'
import { Card } from '#/ui/doc/Card'
import { KV } from '#/ui/doc/KV'
import { GuideAnchor } from '#/ui/page/GuideAnchor'
import { useLoad } from '#/ui/page/useLoad'
import { Words } from '#/ui/Words'
import { FarmerAdvances } from './FarmerAdvances'
import { FarmerCard } from './FarmerCard'
import { FarmerKhata } from './FarmerKhata'
import { FarmerLots, FarmerPattis } from './FarmerLists'

interface FarmerDetailProps {
  id: string
  open: Modes<MandiMode>['open']
}

/** All that is between the shop and one farmer. */
export function FarmerDetail({ id, open }: FarmerDetailProps) {
  const load = useLoad(() => getMandiFarmer(id), [id])
  const { data: farmer, error } = load
  const { online } = useConnection()
  // True only if the phone is offline, has no data for him and the load failed for another reason
  // than a 403. A 403 is a refusal by the server, so it goes to Answer and does not count as a
  // page that is merely unread.
  const isUnread = !online && farmer === undefined && error !== undefined && !is403(error)
  // The page is read as soon as the signal is back, and somebody may be typing by then.
  const [hasForm, setForm] = useState(false)
  // Setting state while drawing is fine here because the condition is false on the next pass.
  // Nothing sets it back, so the form stays mounted when a later load leaves the farmer undefined
  // for a while.
  if (!hasForm && (farmer || isUnread)) setForm(true)
  // AdvanceForm stands outside the choice between Unread and Answer. Inside either branch it would
  // be mounted anew when the signal returns, and what was typed would be lost. Its key is the
  // farmer's id, so another farmer starts with an empty form, and a 403 takes the form away. The
  // form for paying an advance back needs a farmer who was read, with more than 0 left to recover.
  return (
    <>
      {isUnread ? (
        <Unread id={id} why={whyFailed(error, '')} />
      ) : (
        <Answer load={load} rows={6}>
          {(read) => <Account id={id} farmer={read} open={open} />}
        </Answer>
      )}
      {hasForm && !is403(error) && <AdvanceForm key={id} id={id} />}
      {farmer && farmer.advanceLeftPaise > 0 && (
        <PayForm
          sends={`POST /mandi/farmers/${id}/advance-back`}
          title={tr('He pays his advance back')}
          label={tr('Record the payment')}
          duePaise={farmer.advanceLeftPaise}
          isIn
          doing={tr('take the advance back')}
          send={(payment, keyed) => takeMandiAdvanceBack(id, payment, keyed)}
        />
      )}
      {farmer && <Earlier id={id} farmer={farmer} />}
    </>
  )
}

/** He stands at the counter for his money, and this phone has never read his page. */
const Unread = ({ id, why }: { id: string; why: string }) => (
  <>
    <Card>
      <KV label={tr('Farmer')} value={usePartyName({ serverId: id, name: '' }, null)} strong />
    </Card>
    <Note>{why}</Note>
  </>
)

/**
 * No due amount is passed, unlike the other payment forms here, as an advance settles nothing that
 * is already owed.
 */
function AdvanceForm({ id }: { id: string }) {
  // Being on for dairy only adds a hint; the advance is recorded in the same way without it.
  const hasMilk = rowOn(useTemplate(), 'dairy')
  return (
    <GuideAnchor id="mandi.advance" style={{ marginBottom: 12 }}>
      <PayForm
        sends={`POST /mandi/farmers/${id}/advance`}
        title={tr('Give an advance')}
        label={tr('Record the advance')}
        doing={tr('give the advance')}
        send={(payment, keyed) => giveMandiAdvance(id, payment, keyed)}
      />
      <Words tone="quiet">
        {tr('An advance is an expense entry under "Farmer advance"; recover it on a later patti.')}
      </Words>
      {hasMilk && (
        <Words tone="quiet">
          {tr('To take it off his milk, keep it under “Feed & dues”, too, and call it “Advance”.')}
        </Words>
      )}
    </GuideAnchor>
  )
}

function Account({ id, farmer, open }: FarmerDetailProps & { farmer: MandiFarmer }) {
  // Only with lots to settle is there a button to make a patti, and it takes the farmer's id along
  // to that view.
  const { lotsToSettle } = farmer
  return (
    <>
      <FarmerCard farmer={farmer} />
      {lotsToSettle.length > 0 && (
        <Btn
          label={tr('+ Make a patti')}
          onPress={() => open({ mode: 'makePatti', farmerId: id })}
        />
      )}
      <FarmerLots lots={lotsToSettle} onOpen={(lotId) => open({ mode: 'lot', id: lotId })} />
      <FarmerPattis
        pattis={farmer.pattis}
        onOpen={(pattiId) => open({ mode: 'patti', id: pattiId })}
      />
      <FarmerAdvances farmer={farmer} />
    </>
  )
}

/**
 * The two parts do not depend on each other: the form needs an earlier balance that can be paid,
 * the khata at least one entry. Either can show alone, and with neither nothing is drawn.
 */
function Earlier({ id, farmer: { earlier, khata } }: { id: string; farmer: MandiFarmer }) {
  return (
    <>
      {earlier?.canPay && (
        <PayForm
          sends={`POST /mandi/farmers/${id}/earlier-payment`}
          title={tr('Pay his earlier balance')}
          label={tr('Record the payment')}
          duePaise={earlier.remainingPaise}
          doing={tr('pay the farmer')}
          send={(payment, keyed) => payMandiEarlier(id, payment, keyed)}
        />
      )}
      {khata && khata.entries.length > 0 && <FarmerKhata entries={khata.entries} />}
    </>
  )
}
