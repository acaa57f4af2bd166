/*
 * Shows the menu as tiles and hands what is picked to onPick. The items are narrowed in stages:
 * sold drops what is not for sale, menu keeps what mainAmong lets through, and found applies
 * category, food mark and search; only the first part of found is drawn. A tile whose dish has
 * portions on sale sets asked, which opens a sheet, and the portion tapped there is handed on in
 * its place. Prices and what is finished come from today at drawing time and play no part in the
 * filtering.
 */
import { memo, useDeferredValue, useMemo, useState } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { tr } from '#/i18n/tr'
import { foodMarkOf } from '#/sell/bill/rules/lineExtras'
import { mainAmong } from '#/sell/till/rules/counterItems'
import { matchesName } from '#/store/catalogue'
import type { Product } from '#/store/records/Product'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { Input } from '#/ui/doc/Input'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { ChipStrip } from '#/ui/page/ChipStrip'
import { Row } from '#/ui/page/Row'
import { OnGround } from '#/ui/surfaces/plate'
import { Sheet } from '#/ui/surfaces/Sheet'
import { SheetScroll } from '#/ui/surfaces/SheetScroll'
import { soft, useTheme } from '#/ui/theme/theme'
import { useGrowing } from '#/ui/useGrowing'
import type { MenuToday } from '../orders/useMenuToday'
import { passesVegFilter } from '../rules/board'
import { FoodDot } from './FoodDot'
import { NewDish } from './NewDish'
import { useMenuCategories, useMenuItems } from './useMenuItems'

export interface MenuPickerProps {
  today: MenuToday
  /**
   * Gets a tile's dish only where it has no portions on sale; else the portion that was tapped, or
   * a dish just made in NewDish.
   */
  onPick: (dish: Product) => void
}

/**
 * Taken from the filter itself, so the keys of the food chips cannot drift from what
 * passesVegFilter accepts.
 */
type Food = Parameters<typeof passesVegFilter>[1]

/** More are drawn when somebody asks for them: most dishes are looked for by name or category. */
const TILES = 60

/**
 * Start value of both filters. As a category it is compared before any id is looked up, so dishes
 * without a category show as well.
 */
const ALL = 'all'

/**
 * Builds the test once for a dish, to be used on many items.
 */
const isPortionOf = (dish: Product) => {
  // A portion may name its parent by either id: a dish with id "a" and serverId "s9" owns portions
  // whose parentProductId is "a" or "s9". filter(Boolean) drops a serverId that is not there.
  const ids = [dish.id, dish.serverId].filter(Boolean)
  return ({ parentProductId }: Product) => parentProductId !== null && ids.includes(parentProductId)
}

/** A dish is found by the names of its portions, too. */
function portionNames(items: readonly Product[]) {
  // Gathers the names by parent in one pass, so the search need not go through all items again for
  // each dish. "Half dal" and "Full dal" under parent "a" become a list of two at "a".
  const names = new Map<string | null, string[]>()
  for (const { parentProductId, name } of items) {
    if (!parentProductId) continue
    names.set(parentProductId, [...(names.get(parentProductId) ?? []), name])
  }
  // Looks under id first and under serverId only if nothing stands there. A dish without portions
  // gets an empty list, so the caller can spread it.
  return ({ id, serverId }: Product): readonly string[] =>
    names.get(id) ?? (serverId ? names.get(serverId) : undefined) ?? []
}

/** The menu below an order; a dish with portions asks which one. */
export const MenuPicker = memo(function MenuPicker({ today, onPick }: MenuPickerProps) {
  const items = useMenuItems()
  const categories = useMenuCategories()
  const [typed, setTyped] = useState('')
  const [category, setCategory] = useState(ALL)
  const [food, setFood] = useState<Food>(ALL)
  const [asked, setAsked] = useState<Product | null>(null)
  // The field shows typed at once, while the list may follow a moment later; filtering a long menu
  // then does not hold up the keys.
  const search = useDeferredValue(typed.trim())

  // Stays undefined until the items are there, which is how loading is told from an empty menu.
  const sold = useMemo(() => items?.filter(({ notForSale }) => !notForSale), [items])
  const menu = useMemo(() => items && sold?.filter(mainAmong(items)), [items, sold])
  const portions = useMemo(() => portionNames(sold ?? []), [sold])
  // Only categories without a parent get a chip; what is in their children is found through the
  // parent.
  const main = categories?.filter(({ parentId }) => !parentId) ?? []
  const found = useMemo(() => {
    // The chosen category and its direct children. If "soups" has the parent "starters", choosing
    // "starters" shows the dishes of both.
    const inside = new Set([
      category,
      ...(categories ?? []).flatMap(({ id, parentId }) => (parentId === category ? id : [])),
    ])
    return menu?.filter(
      (dish) =>
        (category === ALL || inside.has(dish.categoryId ?? '')) &&
        passesVegFilter(foodMarkOf(dish), food) &&
        matchesName(search, dish.name, [dish.aliases, ...portions(dish)].join()),
    )
  }, [menu, portions, categories, category, food, search])
  // The key changes with each filter, for example from "all|all|dal" to "all|veg|dal", and TILES
  // is the number to begin with.
  const [most, showMore] = useGrowing([category, food, search].join('|'), TILES)
  // An empty list is truthy and goes on to the text below; only undefined waits here. All hooks
  // must stay above this line.
  if (!sold || !menu || !found) return <LoadingRows rows={2} />

  const pick = (dish: Product) => {
    // Looks among sold, so a dish whose portions are all off sale is picked itself. Finished
    // portions do count: the sheet still opens and shows them as finished.
    if (sold.some(isPortionOf(dish))) setAsked(dish)
    else onPick(dish)
  }
  return (
    <View>
      <Input
        // The next dish has another name.
        selectTextOnFocus
        placeholder={tr('Search the menu…')}
        value={typed}
        onChangeText={setTyped}
      />
      {main.length > 0 && (
        <ChipStrip
          label={tr('Category')}
          items={[
            { key: ALL, label: tr('All') },
            ...main.map(({ id, name }) => ({ key: id, label: name })),
          ]}
          value={category}
          onChange={setCategory}
        />
      )}
      {menu.some((dish) => foodMarkOf(dish) !== null) && (
        <ChipStrip<Food>
          label={tr('Veg or non-veg')}
          items={[
            { key: 'all', label: tr('All dishes') },
            { key: 'veg', label: tr('Veg') },
            { key: 'nonveg', label: tr('Non-veg') },
          ]}
          value={food}
          onChange={setFood}
        />
      )}
      {found.length === 0 && (
        <>
          <Body dim>
            {search ? tr('No dish by that name.') : tr('No items yet — add your menu under Items.')}
          </Body>
          <NewDish name={search} onMade={onPick} />
        </>
      )}
      <View style={styles.grid}>
        {found.slice(0, most).map((dish) => (
          <Tile
            key={dish.id}
            dish={dish}
            pricePaise={today.priceOf(dish)}
            isFinished={today.isFinished(dish)}
            onPress={pick}
          />
        ))}
      </View>
      {found.length > most && <Btn ghost label={tr('Show more')} onPress={showMore} />}
      <Sheet visible={asked !== null} title={asked?.name ?? ''} onClose={() => setAsked(null)}>
        <SheetScroll>
          {asked &&
            sold.filter(isPortionOf(asked)).map((portion, at) => (
              <Row
                key={portion.id}
                first={at === 0}
                onPress={
                  today.isFinished(portion)
                    ? undefined
                    : () => {
                        // Cleared before the portion is handed on, so the sheet does not stay open
                        // over the order.
                        setAsked(null)
                        onPick(portion)
                      }
                }
              >
                <Body strong style={styles.name}>
                  {portion.variantLabel || portion.name}
                </Body>
                <Body>
                  {today.isFinished(portion)
                    ? tr('Finished today')
                    : formatPaise(today.priceOf(portion))}
                </Body>
              </Row>
            ))}
        </SheetScroll>
      </Sheet>
    </View>
  )
})

interface TileProps {
  dish: Product
  pricePaise: number
  /**
   * Stops the press and puts "Finished today" where the price would be.
   */
  isFinished: boolean
  onPress: (dish: Product) => void
}

/**
 * A finished dish keeps its place in the grid, faded, so that it can still be found and seen to be
 * out.
 */
function Tile({ dish, pricePaise, isFinished, onPress }: TileProps) {
  const t = useTheme()
  return (
    <Pressable
      role="button"
      aria-disabled={isFinished}
      disabled={isFinished}
      onPress={() => onPress(dish)}
      style={({ pressed }) => [
        styles.tile,
        { backgroundColor: t.surface, borderColor: t.cardBorder },
        soft(t, pressed ? 'press' : 'raiseSm'),
        isFinished && styles.finished,
      ]}
    >
      <OnGround value={false}>
        <View style={styles.head}>
          <FoodDot mark={foodMarkOf(dish)} />
          <Body strong lines={2} style={styles.name}>
            {dish.name}
          </Body>
        </View>
        <Body>{isFinished ? tr('Finished today') : formatPaise(pricePaise)}</Body>
      </OnGround>
    </Pressable>
  )
}

/**
 * Tiles start at 140 wide and grow to fill the row. Without maxWidth, a tile alone in the last row
 * would stretch across all of it.
 */
const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, marginTop: 8 },
  tile: {
    flexGrow: 1,
    flexBasis: 140,
    maxWidth: '49%',
    minHeight: 64,
    borderWidth: 1,
    borderRadius: 10,
    padding: 10,
    gap: 4,
    justifyContent: 'space-between',
  },
  finished: { opacity: 0.5 },
  head: { flexDirection: 'row', gap: 7 },
  name: { flex: 1 },
})
