/*
 * Shows the item that was looked up, with price, stock, trade facts, custom fields and sizes, and
 * offers the actions the hub allows for it. It keeps no state of its own: prices, stock and
 * permitted buttons are read from the hub on each render. Pressing a button or a size goes back to
 * the hub, which opens a panel or picks another item, and the card is drawn again from the result.
 * Stock is looked up by the server's id, whereas sizes are picked by the phone's id.
 */
import { StyleSheet, Text, View } from 'react-native'
import { formatPaise, qtyText } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { CustomFieldValues } from '#/masters/items/catalogue/parts/CustomFieldValues'
import { fieldTexts } from '#/masters/items/catalogue/rules/itemExtras'
import type { Product } from '#/store/records/Product'
import { Btn } from '#/ui/compact/Btn'
import { Card } from '#/ui/compact/Card'
import { Chips } from '#/ui/compact/Chips'
import { fonts, useTheme } from '#/ui/theme/theme'
import { priceText } from '../shelf/shelfPrice'
import { stockBadge, type StockBadge } from '../shelf/stockBadge'
import type { FloorHubInputs } from './FloorHub'
import { articleSizes } from '../rules/articleSizes'
import type { CardButton } from '../rules/hubTools'
import { cardFacts } from './cardFacts'
import { OrnamentValue } from './OrnamentValue'
import { useBatchHint } from './useBatchHint'
import type { Hub } from './useFloorHub'

interface ItemCardProps {
  item: Product
  hub: Hub
  inputs: FloorHubInputs
}

/** Everything about one item, and what can be done with it here. */
export function ItemCard({ item, hub, inputs }: ItemCardProps) {
  const t = useTheme()
  const { trade, sections, online } = inputs
  // Feeds `cardFacts` below, which gets the hint together with the item, the trade, the sections
  // and the present time. The time is read at render, so facts that depend on it are as fresh as
  // the last render.
  const hint = useBatchHint(item, trade, online)
  // A missing unit or MRP leaves its text out, and so does an MRP of 0 paise, which would
  // otherwise read as a real price.
  const { name, mrpPaise, unit, serverId } = item
  // An item without a server's id cannot be found in the stock map, so it gets no badge. While the
  // stock has not been read, `stockBadge` is given undefined and decides itself what to answer.
  const badge = serverId ? stockBadge(hub.stock?.[serverId]) : null
  return (
    <Card style={styles.card}>
      <Text style={[styles.name, { color: t.textPrimary }]} role="heading">
        {name}
      </Text>
      <View style={styles.prices}>
        <Text style={[styles.price, { color: t.textPrimary }]}>{priceText(item, hub.pricing)}</Text>
        {unit ? (
          <Text style={[styles.beside, { color: t.textSecondary }]}>{trf('per {0}', unit)}</Text>
        ) : null}
        {mrpPaise ? (
          <Text style={[styles.beside, { color: t.textSecondary }]}>
            {trf('MRP {0}', formatPaise(mrpPaise))}
          </Text>
        ) : null}
      </View>
      {badge && <Badge badge={badge} />}
      {cardFacts(item, trade, sections, hint, Date.now()).map(({ text, tone }) => (
        <Text
          key={text}
          style={[
            styles.fact,
            tone
              ? [styles.toned, { color: tone === 'bad' ? t.danger : t.warning }]
              : { color: t.textSecondary },
          ]}
        >
          {text}
        </Text>
      ))}
      <CustomFieldValues entity="ITEM" values={fieldTexts(item.customFields)} />
      {trade === 'jewellery' && <OrnamentValue item={item} />}
      <Sizes item={item} hub={hub} />
      <View style={styles.buttons}>
        {hub.buttonsOf(item).map((button) => (
          <Btn
            key={button}
            kind="ghost"
            label={buttonWord(button)}
            onPress={() => (button === 'basket' ? hub.toBasket(item) : hub.open({ is: button }))}
            style={styles.button}
          />
        ))}
      </View>
      {hub.canScan && (
        <Btn
          label={tr('Scan the next item')}
          onPress={() => hub.open({ is: 'scan' })}
          style={styles.next}
        />
      )}
    </Card>
  )
}

/**
 * Button names double as panel names: count, label and price go straight to `hub.open` as its `is`
 * tag. The basket button goes through `hub.toBasket` instead, as the basket has separate panels
 * for a quantity and for sizes. A new kind of button therefore needs a word here and a case in
 * `HubPanels`.
 */
function buttonWord(button: CardButton): string {
  switch (button) {
    case 'count':
      return tr('Add to count')
    case 'label':
      return tr('Add to label list')
    case 'price':
      return tr('Change price')
    case 'basket':
      return tr('Add to basket')
  }
}

/**
 * Pairs of theme keys, text colour first and background second; `Badge` takes them apart in that
 * order. `as const` keeps the names as literal types, so that they can index the theme.
 */
const BADGE_COLOURS = {
  ok: ['success', 'successBg'],
  low: ['warning', 'warningBg'],
  out: ['danger', 'dangerBg'],
} as const

function Badge({ badge: { kind, text } }: { badge: StockBadge }) {
  const t = useTheme()
  // Resolved at each render against the current theme, so a change of theme recolours the badge.
  // For the kind 'low' this gives `t.warning` on `t.warningBg`.
  const [ink, fill] = BADGE_COLOURS[kind]
  return <Text style={[styles.badge, { color: t[ink], backgroundColor: t[fill] }]}>{text}</Text>
}

/** The other sizes and colours of a garment, with what is left of each. */
function Sizes({ item, hub }: { item: Product; hub: Hub }) {
  // Before the items are read the search runs over an empty list. An article with no sizes draws
  // nothing, not even the label of the chips.
  const sizes = articleSizes(item, hub.items ?? [])
  if (sizes.length === 0) return null
  return (
    <Chips
      label={tr('Sizes and colours of this article')}
      items={sizes.map(({ id, serverId, variantSize, variantColour }) => {
        // The quantity left is undefined when the item has no server's id or the stock map has no
        // entry for it. The label then drops that part: size M in Blue reads "M · Blue" with no
        // number after it, so unknown stock is not shown as none.
        const left = serverId ? hub.stock?.[serverId]?.onHand : undefined
        return {
          key: id,
          label: [variantSize, variantColour, left && qtyText(left)].filter(Boolean).join(' · '),
        }
      })}
      value={item.id}
      onChange={(id) => {
        // The chip hands back the phone's id, and the hub needs the whole product. An id that is
        // not in the map changes nothing. A successful pick makes that size the hub's item, and
        // its chip becomes the marked one.
        const size = hub.byId.get(id)
        if (size) hub.pick(size)
      }}
      style={styles.sizes}
    />
  )
}

/**
 * A basis of 46% with room to grow puts two buttons on a row beside the gap of 10; an odd last one
 * stretches over the full width.
 */
const styles = StyleSheet.create({
  card: { gap: 4 },
  name: { fontFamily: fonts.heading, fontSize: 19, lineHeight: 26 },
  prices: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', columnGap: 10 },
  price: { fontFamily: fonts.heading, fontSize: 34, lineHeight: 44 },
  beside: { fontFamily: fonts.medium, fontSize: 15 },
  badge: {
    alignSelf: 'flex-start',
    fontFamily: fonts.semibold,
    fontSize: 13.5,
    borderRadius: 10,
    overflow: 'hidden',
    paddingHorizontal: 10,
    paddingVertical: 4,
    marginVertical: 4,
  },
  fact: { fontFamily: fonts.medium, fontSize: 14.5, lineHeight: 21 },
  toned: { fontFamily: fonts.semibold },
  sizes: { marginTop: 10, marginBottom: 0 },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: 10, marginTop: 14 },
  button: { flexGrow: 1, flexBasis: '46%', minHeight: 52 },
  next: { minHeight: 56, marginTop: 10 },
})
