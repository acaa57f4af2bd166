/*
 * Shows the assistant's drafts, split into those still to be decided and those already decided,
 * with the owner's limits beneath them. One call of useProposals supplies the whole state, which
 * is passed down unchanged, so that every card and confirmation works on the same drafts and the
 * same pending decision. Being offline and being refused are settled first, each replacing the
 * whole content with a note. Saved limits are put straight back into that state, which also
 * updates the explanation shown for an empty list.
 */
import { tr } from '#/i18n/tr'
import { is403 } from '#/net/refusals'
import { Foot } from '#/ui/compact/Foot'
import { Label } from '#/ui/compact/Label'
import { Note } from '#/ui/compact/Note'
import { Screen } from '#/ui/compact/Screen'
import { ScreenState } from '#/ui/compact/ScreenState'
import { Limits } from './parts/Limits'
import { ProposalCard } from './parts/ProposalCard'
import type { AgentGuardrails, AgentProposal } from './rules/proposals'
import { type ProposalsState, useProposals } from './useProposals'

/** What the assistant has drafted, for a person to read and decide on, and what it may draft. */
export function AgentProposalsScreen({ onBack }: { onBack: () => void }) {
  const state = useProposals()
  return (
    <Screen title={tr('Assistant drafts')} onBack={onBack} online={state.online}>
      <Drafts state={state} />
    </Screen>
  )
}

/**
 * Picks the reason for an empty list. The level is tested before the kinds because it overrules
 * them: with SUGGEST_ONLY and one kind allowed, the first text is still the true one. While the
 * limits are not loaded, both tests fail and the general text is used.
 */
function whyEmpty(limits: AgentGuardrails | undefined): string {
  if (limits?.autonomyLevel === 'SUGGEST_ONLY') {
    return tr(
      'The assistant is set to answer questions only, so it drafts nothing at all. Drafts would appear here for you to read and decide on.',
    )
  }
  return limits?.allowedKinds.length === 0
    ? tr(
        'The assistant is allowed to draft nothing yet, so this list will stay empty. The owner chooses below which kinds it may prepare.',
      )
    : tr(
        'When the assistant prepares a draft, it waits here until you read it and decide. It never saves anything by itself.',
      )
}

function Drafts({ state }: { state: ProposalsState }) {
  const { drafts, limits, online, isReadOnly } = state
  // Comes before any look at the data, so drafts that were already loaded disappear too when the
  // connection goes.
  if (!online) {
    return (
      <Note whole>
        {tr(
          "The assistant's drafts are kept on the server. Reconnect to read them — and nothing can be approved or rejected until you are back online.",
        )}
      </Note>
    )
  }
  // Handled apart from other errors because trying again would not help an account without access;
  // the remaining errors go to ScreenState together with a retry.
  if (is403(drafts.error)) {
    return (
      <Note whole>
        {tr("Your account cannot see the assistant's drafts. Ask the owner for access.")}
      </Note>
    )
  }
  // The list is also empty while loading and after a failed first load, so ScreenState is given
  // those two conditions along with isEmpty. An error is passed on only while there is no data: a
  // failed reload leaves the earlier list on show.
  const list = drafts.data ?? []
  return (
    <>
      <ScreenState
        loading={!drafts.data && !drafts.error}
        skeletonRows={3}
        error={drafts.data ? undefined : drafts.error}
        onRetry={() => void drafts.reload()}
        isEmpty={list.length === 0}
        empty={{ title: tr('Nothing waiting for you'), body: whyEmpty(limits.data) }}
      >
        {isReadOnly && (
          <Note whole>
            {tr(
              'You can read what the assistant proposed, but your account is not allowed to approve or reject it. The owner, or someone they have given that permission to, decides. Nothing happens to these drafts in the meantime.',
            )}
          </Note>
        )}
        <Section
          title={tr('WAITING FOR YOU')}
          list={list.filter(({ status }) => status === 'PENDING')}
          state={state}
          mayDecide={!isReadOnly}
        />
        <Section
          title={tr('ALREADY DECIDED')}
          list={list.filter(({ status }) => status !== 'PENDING')}
          state={state}
          mayDecide={false}
        />
      </ScreenState>
      {/* A new shop has no draft before its owner has allowed one. */}
      {drafts.data && limits.data && (
        <Limits limits={limits.data} online={online} onSaved={limits.setData} />
      )}
      {list.length > 0 && (
        <Foot>
          {tr(
            "Orvanta's assistant can read your books and prepare a draft. It cannot save a bill, take a payment or message a customer — approving one of these records that you agreed with it, and you still make the document yourself.",
          )}
        </Foot>
      )}
    </>
  )
}

interface SectionProps {
  title: string
  list: readonly AgentProposal[]
  state: ProposalsState
  /**
   * False for the decided section whatever the account may do, and false for both sections when
   * the account is read-only.
   */
  mayDecide: boolean
}

function Section({ title, list, state, mayDecide }: SectionProps) {
  // Leaves out the heading as well, so a shop with nothing decided yet sees no empty section.
  if (list.length === 0) return null
  return (
    <>
      <Label>{title}</Label>
      {list.map((proposal) => (
        <ProposalCard key={proposal.id} proposal={proposal} state={state} mayDecide={mayDecide} />
      ))}
    </>
  )
}
