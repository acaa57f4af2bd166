/*
 * Loads the metal stock and lays it out as one card per metal and purity, followed by what
 * karigars hold and the total worth. The answer comes in two shapes, with or without money, and
 * the first thing worked out is which one it is; that choice then decides which lines each card
 * shows and which note closes the list. Weights are printed as the answer gives them, and nothing
 * is added up here.
 */
import { formatPaise } from '#/billing/units'
import { Answer } from '#/desks/kit/Answer'
import { Err } from '#/desks/kit/Err'
import { tr, trf } from '#/i18n/tr'
import { EmptyState } from '#/ui/compact/EmptyState'
import { Card } from '#/ui/doc/Card'
import { KV } from '#/ui/doc/KV'
import { dotted } from '#/ui/dotted'
import { Body } from '#/ui/page/Body'
import { useLoad } from '#/ui/page/useLoad'
import { metalWord } from '#/desks/jewellery/rules/rateRows'
import { getMetalStock, type MetalStock, type MetalStockRow } from '../client'

/** What metal the shop owns, in grams, and what that is worth today. */
export function Stock() {
  // The loader is passed by reference and takes no arguments, so Answer can deal with waiting,
  // failure and being offline before Metals sees any stock.
  const load = useLoad(getMetalStock)
  return (
    <Answer load={load} offline={tr('Stock by metal needs the internet.')}>
      {(stock) => <Metals stock={stock} />}
    </Answer>
  )
}

function Metals({ stock }: { stock: MetalStock }) {
  // An answer may lack offShelf and unpriced, so they fall back to an empty list and zero;
  // negative and withKarigars have no fallback and must be present.
  const { items, negative, withKarigars, offShelf = [], totalValuePaise, unpriced = 0 } = stock
  // This tests that the key is there, not that it holds a number. One row with valuePaise set to
  // null is enough to show the money lines on all the cards, and that row then says it has no rate
  // instead of losing its lines.
  const isValued = items.some((one) => 'valuePaise' in one)
  // Without items the hint is the whole view, and the other lists in the answer are not drawn.
  if (items.length === 0) {
    return (
      <EmptyState
        title={tr('No ornament has a metal yet')}
        body={tr(
          'Give each ornament its metal, purity and net weight; its stock shows here in grams.',
        )}
      />
    )
  }
  // The karigar card appears when either of its two lists has rows, since the lengths are added
  // before the comparison. The same metal may stand in both lists: they are separate arrays, so
  // their keys do not clash. In the total line an unpriced count of zero becomes false and is
  // filtered out, which leaves no trailing dot.
  return (
    <>
      {negative.length > 0 && (
        <Err
          text={trf(
            'Stock is below zero for: {0}. It is counted as none here. Enter the purchase or fix the count.',
            negative.map(({ name, quantity }) => `${name} (${quantity})`).join(', '),
          )}
        />
      )}
      {items.map((one) => (
        <Metal key={`${one.metal} ${one.purity}`} row={one} isValued={isValued} />
      ))}
      {withKarigars.length + offShelf.length > 0 && (
        <Card gap={4}>
          <Body strong>{tr('With karigars')}</Body>
          {withKarigars.map(({ metal, fineGrams }) => (
            <KV key={metal} label={tr(metalWord(metal))} value={trf('{0} g fine', fineGrams)} />
          ))}
          {withKarigars.length > 0 && (
            <Body dim>
              {tr(
                'This is not taken off the stock above. If the metal came from an item here, lower that item’s stock by what was given.',
              )}
            </Body>
          )}
          {offShelf.map(({ metal, fineGrams }) => (
            <Body key={metal}>
              {dotted([
                tr(metalWord(metal)),
                trf('Taken off the stock already: {0} g fine', fineGrams),
              ])}
            </Body>
          ))}
        </Card>
      )}
      {isValued && totalValuePaise !== undefined && (
        <Body strong>
          {[
            trf("Stock worth at today's rates: {0}", formatPaise(totalValuePaise)),
            unpriced > 0 && trf('Left out, no rate on the board: {0}', unpriced),
          ]
            .filter(Boolean)
            .join(' · ')}
        </Body>
      )}
      <Body dim style={{ marginTop: 8 }}>
        {isValued
          ? tr(
              'Net grams are the metal in the pieces and bars on hand. Fine grams are the pure metal in them. Worth is the net grams at the rate on the board today.',
            )
          : tr("Grams on hand, never a value: the value of stock moves with the day's rate.")}
      </Body>
    </>
  )
}

/**
 * Testing for a number keeps an amount of 0 paise as an amount; just null and undefined give way
 * to the other words.
 */
const paiseOr = (paise: number | null | undefined, otherwise: string): string =>
  typeof paise === 'number' ? formatPaise(paise) : otherwise

/**
 * Fine grams, rate and worth hang on isValued from the whole list, not on this row, so a row
 * without a rate still shows them with a dash or words.
 */
function Metal({ row, isValued }: { row: MetalStockRow; isValued: boolean }) {
  // The weights are text, and bullionGrams is turned into a number only for the comparison, so
  // 0.000 hides the split between pieces and metal by the gram.
  const { metal, purity, netGrams, items, pieces, pieceGrams, bullionGrams, noWeight } = row
  const weight = tr('Net grams')
  return (
    <Card gap={4}>
      <KV strong label={`${tr(metalWord(metal))} ${purity}`} value={trf('{0} g', netGrams)} />
      <KV label={tr('Items')} value={String(items)} />
      <KV label={tr('Pieces')} value={String(pieces)} />
      {Number(bullionGrams) > 0 && (
        <KV
          label={weight}
          value={trf('{0} g in pieces · {1} g by the gram', pieceGrams, bullionGrams)}
        />
      )}
      {noWeight > 0 && <KV label={weight} value={trf('{0} without a net weight', noWeight)} />}
      {isValued && (
        <>
          <KV label={tr('Fine grams')} value={row.fineGrams ? trf('{0} g', row.fineGrams) : '—'} />
          <KV label={tr('Rate a gram')} value={paiseOr(row.ratePerGramPaise, '—')} />
          <KV
            strong
            label={tr('Worth')}
            value={paiseOr(row.valuePaise, tr('No rate on the board'))}
          />
        </>
      )}
    </Card>
  )
}
