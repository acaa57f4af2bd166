/*
 * Lists the places that keep stock, one row each, with a title, a line of facts and the quantity
 * there. The load's state comes in from the caller, `titleOf` and `factsOf` turn each godown into
 * words, and a press hands the whole godown back through `onOpen`. It changes nothing itself.
 */
import { qtyText } from '#/billing/units'
import { StyleSheet, View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { Btn } from '#/ui/compact/Btn'
import { Card } from '#/ui/compact/Card'
import { Foot } from '#/ui/compact/Foot'
import { ScreenState } from '#/ui/compact/ScreenState'
import { dotted } from '#/ui/dotted'
import type { LoadState } from '#/ui/page/useLoad'
import type { Godown } from '#/masters/stock/client'
import { ListRow } from '#/masters/stock/inventory/parts/ListRow'

interface GodownListProps {
  places: LoadState<Godown[]>
  /** For whoever may add one. */
  onAdd: (() => void) | undefined
  /**
   * Gets the godown as it was listed, not just its id.
   */
  onOpen: (godown: Godown) => void
}

/**
 * A plain godown gets no word for its kind. A main showroom called Front gives three parts: the
 * name, main and Showroom.
 */
const titleOf = ({ name, isDefault, kind }: Godown): string =>
  dotted([name, isDefault && tr('main'), kind === 'SHOWROOM' && tr('Showroom')])

/**
 * A missing `productCount` counts as 0 and reads as nothing kept here; 1 takes the singular words
 * and 2 or more the plural.
 */
function factsOf({ code, productCount = 0, isActive }: Godown): string {
  const items =
    productCount === 0
      ? tr('nothing kept here')
      : productCount === 1
        ? trf('{0} item', productCount)
        : trf('{0} items', productCount)
  return dotted([code, items, !isActive && tr('not in use')])
}

/** All places where goods are kept, those that are switched off too. */
export function GodownList({ places, onAdd, onOpen }: GodownListProps) {
  const { data, error, reload } = places
  // The add button stands above the list only when the list has rows. With none, the same action
  // moves into the empty state, so it is not offered twice; without `onAdd` it appears in neither
  // place. An error shows only while there is no data, and a missing total is drawn as 0.
  return (
    <>
      {data && data.length > 0 && onAdd && (
        <Btn label={tr('+ Add godown')} onPress={onAdd} style={styles.add} />
      )}
      <ScreenState
        loading={!data && !error}
        error={data ? undefined : error}
        isEmpty={data?.length === 0}
        empty={{
          of: 'goods',
          title: tr('No godowns set up'),
          body: tr(
            'A godown is a place you keep stock — the shop itself, a back room, a warehouse. Until you add one, all your stock simply counts as one place.',
          ),
          ...(onAdd && { actionLabel: tr('Add a godown'), onAction: onAdd }),
        }}
        onRetry={() => void reload()}
        skeletonRows={3}
      >
        <>
          <Card flush>
            {data?.map((godown, at) => (
              <View key={godown.id} style={!godown.isActive && styles.off}>
                <ListRow
                  name={titleOf(godown)}
                  facts={factsOf(godown)}
                  value={qtyText(godown.totalQuantity ?? '0')}
                  isFirst={at === 0}
                  isLast={at === data.length - 1}
                  onPress={() => onOpen(godown)}
                />
              </View>
            ))}
          </Card>
          <Foot>
            {tr(
              'These numbers say where your stock is sitting, not how much you have. Every location plus everything on the road adds up to the shop total under Inventory — that is the figure your bills and reports use.',
            )}
          </Foot>
        </>
      </ScreenState>
    </>
  )
}

const styles = StyleSheet.create({ add: { marginBottom: 14 }, off: { opacity: 0.5 } })
