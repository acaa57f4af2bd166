/*
 * Edits the procedures of one care section and saves them as one whole list. The loaded settings
 * are narrowed to the section and become the rows of the form; saving puts the section back on
 * each row and sends all rows together, so a row taken out of the form is missing from what is
 * sent.
 */
import { Answer } from '#/desks/kit/Answer'
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import { Rows } from '#/desks/kit/Rows'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr } from '#/i18n/tr'
import { Note } from '#/ui/doc/Note'
import { useLoad } from '#/ui/page/useLoad'
import { getCareSettings, saveCareSettings } from '../client'
import { PROCEDURES } from '../rules/boxes'
import type { CareProcedure } from '../rules/plan'
import type { CareSection } from '../rules/sections'

/** What a clinic does, and what it asks for it. */
export function Procedures({ section }: { section: CareSection }) {
  const load = useLoad(() => getCareSettings(section), [section])
  return (
    <Answer load={load} rows={3}>
      {({ procedures, updatedAt }) => (
        <Form
          section={section}
          procedures={procedures.filter((one) => one.section === section)}
          began={updatedAt}
        />
      )}
    </Answer>
  )
}

interface FormProps {
  section: CareSection
  /**
   * These must be of this section alone: saving stamps section on each row, so one of another
   * section would be saved as this one's.
   */
  procedures: readonly CareProcedure[]
  began: string | undefined
}

function Form({ section, procedures, began }: FormProps) {
  const form = useDeskForm({
    sends: `PUT /care/settings/${section}`,
    record: section,
    fields: PROCEDURES,
    start: {
      procedures: procedures.map(({ name, ratePaise, sac }) => ({
        name,
        ratePaise,
        ...(sac && { sac }),
      })),
    },
    began,
    doing: tr('change the procedure list'),
    // An empty SAC code is left out of the start rows and becomes null again here, which
    // CareProcedure reads as the usual code of health care. gstRateBps is not among the rows,
    // since the server tells it and nobody types it.
    send: ({ procedures: typed }, keyed) =>
      saveCareSettings(
        section,
        typed.map((one) => ({ ...one, section, sac: one.sac ?? null })),
        keyed,
      ),
  })
  return (
    <>
      <Note>
        {tr(
          'Your procedures and their prices. A visit is priced when it is planned: changing the list later never changes a visit already planned. Leave the SAC code empty to use the usual one for health care.',
        )}
      </Note>
      <Rows {...form.of('procedures')} addLabel={tr('+ Add a procedure')}>
        {(row) => <Boxes of={row} names={['name', 'ratePaise', 'sac']} />}
      </Rows>
      <FormFoot form={form} label={tr('Save the procedure list')} />
    </>
  )
}
