/*
 * Shows loads on the road, the godowns and the challans still out as three tabs, with a godown or
 * a form beside or over them. Two loaders, for places and for the road, feed the lists, and nearly
 * every change ends in reload so that both are read again together. What lies open is held in two
 * states, the godown and the form, and record() turns them into one pane with the form winning.
 * Moves that start from the lists first pass the record guards, so that typed text is not dropped
 * unasked.
 */
import { useState } from 'react'
import { View } from 'react-native'
import { tr } from '#/i18n/tr'
import { is403, isModuleOff } from '#/net/refusals'
import { canDo } from '#/settings/team/rules/canDo'
import { runRecordGuards } from '#/shell/backGuards'
import { useMyBoxes } from '#/trade/useMyBoxes'
import { Chips } from '#/ui/compact/Chips'
import { Foot } from '#/ui/compact/Foot'
import { Note } from '#/ui/compact/Note'
import { Screen } from '#/ui/compact/Screen'
import { SwitchedOff } from '#/ui/compact/SwitchedOff'
import { useLoadOnline } from '#/ui/page/useLoadOnline'
import { ListAndRecord } from '#/ui/panes/ListAndRecord'
import { type Godown, listGodowns } from '#/masters/stock/client'
import { useItemFacts } from '#/masters/stock/inventory/useItemFacts'
import { listTransfers } from '../client'
import { ChallansOut, readChallansOut } from '../parts/ChallansOut'
import { GodownList } from '../parts/GodownList'
import { OnTheRoad } from '../parts/OnTheRoad'
import { GodownDetail } from './GodownDetail'
import { GodownForm } from './GodownForm'
import { TransferForm } from './TransferForm'

type Tab = 'road' | 'places' | 'challans'

/** A form that lies over the lists, and over the godown from which it was opened. */
type Form = { is: 'send'; from?: string } | { is: 'edit'; godown?: Godown | undefined }

/** Nobody has so many loads on the road. */
const ALL_LOADS = 500

/** Where the shop's goods are, and what is on its way between two places. */
export function GodownsScreen({ onBack }: { onBack: () => void }) {
  // Passed down to the parts that offer changes; without it the list of locations gets no way to
  // add one.
  const mayChange = canDo(useMyBoxes(), 'inventory.write')
  const [tab, setTab] = useState<Tab>('road')
  // Kept apart from the form, so that closing a form opened from a godown falls back to that
  // godown.
  const [open, setOpen] = useState<Godown | null>(null)
  const [form, setForm] = useState<Form | null>(null)
  const places = useLoadOnline(async () => (await listGodowns(true)).godowns, [])
  const road = useLoadOnline(
    async () => (await listTransfers({ status: 'IN_TRANSIT', limit: ALL_LOADS })).transfers,
    [],
  )
  // Challans are read only once their tab is first chosen. It never turns false again, so going
  // back and forth between tabs does not start the load anew through this flag.
  const [wantsChallans, setWantsChallans] = useState(false)
  const challans = useLoadOnline(wantsChallans ? readChallansOut : null, [wantsChallans])
  const productById = useItemFacts()
  const { online } = places
  // Sending is offered only between active godowns, while the Locations tab gets the full list.
  // Before the answer is there this is empty, which is why the road tab is given a count only when
  // places.data exists.
  const inUse = (places.data ?? []).filter(({ isActive }) => isActive)

  const reload = () => {
    void places.reload()
    void road.reload()
  }
  // What is typed beside the lists does not go without a question.
  const unlessTyped = (next: () => void) => () => {
    // A true answer from the guards means that one of them has taken over the move, so next must
    // not run here.
    if (!runRecordGuards()) next()
  }
  // The form is cleared as well, since record() would otherwise go on showing it over the godown
  // just chosen.
  const show = (godown: Godown) =>
    unlessTyped(() => {
      setForm(null)
      setOpen(godown)
    })()
  const edit = (godown?: Godown) => unlessTyped(() => setForm({ is: 'edit', godown }))()
  const closeForm = () => setForm(null)
  // Takes away one layer at a time: with a form over a godown the first close leaves the godown,
  // the second closes that too.
  const close = () => (form ? closeForm() : setOpen(null))
  // The open godown is a copy in state that reload does not touch, so it is replaced by the
  // changed one. With none open, as when one is added from the list, nothing is opened.
  const changed = (godown: Godown) => {
    if (open) setOpen(godown)
    reload()
  }

  function record() {
    if (form?.is === 'send') {
      return (
        <TransferForm
          godowns={inUse}
          initialFrom={form.from}
          onBack={closeForm}
          onFound={reload}
          onSent={() => {
            // A sent load closes the godown as well and turns to the road tab, where the new load
            // will appear after the reload.
            closeForm()
            setOpen(null)
            setTab('road')
            reload()
          }}
        />
      )
    }
    // Only 'edit' is left at this point. Without a godown in it, the form is for a new one.
    if (form) {
      return (
        <GodownForm
          godown={form.godown}
          onBack={closeForm}
          onSaved={(godown) => {
            // The form goes first, then changed puts the saved godown into the pane and reads the
            // lists again.
            closeForm()
            changed(godown)
          }}
        />
      )
    }
    // The key gives each godown a fresh detail, so state held for one is not carried over to the
    // next.
    return (
      open && (
        <GodownDetail
          key={open.id}
          godown={open}
          mayChange={mayChange}
          onBack={() => setOpen(null)}
          onEdit={() => edit(open)}
          onSend={() => setForm({ is: 'send', from: open.id })}
          onChanged={changed}
        />
      )
    )
  }

  // One refusal speaks for both loads, that of places first. The offline note needs places.data to
  // be empty too: once loaded, the lists stay on view when the signal drops. A module that is
  // switched off is checked before any note.
  const refusal = places.error ?? road.error
  const note =
    !online && !places.data
      ? tr(
          'Where your stock is sitting changes every time another counter makes a bill or another branch receives a load, so there is no figure saved on this phone that would still be true. Reconnect to see it. Billing keeps working meanwhile.',
        )
      : is403(refusal)
        ? tr('Your account cannot see where stock is kept. Ask the owner to give you access.')
        : null
  return (
    <ListAndRecord
      onClose={close}
      record={record()}
      list={
        <Screen title={tr('Godowns')} onBack={onBack} online={online}>
          {isModuleOff(refusal) ? (
            <SwitchedOff />
          ) : note ? (
            <Note whole>{note}</Note>
          ) : (
            <View>
              <Chips
                label={tr('Godowns')}
                items={[
                  { key: 'road', label: tr('On the road'), count: road.data?.length },
                  { key: 'places', label: tr('Locations'), count: places.data?.length },
                  { key: 'challans', label: tr('Out on challan'), count: challans.data?.length },
                ]}
                value={tab}
                onChange={(next) => {
                  setTab(next)
                  if (next === 'challans') setWantsChallans(true)
                }}
              />
              {tab === 'road' ? (
                <OnTheRoad
                  road={road}
                  places={places.data && inUse.length}
                  productById={productById}
                  mayMove={mayChange}
                  onSend={unlessTyped(() => setForm({ is: 'send' }))}
                  onMoved={reload}
                />
              ) : tab === 'challans' ? (
                <ChallansOut challans={challans} />
              ) : (
                <GodownList
                  places={places}
                  onAdd={mayChange ? () => edit() : undefined}
                  onOpen={show}
                />
              )}
              <Foot>
                {tr(
                  'Sending stock needs two godowns in use; you pick from what the sending godown actually holds. A send cannot go out twice — a double tap or a retry returns the same load.',
                )}
              </Foot>
            </View>
          )}
        </Screen>
      }
    />
  )
}
