/*
 * Declares three contractor desks: the contract, the work on the site, and tenders with their
 * deposits. They share one start, which makes a client, a project with a single BOQ line and a
 * worker, and returns their ids as kiran, site, wall and ravi. The paths and bodies of the desks
 * use those names after a dollar sign. The order of the deeds matters: a sheet is written before
 * it is corrected, signed or cancelled, and the muster is marked before the wage sheet of that
 * week.
 */
import type { ContractProject } from '#/desks/projects/types/project'
import type { testShop } from '#server/demo/testShop'
import type { Desk } from './desk'

/**
 * Holds the name under which start returns the project id. start itself has the real id and builds
 * its own path from it.
 */
const SITE = '/contract-projects/$site'
/**
 * Here gov stands where other paths have a project id, so a tender or a rate book is reached
 * without naming a project.
 */
const GOV = '/contract-projects/gov'
/**
 * A Tuesday, inside the week from 2026-12-21 to 2026-12-27 for which siteWork reads the muster.
 */
const DAY = '2026-12-22'
const PNG = 'data:image/png;base64,iVBORw0KGgo='
/**
 * Amounts are whole paise, grouped so that the last two digits are the paise: 5_00_000_00 is
 * 5,00,000 rupees. The contactId is meant for the deeds; start puts the real id over it.
 */
const PROJECT = {
  contactId: '$kiran',
  name: 'Patel residence',
  contractValuePaise: 5_00_000_00,
  startOn: DAY,
}
/**
 * Quantities are decimal strings, rates are whole paise: 20 CUM at 5,340 rupees come to 1,06,800
 * rupees. The deed that raises the quantity to 24 sends $wall as the id too, so it names the line
 * that start made.
 */
const WALL = { description: 'Wall', unit: 'CUM', contractQty: '20', ratePaise: 5_340_00 }

/**
 * The project takes the client's id, and the BOQ goes to the project's path, so those steps keep
 * this order. The worker depends on neither.
 */
async function start({ make, send }: ReturnType<typeof testShop>) {
  const { id: kiran } = await make('/contacts', { displayName: 'Kiran', stateCode: '24' })
  const { id: site } = await make('/contract-projects', { ...PROJECT, contactId: kiran })
  const at = `/contract-projects/${site}`
  // The id wanted is that of the line inside the answer, so the whole project is read here and not
  // just an id.
  const { data } = await send<ContractProject>(`PUT ${at}/boq`, { lines: [WALL] })
  const { id: ravi } = await make('/contract-projects/labour/workers', {
    name: 'Ravi',
    dailyWagePaise: 640_00,
  })
  // An answer without lines gives an empty wall and no error at this point.
  return { kiran, site, ravi, wall: data.boq[0]?.id ?? '' }
}

const OPEN = '/contract-projects?page=1&limit=50&status=open'

/** The contract itself. */
export const contract: Desk = {
  trade: 'contractor',
  start,
  reads: [
    '/contract-projects/settings',
    OPEN,
    '/contract-projects/{id}',
    SITE,
    `${SITE}/variations`,
  ],
  deeds: [
    ['POST /contract-projects', { ...PROJECT, name: 'Shed' }],
    [`PATCH ${SITE}`, { name: 'Patel house', workOrderNo: 'W-7' }],
    [`PATCH ${SITE}`, { contractValuePaise: 6_00_000_00 }],
    [`PUT ${SITE}/boq`, { lines: [{ ...WALL, id: '$wall', contractQty: '24' }] }],
    [`POST ${SITE}/advance`, { amountPaise: 50_000_00, source: 'BANK', receivedOn: DAY }],
    [
      `PUT ${SITE}/escalation`,
      {
        formula: {
          kind: 'INDEX',
          fixedBps: 7000,
          parts: [{ name: 'Steel', weightBps: 3000, baseIndex: '120' }],
        },
      },
    ],
    [`PUT ${SITE}/deductions`, { labourCessBps: 100, gstTdsBps: 200 }],
    [`POST ${SITE}/status`, { status: 'COMPLETED' }],
    [`PUT ${SITE}/completion`, { completedOn: DAY, defectLiabilityMonths: 12 }],
  ],
  later: [
    'number',
    'code',
    'retentionBase',
    'boqTotalPaise',
    'advanceGstPaise',
    'defectLiabilityEndsOn',
    'advances',
  ],
}

/**
 * Serves as a read, as the target of the POST and as the third element of the deeds that go to one
 * sheet by its id, so a change here moves all of them together.
 */
const SHEETS = `${SITE}/measurements`
/**
 * A variation is written under the project, then changed and decided under its own id. The
 * decision comes last, after the new title.
 */
const ORDERS = `${SITE}/variations`
/**
 * siteWork pays its wage sheet and publicWork cancels its own. Both put the muster first, with the
 * worker marked for halfDays 2 on DAY, so the week from 2026-12-21 has a mark in it when the sheet
 * is made.
 */
const WAGES = `${SITE}/wage-sheets`
/**
 * The sheet is first sent with this row alone. Its correction sends two rows, this one again and a
 * copy with nos '1'.
 */
const ROW = { boqLineId: '$wall', particulars: 'Front', nos: '2', length: '9', height: '3' }
/**
 * The same line goes into the order and into its correction, so the title is all that differs
 * between the two.
 */
const GATE = { kind: 'ADD', description: 'Gate', unit: 'NOS', qty: '1', ratePaise: 9_000_00 }

/** What is written down on the site. */
export const siteWork: Desk = {
  trade: 'contractor',
  start,
  reads: [
    SITE,
    `/contract-ra-bills?page=1&limit=50&projectId=$site`,
    '/contract-ra-bills?page=1&limit=50&status=billed',
    '/contract-ra-bills?page=1&limit=50&status=unbilled',
    '/contract-ra-bills/{id}',
    SHEETS,
    '/contract-projects/measurements/{id}',
    ORDERS,
    '/contract-projects/labour/workers',
    `${SITE}/muster?from=2026-12-21&to=2026-12-27`,
    WAGES,
    '/contract-projects/wage-sheets/{id}',
    `${SITE}/wastage`,
    `${SITE}/photos`,
  ],
  deeds: [
    [
      `POST ${SITE}/ra-bills`,
      { measuredOn: DAY, lines: [{ boqLineId: '$wall', cumulativeQty: '4' }] },
    ],
    [
      'PATCH /contract-ra-bills/{id}',
      { lines: [{ boqLineId: '$wall', cumulativeQty: '5' }] },
      ['/contract-ra-bills?page=1&limit=50&projectId=$site'],
    ],
    [`POST ${SHEETS}`, { measuredOn: DAY, rows: [ROW] }],
    [
      'PUT /contract-projects/measurements/{id}',
      { measuredOn: DAY, rows: [ROW, { ...ROW, nos: '1' }] },
      [SHEETS],
    ],
    [
      'POST /contract-projects/measurements/{id}/sign',
      { signedByName: 'R. Shah', signatureImage: PNG },
      [SHEETS],
    ],
    ['POST /contract-projects/measurements/{id}/cancel', { reason: 'Other wall' }, [SHEETS]],
    [`POST ${ORDERS}`, { orderedOn: DAY, title: 'Gate', lines: [GATE] }],
    [
      'PUT /contract-projects/variations/{id}',
      { orderedOn: DAY, title: 'Iron gate', lines: [GATE] },
      [ORDERS],
    ],
    [
      'POST /contract-projects/variations/{id}/decide',
      { decision: 'REJECTED', decidedByName: 'Patel', decidedOn: DAY },
      [ORDERS],
    ],
    ['POST /contract-projects/labour/workers', { name: 'Asha', dailyWagePaise: 925_00 }],
    ['PATCH /contract-projects/labour/workers/$ravi', { dailyWagePaise: 700_00 }],
    [`PUT ${SITE}/muster`, { day: DAY, marks: [{ workerId: '$ravi', halfDays: 2, otMinutes: 0 }] }],
    [`POST ${WAGES}`, { weekFrom: '2026-12-21' }],
    ['POST /contract-projects/wage-sheets/{id}/pay', { paidOn: DAY, source: 'CASH' }, [WAGES]],
    [
      `POST ${SITE}/wastage`,
      { day: DAY, material: 'Cement', unit: 'bag', issuedQty: '9', wastedQty: '1' },
    ],
    [`POST ${GOV}/wastage/{id}/cancel`, { reason: 'Typed twice' }, [`${SITE}/wastage`]],
    [`POST ${SITE}/photos`, { image: PNG, takenAt: `${DAY}T05:00:00Z`, caption: 'Front' }],
    [`POST ${GOV}/photos/{id}/cancel`, { reason: 'Blurred' }, [`${SITE}/photos`]],
  ],
  // What the work comes to, and what was billed of it.
  later: [
    'number',
    'boq',
    'abstract',
    'raBills',
    'latestRa',
    'figures',
    'unbilledRaBills',
    'ra',
    'projectName',
    'draft',
    'advanceBlockedBecause',
    'editable',
    'cancellable',
    'signedTotals',
    'valuePaise',
    'projectId',
    'onSheet',
    'workers',
    'netPaise',
    'earnedPaise',
    'grid',
    'days',
    'lines',
    'summary',
  ],
}

/**
 * Read twice, bare and with show=all. The deposit is posted with $site as its project before it is
 * settled, since the settling goes to the id of a deposit.
 */
const HELD = `${GOV}/securities`

/** Tenders, rate books and deposits. */
export const publicWork: Desk = {
  trade: 'contractor',
  start,
  reads: [`${GOV}/rate-books`, `${GOV}/tenders`, HELD, `${HELD}?show=all`, WAGES],
  deeds: [
    [
      `POST ${GOV}/rate-books`,
      {
        name: 'SOR 2026',
        kind: 'SOR',
        items: [{ code: '1.1', description: 'Earth work', unit: 'CUM', ratePaise: 268_00 }],
      },
    ],
    [`POST ${GOV}/rate-books/{id}/active`, { isActive: false }, [`${GOV}/rate-books`]],
    [
      `PUT ${GOV}/rate-books/{id}`,
      {
        name: 'SOR 2026-27',
        kind: 'SOR',
        items: [{ code: '1.1', description: 'Earth work', unit: 'CUM', ratePaise: 270_00 }],
      },
      [`${GOV}/rate-books`],
    ],
    [
      `POST ${GOV}/tenders`,
      { tenderNo: 'T-1', authority: 'PWD', workName: 'Road', lastDateOn: '2026-12-30' },
    ],
    [
      `PUT ${GOV}/tenders/{id}`,
      { tenderNo: 'T-1', authority: 'PWD', workName: 'Road', lastDateOn: '2026-12-24' },
      [`${GOV}/tenders`],
    ],
    [`POST ${GOV}/tenders/{id}/status`, { status: 'SUBMITTED' }, [`${GOV}/tenders`]],
    [
      `POST ${HELD}`,
      { kind: 'EMD', mode: 'DD', amountPaise: 42_000_00, issuedOn: DAY, projectId: '$site' },
    ],
    [`POST ${HELD}/{id}/settle`, { status: 'RELEASED', settledOn: DAY }, [HELD]],
    [`PUT ${SITE}/muster`, { day: DAY, marks: [{ workerId: '$ravi', halfDays: 2, otMinutes: 0 }] }],
    [`POST ${WAGES}`, { weekFrom: '2026-12-21' }],
    ['POST /contract-projects/wage-sheets/{id}/cancel', { reason: 'Typed twice' }, [WAGES]],
  ],
  later: ['number', 'workers', 'netPaise'],
}
