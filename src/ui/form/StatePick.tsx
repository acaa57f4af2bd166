/*
 * Lets one state be chosen from the STATES list in a sheet. PickBox keeps track of whether the
 * sheet is open and hands the list a `close` function. A pressed row reports its code and then
 * closes the sheet; the caller keeps the code and passes it back as `value`.
 */
import { Pressable, ScrollView, StyleSheet, Text } from 'react-native'
import { STATES } from '#/masters/parties/rules/states'
import { fonts, useTheme } from '../theme/theme'
import { PickBox, type PickBoxLook } from './PickBox'

interface StatePickProps extends PickBoxLook {
  /** The two digits that GST gives the state, or empty for none. */
  value: string
  onChange: (code: string) => void
  hint: string
  label: string
  /**
   * Clearing reports an empty code. Without this, PickBox gets no `onClear` and so shows no cross.
   */
  clearable?: boolean | undefined
}

export function StatePick({
  value,
  onChange,
  hint,
  label,
  clearable = false,
  ...look
}: StatePickProps) {
  const t = useTheme()
  // "07" is found and reads "07 · Delhi". An empty or unknown code finds nothing, so the text is
  // empty and the box shows its hint.
  const chosen = STATES.find(([code]) => code === value)
  return (
    <PickBox
      {...look}
      label={label}
      hint={hint}
      text={chosen ? chosen.join(' · ') : ''}
      onClear={clearable ? () => onChange('') : undefined}
    >
      {(close) => (
        <ScrollView style={styles.list} role="radiogroup" aria-label={label}>
          {STATES.map((state) => {
            const [code] = state
            const isChosen = code === value
            return (
              <Pressable
                key={code}
                role="radio"
                aria-checked={isChosen}
                onPress={() => {
                  onChange(code)
                  close()
                }}
                style={[styles.row, { borderBottomColor: t.divider }]}
              >
                <Text
                  style={[
                    styles.name,
                    isChosen ? styles.chosen : null,
                    { color: isChosen ? t.accent : t.textPrimary },
                  ]}
                >
                  {state.join(' · ')}
                </Text>
              </Pressable>
            )
          })}
        </ScrollView>
      )}
    </PickBox>
  )
}

/**
 * `flexShrink` lets the list give way to the height it has and scroll within it.
 */
const styles = StyleSheet.create({
  list: { flexShrink: 1 },
  row: { minHeight: 46, justifyContent: 'center', borderBottomWidth: StyleSheet.hairlineWidth },
  name: { fontFamily: fonts.medium, fontSize: 14 },
  chosen: { fontFamily: fonts.semibold },
})
