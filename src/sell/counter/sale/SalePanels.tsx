/*
 * Chooses which sheets lie over the sale screen and joins their answers to the sale. Two sources
 * decide: the panel value, which the parent holds and changes through onPanel, and the sale
 * itself, whose ask, parent and paid open a sheet without any panel being named. Answers flow back
 * into scanning, holding, approved or bill, and a finished sale goes on to the screen's onSaved or
 * onRecord. The order of the calls in the handlers matters, since shutting a sheet and taking a
 * code change the same sale.
 */
import { ratedLines, taxableTotal } from '#/billing/buyerAddress'
import { VariantMatrix } from '#/sell/bill/pickers/variants/VariantMatrix'
import { DiscountSheet } from '../pay/DiscountSheet'
import { PayModal } from '../pay/PayModal'
import { lineBillOptions } from '../rules/cartStop'
import { rxBillOptions } from '#/sell/till/rules/prescription'
import { forgetUnprinted, printAfterSale } from '../slip/slips'
import { NewItem } from '#/sell/till/floor/NewItem'
import { syncNow } from '#/store/sync/syncNow'
import { AmountSheet } from './AmountSheet'
import { HeldSheet } from './HeldSheet'
import { PaidBox } from './PaidBox'
import { RxPage } from './RxPage'
import { SaleMenu } from './SaleMenu'
import { SaleScanner } from './SaleScanner'
import type { Sale } from './useSale'
import type { PaidSale } from '../pay/PaidSale'
import type { SellScreenInputs } from './SellScreen'

/**
 * At most one of these is open at a time. The amount, the sizes and the paid box are not among
 * them, so the amount can be asked while 'scan' stays open beneath.
 */
export type Panel = 'menu' | 'held' | 'discount' | 'pay' | 'rx' | 'scan' | 'item'

/** What a reader has typed into the search, in place of a name. */
const CODE = /^\d{6,}$/

interface SalePanelsProps {
  screen: SellScreenInputs
  sale: Sale
  panel: Panel | null
  onPanel: (panel: Panel | null) => void
  /**
   * Called when a payment is through, after the payment sheet is told to shut and before the sale
   * is finished.
   */
  onPaid: () => void
  /** Whoever is done with the camera wants to see the bill. */
  onScanned: () => void
}

/** Whatever opens over the sale screen. What is shut is not there at all, so that a scan draws none of it. */
export function SalePanels({ screen, sale, panel, onPanel, onPaid, onScanned }: SalePanelsProps) {
  const { rules } = screen.config
  const { held, shelf, bill, scanning } = sale
  const { cart, priced, paid } = bill
  const { ask, parent } = scanning
  const close = () => onPanel(null)
  // Six digits or more go to the new item as its barcode, anything else as its name: 8900000000001
  // is a barcode, 8901 a name.
  const sought = sale.search.text.trim()

  // The box is left first and the screen is told afterwards. The way of leaving can be replaced,
  // as it is when a code is read over the box; open is handed on to onSaved, and is true after
  // printing alone.
  const closePaid = ({ invoiceId }: PaidSale, open: boolean, leave = bill.closePaid) => {
    leave()
    screen.onSaved(invoiceId, open)
  }
  // The list stays open unless the recall answers true, so another bill can be chosen after a
  // failure.
  const recall = async (id: string) => {
    if (await sale.holding.recall(id)) close()
  }
  return (
    <>
      {panel === 'scan' && (
        <SaleScanner
          sale={sale}
          trade={screen.trade}
          readsTags={screen.config.layout.family === 'weight'}
          onClose={close}
          onDone={() => {
            // The camera goes before the bill is brought into view.
            close()
            onScanned()
          }}
        />
      )}
      {panel === 'menu' && (
        <SaleMenu
          menu={screen.menu}
          shopName={screen.shopName}
          counterName={screen.counterName}
          online={sale.online}
          onClose={close}
        />
      )}
      {panel === 'held' && (
        <HeldSheet
          here={held.here}
          sent={held.sent}
          onRecall={(id) => void recall(id)}
          onRecallSent={(basket) => {
            // Unlike a bill held here, this one does not keep the list open until its answer
            // comes, so goods can be scanned meanwhile.
            close()
            void sale.holding.recallSent(basket)
          }}
          onClose={close}
        />
      )}
      {panel === 'discount' && (
        <DiscountSheet
          visible
          current={bill.discount}
          disabled={screen.preview || bill.lines.length === 0}
          onApply={async (discount) => {
            // A refusal goes back to the sheet, which stays open with what was typed; no refusal
            // shuts it.
            const refusal = await sale.approved.applyDiscount(discount)
            if (!refusal) close()
            return refusal
          }}
          onClose={close}
        />
      )}
      {ask && (
        <AmountSheet
          item={ask.item}
          qty={ask.qty}
          costOf={(qtyMillis) => bill.costOf(ask.item, qtyMillis)}
          onType={(qty) => scanning.setAsk({ ...ask, qty })}
          onAdd={() => {
            // The question is withdrawn before the goods are picked. Item and quantity still come
            // from the ask of this drawing, which the reset does not touch.
            scanning.setAsk(null)
            scanning.pick(ask.item, ask.qty.trim())
          }}
          onClose={() => scanning.setAsk(null)}
        />
      )}
      {parent && (
        <VariantMatrix
          inShop
          parent={parent}
          onClose={scanning.leaveParent}
          onDone={scanning.addVariants}
        />
      )}
      {panel === 'item' && screen.newItems && (
        <NewItem
          {...(CODE.test(sought) ? { barcode: sought } : { name: sought })}
          hideCost={screen.newItems.hideCost}
          onBack={close}
          onSaved={(item) => {
            // The search is emptied before the item is picked, yet sought still holds the old
            // text, as it was read when this was drawn.
            close()
            sale.search.clear()
            // Its customer is waiting.
            scanning.pick(item)
            scanning.closeMissed(sought)
            void syncNow()
          }}
        />
      )}
      {panel === 'rx' && <RxPage sale={sale} onClose={close} />}
      {panel === 'pay' && priced && shelf.pricing && (
        <PayModal
          cart={cart}
          lines={bill.lines}
          agreedPct={bill.agreedPct}
          products={shelf.byId}
          inclusiveDefault={shelf.pricing.inclusiveDefault}
          totalPaise={priced.bill.totalPaise}
          taxablePaise={taxableTotal(priced.bill.totalPaise, ratedLines(priced))}
          ownTcsBps={bill.ownTcsBps}
          held={bill.held}
          rules={rules}
          storeId={screen.storeId}
          staffId={screen.staffId}
          sessionId={screen.sessionId}
          upi={screen.upi}
          shopName={screen.shopName}
          extra={{ ...lineBillOptions(bill.lines), ...rxBillOptions(cart.rx, bill.asksRx) }}
          onCustomer={bill.setCustomer}
          onBill={(written) => bill.change((now) => ({ ...now, bill: written }))}
          onPaid={(done) => {
            // Printing comes last, and needs both a bill with an id and the rule 'always'.
            close()
            onPaid()
            sale.finish(done)
            if (done.invoiceId && rules.printAfterPay === 'always') printAfterSale(done.invoiceId)
          }}
          onCode={(code) => {
            // Goods read during payment belong to the sale, so the payment shuts before the code
            // is taken.
            close()
            scanning.take(code)
          }}
          onClear={sale.approved.clear}
          onClose={close}
        />
      )}
      {paid && (
        <PaidBox
          sale={paid}
          printAfterPay={rules.printAfterPay}
          onRecord={(duePaise) => {
            // The record gets the paid sale with the amount that is still due put in its place.
            closePaid(paid, false)
            screen.onRecord({ ...paid, duePaise })
          }}
          onPrint={() => {
            forgetUnprinted()
            closePaid(paid, true)
          }}
          onCode={(code) => {
            // The code is taken before the box is left, and passPaid stands in for the usual way
            // of leaving.
            scanning.take(code)
            closePaid(paid, false, bill.passPaid)
          }}
          onClose={() => {
            forgetUnprinted()
            closePaid(paid, false)
          }}
        />
      )}
    </>
  )
}
