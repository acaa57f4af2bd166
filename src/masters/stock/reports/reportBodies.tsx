/*
 * Turns the answers of the stock reports into cards, rows and footnotes. Nothing is loaded here
 * and no state is kept: each body gets a finished report and maps its lists to ReportRow inside
 * ReportRows, which draws nothing for an empty list. Sums come from the report itself and are not
 * added up from the rows, so cutting a long list short does not change them. Amounts go on as
 * paise, and quantities as text that is given its unit on the way.
 */
import { getLang, tr, trf } from '#/i18n/tr'
import { formatPaise, qtyText, paiseOrDash } from '#/billing/units'
import { Foot } from '#/ui/compact/Foot'
import { dateText } from '#/ui/dates'
import { dotted } from '#/ui/dotted'
import type {
  AgeingReport,
  LossReport,
  MovementReport,
  OverstockReport,
  Valuation,
} from '../inventory/client'
import { inUnit } from '../rules/inUnit'
import { reasonLabel } from '../stockReasons'
import { ReportRow } from './ReportRow'
import { ReportRows } from './ReportRows'
import { SumCard } from './SumCard'

/**
 * Only 1 takes the singular, so none reads as '0 entries'. Both forms are whole sentences, because
 * a translation may not form its plural by adding an ending.
 */
const entryWords = (count: number): string =>
  count === 1 ? trf('{0} entry', count) : trf('{0} entries', count)

const itemWords = (count: number): string =>
  count === 1 ? trf('{0} item', count) : trf('{0} items', count)

/**
 * Says how many entries had no cost price, so that the amount beside them is not taken for the
 * whole loss: 3 entries with 1 of them missing read '3 entries · 1 with no cost price'.
 */
function entriesWithout({ entries, missingCost }: LossReport['byReason'][number]): string {
  if (missingCost === 0) return entryWords(entries)
  return entries === 1
    ? trf('{0} entry · {1} with no cost price', entries, missingCost)
    : trf('{0} entries · {1} with no cost price', entries, missingCost)
}

export function Losses({ report }: { report: LossReport }) {
  // The two defaults stand in for fields a report may lack: without them the comparison with 0
  // would not hold up to type checking, and movedOut.map would throw.
  const { totalValuePaise, itcToReviewPaise = 0, byReason, movedOut = [], items } = report
  return (
    <>
      <SumCard title={tr('LOST IN THE LAST 30 DAYS')} paise={totalValuePaise} />
      {itcToReviewPaise > 0 && (
        <Foot>
          {trf(
            'About {0} of input credit may sit in this lost stock (cost x GST rate). If it was written off, ask your CA whether it must be added back (s.17(5)(h)). The app adds nothing back by itself.',
            formatPaise(itcToReviewPaise),
          )}
        </Foot>
      )}
      {byReason.length === 0 && <Foot>{tr('Nothing written off.')}</Foot>}
      <ReportRows title={tr('BY REASON')}>
        {byReason.map((row, at) => (
          <ReportRow
            key={row.reason}
            first={at === 0}
            label={reasonLabel(row.reason)}
            value={row.valuePaise}
            sub={entriesWithout(row)}
          />
        ))}
      </ReportRows>
      <ReportRows title={tr('MOVED OUT, NOT LOST')}>
        {movedOut.map(({ reason, valuePaise, entries }, at) => (
          <ReportRow
            key={reason}
            first={at === 0}
            label={reasonLabel(reason)}
            value={valuePaise}
            sub={entryWords(entries)}
          />
        ))}
      </ReportRows>
      <ReportRows title={tr('ITEMS')}>
        {items.slice(0, 50).map(({ name, reason, valuePaise, quantity, unit }, at) => (
          <ReportRow
            key={at}
            first={at === 0}
            label={name}
            value={valuePaise}
            sub={dotted([reasonLabel(reason), inUnit(quantity, unit)])}
          />
        ))}
      </ReportRows>
    </>
  )
}

export function Worth({ report }: { report: Valuation }) {
  const { stockValuePaise, itemsValued, itemsMissingCost } = report
  // The separator belongs to this piece, so that it vanishes with it. 12 valued and 3 missing give
  // '12 items valued · 3 have no price and are not counted', and with none missing the sentence
  // ends at 'valued'.
  const missing =
    itemsMissingCost === 0 ? '' : trf(' · {0} have no price and are not counted', itemsMissingCost)
  return (
    <SumCard
      paise={stockValuePaise}
      words={
        itemsValued === 1
          ? trf('{0} item valued{1}', itemsValued, missing)
          : trf('{0} items valued{1}', itemsValued, missing)
      }
    />
  )
}

export function Ages({ report: { buckets, items } }: { report: AgeingReport }) {
  // The quantity is text, so any digit but 0 counts as stock: '0.500' is kept and '0.000' dropped.
  // An item without a 90+ bucket gives '' and is dropped too.
  const old = items.filter((item) => /[1-9]/.test(item.buckets['90+']?.quantity ?? ''))
  return (
    <>
      <ReportRows>
        {buckets.map(({ bucket, valuePaise, items: count }, at) => (
          <ReportRow
            key={bucket}
            first={at === 0}
            label={trf('{0} days', bucket)}
            value={valuePaise}
            sub={itemWords(count)}
          />
        ))}
      </ReportRows>
      <Foot>
        {tr(
          'Days since the stock came in. The oldest stock is assumed sold first, so what is on the shelf is the newest.',
        )}
      </Foot>
      <ReportRows title={tr('ITEMS WITH OLD STOCK (90+ DAYS)')}>
        {old.slice(0, 60).map(({ name, unit, buckets: ages }, at) => (
          <ReportRow
            key={at}
            first={at === 0}
            label={name}
            value={ages['90+']?.valuePaise ?? null}
            sub={inUnit(ages['90+']?.quantity ?? '', unit)}
          />
        ))}
      </ReportRows>
    </>
  )
}

export function Movement({ report, days }: { report: MovementReport; days: string }) {
  // The count under the sum takes in all dead items, though just the first 40 are listed. The
  // ranking is shown in the order it arrives, and its numbers are positions in that order, so
  // sorting must happen before this point.
  const { deadValuePaise, dead, ranking } = report
  return (
    <>
      <SumCard
        title={trf('NOT SOLD IN {0} DAYS', days)}
        paise={deadValuePaise}
        words={itemWords(dead.length)}
      />
      <ReportRows title={tr('DEAD STOCK')}>
        {dead.slice(0, 40).map(({ name, stockValuePaise, onHand, unit, lastSaleAt }, at) => (
          <ReportRow
            key={at}
            first={at === 0}
            label={name}
            value={stockValuePaise}
            sub={dotted([
              inUnit(onHand, unit),
              lastSaleAt ? trf('last sold {0}', dateText(lastSaleAt, getLang())) : tr('never sold'),
            ])}
          />
        ))}
      </ReportRows>
      <ReportRows title={tr('FASTEST TO SLOWEST')}>
        {ranking.slice(0, 40).map(({ name, soldQty, unit, onHand }, at) => (
          <ReportRow
            key={at}
            first={at === 0}
            label={`${at + 1}. ${name}`}
            value={inUnit(soldQty, unit)}
            sub={trf('{0} in hand', qtyText(onHand))}
          />
        ))}
      </ReportRows>
    </>
  )
}

export function Overstock({ report: { items } }: { report: OverstockReport }) {
  // ReportRows would draw nothing for an empty list, so this case needs words of its own, which
  // also tell where a level is set.
  if (items.length === 0) {
    return (
      <Foot>
        {tr('Nothing is above its overstock level. Set a level on an item under Inventory.')}
      </Foot>
    )
  }
  // All items are listed here, without a cut. The amount is made into text before ReportRow gets
  // it, which shows text as it is. The position serves as key, which is enough for rows that hold
  // no state.
  return (
    <ReportRows>
      {items.map(({ name, extraValuePaise, onHand, overstockLevel, extra }, at) => (
        <ReportRow
          key={at}
          first={at === 0}
          label={name}
          value={paiseOrDash(extraValuePaise)}
          sub={trf(
            '{0} in hand · limit {1} · {2} extra',
            qtyText(onHand),
            qtyText(overstockLevel),
            qtyText(extra),
          )}
        />
      ))}
    </ReportRows>
  )
}
