/*
 * Draws the bar that saves the details form. The button is off without a connection or while a box
 * has a problem, and in the second case a red line tells why. Busy, hasProblem and save all come
 * from the form, so the bar keeps no state.
 */
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { tr } from '#/i18n/tr'
import { useAskAbove } from '#/ui/page/askRoom'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { useTheme } from '#/ui/theme/theme'
import type { DetailsForm } from './useDetailsForm'

/** Stays in view under the details: the form is longer than a phone. */
export function SaveBar({ form, online }: { form: DetailsForm; online: boolean }) {
  const t = useTheme()
  // The inset is added to the bar's own 12, so 34 at the foot of a phone gives 46 and the button
  // stays clear of the system's gesture area.
  const safe = useSafeAreaInsets()
  const { busy, hasProblem, save } = form
  // Theme colours are read on each render, because the style sheet below is built only once.
  const colours = { backgroundColor: t.surface, borderTopColor: t.divider }
  return (
    <View
      onLayout={useAskAbove()}
      style={[styles.bar, colours, { paddingBottom: safe.bottom + 12 }]}
    >
      <View style={styles.column}>
        {hasProblem && (
          <Body style={{ color: t.danger, marginTop: 10 }}>
            {tr('Correct the boxes marked in red first.')}
          </Body>
        )}
        <Btn
          label={tr('Save details')}
          busy={busy}
          disabled={!online || hasProblem}
          onPress={save}
        />
      </View>
    </View>
  )
}

/**
 * On a wide screen the column stops at 808 and is centred, while the bar's colour still runs from
 * edge to edge.
 */
const styles = StyleSheet.create({
  bar: { borderTopWidth: 1, paddingHorizontal: 16 },
  column: { width: '100%', maxWidth: 808, alignSelf: 'center' },
})
