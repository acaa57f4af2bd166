/*
 * Takes the lines of a new purchase order, or of a draft when existing is given, and books them.
 * On every render orderLines turns the typed rows into either the lines to send or a hint, and
 * that hint keeps the button disabled. A successful booking passes the order that came back to
 * onSaved. Starting values are read from existing at mount only, so showing another order needs a
 * fresh mount.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { ProjectCharge } from '#/desks/projects/parts/ProjectCharge'
import { chargeBody } from '#/desks/projects/rules/projectCharge'
import { tr, trf } from '#/i18n/tr'
import { ChipWrap } from '#/masters/items/parts/ChipWrap'
import { Link } from '#/ui/Link'
import { Words } from '#/ui/Words'
import { AddButton } from '#/ui/doc/AddButton'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { Chip } from '#/ui/doc/Chip'
import { DocFrame } from '#/ui/doc/DocFrame'
import { Input } from '#/ui/doc/Input'
import { Section } from '#/ui/doc/Section'
import { useAskedBack } from '#/ui/page/useAskedBack'
import { useBooking } from '#/ui/page/useBooking'
import {
  changeDraftOrder,
  createPurchaseOrder,
  type PurchaseOrder,
} from '#/documents/purchases/client'
import { useSuppliers } from '#/documents/purchases/suppliers/useSuppliers'
import { CannotSave } from '#/settings/team/parts/CannotSave'
import { orderLines, type OrderRow, rowsOfOrder } from '../rules/newOrder'

interface NewOrderProps {
  /** A draft whose lines are put right; its supplier stays. */
  existing?: PurchaseOrder | undefined
  /**
   * While false the button is disabled, but the fields can still be typed in.
   */
  online: boolean
  onBack: () => void
  onSaved: (order: PurchaseOrder) => void
}

/**
 * The key ties edits and removal to a row, whatever its position. A row added later gets the
 * highest key in use plus one: beside rows 1 and 3 it gets 4, so no two rows on the form share a
 * key.
 */
const emptyRow = (key: number): OrderRow => ({ key, item: '', qty: '', rate: '' })

/** What a supplier is told to send. */
export function NewOrder({ existing, online, onBack, onSaved }: NewOrderProps) {
  // The id is set when a suggested supplier is pressed, and cleared by any typing in the name.
  // Otherwise an order could carry one supplier's name and another one's contact.
  const [supplier, setSupplier] = useState<{ name: string; id: string | null }>({
    name: existing?.vendorName ?? '',
    id: existing?.contactId ?? null,
  })
  const [project, setProject] = useState('')
  // Kept in state so that the very same array is there on later renders; isTyped compares against
  // it by identity.
  const [first] = useState(() => (existing ? rowsOfOrder(existing) : [emptyRow(1)]))
  const [rows, setRows] = useState<readonly OrderRow[]>(first)
  const { found } = useSuppliers(supplier.name, supplier.id !== null)
  // On a draft any edit makes a new array, so a change that is typed back still counts as typed.
  // On a new order the text decides, so an added row that is still empty does not count.
  const isTyped = existing
    ? rows !== first
    : supplier.name !== '' || rows.some(({ item, qty, rate }) => `${item}${qty}${rate}` !== '')
  const back = useAskedBack(isTyped, onBack)
  // The form name carries the id of a draft, so that each draft is booked under a name of its own.
  const { busy, problem, book } = useBooking<PurchaseOrder>({
    form: existing ? `purchase order ${existing.id}` : 'new purchase order',
    doing: tr('raise this order'),
    tell: ({ orderNumber }) => trf('order {0}', orderNumber),
  })

  const lines = orderLines(rows)
  // The supplier is asked for first, then the first row that cannot be sent. Null means that the
  // order is complete.
  const missing = !supplier.name.trim()
    ? tr('Type who is to send the goods.')
    : typeof lines === 'string'
      ? lines
      : null
  // A row keeps its known item while its name is retyped. orderLines sends the product and unit
  // only if the trimmed text equals the known name, so "Soap" changed to "Soap bar" goes out as
  // plain text, and typing "Soap" again brings the link back.
  const change = (key: number, changes: Partial<OrderRow>) =>
    setRows((now) => now.map((row) => (row.key === key ? { ...row, ...changes } : row)))
  const raise = async () => {
    // The button is already disabled in this case; the check also narrows lines to an array for
    // the calls below.
    if (typeof lines === 'string') return
    // For a draft only the lines are sent, which is why the supplier and project fields are hidden
    // then. A new order sends contactId only if a supplier was picked.
    const order = await book(
      (keyed) =>
        existing
          ? changeDraftOrder(existing.id, lines, keyed)
          : createPurchaseOrder(
              {
                vendorName: supplier.name.trim(),
                ...(supplier.id && { contactId: supplier.id }),
                ...chargeBody(project, false),
                lines,
              },
              keyed,
            ),
      { replaces: existing !== undefined },
    )
    // Without an order in return the form stays open with all that was typed.
    if (order) onSaved(order)
  }
  const [press, doing] = existing
    ? [tr('Save changes'), tr('Saving…')]
    : [tr('Raise the order'), tr('Raising…')]
  return (
    <DocFrame
      title={existing?.orderNumber ?? tr('New purchase order')}
      sub={existing?.vendorName}
      onBack={back}
      online={online}
    >
      <CannotSave form="POST /purchase-orders" />
      {!existing && (
        <>
          <Card gap={8}>
            <Input
              placeholder={tr('Supplier *')}
              autoCapitalize="words"
              value={supplier.name}
              onChangeText={(name) => setSupplier({ name, id: null })}
            />
            {found.length > 0 && (
              <ChipWrap label={tr('Suppliers')}>
                {found.map(({ id, displayName }) => (
                  <Chip
                    key={id}
                    label={displayName}
                    onPress={() => setSupplier({ name: displayName, id })}
                  />
                ))}
              </ChipWrap>
            )}
          </Card>
          <ProjectCharge value={project} onChange={setProject} />
        </>
      )}
      {rows.map((row, at) => (
        <Card key={row.key} gap={8}>
          <View style={styles.line}>
            <View style={styles.wide}>
              <Section>{trf('ITEM {0}', at + 1)}</Section>
            </View>
            {rows.length > 1 && (
              <Link
                label={tr('Remove')}
                onPress={() => setRows((now) => now.filter(({ key }) => key !== row.key))}
              />
            )}
          </View>
          <Input
            placeholder={tr('What to send *')}
            value={row.item}
            onChangeText={(item) => change(row.key, { item })}
          />
          <View style={styles.line}>
            <Input
              placeholder={tr('Quantity *')}
              keyboardType="decimal-pad"
              value={row.qty}
              onChangeText={(qty) => change(row.key, { qty })}
              style={styles.wide}
            />
            <Input
              placeholder={tr('Agreed rate (₹)')}
              keyboardType="decimal-pad"
              value={row.rate}
              onChangeText={(rate) => change(row.key, { rate })}
              style={styles.wide}
            />
          </View>
        </Card>
      ))}
      <AddButton
        label={tr('Add another item')}
        onPress={() =>
          setRows((now) => [...now, emptyRow(Math.max(0, ...now.map(({ key }) => key)) + 1)])
        }
      />
      <View style={styles.foot}>
        {problem !== '' && (
          <Words tone="danger" alert>
            {problem}
          </Words>
        )}
        {!online && (
          <Words>
            {tr('Saving needs a connection. What you typed stays here until it is back.')}
          </Words>
        )}
        {online && missing !== null && <Words>{missing}</Words>}
        <Btn
          label={busy ? doing : press}
          disabled={busy || !online || missing !== null}
          onPress={() => void raise()}
        />
        <Words tone="quiet">
          {tr(
            'An order moves no stock and posts nothing to your books. When the goods come, open the order and write the bill from it.',
          )}
        </Words>
      </View>
    </DocFrame>
  )
}

/**
 * Two wide inputs side by side share the row equally.
 */
const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  wide: { flex: 1, minWidth: 0 },
  foot: { gap: 8, marginTop: 14 },
})
