/*
 * Lists the consolidated e-way bills and lets the user make a new one or move an existing one to
 * another vehicle. A single form state decides what is open, so there is never more than one form
 * at a time. After a success the form closes and onChanged tells the parent; the list here is read
 * again once the parent passes a new value for changes. After a failure the form stays open and
 * the list is reloaded directly.
 */
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { Btn } from '#/ui/compact/Btn'
import { Card } from '#/ui/compact/Card'
import { Foot } from '#/ui/compact/Foot'
import { Label } from '#/ui/compact/Label'
import { Note } from '#/ui/compact/Note'
import { whyFailed } from '#/ui/compact/whyFailed'
import { useLoad } from '#/ui/page/useLoad'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { type EInvoiceRow, listConsolidated, SAMPLE_NOTE, type TripSheet } from '../client'
import { isLive } from '../rules/irnWords'
import { stillOpen } from '../rules/timeWindows'
import type { FormEnds } from './FormCard'
import { MoveTrip } from './MoveTrip'
import { NewTripSheet } from './NewTripSheet'

interface TripSheetsProps {
  rows: readonly EInvoiceRow[]
  /** The list is read again when this changes. */
  changes: number
  /** The bills travel on another vehicle now. */
  onChanged: () => void
}

/**
 * An ACTIVE bill without an end time may travel; one with an end time only while that still lies
 * ahead. The clock is read at each render, so a bill that runs out leaves the choice at the next
 * render, not at the very moment.
 */
const canTravel = ({ ewayBill }: EInvoiceRow): boolean =>
  ewayBill?.status === 'ACTIVE' && (!ewayBill.validUntil || stillOpen(ewayBill.validUntil))

/** Several e-way bills on one vehicle. */
export function TripSheets({ rows, changes, onChanged }: TripSheetsProps) {
  const load = useLoad(listConsolidated, [changes])
  /** "new", or the sheet whose vehicle is changed. */
  const [form, setForm] = useState<string | null>(null)
  // Both the button's limit of two and the rows of the new form come from this list, so the form
  // is not offered when too few bills could be ticked.
  const candidates = rows.filter(canTravel)
  // Shared by the new form and all the sheets. That works because just one form is open, so
  // clearing the state closes the right one.
  const ends = {
    onCancel: () => setForm(null),
    onFailed: () => void load.reload(),
    // Does not reload by itself: without a changed value of changes from the parent, the list
    // would still show the replaced sheet as active.
    onDone: () => {
      setForm(null)
      onChanged()
    },
  }
  // Undefined until the first answer, which keeps the card hidden while loading and tells "not
  // loaded" from "none yet". If loading fails the card is still drawn, so a new trip sheet can be
  // made without the list.
  const sheets = load.data?.consolidated
  return (
    <View style={styles.part}>
      <Label>{tr('CONSOLIDATED E-WAY BILLS')}</Label>
      {Boolean(load.error) && (
        <Note tone="danger">{whyFailed(load.error, tr('see e-way bills'))}</Note>
      )}
      {(sheets || Boolean(load.error)) && (
        <Card>
          {sheets?.length === 0 && (
            <Foot style={styles.first}>
              {tr('None yet. When several bills go on one truck, put them on one trip sheet.')}
            </Foot>
          )}
          {sheets?.map((sheet) => (
            <Sheet
              key={sheet.id}
              sheet={sheet}
              isOpen={form === sheet.id}
              onOpen={() => setForm(sheet.id)}
              {...ends}
            />
          ))}
          {form !== 'new' && (
            <>
              <Btn
                label={tr('Put bills on one vehicle')}
                disabled={candidates.length < 2}
                onPress={() => setForm('new')}
                style={styles.button}
              />
              {candidates.length < 2 && <Foot>{tr('Needs at least two live e-way bills.')}</Foot>}
            </>
          )}
        </Card>
      )}
      {form === 'new' && <NewTripSheet rows={candidates} {...ends} />}
    </View>
  )
}

/**
 * The closing callbacks are not used by the sheet itself; they pass through to MoveTrip.
 */
interface SheetProps extends FormEnds {
  sheet: TripSheet
  isOpen: boolean
  onOpen: () => void
}

function Sheet({ sheet, isOpen, onOpen, ...ends }: SheetProps) {
  const t = useTheme()
  const { cewbNumber, status, mode, vehicleNumber, fromPlace, ewbNumbers } = sheet
  // Only an ACTIVE sheet offers a change of vehicle. Others are greyed, and a SUPERSEDED one also
  // says "Replaced" after its number.
  const isActive = status === 'ACTIVE'
  return (
    <>
      <Text
        selectable
        style={[styles.number, { color: isActive ? t.textPrimary : t.textTertiary }]}
      >
        {status === 'SUPERSEDED' ? `${cewbNumber} · ${tr('Replaced')}` : cewbNumber}
      </Text>
      {!isLive(mode) && <Foot style={styles.first}>{tr(SAMPLE_NOTE)}</Foot>}
      <Foot style={styles.first}>
        {trf(
          '{0} · from {1} · {2} bills: {3}',
          vehicleNumber,
          fromPlace,
          ewbNumbers.length,
          ewbNumbers.join(', '),
        )}
      </Foot>
      {isActive && !isOpen && (
        <Btn kind="ghost" label={tr('Change vehicle')} onPress={onOpen} style={styles.button} />
      )}
      {isOpen && <MoveTrip sheet={sheet} {...ends} />}
    </>
  )
}

const styles = StyleSheet.create({
  part: { marginTop: 14 },
  first: { marginTop: 2 },
  number: { fontFamily: fonts.semibold, fontSize: textSize.body, marginTop: 10 },
  button: { marginTop: 10 },
})
