/*
 * Shows the form for a new party on a screen of its own, inside a card with a note on working
 * offline below it. Starting values come in through start, are sorted by partyStartOf and go to
 * PartyForm as its initial props. While the form is filled in it reports through onTyped, and that
 * flag decides what the back handler is told; saving goes straight to the caller's onSaved.
 */
import { useState } from 'react'
import { tr } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import type { FirstValues } from '#/shell/areaRoutes'
import type { Customer } from '#/store/records/Customer'
import { useConnection } from '#/store/useConnection'
import { Card } from '#/ui/compact/Card'
import { Screen } from '#/ui/compact/Screen'
import { useAskedBack } from '#/ui/page/useAskedBack'
import type { PartyFormProps } from '../form/PartyFormProps'
import { partyStartOf } from '../rules/partyStart'
import { PartyForm } from './PartyForm'

interface AddPartyProps {
  title: string
  type?: PartyFormProps['initialType']
  start: FirstValues | undefined
  onBack: () => void
  onSaved: (party: Customer) => void
}

/** The form of a new party as a page of its own. */
export function AddParty({ title, type, start, onBack, onSaved }: AddPartyProps) {
  const { online } = useConnection()
  const [isTyped, setTyped] = useState(false)
  // The screen gets this handler and not onBack itself, so that leaving takes account of what is
  // typed.
  const back = useAskedBack(isTyped, onBack)
  // These three have props of their own in the form; whatever else partyStartOf returns travels in
  // one piece as initialMore.
  const { name, phone, gstin, ...more } = partyStartOf(start)
  return (
    <Screen title={title} onBack={back} online={online}>
      <Card style={{ marginBottom: 12 }}>
        <PartyForm
          initialType={type}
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
