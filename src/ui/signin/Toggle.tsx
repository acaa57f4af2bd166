import { Platform, Switch } from 'react-native'
import { useTheme } from '../theme/theme'

interface ToggleProps {
  value: boolean
  onChange: (value: boolean) => void
  disabled?: boolean | undefined
  /** Spoken name. */
  label?: string | undefined
  /** Track colour when on. */
  color?: string | undefined
  /** Left out of the accessibility tree: the row around it speaks for it. */
  inert?: boolean
}

export function Toggle({ value, onChange, disabled, label, color, inert = false }: ToggleProps) {
  const t = useTheme()
  return (
    <Switch
      value={value}
      onValueChange={onChange}
      disabled={disabled}
      trackColor={{ false: t.inputBorder, true: color ?? t.accent }}
      thumbColor={value ? t.accentText : t.textSecondary}
      // The browser's switch takes the colour of its thumb when on from here alone.
      {...(Platform.OS === 'web' && { activeThumbColor: t.accentText })}
      // A row that is switched off fades as a whole.
      style={disabled && !inert && { opacity: 0.5 }}
      aria-label={label}
      aria-hidden={inert}
      importantForAccessibility={inert ? 'no-hide-descendants' : 'auto'}
    />
  )
}
