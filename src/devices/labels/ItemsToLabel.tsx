/*
 * Lets the user choose how many labels each item gets. The counts live in labels and not here;
 * this component searches and filters the items, and passes on steps, whole sets of counts,
 * purchase bills and requests from the shop floor. The finder works on plain products, whose
 * matches are led back to their label facts before rows are drawn. Its own state is the search,
 * the tick for items with no barcode, and whether "One of each" had to leave some out.
 */
import { memo, useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { ItemFinder } from '#/masters/items/rules/ItemFinder'
import { useReadyFinder } from '#/masters/items/useReadyFinder'
import { useConnectionStatus } from '#/store/useConnection'
import type { Product } from '#/store/records/Product'
import { Btn } from '#/ui/compact/Btn'
import { EmptyState } from '#/ui/compact/EmptyState'
import { Foot } from '#/ui/compact/Foot'
import { Label } from '#/ui/compact/Label'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { Note } from '#/ui/compact/Note'
import { ScrollCard } from '#/ui/compact/ScrollCard'
import { PickRow } from '#/ui/signin/PickRow'
import { TextField } from '#/ui/signin/TextField'
import { usePlate } from '#/ui/surfaces/plate'
import { fonts, ripple, textSize, useTheme } from '#/ui/theme/theme'
import { AskedLabels } from './AskedLabels'
import { codeHelp, GiveCodes } from './NoCodes'
import { PurchaseBills } from './PurchaseBills'
import type { Symbology } from './rules/barcode'
import type { Labelled } from './useLabelItems'
import type { Labels } from './useLabels'

/**
 * Bounds both the rows in the list and the items that one press of "One of each" counts.
 */
const MOST_SHOWN = 80

/**
 * Made once for the module, so it outlives a single showing of the screen; useReadyFinder gets the
 * current products on each render. Barcodes are given as codes, while the SKU is searched along
 * with the names.
 */
const finder = new ItemFinder<Product>(({ name, searchNames, sku, barcode }) => ({
  names: [name, searchNames, sku],
  codes: [barcode],
}))

interface ItemsToLabelProps {
  labels: Labels
  onGive: (() => void) | undefined
}

/** How many labels each item gets: counted by hand, or from the goods that came in. */
export function ItemsToLabel({ labels, onGive }: ItemsToLabelProps) {
  const t = useTheme()
  const plate = usePlate()
  const [search, setSearch] = useState('')
  const [isBare, setBare] = useState(false)
  /** "One of each" was pressed, and some have no code. */
  const [hasLeftOut, setLeftOut] = useState(false)
  const { items, counts, look, step, setAll, take } = labels
  // A new phone has no items before its first pass is over.
  const isSyncing = useConnectionStatus() === 'syncing'
  // Undefined until the items are read, which is not the same as an empty list: the first shows
  // loading rows.
  const products = items?.map(({ item }) => item)
  useReadyFinder(finder, products)
  // The keys are the product objects themselves, so a match is found only if the finder returns
  // the very objects in items. A product without an entry is dropped by the empty array in
  // flatMap.
  const known = new Map(items?.map((one) => [one.item, one]))
  const found = finder.find(products ?? [], search).flatMap((item) => known.get(item) ?? [])
  // Counted over all items and not the matches, so the tick and its number don't change while
  // somebody types.
  const bare = items?.filter(({ hasBarcode }) => !hasBarcode).length ?? 0
  // An item with no barcode may still have a code to print, as its SKU can stand in. This filter
  // therefore goes by hasBarcode and not by code.
  const listed = isBare ? found.filter(({ hasBarcode }) => !hasBarcode) : found
  // Gives a count of 1 to each coded item among the first matches and passes the whole set to
  // setAll. If three items match and only one has a code, one id goes in, and 1 < 3 turns on the
  // help for the two left out. With 100 matches the last 20 are not looked at, and they don't turn
  // on the help.
  const oneOfEach = () => {
    const shown = found.slice(0, MOST_SHOWN)
    const coded = shown.filter(({ code }) => code !== null)
    setAll(Object.fromEntries(coded.map(({ item }) => [item.id, 1])))
    setLeftOut(coded.length < shown.length)
  }
  // An empty list during a sync still counts as loading, or a new phone would say that there is
  // nothing to label before its items arrive. Only after that does an empty result show its own
  // message. An item that is missing from counts has 0 labels.
  return (
    <View style={styles.section}>
      <Label>{tr('ITEMS TO LABEL')}</Label>
      <TextField
        t={t}
        name=""
        placeholder={tr('Search name, SKU or barcode')}
        value={search}
        onChangeText={setSearch}
        autoCorrect={false}
        enterKeyHint="search"
      />
      <PurchaseBills items={products ?? []} onCounts={take} />
      <AskedLabels takeAsked={labels.takeAsked} />
      {bare > 0 && (
        <PickRow on={isBare} onToggle={() => setBare(!isBare)} style={styles.tick}>
          <Text style={[plate, styles.tickText, { color: t.textSecondary }]}>
            {trf('Only items with no barcode ({0})', bare)}
          </Text>
        </PickRow>
      )}
      {items === undefined || (items.length === 0 && isSyncing) ? (
        <LoadingRows rows={5} />
      ) : listed.length === 0 ? (
        <NothingListed isSearch={search.trim() !== ''} />
      ) : (
        <>
          <View style={styles.buttons}>
            <Btn kind="ghost" label={tr('One of each')} onPress={oneOfEach} style={styles.button} />
            <Btn
              kind="ghost"
              label={tr('Clear')}
              onPress={() => {
                // The help speaks of the last "One of each", so it goes together with the counts.
                setAll({})
                setLeftOut(false)
              }}
              style={styles.button}
            />
          </View>
          {hasLeftOut && (
            <View style={styles.leftOut}>
              <Note whole>{codeHelp(labels)}</Note>
              <GiveCodes labels={labels} onGive={onGive} />
            </View>
          )}
          <ScrollCard
            items={listed.slice(0, MOST_SHOWN)}
            of={`${search} ${isBare}`}
            idOf={({ item }) => item.id}
            renderRow={(one) => (
              <CountRow
                labelled={one}
                symbology={look.symbology}
                count={counts[one.item.id] ?? 0}
                onStep={step}
              />
            )}
            height={420}
          />
          {found.length > MOST_SHOWN && (
            <Foot>
              {trf('Showing {0} of {1}. Search to find the rest.', MOST_SHOWN, found.length)}
            </Foot>
          )}
        </>
      )}
    </View>
  )
}

/**
 * Tells a search without a match from a list that has nothing in it, as only the second is helped
 * by adding items.
 */
const NothingListed = ({ isSearch }: { isSearch: boolean }) =>
  isSearch ? (
    <EmptyState
      of="goods"
      title={tr('No match')}
      body={tr('Nothing matched that name, SKU or barcode.')}
    />
  ) : (
    <EmptyState
      of="goods"
      title={tr('Nothing to label')}
      body={tr(
        'Add an item with a barcode or a SKU under Items and it will show up here, ready to print.',
      )}
    />
  )

interface CountRowProps {
  labelled: Labelled
  symbology: Symbology
  count: number
  /**
   * Takes the id, so the same function serves all rows. A closure made for each row would be new
   * on every render and make memo redraw them all.
   */
  onStep: (id: string, by: number) => void
}

/** A step draws its own row alone. */
const CountRow = memo(function CountRow({ labelled, symbology, count, onStep }: CountRowProps) {
  const t = useTheme()
  const { item, code, hasBarcode, pricePaise } = labelled
  // Without a code the row gives the reason, which depends on the symbology: under EAN-13 an item
  // may well have a barcode or SKU, only not a valid one. With a code, the parts that don't apply
  // are false and are filtered out below, so an item with a barcode and no price shows its code
  // alone.
  const facts =
    code === null
      ? [symbology === 'ean13' ? tr('no valid EAN-13') : tr('no barcode or SKU')]
      : [
          code,
          !hasBarcode && tr('no barcode, prints the SKU'),
          pricePaise !== null && formatPaise(pricePaise),
        ]
  // The sign is only what is seen; the name tells a screen reader which item the button belongs
  // to, and the tests find it by that name. by is added to the count by onStep, which also decides
  // what a step down from 0 does.
  const button = (sign: string, name: string, by: number) => (
    <Pressable
      role="button"
      aria-label={name}
      onPress={() => onStep(item.id, by)}
      android_ripple={ripple(t.textPrimary)}
      style={[styles.step, { backgroundColor: t.chipBg, borderColor: t.cardBorder }]}
    >
      <Text style={[styles.sign, { color: t.textPrimary }]}>{sign}</Text>
    </Pressable>
  )
  return (
    <View style={[styles.row, { borderBottomColor: t.divider }]}>
      <View style={styles.words}>
        <Text numberOfLines={2} style={[styles.name, { color: t.textPrimary }]}>
          {item.name}
        </Text>
        <Text numberOfLines={1} style={[styles.facts, { color: t.textTertiary }]}>
          {facts.filter(Boolean).join(' · ')}
        </Text>
      </View>
      {button('−', trf('One label less of {0}', item.name), -1)}
      <Text style={[styles.count, { color: t.textPrimary }]}>{count}</Text>
      {button('+', trf('One label more of {0}', item.name), 1)}
    </View>
  )
})

const styles = StyleSheet.create({
  section: { marginTop: 18 },
  tick: { minHeight: 44 },
  tickText: { alignSelf: 'center', fontFamily: fonts.medium, fontSize: textSize.chip },
  buttons: { flexDirection: 'row', gap: 10, marginBottom: 12 },
  button: { flex: 1 },
  leftOut: { gap: 10, marginBottom: 12 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 58,
    paddingHorizontal: 14,
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  words: { flex: 1, minWidth: 0, gap: 2 },
  name: { fontFamily: fonts.semibold, fontSize: textSize.body },
  facts: { fontFamily: fonts.medium, fontSize: textSize.small },
  step: {
    width: 44,
    height: 44,
    borderRadius: 8,
    borderWidth: 1,
    alignItems: 'center',
    justifyContent: 'center',
  },
  sign: { fontFamily: fonts.semibold, fontSize: 18 },
  count: { minWidth: 30, textAlign: 'center', fontFamily: fonts.semibold, fontSize: 15 },
})
