/*
 * Draws a card that says how things stand today and, when its link is tapped, unfolds the steps
 * and the columns of each bank in `BANK_HOWTO`. The texts come from `BANK_WORDS` and are
 * translated while drawing; the only state is whether the card is open.
 */
import { useState } from 'react'
import { StyleSheet, Text } from 'react-native'
import { BANK_HOWTO, BANK_WORDS } from '#/growth/rules/bankWords'
import { tr, trf } from '#/i18n/tr'
import { Card } from '#/ui/compact/Card'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'

/** How a bank's statement gets here while banks cannot be asked themselves. */
export function BankHowTo() {
  const t = useTheme()
  // Closed at first and kept only while the card is mounted. It drives the arrow, `aria-expanded`
  // and the details together, and the details are not rendered at all while it is false.
  const [isOpen, setOpen] = useState(false)
  const text = [styles.text, { color: t.textSecondary }]
  return (
    <Card style={styles.card}>
      <Text style={[styles.title, { color: t.textPrimary }]}>{tr(BANK_WORDS.soon)}</Text>
      <Text style={text}>{tr(BANK_WORDS.today)}</Text>
      <Text
        role="button"
        aria-expanded={isOpen}
        style={[styles.link, { color: t.accentInk }]}
        onPress={() => setOpen(!isOpen)}
      >
        {`${isOpen ? '▾' : '▸'} ${tr(BANK_WORDS.howTitle)}`}
      </Text>
      {isOpen && (
        <>
          <Text style={text}>{tr(BANK_WORDS.steps)}</Text>
          {BANK_HOWTO.map(({ id, name, columns }) => (
            <Text key={id} style={text}>
              {`• ${trf(BANK_WORDS.columns, name, columns)}`}
            </Text>
          ))}
          <Text style={text}>{tr(BANK_WORDS.others)}</Text>
        </>
      )}
    </Card>
  )
}

const styles = StyleSheet.create({
  card: { marginBottom: 14 },
  title: { fontFamily: fonts.semibold, fontSize: textSize.label },
  text: { fontFamily: fonts.medium, fontSize: textSize.small, lineHeight: 18, marginTop: 4 },
  link: { fontFamily: fonts.semibold, fontSize: textSize.label, paddingVertical: 8 },
})
