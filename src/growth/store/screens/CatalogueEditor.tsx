/*
 * Shows the shop's items with a switch and an online price each, and saves the changes together.
 * `useCatalogue` holds the rows, the search and the unsaved changes; this screen only draws them
 * and hands back what is typed or pressed. A row reports an edit through `change`, the edit shows
 * up in `changes`, and Save sends what has gathered there.
 */
import { startTransition, useCallback, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import type { Product } from '#/store/records/Product'
import { useConnection } from '#/store/useConnection'
import { Btn } from '#/ui/compact/Btn'
import { Field } from '#/ui/compact/Field'
import { Foot } from '#/ui/compact/Foot'
import { ListScreen } from '#/ui/compact/ListScreen'
import { Note } from '#/ui/compact/Note'
import { ScreenState } from '#/ui/compact/ScreenState'
import { CatalogueRow } from './CatalogueRow'
import { useCatalogue } from './useCatalogue'

interface CatalogueEditorProps {
  onBack: () => void
  /**
   * Goes straight to `useCatalogue`; the screen itself does not call it.
   */
  onSaved: (words: string) => void
}

/** Which items are in the store, and at what price. */
export function CatalogueEditor({ onBack, onSaved }: CatalogueEditorProps) {
  const { online } = useConnection()
  const catalogue = useCatalogue(onSaved)
  const { rows, error, search, changes, priceProblem, problem, busy } = catalogue
  // At 0 the button reads plain "Save" and is disabled. A price problem disables it too, however
  // many changes wait.
  const count = changes.size
  const label = count === 1 ? trf('Save {0} change', count) : trf('Save {0} changes', count)
  const { stateFor, isArticle, change } = catalogue
  // Kept between renders, since a new function each time would give the list a reason to draw its
  // rows again.
  const renderItem = useCallback(
    ({ item }: { item: Product }) => {
      // Without a server id there is no state to spread, so the row gets neither `isVisible` nor
      // `price` and shows itself as not synced.
      const state = item.serverId ? stateFor(item.serverId) : null
      return <CatalogueRow item={item} isArticle={isArticle(item)} {...state} onChange={change} />
    },
    [stateFor, isArticle, change],
  )
  return (
    <ListScreen
      title={tr('Items in the store')}
      onBack={onBack}
      online={online}
      data={rows ?? []}
      extraData={changes}
      keyOf={({ id }) => id}
      renderItem={renderItem}
      onEndReached={catalogue.showMore}
      header={
        <>
          <Search onSearch={catalogue.setSearch} />
          {priceProblem ? <Note tone="danger">{priceProblem}</Note> : null}
          {problem ? <Note tone="danger">{problem}</Note> : null}
          <Btn
            label={count === 0 ? tr('Save') : label}
            busy={busy}
            disabled={count === 0 || priceProblem !== ''}
            onPress={catalogue.save}
            style={styles.save}
          />
        </>
      }
      empty={
        <ScreenState
          loading={!rows && !error}
          error={error}
          onRetry={() => void catalogue.reload()}
          skeletonRows={4}
          isEmpty
          empty={{
            title: search.trim() ? tr('No items match') : tr('No items yet'),
            body: tr('Items you add under Items appear here to put in the store.'),
          }}
        />
      }
      footer={
        <View style={styles.foot}>
          <Foot>
            {tr('The customer sees the store price. GST is added where the price is without it.')}
          </Foot>
        </View>
      }
    />
  )
}

/** The letter is drawn at once, and what it finds as soon as there is time for it. */
function Search({ onSearch }: { onSearch: (text: string) => void }) {
  const [text, setText] = useState('')
  return (
    <Field
      label={tr('Search your items')}
      value={text}
      onChangeText={(typed) => {
        setText(typed)
        // Only the search is put off. The field shows `text`, so if `setText` waited as well,
        // typing would lag behind the keys.
        startTransition(() => onSearch(typed))
      }}
      autoCorrect={false}
    />
  )
}

const styles = StyleSheet.create({
  save: { marginBottom: 12 },
  foot: { marginTop: 10 },
})
