/*
 * Edits a size-run pack or a set in one form. Each picked item passes through take, which finds
 * its server id, refuses duplicates and, for a pack, sizes of another article. The rows carry
 * their article with them, and bodyOf reads the pack's parent from there when the form is sent.
 * The kind can be chosen for a new bundle alone, and changing it empties the rows.
 */
import { Boxes } from '#/desks/kit/Boxes'
import { Choices } from '#/desks/kit/Choices'
import { FormFoot } from '#/desks/kit/FormFoot'
import { FormSheet } from '#/desks/kit/FormSheet'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { findLocalProduct } from '#/sell/bill/localFinders'
import type { Product } from '#/store/records/Product'
import { type BundleBody, saveBundle } from '../client'
import { arrivedItem } from '../parts/arrived'
import { GoodsField } from '../parts/GoodsField'
import type { PickedGoods } from '../rules/goods'
import type { GarmentBundle } from '../types'
import { BUNDLE } from './boxes'
import { sizeProblem } from './sizeProblem'

interface BundleSheetProps {
  /** Null for a new one. */
  bundle: GarmentBundle | null
  onClose: () => void
}

/** A mix of pieces that is bought and sold as one. */
export const BundleSheet = ({ bundle, onClose }: BundleSheetProps) => (
  <FormSheet title={bundle ? tr('Edit pack or set') : tr('New pack or set')} onClose={onClose}>
    <BundleForm bundle={bundle} />
  </FormSheet>
)

/** What came from the server has the same id on both sides. */
const parentServerId = async (localId: string): Promise<string> =>
  (await findLocalProduct(localId))?.serverId ?? localId

/**
 * Null means that the item is no size of an article, which sizeProblem turns down for a pack.
 */
const articleOf = ({ parentProductId }: Product): Promise<string | null> =>
  parentProductId ? parentServerId(parentProductId) : Promise.resolve(null)

/**
 * Quantities become text because the boxes edit text; bodyOf turns them back into numbers. A
 * pack's parent is written on each row, so saved rows and newly picked ones compare alike. Without
 * a parent the article is null.
 */
const rowsOf = ({ lines, parentProductId }: GarmentBundle): PickedGoods[] =>
  lines.map(({ productId, name, quantity }) => ({
    productId,
    name,
    quantity: String(quantity),
    unit: '',
    articleId: parentProductId ?? null,
  }))

function BundleForm({ bundle }: Pick<BundleSheetProps, 'bundle'>) {
  const form = useDeskForm({
    sends: bundle
      ? `PUT /garments/wholesale/bundles/${bundle.id}`
      : 'POST /garments/wholesale/bundles',
    record: bundle?.id ?? 'new',
    fields: BUNDLE,
    start: bundle ? { ...bundle, lines: rowsOf(bundle) } : {},
    doing: tr('change packs and sets'),
    // A null id goes with the POST named in sends, an existing id with the PUT.
    send: (_, keyed, values) => saveBundle(bodyOf(values), bundle?.id ?? null, keyed),
    tell: () => tr('Packs and sets'),
  })
  const kind = form.of('kind')
  const lines = form.of('lines')
  const isPack = kind.value === 'PACK'

  // GoodsField appends the row returned here; null adds nothing.
  async function take(item: Product, rows: () => readonly PickedGoods[]) {
    const productId = await arrivedItem(item)
    if (!productId) return null
    const articleId = isPack ? await articleOf(item) : null
    // Rows are read after the awaits, not before, so an item added while this one was on its way
    // to the server is seen and not taken twice.
    if (rows().some((row) => row.productId === productId)) return null
    // The first row sets the article. If all rows of a saved pack were removed, the bundle's own
    // parent still holds, so a pack of kurta A cannot become one of kurta B. A new pack without
    // rows has null here and accepts a size of whichever article comes first.
    const packOf = rows()[0]?.articleId ?? bundle?.parentProductId ?? null
    const problem = isPack ? sizeProblem(articleId, packOf) : null
    if (problem) {
      alert(problem)
      return null
    }
    return { productId, name: item.name, quantity: '1', unit: '', articleId }
  }
  return (
    <>
      {bundle === null && (
        <Choices
          {...kind}
          onChange={(next) => {
            // Pressing the current kind must not clear the rows. A real change must: rows taken
            // for a set have a null articleId, and a pack made of them would be sent without its
            // parent.
            if (next === kind.value) return
            kind.onChange(next)
            lines.onChange([])
          }}
        />
      )}
      <Boxes of={form} names={['name']} />
      <GoodsField
        {...lines}
        label={isPack ? tr('Sizes in the pack') : tr('Parts of the set')}
        search={isPack ? tr('Search a size of the article') : tr('Search a part')}
        keyboard="number-pad"
        take={take}
      />
      <FormFoot form={form} />
    </>
  )
}

interface Filled {
  kind: GarmentBundle['kind']
  name: string | null
  lines: readonly PickedGoods[] | null
}

function bodyOf({ kind, name, lines }: Filled): BundleBody {
  const rows = lines ?? []
  // One row can speak for all, since take lets a pack have the sizes of a single article. A set is
  // sent without a parent.
  const article = rows[0]?.articleId
  return {
    kind,
    name: name ?? '',
    ...(kind === 'PACK' && article && { parentProductId: article }),
    lines: rows.flatMap(({ productId, quantity }) =>
      productId ? { productId, quantity: Number(quantity) } : [],
    ),
  }
}
