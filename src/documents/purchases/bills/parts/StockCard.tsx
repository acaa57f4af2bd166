/*
 * Tells whether the goods of a bill are in stock and takes in those that are not. StockCard
 * chooses the lines: all of them before the first receipt, and afterwards only those that carry a
 * later product. TakeIn finds which of these need serial numbers, collects them, checks the counts
 * and books the receipt. The typed numbers live in StockCard, which also holds the page while
 * there are any, and that hold is let go before the owner is told of a receipt.
 */
import { Activity, useState } from 'react'
import { getLang, tr, trf } from '#/i18n/tr'
import { GodownPicker } from '#/masters/stock/parts/GodownPicker'
import { useGodownChoice } from '#/masters/stock/useGodownChoice'
import { Words } from '#/ui/Words'
import { SerialPicker } from '#/sell/bill/pickers/serials/SerialPicker'
import type { UnitFacts } from '#/sell/bill/pickers/serials/UnitFacts'
import { oneOf } from '#/store/clauses'
import { products } from '#/store/database'
import { syncNow } from '#/store/sync/syncNow'
import { useQuery } from '#/store/useQuery'
import { useSections } from '#/trade/useSections'
import { dateText } from '#/ui/dates'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { Chip } from '#/ui/doc/Chip'
import { useHeld } from '#/ui/page/leaving'
import { useBooking } from '#/ui/page/useBooking'
import {
  type PurchaseBill,
  type PurchaseBillLine,
  receivePurchaseBill,
} from '#/documents/purchases/client'
import { FewerCame } from '#/documents/purchases/parts/FewerCame'
import { HereBefore, useHereBefore } from '#/documents/purchases/parts/HereBefore'
import { unitFactsFor } from '#/documents/purchases/rules/unitFacts'
import { linePieces } from '../rules/linePieces'

interface StockCardProps {
  bill: PurchaseBill
  online: boolean
  onTaken: () => void
}

/** The numbers of its pieces, by the number of a line. */
type Serials = ReadonlyMap<number, readonly string[]>

/** Whether the goods of a bill are in stock, and taking them in. */
export function StockCard({ bill, online, onTaken }: StockCardProps) {
  const { receivedAt, lines } = bill
  // One linked line is enough to offer the taking in; with none there is nothing that could be
  // booked.
  const isLinked = lines.some(({ productId }) => productId)
  // Lines with a later product get it as their productId, written after the spread so that it
  // replaces the old one. A line with laterProductId "p7" comes out with productId "p7", and lines
  // without one drop out.
  const later = lines.flatMap(({ laterProductId: productId, ...line }) =>
    productId ? { ...line, productId } : [],
  )
  // Keyed by lineNumber and not by product, so two lines with the same product keep separate
  // numbers.
  const [serials, setSerials] = useState<Serials>(new Map())
  // After a receipt only the later lines count, so numbers typed for lines already taken in do not
  // hold the page. An emptied list has length 0 and counts as nothing typed.
  const isTyped = (receivedAt ? later : lines).some(
    ({ lineNumber }) => serials.get(lineNumber)?.length,
  )
  // Not in what takes the goods in: that is hidden without a connection, and would let go.
  const letGo = useHeld(isTyped ? 'typed' : null)
  // Shared by both places that draw TakeIn, so each works on the same numbers and lets go in the
  // same way.
  const taking = {
    serials,
    onSerials: setSerials,
    // The hold goes first, since the typed numbers are still in state here and the owner may react
    // at once.
    onTaken: () => {
      letGo()
      onTaken()
    },
  }
  return (
    <Card gap={8}>
      {receivedAt ? (
        <>
          <Words tone="success">
            {trf('Taken into stock on {0}', dateText(receivedAt, getLang()))}
          </Words>
          <Words>
            {tr(
              'The goods on this bill have been added to your stock. Counts are under Inventory.',
            )}
          </Words>
          {later.length > 0 && (
            <>
              <Words>
                {trf(
                  'Not taken into stock yet: {0}',
                  later.map(({ description }) => description).join(', '),
                )}
              </Words>
              <Activity mode={online ? 'visible' : 'hidden'}>
                <TakeIn bill={{ ...bill, lines: later }} {...taking} />
              </Activity>
            </>
          )}
        </>
      ) : (
        <>
          <Words>{tr('Not taken into stock yet')}</Words>
          <Words>
            {isLinked
              ? tr(
                  'Every item linked to your catalogue is added to your stock — with its batch and expiry for anything that expires.',
                )
              : tr(
                  'No item on this bill is linked to your catalogue, so it cannot be booked into stock.',
                )}
          </Words>
          {isLinked && (
            // Hidden, not gone: typed serial numbers outlive a lost connection.
            <Activity mode={online ? 'visible' : 'hidden'}>
              <TakeIn bill={bill} {...taking} />
            </Activity>
          )}
        </>
      )}
    </Card>
  )
}

interface TakeInProps extends Omit<StockCardProps, 'online'> {
  serials: Serials
  /**
   * Takes a whole new map. The picker's change copies the old one and replaces one line's numbers,
   * because React would not draw again for the same Map object.
   */
  onSerials: (serials: Serials) => void
}

function TakeIn({ bill, serials, onSerials, onTaken }: TakeInProps) {
  const godown = useGodownChoice()
  const before = useHereBefore(bill)
  const hasChassis = useSections()?.includes('vehicles') ?? false
  // Lines without a product are dropped: flatMap flattens the empty array away.
  const ids = bill.lines.flatMap(({ productId }) => productId ?? [])
  // The ids are joined to a string for the dependency, since the array itself is new at each
  // render.
  const items = useQuery(
    () => products.query(oneOf('server_id', ids)),
    [ids.join()],
    ['tracks_serials'],
  )
  // What was entered about single units, kept for all lines together; receive picks out the part
  // that belongs to each line's numbers.
  const [facts, setFacts] = useState<UnitFacts>({})
  const [open, setOpen] = useState<PurchaseBillLine | null>(null)
  const [missing, setMissing] = useState('')
  const { busy, problem, book } = useBooking<true>({
    form: `take in purchase ${bill.id}`,
    doing: tr('take these goods into stock'),
    tell: () => tr('these goods are in stock'),
    onFound: onTaken,
  })
  // Only lines whose product tracks serials. While the query has no answer this list is empty,
  // which looks the same as nothing needing numbers, so the button below stays disabled until
  // items is there.
  const numbered = bill.lines.filter(
    ({ productId }) =>
      productId && items?.some((item) => item.serverId === productId && item.tracksSerials),
  )
  const given = ({ lineNumber }: PurchaseBillLine) => serials.get(lineNumber) ?? []

  async function receive(): Promise<void> {
    // The count must match exactly, so too many stops it as too few does. A line whose pieces are
    // no whole number gives null, which no length equals, and it stops here as well.
    const short = numbered.find((line) => given(line).length !== linePieces(line))
    // Set on each press, so the words of an earlier try are replaced. Missing serial numbers come
    // before what HereBefore still wants to know.
    setMissing(
      short
        ? trf(
            'Add the serial numbers for {0} — one for each piece — before taking it in.',
            short.description,
          )
        : before.unsaid,
    )
    if (short || before.unsaid) return
    // Only numbered lines are listed here; the others have no serials to send.
    const lines = numbered.map((line) => ({
      lineNumber: line.lineNumber,
      serials: given(line),
      details: unitFactsFor(given(line), facts),
    }))
    const done = await book(async (keyed) => {
      const taken = { godownId: godown.godownId, serials: lines, ...before.chosen }
      await receivePurchaseBill(bill.id, taken, keyed)
      return true
    })
    if (!done) return
    // Not awaited: the goods are booked by now, and the owner is told without waiting for the
    // sync.
    void syncNow()
    onTaken()
  }

  return (
    <>
      <GodownPicker g={godown} label={tr('GOODS ARRIVE IN')} />
      <HereBefore {...before} />
      {numbered.map((line) => (
        <Chip
          key={line.id}
          label={trf(
            '{0} — serial / IMEI: {1} of {2}, tap to add',
            line.description,
            given(line).length,
            linePieces(line) ?? '?',
          )}
          isOn={given(line).length === linePieces(line)}
          onPress={() => setOpen(line)}
        />
      ))}
      {(missing || problem) && (
        <Words tone="danger" alert>
          {missing || problem}
        </Words>
      )}
      {missing && (
        <FewerCame
          lines={numbered.map((line) => ({ typed: given(line).length, pieces: linePieces(line) }))}
        />
      )}
      <Btn
        label={busy ? tr('Taking in…') : tr('Take into stock')}
        disabled={busy || items === undefined}
        onPress={() => void receive()}
      />
      {open && (
        <SerialPicker
          visible
          mode="receive"
          onClose={() => setOpen(null)}
          productServerId={open.productId ?? null}
          productName={open.description}
          need={linePieces(open)}
          value={given(open)}
          onChange={(next) => onSerials(new Map(serials).set(open.lineNumber, next))}
          chassis={hasChassis}
          facts={facts}
          onFacts={setFacts}
        />
      )}
    </>
  )
}
