/*
 * Lays out the whole job ticket, for a new job or for one being changed. One call to useJobForm
 * supplies the form, the flags for the kind of work, and the parts; the sections below receive
 * that state or single fields of it, so they all edit the same form. A job that has a bill keeps
 * its customer and parts locked and is offered no service packages. Applying a package changes
 * parts and labour together, and moving the promised date of an event job updates the event in the
 * same step.
 */
import type { ServicePackage } from '../../client'
import { View } from 'react-native'
import { Boxes } from '#/desks/kit/Boxes'
import { DatePick } from '#/desks/kit/DatePick'
import { FormFoot } from '#/desks/kit/FormFoot'
import { GstWords } from '#/desks/kit/GstWords'
import { TextBox } from '#/desks/kit/TextBox'
import { CustomerField } from '#/documents/parts/CustomerField'
import { tr, trk } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { Card } from '#/ui/doc/Card'
import { Chips } from '#/ui/doc/Chips'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { PackageBar } from '../../garage/parts/PackageBar'
import { MaterialsBox } from '../../kinds/parts/MaterialsBox'
import { eventChanged } from '../../kinds/rules/event'
import { hasBill, type JobOrder } from '../../rules/jobOrder'
import type { JobKind } from '../../rules/kindsFor'
import type { JobStart } from '../rules/fields'
import { linesOfParts, withPackage } from '../rules/jobParts'
import { EventBoxes, PrintBoxes, TailoringBoxes } from './KindBoxes'
import { HandedIn } from './HandedIn'
import { PartsAndLabour } from './PartsAndLabour'
import { useJobForm } from './useJobForm'

/**
 * Holds translation keys, not finished words; tr turns them into text when the chips are drawn.
 * The Record type makes a new kind fail to compile until it has an entry here.
 */
const KIND_WORDS: Readonly<Record<JobKind, string>> = {
  TAILOR: trk('Tailoring order'),
  EVENT: trk('Event booking'),
  PRINT: trk('Print job'),
}

/**
 * Whether existing is given decides more than the starting values: it also changes the label of
 * the save button and the rule for asking the kind.
 */
interface JobFormProps {
  /** The job to change. */
  existing?: JobOrder | undefined
  /** What was said of a new one. */
  start?: JobStart | undefined
  /**
   * Passed on to useJobForm and not called in this component.
   */
  onSaved: (job: JobOrder) => void
}

/** The ticket of a job: what was handed in, what is to be done, and what the customer was told. */
export function JobForm({ existing, start, onSaved }: JobFormProps) {
  const state = useJobForm(existing, start, onSaved)
  const { form, boxes, kinds, parts, nameOf } = state
  const { values, busy } = form
  const { event } = values
  // A new job is never billed, since there is no existing job to look at.
  const isBilled = existing !== undefined && hasBill(existing)
  // A new job is asked its kind only when there is a choice, so with one kind in the list nothing
  // is asked. A saved job without a kind is asked even then, because nothing has been recorded for
  // it. With no kinds the question does not appear.
  const asksKind = existing ? !existing.kind && kinds.length > 0 : kinds.length > 1
  const kind = form.of('kind')
  const customer = form.of('customer')
  // Null leaves the materials box out further down, so this one test covers both reading the field
  // and drawing it.
  const materials = boxes.usesMaterials ? form.of('materials') : null

  // Adds the lines of a package to the parts and fills the next-service boxes that are still
  // empty. With '5000' typed for the km and 10000 in the package, '5000' stays; an empty box
  // becomes '10000', or stays empty if the package names no distance.
  const applyPackage = (chosen: ServicePackage) => {
    // Without the parts or the naming function no rows can be made, so the tap does nothing.
    if (!parts || !nameOf) return
    const { labour } = values
    state.takePackage(chosen.lines)
    // Parts and labour go in with one put. The last argument of withPackage joins the package id
    // and the present row count: package p1 applied on 2 rows passes 'p1 2', and applied again on
    // 5 rows 'p1 5'. A form without labour values gets no labour entry from this.
    form.put({
      parts: withPackage(parts, chosen.lines, nameOf, `${chosen.id} ${parts.rows.length}`),
      ...(labour && {
        labour: {
          ...labour,
          afterKm: labour.afterKm || String(chosen.afterKm ?? ''),
          afterMonths: labour.afterMonths || String(chosen.afterMonths ?? ''),
        },
      }),
    })
  }
  // Given to the package bar as a function, so the rows are converted when it asks and not on each
  // render. Missing parts, or rows that cannot be turned into lines, give an empty list.
  const linesNow = () => {
    const lines = parts && linesOfParts(parts)
    return lines?.ok ? lines.value : []
  }
  // In the date box the onChange written after the spread replaces the one from form.of. That
  // order matters: the other way round, a new date would be stored without the event being brought
  // up to date with it.
  return (
    <>
      {asksKind && (
        <>
          <Section>{tr('THIS IS A')}</Section>
          <Chips
            options={kinds.map((one) => [one, tr(KIND_WORDS[one])] as const)}
            value={kind.value ?? ''}
            onChange={(next) => kind.onChange(kinds.find((one) => one === next) ?? null)}
          />
        </>
      )}
      <Section>{tr('CUSTOMER')}</Section>
      <CustomerField
        value={customer.value}
        onChange={state.chooseCustomer}
        disabled={busy || isBilled}
      />
      {isBilled && (
        <Note>{tr('This job has a bill, so its customer and parts stay as they are.')}</Note>
      )}
      <HandedIn state={state} />
      {boxes.isTailoring && <TailoringBoxes state={state} />}
      {boxes.isPrint && <PrintBoxes state={state} />}
      {boxes.isEvent && <EventBoxes state={state} />}
      {materials && (
        <MaterialsBox rows={materials.value ?? []} onChange={materials.onChange} disabled={busy} />
      )}
      <Section>{tr('ESTIMATE AND PROMISED DATE')}</Section>
      <Card>
        <TextBox {...form.of('estimatePaise')} example={tr('Optional')} />
        <GstWords>{tr('GST is inside this amount, not on top of it.')}</GstWords>
        <DatePick
          {...form.of('dueDate')}
          onChange={(dueDate) =>
            form.put({
              dueDate,
              ...(boxes.isEvent && event && { event: eventChanged(event, event, true) }),
            })
          }
        />
        {boxes.isEvent && (
          <Words tone="quiet">
            {tr('This is the day of the event, or the first of its days.')}
          </Words>
        )}
      </Card>
      {boxes.isGarage && !isBilled && (
        <PackageBar
          lines={linesNow}
          labour={values.labour}
          onApply={applyPackage}
          disabled={busy}
        />
      )}
      <PartsAndLabour
        parts={parts}
        contactId={values.customer?.serverId}
        disabled={busy || isBilled}
        onChange={form.of('parts').onChange}
      />
      <Card>
        <Boxes of={form} names={['notes']} />
      </Card>
      <FormFoot form={form} label={existing ? tr('Save changes') : tr('Save job order')} />
      <View style={{ marginTop: 8 }}>
        <Words tone="quiet">
          {tr(
            'The estimate is only what you tell the customer. The bill is priced by the GST engine when you make it from this job.',
          )}
        </Words>
      </View>
    </>
  )
}
