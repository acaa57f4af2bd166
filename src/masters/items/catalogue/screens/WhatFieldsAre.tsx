import { useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { tr } from '../../../../i18n/tr'
import { Card } from '../../../../ui/compact/Card'
import { fonts, textSize, useTheme } from '../../../../ui/theme/theme'

/** Explains the shop's own boxes, for as long as somebody wants to read it. */
export function WhatFieldsAre() {
  const t = useTheme()
  const [isOpen, setOpen] = useState(true)
  const text = [styles.text, { color: t.textSecondary }]
  return (
    <Card style={styles.card}>
      <View style={styles.top}>
        <Text style={[styles.title, { color: t.textPrimary }]}>
          {tr('What are custom fields?')}
        </Text>
        <Pressable
          role="button"
          aria-expanded={isOpen}
          hitSlop={12}
          onPress={() => setOpen(!isOpen)}
        >
          <Text style={[styles.title, { color: t.accentInk }]}>
            {isOpen ? tr('Hide') : tr('Show')}
          </Text>
        </Pressable>
      </View>
      {isOpen && (
        <>
          <Text style={text}>
            {tr(
              'Extra boxes for things Orvanta does not ask by default. Add up to 10 for items and 10 for customers or suppliers. Each one is Text, Number or Date. Tick “Print on bill” and it shows on the customer’s bill. They only hold information: they are never added up and never taxed.',
            )}
          </Text>
          <Text style={text}>
            {`${tr('Example:')} ${tr(
              'A medical shop adds “Rack no.” to its items, so at the counter the staff see “Rack B-3” and find the strip fast. It also adds “Doctor’s clinic” to regular customers, and that one prints on their bill.',
            )}`}
          </Text>
        </>
      )}
    </Card>
  )
}

const styles = StyleSheet.create({
  card: { marginBottom: 14, gap: 8 },
  top: { flexDirection: 'row', justifyContent: 'space-between', gap: 12 },
  title: { fontFamily: fonts.semibold, fontSize: textSize.body },
  text: { fontFamily: fonts.medium, fontSize: textSize.label, lineHeight: 18 },
})
