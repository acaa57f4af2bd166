/*
 * Shows, for a chosen period, how much of what went into the milling runs came out as product,
 * by-product or loss. The period drives one read, and its answer is drawn as a card for each
 * product with that product's runs below. Quantities and shares come ready from the read, so
 * nothing is added up or divided here.
 */
import { Answer } from '#/desks/kit/Answer'
import { usePeriod } from '#/desks/kit/usePeriod'
import { withUnit } from '#/desks/kit/rules/withUnit'
import { millRecovery, type RecoveryRow } from '#/desks/loads/client'
import { bpsText } from '#/desks/loads/rules/bpsText'
import { tr, trc, trf } from '#/i18n/tr'
import { EmptyState } from '#/ui/compact/EmptyState'
import { Card } from '#/ui/doc/Card'
import { fmtDay } from '#/ui/doc/fmtDay'
import { KV } from '#/ui/doc/KV'
import { dotted } from '#/ui/dotted'
import { useLoad } from '#/ui/page/useLoad'
import { Words } from '#/ui/Words'
import { weightText } from '../rules/words'

/** What came out of the runs, as a share of what went in. */
export function Recovery() {
  const { range, key, picker } = usePeriod()
  // Nothing is read until the period gives a range. The key stands for the period in the
  // dependencies, since the function is made anew on each draw.
  const load = useLoad(range && (() => millRecovery(range)), [key])
  return (
    <>
      {picker}
      <Answer load={load} rows={3}>
        {({ items }) =>
          items.length === 0 ? (
            <EmptyState of="sack" title={tr('No milling runs in these days.')} />
          ) : (
            <>
              {items.map((row) => (
                <OneProduct key={row.productId} row={row} />
              ))}
              <Words tone="quiet">
                {tr(
                  'Recovery is what came out as a share of what went in, in the items’ own unit. Loss is shrink, moisture and dust.',
                )}
              </Words>
            </>
          )
        }
      </Answer>
    </>
  )
}

/**
 * Puts a quantity and its share side by side. Shares are in basis points, hundredths of a percent,
 * so 7250 means 72.5%; a share may also be null, which is left to bpsText.
 */
const withShare = (quantity: string, bps: number | null): string =>
  `${weightText(quantity)} (${bpsText(bps)})`

/**
 * One product's totals, then its runs. When more came out than went in, a sentence takes the place
 * of the loss, as a loss below zero would tell nobody anything.
 */
function OneProduct({ row }: { row: RecoveryRow }) {
  const { byproducts } = row
  return (
    <Card gap={4}>
      <KV strong label={row.productName} value={trf('{0} runs', row.runs)} />
      {row.mixedUnits && (
        <Words>
          {tr(
            'Some items in these runs use a different unit, so the percentages are only a guide.',
          )}
        </Words>
      )}
      <KV label={tr('Put in')} value={weightText(row.inputKg)} />
      <KV label={tr('Made')} value={withUnit(row.outputKg, row.unit)} />
      <KV strong label={tr('Recovery')} value={bpsText(row.outputBps)} />
      <KV label={tr('By-products')} value={withShare(row.byproductKg, row.byproductBps)} />
      <KV
        label={trc('mill', 'Loss')}
        value={row.exceeds ? tr('More came out than went in') : withShare(row.lossKg, row.lossBps)}
      />
      {byproducts.length > 0 && (
        <Words tone="quiet">
          {byproducts.map(({ name, quantity }) => `${name} ${weightText(quantity)}`).join(', ')}
        </Words>
      )}
      {row.list.map((run) => (
        <Words key={run.id} tone="quiet">
          {dotted([
            run.number,
            fmtDay(run.producedOn),
            `${weightText(run.inputKg)} → ${withShare(run.outputKg, run.outputBps)}`,
          ])}
        </Words>
      ))}
    </Card>
  )
}
