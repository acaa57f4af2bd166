import { type ReactNode, useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { FileButtons } from '#/books/reports/parts/FileButtons'
import type { FileFormat } from '#/books/reports/rules/reportTable'
import { tr, trf } from '#/i18n/tr'
import { dotted } from '#/ui/dotted'
import { Chevron } from '#/ui/icons/Chevron'
import { control, fonts, textSize, useTheme } from '#/ui/theme/theme'

export interface ListFile {
  /** Without its ending. */
  name: string
  get: (format: FileFormat) => Promise<Uint8Array>
  /** There is nothing to share while what was asked for is no question. */
  disabled?: boolean | undefined
}

interface FiltersProps {
  /** What is chosen: the button says it while the choices are folded away. */
  chosen?: readonly (string | false | null | undefined)[]
  /** The list as a file: the same rows as on the screen, written by the server. */
  file?: ListFile | undefined
  children?: ReactNode
}

/** What narrows a list, and what takes it along. Unfolded, they would stand where its first records are looked for. */
export function Filters({ chosen = [], file, children }: FiltersProps) {
  const [open, setOpen] = useState<'choices' | 'file' | null>(null)
  const toggle = (one: 'choices' | 'file') => setOpen(open === one ? null : one)
  const words = dotted(chosen)
  return (
    <View style={styles.around}>
      <View style={styles.row}>
        {children !== undefined && (
          <Fold
            label={words}
            name={trf('Filters: {0}', words)}
            isOpen={open === 'choices'}
            isWide
            onPress={() => toggle('choices')}
          />
        )}
        {file && (
          <Fold label={tr('File')} isOpen={open === 'file'} onPress={() => toggle('file')} />
        )}
      </View>
      {open === 'choices' && <View style={styles.choices}>{children}</View>}
      {open === 'file' && file && (
        <FileButtons
          make={file.get}
          nameOf={(format) => `${file.name}.${format}`}
          disabled={file.disabled}
        />
      )}
    </View>
  )
}

interface FoldProps {
  label: string
  name?: string
  isOpen: boolean
  isWide?: boolean
  onPress: () => void
}

function Fold({ label, name = label, isOpen, isWide = false, onPress }: FoldProps) {
  const t = useTheme()
  return (
    <Pressable
      role="button"
      aria-label={name}
      aria-expanded={isOpen}
      onPress={onPress}
      style={({ pressed }) => [
        styles.fold,
        isWide && styles.wide,
        { backgroundColor: t.chipBg, borderColor: t.cardBorder, opacity: pressed ? 0.7 : 1 },
      ]}
    >
      <Text style={[styles.label, { color: t.textPrimary }]} numberOfLines={1}>
        {label}
      </Text>
      <View style={isOpen && styles.turned}>
        <Chevron c={t.textSecondary} />
      </View>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  around: { marginVertical: 8 },
  row: { flexDirection: 'row', gap: 8 },
  choices: { marginTop: 4 },
  fold: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 6,
    minHeight: control.btnSmall,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 9,
  },
  wide: { flex: 1 },
  label: { flexShrink: 1, fontFamily: fonts.semibold, fontSize: textSize.button },
  turned: { transform: [{ rotate: '180deg' }] },
})
