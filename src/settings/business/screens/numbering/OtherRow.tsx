/*
 * Edits a single series row: its prefix, next number and number format. Typed values lie as a
 * patch over the saved row, and seriesRowChange turns the two into the change to send. A row of a
 * past year shows a sentence in place of the fields. Saving books the change, reloads through
 * onSaved and then trims the patch, in that order.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { fiscalYearOf } from '#/store/numbers/fiscalYear'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Card } from '#/ui/page/Card'
import { Note } from '#/ui/page/Note'
import { saveNumberingSeries } from '#/settings/business/client'
import type { FormatPreset, SeriesRow } from '#/settings/business/rules/numbering'
import { NUMBERING_DOCS } from '#/settings/business/rules/numberingDocs'
import {
  rowNumber,
  seriesRowChange,
  type TypedRow,
  typedRowOf,
} from '#/settings/business/rules/seriesRow'
import { stillTyped } from '#/ui/form/stillTyped'
import { useBooking } from '#/ui/page/useBooking'
import { Mini } from './Mini'
import { Pick } from './Pick'

interface OtherRowProps {
  row: SeriesRow
  /**
   * Ready-made formats to copy from; with an empty list the picker is left out.
   */
  presets: readonly FormatPreset[]
  online: boolean
  onSaved: () => Promise<void>
}

/** One of the shop's further series, or one of an earlier year. */
export function OtherRow({ row, presets, online, onSaved }: OtherRowProps) {
  const { documentType, series, fiscalYear, highWaterMark } = row
  const [changed, setChanged] = useState<Partial<TypedRow>>({})
  // Fields that were not touched follow the row, so a reload updates them and leaves the typed
  // ones alone.
  const typed = { ...typedRowOf(row), ...changed }
  const set = (next: Partial<TypedRow>) => setChanged((now) => ({ ...now, ...next }))
  // Type, series and year together make the form name, so two rows that differ in just one of them
  // do not share it.
  const { busy, problem, book } = useBooking({
    form: `numbers ${documentType} ${series} ${fiscalYear}`,
    doing: tr('change the numbering'),
  })

  const next = rowNumber(typed.nextNumber)
  // The highest number issued counts as taken as well: with a mark of 41, typing 41 is refused and
  // 42 goes through. A null, when rowNumber finds no number, is not taken and brings no warning,
  // so Save tests for it separately.
  const isTaken = next !== null && next <= highWaterMark
  const change = seriesRowChange(row, typed)
  // The years are compared as text, which orders them rightly as long as both are written alike:
  // '2025-26' comes before '2026-27'. The current year does not count as past.
  const isPast = fiscalYear < fiscalYearOf()
  // A type that NUMBERING_DOCS does not list is titled 'Invoice', so the heading is never blank.
  const kind = NUMBERING_DOCS.find(({ type }) => type === documentType)?.label ?? 'Invoice'
  // Sends the change of the render in which Save was pressed. If the booking does not succeed, the
  // patch stays and the fields keep what was typed.
  const send = async () => {
    if (!change) return
    const saved = await book((keyed) => saveNumberingSeries(change, keyed), { replaces: true })
    if (!saved) return
    await onSaved()
    // Runs after the reload, so the fields do not flash back to the old row. The patch that was
    // sent is compared with the present one, because somebody may have typed on during the save.
    setChanged((now) => stillTyped(now, changed))
  }
  // The prefix is put in capitals in code, since autoCapitalize merely steers the on-screen
  // keyboard; the format is kept as typed. The next number loses everything but its digits, so
  // '1,042' becomes '1042'.
  return (
    <Card>
      <Body strong>{`${tr(kind)} · ${series}`}</Body>
      <Body dim>{trf('FY {0} · highest issued so far: {1}', fiscalYear, highWaterMark)}</Body>
      {isPast ? (
        <Body dim>{trf('{0} is over — its numbers stay as they were printed.', fiscalYear)}</Body>
      ) : (
        <>
          <View style={styles.fields}>
            <Mini
              label={tr('Prefix')}
              autoCapitalize="characters"
              value={typed.series}
              onChangeText={(text) => set({ series: text.toUpperCase() })}
            />
            <Mini
              label={tr('Next number')}
              keyboardType="number-pad"
              danger={isTaken}
              value={typed.nextNumber}
              onChangeText={(text) => set({ nextNumber: text.replace(/\D/g, '') })}
            />
            <Mini
              label={tr('Number format')}
              autoCapitalize="characters"
              value={typed.numberFormat}
              onChangeText={(numberFormat) => set({ numberFormat })}
            />
            {presets.length > 0 && (
              <Pick
                label={tr('Ready-made')}
                value={presets.find(({ format }) => format === typed.numberFormat)?.format ?? ''}
                options={[
                  { key: '', label: tr('Choose…') },
                  ...presets.map(({ format, label }) => ({ key: format, label })),
                ]}
                onChange={(numberFormat) => {
                  // The 'Choose…' entry has an empty key and is shown when the format matches no
                  // preset. Picking it must do nothing, or it would wipe the typed format.
                  if (numberFormat) set({ numberFormat })
                }}
              />
            )}
          </View>
          {isTaken && (
            <View style={styles.note}>
              <Note tone="warning">
                {trf(
                  '{0} has already been issued. Starting at {1} would print a second document with a number a customer already has — pick {2} or higher.',
                  highWaterMark,
                  next,
                  highWaterMark + 1,
                )}
              </Note>
            </View>
          )}
          {problem ? (
            <View style={styles.note}>
              <Note tone="warning">{problem}</Note>
            </View>
          ) : null}
          <View style={styles.button}>
            <Btn
              small
              label={tr('Save')}
              busy={busy}
              disabled={!online || !change || isTaken || next === null}
              onPress={() => void send()}
            />
          </View>
        </>
      )}
    </Card>
  )
}

const styles = StyleSheet.create({
  fields: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 10 },
  note: { marginTop: 12 },
  button: { flexDirection: 'row', marginTop: 12 },
})
