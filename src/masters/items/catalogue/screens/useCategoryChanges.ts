/*
 * Holds the state behind a list of categories: the name being added, the open row editor, the item
 * counts and one message. Adding, renaming and deleting go through run, which books the request
 * and, once that succeeds, clears the inputs and starts a sync. Deleting looks at the counts
 * first, so a category found in use is refused without a request.
 */
import { useState } from 'react'
import { tr, trf } from '#/i18n/tr'
import type { Keyed } from '#/net/requestHeaders'
import { alert } from '#/platform/alert'
import { eq } from '#/store/clauses'
import { products } from '#/store/database'
import type { ItemCategory } from '#/store/records/ItemCategory'
import { syncNow } from '#/store/sync/syncNow'
import { useQuery } from '#/store/useQuery'
import { useBooking } from '#/ui/page/useBooking'
import { createCategory, deleteCategory, renameCategory } from '../client'
import { useCategories } from '../useCategories'

export interface RowEditor {
  /**
   * In 'sub' mode the parent of the category to be created, in 'rename' mode the category itself.
   */
  id: string
  mode: 'sub' | 'rename'
  text: string
}

const liveItems = () => products.query(eq('deleted_at', null))

/** The categories with their items, and what can be changed about them. */
export function useCategoryChanges() {
  const categories = useCategories()
  const items = useQuery(liveItems, [], ['category_id'])
  const [newName, setNewName] = useState('')
  const [editor, setEditor] = useState<RowEditor | null>(null)
  const [told, setTold] = useState('')
  const { busy, problem, book, clear } = useBooking({
    form: 'categories',
    doing: tr('change categories'),
  })

  // Items without a category are left out. Items in a, a and b give a 2 and b 1; countOf answers 0
  // for an id that is not in the map.
  const counts = new Map<string, number>()
  for (const { categoryId } of items ?? []) {
    if (categoryId) counts.set(categoryId, (counts.get(categoryId) ?? 0) + 1)
  }
  const countOf = (id: string): number => counts.get(id) ?? 0

  const run = async (
    step: string,
    change: (keyed: Keyed) => Promise<unknown>,
    success: string,
  ): Promise<void> => {
    setTold('')
    // The wording of the step matters: of add, sub, rename and delete, just the rename counts as
    // replacing. When the booking fails, the typed name and the open editor stay.
    if (!(await book(change, { step, replaces: step.startsWith('rename') }))) return
    setTold(success)
    setNewName('')
    setEditor(null)
    void syncNow()
  }
  const add = () => {
    const name = newName.trim()
    void run('add', (keyed) => createCategory(name, null, keyed), trf('{0} added.', name))
  }
  const saveEditor = ({ id, mode, text }: RowEditor) => {
    const name = text.trim()
    void run(
      `${mode} ${id}`,
      (keyed) =>
        mode === 'sub' ? createCategory(name, id, keyed) : renameCategory(id, name, keyed),
      tr('Saved.'),
    )
  }
  const remove = ({ id, name }: ItemCategory) => {
    // The sub-categories go with their parent, so their items count too: 2 in the category and 3
    // in a sub-category make 5, and the delete is refused.
    const within = (categories ?? []).filter((one) => one.id === id || one.parentId === id)
    const used = within.reduce((sum, one) => sum + countOf(one.id), 0)
    if (used > 0) {
      // The message shows a problem before told, so an earlier problem has to go or it would hide
      // this refusal.
      clear()
      setTold(
        trf(
          '{0} is used by {1}. Move the items to another category first (Change many items).',
          name,
          used === 1 ? tr('1 item') : trf('{0} items', used),
        ),
      )
      return
    }
    alert(trf('Delete {0}?', name), tr('Its sub-categories go too.'), [
      { text: tr('Keep it'), style: 'cancel' },
      {
        text: tr('Delete'),
        style: 'destructive',
        onPress: () =>
          void run(`delete ${id}`, (keyed) => deleteCategory(id, keyed), trf('{0} deleted.', name)),
      },
    ])
  }
  return {
    categories,
    countOf,
    newName,
    setNewName,
    editor,
    setEditor,
    busy,
    message: problem || told,
    add,
    saveEditor,
    remove,
  }
}
