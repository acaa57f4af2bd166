/*
 * Lets many variants of one article be typed in a sheet and hands them over as lines. The outer
 * component opens and shuts the sheet; Matrix inside it reads the variants, turns them into a grid
 * and holds what is typed. Typing and size runs both write into the same quantities, and lines,
 * checks and the printed form are worked out from these. Nothing reaches the caller before the
 * button at the bottom is pressed.
 */
import { useCallback, useMemo, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { qtyToMillis } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { printService } from '#/platform/printing'
import type { Product } from '#/store/records/Product'
import { useQuery } from '#/store/useQuery'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { Btn } from '#/ui/page/Btn'
import { Sheet } from '#/ui/surfaces/Sheet'
import { SheetScroll } from '#/ui/surfaces/SheetScroll'
import { Words } from '#/ui/Words'
import { cellKey, orderFormHtml } from '#/sell/bill/rules/orderForm'
import { fillRun, runProblem, type SizeRun } from '#/sell/bill/rules/sizeRun'
import { SizeRunBoxes } from './SizeRunBoxes'
import { gridOf, isBadQty, linesOf, type VariantGridView, type VariantLine } from './variantGrid'
import { VariantGrid } from './VariantGrid'
import { variantsOfItem } from './variantQuery'

interface VariantMatrixProps {
  /** The article whose sizes and colours are chosen; null keeps the sheet shut. */
  parent: Product | null
  /** For a customer in the shop, who takes a piece or two: without size runs and the printed order form. */
  inShop?: boolean
  /** Takes as many pieces as this, no more and no fewer. */
  pieces?: string | undefined
  onClose: () => void
  /**
   * Gets only places with a readable quantity, in the order of the grid. Shutting the sheet
   * afterwards is left to the caller.
   */
  onDone: (lines: readonly VariantLine[]) => void
}

/** The sheet in which many sizes and colours of an article are put on a document at once. */
export function VariantMatrix({
  parent,
  inShop = false,
  pieces,
  onClose,
  onDone,
}: VariantMatrixProps) {
  // Matrix exists only while there is a parent and is keyed by its id, so quantities, run and
  // error start afresh for another article and after the sheet was shut.
  return (
    <Sheet
      visible={parent !== null}
      title={trf('{0} — sizes and colours', parent?.name ?? '')}
      onClose={onClose}
    >
      {parent && (
        <Matrix key={parent.id} parent={parent} inShop={inShop} pieces={pieces} onDone={onDone} />
      )}
    </Sheet>
  )
}

/**
 * Text as typed, by the id of the variant.
 */
type Quantities = Readonly<Record<string, string>>

/** Gives back what went wrong, if anything did. */
async function printOrderForm(
  title: string,
  grid: VariantGridView,
  typed: Quantities,
): Promise<string | null> {
  // Covers getting the service and building the form as well as printing, so any failure comes
  // back as a sentence and the promise does not reject.
  try {
    const service = await printService()
    if (!service) return tr('This phone cannot print yet.')
    // The form looks quantities up by colour and size, while typed has them by id, so they are
    // keyed anew here.
    const qty = Object.fromEntries(
      grid.cells.map(({ id, colour, size }) => [cellKey(colour, size), (typed[id] ?? '').trim()]),
    )
    const words = {
      buyer: tr('Buyer'),
      date: tr('Date'),
      agent: tr('Agent'),
      colour: tr('Colour'),
      total: tr('Total'),
      signature: tr('Buyer signature'),
      note: tr('Write the pieces wanted in each box.'),
    }
    // Tells the form which places have a variant at all, as opposed to one with nothing typed.
    const exists = (colour: string, size: string) => grid.cellAt(colour, size) !== undefined
    await service.printHtml(orderFormHtml({ title, ...grid, qty, exists, words }))
    return null
  } catch {
    return tr('Could not print the order form.')
  }
}

interface MatrixProps extends Pick<VariantMatrixProps, 'pieces' | 'onDone'> {
  parent: Product
  inShop: boolean
}

function Matrix({ parent, inShop, pieces, onDone }: MatrixProps) {
  const variants = useQuery(
    () => variantsOfItem(parent),
    [parent.id],
    ['variant_size', 'variant_colour'],
  )
  const [qty, setQty] = useState<Quantities>({})
  const [run, setRun] = useState<SizeRun>({})
  const [sets, setSets] = useState('1')
  const [error, setError] = useState<string | null>(null)
  // Kept between drawings so that the cells stay the same objects, on which the memo of the
  // quantity boxes relies.
  const grid = useMemo(() => variants && gridOf(variants), [variants])
  // Works from the latest quantities passed in by setQty and so needs no dependencies; the
  // function stays the same for the memo of the boxes.
  const type = useCallback(
    (id: string, text: string) => setQty((typed) => ({ ...typed, [id]: text })),
    [],
  )
  // Must stay below the hooks, which have to run in the same order at each drawing.
  if (!grid) return <LoadingRows rows={3} />

  const lines = linesOf(grid, qty)
  // linesOf silently drops text that is no quantity. Without this check a mistyped box would be
  // lost when the lines are added.
  const hasBad = grid.cells.some(({ id }) => isBadQty(qty[id] ?? ''))
  const chosen = lines.reduce((sum, { qty: text }) => sum + (qtyToMillis(text) ?? 0), 0)
  // With pieces '3', boxes of 1 and 2 match and the button opens; a single 2 keeps it shut.
  // Without pieces any total will do.
  const isOtherNumber = pieces !== undefined && chosen !== qtyToMillis(pieces)
  const canFill = runProblem(run, sets) === null
  // Null stands for all colours. What the run gives replaces what was typed in the same cells;
  // other cells keep their text.
  const fill = (colour: string | null) =>
    setQty((typed) => ({ ...typed, ...fillRun(grid.cells, run, sets, colour) }))
  const print = async () => {
    // Takes the old message away while printing is tried again; a null result then leaves it away.
    setError(null)
    setError(await printOrderForm(parent.name, grid, qty))
  }
  return (
    <>
      <SheetScroll>
        <VariantGrid grid={grid} qty={qty} onType={type} onFill={canFill ? fill : undefined} />
        {!inShop && (
          <>
            <SizeRunBoxes
              sizes={grid.sizes}
              run={run}
              sets={sets}
              onRun={setRun}
              onSets={setSets}
            />
            <View style={styles.buttons}>
              <Btn
                small
                ghost
                label={tr('Fill every colour')}
                disabled={!canFill}
                onPress={() => fill(null)}
              />
              <Btn small ghost label={tr('Print order form')} onPress={() => void print()} />
            </View>
          </>
        )}
        {error !== null && (
          <Words tone="danger" alert>
            {error}
          </Words>
        )}
      </SheetScroll>
      {isOtherNumber && <Words>{trf('The kit has {0}: choose that many.', pieces)}</Words>}
      <Btn
        label={trf('Add {0} line(s)', lines.length)}
        disabled={lines.length === 0 || hasBad || isOtherNumber}
        onPress={() => onDone(lines)}
      />
    </>
  )
}

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, marginTop: 12, marginBottom: 6 },
})
