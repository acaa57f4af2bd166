import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { indiaDay } from '#/billing/indiaDay'
import { formatPaise, paiseToInput, rupeesToPaise } from '#/billing/units'
import { getLang, tr, trf } from '#/i18n/tr'
import { unitRatesOf } from '#/masters/items/rules/unitRates'
import { dateText } from '#/ui/dates'
import { Chip } from '#/ui/doc/Chip'
import { useLoad } from '#/ui/page/useLoad'
import { Words } from '#/ui/Words'
import { isOrnament } from '../draft/billRow'
import { rememberPrices } from '../draft/rememberPrices'
import { localPriceOn } from '../localFinders'
import { LastPrices } from './LastPrices'
import type { LineProps } from './LineProps'

/** The units that the item is sold in: its own, the others, and one that it has dropped since. */
function unitsOf({ product, unit }: LineProps['row']): string[] {
  if (!product) return []
  const others = unitRatesOf(product).map((rate) => rate.unit)
  if (unit !== null && !others.includes(unit)) others.push(unit)
  return others.length > 0 ? [product.unit, ...others] : []
}

/** Once it is known what a used car was bought for, its price is one without GST, also where it had it inside. */
function OnTop({ amounts, inclusive }: LineProps['view']) {
  if (!inclusive || !amounts?.landPaise || amounts.taxPaise === 0) return null
  const paid = formatPaise(amounts.totalPaise)
  return <Words tone="warning">{trf('GST comes on top: the customer pays {0}.', paid)}</Words>
}

export function LineChips(line: LineProps) {
  return (
    <>
      <Chips {...line} />
      <OnTop {...line.view} />
    </>
  )
}

/** Last night's slip is written this morning, when the shop's price has changed: what it was then, where that differs. */
function usePriceThen({ row, view, setting }: LineProps): number | null {
  const { product, unit, price } = row
  const { day, now } = setting
  const isAsked = day < indiaDay(now) && unit === null && !view.isListed && !isOrnament(row)
  const { data = null } = useLoad(isAsked && product ? () => localPriceOn(day, product) : null, [
    day,
    isAsked,
    product,
  ])
  if (!isAsked || data === null || data === product?.sellingPricePaise) return null
  return rupeesToPaise(price) === data ? null : data
}

function Chips(line: LineProps) {
  const { row, view, setting, change } = line
  const [isLooking, setLooking] = useState(false)
  const priceThen = usePriceThen(line)
  const { rowId, product, unit, inclusive, showFree } = row
  const { customer } = setting
  const hasTaxChoice =
    !setting.modes.billOfSupply &&
    // A price list says it itself.
    !view.isListed &&
    !isOrnament(row) &&
    // Land and used items are always priced without their tax.
    !view.amounts?.landPaise
  const units = unitsOf(row)
  const canAddFree = !showFree && setting.sections.freeQty
  const hasPast = customer !== null && product !== null
  const sellBy = (own: string | null) => {
    // A second tap takes no price away that was typed.
    if (own === unit) return
    change({ do: 'row', rowId, values: { unit: own, price: '' } })
    if (own === null && setting.remembersPrices) void rememberPrices(customer, [row], change)
  }
  const isEmpty = units.length === 0 && !hasTaxChoice && !canAddFree && !hasPast
  if (isEmpty && priceThen === null) return null
  return (
    <View style={styles.row}>
      {units.map((name, at) => {
        const own = at === 0 ? null : name
        return (
          <Chip
            key={name}
            label={name}
            role="radio"
            isOn={unit === own}
            onPress={() => sellBy(own)}
          />
        )
      })}
      {priceThen !== null && (
        <Chip
          label={trf(
            '{0} on {1}',
            formatPaise(priceThen),
            dateText(setting.day, getLang(), { year: false }),
          )}
          onPress={() => change({ do: 'row', rowId, values: { price: paiseToInput(priceThen) } })}
        />
      )}
      {hasTaxChoice && (
        <Chip
          label={tr('Price includes GST')}
          role="switch"
          isOn={inclusive}
          onPress={() => change({ do: 'row', rowId, values: { inclusive: !inclusive } })}
        />
      )}
      {canAddFree && (
        <Chip
          label={tr('+ Free')}
          onPress={() => change({ do: 'row', rowId, values: { showFree: true } })}
        />
      )}
      {hasPast && (
        <>
          <Chip label={tr('Last 5 prices')} onPress={() => setLooking(true)} />
          {isLooking && (
            <LastPrices
              customer={customer}
              product={product}
              row={row}
              change={change}
              onClose={() => setLooking(false)}
            />
          )}
        </>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: 7 },
})
