/*
 * Draws the extra boxes that a shop's trade puts on a line and turns what is typed there into
 * changes of the row. The plan of the trade gives the fields, which are then narrowed to those
 * that suit this item, while the notes, locks and suggestions are worked out beside them. Edits of
 * the boxes pass through one write function, because a weight or a number of boxes typed there can
 * also move the quantity. Two links feed the same row: one for the cost of a second-hand piece,
 * one for a quantity worked out from the boxes.
 */
import { useMemo } from 'react'
import { coloursWith } from '#/desks/vehicles/rules/vehicleList'
import { useVehicleList } from '#/desks/vehicles/useVehicleList'
import { jewelLockedKeys, makingDiscOver } from '#/trade/rules/jewels/jewelLocks'
import { netFollows } from '#/trade/rules/jewels/netFollows'
import { trf } from '#/i18n/tr'
import { unitRatesOf } from '#/masters/items/rules/unitRates'
import { fieldsOfService } from '#/trade/rules/fieldsOfService'
import type { TradeFieldDef, TradeValues } from '#/trade/rules/tradeField'
import { warrantyMonthsOf } from '#/trade/rules/warranty'
import { jewelNote } from '../addons/line/jewelNote'
import { type LineNote, TradeLine } from '../addons/line/TradeLine'
import { useTag } from '../addons/line/useTag'
import { isOrnament, unitOf } from '../draft/billRow'
import { billTradePlan } from '../rules/billTradePlan'
import { boxNeedsWeightUnit, boxQuantity, qtyByBoxes } from '../rules/boxQuantity'
import { pieceClashWords } from '../rules/jewelWords'
import { lineDefaults } from '../rules/lineDefaults'
import { lineSuggest } from '../rules/lineSuggest'
import { lineBoxesFor, resetWarranty } from '../rules/lineWarranty'
import { rollCut } from '../rules/rollCut'
import { tileBoxes } from '../rules/tileBoxes'
import type { LineProps } from './LineProps'
import { isCostBox, TakenFor } from './TakenFor'

/** The boxes that the shop's trade adds to a line. */
export function TradeBlock(line: LineProps) {
  const { trade } = line.setting
  const fields = useMemo(() => billTradePlan(trade, null).line, [trade])
  // TradeBoxes is a component of its own so that its hooks, among them the tag and the vehicle
  // list, do not run for a line without trade boxes. They could not be skipped by a return in the
  // middle of one component.
  if (!trade.ready || fields.length === 0) return null
  return <TradeBoxes {...line} fields={fields} />
}

/**
 * The line together with the fields of the trade's plan, before they are narrowed to the item.
 */
type Boxes = LineProps & { fields: readonly TradeFieldDef[] }

/** What a cut leaves of a new roll of cable or cloth. */
function rollNote({ product, qty, unit }: LineProps['row']): LineNote | null {
  const cut = product && rollCut(qty, unit, product.unit, unitRatesOf(product))
  if (!cut) return null
  const { quantity, unit: of, pack, size, left } = cut
  const text = trf(
    'On a new {2} of {3} {1}, cutting {0} {1} leaves {4} {1}',
    quantity,
    of,
    pack,
    size,
    left,
  )
  // Only a hint: the quantity may well be cut from a roll already begun.
  return { text, isWarning: false }
}

/** The price of an ornament, or the first reason why it has none. */
function ornament({ row, view, setting, clash }: LineProps) {
  const { jewel } = view
  // A line that is no priced ornament has its note place free for the roll, and no box to mark.
  if (!jewel) return { note: rollNote(row), bad: [] }
  const cap = setting.makingCapBps
  const isOver = makingDiscOver(cap, row.tradeFields?.['makingDisc'], !setting.modes.costs)
  // Only the reason "cannotPrice" can name the box at fault; for other reasons the note alone
  // speaks.
  const box = !jewel.ok && jewel.why === 'cannotPrice' ? jewel.bad?.key : undefined
  // One box is marked at a time: a piece that is on the bill twice comes first, then a making
  // discount over the cap, then the box that stops the price. With a tag clash and too high a
  // discount, only tagNo is marked.
  const bad = clash ? (clash === 'tag' ? 'tagNo' : 'huid') : isOver ? 'makingDisc' : box
  return {
    note: jewelNote({
      estimate: jewel,
      clash: clash && pieceClashWords(clash, row),
      overCapBps: isOver ? cap : null,
      hasBoard: setting.hasRateBoard,
      day: setting.day,
    }),
    bad: bad ? [bad] : [],
  }
}

/**
 * Leaves out the boxes of the jewel group unless the line is an ornament, then lets the warranty
 * rules and the kind of item narrow the rest. A row without a product gets the fields of a
 * service.
 */
function boxesOf({ row, setting, fields }: Boxes): readonly TradeFieldDef[] {
  const { product, tradeFields } = row
  const boxes = lineBoxesFor(
    isOrnament(row) ? fields : fields.filter(({ group }) => group !== 'jewel'),
    product,
    tradeFields,
    setting.trade.trade === 'retail',
  )
  if (!product) return fieldsOfService(boxes)
  // The numbers of the pieces say it already.
  return boxes.filter(({ key }) => !(product.tracksSerials && key === 'vChassisNo'))
}

/** The number of the one piece that is sold: what was paid for it is not the cost of two. */
function pieceOn({ serials, tradeFields }: LineProps['row']): string | null {
  // Two serials give null, one gives that serial, and none gives the chassis number typed in the
  // trade boxes, if there is one.
  const [serial, second] = serials
  const chassis = tradeFields?.['vChassisNo']
  if (second) return null
  return serial ?? (typeof chassis === 'string' ? chassis : null)
}

function TradeBoxes(line: Boxes) {
  const { row, setting, fields, change } = line
  const { rowId, product, tradeFields, qty } = row
  const { trade, day, modes, online } = setting
  // Called for every line, as a hook must be, but handed on only for an ornament in a jewellery
  // shop.
  const tag = useTag(row, online, change)
  const unit = unitOf(row)
  const tiles = tileBoxes(tradeFields, product, qty, unit)
  // Sets the quantity alone. It goes round write, which would work the quantity out from the boxes
  // again.
  const setQty = (text: string) => change({ do: 'row', rowId, values: { qty: text } })
  // Takes the whole new set of trade values, not just the changed one. The old and new values are
  // compared to find the quantity that follows; if it comes out as it was, it is left out of the
  // change. Both go in one change, so the bill is never worked out with new boxes and an old
  // quantity.
  const write = (values: TradeValues | null) => {
    const byBoxes = qtyByBoxes(qty, tradeFields, values, unit)
    const weighed = byBoxes === qty ? {} : { qty: byBoxes }
    change({ do: 'row', rowId, values: { tradeFields: values, ...weighed } })
  }
  const hasColour = fields.some(({ key }) => key === 'vColour')
  // The flag tells the hook whether the list is wanted; the call itself has to stay unconditional.
  const { entries } = useVehicleList(hasColour)
  const colours = hasColour ? coloursWith(entries) : null
  // The first field whose key has a register of second-hand pieces; without one, no such offer is
  // made.
  const costBox = fields.map(({ key }) => key).find(isCostBox)
  const piece = pieceOn(row)
  return (
    <>
      {product && costBox && piece && !modes.billOfSupply && (
        <TakenFor
          box={costBox}
          number={piece}
          tradeFields={tradeFields}
          online={online}
          onUse={(facts) => write({ ...tradeFields, ...facts })}
        />
      )}
      <TradeLine
        fields={boxesOf(line)}
        value={tradeFields}
        onChange={(next) => write(netFollows(tradeFields, next, unit))}
        billDay={day}
        canReset={warrantyMonthsOf(product) !== null}
        onReset={() =>
          write(lineDefaults(trade, product, day, resetWarranty(tradeFields), true) ?? null)
        }
        tiles={tiles}
        onUseBoxes={(boxes) => setQty(tiles?.quantity ?? String(boxes))}
        weight={boxQuantity(tradeFields, unit)}
        weightNeedsUnit={boxNeedsWeightUnit(tradeFields, unit)}
        onUseWeight={setQty}
        {...ornament(line)}
        suggest={{ ...lineSuggest(colours, product?.tradeFields['finish']) }}
        locked={modes.jewellery ? jewelLockedKeys(trade.prefOn, !modes.costs) : []}
        tag={modes.jewellery && isOrnament(row) ? tag : undefined}
      />
    </>
  )
}
