/*
 * Shows the shop's services and, in their place, the form that adds or changes one. The form state
 * decides which is on show: null for the list, 'new' for an empty form, a record for that service.
 * The list stays mounted behind the form, and a save closes the form and reloads the list. Offline
 * or without access, a note stands where the list was.
 */
import { Activity, useState } from 'react'
import { View } from 'react-native'
import { useDesk } from '#/desks/kit/Desk'
import { tr } from '#/i18n/tr'
import type { ServiceRecord } from '#/sell/bill/addons/services/client'
import { useBackGuard } from '#/shell/backGuards'
import { useTemplate } from '#/trade/useTemplate'
import { useTradeView } from '#/trade/useTradeView'
import { Btn } from '#/ui/compact/Btn'
import { Note } from '#/ui/compact/Note'
import { Screen } from '#/ui/compact/Screen'
import { StaffCommissionCard } from '../../people/parts/StaffCommissionCard'
import { ServiceForm } from '../../parts/ServiceForm'
import { ServiceList } from './ServiceList'
import { useServiceList } from './useServiceList'

const NOTHING = { name: '', sac: '' }

/** What the shop charges for and never has in stock. */
export function ServiceItemsScreen({ suggest = '' }: { suggest?: string | undefined }) {
  const { back } = useDesk()
  // A suggested name opens the form at once, without a tap on the list.
  const [form, setForm] = useState<'new' | ServiceRecord | null>(suggest ? 'new' : null)
  const [start, setStart] = useState({ ...NOTHING, name: suggest })
  const isGarments = useTemplate().key === 'garments'
  const list = useServiceList()
  const close = () => setForm(null)
  // While the form is open, going back closes it instead of leaving the screen.
  useBackGuard(form !== null, close)

  // Name and code are set together with the form, because they are handed to it as initial values
  // when it appears.
  const openNew = (from: typeof start) => {
    setStart(from)
    setForm('new')
  }
  return (
    <>
      {form !== null && (
        <ServiceForm
          item={form === 'new' ? null : form}
          initialName={start.name}
          initialSac={start.sac || undefined}
          caNote={form === 'new' && isGarments && start.name !== ''}
          onBack={close}
          onSaved={() => {
            // The add button of an empty list opens the form with whatever start holds, so a
            // suggestion already saved must not be left in it.
            setStart(NOTHING)
            close()
            // Without this the list, which was only hidden, would still show what it held before
            // the save.
            void list.changed()
          }}
        />
      )}
      {/* Hidden, not gone: the list stands where it stood, with what was typed under it. */}
      <Activity mode={form === null ? 'visible' : 'hidden'}>
        <Screen
          title={tr('Services')}
          onBack={back}
          online={list.online}
          right={
            list.online &&
            !list.isDenied && <Btn label={tr('+ Add')} onPress={() => openNew(NOTHING)} />
          }
        >
          {!list.online && (
            <Note>
              {tr(
                'Your list of services is kept on the server, so seeing or changing it needs a connection. Billing keeps working meanwhile.',
              )}
            </Note>
          )}
          {list.online && list.isDenied && (
            <Note>
              {tr("Your account may not see the shop's services. Ask the owner for access.")}
            </Note>
          )}
          <Activity mode={list.online && !list.isDenied ? 'visible' : 'hidden'}>
            <ServiceList
              list={list}
              onAdd={() => setForm('new')}
              onSuggestion={(name, sac) => openNew({ name, sac })}
              onOpen={setForm}
            />
            <People />
          </Activity>
        </Screen>
      </Activity>
    </>
  )
}

/** Whose work the services are. */
function People() {
  // Nothing is drawn until the trade is known, so the commission card does not flash up in a shop
  // of another trade.
  const { ready, trade } = useTradeView()
  return (
    ready &&
    trade === 'services' && (
      <View style={{ marginTop: 24 }}>
        <StaffCommissionCard />
      </View>
    )
  )
}
