/*
 * Draws a button for each floor tool that the hub offers, and opens the tool's panel in the hub
 * when it is pressed. The tiles are worked out from the hub at each render and keep no state of
 * their own. Where nothing at all is offered, a note tells the person whom to ask.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { Note } from '#/ui/compact/Note'
import { fonts, ripple, soft, useTheme } from '#/ui/theme/theme'
import type { Hub, HubPanel } from './useFloorHub'

interface Tile {
  label: string
  panel: HubPanel
  /** What waits behind it. */
  count?: number
}

function tilesOf({ tools, buttons, queue, basket }: Hub): Tile[] {
  // Lines in the open basket and whole baskets in the queue are added up: 3 lines and 2 queued
  // baskets show as 5.
  const waiting = basket.lines.length + queue.baskets.length
  // The order here is the order on the screen. Labels also serve as React keys, so two tiles must
  // not share one. The basket is looked up among the buttons, the rest among the tools.
  const all: (Tile & { offered: boolean })[] = [
    {
      label: tr('Stock count'),
      panel: { is: 'stockCount' },
      offered: tools.includes('stockCount'),
    },
    {
      label: tr('Label list'),
      panel: { is: 'labels' },
      count: queue.labels.length,
      offered: tools.includes('labelList'),
    },
    {
      label: tr('Basket for the counter'),
      panel: { is: 'basket' },
      count: waiting,
      offered: buttons.includes('basket'),
    },
    { label: tr('Add item'), panel: { is: 'itemForm' }, offered: tools.includes('addItem') },
    {
      label: tr('Add customer'),
      panel: { is: 'customer' },
      offered: tools.includes('addCustomer'),
    },
    { label: tr('Payment QR'), panel: { is: 'qr' }, offered: tools.includes('payQr') },
    { label: tr('Near expiry'), panel: { is: 'expiry' }, offered: tools.includes('nearExpiry') },
  ]
  return all.filter(({ offered }) => offered)
}

/** The floor tools of this trade and role. */
export function ToolTiles({ hub }: { hub: Hub }) {
  const t = useTheme()
  const tiles = tilesOf(hub)
  // The price check has no tile here. Somebody who may do only that must not be told that there is
  // nothing to do.
  if (tiles.length === 0 && !hub.tools.includes('priceCheck')) {
    return (
      <Note>
        {tr(
          'There is nothing for you to do on the floor here. Ask the owner about your role in Orvanta › POS › Staff & PINs.',
        )}
      </Note>
    )
  }
  // A count of 0 or none leaves the label bare; 3 labels give "Label list (3)".
  return (
    <View style={styles.tiles}>
      {tiles.map(({ label, panel, count = 0 }) => (
        <Pressable
          key={label}
          role="button"
          onPress={() => hub.open(panel)}
          android_ripple={ripple(t.textPrimary)}
          style={[
            styles.tile,
            { backgroundColor: t.surface, borderColor: t.cardBorder },
            soft(t, 'raiseSm'),
          ]}
        >
          <Text style={[styles.label, { color: t.textPrimary }]}>
            {count > 0 ? `${label} (${count})` : label}
          </Text>
        </Pressable>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  tiles: { flexDirection: 'row', flexWrap: 'wrap', gap: 10 },
  tile: {
    flexGrow: 1,
    flexBasis: '46%',
    minHeight: 72,
    borderWidth: 1,
    borderRadius: 16,
    overflow: 'hidden',
    paddingHorizontal: 14,
    paddingVertical: 8,
    justifyContent: 'center',
  },
  label: { fontFamily: fonts.semibold, fontSize: 15.5, lineHeight: 22 },
})
