/*
 * Lists in bullets what the chosen trade and its sections bring with them, in the current
 * language. With no trade, or nothing to list, it takes no space.
 */
import { StyleSheet, Text, View } from 'react-native'
import { useLang } from '#/i18n/useLang'
import { fonts, useTheme } from '#/ui/theme/theme'
import { sectionsFor } from '#/auth/setup/rules/newBusiness'
import { includedFor, includedHeading } from '#/auth/setup/rules/tradeTexts'

interface IncludedForTradeProps {
  industry: string | undefined
  sections: readonly string[] | null
}

/** What the shop gets without asking for it. */
export function IncludedForTrade({ industry, sections }: IncludedForTradeProps) {
  const t = useTheme()
  const lang = useLang()
  if (!industry) return null
  // The person's picks go through sectionsFor first, so the list also fits a form on which no
  // section has been picked yet. The lines serve as keys below, so they must differ from each
  // other.
  const lines = includedFor(industry, sectionsFor(industry, sections), lang)
  if (lines.length === 0) return null
  return (
    <View style={styles.block}>
      <Text style={[styles.heading, { color: t.textPrimary }]}>{includedHeading(lang)}</Text>
      {lines.map((line) => (
        <Text key={line} style={[styles.line, { color: t.textSecondary }]}>{`• ${line}`}</Text>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  block: { marginBottom: 13 },
  heading: { fontFamily: fonts.semibold, fontSize: 13, lineHeight: 19 },
  line: { fontFamily: fonts.medium, fontSize: 12.5, lineHeight: 19 },
})
