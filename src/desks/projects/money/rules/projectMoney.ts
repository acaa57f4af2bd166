import { formatPaise } from '#/billing/units'
import {
  aboveZero,
  choice,
  day,
  money,
  moneyIn,
  needed,
  other,
  own,
  words,
} from '#/desks/kit/rules/fields'
import { tr, trf, trk } from '#/i18n/tr'
import { PROJECT_PAY_MODES } from '../../rules/words'
import type { ContractProject, ProjectRaBill } from '../../types/project'

/** How money came. What a way of paying has not got is not sent with it. */
const came = {
  source: moneyIn(choice(trk('Paid by'), PROJECT_PAY_MODES, 'BANK')),
  instrumentNo: words(trk('UTR / cheque no.'), 60),
  bankAccountId: other<string>(trk('Deposit into')),
}

export const ADVANCE = {
  amountPaise: needed(aboveZero(money(trk('Advance amount (₹)')))),
  receivedOn: needed(day(trk('Received on'))),
  siteStateCode: own<string, string>(
    trk('Advance for the sites of'),
    '',
    '',
    (picked) => picked || null,
    (saved) => saved,
  ),
  ...came,
}

export const RELEASE = {
  amountPaise: needed(aboveZero(money(trk('Retention released (₹)')))),
  releasedOn: needed(day(trk('Released on'))),
  raBillId: other<string>(trk('For which RA bill')),
  ...came,
}

/** The RA bills of which the client still holds something. */
export const heldOn = ({ raBills }: ContractProject): readonly ProjectRaBill[] =>
  raBills.filter(
    ({ invoice, retentionHeldPaise }) =>
      invoice?.status === 'ISSUED' && (retentionHeldPaise ?? 0) > 0,
  )

/** The most that can come back: of one RA bill, or of all. */
export const mostReleased = (project: ContractProject, raBillId: string | null): number =>
  raBillId
    ? (heldOn(project).find(({ id }) => id === raBillId)?.retentionHeldPaise ?? 0)
    : project.figures.retentionOutstandingPaise

export const moreThanHeld = (amountPaise: number | null, mostPaise: number): string | null =>
  (amountPaise ?? 0) > mostPaise
    ? trf('More than the retention held ({0})', formatPaise(mostPaise))
    : null

export const stillToCome = (picked: string | null, today: string): string | null =>
  picked && picked > today ? tr('That day is still to come. Choose today or an earlier one.') : null
