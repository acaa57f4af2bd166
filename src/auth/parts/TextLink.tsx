/*
 * Renders a pressable text with the link role, to be nested in another text so that it flows with
 * the sentence.
 */
import { Text } from 'react-native'
import { fonts, useTheme } from '#/ui/theme/theme'

interface TextLinkProps {
  children: string
  onPress: () => void
}

/** Words inside a sentence that lead somewhere. */
export function TextLink({ children, onPress }: TextLinkProps) {
  return (
    <Text
      role="link"
      onPress={onPress}
      style={{ color: useTheme().accentInk, fontFamily: fonts.semibold }}
    >
      {children}
    </Text>
  )
}
