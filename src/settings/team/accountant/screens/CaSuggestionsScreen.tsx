/*
 * Lists the suggested corrections, with notes on how old the list is and on why the user may be
 * unable to decide. The screen calls useSuggestions once and hands its whole state to the list and
 * on to each card, so all cards act on the same state. A refusal and a list that was never loaded
 * are handled first, each with a note in place of the list.
 */
import { tr, trf } from '#/i18n/tr'
import { Foot } from '#/ui/compact/Foot'
import { Note } from '#/ui/compact/Note'
import { Screen } from '#/ui/compact/Screen'
import { ScreenState } from '#/ui/compact/ScreenState'
import { dayText } from '../grantWords'
import { SuggestionCard } from './SuggestionCard'
import { type SuggestionsState, useSuggestions } from './useSuggestions'

/** Corrections of the GST on the shop's bills, as its professionals suggest them. */
export function CaSuggestionsScreen({ onBack }: { onBack: () => void }) {
  const state = useSuggestions()
  return (
    <Screen title={tr('CA suggestions')} onBack={onBack} online={state.online}>
      <Suggestions {...state} />
    </Screen>
  )
}

function Suggestions(state: SuggestionsState) {
  const { data, isFresh, error, isRefused, reload, online, isReadOnly } = state
  // Checked before the data, so a refused user sees this note even if a list is still held.
  if (isRefused) {
    return (
      <Note>{tr("Your account cannot see your CA's suggestions. Ask the owner for access.")}</Note>
    )
  }
  // Offline with a kept copy goes on below and stays readable; only a phone without one stops
  // here.
  if (data === null && !online) {
    return (
      <Note>
        {tr("Your CA's suggestions have not been loaded on this phone yet. Reconnect to see them.")}
      </Note>
    )
  }
  // Loading and error both need data to be missing, so a failed reload keeps the old list, marked
  // with its savedAt day when it is not fresh. The offline and read-only notes don't exclude each
  // other.
  return (
    <ScreenState
      loading={!data && !error}
      skeletonRows={3}
      error={data ? undefined : error}
      onRetry={() => void reload()}
      isEmpty={data?.list.length === 0}
      empty={{
        title: tr('Nothing from your CA'),
        body: tr(
          'When your CA suggests a corrected GST rate on one of your bills, it waits here until you read it and decide. Nothing changes by itself.',
        ),
      }}
    >
      {!isFresh && data && (
        <Foot style={{ marginBottom: 10 }}>
          {trf('Showing what this phone last saw, on {0}.', dayText(data.savedAt))}
        </Foot>
      )}
      {!online && (
        <Note>
          {tr(
            'Approving or rejecting books a document on your bill, so it needs the internet. You can read everything now and decide when you are back online.',
          )}
        </Note>
      )}
      {isReadOnly && (
        <Note>
          {tr(
            'You can read what your CA suggested, but your account is not allowed to approve or reject it. The owner decides. Nothing changes in the meantime.',
          )}
        </Note>
      )}
      {data?.list.map((suggestion) => (
        <SuggestionCard key={suggestion.proposal.id} suggestion={suggestion} state={state} />
      ))}
      <Foot>
        {tr(
          'Your CA can only suggest. Approving books a debit or credit note against the bill and closes the GST question; rejecting changes nothing and the question stays open.',
        )}
      </Foot>
    </ScreenState>
  )
}
