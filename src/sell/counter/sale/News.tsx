/*
 * Dresses a Band in the danger colours and puts the action's name at its end; the whole band takes
 * the press.
 */
import { StyleSheet, Text } from 'react-native'
import { dangerBox } from '#/shell/notices/noticeBox'
import { fonts, useTheme } from '#/ui/theme/theme'
import { Band } from './Band'

interface NewsProps {
  text: string
  action: string
  onPress: () => void
}

/** Something that went wrong, and what a press does about it. */
export function News({ text, action, onPress }: NewsProps) {
  const t = useTheme()
  return (
    <Band
      text={text}
      ink={t.danger}
      ground={dangerBox(t)}
      end={<Text style={[styles.action, { color: t.accentInk }]}>{action}</Text>}
      onPress={onPress}
    />
  )
}

/**
 * The action keeps its full width, so a long text wraps beside it.
 */
const styles = StyleSheet.create({
  action: { flexShrink: 0, fontFamily: fonts.semibold, fontSize: 14, lineHeight: 20 },
})
