/*
 * Draws the form for a new or an existing project. One state from `useProjectForm` feeds the site
 * and contract cards and the save button at the foot; most fields are reached by name through
 * `form`, while the client and the retention stages have their own value and change handler.
 * Whether `existing` is given decides what can still be typed: the code is open on a new project
 * and fixed on a saved one. The month counter and the due day's own box write to the same field,
 * so the later of the two wins.
 */
import { View } from 'react-native'
import { Boxes } from '#/desks/kit/Boxes'
import { DatePick } from '#/desks/kit/DatePick'
import { FormFoot } from '#/desks/kit/FormFoot'
import { TextBox } from '#/desks/kit/TextBox'
import { CustomerField } from '#/documents/parts/CustomerField'
import { tr } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { KV } from '#/ui/doc/KV'
import { Section } from '#/ui/doc/Section'
import { FormLabel } from '#/ui/form/FormLabel'
import { StatePick } from '#/ui/form/StatePick'
import { Words } from '#/ui/Words'
import type { ContractProject } from '../../types/project'
import { DueAfterMonths } from './DueAfterMonths'
import { StageRows } from './StageRows'
import { type ProjectFormState, type ProjectFormWords, useProjectForm } from './useProjectForm'

/** What was agreed for one site. Nothing is billed by it. */
export function ProjectForm(words: ProjectFormWords) {
  // The client of a saved project can be changed as long as it has no RA bill; from the first bill
  // on, the name is plain text.
  const { existing } = words
  const state = useProjectForm(words)
  // `Site` and `Contract` get this same state as a prop, so they edit the form that the foot
  // saves.
  const { form, client, stages } = state
  return (
    <>
      <Section>{tr('Client')}</Section>
      {existing && existing.raBills.length > 0 ? (
        <Card>
          <KV label={tr('Client')} value={existing.clientName || '—'} />
        </Card>
      ) : (
        <View style={{ marginBottom: 10 }}>
          <CustomerField value={client.value} onChange={client.onChange} disabled={form.busy} />
        </View>
      )}
      <Site state={state} existing={existing} />
      <Contract state={state} />
      <Section>{tr('Retention by stage (optional)')}</Section>
      <StageRows value={stages.value} onChange={stages.onChange} disabled={form.busy} />
      <Section>{tr('Deposits the client holds (optional)')}</Section>
      <Card gap={4}>
        <Words tone="quiet">
          {tr(
            'Earnest money, security deposit and bank guarantee are not on any RA bill and carry no GST here. They are shown on the project so you can ask for them back.',
          )}
        </Words>
        <Boxes
          of={form}
          names={[
            'emdPaise',
            'securityDepositPaise',
            'bankGuaranteePaise',
            'bankGuaranteeNo',
            'bankGuaranteeValidTill',
          ]}
        />
      </Card>
      <Card>
        <Boxes of={form} names={['notes']} />
      </Card>
      <FormFoot form={form} label={tr('Save project')} guide="projects.save" />
      <Words tone="quiet">
        {tr(
          'Nothing is billed when you save. Add the bill of quantities next, then an RA bill each time the work is measured.',
        )}
      </Words>
    </>
  )
}

interface SiteProps {
  state: ProjectFormState
  /**
   * Undefined for a new project, which then gets a box for its code in place of the fixed text.
   */
  existing: ContractProject | undefined
}

function Site({ state: { form }, existing }: SiteProps) {
  // Taken out once because the label is needed twice, above the picker and in it.
  const site = form.of('siteStateCode')
  return (
    <Card gap={4}>
      <TextBox {...form.of('name')} example={tr('e.g. Patel residence, civil work')} />
      {existing ? (
        <KV label={tr('Project code')} value={existing.code || '—'} />
      ) : (
        <TextBox {...form.of('code')} example={tr('P-0001 (automatic)')} />
      )}
      <Boxes of={form} names={['siteAddress']} />
      <FormLabel>{site.label}</FormLabel>
      <StatePick
        name=""
        clearable
        label={site.label}
        hint={tr("Not set — the client's state decides")}
        value={site.value}
        onChange={site.onChange}
      />
      <Words tone="quiet">
        {tr(
          'Where the site stands decides CGST + SGST or IGST on the RA bills. If some of the work is in another state, give those lines their own state in the bill of quantities: each state is billed on its own RA bill.',
        )}
      </Words>
      <Boxes of={form} names={['workOrderNo', 'workOrderDate']} />
    </Card>
  )
}

function Contract({ state: { form, today } }: { state: ProjectFormState }) {
  // The start day does not stay empty: when the picker hands over an empty day, `today` goes in
  // its place. The handler has to stand after the spread, or the field's own one would win.
  const startOn = form.of('startOn')
  // The month counter calls this field's own handler, so a day worked out from months lands in the
  // form like a picked one and can be corrected in the box.
  const dueOn = form.of('retentionDueOn')
  return (
    <Card gap={4}>
      <TextBox
        {...form.of('contractValuePaise')}
        example={tr('e.g. 2500000')}
        guide="projects.value"
      />
      <Words tone="quiet">{tr('The value of the whole contract, as agreed.')}</Words>
      <TextBox {...form.of('retentionBps')} example={tr('Your usual retention')} />
      <Words tone="quiet">
        {tr('What the client holds back from each RA bill. Empty = your usual.')}
      </Words>
      <Boxes of={form} names={['retentionBase']} />
      <Words tone="quiet">
        {tr(
          'Follow your contract. GST is on the whole bill either way. A bill already measured keeps the base it had.',
        )}
      </Words>
      <DatePick {...startOn} onChange={(day) => startOn.onChange(day || today)} />
      <Boxes of={form} names={['expectedEndOn', 'retentionDueOn']} />
      <Words tone="quiet">
        {tr(
          'The day your contract says the client pays the retention back, for example after the defect period. The retention register shows it and warns when it passes.',
        )}
      </Words>
      <DueAfterMonths endOn={form.values.expectedEndOn} onPick={dueOn.onChange} />
    </Card>
  )
}
