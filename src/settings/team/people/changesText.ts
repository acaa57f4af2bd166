/*
 * Puts the difference between two sets of boxes, and between two record scopes where given, into
 * sentences about the named person, box changes first and scope changes after them.
 */
import { tr, trf } from '#/i18n/tr'
import { accessChanges, CHANGE_SENTENCE } from '../rules/accessChanges'
import { ACTION_VERB } from '../rules/accessGrid'
import { type RecordScope, SCOPE_SENTENCE, scopeChanges } from '../rules/recordScope'

/** All that a person gains and loses, one sentence a line. */
export function changesText(
  name: string,
  before: readonly string[],
  after: readonly string[],
  scope: { before: RecordScope; after: RecordScope } | null,
): string {
  const told = accessChanges(before, after).map(({ kind, actions, line }) =>
    trf(
      CHANGE_SENTENCE[kind],
      name,
      actions.map((action) => tr(ACTION_VERB[action])).join(' / '),
      tr(line),
    ),
  )
  const scopeTold = scope ? scopeChanges(scope.before, scope.after) : []
  const all = [...told, ...scopeTold.map((change) => trf(SCOPE_SENTENCE[change], name))]
  // With no change at all the joined text is empty, hence falsy, and this sentence stands in for
  // it.
  return all.join('\n') || tr('Nothing changes in what they can do.')
}
