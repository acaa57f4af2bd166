/*
 * Shows the categories as radio chips and lets the user add or rename one without leaving the
 * form. Chips come from the phone's own list, while adding, renaming and making "Other" go to the
 * server and so are offered only online. Each such change passes through run, which books the
 * request, asks for a sync pass, hands the category's id to the form and closes the name box. The
 * chosen id belongs to the parent, and only the name box and its text are kept here.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { categoryTree } from '#/store/catalogue'
import { syncNow } from '#/store/sync/syncNow'
import { useConnection } from '#/store/useConnection'
import { Chip } from '#/ui/doc/Chip'
import { Input } from '#/ui/doc/Input'
import { ChipWrap } from '#/masters/items/parts/ChipWrap'
import type { Keyed } from '#/net/requestHeaders'
import { Words } from '#/ui/Words'
import { useBooking } from '#/ui/page/useBooking'
import { createCategory, ensureOtherCategory, renameCategory } from '../client'
import { categoryLabel, LONGEST_CATEGORY } from '../rules/categories'
import { useCategories } from '../useCategories'

interface CategoryPickerProps {
  /** The chosen category, or null. */
  value: string | null
  onChange: (id: string | null) => void
}

/** Chooses one category, and makes or renames one in place. */
export function CategoryPicker({ value, onChange }: CategoryPickerProps) {
  const { online } = useConnection()
  const categories = useCategories()
  const [typing, setTyping] = useState<'add' | 'rename' | null>(null)
  const [name, setName] = useState('')
  const { busy, problem, book, clear } = useBooking<{ id: string }>({
    form: 'category of an item',
    doing: tr('change categories'),
  })

  const rows = categoryTree(categories ?? [])
  // Undefined when nothing is chosen or the id is not in the phone's list, and then Rename is not
  // offered.
  const chosen = rows.find(({ cat }) => cat.id === value)?.cat
  // Only top-level names count, whatever their case or outer spaces: " OTHER" hides the chip that
  // makes one, but a sub-category called "Other" does not.
  const hasOther = rows.some(
    ({ cat, depth }) => depth === 0 && cat.name.trim().toLowerCase() === 'other',
  )
  // Clears the last problem too, so that a refusal of an earlier change does not stand under a
  // fresh box.
  const open = (mode: 'add' | 'rename') => {
    setName(mode === 'rename' ? (chosen?.name ?? '') : '')
    setTyping(mode)
    clear()
  }
  const run = async (step: string, change: (keyed: Keyed) => Promise<{ id: string }>) => {
    const category = await book(change, { step, replaces: step !== 'add' })
    // Without an answer the box stays open with its text, so the name can be sent again without
    // retyping, and the form's choice is left alone.
    if (!category) return
    // The chip comes with the next pull, whether or not this one gets through.
    await syncNow().catch(() => undefined)
    onChange(category.id)
    setTyping(null)
    setName('')
  }
  // Reached from the keyboard as well as from the chip, and neither is disabled while saving, so
  // busy has to be checked here. A name of spaces only is ignored.
  const saveName = () => {
    const typed = name.trim()
    if (busy || !typed) return
    // New categories made here have no parent. A rename needs a chosen category; its step holds
    // the id, so renames of two categories are different steps. The server's answer to a rename is
    // not used, so the known id is returned in the shape that run expects.
    void (typing === 'add' || !value
      ? run('add', (keyed) => createCategory(typed, null, keyed))
      : run(`rename ${value}`, async (keyed) => {
          await renameCategory(value, typed, keyed)
          return { id: value }
        }))
  }
  return (
    <View style={styles.column}>
      {categories && (
        <ChipWrap label={tr('Category')}>
          <Chip role="radio" label={tr('None')} isOn={!value} onPress={() => onChange(null)} />
          {rows.map(({ cat, depth }) => (
            <Chip
              key={cat.id}
              role="radio"
              label={categoryLabel(cat.name, depth)}
              isOn={cat.id === value}
              onPress={() => onChange(cat.id)}
            />
          ))}
          {online && !hasOther && (
            <Chip
              label={tr('Other')}
              disabled={busy}
              onPress={() => void run('other', ensureOtherCategory)}
            />
          )}
        </ChipWrap>
      )}
      {typing ? (
        <>
          <Input
            autoFocus
            autoCapitalize="words"
            maxLength={LONGEST_CATEGORY}
            placeholder={typing === 'add' ? tr('New category, e.g. Snacks') : tr('Category name')}
            name=""
            value={name}
            onChangeText={setName}
            onSubmitEditing={saveName}
          />
          <ChipWrap>
            <Chip
              isOn
              label={busy ? tr('Saving…') : typing === 'add' ? tr('Add') : tr('Save')}
              onPress={saveName}
            />
            <Chip
              label={tr('Cancel')}
              onPress={() => {
                setTyping(null)
                clear()
              }}
            />
          </ChipWrap>
        </>
      ) : online ? (
        <ChipWrap>
          <Chip label={tr('+ New category')} onPress={() => open('add')} />
          {chosen && <Chip label={tr('Rename')} onPress={() => open('rename')} />}
        </ChipWrap>
      ) : (
        <Words tone="quiet">{tr('Adding or renaming a category needs a connection.')}</Words>
      )}
      {problem ? (
        <Words tone="danger" alert>
          {problem}
        </Words>
      ) : null}
    </View>
  )
}

const styles = StyleSheet.create({ column: { gap: 10 } })
