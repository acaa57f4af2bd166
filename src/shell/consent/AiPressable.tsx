import { Pressable, type PressableProps, type ViewStyle } from 'react-native'
import { tr } from '#/i18n/tr'
import { useAiGate } from './useAiGate'

/** Added to a control while the consent is off. */
export const greyed: ViewStyle = { opacity: 0.45, filter: 'grayscale(1)' }

interface AiPressableProps extends Omit<PressableProps, 'onPress' | 'accessibilityState'> {
  onGo: () => void
  kind: 'voice' | 'scan'
}

/** A control that opens something that AI does. Switched off, it opens the notice instead. */
export function AiPressable({ onGo, kind, style, ...pressable }: AiPressableProps) {
  const { off, guard } = useAiGate()
  return (
    <Pressable
      role="button"
      {...pressable}
      testID={`ai-${kind}`}
      onPress={guard(onGo)}
      style={(state) => [typeof style === 'function' ? style(state) : style, off && greyed]}
      {...(off && {
        accessibilityState: { disabled: true },
        accessibilityHint: tr(
          'Voice and scan are turned off. Tap to read the notice and turn them on.',
        ),
      })}
    />
  )
}
