/*
 * Draws a Settlement inside the form of a bank line: its rows, note and warning while isOn is
 * true, and the button alone while it is false. It keeps no state itself.
 */
import { StyleSheet } from 'react-native'
import { tr } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { Btn } from '#/ui/compact/Btn'
import { Row } from '#/ui/form/Row'
import type { Settlement } from './settlement'

interface WhatItSettlesProps {
  settlement: Settlement
  isOn: boolean
  /**
   * Receives the state that is wanted, not a bare toggle: the parent must store it and pass it
   * back as isOn, or the press changes nothing.
   */
  onChange: (isOn: boolean) => void
}

/** What a line settles, and the way out where it was for something else. */
export function WhatItSettles({ settlement, isOn, onChange }: WhatItSettlesProps) {
  const { rows, note, isTooMuch, again } = settlement
  return (
    <>
      {isOn &&
        rows.map(([label, value], at) => (
          // The rows of one answer keep their places.
          <Row key={at} label={label} value={value} />
        ))}
      {isOn && note !== undefined && <Words>{note}</Words>}
      {isOn && isTooMuch && (
        <Words tone="danger">
          {tr('That is less than this line. A bill is missing, or this was for something else.')}
        </Words>
      )}
      <Btn
        kind="ghost"
        label={isOn ? tr('It was for something else') : again}
        onPress={() => onChange(!isOn)}
        style={styles.button}
      />
    </>
  )
}

const styles = StyleSheet.create({ button: { marginTop: 6, marginBottom: 14 } })
