/*
 * Collects the patient's and the doctor's details for a bill. The sheet keeps no state: each edit
 * sends a complete new CounterRx to onChange, and the boxes show what comes back as rx. The
 * doctor's name, typed or tapped on a chip, goes through writeDoctor, which settles the
 * registration number with it; the other boxes write just their own field. A problem is shown but
 * does not hold back Done.
 */
import { StyleSheet, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { Field } from '#/ui/form/Field'
import { Btn } from '#/ui/page/Btn'
import { Chip } from '#/ui/page/Chip'
import { Chips } from '#/ui/page/Chips'
import { Section } from '#/ui/page/Section'
import type { CounterRx } from '#/sell/till/rules/prescription'
import { Words } from '#/ui/Words'
import { useKnownDoctors } from '../../hooks/useKnownDoctors'
import { doctorOnBill, doctorsOffered } from '../../rules/doctorOnBill'

interface RxSheetProps {
  rx: CounterRx
  /** Why the bill cannot be paid yet. */
  problem: string | null
  onChange: (rx: CounterRx) => void
  onClose: () => void
}

/** Who a medicine is for, and who prescribed it. */
export function RxSheet({ rx, problem, onChange, onClose }: RxSheetProps) {
  const boxes: [key: keyof CounterRx, label: string][] = [
    ['patientName', tr('Patient name')],
    ['patientAge', tr('Patient age')],
    ['patientAddress', tr('Patient address')],
    ['doctorName', tr('Doctor name')],
    ['doctorRegNo', tr('Doctor registration no.')],
  ]
  const doctors = useKnownDoctors()
  // Worked out from the name written so far, so the chips follow the typing.
  const offered = doctorsOffered(rx.doctorName, doctors)
  const writeDoctor = (name: string) => {
    // If doctorOnBill gives no number, the field becomes an empty text, and the number of the
    // doctor named before does not linger.
    const { doctorRegNo = '' } = doctorOnBill(rx, name, doctors)
    // Both fields go out in one change. Two calls in a row would each spread the same old rx, and
    // the second would undo the first.
    onChange({ ...rx, doctorName: name, doctorRegNo })
  }
  return (
    <View style={styles.column}>
      <Section>{tr('Patient and doctor')}</Section>
      {boxes.map(([key, label]) => (
        <Field
          key={key}
          label={label}
          value={rx[key]}
          onChangeText={(text) =>
            key === 'doctorName' ? writeDoctor(text) : onChange({ ...rx, [key]: text })
          }
          keyboardType={key === 'patientAge' ? 'number-pad' : 'default'}
        />
      ))}
      {offered.length > 0 && (
        <View style={styles.doctors}>
          <Chips>
            {offered.map(({ name }) => (
              <Chip key={name} label={name} onPress={() => writeDoctor(name)} />
            ))}
          </Chips>
        </View>
      )}
      {problem !== null && (
        <Words tone="danger" alert>
          {problem}
        </Words>
      )}
      <Btn label={tr('Done')} onPress={onClose} />
    </View>
  )
}

const styles = StyleSheet.create({ column: { gap: 2 }, doctors: { paddingBottom: 8 } })
