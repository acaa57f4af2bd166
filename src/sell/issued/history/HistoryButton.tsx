/*
 * Shows a card that opens the history of one document in a sheet. The card itself loads nothing;
 * it keeps only whether the sheet is open, and hands type and id on to it.
 */
import { useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { Card } from '#/ui/compact/Card'
import { fonts, ripple, textSize, useTheme } from '#/ui/theme/theme'
import { HistorySheet } from './HistorySheet'

interface HistoryButtonProps {
  /** The document's kind as the server's history knows it, such as "invoice". */
  type: string
  /** The document's id on the server. */
  id: string
}

/** The way to all that was changed on a document. */
export function HistoryButton({ type, id }: HistoryButtonProps) {
  const t = useTheme()
  const [isOpen, setOpen] = useState(false)
  // The sheet is mounted only while open, so closing it drops what it had loaded and the next
  // opening starts afresh, with any changes made in between.
  return (
    <>
      <Card flush style={styles.card}>
        <Pressable
          role="button"
          onPress={() => setOpen(true)}
          android_ripple={ripple(t.textPrimary)}
          style={styles.row}
        >
          <View style={styles.words}>
            <Text style={[styles.title, { color: t.textPrimary }]}>{tr('History')}</Text>
            <Text style={[styles.detail, { color: t.textTertiary }]}>
              {tr('Every change: who, when, why — needs a connection')}
            </Text>
          </View>
          <Text style={[styles.arrow, { color: t.textTertiary }]}>›</Text>
        </Pressable>
      </Card>
      {isOpen && <HistorySheet type={type} id={id} onClose={() => setOpen(false)} />}
    </>
  )
}

/**
 * Hidden overflow keeps the press ripple inside the card's rounded edge, and flex on the words
 * pushes the arrow to the far side and lets long translations wrap.
 */
const styles = StyleSheet.create({
  card: { overflow: 'hidden' },
  row: { flexDirection: 'row', alignItems: 'center', gap: 10, minHeight: 58, padding: 14 },
  words: { flex: 1, gap: 2 },
  title: { fontFamily: fonts.semibold, fontSize: 14.5 },
  detail: { fontFamily: fonts.medium, fontSize: textSize.label, lineHeight: 17 },
  arrow: { fontFamily: fonts.medium, fontSize: 20 },
})
