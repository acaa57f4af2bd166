/*
 * Lays out a draft that has already been turned into a DraftView, in one of three shapes: plain
 * label and value rows, a refusal with its reason, or a customer with item lines. The first two
 * return early, which leaves the last shape for the code at the end.
 */
import { StyleSheet, Text, View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { FieldLabel } from '#/ui/compact/FieldLabel'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { Words } from '#/ui/Words'
import type { DraftView } from '../rules/describePayload'

/** All that is in a draft, or why it cannot be shown. */
export function DraftLayout({ view }: { view: DraftView }) {
  const t = useTheme()
  const strong = [styles.strong, { color: t.textPrimary }]
  // The label serves as the React key, so labels must differ within one draft.
  if (view.kind === 'fields') {
    return view.fields.map(({ label, value }) => (
      <View key={label} style={styles.field}>
        <Words>{label}</Words>
        <Text style={[...strong, styles.value]}>{value}</Text>
      </View>
    ))
  }
  // The reason is put in front of a fixed sentence, so it has to be a complete sentence itself.
  if (view.kind === 'unreadable') {
    return (
      <View style={styles.gap}>
        <Text style={strong}>{tr('This draft cannot be shown in full on the phone')}</Text>
        <Words>
          {trf('{0} You will not be asked to approve something you cannot see.', view.reason)}
        </Words>
      </View>
    )
  }
  // A missing customer is said outright instead of leaving a gap. A line's detail turns to the
  // danger tone when the item was not matched, so that it stands out before anyone approves.
  return (
    <View style={styles.gap}>
      <FieldLabel>{tr('CUSTOMER')}</FieldLabel>
      <Text style={strong}>
        {view.customer ?? tr('Nobody named — you would pick the customer yourself')}
      </Text>
      <FieldLabel>{tr('ITEMS')}</FieldLabel>
      {view.lines.map(({ name, quantity, detail, matched }, at) => (
        // A draft may name an item twice.
        <View key={`${at} ${name}`}>
          <Text style={strong}>{`${quantity} · ${name}`}</Text>
          {detail ? <Words tone={matched ? 'quiet' : 'danger'}>{detail}</Words> : null}
        </View>
      ))}
    </View>
  )
}

/**
 * The value may shrink, so a long one wraps inside the row instead of pushing past its edge.
 */
const styles = StyleSheet.create({
  gap: { gap: 6 },
  field: { flexDirection: 'row', justifyContent: 'space-between', gap: 12 },
  value: { flexShrink: 1, textAlign: 'right' },
  strong: { fontFamily: fonts.semibold, fontSize: textSize.label, lineHeight: 19 },
})
