/*
 * Draws a button that hands its press to the caller and can show the name of a file picked
 * earlier. Spoken name, ripple, disabling and style are put together once, then spread into one of
 * two pressables: AiPressable when `ai` is set, the plain Pressable otherwise. No state is kept
 * here, so file name and busy flag change only when the caller passes new ones.
 */
import {
  ActivityIndicator,
  Pressable,
  type PressableStateCallbackType,
  type StyleProp,
  StyleSheet,
  Text,
  View,
  type ViewStyle,
} from 'react-native'
import { tr } from '#/i18n/tr'
import { AiPressable } from '#/shell/consent/AiPressable'
import { fonts, ripple, type ThemeTokens, useTheme } from '../theme/theme'
import { FilePickIcon } from './FilePickIcon'

interface FilePickButtonProps {
  label: string
  /** Opens the camera or the file picker. */
  onPress: () => void
  /** The file that was picked. */
  fileName?: string | undefined
  icon?: 'file' | 'camera' | 'gallery' | undefined
  busy?: boolean | undefined
  disabled?: boolean | undefined
  /** The main action of the screen. */
  main?: boolean | undefined
  small?: boolean | undefined
  /** AI reads the file, so that the user must have agreed to it. */
  ai?: 'voice' | 'scan' | undefined
  style?: StyleProp<ViewStyle>
}

/**
 * On the accent fill, all texts and marks share one ink. On the quiet fill, the file name takes
 * the secondary colour and the icon alone carries the accent.
 */
const coloursOf = (t: ThemeTokens, main: boolean) =>
  main
    ? {
        fill: t.accent,
        border: t.accent,
        ink: t.accentText,
        file: t.accentText,
        mark: t.accentText,
      }
    : {
        fill: t.chipBg,
        border: t.cardBorder,
        ink: t.textPrimary,
        file: t.textSecondary,
        mark: t.accentInk,
      }

/** Starts the picking of a file or a photo; what is picked is the caller's business. */
export function FilePickButton({
  label,
  onPress,
  fileName,
  icon = 'file',
  busy = false,
  disabled = false,
  main = false,
  small = false,
  ai,
  style,
}: FilePickButtonProps) {
  const t = useTheme()
  const { fill, border, ink, file, mark } = coloursOf(t, main)
  // Busy blocks presses just as disabled does, so `onPress` cannot run again while the caller is
  // still at work.
  const idle = disabled || busy
  const button = {
    role: 'button',
    'aria-label': fileName ? `${label}. ${tr('Picked')}: ${fileName}` : label,
    disabled: idle,
    android_ripple: ripple(ink),
    // Later entries win: the caller's style can override size, fill and even opacity. Idle is
    // tested before pressed, so an idle button stays at 0.5.
    style: ({ pressed }: PressableStateCallbackType) => [
      styles.button,
      small && styles.small,
      { backgroundColor: fill, borderColor: border },
      { opacity: idle ? 0.5 : pressed ? 0.88 : 1 },
      style,
    ],
  } as const
  // Shared by both pressables. The spinner takes the icon's place in the row, so the label remains
  // while busy; an empty file name gets no line at all.
  const content = (
    <>
      <View style={styles.row}>
        {busy ? (
          <ActivityIndicator size="small" color={ink} />
        ) : (
          <FilePickIcon icon={icon} c={mark} />
        )}
        <Text numberOfLines={1} style={[styles.label, small && styles.smallLabel, { color: ink }]}>
          {label}
        </Text>
      </View>
      {fileName ? (
        <Text numberOfLines={1} style={[styles.file, { color: file }]}>
          {fileName}
        </Text>
      ) : null}
    </>
  )
  // The callback goes in as `onGo`, so AiPressable is what calls it, not a press handler set here.
  if (ai) {
    return (
      <AiPressable {...button} kind={ai} onGo={onPress}>
        {content}
      </AiPressable>
    )
  }
  return (
    <Pressable {...button} aria-disabled={idle} aria-busy={busy} onPress={onPress}>
      {content}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  button: {
    minHeight: 46,
    paddingHorizontal: 14,
    paddingVertical: 8,
    borderWidth: 1,
    borderRadius: 8,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
  },
  small: { minHeight: 36, paddingHorizontal: 12, paddingVertical: 5 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8, maxWidth: '100%' },
  label: { flexShrink: 1, fontFamily: fonts.semibold, fontSize: 13.5 },
  smallLabel: { fontSize: 12 },
  file: { fontFamily: fonts.medium, fontSize: 11, opacity: 0.9, marginTop: 2, maxWidth: '100%' },
})
