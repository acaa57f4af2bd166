/*
 * Shows an item's season rates and lets them be edited in place. SeasonRows switches between the
 * plain list and SeasonForm; the form keeps the rows as typed text, and SeasonBoxes draws one row
 * and reports changes upwards. Saving checks the rows first and then sends the whole list, not
 * single seasons. Leaving with "Not now" goes through a place, so that unsaved typing can be asked
 * about.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { dayDigits } from '#/billing/dayDigits'
import { formatPaise } from '#/billing/units'
import { FormFoot } from '#/desks/kit/FormFoot'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { CloseForm } from '#/desks/kit/useDeed'
import { tr, trc } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { Btn } from '#/ui/doc/Btn'
import { Input } from '#/ui/doc/Input'
import { DatePick } from '#/ui/form/DatePick'
import { Here, usePlace } from '#/ui/page/leaving'
import { Words } from '#/ui/Words'
import { setRentalSeasons } from '../../client'
import type { RentalStockItem } from '../../rules/booking'
import { isBadSeason, SEASONS, type SeasonRow } from '../../rules/seasons'

interface SeasonRowsProps {
  item: RentalStockItem
}

/** What an item costs in the wedding or festival season. */
export function SeasonRows({ item }: SeasonRowsProps) {
  // Closed at first, so a stock page with many items does not run a season form for each of them.
  const [isOpen, setOpen] = useState(false)
  // A place for this form alone, inside the one of the stock page: closing it concerns what was
  // typed here, not in the other rows of the card.
  const place = usePlace()
  // Closes at once, without asking. CloseForm is given this bare version, while "Not now" wraps it
  // in place.leave.
  const close = () => setOpen(false)
  // The hooks above must stay before this early return, as React needs them in the same order on
  // each render.
  if (isOpen) {
    return (
      <Here value={place}>
        <CloseForm value={close}>
          <SeasonForm item={item} onClose={() => place.leave(close)} />
        </CloseForm>
      </Here>
    )
  }
  // The list may be missing altogether; then just the button is drawn.
  return (
    <>
      {item.seasons?.map(({ label, from, to, ratePaise }, at) => (
        <Words key={at}>
          {`${label}: ${dayDigits(from)} → ${dayDigits(to)} · ${formatPaise(ratePaise)}`}
        </Words>
      ))}
      <Btn kind="ghost" label={tr('Season rate card')} onPress={() => setOpen(true)} />
    </>
  )
}

/**
 * Mounted while open, and gone when closed, along with the state React keeps for it.
 */
function SeasonForm({ item, onClose }: SeasonRowsProps & { onClose: () => void }) {
  const { serviceItemId, name, seasons } = item
  const form = useDeskForm({
    sends: `PUT /rentals/stock/${serviceItemId}`,
    record: 'seasons',
    fields: SEASONS,
    start: { seasons },
    doing: tr('change what is hired out'),
    // The list sent takes the place of the old one, so a season left out of it is dropped. With
    // nothing in the field an empty list goes out, which is how the last season is removed.
    send: (sent, keyed) => setRentalSeasons(serviceItemId, sent.seasons ?? [], keyed),
    tell: () => name,
  })
  // These are rows of text as typed, with the rate in rupees; the stored seasons carry ratePaise
  // instead.
  const { value: rows, onChange } = form.of('seasons')
  // One bad row stops the whole save, because the rows travel together. The form's own save is not
  // called then, and the typing stays.
  const save = () => {
    if (rows.some(isBadSeason)) {
      alert(tr('Could not save'), tr('Each season needs a name, two days and a rate'))
    } else form.save()
  }
  return (
    <>
      <Words tone="quiet">
        {tr(
          'Charge a different rate in the wedding or festival season. A booking takes the rate of the day its goods go out and keeps it. Bookings already made are not changed.',
        )}
      </Words>
      {rows.map((row, at) => (
        // A row has nothing of its own before it is filled in, and keeps its place.
        <SeasonBoxes
          key={at}
          row={row}
          count={rows.length}
          onChange={(next) => onChange(rows.toSpliced(at, 1, next))}
          onRemove={() => onChange(rows.toSpliced(at, 1))}
        />
      ))}
      <Btn
        kind="ghost"
        label={tr('+ Add a season')}
        onPress={() => onChange([...rows, { label: '', from: '', to: '', rate: '' }])}
      />
      <FormFoot form={{ ...form, save }} label={tr('Save season rates')}>
        <Btn flex={1} kind="ghost" label={tr('Not now')} disabled={form.busy} onPress={onClose} />
      </FormFoot>
    </>
  )
}

/**
 * A row owns no state. It gets its values and hands back a full replacement.
 */
interface SeasonBoxesProps {
  row: SeasonRow
  /** How many rows there are: pressed twice, "✕" takes one. */
  count: number
  /**
   * Receives the complete row, with the unchanged boxes copied in.
   */
  onChange: (row: SeasonRow) => void
  /**
   * The parent knows the position; the row does not.
   */
  onRemove: () => void
}

/**
 * The remove button is keyed by the count, so going from 3 rows to 2 mounts a new button in its
 * place. A second tap meant for the old one does not take the next row as well. The last day
 * cannot be picked before the first once that is set.
 */
const SeasonBoxes = ({ row, count, onChange, onRemove }: SeasonBoxesProps) => (
  <View style={styles.season}>
    <Input
      placeholder={tr('Season name (wedding, Diwali…)')}
      value={row.label}
      onChangeText={(label) => onChange({ ...row, label })}
      maxLength={40}
    />
    <View style={styles.row}>
      <DatePick
        label={trc('period', 'From')}
        hint={trc('period', 'From')}
        value={row.from}
        onChange={(from) => onChange({ ...row, from })}
        style={styles.grow}
      />
      <DatePick
        label={trc('period', 'Until')}
        hint={trc('period', 'Until')}
        value={row.to}
        min={row.from || undefined}
        onChange={(to) => onChange({ ...row, to })}
        style={styles.grow}
      />
    </View>
    <View style={styles.row}>
      <Input
        placeholder={tr('Rate (₹)')}
        value={row.rate}
        onChangeText={(rate) => onChange({ ...row, rate })}
        maxLength={12}
        keyboardType="decimal-pad"
        style={styles.grow}
      />
      <Btn key={count} kind="ghost" label="✕" onPress={onRemove} />
    </View>
  </View>
)

/**
 * Boxes in a row share its width; the remove button keeps its own.
 */
const styles = StyleSheet.create({
  season: { gap: 6, marginVertical: 4 },
  row: { flexDirection: 'row', gap: 8 },
  grow: { flex: 1, marginBottom: 0 },
})
