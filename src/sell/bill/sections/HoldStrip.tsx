import { useEffect, useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { tr, trf } from '../../../i18n/tr'
import { alert } from '../../../platform/alert'
import { Btn } from '../../../ui/doc/Btn'
import { Card } from '../../../ui/doc/Card'
import { timeText } from '../../../ui/dates'
import { fonts, useTheme } from '../../../ui/theme/theme'
import { holdBillHere, readHeldCarts, takeHeldHere } from '../../counter/held/heldFile'
import { HELD_MAX, type HeldBill, heldParts } from '../../counter/rules/heldBills'
import { EMPTY_DRAFT } from '../draft/BillDraft'
import { draftOfHeld, heldBill } from '../draft/holdBill'
import { Link } from '../line/Link'
import { Words } from '../line/Words'
import type { SectionProps } from './SectionProps'

interface HoldStripProps extends SectionProps {
  /** Starts the next bill. The one that was open has been held, or is given here. */
  onBegin: (draft: SectionProps['draft']) => void
}

/** A bill that the counter has written already goes on there alone. */
const isFree = ({ form }: HeldBill): boolean => form.cart === undefined

const isFull = () => trf('{0} bills are already on hold. Finish or discard one first.', HELD_MAX)
const cannotKeep = () => tr('This phone cannot keep a held bill. Finish this bill first.')

/** Puts the bill aside for the next customer, and brings back one that waits. */
export function HoldStrip({ draft, shop, onBegin }: HoldStripProps) {
  const [held, setHeld] = useState<readonly HeldBill[]>([])
  const [isOpen, setOpen] = useState(false)
  const [message, setMessage] = useState<string | null>(null)
  const read = async () => setHeld((await readHeldCarts()).filter(isFree))
  useEffect(() => void read(), [])
  if (!shop.trade.prefOn('bill.hold')) return null
  const canHold = draft.rows.length > 0

  async function hold(): Promise<void> {
    const kept = await holdBillHere(heldBill(draft))
    if (kept === 'full' || kept === 'failed') {
      setMessage(kept === 'full' ? isFull() : cannotKeep())
      return
    }
    setMessage(null)
    await read()
    onBegin(EMPTY_DRAFT)
  }

  async function bringBack(id: string): Promise<void> {
    const taken = await takeHeldHere(id)
    if (!taken) {
      await read()
      return
    }
    const swapped = canHold ? await holdBillHere(heldBill(draft)) : null
    if (swapped === 'full' || swapped === 'failed') {
      await holdBillHere(taken.bill)
      setMessage(swapped === 'full' ? isFull() : cannotKeep())
      return
    }
    const { draft: back, leftOff } = await draftOfHeld(taken.bill)
    setMessage(leftOff > 0 ? leftOffText(leftOff) : null)
    setOpen(false)
    await read()
    onBegin(back)
  }

  const discard = (id: string) =>
    alert(tr('Discard this held bill?'), undefined, [
      { text: tr('Cancel'), style: 'cancel' },
      {
        text: tr('Discard'),
        style: 'destructive',
        onPress: () => {
          const drop = async () => {
            const taken = await takeHeldHere(id)
            setMessage(taken ? null : cannotKeep())
            await read()
          }
          void drop()
        },
      },
    ])
  return (
    <View style={styles.strip}>
      <View style={styles.row}>
        <Btn
          kind="ghost"
          label={tr('Hold this bill')}
          disabled={!canHold}
          onPress={() => void hold()}
        />
        {held.length > 0 && (
          <Btn
            kind="ghost"
            label={trf('Held bills ({0})', held.length)}
            onPress={() => setOpen(!isOpen)}
          />
        )}
      </View>
      {message !== null && (
        <Words tone="warning" alert>
          {message}
        </Words>
      )}
      {isOpen &&
        held.map((bill) => (
          <HeldCard
            key={bill.id}
            bill={bill}
            onBack={() => void bringBack(bill.id)}
            onDiscard={() => discard(bill.id)}
          />
        ))}
    </View>
  )
}

const leftOffText = (count: number): string =>
  count === 1
    ? tr('1 item of this bill is no longer in your items and was left off. Check the total.')
    : trf(
        '{0} items of this bill are no longer in your items and were left off. Check the total.',
        count,
      )

interface HeldCardProps {
  bill: HeldBill
  onBack: () => void
  onDiscard: () => void
}

function HeldCard({ bill, onBack, onDiscard }: HeldCardProps) {
  const t = useTheme()
  const { who, lines } = heldParts(bill)
  const count = lines === 1 ? trf('{0} line', lines) : trf('{0} lines', lines)
  return (
    <Card>
      <View style={styles.card}>
        <View style={styles.words}>
          <Text style={[styles.who, { color: t.textPrimary }]}>
            {`${who || tr('Walk-in')} · ${count}`}
          </Text>
          <Words tone="quiet">{timeText(bill.heldAt)}</Words>
        </View>
        <Link label={tr('Bring back')} onPress={onBack} />
        <Link label={tr('Discard')} onPress={onDiscard} />
      </View>
    </Card>
  )
}

const styles = StyleSheet.create({
  strip: { gap: 8, marginBottom: 4 },
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  card: { flexDirection: 'row', alignItems: 'center', gap: 16 },
  words: { flex: 1, gap: 2 },
  who: { fontFamily: fonts.semibold, fontSize: 13.5 },
})
