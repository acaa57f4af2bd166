/*
 * Draws one party of the customers' list as a PartyLine with a mark inside: "Not synced" in the
 * warning colour for a local row, otherwise a quiet arrow.
 */
import { memo } from 'react'
import { StyleSheet, Text } from 'react-native'
import { tr } from '#/i18n/tr'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { PartyLine, type PartyLineProps } from '#/masters/parties/parts/PartyLine'

/**
 * memo skips the redraw while each prop is the same by reference, so callers should pass a stable
 * onOpen.
 */
export const CustomerLine = memo(function CustomerLine(props: PartyLineProps) {
  const t = useTheme()
  const { local } = props.row
  return (
    <PartyLine {...props}>
      <Text style={[styles.state, { color: local ? t.warning : t.textTertiary }]}>
        {local ? tr('Not synced') : '›'}
      </Text>
    </PartyLine>
  )
})

const styles = StyleSheet.create({
  state: { fontFamily: fonts.medium, fontSize: textSize.small, lineHeight: 16 },
})
