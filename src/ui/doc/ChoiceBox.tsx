import { Pressable, Text } from 'react-native'
import { fonts, soft, textSize, useTheme } from '../theme/theme'
import { inputBox } from './Input'

interface ChoiceBoxProps {
  /** What is chosen. */
  text: string | undefined
  /** What to choose, while nothing is. */
  hint: string
  disabled?: boolean | undefined
  onPress: () => void
}

/** Looks like an input, and opens a sheet to choose from. */
export function ChoiceBox({ text, hint, disabled = false, onPress }: ChoiceBoxProps) {
  const t = useTheme()
  return (
    <Pressable
      role="button"
      aria-disabled={disabled}
      disabled={disabled}
      onPress={onPress}
      style={[
        inputBox,
        { justifyContent: 'center', backgroundColor: t.inputBg, borderColor: t.inputBorder },
        soft(t, 'press'),
        disabled && { opacity: 0.6 },
      ]}
    >
      <Text
        numberOfLines={1}
        style={{
          fontFamily: fonts.medium,
          fontSize: textSize.body,
          color: text ? t.textPrimary : t.textTertiary,
        }}
      >
        {text || hint}
      </Text>
    </Pressable>
  )
}
