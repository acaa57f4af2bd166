/*
 * Shows, for a span of days, what each branch booked, has to deliver, has delivered and has still
 * to collect. The two boxes hold raw text; only a full date is passed to the request, which runs
 * anew when either date changes. The rows come ready from the server, and nothing is added up
 * here.
 */
import { useState } from 'react'
import { formatPaise } from '#/billing/units'
import { indiaDay } from '#/billing/indiaDay'
import { useNews } from '#/desks/kit/news'
import { tr, trc } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { ErrorState } from '#/ui/compact/ErrorState'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { Card } from '#/ui/doc/Card'
import { Input } from '#/ui/doc/Input'
import { KV } from '#/ui/doc/KV'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { useLoad } from '#/ui/page/useLoad'
import { lrBranchReport, type LrBranchRow } from '../client'

/** A day that is half typed asks for nothing yet. */
const wholeDay = (text: string): string | undefined =>
  /^\d{4}-\d{2}-\d{2}$/.test(text) ? text : undefined

/** What each branch has booked and delivered. */
export function BranchReport() {
  // Empty means no lower bound is sent, and the note under the box then tells from where the
  // server counts.
  const [from, setFrom] = useState('')
  // Starts at today in India. As a function it is run on the first render only, so a typed date is
  // not overwritten.
  const [to, setTo] = useState(() => indiaDay())
  // While "2026-04-0" stands in the box this is undefined, as it was for the empty box, so nothing
  // is loaded again; the tenth character makes it a date and sets off one load. Deleting a
  // character from a full date drops that bound, which loads again without it.
  const [first, last] = [wholeDay(from), wholeDay(to)]
  const { data, error, loading, reload } = useLoad(
    () => lrBranchReport({ ...(first && { from: first }), ...(last && { to: last }) }),
    [first, last],
  )
  useNews(reload)
  // Ten is the length of 2026-04-01. Without "as const" the keyboard type would widen to string
  // and no longer fit the input's prop.
  const day = { maxLength: 10, keyboardType: 'numbers-and-punctuation' } as const
  return (
    <>
      <Section>{tr('BRANCH-WISE REPORT')}</Section>
      <Card gap={10}>
        <Input
          {...day}
          name={trc('period', 'From')}
          placeholder={`${trc('period', 'From')} (2026-04-01)`}
          value={from}
          onChangeText={setFrom}
        />
        {from === '' && <Words tone="quiet">{tr('From the start of the financial year')}</Words>}
        <Input
          {...day}
          name={trc('period', 'To')}
          placeholder={`${trc('period', 'To')} (2026-11-30)`}
          value={to}
          onChangeText={setTo}
        />
      </Card>
      {loading && !data && <LoadingRows rows={2} />}
      {!loading && !data && Boolean(error) && <ErrorState onRetry={() => void reload()} />}
      {data?.items.length === 0 && <Note>{tr('No lorry receipts in these dates.')}</Note>}
      {data?.items.map((row) => (
        <BranchRow key={row.branchId ?? ''} row={row} />
      ))}
    </>
  )
}

/**
 * Receipts booked without a branch come as a row with no branchId. It is shown as "No branch", and
 * its list key is '', so there can be just one such row.
 */
function BranchRow({ row }: { row: LrBranchRow }) {
  const { branchId, name, code, bookedCount, bookedPaise, deliverCount, deliverPaise } = row
  // Sums are in paise and are formatted only when shown, next to their count.
  return (
    <Card gap={6} label={name ?? tr('No branch')}>
      <Words tone="accent">{branchId ? `${name} · ${code}` : tr('No branch')}</Words>
      <KV label={tr('LRs booked')} value={`${bookedCount} · ${formatPaise(bookedPaise)}`} />
      <KV label={tr('LRs to deliver')} value={`${deliverCount} · ${formatPaise(deliverPaise)}`} />
      <KV label={tr('Delivered')} value={String(row.deliveredCount)} />
      <KV label={tr('To-pay still to collect')} value={formatPaise(row.toPayPaise)} />
    </Card>
  )
}
