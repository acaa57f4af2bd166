/*
 * Gathers what is needed for a takeaway or a delivery and opens the order. The fields live in one
 * typed state; a change of the phone number also looks up the caller and fills in name and
 * address. Flags worked out from kind, source and typed decide which fields show and whether the
 * button can be pressed. start hands the lot to openOrder, then empties the fields and passes the
 * new order's id to onOpened.
 */
import { useState } from 'react'
import { formatAddress } from '#/billing/address'
import { tr } from '#/i18n/tr'
import { useArriving } from '#/store/useArriving'
import { useConnection } from '#/store/useConnection'
import { useTradeView } from '#/trade/useTradeView'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Field } from '#/ui/page/Field'
import { Sheet } from '#/ui/surfaces/Sheet'
import { SheetScroll } from '#/ui/surfaces/SheetScroll'
import { AppSourceChips } from '../apps/AppSourceChips'
import { flagOfCaller } from '../orders/flagOfCaller'
import { openOrder } from '../orders/openOrder'
import { APP_REF, isAppSource } from '../rules/deliveryApps'
import type { RestaurantAggregator } from '../types/apps'
import { useStep } from './useStep'
import { callerWith } from '../bills/customerFor'

export interface NewTokenSheetProps {
  /** Null hides it. */
  kind: 'TAKEAWAY' | 'DELIVERY' | null
  apps: readonly RestaurantAggregator[]
  onClose: () => void
  onOpened: (orderId: string) => void
}

/**
 * Both the first state and what the fields go back to after an order. The two known values hold
 * what the last lookup found, so that filled-in text can be told from typed text.
 */
const NOTHING = {
  name: '',
  phone: '',
  address: '',
  person: '',
  source: 'STAFF',
  appRef: '',
  /** What the shop knew of the number, and nobody typed. */
  knownName: '',
  knownAddress: '',
}

/** Starts a takeaway or a delivery. */
export function NewTokenSheet({ kind, apps, onClose, onOpened }: NewTokenSheetProps) {
  const { ready, prefOn } = useTradeView()
  const [typed, setTyped] = useState(NOTHING)
  const { busy, run } = useStep()
  // A new phone would begin at 1 again. Without a connection it cannot know better.
  const [isArriving, { online }] = [useArriving('restaurantOrders'), useConnection()]
  // Holds the button back only while there is a connection; offline, an order can be started
  // although orders may still be missing here.
  const isTooEarly = isArriving && online
  const isDelivery = kind === 'DELIVERY'
  const isFromApp = isAppSource(typed.source)
  /** The app's own rider knows the way. */
  const needsAddress = isDelivery && !isFromApp
  // Spaces do not count as a phone number or an address. A takeaway and an app's delivery can
  // start without either.
  const isMissing = needsAddress && (!typed.phone.trim() || !typed.address.trim())
  // The reference may be left empty; once typed, it must match APP_REF without the spaces around
  // it. For other sources it is not looked at.
  const isBadRef = isFromApp && typed.appRef.trim() !== '' && !APP_REF.test(typed.appRef.trim())
  // type('name') gives the handler for that field. It builds on the newest state, so changes that
  // come close together do not undo each other.
  const type = (name: keyof typeof NOTHING) => (text: string) =>
    setTyped((now) => ({ ...now, [name]: text }))

  /**
   * A known customer is not asked again who they are and where they live. With another number, what stood there of the
   * caller before goes: the food would be brought to him.
   */
  const typePhone = async (phone: string) => {
    // Set before the lookup is awaited: the field keeps up with the typing, and the check below
    // has the newest number to compare with.
    type('phone')(phone)
    const caller = await callerWith(phone)
    // An unknown caller gives empty texts, which clears what was filled in for the number before.
    const knownName = caller?.name ?? ''
    const knownAddress = formatAddress(caller?.billingAddress) ?? ''
    setTyped((now) => {
      // Lookups may end in another order than they began. If "98" answers when "987" already
      // stands in the field, its answer is dropped.
      if (now.phone !== phone) return now
      // With "Flat 4" filled in, an untouched "Flat 4" gives way to the next caller's address, but
      // "Flat 4, back door" differs from it and stays. An empty field is always filled.
      const isOwn = (text: string, known: string) => text !== '' && text !== known
      return {
        ...now,
        name: isOwn(now.name, now.knownName) ? now.name : knownName,
        address: isOwn(now.address, now.knownAddress) ? now.address : knownAddress,
        knownName,
        knownAddress,
      }
    })
  }

  // The lookup of the guest flag runs inside run as well, so if it fails, no order is opened.
  const start = (orderType: 'TAKEAWAY' | 'DELIVERY') =>
    run(tr('Could not start the order'), async () => {
      // Address and person go along only where their fields are shown. Else text typed before a
      // change of source or kind would end up on the order.
      const order = await openOrder({
        orderType,
        customerName: typed.name,
        customerPhone: typed.phone,
        deliveryAddress: needsAddress ? typed.address : null,
        source: typed.source,
        appRef: typed.appRef,
        guestFlag: await flagOfCaller(typed.phone),
        deliveryPerson: isDelivery ? typed.person : null,
        separateTokens: ready && prefOn('order.separateTokens'),
      })
      // Reached only after openOrder has succeeded; if it throws, the fields keep their text for
      // another try.
      setTyped(NOTHING)
      onOpened(order.id)
    })

  return (
    <Sheet
      visible={kind !== null}
      title={isDelivery ? tr('New delivery') : tr('New takeaway')}
      onClose={onClose}
    >
      <SheetScroll>
        <Field label={tr('Customer name')} value={typed.name} onChangeText={type('name')} />
        <Field
          label={isDelivery ? tr('Phone') : tr('Phone (if you like)')}
          keyboardType="phone-pad"
          value={typed.phone}
          onChangeText={(phone) => void typePhone(phone)}
        />
        {needsAddress && (
          <Field
            multiline
            label={tr('Delivery address')}
            value={typed.address}
            onChangeText={type('address')}
          />
        )}
        {isDelivery && (
          <Field
            label={tr('Delivery person (who carries it)')}
            value={typed.person}
            onChangeText={type('person')}
          />
        )}
        <AppSourceChips
          apps={apps}
          source={typed.source}
          appRef={typed.appRef}
          onSource={type('source')}
          onRef={type('appRef')}
        />
        {isMissing && (
          <Body dim style={{ marginTop: 10 }}>
            {tr('A delivery needs a phone number and an address.')}
          </Body>
        )}
        {isTooEarly && (
          <Body dim style={{ marginTop: 10 }}>
            {tr(
              'Today’s orders are still coming to this phone. Wait a moment, so that no token is given twice.',
            )}
          </Body>
        )}
        <Btn
          label={tr('Start order')}
          busy={busy}
          disabled={isMissing || isBadRef || isTooEarly}
          onPress={() => kind && void start(kind)}
        />
      </SheetScroll>
    </Sheet>
  )
}
