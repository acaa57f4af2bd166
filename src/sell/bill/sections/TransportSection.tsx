/*
 * Folds the order and transport details of a bill behind a link and edits them in place. The table
 * of details drives the form: its kind picks the control and the cleaning of what is typed. Each
 * edit leaves as an 'options' change, and the new value comes back through the draft, so the open
 * or closed state is the one thing kept here.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import type { BillOptions } from '#/billing/billOptions'
import { isIsoDate } from '#/billing/calendarDay'
import { headerProblem } from '#/billing/headerProblem'
import { tr, trk } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { Input } from '#/ui/doc/Input'
import { DatePick } from '#/ui/form/DatePick'
import { Link } from '#/ui/Link'
import { Words } from '#/ui/Words'
import { Boxes } from './Boxes'
import type { SectionProps } from './SectionProps'

/**
 * The intersection with keyof BillOptions drops a name that the options do not have, so a renamed
 * option shows up as a type error in the table below.
 */
type Detail = keyof BillOptions &
  (
    | 'poNumber'
    | 'poDate'
    | 'vehicleNumber'
    | 'transporterName'
    | 'ewayBillNumber'
    | 'dispatchNumber'
    | 'deliveryDate'
  )

/**
 * The order here is the order on the screen. A 'day' gets a date picker, an 'eway' keeps digits,
 * and a 'text' is stored as typed.
 */
const DETAILS: readonly { key: Detail; label: string; kind: 'text' | 'day' | 'eway' }[] = [
  { key: 'poNumber', label: trk('PO number'), kind: 'text' },
  { key: 'poDate', label: trk('PO date, YYYY-MM-DD'), kind: 'day' },
  { key: 'vehicleNumber', label: trk('Vehicle number'), kind: 'text' },
  { key: 'transporterName', label: trk('Transporter'), kind: 'text' },
  { key: 'ewayBillNumber', label: trk('E-way bill number (12 digits)'), kind: 'eway' },
  { key: 'dispatchNumber', label: trk('LR / dispatch number'), kind: 'text' },
  { key: 'deliveryDate', label: trk('Delivery date, YYYY-MM-DD'), kind: 'day' },
]

/**
 * Asks for no more than the options and change, so a caller needs no whole draft.
 */
interface TransportSectionProps extends Pick<SectionProps, 'change'> {
  draft: Pick<SectionProps['draft'], 'options'>
}

/** The order, the vehicle and the e-way bill. */
export function TransportSection({ draft, change }: TransportSectionProps) {
  const [isOpen, setOpen] = useState(false)
  const { options } = draft
  // A cleared box is sent as undefined and not as an empty string.
  const set = (key: Detail, text: string) =>
    change({ do: 'options', values: { [key]: text || undefined } })
  // The options are checked only while the panel is open, so a closed one shows no problem.
  const problem = isOpen ? headerProblem(options) : null
  return (
    <View style={styles.panel}>
      <Link
        label={
          isOpen
            ? tr('− Transport & order details — PO, vehicle, e-way bill, LR')
            : tr('+ Transport & order details — PO, vehicle, e-way bill, LR')
        }
        onPress={() => setOpen(!isOpen)}
      />
      {isOpen && (
        <Card gap={9}>
          <Boxes>
            {DETAILS.map(({ key, label, kind }) => {
              const value = options[key] ?? ''
              // A stored value that is no ISO date shows as an empty picker, but stays in the
              // draft until a day is chosen.
              if (kind === 'day') {
                return (
                  <DatePick
                    key={key}
                    style={styles.pick}
                    label={tr(label)}
                    hint={tr(label)}
                    value={isIsoDate(value) ? value : ''}
                    onChange={(day) => set(key, day)}
                  />
                )
              }
              // The number pad does not stop a paste, so the text is cleaned too: '1234 5678 9012
              // 3' loses its spaces, is cut to 12 digits and becomes '123456789012'.
              const isEway = kind === 'eway'
              return (
                <Input
                  key={key}
                  placeholder={tr(label)}
                  autoCapitalize="characters"
                  keyboardType={isEway ? 'number-pad' : 'default'}
                  value={value}
                  onChangeText={(text) =>
                    set(key, isEway ? text.replace(/\D/g, '').slice(0, 12) : text)
                  }
                />
              )
            })}
          </Boxes>
          {problem !== null && <Words tone="danger">{tr(problem)}</Words>}
        </Card>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  panel: { gap: 8, marginBottom: 16 },
  // The box keeps room below itself, which a column with gaps has already.
  pick: { marginBottom: 0 },
})
