/*
 * Shows a farmer's account as a list, each entry with its signed amount on the right and its
 * signed balance as a tag. A balance below zero gets the 'bad' tone; zero and above get 'done'.
 */
import { formatPaise } from '#/billing/units'
import { Lines } from '#/desks/kit/Lines'
import { farmerEntryText } from '#/desks/mandi/rules/farmerEntry'
import type { FarmerKhataEntry } from '#/desks/mandi/types/pattis'
import { tr } from '#/i18n/tr'
import { fmtDay } from '#/ui/doc/fmtDay'
import { dotted } from '#/ui/dotted'
import { Words } from '#/ui/Words'

/**
 * The sign is put back as text, so formatPaise gets no negative: -12500 becomes '− ' and then
 * formatPaise(12500).
 */
const signed = (paise: number): string => `${paise < 0 ? '− ' : ''}${formatPaise(Math.abs(paise))}`

export const FarmerKhata = ({ entries }: { entries: readonly FarmerKhataEntry[] }) => (
  <Lines
    title={tr('His khata')}
    items={entries}
    none=""
    lineOf={({ kind, date, ref, amountPaise, balancePaise }) => ({
      title: farmerEntryText(kind, tr),
      sub: dotted([fmtDay(date), ref]),
      right: signed(amountPaise),
      tag: { label: signed(balancePaise), tone: balancePaise < 0 ? 'bad' : 'done' },
    })}
  >
    <Words tone="quiet">{tr('Plus means you owe him; minus means he owes you.')}</Words>
  </Lines>
)
