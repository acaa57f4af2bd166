/*
 * Asks for the further numbers of received pieces: engine number, colour and key number of a
 * vehicle, or the second IMEI of a phone. The boxes read from one record of facts, and typing and
 * the camera both go through write, which hands a new record to onFacts. Nothing is kept here, so
 * the caller must pass the new facts back before a box shows them.
 */
import { StyleSheet, Text, View } from 'react-native'
import type { SerialFacts } from '#/documents/purchases/rules/unitFacts'
import { tr } from '#/i18n/tr'
import { Input } from '#/ui/doc/Input'
import { Section } from '#/ui/doc/Section'
import { fonts, useTheme } from '#/ui/theme/theme'
import { ImeiScan } from './ImeiScan'
import { IMEI2_MAX, type UnitFacts } from './UnitFacts'

interface FactBoxesProps {
  /** A vehicle has an engine and a key, a phone a second IMEI. */
  vehicles: boolean
  serials: readonly string[]
  /**
   * Keyed by serial number. A piece without an entry simply shows empty boxes.
   */
  facts: UnitFacts
  onFacts: (facts: UnitFacts) => void
}

/** The further numbers of pieces that come in. */
export function FactBoxes({ vehicles, serials, facts, onFacts }: FactBoxesProps) {
  const t = useTheme()
  // Copies both levels, so other pieces and this piece's other facts survive. Writing the colour
  // "red" to a piece with engineNo "E7" gives engineNo "E7" and colour "RED". Spreading a missing
  // entry adds nothing, so the first fact creates it.
  const write = (serial: string, key: keyof SerialFacts, text: string) =>
    onFacts({ ...facts, [serial]: { ...facts[serial], [key]: text.toUpperCase() } })
  // Called as a plain function, not used as a component: a component defined in here would be a
  // new type at each render, and the box would lose its focus with every letter.
  const box = (serial: string, key: keyof SerialFacts, label: string) => (
    <Input
      key={key}
      placeholder={label}
      aria-label={`${label} ${serial}`}
      autoCapitalize="characters"
      value={facts[serial]?.[key] ?? ''}
      onChangeText={(text) => write(serial, key, text)}
      maxLength={key === 'imei2' ? IMEI2_MAX : undefined}
      style={styles.box}
    />
  )
  return (
    <>
      <Section>
        {vehicles
          ? tr('ENGINE NO., COLOUR AND KEY NO. OF EACH VEHICLE')
          : tr('SECOND IMEI OF EACH PHONE (IF IT HAS TWO)')}
      </Section>
      {serials.map((serial) => (
        <View key={serial} style={styles.piece}>
          <Text style={[styles.serial, { color: t.textPrimary }]}>{serial}</Text>
          <View style={styles.boxes}>
            {vehicles ? (
              <>
                {box(serial, 'engineNo', tr('Engine no.'))}
                {box(serial, 'colour', tr('Colour'))}
                {box(serial, 'keyNo', tr('Key no.'))}
              </>
            ) : (
              <>
                {box(serial, 'imei2', tr('IMEI 2'))}
                <ImeiScan
                  title={tr('Scan the second IMEI')}
                  taken={[serial, ...serials]}
                  onImei={(imei) => write(serial, 'imei2', imei)}
                />
              </>
            )}
          </View>
        </View>
      ))}
    </>
  )
}

const styles = StyleSheet.create({
  piece: { gap: 6, marginBottom: 12 },
  serial: { fontFamily: fonts.semibold, fontSize: 13.5 },
  boxes: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  box: { flexGrow: 1, flexBasis: 110, minWidth: 0 },
})
