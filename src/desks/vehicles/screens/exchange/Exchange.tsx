/*
 * Keeps the book of old batteries and tyres: what is in hand, forms for taking in and sending out,
 * totals by party and the single entries. One load of the scrap book feeds the stock cards, the
 * ledger and the entries. A press on an entry opens a dialog that offers just the actions which
 * its state allows, and these run through one shared deed.
 */
import { StyleSheet, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { tr } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { useConnection } from '#/store/useConnection'
import { shortDate } from '#/ui/dates'
import { dotted } from '#/ui/dotted'
import { Body } from '#/ui/page/Body'
import { Card } from '#/ui/page/Card'
import { Note } from '#/ui/page/Note'
import { Section } from '#/ui/page/Section'
import { useLoad } from '#/ui/page/useLoad'
import { Answer } from '#/desks/kit/Answer'
import { Err } from '#/desks/kit/Err'
import { Line } from '#/desks/kit/Line'
import { useDeed } from '#/desks/kit/useDeed'
import {
  applyScrapToBill,
  deleteScrap,
  listScrap,
  type ScrapBook,
  type ScrapEntry,
} from '#/desks/vehicles/client'
import { kgText, SCRAP_KINDS, SCRAP_WORDS } from '#/desks/vehicles/rules/scrap'
import { ScrapForm } from './ScrapForm'

/** Old batteries and tyres: what came from customers, and what went to the recycler. */
export function Exchange() {
  const { online } = useConnection()
  // Answer is wrapped around the stock cards alone. The ledger and the entries read the same book
  // and appear once its data is there, so a load that is slow or fails is not reported three
  // times.
  const book = useLoad(listScrap)
  return (
    <>
      {!online && <Note tone="warning">{tr('You are offline — this needs the internet.')}</Note>}
      <Section>{tr('Scrap in hand')}</Section>
      <Answer load={book} rows={1}>
        {({ onHand }) => <InHand onHand={onHand} />}
      </Answer>
      <ScrapForm direction="IN" />
      <ScrapForm direction="OUT" />
      <Section>{tr('Old battery and tyre buy-back ledger')}</Section>
      {book.data && (
        <>
          <Ledger {...book.data} />
          <Entries items={book.data.items} />
        </>
      )}
    </>
  )
}

/**
 * Goes through the known kinds and not through the stock, so a kind with nothing in hand still has
 * its card, showing 0. Weight is cut down to whole kilograms: 12900 grams reads 12 kg.
 */
const InHand = ({ onHand }: Pick<ScrapBook, 'onHand'>) => (
  <View style={styles.kinds}>
    {SCRAP_KINDS.map((kind) => {
      const held = onHand.find((one) => one.kind === kind)
      return (
        <View key={kind} style={styles.kind}>
          <Card>
            <Body dim>{tr(SCRAP_WORDS[kind])}</Body>
            <Body strong>{String(held?.quantity ?? 0)}</Body>
            <Body dim>{`${Math.floor((held?.weightGrams ?? 0) / 1000)} kg`}</Body>
          </Card>
        </View>
      )
    })}
  </View>
)

/**
 * Each party's row shows the value of its items on the right and how much of it was taken off
 * bills below. The total row sets the incoming value on the right and ends its lower line with the
 * outgoing one; it is left out when there are no parties. A party without a name is titled with a
 * dash.
 */
function Ledger({ byParty, totals }: ScrapBook) {
  return (
    <Card>
      {byParty.length === 0 && <Body dim>{tr('Nothing found.')}</Body>}
      {byParty.map(({ name, qty, weightGrams, appliedPaise, valuePaise }, at) => (
        <Line
          key={name ?? ''}
          first={at === 0}
          title={name || '—'}
          sub={dotted([
            `${tr('Qty')} ${qty}`,
            kgText(weightGrams),
            `${tr('Taken off bills')} ${formatPaise(appliedPaise)}`,
          ])}
          right={formatPaise(valuePaise)}
        />
      ))}
      {byParty.length > 0 && (
        <Line
          title={tr('Total')}
          sub={dotted([
            `${tr('Qty')} ${totals.inQty}`,
            kgText(totals.inWeightGrams),
            `${tr('Sent to recycler')} ${totals.outQty}`,
            formatPaise(totals.outValuePaise),
          ])}
          right={formatPaise(totals.inValuePaise)}
        />
      )}
    </Card>
  )
}

/**
 * An entry can come off a bill when it was taken in, has not been applied, is tied to a bill, has
 * a value, and that bill still has something to pay. An unknown balance counts as 0: an entry
 * worth 50000 paise on a bill with 120000 due passes, while the same entry with a null balance
 * does not.
 */
const canComeOff = (entry: ScrapEntry): boolean =>
  entry.direction === 'IN' &&
  entry.appliedAt === null &&
  entry.invoiceId !== null &&
  entry.valuePaise > 0 &&
  (entry.billBalancePaise ?? 0) > 0

function Entries({ items }: Pick<ScrapBook, 'items'>) {
  const { online } = useConnection()
  // Taking off and deleting share this deed, so the message of either appears under the list.
  // While mayDo is false the rows cannot be pressed.
  const { problem, run, mayDo } = useDeed({
    sends: 'POST /auto/scrap',
    record: 'one',
    doing: tr('write down scrap'),
  })
  // Builds the dialog from the state of the entry. One that can come off its bill gets Keep, Take
  // off the bill and Delete; one not applied but without a usable bill gets Keep and Delete; one
  // already applied gets Keep alone, so a value that was put against a bill cannot be deleted from
  // here.
  const ask = (entry: ScrapEntry) => {
    const { id, kind, quantity, appliedAt } = entry
    const isOff = canComeOff(entry)
    const words = tr(
      'Take this value off the bill? It is put against the bill as a payment; GST stays on the full price.',
    )
    // The explanation about GST is shown just when the value can be taken off, as it describes
    // that button.
    alert(`${tr(SCRAP_WORDS[kind])} × ${quantity}`, isOff ? words : undefined, [
      { text: tr('Keep'), style: 'cancel' },
      ...(isOff
        ? [
            {
              text: tr('Take off the bill'),
              onPress: () => void run((keyed) => applyScrapToBill(id, keyed), { step: id }),
            },
          ]
        : []),
      ...(appliedAt === null
        ? [
            {
              text: tr('Delete'),
              style: 'destructive' as const,
              // The word after the id keeps this step apart from taking the same entry off its
              // bill, which uses the bare id.
              onPress: () => void run((keyed) => deleteScrap(id, keyed), { step: `${id} gone` }),
            },
          ]
        : []),
    ])
  }
  // Parts that are null or false are meant to fall out of the joined texts, so an entry without a
  // weight or a bill has a shorter line. The customer's name goes before the party's when both are
  // known.
  return (
    <Card>
      {items.length === 0 && <Body dim>{tr('Nothing found.')}</Body>}
      {items.map((entry, at) => (
        <Line
          key={entry.id}
          first={at === 0}
          title={`${dotted([
            entry.direction === 'IN' ? tr('Old item taken in') : tr('Sent to recycler'),
            tr(SCRAP_WORDS[entry.kind]),
          ])} × ${entry.quantity}`}
          sub={dotted([
            shortDate(entry.entryDate),
            entry.weightGrams !== null && kgText(entry.weightGrams),
            entry.customerName ?? entry.partyName,
            entry.invoiceNumber,
            entry.appliedPaise !== null && `${tr('Taken off')} ${formatPaise(entry.appliedPaise)}`,
          ])}
          right={formatPaise(entry.valuePaise)}
          onPress={online && mayDo ? () => ask(entry) : undefined}
        />
      ))}
      <Err text={problem} />
    </Card>
  )
}

/**
 * Equal flex gives the cards the same width, however many kinds there are.
 */
const styles = StyleSheet.create({
  kinds: { flexDirection: 'row', gap: 10 },
  kind: { flex: 1 },
})
