/*
 * Shows an issued bill with its customer and lines open to change, or a sentence on why it cannot
 * be changed here. `useBillEdit` holds the state and does the loading, pricing and saving;
 * `BillEditCard` picks what to show from it, and `Editor` draws the fields and returns each edit
 * by row key. The typed values, the problem and the new total all live in that one `edit` object,
 * which both components read.
 */
import { useAsksWhy } from '#/auth/parts/useAsksWhy'
import { StyleSheet, View } from 'react-native'
import { formatPaise, paiseOrDash } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { KV } from '#/ui/doc/KV'
import { Link } from '#/ui/Link'
import { Words } from '#/ui/Words'
import { GoodsRow } from './parts/GoodsRow'
import { ItemPick } from './parts/ItemPick'
import { Labelled } from '../parts/Labelled'
import { PartyPick } from './parts/PartyPick'
import { SaveBtn } from '../parts/SaveBtn'
import { type BillEdit, type BillEditCardProps, useBillEdit } from './useBillEdit'

/** Changes an issued bill without opening it: its customer, and its lines. */
export function BillEditCard(props: BillEditCardProps) {
  // The body shows the first state that applies, so the order counts: a finished change, declined,
  // saved earlier, offline, failed to load, still loading, stopped, and last the editor. Loading
  // must be tested before `Editor` is drawn, as it reads the bill's lines and total.
  const { target, declined, saved, onDecline, onOpenBill } = props
  const edit = useBillEdit(props)
  const { done, bill, isLive, isEditable, problem, error, busy, isOpen, online, stop } = edit
  // While this holds, Save stays on screen whatever `problem`, `error` or the connection say, so a
  // press that has begun can be repeated. The hint that nothing is saved yet is hidden meanwhile,
  // as it might no longer be true.
  const isHeld = busy || isOpen
  // With `isOpen` set, Decline and the way to the bill are hidden as well, and the offline
  // sentence gives way to the states after it. When no field can be edited, the way to the bill is
  // a button instead of a link, being then the main thing left to press.
  return (
    <Card gap={10}>
      <KV label={tr('Document')} value={[tr('Invoice'), target.number].join(' ')} />
      {!isEditable && <KV label={tr('Party')} value={target.partyName || '—'} />}
      {done ? (
        <>
          <Words>{done}</Words>
          <Link label={tr('Open the bill')} disabled={busy} onPress={onOpenBill} />
        </>
      ) : declined ? (
        <Words>{tr('Declined. Nothing was saved.')}</Words>
      ) : saved ? (
        <Words>{tr('Saved.')}</Words>
      ) : !online && !isOpen ? (
        <Words>{tr('Changing a saved bill needs the internet. Nothing was changed.')}</Words>
      ) : edit.loadProblem ? (
        <Words alert tone="danger">
          {edit.loadProblem}
        </Words>
      ) : !bill ? (
        <Words tone="quiet">{tr('Reading the bill…')}</Words>
      ) : stop ? (
        <Words>{stop}</Words>
      ) : (
        <Editor {...props} edit={edit} />
      )}
      {isLive && (
        <>
          {isEditable && problem && !isHeld ? <Words>{problem}</Words> : null}
          {error ? (
            <Words alert tone="danger">
              {error.text}
            </Words>
          ) : null}
          <View style={styles.row}>
            {(isHeld || (isEditable && online && !problem && !error?.needsForm)) && (
              <SaveBtn label={tr('Save changes')} busy={busy} onPress={edit.save} />
            )}
            {!isOpen && (
              <Btn kind="ghost" label={tr('Decline')} disabled={busy} onPress={onDecline} />
            )}
            {online && !isOpen && edit.canOpen && (
              <View>
                {isEditable ? (
                  <Link label={tr('Open to change')} disabled={busy} onPress={onOpenBill} />
                ) : (
                  <Btn label={tr('Open to change')} disabled={busy} onPress={onOpenBill} />
                )}
              </View>
            )}
          </View>
          {isEditable && !isHeld && (
            <Words tone="quiet">{tr('Nothing is saved until you press Save.')}</Words>
          )}
        </>
      )}
    </Card>
  )
}

function Editor({ target, edit }: BillEditCardProps & { edit: BillEdit }) {
  // Decides only whether the closing sentence announces the question for a reason; the asking
  // itself is not done here.
  const asksWhy = useAsksWhy()
  // A row with `from` was on the bill already: its item is locked and it shows its unit, while
  // quantity and price can be typed. An added row has no `from`, so its item can be picked.
  const { bill, customer, rows, items, totalPaise, canType } = edit
  // The label keeps the old total beside the new one, for example 'was ₹189.00' next to ₹252.00.
  // The fallback to 0 is there for the type, since this is drawn only once the bill has been read.
  return (
    <>
      <Labelled label={tr('Customer')}>
        <PartyPick
          side="customer"
          party={customer}
          spoken={target.partyName ?? ''}
          live={canType}
          onPick={edit.setCustomer}
          onProblem={edit.setProblem}
        />
      </Labelled>
      {rows.map((row) => (
        <GoodsRow
          key={row.key}
          quantity={row.quantity}
          unit={row.from?.unit}
          price={row.price}
          priceName={tr('Item price')}
          live={canType}
          onQuantity={(quantity) => edit.changeRow(row.key, { quantity })}
          onPrice={(price) => edit.changeRow(row.key, { price })}
          onRemove={() => edit.removeRow(row.key)}
        >
          <ItemPick
            items={items}
            isBought={false}
            line={row}
            live={canType && !row.from}
            onPick={(item) => edit.changeRow(row.key, item)}
            onProblem={edit.setProblem}
          />
        </GoodsRow>
      ))}
      <Link label={tr('+ Add item')} disabled={!canType} onPress={edit.addRow} />
      <KV
        strong
        label={`${tr('Total with GST')} · ${trf('was {0}', formatPaise(bill?.totalPaise ?? 0))}`}
        value={paiseOrDash(totalPaise)}
      />
      <Words tone="quiet">
        {tr('Discounts, free goods and everything else on the bill stay as they are.')}
      </Words>
      <Words tone="quiet">
        {tr(
          asksWhy
            ? 'Its number and date stay. You will be asked why.'
            : 'Its number and date stay.',
        )}
      </Words>
    </>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 10 },
})
