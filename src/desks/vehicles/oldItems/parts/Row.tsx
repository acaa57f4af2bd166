/*
 * Shows one old item as a register entry, with its edit form inside. Stored milligrams, basis
 * points and paise become text only here, on the way to the screen. The metal lines are left out
 * for an ITEM, and a void item gets no form, so it can be read but not changed.
 */
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { bpsText, mgText } from '#/sell/issued/detail/rules/oldItem'
import { dotted } from '#/ui/dotted'
import { fmtDay } from '#/ui/doc/fmtDay'
import { KV } from '#/ui/doc/KV'
import { Entry } from '#/desks/kit/Entry'
import { paidByWord } from '#/desks/kit/rules/paidBy'
import type { OldItem } from '../client'
import { kindWord, statusWord } from '../rules/words'
import { EditForm } from './EditForm'

/**
 * A metal is named by kind and purity, such as "Gold 22K". Another item is named by description
 * and identifier, and by its kind word when it has neither, so the name does not come out blank.
 */
const nameOf = ({ kind, purity, description, identifier }: OldItem): string => {
  if (kind !== 'ITEM') return [tr(kindWord(kind)), purity].filter(Boolean).join(' ')
  return [description, identifier].filter(Boolean).join(' · ') || tr(kindWord(kind))
}

/**
 * The allowed loss is added to the melt loss only where one is known. A way of paying is named
 * only if it is not cash, so a missing paidBy and CASH look alike. What is still owed is the
 * excess less what was paid out: 500000 less 200000 paise leaves ₹3,000. The line stays after full
 * payment and then shows zero, because it depends on the excess alone.
 */
export function Row({ item }: { item: OldItem }) {
  const isMetal = item.kind !== 'ITEM'
  const { allowedLossMg, excessPaise, invoiceNumber } = item
  return (
    <Entry
      item={item}
      name={item.voucherNumber}
      what={nameOf(item)}
      form={item.status !== 'VOID' && <EditForm item={item} />}
    >
      <KV
        label={tr('Date')}
        value={[
          fmtDay(item.entryDate),
          ...(invoiceNumber ? [trf('with bill {0}', invoiceNumber)] : []),
        ].join(' · ')}
      />
      {item.partyName ? <KV label={tr('Party')} value={item.partyName} /> : null}
      {isMetal && (
        <>
          <KV label={tr('Weight in (g)')} value={mgText(item.weightInMg)} />
          <KV label={tr('Purity test (%)')} value={bpsText(item.testPurityBps)} />
          <KV
            label={tr('Melt loss (g)')}
            value={[
              mgText(item.meltLossMg),
              ...(allowedLossMg === null ? [] : [trf('allowed {0}', mgText(allowedLossMg))]),
            ].join(' · ')}
          />
          <KV strong label={tr('Fine (g)')} value={mgText(item.fineWeightMg)} />
        </>
      )}
      <KV
        label={tr('Paid for')}
        value={dotted([
          formatPaise(item.valuePaise),
          item.paidBy && item.paidBy !== 'CASH' && tr(paidByWord(item.paidBy)),
        ])}
      />
      {excessPaise > 0 && (
        <KV
          label={tr('Still owed to the customer')}
          value={formatPaise(excessPaise - item.paidOutPaise)}
        />
      )}
      <KV label={tr('Status')} value={tr(statusWord(item.status))} />
    </Entry>
  )
}
