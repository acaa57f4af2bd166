/*
 * Draws the boxes of a tailoring, print or event job out of the form state handed in as a prop.
 * Each component takes a value and its onChange from form.of, and runs the same body builder that
 * jobBody.ts uses for sending, keeping just its problem, so what is shown follows the rules of
 * what is sent. No state is held here: a change goes to the form and comes back as a new value.
 */
import { tr } from '#/i18n/tr'
import { EventFields } from '../../kinds/parts/EventFields'
import { PrintFields } from '../../kinds/parts/PrintFields'
import { TailorFields } from '../../kinds/parts/TailorFields'
import { eventBody, eventChanged } from '../../kinds/rules/event'
import { printBody } from '../../kinds/rules/print'
import { tailorBody } from '../../kinds/rules/tailor'
import { MeasurementsBox } from './MeasurementsBox'
import type { JobFormState } from './useJobForm'

interface KindBoxesProps {
  state: JobFormState
}

/**
 * Null, or an empty text, comes back as it is, so tr is given a real problem only.
 */
const said = (problem: string | null): string | null => problem && tr(problem)

export function TailoringBoxes({ state: { form, takeMeasures } }: KindBoxesProps) {
  const { customer, itemName, dueDate } = form.values
  const [measures, tailor] = [form.of('measurements'), form.of('tailor')]
  return (
    <>
      <MeasurementsBox
        customerId={customer?.serverId ?? null}
        rows={measures.value ?? []}
        onChange={measures.onChange}
        onTaken={takeMeasures}
        garment={itemName ?? ''}
      />
      {tailor.value && (
        <TailorFields
          value={tailor.value}
          onChange={tailor.onChange}
          problem={said(tailorBody(tailor.value, dueDate ?? '').problem)}
        />
      )}
    </>
  )
}

export function PrintBoxes({ state: { form } }: KindBoxesProps) {
  const { value, onChange } = form.of('print')
  return (
    value && (
      <PrintFields
        value={value}
        onChange={onChange}
        problem={said(printBody(value).problem)}
        disabled={form.busy}
      />
    )
  )
}

/**
 * An edit passes through eventChanged, with the value before it alongside, on its way to the form.
 * The hall flag goes by the deposit's text: blanks give false, '0' gives true.
 */
export function EventBoxes({ state: { form, clash } }: KindBoxesProps) {
  const { value, onChange } = form.of('event')
  return (
    value && (
      <EventFields
        value={value}
        onChange={(next) => onChange(eventChanged(value, next))}
        problem={said(eventBody(value, form.values.dueDate ?? '').problem)}
        clash={clash}
        hall={value.deposit.trim() !== ''}
        disabled={form.busy}
      />
    )
  )
}
