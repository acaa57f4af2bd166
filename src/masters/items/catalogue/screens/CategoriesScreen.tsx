/*
 * Lets the user see, add, rename, nest and delete categories. The hook useCategoryChanges holds
 * the list, the new name, the open editor and the busy state, and makes the changes; this screen
 * only passes them on to the card for a new name and to a row for each category. Rows come from
 * categoryTree, which gives each category with its depth. Offline the list can still be read, but
 * the means to change it are hidden or disabled.
 */
import { tr, trf } from '#/i18n/tr'
import { CannotSave } from '#/settings/team/parts/CannotSave'
import { categoryTree } from '#/store/catalogue'
import { useArriving } from '#/store/useArriving'
import { useConnection } from '#/store/useConnection'
import { Btn } from '#/ui/compact/Btn'
import { Card } from '#/ui/compact/Card'
import { Field } from '#/ui/compact/Field'
import { Foot } from '#/ui/compact/Foot'
import { Note } from '#/ui/compact/Note'
import { Screen } from '#/ui/compact/Screen'
import { ScreenState } from '#/ui/compact/ScreenState'
import { LONGEST_CATEGORY } from '../rules/categories'
import { CategoryRow } from './CategoryRow'
import { useCategoryChanges } from './useCategoryChanges'

export function CategoriesScreen({ onBack }: { onBack: () => void }) {
  const { online } = useConnection()
  // While categories are still arriving, an empty list counts as loading, so that "No categories
  // yet" is not shown too early.
  const isArriving = useArriving('itemCategories')
  const shop = useCategoryChanges()
  // There is one editor for the whole screen, matched to its row by id, so opening it on another
  // row takes it from the first. A row does not know its id: the id is added to what it reports,
  // and null, which closes the editor, goes through as it is. Both forms share one busy flag, so
  // the Add button shows it only while no editor is open.
  const { categories, newName, editor, busy, message } = shop
  return (
    <Screen
      title={tr('Categories')}
      sub={tr('Group your items — Snacks, Dairy, Namkeen…')}
      onBack={onBack}
      online={online}
    >
      {!online && (
        <Note>
          {tr(
            'Adding or changing categories needs a connection. Your items keep their categories offline.',
          )}
        </Note>
      )}
      {message ? <Note whole>{message}</Note> : null}
      <CannotSave form="POST /item-categories" />
      <Card style={{ marginBottom: 14 }}>
        <Field
          label={tr('New category')}
          placeholder={tr('Snacks')}
          autoCapitalize="words"
          maxLength={LONGEST_CATEGORY}
          value={newName}
          onChangeText={shop.setNewName}
        />
        <Btn
          label={tr('Add category')}
          busy={busy && !editor}
          disabled={!online || !newName.trim()}
          onPress={shop.add}
        />
      </Card>
      <ScreenState
        loading={!categories || (isArriving && categories.length === 0)}
        isEmpty={categories?.length === 0}
        empty={{
          of: 'goods',
          title: tr('No categories yet'),
          body: tr(
            'Make one above, then pick it on each item. Bills and reports can then show one group at a time.',
          ),
        }}
      >
        <Card flush>
          {categoryTree(categories ?? []).map(({ cat, depth }, at) => (
            <CategoryRow
              key={cat.id}
              name={cat.name}
              depth={depth}
              count={trf('{0} items', shop.countOf(cat.id))}
              isFirst={at === 0}
              online={online}
              busy={busy}
              editor={editor?.id === cat.id ? editor : null}
              onEdit={(change) => shop.setEditor(change && { id: cat.id, ...change })}
              onSave={shop.saveEditor}
              onDelete={() => shop.remove(cat)}
            />
          ))}
        </Card>
      </ScreenState>
      <Foot>
        {tr(
          'Two levels only: a category and its sub-categories. Choosing a category in a list also shows its sub-categories.',
        )}
      </Foot>
    </Screen>
  )
}
