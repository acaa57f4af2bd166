/*
 * Answers requests for contract projects themselves: lists, settings, costs, steps and the bill of
 * quantities. A handler that changes a project checks first, writes next and reads the project
 * again last, so the reply holds the figures after the change. Changes that can alter what an RA
 * bill says also call followRaBills between the write and the reply. The area also offers open
 * projects as names for bills and brings its index tables and demo data.
 */
import { z } from 'zod'
import { OVERRUN_LIMIT_BPS, RETENTION_LIMIT_BPS } from '#/desks/projects/rules/retention'
import { PROJECT_STEPS, type ProjectStep, stepNeedsReason } from '#/desks/projects/rules/steps'
import { checkSeen } from '#server/core/changes/edits'
import { boqInput, boqs, saveBoq } from '#server/core/projects/boq'
import { CHARGED_INDEX, projectCosts } from '#server/core/projects/costs'
import { projectOfQuotation } from '#server/core/projects/fromQuotation'
import { listProjects } from '#server/core/projects/listProjects'
import {
  contractSettingsOf,
  moveProject,
  openProject,
  projects,
  saveContractSettings,
} from '#server/core/projects/projects'
import { followRaBills } from '#server/core/projects/raBilling'
import { RA_BILL_INDEX } from '#server/core/projects/raBills'
import { raBillPage, retentionRegister } from '#server/core/projects/registers'
import { sentProject } from '#server/core/projects/sentProject'
import {
  changeProject,
  createProject,
  projectChange,
  projectInput,
} from '#server/core/projects/writeProject'
import { seedProjects } from '#server/demo/seedProjects'
import { area } from '#server/frame/area'
import { bps } from '#server/frame/input'
import { refuse } from '#server/frame/refusal'
import { evenLater, may, only } from '#server/frame/rights'
import { words } from '#server/frame/typedInput'

/**
 * Both rates are in basis points, so 750 is 7.5 %. The upper limits come from the desk's own
 * rules, which keeps the form and the server at the same bound.
 */
const settingsInput = z.object({
  retentionBps: bps.max(RETENTION_LIMIT_BPS),
  overrunBps: bps.max(OVERRUN_LIMIT_BPS),
})

const stepInput = z.object({ status: z.enum(PROJECT_STEPS), note: words(300).optional() })

/**
 * The Record type asks for a sentence for each step, so a step added to the rules does not compile
 * until it has one here.
 */
const STEP_DEEDS: Readonly<Record<ProjectStep, string>> = {
  ACTIVE: 'took up a project',
  ON_HOLD: 'put a project on hold',
  COMPLETED: 'marked a project completed',
  CLOSED: 'closed a project',
}

export const answers = area({
  answers: {
    'GET /contract-projects': may('billing.read', ({ shop, query }) => listProjects(shop, query)),

    'GET /contract-projects/settings': may('billing.read', ({ shop }) => contractSettingsOf(shop)),

    'PUT /contract-projects/settings': only(['owner', 'admin'], ({ shop, body }) =>
      saveContractSettings(shop, body(settingsInput)),
    ),

    'GET /contract-projects/retention-register': may('billing.read', ({ shop }) =>
      retentionRegister(shop),
    ),

    'GET /contract-ra-bills': may('billing.read', ({ shop, query }) => raBillPage(shop, query)),

    'GET /contract-projects/{id}': may('billing.read', ({ shop, params }) =>
      sentProject(shop, params.id),
    ),

    'GET /contract-projects/{id}/costs': may('billing.read', ({ shop, params }) =>
      projectCosts(shop, projects(shop).get(params.id).id),
    ),

    'POST /contract-projects': evenLater('billing.write', ({ shop, body }) =>
      sentProject(shop, createProject(shop, body(projectInput)).id),
    ),

    'POST /contract-projects/from-quotation/{id}': may('billing.write', ({ shop, params }) => ({
      projectId: projectOfQuotation(shop, params.id).id,
    })),

    'PATCH /contract-projects/{id}': evenLater(
      'billing.write',
      ({ shop, params, body, header }) => {
        // This has to run before the change: afterwards the stored version would be the one this
        // request has just made.
        checkSeen(shop, projects(shop), params.id, header('X-Base-Version'))
        const { id } = changeProject(shop, params.id, body(projectChange))
        // An RA bill's draft follows its project. When the site's state moves from another state
        // into the shop's own, for example, the draft's IGST becomes CGST and SGST.
        followRaBills(shop, id)
        return sentProject(shop, id)
      },
    ),

    'POST /contract-projects/{id}/status': evenLater(
      'billing.write',
      ({ shop, params, body, log }) => {
        const { status, note = null } = body(stepInput)
        // The old status is read before the move, because whether a reason is needed depends on
        // both ends of the step. An empty note counts as none, and sending the status that the
        // project already has asks for no reason.
        const before = projects(shop).get(params.id)
        if (!note && before.status !== status && stepNeedsReason(before.status, status)) {
          refuse(422, 'NO_REASON', 'Say why the project is put on hold or opened again')
        }
        const { id, code } = moveProject(shop, params.id, status, note)
        // The log names the step itself, such as "closed a project", with the project's code as
        // its subject.
        log({ summary: STEP_DEEDS[status], subject: code })
        return sentProject(shop, id)
      },
    ),

    'PUT /contract-projects/{id}/boq': evenLater(
      'billing.write',
      ({ shop, params, body, header }) => {
        // A closed project is refused here, before anything is compared or written.
        const { id } = openProject(shop, params.id)
        // The version compared is that of the bill of quantities, not of the project. Before its
        // first save there is no such record, so there is nothing to compare.
        if (boqs(shop).find(id)) checkSeen(shop, boqs(shop), id, header('X-Base-Version'))
        saveBoq(shop, id, body(boqInput).lines)
        // The lines must be saved first, since drafts take their wording from them: a line renamed
        // to "Brickwork" changes its name on the draft too.
        followRaBills(shop, id)
        return sentProject(shop, id)
      },
    ),
  },

  nameables: {
    // Closed projects are left out, so no new bill is offered one. The newest stands first, and
    // contactId tells whose project it is.
    bill: (shop) =>
      projects(shop)
        .list({ newestFirst: true })
        .filter(({ status }) => status !== 'CLOSED')
        .map(({ id, name, contactId }) => ({ id, label: name, contactId })),
  },

  deeds: {
    'changed how far a project is': ['POST /contract-projects/{id}/status'],
    'made a project': ['POST /contract-projects', 'POST /contract-projects/from-quotation/{id}'],
    'changed a project': ['PATCH /contract-projects/{id}'],
    'changed a bill of quantities': ['PUT /contract-projects/{id}/boq'],
    'changed how retention is kept': ['PUT /contract-projects/settings'],
  },

  tables: RA_BILL_INDEX + CHARGED_INDEX,
  seed: seedProjects,
})
