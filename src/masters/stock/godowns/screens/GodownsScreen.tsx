import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { indiaDay } from '#/billing/indiaDay'
import { tr } from '#/i18n/tr'
import { is403, isModuleOff } from '#/net/refusals'
import { canDo } from '#/settings/team/rules/canDo'
import { runRecordGuards } from '#/shell/backGuards'
import { useMyBoxes } from '#/trade/useMyBoxes'
import { Btn } from '#/ui/compact/Btn'
import { Chips } from '#/ui/compact/Chips'
import { Foot } from '#/ui/compact/Foot'
import { Note } from '#/ui/compact/Note'
import { Screen } from '#/ui/compact/Screen'
import { ScreenState } from '#/ui/compact/ScreenState'
import { useLoadOnline } from '#/ui/page/useLoadOnline'
import { ListAndRecord } from '#/ui/panes/ListAndRecord'
import { useToday } from '#/ui/useToday'
import { type Godown, listGodowns } from '#/masters/stock/client'
import { useItemFacts } from '#/masters/stock/inventory/useItemFacts'
import { listTransfers } from '../client'
import { ChallansOut, readChallansOut } from '../parts/ChallansOut'
import { GodownList } from '../parts/GodownList'
import { TransitCard } from '../parts/TransitCard'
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
  const mayChange = canDo(useMyBoxes(), 'inventory.write')
  const [tab, setTab] = useState<Tab>('road')
  const [open, setOpen] = useState<Godown | null>(null)
  const [form, setForm] = useState<Form | null>(null)
  const places = useLoadOnline(async () => (await listGodowns(true)).godowns, [])
  const road = useLoadOnline(
    async () => (await listTransfers({ status: 'IN_TRANSIT', limit: ALL_LOADS })).transfers,
    [],
  )
  const [wantsChallans, setWantsChallans] = useState(false)
  const challans = useLoadOnline(wantsChallans ? readChallansOut : null, [wantsChallans])
  const productById = useItemFacts()
  const today = indiaDay(useToday())
  const { online } = places
  const inUse = (places.data ?? []).filter(({ isActive }) => isActive)

  const reload = () => {
    void places.reload()
    void road.reload()
  }
  // What is typed beside the lists does not go without a question.
  const unlessTyped = (next: () => void) => () => {
    if (!runRecordGuards()) next()
  }
  const show = (godown: Godown) =>
    unlessTyped(() => {
      setForm(null)
      setOpen(godown)
    })()
  const edit = (godown?: Godown) => unlessTyped(() => setForm({ is: 'edit', godown }))()
  const closeForm = () => setForm(null)
  const close = () => (form ? closeForm() : setOpen(null))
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
            closeForm()
            setOpen(null)
            setTab('road')
            reload()
          }}
        />
      )
    }
    if (form) {
      return (
        <GodownForm
          godown={form.godown}
          onBack={closeForm}
          onSaved={(godown) => {
            closeForm()
            changed(godown)
          }}
        />
      )
    }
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

  const refusal = places.error ?? road.error
  const note =
    !online && !places.data
      ? tr(
          'Where your stock is sitting changes every time another counter makes a bill or another branch receives a load, so there is no figure saved on this phone that would still be true. Reconnect to see it. Billing keeps working meanwhile.',
        )
      : isModuleOff(refusal)
        ? tr(
            'Inventory is switched off for this shop, and godowns are part of it. The owner can turn it on in Settings on the desktop.',
          )
        : is403(refusal)
          ? tr('Your account cannot see where stock is kept. Ask the owner to give you access.')
          : null
  const onRoad = (
    <>
      {mayChange && inUse.length >= 2 && (
        <Btn
          label={tr('+ Send stock')}
          onPress={unlessTyped(() => setForm({ is: 'send' }))}
          style={styles.add}
        />
      )}
      {places.data && inUse.length < 2 && (
        <Note>
          {tr(
            'A transfer moves stock from one of your places to another, so it needs two. Add a second godown, counter or van under Locations, then Send stock appears.',
          )}
        </Note>
      )}
      <ScreenState
        loading={!road.data && !road.error}
        error={road.data ? undefined : road.error}
        isEmpty={road.data?.length === 0}
        empty={{
          of: 'lorry',
          title: tr('Nothing on the road'),
          body: tr(
            'Every load you have sent between godowns has been received at the other end. Stock that has been sent but not yet received sits here, counted in neither godown, until someone at the destination receives it.',
          ),
        }}
        onRetry={reload}
        skeletonRows={2}
      >
        <>
          {road.data?.map((transfer) => (
            <TransitCard
              key={transfer.id}
              transfer={transfer}
              productById={productById}
              today={today}
              mayMove={mayChange}
              onReceived={reload}
              onCancelled={reload}
            />
          ))}
          <Foot>
            {tr(
              'These goods are counted in neither godown until they are received. Your shop total under Inventory already includes them — they have not left the business, only the shelf.',
            )}
          </Foot>
        </>
      </ScreenState>
    </>
  )
  return (
    <ListAndRecord
      onClose={close}
      record={record()}
      list={
        <Screen title={tr('Godowns')} onBack={onBack} online={online}>
          {note ? (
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
                onRoad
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
                  'Sending stock needs two godowns in use; you pick from what the sending godown actually holds. A send cannot go out twice — a double tap or a retry returns the same load. Raising a bill from a challan is on the desktop.',
                )}
              </Foot>
            </View>
          )}
        </Screen>
      }
    />
  )
}

const styles = StyleSheet.create({ add: { marginBottom: 14 } })
