/*
 * Holds the online store's page together: it loads the data, decides which view is open and passes
 * results between them. With no view open it shows the store's state and the orders, or a note
 * when there is no connection. Opening the settings, the catalogue or an order replaces that
 * front. When one of them reports success, the view closes or is updated, a line of confirmation
 * may be set, and only the data it touched is refreshed. The loads are kept here, above the views,
 * so that they outlive each of them.
 */
import { useState } from 'react'
import { tr, trf } from '#/i18n/tr'
import { useBackGuard } from '#/shell/backGuards'
import { useConnection } from '#/store/useConnection'
import { DoneNote } from '#/ui/compact/DoneNote'
import { Note } from '#/ui/compact/Note'
import { Screen } from '#/ui/compact/Screen'
import { Here, usePlace } from '#/ui/page/leaving'
import { storePublicUrl, type StoreOrder } from '../client'
import { ORDER_STEPS } from '../rules/orderSteps'
import { CatalogueEditor } from './CatalogueEditor'
import { OrderDetail } from './OrderDetail'
import { OrderList } from './OrderList'
import { SettingsEditor } from './SettingsEditor'
import { StoreFront } from './StoreFront'
import { type OrdersTab, useStore } from './useStore'

interface StoreScreenProps {
  onBack: () => void
  /** Opens a bill of the server. */
  onOpenInvoice: (invoiceId: string) => void
}

/**
 * Null is the front page. An open order is carried in the view itself, so it stays on screen even
 * when the list behind it reloads and no longer holds it.
 */
type View = { of: 'settings' } | { of: 'catalogue' } | { of: 'order'; order: StoreOrder } | null

/** The shop's online store. An order there is a request: nothing here makes a bill by itself, or moves stock. */
export function StoreScreen({ onBack, onOpenInvoice }: StoreScreenProps) {
  const { online } = useConnection()
  const [tab, setTab] = useState<OrdersTab>('new')
  const [view, setView] = useState<View>(null)
  const [done, setDone] = useState('')
  // Called on every render, also while a view is open, so the front has its data when the user
  // comes back. A change of tab is passed in here and decides which orders are listed.
  const { orders, settings, catalogue } = useStore(tab, online)
  const place = usePlace()
  const close = () => setView(null)
  // Active only while a view is open. On the front page this guard steps aside, and going back is
  // left to whoever opened the screen.
  useBackGuard(view !== null, close)
  // The end of a finished task: back to the front, with words on what was done. A plain way back
  // uses the close function alone and sets no words.
  const closed = (words: string) => {
    close()
    setDone(words)
  }

  // Stands below all the hooks, because React needs them called in the same order on each render,
  // whichever view is shown.
  if (view) {
    // Leaving by the back control goes through the place, which also encloses the views below. A
    // finished save calls the close function directly instead.
    const back = () => place.leave(close)
    return (
      <Here value={place}>
        {view.of === 'settings' && (
          <SettingsEditor
            store={settings.data ?? null}
            onBack={back}
            onSaved={(saved) => {
              // Puts the server's answer straight into the loaded settings, so the front shows the
              // new state at once and needs no second request. It also turns the null of a shop
              // without a store into its first store.
              settings.setData(saved)
              closed(savedWords(saved.isLive, saved.slug))
            }}
          />
        )}
        {view.of === 'catalogue' && (
          <CatalogueEditor
            onBack={back}
            onSaved={(words) => {
              // Closes before the reloads and does not wait for them. The editor gives back words
              // and no data, so the front's count of visible items has to be fetched anew.
              closed(words)
              void settings.reload()
              void catalogue.reload()
            }}
          />
        )}
        {view.of === 'order' && (
          <OrderDetail
            order={view.order}
            onBack={back}
            onOpenInvoice={onOpenInvoice}
            onBilled={(invoiceId) => {
              // Stays on the order instead of closing, and adds the bill's id to the copy in the
              // view. That copy is not linked to the list, so reloading the orders alone would
              // leave the open page without its bill.
              setView({ of: 'order', order: { ...view.order, invoiceId } })
              void orders.reload()
            }}
            onDecided={(decision) => {
              // The words come from the same table of steps that describes the decisions. The list
              // is loaded again because an answered order may belong under another tab.
              closed(tr(ORDER_STEPS[decision].done))
              void orders.reload()
            }}
          />
        )}
      </Here>
    )
  }
  // Offline, the front and the orders give way to one note, since none of it is kept on the phone.
  // The confirmation stands above that choice and is shown either way, until a press empties it.
  return (
    <Screen title={tr('Online Store')} onBack={onBack} online={online}>
      <DoneNote text={done} onPress={() => setDone('')} />
      {online ? (
        <>
          <StoreFront
            settings={settings}
            catalogue={catalogue.data}
            onEdit={() => setView({ of: 'settings' })}
            onChoose={() => setView({ of: 'catalogue' })}
          />
          <OrderList
            orders={orders}
            tab={tab}
            onTab={setTab}
            onOpen={(order) => setView({ of: 'order', order })}
          />
        </>
      ) : (
        <Note>
          {tr(
            'Orders come in over the internet and are kept on the server, not on this phone. Reconnect to see them and to answer them.',
          )}
        </Note>
      )}
    </Screen>
  )
}

/**
 * Names the address only when customers can open it; the link is not used for a store that is off.
 * Being a constant, it exists once the module has loaded, which is before any save can call it.
 */
const savedWords = (isLive: boolean, slug: string): string =>
  isLive
    ? trf('Saved. Your store is live at {0}.', storePublicUrl(slug))
    : tr('Saved. Your store is switched off — nobody can see it.')
