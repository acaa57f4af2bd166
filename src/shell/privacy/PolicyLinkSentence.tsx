import { type StyleProp, Text, type TextStyle } from 'react-native'
import { useTheme } from '../../ui/theme/theme'
import { openLegal } from './openLegal'

interface PolicyLinkSentenceProps {
  /** Translated; its words in braces are the link. */
  sentence: string
  style?: StyleProp<TextStyle>
}

export function PolicyLinkSentence({ sentence, style }: PolicyLinkSentenceProps) {
  const t = useTheme()
  // With a group in the pattern, every second piece is one that stood in braces.
  const pieces = sentence.split(/\{([^}]+)\}/)
  return (
    <Text style={style}>
      {pieces.map((piece, at) =>
        at % 2 === 0 ? (
          piece
        ) : (
          <Text
            key={at}
            role="link"
            onPress={() => void openLegal('privacy')}
            style={{ color: t.link, textDecorationLine: 'underline' }}
          >
            {piece}
          </Text>
        ),
      )}
    </Text>
  )
}
