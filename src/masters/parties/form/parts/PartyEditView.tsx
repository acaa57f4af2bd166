/*
 * Wraps the party form in a screen with a title and a back button. The form reports through
 * `onTyped` whether there is unsaved typing, and `useAskedBack` takes that flag along with the way
 * out. On saving, a sync is started without waiting for it and the caller gets the message.
 */
import { useState } from 'react'
import { trf } from '#/i18n/tr'
import type { Customer } from '#/store/records/Customer'
import { syncNow } from '#/store/sync/syncNow'
import { useConnection } from '#/store/useConnection'
import { Card } from '#/ui/compact/Card'
import { Screen } from '#/ui/compact/Screen'
import { useAskedBack } from '#/ui/page/useAskedBack'
import { PartyForm } from '#/masters/parties/parts/PartyForm'

interface PartyEditViewProps {
  party: Customer
  onBack: () => void
  onSaved: (message: string) => void
}

/** The form of a party as a page of its own. */
export function PartyEditView({ party, onBack, onSaved }: PartyEditViewProps) {
  const { online } = useConnection()
  // Held here, not in the form, because the back button belongs to the screen.
  const [isTyped, setTyped] = useState(false)
  const back = useAskedBack(isTyped, onBack)
  return (
    <Screen title={trf('Edit {0}', party.name)} onBack={back} online={online}>
      <Card>
        <PartyForm
          editing={party}
          onTyped={setTyped}
          onSaved={({ name }) => {
            void syncNow()
            onSaved(trf('{0} updated — it will sync when you are online.', name))
          }}
        />
      </Card>
    </Screen>
  )
}
