/*
 * Shows the state of a running selection and starts its two bulk actions. A message from the
 * selection takes the place of the count until it is null again. While the PDF is being made, All
 * is disabled and the share button shows itself busy.
 */
import { StyleSheet, Text, View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { Btn } from '#/ui/compact/Btn'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { BULK_MAX } from '../delivery/rules/documentTables'
import type { Selection } from './useSelection'

/** How many bills are picked for one PDF, and what comes of it. */
export function SelectionBar({ selection, online }: { selection: Selection; online: boolean }) {
  const t = useTheme()
  const { picked, message, isMaking } = selection
  // A selection that has not begun counts as 0. Sharing needs at least one bill and a connection;
  // with none picked the button is also drawn as a ghost.
  const count = picked?.size ?? 0
  return (
    <View style={styles.bar}>
      <Text aria-live="polite" style={[styles.text, { color: t.textSecondary }]}>
        {message ?? trf('{0} picked · up to {1}', count, BULK_MAX)}
      </Text>
      <Btn
        kind="ghost"
        label={tr('All')}
        disabled={isMaking}
        onPress={() => void selection.pickAll()}
      />
      <Btn
        kind={count > 0 ? 'primary' : 'ghost'}
        label={tr('Share one PDF')}
        disabled={!online || count === 0}
        busy={isMaking}
        onPress={selection.share}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingBottom: 10 },
  text: { flex: 1, fontFamily: fonts.medium, fontSize: textSize.chip, lineHeight: 17 },
})
