/*
 * Writes the name as one text with two coloured parts nested in it, so that font, size and the
 * limit on lines hold for the whole name.
 */
import { type StyleProp, Text, type TextStyle } from 'react-native'
import { APP_MODE } from '#/app/mode'
import { type ThemeTokens, logoColors } from '../theme/theme'

/**
 * Cut where the colour changes, not by syllable or meaning.
 */
const [first, second, third] = APP_MODE === 'counter' ? ['Pell', 'mark', ''] : ['Or', 'van', 'ta']

interface WordmarkProps {
  t: ThemeTokens
  style?: StyleProp<TextStyle>
  numberOfLines?: number
}

/** The product's name in its three colours. */
export function Wordmark({ t, style, numberOfLines }: WordmarkProps) {
  // `style` comes after the first colour and may replace it; the nested parts keep theirs.
  const colours = logoColors[t.mode]
  return (
    <Text style={[{ color: t.textPrimary }, style]} numberOfLines={numberOfLines}>
      {first}
      <Text style={{ color: colours.word }}>{second}</Text>
      <Text style={{ color: colours.wordOs }}>{third}</Text>
    </Text>
  )
}
