/*
 * Shows who can sign in at the counter, who may approve and which actions ask for a PIN, without
 * changing any of it. Only the list of people depends on the server and sits inside Gate; the
 * guarded actions and the note on approvals show even when that read fails.
 */
import { tr, trf } from '#/i18n/tr'
import { Body } from '#/ui/page/Body'
import { Card } from '#/ui/page/Card'
import { roleWord } from '#/sell/till/staff/roleWord'
import { CardNote } from './CardNote'
import { CardTitle } from './CardTitle'
import { approver, type StaffSummary } from './counterPeople'
import { Gate } from './Gate'
import type { ServerRead } from './useServer'

interface LockCardProps {
  /**
   * Only an explicit false hides the names. While it is undefined, the list is shown as it was
   * read.
   */
  manage: boolean | undefined
  /** What asks for a manager's PIN, in words. */
  guarded: readonly string[]
  r: ServerRead<StaffSummary[]>
}

/** Tells who can unlock the counter and who may approve; the staff card changes it. */
export function LockCard({ manage, guarded, r }: LockCardProps) {
  return (
    <Card>
      <CardTitle>{tr('Counter lock')}</CardTitle>
      <Body>{tr('Who signs in, and who may approve.')}</Body>
      <Gate r={r}>
        {(people) =>
          manage === false ? (
            <CardNote>{tr('Only the owner or an admin is told who has a PIN.')}</CardNote>
          ) : (
            <Signers people={people.filter(({ isActive, hasPin }) => isActive && hasPin)} />
          )
        }
      </Gate>
      <Body>
        {guarded.length > 0
          ? trf('Asks for a manager’s PIN: {0}', guarded.join(', '))
          : tr('No action asks for a manager’s PIN.')}
      </Body>
      <CardTitle part>{tr('Manager approvals')}</CardTitle>
      <Body dim>
        {tr('Approvals made on a counter are kept on that counter. This phone does not see them.')}
      </Body>
    </Card>
  )
}

/**
 * Expects people already narrowed to active staff with a PIN, as LockCard does; it does not check
 * that again.
 */
function Signers({ people }: { people: readonly StaffSummary[] }) {
  // A subset of people, so it is empty whenever they are. The check for nobody at all therefore
  // comes first and returns, and the warning about missing managers appears only when somebody has
  // a PIN but none of them may approve. With two signers and one approver, both are named in the
  // first line and one in the second.
  const approvers = people.filter(({ posRole }) => approver(posRole))
  if (people.length === 0) {
    return (
      <CardNote tone="warning">
        {tr(
          'Nobody has a PIN yet, so the counter opens without a lock. Set a PIN for each person who bills to turn the lock on.',
        )}
      </CardNote>
    )
  }
  return (
    <>
      {approvers.length === 0 && (
        <CardNote tone="warning">
          {tr(
            'No manager has a PIN, so every guarded action is allowed. Give a manager a PIN to make them need approval.',
          )}
        </CardNote>
      )}
      <Body>{trf('Sign in with a PIN: {0}', people.map(({ name }) => name).join(', '))}</Body>
      {approvers.length > 0 && (
        <Body>
          {trf(
            'May approve: {0}',
            approvers.map(({ name, posRole }) => `${name} (${roleWord(posRole ?? '')})`).join(', '),
          )}
        </Body>
      )}
    </>
  )
}
