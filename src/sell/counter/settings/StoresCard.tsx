/*
 * Brings together the shop's stores, its counters with their joined phones, and the store that
 * this device's own bills go to. The data is one server read owned by the parent; it is read again
 * every ten seconds and after each change that succeeds. Changes made directly in the card pass
 * through run, which shares one busy state and one problem text among them. Details of a counter
 * are edited in a sheet, which reports back when done.
 */
import { useEffect, useState } from 'react'
import { tr } from '#/i18n/tr'
import { removeDevice, type ShopDevice } from '#/store/device/client'
import { Body } from '#/ui/page/Body'
import { Card } from '#/ui/page/Card'
import { Chip } from '#/ui/page/Chip'
import { Chips } from '#/ui/page/Chips'
import { patchPosDevice } from '#/sell/till/client'
import { setStoreIdOf } from '#/sell/till/config/counterName'
import { useBooking } from '#/ui/page/useBooking'
import { CardNote } from './CardNote'
import { CardTitle } from './CardTitle'
import { CounterRow } from './CounterRow'
import { CounterSheet } from './CounterSheet'
import { failWords } from './failWords'
import { Gate } from './Gate'
import {
  mainStore,
  seatsKnown,
  shopCounters,
  type ShopDevices,
  thisInstall,
  tillPhones,
} from './shopDevices'
import { type RunStep, StoreRows } from './StoreRows'
import type { ServerRead } from './useServer'

const LOOK_MS = 10_000

interface StoresCardProps {
  shop: string | null
  /**
   * False hides the counters and every control; undefined counts as allowed until the right is
   * known.
   */
  manage: boolean | undefined
  r: ServerRead<ShopDevices>
  /**
   * Should stay the same function between renders: the timer below depends on it, and a new one
   * starts the ten seconds over.
   */
  again: () => void
}

/** The shop's locations, and the counters in them. */
export function StoresCard({ shop, manage, r, again }: StoresCardProps) {
  const { busy, problem, book } = useBooking({
    form: 'stores and counters',
    doing: tr('change counters'),
    why: failWords,
  })
  // The one path for changes from this card and its rows. The step names the change and its
  // target, such as "join" with a phone's id, so that changes to different devices are told apart.
  const run: RunStep = async (step, send) => {
    // A null result from book means that the change was not made. Steps beginning with "add" are
    // the ones that do not replace an earlier value, so the wording of a step name matters: a new
    // step that creates something must begin that way.
    const isDone = (await book(send, { step, replaces: !step.startsWith('add') })) !== null
    if (isDone) again()
    return isDone
  }
  // The counter as it was when pressed. Later reads of the list don't alter what the open sheet
  // was given.
  const [changed, setChanged] = useState<ShopDevice | null>(null)
  // A phone that has just signed in is to be joined here, while the owner looks.
  useEffect(() => {
    const timer = setInterval(again, LOOK_MS)
    return () => clearInterval(timer)
  }, [again])
  return (
    <Card>
      <CardTitle>{tr('Stores & counters')}</CardTitle>
      <Body>
        {tr(
          'A store is a shop location. A counter is the computer or phone that makes bills there.',
        )}
      </Body>
      <Gate r={r}>
        {({ stores, devices, me }, kept) => {
          // Kept data may be out of step with the server, so it is shown without controls.
          const mayChange = manage !== false && !kept
          return (
            <>
              <StoreRows stores={stores} mayChange={mayChange} busy={busy} run={run} />
              <CardTitle part>{tr('Counters')}</CardTitle>
              <Body>
                {tr(
                  'One counter = one computer or phone that makes bills, plus one phone joined to it. A computer or phone that only has Orvanta is not a counter and takes no seat.',
                )}
              </Body>
              <Counters devices={devices} manage={manage}>
                {(pair) => (
                  <CounterRow
                    key={pair.counter.id}
                    pair={pair}
                    stores={stores}
                    mayChange={mayChange}
                    onChange={() => setChanged(pair.counter)}
                    others={tillPhones(devices).filter(({ id }) => id !== pair.counter.id)}
                    onJoinPhone={(id) =>
                      void run(`join ${id}`, (keyed) =>
                        patchPosDevice(id, { pairedToId: pair.counter.id }, keyed),
                      )
                    }
                    onFreePhone={(id) =>
                      void run(`free ${id}`, (keyed) =>
                        patchPosDevice(id, { pairedToId: null }, keyed),
                      )
                    }
                    onRemove={(id) => void run(`remove ${id}`, (keyed) => removeDevice(id, keyed))}
                  />
                )}
              </Counters>
              {mayChange && shop && (
                <OwnStore
                  stores={stores}
                  device={thisInstall(devices, me)}
                  onPick={(device, storeId) =>
                    void run('own store', async (keyed) => {
                      // The server comes first: if it refuses, the await throws and the store id
                      // held on this device stays as it was. The other way round, the two could
                      // disagree.
                      const changed = await patchPosDevice(device.id, { storeId }, keyed)
                      setStoreIdOf(shop, storeId)
                      return changed
                    })
                  }
                />
              )}
              {changed && (
                <CounterSheet
                  c={changed}
                  stores={stores}
                  onClose={() => setChanged(null)}
                  onDone={() => {
                    // Closes the sheet before the new read, as the counter it holds is the one
                    // from before the change.
                    setChanged(null)
                    again()
                  }}
                />
              )}
            </>
          )
        }}
      </Gate>
      {problem ? <CardNote tone="warning">{problem}</CardNote> : null}
    </Card>
  )
}

interface CountersProps {
  devices: readonly ShopDevice[]
  manage: boolean | undefined
  /**
   * Called once for each counter, with its joined phone or null; the caller must put a key on what
   * it returns, because the results are rendered as a list.
   */
  children: (pair: ReturnType<typeof shopCounters>[number]) => React.ReactNode
}

function Counters({ devices, manage, children }: CountersProps) {
  // Checked first, so a viewer without the right gets this reason and not a remark about the
  // server or an empty shop.
  if (manage === false) {
    return <CardNote>{tr('Only the owner or an admin can see and change the counters.')}</CardNote>
  }
  // An empty list says nothing: this phone itself is still being registered.
  if (devices.length > 0 && !seatsKnown(devices)) {
    return (
      <CardNote tone="warning">
        {tr('This part needs the server update. It is not switched on for your shop yet.')}
      </CardNote>
    )
  }
  // An empty device list also comes through here and ends at the invitation below to install a
  // counter.
  const counters = shopCounters(devices)
  if (counters.length > 0) return counters.map(children)
  return (
    <CardNote>
      {tr(
        'No counter yet. Install Pellmark on the till computer or phone and sign in with this shop’s account: it shows here by itself.',
      )}
    </CardNote>
  )
}

interface OwnStoreProps {
  stores: ShopDevices['stores']
  device: ShopDevice | undefined
  onPick: (device: ShopDevice, storeId: string) => void
}

/** To which store the bills of this very phone belong. */
function OwnStore({ stores, device, onPick }: OwnStoreProps) {
  // Closed stores can't be picked. With fewer than two open ones there is nothing to choose, and
  // the whole part is left out, as it is when this install is not among the devices.
  const open = stores.filter(({ isActive }) => isActive)
  if (!device || open.length < 2) return null
  // A device without a store of its own has the main store marked. If its store has been closed,
  // no chip is marked until another is picked.
  const chosen = device.storeId ?? mainStore(stores)?.id
  return (
    <>
      <CardTitle part>{tr('Bills made in Orvanta on this phone go to')}</CardTitle>
      <Chips>
        {open.map(({ id, name }) => (
          <Chip key={id} label={name} active={id === chosen} onPress={() => onPick(device, id)} />
        ))}
      </Chips>
    </>
  )
}
