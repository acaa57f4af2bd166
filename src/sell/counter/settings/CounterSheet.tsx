/*
 * A sheet that edits one counter's name and store. The fields start from what the counter has now,
 * the difference is worked out on every render, and only that difference is sent when saving. A
 * successful save calls onDone; a failed one leaves the sheet open with the reason in it.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { tr } from '#/i18n/tr'
import type { ShopDevice } from '#/store/device/client'
import { Btn } from '#/ui/page/Btn'
import { Chip } from '#/ui/page/Chip'
import { Chips } from '#/ui/page/Chips'
import { Field } from '#/ui/page/Field'
import { Sheet } from '#/ui/surfaces/Sheet'
import { SheetScroll } from '#/ui/surfaces/SheetScroll'
import { patchPosDevice, type PosStore } from '#/sell/till/client'
import { counterLabelOf } from '#/sell/till/rules/seats'
import { useBooking } from '#/ui/page/useBooking'
import { CardNote } from './CardNote'
import { CardTitle } from './CardTitle'
import { failWords } from './failWords'
import { counterWord, mainStore } from './shopDevices'

interface CounterSheetProps {
  c: ShopDevice
  stores: readonly PosStore[]
  onClose: () => void
  onDone: () => void
}

/** Names a counter and says in which store it stands. */
export function CounterSheet({ c, stores, onClose, onDone }: CounterSheetProps) {
  const { busy, problem, book } = useBooking({
    form: `counter ${c.id}`,
    doing: tr('change counters'),
    why: failWords,
  })
  // Closed while it saves, it could not say why that failed.
  const close = () => {
    // Both the Cancel button and the sheet's own closing come through here, so neither can close
    // it during a save.
    if (!busy) onClose()
  }
  // What a phone calls itself is no name that somebody gave.
  const named = counterLabelOf({ label: c.label }) ?? ''
  // A counter without a store is treated as standing in the main one. Because the comparison below
  // uses this same value, leaving the choice alone sends no storeId.
  const placed = c.storeId ?? mainStore(stores)?.id
  // The starting value is read on the first render only, so a later refresh of the counter does
  // not overwrite what is being typed.
  const [label, setLabel] = useState(named)
  const [storeId, setStoreId] = useState(placed)
  // Only active stores are offered, and the choice appears only when there are at least two. If
  // the counter's own store is inactive, no chip is marked until one is picked.
  const open = stores.filter(({ isActive }) => isActive)
  const typed = label.trim()
  // Holds only real changes, and an empty object keeps Save disabled. With the name "Till", typing
  // " Till " gives {}, and typing "Front" gives { label: "Front" }. An emptied field also gives no
  // label, so a name can be replaced here but not erased.
  const change = {
    ...(typed && typed !== named ? { label: typed } : {}),
    ...(storeId && storeId !== placed ? { storeId } : {}),
  }
  // The change is taken from the render in which Save was pressed. onDone waits for book to report
  // success, so the parent does not refresh or close after a failure.
  const save = async () => {
    if (await book((keyed) => patchPosDevice(c.id, change, keyed), { replaces: true })) onDone()
  }
  return (
    <Sheet visible title={counterWord(c)} onClose={close}>
      <SheetScroll>
        <Field
          label={tr('Counter name')}
          placeholder={tr('Counter 1')}
          maxLength={40}
          value={label}
          onChangeText={setLabel}
        />
        {open.length > 1 && (
          <View style={styles.stores}>
            <CardTitle>{tr('Store')}</CardTitle>
            <Chips>
              {open.map(({ id, name }) => (
                <Chip
                  key={id}
                  label={name}
                  active={id === storeId}
                  onPress={() => setStoreId(id)}
                />
              ))}
            </Chips>
          </View>
        )}
        {problem ? <CardNote tone="warning">{problem}</CardNote> : null}
      </SheetScroll>
      <View style={styles.foot}>
        <View style={styles.button}>
          <Btn ghost label={tr('Cancel')} disabled={busy} onPress={close} />
        </View>
        <View style={styles.button}>
          <Btn
            label={tr('Save')}
            busy={busy}
            disabled={Object.keys(change).length === 0}
            onPress={() => void save()}
          />
        </View>
      </View>
    </Sheet>
  )
}

const styles = StyleSheet.create({
  stores: { marginTop: 14 },
  foot: { flexDirection: 'row', gap: 10, marginTop: 18 },
  button: { flex: 1 },
})
