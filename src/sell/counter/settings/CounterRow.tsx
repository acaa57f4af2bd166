/*
 * Draws one counter with its store, when it was last seen and the phone joined to it, plus the
 * buttons that change this. It saves nothing itself: each button ends in a callback of the parent.
 * Joining, freeing and removing first pass through a confirmation, while Change calls its callback
 * directly.
 */
import { StyleSheet, View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import type { ShopDevice } from '#/store/device/client'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { shortWhen } from '#/ui/page/shortWhen'
import type { PosStore } from '#/sell/till/client'
import { type CounterPair, counterWord, mainStore } from './shopDevices'

interface CounterRowProps {
  pair: CounterPair
  stores: readonly PosStore[]
  /**
   * When false, the whole row of buttons is left out and the row is read-only.
   */
  mayChange: boolean
  /** Phones that are tills now, and could work beside this one. */
  others: readonly ShopDevice[]
  /**
   * Takes no id, unlike the three below, so the parent must already know which counter this row
   * stands for.
   */
  onChange: () => void
  onJoinPhone: (phoneId: string) => void
  onFreePhone: (phoneId: string) => void
  onRemove: (counterId: string) => void
}

/**
 * A missing store id, or one that is not in the list, falls back to the main store. If there is no
 * such store either, the name is dropped and only the "seen" part remains, without a separator
 * before it.
 */
const placeOf = ({ storeId, lastSeenAt }: ShopDevice, stores: readonly PosStore[]): string => {
  const store = stores.find(({ id }) => id === storeId) ?? mainStore(stores)
  const seen = lastSeenAt ? trf('Last seen {0}', shortWhen(lastSeenAt)) : tr('Not seen yet')
  return [store?.name, seen].filter(Boolean).join(' · ')
}

/**
 * The title doubles as the label of the confirming button, so it must read as an action, such as
 * "Remove counter". Only that button runs onYes; going back calls nothing.
 */
function ask(title: string, message: string, onYes: () => void): void {
  alert(title, message, [
    { text: tr('Go back'), style: 'cancel' },
    { text: title, style: 'destructive', onPress: onYes },
  ])
}

/** One counter with the phone that works beside it. */
export function CounterRow({ pair: { counter, phone }, ...rest }: CounterRowProps) {
  // The phones in others are offered only while this counter has none, one button for each. Once a
  // phone is joined, those buttons give way to a single one that removes it, so a swap takes two
  // steps.
  const { stores, mayChange, others, onChange, onJoinPhone, onFreePhone, onRemove } = rest
  const name = counterWord(counter)
  // Any platform other than MOB is shown as a computer.
  const kind = counter.platform === 'MOB' ? tr('Phone') : tr('Computer')
  return (
    <View style={styles.block}>
      <Body strong>{`${name} · ${kind}`}</Body>
      <Body>{placeOf(counter, stores)}</Body>
      <Body>
        {phone
          ? trf('Its phone: {0}', counterWord(phone))
          : tr('No phone is joined to this counter.')}
      </Body>
      <Body dim>
        {phone
          ? tr('To use another phone, remove this one first.')
          : tr(
              'To join a phone, open Pellmark on it and sign in. Then press “Make … its phone” here.',
            )}
      </Body>
      {mayChange && (
        <View style={styles.buttons}>
          <Btn small ghost label={tr('Change')} onPress={onChange} />
          {!phone &&
            others.map((other) => (
              <Btn
                key={other.id}
                small
                ghost
                label={trf('Make "{0}" its phone', counterWord(other))}
                onPress={() =>
                  ask(
                    trf('Make "{0}" its phone', counterWord(other)),
                    tr(
                      'That phone then checks prices and counts stock, and makes no bills any more. Finish its open bill and its held bills first.',
                    ),
                    () => onJoinPhone(other.id),
                  )
                }
              />
            ))}
          {phone && (
            <Btn
              small
              ghost
              label={tr('Remove its phone')}
              onPress={() =>
                ask(
                  tr('Remove its phone'),
                  trf(
                    'Remove the phone "{0}" from this counter? If no counter seat is free, that phone is signed out.',
                    counterWord(phone),
                  ),
                  () => onFreePhone(phone.id),
                )
              }
            />
          )}
          <Btn
            small
            ghost
            danger
            label={tr('Remove counter')}
            onPress={() =>
              ask(
                tr('Remove counter'),
                trf(
                  'Remove the counter "{0}"? It is signed out, and its phone is signed out too.',
                  name,
                ),
                () => onRemove(counter.id),
              )
            }
          />
        </View>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  block: { marginTop: 14, gap: 2 },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, marginTop: 8 },
})
