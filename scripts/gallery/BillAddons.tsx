/*
 * Shows the trade parts of a bill on one screen: the header chips of a jeweller, then four lines
 * of different trades. The fields come from the same rules that plan a real bill, while the values
 * are fixed ones. The header and each line keep their own state, so they can be edited without
 * touching one another.
 */
import { useState } from 'react'
import { ScrollView, View } from 'react-native'
import { TradeHeaderChips } from '#/sell/bill/addons/header/TradeHeaderChips'
import { TradeLine, type TradeLineProps } from '#/sell/bill/addons/line/TradeLine'
import { billTradePlan } from '#/sell/bill/rules/billTradePlan'
import { boxQuantity } from '#/sell/bill/rules/boxQuantity'
import { tileBoxes } from '#/sell/bill/rules/tileBoxes'
import { tradeView } from '#/trade/rules/tradeView'
import type { FieldValues } from '#/trade/rules/withField'
import { Card } from '#/ui/doc/Card'
import { Backdrop } from '#/ui/surfaces/Backdrop'
import { useTheme } from '#/ui/theme/theme'

const jeweller = tradeView('jewellery', ['general'], {})
/**
 * The fields come in the order of the plan, not in that of keys, and a key that the plan does not
 * have is left out without an error.
 */
const lineOf = (trade: string, sections: string[], keys: string[]) =>
  billTradePlan(tradeView(trade, sections, {}), null).line.filter(({ key }) => keys.includes(key))

type Shown = Partial<TradeLineProps> & Pick<TradeLineProps, 'fields'> & { start: FieldValues }

/**
 * The defaults stand before the spread, so a caller can replace them; value and onChange stand
 * after it, so the state here wins. start counts at the first render only. The fixed billDay keeps
 * the warranty till 2026-02-01 in the past on whatever day this is opened.
 */
function Line({ start, ...line }: Shown) {
  const [value, setValue] = useState(start)
  const nothing = () => {}
  return (
    <Card>
      <TradeLine
        billDay="2026-03-05"
        canReset
        onReset={nothing}
        onUseBoxes={nothing}
        onUseWeight={nothing}
        {...line}
        value={value}
        onChange={setValue}
      />
    </Card>
  )
}

/**
 * This object is both the start of a line and the input of tileBoxes, so the boxes shown stay
 * those of 120 and 10 when the fields are edited.
 */
const tile = { areaSqft: '120', wastagePct: '10' }
const sweets = { boxCount: 4, boxGrams: 250 }

/** What trades add to a bill: chips under its lines, and boxes on each of them. */
export function BillAddons() {
  const t = useTheme()
  // The plan is made anew from this value at each render, so an edit of the chips reaches it at
  // once; the old gold text is fixed and does not follow.
  const [header, setHeader] = useState<FieldValues>({ oldWt: '12.5', oldPurity: '22K' })
  return (
    <View style={{ flex: 1, backgroundColor: t.appBg }}>
      <Backdrop />
      <ScrollView contentContainerStyle={{ padding: 16 }}>
        <View style={{ marginBottom: 14 }}>
          <TradeHeaderChips
            plan={billTradePlan(jeweller, header)}
            value={header}
            onChange={setHeader}
            regNos={[]}
            oldGoldText="About ₹74,250.00"
            customer={null}
          />
        </View>
        <Line
          fields={lineOf('jewellery', ['general'], ['tagNo', 'metal', 'purity', 'netWt', 'huid'])}
          start={{ metal: 'GOLD', purity: '22K', netWt: '10.250', tagNo: 'T-104', huid: 'AB12CD' }}
          bad={['huid']}
          locked={['netWt']}
          tag={{ use: () => {}, online: false, message: null }}
          note={{
            text: 'Rate ₹6,600.00/g · Metal ₹67,650.00 · Making ₹4,612.50',
            isWarning: false,
          }}
        />
        <Line
          fields={lineOf('retail', ['building'], ['areaSqft', 'wastagePct', 'shadeNo'])}
          start={tile}
          tiles={tileBoxes(tile, { tradeFields: { coverSqft: '15.5' } }, '8', 'BOX')}
        />
        <Line
          fields={lineOf('kirana', ['sweets'], ['boxCount', 'boxGrams'])}
          start={sweets}
          weight={boxQuantity(sweets, 'KGS')}
        />
        <Line
          fields={lineOf('automobile', ['parts'], ['partNo', 'warrantyTill'])}
          start={{ partNo: 'MP-2210', warrantyTill: '2026-02-01', warrantyAuto: false }}
        />
      </ScrollView>
    </View>
  )
}
