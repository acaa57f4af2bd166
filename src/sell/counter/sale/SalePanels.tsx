import { VariantMatrix } from '../../bill/pickers/variants/VariantMatrix'
import { DiscountSheet } from '../pay/DiscountSheet'
import { PayModal } from '../pay/PayModal'
import { lineBillOptions } from '../rules/cartStop'
import { rxBillOptions } from '../../till/rules/prescription'
import { AmountSheet } from './AmountSheet'
import { HeldSheet } from './HeldSheet'
import { PaidBox } from './PaidBox'
import { RxPage } from './RxPage'
import { SaleMenu } from './SaleMenu'
import { SaleScanner } from './SaleScanner'
import type { Sale } from './useSale'
import type { PaidSale } from '../pay/PaidSale'
import type { SellScreenInputs } from './SellScreen'

export type Panel = 'menu' | 'held' | 'discount' | 'pay' | 'rx' | 'scan'

interface SalePanelsProps {
  screen: SellScreenInputs
  sale: Sale
  panel: Panel | null
  onPanel: (panel: Panel | null) => void
  onPaid: () => void
  /** Whoever is done with the camera wants to see the bill. */
  onScanned: () => void
}

/** Whatever opens over the sale screen. What is shut is not there at all, so that a scan draws none of it. */
export function SalePanels({ screen, sale, panel, onPanel, onPaid, onScanned }: SalePanelsProps) {
  const { rules } = screen.config
  const { held, ask, priced, shelf, paid } = sale
  const close = () => onPanel(null)

  const closePaid = ({ invoiceId }: PaidSale, open: boolean) => {
    sale.closePaid()
    screen.onSaved(invoiceId, open)
  }
  const recall = async (id: string) => {
    if (await sale.recall(id)) close()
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
            close()
            onScanned()
          }}
        />
      )}
      {panel === 'menu' && (
        <SaleMenu
          menu={screen.menu}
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
            close()
            void sale.recallSent(basket)
          }}
          onClose={close}
        />
      )}
      {panel === 'discount' && (
        <DiscountSheet
          visible
          current={sale.discount}
          disabled={screen.preview || sale.lines.length === 0}
          onApply={async (discount) => {
            const refusal = await sale.applyDiscount(discount)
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
          onType={(qty) => sale.setAsk({ ...ask, qty })}
          onAdd={() => {
            sale.setAsk(null)
            sale.pick(ask.item, ask.qty.trim())
          }}
          onClose={() => sale.setAsk(null)}
        />
      )}
      {sale.parent && (
        <VariantMatrix
          parent={sale.parent}
          onClose={() => sale.setParent(null)}
          onDone={sale.addVariants}
        />
      )}
      {panel === 'rx' && <RxPage sale={sale} onClose={close} />}
      {panel === 'pay' && priced && shelf.pricing && (
        <PayModal
          cart={sale.cart}
          products={shelf.byId}
          inclusiveDefault={shelf.pricing.inclusiveDefault}
          totalPaise={priced.bill.totalPaise}
          rules={rules}
          storeId={screen.storeId}
          staffId={screen.staffId}
          sessionId={screen.sessionId}
          upi={screen.upi}
          shopName={screen.shopName}
          extra={{ ...lineBillOptions(sale.lines), ...rxBillOptions(sale.cart.rx, sale.asksRx) }}
          onCustomer={(customerId) => sale.change((cart) => ({ ...cart, customerId }))}
          onBill={(bill) => sale.change((cart) => ({ ...cart, bill }))}
          onPaid={(done) => {
            close()
            onPaid()
            sale.finish(done)
          }}
          onClose={close}
        />
      )}
      {paid && (
        <PaidBox
          sale={paid}
          printAfterPay={rules.printAfterPay}
          onRecord={() => {
            closePaid(paid, false)
            screen.onRecord(paid)
          }}
          onPrint={() => closePaid(paid, true)}
          onCode={(code) => {
            sale.scan(code, true)
            closePaid(paid, rules.printAfterPay === 'always')
          }}
          onClose={() => closePaid(paid, rules.printAfterPay === 'always')}
        />
      )}
    </>
  )
}
