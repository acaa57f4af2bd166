import { useEffect, useState } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useCanScan } from '../../../devices/scan/useCanScan'
import { useBackGuard } from '../../../shell/backGuards'
import { LoadingRows } from '../../../ui/compact/LoadingRows'
import { useTheme } from '../../../ui/theme/theme'
import { deskList } from '../desks/deskScreen'
import { DeskFamily } from '../desks/DeskFamily'
import { DeskRow } from '../desks/DeskRow'
import type { SellScreenInputs } from '../inputs'
import { CounterBackdrop } from '../look/CounterBackdrop'
import { BillHead } from './BillHead'
import { BottomBar } from './BottomBar'
import { ItemArea } from './ItemArea'
import { SaleBill } from './SaleBill'
import { type Panel, SalePanels } from './SalePanels'
import { TopBar } from './TopBar'
import { useSale } from './useSale'
import { WIDE } from './wide'

const BILL_WIDTH = 420
const BILL_SHARE = 0.38

/** The counter of a shop: what it sells, or the jobs of a trade that sells nothing over it. */
export function SellScreen(screen: SellScreenInputs) {
  const { config, sections, trade, onOpenDesk } = screen
  const { family, deskActions } = config.layout
  if (family !== 'desk') return <Selling {...screen} />
  return <DeskFamily order={deskActions} sections={sections} trade={trade} onOpen={onOpenDesk} />
}

/** Where a cashier sells: the items, and the bill beside them or, on a phone, behind them. */
function Selling(screen: SellScreenInputs) {
  const t = useTheme()
  const { width } = useWindowDimensions()
  const safe = useSafeAreaInsets()
  const sale = useSale(screen)
  const [panel, setPanel] = useState<Panel | null>(null)
  const [billOpen, setBillOpen] = useState(false)
  const { preview, counterName, onBusy, trade, sections } = screen
  const { layout } = screen.config
  const isWide = width >= WIDE
  const isPhone = !isWide && !preview
  const canScan = useCanScan()
  const onScan = canScan && !preview ? () => setPanel('scan') : undefined
  const hasDesks = !preview && deskList(layout.deskActions, sections, trade).length > 0

  const isBusy = !preview && (sale.cart.lines.length > 0 || panel === 'pay')
  useEffect(() => onBusy?.(isBusy), [isBusy, onBusy])
  useBackGuard(isPhone && billOpen, () => setBillOpen(false))

  if (!sale.ready) {
    return (
      <View style={styles.loading}>
        <LoadingRows rows={5} />
      </View>
    )
  }

  const heldCount = sale.held.here.length + sale.held.sent.length
  const openHeld = () => {
    sale.held.readHere()
    setPanel('held')
  }
  const steps = {
    onDiscount: () => setPanel('discount'),
    onPay: () => setPanel('pay'),
    onRx: () => setPanel('rx'),
    onEmptied: () => setBillOpen(false),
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
          onMenu={() => setPanel('menu')}
          onHeld={openHeld}
        />
      )}
      <View style={styles.main}>
        {layout.cartSide === 'left' && column}
        <View style={styles.fill}>
          <ItemArea screen={screen} sale={sale} isPhone={isPhone} onScan={onScan} />
          {isPhone && (
            <BottomBar
              online={sale.online}
              heldCount={heldCount}
              lineCount={sale.lines.length}
              totalPaise={sale.priced?.bill.totalPaise ?? null}
              overDesks={hasDesks}
              onMenu={() => setPanel('menu')}
              onHeld={openHeld}
              onBill={() => setBillOpen(true)}
              onScan={onScan}
            />
          )}
        </View>
        {layout.cartSide !== 'left' && column}
      </View>
      {hasDesks && (
        <DeskRow
          order={layout.deskActions}
          sections={sections}
          trade={trade}
          onOpen={screen.onOpenDesk}
        />
      )}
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
              <BillHead
                onBack={() => setBillOpen(false)}
                onScan={
                  onScan &&
                  (() => {
                    setBillOpen(false)
                    onScan()
                  })
                }
              />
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
        onScanned={() => {
          setPanel(null)
          if (isPhone && sale.lines.length > 0) setBillOpen(true)
        }}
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
  page: { zIndex: 3 },
})
