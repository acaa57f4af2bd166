/*
 * Gathers the serial numbers of one line from taps on the stock list, typing, pasting, the camera
 * or a reader. The chosen numbers belong to the caller: they come in as value, and each way of
 * choosing ends in onChange with a complete new list. Only text that is typed but not yet added is
 * kept here. An effect matches the choice with the stock and tells onPickUnit.
 */
import { useEffect, useEffectEvent, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { mergeSerials, splitSerials } from '#/devices/scan/rules/serials'
import { tr, trf } from '#/i18n/tr'
import type { StockSerial } from '#/masters/stock/client'
import { useConnection } from '#/store/useConnection'
import { useTradeView } from '#/trade/useTradeView'
import { dotted } from '#/ui/dotted'
import { Btn } from '#/ui/page/Btn'
import { useReaderCodes } from '#/ui/reader/useReaderCodes'
import { Sheet } from '#/ui/surfaces/Sheet'
import { SheetList } from '#/ui/surfaces/SheetList'
import { Words } from '#/ui/Words'
import { serialWord } from '#/sell/bill/rules/itemWords'
import { FactBoxes } from './FactBoxes'
import { SerialRow } from './SerialRow'
import { SerialTyping } from './SerialTyping'
import { StockHeading } from './StockHeading'
import type { UnitFacts } from './UnitFacts'
import { useSerialsInStock } from './useSerialsInStock'

interface SerialPickerProps {
  visible: boolean
  onClose: () => void
  productServerId: string | null
  productName: string
  /** How many pieces need a number; null for a quantity that is no whole number of pieces. */
  need: number | null
  value: readonly string[]
  onChange: (serials: string[]) => void
  /** Selling offers what is in stock, receiving asks for the pieces' further numbers. */
  mode: 'sell' | 'receive'
  /** The numbers are chassis numbers. */
  chassis?: boolean
  /** Told of each chosen piece that is in stock, however it was chosen: tapped, scanned or typed. */
  onPickUnit?: (unit: StockSerial) => void
  facts?: UnitFacts
  onFacts?: (facts: UnitFacts) => void
}

/**
 * Chassis numbers win over the trade, whose own word for a serial is asked for only when they are
 * not in play.
 */
function titleOf(chassis: boolean, trade: string | null, name: string): string {
  if (chassis) return trf('Chassis no. — {0}', name)
  return serialWord(trade) === 'Serial numbers'
    ? trf('Serial numbers — {0}', name)
    : trf('Serial / IMEI — {0}', name)
}

/** The sheet in which every piece of a line gets its serial number. */
export function SerialPicker({
  visible,
  onClose,
  productServerId,
  productName,
  need,
  value,
  onChange,
  mode,
  chassis = false,
  onPickUnit,
  facts,
  onFacts,
}: SerialPickerProps) {
  const { trade, sections } = useTradeView()
  const { online } = useConnection()
  const [typed, setTyped] = useState('')
  // Receiving needs no stock list, and a hidden or offline sheet does not ask for one.
  const canRead = visible && online && mode === 'sell'
  const stock = useSerialsInStock(productServerId, canRead)
  // Needs a retail trade with electronics among its sections, and no chassis numbers. It brings
  // the IMEI scanner and, when receiving, the boxes for a second IMEI.
  const isPhones = !chassis && trade === 'retail' && (sections ?? []).includes('electronics')
  // A chosen piece leaves the stock list, so a second tap cannot add it twice; taking it out of
  // the choice brings it back.
  const left = (stock ?? []).filter(({ serialNo }) => !value.includes(serialNo))

  // An effect event calls the newest onPickUnit without making the effect run again whenever the
  // caller passes a new function.
  const tellUnit = useEffectEvent((unit: StockSerial) => onPickUnit?.(unit))
  // Depending on stock as well as value means that a number typed before the stock arrived is
  // still told afterwards. A piece that stays chosen is told again at each later change, so
  // onPickUnit must bear repeats.
  useEffect(() => {
    for (const unit of stock ?? []) if (value.includes(unit.serialNo)) tellUnit(unit)
  }, [stock, value])

  // Merges into the current choice, so one text may bring several numbers.
  const add = (text: string) => onChange(mergeSerials(value, text))
  useReaderCodes(add, visible)
  // Done and the sheet's own closing both come through here, so either way keeps the typed
  // numbers. Text without a number in it causes no onChange.
  const finish = () => {
    // What was typed and not added yet would be lost with the sheet.
    if (splitSerials(typed).length > 0) add(typed)
    // The sheet can stay mounted while hidden; text left behind would show again and be added at
    // the next closing.
    setTyped('')
    onClose()
  }
  // The count informs but holds nothing back: with three needed, two or four chosen only lose the
  // success tone, and Done still closes.
  return (
    <Sheet visible={visible} title={titleOf(chassis, trade, productName)} onClose={finish}>
      <View style={styles.count}>
        {need === null ? (
          <Words tone="warning">
            {tr('Serial items are counted in whole pieces — fix the quantity first.')}
          </Words>
        ) : (
          <Words tone={value.length === need ? 'success' : 'plain'}>
            {trf('{0} of {1} chosen', value.length, need)}
          </Words>
        )}
      </View>
      <SheetList
        items={left}
        keyOf={({ serialNo }) => serialNo}
        renderItem={({ item }) => (
          <SerialRow
            text={dotted([item.serialNo, item.imei2, item.colour, item.engineNo])}
            onPress={() => onChange([...value, item.serialNo])}
          />
        )}
      >
        <>
          <SerialTyping
            typed={typed}
            onType={setTyped}
            onAdd={add}
            taken={value}
            chassis={chassis}
            isPhones={isPhones}
          />
          <View style={styles.list}>
            {value.map((serial) => (
              <SerialRow
                key={serial}
                isChosen
                text={serial}
                onPress={() => onChange(value.filter((one) => one !== serial))}
              />
            ))}
          </View>
          {mode === 'receive' && (chassis || isPhones) && facts && onFacts && value.length > 0 && (
            <FactBoxes vehicles={chassis} serials={value} facts={facts} onFacts={onFacts} />
          )}
          {mode === 'sell' && (
            <StockHeading stock={stock} isReading={canRead && productServerId !== null} />
          )}
        </>
      </SheetList>
      <Btn label={tr('Done')} onPress={finish} />
    </Sheet>
  )
}

const styles = StyleSheet.create({
  count: { marginTop: -6, marginBottom: 10 },
  list: { marginTop: 4, marginBottom: 12 },
})
