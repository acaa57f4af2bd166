/*
 * Turns the hub's one `panel` value into the sheet or full screen that it names, so at most one
 * stands open. The other floor views call `hub.open` with an `is` tag; the switch here reads that
 * tag and hands the chosen panel its data and its callbacks. Results go back through hub methods
 * such as `scanned`, `counted` and `putInBasket`, while `hub.close` takes the panel away. The
 * small wrappers below the switch exist where a panel needs something looked up or worked out
 * first.
 */
import { formatPaise } from '#/billing/units'
import { TYPES } from '#/devices/scan/codeTypes'
import { tr, trf } from '#/i18n/tr'
import { StockProScreen } from '#/masters/stock/desk/StockProScreen'
import { PartyForm } from '#/masters/parties/parts/PartyForm'
import { VariantMatrix } from '#/sell/bill/pickers/variants/VariantMatrix'
import type { Product } from '#/store/records/Product'
import { runBackGuards } from '#/shell/backGuards'
import { FullScreen } from '#/ui/surfaces/FullScreen'
import { Sheet } from '#/ui/surfaces/Sheet'
import { SheetScroll } from '#/ui/surfaces/SheetScroll'
import { CounterScan } from '../scan/CounterScan'
import { roleCan } from '../rules/roleCan'
import { priceText } from '../shelf/shelfPrice'
import { itemScanTypes } from '../rules/hubTools'
import { BasketSheet } from './BasketSheet'
import { CountSheet } from './CountSheet'
import { HubMenu } from './HubMenu'
import { LabelSheet } from './LabelSheet'
import { NearExpiry } from './NearExpiry'
import { NewItem } from './NewItem'
import { NumPad } from './NumPad'
import { PayQrSheet } from './PayQrSheet'
import { PriceSheet } from './PriceSheet'
import type { Hub } from './useFloorHub'
import type { FloorHubInputs } from './FloorHub'

/** What stands open over the floor tools. */
export function HubPanels({ inputs, hub }: { inputs: FloorHubInputs; hub: Hub }) {
  const { shop, online, trade } = inputs
  const { panel, item, close } = hub
  // The optional chaining makes "no panel" a case of its own, `undefined`, which draws nothing.
  // The tag also narrows the type, so `panel.item`, `panel.paise` and `panel.barcode` can be read
  // only in the cases that carry them.
  switch (panel?.is) {
    case undefined:
      return null
    case 'menu':
      return <HubMenu inputs={inputs} onClose={close} />
    case 'scan':
      return (
        <CounterScan
          visible
          onClose={close}
          onCode={hub.scanned}
          miss={(code) => trf('No item has the code {0}.', code)}
          title={tr('Scan an item')}
          help={tr('Hold one barcode inside the frame. Its price shows at once.')}
          types={itemScanTypes(trade, TYPES)}
        />
      )
    case 'count':
    case 'label':
    case 'price':
      // These three work on the item that the hub has picked, not on one carried by the panel.
      // With no item picked nothing is drawn, even though the panel counts as open. The basket
      // cases differ: they bring their own `panel.item`, so they do not depend on what was looked
      // up.
      return item && <ItemPanel is={panel.is} item={item} inputs={inputs} hub={hub} />
    case 'labels':
      return <Labels shop={shop} online={online} hub={hub} />
    case 'basketQty':
      return <BasketQty item={panel.item} hub={hub} />
    case 'basketSizes':
      // The choice of sizes is handed to the hub together with the parent item. `void` drops the
      // promise on purpose, as `onDone` does not wait for it here.
      return (
        <VariantMatrix
          inShop
          parent={panel.item}
          onClose={close}
          onDone={(chosen) => void hub.putSizesInBasket(panel.item, chosen)}
        />
      )
    case 'basket':
      return <Basket hub={hub} />
    case 'qr':
      // A missing or zero amount leaves `startPaise` out altogether instead of passing undefined
      // or 0. With 12500 paise the sheet gets `startPaise` 12500; with 0 it gets no such prop.
      return (
        <PayQrSheet
          upi={inputs.upi}
          shopName={inputs.shopName}
          {...(panel.paise ? { startPaise: panel.paise } : {})}
          onClose={close}
        />
      )
    case 'customer':
      return (
        <Sheet visible title={tr('Add customer')} onClose={close}>
          <SheetScroll>
            <PartyForm showExtras={false} onSaved={({ name }) => hub.customerAdded(name)} />
          </SheetScroll>
        </Sheet>
      )
    case 'itemForm':
      // The cost is hidden unless the role's answer is exactly 'yes', so any other answer of
      // `roleCan` hides it too. The code that was looked up in vain goes along as the barcode.
      return (
        <NewItem
          barcode={panel.barcode}
          hideCost={roleCan(inputs.role, 'seeCost', inputs.noPinStaff) !== 'yes'}
          onSaved={hub.itemAdded}
          onBack={close}
        />
      )
    case 'stockCount':
      return <StockCount inputs={inputs} hub={hub} />
    case 'expiry':
      return (
        <NearExpiry
          items={hub.items}
          online={online}
          onPick={(one) => {
            // Closes the list before picking, so that the item's card is not left behind the full
            // screen. Keep this order: `pick` has the last word on the hub's state.
            close()
            hub.pick(one)
          }}
          onBack={close}
        />
      )
  }
}

function Labels({ shop, online, hub }: { shop: string; online: boolean; hub: Hub }) {
  // The server's list names items by the server's id, so the search goes by `serverId` and not by
  // the phone's own `id`. Items not yet read, or one this phone does not hold, give an empty text,
  // which `LabelSheet` leaves out of its row.
  const priceOf = (productId: string) => {
    const item = hub.items?.find(({ serverId }) => serverId === productId)
    return item ? priceText(item, hub.pricing) : ''
  }
  return <LabelSheet shop={shop} online={online} priceOf={priceOf} onClose={hub.close} />
}

/** The stock desk, open at its counts alone. */
function StockCount({ inputs: { role, noPinStaff }, hub }: { inputs: FloorHubInputs; hub: Hub }) {
  // Leaving the stock desk also flushes the hub's queue. Both ways out, the screen's own back and
  // the full screen's close, have to come through here for that to happen.
  const close = () => {
    hub.close()
    hub.flush()
  }
  // Back guards get the first turn. Only when `runBackGuards` answers with something falsy does
  // the desk close; otherwise the press is used up and the desk stays open.
  return (
    <FullScreen onClose={() => runBackGuards() || close()}>
      <StockProScreen
        counter={{ blind: roleCan(role, 'approveCount', noPinStaff) !== 'yes' }}
        onBack={close}
      />
    </FullScreen>
  )
}

interface ItemPanelProps {
  is: 'count' | 'label' | 'price'
  item: NonNullable<Hub['item']>
  inputs: FloorHubInputs
  hub: Hub
}

/**
 * Takes an item that is certain to be there, since the caller has ruled out its absence. The label
 * case starts at "1", so saving without a key pressed hands "1" to `addLabels`.
 */
function ItemPanel({ is, item, inputs, hub }: ItemPanelProps) {
  switch (is) {
    case 'count':
      return (
        <CountSheet
          shop={inputs.shop}
          item={item}
          online={inputs.online}
          onClose={hub.close}
          onCounted={(total) => hub.counted(item, total)}
        />
      )
    case 'label':
      return (
        <NumPad
          title={item.name}
          lines={[tr('How many labels?')]}
          start="1"
          whole
          saveLabel={tr('Add to label list')}
          onSave={(typed) => hub.addLabels(item, typed)}
          onClose={hub.close}
        />
      )
    case 'price':
      return (
        <PriceSheet
          item={item}
          pricing={hub.pricing}
          onSave={(paise) => hub.changePrice(item, paise)}
          onClose={hub.close}
        />
      )
  }
}

function BasketQty({ item, hub }: { item: Product; hub: Hub }) {
  // An item already in the basket opens with its present quantity, and a new one with '1'. A line
  // with quantity '3' therefore starts the pad at 3, not at 1. Basket lines are matched by the
  // phone's `id`, not by `serverId`.
  const inBasket = hub.basket.lines.find(({ productId }) => productId === item.id)
  return (
    <NumPad
      title={item.name}
      lines={[trf('How many ({0})?', item.unit)]}
      start={inBasket?.qty ?? '1'}
      saveLabel={tr('Add to basket')}
      onSave={(typed) => hub.putInBasket(item, typed)}
      onClose={hub.close}
    />
  )
}

function Basket({ hub }: { hub: Hub }) {
  // A null total stays null for the sheet, while 0 is a real total and is formatted. The QR button
  // treats the two alike: neither sends an amount, so the QR sheet opens without a starting one.
  const { totalPaise } = hub
  return (
    <BasketSheet
      basket={hub.basket}
      products={hub.byId}
      pricing={hub.pricing}
      total={totalPaise === null ? null : formatPaise(totalPaise)}
      waiting={hub.queue.baskets}
      note={hub.note}
      busy={hub.sending}
      onQty={(id) => {
        // The sheet reports only an id. One that is no longer among the known products is passed
        // over in silence; a known one goes through `toBasket`, the same way as from the item's
        // card.
        const item = hub.byId.get(id)
        if (item) hub.toBasket(item)
      }}
      onRemove={hub.removeFromBasket}
      onCustomer={hub.setCustomer}
      onSend={hub.send}
      onQr={() => hub.open({ is: 'qr', ...(totalPaise ? { paise: totalPaise } : {}) })}
      onDropWaiting={hub.dropWaiting}
      onClose={hub.close}
    />
  )
}
