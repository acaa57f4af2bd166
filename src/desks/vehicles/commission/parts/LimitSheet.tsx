/*
 * Changes or removes one person's credit limit in a sheet opened from a commission row. Limit and
 * rate are saved by the same call, so both paths here send the row's present rate along with the
 * limit.
 */
import { tr } from '#/i18n/tr'
import { Boxes } from '#/desks/kit/Boxes'
import { DeedButton } from '#/desks/kit/DeedButton'
import { FormFoot } from '#/desks/kit/FormFoot'
import { FormSheet } from '#/desks/kit/FormSheet'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { type CommissionRow, saveMechanicRate } from '#/desks/vehicles/client'
import { CREDIT_LIMIT } from '#/desks/vehicles/rules/boxes'
import { Body } from '#/ui/page/Body'

const SENDS = 'PUT /auto/mechanic-rates'

export interface SheetProps {
  row: CommissionRow
  onClose: () => void
}

/** How much the shop sells to somebody before it is paid. */
export const LimitSheet = ({ row, onClose }: SheetProps) => (
  <FormSheet title={`${tr('Credit limit')} · ${row.name}`} onClose={onClose}>
    <LimitForm row={row} />
  </FormSheet>
)

/**
 * Remove the limit shows only when there is one. Its record has a suffix after the contactId,
 * which keeps it distinct from the form's own record under the same sends text.
 */
function LimitForm({ row }: Pick<SheetProps, 'row'>) {
  const { contactId, rateBps, creditLimitPaise } = row
  const form = useDeskForm({
    sends: SENDS,
    record: contactId,
    fields: CREDIT_LIMIT,
    start: row,
    doing: tr('change this'),
    // The rate goes back unchanged. For the limit, a number sets it, null takes it away, and
    // undefined is left out of the request by saveMechanicRate.
    send: (limit, keyed) => saveMechanicRate(contactId, rateBps, limit.creditLimitPaise, keyed),
  })
  return (
    <>
      <Body dim>
        {tr(
          'Bills to this mechanic are checked against this limit by the credit rule in Billing rules.',
        )}
      </Body>
      <Boxes of={form} names={['creditLimitPaise']} />
      <FormFoot form={form}>
        {creditLimitPaise !== null && (
          <DeedButton
            label={tr('Remove the limit')}
            sends={SENDS}
            record={`${contactId} none`}
            doing={tr('change this')}
            send={(keyed) => saveMechanicRate(contactId, rateBps, null, keyed)}
          />
        )}
      </FormFoot>
    </>
  )
}
