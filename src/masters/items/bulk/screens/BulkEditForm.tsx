/*
 * Lets the user choose many items, type one set of changes and look at the outcome before saving
 * it. Chosen ids and the typed draft are kept apart: the live items narrow the ids down to those
 * the server may change, and readBulkDraft turns the draft into changes. The check button hands
 * useBulkChange a sender holding both; once a result arrives, the form gives way to ResultView.
 * All state stays in this component, so closing the result brings back the same choice and draft,
 * unless a save has cleared the choice.
 */
import { useCallback, useMemo, useState } from 'react'
import { View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { useBackGuard } from '#/shell/backGuards'
import type { Product } from '#/store/records/Product'
import { useConnection } from '#/store/useConnection'
import { useTrade } from '#/trade/useTrade'
import { Btn } from '#/ui/compact/Btn'
import { Foot } from '#/ui/compact/Foot'
import { Label } from '#/ui/compact/Label'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { Note } from '#/ui/compact/Note'
import { Screen } from '#/ui/compact/Screen'
import { Input } from '#/ui/doc/Input'
import { askToLeave, useAskedBack } from '#/ui/page/useAskedBack'
import { bulkEdit } from '#/masters/items/catalogue/client'
import { useCategories } from '#/masters/items/catalogue/useCategories'
import { CannotSave } from '#/settings/team/parts/CannotSave'
import { BulkOffline } from '../parts/BulkOffline'
import { ChangeFields } from '../parts/ChangeFields'
import { ChooseItems } from '../parts/ChooseItems'
import { GarmentFilters, garmentTest, NO_FILTERS } from '../parts/GarmentFilters'
import { ResultView } from '../parts/ResultView'
import { NO_CHANGES, readBulkDraft } from '../rules/bulkDraft'
import { changedFields } from '../changedFields'
import { useBulkChange } from '../useBulkChange'
import { changeableId, useBulkItems } from '../useBulkItems'

interface BulkEditFormProps {
  onBack: () => void
  onOpenSheet: () => void
}

/**
 * Shared as the empty choice; toggling copies the set before changing it, so this one stays empty.
 */
const NOBODY: ReadonlySet<string> = new Set()

export function BulkEditForm({ onBack, onOpenSheet }: BulkEditFormProps) {
  const { online } = useConnection()
  const trade = useTrade()
  const isJeweller = trade === 'jewellery'
  const [filters, setFilters] = useState(NO_FILTERS)
  // Memoised because useBulkItems searches again whenever the test it is given is a new function.
  const fits = useMemo(() => garmentTest(filters), [filters])
  const { items, isArriving, found, search, sought, setSearch, chips } = useBulkItems(fits)
  const [chosen, setChosen] = useState(NOBODY)
  const [draft, setDraft] = useState(NO_CHANGES)
  const categories = useCategories() ?? []
  /** The changes stay typed for the next items. */
  const [saved, setSaved] = useState(NO_CHANGES)
  // Runs after a successful save. The choice is emptied, so the same change is not sent twice to
  // the same items by a second press, and the draft becomes the saved one, so leaving asks
  // nothing.
  const change = useBulkChange(() => {
    setChosen(NOBODY)
    setSaved(draft)
  })
  const { result, busy, closeResult } = change

  // Taken from all items, not from those found, so a choice survives a later search or filter. An
  // id whose item is gone drops out here.
  const picked = useMemo(() => (items ?? []).filter(({ id }) => chosen.has(id)), [items, chosen])
  // Items with something unsent give null and fall away: of 3 picked with 1 unsent, 2 ids are sent
  // and the note below counts 1 left out.
  const ids = picked.flatMap((item) => changeableId(item) ?? [])
  // Counts the picked items before the unsent ones fall away, so a HUID is bad for two picked
  // items even if just one can be sent.
  const { changes, isBad } = readBulkDraft(draft, isJeweller, picked.length)
  // An untouched draft gives an empty changes object, which keeps the button disabled even with
  // items chosen.
  const isReady = online && ids.length > 0 && Object.keys(changes).length > 0 && !isBad && !busy
  // Compares identity, not content: each edit makes a new draft object, so a text typed and erased
  // again still counts as typed.
  const isTyped = draft !== saved
  const back = useAskedBack(result === null && isTyped, onBack)
  // While a result is shown, going back closes it and returns to the form instead of leaving the
  // screen.
  useBackGuard(result !== null, closeResult)

  // Works from the current set and has no dependencies, so the function stays the same between
  // renders of the list.
  const toggle = useCallback(({ id }: Product) => {
    setChosen((now) => {
      const next = new Set(now)
      // Set.delete answers false when the id was absent, so one call both removes a chosen id and
      // tells when to add it.
      if (!next.delete(id)) next.add(id)
      return next
    })
  }, [])

  // Stands after the hooks above, since React needs them called in the same order in each render.
  if (result) {
    return (
      <ResultView
        hasStatus
        result={result}
        change={change}
        linesOf={(row) => changedFields(row, categories)}
        foot={tr(
          'The GST engine has the last word: a rate that does not match the HSN is corrected, and the note says so.',
        )}
        onDone={closeResult}
        onBack={closeResult}
      />
    )
  }
  const left = picked.length - ids.length
  const fields = (
    <>
      <Label>{tr('2 · WHAT TO CHANGE (leave blank to keep)')}</Label>
      <ChangeFields
        draft={draft}
        isJeweller={isJeweller}
        onChange={(next) => setDraft((now) => ({ ...now, ...next }))}
      />
      {isBad && (
        <Note tone="danger">
          {tr(
            'Check the numbers: prices in rupees, HSN of 4, 6 or 8 digits, reorder level as a number.',
          )}
        </Note>
      )}
      {change.problem ? <Note tone="danger">{change.problem}</Note> : null}
      <Btn
        label={trf('Check {0} items', ids.length)}
        busy={busy}
        disabled={!isReady}
        onPress={() => void change.check((keyed) => bulkEdit(ids, changes, keyed))}
      />
      <Foot>{tr('Nothing is saved until you see the before and after and press Save.')}</Foot>
    </>
  )
  return (
    <Screen
      title={tr('Change many items')}
      sub={trf('{0} chosen', chosen.size)}
      onBack={back}
      online={online}
      side={fields}
    >
      <CannotSave form="POST /products/bulk-edit" />
      <Btn
        kind="ghost"
        label={tr('Rate-change sheet')}
        onPress={() => (isTyped ? askToLeave(onOpenSheet) : onOpenSheet())}
        style={{ marginBottom: 14 }}
      />
      {!online && <BulkOffline />}
      <Label>{tr('1 · CHOOSE ITEMS')}</Label>
      {chips}
      {trade === 'garments' && (
        <GarmentFilters items={items ?? []} value={filters} onChange={setFilters} />
      )}
      <Input
        placeholder={tr('Search items…')}
        name=""
        value={search}
        onChangeText={setSearch}
        style={{ marginBottom: 10 }}
      />
      <View style={{ flexDirection: 'row', gap: 10, marginBottom: 10 }}>
        <Btn
          kind="ghost"
          label={trf('Select all {0}', found?.length ?? 0)}
          disabled={!found?.length}
          onPress={() =>
            setChosen((now) => new Set([...now, ...(found ?? []).map(({ id }) => id)]))
          }
        />
        <Btn
          kind="ghost"
          label={tr('Clear')}
          disabled={chosen.size === 0}
          onPress={() => setChosen(NOBODY)}
        />
      </View>
      {found && !isArriving ? (
        <ChooseItems
          items={found}
          of={sought}
          chosen={chosen}
          isJeweller={isJeweller}
          onToggle={toggle}
        />
      ) : (
        <LoadingRows rows={4} />
      )}
      {left > 0 && (
        <Note>
          {trf(
            '{0} of the chosen items have not synced yet and will be left out. Sync, then try again.',
            left,
          )}
        </Note>
      )}
    </Screen>
  )
}
