/*
 * Lets a user type sizes and colours as two texts and makes an item for each combination on the
 * server in one request. The texts are the only state kept here: lists, count and problem are
 * worked out from them on each render, so the preview, the warning and the button agree. A press
 * books the request, waits for a sync attempt and then reports through onMade. A plan without a
 * second axis gets one text box and no chips.
 */
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { useLang } from '#/i18n/useLang'
import { Words } from '#/ui/Words'
import type { ItemPlan } from '#/sell/bill/rules/itemPlan'
import { axisWords } from '#/sell/bill/rules/itemWords'
import type { Product } from '#/store/records/Product'
import { syncNow } from '#/store/sync/syncNow'
import { useConnection } from '#/store/useConnection'
import { Btn } from '#/ui/compact/Btn'
import { Card } from '#/ui/compact/Card'
import { Foot } from '#/ui/compact/Foot'
import { Note } from '#/ui/compact/Note'
import { Chip } from '#/ui/doc/Chip'
import { Input } from '#/ui/doc/Input'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { makeVariantGrid } from '#/masters/items/catalogue/client'
import { ChipWrap } from '#/masters/items/parts/ChipWrap'
import { useBooking } from '#/ui/page/useBooking'
import {
  addAllToGridList,
  GRID_LIST_MAX,
  GRID_MAX,
  GRID_SIZE_CHIPS,
  GRID_WAIST_CHIPS,
  gridCount,
  type GridProblem,
  gridProblem,
  parseGridList,
} from '../rules/sizeGrid'

interface VariantGridProps {
  /** The main item. */
  parent: Product
  plan: Pick<ItemPlan, 'axes'>
  onMade: (message: string) => void
}

/**
 * The count matters for tooMany alone: 11 sizes and 10 colours read as 110 items against the limit
 * of 100. The switch covers each GridProblem and has no default, so a new kind needs its own words
 * here.
 */
function problemWords(problem: GridProblem, count: number): string {
  switch (problem) {
    case 'offline':
      return tr('Making them needs a connection. Add sizes one by one below meanwhile.')
    case 'notSynced':
      return tr(
        'This item is not on the server yet. Sync it first, then make the sizes and colours.',
      )
    case 'empty':
      return tr('Type at least one size or colour.')
    case 'listTooLong':
      return trf('At most {0} sizes and {0} colours at a time.', GRID_LIST_MAX)
    case 'tooMany':
      return trf('That is {0} items; make at most {1} at a time.', count, GRID_MAX)
  }
}

/** Makes all sizes and colours of an article at once. */
export function VariantGrid({ parent, plan, onMade }: VariantGridProps) {
  const t = useTheme()
  const { first, second } = axisWords(plan, useLang())
  // A dish comes in portions: it has no colour, and no waist.
  const hasColours = second !== null
  const { online } = useConnection()
  // Both are kept as typed, commas included. Parsing happens on the side, so the box never
  // rewrites what someone is in the middle of typing.
  const [sizesText, setSizes] = useState('')
  const [coloursText, setColours] = useState('')
  // The form key carries the parent's id, so the bookings of two items go by different keys. The
  // problem from here is a failed request and is renamed, because problem below means what the
  // typed lists lack.
  const {
    busy,
    problem: failure,
    book,
  } = useBooking({ form: `sizes of ${parent.id}`, doing: tr('add items') })
  const { serverId } = parent
  const sizes = parseGridList(sizesText)
  const colours = parseGridList(coloursText)
  // Two filled lists multiply and a lone one counts by itself: 3 sizes and 2 colours make 6, 3
  // sizes without colours make 3.
  const count = gridCount(sizes, colours)
  const problem = gridProblem({ online, synced: Boolean(serverId), sizes, colours })

  const make = async () => {
    // A missing serverId already shows up as notSynced; testing it again narrows the type to a
    // string for the request.
    if (problem || !serverId) return
    // What is there already is skipped.
    const made = await book((keyed) => makeVariantGrid(serverId, sizes, colours, keyed), {
      replaces: true,
    })
    // Without a result nothing is synced or announced, and the typed lists stay for another press.
    if (!made) return
    // They are made, whether or not this pass brings them here.
    await syncNow().catch(() => undefined)
    onMade(trf('Made {0}, skipped {1} already there', made.created.length, made.skipped.length))
  }
  // The first chip adds the whole run and the others one value each. Adding goes through the list
  // parser, so a tap on M when M is there adds nothing, but the text is rewritten with even commas
  // and without repeats. The chips write to the sizes only. Labels serve as keys, so the name for
  // the whole run must differ from each value.
  const chips = (all: string, values: readonly string[]) => (
    <ChipWrap>
      {[[all, values] as const, ...values.map((value) => [value, [value]] as const)].map(
        ([label, added]) => (
          <Chip
            key={label}
            label={label}
            onPress={() => setSizes(addAllToGridList(sizesText, added))}
          />
        ),
      )}
    </ChipWrap>
  )
  // An empty list is no warning, only the state before typing, so the count keeps its plain tone
  // then. The hint to type a size or colour is left out for a dish, since it speaks of colours.
  // The button stays disabled for any problem, empty included.
  return (
    <Card>
      <View style={styles.column}>
        <Text style={[styles.title, { color: t.textPrimary }]} role="heading">
          {hasColours ? tr('Make all sizes and colours') : tr('Make several at once')}
        </Text>
        <Words>
          {hasColours
            ? tr(
                "Type the sizes and the colours, separated by commas. Each one becomes its own item with this item's price, MRP, GST, unit and category — no barcode, code or stock.",
              )
            : tr(
                "Type them separated by commas, the full one too: once a dish has portions, only these can be ordered. Each one begins with this item's price, which you can change after.",
              )}
        </Words>
        <Input
          placeholder={hasColours ? tr('Sizes (S, M, L, XL)') : tr(first)}
          autoCapitalize={hasColours ? 'characters' : 'words'}
          value={sizesText}
          onChangeText={setSizes}
        />
        {hasColours && (
          <>
            {chips(tr('S to XXL'), GRID_SIZE_CHIPS)}
            {chips(tr('28 to 40'), GRID_WAIST_CHIPS)}
            <Input
              placeholder={tr('Colours (Navy, White)')}
              autoCapitalize="words"
              value={coloursText}
              onChangeText={setColours}
            />
          </>
        )}
        <Words tone={problem && problem !== 'empty' ? 'warning' : 'plain'}>
          {count === 1 ? tr('1 item will be made') : trf('{0} items will be made', count)}
        </Words>
        {problem && (hasColours || problem !== 'empty') && (
          <Words tone="quiet">{problemWords(problem, count)}</Words>
        )}
        {failure ? <Note tone="danger">{failure}</Note> : null}
        <Btn
          label={count > 0 ? trf('Make {0} items', count) : tr('Make the items')}
          busy={busy}
          disabled={problem !== null}
          onPress={() => void make()}
        />
        {hasColours && (
          <Foot style={styles.foot}>
            {tr(
              'A size and colour the item already has is skipped, so pressing again adds only what is missing.',
            )}
          </Foot>
        )}
      </View>
    </Card>
  )
}

const styles = StyleSheet.create({
  column: { gap: 10 },
  title: { fontFamily: fonts.semibold, fontSize: textSize.body },
  foot: { marginTop: 0 },
})
