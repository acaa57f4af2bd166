/*
 * Takes the goods of a saved bill into the chosen godown. The bill's saved lines decide whether
 * there is anything to take in, while the form's rows supply the serial numbers, so both must
 * describe the same bill. A press first looks for missing serial numbers and for whatever
 * useHereBefore still reports as unsaid, and only then books the receipt. Success hands the
 * updated bill to the parent, starts a sync and leaves a closing message in place of the form.
 */
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { GodownPicker } from '#/masters/stock/parts/GodownPicker'
import { useGodownChoice } from '#/masters/stock/useGodownChoice'
import { Words } from '#/ui/Words'
import { syncNow } from '#/store/sync/syncNow'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { Chip } from '#/ui/doc/Chip'
import { useBooking } from '#/ui/page/useBooking'
import { fonts, useTheme } from '#/ui/theme/theme'
import { type PurchaseBill, receivePurchaseBill } from '#/documents/purchases/client'
import { FewerCame } from '#/documents/purchases/parts/FewerCame'
import { HereBefore, useHereBefore } from '#/documents/purchases/parts/HereBefore'
import { NoStock } from '../parts/NoStock'
import type { PricedPurchaseRow } from '../rules/priceRow'
import type { UnitFacts } from '#/sell/bill/pickers/serials/UnitFacts'
import { missesSerials, piecesOf, serialLines, tracksSerials } from '../rules/serialsToTake'

interface TakeInProps {
  bill: PurchaseBill
  rows: readonly PricedPurchaseRow[]
  facts: UnitFacts
  online: boolean
  /**
   * Gets the row's key, not its position; the numbers typed there come back through `rows`.
   */
  onSerials: (key: number) => void
  /** The bill as it is once its goods are in stock. */
  onTaken: (bill: PurchaseBill) => void
}

/** Puts the goods of the saved bill into stock: a step of its own, since the paper may come first. */
export function TakeIn({ bill, rows, facts, online, onSerials, onTaken }: TakeInProps) {
  const t = useTheme()
  const godown = useGodownChoice()
  const before = useHereBefore(bill)
  const [isDone, setDone] = useState(false)
  const [missing, setMissing] = useState('')
  // Both ways to success end here: a receipt booked just now, and one that the booking finds
  // already made.
  const taken = (now: PurchaseBill) => {
    setDone(true)
    onTaken(now)
    void syncNow()
  }
  // The bill's id is part of the name, so receipts of different bills are not booked under the
  // same one.
  const { busy, problem, book } = useBooking<PurchaseBill>({
    form: `take in purchase ${bill.id}`,
    doing: tr('take these goods into stock'),
    tell: () => tr('these goods are in stock'),
    onFound: taken,
  })
  // Only lines with a product go into stock: of 5 lines with 3 products, 3 are goods and 2 are
  // told of as others.
  const goods = bill.lines.filter(({ productId }) => productId)
  const others = bill.lines.length - goods.length
  // This return has to stay below the hooks, which must run in the same order on each render.
  if (goods.length === 0) {
    return (
      <Card>
        <NoStock rows={others} />
      </Card>
    )
  }

  // A chip is on only when the counts agree: 2 numbers for 3 pieces leave it off, and so does an
  // unknown piece count, shown as a question mark.
  const numbered = rows.filter(tracksSerials)
  const receive = async () => {
    const short = missesSerials(rows)
    // Set on each press, so an earlier message goes once its cause is gone. Missing serial numbers
    // come before an unsaid answer.
    setMissing(
      short
        ? trf(
            'Add the serial numbers for {0} — one for each piece — before taking it in.',
            short.row.item.trim() || (short.row.product?.name ?? ''),
          )
        : before.unsaid,
    )
    // Tests the values themselves, since the state set above is not readable until the next
    // render.
    if (short || before.unsaid) return
    const lines = serialLines(rows, facts)
    // The answers are spread last, so a field of the same name in them would win.
    const given = { godownId: godown.godownId, serials: lines, ...before.chosen }
    const now = await book((keyed) => receivePurchaseBill(bill.id, given, keyed))
    // Without a result the form stays open, and the booking's problem is shown there.
    if (now) taken(now)
  }
  if (isDone) {
    return (
      <Card>
        <Words tone="success">{tr('These goods are in stock now.')}</Words>
      </Card>
    )
  }
  return (
    <Card gap={8}>
      <Text style={[styles.title, { color: t.textPrimary }]}>{tr('Have the goods come?')}</Text>
      <Words>
        {goods.length === 1
          ? tr('1 row of this bill goes into stock. Until then your stock stays as it is.')
          : trf(
              '{0} rows of this bill go into stock. Until then your stock stays as it is.',
              goods.length,
            )}
      </Words>
      <NoStock rows={others} />
      <GodownPicker g={godown} label={tr('Where do they go?')} />
      <HereBefore {...before} />
      <View style={styles.serials}>
        {numbered.map((priced) => (
          <Chip
            key={priced.row.key}
            label={trf(
              '{0}: {1} of {2} numbers',
              priced.row.item,
              priced.row.serials.length,
              piecesOf(priced) ?? '?',
            )}
            isOn={priced.row.serials.length === piecesOf(priced)}
            onPress={() => onSerials(priced.row.key)}
          />
        ))}
      </View>
      {(missing || problem) && (
        <Words tone="danger" alert>
          {missing || problem}
        </Words>
      )}
      {missing && (
        <FewerCame
          lines={numbered.map((priced) => ({
            typed: priced.row.serials.length,
            pieces: piecesOf(priced),
          }))}
        />
      )}
      <Btn
        label={busy ? tr('Taking in…') : tr('Take into stock')}
        disabled={busy || !online}
        onPress={() => void receive()}
      />
      {!online && <Words>{tr('This needs a connection.')}</Words>}
    </Card>
  )
}

const styles = StyleSheet.create({
  title: { fontFamily: fonts.semibold, fontSize: 15 },
  serials: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
})
