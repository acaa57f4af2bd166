import { useFirst } from '#/books/reports/parts/useFirst'
import { formatPaise } from '#/billing/units'
import { Answer } from '#/desks/kit/Answer'
import { Boxes } from '#/desks/kit/Boxes'
import { CancelWithReason } from '#/desks/kit/CancelWithReason'
import { FormFoot } from '#/desks/kit/FormFoot'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { CustomerField } from '#/documents/parts/CustomerField'
import { tr, trc } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { fmtDay } from '#/ui/doc/fmtDay'
import { KV } from '#/ui/doc/KV'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { dotted } from '#/ui/dotted'
import { useLoad } from '#/ui/page/useLoad'
import { Words } from '#/ui/Words'
import { addDairyEntry, listDairyEntries, voidDairyEntry } from '../client'
import { DUE } from '../rules/boxes'
import type { DairyDue } from '../rules/milk'

/** What comes off the farmers' milk money. */
export function Dues() {
  const load = useLoad(listDairyEntries, [])
  const form = useDeskForm({
    sends: 'POST /dairy/entries',
    record: 'new',
    fields: DUE,
    keeps: ['kind'],
    doing: tr('keep dues'),
    send: ({ farmer, ...due }, keyed) =>
      addDairyEntry({ ...due, farmerContactId: farmer.serverId }, keyed),
    onSaved: () => undefined,
  })
  const farmer = form.of('farmer')
  const isFeed = form.values.kind === 'FEED'
  return (
    <>
      <Section>{tr('Feed on credit or another recovery')}</Section>
      <CustomerField
        farmer
        side="VENDOR"
        value={farmer.value}
        onChange={farmer.onChange}
        disabled={form.busy}
      />
      {farmer.problem !== undefined && <Words tone="danger">{farmer.problem}</Words>}
      <Boxes of={form} names={['kind', 'itemName']} />
      {isFeed && <Boxes of={form} names={['quantity']} />}
      <Boxes of={form} names={['amountPaise']} />
      {isFeed && <Boxes of={form} names={['billRef']} />}
      <Boxes of={form} names={['note']} />
      {isFeed && (
        <Note whole>
          {tr(
            "Cattle feed sold on credit: make its tax bill in Create Invoice at the feed's own HSN rate (check the rate with your CA). This entry only carries the dues for recovery.",
          )}
        </Note>
      )}
      <FormFoot form={form} label={tr('Keep this due')} />
      <Answer load={load} rows={3}>
        {({ items }) =>
          items.length === 0 ? (
            <Note>{tr('No dues waiting to be recovered.')}</Note>
          ) : (
            <Open dues={items} />
          )
        }
      </Answer>
    </>
  )
}

function Open({ dues }: { dues: readonly DairyDue[] }) {
  const { first, more } = useFirst(dues)
  return (
    <>
      {first.map(({ id, kind, itemName, quantity, unit, amountPaise, ...due }) => (
        <Card key={id} gap={4}>
          <KV
            strong
            label={dotted([fmtDay(due.onDate), due.farmerName])}
            value={formatPaise(amountPaise)}
          />
          <Words tone="quiet">
            {dotted([
              kind === 'FEED' ? tr('Cattle feed on credit') : tr('Other recovery'),
              itemName,
              quantity && [quantity, unit].filter(Boolean).join(' '),
              due.billRef,
              due.note,
            ])}
          </Words>
          <CancelWithReason
            label={trc('entry', 'Void')}
            question={tr('Why is this entry wrong?')}
            least={3}
            most={120}
            sends={`POST /dairy/entries/${id}/void`}
            doing={tr('keep dues')}
            send={(reason, keyed) => voidDairyEntry(id, reason, keyed)}
          />
        </Card>
      ))}
      {more}
    </>
  )
}
