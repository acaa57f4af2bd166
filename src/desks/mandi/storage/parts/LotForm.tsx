/*
 * Has two forms over the same terms: one opens a lot for a depositor, the other changes a lot that
 * exists. Both draw their boxes through Terms, so a field added there has to exist in NEW as well
 * as in CHANGE. The depositor is picked only when the lot is opened; later the name is just shown.
 */
import { todayIso } from '#/billing/calendarDay'
import { yearName } from '#/billing/lawDays'
import { Answer } from '#/desks/kit/Answer'
import { Boxes } from '#/desks/kit/Boxes'
import type { BoxSource } from '#/desks/kit/boxOf'
import { FormFoot } from '#/desks/kit/FormFoot'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { CustomerField } from '#/documents/parts/CustomerField'
import { tr } from '#/i18n/tr'
import { Note } from '#/ui/doc/Note'
import { FormLabel } from '#/ui/form/FormLabel'
import { useLoad } from '#/ui/page/useLoad'
import { Words } from '#/ui/Words'
import { createWarehouseLot, getWarehouseLot, updateWarehouseLot } from '../client'
import { CHANGE, NEW } from '../rules/boxes'
import type { StorageLot } from '../rules/lot'

/** "2026-27". */
const seasonNow = (): string => yearName(Number(todayIso().slice(0, 4)))

export function NewLot({ onSaved }: { onSaved: (id: string) => void }) {
  const form = useDeskForm({
    sends: 'POST /warehouse/lots',
    record: 'new',
    fields: NEW,
    start: { season: seasonNow() },
    doing: tr('open lots'),
    // The form holds the picked customer as an object, but the endpoint takes an id. So the
    // depositor is lifted out of the body and its serverId goes as depositorContactId. A missing
    // interest is sent as 0.
    send: ({ depositor, interestBps = 0, ...lot }, keyed) =>
      createWarehouseLot({ ...lot, interestBps, depositorContactId: depositor.serverId }, keyed),
    onSaved: ({ id }) => onSaved(id),
  })
  // CustomerField is not drawn through Boxes, so its value, its problem and the busy state are
  // connected by hand.
  const depositor = form.of('depositor')
  return (
    <>
      <FormLabel>{tr('Depositor')}</FormLabel>
      <CustomerField value={depositor.value} onChange={depositor.onChange} disabled={form.busy} />
      {depositor.problem !== undefined && <Words tone="danger">{depositor.problem}</Words>}
      <Terms of={form} />
      <FormFoot form={form} label={tr('Save the lot')} />
    </>
  )
}

/**
 * Takes an id and loads the lot itself, so the form starts from the record as it is now and not
 * from a row of a list.
 */
export function ChangedLot({ id }: { id: string }) {
  const load = useLoad(() => getWarehouseLot(id), [id])
  return <Answer load={load}>{(lot) => <Change lot={lot} />}</Answer>
}

function Change({ lot }: { lot: StorageLot }) {
  const { id, depositorName, updatedAt } = lot
  // The loaded lot gives the start values, and its updatedAt goes along as the state the change
  // began from.
  const form = useDeskForm({
    sends: `PATCH /warehouse/lots/${id}`,
    fields: CHANGE,
    start: lot,
    began: updatedAt,
    doing: tr('change lots'),
    send: (changes, keyed) => updateWarehouseLot(id, changes, keyed),
  })
  // The note on interest needs a loan that is still out and a typed rate that differs from the
  // saved one. An emptied rate counts as 0: with 1250 saved, clearing the box brings the note up,
  // and typing 12.5% again takes it away.
  return (
    <>
      <Note>{depositorName}</Note>
      <Terms of={form} />
      {lot.principalPaise > 0 && (form.values.interestBps ?? 0) !== lot.interestBps && (
        <Note>{tr('The new interest counts from today. What is due until now stays.')}</Note>
      )}
      <FormFoot form={form} label={tr('Save the lot')} />
    </>
  )
}

/**
 * Typed by the fields of CHANGE, the ones that both forms share. The tax note follows the goods
 * kind chosen in the form, so it shows before anything is saved.
 */
const Terms = ({ of: form }: { of: BoxSource<typeof CHANGE> }) => (
  <>
    <Boxes of={form} names={['commodity', 'goodsKind']} />
    {form.values.goodsKind === 'OTHER' && (
      <Note>{tr('Storage of these goods is taxed. Check the rate with your CA.')}</Note>
    )}
    <Boxes of={form} names={['season', 'ratePerBagPaise']} />
    <Words tone="quiet">
      {tr(
        'This is for the whole season, however long the bags stay. If you charge by the month, change the price on each bill before you issue it.',
      )}
    </Words>
    <Boxes of={form} names={['chamber', 'loanPerBagPaise', 'interestBps', 'notes']} />
  </>
)
