/*
 * Draws the two tabs of services, the search, the suggestions and the rows, all from the state
 * that useServiceList holds. Typing goes back through setTyped, and the rows follow once the
 * search has settled. The tab decides what a row can do: an offered service opens and can be
 * deleted, a deleted one can only be restored. Items already loaded stay on show when a later load
 * fails.
 */
import { useHasGst } from '#/billing/useSeller'
import { useMayDo } from '#/desks/kit/useMaySend'
import { tr } from '#/i18n/tr'
import type { ServiceRecord } from '#/sell/bill/addons/services/client'
import { useTemplate } from '#/trade/useTemplate'
import { useTradePicture } from '#/trade/useTradePicture'
import { Card } from '#/ui/compact/Card'
import { Chips } from '#/ui/compact/Chips'
import { Field } from '#/ui/compact/Field'
import { Foot } from '#/ui/compact/Foot'
import { Note } from '#/ui/compact/Note'
import { ScreenState } from '#/ui/compact/ScreenState'
import { ServiceRow } from './ServiceRow'
import { Suggestions } from './Suggestions'
import type { ServiceTab, useServiceList } from './useServiceList'

interface ServiceListProps {
  /**
   * The caller owns this state, since its title bar and its form need the same connection state
   * and reload.
   */
  list: ReturnType<typeof useServiceList>
  onAdd: () => void
  onSuggestion: (name: string, sac: string) => void
  onOpen: (item: ServiceRecord) => void
}

export function ServiceList({ list, onAdd, onSuggestion, onOpen }: ServiceListProps) {
  const { tab, items, search, error, working } = list
  const isOffered = tab === 'active'
  // Without this right a row has neither Delete nor Restore; offered services can still be opened.
  const mayRemove = useMayDo('DELETE /service-items')
  // Takes the settled search, not the typed text, so the words match the items that were loaded.
  const empty = useEmptyWords(tab, search !== '')
  return (
    <>
      <Chips<ServiceTab>
        items={[
          { key: 'active', label: tr('Offered') },
          { key: 'deleted', label: tr('Deleted') },
        ]}
        value={tab}
        onChange={list.setTab}
      />
      <Field
        label={tr('Search')}
        placeholder={tr('Search name, code or SAC')}
        value={list.typed}
        onChangeText={list.setTyped}
      />
      {list.problem !== '' && <Note tone="danger">{list.problem}</Note>}
      {isOffered && items && search === '' && <Suggestions items={items} onPick={onSuggestion} />}
      <ScreenState
        loading={!items && !error}
        error={items ? undefined : error}
        onRetry={() => void list.changed()}
        skeletonRows={5}
        isEmpty={items?.length === 0}
        empty={{ ...empty, ...(isOffered && !search && { onAction: onAdd }) }}
      >
        <Card flush>
          {items?.map((item, at) => (
            <ServiceRow
              key={item.id}
              item={item}
              first={at === 0}
              onOpen={isOffered ? () => onOpen(item) : undefined}
              action={
                mayRemove
                  ? {
                      label: isOffered ? tr('Delete') : tr('Restore'),
                      busy: working === item.id,
                      // Deleting asks first, while restoring, which a delete can undo, is sent at
                      // once.
                      onPress: () => (isOffered ? list.askToDelete(item) : list.restore(item)),
                    }
                  : undefined
              }
            />
          ))}
        </Card>
      </ScreenState>
      <Foot>
        {tr(
          'Deleting stops a service being offered on new bills. Bills already raised are never changed.',
        )}
      </Foot>
    </>
  )
}

/**
 * Picks the words for an empty list. A search comes before the tab in effect: on the deleted tab
 * too, a search without results says that nothing matched.
 */
function useEmptyWords(tab: ServiceTab, isSearch: boolean) {
  const { words } = useTemplate()
  const of = useTradePicture()
  const hasGst = useHasGst()
  if (tab === 'deleted' && !isSearch) {
    return {
      title: tr('Nothing deleted'),
      body: tr('Services you delete land here and can be restored.'),
    }
  }
  if (isSearch) {
    return { title: tr('No match'), body: tr('Nothing matched that name, code or SAC.') }
  }
  // Reached on the offered tab without a search, the same case in which the list passes onAction,
  // so the label and its action appear together.
  return {
    of,
    title: tr('No services yet'),
    body: hasGst
      ? `${tr(words.serviceItemsEmpty)} ${tr('Each needs a SAC code (4 or 6 digits) for the GST return.')}`
      : tr(words.serviceItemsEmpty),
    actionLabel: tr('Add a service'),
  }
}
