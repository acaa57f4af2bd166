/*
 * Checks and writes projects, new ones and changes to old ones. Both ways build the whole project
 * first, drop the details of a guarantee that is gone, and run the same check on the result before
 * saving. A new project also gets a free code and the retention of the business where none is
 * sent. A change of client is refused once bills or advances tie the project to the old one.
 */
import { z } from 'zod'
import {
  RETENTION_LIMIT_BPS,
  STAGE_WORDS,
  stageRows,
  stagesOf,
} from '#/desks/projects/rules/retention'
import { bps, day, paise, text } from '../../frame/input'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { emptiedDay, words } from '../../frame/typedInput'
import { advancesOf } from '../orders/advances'
import { contacts } from '../parties/parties'
import { tellPaidBefore } from '../purchases/paidBefore'
import {
  contractSettingsOf,
  openProject,
  type Project,
  projects,
  type SavedProject,
} from './projects'
import { raBillsOf } from './raBills'

/** A deposit that is not there any more is none. */
const deposit = paise
  .nullable()
  .transform((sent) => sent ?? 0)
  .default(0)
const retention = bps.max(RETENTION_LIMIT_BPS)
/**
 * A letter or a digit first, then up to 19 more characters, which may include "/" and "-".
 */
const CODE = /^[A-Z0-9][A-Z0-9/-]{0,19}$/
/**
 * Two digits or nothing. An empty text becomes null, which is how a state is cleared.
 */
const stateCode = z
  .string()
  .regex(/^(\d{2})?$/)
  .nullable()
  .transform((code) => code || null)

export const projectInput = z.object({
  contactId: text(100),
  name: text(120),
  contractValuePaise: paise.min(1),
  startOn: day,
  code: z
    .string()
    .trim()
    .toUpperCase()
    .regex(CODE, 'A project code has letters, digits, "/" and "-", 20 at most')
    .optional(),
  siteAddress: words(300).optional(),
  siteStateCode: stateCode.optional(),
  workOrderNo: words(60).optional(),
  workOrderDate: emptiedDay.optional(),
  retentionBps: retention.nullable().optional(),
  retentionBase: z.enum(['GROSS', 'TAXABLE']).default('GROSS'),
  retentionSlabs: z.array(z.object({ uptoBps: bps, retentionBps: bps })).default([]),
  expectedEndOn: emptiedDay.optional(),
  retentionDueOn: emptiedDay.optional(),
  emdPaise: deposit,
  securityDepositPaise: deposit,
  bankGuaranteePaise: deposit,
  bankGuaranteeNo: words(60).optional(),
  bankGuaranteeValidTill: emptiedDay.optional(),
  notes: words(1000).optional(),
})

/**
 * Taken out so that projectChange can strip their defaults. With a default left on, a change that
 * does not mention the slabs would set them to an empty list and lose the saved ones.
 */
const { retentionBase, retentionSlabs } = projectInput.shape

/** What is not sent of a change stays as it is. */
export const projectChange = projectInput
  .omit({ code: true })
  .extend({
    retentionBase: retentionBase.unwrap(),
    retentionSlabs: retentionSlabs.unwrap(),
    emdPaise: deposit.unwrap(),
    securityDepositPaise: deposit.unwrap(),
    bankGuaranteePaise: deposit.unwrap(),
  })
  .partial()

/**
 * Takes the merged project, not just what was sent: moving the start alone can fail against an end
 * that was saved before. The same day for both passes.
 */
function check(project: Project): void {
  const { startOn, expectedEndOn, retentionDueOn } = project
  if (expectedEndOn && expectedEndOn < startOn) {
    refuse(422, 'ENDS_EARLY', 'The end is before the start')
  }
  if (retentionDueOn && retentionDueOn < startOn) {
    refuse(422, 'RETENTION_EARLY', 'The retention due day is before the start')
  }
  const { problem } = stagesOf(stageRows(project.retentionSlabs))
  if (problem) {
    // The sentence has a gap, {0}, for the number of the stage that is wrong.
    const sentence = STAGE_WORDS[problem.code].replace('{0}', String(problem.stage))
    refuse(422, 'RETENTION_STAGES', sentence)
  }
}

/** Without a guarantee there is nothing that a number or a day could be of. */
const withoutLostGuarantee = <Of extends Project>(project: Of): Of =>
  project.bankGuaranteePaise > 0
    ? project
    : { ...project, bankGuaranteeNo: null, bankGuaranteeValidTill: null }

/**
 * Looks through shop.whole and not the asker's own view, so a code also counts as used when its
 * project is hidden from them.
 */
const isUsed = (shop: Shop, code: string): boolean => projects(shop.whole).count({ code }) > 0

/** The first that is free: codes may be typed, too. */
function nextCode(shop: Shop): string {
  // With three projects the search begins at P-0004, and if somebody typed that code already it
  // goes on to P-0005. Beyond 9999 the number just grows longer.
  let no = projects(shop.whole).count() + 1
  // A function, so that it reads the number afresh after each step of the loop.
  const code = () => `P-${String(no).padStart(4, '0')}`
  while (isUsed(shop, code())) no += 1
  return code()
}

export function createProject(
  shop: Shop,
  { code, retentionBps, ...sent }: z.output<typeof projectInput>,
  quotationId: string | null = null,
): SavedProject {
  // Stops here if the client cannot be fetched, before a code is looked for.
  contacts(shop).get(sent.contactId)
  if (code && isUsed(shop, code)) {
    refuse(409, 'CODE_USED', `Project code ${code} is already used`)
  }
  // The order matters. The nulls come first so that what was sent replaces them; the fields after
  // the spread, such as status and quotation, cannot be set by the input. A retention of 0 is
  // kept, and only a missing or null one takes the setting of the business.
  const project: Project = withoutLostGuarantee({
    siteAddress: null,
    siteStateCode: null,
    workOrderNo: null,
    workOrderDate: null,
    expectedEndOn: null,
    retentionDueOn: null,
    bankGuaranteeNo: null,
    bankGuaranteeValidTill: null,
    notes: null,
    ...sent,
    code: code ?? nextCode(shop),
    retentionBps: retentionBps ?? contractSettingsOf(shop).retentionBps,
    status: 'ACTIVE',
    statusNote: null,
    variationPaise: 0,
    quotationId,
    escalationFormula: null,
    labourCessBps: 0,
    gstTdsBps: 0,
    completedOn: null,
    completionNote: null,
    defectLiabilityMonths: null,
  })
  check(project)
  return projects(shop).add(project)
}

export function changeProject(
  shop: Shop,
  id: string,
  { retentionBps, ...changes }: z.output<typeof projectChange>,
): SavedProject {
  const before = openProject(shop, id)
  const { contactId } = changes
  // Sending the same client again is no change, so it passes even with bills or advances.
  if (contactId !== undefined && contactId !== before.contactId) {
    contacts(shop).get(contactId)
    if (raBillsOf(shop, id).length > 0) {
      refuse(409, 'HAS_RA_BILLS', 'This project has RA bills: its client can no longer change')
    }
    if (advancesOf(shop, id).length > 0) {
      refuse(
        409,
        'PROJECT_HAS_ADVANCE',
        'An advance was taken from this client. Make a new project for the other one.',
      )
    }
  }
  // Undefined values are taken out, since spreading them would wipe what is saved. Null stays in,
  // because it is how a field is emptied.
  const given = Object.fromEntries(Object.entries(changes).filter(([, v]) => v !== undefined))
  // Retention has three cases: left out it stays, null takes today's setting of the business, and
  // a number is used as it is. If the guarantee amount drops to 0, its number and last day go with
  // it.
  const after = withoutLostGuarantee({
    ...before,
    ...given,
    // Emptied, it is the business's own again.
    ...(retentionBps !== undefined && {
      retentionBps: retentionBps ?? contractSettingsOf(shop).retentionBps,
    }),
  })
  check(after)
  // Depends on the retention day alone, against the saved one: a change that leaves this day as it
  // was does not make the call.
  if (after.retentionDueOn !== before.retentionDueOn) tellPaidBefore(shop, after.contactId)
  // The merged project is complete, so it replaces the record instead of being laid over it.
  return projects(shop).replace(id, after)
}
