/*
 * Draws the searchable list from which a bill takes an item or a service, with category chips, a
 * scan button and buttons to make new entries. The search text belongs to the caller; a deferred
 * copy of it drives the filtering, and the resulting choices go to SearchList, which draws them
 * through renderRow. Services follow the items only when the items do not fill the current limit.
 * Both kinds end in the same Row, which settles how a price or its absence is shown. What is
 * picked goes back through the callbacks.
 */
import { memo, useCallback, useDeferredValue, useMemo } from 'react'
import { Image, Pressable, StyleSheet, Text, View } from 'react-native'
import { withCodeName } from '#/billing/codeName'
import { indiaDay } from '#/billing/indiaDay'
import { matchesService, type ServiceItem, serviceRateOn } from '#/billing/serviceItem'
import { formatPaise } from '#/billing/units'
import { useHasGst } from '#/billing/useSeller'
import { tr, trf } from '#/i18n/tr'
import { Money } from '#/ui/Money'
import { ScanButton } from '#/devices/scan/ScanButton'
import { useMetalBoard } from '#/trade/jewels/rateBoard'
import { boardPriceOf, isJewelItem, type RateBoard } from '#/trade/rules/jewels/jewelLine'
import { type BillVehicle, fitsBillVehicle } from '#/desks/vehicles/rules/billVehicle'
import { useCategoryFilter } from '#/masters/items/useCategoryFilter'
import type { Product } from '#/store/records/Product'
import { useArriving } from '#/store/useArriving'
import { useTrade } from '#/trade/useTrade'
import { useBillAction } from '#/trade/useBillAction'
import { AddButton } from '#/ui/doc/AddButton'
import { SearchList } from '#/ui/doc/SearchList'
import { fonts, useTheme } from '#/ui/theme/theme'
import { useGrowing } from '#/ui/useGrowing'
import { stockWords } from '../rules/stockWords'
import { itemSearch } from './itemSearch'
import { usePickerStock } from './usePickerStock'

interface ItemChoicesProps {
  items: readonly Product[] | undefined
  /** Items that come in sizes or colours, which have the stock. */
  parents: ReadonlySet<string | null>
  search: string
  onSearch: (text: string) => void
  onPick: (item: Product) => void
  onEnter: () => void
  /** Picks the item that has a code; null for none. */
  takeCode: (code: string) => string | null
  hasCamera: boolean
  /** A code that was read, and that no item has. */
  unknownCode: string
  forSale: boolean
  /**
   * Null brings up the note to connect once, undefined shows nothing at all; neither lists a
   * service.
   */
  services: readonly ServiceItem[] | null | undefined
  /**
   * Without it no service is listed, even when there are some, and the note is left out too.
   */
  onPickService: ((service: ServiceItem) => void) | undefined
  /** Undefined for whoever may make no item. */
  onAdd: (() => void) | undefined
  onAddService: (() => void) | undefined
  vehicle: BillVehicle | null
}

/** More than the sheet shows: a key looks for no more than is drawn. */
const FIRST_ITEMS = 60

/**
 * The two kinds are told apart by the presence of the key `service`, so an item choice must not
 * carry one.
 */
type Choice = { id: string; item: Product } | { id: string; service: ServiceItem; isFirst: boolean }

/** Items and services to choose from, found as one types. */
export function ItemChoices({
  items,
  parents,
  search,
  onSearch,
  onPick,
  onEnter,
  takeCode,
  hasCamera,
  unknownCode,
  forSale,
  services,
  onPickService,
  onAdd,
  onAddService,
  vehicle,
}: ItemChoicesProps) {
  const t = useTheme()
  const isArriving = useArriving('products')
  const stock = usePickerStock()
  const isJeweller = useTrade() === 'jewellery'
  // A hook may not be called on a condition, so the trade goes in as an argument.
  const board = useMetalBoard(isJeweller)
  const { chips, test } = useCategoryFilter()
  const hasCodes = useBillAction('scanBarcode')
  const canScan = hasCodes && hasCamera
  // The key is drawn first, what it finds a moment later.
  const sought = useDeferredValue(search)
  const [most, showMore] = useGrowing(sought, FIRST_ITEMS)
  const offered = onPickService && services
  // Depends on the deferred text, so a keystroke is drawn with the previous choices before the
  // search runs for the new text.
  const choices = useMemo(() => {
    // Undefined is passed on as it is, to keep items not yet read apart from an empty result.
    if (!items) return undefined
    // An item marked notForSale drops out only when forSale is set; the category test counts
    // either way. The check goes into the search with the limit, because dropping items afterwards
    // could leave a short list and bring in the services too early.
    const fits = (item: Product) => !(forSale && item.notForSale) && test(item)
    // With a limit of 60, 60 found items may have more behind them, so no service is added; 59
    // mean that the items are at an end, and the services follow. Exactly 60 items keep the
    // services back until the limit grows.
    const found = itemSearch.find(items, sought, { most, fits })
    // They stand under the last item.
    const fitting = found.length < most ? (offered ?? []) : []
    // Services are filtered before they are numbered, so that isFirst marks the first one that
    // matches, and the heading does not vanish with a service that was filtered out.
    return [
      ...found.map((item) => ({ id: item.id, item })),
      ...fitting
        .filter((service) => matchesService(sought, service))
        .map((service, at) => ({ id: service.id, service, isFirst: at === 0 })),
    ] satisfies Choice[]
  }, [items, sought, most, forSale, test, offered])

  // The order counts. While items are still arriving, an empty list proves nothing, so that is
  // said first. The unknown code is named only as long as the search still holds exactly that
  // code; once the text is changed, the general words return.
  const nothing = () => {
    if (isArriving) return tr('Getting your items…')
    return unknownCode !== '' && unknownCode === search
      ? trf('No item with code {0}', unknownCode)
      : items?.length
        ? tr('Nothing found.')
        : tr('No items yet — add your first one.')
  }
  // Whatever a row shows from outside its choice has to be among the dependencies, or rows would
  // keep old stock, prices or vehicle marks.
  const renderRow = useCallback(
    (choice: Choice) => {
      if ('service' in choice) {
        return <ServiceRow {...choice} onPress={onPickService} />
      }
      const { item } = choice
      const { serverId, id } = item
      // Stock is looked up by server id, so an item without one shows none. The set of parents may
      // hold either id of an item, so both are checked: a parent leaves the stock to its variants.
      const hasStock = serverId && !parents.has(id) && !parents.has(serverId)
      return (
        <ItemRow
          item={item}
          left={hasStock ? stock?.get(serverId) : undefined}
          fits={vehicle !== null && fitsBillVehicle(item.autoPart, vehicle)}
          board={isJeweller ? board : undefined}
          onPress={onPick}
        />
      )
    },
    [parents, stock, vehicle, isJeweller, board, onPick, onPickService],
  )
  return (
    <>
      <SearchList
        placeholder={tr('Search items…')}
        search={search}
        onSearch={onSearch}
        onSubmit={onEnter}
        items={choices}
        nothing={nothing()}
        renderRow={renderRow}
        onMore={showMore}
        side={canScan && <ScanButton compact continuous onCode={takeCode} />}
      >
        {chips}
      </SearchList>
      {onPickService && services === null && (
        <Text style={[styles.note, { color: t.textTertiary }]}>
          {tr('Connect once to read your services.')}
        </Text>
      )}
      <View style={styles.add}>
        {/* What a new phone lacks is not new to the shop. */}
        {!isArriving && onAdd && <AddButton label={tr('New item')} onPress={onAdd} />}
        {onAddService && <AddButton label={tr('New service')} onPress={onAddService} />}
      </View>
    </>
  )
}

interface ItemRowProps {
  item: Product
  /**
   * Undefined for a parent, for an item without a server id, and while no stock is known.
   */
  left: string | undefined
  fits: boolean
  /** Of a jeweller, null while there is none. */
  board: RateBoard | null | undefined
  onPress: (item: Product) => void
}

/** A key draws only the rows that it brings into view. */
const ItemRow = memo(function ItemRow({ item, left, fits, board, onPress }: ItemRowProps) {
  const hasGst = useHasGst()
  // A jewel item of a jeweller does not show its stored selling price. If the board yields no
  // price, null goes to Row, which then says "by rate board" instead of "No price".
  const isByBoard = board !== undefined && isJewelItem(item.tradeFields)
  const byBoard = isByBoard ? boardPriceOf(item.tradeFields, item.unit, board) : null
  return (
    <Row
      name={fits ? `${item.name} · ${tr('Fits')}` : item.name}
      picture={item.imageUrl}
      detail={itemDetail(item, hasGst)}
      stock={stockWords(left)}
      pricePaise={isByBoard ? byBoard : item.sellingPricePaise}
      noPrice={isByBoard ? tr('by rate board') : undefined}
      unit={item.unit}
      onPress={() => onPress(item)}
    />
  )
})

interface ServiceRowProps {
  service: ServiceItem
  isFirst: boolean
  onPress: ((service: ServiceItem) => void) | undefined
}

/**
 * The heading is drawn as part of the first service's row, so the list needs no third kind of
 * choice for it.
 */
function ServiceRow({ service, isFirst, onPress }: ServiceRowProps) {
  const t = useTheme()
  const hasGst = useHasGst()
  return (
    <>
      {isFirst && <Text style={[styles.heading, { color: t.textTertiary }]}>{tr('SERVICES')}</Text>}
      <Row
        name={service.name}
        detail={serviceDetail(service, hasGst)}
        pricePaise={service.sellingPricePaise}
        unit={service.unit}
        onPress={() => onPress?.(service)}
      />
    </>
  )
}

interface RowProps {
  name: string
  picture?: string | null
  detail: string
  stock?: string
  /**
   * In paise; null is no price, while 0 is a price and is formatted like one.
   */
  pricePaise: number | null
  /** What stands there without a price. */
  noPrice?: string | undefined
  unit: string | null
  onPress: () => void
}

/**
 * The default for noPrice also applies when undefined is passed, which ItemRow relies on for
 * ordinary items. The unit follows only a real price, since "No price/PCS" would make no sense.
 */
function Row({
  name,
  picture,
  detail,
  stock,
  pricePaise,
  noPrice = tr('No price'),
  unit,
  onPress,
}: RowProps) {
  const t = useTheme()
  return (
    <Pressable
      role="button"
      onPress={onPress}
      style={({ pressed }) => [
        styles.row,
        { borderBottomColor: t.divider },
        pressed && { backgroundColor: t.hover },
      ]}
    >
      {picture ? <Image source={{ uri: picture }} style={styles.picture} /> : null}
      <View style={styles.words}>
        <Text style={[styles.name, { color: t.textPrimary }]}>{name}</Text>
        <Text style={[styles.detail, { color: t.textTertiary }]}>{detail}</Text>
        {stock ? <Text style={[styles.detail, { color: t.textSecondary }]}>{stock}</Text> : null}
      </View>
      <Money style={[styles.price, { color: t.textPrimary }]}>
        {pricePaise === null ? noPrice : formatPaise(pricePaise)}
        {pricePaise !== null && unit ? (
          <Text style={[styles.detail, { color: t.textTertiary }]}>{`/${unit}`}</Text>
        ) : null}
      </Money>
    </Pressable>
  )
}

/**
 * Code 6205 with 500 basis points gives "HSN 6205 · GST 5%" before withCodeName has its turn. An
 * empty code shows as a dash, and a missing rate is said in words.
 */
function itemDetail({ hsnCode, gstRateBps, saltComposition }: Product, hasGst: boolean): string {
  const code = hsnCode || '—'
  const tax =
    gstRateBps === null
      ? trf('HSN {0} · No GST rate', code)
      : trf('HSN {0} · GST {1}%', code, gstRateBps / 100)
  // A rate of 0 counts as a rate, so only null together with an empty code hides the tax part. The
  // empty string is then filtered out, and no separator is left in front of the salt composition.
  const isOfGst = hasGst && (hsnCode !== '' || gstRateBps !== null)
  return [isOfGst ? withCodeName(tax, hsnCode) : '', saltComposition].filter(Boolean).join(' · ')
}

/**
 * Takes the rate that holds today in India. Unlike an item, a service shows its tax words even in
 * a shop without GST, provided it has a code, a rate or an exemption; only with none of them is
 * the text empty. Exempt wins over a rate.
 */
function serviceDetail(service: ServiceItem, hasGst: boolean): string {
  const { rateBps, exempt } = serviceRateOn(service, indiaDay())
  if (!hasGst && !service.sacCode && rateBps === null && !exempt) return ''
  const code = service.sacCode ? trf('SAC {0}', service.sacCode) : tr('No SAC')
  const rate = rateBps === null ? tr('No GST rate') : trf('GST {0}%', rateBps / 100)
  return `${code} · ${exempt ? tr('Exempt') : rate}`
}

/**
 * The words take the width left between picture and price, so a long name wraps and does not push
 * the price out.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    minHeight: 56,
    paddingVertical: 7,
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  picture: { width: 40, height: 40, borderRadius: 8 },
  words: { flex: 1, gap: 2 },
  name: { fontFamily: fonts.semibold, fontSize: 13.5 },
  detail: { fontFamily: fonts.medium, fontSize: 11.5 },
  price: { fontFamily: fonts.bold, fontSize: 13.5 },
  heading: { fontFamily: fonts.semibold, fontSize: 12, marginTop: 14, marginBottom: 4 },
  note: { fontFamily: fonts.medium, fontSize: 12.5, paddingTop: 12 },
  add: { marginTop: 12, gap: 8 },
})
