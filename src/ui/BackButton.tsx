import { useContext } from 'react'
import { Pressable, StyleSheet } from 'react-native'
import { tr } from '../i18n/tr'
import { BackArrow } from './icons/BackArrow'
import { Here } from './page/leaving'
import { useTheme } from './theme/theme'

/** The arrow at the start of every header. It asks before a form is left that holds something. */
export function BackButton({ onPress }: { onPress?: (() => void) | undefined }) {
  const t = useTheme()
  const { leave } = useContext(Here)
  return (
    <Pressable
      role="button"
      aria-label={tr('Back')}
      onPress={onPress && (() => leave(onPress))}
      hitSlop={10}
      style={({ pressed }) => [styles.box, { opacity: pressed ? 0.6 : 1 }]}
    >
      <BackArrow c={t.textPrimary} />
    </Pressable>
  )
}

const styles = StyleSheet.create({
  box: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
})
