import { useState } from 'react'
import { type StyleProp, StyleSheet, Text, type TextStyle } from 'react-native'
import { useTheme } from '#/ui/theme/theme'
import { PolicyModal } from './PolicyModal'

interface PolicyLinkSentenceProps {
  /** Already translated; the words in {braces} are the link. */
  sentence: string
  style?: StyleProp<TextStyle>
}

/** A sentence whose marked words open the privacy policy. */
export function PolicyLinkSentence({ sentence, style }: PolicyLinkSentenceProps) {
  const t = useTheme()
  const [open, setOpen] = useState(false)
  // What was in braces stands at the odd places.
  const pieces = sentence.split(/\{([^}]+)\}/)
  return (
    <>
      <Text style={style}>
        {pieces.map((piece, at) =>
          at % 2 === 0 ? (
            piece
          ) : (
            <Text
              key={at}
              role="link"
              style={[styles.link, { color: t.link }]}
              onPress={() => setOpen(true)}
            >
              {piece}
            </Text>
          ),
        )}
      </Text>
      <PolicyModal visible={open} onClose={() => setOpen(false)} />
    </>
  )
}

const styles = StyleSheet.create({ link: { textDecorationLine: 'underline' } })
