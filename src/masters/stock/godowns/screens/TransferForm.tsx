/*
 * Lets the user pick two different godowns, type quantities against what the sending one holds,
 * and book the load after a question. The sending godown decides which stock is loaded and which
 * receivers are offered; the typed texts are kept by product id and turned into lines on every
 * render. The path of a press is ask, then send, then book, which hands createTransfer its keyed
 * value. Success calls onSent, while a load found to have been booked earlier goes to onFound and
 * leaves the form open.
 */
import { qtyText } from '#/billing/units'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { pluralS } from '#/i18n/pluralS'
import { tr, trc, trf } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { Words } from '#/ui/Words'
import { useConnection } from '#/store/useConnection'
import { Btn } from '#/ui/compact/Btn'
import { Chips } from '#/ui/compact/Chips'
import { Foot } from '#/ui/compact/Foot'
import { Label } from '#/ui/compact/Label'
import { ListScreen } from '#/ui/compact/ListScreen'
import { Note } from '#/ui/compact/Note'
import { ScreenState } from '#/ui/compact/ScreenState'
import { Input } from '#/ui/doc/Input'
import { useAskedBack } from '#/ui/page/useAskedBack'
import { useBooking } from '#/ui/page/useBooking'
import { useLoadOnline } from '#/ui/page/useLoadOnline'
import type { Godown } from '#/masters/stock/client'
import { QtyRow } from '#/masters/stock/parts/QtyRow'
import { inUnit } from '#/masters/stock/rules/inUnit'
import { createTransfer, godownStock, type StockTransfer } from '../client'
import { placeQtyOk } from '../rules/placing'

/**
 * The form does not filter the godowns itself, so the caller must leave out those that cannot send
 * or receive.
 */
interface TransferFormProps {
  /** Those in use. */
  godowns: readonly Godown[]
  initialFrom?: string | undefined
  onBack: () => void
  onSent: () => void
  /** A load that was sent before, and of which nobody knew. */
  onFound: () => void
}

/**
 * Raw text by product id, just as typed; a product not touched yet has no entry.
 */
type Quantities = Readonly<Record<string, string>>

/**
 * One shared empty value, both for the start and for clearing. Updates copy it and never write
 * into it.
 */
const NOTHING: Quantities = {}

/** Sends goods from one godown to another. */
export function TransferForm({ godowns, initialFrom, onBack, onSent, onFound }: TransferFormProps) {
  const { online } = useConnection()
  // Takes the godown the form was opened from, else the default one, else the first. With no
  // godown at all it is empty, so no stock is loaded and the button stays off. This runs once, so
  // a later change of initialFrom has no effect.
  const [from, setFrom] = useState(
    initialFrom ?? godowns.find(({ isDefault }) => isDefault)?.id ?? godowns[0]?.id ?? '',
  )
  // Holds the wish of the user, not the receiver in force, which is worked out below.
  const [chosenTo, setTo] = useState('')
  const others = godowns.filter(({ id }) => id !== from)
  // Derived rather than stored, so both ends can never be the same. With Shop, Store and Yard,
  // choosing Store as receiver and then as sender makes the receiver Shop, the first of the
  // others. With a single godown it is empty and blocks sending.
  const to = others.find(({ id }) => id === chosenTo)?.id ?? others[0]?.id ?? ''
  const [quantities, setQuantities] = useState(NOTHING)
  const [reference, setReference] = useState('')
  const [notes, setNotes] = useState('')
  // Read again whenever the sender changes, as the rows are that godown's goods.
  const stock = useLoadOnline(from ? async () => (await godownStock(from)).items : null, [from])
  // The booking remembers a press whose answer got lost, and the next press may then turn up the
  // earlier load instead of making a second one.
  const { busy, problem, book } = useBooking<StockTransfer>({
    form: 'new load',
    doing: tr('send stock between godowns'),
    onFound,
    // Names the earlier load from what the server returned, not from what is typed now: after 40
    // was booked and 35 typed, it still says Shop → Store: 40.
    tell: ({ fromGodownName, toGodownName, lines: sent }) =>
      `${fromGodownName} → ${toGodownName}: ${sent.map(({ quantity }) => qtyText(quantity)).join(', ')}`,
  })

  // Counts every filled field, right or wrong, while lines keeps only the valid ones. The button
  // compares the two: three typed with one wrong gives 2 < 3 and stays off, so a wrong row is
  // never left out silently.
  const typed = Object.entries(quantities).filter(([, quantity]) => quantity.trim() !== '')
  const lines = typed
    .filter(([, quantity]) => placeQtyOk(quantity))
    .map(([productId, quantity]) => ({ productId, quantity: quantity.trim() }))
  // Even a wrong quantity counts as typed here, so leaving asks first.
  const back = useAskedBack(typed.length > 0 || `${reference}${notes}` !== '', onBack)
  const nameOf = (id: string) =>
    godowns.find((godown) => godown.id === id)?.name ?? tr('the godown')
  const plural = pluralS(lines.length)

  const send = async () => {
    // Reference and note are left out of the request when blank: spreading an empty string adds no
    // field.
    const sent = await book((keyed) =>
      createTransfer(
        {
          fromGodownId: from,
          toGodownId: to,
          lines,
          ...(reference.trim() && { reference: reference.trim() }),
          ...(notes.trim() && { notes: notes.trim() }),
        },
        keyed,
      ),
    )
    // Without a booked load the form stays as it is, with the typed text in place for another try.
    if (sent) onSent()
  }
  // The dialog acts on the values of the render in which it was opened, so what it names is what
  // goes out.
  const ask = () =>
    alert(
      tr('Send this load?'),
      trf(
        '{0} item{1} leave {2} now and sit on the road until someone at {3} receives them.',
        lines.length,
        plural,
        nameOf(from),
        nameOf(to),
      ),
      [
        { text: tr('Not yet'), style: 'cancel' },
        { text: tr('Send'), onPress: () => void send() },
      ],
    )
  const chips = (
    label: string,
    of: readonly Godown[],
    value: string,
    choose: (id: string) => void,
  ) => (
    <>
      <Label>{label}</Label>
      <Chips
        label={label}
        items={of.map(({ id, name }) => ({ key: id, label: name }))}
        value={value}
        onChange={choose}
      />
    </>
  )
  return (
    <ListScreen
      title={tr('Send stock')}
      onBack={back}
      online={online}
      note={
        godowns.length < 2
          ? tr('Sending stock needs two godowns in use. Add another under Locations first.')
          : null
      }
      data={stock.data}
      extraData={quantities}
      keyOf={({ productId }) => productId}
      renderItem={({ item: { productId, name, quantity, unit }, index }) => {
        const qty = quantities[productId] ?? ''
        return (
          <QtyRow
            name={name}
            facts={`${inUnit(quantity, unit)} ${tr('here')}`}
            qty={qty}
            onQty={(text) => setQuantities((now) => ({ ...now, [productId]: text }))}
            isWrong={qty !== '' && !placeQtyOk(qty)}
            isFirst={index === 0}
            isLast={index === (stock.data?.length ?? 0) - 1}
          />
        )
      }}
      header={
        <>
          {!online && (
            <Note>
              {tr(
                "Sending stock needs a connection — the sending godown's real balance is on the server.",
              )}
            </Note>
          )}
          <Note>
            {tr(
              'Moving stock to another GSTIN or state is not a godown transfer. Make a delivery challan for it.',
            )}
          </Note>
          {chips(trc('place', 'From'), godowns, from, (id) => {
            // The receiver needs no reset here, since it is worked out anew from the changed
            // sender.
            setFrom(id)
            // What was typed was of the other godown's goods.
            setQuantities(NOTHING)
          })}
          {chips(trc('stock', 'To'), others, to, setTo)}
          <Label>{trf('WHAT {0} HOLDS', nameOf(from).toUpperCase())}</Label>
        </>
      }
      empty={
        <ScreenState
          loading={online && !stock.data && !stock.error}
          error={stock.error}
          isEmpty={Boolean(stock.data)}
          empty={{
            of: 'goods',
            title: tr('Nothing kept here'),
            body: tr('This godown holds no stock, so there is nothing to send from it.'),
          }}
          onRetry={() => void stock.reload()}
          skeletonRows={4}
        />
      }
      footer={
        <View style={styles.foot}>
          <Input
            placeholder={tr('Reference (optional) — a truck number, a slip')}
            autoCapitalize="characters"
            maxLength={64}
            value={reference}
            onChangeText={setReference}
          />
          <Input
            placeholder={tr('Note (optional)')}
            autoCapitalize="sentences"
            maxLength={500}
            value={notes}
            onChangeText={setNotes}
          />
          {problem !== '' && (
            <Words tone="danger" alert>
              {problem}
            </Words>
          )}
          <Btn
            label={lines.length > 0 ? trf('Send {0} item{1}', lines.length, plural) : tr('Send')}
            disabled={!online || !to || lines.length === 0 || lines.length < typed.length}
            busy={busy}
            onPress={ask}
          />
          <Foot>
            {tr(
              'The load sits on the road — counted in neither godown — until someone at the other end receives it. Sending more than a godown holds is refused.',
            )}
          </Foot>
        </View>
      }
    />
  )
}

const styles = StyleSheet.create({ foot: { gap: 10, marginTop: 14 } })
