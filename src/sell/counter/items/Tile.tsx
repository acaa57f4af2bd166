/*
 * Draws one item of the grid as a button: a picture or initials on a band, then the name, the
 * price and a stock badge. The list hands a mounted tile another item instead of making a new one,
 * and much here follows from that. The memo comparison decides whether the tile is drawn again,
 * `useShownAt` keeps the last items with the time each appeared, and a press is matched against
 * those times before `onPick` is called. Sizes come from `tileSize`, as the list works out its
 * rows from the same numbers.
 */
import { memo, useLayoutEffect, useRef } from 'react'
import { Image, Pressable, StyleSheet, Text, View } from 'react-native'
import { pressedAt } from '#/platform/pressedAt'
import { fonts, posTileColour, ripple, soft, useTheme } from '#/ui/theme/theme'
import { Icon } from '#/sell/till/look/Icon'
import { tileFace } from '../rules/tileFace'
import { BADGE_HEIGHT, BAND_HEIGHT, NAME_LINE, PRICE_LINE } from './tileSize'
import type { CartPricing } from '#/sell/till/rules/cartTotals'
import { priceText } from '#/sell/till/shelf/shelfPrice'
import type { StockBadge } from '#/sell/till/shelf/stockBadge'
import type { PosColour, PosTileLook } from '#/sell/till/rules/posConfig'
import type { Product } from '#/store/records/Product'

export interface TileInputs {
  item: Product
  thumb: string | undefined
  look: PosTileLook
  colours: Readonly<Record<string, PosColour>>
  /** How wide the tile is. */
  side: number
  stock: StockBadge | null
  pricing: CartPricing | null
  onPick: (item: Product) => void
}

/** An item to tap. Drawn again only when something of its own changes: a screen holds dozens. */
export const Tile = memo(DrawnTile, (before, after) => {
  // The badge is taken out because it is compared by its text: a new object with the same words
  // must not draw the tile again.
  const { stock: oldStock, ...old } = before
  const { stock, ...now } = after
  const keys = Object.keys(now) as (keyof typeof now)[]
  // Everything else is compared by identity, so a parent that passes a new `onPick` or `colours`
  // object on each draw would undo the saving.
  return oldStock?.text === stock?.text && keys.every((key) => old[key] === now[key])
})

interface Face {
  item: Product
  /**
   * On the clock of `performance.now()`; the time of a press has to be on the same one to be
   * compared.
   */
  since: number
}

/** More than a phone shows while it is too busy to hear of a tap. */
const FACES = 5

/**
 * What a tile showed at that moment. It takes another item's face when the list changes, and a busy phone hears of a
 * tap only after that: the customer would pay for something else.
 */
function useShownAt(item: Product): (time: number) => Product {
  // Newest first. The first face counts from 0, so that any press before the first change finds
  // it.
  const faces = useRef<readonly Face[]>([{ item, since: 0 }])
  useLayoutEffect(() => {
    // On mounting, the item is in the list already; adding it again would use up one of the
    // places.
    if (faces.current[0]?.item === item) return
    // Stamped in a layout effect, once the new face is in place and before it is painted. A ref
    // holds the list, so that noting a face causes no further draw.
    faces.current = [{ item, since: performance.now() }, ...faces.current].slice(0, FACES)
  }, [item])
  // Finds the newest face that was there by then. With Sugar since 0 and Salt since 500, a press
  // at 499 gives Sugar and one at 500 gives Salt. The comparison is turned round so that a time
  // which is not a number gives the newest face, and a time before all kept faces falls back to
  // the current item.
  return (time) => faces.current.find(({ since }) => !(time < since))?.item ?? item
}

/** A long name would hide which size or pack it is: "Kurta · M", "Emulsion | 4 Ltr". */
const linesOf = (name: string): string[] => /^(.+?) [·|] (.+)$/.exec(name)?.slice(1) ?? [name]

interface DrawnTileProps extends TileInputs {
  /**
   * Must be the height from which the list reckons its rows. For a look with a price, with badges
   * and a font scale of 1.5, that is 62 + 28 + 82 × 1.5 = 213.
   */
  height: number
}

function DrawnTile({
  item,
  thumb,
  look,
  colours,
  side,
  height,
  stock,
  pricing,
  onPick,
}: DrawnTileProps) {
  const t = useTheme()
  const isPlain = look === 'namePrice'
  // The plain look passes no picture at all, even for an item that has one.
  const face = tileFace(item, isPlain ? null : thumb, isPlain ? null : item.imageUrl, colours)
  const block = face.kind === 'block' ? posTileColour(t.mode, face.colour) : null
  const shownAt = useShownAt(item)
  // "Kurta · M" gives "Kurta" and "M", each on one line. "Sugar" has no second part, so its name
  // may take two lines: either way there is room for two.
  const [name, which] = linesOf(item.name)
  return (
    <Pressable
      role="button"
      aria-label={item.name}
      onPress={(press) => onPick(shownAt(pressedAt(press)))}
      android_ripple={ripple(t.textPrimary)}
      style={[
        styles.tile,
        { width: side, height, backgroundColor: t.surface, borderColor: t.cardBorder },
        soft(t, 'raiseSm'),
      ]}
    >
      <View style={[styles.band, { backgroundColor: block?.bg ?? t.surface2 }]}>
        {face.kind === 'photo' ? (
          <Image
            // Until its own picture is there, a tile must not show the one of the item before.
            key={face.src}
            source={{ uri: face.src }}
            style={styles.photo}
            resizeMode="cover"
            alt=""
          />
        ) : (
          <Text style={[styles.initials, { color: block?.ink }]}>{face.initials}</Text>
        )}
        <View style={[styles.plus, { backgroundColor: t.accent }]}>
          <Icon name="plus" size={18} color={t.accentText} />
        </View>
      </View>
      <View style={styles.words}>
        <Text style={[styles.name, { color: t.textPrimary }]} numberOfLines={which ? 1 : 2}>
          {name}
        </Text>
        {which && (
          <Text style={[styles.name, { color: t.textPrimary }]} numberOfLines={1}>
            {which}
          </Text>
        )}
        {look !== 'photoName' && (
          <Text style={[styles.price, { color: t.accentInk }]} numberOfLines={1}>
            {priceText(item, pricing)}
          </Text>
        )}
        <View style={styles.gap} />
        {stock && <Badge {...stock} />}
      </View>
    </Pressable>
  )
}

function Badge({ kind, text }: StockBadge) {
  const t = useTheme()
  // Picks the pair of colours by kind; a new kind of badge needs its own entry here.
  const [ink, bg] = {
    ok: [t.success, t.successBg],
    low: [t.warning, t.warningBg],
    out: [t.danger, t.dangerBg],
  }[kind]
  return (
    <View style={[styles.badge, { backgroundColor: bg }]}>
      <Text style={[styles.badgeText, { color: ink }]} numberOfLines={1}>
        {text}
      </Text>
    </View>
  )
}

/**
 * Band, name, price and badge take their heights from the constants that `tileHeight` adds up. A
 * number changed only here would make the words outgrow the fixed height, and the tile cuts off
 * what runs over.
 */
const styles = StyleSheet.create({
  tile: { borderWidth: 1, borderRadius: 18, overflow: 'hidden' },
  band: { height: BAND_HEIGHT, alignItems: 'center', justifyContent: 'center' },
  photo: StyleSheet.absoluteFill,
  initials: { fontFamily: fonts.semibold, fontSize: 24 },
  plus: {
    position: 'absolute',
    top: 6,
    right: 6,
    width: 34,
    height: 34,
    borderRadius: 11,
    alignItems: 'center',
    justifyContent: 'center',
  },
  words: { flex: 1, paddingHorizontal: 10, paddingTop: 8, paddingBottom: 10 },
  name: { fontFamily: fonts.semibold, fontSize: 14.5, lineHeight: NAME_LINE },
  price: { fontFamily: fonts.semibold, fontSize: 15, lineHeight: PRICE_LINE },
  gap: { flex: 1 },
  badge: {
    alignSelf: 'flex-start',
    maxWidth: '100%',
    minHeight: BADGE_HEIGHT - 2,
    borderRadius: 11,
    paddingHorizontal: 8,
    justifyContent: 'center',
  },
  badgeText: { fontFamily: fonts.semibold, fontSize: 11.5 },
})
