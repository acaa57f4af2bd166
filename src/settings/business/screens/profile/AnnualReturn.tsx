/*
 * Lets a member choose a year and record or clear the day its return was filed. Typed text is kept
 * apart from the recorded day: null means the box is untouched and shows filed[year], while ''
 * means it was emptied. Saving passes the year and a day, or null to clear it, to onSave; the
 * recorded day itself is read only from the filed prop.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Chip } from '#/ui/page/Chip'
import { Chips } from '#/ui/page/Chips'
import { Field } from '#/ui/page/Field'

interface AnnualReturnProps {
  /** Newest first. */
  years: readonly string[]
  /**
   * It is compared with the typed day as text, so it must be in the YYYY-MM-DD form too.
   */
  today: string
  filed: Readonly<Record<string, string>>
  isOff: boolean
  onSave: (filed: { fy: string; date: string | null }) => void
}

/** The day on which each year's return was filed: it ends the time for that year's credit notes. */
export function AnnualReturn({ years, today, filed, isOff, onSave }: AnnualReturnProps) {
  // Starts on the newest year, or on '' when there are none.
  const [year, setYear] = useState(years[0] ?? '')
  const [typed, setTyped] = useState<string | null>(null)
  const recorded = filed[year]
  const day = typed?.trim() ?? ''
  // Days in this form sort as text the way they do in time. With today at 2026-05-10, that day
  // passes and 2026-05-11 does not.
  const isValid = /^\d{4}-\d{2}-\d{2}$/.test(day) && day <= today
  const canSave = isValid || (day === '' && recorded !== undefined)
  const save = (date: string | null) => {
    onSave({ fy: year, date })
    // Without this, the box would go on showing typed text after the day was cleared.
    if (date === null) setTyped(null)
  }
  return (
    <View style={styles.block}>
      <Body strong>{tr('Annual return (GSTR-9) filed on')}</Body>
      <Chips>
        {years.map((name) => (
          <Chip
            key={name}
            label={trf('Year {0}', name)}
            active={name === year}
            onPress={() => {
              // The typed text goes with the old year, or a day meant for one year could be saved
              // for another.
              setYear(name)
              setTyped(null)
            }}
          />
        ))}
      </Chips>
      <Field
        aria-label={tr('Day filed')}
        isDay
        placeholder="YYYY-MM-DD"
        maxLength={10}
        editable={!isOff}
        value={typed ?? recorded ?? ''}
        onChangeText={setTyped}
      />
      <View style={styles.buttons}>
        <Btn
          small
          label={tr('Save the day')}
          disabled={isOff || !canSave}
          onPress={() => save(day || (recorded ?? null))}
        />
        {recorded !== undefined && (
          <Btn small ghost label={tr('Clear')} disabled={isOff} onPress={() => save(null)} />
        )}
      </View>
      <Body dim>
        {tr(
          'A credit note can lower your tax only until 30 November after the year, or the day you filed the annual return, whichever is earlier (CGST Act s.34(2)).',
        )}
      </Body>
    </View>
  )
}

const styles = StyleSheet.create({
  block: { marginTop: 14 },
  buttons: { flexDirection: 'row', gap: 8, marginVertical: 12 },
})
