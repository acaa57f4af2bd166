/*
 * Collects items with quantities and books them into one godown in a single request. Picked items
 * become rows, `placeLines` turns the rows into what is sent, and `useBooking` runs the request
 * and holds its problem text. Rows leave the list only after an answer has come, so a failed
 * attempt can be repeated without typing again.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { Link } from '#/ui/Link'
import { Words } from '#/ui/Words'
import { Btn } from '#/ui/compact/Btn'
import { Card } from '#/ui/compact/Card'
import { Label } from '#/ui/compact/Label'
import { useBooking } from '#/ui/page/useBooking'
import type { Godown } from '#/masters/stock/client'
import { ItemSearch } from '#/masters/stock/parts/ItemSearch'
import { QtyRow } from '#/masters/stock/parts/QtyRow'
import { placeGodownStock } from '../client'
import { addPlaceRow, placedWords, placeLines, placeQtyOk, type PlaceRow } from '../rules/placing'

interface PlaceStockProps {
  godown: Pick<Godown, 'id' | 'name'>
  onDone: () => void
}

/** Gives goods that are there, and in no godown yet, their place. */
export function PlaceStock({ godown, onDone }: PlaceStockProps) {
  // One row for each item: `addPlaceRow` leaves the list as it is when the id is already there, so
  // scanning twice neither adds a row nor raises the quantity. `qty` stays the typed text and
  // starts empty.
  const [rows, setRows] = useState<readonly PlaceRow[]>([])
  const { busy, problem, book } = useBooking<{ placedItems: number }>({
    form: `stock into godown ${godown.id}`,
    doing: tr('put stock in a godown'),
    tell: ({ placedItems }) => placedWords(placedItems, godown.name),
  })
  // Null with no rows, or as soon as one quantity is missing or wrong, which disables the button.
  // Two good rows and one empty one send nothing, not two lines.
  const lines = placeLines(rows)
  const place = async () => {
    if (!lines) return
    // `rows` and `lines` are those of the render in which the button was pressed, so items added
    // during the wait are not in this request.
    const answer = await book((keyed) => placeGodownStock(godown.id, lines, keyed))
    // No answer means nothing was booked as far as this screen knows, so the rows stay and
    // `onDone` is not called.
    if (!answer) return
    // What was scanned while it was on its way comes next.
    setRows((now) => now.filter(({ id }) => !rows.some((row) => row.id === id)))
    onDone()
  }
  // A pick without a `serverId` gets an alert instead of a row, because that id is what goes out
  // as `productId`. An empty quantity is not marked wrong, though it still holds the button back.
  return (
    <Card style={styles.card}>
      <Label>{tr('PUT STOCK HERE')}</Label>
      <Words>
        {tr(
          'Stock already on hand but not yet at any location — your opening stock and what you bought.',
        )}
      </Words>
      <View style={styles.search}>
        <ItemSearch
          placeholder={tr('Add item — name, code or scan')}
          onPick={({ serverId, name }) =>
            serverId
              ? setRows((now) => addPlaceRow(now, { id: serverId, name }))
              : alert(
                  tr('Not on the server yet'),
                  tr('This item has not reached the server yet. Connect once, then try again.'),
                )
          }
        />
      </View>
      {rows.map(({ id, name, qty }, at) => (
        <QtyRow
          key={id}
          name={name}
          qty={qty}
          onQty={(text) =>
            setRows((now) => now.map((row) => (row.id === id ? { ...row, qty: text } : row)))
          }
          isWrong={qty !== '' && !placeQtyOk(qty)}
          isFirst={at === 0}
        >
          <Link
            label={tr('Remove')}
            onPress={() => setRows((now) => now.filter((row) => row.id !== id))}
          />
        </QtyRow>
      ))}
      {problem !== '' && (
        <Words tone="danger" alert>
          {problem}
        </Words>
      )}
      {rows.length > 0 && (
        <Btn
          label={
            rows.length === 1
              ? trf('Put {0} item here', rows.length)
              : trf('Put {0} items here', rows.length)
          }
          disabled={!lines}
          busy={busy}
          onPress={() => void place()}
        />
      )}
    </Card>
  )
}

const styles = StyleSheet.create({
  card: { marginTop: 10, gap: 6 },
  search: { marginTop: 6 },
})
