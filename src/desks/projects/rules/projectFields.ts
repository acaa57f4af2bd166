/*
 * Holds the rules of the project form: how each field is read and asked for, and what must fit
 * together once the fields are read. Retention stages pass through stagesOf both for their value
 * and for their fault, so one set of limits governs the two. Checks between fields come back as
 * one sentence, the first that applies, and a far date is judged apart from them.
 */
import { isIsoDate } from '#/billing/calendarDay'
import { daysBetween } from '#/billing/lawDays'
import {
  asking,
  atMost,
  capitals,
  choice,
  day,
  lines,
  money,
  needed,
  own,
  percent,
  words,
} from '#/desks/kit/rules/fields'
import type { Fault, Values } from '#/desks/kit/rules/form'
import type { PartyPick } from '#/documents/parts/partyPick'
import { tr, trf, trk } from '#/i18n/tr'
import {
  RETENTION_LIMIT_BPS,
  type RetentionStage,
  STAGE_WORDS,
  type StageRow,
  stageRows,
  stagesOf,
} from './retention'

/**
 * One letter or digit, then up to 19 more characters: "A-12/B" fits, "-12" does not.
 */
const CODE = /^[A-Z0-9][A-Z0-9/-]{0,19}$/
const CODE_ASK = trk('A project code has letters, digits, "/" and "-", 20 at most')

/** The name is the screen's to find where a project gives the id alone. */
const client = own<string, PartyPick | null>(
  trk('Client'),
  trk('Choose the client.'),
  null,
  (pick) => pick?.serverId ?? null,
  (serverId) => ({ serverId, name: '' }),
)

const code = {
  ...capitals(trk('Project code'), 20),
  ask: CODE_ASK,
  // Blank gives null, so a code may be left out, while text that does not fit gives undefined.
  // Capitals are made before the test, as CODE knows no small letters: " pr-7 " is read as "PR-7".
  read: (typed: string) => {
    const text = typed.trim().toUpperCase()
    if (text === '') return null
    return CODE.test(text) ? text : undefined
  },
}

const state = own<string, string>(
  trk('Site state'),
  '',
  '',
  (picked) => picked || null,
  (saved) => saved,
)

/** What is wrong with the stages as they are typed, as a whole sentence. */
export function stageProblem(rows: readonly StageRow[]): string | null {
  // stagesOf stops at the first wrong row and numbers only the filled ones, so a blank row above
  // does not shift the stage that is named.
  const { problem } = stagesOf(rows)
  return problem && trf(STAGE_WORDS[problem.code], problem.stage)
}

const STAGES_LABEL = trk('Retention by stage (optional)')

/**
 * Reading the rows still returns the stages found before a wrong one, so the value alone does not
 * show that something is wrong; faultIn has to be asked as well.
 */
const stages = {
  ...own<readonly RetentionStage[], readonly StageRow[]>(
    STAGES_LABEL,
    '',
    [],
    (rows) => stagesOf(rows).stages,
    stageRows,
  ),
  faultIn(rows: readonly StageRow[]): Fault | null {
    const ask = stageProblem(rows)
    return ask === null ? null : { label: STAGES_LABEL, ask }
  },
}

const deposit = (label: string) =>
  asking(trk('Type each amount in rupees, like 50000'), money(label))

/**
 * projectProblem picks its values by these keys. The "20" in the retention question is
 * RETENTION_LIMIT_BPS, 2000 hundredths of a percent, written out in words, so the two have to
 * change together.
 */
export const PROJECT = {
  contactId: needed(client, trk('Choose the client.')),
  name: needed(words(trk('Project name'), 120), trk('Write the project name.')),
  code,
  siteAddress: words(trk('Site address'), 300),
  siteStateCode: state,
  workOrderNo: words(trk('Work order no.'), 60),
  workOrderDate: day(trk('Work order date')),
  contractValuePaise: needed(
    asking(trk('Type the value in rupees, like 2500000'), money(trk('Contract value (₹)'))),
    trk('Type the value in rupees, like 2500000'),
  ),
  retentionBps: atMost(
    RETENTION_LIMIT_BPS,
    asking(trk('A percentage up to 20'), percent(trk('Retention (%)'))),
  ),
  retentionBase: choice(
    trk('Retention is worked on'),
    [
      ['GROSS', trk('The whole bill, GST included')],
      ['TAXABLE', trk('The value of the work, before GST')],
    ],
    'GROSS',
  ),
  startOn: needed(day(trk('Starts on'))),
  expectedEndOn: day(trk('Expected to finish')),
  retentionDueOn: day(trk('Retention falls due on')),
  retentionSlabs: stages,
  emdPaise: deposit(trk('Earnest money (₹)')),
  securityDepositPaise: deposit(trk('Security deposit (₹)')),
  bankGuaranteePaise: deposit(trk('Bank guarantee (₹)')),
  bankGuaranteeNo: words(trk('Bank guarantee no.'), 60),
  bankGuaranteeValidTill: day(trk('Bank guarantee valid till')),
  notes: lines(trk('Note (optional)'), 1000),
}

/** What does not fit together, as a whole sentence. */
export function projectProblem(values: Values<typeof PROJECT>): string | null {
  const { contractValuePaise, startOn, expectedEndOn, retentionDueOn } = values
  const { bankGuaranteePaise, bankGuaranteeNo, bankGuaranteeValidTill } = values
  // Only an exact 0 is caught here. A missing value passes, since the field itself is marked as
  // needed.
  if (contractValuePaise === 0) return tr('The contract value must be more than ₹0')
  // An amount of 0 counts as no guarantee, just as a blank one does.
  if (!bankGuaranteePaise && (bankGuaranteeNo || bankGuaranteeValidTill)) {
    return tr('Give the amount of the bank guarantee, or clear its number and day')
  }
  // Days written year first compare as text in order of time. Finishing on the day of the start is
  // allowed.
  if (startOn && expectedEndOn && expectedEndOn < startOn) return tr('The end is before the start')
  if (startOn && retentionDueOn && retentionDueOn < startOn) {
    return tr('The retention due day is before the start')
  }
  return null
}

/**
 * The same day next year stays within this even across a leap day, and exactly 366 days is not yet
 * far.
 */
const FAR_DAYS = 366

/**
 * A day just picked that may be a slip in the year. A contract runs for years: the day that a project had is
 * never asked about again.
 */
export const isFarPick = (picked: string, before: string | null | undefined, today: string) =>
  picked !== (before ?? '') &&
  isIsoDate(picked) &&
  Math.abs(daysBetween(today, picked) ?? 0) > FAR_DAYS
