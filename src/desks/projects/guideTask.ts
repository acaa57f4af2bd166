/*
 * Creates a project from what the assistant gathered, after checking for a connection, a client, a
 * name and a value above zero, in that order. Each failed check throws, so createProject is
 * reached only with complete input.
 */
import { todayIso } from '#/billing/calendarDay'
import { GuideSaveError, needInternet } from '#/trade/rules/guide/guideSave'
import type { GuideTasks, SaveTask } from '#/assistant/rules/guideTask'
import { tr } from '#/i18n/tr'
import { createProject } from './client'

/** The rest of a project is typed on its form. */
const saveProjectNew: SaveTask<'project_new'> = async ({ party, values }, { online, keyed }) => {
  needInternet({ online })
  if (!party) throw new GuideSaveError(tr('Say who it is for.'))
  const name = String(values.name ?? '').trim()
  const { value } = values
  if (!name || typeof value !== 'number' || value <= 0) {
    throw new GuideSaveError(tr('Say the project name and the contract value.'), {
      needsForm: true,
    })
  }
  // The value is passed on unscaled, so it must arrive in paise: 500000 means ₹5,000. Retention
  // slabs start empty and deposits at zero.
  const project = await createProject(
    {
      contactId: party.contactId,
      name,
      contractValuePaise: value,
      startOn: todayIso(),
      retentionBase: 'GROSS',
      retentionSlabs: [],
      emdPaise: 0,
      securityDepositPaise: 0,
      bankGuaranteePaise: 0,
    },
    keyed,
  )
  return { name: project.code || name, queued: false }
}

export const projectsTasks: GuideTasks<'project_new'> = {
  project_new: { save: saveProjectNew, screen: () => ({ name: 'projects' }) },
}
