import { useEffect, useMemo, useState } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useBackGuard } from '#/shell/backGuards'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { useReaderCodes } from '#/ui/reader/useReaderCodes'
import { useTheme } from '#/ui/theme/theme'
import { useCanScan } from '#/devices/scan/useCanScan'
import { DeskFamily } from '../desks/DeskFamily'
import { DeskRow } from '../desks/DeskRow'
import { deskList, deskScreen, type DeskTarget } from '../desks/deskScreen'
import { CounterBackdrop } from '#/sell/till/look/CounterBackdrop'
import { useSteady } from '#/sell/till/look/useSteady'
import { BillHead } from './BillHead'
import { BottomBar } from './BottomBar'
import { ItemArea } from './ItemArea'
import { SaleBill } from './SaleBill'
import { SaleNotice } from './SaleNotice'
import { type Panel, SalePanels } from './SalePanels'
import { SaleReminders } from './SaleReminders'
import { SearchHead } from './SearchHead'
import { TopBar } from './TopBar'
import { useSale } from './useSale'
import { WeighingArea } from './WeighingArea'
import { WIDE } from '#/sell/till/look/wide'
import { canDo } from '#/settings/team/rules/canDo'
import { useMyBoxes } from '#/trade/useMyBoxes'
import type { MenuEntry } from '#/sell/till/look/MenuEntry'
import type { Trade, Sections } from '#/sell/till/rules/counterOffer'
import type { AskManager } from '#/sell/till/staff/useAskManager'
import type { PaidSale } from '../pay/PaidSale'
import type { PosConfig } from '#/sell/till/rules/posConfig'

export interface SellScreenInputs {
  config: PosConfig
  shop: string | null
  /** Takes no touches and reads or stores nothing of the counter's. */
  preview: boolean
  trade: Trade
  sections: Sections
  storeId: string | null
  staffId: string | null
  /** This counter's open shift. */
  sessionId: string | null
  upi: string | null
  shopName: string
  counterName: string
  menu: { staff: string; status: string; items: readonly MenuEntry[] }
  askManager: AskManager
  /** For whoever may add items here. */
  newItems?: { hideCost: boolean } | undefined
  onOpenDesk: (target: DeskTarget) => void
  /** Jobs whose screen is still to come are left out. */
  isDeskBuilt?: ((target: DeskTarget) => boolean) | undefined
  /**
   * Called once the box of a finished sale is closed, so that the change to give stays on the screen
   * until then: the counter may lock now. `open` asks for the bill, to print or share it.
   */
  onSaved: (invoiceId: string | null, open: boolean) => void
  onRecord: (sale: PaidSale) => void
  /** Opens the bill of an earlier sale. */
  onOpenBill?: ((invoiceId: string) => void) | undefined
  /** Told whether there is a cart or a payment under way. */
  onBusy?: (busy: boolean) => void
  /** Told whether the end of a sale is shown, with the change to give. */
  onPaidShown?: (shown: boolean) => void
}

const BILL_WIDTH = 420
const BILL_SHARE = 0.38

/** Where a cashier sells: the items, and the bill beside them or, on a phone, behind them. */
export function SellScreen(screen: SellScreenInputs) {
  const t = useTheme()
  const { width } = useWindowDimensions()
  const safe = useSafeAreaInsets()
  const sale = useSale(screen)
  const [panel, setPanel] = useState<Panel | null>(null)
  const [billOpen, setBillOpen] = useState(false)
  const { preview, counterName, sections, trade, onOpenDesk, isDeskBuilt, onBusy, onPaidShown } =
    screen
  const { layout } = screen.config
  const isWide = width >= WIDE
  const isPhone = !isWide && !preview
  const canScan = useCanScan()
  const { deskActions } = layout
  // Who buys on credit comes back to the same till to pay, also where its jobs were arranged before.
  const takesDebts =
    canDo(useMyBoxes(), 'payments.write') &&
    layout.family !== 'desk' &&
    screen.config.rules.payModes.includes('CREDIT')
  const order = useMemo(
    () =>
      [...new Set([...deskActions, ...(takesDebts ? ['payment'] : [])])].filter((key) => {
        const target = deskScreen(key, sections, trade)
        return !target || isDeskBuilt?.(target) !== false
      }),
    [deskActions, takesDebts, sections, trade, isDeskBuilt],
  )
  const desks = { order, sections, trade, onOpen: onOpenDesk }
  const offersDesks = useMemo(
    () => deskList(order, sections, trade).length > 0,
    [order, sections, trade],
  )
  const hasDesks = !preview && offersDesks

  const isBusy =
    !preview && (sale.bill.cart.lines.length > 0 || panel === 'pay' || panel === 'item')
  useEffect(() => onBusy?.(isBusy), [isBusy, onBusy])
  const isPaidShown = sale.bill.paid !== null
  useEffect(() => onPaidShown?.(isPaidShown), [isPaidShown, onPaidShown])
  useBackGuard(isPhone && billOpen, () => setBillOpen(false))

  useReaderCodes((code) => {
    // A sheet gives way to the next packet; the camera goes on reading, and what is typed for a new item stays.
    if (panel !== 'scan' && panel !== 'item') setPanel(null)
    sale.scanning.take(code)
  }, !preview)

  // Always the same, so that a key or a scan does not draw the bars again.
  const openMenu = useSteady(() => setPanel('menu'))
  const openHeld = useSteady(() => {
    sale.held.readAgain()
    setPanel('held')
  })
  const openBill = useSteady(() => setBillOpen(true))
  const addItem = useSteady(() => setPanel('item'))
  const openScan = useSteady(() => {
    setBillOpen(false)
    setPanel('scan')
  })

  const { passedChangePaise, cart, closePaid } = sale.bill
  const changeGiven = useSteady(closePaid)
  const missedSeen = useSteady(() => sale.scanning.closeMissed())
  const reminders = useMemo(
    () =>
      (passedChangePaise > 0 || cart.missed) && (
        <SaleReminders
          changePaise={passedChangePaise}
          missed={cart.missed}
          onChangeGiven={changeGiven}
          onMissedSeen={missedSeen}
        />
      ),
    [passedChangePaise, cart.missed, changeGiven, missedSeen],
  )

  if (layout.family === 'desk') return <DeskFamily {...desks} />
  if (!sale.ready) {
    return (
      <View style={styles.loading}>
        <LoadingRows rows={5} />
      </View>
    )
  }

  const heldCount = sale.held.here.length + sale.held.sent.length
  const steps = {
    onDiscount: () => setPanel('discount'),
    onPay: () =>
      void sale.approved.mayPay().then((may) => {
        if (may) setPanel('pay')
      }),
    onRx: () => setPanel('rx'),
    onEmptied: () => setBillOpen(false),
  }
  const searching = {
    search: sale.search,
    // A phone's bill, which says it too, is behind the items.
    notice: sale.notice ?? (isPhone ? sale.bill.lawStop : null),
    reminders: isPhone && reminders,
    isPhone,
    onEnter: sale.scanning.steadyEnter,
    onScan: canScan ? openScan : undefined,
    onOpenBill: screen.onOpenBill,
  }
  const column = isWide && (
    <View
      style={[
        layout.cartSide === 'left' ? styles.atLeft : styles.atRight,
        {
          width: Math.min(BILL_WIDTH, width * BILL_SHARE),
          borderColor: t.divider,
          paddingBottom: preview || hasDesks ? 0 : safe.bottom,
        },
      ]}
    >
      {reminders && <View style={styles.reminders}>{reminders}</View>}
      <SaleBill screen={screen} sale={sale} {...steps} />
    </View>
  )

  return (
    <View style={[styles.fill, preview && styles.untouchable]}>
      {!preview && <CounterBackdrop />}
      {isWide && !preview && (
        <TopBar
          online={sale.online}
          counterName={counterName}
          heldCount={heldCount}
          onMenu={openMenu}
          onHeld={openHeld}
        />
      )}
      <View style={styles.main}>
        {layout.cartSide === 'left' && column}
        <View style={styles.fill}>
          {layout.family === 'weight' ? (
            <WeighingArea sale={sale} isPhone={isPhone}>
              <SearchHead preview={preview} {...searching} />
            </WeighingArea>
          ) : (
            <ItemArea
              screen={screen}
              pricing={sale.shelf.pricing}
              onPick={sale.scanning.steadyPick}
              onAdd={screen.newItems && !preview ? addItem : undefined}
              {...searching}
            />
          )}
          {isPhone && (
            <BottomBar
              online={sale.online}
              heldCount={heldCount}
              lineCount={sale.bill.lines.length}
              totalPaise={sale.bill.priced?.bill.totalPaise ?? null}
              overDesks={hasDesks}
              onMenu={openMenu}
              onHeld={openHeld}
              onBill={openBill}
              onScan={canScan ? openScan : undefined}
            />
          )}
        </View>
        {layout.cartSide !== 'left' && column}
      </View>
      {hasDesks && <DeskRow {...desks} />}
      {isPhone && billOpen && (
        <View
          style={[
            StyleSheet.absoluteFill,
            styles.page,
            { backgroundColor: t.appBg, paddingBottom: safe.bottom },
          ]}
        >
          <CounterBackdrop />
          <SaleBill
            screen={screen}
            sale={sale}
            head={
              <>
                <BillHead
                  onBack={() => setBillOpen(false)}
                  onScan={canScan ? openScan : undefined}
                />
                {reminders}
                {sale.notice && <SaleNotice text={sale.notice} />}
              </>
            }
            {...steps}
          />
        </View>
      )}
      <SalePanels
        screen={screen}
        sale={sale}
        panel={panel}
        onPanel={setPanel}
        onPaid={() => setBillOpen(false)}
        onScanned={() => setBillOpen(isPhone && sale.bill.lines.length > 0)}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  untouchable: { pointerEvents: 'none' },
  loading: { flex: 1, padding: 16 },
  main: { flex: 1, flexDirection: 'row' },
  atLeft: { borderRightWidth: 1 },
  atRight: { borderLeftWidth: 1 },
  reminders: { gap: 10, paddingHorizontal: 12, paddingTop: 12 },
  page: { zIndex: 3 },
})
