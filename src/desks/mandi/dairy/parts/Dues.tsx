/*
 * Puts a farmer's due, cattle feed or another recovery, on record and lists the dues already kept.
 * The form takes its boxes from DUE and sends through addDairyEntry; the list comes from
 * listDairyEntries and is drawn by Entries, which hands a wrong entry to voidDairyEntry. The
 * chosen kind decides which boxes and which note are shown.
 */
import { formatPaise } from '#/billing/units'
import { Answer } from '#/desks/kit/Answer'
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import { PartyField } from '#/desks/kit/PartyField'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr } from '#/i18n/tr'
import { fmtDay } from '#/ui/doc/fmtDay'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { useLoad } from '#/ui/page/useLoad'
import { addDairyEntry, listDairyEntries, voidDairyEntry } from '../client'
import { DUE } from '../rules/boxes'
import { Entries } from './Entries'

/** What comes off the farmers' milk money. */
export function Dues() {
  const load = useLoad(listDairyEntries, [])
  // The text in sends is the same one that the dues panel of DairyScreen names in its writes, so
  // change both together.
  const form = useDeskForm({
    sends: 'POST /dairy/entries',
    record: 'new',
    fields: DUE,
    keeps: ['kind'],
    doing: tr('keep dues'),
    send: addDairyEntry,
    onSaved: () => undefined,
  })
  // Quantity and bill number belong to feed alone. For DEDUCT both boxes go away, and the note on
  // advances takes the place of the one on the feed's tax bill.
  const isFeed = form.values.kind === 'FEED'
  // In the list a quantity of "2" with the unit "BAG" reads "2 BAG", and "2" with a null unit
  // stays "2". Without a quantity the && stops early, so a unit is not shown alone.
  return (
    <>
      <Section>{tr('Feed on credit or another recovery')}</Section>
      <PartyField farmer {...form.of('farmerContactId')} />
      <Boxes of={form} names={['kind', 'itemName']} />
      {isFeed && <Boxes of={form} names={['quantity']} />}
      <Boxes of={form} names={['amountPaise']} />
      {isFeed && <Boxes of={form} names={['billRef']} />}
      <Boxes of={form} names={['note']} />
      {!isFeed && (
        <Note whole>
          {tr(
            'Money that you gave him? Record it on his page first, under “Give an advance”. Then call it “Advance” here, and it comes off his milk.',
          )}
        </Note>
      )}
      {isFeed && (
        <Note whole>
          {tr(
            "Cattle feed sold on credit: make its tax bill in Create Invoice at the feed's own HSN rate (check the rate with your CA). This entry only carries the dues for recovery.",
          )}
        </Note>
      )}
      <FormFoot form={form} label={tr('Keep this due')} />
      <Answer load={load} rows={3}>
        {({ items }) => (
          <Entries
            items={items}
            empty={<Note>{tr('No dues waiting to be recovered.')}</Note>}
            tell={({ kind, itemName, quantity, unit, ...due }) => ({
              name: [fmtDay(due.onDate), due.farmerName],
              amount: formatPaise(due.amountPaise),
              about: [
                kind === 'FEED' ? tr('Cattle feed on credit') : tr('Other recovery'),
                itemName,
                quantity && [quantity, unit].filter(Boolean).join(' '),
                due.billRef,
                due.note,
              ],
            })}
            path="dairy/entries"
            doing={tr('keep dues')}
            send={voidDairyEntry}
          />
        )}
      </Answer>
    </>
  )
}
