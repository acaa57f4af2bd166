/*
 * Shows the stock recorded at one godown and the actions on that godown: sending, placing stock,
 * editing and switching it on or off. The rows are loaded here by id, while the godown itself
 * comes from the caller and is never altered in place. After stock is placed the rows are read
 * again and the caller is told; after a switch only the caller is told, with the merged godown.
 * Both bookings share one busy state and one place for a problem.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { Words } from '#/ui/Words'
import { useConnection } from '#/store/useConnection'
import { Btn } from '#/ui/compact/Btn'
import { Foot } from '#/ui/compact/Foot'
import { ListScreen } from '#/ui/compact/ListScreen'
import { Note } from '#/ui/compact/Note'
import { ScreenState } from '#/ui/compact/ScreenState'
import { useBooking } from '#/ui/page/useBooking'
import { useLoadOnline } from '#/ui/page/useLoadOnline'
import type { Godown } from '#/masters/stock/client'
import { ListRow } from '#/masters/stock/inventory/parts/ListRow'
import { inUnit } from '#/masters/stock/rules/inUnit'
import { placedWords } from '../rules/placing'
import { godownStock, placeAllGodownStock, updateGodown } from '../client'
import { PlaceStock } from '../parts/PlaceStock'

interface GodownDetailProps {
  godown: Godown
  mayChange: boolean
  onBack: () => void
  onEdit: () => void
  onSend: () => void
  /**
   * Also called after stock was placed, with the same godown as before, so a caller cannot take an
   * unchanged object to mean that nothing happened.
   */
  onChanged: (godown: Godown) => void
}

/** What one godown holds. */
export function GodownDetail(props: GodownDetailProps) {
  const { godown, mayChange, onBack, onEdit, onSend, onChanged } = props
  const { id, name, address, isActive } = godown
  const { online } = useConnection()
  // Read again when `id` changes. Only the rows are kept, so `stock.data` is the list itself,
  // undefined or otherwise empty of rows until an answer comes.
  const stock = useLoadOnline(async () => (await godownStock(id)).items, [id])
  // The result of placing everything, kept for the note in the header. The empty string means
  // there is nothing to tell.
  const [done, setDone] = useState('')
  // Serves only the button that places everything; `PlaceStock` has a booking of its own under
  // another form name.
  const placing = useBooking<{ placedItems: number }>({
    form: `stock of godown ${id}`,
    doing: tr('move stock'),
    tell: ({ placedItems }) => placedWords(placedItems, name),
  })
  const switching = useBooking<Partial<Godown>>({
    form: `use of godown ${id}`,
    doing: tr('change godowns'),
  })
  // Disables placing everything and switching together, so the godown is not switched off from
  // here while stock is being put into it. The spinner still shows only on the button that was
  // pressed.
  const busy = placing.busy || switching.busy

  // Shared by both ways of placing. The reload renews the rows here, and `onChanged` lets the
  // caller renew what it holds, such as a total. The reload is not awaited, so the old rows can
  // show for a moment.
  const placed = () => {
    void stock.reload()
    onChanged(godown)
  }
  const placeAll = async () => {
    // Clears the last result first, so an old count does not stand there while a new request runs
    // or after it fails.
    setDone('')
    const answer = await placing.book((keyed) => placeAllGodownStock(id, keyed))
    if (!answer) return
    // A count of 0 is an answer too and gets its own words, saying that nothing was left to place.
    setDone(placedWords(answer.placedItems, name))
    placed()
  }
  // Asks first because one press concerns all unplaced stock, not a chosen item.
  const askToPlace = () =>
    alert(
      trf('All stock to {0}', name),
      trf(
        'Put ALL stock that is not at any location into {0}? Stock already placed in another godown stays where it is.',
        name,
      ),
      [
        { text: tr('Go back'), style: 'cancel' },
        { text: tr('Put it here'), onPress: () => void placeAll() },
      ],
    )
  // Goes out without a question, since the same button turns the godown back on.
  const turn = async () => {
    // Sends the opposite of the `isActive` last drawn. The new state is therefore fixed at the
    // press, and sending the same body twice asks for the same state.
    const turned = await switching.book(
      (keyed) => updateGodown(id, { isActive: !isActive }, keyed),
      { replaces: true },
    )
    // The answer may be partial, so it is laid over the known godown: `{ isActive: false }` alone
    // changes the flag and keeps name, code and address.
    if (turned) onChanged({ ...godown, ...turned })
  }
  // A problem with placing hides one with switching, and either hides the `done` note, so success
  // and failure are not shown side by side.
  const problem = placing.problem || switching.problem
  // The note about the connection appears only when offline with no rows read; rows already loaded
  // stay without it. A godown that is off loses sending and both ways of placing, but keeps
  // editing and the switch.
  return (
    <ListScreen
      title={name}
      sub={address || undefined}
      onBack={onBack}
      online={online}
      note={
        online || stock.data
          ? null
          : tr(
              'This list is read from the server each time, so it needs a connection. There is no saved copy on this phone that would still be right.',
            )
      }
      data={stock.data}
      keyOf={({ productId }) => productId}
      renderItem={({ item: { name: item, sku, quantity, unit }, index }) => (
        <ListRow
          name={item}
          facts={sku ?? ''}
          value={inUnit(quantity, unit)}
          isFirst={index === 0}
          isLast={index === (stock.data?.length ?? 0) - 1}
        />
      )}
      header={
        <View style={styles.top}>
          {mayChange && (
            <View style={styles.buttons}>
              {isActive && <Btn label={tr('Send stock from here')} onPress={onSend} />}
              {isActive && (
                <Btn
                  kind="ghost"
                  label={trf('All stock to {0}', name)}
                  disabled={!online || busy}
                  busy={placing.busy}
                  onPress={askToPlace}
                />
              )}
              <Btn kind="ghost" label={tr('Edit')} onPress={onEdit} />
              <Btn
                kind="ghost"
                label={isActive ? tr('Switch off') : tr('Switch on')}
                disabled={!online || busy}
                busy={switching.busy}
                onPress={() => void turn()}
              />
            </View>
          )}
          {isActive ? mayChange && <PlaceStock godown={godown} onDone={placed} /> : null}
          {!isActive && (
            <Note>{tr('This godown is switched off — it is not offered when stock is sent.')}</Note>
          )}
          {done !== '' && problem === '' && <Note whole>{done}</Note>}
          {problem !== '' && (
            <Words tone="danger" alert>
              {problem}
            </Words>
          )}
        </View>
      }
      empty={
        <ScreenState
          loading={!stock.data && !stock.error}
          error={stock.error}
          isEmpty
          empty={{
            of: 'goods',
            title: tr('Nothing kept here'),
            body: tr(
              'No stock is recorded at this location. Use the All stock to button above to put everything that sits at no location here, or receive a load into it, or choose it when you take in the goods of a purchase bill.',
            ),
          }}
          onRetry={() => void stock.reload()}
          skeletonRows={4}
        />
      }
      footer={
        stock.data && stock.data.length > 0 ? (
          <Foot>
            {tr(
              'How much is here — not how much you have. The same item may also be sitting in another godown or be on the road; Inventory has the shop total.',
            )}
          </Foot>
        ) : undefined
      }
    />
  )
}

const styles = StyleSheet.create({
  top: { gap: 10, marginBottom: 14 },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: 10 },
})
