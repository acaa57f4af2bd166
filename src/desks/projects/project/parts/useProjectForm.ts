/*
 * Sets up the form for making or changing a project, and is one hook for both so that they share
 * fields and checks. Whether a project is given decides the request, the start values and the call
 * used to send. The form's save is wrapped, so that a date far from today is confirmed before
 * anything is sent. Callers also get the stages, the client with a name to show, and today.
 */
import { todayIso } from '#/billing/calendarDay'
import type { Values } from '#/desks/kit/rules/form'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { usePartyName } from '#/desks/kit/usePartyName'
import { tr } from '#/i18n/tr'
import type { Keyed } from '#/net/requestHeaders'
import { confirm } from '#/ui/doc/confirm'
import { createProject, updateProject } from '../../client'
import { isFarPick, PROJECT, projectProblem } from '../../rules/projectFields'
import type { ContractProject, ProjectBody } from '../../types/project'

export interface ProjectFormWords {
  /** The project to change. */
  existing?: ContractProject
  /** Where it leads to, if not back. */
  onSaved?: (project: ContractProject) => void
}

/** No deposit is an empty box, and no zero. */
const startOf = ({
  emdPaise,
  securityDepositPaise,
  bankGuaranteePaise,
  ...project
}: ContractProject) => ({
  ...project,
  emdPaise: emdPaise || null,
  securityDepositPaise: securityDepositPaise || null,
  bankGuaranteePaise: bankGuaranteePaise || null,
})

export function useProjectForm({ existing, onSaved }: ProjectFormWords) {
  const today = todayIso()
  const form = useDeskForm({
    sends: existing
      ? (`PATCH /contract-projects/${existing.id}` as const)
      : 'POST /contract-projects',
    record: existing?.id ?? 'new',
    fields: PROJECT,
    start: existing ? startOf(existing) : { startOn: today },
    began: existing?.updatedAt,
    doing: tr('change projects'),
    send: (sent: Partial<Values<typeof PROJECT>>, keyed: Keyed) =>
      existing
        ? updateProject(existing.id, sent as Partial<ProjectBody>, keyed)
        : // Nothing needed is missing: the form has seen to it.
          createProject(sent as ProjectBody, keyed),
    check: projectProblem,
    // Names the record by its code and name, which a user recognises, and not by its id.
    tell: ({ code, name }) => `${code} · ${name}`,
    onSaved,
  })
  const stages = form.of('retentionSlabs')
  const client = form.of('contactId')
  // The form holds the client's id but a picker has to show a name; the name stored with an
  // existing project is passed along.
  const name = usePartyName(client.value, existing?.clientName)

  const save = () => {
    const { startOn, workOrderDate } = form.values
    // Each date is judged against what it started from as well as today. A new project starts on
    // today, while a work order date has no start value unless the project exists. The first far
    // date gives its label to the question.
    const far = [
      isFarPick(startOn ?? '', existing?.startOn ?? today, today) && PROJECT.startOn.label,
      isFarPick(workOrderDate ?? '', existing?.workOrderDate, today) && PROJECT.workOrderDate.label,
    ].find(Boolean)
    // Without a far date the form saves at once; otherwise it saves only after the user says the
    // day is right.
    if (!far) form.save()
    else {
      const question = tr('More than a year from today: check the year')
      confirm(tr(far), question, tr('The day is right'), () => form.save())
    }
  }
  // The wrapped save must come after the spread, or the form's own save would replace it and skip
  // the question. An empty client value is passed on as it is, without a name.
  return {
    form: { ...form, save },
    stages,
    client: { ...client, value: client.value && { ...client.value, name } },
    today,
  }
}

export type ProjectFormState = ReturnType<typeof useProjectForm>
