import { rupeesToPaise } from '#/billing/units'
import { tr } from '#/i18n/tr'
import { paiseText } from '#/sell/issued/change/rules/recordStart'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { problemText } from '#/ui/page/failures'
import { Field } from '#/ui/page/Field'
import { FormSheet, type SheetForm } from '#/ui/page/FormSheet'
import { Note } from '#/ui/page/Note'
import { type CommissionRow, saveMechanicRate } from '#/desks/vehicles/client'
import { useRun } from '#/desks/vehicles/parts/register/useRun'

export interface SheetProps {
  row: CommissionRow
  online: boolean
  onClose: () => void
  onDone: () => void
}

interface Typed {
  limit: string
}

/** How much the shop sells to somebody before it is paid. */
export function LimitSheet({ row, onClose, ...props }: SheetProps) {
  const { creditLimitPaise, name } = row
  const start = (): Typed => ({
    limit: creditLimitPaise === null ? '' : paiseText(creditLimitPaise),
  })
  return (
    <FormSheet title={`${tr('Credit limit')} · ${name}`} start={start} onClose={onClose}>
      {(form) => <LimitForm row={row} form={form} {...props} />}
    </FormSheet>
  )
}

interface LimitFormProps extends Omit<SheetProps, 'onClose'> {
  form: SheetForm<Typed>
}

function LimitForm({ row, form: { draft, set }, online, onDone }: LimitFormProps) {
  const { contactId, rateBps, creditLimitPaise } = row
  const { busy, error, run } = useRun(onDone, problemText)
  const limitPaise = rupeesToPaise(draft.limit)
  const save = (paise: number | null) => run(() => saveMechanicRate(contactId, rateBps, paise))
  return (
    <>
      <Body dim>
        {tr(
          'Bills to this mechanic are checked against this limit by the credit rule in Billing rules.',
        )}
      </Body>
      <Field
        label={`${tr('Credit limit')} ₹`}
        keyboardType="decimal-pad"
        value={draft.limit}
        onChangeText={(limit) => set({ limit })}
      />
      {!online && <Note>{tr('You are offline — this needs the internet.')}</Note>}
      {error !== '' && <Note tone="warning">{error}</Note>}
      <Btn
        label={tr('Save')}
        busy={busy}
        disabled={!online || !limitPaise}
        onPress={() => save(limitPaise)}
      />
      <Btn
        ghost
        label={tr('Remove the limit')}
        disabled={!online || busy || creditLimitPaise === null}
        onPress={() => save(null)}
      />
    </>
  )
}
