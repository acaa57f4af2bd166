/*
 * Draws one category with its item count, and below that either its actions or a text box for a
 * name. Which one is shown depends on the editor passed in, as the row keeps no state. Opening,
 * typing and cancelling all go through onEdit, and the row is drawn again with what the parent
 * then holds.
 */
import { StyleSheet, Text, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { Btn } from '#/ui/compact/Btn'
import { Chip } from '#/ui/doc/Chip'
import { TextField } from '#/ui/signin/TextField'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { ChipWrap } from '#/masters/items/parts/ChipWrap'
import { categoryLabel, LONGEST_CATEGORY } from '../rules/categories'
import type { RowEditor } from './useCategoryChanges'

interface CategoryRowProps {
  name: string
  depth: number
  /**
   * Ready to show, words included.
   */
  count: string
  isFirst: boolean
  online: boolean
  busy: boolean
  /** While this row is being edited. */
  editor: RowEditor | null
  /**
   * Gets the whole change at each keystroke, not only the text, and null to close the editor.
   */
  onEdit: (change: Omit<RowEditor, 'id'> | null) => void
  onSave: (editor: RowEditor) => void
  onDelete: () => void
}

export function CategoryRow({
  name,
  depth,
  count,
  isFirst,
  online,
  busy,
  editor,
  onEdit,
  onSave,
  onDelete,
}: CategoryRowProps) {
  const t = useTheme()
  // The same box serves both modes. A sub-category starts from an empty text, a rename from the
  // present name.
  const hint = editor?.mode === 'sub' ? tr('Sub-category name') : tr('New name')
  // Only rows at depth 0 offer a sub-category, which keeps the tree at two levels. If the
  // connection goes while a name is being typed, the box and its text stay and only Save is
  // disabled; a row that is not being edited loses its chips.
  return (
    <View
      style={[
        styles.row,
        !isFirst && { borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: t.divider },
        depth > 0 && styles.sub,
      ]}
    >
      <View style={styles.top}>
        <Text style={[styles.name, { color: t.textPrimary }]}>{categoryLabel(name, depth)}</Text>
        <Text style={[styles.count, { color: t.textTertiary }]}>{count}</Text>
      </View>
      {editor ? (
        <>
          <TextField
            t={t}
            autoFocus
            autoCapitalize="words"
            maxLength={LONGEST_CATEGORY}
            placeholder={hint}
            name=""
            value={editor.text}
            onChangeText={(text) => onEdit({ mode: editor.mode, text })}
          />
          <View style={styles.buttons}>
            <Btn
              label={tr('Save')}
              busy={busy}
              disabled={!online || !editor.text.trim()}
              onPress={() => onSave(editor)}
              style={styles.button}
            />
            <Btn
              label={tr('Cancel')}
              kind="ghost"
              onPress={() => onEdit(null)}
              style={styles.button}
            />
          </View>
        </>
      ) : (
        online && (
          <ChipWrap>
            {depth === 0 && (
              <Chip
                label={tr('+ Sub-category')}
                onPress={() => onEdit({ mode: 'sub', text: '' })}
              />
            )}
            <Chip label={tr('Rename')} onPress={() => onEdit({ mode: 'rename', text: name })} />
            <Chip label={tr('Delete')} disabled={busy} onPress={onDelete} />
          </ChipWrap>
        )
      )}
    </View>
  )
}

/**
 * The left padding of a sub-category wins over the horizontal one, so it starts at 30 instead of
 * 14, while the right edge stays in line with the other rows.
 */
const styles = StyleSheet.create({
  row: { gap: 8, paddingVertical: 12, paddingHorizontal: 14 },
  sub: { paddingLeft: 30 },
  top: { flexDirection: 'row', alignItems: 'baseline', gap: 10 },
  name: { flex: 1, fontFamily: fonts.semibold, fontSize: textSize.body },
  count: { fontFamily: fonts.medium, fontSize: textSize.label },
  buttons: { flexDirection: 'row', gap: 8 },
  button: { flex: 1 },
})
