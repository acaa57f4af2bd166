/*
 * Lists the changes of the rates, grouped by metal, with a filter for one metal. Choosing a metal
 * loads the history anew through useWhole; Answer deals with waiting and failure, and hands the
 * items to Entries, which groups them and shows the first part.
 */
import { Fragment, useState } from 'react'
import { View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { useFirst } from '#/books/reports/parts/useFirst'
import { Answer } from '#/desks/kit/Answer'
import { useWhole } from '#/desks/kit/useWhole'
import { getLang, tr } from '#/i18n/tr'
import { EmptyState } from '#/ui/compact/EmptyState'
import { dateTimeText } from '#/ui/dates'
import { Card } from '#/ui/doc/Card'
import { Chips } from '#/ui/doc/Chips'
import { fmtDay } from '#/ui/doc/fmtDay'
import { KV } from '#/ui/doc/KV'
import { Section } from '#/ui/doc/Section'
import { BOARD_METALS, metalWord, type RateKind } from '#/desks/jewellery/rules/rateRows'
import { getRateHistory, type RateEntry } from '../client'

/**
 * Selling is the usual kind and gets no word, so a label reads '22K' for selling and '22K ·
 * Buying' for buying.
 */
const kindWord = (kind: RateKind): string =>
  ({ SELL: '', BUY: tr('Buying'), BULLION: tr('Bullion') })[kind]

/**
 * Null and missing differ: null is the first rate ever set, while a missing value was never
 * recorded and shows as a dash.
 */
function wasText({ previousRatePerGramPaise: was }: RateEntry): string {
  if (was === null) return tr('First rate')
  return typeof was === 'number' ? formatPaise(was) : '—'
}

/** Every change of the rates, and who made it. */
export function History() {
  const [metal, setMetal] = useState('')
  // The empty choice stands for all metals and is sent as undefined, not as an empty filter.
  const load = useWhole((page) => getRateHistory(metal || undefined, page), [metal])
  return (
    <>
      <Chips
        options={[
          ['', tr('Every metal')],
          ...BOARD_METALS.map((one) => [one, tr(metalWord(one))] as const),
        ]}
        value={metal}
        onChange={setMetal}
      />
      <View style={{ height: 12 }} />
      <Answer load={load} rows={5} offline={tr('The rate history needs the internet.')}>
        {({ items }) => <Entries items={items} />}
      </Answer>
    </>
  )
}

function Entries({ items }: { items: readonly RateEntry[] }) {
  // Puts the metals in the order of the board and keeps the server's order, newest first, within
  // each. An entry whose metal is not in BOARD_METALS is left out, so the empty state goes by this
  // list and not by items.
  const grouped = BOARD_METALS.flatMap((metal) => items.filter((one) => one.metal === metal))
  const { first, more } = useFirst(grouped)
  if (grouped.length === 0) {
    return (
      <EmptyState
        title={tr('No rate set yet')}
        body={tr("Set today's rates on the first tab; every change shows here.")}
      />
    )
  }
  // A heading appears where the metal differs from the entry before. For gold, gold, silver that
  // is above the first and the third; the first has nothing before it and so gets one.
  return (
    <>
      {first.map((entry, at) => (
        <Fragment key={entry.id}>
          {entry.metal !== first[at - 1]?.metal && <Section>{tr(metalWord(entry.metal))}</Section>}
          <Card gap={4}>
            <KV
              strong
              label={[entry.purity, kindWord(entry.kind)].filter(Boolean).join(' · ')}
              value={formatPaise(entry.ratePerGramPaise)}
            />
            <KV label={tr('Was')} value={wasText(entry)} />
            <KV label={tr('For the day')} value={fmtDay(entry.rateDay)} />
            <KV label={tr('Set by')} value={entry.setByName ?? '—'} />
            <KV
              label={tr('Set at')}
              value={dateTimeText(entry.setAt, getLang(), { year: false })}
            />
          </Card>
        </Fragment>
      ))}
      {more}
    </>
  )
}
