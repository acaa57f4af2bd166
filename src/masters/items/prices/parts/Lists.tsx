/*
 * Draws the price lists that the parent has loaded, with the number of items, the description and
 * whether the list is on. It keeps no state: opening a list, starting a new one and retrying a
 * failed load all go back through the props.
 */
import { tr, trf } from '#/i18n/tr'
import { ScreenState } from '#/ui/compact/ScreenState'
import { DocRow } from '#/ui/doc/DocRow'
import type { LoadState } from '#/ui/page/useLoad'
import type { PriceListRecord } from '../client'

interface ListsProps {
  load: LoadState<readonly PriceListRecord[]>
  onOpen: (list: PriceListRecord) => void
  onNew: () => void
}

const itemsIn = ({ itemCount }: PriceListRecord): string =>
  itemCount === 1 ? tr('1 item') : trf('{0} items', itemCount)

export function Lists({ load, onOpen, onNew }: ListsProps) {
  // Lists that are already there win over an error, so a failed reload leaves them on the screen.
  // The error shows only while there is no data, and loading means that neither has come yet.
  const { data: lists, error, reload } = load
  return (
    <ScreenState
      loading={!lists && !error}
      error={lists ? undefined : error}
      onRetry={() => void reload()}
      skeletonRows={3}
      isEmpty={lists?.length === 0}
      empty={{
        of: 'goods',
        title: tr('No price lists yet'),
        body: tr(
          'Make one for wholesale buyers or regular customers, then set the price of each item in it.',
        ),
        actionLabel: tr('+ New price list'),
        onAction: onNew,
      }}
    >
      {lists?.map((list) => (
        <DocRow
          key={list.id}
          title={list.name}
          sub={[itemsIn(list), list.description].filter(Boolean).join(' · ')}
          tag={
            list.isActive
              ? { label: tr('On'), tone: 'done' }
              : { label: tr('Switched off'), tone: 'off' }
          }
          onPress={() => onOpen(list)}
        />
      ))}
    </ScreenState>
  )
}
