/*
 * The button that has the server make the next bill of an enrolment as a draft. When the enrolment
 * carries two possible renewals, the person first chooses between their days; otherwise a plain
 * question is asked. `renew` sends the request and reports when it had to be kept on the phone.
 * While billing is under way the button is disabled and a line under it says why.
 */
import { View } from 'react-native'
import type { Way } from '#/desks/kit/askWay'
import { DeedButton } from '#/desks/kit/DeedButton'
import { tr, trf } from '#/i18n/tr'
import { isQueued } from '#/net/keep/model'
import type { Keyed } from '#/net/requestHeaders'
import { alert } from '#/platform/alert'
import { fmtDay } from '#/ui/doc/fmtDay'
import { Words } from '#/ui/Words'
import { renewEnrolment } from '../../client'
import type { Enrolment, Renewal } from '../../rules/enrolment'

/**
 * Pairs what is sent with what is read: the server gets `again` and `from`, while `to` serves only
 * the label. A renewal from 1 April to 30 April is thus offered by both days but sent with the
 * first alone.
 */
const wayOf = ({ again, from, to }: Renewal): Way<Pick<Renewal, 'again' | 'from'>> => [
  { again, from },
  trf('{0} to {1}', fmtDay(from), fmtDay(to)),
]

/** What is asked where somebody has to say which pack is meant. */
const question = ({ status, validTill }: Enrolment): string =>
  status === 'EXPIRED'
    ? trf('The last pack ended on {0}. Which days is the new one for?', fmtDay(validTill))
    : tr('The bill of the pack that runs was cancelled. Which days do you bill now?')

/** The next pack, or the first bill of whoever has none. One waits until the last one is issued. */
export function RenewButton({ e }: { e: Enrolment }) {
  // `renewals` may be absent, and the empty default keeps the destructuring below from throwing.
  const { id, bills, billingNow, customerName, renewals = [] } = e
  const label = bills.length === 0 ? tr('Make the first bill') : tr('Renew (make the next bill)')
  // Only the first two are ever offered, in the order in which they come.
  const [likely, other] = renewals
  async function renew(keyed: Keyed, said?: Pick<Renewal, 'again' | 'from'>) {
    const made = await renewEnrolment(id, keyed, said)
    // A queued request has not reached the server yet, so there is no bill to speak of and the
    // message must say so.
    if (isQueued(made)) {
      alert(
        tr('Saved on this phone'),
        tr('Saved on this phone — the bill is made when it reaches the server.'),
      )
    }
    // Handed back so that the button gets the outcome, queued or made; `onSaved` below reads
    // `validTill` from it.
    return made
  }
  // `other` decides both the question and the ways, so they always match: with one renewal or
  // none, the plain question is asked and no days are offered. When disabled, the line below tells
  // a draft that must be issued or cancelled first from a bill that still waits to reach the
  // server.
  return (
    <View style={{ gap: 4 }}>
      <DeedButton
        kind="primary"
        label={label}
        asks={
          other ? question(e) : tr('A DRAFT bill is made on the server for you to check and issue.')
        }
        ways={likely && other && [wayOf(likely), wayOf(other)]}
        sends={`POST /enrolments/${id}/renew`}
        doing={tr('renew memberships')}
        tell={() => customerName ?? ''}
        disabled={billingNow}
        send={renew}
        onSaved={({ validTill }) =>
          alert(
            tr('Bill made'),
            trf(
              'Bill made as a draft: open it to check and issue. {0}',
              validTill ? trf('Valid till {0}.', fmtDay(validTill)) : '',
            ).trim(),
          )
        }
      />
      {billingNow && (
        <Words tone="quiet">
          {bills.some(({ status }) => status === 'DRAFT')
            ? tr('The last bill of this pack is still a draft. Issue it first, or cancel it.')
            : tr('The bill is made when it reaches the server.')}
        </Words>
      )}
    </View>
  )
}
