/*
 * Shows the form for a new party, filled in with what the caller already knows. PartyForm reports
 * through onTyped whether something was typed, and that flag goes with onBack into useAskedBack,
 * whose result is the screen's way back. Saving takes another path: onSaved goes to the form as it
 * is.
 */
import { useState } from 'react'
import { tr } from '../../../../i18n/tr'
import { Words } from '../../../../sell/bill/line/Words'
import type { FirstValues } from '../../../../shell/areaRoutes'
import type { Customer } from '../../../../store/records/Customer'
import { useConnection } from '../../../../store/useConnection'
import { tradeWordsOf } from '../../../../trade/rules/tradeWordsFor'
import { useTrade } from '../../../../trade/useTrade'
import { Card } from '../../../../ui/compact/Card'
import { Screen } from '../../../../ui/compact/Screen'
import { useAskedBack } from '../../../../ui/page/useAskedBack'
import { PartyForm } from '../../parts/PartyForm'
import { partyStartOf } from '../rules/partyStart'

interface AddCustomerProps {
  start: FirstValues | undefined
  onBack: () => void
  onSaved: (party: Customer) => void
}

export function AddCustomer({ start, onBack, onSaved }: AddCustomerProps) {
  const { online } = useConnection()
  const words = tradeWordsOf(useTrade())
  const [isTyped, setTyped] = useState(false)
  const back = useAskedBack(isTyped, onBack)
  // Name, phone and GSTIN have props of their own; whatever else partyStartOf gives travels
  // together as initialMore, so a further start value reaches the form without a change here.
  const { name, phone, gstin, ...more } = partyStartOf(start)
  return (
    <Screen title={tr(words.partyAdd)} onBack={back} online={online}>
      <Card style={{ marginBottom: 12 }}>
        <PartyForm
          initialName={name}
          initialPhone={phone}
          initialGstin={gstin}
          initialMore={more}
          onTyped={setTyped}
          onSaved={onSaved}
        />
      </Card>
      <Words tone="quiet">
        {tr(
          'Saved on this phone first and sent up when you are online — you can add parties with no network.',
        )}
      </Words>
    </Screen>
  )
}
